import { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { GameConst } from './constants/GameConst.ts';
import { ModuleCommand } from './constants/ModuleCommand.ts';
import { DispatchManager } from './DispatchManager.ts';
import type { GameDialog } from './GameDialog.ts';
import { type BattleHolder, type FightRecord, hooks, Successor } from './hooks.ts';
import { isLed } from './leading.ts';
import { isCovered } from './sight.ts';
import { keepWayBack } from './wayBack.ts';

interface FightToShow {
  /** Without a record the idle screen comes back. */
  mapId?: FightRecord | null;
  /** Where playback starts. */
  index1?: number;
  index2?: number;
  lasttime?: number;
  turnindex?: number;
  /** What takes the place of the fight on the stage: one of `Successor`. */
  destroytype?: number;
  review?: boolean;
}

/** After these fights the screens of before come back, so they are hidden instead of closed. */
const fightsOverScreens: readonly number[] = [GameConst.MATCH_TYPE_CONTEST, GameConst.MATCH_TYPE_ARENA_MATCH];

/** The layers of the stage, the z-orders of dialogs, and the one fight that is shown. */
export class LayerManager {
  /** Behind the main screens, out of sight. */
  static readonly STAGE_ZORDE_BEHIND = -3;
  /** Main screens: city, bag, family, fight. Every other dialog opens above them. */
  static readonly STAGE_ZORDE_BOTTOM = -1;
  static readonly STAGE_ZORDE_COMMON = 0;
  /** The top bar of the main screen. */
  static readonly DIALOG_ZORDE_99990 = 99_990;
  static readonly DIALOG_ZORDE_99991 = 99_991;
  /** The bottom bar and the chat strip. */
  static readonly DIALOG_ZORDE_99992 = 99_992;
  /** Results and rewards. */
  static readonly DIALOG_ZORDE_99994 = 99_994;
  static readonly DIALOG_ZORDE_99995 = 99_995;
  static readonly DIALOG_ZORDE_99998 = 99_998;
  /** Guides and stories. Ordinary dialogs stack below it. */
  static readonly DIALOG_ZORDE_99999 = 99_999;
  /** Loading screens, server errors, the reconnect dialog. */
  static readonly STAGE_ZORDE_TOPEST = 900_000;
  /** The curtain between scenes. */
  static readonly STAGE_ZORDE_999999 = 999_999;

  /** Lies above all dialogs, whatever their z-order. */
  static _layer_top: Sprite;
  /** The fight that is shown. */
  static currentMap: BattleHolder | null = null;

  static init(): void {
    const layer = new Sprite();
    layer.name = 'layer_top';
    layer.zOrder = 3000;
    LayerManager._layer_top = engine.stage.addChild(layer);
  }

  // ---- dialogs ----

  /** Closes all dialogs but the held ones and the one of the given name; returns whether that one is open. */
  static closeAllDialog(excludeName?: string): boolean {
    let isExcludedOpen = false;
    for (const child of [...dialogs.children].reverse()) {
      if (!(child instanceof Dialog) || child.destroyed) continue;
      if (child.name === excludeName) isExcludedOpen = true;
      else closeUnlessHeld(child as GameDialog);
    }
    return isExcludedOpen;
  }

  /**
   * Makes room for a fight: hides the screens that come back after it, or else closes them. Returns whether they come
   * back.
   */
  static clearScreens(matchType: number, isReplay = false): boolean {
    const comeBack = isReplay || fightsOverScreens.includes(matchType);
    if (comeBack) {
      // Also dialogs that otherwise stay in sight while others are hidden: they would cover the fight.
      for (const child of dialogs.children) if (child instanceof Dialog) (child as GameDialog)._visible_ = false;
      engine.timer.once(500, LayerManager, LayerManager.hideScreens, null, false);
    } else {
      keepWayBack(matchType);
      LayerManager.closeAllDialog();
    }
    return comeBack;
  }

  /**
   * Hides the screens that come back after the fight. If the player has left it already, nothing would bring them back.
   */
  private static hideScreens(): void {
    const isThere = fightScreen() !== null || dialogs.getChildByName('FormalLoadingDialog') !== null;
    if (isThere || dialogs.isLoading) DispatchManager.dispatchEvent(ModuleCommand.HIDE_ALL_UI, true);
  }

  /**
   * Closes the halls and pages through which the player was led to a place: he has to see the place. Main screens stay.
   */
  static makeRoomForPlace(): void {
    if (!isLed()) return;
    for (const child of [...dialogs.children].reverse()) {
      if (!(child instanceof Dialog) || child.destroyed || child.zOrder < 0) continue;
      closeUnlessHeld(child as GameDialog);
    }
  }

  /** The highest z-order of the open dialogs, -1 without any. */
  static get maxZOrder(): number {
    const orders = dialogs.children.filter((child) => child instanceof Dialog).map((dialog) => dialog.zOrder);
    return Math.max(-1, ...orders);
  }

  /** Whether a main screen is open. */
  static get topUI(): boolean {
    return dialogs.topDialog((dialog) => dialog.zOrder === LayerManager.STAGE_ZORDE_BOTTOM) !== null;
  }

  static checkMask(): void {
    dialogs.checkMask();
  }

  // ---- fights ----

  /** Shows a fight in the place of the present one. */
  static runMap(isAutoFight: boolean, fight: FightToShow = {}): void {
    const {
      mapId: record,
      index1 = 1,
      index2 = 1,
      lasttime = 0,
      turnindex = 0,
      destroytype = Successor.NoFight,
      review = false,
    } = fight;
    LayerManager.destroyMap(destroytype);
    if (!record) {
      DispatchManager.dispatchEvent(ModuleCommand.AUTO_MATIC_MAIN_TAB_CHANGER);
      return;
    }
    LayerManager.currentMap ??= hooks.createBattle();
    LayerManager.currentMap?.setInfo(record, index1, index2, lasttime, turnindex, review);
    if (LayerManager.currentMap) LayerManager.currentMap.isAutoFight = isAutoFight;
    // Its screen shows where the fight stands.
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FIGHT_DIALOG, [record, index1, index2]);
    DispatchManager.dispatchEvent(ModuleCommand.BEGAN_RUN_MAP, [record, index1, index2, lasttime, turnindex, review]);
  }

  static destroyMap(type: number): void {
    const map = LayerManager.currentMap;
    if (!map) return;
    map.destroy(type);
    LayerManager.currentMap = null;
    DispatchManager.dispatchEvent(ModuleCommand.DESTROY_MAP, type);
  }

  /** Another screen lies over the fight, as after a change of tabs. */
  static get isFightCovered(): boolean {
    const screen = fightScreen();
    return screen !== null && isCovered(screen);
  }

  static get isFightInSight(): boolean {
    const screen = fightScreen();
    return screen !== null && !isCovered(screen);
  }

  /** Whether a fight of that type is shown that the player has started. */
  static runningFight(matchType: number): boolean {
    const map = LayerManager.currentMap;
    return map !== null && !map.isAutoFight && map.fight_data?.match_type === matchType;
  }

  static isInAutoFight(): boolean {
    const map = LayerManager.currentMap;
    return map !== null && !map.destroyed && map.isAutoFight;
  }

  /** Goes back to an unfinished fight of that type; returns whether there is one. */
  static rebackFight(matchType: number, isShowTip = true): boolean {
    const unfinished = hooks.fights.FIGHT_DATA_MAP.get(matchType);
    if (unfinished) {
      LayerManager.clearScreens(matchType);
      if (isShowTip) hooks.tips.showTips('现在切换到未完成战斗');
      hooks.fights.isManuChange = true;
      hooks.fights.updateNewIndex(unfinished);
      const { info, stepindex, roundindex, time, turnindex } = unfinished;
      DispatchManager.dispatchEvent(ModuleCommand.MULTI_ENTER_FIGHT, [info, stepindex, roundindex, time, turnindex]);
      return true;
    }
    if (!LayerManager.runningFight(matchType) || LayerManager.currentMap?.destroyed) return false;
    // A replay that was left half-way is no unfinished fight: only the tab (`isShowTip` off) leads back to it.
    if (isShowTip && LayerManager.currentMap?.isRepeated) return false;
    hooks.fights.isManuChange = true;
    LayerManager.clearScreens(matchType);
    // Closing the screens may have ended the fight.
    const map = LayerManager.currentMap;
    map?.reback();
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_TOP_LAYER, map === null);
    return true;
  }

  /** Shows the last fight of that type once more; returns whether there is one. */
  static toReview(matchType: number): boolean {
    if (LayerManager.runningFight(matchType)) {
      DispatchManager.dispatchEvent(ModuleCommand.FIGHT_REVIEW, matchType);
      return true;
    }
    const record = hooks.fights.FIGHT_DATA_CACHE.get(matchType);
    if (!record) return false;
    hooks.tips.onceOpenUI(ModuleCommand.START_FIGHT, false, 100);
    hooks.tips.onceOpenUI(ModuleCommand.CLOSE_GUA_JI_DIALOG, false, 100);
    DispatchManager.dispatchEvent(ModuleCommand.MULTI_ENTER_FIGHT, [record, 0, 1, 0, 0, true]);
    return true;
  }

  static deleteFightData(matchType: number): void {
    hooks.fights.FIGHT_DATA_MAP.delete(matchType);
  }
}

const fightScreen = () => dialogs.getChildByName('FightDialog');

function closeUnlessHeld(dialog: GameDialog): void {
  if (!dialog._hold_) dialog.giveWay(Dialog.CANCEL);
  else if (dialog.isSingle) dialog.onBack();
}
