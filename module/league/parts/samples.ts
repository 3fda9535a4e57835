// Sample data for screens that no other screen opens.

export const clubs = ['合唱团', '篮球队', '书法社', '机器人社', '戏剧社'].map((LeagueName, i) => ({
  Id: i + 1,
  LeagueName,
  LogoImg: '',
  IsStopRecruit: i > 2,
}))
export const people = ['沈雨彤', '李子轩', '郑浩南', '林诗琪', '何俊杰', '罗心怡'].map((name, i) => ({
  id: String(i + 1),
  name,
}))
