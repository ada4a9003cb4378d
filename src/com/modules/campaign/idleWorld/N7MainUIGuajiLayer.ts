import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { reasonOf } from '#engine/core/faults';
import { Sprite } from '#engine/display/Sprite';
import { stageLayers } from '#ui/stageLayers';

const askAgainMs = 20_000;

/**
 * The idle world's layer in the main screen. It is visible while the idle screen is open and no fight is watched. The world
 * itself is a script of its own, which is loaded only for players who have it as their idle scene.
 */
export class N7MainUIGuajiLayer extends Sprite {
  private isComing = false;

  constructor() {
    super();
    this.mouseThrough = true;
    this.zOrder = -4;
    const { OPEN_GUA_JI_DIALOG, CLOSE_GUA_JI_DIALOG, HIDE_FIGHT_DIALOG } = ModuleCommand;
    DispatchManager.addEventListener(OPEN_GUA_JI_DIALOG, this, this.openDialog);
    DispatchManager.addEventListener(CLOSE_GUA_JI_DIALOG, this, () => this.hideFightDialog(false));
    DispatchManager.addEventListener(HIDE_FIGHT_DIALOG, this, this.hideFightDialog);
    this.load();
  }

  /** Loads the idle world. If that fails, it is tried again after a while, and when the player returns. */
  private async load(): Promise<void> {
    if (this.isComing || this.children.length > 0) return;
    this.isComing = true;
    try {
      const { IdleWorld } = await import('./IdleWorld.ts');
      const world = await IdleWorld.load();
      if (world && this.destroyed) world.destroy();
      else if (world) this.addChild(world);
    } catch (error) {
      console.error(`The idle world can't be loaded: ${reasonOf(error)}`);
    }
    this.isComing = false;
    const isAwaited = !this.destroyed && this.visible && this.children.length === 0;
    if (isAwaited) this.timer.once(askAgainMs, this, this.load);
  }

  private openDialog(): void {
    this.visible = true;
    this.load();
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_FIGHT_DIALOG, true);
  }

  /** The idle world is visible whenever the fight screen is hidden, and the other way round. */
  private hideFightDialog(isHidden: boolean): void {
    this.visible = isHidden;
  }

  override destroy(destroyChild = true): void {
    DispatchManager.removeEventListenerAllCaller(this);
    super.destroy(destroyChild);
  }
}

stageLayers.idleWorld = () => new N7MainUIGuajiLayer();
