/*
 * Shows one boss at a time under a list of them all. Opening asks the server for the reward
 * states, fills the list and chooses a boss; the choice is kept in a field, and the page is drawn
 * for it from the states that FirstPassRewards holds. A later refresh takes the same path through
 * the list. The buttons send their requests for the boss in that field.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { WelfareCrossTeamViewUI } from '#res/welfare/WelfareCrossTeamViewUI';
import { isTold } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import { CrossTeamDataCenter, placesOfTeam, type TeamBoss } from '../CrossTeamDataCenter.ts';
import type { p_fb_team_lineup, p_troop_profile } from '../crossTeamMessages.ts';
import { BossReward, FirstPassRewards } from '../FirstPassRewards.ts';
import { canReward, WelfareBossItem } from './WelfareBossItem.ts';

const goodsScale = 0.8;

/** For each boss of the cross-server teams: who beat him first, and what that brings the player and everybody. */
export class WelfareCrossTeamView extends WelfareCrossTeamViewUI {
  private bosses!: UIList<WelfareBossItem>;
  /**
   * Null until the list reports its first choice, so both the drawing and the reward buttons check
   * it.
   */
  private boss!: TeamBoss | null;
  private own!: UIGoodsListViewH;
  private shared!: UIGoodsListViewH;

  protected override initData(): void {
    this.boss = null;
  }

  protected override initUI(): void {
    this.bosses = UIList.SetUIList(this, this.bossBox, WelfareBossItem, this.choose, false);
    this.bosses.SetSpace(0, 6);
    this.ShowEffect('team_people', this.effectBox, true);
    const strip = (box: typeof this.ownBox) => UIGoodsListViewH.setListView(this, box, 'left', GoodsItem, goodsScale);
    this.own = strip(this.ownBox);
    this.shared = strip(this.sharedBox);
  }

  protected override addClick(): void {
    // Both rewards go through the same request, and only the kind tells them apart. Without a
    // chosen boss nothing is sent.
    const take = (kind: number) => {
      if (this.boss) FirstPassRewards.instance.m_team_boss_activity_tos(kind, this.boss.boss_id);
    };
    this.addOnClick(this, this.btnOwn, () => take(BossReward.Own));
    this.addOnClick(this, this.btnShared, () => take(BossReward.Shared));
    this.addOnClick(this, this.btnFight, () => {
      if (SystemAccess.isSysOpen(PanelEventConstants.CROSS_TEAM))
        this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_DIALOG, { isFromRewards: true });
    });
  }

  /** Begins with a boss who has something to give. */
  override onOpen(): void {
    // The kind Info with boss 0 asks for the states and takes nothing. The answer isn't awaited:
    // the lines below work with the states already held.
    FirstPassRewards.instance.m_team_boss_activity_tos(BossReward.Info, 0);
    const { allBosses: all } = CrossTeamDataCenter;
    this.bosses.array = all;
    // findIndex gives -1 when no boss has a reward ready, and the maximum turns that into 0, the
    // first boss. If the fourth boss is the first with a reward, the place is 3.
    const place = Math.max(0, all.findIndex(canReward));
    this.bosses.choose(place);
    this.bosses.ScrollTo(place);
  }

  private choose({ data }: { readonly data: TeamBoss }): void {
    this.boss = data;
    this.showBoss();
  }

  protected override Refresh(): void {
    // Filling the list anew chooses the boss again, which draws the rest of the page.
    this.bosses.refresh();
  }

  private showBoss(): void {
    const { boss } = this;
    if (!boss) return;
    const state = FirstPassRewards.instance.bossinfo.get(boss.boss_id);
    // Just the first lineup is drawn. Without a state, or with an empty list, the team is
    // undefined and its box stays hidden.
    const [team] = state?.lineup_list ?? [];
    const { pass_status: own = -1, global_status: shared = -1 } = state ?? {};
    this.nameTxt.text = `${boss.title} ${boss.name}`;
    this.nobodyTxt.visible = !team && isTold(this);
    this.teamBox.visible = team !== undefined;
    const members = placesFor(team);
    // The light belongs to the member in the middle.
    this.effectBox.visible = members[0] !== null;
    // Empty places are shown too, as null, or a member of the boss chosen before would remain.
    // There are three figures here, so placesOfTeam must not be greater than 3.
    for (const [place, member] of members.entries()) {
      [this.member1, this.member2, this.member3][place].show(member);
    }
    this.own.array = GoodsVO.parseRewards(boss, 'activity_pass_reward_');
    this.shared.array = GoodsVO.parseRewards(boss, 'activity_global_reward_');
    this.btnFight.visible = own === MissionStatus.Running;
    this.btnOwn.visible = own === MissionStatus.Ready;
    this.btnShared.visible = shared === MissionStatus.Ready;
    // The server says 2 or 3 when the player's own reward is taken.
    this.ownDoneImg.visible = own > MissionStatus.Ready;
    this.sharedDoneImg.visible = shared === MissionStatus.Taken;
    this.waitTxt.visible = shared === MissionStatus.Running;
    for (const button of [this.btnOwn, this.btnShared]) this.markButton(button, true);
  }
}

/** The leader stands in the middle, the others left and right of him; two stand side by side. */
function placesFor(team: p_fb_team_lineup | undefined): (p_troop_profile | null)[] {
  // With three places, members A, B, C and leader B give B, A, C. Two members A, B with leader A
  // give null, A, B, which leaves the middle free. A single member stands in the middle, and no
  // team gives nulls alone.
  const members = team?.role_list ?? [];
  const leader = members.find(({ role_id }) => role_id === team?.leader_id);
  // If the leader isn't among the members, nobody is moved and the order of the server stays.
  const inOrder = [...(leader ? [leader] : []), ...members.filter((member) => member !== leader)];
  const places = inOrder.length === 2 ? [null, ...inOrder] : inOrder;
  return Array.from({ length: placesOfTeam }, (_, place) => places[place] ?? null);
}
