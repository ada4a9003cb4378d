import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { reasonOf } from '#engine/core/faults';
import { Sprite } from '#engine/display/Sprite';
import { stageLayers } from '../mainui/stageLayers.ts';

/** The texts of the idle world's configurations by their names. */
export type ConfigurationGroup = Readonly<Record<string, string>>;
let configurations: ConfigurationGroup = {};

/**
 * The place of the idle world in the main screen: it shows while the idle screen does and no fight is watched. The world
 * itself comes in a script of its own, to those players only who have it as their idle scene.
 */
export class N7MainUIGuajiLayer extends Sprite {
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

  private async load(): Promise<void> {
    try {
      const { IdleWorld } = await import('./IdleWorld.ts');
      if (!this.destroyed) this.addChild(new IdleWorld(configurations));
    } catch (error) {
      console.error(`The idle world can't be loaded: ${reasonOf(error)}`);
    }
  }

  private openDialog(): void {
    this.visible = true;
    DispatchManager.dispatchEvent(ModuleCommand.HIDE_FIGHT_DIALOG, true);
  }

  /** Only one of the two shows. */
  private hideFightDialog(isHidden: boolean): void {
    this.visible = isHidden;
  }

  override destroy(destroyChild = true): void {
    DispatchManager.removeEventListenerAllCaller(this);
    super.destroy(destroyChild);
  }
}

stageLayers.idleWorld = () => new N7MainUIGuajiLayer();
hooks.idleWorld.registerCnfGrpJson = (group) => {
  configurations = (group as ConfigurationGroup | null) ?? {};
};
