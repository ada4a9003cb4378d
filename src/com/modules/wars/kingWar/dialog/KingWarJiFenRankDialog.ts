import { ConfigManager } from '#core/config/ConfigManager';
import { RankKeys } from '#core/constants/RankKeys';
import type { None } from '#core/EventData';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import type { RankVO } from '#modules/people/rank/RankVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { KingWarData } from '../KingWarData.ts';
import { linesByBand, linesByScore } from '../rankedLines.ts';
import { green, KingWarRanks, placeText, playersPage, type RankPage } from './KingWarRanks.ts';

const { RANK_KEY_FAMILY_KING_MATCH_SCORE: legions, RANK_KEY_KING_MATCH_PRE_SCORE: players } = RankKeys;
/** The rules of the preliminaries: a row of `cfg_game_desc`. */
const rules = 110;

/** The place and the score of the player's legion. The list has the newer score, but not of the last legions. */
const ofLegion = ({ self_ranking, self_progress, item_list }: RankVO) => {
  const own = item_list.find(({ family_id }) => family_id === DataCenter.myFamilyId);
  return [['军团排名', placeText(self_ranking)] as const, ['军团积分', own?.sort_val ?? self_progress] as const];
};

/** The rankings of the preliminaries. */
export class KingWarJiFenRankDialog extends KingWarRanks {
  protected override get pages(): RankPage[] {
    return [
      {
        name: '排行榜',
        rankKey: legions,
        sums: ofLegion,
        lines: linesByScore,
      },
      playersPage(players),
      {
        name: '军 团',
        rankKey: legions,
        sums: ofLegion,
        lines: (rows) => linesByBand(legions, rows),
      },
    ];
  }

  protected override initUI(): void {
    super.initUI();
    this.topIns.setTitle('预赛排行榜');
  }

  /** `param` 1 comes from the announcement, which is only about the legions' list. */
  override onOpen(param: number | None): void {
    this.tabBox.visible = param !== 1;
  }

  protected override timeText(): string {
    const { noticeEnd, start_time, durationTime } = KingWarData.instance;
    const isComing = secondsUntil(noticeEnd) > 0;
    const end = isComing ? noticeEnd : start_time > 0 ? durationTime : 0;
    const time = green(DateUtil.GetDHMS(secondsUntil(end)));
    const { desc = '' } = ConfigManager.cfg_game_descCache.get(rules) ?? {};
    return `${isComing ? '预赛开始倒计时' : '预赛结束倒计时'}：${time}<br/>${desc}`;
  }
}
