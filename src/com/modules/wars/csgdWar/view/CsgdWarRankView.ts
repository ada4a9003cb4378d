import { secondsUntil } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { RankContentView } from '#modules/people/rank/RankContentView';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { endsAt, type WarTypeVO } from '../../wars/WarTypeVO.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { RankedPeriod } from '../warPeriod.ts';

/** Colours a time as a whole. Without it the description would colour each number by itself. */
const green = (time: string) => ColorUtil.GetColorHtml(time, ColorUtil.TOTAL_GREEN);
const wars = () => CsgdWarDataCenter.instance;

/** The ranking of a war, and when its places are rewarded. */
export class CsgdWarRankView extends RankContentView {
  private war!: WarTypeVO;

  onParameter(war: WarTypeVO): void {
    this.war = war;
    this.timer.loop(1000, this, this.showSettlement);
  }

  private get isRunning(): boolean {
    return this.key === this.war.RANK_KEY_WAR_FAMILY || this.key === this.war.RANK_KEY_WAR_SOLE;
  }

  /** Scores change by the minute, so the ranking is asked for each time that it is shown. */
  override showList(key: number): void {
    this.setKey(key);
    this.serverType = this.isRunning ? RankedPeriod.Present : RankedPeriod.Last;
    this.showKnown();
    RankDataCenter.instance.m_ranking_list_tos(key, this.serverType);
    this.showSettlement();
  }

  private showSettlement(): void {
    this.describe(this.isRunning ? this.settlement : '');
  }

  /** Players are paid each day, legions when the war is over. */
  private get settlement(): string {
    const { war, key } = this;
    const isOfLegion = key === war.RANK_KEY_WAR_FAMILY;
    const lead = `排行奖励${isOfLegion ? '活动结束当天' : '每天'}${green(endsAt(war.war_end_time))}结算`;
    const untilPaid = wars().refreshTimeOf(war);
    const isBeforeWar = untilPaid === -1;
    if (isBeforeWar) return lead;
    const { status, isStart } = wars().of(war.warType);
    const untilEnd = secondsUntil(status?.end_time ?? 0);
    const seconds = isOfLegion ? untilEnd : isStart ? untilPaid : 0;
    const left = seconds > 0 ? green(DateUtil.AutoChooseShowDHMS(seconds)) : '已结算';
    return `${lead}，倒计时：${left}`;
  }
}
