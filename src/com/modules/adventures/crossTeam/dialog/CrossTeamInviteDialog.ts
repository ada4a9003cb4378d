/*
 * Shows three circles of players, one per tab, whom the player can call into a team: friends,
 * legion mates and recent teammates. A tap on a tab sets the circle, asks the server where that
 * circle needs it, and redraws at once from what is known. Friends and mates are read anew from
 * their data centers at each redraw and brought into one shape, while recent teammates are kept
 * here as they arrived. Their answer triggers another redraw.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_role_profile } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { FriendDataCenter } from '#modules/people/friend/FriendDataCenter';
import { legionHooks } from '#modules/people/role/legionHooks';
import { DataCenter } from '#modules/start/login/DataCenter';
import { CrossTeamInviteUI } from '#res/crossTeam/CrossTeamInviteUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { CrossTeamDataCenter, Operation } from '../CrossTeamDataCenter.ts';
import { type Acquaintance, CrossPlayerItem } from '../view/CrossPlayerItem.ts';

/**
 * These numbers are also the tab ids, which onOpen takes from the position of each name in its
 * array. The order of the names there and the values here must change together.
 */
const Circle = { Friends: 0, Legion: 1, Recent: 2 } as const;

/** Invites those into a team whom its leader knows. */
export class CrossTeamInviteDialog extends CrossTeamInviteUI {
  private players!: UIList<CrossPlayerItem>;
  private circle: number = Circle.Friends;
  /** Null until the server has answered. */
  private recent: readonly p_role_profile[] | null = null;

  protected override initUI(): void {
    this.players = UIList.SetUIList(this, this.playerBox, CrossPlayerItem);
    this.players.SetSpace(0, 8);
    this.emptyTips.UpdateInfo('主公，暂无符合条件的玩家');
  }

  protected override addEvent(): void {
    // The answer may come when another tab is already open. It is kept all the same, and the
    // redraw then shows the circle that is open now.
    this.addEventListener(ModuleCommand.UPDATE_RECENT_TEAMMATE, this, (mates: readonly p_role_profile[]) => {
      this.recent = mates;
      this.Refresh();
    });
  }

  override onOpen(teamId: number): void {
    this.players.parameter = teamId;
    const tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, ({ childId }) => this.choose(childId));
    tabs.SetTabSize(150, 60);
    tabs.SetSpace(8);
    tabs.array = ['好 友', '军 团', '最 近'].map((name, circle) => UITab.GetItemData(circle, name));
  }

  /**
   * The circle is set first, because find() reads it. Legion members are asked for only by a
   * player who has a legion, and the redraw doesn't wait for an answer.
   */
  private choose(circle: number): void {
    this.circle = circle;
    if (circle === Circle.Legion && DataCenter.myFamilyId > 0) legionHooks.own.m_family_members_tos();
    if (circle === Circle.Recent) CrossTeamDataCenter.instance.m_team_boss_operate_tos(Operation.RecentMates);
    this.Refresh();
    this.players.ScrollTo(0);
  }

  protected override Refresh(): void {
    const players = this.find();
    this.players.array = players ?? [];
    // With null, players?.length is undefined and the hint stays hidden: nothing is known yet.
    // Only a list that is there and has no entries brings the hint up.
    this.emptyTips.visible = players?.length === 0;
  }

  private find(): readonly Acquaintance[] | null {
    if (this.circle === Circle.Recent) return this.recent;
    if (this.circle === Circle.Friends) return friends();
    return mates();
  }
}

/**
 * Friends who are offline are left out, so a long friend list can still end in the hint for an
 * empty one.
 */
const friends = (): Acquaintance[] =>
  FriendDataCenter.instance.friendList
    .filter(({ is_online }) => is_online)
    .map((friend) => acquaintance(friend, friend.level, friend.family_name));

/**
 * The player's own role is filtered out by its id, so that he isn't offered to himself.
 */
const mates = (): Acquaintance[] =>
  legionHooks.own.memberList
    .filter(({ is_online, role_id }) => is_online && role_id !== roleState.myRoleID)
    .map((mate) => acquaintance(mate, mate.role_level, DataCenter.myFamilyName));

/** An entry for a player of the same server. */
function acquaintance(
  {
    role_id,
    role_name,
    vip_level,
    head,
    head_frame,
    power,
    prefix,
    qq_vip,
  }: Omit<Acquaintance, 'family_name' | 'server_key' | 'level'>,
  level: number,
  family_name: string,
): Acquaintance {
  // Level and legion name come as arguments because the sources differ: a friend has level and
  // family_name, a mate has role_level and shares the player's own legion name. Both circles get
  // server_key 0.
  return { role_id, role_name, family_name, server_key: 0, level, vip_level, head, head_frame, power, prefix, qq_vip };
}
