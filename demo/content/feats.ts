/** What a strategist fights with; fire if nothing else is said. */
export type Element = 'fire' | 'ice' | 'thunder';

interface Feat {
  readonly name: string;
  readonly gesture: string;
  /** The first round in which he uses it, if it isn't the second. */
  readonly begins?: 1 | 3;
  readonly element?: Element;
  /** The names of his two passive skills. */
  readonly virtues: readonly [string, string];
}

/** Each hero's great skill, with the words with which its description begins (`gesture`), and his passive skills. */
export const feats: Readonly<Record<number, Feat>> = {
  150101: { name: '唯才是举', gesture: '煮酒论英雄', virtues: ['挟令诸侯', '横槊赋诗'] },
  110201: { name: '古之恶来', gesture: '双戟一横', begins: 1, virtues: ['双戟如风', '死守辕门'] },
  130301: { name: '威震逍遥', gesture: '夜踏敌营', virtues: ['八百破营', '合肥止啼'] },
  120401: { name: '拔矢啖睛', gesture: '拔矢再战', virtues: ['刚烈不屈', '身先士卒'] },
  140501: { name: '鹰视狼顾', gesture: '隐忍多时', element: 'ice', virtues: ['隐忍待机', '反客为主'] },
  110601: { name: '裸衣虎痴', gesture: '赤膊怒吼', virtues: ['虎卫之勇', '赤膊酣战'] },
  160701: { name: '洛水惊鸿', gesture: '凌波而至', virtues: ['翩若惊鸿', '洛水清波'] },
  140801: { name: '遗计定辽', gesture: '锦囊一开', begins: 1, virtues: ['十胜之论', '算无遗策'] },
  220101: { name: '青龙偃月', gesture: '青龙刀起', begins: 1, virtues: ['千里单骑', '刮骨不惊'] },
  210201: { name: '长坂怒吼', gesture: '横矛断喝', virtues: ['据水断桥', '万夫莫敌'] },
  230301: { name: '七进七出', gesture: '单骑突阵', begins: 1, virtues: ['一身是胆', '银枪护主'] },
  240401: {
    name: '借东风',
    gesture: '羽扇唤来东风',
    begins: 1,
    element: 'thunder',

    virtues: ['隆中一对', '空城抚琴'],
  },
  250501: { name: '仁德载世', gesture: '仁德聚人心', virtues: ['三顾茅庐', '携民渡江'] },
  230601: { name: '西凉铁骑', gesture: '踏雪而来', virtues: ['潼关追袍', '西凉血性'] },
  230701: { name: '百步穿杨', gesture: '弓开满月', begins: 1, virtues: ['老当益壮', '定军斩将'] },
  260801: { name: '木牛流马', gesture: '木牛送来伤药', begins: 3, virtues: ['机关妙手', '布衣荆钗'] },
  215201: { name: '父子同心', gesture: '记着父亲的话，把盾举稳', begins: 3, virtues: ['随父出征', '麦城不离'] },
  350101: { name: '坐断东南', gesture: '拔剑断案', virtues: ['制衡江东', '亲乘射虎'] },
  340201: { name: '火烧赤壁', gesture: '琴声一变', begins: 1, virtues: ['雄姿英发', '曲误必顾'] },
  320301: { name: '小霸王', gesture: '大笑冲锋', begins: 1, virtues: ['开疆江东', '神亭之约'] },
  330401: { name: '弓腰巾帼', gesture: '弯弓如月', begins: 1, virtues: ['枭姬之勇', '闺中刀剑'] },
  360501: { name: '顾曲回眸', gesture: '回眸一笑', virtues: ['琴瑟和鸣', '天香一缕'] },
  350601: { name: '国色流离', gesture: '一曲清歌', virtues: ['国色倾城', '流离不怨'] },
  330701: { name: '锦帆夜袭', gesture: '铃声未落', begins: 3, virtues: ['百骑劫营', '锦帆乘风'] },
  310801: { name: '神亭酣战', gesture: '酣战不退', virtues: ['北海突围', '信义无双'] },
  340901: { name: '火烧连营', gesture: '静待风起', begins: 1, virtues: ['以逸待劳', '谦逊自守'] },
  430101: { name: '天下无双', gesture: '画戟所向', begins: 3, virtues: ['辕门射戟', '赤兔嘶风'] },
  450201: { name: '连环美人', gesture: '月下一舞', begins: 1, virtues: ['拜月焚香', '离间之舞'] },
  460301: { name: '青囊妙术', gesture: '青囊一开', virtues: ['刮骨疗毒', '五禽之戏'] },
  410401: { name: '酒池肉林', gesture: '金甲护身', begins: 3, virtues: ['西凉铁甲', '暴虐成性'] },
  440501: {
    name: '苍天已死',
    gesture: '黄天当立',
    begins: 3,
    element: 'thunder',

    virtues: ['太平要术', '黄天庇佑'],
  },
  420601: { name: '汜水骁骑', gesture: '横刀跃马', begins: 3, virtues: ['连斩四将', '骁勇过人'] },
  450701: { name: '四世三公', gesture: '振臂一呼', begins: 3, virtues: ['名门之后', '群雄盟主'] },
  440801: { name: '符水惑心', gesture: '符水一洒', begins: 3, element: 'thunder', virtues: ['符水在身', '蛊惑人心'] },
};
