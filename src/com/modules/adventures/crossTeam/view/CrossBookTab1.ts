/*
 * Shows the page of the book about first victories, where the player claims his own reward or goes
 * on to the fight. `BossBrowser` decides which boss is in view and calls `showBoss`, which redraws
 * the page from the data centre's status and first-pass data. The button reads the status again
 * when tapped, so it acts on the present state.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { CrossBook1UI } from '#res/crossTeam/CrossBook1UI';
import { emphasize } from '#ui/controls/emphasize';
import { BossStatus, CrossTeamDataCenter, Operation, type TeamBoss } from '../CrossTeamDataCenter.ts';
import { membersOf } from '../TroopMember.ts';
import { BossBrowser } from './BossBrowser.ts';

const teamBoss = () => CrossTeamDataCenter.instance;
const hasReward = ({ boss_id }: TeamBoss) => teamBoss().getBossStatus(boss_id) === BossStatus.RewardWaits;

/** Who was the first to beat each boss, and what the player's own first victory brings. */
export class CrossBookTab1 extends CrossBook1UI {
  private browser!: BossBrowser;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center', GoodsItem);
    this.browser = new BossBrowser(this, (boss) => this.showBoss(boss));
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, this.act);
  }

  /** Begins where a reward waits, or with the boss that the book was opened for. */
  onParameter(bossId: number): void {
    const { bosses } = this.browser;
    // A waiting reward goes before the wanted boss. If neither is found, both are -1 and
    // `Math.max(0, -1)` opens the first boss.
    const waiting = bosses.findIndex(hasReward);
    const wanted = bosses.findIndex(({ boss_id }) => boss_id === bossId);
    this.browser.show(waiting >= 0 ? waiting : Math.max(0, wanted));
  }

  protected override Refresh(): void {
    // Redraws the boss in view, so that new data doesn't take the player away from it.
    this.browser.show();
  }

  private showBoss(boss: TeamBoss): void {
    const { bosses, position } = this.browser;
    const status = teamBoss().getBossStatus(boss.boss_id);
    const isWaiting = status === BossStatus.RewardWaits;
    this.browser.isGray = this.lock.visible = !teamBoss().isCanUnlock(boss);
    // Relies on the order of `BossStatus`: this tip stays from `RewardWaits` upwards, while the
    // other needs `RewardTaken` exactly.
    this.tip2.visible = status >= BossStatus.RewardWaits;
    this.tip1.visible = status === BossStatus.RewardTaken;
    this.rewards.array = CrossTeamDataCenter.getFirstRewardsBoss(boss);
    this.btnGo.visible = status !== BossStatus.RewardTaken;
    this.btnGo.label = isWaiting ? '领 奖' : '前往击杀';
    emphasize(this.btnGo, isWaiting);
    this.markButton(this.btnGo, isWaiting);
    // The arrows tell of rewards on their own side only. At position 2 of 5 the left one looks at
    // 0 and 1, the right one at 3 and 4; the boss in view is marked on `btnGo`.
    this.SetRedPoint(this.btnLeft, bosses.slice(0, position).some(hasReward), 34, -6);
    this.SetRedPoint(this.btnRight, bosses.slice(position + 1).some(hasReward), 34, -6);
    const { firstpassinfo: known } = teamBoss();
    const team = known?.get(boss.boss_id);
    // While the answer is still awaited `known` is null and the tip stays hidden, as nobody can
    // say yet that no team has won.
    this.emptytip.visible = known !== null && !team;
    for (const [place, member] of membersOf(team).entries()) {
      // There are three views, so `membersOf` may not yield more than three places. Without a team
      // the views are hidden.
      const view = [this.member1, this.member2, this.member3][place];
      view.visible = Boolean(team);
      view.show(member);
    }
  }

  private act(): void {
    const boss = this.browser.bosses[this.browser.position];
    if (!boss) return;
    if (hasReward(boss)) {
      teamBoss().m_team_boss_operate_tos(Operation.ClaimFirstPass, boss.boss_id);
      return;
    }
    this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
    this.dispatchEvent(ModuleCommand.CLOSE_CROSS_BOOK_DIALOG);
  }
}
