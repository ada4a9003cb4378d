/*
 * Tests the skill tip and the celebration of learnt skills in a running demo game. Each test
 * raises an event or hands over a skill list, then reads the texts on the stage.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_hero, p_hero_fight, p_kv } from '#core/net/sharedRecords';
import { rosterOf } from '#demo/world/heroes/heroes';
import { useDemoWorld } from '#test/demoGame';
import { SkillDataCenter } from './SkillDataCenter.ts';

const demo = useDemoWorld();
type Game = ReturnType<typeof demo.enter>;

/**
 * In a hero's skill list the key is the skill's id and the value its level; this takes the first
 * skill of the first hero.
 */
const skillOf = (game: Game) => rosterOf(game.player)[0].skill_list[0].key;

// Each row holds a level, the texts that must be shown and those that must not. At level 5 the tip
// has to say that the skill is at its highest and must not offer a level 6.
test.for([
  [0, ['Lv.1', '激活条件：武将激活且星级提升至1'], ['技能已满级']],
  [2, ['Lv.2', '3级', '升级条件：武将激活且星级提升至5'], ['技能已满级']],
  [5, ['Lv.5', '技能已满级'], ['6级']],
] as const)('the tip of a skill at level %i says what comes next', ([skill_level, told, untold]) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SKILL_DETAIL_DIALOG, { skill_id: skillOf(game), skill_level, heroInfo: null });
  // Spaces and line breaks are dropped before comparing, so the expected texts are written without
  // them.
  const texts = game.texts.map((text) => text.replace(/\s/g, ''));
  expect(texts).toEqual(expect.arrayContaining([...told]));
  for (const text of untold) expect(texts).not.toContain(text);
});

test('an attribute of the hero shortens the rest of a skill', () => {
  const game = demo.enter();
  const skill = ConfigManager.cfg_skillCache.get(skillOf(game))!;
  const [attribute] = ConfigManager.cfg_fightAttrByKeyCache.values();
  // The key is made from the skill's `skill_seq`, and an existing attribute is borrowed for it.
  // The cache belongs to the config, so the entry is taken out again at the end.
  ConfigManager.cfg_fightAttrByKeyCache.set(`skill_${skill.skill_seq}_reduce_cd`, attribute);
  const rest = (val: number) => {
    const fight = new p_hero_fight({ ext_attrs: [new p_kv({ key: attribute.attrID, val })] });
    const heroInfo = new p_hero({ fight });
    game.raise(ModuleCommand.OPEN_SKILL_DETAIL_DIALOG, { skill_id: skill.skill_id, skill_level: 1, heroInfo });
    const line = game.texts.find((text) => text.includes('回合释放'));
    // Both tips contain the searched words, and `find` takes the first match, so the first tip has
    // to go before the second is read.
    game.closeDialogs();
    return line;
  };
  // A value of 1 leaves two rounds of rest and a value of 3 leaves none, as fits a rest of three
  // rounds.
  expect([rest(1), rest(3)]).toEqual(['第2回合释放, 冷却2回合', '第2回合释放, 无冷却']);
  ConfigManager.cfg_fightAttrByKeyCache.delete(`skill_${skill.skill_seq}_reduce_cd`);
});

test.each(['not at all', 'at level 0'])(
  'what a hero has learnt, and was listed before %s, is celebrated in turn',
  (how) => {
    const game = demo.enter();
    const { hero_id, skill_list } = rosterOf(game.player)[0];
    const [first, second, third] = skill_list.map(({ key, val }) => new p_kv({ key, val }));
    // The third skill is either left out or listed without a value; both have to count as not
    // learnt.
    const untaught = how === 'at level 0' ? [new p_kv({ key: third.key })] : [];
    // This list is the starting point to compare with, so nothing in it may be celebrated as new.
    SkillDataCenter.ins.setHeroSkillList(hero_id, [first, second, ...untaught]);
    game.stage.wait(2000);
    expect(game.texts).not.toContain('新技能已激活');
    // Two changes at once: the first skill rises by one level and the third is learnt. The raise
    // is expected first, and the new skill once that dialog has been tapped away.
    SkillDataCenter.ins.setHeroSkillList(hero_id, [new p_kv({ key: first.key, val: first.val + 1 }), second, third]);
    game.stage.wait(2000);
    const { name } = ConfigManager.cfg_skillCache.get(first.key)!;
    expect(game.texts).toEqual(expect.arrayContaining([name, `${first.val + 1}级`]));
    game.tapOn(`${first.val + 1}级`);
    expect(game.texts).toContain('新技能已激活');
    game.tapOn('新技能已激活');
    expect(game.texts).not.toContain('新技能已激活');
  },
);
