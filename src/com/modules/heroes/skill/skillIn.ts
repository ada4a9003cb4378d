import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import type { Box } from '#engine/ui/Box';
import { SkillItem } from './SkillItem.ts';

const arrivalMs = 300;

/** Puts a skill with its level into a cell that answers taps by itself. */
export function skillIn(box: Box): SkillItem {
  const skill = box.addChild(new SkillItem());
  skill.clickEnable = false;
  skill.isShowLevel = true;
  return skill;
}

/** Lets a skill appear that has just been learnt or raised. */
export function appear(skill: Sprite): void {
  skill.alpha = 0;
  Tween.to(skill, { alpha: 1 }, arrivalMs);
}
