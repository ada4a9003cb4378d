import { GameConst } from '#core/constants/GameConst';
import { StringUtil } from '#core/util/StringUtil';
import { BcConst } from '#modules/people/broadcast/BcConst';
import { m_broadcast_normal_toc } from '#modules/people/broadcast/broadcastMessages';
import type { Player } from '../../server/World.ts';
import { careerOf } from '../fighters.ts';
import { ownSide } from '../sides.ts';
import { rowLength } from '../start/chapterTalks.ts';
import { nameOfPass } from './campaign.ts';
import type { Combatant } from './combatants.ts';
import { garrisonOf, prospectOf, victory } from './garrisons.ts';
import { campaignOf, isAtChapterEnd } from './progress.ts';
import { resistanceAt } from './resistance.ts';

/** 突击×3、辅助 */
function careersOf(row: readonly Combatant[]): string {
  const careers = row.map(({ person }) => StringUtil.getJobTxt(careerOf(person)));
  const counted = [...new Set(careers)].map((career) => {
    const count = careers.filter((one) => one === career).length;
    return count > 1 ? `${career}×${count}` : career;
  });
  return counted.join('、');
}

function rowsOf(garrison: readonly Combatant[]): string {
  const isInFront = ({ place = 0 }: Combatant) => place < rowLength;
  const behind = garrison.filter((one) => !isInFront(one));
  const front = `前排${careersOf(garrison.filter(isInFront))}`;
  return behind.length > 0 ? `${front}，后排${careersOf(behind)}` : front;
}

/**
 * After a victory: who stands where at the next pass, if they are more than a match for the player's line-up. He has time
 * to think of another one. Of those who resist he hears more than that.
 */
export function reportOfScouts(player: Player): m_broadcast_normal_toc[] {
  const next = campaignOf(player).pass + 1;
  if (isAtChapterEnd(player) || resistanceAt(next)) return [];
  if (prospectOf(player, next, ownSide(player, GameConst.MATCH_TYPE_MAIN_BATTLE)) > victory) return [];
  const content = `斥候来报：${nameOfPass(next)}守军精锐，${rowsOf(garrisonOf(next))}，主公当心！`;
  return [new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_MARQUEE, content })];
}
