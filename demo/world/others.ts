import * as tables from '#core/config/allTables';
import { p_kv, p_role_profile } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { hash } from '../art/random.ts';
import { people } from '../content/people.ts';
import { feature } from '../server/World.ts';
import { attack, attributeCells, type Gain, hp } from './items/attributes.ts';
import { homeServer, serverBefore } from './servers.ts';

/** The title for members of the legion that has the throne. */
export const royalTitle = 1;
export const royalGains: readonly Gain[] = [
  [attack, 3000],
  [hp, 20_000],
];

/** The heroes whose figure players can wear. */
export const famous = people.filter(({ quality }) => quality >= ColorUtil.QUALITY_RED);
export const appearanceOf = (heroType: number) => 3_000_000 + heroType;

const names = [
  ['赵青锋', '陆听澜', '苏照雪', '凌云舟', '程牧野', '韩惊鸿'],
  ['独孤九城', '长风破浪', '西凉铁骑', '江上渔火'],
  ['长安少年', '北风其凉', '沈怀瑾', '许长歌', '白衣渡江', '周郎顾曲', '不动如山', '南山采薇'],
].flat();

const legions = [
  { family_id: 301, family_name: '听雨楼', level: 5, until: 6 },
  { family_id: 302, family_name: '天下盟', level: 4, until: 10 },
  { family_id: 0, family_name: '', level: 0, until: 14 },
  { family_id: 303, family_name: '青梅煮酒', level: 2, until: names.length },
];

function legionAt(index: number) {
  const { family_id, family_name } = legions.find(({ until }) => index < until)!;
  return { family_id, family_name };
}

/** The hero whose head and figure a player wears. */
const lookAt = (index: number) => famous[(index * 5) % famous.length].id;

/** Members of legions play on this server; some of the players without a legion come from others. */
function serverAt(index: number) {
  const server = legionAt(index).family_id ? homeServer : serverBefore(index % 3);
  return { server_id: server, server_key: server };
}

/** Which subscription of the QQ platform a player has. Only that platform shows it. */
const subscriptions = [0, 903, 0, 605];

/** The power of a returning player of the demo, as his heroes and their gear make it. */
export const usualPower = 810_000;
/** Which power goes with which level, for returning players of the demo as for the players around them. */
const milestones: readonly (readonly [power: number, level: number])[] = [
  [2000, 1],
  [88_000, 16],
  [280_000, 40],
  [usualPower, 68],
  [975_000, 74],
];

/** The level that a player of this power has, between the milestones. */
function levelFor(power: number): number {
  const next = Math.max(
    1,
    milestones.findIndex(([reached]) => power < reached),
  );
  const [[from, low], [to, high]] = [milestones[next - 1], milestones[next]];
  return Math.max(1, Math.round(low + ((power - from) / (to - from)) * (high - low)));
}

/** What follows from a player's power: the stronger he is, the higher are his level and his title. */
export const renownOf = (power: number) => ({
  power,
  level: levelFor(power),
  prefix: Math.floor(power / 195_000),
});

/** The power of a legion's members: that of a higher legion are a little stronger, and its first ones most of all. */
export const powerInLegion = (legionLevel: number, place: number) =>
  Math.round(usualPower * (0.95 + 0.03 * legionLevel - 0.04 * place));

const rulingLegion = legions[0].family_id;

/** The power of one of `names`. Players without a legion are weaker from one to the next. */
function powerAt(index: number): number {
  const place = legions.findIndex(({ until }) => index < until);
  const { family_id, level } = legions[place];
  const first = legions[place - 1]?.until ?? 0;
  return family_id ? powerInLegion(level, index - first) : 809_000 - index * 36_700 - (hash(names[index]) % 20_000);
}

/** The players whom the player meets everywhere. The first six are in his legion, some in none. */
export const others: readonly p_role_profile[] = names.map(
  (role_name, index) =>
    new p_role_profile({
      ...legionAt(index),
      role_id: 5001 + index,
      role_name,
      ...renownOf(powerAt(index)),
      vip_level: (index * 5) % 12,
      head: lookAt(index),
      appearance: appearanceOf(lookAt(index)),
      qq_vip: subscriptions[index % subscriptions.length],
      title: new p_kv({ key: index % 2 === 1 && legionAt(index).family_id === rulingLegion ? royalTitle : 0, val: 1 }),
      ...serverAt(index),
    }),
);

/** Names of the players whom he meets in contests, and nearly nowhere else. */
const namesOfStrangers = [
  '上官云起 顾北辰 一壶浊酒 踏雪寻梅 沈星河 江东子弟',
  '欧阳无双 叶知秋 铁马冰河 谢长安 寒山夜雨 不醉不归',
  '慕容飞羽 楚天阔 青衫旧客 宋知许 醉里挑灯 大漠孤烟',
  '司徒若水 萧子野 弯弓射雁 裴行简 满城风絮 听风饮露',
  '夏侯惊雪 温如故 西出阳关 燕归来 三更灯火 松间明月',
  '诸葛小满 柳含烟 一骑红尘 纪云深 画角声寒 酒徒老李',
  '南宫牧云 贺兰山雪 金戈破阵 唐九歌 横刀立马 月下独酌',
  '令狐少白 苏幕遮 风雪夜归 陈十一 渭城朝雨 孤帆远影',
  '皇甫千山 林深见鹿 乌江渡客 姜未央 千里快风 石上清泉',
  '尉迟破军 阿呆不呆 骁骑校尉 梁园旧友 东篱把酒 北地胡笳',
].map((row) => row.split(' '));

/** How many of them are about as strong as the player. Those after them play only now and then, and are weaker. */
const equals = 40;
const shareAt = (place: number) => 1.09 - 0.0035 * Math.min(place, equals) - 0.025 * Math.max(0, place - equals);

export const strangers: readonly p_role_profile[] = namesOfStrangers.flatMap((names, row) =>
  names.map((role_name, column) => {
    const place = row + column * namesOfStrangers.length;
    return new p_role_profile({
      role_id: 6001 + place,
      role_name,
      ...renownOf(Math.round(usualPower * shareAt(place))),
      vip_level: (place * 7) % 11,
      head: people[(place * 7) % people.length].id,
      server_id: homeServer,
      server_key: homeServer,
    });
  }),
);

export const everybody: readonly p_role_profile[] = [...others, ...strangers];

const headKind = 1;

/** The heads that players wear: those of heroes. */
export const neighbours = feature()
  .sparseTable(
    tables.cfg_role_profile,
    people.map(({ id, name }) => ({ fashion_id: id, type: headKind, need_hero_id: id, title_name: name })),
  )
  .sparseTable(tables.cfg_title, [
    {
      id: royalTitle,
      level: 1,
      icon: 'title_1',
      get_path: '所属军团称帝期间获得',
      ...attributeCells(royalGains),
    },
  ]);
