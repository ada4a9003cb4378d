/*
 * Checks that a skill item takes its level from the map in its look, and locks a skill that the
 * map lacks.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { forgetRole } from '#core/perRole';
import { useScenes } from '#test/screens/scenes';
import { startStage } from '#test/testStage';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { SkillItem } from './SkillItem.ts';

beforeEach(() => {
  startStage();
  useScenes();
});

afterEach(() => {
  // Drops the rows and the role's data, so that no test sees those of another.
  forgetRows(ConfigManager.cfg_skill);
  forgetRole();
});

test('a skill that is not learnt yet has a lock', () => {
  fillTable(ConfigManager.cfg_skill, [{ skill_id: 5 }, { skill_id: 6 }]);
  // Skill 6 isn't in the map, so its level becomes 0: the label falls back to 1 and the lock
  // shows.
  const look = { skill_id_level_map: new Map([[5, 3]]), isGrayWhenNotActive: true };
  const states = [5, 6].map((skillId) => {
    const skill = new SkillItem();
    skill.UpdateItem(new UIListItemData(0, skillId, look));
    return [skill.lbLv.text, skill.lock.visible];
  });
  expect(states).toEqual([
    ['Lv.3', false],
    ['Lv.1', true],
  ]);
});
