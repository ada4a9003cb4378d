/*
 * Lists the teams of one boss at a time, with a tab for each boss that the player may see.
 * Choosing a tab shows the teams already held in the shared data center and then asks the server
 * for the current ones. The chosen boss id is kept, as refreshing, redrawing and founding a team
 * all start from it.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CrossTeamJoinTeamUI } from '#res/crossTeam/CrossTeamJoinTeamUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { BossStatus, CrossTeamDataCenter, Operation, type TeamBoss } from '../CrossTeamDataCenter.ts';
import { CrossTeamItem } from '../view/CrossTeamItem.ts';

const teamBoss = () => CrossTeamDataCenter.instance;
/**
 * One of the two is enough: a boss that is still locked gets a tab as soon as it can be unlocked.
 */
const isListed = (boss: TeamBoss) =>
  teamBoss().getBossStatus(boss.boss_id) !== BossStatus.Locked || teamBoss().isCanUnlock(boss);

/** Teams that look for company, by their boss. */
export class CrossTeamJoinTeamDialog extends CrossTeamJoinTeamUI {
  private teams!: UIList<CrossTeamItem>;
  private bossId = 0;

  protected override initUI(): void {
    this.teams = UIList.SetUIList(this, this.teamBox, CrossTeamItem);
    this.teams.SetSpace(0, 8);
    this.emptyTips.UpdateInfo('暂时没有队伍，不如自己创建一支');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnrefresh, this.ask);
    this.addOnClick(this, this.btncreate, () => {
      // Built at the tap and not at the set-up, so it names the boss whose tab is open now.
      const choice = { boss_id: this.bossId, isAssisting: false };
      this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_DIFFICULTY_DIALOG, choice);
    });
  }

  override onOpen(bossId: number): void {
    const tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, ({ childId }) => this.choose(childId), false);
    tabs.SetTabSize(120, 60);
    tabs.SetSpace(8);
    tabs.array = CrossTeamDataCenter.allBosses
      .filter(isListed)
      .map((boss) => UITab.GetItemData(boss.boss_id, boss.name, boss));
    const place = tabs.getIdToIndex(bossId);
    tabs.selectedIndex = place;
    // Scrolls to one tab before the chosen one, so that its neighbour can be seen, too: place 3
    // scrolls to 2, and place 0 stays at 0.
    tabs.ScrollTo(Math.max(0, place - 1));
  }

  private choose(bossId: number): void {
    this.bossId = bossId;
    // Shows what is known of this boss before asking, so the teams of the previous one don't stay
    // in view until the answer.
    this.Refresh();
    this.teams.ScrollTo(0);
    this.ask();
  }

  private ask(): void {
    teamBoss().m_team_boss_operate_tos(Operation.Teams, this.bossId);
  }

  protected override Refresh(): void {
    const teams = teamBoss().teaminfo.get(this.bossId);
    this.teams.array = teams ?? [];
    // No entry for the boss means that no answer is known, and the hint stays hidden. An empty
    // entry is an answer, and shows it.
    this.emptyTips.visible = teams?.length === 0;
  }
}
