/*
 * Lists the armies in the camp for one city and sends off those that are chosen. Opening stores
 * the order, from which each request takes its city, and asks for the camp; the answer refills the
 * list, empties the choice and sets the time of the next call. Taps change one shared set of team
 * ids, after which the rows and the button are redrawn. A timer keeps the countdown on the call
 * button moving.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { WarDiaoBingDialogUI } from '#res/war/WarDiaoBingDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import { WarState } from '../../wars/WarState.ts';
import type { m_wars_deploy_view_toc, p_war_family_team } from '../../wars/warsMessages.ts';
import { WarDiaoBingItem } from '../view/WarDiaoBingItem.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import type { CampOrder } from '../warEvents.ts';

const war = () => WarDataCenter.instance;

/** Officers send out armies that wait in the legion's camp. */
export class WarDiaoBingDialog extends WarDiaoBingDialogUI {
  private order!: Required<CampOrder>;
  private armies!: UIList<WarDiaoBingItem>;
  /**
   * setData hands this very Set to the list, so it is changed in place; a new Set here would leave
   * the rows with the old one until the next answer.
   */
  private chosen: Set<number> = new Set();
  /** When the members can be called again, in server seconds. */
  private callableAt = 0;

  protected override initUI(): void {
    this.armies = UIList.SetUIList(this, this.list, WarDiaoBingItem, this.toggle, false);
    this.armies.SetSpace(8, 10);
    this.tips.UpdateInfo('当前军团大营中没有部队');
    this.timer.loop(1000, this, this.showCoolDown);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.M_WAR_DEPLOY_VIEW, this, this.setData);
    // The time of the next call arrives with the camp's data, so a call has to be followed by a
    // new request.
    this.addEventListener(ModuleCommand.M_WAR_CONSCRIPTION_SEND_TOC, this, this.askCamp);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.allSelectBtn, () => {
      // Adding to a Set ignores ids already chosen, so a second tap changes nothing.
      for (const { data } of this.armies.array.values()) this.chosen.add(data.team_id);
      this.showChosen();
    });
    this.addOnClick(this, this.goBtn, this.send);
    this.addOnClick(this, this.zhenBingBtn, this.callMembers);
  }

  private toggle({ data: { team_id } }: UIListItemData<p_war_family_team>): void {
    // `delete` gives true if the id was there: with 7 chosen, a tap on 7 removes it, and the next
    // tap adds it back.
    if (!this.chosen.delete(team_id)) this.chosen.add(team_id);
    // Without this, drawing the list anew would call `toggle` once more for the selected row.
    this.armies.SetIndex(-1);
    this.showChosen();
  }

  private showChosen(): void {
    this.goBtn.gray = this.chosen.size === 0;
    this.armies.refresh();
  }

  override onOpen({ war_type = GameConst.MATCH_TYPE_WAR, city_id, op_type }: CampOrder): void {
    this.order = { war_type, city_id, op_type };
    // Hides the module's `war` function within this method; askCamp still uses that function.
    const war = WarState.of(war_type);
    this.cityNameTxt.text = war.type.cityCfg.get(city_id)?.name ?? '';
    this.typeTxt.text = war.city(city_id)?.isOurs ? '防守' : '进攻';
    this.askCamp();
  }

  private askCamp(): void {
    const { war_type, city_id, op_type } = this.order;
    war().m_wars_deploy_view_tos_req(war_type, city_id, op_type);
  }

  /** The server sends the list after each order. The player may have turned to another city meanwhile. */
  private setData({ war_type, city_id, team_list, conscription_cd_time }: m_wars_deploy_view_toc): void {
    if (war_type !== this.order.war_type || city_id !== this.order.city_id) return;
    this.callableAt = conscription_cd_time;
    this.showCoolDown();
    // Ids from the last list may no longer be in the camp, so none is carried over.
    this.chosen.clear();
    this.armies.parameter = { war_type, armies: team_list, chosen: this.chosen };
    // Sorts a copy, strongest first, so that the message's own list keeps its order.
    this.armies.array = [...team_list].sort((one, other) => other.power - one.power);
    this.tips.visible = this.allSelectBtn.gray = team_list.length === 0;
    this.showChosen();
  }

  private get coolDown(): number {
    return secondsUntil(this.callableAt);
  }

  private showCoolDown(): void {
    const { coolDown, zhenBingBtn } = this;
    zhenBingBtn.gray = coolDown > 0;
    zhenBingBtn.label = coolDown > 0 ? DateUtil.GetHMS(coolDown) : '征 兵';
  }

  private callMembers(): void {
    const { war_type, city_id } = this.order;
    if (!FamilyDataCenter.instance.isSecOwner) TipsUtil.showTips('只有军团长、副军团长可进行征兵');
    else if (this.coolDown > 0) TipsUtil.showTips('冷却未结束，暂时无法征兵');
    else if (WarState.of(war_type).type.isCrossServer) {
      // A war between servers has its own request, which takes the war type as well.
      CsgdWarDataCenter.instance.m_csm_war_conscription_send_tos(war_type, city_id);
    } else war().m_war_conscription_send_tos_req(city_id);
  }

  private send(): void {
    const { war_type, city_id, op_type } = this.order;
    // The button is merely grey while nothing is chosen, so an empty choice has to be answered
    // here.
    if (this.chosen.size === 0) TipsUtil.showTips('没有选择部队');
    else war().m_wars_deploy_tos(war_type, city_id, op_type, [...this.chosen]);
  }
}
