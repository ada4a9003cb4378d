import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import type { AlertDialog } from '#ui/dialogs/AlertDialog';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { LandPicture } from './LandPicture.ts';
import { MapTouch } from './MapTouch.ts';
import type { CityRow } from './mapRules.ts';
import { TiledMapVo } from './TiledMapVo.ts';

/** Large maps may take a while on a bad line. */
const longestWaitMs = 60_000;
const fogColor = '#dfe0d0';
const mist = 0.7;

/** Gives the node under a map its size. Until the land is there, one sees the fog over it. */
export function layFog(host: Sprite, width: number, height: number): void {
  host.size(width, height);
  host.graphics.clear();
  host.graphics.drawRect(0, 0, width, height, fogColor);
}

/** Until the land can be entered, one sees it from afar, through the fog. */
function showFromAfar<Row extends CityRow>(
  map: TiledMapVo<Row>,
  host: Sprite,
  { relativeWidth, relativeHeight }: BaseDialog,
): Sprite {
  const { truewidth, trueheight } = map.nowMapCfg;
  const height = Math.max(relativeHeight, (relativeWidth * trueheight) / truewidth);
  const land = host.addChildAt(new LandPicture(map, height), 0);
  land.alpha = mist;
  land.pos((relativeWidth - land.width) / 2, (relativeHeight - height) / 2);
  return land;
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
 * fingers, and ends with the dialog. Until it is there the player waits. Takes it very long, or can't it be had, he is
 * asked whether he goes on: nobody is left before an empty screen, nor sent away from a map that is still coming.
 */
export function fillWithMap<Row extends CityRow>(
  dialog: BaseDialog,
  map: TiledMapVo<Row>,
  { host, isLocked, onReady }: Filling,
): void {
  const wait = new MapWait(dialog);
  const cover = () => {
    const { offsetX, relativeWidth, relativeHeight } = dialog;
    host.pos(offsetX, 0);
    layFog(host, relativeWidth, relativeHeight);
    map.resize(relativeWidth, relativeHeight);
  };
  const build = () => {
    wait.begin();
    const fromAfar = showFromAfar(map, host, dialog);
    map.build(host, dialog.relativeWidth, dialog.relativeHeight, (isThere) => {
      wait.end();
      fromAfar.destroy();
      if (!isThere) {
        wait.ask('地图加载失败，是否重试？', '重 试', build);
        return;
      }
      TiledMapVo.now = map as unknown as TiledMapVo;
      cover();
      new MapTouch(map, host, isLocked);
      onReady();
    });
  };
  dialog.isShowLoading = false;
  dialog.on(EventType.REMOVED, map, map.destroy);
  dialog.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, map, cover);
  cover();
  build();
}

/** The player waits for the map of a dialog, and may leave it if that takes too long. */
class MapWait {
  private readonly dialog: BaseDialog;
  private question: AlertDialog | null = null;

  constructor(dialog: BaseDialog) {
    this.dialog = dialog;
  }

  begin(): void {
    const { dialog } = this;
    const overlay = DialogLoadingProgress.instance;
    this.question = null;
    // Whoever has waited for the dialog itself would otherwise be left after the usual time.
    overlay.Close();
    overlay.Show(true, longestWaitMs);
    dialog.timer.once(longestWaitMs, this, this.askForPatience);
    // Whoever is led elsewhere meanwhile must not go on waiting.
    dialog.on(EventType.REMOVED, overlay, overlay.Close);
  }

  end(): void {
    const { dialog } = this;
    const overlay = DialogLoadingProgress.instance;
    dialog.clearTimer(this, this.askForPatience);
    dialog.off(EventType.REMOVED, overlay, overlay.Close);
    overlay.Close();
    this.question?.close();
  }

  private askForPatience(): void {
    this.end();
    this.ask('地图仍在加载，是否继续等待？', '继 续', () => this.begin());
  }

  /** Whoever doesn't want to leaves the dialog. */
  ask(content: string, okName: string, goOn: () => void): void {
    const { dialog } = this;
    this.question = TipsUtil.showDialog(dialog, content, '', goOn, { okName, cancelCall: dialog.close });
  }
}
