import { sameId } from '../../frame/text'
import type { SettingItem, SettingValue } from './service'

/** The kinds of controls. */
export const control = { number: 1, choice: 2, toggle: 5 }

/** How votes are counted, wherever a setting offers a choice. */
export const countings = [
  { value: 1, text: '总投票数' },
  { value: 2, text: '每天投票数' },
]

type Item = Pick<SettingItem, 'Id' | 'ControlType' | 'ValueType' | 'No'>

export const settingValue = (
  { Id, ControlType, ValueType, No }: Item,
  Code: string,
  ConfigValue: SettingValue['ConfigValue'],
): SettingValue => ({
  Id,
  ControlType,
  DictionaryCode: Code,
  ConfigValue,
  ...(ControlType === control.choice && {
    SelectName: countings.find(({ value }) => sameId(value, ConfigValue))?.text ?? '',
  }),
  Code,
  ValueType,
  No,
})

/** Switches come first, then choices, then numbers. */
export const inOrder = (settings: SettingValue[]) =>
  [control.toggle, control.choice, control.number].flatMap((type) =>
    settings.filter(({ ControlType }) => ControlType === type),
  )
