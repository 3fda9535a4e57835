import { sameId } from '../../frame/text'
import type { SettingItem, SettingValue } from './service'

/** Codes of `ControlType`. */
export const control = { number: 1, choice: 2, toggle: 5 }

/** The items of every setting with a choice. */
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
  ...(sameId(ControlType, control.choice) && {
    SelectName: countings.find(({ value }) => sameId(value, ConfigValue))?.text ?? '',
  }),
  Code,
  ValueType,
  No,
})

/** Switches come first, by their `No`, then choices, then numbers. */
export function inOrder(settings: SettingValue[]) {
  const ofType = (type: number) => settings.filter(({ ControlType }) => sameId(ControlType, type))
  return [...ofType(control.toggle).sort((a, b) => a.No - b.No), ...ofType(control.choice), ...ofType(control.number)]
}
