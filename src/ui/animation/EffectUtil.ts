import type { Sprite } from '#engine/display/Sprite';
import { AnimationManager } from './AnimationManager.ts';
import type { CCAnimation } from './CCAnimation.ts';
import { GVelaEffect } from './GVelaEffect.ts';

/** Shows effects on nodes. A node holds one effect of each name: showing it again moves the one that is there. */
export class EffectUtil {
  /** `otherName` is the name under which the effect is kept, so that a node can hold two of the same animation. */
  static ShowEffect(
    name: string,
    parent: Sprite,
    isLoop = false,
    posX = 0,
    posY = 0,
    action: string = AnimationManager.DEFALT_ACTION,
    otherName = name,
  ): CCAnimation {
    let effect = parent.getChildByName(otherName) as CCAnimation | null;
    if (effect) {
      AnimationManager.updateEffect(effect, name, isLoop, action);
    } else {
      effect = AnimationManager.ShowEffect(name, action, isLoop);
      effect.name = otherName;
      parent.addChild(effect);
    }
    effect.pos(posX, posY);
    return effect;
  }

  static ShowVelaEffect(name: string, parent: Sprite, isLoop = false, subDir = ''): GVelaEffect {
    let effect = parent.getChildByName(name) as GVelaEffect | null;
    if (effect) {
      effect.play(0, isLoop);
    } else {
      effect = new GVelaEffect();
      effect.showEffect(name, subDir, isLoop);
      effect.pos(-130, -200);
      effect.name = name;
      parent.addChild(effect);
    }
    return effect;
  }

  static ScaleEffect(eff: Sprite | null, value = 2.5): void {
    eff?.scale(value);
  }
}
