import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { EventType } from '#engine/core/EventType';
import { getEndTimeDescTip } from '#modules/start/icons/iconTimes';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { isWarOpen, type MenuTipsVo } from '#modules/start/icons/MenuTipsVo';
import { CsgdWarDataCenter } from '#modules/wars/csgdWar/CsgdWarDataCenter';
import { FightNews } from '#modules/wars/war/FightNews';
import { MenuSystemTipsItemUI } from '#res/mainui/MenuSystemTipsItemUI';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import { openScreen } from '#ui/dialogs/openScreen';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { growOnPress } from '../growOnPress.ts';

const id = PanelEventConstants;
const challenged: readonly number[] = [id.ARENA_TYPE, id.RANDOM_PVP];
/** The wars between servers, for whose rewards nothing else calls in the city. */
const warsAbroad: readonly number[] = [id.CSGD_WAR, id.CROSSREALM_WAR, id.CSGD_FLY_WAR];

const ringScale = 1.2;

/** One of the buttons in the strip of tips. */
export class MenuSystemTipsItem extends MenuSystemTipsItemUI {
  private tip!: MenuTipsVo | null;
  private ring!: CCAnimation | null;

  /** Taps beside the button, or on a place without one, go to the city. */
  protected override initData(): void {
    this.tip = this.ring = null;
    this.mouseThrough = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.onTip).musicId = MusicUtil.MAIN_MENU_CLICK;
    growOnPress(this.btn, this.btn);
    for (const end of [EventType.LOADED, EventType.ERROR]) this.btn.on(end, this, this.appear);
  }

  UpdateItem({ data }: UIListItemData<MenuTipsVo | null>): void {
    this.tip = data;
    this.btn.visible = data !== null;
    this.timeBg.visible = false;
    this.timeTxt.text = '';
    if (!data) return;
    this.btn.skin = data.iconSkin;
    // Until the picture comes, the ring alone would shine on nothing.
    this.alpha = this.btn.awaited ? 0 : 1;
    this.ring ??= this.createRing();
    this.ring.visible = true;
    this.timer.loop(1000, this, this.showNews);
    this.showNews();
  }

  private appear(): void {
    this.alpha = 1;
  }

  /** A war tells of rewards that wait, and an attack how soon defenders have to be there. */
  private showNews(): void {
    const system = this.tip?.sys_type ?? 0;
    this.SetRedPoint(this.btn, warsAbroad.includes(system) && RedPointMgr.ins.IsCheckRedPoint(system));
    const begins = system === id.WAR_ENEMY_ATTACK ? FightNews.instance.nextAttack : 0;
    this.timeTxt.text = begins > 0 ? (getEndTimeDescTip(begins) ?? '战斗中...') : '';
    this.timeBg.visible = begins > 0;
  }

  /** Makes a ring behind the button's round part, so that the name below that can be read. */
  private createRing(): CCAnimation {
    const ring = this.ShowEffect('tongyongtishi', this, true, this.btn.x, this.btn.y - 5);
    ring.scale(ringScale);
    this.setChildIndex(ring, 0);
    return ring;
  }

  Clean(): void {
    if (this.ring) this.ring.visible = false;
  }

  private onTip(): void {
    const { tip } = this;
    if (!tip || !this.follow(tip)) return;
    if (tip.isRemoveIcon) MenuDataCenter.instance.delTipsIcon(tip.sys_type);
  }

  /** Leads to what the tip tells of. False if the tip stays, as it hasn't done its service yet. */
  private follow(tip: MenuTipsVo): boolean {
    const { eventName, data, sys_type: system } = tip;
    if (eventName !== '') openScreen(eventName, data);
    else if (challenged.includes(system)) this.dispatchEvent(ModuleCommand.OPEN_MENU_SYSTEM_TIPS_LOG_DIALOG, tip);
    else if (system === id.WAR_ENEMY_ATTACK) openScreen(ModuleCommand.OPEN_WAR_CITY_TIP_DIALOG);
    else if (system === id.WAR && !isWarOpen()) return tellWarLevel();
    else if (!CsgdWarDataCenter.instance.openWaitingScores(system)) SystemAccess.gotoSystemPanelById(system);
    return true;
  }
}

function tellWarLevel(): false {
  const war = ConfigManager.getSysOpenLvConfig(id.WAR);
  if (war) TipsUtil.showTips(`${war.openLevel}级开启国战，领取海量奖励`);
  return false;
}
