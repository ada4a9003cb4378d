/*
 * Checks that the client asks the server again when its knowledge has become stale: after a cut
 * line, at midnight, as the player rises in level and as a system opens. The first tests compare
 * the requests made while a screen opens or is used with those made after the change. The later
 * ones compare the red dots that call the player, partly with those after a fresh login. Requests
 * are compared by their description, since each is a new object.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { Message } from '#core/net/codec';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { sampleFor } from '#demo/play/sampleFor';
import { learn } from '#demo/world/levels';
import { roleOf } from '#demo/world/role';
import { Button } from '#engine/ui/Button';
import { dialogs } from '#engine/ui/dialogs';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { described } from '#test/fakes/fakeServer';
import { allDialogs } from '#test/screens/registeredDialogs';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_travel_info_tos } from './adventures/travel/travelMessages.ts';
import { ArenaDataCenter } from './contests/arena/ArenaDataCenter.ts';
import { m_change_day_toc } from './people/role/roleMessages.ts';
import { SocketCommand } from './SocketCommand.ts';
import { m_login_gen_name_tos } from './start/login/loginMessages.ts';

const demo = useDemoWorld();
const screens = allDialogs();

/** What screens do when they open, instead of asking: it mustn't be done twice. */
const isDeed = (request: Message) => request.isKeeping() || request instanceof m_login_gen_name_tos;

/** The client's requests while something happens. */
function requestsDuring({ server, stage }: DemoGame, happen: () => void): Message[] {
  // Remembers how many requests there were and returns those added since. The wait also catches
  // requests that are sent a little later.
  const before = server.requests.length;
  happen();
  stage.wait(200);
  return server.requests.slice(before);
}

/** Every ten minutes the wars are asked about, whatever is open: not just now, please. */
function letWarsAsk({ stage }: DemoGame): void {
  // Seconds until the next full ten minutes. At 597 of 600 there are 3 left, so the clock is moved
  // on by 5 seconds, 2 past the mark.
  const left = 600 - (roleState.serverTimeSeconds % 600);
  if (left < 5) stage.wait((left + 2) * 1000);
}

test('after a cut line and at midnight, open screens ask anew for what they show, and do nothing else', () => {
  const game = demo.enter();
  game.server.delivery = 'frames';
  const news = {
    'a cut line': () => game.cutLine(),
    midnight: () => game.server.push(new m_change_day_toc()),
  };
  // Also serves as the caller of the listeners below, by which they are all removed at the end.
  const faults: string[] = [];
  const gone: string[] = [];
  let current = '';
  let closing: Message[] = [];
  for (const change of [SocketCommand.COMMON_ERROR, ModuleCommand.GOODS_UPDATE, ModuleCommand.ROLE_ATTR_CHANGE]) {
    // Reports only while `current` names a screen and a change, so events during opening and
    // closing don't count.
    DispatchManager.addEventListener(change, faults, () => current && faults.push(`${current}: event ${change}`));
  }
  for (const [name, event] of screens) {
    const sample = sampleFor(event, game.player);
    game.stage.wait(100);
    letWarsAsk(game);
    const opening = requestsDuring(game, () => game.raise(event, sample));
    // What the screen asked on opening and so has to ask again after each change; deeds are left
    // out, as they mustn't be repeated.
    const questions = opening.filter((request) => !isDeed(request));
    const screen = dialogs.topDialog(() => true);
    // A screen that asked nothing has nothing to repeat, so neither change is tried on it.
    for (const [what, happen] of Object.entries(questions.length > 0 ? news : {})) {
      current = `${name} after ${what}`;
      const requests = requestsDuring(game, happen);
      const asked = requests.map(described);
      if (screen?.destroyed) gone.push(current);
      else
        faults.push(
          ...questions
            .map(described)
            .filter((one) => !asked.includes(one))
            .map((one) => `${current}: ${one}`),
        );
      // What has just been told, here or by the screen before, may have got lost with the line.
      const told = [...closing, ...opening].map(described);
      const deeds = requests.filter((request) => isDeed(request) && !told.includes(described(request)));
      faults.push(...deeds.map((deed) => `${current}: does ${described(deed)}`));
    }
    // Must be emptied before the dialogs close, or events from closing them would be taken for
    // faults.
    current = '';
    // The server's own clock hasn't moved: the next login would bring a new day once more.
    roleState.serverTimeSeconds = Math.floor(game.server.now / 1000);
    // Kept for the next screen: a deed done on closing this one may be sent again after the line
    // is cut there.
    closing = requestsDuring(game, () => game.closeDialogs());
  }
  DispatchManager.removeEventListenerAllCaller(faults);
  expect(faults).toEqual([]);
  // The new day has others in their place, or their offer is over. The boxes of the casting are opened here before their
  // evening.
  const ofOneDay =
    'MazeFightDialog MazePubDialog MazeHeroDialog FamilyCastShowDialog FailedShopDialog TrainingDialog FailedShopTips MazeDialog';
  // The comparison keeps the order, so the names above have to stand in the order in which the
  // screens are gone through.
  expect(gone.filter((one) => one !== 'FamilyCastShowDialog after a cut line')).toEqual(
    ofOneDay.split(' ').map((name) => `${name} after midnight`),
  );
});

test.each([
  ['OPEN_RANDOM_PVP_PALACE_DIALOG', 'btnLeft'],
  ['OPEN_HERO_ACT_SHOP_DIALOG', 'btnTreasure'],
  ['OPEN_LOTTERY_DIALOG', 'btnRight'],
] as const)('after a cut line, %s also asks for what the player has turned to', (event, turn) => {
  const game = demo.enter();
  game.raise(event, sampleFor(event, game.player) as never);
  const button = game.findAll(Button).find(({ name }) => name === turn);
  const asked = requestsDuring(game, () => game.tap(button)).map(described);
  // Without this the test would pass even if the button asked nothing, as every list contains an
  // empty one.
  expect(asked).not.toEqual([]);
  expect(requestsDuring(game, () => game.cutLine()).map(described)).toEqual(expect.arrayContaining(asked));
});

test('what opens as a player rises calls him at once, not at his next login', () => {
  const game = demo.enter();
  const { player, server } = game;
  const { attr } = roleOf(player);
  const { ARENA_TYPE, CHEER, HERO_ROLLCALL, MAZE, RIDE_STABLE, TRAVEL, XING_TU, ZhEN_TU } = PanelEventConstants;
  const opened = [
    [MAZE, 0],
    [TRAVEL, 0],
    [HERO_ROLLCALL, 1],
    [CHEER, XING_TU],
    [ZhEN_TU, ZhEN_TU],
    [RIDE_STABLE, 1],
    [ARENA_TYPE, ArenaDataCenter.TYPE_RANDOM_PVP],
  ] as const;
  const nothing = opened.map(() => 0);
  const dots = () => opened.map(([panel, dot]) => RedPointMgr.ins.getRedNum(panel, dot));
  // Starts low enough that none of the places calls yet, which the check after the reload
  // confirms.
  attr.level = 5;
  game.reload();
  expect(dots()).toEqual(nothing);
  // Gives just the experience for the next level each time, so the player passes through every
  // level up to 68 within one login.
  while (attr.level < 68) server.push(...learn(player, attr.next_level_exp));
  game.stage.wait(1500);
  expect(dots()).not.toContain(0);
});

/** Panels and their places that call the player after an event. */
function callingAfter(game: DemoGame, event: (typeof SystemAccess.systemsOpenOn)[number]): string[] {
  game.raise(event);
  game.stage.wait(1500);
  const dots = [...RedPointMgr.ins.redPoingDic.values()].flatMap((panel) => [...panel.values()]);
  return dots.filter(({ isRedState }) => isRedState).map(({ eventId, redId }) => `${eventId}|${redId}`);
}

test('a system whose daily hours begin is asked about, though it was open on the days before', () => {
  const game = demo.enter();
  const rule = ConfigManager.getSysOpenLvConfig(PanelEventConstants.TRAVEL)!;
  const { open_hour } = rule;
  // The rule belongs to the shared config, so the old hours are put back even if the test fails.
  onTestFinished(() => void Object.assign(rule, { open_hour }));
  Object.assign(rule, { open_hour: '00:00:00|00:00:01' });
  game.reload();
  const hoursBegin = () => {
    game.raise(ModuleCommand.CHANGE_SYSTEM_HOURS);
    game.stage.wait(200);
  };
  // Raised once while the system is closed, so that the requests counted below come from its hours
  // having begun.
  hoursBegin();
  Object.assign(rule, { open_hour: '00:00:00|23:59:59' });
  const asked = requestsDuring(game, hoursBegin);
  expect(asked.some((request) => request instanceof m_travel_info_tos)).toBe(true);
});

test.each(SystemAccess.systemsOpenOn)('what opens at %s calls as if it had always been open', (event) => {
  const game = demo.enter();
  // Any text here stands for a closed system, so the player logs in with nothing open; after the
  // restore, the event alone has to bring the calls.
  const closed = vi.spyOn(SystemAccess, 'getSysOpenDesc').mockReturnValue('暂未开放');
  game.reload();
  closed.mockRestore();
  const calling = callingAfter(game, event);
  game.reload();
  // The second round logs in with the systems already open. Its dots must all have been there in
  // the first; further dots in the first are no fault.
  expect(callingAfter(game, event).filter((dot) => !calling.includes(dot))).toEqual([]);
});
