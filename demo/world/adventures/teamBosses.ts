import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { personNamed } from '../../content/people.ts';
import { feature } from '../../server/World.ts';
import { amountCells, cellOf, type Price } from '../costs.ts';
import { attackIncrease, hpIncrease } from '../items/attributes.ts';
import { vintageWine } from '../items/itemTypes.ts';
import { boss as bossLike, monster } from '../monsters.ts';
import { numbered } from '../rows.ts';

const { COST_GOLD, COST_SILVER, EQUIP_WAKEFUL, ITEM_HERO_STAGE_BIG } = ItemConst;

/** The bosses: name, title, the person whom they look like, and how they fight. */
export const bosses = [
  ['张角', '黄巾妖道', '张角', '太平道首领，能呼风唤雨，撒豆成兵。'],
  ['华雄', '西凉悍将', '华雄', '镇守汜水关的猛将，刀下亡魂无数。'],
  ['颜良', '河北枭雄', '颜良', '河北名将，冲锋陷阵，所向披靡。'],
  ['文丑', '河北狂枪', '文丑', '枪出如龙，与颜良并称河北双雄。'],
  ['孟获', '南蛮之王', '孟获', '七擒七纵，蛮力惊人，麾下猛兽成群。'],
  ['吕布', '无双战神', '吕布', '人中吕布，马中赤兔，天下无人能敌。'],
  ['董卓', '暴虐魔王', '董卓', '祸乱朝纲的魔王，血越少，怒气越盛。'],
  ['于吉', '幻术仙人', '于吉', '以幻术惑人心智，须同心协力方能破解。'],
  ['曹操', '魏武魔将', '曹操', '挟天子以令诸侯，统御万军的终极魔将。'],
].map(([name = '', title = '', like = '', desc = ''], index) => ({
  boss_id: index + 1,
  name,
  title,
  desc,
  hero: personNamed(like),
  kind: index < 6 ? 1 : 2,
}));
export type Boss = (typeof bosses)[number];
export const isBoss = (bossId: number) => bosses.some(({ boss_id }) => boss_id === bossId);
export const bossOf = (bossId: number): Boss => bosses[bossId - 1];

export const gainsOf = ({ boss_id }: Boss): Price[] => [
  [COST_SILVER, 20_000 + 10_000 * boss_id],
  [ITEM_HERO_STAGE_BIG, 1 + boss_id],
  [EQUIP_WAKEFUL, boss_id],
];
export const firstPassOf = ({ boss_id }: Boss): Price[] => [
  [COST_GOLD, 50 * boss_id],
  [ITEM_HERO_STAGE_BIG, 10 * boss_id],
];
/** The rewards for a first victory over a boss: for the player's own, and for the server's. */
export const ownFirst = ({ boss_id }: { boss_id: number }): Price[] => [
  [COST_GOLD, 30 * boss_id],
  [EQUIP_WAKEFUL, 2 * boss_id],
];
export const everybodysFirst = ({ boss_id }: { boss_id: number }): Price[] => [
  [COST_GOLD, 20 * boss_id],
  [COST_SILVER, 50_000 * boss_id],
];
const firstOnServer = (boss: Boss) => ({
  ...amountCells('activity_pass_reward_', ownFirst(boss)),
  ...amountCells('activity_global_reward_', everybodysFirst(boss)),
});
export const teamBonus: Price = [vintageWine, 2];

/** What lords gain by friends and members of their legion in the same team. `num` counts them all, and the player. */
const bonuses = [
  { num: 2, attack: 5, hp: 3 },
  { num: 3, attack: 10, hp: 6 },
];
export const bonusAmong = (companions: number) => bonuses.find(({ num }) => num === companions);

/** How many of the bosses were beaten on this server before the player came. */
export const beatenOnServer = 5;

/** The ground on which the bosses are fought. */
export const lair = 'lair';

const guards = ['华雄', '张角', '于吉', '董卓', '袁绍', '貂蝉'].map((name, index) =>
  monster(1_085_001 + index, name, 60),
);
const leaders = bosses.map(({ boss_id, name, hero }) => ({ ...bossLike(1_085_100 + boss_id, hero.name, 60), name }));
/** The number of the monster that a boss is in fights. */
export const monsterOf = ({ boss_id }: Boss) => leaders[boss_id - 1].type_id;
const lineUps = [0, 1, 2].map((shift) => guards.map((_, place) => guards[(place + shift) % 6].type_id).join('|'));

/** The power that is recommended against each troop of a boss's guards: these have one, two and three heroes. */
export const guardPowers = ({ boss_id }: Boss) => [1, 2, 3].map((heroes) => 25_000 * heroes * boss_id);

export const powerLimits = [0, 150_000, 300_000, 450_000, 700_000];

/** The table rows of the bosses. */
export const teamBosses = feature()
  .table(tables.cfg_monster, [...guards, ...leaders])
  .sparseTable(
    tables.cfg_team_boss,
    bosses.flatMap((boss) => {
      const { boss_id, name, title, desc, kind, hero } = boss;
      const common = { boss_id, name, title, desc, boss_icon: String(hero.id), scenename: lair, pass: boss_id };
      const first = amountCells('fst_reward_', firstPassOf(boss));
      const shown = [...gainsOf(boss), teamBonus].map(([typeId]) => typeId).join('|');
      const skills = { normal_skill: hero.id * 10 + 1, anger_skill: hero.id * 10 + 2 };
      return [
        {
          ...common,
          ...first,
          ...firstOnServer(boss),
          ...skills,
          type: 2,
          kind,
          need_powers: powerLimits.join('|'),
          display_reward: shown,
        },
        {
          ...common,
          ...first,
          type: 1,
          recommend_powers: guardPowers(boss).join('|'),
          ...numbered('monster_lineup_', lineUps),
        },
      ];
    }),
  )
  .table(
    tables.cfg_team_boss_addn,
    bonuses.map(({ num, attack, hp }) => ({
      num,
      attr_1: `${attackIncrease}|${100 * attack}`,
      attr_2: `${hpIncrease}|${100 * hp}`,
    })),
  )
  .table(
    tables.cfg_team_boss_reward,
    bosses.map(({ boss_id }) => ({ boss_id, team_reward_1: cellOf(teamBonus) })),
  );
