/** The tower of the trial: its passes and enemies, and what they bring. */
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { people } from '../../content/people.ts';
import { type Tactic, tactics } from '../campaign/resistance.ts';
import { cellOf, type Price } from '../costs.ts';
import { attackIncrease, hpIncrease } from '../items/attributes.ts';
import { luckyBag } from '../items/itemTypes.ts';
import { numbered } from '../rows.ts';
import { answers } from '../start/chapterTalks.ts';

const floors = 45;
/** How many passes a floor has. On each fifth floor a single boss waits. */
export const passesOf = (floor: number) => (floor % 5 === 0 ? 1 : 3);

export const passes = numbersFrom(1, floors)
  .flatMap((floor) => Array.from({ length: passesOf(floor) }, () => floor))
  .map((floor, index) => ({ pass: index + 1, floor, boss: people[(index * 7 + 3) % people.length] }));
export const passAt = (pass: number) => passes[pass - 1];
const endsFloor = (pass: number) => passAt(pass + 1)?.floor !== passAt(pass)!.floor;

/**
 * The tactic of a pass that asks for another line-up: the last one of each floor, from the second floor on. A hint
 * beside the enemy tells what helps.
 */
export function tacticAt(pass: number): Tactic | undefined {
  const { floor } = passAt(pass)!;
  return floor > 1 && endsFloor(pass) ? tactics[(floor + 1) % tactics.length] : undefined;
}

/** The difficulties. A harder one brings more stars, but the enemy is stronger, and there is less time to win. */
export const difficulties = [
  { prefix: 'simple', strength: 0.65, rounds: 15, condition: '1' },
  { prefix: 'normal', strength: 0.82, rounds: 10, condition: '2|10' },
  { prefix: 'hard', strength: 1, rounds: 7, condition: '2|7' },
] as const;

/**
 * How strong the enemies of a pass are, as a share of the side that first comes there. The bonuses of the floors keep
 * up with them.
 */
export const strengthAt = (pass: number, { strength }: (typeof difficulties)[number]) =>
  strength * (0.85 + 0.02 * pass);

/**
 * The rewards of a pass. Each difficulty brings twice as much as the one before. Refining stones, and with them the offer
 * of more for those who buy the tower's privilege, only come as a floor ends.
 */
export function rewardsOf(pass: number, difficulty: number): Price[] {
  const count = 2 ** difficulty + Math.floor(pass / 20);
  const stones = count * passesOf(passAt(pass)!.floor);
  return [
    endsFloor(pass) ? [ItemConst.COST_JIAN_LIAN_SHI_1, stones] : [ItemConst.ITEM_HERO_STAGE_SMALL, count],
    [ItemConst.COST_SILVER, (1000 + 100 * pass) * 2 ** difficulty],
  ];
}

/** The three boxes of a floor: one for each star that its passes have on average. */
export const boxesOf = (floor: number): Price[][] => [
  [
    [ItemConst.COST_GOLD, 10 * floor],
    [ItemConst.COST_SILVER, 5000 * floor],
  ],
  [
    [luckyBag, 1],
    [ItemConst.COST_HERO_EXP, 500 * floor],
  ],
  [
    [luckyBag, 2],
    [ItemConst.COST_HERO_EXP, 1000 * floor],
  ],
];

/**
 * What the bonuses of a floor cost in stars. They raise attributes by hundredths of a percent, and another one after
 * each floor.
 */
export const bonusPrices: readonly number[] = [3, 6, 9];
export const bonusOf = (floor: number, index: number) =>
  [(floor + index) % 2 ? attackIncrease : hpIncrease, [300, 700, 1200][index]] as const;

/** On every so many floors, a formation weakens heroes who aren't experienced enough. */
export const formationEvery = 6;
export const hasFormation = (pass: number) => pass % formationEvery === 0;
/** The experience that such a formation asks for. A player who climbs as soon as the tower is open can have it. */
export const experienceFor = (pass: number) => Math.min(120, 12 + pass);
/** A player whose heroes are so many levels above it isn't warned any more. */
export const longPast = 20;
/** What the formation takes from the attack, in hundredths of a percent. */
export const suppression = 1000;

// ---- tables ----

const firstTip = 1;

export const tipRows = [
  { id: firstTip, desc: '击败守关名将，<br/>即可登上更高一层！<br/>{0}', sysName: '查看守将战法' },
  ...tactics.map((tactic, index) => ({
    id: firstTip + 1 + index,
    desc: `${answers[tactic].words}<br/>{0}`,
    sysName: '查看敌将战法',
  })),
];

function tipOf(pass: number): number {
  const tactic = tacticAt(pass);
  if (tactic) return firstTip + 1 + tactics.indexOf(tactic);
  return pass === 1 ? firstTip : 0;
}

export const passRow = ({ pass, floor, boss }: (typeof passes)[number]) => ({
  pass,
  floor,
  monster_id: boss.id,
  hero_tip: tipOf(pass),
  scenename: 'tower',
  ...Object.fromEntries(difficulties.map(({ prefix, condition }) => [`${prefix}_victory_condition`, condition])),
  ...(hasFormation(pass) && {
    debuff_attr_1: `${attackIncrease}|${suppression}`,
    event_name_1: `主公等级达到${experienceFor(pass)}级`,
    sys_id_1: `${id.FIGHT_ROUND}|0`,
  }),
  ...Object.assign(
    {},
    ...difficulties.map(({ prefix }, index) => numbered(`${prefix}_rewards_`, rewardsOf(pass, index + 1).map(cellOf))),
  ),
});

function floorRow(floor: number) {
  const [few = [], more = [], most = []] = boxesOf(floor).map((box) => box.map(cellOf));
  return {
    floor,
    sceneBg: `floor_${(floor % 6) + 1}`,
    simple_star: 1,
    normal_star: 2,
    hard_star: 3,
    ...numbered('simple_rewards_', few),
    ...numbered('normal_rewards_', more),
    ...numbered('hard_rewards_', most),
  };
}

export const floorRows = numbersFrom(1, floors).map(floorRow);
