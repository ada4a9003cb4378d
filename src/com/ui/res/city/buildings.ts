/** A building on the city's map. `x` and `y` are the middle of its foot, `width` is that of its picture. */
export interface BuildingPlace {
  /** The member of the city screen, which is also the picture's name. */
  readonly member: string;
  /** The panel id of its system; 0 for none. */
  readonly systemId: number;
  readonly title: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  /** How much of the picture lies above the building's box, from whose top people and bubbles are placed. */
  readonly above?: number;
}

export const mapSize = { width: 2516, height: 1760 } as const;

/** From back to front. Ways and river of the painted map lead past these places. */
export const buildings: readonly BuildingPlace[] = [
  { member: 'rank', systemId: 1026, title: '排行榜', x: 1428, y: 664, width: 236 },
  { member: 'tongquetai', systemId: 1052, title: '占星台', x: 952, y: 730, width: 250 },
  { member: 'gongCheng', systemId: 1155, title: '皇宫', x: 1200, y: 706, width: 316 },
  { member: 'immolate', systemId: 1203, title: '神将祭坛', x: 2130, y: 760, width: 300 },
  { member: 'jishi', systemId: 1015, title: '神秘商人', x: 1830, y: 880, width: 260 },
  { member: 'jiuguan', systemId: 1012, title: '酒馆', x: 1084, y: 906, width: 270 },
  { member: 'leitai', systemId: 1034, title: '竞技场', x: 1492, y: 910, width: 300, above: 84 },
  { member: 'taimiao', systemId: 1027, title: '回收', x: 640, y: 920, width: 290 },
  { member: 'qiao', systemId: 0, title: '超值特惠', x: 1206, y: 1112, width: 330, above: 124 },
  { member: 'tiejiang', systemId: 1126, title: '铁匠铺', x: 974, y: 1254, width: 260, above: 104 },
  { member: 'zahuo', systemId: 1016, title: '商店', x: 1484, y: 1246, width: 260 },
  { member: 'majiu', systemId: 1175, title: '马厩', x: 1870, y: 1250, width: 290 },
  { member: 'kuafu', systemId: 1156, title: '跨服竞技', x: 366, y: 1250, width: 340 },
];
