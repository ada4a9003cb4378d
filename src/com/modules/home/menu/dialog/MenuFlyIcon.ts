/*
 * Shows a new system's picture on top of the screen and lets it shrink towards the spot where the
 * system can be found. On opening it asks by event for that spot, either an icon or a main tab.
 * The answer comes back as another event with a point, which starts the flight. Closing runs on a
 * timer of its own, so the dialog also goes when no answer comes.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { hooks } from '#core/hooks';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import { MenuFlyIconUI } from '#res/mainui/MenuFlyIconUI';
import { GrowDataCenter } from '../../grow/GrowDataCenter.ts';
import { IconLayerTag } from '../iconLayers.ts';

const id = PanelEventConstants;
const { TAB_CITY, TAB_HEROES, TAB_GUAJI, TAB_LILIAN, TAB_FAMILY } = MainIconConst;

/** Systems that live behind a main tab, besides those that the tab of fights against the computer lists by itself. */
const tabs: ReadonlyMap<number, number> = new Map([
  [id.HERO_INFO, TAB_HEROES],
  [id.ACT_HERO_LIST, TAB_HEROES],
  [id.FAMILY, TAB_FAMILY],
  [id.MENU_TAB_6, TAB_FAMILY],
  [id.MENU_TAB_5, TAB_LILIAN],
  [id.WORLD_BOSS, TAB_LILIAN],
]);

/**
 * The list of the grow center goes before the fixed table. Systems in neither give undefined, and
 * the caller falls back to its own choice.
 */
function tabOf(system: number): number | undefined {
  const isListed = GrowDataCenter.instance.systems.some(({ sysID }) => sysID === system);
  return isListed ? TAB_LILIAN : tabs.get(system);
}

const flyTime = 800;
const restTime = 100;
/** `showEff` of icons that are flown to in the city although they also stand elsewhere. */
const fliesToCity = 3;

/** Carries the icon of a new system to where it will stand: to its icon if that can be seen, else to its main tab. */
export class MenuFlyIcon extends MenuFlyIconUI {
  protected override initData(): void {
    this.resName = UrlConfig.SYS_OPEN_RES;
    this.isTopDialog = true;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.RECEIPT_FLY_TAR_POS, this, this.flyTo);
  }

  override onOpen({ eventId, preview_icon }: ConfigManager.cfg_sys_openlv): void {
    this.icon.skin = `${UrlConfig.TAB_ICON_RES_URL}${preview_icon}.png`;
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [true, this.name]);
    this.timer.frameLoop(1, this, this.turnLight);
    // Runs from the opening on, not from the start of the flight: 800 + 100 = 900 ms. A late
    // answer would leave the flight cut short.
    this.timer.once(flyTime + restTime, this, this.close, [Dialog.CLOSE]);
    this.askForPlace(eventId);
  }

  /**
   * Asks for an icon only if the open tab shows it, for one that isn't on the screen has no place
   * to fly to. Otherwise it asks for a tab.
   */
  private askForPlace(eventId: number): void {
    const row = ConfigManager.cfg_activity_iconCache.get(eventId);
    const currentTab = hooks.menu.openTab();
    let tab: number = TAB_CITY;
    if (row && (row.show_tag === IconLayerTag.City || row.showEff === fliesToCity) && currentTab === TAB_CITY) {
      // An icon that stands in another one's row is looked for at that parent. Without a parent it
      // is looked for under its own id.
      this.dispatchEvent(ModuleCommand.CHECK_MENU_FLY_POS, row.parentID || eventId);
      return;
    }
    if (row?.show_tag === IconLayerTag.Idle) {
      if (currentTab === TAB_GUAJI) {
        this.dispatchEvent(ModuleCommand.CHECK_MENU_FLY_POS, eventId);
        return;
      }
      tab = TAB_GUAJI;
    }
    // A tab known for the system wins over the one from its icon. An idle icon seen from the city
    // goes to the idle tab, unless tabOf names another.
    this.dispatchEvent(ModuleCommand.CHECK_TAB_FLY_POS, tabOf(eventId) ?? tab);
  }

  /**
   * The point comes in stage coordinates, while the tween moves a child of this dialog.
   */
  private flyTo(place: Point): void {
    const { x, y } = this.globalToLocal(place);
    Tween.to(this.fly, { x, y, scaleX: 0.4, scaleY: 0.4 }, flyTime, { ease: ease.quadIn });
  }

  private turnLight(): void {
    this.ligh2.rotation = (this.ligh2.rotation + 1) % 360;
  }

  /**
   * The guide was hidden under this dialog's name in onOpen and is released here under the same
   * name. The check for a second call keeps that release from going out twice.
   */
  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    super.destroy(destroyChild);
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [false, this.name]);
  }
}
