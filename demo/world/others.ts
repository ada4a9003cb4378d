import * as tables from '#core/config/allTables';
import { p_kv, p_role_profile } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { hash } from '../art/random.ts';
import { people } from '../content/people.ts';
import { feature } from '../server/World.ts';
import { attack, attributeCells, type Gain, hp } from './items/attributes.ts';
import { homeServer, serverBefore } from './servers.ts';

/** Of those whose legion has the throne; some of them wear it. */
export const royalTitle = 1;
export const royalGains: readonly Gain[] = [
  [attack, 3000],
  [hp, 20_000],
];

/** As whom players can be seen; away from the ids of heads, which are those of the heroes. */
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

/** Heads and figures show the same person. */
const lookAt = (index: number) => famous[(index * 5) % famous.length].id;

/** Who is in a legion of this server plays here; some of the others come from elsewhere. */
function serverAt(index: number) {
  const server = legionAt(index).family_id ? homeServer : serverBefore(index % 3);
  return { server_id: server, server_key: server };
}

/** On the QQ platforms, where alone they show. */
const subscriptions = [0, 903, 0, 605];

/** How powerful players are who have come far, the demo's own among them, and what took them there. */
const milestones: readonly (readonly [power: number, level: number])[] = [
  [2000, 1],
  [88_000, 16],
  [271_000, 40],
  [736_000, 68],
  [898_000, 74],
];
export const usualPower = 736_000;

/** Nobody has more power than his level allows. */
function levelFor(power: number): number {
  const next = Math.max(
    1,
    milestones.findIndex(([reached]) => power < reached),
  );
  const [[from, low], [to, high]] = [milestones[next - 1], milestones[next]];
  return Math.max(1, Math.round(low + ((power - from) / (to - from)) * (high - low)));
}

/** Who is stronger has come further, and has the higher title: as the player, who stands among them. */
export const renownOf = (power: number) => ({
  power,
  level: levelFor(power),
  prefix: Math.floor(power / 180_000),
});

/** Strong legions have a little stronger members; the first lead the others. */
export const powerInLegion = (legionLevel: number, place: number) =>
  Math.round(usualPower * (0.95 + 0.03 * legionLevel - 0.04 * place));

const rulingLegion = legions[0].family_id;

/** Whoever belongs to no legion trains alone. */
function powerAt(index: number): number {
  const place = legions.findIndex(({ until }) => index < until);
  const { family_id, level } = legions[place];
  const first = legions[place - 1]?.until ?? 0;
  return family_id ? powerInLegion(level, index - first) : 745_000 - index * 33_800 - (hash(names[index]) % 19_000);
}

/** The players around. The first six are in the player's legion, some in none. */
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

/** Whom the player meets on the ladders of contests, and nearly nowhere else. */
const surnames = ['上官', '欧阳', '慕容', '司徒', '夏侯', '诸葛', '南宫', '令狐', '皇甫', '尉迟'];
const givenNames = ['云起', '无双', '飞羽', '若水', '长安', '惊雪'];

/** Many are about as strong as the player; behind them are those who play now and then. */
const equals = 40;
const shareAt = (place: number) => 1.09 - 0.0035 * Math.min(place, equals) - 0.025 * Math.max(0, place - equals);

export const strangers: readonly p_role_profile[] = surnames.flatMap((surname, row) =>
  givenNames.map((_, column) => {
    const place = row + column * surnames.length;
    // Neighbours in a list don't share it.
    const given = givenNames[(row + column) % givenNames.length];
    return new p_role_profile({
      role_id: 6001 + place,
      role_name: surname + given,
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
