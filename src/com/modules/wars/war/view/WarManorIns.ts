import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { send } from '#core/net/send';
import { secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarManorInsUI } from '#res/war/WarManorInsUI';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { isTold } from '#ui/dialogs/questions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TiledMapVo } from '#world/TiledMapVo';
import { hintAtHosting, showHosting } from '../../wars/hostingHint.ts';
import { tellIfGreaterWar } from '../../wars/obstacles.ts';
import { warsHooks } from '../../wars/warsHooks.ts';
import { m_wars_role_auto_info_tos } from '../../wars/warsMessages.ts';
import { warsEvent } from '../../wars/warsNews.ts';
import { collectYield, showGrown } from '../cityRewards.ts';
import { FightNews, fightChoices } from '../FightNews.ts';
import { WarDataCenter } from '../WarDataCenter.ts';
import { fightsOf, isOver } from '../WarFightHelpVO.ts';
import { WarLandView } from '../WarLandView.ts';
import { WarTeChanTipsItem } from '../WarTeChanTipsItem.ts';
import type { m_war_city_speciality_toc, m_war_fight_help_toc, p_war_fight_help } from '../warMessages.ts';
import { PathType, WarAtkPath } from './WarAtkPath.ts';

const { WAR, OTHER_SHOP } = PanelEventConstants;
const { RED_CITY_RAWARD, TYPE_CITY_WAR } = WarDataCenter;
const { WARS_CITY_TYPE_DU, WARS_CITY_TYPE_XIAN, WARS_CITY_TYPE_GUANAI } = GameConst;
const warType = GameConst.MATCH_TYPE_WAR;

/** So soon after the page has come up, the player doesn't tap on anything yet. */
const glanceMs = 600;

const war = () => WarDataCenter.instance;

/** The legion's land: whose the country is, where the legion fights, and what its cities bring. */
export class WarManorIns extends WarManorInsUI {
  private land!: WarLandView;
  private alerts!: readonly p_war_fight_help[];
  /** Whether the yield of a city can be taken. */
  private isRipe!: boolean;
  /** Whether it is decided if the list of fights opens by itself: that happens only when the page comes up. */
  private isWarned!: boolean;
  /** When the page came up, and how often the player had tapped by then. */
  private cameAt!: number;
  private releasesBefore!: number;

  protected override initData(): void {
    this.alerts = [];
    this.isRipe = false;
    this.isWarned = false;
    this.cameAt = engine.clock.now();
    this.releasesBefore = engine.pointer.releases;
  }

  protected override initUI(): void {
    this.land = this.landBox.addChild(new WarLandView(warType, this.landBox.height));
    this.land.fill(this.landBox);
    this.shopBtn.visible = GlobalConfig.showRecharge;
    war().m_wars_team_info_tos_req(warType);
    send(new m_wars_role_auto_info_tos({ war_type: warType }));
  }

  protected override addEvent(): void {
    for (const event of [ModuleCommand.M_WAR_CITY_INFO_SM, warsEvent(warType, 'M_WARS_CITY_SM_LIST')]) {
      this.addEventListener(event, this, this.dropOldAlerts);
    }
    this.addEventListener(ModuleCommand.WAR_FIGHT_HELP_TOC, this, this.setAlerts);
    this.addEventListener(ModuleCommand.HIDE_WAR_PATH, this, this.showPaths);
    this.addEventListener(ModuleCommand.WAR_CITY_SPECIALITY_TOC, this, this.showSpecialities);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.detailsBtn, this.collect);
    this.addOnClick(this, this.cityBtn, () => {
      if (SystemAccess.isSysOpen(WAR)) this.dispatchEvent(command.OPEN_WAR_CITY_TIP_DIALOG);
    });
    this.addOnClick(this, this.topGuanBtn, this.openHosting);
    this.addOnClick(this, this.helpBtn, () => this.dispatchEvent(command.OPEN_WAR_HELP_DIALOG));
    this.addOnClick(this, this.shopBtn, () => SystemAccess.gotoSystemPanelById(OTHER_SHOP, ShopVO.GONG_JI_SHOP));
  }

  override onOpen(): void {
    war().m_wars_family_city_tos_req();
    war().m_war_fight_help_tos_req();
    war().m_war_city_speciality_tos_req();
    this.Refresh();
    if (!WarDataCenter.isCityWarOpen) this.timer.loop(1000, this, this.countDown);
  }

  protected override Refresh(): void {
    this.land.update();
    this.countDown();
    this.showHolding();
    this.showYield();
    showHosting(this.topGuanBtn, warType);
    hintAtHosting(this.topGuanBtn, warType);
    this.SetRedPoint(this.detailsBtn, RedPointMgr.ins.getRedNum(WAR, RED_CITY_RAWARD) > 0);
  }

  // ---- before the war ----

  private countDown(): void {
    const isOpen = WarDataCenter.isCityWarOpen;
    this.notOpen.visible = !isOpen;
    this.topGuanBtn.visible = isOpen;
    if (isOpen) {
      this.clearTimer(this, this.countDown);
      return;
    }
    const { openDays = 0 } = ConfigManager.getSysOpenLvConfig(WAR, TYPE_CITY_WAR) ?? {};
    const left = secondsUntil(DateUtil.getEndTimeByOriginalDay(openDays - 1));
    this.openTxt.text = HtmlUtil.filterHtml(SystemAccess.getSysOpenDesc(WAR, { childId: TYPE_CITY_WAR }));
    this.timeTxt.text = left > 0 ? DateUtil.GetDHMS(left) : '';
  }

  // ---- what the legion holds ----

  private showHolding(): void {
    const legion = FamilyDataCenter.instance;
    const level = ConfigManager.cfg_familyCache.get(legion.familyInfo?.level ?? 0);
    const [passes = 0, counties = 0, capitals = 0] = legion.getCityMaxNumByCfg(level);
    const count = war().family_citys.filter(({ capture_time }) => capture_time > 0).length;
    const held = count > 0 || isTold(this) ? `已占领 ${count} 座城池` : '';
    this.numTxt.text = DataCenter.myFamilyId > 0 ? held : '尚未加入军团';
    this.manorItem1.setCityNum(war().haveCityCount(WARS_CITY_TYPE_DU), capitals, WARS_CITY_TYPE_DU);
    this.manorItem2.setCityNum(war().haveCityCount(WARS_CITY_TYPE_XIAN), counties, WARS_CITY_TYPE_XIAN);
    this.manorItem3.setCityNum(war().haveCityCount(WARS_CITY_TYPE_GUANAI), passes, WARS_CITY_TYPE_GUANAI);
  }

  private showYield(): void {
    const holdsAny = war().family_citys.length > 0;
    this.isRipe = showGrown(this, warType);
    this.awardBox.visible = holdsAny;
    this.descTxt.text = holdsAny || !isTold(this) ? '' : '军团占领城池后，每小时可获得功勋与银币';
    this.detailsBtn.label = this.isRipe ? '一键领取' : '领地详情';
  }

  private collect(): void {
    if (this.isRipe) collectYield(warType);
    else this.dispatchEvent(ModuleCommand.OPEN_WAR_MANOR_INFO_DIALOG, null);
  }

  private openHosting(): void {
    if (!tellIfGreaterWar(warType)) this.dispatchEvent(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  }

  // ---- what happens in the country ----

  private setAlerts(help: m_war_fight_help_toc): void {
    this.alerts = fightsOf(help);
    this.showPaths();
    // The list of fights opens only when its pictures are loaded: it comes at once or not at all.
    if (!this.isWarned && FightNews.instance.hasUnread) {
      const onLoaded = () => this.callLater(this.warn);
      BaseDialog.toLoadRes([UrlConfig.WAR_RES, UrlConfig.WORLD_MAP_RES], Handler.create(this, onLoaded));
    }
    this.isWarned = true;
  }

  /** Whether the player still looks at this page, and not at another page, a screen above it, or the map. */
  private get isInSight(): boolean {
    const isHubInFront = BaseDialog.getTopShowDialog()?.name === 'WarDialog';
    return isHubInFront && this.isOnStage && this.visible && !TiledMapVo.now;
  }

  /** Whether the player has begun to tap. A window that opens now would come under his finger. */
  private get hasBegun(): boolean {
    const { clock, pointer } = engine;
    return clock.now() > this.cameAt + glanceMs || pointer.isPressed() || pointer.releases > this.releasesBefore;
  }

  private dropOldAlerts(): void {
    if (!this.alerts.some(isOver)) return;
    this.alerts = this.alerts.filter((fight) => !isOver(fight));
    this.showPaths();
  }

  /** Opens the list of fights if some are new to the player. The map of the war has a sign for this instead. */
  private warn(): void {
    const isWanted = !fightChoices.isListUnwanted && !warsHooks.isHosted(warType) && !GuideConst.isWar;
    if (!isWanted || !this.isInSight || this.hasBegun) return;
    // The player may close the list before the server has confirmed it.
    FightNews.instance.markRead();
    this.dispatchEvent(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
  }

  /** Draws a path from the middle of the country to each city that is attacked. */
  private showPaths(): void {
    const { land, alerts } = this;
    const middle = { x: land.width / 2, y: land.height / 2 };
    land.ways.destroyChildren();
    if (fightChoices.hidesPaths) return;
    for (const [cityId, alert] of new Map(alerts.toReversed().map((one) => [one.city_id, one]))) {
      const mark = land.markOf(cityId);
      if (mark) land.ways.addChild(new WarAtkPath(pathOf(alert), middle, mark));
    }
  }

  private showSpecialities({ list }: m_war_city_speciality_toc): void {
    const { land } = this;
    land.news.destroyChildren();
    for (const speciality of list) {
      const mark = land.markOf(speciality.city_id);
      if (!mark || speciality.rewards.length === 0) continue;
      land.news.addChild(new WarTeChanTipsItem(speciality)).setData(speciality, { x: mark.x + 16, y: mark.y - 16 });
    }
  }
}

function pathOf({ robot_type, family_id }: p_war_fight_help): number {
  if (robot_type > 0) return PathType.Horde;
  return family_id > 0 && family_id === DataCenter.myFamilyId ? PathType.Own : PathType.Others;
}
