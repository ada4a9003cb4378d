/** The numbers and texts of the wars: those in the client's tables, and those that only the server needs. */
import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { RankKeys } from '#core/constants/RankKeys';
import { m_world_level_info_toc } from '#modules/people/role/roleMessages';
import { crossServerWars, warTraits } from '#modules/wars/wars/warTraits';
import { troops } from '../../content/people.ts';
import { feature } from '../../server/World.ts';
import { amountCells, cellOf, type Price, rewardCells } from '../costs.ts';
import { placeRows, type RewardedList } from '../endings.ts';
import { revivalPill, spoilsToken, starSand, wine } from '../items/itemTypes.ts';
import { worldLevel } from '../levels.ts';
import { numbered, type PlaceBand, placeBands } from '../rows.ts';
import type { Burden } from './Army.ts';
import { capital, county, home, king, pass } from './cityTypes.ts';

const { COST_GOLD, COST_SILVER, COST_WAR_BUFF_COIN, JIANG_JUN_YIN } = ItemConst;
const { ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL, ITEM_HERO_STAGE_BIG } = ItemConst;
const { ITEM_TYPE_GONG_JI: merit } = GameConst;

const rewards = (...gains: Price[]) => rewardCells(gains);

// ---- teams ----

/** The levels that open a player's six teams. */
export const teamLevels = [26, 30, 36, 42, 50, 60] as const;
export const teamSize = 6;
/** How many figures the armies of guards take turns with, and those of hordes. */
export const guardFigures = 4;
/** The level from which players fight for cities. */
export const warLevel = 26;
export const mostRevivals = 5;
export const forageOfHero = 10;
export const revivalPrice = (teams: number): Price => [revivalPill, teams * teamSize];

// ---- the wars between servers ----

/** The level from which players take part in the wars between servers. */
export const levelAbroad = 65;
/**
 * At which hour the wars between servers begin each day, and when the night begins, in which marches cost twice as
 * much.
 */
export const warHours = { start: 1, night: 22 };

/** The days of the week on which each of these wars takes place. */
export const warDays: ReadonlyMap<number, { open_tips: string; start_week: number; duration: number }> = new Map([
  [GameConst.MATCH_TYPE_CSGD_WAR, { open_tips: '每周六、日开启', start_week: 6, duration: 2 }],
  [GameConst.MATCH_TYPE_CROSSREALM_WAR, { open_tips: '每周四、五开启', start_week: 4, duration: 2 }],
  [GameConst.MATCH_TYPE_FLY_WAR, { open_tips: '每周一、二、三开启', start_week: 1, duration: 3 }],
]);

export const scoreGainsAbroad = (step: number, isOwn: boolean): Price[] => [
  [merit, (isOwn ? 20 : 40) * step],
  [COST_WAR_BUFF_COIN, 30 * step],
  [JIANG_JUN_YIN, 40 * step],
  [COST_SILVER, 20_000 * step],
];
/**
 * The points for a beaten army, for a taken city, and for an hour in which a legion holds a city: more for larger ones.
 */
export const scoresAbroad = { kill: 10, conquest: 20, land: (cityType: number) => 12 * cityType };
/** The points that bring rewards, for a player and for his legion. */
export const scoreGoalsAbroad = { own: [20, 60, 120, 240, 480], family: [100, 400, 1000, 2500, 6000] } as const;
export const legionShare = 40;

/** What a city brings each player in so many hours: merit and buff coins, more for larger cities. */
export const yieldAbroad = (cityType: number, hours: number): Price[] => [
  [merit, 6 * cityType * hours],
  [COST_WAR_BUFF_COIN, 15 * cityType * hours],
];
/** How many cities around the centre a legion may hold in the war of six states. */
export const mostOuterCities = 8;

export const mostStamina = 100;
export const marchStamina = 10;

const pairs = (values: readonly number[]) => values.map((value, index) => `{${index + 1},${value}}`).join('|');

/** How much forage a hero needs by his stars, in ten-thousandths of the usual. */
const appetite = numbersFrom(0, 15).map((star) => ({ star, cost: 10_000 + 800 * star }));
const mostAppetite = 2;
export const forageOf = (stars: readonly number[]) =>
  stars.reduce((sum, star) => sum + Math.ceil(Math.min(mostAppetite, appetite[star].cost / 10_000) * forageOfHero), 0);

// ---- what cities bring ----

/** What each type of city brings in an hour. */
const yields = new Map<number, readonly [merit: number, silver: number]>([
  [home, [2, 800]],
  [pass, [4, 1200]],
  [county, [8, 2400]],
  [capital, [20, 6000]],
  [king, [40, 12_000]],
]);

export const yieldOf = (cityType: number, hours: number): Price[] => {
  const [merits, silver] = yields.get(cityType)!;
  return [
    [merit, merits * hours],
    [COST_SILVER, silver * hours],
  ];
};

/** At which hours of the day the specialities of cities are handed out. */
export const specialityHours = [8, 12, 16, 20] as const;
export const specialities: readonly Price[] = [
  [ITEM_HERO_STAGE_BIG, 2],
  [ITEM_HERO_EXP_CARD, 20],
  [ITEM_HERO_STAGE_SMALL, 10],
  [wine, 2],
  [starSand, 5],
  [revivalPill, 12],
  [COST_GOLD, 50],
];

// ---- posts ----

export const salaryHour = 21;
/** The salary of a post. It grows with the level of the legion's affairs. */
export const salaryOf = (affairsLevel: number): Price[] => [[merit, 50 * affairsLevel]];

// ---- kills ----

export const killGoals = [3, 10, 25, 50, 100, 200].map((kills, index) => ({
  kills,
  level: [26, 26, 30, 40, 50, 60][index],
  gains: [
    [merit, 20 * (index + 1)],
    [COST_SILVER, 20_000 * (index + 1)],
    [revivalPill, 6 * (index + 1)],
  ] satisfies Price[],
}));

const victoryToken: Price = [spoilsToken, 1];

/**
 * What a player's armies earn in a fight for a city: two victories bring more than a revival costs, and whoever falls has
 * held up the enemy. Winners also get a token for the legion's treasury.
 */
export const feats = (kills: number, falls: number, isWon: boolean): Price[] => {
  const merits = 8 * kills + 4 * falls + (isWon ? 20 : 0);
  return [...(merits > 0 ? [[merit, merits] satisfies Price] : []), ...(isWon ? [victoryToken] : [])];
};

/** What every member gets when the legion has taken a capital. */
export const capitalGains: readonly Price[] = [
  [spoilsToken, 5],
  [COST_GOLD, 200],
];

// ---- the treasury ----

export const boxHours = [10, 16, 22] as const;
export const boxes: readonly { level: number; gains: readonly Price[] }[] = [
  {
    level: 5,
    gains: [
      [COST_GOLD, 600],
      [ITEM_HERO_STAGE_BIG, 15],
    ],
  },
  {
    level: 4,
    gains: [
      [COST_GOLD, 240],
      [wine, 15],
    ],
  },
  {
    level: 3,
    gains: [
      [ITEM_HERO_EXP_CARD, 90],
      [ITEM_HERO_STAGE_SMALL, 60],
    ],
  },
  {
    level: 2,
    gains: [
      [ITEM_HERO_EXP_CARD, 30],
      [COST_SILVER, 90_000],
    ],
  },
  { level: 1, gains: [[COST_SILVER, 30_000]] },
];
/** A box is worth the way to the treasury: it takes the tokens of several victories. */
export const boxPrice: Price = [spoilsToken, 3];

// ---- posts ----

/** The cities that a legion needs for each level of its affairs. */
export const affairs = [
  { type: pass, cities: 2 },
  { type: county, cities: 3 },
  { type: capital, cities: 1 },
  { type: capital, cities: 3 },
] as const;

/** By level of affairs: the highest post, and then the two sides with the head of each first. */
const postNames = [
  ['县令', '县丞 主簿 功曹 仓曹 户曹 法曹 田曹', '县尉 游徼 贼曹 兵曹 尉曹 亭长 求盗'],
  ['太守', '郡丞 长史 别驾 治中 督邮 五官掾 上计', '郡尉 司马 参军 门下 都尉 军侯 屯长'],
  ['州牧', '刺史 从事 典农 祭酒 簿曹 学官 文学', '中郎将 校尉 军师 典军 护军 牙将 裨将'],
  ['大都督', '丞相 御史 尚书 侍中 太常 廷尉 司农', '大将军 骠骑 车骑 卫将军 前将军 左将军 右将军'],
] as const;

/** What posts of a rank add to the yield of cities, in ten-thousandths, and to the revivals in a fight. */
const privilegesOfRank = (affairsLevel: number, rank: number) => ({
  cityYield: 1800 - 400 * rank + 300 * affairsLevel,
  revivals: 4 - rank + affairsLevel,
});

function postRow(affairs_level: number, title_id: number, name: string, rank: number, type: number) {
  const { cityYield, revivals } = privilegesOfRank(affairs_level, rank);
  const privileges = numbered('privilege_', [`1|${cityYield}`, `2|${revivals}`]);
  return { affairs_level, title_id, name, class: rank, type, ...privileges };
}

/** The number of the post that heads the second side. */
export const secondHead = 9;

const posts = postNames.flatMap(([top, ...sides], index) => [
  postRow(index + 1, 1, top, 1, 0),
  ...sides.flatMap((names, side) =>
    names
      .split(' ')
      .map((name, place) => postRow(index + 1, (side ? secondHead : 2) + place, name, place ? 3 : 2, side + 1)),
  ),
]);

export function privilegesAt(affairsLevel: number, title: number) {
  const post = posts.find(({ affairs_level, title_id }) => affairs_level === affairsLevel && title_id === title)!;
  return privilegesOfRank(affairsLevel, post.class);
}

// ---- the king war ----

export const rounds = 3;
export const joiningLegions = 4;
export const gateQuota = 3;
/** The price in gold for having a city's specialities five times by the emperor's sacrifice. */
export const fivefoldPrice = 100;

export const scoreGains = (step: number): Price[] => [
  [merit, 10 * step],
  [COST_SILVER, 15_000 * step],
  [ITEM_HERO_STAGE_SMALL, 4 * step],
];
const scoreRow = (id: number, need_score: number) => ({ id, need_score, ...rewards(...scoreGains(id)) });
/** The points for a beaten army, for a taken gate, and for an hour in which a legion holds a gate. */
export const throneScores = { kill: 5, conquest: 30, land: 60 };
const firstScoreGoals = [20, 60, 150, 300];
/**
 * The points that bring a player rewards in a round. They add up: each round goes on where the one before has ended.
 */
export const scoreGoalsOf = (round: number) =>
  firstScoreGoals.map((goal) => goal + (round - 1) * firstScoreGoals.at(-1)!);
/** The points that bring a legion rewards, in all rounds together. */
export const familyScoreGoals = [200, 800, 2000];
/** How much the gates that it holds weaken the armies of a legion, in hundredths of a percent. */
export const burdenOfGates = (gates: number): Burden => ({ attack: 400 * gates, defence: 300 * gates });

/** The day of a server's life from which legions take cities from each other. */
export const cityWarDay = 14;
/** The days of a server's life on which the war for the throne begins. */
const kingWarDays = [15, 30, 45];
export const firstKingWar = kingWarDays[0];
export const kingMatch = {
  city_rewards_interval: 3600,
  open_tips_day: 3,
  pre_duration: 2,
  open_days: kingWarDays.join('|'),
  join_family_num: joiningLegions,
  total_round: rounds,
  start_time: '20:00:00',
  rewards_time: '22:00:00',
};

/** The offices at court, in two halves with the head of each first. */
const offices = [
  ['丞相', '太尉', '廷尉', '太常', '少府', '宗正', '大司农'],
  ['大将军', '骠骑将军', '车骑将军', '卫将军', '前将军', '左将军', '右将军'],
].flatMap((half, index) => half.map((name, place) => ({ name, type: index + 1, level: place === 0 ? 2 : 3 })));
export const emperorOffice = 1001;
export const plainOffice = 9999;
/** What an office at court brings each day. */
const courtSalary = (level: number): Price[] => [
  [COST_GOLD, 20 * (5 - level)],
  [COST_SILVER, 30_000 * (5 - level)],
];
/** All offices at court, with the emperor's own. */
const careers = [
  { career_id: emperorOffice, name: '大司马', type: 0, level: 1 },
  ...offices.map((office, index) => ({ career_id: 1002 + index, ...office })),
  { career_id: plainOffice, name: '无官职', type: 0, level: 4 },
].map((row) => ({ ...row, ...amountCells('salary_rewards_', courtSalary(row.level)) }));
export const salaryAtCourt = (office: number): Price[] =>
  courtSalary(careers.find(({ career_id }) => career_id === office)!.level);

// ---- rankings ----

const bands = placeBands(500);
const gainsOfGold = (gold: number): Price[] => [
  [COST_GOLD, gold],
  [COST_SILVER, gold * 500],
  [ITEM_HERO_EXP_CARD, gold / 20],
];

export function gainsOfPlace(place: number): Price[] {
  const band = bands.find(([min, max]) => min <= place && place <= max);
  return band ? gainsOfGold(band[2]) : [];
}

export const warPlaces = (rankKey: number): RewardedList => ({ rankKey, bands, gainsOf: gainsOfGold });

/**
 * The rewards in the war for the throne. Its screens name the holder of each place, so the first ten have a row each.
 */
export const thronePlaces = (rankKey: number): RewardedList => ({ rankKey, bands: firstTen, gainsOf: gainsOfGold });
const thrones = [
  RankKeys.RANK_KEY_FAMILY_KING_MATCH_SCORE,
  RankKeys.RANK_KEY_KING_MATCH_PRE_SCORE,
  RankKeys.RANK_KEY_FAMILY_KING_MATCH_FINALS,
  RankKeys.RANK_KEY_KING_MATCH_FINAL_SCORE,
];
const firstTen = bands.flatMap(([from, to, gold]) =>
  numbersFrom(from, Math.min(to, 10)).map((place): PlaceBand => [place, place, gold]),
);

/** The rewards in the trials of a legion. They are smaller, as few compete there. */
export const trialPlaces = (rankKey: number): RewardedList => ({
  rankKey,
  bands: placeBands(100),
  gainsOf: gainsOfGold,
});
const trials = [RankKeys.RANK_KEY_FAMILY_TRIAL_WAR_SOLE, RankKeys.RANK_KEY_FAMILY_TRIAL_WAR_FAMILY];

const ranked = [
  ...crossServerWars.flatMap((warType) => {
    const { RANK_KEY_WAR_FAMILY, RANK_KEY_WAR_SOLE } = warTraits(warType);
    return [RANK_KEY_WAR_FAMILY, RANK_KEY_WAR_SOLE];
  }),
  RankKeys.RANK_KEY_WAR_KILL,
  RankKeys.RANK_KEY_FAMILY_WAR_CITY_SCORE,
];

const bubbles = [
  { type: 1, value: 3, rate: 10_000, dialog: '三战三捷，谁敢来战！' },
  { type: 1, value: 5, rate: 10_000, dialog: '五连胜！还有谁！' },
  { type: 1, value: 8, rate: 10_000, dialog: '刀都砍卷了，换一把来！' },
  { type: 1, value: 10, rate: 10_000, dialog: '十战十胜，名留青史！' },
  ...[
    '儿郎们，随我冲！',
    '寸土必争！',
    '粮草已足，何惧一战。',
    '敌军阵脚已乱！',
    '为了军团！',
    '稳住，援军将至。',
    '盾牌手，顶上去！',
    '弓手压住城头！',
    '擂鼓！再擂响些！',
    '好身手，报上名来！',
    '谁退一步，军法从事。',
    '左翼稳住，莫乱阵脚！',
    '打完这仗，我请诸位吃酒。',
    '这点伤，不碍事。',
    '旗不能倒！',
    '再撑一炷香！',
  ].map((dialog) => ({ type: 2, value: 0, rate: 10_000, dialog })),
];

/** Texts in the screens of the wars, by the numbers of their rows. */
const words: Readonly<Record<number, string>> = {
  59: '军团本周每占领一座城池并守住，可获得积分，关隘、县城、都城的积分依次提高。<br/>每周一零点按积分排名发放奖励，并重置排名。',
  63: '军团长与副军团长可对相邻城池发起集结，成员派遣部队进入大营，届时一同进攻。',
  70: '军团领地相邻的城池都可以进攻。派遣部队会消耗粮草，部队到达后与守军在三条战线上逐一交锋。',
  71: '都城兵强马壮，须由军团长或副军团长发起集结，成员部队齐聚大营后一同总攻。',
  72: '占领的城池每小时产出功勋与银币，并按时发放特产。击败敌军还可领取国战任务奖励。',
  73: '集结由军团长、副军团长发起，可攻打与军团领地相邻的城池。都城只能这样攻下。',
  110: '预赛期间，在国战中击败敌军可为自己和军团赢得积分。<br/>积分最高的四个军团晋级决赛，争夺皇宫八门。',
  117: '决赛共三轮，每轮结束时占领城门最多的军团获胜。<br/>获胜轮次最多的军团成为禁卫军团，军团长登基为帝。',
  148: '开启自动征兵后，军团征兵时，空闲部队会自动前往大营。',
  165: '预赛期间，在国战中击败敌军，即可为自己和军团赢得积分。<br/>积分前四的军团晋级决赛。',
};

export const warSettings = feature()
  .table(
    tables.cfg_game_desc,
    Object.entries(words).map(([id, desc]) => ({ id: Number(id), desc })),
  )
  .help(50, '军团领地', '军团占领的城池每小时产出功勋与银币。', '收益满十二小时后会有提示，最多积累二十四小时。')
  .help(
    64,
    '城战',
    '双方部队在三条战线上逐一交锋，一方全部倒下即分出胜负。',
    '上方写着守备军还剩几队，归零后只剩派来的部队守城。',
    '阵亡的部队可用回生丹复活，重返战场，每场最多五次，身居官职者更多。',
  )
  .help(
    116,
    '争夺战',
    '占领城门可为军团赢得积分。',
    '每轮结束时占领城门最多的军团获胜。',
    '获胜轮次最多的军团成为禁卫军团，军团长登基为帝。',
  )
  .help(176, '决赛排行', '军团与个人按决赛积分排名，总榜先比获胜轮次。', '奖励每日结算，由邮件发放。')
  .table(tables.cfg_war_misc, [
    { key: 'war_forage_min_rate', desc: '', value: '1' },
    { key: 'war_forage_max_rate', desc: '', value: String(mostAppetite) },
    {
      key: 'title_rewards_time',
      desc: '每日{0}点发放俸禄<br/>城池产出提高{1}%<br/>部队复活次数增加{2}次',
      value: String(salaryHour),
    },
    { key: 'war_reset_data_weekend', desc: '', value: '1' },
  ])
  .sparseTable(tables.cfg_wars_misc_config, [
    { key: 'war_auto_rule_open', value: pairs(teamLevels) },
    { key: 'hero_revive_cost', value: cellOf([revivalPill, 1]) },
  ])
  .table(tables.cfg_war_forage_cost, appetite)
  .table(
    tables.cfg_war_city_rewards,
    [...yields].map(([type, [merits, silver]]) => ({
      level: 0,
      type,
      reward_1: cellOf([merit, merits]),
      reward_2: cellOf([COST_SILVER, silver]),
    })),
  )
  .table(
    tables.cfg_war_family_affairs,
    affairs.map(({ type, cities }, index) => ({ affairs_level: index + 1, condition: `${type}|${cities}` })),
  )
  .table(tables.cfg_war_family_title, posts)
  .table(tables.cfg_war_family_box, [{ id: 1, lottery_cost: cellOf(boxPrice), reset_time: boxHours.join('|') }])
  .table(
    tables.cfg_war_kill_achievement,
    killGoals.map(({ kills, level, gains }, index) => ({
      level: 0,
      id: index + 1,
      key: index + 1,
      name: '每日杀敌',
      kill_num: kills,
      level_limit: level,
      ...rewards(...gains),
    })),
  )
  .table(
    tables.cfg_war_speciality_fix,
    numbersFrom(0, 7)
      .slice(1)
      .flatMap((weekday) =>
        specialityHours.map((hour) => ({ weekday, hour, reward_1: hour === 20 ? cellOf(specialities[0]) : '' })),
      ),
  )
  .table(tables.cfg_war_wield_time, [{ id: 1, start: 8, end: 24 }])
  .table(
    tables.cfg_war_bubble,
    bubbles.map((bubble, index) => ({ id: index + 1, ...bubble })),
  )
  .table(
    tables.cfg_war_npc_skin,
    [...troops.袁绍.slice(0, guardFigures), ...troops.董卓.slice(0, guardFigures)].map(({ id: warskin }, index) => ({
      id: index + 1,
      warskin,
    })),
  )
  .table(
    tables.cfg_king_match,
    Object.entries(kingMatch).map(([key, value]) => ({ key, value: String(value) })),
  )
  .table(
    tables.cfg_king_match_city_num,
    // Round 0 stands for the time before the first one, when the client shows the number already.
    [0, 1, 2, 3].map((round) => ({ round, num: gateQuota })),
  )
  .table(
    tables.cfg_king_match_reduce,
    numbersFrom(0, 8).map((num) => {
      const { attack, defence } = burdenOfGates(num);
      return { num, attack_reduce: attack, defence_reduce: defence };
    }),
  )
  .table(
    tables.cfg_king_match_rewards,
    numbersFrom(0, rounds).flatMap((round) =>
      scoreGoalsOf(round).map((goal, index) => ({ ...scoreRow(index + 1, goal), id: 10 * round + index + 1, round })),
    ),
  )
  .table(
    tables.cfg_king_match_family_rewards,
    familyScoreGoals.map((goal, index) => scoreRow(index + 1, goal)),
  )
  .table(
    tables.cfg_king_match_score,
    [pass, county, capital].map((type) => {
      const { kill, conquest, land } = throneScores;
      return { key: 12, type, kill_score: kill, occupy_role_score: conquest, score: land };
    }),
  )
  .table(tables.cfg_king_family_career, careers)
  .table(tables.cfg_rank_rewards, [
    ...ranked.flatMap((rankKey) => placeRows(warPlaces(rankKey))),
    ...trials.flatMap((rankKey) => placeRows(trialPlaces(rankKey))),
    ...thrones.flatMap((rankKey) => placeRows(thronePlaces(rankKey))),
  ])
  .enter(() => new m_world_level_info_toc({ level: worldLevel }));
