/** The wars between servers, and the legions that come from the others. */
import { ItemConst } from '#core/constants/ItemConst';
import { p_role_profile, p_war_family_info } from '#core/net/sharedRecords';
import { people } from '../../content/people.ts';
import type { Price } from '../costs.ts';
import { powerInLegion, renownOf } from '../others.ts';
import { foreignLords } from '../people/profile.ts';
import { serverBefore } from '../servers.ts';
import type { Leader } from './Army.ts';
import { capital, county, home, king, pass, prefecture, village } from './cityTypes.ts';
import { conquest, guandu, states } from './lands.ts';
import type { WarRules } from './Realm.ts';
import { mostOuterCities, yieldAbroad } from './settings.ts';
import type { War } from './War.ts';

const guards = new Map<number, number>([
  [home, 0],
  [village, 0],
  [prefecture, 6],
  [capital, 10],
  [king, 16],
]);

// A legion's first three cities don't weaken its armies.
const burdens: WarRules['burdens'] = {
  ofCities(cities) {
    const more = Math.max(0, cities - 3);
    return { attack: 100 * more, defence: 50 * more };
  },
  ofLonelyCity: { attack: 500, defence: 500 },
};

const usual = {
  guardsOf: (cityType: number) => guards.get(cityType) ?? 4,
  mostCities: () => Number.POSITIVE_INFINITY,
  needsRally: () => false,
  isSafe: (cityType: number) => cityType === home || cityType === village,
  hordes: { names: ['乌桓骑兵', '鲜卑部众'], share: 0.03 },
  yieldOf: yieldAbroad,
  burdens,
};

export const warsAbroad: ReadonlyMap<number, WarRules> = new Map(
  [
    { ...usual, land: guandu },
    { ...usual, land: states, mostCities: () => mostOuterCities, countedTogether: [capital, prefecture, county, pass] },
    {
      ...usual,
      land: conquest,
      areAllied: true,
      patience: 12,
      hordes: { names: ['并州铁骑', '陷阵营', '西凉铁骑'], share: 0.4 },
    },
  ].map((rules) => [rules.land.type, rules]),
);

/**
 * The star goals of the war against a common enemy, and their rewards when it is over. Each includes those before it.
 */
export const starGoals: readonly { desc: string; isReached: (war: War) => boolean; gains: readonly Price[] }[] = [
  {
    desc: '战役结束时我军占领8座城池',
    isReached: (war) => freeCities(war) >= 8,
    gains: [
      [ItemConst.COST_WAR_BUFF_COIN, 200],
      [ItemConst.COST_SILVER, 100_000],
    ],
  },
  {
    desc: '战役结束时我军占领14座城池',
    isReached: (war) => freeCities(war) >= 14,
    gains: [
      [ItemConst.COST_WAR_BUFF_COIN, 400],
      [ItemConst.COST_GOLD, 200],
    ],
  },
  {
    desc: '收复洛阳',
    isReached: ({ cities }) => [...cities.values()].some(({ type, owner }) => type === king && owner > 0),
    gains: [
      [ItemConst.COST_WAR_BUFF_COIN, 800],
      [ItemConst.COST_GOLD, 500],
    ],
  },
];
const freeCities = ({ cities }: War) => [...cities.values()].filter(({ owner }) => owner > 0).length;

const legions = [
  { name: '燕云十八骑', flag: '燕', leaders: '公孙照夜 田畴 阎柔 鲜于辅 关靖 单经' },
  { name: '江东子弟', flag: '吴', leaders: '孙策 陈武 蒋钦 凌操 董袭 宋谦' },
  { name: '西凉雄师', flag: '凉', leaders: '马长缨 庞雪刃 成宜 侯选 程银 梁兴' },
  { name: '荆襄名士', flag: '荆', leaders: '蒯越川 霍峻 文聘 韩嵩 刘磐 王威' },
  { name: '巴蜀连弩', flag: '蜀', leaders: '严守山 吴懿 雷铜 孟达 费观 李严' },
];

interface Foreigners {
  readonly info: p_war_family_info;
  readonly level: number;
  readonly leaders: readonly Leader[];
}

/** The legions that come from other servers: those of their emperors. */
export const foreigners: readonly Foreigners[] = legions.map(({ name, flag, leaders }, place) => {
  const server_id = serverBefore(place + 1);
  const level = 5 + (place % 3);
  const roles = leaders.split(' ').map((role_name, index) => ({
    role_id: 8001 + 100 * place + index,
    role_name,
    ...renownOf(powerInLegion(level, index)),
    head: people[(place * 11 + index * 3) % people.length].id,
  }));
  const [owner] = roles;
  const info = new p_war_family_info({
    family_id: 1000 * server_id + 1,
    family_name: name,
    flag_name: flag,
    flag_id: 1 + (place % 4),
    server_id,
    owner_id: owner.role_id,
    owner_name: owner.role_name,
    owner_head: owner.head,
  });
  return { info, level, leaders: roles };
});

foreignLords.push(
  ...foreigners.flatMap(({ info: { family_id, family_name, server_id }, leaders }) =>
    leaders.map((leader) => {
      return new p_role_profile({ ...leader, family_id, family_name, server_id, server_key: server_id });
    }),
  ),
);
