/*
 * Tests the mission book from the server's messages to what the dialog shows, mostly by playing
 * the demo game. It covers taking a reward, the chapter at which the book opens, the way back from
 * a linked system and the merging of changes. The last test needs no client: it asks the demo
 * world itself for its answer.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_kv, p_simp_mission } from '#core/net/sharedRecords';
import { World } from '#demo/server/World';
import { bookMissions } from '#demo/world/rewards/bookMissions';
import { roleOf } from '#demo/world/role';
import { Dialog } from '#engine/ui/Dialog';
import { ArenaDialog } from '#modules/contests/arena/dialog/ArenaDialog';
import { useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { BookMissionDataCenter } from './BookMissionDataCenter.ts';
import { m_book_mission_info_toc, m_book_mission_op_tos, m_book_mission_update_toc } from './bookMissionMessages.ts';
import { BookMissionDialog } from './dialog/BookMissionDialog.ts';

const demo = useDemoWorld();

/**
 * The place gives the chapter: `chapters(2, 0, 1)` says that chapter 1 is taken, 2 still runs and
 * the reward of 3 waits.
 */
const chapters = (...states: number[]) => states.map((val, index) => new p_kv({ key: index + 1, val }));

test('a finished chapter gives its reward once', () => {
  const game = demo.enter();
  // Copied as a number before the tap, so that it keeps the old amount when the role's gold
  // changes.
  const { gold } = roleOf(game.player).attr;
  game.raise(ModuleCommand.OPEN_BOOK_MISSION_DIALOG);
  expect(game.texts).toEqual(expect.arrayContaining(['酒馆之中，英雄云集。', '招募10次', '10/10']));
  game.tapOn('领 取');
  expect(roleOf(game.player).attr.gold).toBe(gold + 100);
  expect(game.findAll(BookMissionDialog)[0].completeImg.visible).toBe(true);
  expect(RedPointMgr.ins.getRedNum(PanelEventConstants.BOOK_MISSION)).toBe(0);
});

// With 2, 0, 1, 0 the waiting reward of chapter 3 goes before the unfinished chapter 2. With 2, 0,
// 0, 0 no reward waits, so the first 0 decides. With nothing but 2 neither is found, and the book
// falls back to its first tab.
test.each([
  ['whose reward waits', [2, 0, 1, 0], '竞技场'],
  ['that isn’t over', [2, 0, 0, 0], '铁匠铺'],
  ['when all are over', [2, 2, 2, 2, 2], '酒馆'],
])('the book opens at the first chapter %s', (_, states, system) => {
  const game = demo.enter();
  game.server.push(new m_book_mission_info_toc({ reward_list: chapters(...states) }));
  // The dialog has to open with what the client knows, as the answer comes late.
  game.server.delayMs = 900;
  game.raise(ModuleCommand.OPEN_BOOK_MISSION_DIALOG);
  expect(game.findAll(BookMissionDialog)[0].sysTxt.text).toBe(system);
});

test('whoever leaves where a mission has led him is back at its chapter, not at the hub of the contests', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BOOK_MISSION_DIALOG);
  game.tapOn('竞技场');
  game.tapOn('前 往');
  // A function and not a value, since the front dialog is another one at each of the steps below.
  const front = () => openDialogs().at(-1)!;
  expect(front()).toBeInstanceOf(ArenaDialog);
  front().close(Dialog.CLOSE);
  // The book needs a moment to come back after the arena has closed.
  game.stage.wait(800);
  expect(front()).toBeInstanceOf(BookMissionDialog);
  expect((front() as BookMissionDialog).sysTxt.text).toBe('竞技场');
});

test('changes join what was known', () => {
  const game = demo.enter();
  const { instance: book } = BookMissionDataCenter;
  book.info = new m_book_mission_info_toc({ reward_list: chapters(0, 0) });
  const mission = new p_simp_mission({ id: 11, status: 1 });
  game.server.push(
    new m_book_mission_update_toc({ reward_list: [new p_kv({ key: 2, val: 1 })], mission_list: [mission] }),
  );
  // Chapter 1 keeps its 0, as the message didn't name it; chapter 2 goes from 0 to 1, and mission
  // 11 is new.
  expect([book.getSystemState(1), book.getSystemState(2), book.getMissionInfo(11).status]).toEqual([0, 1, 1]);
  // Nobody has told of mission 12. `getMissionInfo` then makes a record with this id and status 0
  // instead of returning undefined.
  expect([book.getMissionInfo(12).id, book.getMissionInfo(12).status]).toEqual([12, 0]);
});

test('whoever was here earlier today has taken the rewards of his finished chapters', () => {
  const world = new World([bookMissions]);
  const request = new m_book_mission_op_tos({ op_type: BookMissionDataCenter.OP_TYPE_INFO });
  const answer = world.answering(request)?.(request, world.playerOf('lord'), {} as never);
  // The answer may be one message or a list of them; wrapping and flattening gives a list either
  // way.
  const [info] = [answer].flat() as m_book_mission_info_toc[];
  expect(info?.reward_list.map(({ val }) => val)).toEqual([2, 0, 0, 2, 2]);
});
