/*
 * Lets the player set a forage budget and hand his teams to the server, or take them back. The
 * budget lives in the record of `WarAutoDataCenter`, not in the dialog: each edit is written there
 * and drawn again from it, and reaches the server only when `go` sends an operation. The labels
 * change with the hosted flag, which follows the server's answers and not the click.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import { WarAutoDialogUI } from '#res/warAuto/WarAutoDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import type { UIListItemData } from '#ui/UIListItemData';
import { GoodsManager } from '../../bag/GoodsManager.ts';
import { DataCenter } from '../../login/DataCenter.ts';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { editTeam } from '../../wars/editTeam.ts';
import { warsHooks } from '../../wars/warsHooks.ts';
import type { p_war_my_team } from '../../wars/warsMessages.ts';
import { WarAutoTeamItem2 } from '../view/WarAutoTeamItem2.ts';
import { WarAutoDataCenter, WarAutoOperation } from '../WarAutoDataCenter.ts';

const places = 6;
const { MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR, ITEM_TYPE_FORAGE } = GameConst;
const hosting = () => WarAutoDataCenter.instance;
const war = () => WarDataCenter.instance;

/** The server leads the player's teams, as long as there is forage. */
export class WarAutoDialog extends WarAutoDialogUI {
  static override readonly redrawsOn = [
    ModuleCommand.UPDATE_WAR_AUTO_INFO,
    ModuleCommand.UPDATE_WAR_AUTO_SERVER_STATE,
    ModuleCommand.WAR_ROLE_TEAM_INFO_TOC,
    ModuleCommand.WAR_ROLE_TEAM_UPDATE,
  ];

  private warType!: number;
  private teams!: UIList<WarAutoTeamItem2>;

  protected override initUI(): void {
    this.teams = UIList.SetUIList(this, this.teamBox, WarAutoTeamItem2, this.onSelectTeam, false);
    this.teams.SetRepeat(places, 1);
    this.teams.isFillGrid = true;
  }

  protected override addClick(): void {
    // Text without a leading number counts as 0, and "12a" as 12.
    this.forageInput.on(EventType.INPUT, this, () => this.setForage(Number.parseInt(this.forageInput.text, 10) || 0));
    for (const [button, step] of [
      [this.lessBtn, -1000],
      [this.muchLessBtn, -10_000],
      [this.moreBtn, 1000],
      [this.muchMoreBtn, 10_000],
    ] as const) {
      this.addOnClick(this, button, () => this.setForage(hosting().forage + step));
    }
    this.addOnClick(this, this.btnGo, this.go);
  }

  override onOpen(): void {
    // Chosen once at opening: `go` starts or stops this same war even if the king war ends
    // meanwhile.
    this.warType = warsHooks.kingWar.is_fighting ? MATCH_TYPE_KING_WAR : MATCH_TYPE_WAR;
    hosting().m_wars_role_auto_info_tos(this.warType);
    this.Refresh();
  }

  protected override Refresh(): void {
    const { my_teams } = war();
    const { is_server_auto: isHosted, forage, hasInfo } = hosting();
    // Free places are filled with null, which `onSelectTeam` takes as room for a new team.
    this.teams.array = Array.from({ length: places }, (_, place) => my_teams[place] ?? null);
    this.stateTxt.text = isHosted ? '部队正在托管中…' : '托管期间，部队会自动进攻相邻的城池';
    this.forageInput.text = String(forage);
    this.forageInput.editable = !isHosted;
    this.btnGo.label = isHosted ? '停止托管' : '开始托管';
    // Before the first answer there is no record that could hold a budget.
    this.btnGo.disabled = !hasInfo;
    this.timesTxt.text = `预计可出征${this.marches}次`;
  }

  /** How often the budget sends out a team. */
  private get marches(): number {
    const costs = war().my_teams.map(({ hero_list }) => hosting().getTeamCostForage(hero_list));
    const total = costs.reduce((sum, cost) => sum + cost, 0);
    // The budget divided by the average cost. Teams that eat 300 and 500 march 10 times on 4000:
    // 4000 × 2 / 800. Without teams the total is 0, and so is the answer.
    return total > 0 ? Math.floor((hosting().forage * costs.length) / total) : 0;
  }

  private setForage(forage: number): void {
    if (!hosting().checkCanOp()) return;
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(ITEM_TYPE_FORAGE);
    // From now on a fresh record keeps this budget, up to what is owned, instead of suggesting
    // half the stock.
    hosting().isForageChosen = true;
    // With 12,000 owned, a budget of 8000 and a step of 10,000 end at 12,000; 500 less 1000 ends
    // at 0.
    hosting().saveForage(Math.max(0, Math.min(owned, forage)));
    this.Refresh();
  }

  // ---- teams ----

  private onSelectTeam({ index, data }: UIListItemData<p_war_my_team | null>): void {
    this.teams.SetIndex(-1);
    if (data || hosting().is_server_auto) return;
    const level = war().warAutoTeam(index + 1);
    if (level > DataCenter.myLevel) {
      TipsUtil.showTips(`${level}级解锁`);
      return;
    }
    // The king war is fought with the national war's teams, so the type is the same for both.
    editTeam(MATCH_TYPE_WAR, war().my_teams.length);
  }

  // ---- beginning and end ----

  private go(): void {
    if (hosting().is_server_auto) {
      hosting().onSeveData(WarAutoOperation.Stop, this.warType, []);
      return;
    }
    const start = () => {
      // The budget goes along from the shared record; the empty list sends no team settings.
      hosting().onSeveData(WarAutoOperation.Start, this.warType, []);
      this.close();
    };
    const isInCamp = war().my_teams.some(({ status }) => status === WarDataCenter.WAR_TEAM_STATUS_FML_CAMP);
    const question = '有部队正在军团大营待命，是否继续进行托管？(注：托管时，军团大营的部队不会进攻城池)';
    if (isInCamp) TipsUtil.showDialog(this, question, '提示', start);
    else start();
  }
}
