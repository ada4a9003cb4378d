/*
 * Creates effects, hangs each on the sprite that carries it, and keeps them in one list until they
 * are over. Each frame moves them on by the seconds passed, then drops and destroys those that
 * have ended.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_client_p6_effect } from '#core/config/tables/battle';
import type { RoleBase } from '../role/RoleBase.ts';
import type { SceneElementMgr } from '../SceneElementMgr.ts';
import { EffectBase, type EffectOptions } from './EffectBase.ts';

/** The effects on a battle ground. */
export class EffectMgr {
  private readonly scene: SceneElementMgr;
  private effects: EffectBase[] = [];

  constructor(scene: SceneElementMgr) {
    this.scene = scene;
  }

  /** None for an id that the table lacks. */
  setDataId(effectId: number, user: RoleBase, target: RoleBase | null, options?: EffectOptions): EffectBase | null {
    const row = ConfigManager.cfg_client_p6_effectCache.get(effectId);
    return row ? this.setData(row, user, target, options) : null;
  }

  setData(row: cfg_client_p6_effect, user: RoleBase, target: RoleBase | null, options?: EffectOptions): EffectBase {
    const effect = new EffectBase(this.scene, row, user, target, options);
    effect.carrier.addChild(effect);
    this.effects.push(effect);
    return effect;
  }

  updateFrame(seconds: number): void {
    // Runs over a copy, as an update can call `onHit`, and what that starts may add effects here:
    // they get their first update in the next frame.
    for (const effect of [...this.effects]) if (!isOver(effect)) effect.update(seconds);
    const over = this.effects.filter(isOver);
    if (over.length === 0) return;
    this.effects = this.effects.filter((effect) => !isOver(effect));
    for (const effect of over) effect.destroy();
  }

  set playSpeed(speed: number) {
    // Reaches only effects that exist now; later ones take the scene's speed when they appear.
    for (const effect of this.effects) effect.playSpeed = speed;
  }

  clear(): void {
    // `splice` empties the list first, so no destroyed effect stays in it.
    for (const effect of this.effects.splice(0)) effect.destroy();
  }
}

/** An effect on a fighter also ends with him. */
const isOver = ({ isRemove, destroyed }: EffectBase) => isRemove || destroyed;
