/** The grounds of the strongholds on the way to 蓟城, in the order in which they fall. */
export const strongholdNames = [
  'hamlet', // 荒村
  'bridge', // 断桥
  'slope', // 箭坡
  'shoal', // 符水滩
  'herbs', // 药棚
  'gorge', // 马蹄谷
  'smokyWood', // 烟林
  'riders', // 铁骑营
  'shields', // 盾墙
  'fireAltar', // 符火台
  'emptyCamp', // 空营
  'warRiver', // 断翼河
  'steles', // 残碑
  'nightRoad', // 夜袭道
  'refuge', // 流民寨
  'greatHouse', // 四世楼
  'relay', // 旧驿
  'windGap', // 风口
  'lanternField', // 灯阵
  'halberdGate', // 辕门
  'outerWall', // 外城
  'wallWalk', // 马道
  'burningCity', // 内城
  'skyTerrace', // 天灯台
] as const;

export type StrongholdName = (typeof strongholdNames)[number];
