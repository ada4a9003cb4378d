import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { CheerPrefixDataCenter } from './CheerPrefixDataCenter.ts';
import { CheerPrefixSkillItem } from './view/CheerPrefixSkillItem.ts';

const demo = useDemoWorld();
const tactics = () => CheerPrefixDataCenter.instance;
const page = (number: number) => tactics().getTypeVo(number)!;
const attackOfFirst = () => HeroDataCenter.instance.hero_list[0]!.fight.attack;

function enter() {
  const game = demo.enter();
  // The demo world counts the power with the first answer.
  game.raise(ModuleCommand.OPEN_CHEER_PREFIX_DIALOG);
  return game;
}

test('a title is earned with power, and brings points for tactics', () => {
  const game = enter();
  const { prefix } = DataCenter;
  const points = tactics().curPoints;
  game.tapOn('晋 升');
  expect([DataCenter.prefix, tactics().curPoints]).toEqual([prefix + 1, points + 8]);
  game.raise(ModuleCommand.OPEN_CHEER_PREFIX_CHANGE_DIALOG);
  expect(game.texts).toEqual(expect.arrayContaining(['新头衔', '全体攻击']));
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CHEER_PREFIX_DIALOG);
  game.tapOn('晋 升');
  expect(DataCenter.prefix).toBe(prefix + 1);
  expect(game.texts).toContain('战力不足, 不可晋升');
});

test('points make tactics stronger, open what grows from them, and come back', () => {
  const game = enter();
  game.tapOn('阵型基础');
  const points = tactics().curPoints;
  const attack = attackOfFirst();
  game.tap(game.findAll(CheerPrefixSkillItem).at(-1));
  for (let level = 0; level < 5; level++) game.tapOn('升 级');
  // Its last level shows in a dialog that offers no more.
  expect(game.texts).not.toContain('升 级');
  expect([page(1).use_opints, page(1).root!.isMax, tactics().curPoints]).toEqual([5, true, points - 5]);
  expect(attackOfFirst()).toBe(attack + 350);
  expect(page(1).showSkillList.filter((skill) => skill?.isOpen)).toHaveLength(4);

  tactics().m_prefix_skill_reset_tos(false, 1);
  game.server.finish();
  expect([page(1).use_opints, page(1).root!.lv, tactics().curPoints]).toEqual([0, 0, points]);
  expect(attackOfFirst()).toBe(attack);
  expect(RedPointMgr.ins.getRedNum(id.CHEER_PREFIX, 1)).toBe(1);
});
