/*
 * Checks the guide from the player's side: the order of its systems, its ways and the return to
 * it. The tests raise an event, tap by text or by row, and compare the texts and rows that are
 * left. Some change config rows, heroes or spies in place, so that the views read the changed
 * values when they open.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Dialog } from '#engine/ui/Dialog';
import { GrowDailyMissionDialog } from '#modules/campaign/growDailyMission/dialog/GrowDailyMissionDialog';
import { GrowDailyMissionItem } from '#modules/campaign/growDailyMission/view/GrowDailyMissionItem';
import { GuaJiDialog } from '#modules/campaign/guaJi/dialog/GuaJiDialog';
import { isLeading, pathsOf } from '#modules/gear/itemTips/obtainPaths';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { StrongGoodsSubItem } from './view/StrongGoodsSubItem.ts';

const demo = useDemoWorld();

test('what opens next stands before what is open, and a way leads there and closes the guide', () => {
  const game = demo.enter();
  game.setRole({ level: 40 });
  game.raise(ModuleCommand.OPEN_STRONG_DIALOG);
  const states = game.texts.filter((text) => text.endsWith('解锁'));
  // `已解锁` ends in `解锁` as well, so the list holds open and locked systems. An index above 0 means
  // that at least one locked system stands first.
  expect(states.indexOf('已解锁')).toBeGreaterThan(0);
  expect(states.slice(states.indexOf('已解锁')).every((state) => state === '已解锁')).toBe(true);
  for (const name of ['我要变强', '装备锻造']) game.tapOn(name);
  expect(game.texts).toEqual(expect.arrayContaining(['无双试炼', '多穿戴高品质装备']));
  game.tapOn('前 往');
  expect(game.texts).not.toContain('装备锻造');
});

test('a way to an item that is closed leaves the guide open, and one that only informs has no button', () => {
  const game = demo.enter();
  // Topics of type 2 name systems; the others hold the id of an item in `type_id`.
  const [{ type_id = '' } = {}] = [...ConfigManager.cfg_strongCache.values()].filter(({ type }) => type !== 2);
  const ways = pathsOf(ConfigManager.cfg_itemCache.get(Number(type_id))!.get_path);
  // Picked while both still lead somewhere, since `setRows` then turns the second into one that
  // only informs.
  const [event, hint] = ways.filter(isLeading);
  const setRows = (check_act_open: number, linkType: number) => {
    Object.assign(event, { check_act_open });
    Object.assign(hint, { linkType });
  };
  // The rows belong to the shared config, so they get their values back even if an expectation
  // fails.
  onTestFinished(() => setRows(0, 1));
  setRows(1, 0);
  const closed = vi.spyOn(MenuDataCenter.instance, 'isIconOpen').mockReturnValue(false);
  onTestFinished(() => closed.mockRestore());
  game.raise(ModuleCommand.OPEN_STRONG_DIALOG, { child_id: 2 });
  game.tapOn('进阶丹');
  const rowOf = (name: string) =>
    game.findAll(StrongGoodsSubItem).find(({ nameTxt }) => nameTxt.innerHTML === name)!.btnGo;
  expect(rowOf(hint.systemName).visible).toBe(false);
  game.tap(rowOf(event.systemName));
  // The toast tells why, and the topic's name is still there because the guide stayed open.
  expect(game.texts).toEqual(expect.arrayContaining(['活动尚未开启', '进阶丹']));
});

test.each([
  ['装备锻造', '精炼石'],
  ['银币', '银币'],
])('%s: the way into the daily copies leads to those that have it, and back to the guide', (topic, item) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_STRONG_DIALOG, { child_id: 2 });
  game.tapOn(topic);
  const ways = () => game.findAll(StrongGoodsSubItem).map(({ nameTxt }) => nameTxt.innerHTML);
  // Kept for the end, where the guide must come back with the same topic chosen, not just with its
  // first one.
  const shown = ways();
  const way = game.findAll(StrongGoodsSubItem).find(({ nameTxt }) => nameTxt.innerHTML.endsWith('副本'))!;
  game.tap(way.btnGo);
  expect(game.findAll(GrowDailyMissionItem)).not.toEqual([]);
  expect(game.itemCell(item)).toBeDefined();
  game.findAll(GrowDailyMissionDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(500);
  expect(ways()).toEqual(shown);
});

test('whoever asks for help on the field reads who of his heroes lags behind, and is led to him', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  const [, second, third] = heroes.hero_list;
  // The records in the hero list are changed themselves, so the search for the weakest hero meets
  // these values.
  Object.assign(second, { level: 2 });
  Object.assign(third, { star: 1 });
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.tap(game.findAll(GuaJiDialog)[0].btnShow);
  // Sorted by height, as `findAll` needn't give the rows in the order in which players see them.
  const ways = game.findAll(StrongGoodsSubItem).sort((a, b) => a.y - b.y);
  expect(ways.map(({ nameTxt }) => nameTxt.innerHTML)).toEqual([
    '武将升级',
    '武将进阶',
    '武将升星',
    '快速战斗',
    '征战',
  ]);
  const nameOf = ({ type_id }: typeof second) => ConfigManager.cfg_hero_baseCache.get(type_id)!.name;
  // The middle row is skipped: no hero was made to lag behind in his stage.
  const [level, , star] = ways.map(({ descTxt }) => descTxt.text);
  expect([level, star]).toEqual([second, third].map((hero) => `阵中最低：${nameOf(hero)}`));
  game.tap(ways[0].btnGo);
  expect(game.texts).toContain('2级');
  // Compares identity: the very record has to arrive, not an equal one.
  expect(heroes.selectedHero).toBe(second);
});
