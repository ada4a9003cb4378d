import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { Career } from '#core/constants/Career';
import { placeCount, rowLength } from '#core/constants/lineUpPlaces';
import { StringUtil } from '#core/util/StringUtil';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import { feature, perPlayer } from '../../server/World.ts';
import { careerOf } from '../fighters.ts';
import { sightingOf } from '../start/helpingHands.ts';
import { commanderAt, leaderOf } from './armies.ts';
import { strongholds } from './chapterOne.ts';
import { lastPass } from './chapters.ts';
import type { Combatant } from './combatants.ts';
import { customAt, garrisonOf, powerAt } from './garrisons.ts';
import { campaignOf } from './progress.ts';
import { resistanceAt } from './resistance.ts';

const { Guard, Charger, Striker, Strategist, Healer } = Career;

/**
 * What the player is advised against those who hold a pass of the first chapter, and the career that it takes. Passes
 * that aren't listed have no advice, so that the first defeat is a surprise.
 */
const counsels: Readonly<Record<number, readonly [career: number, words: string]>> = {
  9: [Strategist, '盾墙不动，正好让谋士放火。'],
  10: [Charger, '马元义的符火专克防御武将。派一位练得好的突击武将，替下其中一位！'],
  11: [Guard, '既有骑兵，又有刺客。前后两排，都要有防御武将。'],
  12: [Strategist, '董卓皮厚，刀砍不透。带上谋士，膘厚的怕火。'],
  13: [Guard, '防御武将站前排，谋士在后！'],
  14: [Guard, '邓茂只咬后军，下手又重。留一位防御武将守后排！'],
  15: [Charger, '符火专克防御武将，突击的武将去后排寻他们！'],
  16: [Charger, '弓手成排，防御武将都站到前排来，突击的去寻袁绍！'],
  17: [Charger, '符师最怕突击的武将。'],
  18: [Guard, '骑兵越过前排。后排要有防御武将！'],
  19: [Charger, '灯阵里都是符师。突击多一人，盾便少伤一分。'],
  20: [Guard, '吕布前排后排都杀得到，两排各留一位防御武将！'],
  21: [Strategist, '前后皆是盾，刀枪难入。带上谋士，用火攻！'],
  22: [Guard, '骑兵越过前排。后排要有防御武将！'],
  23: [Charger, '符师和医者都躲在盾后。让突击的武将上！'],
  24: [Charger, '张角的符火，盾挡不住。突击的武将都上！'],
};

/** A row in words: 三名突击、一名攻击 */
function careersOf(row: readonly Combatant[]): string {
  const careers = row.map(({ person }) => StringUtil.getJobTxt(careerOf(person)));
  const counted = [...new Set(careers)].map(
    (career) => `${'一两三'[careers.filter((one) => one === career).length - 1]}名${career}`,
  );
  return counted.join('、');
}

function rowsOf(pass: number): string {
  const garrison = garrisonOf(pass);
  const front = careersOf(garrison.filter(({ place }) => place! < rowLength));
  const back = careersOf(garrison.filter(({ place }) => place! >= rowLength));
  return [front && `前排${front}`, back && `后排${back}`].filter(Boolean).join('，');
}

const reportOn = (pass: number) => `斥候来报！${strongholds[pass - 1].place}${rowsOf(pass)}。`;

interface Report {
  readonly seen: string;
  readonly counsel: string;
  readonly career: number;
}

/** By pass, what scouts have seen there, and what to do about it. */
export const reports: ReadonlyMap<number, Report> = new Map(
  Object.entries(counsels).map(([pass, [career, counsel]]) => [
    Number(pass),
    { seen: reportOn(Number(pass)), counsel, career },
  ]),
);

/** The first pass has no sighting, as a guide leads the player through it. */
const firstSighted = 2;

/** What many men of a career, or a single one, do to an army that isn't prepared for them. The first that fits is told. */
const habits = [
  { career: Charger, count: 2, told: '骑兵越过前排，专咬后军。' },
  { career: Strategist, count: 2, told: '计策如火，盾挡不住。' },
  { career: Guard, count: 3, told: '盾墙厚实，刀枪难入。' },
  { career: Striker, count: 2, told: '刀弓齐出，专砍前排。' },
  { career: Healer, count: 1, told: '有医者在，越拖越难。' },
];

function habitAt(pass: number, garrison: readonly Combatant[]): string {
  const careers = garrison.map(({ person }) => careerOf(person));
  // The rumour of a leader who resists tells more of his men.
  const fitting = resistanceAt(pass)
    ? undefined
    : habits.find(({ career, count }) => careers.filter((one) => one === career).length >= count);
  return customAt(pass)?.told ?? fitting?.told ?? `${leaderOf(pass)?.name ?? '老卒'}坐镇。`;
}

const anyRow = -1;
const frontRow = 0;
const backRow = 1;

/**
 * By the career of an enemy, from `Guard` to `Healer`, whom he fears most: the career that is strong against him, or
 * that keeps his blows off others. Guards only do that for their own row, so it has to be the one that he strikes.
 */
const feared: readonly (readonly [career: number, row: number])[] = [
  [Strategist, anyRow],
  [Guard, backRow],
  [Guard, frontRow],
  [Charger, anyRow],
  [Charger, anyRow],
  [Charger, anyRow],
];

/** Who holds a pass, and what they are known for. */
interface Sighting {
  /** By place: the hero type of whoever stands there; 0 for nobody. */
  readonly foes: readonly number[];
  /** The hero type of their leader; 0 if they have none. */
  readonly leader: number;
  readonly habit: string;
  /** How strong they are, in words. */
  readonly strength: string;
  /** Their power; 0 for leaders, who are armed for whoever comes to them: see `assaults.ts`. */
  readonly power: number;
}

function sightingAt(pass: number): Sighting {
  const garrison = garrisonOf(pass);
  const foes = numbersFrom(0, placeCount - 1).map(
    (place) => garrison.find((one) => one.place === place)?.person.id ?? 0,
  );
  const power = commanderAt(pass) ? 0 : powerAt(pass);
  return {
    foes,
    leader: leaderOf(pass)?.id ?? 0,
    habit: habitAt(pass, garrison),
    strength: power ? `敌军战力${StringUtil.powerFormat(power)}。` : '敌军战力与我军相当，胜负难料！',
    power,
  };
}

/** By pass, the enemies as they are shown at the line-up for them. */
export const sightings: ReadonlyMap<number, Sighting> = new Map(
  numbersFrom(firstSighted, lastPass).map((pass) => [pass, sightingAt(pass)]),
);

const sighted = perPlayer(() => ({ pass: 0 }));

/** The sightings, which are told while the army marches to the next pass. */
export const scouts = feature()
  .table(tables.cfg_misc_config, [{ key: 'career_fears', value: feared.flat().join('|'), comment: '' }])
  .enter((player) => void Object.assign(sighted(player), { pass: 0 }))
  .afterwards((player) => {
    const next = campaignOf(player).pass + 1;
    if (!sightings.has(next) || sighted(player).pass === next) return undefined;
    sighted(player).pass = next;
    return new m_guide_hint_toc({ guide_id: sightingOf(next) });
  });
