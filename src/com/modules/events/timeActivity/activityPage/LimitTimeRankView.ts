/*
 * Shows a race: its ranking, the player's own place and rewards, and a countdown in two phases.
 * The times come from the activity in TimeActivityDataCenter, the places from RankDataCenter,
 * which onOpen asks for. Until end_time the page counts down to the end of the race, and
 * afterwards to close_time. Refresh sets a timer for the change between the two, which runs onOpen
 * again and so asks for the ranking once more.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { roleState, secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { RaceReward } from '#modules/people/rank/RaceReward';
import { RaceRow } from '#modules/people/rank/RaceRow';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { RankItemVO } from '#modules/people/rank/RankItemVO';
import { rewardsOfPlace } from '#modules/people/rank/raceRewards';
import { LimitTimeRankViewUI } from '#res/timeActivity/LimitTimeRankViewUI';
import { UIList } from '#ui/lists/UIList';
import { ActivityPage } from '../ActivityPage.ts';
import { leaveHub } from '../leaveHub.ts';
import { showPoster } from '../showPoster.ts';

const cellScale = 0.8;

/** A race of players or legions. When it is over, its page stays for a while to show how it has ended. */
export class LimitTimeRankView extends ActivityPage(LimitTimeRankViewUI) {
  static readonly subTypes = [ActSubType.POWER_RANK, ActSubType.FAMILY_RANK];

  private ownRewards!: UIGoodsListViewH<RaceReward>;
  private places!: UIList<RaceRow>;

  protected override initUI(): void {
    this.ownRewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', RaceReward, cellScale);
    this.places = UIList.SetUIList(this, this.listBox, RaceRow);
    this.places.SetSpace(0, 8);
  }

  override onParameter(subType: number, bigType: number): void {
    super.onParameter(subType, bigType);
    showPoster(this, subType);
    // An empty button_name gets the default label too, which ?? would not do.
    this.goBtn.label = ConfigManager.cfg_activity_descCache.get(subType)?.button_name || '前 往';
    this.goBtn.visible = SystemAccess.leadsOn(this.wayToPlace);
    // The number of the help text is also the switch for its button: 0 means that there is none.
    this.helpBtn2.visible = RankKeys.rankShowHelp(this.rankKey) > 0;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () => leaveHub(this.wayToPlace));
    this.addOnClick(this, this.btnReward, () => {
      // 0 stands for no place, also while the ranking has not arrived.
      const rank = RankDataCenter.instance.getRankVoByID(this.rankKey)?.self_ranking ?? 0;
      this.dispatchEvent(ModuleCommand.OPEN_TIME_ACT_RANK_REWARD_DIALOG, { subType: this.subType, rank });
    });
    this.addOnClick(this, this.helpBtn2, () => {
      this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, RankKeys.rankShowHelp(this.rankKey));
    });
  }

  /** The link to where players work for a better place. */
  private get wayToPlace(): string {
    return ConfigManager.cfg_activity_descCache.get(this.subType)?.sys_id ?? '';
  }

  private get rankKey(): number {
    return RankKeys.timeActivityIdToRank(this.subType);
  }

  // ---- the end of the race, then that of its page ----

  private get isOver(): boolean {
    // An end_time of 0 means that the end is not known yet, so the race does not count as over.
    // With an end_time of 1000 it still runs at 999 and is over at 1000.
    const { end_time = 0 } = this.activity ?? {};
    return end_time > 0 && end_time <= roleState.serverTimeSeconds;
  }

  protected override get timeCaption(): string {
    return this.isOver ? '活动界面关闭倒计时：' : '活动剩余时间：';
  }

  protected override get timeOver(): string {
    return '已结束';
  }

  protected override get endTime(): number {
    const { end_time = 0, close_time = 0 } = this.activity ?? {};
    // With an end_time of 1000 and a close_time of 1500, the countdown aims at 1000 while the race
    // runs and at 1500 from then on.
    return this.isOver ? close_time : end_time;
  }

  // ---- places ----

  override onOpen(): void {
    // The page is drawn at once with what is known, without waiting for the answer.
    RankDataCenter.instance.m_ranking_list_tos(this.rankKey);
    this.Refresh();
  }

  protected override Refresh(): void {
    super.Refresh();
    // At the end of the race the page begins to count the time until it closes.
    const secondsLeft = secondsUntil(this.endTime);
    // Once the race is over, endTime is the closing time, for which no timer is wanted here. The
    // timer takes milliseconds: 90 seconds left make 90,000.
    if (!this.isOver && secondsLeft > 0) this.timer.once(1000 * secondsLeft, this, this.onOpen);
    this.showRanks();
  }

  private showRanks(): void {
    const { rankKey } = this;
    const list = RankDataCenter.instance.getRankVoByID(rankKey);
    // The rewards are shown beside the player’s place: before that is known, they would say that he has none.
    this.btnReward.visible = list !== undefined;
    if (!list) return;
    const { self_ranking, self_progress, item_list } = list;
    // The reward bands are found by the activity's number, but the ranking and its description by
    // rankKey; the two must not be mixed up.
    const bands = ConfigManager.cfg_rank_activity_rewardsCache.get(this.subType) ?? [];
    this.rankLbl.text = `我的排名：${self_ranking || '未上榜'}`;
    this.rankValLbl.text = `${ConfigManager.cfg_rank_descCache.get(rankKey)?.rank_simple ?? ''}：${self_progress}`;
    const rewards = rewardsOfPlace(bands, self_ranking);
    this.ownRewards.array = rewards;
    // A place without rewards shows the text of the first band instead; without any bands the
    // label stays empty.
    this.showLabel.text = rewards.length > 0 ? '' : (bands[0]?.show_str ?? '');
    const showsLegions = this.subType === ActSubType.POWER_RANK;
    this.places.parameter = { ownRank: self_ranking, bands, showsLegions };
    const shown = RankKeys.rankShowNum(rankKey);
    const free = numbersFrom(1, shown).map((place) => RankItemVO.freePlace(place, rankKey));
    // Places that nobody holds are filled with free rows. If 10 are shown and 7 are taken, free
    // places 8 to 10 follow; if 12 are taken, the first 10 are shown and no free row is added.
    // This relies on item_list running from place 1 without gaps.
    this.places.array = [...item_list.slice(0, shown), ...free.slice(item_list.length)];
  }
}
