/*
 * Keeps the catalogue of goods in one shared state, filled from the seed table below. Reading
 * hands out the stored objects themselves, while removing, adding and restocking change the state
 * for later readers. A purchase either raises the stock of known goods or enters the catalogue as
 * new.
 */
import { newId, seeded } from './core'

// The store room. Users request goods from it, and purchases are added to it.

export const goodsTypes = ['办公用品', '教学用具', '体育器材', '清洁用品', '电子耗材'].map((GoodsTypeName, i) => ({
  Id: String(i + 1),
  GoodsTypeName,
}))

/**
 * Ids may arrive as numbers, hence the conversion. An unknown id gives an empty name.
 */
export const typeNameOf = (id: string) => goodsTypes.find(({ Id }) => Id === String(id))?.GoodsTypeName ?? ''

export interface Goods {
  Id: string
  GoodsName: string
  GoodsTypeId: string
  Stock: number
  /** Maximum number for each person. */
  LimitCollar: number
  pictures: string[]
  /** Rich text. */
  ReMark: string
  onShelf: boolean
}

type Seed = [name: string, picture: string, stock: number, limit: number, about?: string]

// prettier-ignore
const seeds: Record<string, Seed[]> = {
  办公用品: [
    ['中性笔（黑色，0.5mm）', 'pen', 240, 12, '<p>按动式，书写顺滑，<b>每盒12支</b>。</p><ul><li>笔芯可更换</li><li>用完请把空笔芯投入回收箱</li></ul>'],
    ['A4打印纸（80克）', 'paper', 64, 5, '<p>每包500张，双面打印不卡纸。</p><p>批量印试卷请走文印室，不占个人额度。</p>'],
    ['备课本', 'notebook', 120, 2, '<p>16开，120页，附教学进度表和学生名册页。</p>'],
    ['三层文件架', 'folder', 3, 1, '<p>可叠放，适合办公桌使用。</p>'],
    ['回形针和长尾夹组合装', 'stapler', 45, 3],
    ['不锈钢剪刀', 'scissors', 28, 2, '<p>请放在学生拿不到的地方。</p>'],
    ['护眼台灯', 'lamp', 6, 1, '<p>三档色温，离职或调岗时请交还总务处。</p>'],
  ],
  教学用具: [
    ['无尘粉笔（彩色）', 'chalk', 86, 10, '<p>每盒50支，红黄蓝绿白五色。</p>'],
    ['教学三角板套装', 'ruler', 14, 1],
    ['水彩画笔套装', 'brush', 32, 4, '<p>六支装，配一年级、二年级美术课使用。</p>'],
    ['水粉颜料（24色，适合低年级创意美术和校园文化墙绘制）', 'palette', 2, 2],
    ['磁性地球仪', 'map', 9, 1],
    ['学生显微镜', 'microscope', 12, 6, '<p>科学课分组实验用，每组一台。</p>'],
  ],
  体育器材: [
    ['5号儿童篮球', 'ball', 36, 10],
    ['4号足球', 'soccer', 4, 10],
    ['软式哑铃（1千克）', 'bell', 40, 20],
  ],
  清洁用品: [
    ['教室扫把簸箕套装', 'broom', 22, 2],
    ['免洗洗手液（500ml）', 'soap', 58, 3, '<p>挂在教室门口，放学前由班主任收回。</p>'],
    ['抽取式纸巾', 'tissue', 130, 6],
    ['脚踏分类垃圾桶', 'bin', 1, 2],
  ],
  电子耗材: [
    ['7号碱性电池', 'battery', 96, 8],
    ['U盘（64GB）', 'usb', 0, 1, '<p>涉及学生信息的文件请加密保存。</p>'],
    ['黑色硒鼓', 'printer', 7, 1],
    ['无线鼠标', 'mouse', 18, 1],
    ['头戴式扩音耳麦', 'headset', 5, 1],
  ],
}

/**
 * The position of a group in the seeds decides its type, and its key isn't compared. The fourth
 * group gets Id "4", so seeds and goodsTypes must keep the same order.
 */
const room = seeded(() => ({
  goods: Object.values(seeds).flatMap((some, type) =>
    some.map(([GoodsName, picture, Stock, LimitCollar, ReMark = '']): Goods => ({
      Id: newId(),
      GoodsName,
      GoodsTypeId: goodsTypes[type]!.Id,
      Stock,
      LimitCollar,
      pictures: [`goods/${picture}.svg`],
      ReMark,
      onShelf: true,
    })),
  ),
}))

export const allGoods = () => room.goods
/**
 * Puts a new array in place of the old one, so a list taken from allGoods earlier still holds the
 * removed goods.
 */
export const removeGoods = (ids: string[]) => (room.goods = room.goods.filter(({ Id }) => !ids.includes(Id)))

/** New goods come first in the catalogue. */
export const addGoods = (goods: Omit<Goods, 'Id' | 'onShelf'>) =>
  void room.goods.unshift({ ...goods, Id: newId(), onShelf: true })

/** Purchases for the store room. */
export function putIntoStock(bought: Pick<Goods, 'GoodsName' | 'GoodsTypeId' | 'pictures'>, quantity: number) {
  // Goods are recognised by their exact name alone. Buying 10 more of an article with stock 240
  // and limit 12 gives 250 and leaves limit, type and pictures alone. An unknown article bought 5
  // times starts with stock 5 and limit 5.
  const known = room.goods.find(({ GoodsName }) => GoodsName === bought.GoodsName)
  if (known) known.Stock += quantity
  else addGoods({ ...bought, Stock: quantity, LimitCollar: quantity, ReMark: '' })
}
