/*
 * Checks how the role's own data follows the server and what the player gets to see of it:
 * amounts, the day, power, name, level and titles. Most tests push a message into the demo game or
 * act through its dialogs, then compare `DataCenter` and the shown texts with values read
 * beforehand. Pop-ups about power come late on purpose, so those tests let stage time pass between
 * the push and the check.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { forgetRole } from '#core/perRole';
import { DateUtil } from '#core/util/DateUtil';
import { learn } from '#demo/world/levels';
import { others } from '#demo/world/others';
import { dialogs } from '#engine/ui/dialogs';
import { TextInput } from '#engine/ui/TextInput';
import { FightSuccTopIns } from '#modules/campaign/guaJi/view/FightSuccTopIns';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { LookTab } from './looks.ts';
import { m_change_day_toc, m_role_attr_change_toc, m_role_rename_tos, p_attr_kv } from './roleMessages.ts';

const demo = useDemoWorld();
type Game = ReturnType<typeof demo.enter>;

/** The events that the server's word raises. */
function eventsOf(names: readonly ModuleCommand[], act: () => void): ModuleCommand[] {
  const raised: ModuleCommand[] = [];
  // Keeps one function for each name, so that the removal gets the same one that was added.
  // `raised` holds the names in the order of the events.
  const listen = names.map((name) => [name, () => void raised.push(name)] as const);
  for (const [name, note] of listen) DispatchManager.addEventListener(name, null, note);
  act();
  for (const [name, note] of listen) DispatchManager.removeEventListener(name, null, note);
  return raised;
}

test('only amounts that changed are told', () => {
  const game = demo.enter();
  const { ATTR_CHANGE_GOLD, ROLE_ATTR_CHANGE } = ModuleCommand;
  // Travels ahead of the gold in each push: an attribute that nobody handles must not keep the
  // ones after it from being read.
  const unknown = new p_attr_kv({ key: 3, val: 1 });
  // Returns a function, so that the push happens only once `eventsOf` is listening. `val` is the
  // new total, not the difference.
  const tell = (val: number) => () =>
    game.server.push(new m_role_attr_change_toc({ changes: [unknown, new p_attr_kv({ key: 4, val })] }));
  const { myGold } = DataCenter;
  const follow = (act: () => void) => eventsOf([ATTR_CHANGE_GOLD, ROLE_ATTR_CHANGE], act);
  // The same total raises just the general event; 60 less raises the gold's own event first and
  // then the general one.
  expect(follow(tell(myGold))).toEqual([ROLE_ATTR_CHANGE]);
  expect(follow(tell(myGold - 60))).toEqual([ATTR_CHANGE_GOLD, ROLE_ATTR_CHANGE]);
  expect(DataCenter.myGold).toBe(myGold - 60);
});

test('a new day is there with its message, though a hidden page has last heard the clock before midnight', () => {
  const game = demo.enter();
  const { serverOpenedDay: yesterday } = DataCenter;
  // Puts the clock 50 seconds before the end of the day. Counted from this clock alone, the day
  // would still be the old one when the message comes.
  DataCenter.serverTimeSeconds = DateUtil.getDateStartTime() + DataCenter.secondsPerDay - 50;
  game.server.push(new m_change_day_toc());
  expect(DataCenter.serverOpenedDay).toBe(yesterday + 1);
});

test('power that grows twice within a moment shows by how much in all, and not over a fight', () => {
  const game = demo.enter();
  // Pop-ups that have their own words on the power switch it off.
  FlyTexts.isAutoFlyPower = true;
  const { myPower } = DataCenter;
  // Both values are totals, so the second push adds 10 to the first 1000, and one pop-up has to
  // say +1010.
  for (const val of [myPower + 1000, myPower + 1010]) {
    game.server.push(new m_role_attr_change_toc({ changes: [new p_attr_kv({ key: 6, val })] }));
    game.stage.wait(100);
  }
  // Any map that isn't null counts as a fight going on and holds the pop-up back, even long after
  // the 100 ms between the pushes.
  LayerManager.currentMap = {} as typeof LayerManager.currentMap;
  game.stage.wait(1000);
  expect(game.findAll(FlyFightingChangeDialog)).toEqual([]);
  LayerManager.currentMap = null;
  game.stage.wait(300);
  expect(game.findAll(FlyFightingChangeDialog).map(({ addPowerTxt }) => addPowerTxt.value)).toEqual(['+1010']);
});

test('power that a fight without its own ground has brought rolls after the result, not over it', () => {
  const game = demo.enter();
  FlyTexts.isAutoFlyPower = true;
  // No map is set here: the open result alone has to hold the pop-up back.
  const result = dialogs.addChild(new FightSuccTopIns());
  const changes = [new p_attr_kv({ key: 6, val: DataCenter.myPower + 1000 })];
  game.server.push(new m_role_attr_change_toc({ changes }));
  game.stage.wait(1000);
  expect(game.findAll(FlyFightingChangeDialog)).toEqual([]);
  result.destroy();
  // There is no wait after `destroy`, so the end of the result itself must set off the pop-up.
  expect(game.findAll(FlyFightingChangeDialog).length).toBe(1);
});

/**
 * Needs the rename dialog to be open with its input as the first on the stage. A refused name
 * leaves it open, which lets calls follow one another.
 */
function rename(game: Game, name: string): void {
  game.findAll(TextInput)[0].text = name;
  game.tapOn('确 认');
}

test("another role's power is no change of this one's", () => {
  const game = demo.enter();
  FlyTexts.isAutoFlyPower = true;
  const changes = [new p_attr_kv({ key: 6, val: DataCenter.myPower + 1000 })];
  game.server.push(new m_role_attr_change_toc({ changes }));
  // Lets the pop-up for the 1000 come and go, so that one found at the end could only be about the
  // next role.
  game.stage.wait(3000);
  // Drops the power remembered for the old role. Without this, the 500 set below would be compared
  // with it and shown as a change.
  forgetRole();
  DataCenter.user!.attr.power = 500;
  FlyTexts.showFlyPower();
  expect(game.findAll(FlyFightingChangeDialog)).toEqual([]);
});

test('the first new name is free, the next one costs gold', () => {
  const game = demo.enter();
  const { myGold } = DataCenter;
  game.raise(ModuleCommand.OPEN_ROLE_INFO_DIALOG);
  game.tapOn(DataCenter.myRoleName);
  expect(game.texts).toContain('本次改名免费');
  rename(game, '一二三四五六');
  rename(game, '  ');
  expect(game.texts).toEqual(expect.arrayContaining(['角色名不能包含太多的数字', '名称不能为空']));
  // Both names, one of number characters and one of blanks, are turned down before anything is
  // sent.
  expect(game.server.sent(m_role_rename_tos)).toEqual([]);
  // A name that another player has fails too, and must not use up the free change, which the next
  // name still gets.
  rename(game, others[0].role_name);
  rename(game, '听雨客');
  expect(game.texts).toEqual(expect.arrayContaining(['听雨客', '改名成功！']));
  expect(game.texts).not.toContain('本次改名免费');
  game.tapOn('听雨客');
  expect(game.texts).toContain('改名需要消耗200');
  // The player's own name as the new one costs nothing.
  rename(game, '听雨客');
  rename(game, '江湖客');
  // Of all the attempts only the last one is paid for: 200 once, not 400.
  expect(DataCenter.myGold).toBe(myGold - 200);
});

test.each([
  [59, ['占星台', '开启新功能！']],
  [60, ['跨服竞技', '65级开启']],
])('the level after %i comes with its gifts, and with what it or a later one opens', (before, news) => {
  const game = demo.enter();
  game.setRole({ level: before });
  // The experience has to be enough for exactly one level from either start.
  game.server.push(...learn(game.player, 12_000));
  game.stage.wait(800);
  expect(DataCenter.myLevel).toBe(before + 1);
  expect(game.texts).toEqual(expect.arrayContaining([`${before}级`, `${before + 1}级`, '武将经验', ...news]));
  game.tapOn(news[0]);
  expect(game.texts).not.toContain(news[0]);
});

test('a title that is worn makes the heroes stronger, and no longer once it is taken off', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_ROLE_HEAD_DIALOG, LookTab.Title);
  const before = DataCenter.myPower;
  game.tapOn('佩 戴');
  expect(DataCenter.myPower).toBeGreaterThan(before);
  game.tapOn('卸 下');
  // Exactly the old value: taking the title off must remove all that it gave, with no rounding
  // left over.
  expect(DataCenter.myPower).toBe(before);
});
