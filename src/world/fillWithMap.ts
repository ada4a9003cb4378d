import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MapTouch } from './MapTouch.ts';
import type { CityRow } from './mapRules.ts';
import { TiledMapVo } from './TiledMapVo.ts';

/** Large maps may take a while on a bad line. */
const longestWaitMs = 60_000;
const fogColor = '#dfe0d0';

/** Gives the node under a map its size. Until the land is there, one sees the fog over it. */
export function layFog(host: Sprite, width: number, height: number): void {
  host.size(width, height);
  host.graphics.clear();
  host.graphics.drawRect(0, 0, width, height, fogColor);
}

interface Filling {
  /** The lowest node of the dialog. */
  host: Sprite;
  /** The player can't move the map now. */
  isLocked?: () => boolean;
  onReady: () => void;
}

/**
 * Lets a map be the ground of a full-screen dialog: it covers the whole window, also a wide one, moves under the player's
 * fingers, and ends with the dialog. Until it is there the player waits. If it can't be had the dialog closes, so that
 * nobody is left before an empty screen.
 */
export function fillWithMap<Row extends CityRow>(
  dialog: BaseDialog,
  map: TiledMapVo<Row>,
  { host, isLocked, onReady }: Filling,
): void {
  const waiting = DialogLoadingProgress.instance;
  const giveUp = () => {
    waiting.Close();
    TipsUtil.showTips('地图加载失败，请重试');
    dialog.close();
  };
  const cover = () => {
    const { offsetX, relativeWidth, relativeHeight } = dialog;
    host.pos(offsetX, 0);
    layFog(host, relativeWidth, relativeHeight);
    map.resize(relativeWidth, relativeHeight);
  };
  dialog.isShowLoading = false;
  // Whoever has waited for the dialog itself would otherwise be left after the usual time.
  waiting.Close();
  waiting.Show(true, longestWaitMs);
  dialog.timer.once(longestWaitMs, dialog, giveUp);
  dialog.on(EventType.REMOVED, map, map.destroy);
  // Whoever is led elsewhere meanwhile must not go on waiting.
  dialog.on(EventType.REMOVED, waiting, waiting.Close);
  dialog.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, map, cover);
  cover();
  map.build(host, dialog.relativeWidth, dialog.relativeHeight, (isThere) => {
    dialog.clearTimer(dialog, giveUp);
    dialog.off(EventType.REMOVED, waiting, waiting.Close);
    waiting.Close();
    if (!isThere) {
      giveUp();
      return;
    }
    TiledMapVo.now = map as unknown as TiledMapVo;
    cover();
    new MapTouch(map, host, isLocked);
    onReady();
  });
}
