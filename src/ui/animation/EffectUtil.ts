import { Sprite } from '#engine/display/Sprite';
import { AnimationManager } from './AnimationManager.ts';
import type { CCAnimation } from './CCAnimation.ts';
import { GVelaEffect } from './GVelaEffect.ts';

const extraWidthOfPercent = 10;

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

  /** A number in glowing digits, which run to the right of the parent's corner, or with `align` 2 to its left. */
  static ShowNumEffect(numStr: string, parent: Sprite, spaceX = 50, align = 1): void {
    const [signs, way] = align === 2 ? [[...numStr].reverse(), -1] : [[...numStr], 1];
    let x = 0;
    for (const sign of signs) {
      const name = `eff_num_${sign === '%' ? 'percent' : sign}`;
      // A node of its own: a parent holds only one effect of each name.
      EffectUtil.ShowEffect(name, parent.addChild(new Sprite()), true, x);
      x += way * (sign === '%' ? spaceX + extraWidthOfPercent : spaceX);
    }
  }

  static ScaleEffect(eff: Sprite | null, value = 2.5): void {
    eff?.scale(value);
  }
}
