/*
 * Plays fights and checks what lies over and around them: counters, tabs, chat, divine weapons,
 * skill names, speech and the views of buffs. The tests take either a fight against another player
 * from `startFight` or a hand-made record sent after `enter`, then move time on with `game.stage`
 * and read the display. Where a check could pass on an empty screen, a second one first proves
 * that something was there. Changed config tables are put back when a test finishes, because other
 * tests share them.
 */
import { expect, onTestFinished, test } from 'vitest';
import { HurtItem } from '#battle/hurt/HurtItem';
import { BuffDataVo } from '#battle/playback/BuffDataVo';
import { fightOf, hurt, round, skill } from '#battle/playback/fight.fixture';
import { p_fight_wpn } from '#battle/recordMessages';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import type { cfg_sweapon } from '#core/config/tables/lord';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { personNamed } from '#demo/content/people';
import { Buff } from '#demo/world/blows';
import { others } from '#demo/world/others';
import { Rectangle } from '#engine/geom/Rectangle';
import { Box } from '#engine/ui/Box';
import { dialogs } from '#engine/ui/dialogs';
import { MainUIBottomLayer } from '#modules/home/mainui/MainUIBottomLayer';
import { MenuChatView } from '#modules/home/mainui/MenuChatView';
import { FightWordsUI } from '#res/fight/FightWordsUI';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FightBuffDialog } from './dialog/FightBuffDialog.ts';
import { FightBuffInfoDialog } from './dialog/FightBuffInfoDialog.ts';
import { FightDialog } from './dialog/FightDialog.ts';
import { FightDataCenter } from './FightDataCenter.ts';
import { minute, second, useFights } from './fights.fixture.ts';
import { BuffIconItem } from './view/BuffIconItem.ts';
import { FightBuffItem } from './view/FightBuffItem.ts';
import { FightCounters } from './view/FightCounters.ts';
import { FightSBItem } from './view/FightSBItem.ts';

const { enter, startFight } = useFights();

test('hits in a row are counted beside what they come to, whichever side strikes next', () => {
  enter();
  const screen = new Box();
  // The counters get the screen as an argument too: the total of a round hangs on the screen
  // itself, the hits on the counters. `isTotal` below tells them apart by this parent.
  const counters = screen.addChild(new FightCounters(screen));
  // The side changes in both directions, so an anchor or a filter left over from the striker
  // before would show.
  for (const isMine of [false, true, false]) {
    // `isMine` tells who strikes, followed by the number of hits and what they come to.
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_BATTER, [isMine, 3, -2665]);
    const shown = counters.children.filter(({ visible }) => visible) as HurtItem[];
    expect(shown.map(({ anchorX }) => anchorX)).toEqual(isMine ? [1, 1] : [0, 0]);
    // Damage to the player's own heroes isn't golden, but red.
    expect(shown.map(({ filters }) => filters === null)).toEqual([isMine, isMine]);
  }
  // The sum of the round has the same place as the hits, so only one of them shows.
  const isTotal = () =>
    [...screen.children, ...counters.children].flatMap((one) =>
      one.visible && one instanceof HurtItem ? one.parent === screen : [],
    );
  // One visible item that hangs on the screen gives [true]: the total has replaced both items of
  // the hits. The next hits bring [false, false], their two items without the total.
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_ROUND_HURT, 4846);
  expect(isTotal()).toEqual([true]);
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_BATTER, [true, 3, -2665]);
  expect(isTotal()).toEqual([false, false]);
  // This box was made by the test itself, so the cleanup of `enter` doesn't reach it.
  screen.destroy();
});

test('who only watches a fight has nothing else before his eyes until he touches the place of the tabs', () => {
  const { game } = enter();
  game.openCity();
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.wait(5 * second);
  const { gifts } = game.findAll(FightDialog)[0];
  // The gifts of the fight dialog and the tabs of the main screen, which have to come and go
  // together.
  const isThere = () => [gifts.alpha > 0, game.findAll(MainUIBottomLayer).length > 0];
  expect(isThere()).toEqual([false, false]);
  // Whoever taps on a fighter doesn't want to leave.
  game.stage.tapAt(360, 700);
  game.stage.wait(second);
  expect(isThere()).toEqual([false, false]);
  game.stage.tapAt(60, 1250);
  game.stage.wait(second);
  // The first touch only brings the tabs back: one that chose a tab would leave the fight.
  expect([...isThere(), game.findAll(FightDialog).length]).toEqual([true, true, 1]);
  // With the second waited above, 5 seconds have passed since the touch, and the tabs have gone
  // again by themselves.
  game.stage.wait(4 * second);
  expect(isThere()).toEqual([false, false]);
  // Beginners can't leave by the tabs: nothing comes between them and their fight.
  fillTable(ConfigManager.cfg_misc_config, [{ key: MiscConst.main_bottomLayer_fight_change, value: '10' }]);
  onTestFinished(() => fillTable(ConfigManager.cfg_misc_config, []));
  // Level 5 lies below the 10 of the entry, so the same touch that worked above now brings nothing
  // back.
  game.setRole({ level: 5 });
  game.stage.tapAt(60, 1250);
  game.stage.wait(second);
  expect(isThere()).toEqual([false, false]);
});

test('the way into the chat lies on other screens, never on the fighters', () => {
  const { game } = enter();
  game.openCity();
  const chats = () => game.findAll(MenuChatView).length;
  const openPage = () => {
    game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
    game.stage.wait(second);
  };
  // Proves that this screen carries the chat, so that the 0 during the fight means something.
  openPage();
  expect(chats()).toBe(1);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, { isLineUp: false });
  game.stage.wait(5 * second);
  expect(chats()).toBe(0);
  openPage();
  expect(chats()).toBe(1);
  // Goes back to the running fight while the friends' screen is open, and the chat has to go with
  // that screen.
  LayerManager.rebackFight(GameConst.MATCH_TYPE_MAIN_BATTLE);
  game.stage.wait(second);
  expect(chats()).toBe(0);
});

test('whoever comes back to a fight reads how many rounds a divine weapon still needs', () => {
  const { game } = enter();
  const weapon = new p_fight_wpn({ wpn_sn: 1001, type_id: 1 });
  // Only the cooldown is filled in, hence the cast.
  ConfigManager.cfg_sweaponCache.set(weapon.type_id, { cd_rounds: 3 } as cfg_sweapon);
  onTestFinished(() => void ConfigManager.cfg_sweaponCache.delete(weapon.type_id));
  const blow = skill(1, [hurt(101, 10, 990)]);
  // The weapon acts first in each round, before fighters 1 and 2. Step 0 therefore lies before its
  // blow, and step 1 after it.
  const rounds = Array.from({ length: 4 }, () => round([weapon.wpn_sn, 1, 2].map((actor) => [actor, [blow]])));
  // The same four rounds serve as two turns, so the count can be compared between them.
  const record = fightOf(rounds, rounds);
  for (const turn of record.turns) turn.left_wpns = [weapon];
  const comeBack = (step: number, index2: number, turnindex: number) => {
    LayerManager.runMap(false, { mapId: record, index1: step, index2, turnindex });
    const { turn, grayIcon } = game.findAll(FightSBItem)[0];
    // The number matters only while the icon is grey, so without it the weapon counts as ready,
    // whatever `turn` still holds.
    return grayIcon.visible ? turn.value : 'ready';
  };
  // Rounds are counted from 0 here. With a cooldown of 3, a blow in round 0 leaves 3 rounds, then
  // 2 in round 1 and 1 in round 2. In round 3 the weapon is ready at step 0, and at step 1 it has
  // struck and needs 3 again.
  expect(comeBack(0, 2, 0)).toBe('1');
  game.stage.wait(2 * second);
  expect(game.findAll(FightSBItem)[0].turn.value).toBe('1');
  // The second turn counts from its own first round, so the answer is the same as in the first.
  expect(comeBack(0, 2, 1)).toBe('1');
  expect(comeBack(0, 3, 0)).toBe('ready');
  // The weapon has already struck in this round.
  expect(comeBack(1, 3, 0)).toBe('3');
});

test("a new turn begins without the name of the last one's skill", () => {
  const { game } = enter();
  // Two turns of one empty round each, so that the second begins within a few seconds.
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([])], [round([])])]);
  game.stage.wait(second);
  game.raise(ModuleCommand.SHOW_SKILL_NAME, [1, 0, 0, false]);
  const isNamed = () => game.findAll(FightDialog).map(({ skdi }) => skdi.visible);
  // Without this check, a name that never appeared would pass the last line.
  expect(isNamed()).toEqual([true]);
  game.stage.wait(5 * second);
  // Turn index 1 shows that the second turn has really begun by the time the name is gone.
  expect([SceneBaseMap.current?.turnIndex, isNamed()]).toEqual([1, [false]]);
});

test("buffs of both sides can be looked at, and one fighter's with what they do", () => {
  const { game } = startFight(undefined, others[10].role_id);
  // A shield has to be in force before the view opens, or there would be nothing to read in it.
  game.stage.waitUntil(() => BuffDataVo.getActorBuff(2).some(({ buffType }) => buffType === Buff.Shield));
  game.tapOn('战 况');
  const row = game.findAll(FightBuffItem)[1];
  game.tap(row.leftClick);
  expect(game.texts).toContain('【护盾】x1');
  game.tapOn('减 益');
  // The shield counts as a good state, so the page of bad ones reports that there are none.
  expect(game.texts).toContain('暂无状态');
  // Both views close with the fight, even if the server breaks it off.
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  expect([FightBuffDialog, FightBuffInfoDialog].flatMap((dialog) => game.findAll<BaseDialog>(dialog))).toEqual([]);
});

test('a tap that was meant for a talk opens nothing over the fight, not even a slow one', () => {
  const { game } = enter();
  // Fifteen empty rounds keep the fight going long enough for all the waits below.
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf(Array.from({ length: 15 }, () => round([])))]);
  game.stage.waitUntil(() => SceneBaseMap.current?.isStarted === true);
  const look = () => {
    game.tapOn('战 况');
    return game.findAll<BaseDialog>(FightBuffDialog).length;
  };
  // Other fights begin with a talk.
  expect(look()).toBe(0);
  game.raise(ModuleCommand.FIGHT_PAUSE, false);
  game.stage.wait(3 * second);
  // Three seconds after the pause ends a tap still does nothing, and at five it opens the view.
  // The guard thus outlasts the talk.
  expect(look()).toBe(0);
  game.stage.wait(2 * second);
  expect(look()).toBe(1);
});

test('whoever lives shows some life, however little it is', () => {
  const { scene } = startFight();
  const [hero] = scene.allRole.values();
  // In proportion, a thousandth of the life would exceed a width of 3 only on a bar wider than
  // 3000, so the view has to keep a minimum.
  hero.updateCurrentHp(hero.max_hp / 1000);
  expect(hero.bloodView.blood.width).toBeGreaterThan(3);
});

test('what a fighter says ends when somebody falls, and hides nobody’s face and name, whoever runs by', () => {
  const { game, scene } = startFight();
  game.stage.waitUntil(() => SceneBaseMap.current?.isStarted === true);
  const speak = () => {
    game.raise(ModuleCommand.FIGHT_SPEAK, {
      name: '',
      isMine: false,
      text: '砍吧！喝过符水的人，不知道疼。',
      ms: 3000,
    });
    return scene.mapLayer.children.find((child) => child instanceof FightWordsUI)!;
  };
  // Read anew at each step, since the fighters move and fall. The dead need no free face.
  const seen = () => [...scene.allRole.values()].filter(({ hp }) => hp > 0).map(({ focus }) => focus);
  const interrupted = speak();
  const fallen = ConfigManager.cfg_hero_baseCache.get(personNamed('吕布').id)!;
  game.raise(ModuleCommand.FIGHT_FALL, { fallen, victor: null, isOwn: false });
  // Checked without any wait: the words go in the same moment as the fall is raised.
  expect(interrupted.destroyed).toBe(true);
  const words = speak();
  let readMs = 0;
  for (; !words.destroyed; game.stage.wait(50)) {
    // The words may hide while somebody runs by. Such steps neither count as time to read nor need
    // a free place.
    if (!words.visible) continue;
    readMs += 50;
    const area = new Rectangle(words.x, words.y, words.width, words.height);
    expect(seen().filter((one) => one.intersects(area))).toEqual([]);
  }
  // Words that stayed hidden would cover nobody and pass the loop. Of the 3000 ms asked for, more
  // than 1000 have to be readable.
  expect(readMs).toBeGreaterThan(second);
});

test('the view of buffs tells of a blow when it lands, not before', () => {
  const { game, scene } = startFight(undefined, others[10].role_id);
  game.stage.waitUntil(() => SceneBaseMap.current?.isStarted === true);
  game.stage.wait(1.1 * second);
  game.tapOn('战 况');
  // Behind its veil the fight would wait.
  game.findAll<BaseDialog>(FightBuffDialog)[0].isModal = false;
  dialogs.checkMask();
  const counts: [overHeads: number, inView: number][] = [];
  // The view of buffs closes with the fight.
  for (; game.findAll(FightBuffDialog).length > 0; game.stage.wait(200)) {
    const standing = [...scene.allRole.values()].filter(({ hp }) => hp > 0);
    const overHeads = standing.reduce((sum, { bloodView }) => sum + bloodView.buffBox.numChildren, 0);
    // Both numbers are taken at the same moment, so a view that ran ahead of the blow would differ
    // in at least one sample.
    counts.push([overHeads, game.findAll(BuffIconItem).length]);
  }
  // At least one sample needs a state, because 0 equals 0 in a fight without any.
  expect(Math.max(...counts.flat())).toBeGreaterThan(0);
  expect(counts.filter(([overHeads, inView]) => overHeads !== inView)).toEqual([]);
});

test('nobody strikes while the player reads how the fight stands, and then it goes on to its end', () => {
  const { game, ends } = startFight();
  game.stage.waitUntil(() => (SceneBaseMap.current?.stepIndex ?? 0) > 1);
  const place = () => [SceneBaseMap.current?.roundIndex, SceneBaseMap.current?.stepIndex];
  game.tapOn('战 况');
  const held = place();
  game.stage.wait(2 * minute);
  // Two minutes would do for the whole fight, as the wait after closing shows. Here neither the
  // round nor the step has moved, and no end was sent.
  expect([place(), ends()]).toEqual([held, []]);
  game.findAll<BaseDialog>(FightBuffDialog)[0].close();
  game.stage.wait(2 * minute);
  expect(ends()).toHaveLength(1);
});
