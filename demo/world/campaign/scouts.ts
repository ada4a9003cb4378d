import { numbersFrom } from '#core/config/cells';
import { StringUtil } from '#core/util/StringUtil';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import { feature, perPlayer } from '../../server/World.ts';
import { careerOf } from '../fighters.ts';
import { rowLength } from '../start/chapterTalks.ts';
import { sightingOf } from '../start/helpingHands.ts';
import { strongholds } from './chapterOne.ts';
import { lastPass } from './chapters.ts';
import type { Combatant } from './combatants.ts';
import { customAt, garrisonOf } from './garrisons.ts';
import { campaignOf } from './progress.ts';

/**
 * What the player is advised against those who hold a pass of the first chapter. Passes that aren't listed have no
 * advice, so that the first defeat is a surprise.
 */
const counsels: Readonly<Record<number, string>> = {
  9: '盾墙不动，正好让谋士放火。',
  10: '马元义的符火专克防御武将。派一位练得好的突击武将，替下其中一位！',
  11: '既有骑兵，又有刺客。前后两排，都要有防御武将。',
  12: '董卓皮厚，刀砍不透。带上谋士，膘厚的怕火。',
  13: '防御武将站前排，谋士在后！',
  14: '邓茂只咬后军，下手又重。留一位防御武将守后排！',
  15: '符火专克防御武将，突击的武将去后排寻他们！',
  16: '弓手成排，防御武将都站到前排来，突击的去寻袁绍！',
  17: '符师最怕突击的武将。',
  18: '骑兵越过前排。后排要有防御武将！',
  19: '灯阵里都是符师。突击多一人，盾便少伤一分。',
  20: '吕布前排后排都杀得到，两排各留一位防御武将！',
  21: '前后皆是盾，刀枪难入。带上谋士，用火攻！',
  22: '骑兵越过前排。后排要有防御武将！',
  23: '符师和医者都躲在盾后。让突击的武将上！',
  24: '张角的符火，盾挡不住。突击的武将都上！',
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

/** By pass, what scouts have seen there, and what to do about it. */
export const reports: ReadonlyMap<number, { readonly seen: string; readonly counsel: string }> = new Map(
  Object.entries(counsels).map(([pass, counsel]) => [Number(pass), { seen: reportOn(Number(pass)), counsel }]),
);

/** The first passes have no sighting, as guides lead the player through them. */
const firstSighted = 5;

/** By pass, the enemies and their custom, as it stands at the line-up for them. */
export const sightings: ReadonlyMap<number, string> = new Map(
  numbersFrom(firstSighted, lastPass).map((pass) => [pass, `敌军${rowsOf(pass)}。${customAt(pass)?.told ?? ''}`]),
);

const sighted = perPlayer(() => ({ pass: 0 }));

/** The sightings, which are told while the army marches to the next pass. */
export const scouts = feature()
  .enter((player) => void Object.assign(sighted(player), { pass: 0 }))
  .afterwards((player) => {
    const next = campaignOf(player).pass + 1;
    if (!sightings.has(next) || sighted(player).pass === next) return undefined;
    sighted(player).pass = next;
    return new m_guide_hint_toc({ guide_id: sightingOf(next) });
  });
