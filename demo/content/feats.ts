/** What obeys a strategist: fire, unless it's said. */
export type Element = 'fire' | 'ice' | 'thunder';

interface Feat {
  readonly name: string;
  readonly gesture: string;
  readonly element?: Element;
}

/** What each hero is remembered for: the great skill's name, on his page and in fights, and how he begins it. */
export const feats: Readonly<Record<number, Feat>> = {
  150101: { name: '唯才是举', gesture: '煮酒论英雄' },
  110201: { name: '古之恶来', gesture: '双戟一横' },
  130301: { name: '威震逍遥', gesture: '夜踏敌营' },
  120401: { name: '拔矢啖睛', gesture: '拔矢再战' },
  140501: { name: '鹰视狼顾', gesture: '隐忍多时', element: 'ice' },
  110601: { name: '裸衣虎痴', gesture: '赤膊怒吼' },
  160701: { name: '洛水惊鸿', gesture: '凌波而至' },
  140801: { name: '遗计定辽', gesture: '锦囊一开' },
  220101: { name: '青龙偃月', gesture: '青龙刀起' },
  210201: { name: '长坂怒吼', gesture: '横矛断喝' },
  230301: { name: '七进七出', gesture: '单骑突阵' },
  240401: { name: '借东风', gesture: '羽扇唤来东风', element: 'thunder' },
  250501: { name: '仁德载世', gesture: '仁德聚人心' },
  230601: { name: '西凉铁骑', gesture: '踏雪而来' },
  230701: { name: '百步穿杨', gesture: '弓开满月' },
  260801: { name: '木牛流马', gesture: '木牛送来伤药' },
  215201: { name: '父子同心', gesture: '记着父亲的话，把盾举稳' },
  350101: { name: '坐断东南', gesture: '拔剑断案' },
  340201: { name: '火烧赤壁', gesture: '琴声一变' },
  320301: { name: '小霸王', gesture: '大笑冲锋' },
  330401: { name: '弓腰巾帼', gesture: '弯弓如月' },
  360501: { name: '顾曲回眸', gesture: '回眸一笑' },
  350601: { name: '国色流离', gesture: '一曲清歌' },
  330701: { name: '锦帆夜袭', gesture: '铃声未落' },
  310801: { name: '神亭酣战', gesture: '酣战不退' },
  340901: { name: '火烧连营', gesture: '静待风起' },
  430101: { name: '天下无双', gesture: '画戟所向' },
  450201: { name: '连环美人', gesture: '月下一舞' },
  460301: { name: '青囊妙术', gesture: '青囊一开' },
  410401: { name: '酒池肉林', gesture: '金甲护身' },
  440501: { name: '苍天已死', gesture: '黄天当立', element: 'thunder' },
  420601: { name: '汜水骁骑', gesture: '横刀跃马' },
  450701: { name: '四世三公', gesture: '振臂一呼' },
  440801: { name: '符水惑心', gesture: '符水一洒', element: 'thunder' },
};
