/*
 * Gathers what a legion needs in the current war: three pages behind tabs, and buttons to ranks,
 * score rewards, equipment, shop and map. The war is fixed in initData, and the resources, titles,
 * pages and requests that follow depend on it. Refresh doesn't touch the pages; it only updates
 * the red points on two buttons and the counts on two tabs.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { CsgdWarTeamDialogUI } from '#res/csgdwar/CsgdWarTeamDialogUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { UITab } from '#ui/tabs/UITab';
import { landUrl } from '#world/LandPicture';
import { WarTabItem } from '../../war/WarTabItem.ts';
import { askForHeroes } from '../../wars/askForHeroes.ts';
import { showWarCity } from '../../wars/teamOrders.ts';
import { WarCodes } from '../../wars/WarCodes.ts';
import { WarState } from '../../wars/WarState.ts';
import { WarTroopsIns } from '../../wars/WarTroopsIns.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { CsgdWarCampIns } from '../view/CsgdWarCampIns.ts';
import { CsgdWarManorIns } from '../view/CsgdWarManorIns.ts';

/**
 * The same numbers go to GetItemData when the tabs are built and to GetItem when they are counted,
 * so they must agree with the order of the array in initUI.
 */
const Page = { Manor: 0, Camp: 1, Troops: 2 } as const;
const wars = () => CsgdWarDataCenter.instance;

/** Everything about the player's legion in the current war between servers: its land, its camp, and his own teams. */
export class CsgdWarTeamDialog extends CsgdWarTeamDialogUI {
  private war!: WarTypeVO;
  private tabs!: UITab<WarTabItem>;

  protected override initData(): void {
    // Read first, because the land picture below and the title and pages in initUI need it. The
    // later methods use this field rather than ask for the current war again, so the whole dialog
    // keeps to one war.
    this.war = wars().typeVo;
    this.resName = [UrlConfig.WAR_RES, UrlConfig.WAR_COLOR_RES, landUrl(this.war.warType)];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    const { warType, showName } = this.war;
    this.topIns.setTitle(`${showName}军团大厅`);
    // The way to the shop is offered only where recharging may be shown.
    this.shopBtn.visible = GlobalConfig.showRecharge;
    this.tabs = UITab.SetUITab(this, this.tab, WarTabItem, this.viewBox);
    this.tabs.SetTabSize(160, 60);
    this.tabs.SetSpace(8);
    this.tabs.array = [
      UITab.GetItemData(Page.Manor, '军团领地', warType, CsgdWarManorIns),
      UITab.GetItemData(Page.Camp, '军团大营', warType, CsgdWarCampIns),
      UITab.GetItemData(Page.Troops, '部队部署', warType, WarTroopsIns),
    ];
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.rankBtn, () => this.dispatchEvent(command.OPEN_CSGD_WAR_RANK_DIALOG));
    this.addOnClick(this, this.scoreRewardBtn, () => this.dispatchEvent(command.OPEN_CSGD_WAR_SCORE_DIALOG));
    this.addOnClick(this, this.buffBtn, () => this.dispatchEvent(command.OPEN_CROSSREALM_WAR_EQUIP_DIALOG));
    this.addOnClick(this, this.shopBtn, () =>
      SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.FAMILY_PALACE),
    );
    this.addOnClick(this, this.getBtn, this.goToWar);
  }

  override onOpen(): void {
    const { warType } = this.war;
    // The answer comes later, so the Refresh below draws from the data already at hand.
    wars().m_csm_war_buff_info_tos(warType);
    this.Refresh();
    askForHeroes(warType, { canBeMuted: true });
  }

  protected override Refresh(): void {
    const { warType, panelEvent, RED_SCORE_SOLO, RED_SCORE_FAMILY, RED_CROSSREALM_EQUIP } = this.war;
    // One waiting reward among the ids is enough. The score button therefore lights up for the
    // player's rewards or for those of his legion.
    const isRed = (...ids: number[]) => ids.some((redId) => RedPointMgr.ins.getRedNum(panelEvent, redId) > 0);
    this.SetRedPoint(this.scoreRewardBtn, isRed(RED_SCORE_SOLO, RED_SCORE_FAMILY));
    this.SetRedPoint(this.buffBtn, isRed(RED_CROSSREALM_EQUIP));
    const teams = WarState.of(warType).teams.list;
    // The camp tab counts just the teams standing in the legion's camp, the troops tab counts them
    // all: with five teams, two of them in camp, the tabs show 2 and 5.
    const inCamp = teams.filter(({ status }) => status === WarCodes.WAR_TEAM_STATUS_FML_CAMP);
    this.tabs.GetItem(Page.Camp)?.setCount(inCamp.length);
    this.tabs.GetItem(Page.Troops)?.setCount(teams.length);
  }

  private goToWar(): void {
    // The city is looked up at the tap, not when the dialog opens, so a change in between is
    // respected.
    showWarCity(this.war.warType, WarState.of(this.war.warType).bornCityId);
  }

  override getShowItemID1(): number {
    return ItemConst.JIANG_JUN_YIN;
  }
}
