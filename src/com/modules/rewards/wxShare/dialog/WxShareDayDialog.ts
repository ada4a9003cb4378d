/*
 * Shows the daily or the level rewards, depending on the tab, together with the invited friends.
 * Opening asks the server for fresh data and selects a tab; onTab stores the kind and redraws.
 * Refresh joins the config tables, which name all rewards, with the states in WxShareDataCenter,
 * so nothing from the server is kept here. Claims are sent by the reward items themselves.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { p_role_profile } from '#core/net/sharedRecords';
import { MissionStatus } from '#modules/start/mission/missions';
import { WxShareDayDialogUI } from '#res/wxShare/WxShareDayDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WxShareLevelItem } from '../view/WxShareLevelItem.ts';
import { type ShareReward, WxShareRewardItem } from '../view/WxShareRewardItem.ts';
import { WxShareDataCenter } from '../WxShareDataCenter.ts';

const { SHARE_DIALY, SHARE_LEVEL } = WxShareDataCenter;
const { WX_SHARE_SECOND } = PanelEventConstants;
const share = () => WxShareDataCenter.instance;
/** A place without a friend: a tap on it invites one. */
const nextFriend = new p_role_profile();

/** Rewards for the day's invitations, and for the levels that invited friends reach. */
export class WxShareDayDialog extends WxShareDayDialogUI {
  /**
   * Decides which table Refresh reads. It starts with the daily kind, so that a Refresh before the
   * first choice of a tab has a valid value.
   */
  private type: number = SHARE_DIALY;
  private tabs!: UITab<TabPageWItem>;
  private rewards!: UIList<WxShareRewardItem>;
  private progress!: UIProgressBar;
  private friends!: UIList<WxShareLevelItem>;

  protected override initUI(): void {
    this.rewards = UIList.SetUIList(this, this.rewardBox, WxShareRewardItem, null, false);
    this.rewards.SetSpace(10);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.activeProgress, '');
    this.friends = UIList.SetUIList(this, this.friednBox, WxShareLevelItem, this.onFriend, false);
    this.friends.SetSpace(18);
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.onTab, false);
    this.tabs.SetTabSize(200, 56);
    this.tabs.SetSpace(10);
    this.tabs.array = [
      systemTab(WX_SHARE_SECOND, SHARE_DIALY, '每日邀请'),
      systemTab(WX_SHARE_SECOND, SHARE_LEVEL, '好友升级'),
    ];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => share().invite());
  }

  /**
   * Without a child_id the daily tab is opened. The id is turned into an index, because the tab
   * bar selects by position.
   */
  override onOpen({ child_id = SHARE_DIALY }: Partial<PanelLink>): void {
    share().m_share_info_tos();
    this.tabs.selectedIndex = this.tabs.getIdToIndex(child_id);
  }

  private onFriend({ data: { role_id, server_key } }: UIListItemData<p_role_profile>): void {
    // A tap opens the friend's profile, and chooses nothing.
    this.friends.SetIndex(-1);
    // The place added behind the friends has role_id 0, so a tap on it ends up in invite().
    if (role_id > 0) TipsUtil.openRoleOtherInfo(role_id, server_key);
    else share().invite();
  }

  private onTab({ childId }: { childId: number }): void {
    this.type = childId;
    this.Refresh();
    this.rewards.ScrollTo(0);
  }

  /**
   * Info is null until the first answer: both lists then stay empty, although the rewards could
   * already be built from the config.
   */
  protected override Refresh(): void {
    const { info } = share();
    const friends = info?.role_list ?? [];
    const rewards = this.type === SHARE_DIALY ? dailyRewards() : levelRewards();
    this.rewards.array = info ? rewards : [];
    this.activeProgress.visible = this.type === SHARE_DIALY;
    // All rewards are equal steps on the bar.
    this.progress.SetValue(rewards.filter(({ status }) => status !== MissionStatus.Running).length, rewards.length);
    // How often the player has invited somebody today isn't known, only which reward that has reached.
    this.numTxt.text = this.type === SHARE_DIALY || !info ? '' : `已邀请好友数量：${friends.length}`;
    this.friends.array = info ? [...friends, nextFriend] : [];
    // While info is null the comparison is undefined === 0, thus false: the text for an empty list
    // waits until the server has really sent one.
    this.emptyTxt.visible = info?.role_list.length === 0;
  }
}

/**
 * A reward that the server doesn't list counts as Running. The note is reckoned from the highest
 * reward reached: if that one needs 5 invitations, a reward for 8 asks for 3 more, even when 6
 * have been sent.
 */
function dailyRewards(): ShareReward[] {
  const { invitations } = share();
  return [...ConfigManager.cfg_share_daily_rewardCache.values()].map((row) => ({
    row,
    type: SHARE_DIALY,
    status: share().GetDailyRewardInfo(row.id)?.val ?? MissionStatus.Running,
    title: `邀请${row.times}次`,
    note: invitations >= row.times ? '已完成' : `再邀请${row.times - invitations}次`,
  }));
}

/**
 * Level rewards can be taken several times, and `three` counts how often that was done: with
 * max_times 5 and three 2, the note offers 3 more. Without an entry from the server the defaults
 * give Running and the full max_times.
 */
function levelRewards(): ShareReward[] {
  return [...ConfigManager.cfg_share_level_rewardCache.values()].map((row) => {
    const { val: status = MissionStatus.Running, three: taken = 0 } = share().GetLevelRewardInfo(row.id) ?? {};
    const note = status === MissionStatus.Taken ? '已领完' : `还可领${row.max_times - taken}次`;
    return { row, type: SHARE_LEVEL, status, title: `达到${row.level_limit}级`, note };
  });
}
