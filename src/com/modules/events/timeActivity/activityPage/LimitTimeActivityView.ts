/*
 * Shows the reward rows of several limited-time activities in one layout, with extra buttons where
 * players are ranked. What depends on the activity's number alone is set in onParameter, and what
 * the server tells is filled in by Refresh. Until the activity's data are there, the list is empty
 * and the place counts as 0.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { LimitTimeActivityViewUI } from '#res/timeActivity/LimitTimeActivityViewUI';
import { UIList } from '#ui/lists/UIList';
import { ActivityPage } from '../ActivityPage.ts';
import { showPoster } from '../showPoster.ts';
import { TimeActivityDataCenter } from '../TimeActivityDataCenter.ts';
import { LimitTimeCommonItem } from '../view/LimitTimeCommonItem.ts';

const { LIMIT_TIME_LEVELUP, LIMIT_TIME_TAX, LIMIT_TIME_ACC_RECHARGE, LIMIT_TIME_ACC_DAY_RECHARGE } = ActSubType;
const rechargeHelp = 47;
/** How much room the buttons of a ranked activity take below its rows. */
const roomForButtons = 210;

/** Where the list begins, below a description of one line. */
const listTop = 54;

/** Rewards for tiers of something that players do: the further, the more. */
export class LimitTimeActivityView extends ActivityPage(LimitTimeActivityViewUI) {
  /**
   * The hub takes the first page whose list has the activity's number, so a number must not stand
   * in the list of another page too.
   */
  static readonly subTypes: readonly number[] = [
    LIMIT_TIME_LEVELUP,
    LIMIT_TIME_TAX,
    LIMIT_TIME_ACC_RECHARGE,
    LIMIT_TIME_ACC_DAY_RECHARGE,
    ActSubType.LIMIT_TIME_QUICK_FIGHT,
  ];

  private tiers!: UIList<LimitTimeCommonItem>;

  protected override initUI(): void {
    this.tiers = UIList.SetUIList(this, this.boxList, LimitTimeCommonItem);
    // Taken rows move to the end of the list, so a row is known by its id and not by its position.
    this.tiers.keepPlacesBy(({ id }) => id);
    this.tiers.SetSpace(0, 6);
  }

  override onParameter(subType: number, bigType: number): void {
    super.onParameter(subType, bigType);
    // The getter reads this.subType, so it is asked only after super.onParameter has received the
    // new number.
    const { isRanked } = this;
    this.btnRank.visible = isRanked;
    for (const button of [this.btnRank, this.btnReward]) this.SetLight('paimingjiangli', button, isRanked);
    if (isRanked) this.boxPaper.bottom = roomForButtons;
    this.helpBtn2.visible = subType === LIMIT_TIME_ACC_DAY_RECHARGE;
    this.htmlDesc.innerHTML = ConfigManager.cfg_activity_descCache.get(subType)?.desc ?? '';
    // The text must be set before its height is read. With the text at y 10, a height of 20 gives
    // 42, so the list begins at 54; a height of 80 moves it down to 102.
    this.boxList.top = Math.max(listTop, this.htmlDesc.y + this.htmlDesc.height + 12);
    showPoster(this, subType);
    this.tiers.parameter = subType;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnRank, () => {
      this.dispatchEvent(ModuleCommand.OPEN_RANK_LIST_DIALOG, this.rankKey);
    });
    this.addOnClick(this, this.btnReward, () => {
      const rank = this.activity?.rank ?? 0;
      this.dispatchEvent(ModuleCommand.OPEN_TIME_ACT_RANK_REWARD_DIALOG, { subType: this.rankKey, rank });
    });
    this.addOnClick(this, this.helpBtn2, () => this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, rechargeHelp));
  }

  private get isRanked(): boolean {
    return TimeActivityDataCenter.instance.isHaveRankType(this.subType);
  }

  private get rankKey(): number {
    return RankKeys.timeActivityIdToRank(this.subType);
  }

  protected override Refresh(): void {
    super.Refresh();
    // The rewards are shown beside the player’s place, which comes with the tiers.
    this.btnReward.visible = this.isRanked && this.endTime > 0;
    // With rows 1, 2 and 3, of which 2 is taken, the list shows 1, 3, 2. Sorting makes a new array
    // and leaves the stored rows as they are.
    this.tiers.array = TimeActivityDataCenter.instance.getSortList(this.activity?.items ?? []);
  }
}
