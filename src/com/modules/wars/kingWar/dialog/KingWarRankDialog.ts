/*
 * Fills the ranking dialog with three pages for the finals, two of them views of the same legion
 * ranking: one in bands, one in the order of victories. The base class asks `timeText` each second
 * for the line about the round and the one about the rewards, which the two functions at the end
 * build from `KingWarData`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import { DateUtil } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { KingWarData } from '../KingWarData.ts';
import { byVictories, linesByBand, linesByVictory } from '../rankedLines.ts';
import { awaitedRound, countdownText, isPreparing } from '../rounds.ts';
import { green, KingWarRanks, placeText, playersPage, type RankPage } from './KingWarRanks.ts';

const { RANK_KEY_FAMILY_KING_MATCH_FINALS: legions, RANK_KEY_KING_MATCH_FINAL_SCORE: players } = RankKeys;

/** The rankings of the finals. */
export class KingWarRankDialog extends KingWarRanks {
  protected override get pages(): RankPage[] {
    return [
      {
        name: '军 团',
        rankKey: legions,
        lines: (rows) => linesByBand(legions, rows),
        sums: ({ self_ranking }) => [['我的军团排名', placeText(self_ranking)]],
      },
      playersPage(players),
      {
        name: '总 榜',
        rankKey: legions,
        lines: linesByVictory,
        // The player's place is counted in the order of victories, so `self_ranking`, which the
        // first page shows, is not used here.
        sums({ item_list }) {
          const inOrder = byVictories(item_list);
          // `findIndex` gives -1 for a legion that is not in the list, which becomes 0 and so
          // reads as unranked; the first entry becomes 1.
          const own = inOrder.findIndex(({ family_id }) => family_id === DataCenter.myFamilyId) + 1;
          return [
            ['我的排名', placeText(own)],
            // Before the first round is over nobody has won any.
            ['当前获胜军团', inOrder.find(({ winNum }) => winNum > 0)?.entity_name ?? '无'],
          ];
        },
      },
    ];
  }

  protected override initUI(): void {
    super.initUI();
    this.topIns.setTitle('决赛排行榜');
  }

  /** How many members the legions have. */
  override onOpen(): void {
    FamilyDataCenter.instance.m_family_list_tos();
  }

  protected override timeText(): string {
    return `${roundText()}<br/>${rewardText()}`;
  }
}

function roundText(): string {
  const countdown = countdownText(KingWarData.instance, green);
  if (!countdown) return '决赛尚未开始';
  const preparing = isPreparing(KingWarData.instance.status) ? '备战中' : '';
  return `第${StringUtil.numberToCN(awaitedRound(KingWarData.instance))}轮${preparing}&nbsp;&nbsp;${countdown}`;
}

function rewardText(): string {
  // Keeps hours and minutes: `21:00:00` would become `21:00`.
  const hour = ConfigManager.cfg_king_matchCache.get('rewards_time')?.value.slice(0, 5) ?? '';
  const text = `排行奖励每天${green(hour)}结算`;
  // A positive `refreshTime` is the seconds left, -2 says that the rewards are settled, and other
  // values leave the bare sentence.
  const left = KingWarData.instance.refreshTime;
  if (left > 0) return `${text}，倒计时：${green(DateUtil.GetHMS(left))}`;
  const isPaid = left === -2;
  return isPaid ? `${text}，${green('已结算')}` : text;
}
