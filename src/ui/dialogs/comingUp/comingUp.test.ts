/*
 * Puts a simulated player into a situation, queues what wants to come up, lets the game's clock
 * run and checks what has opened. The table of occupations pairs each situation with the kinds
 * expected there, and one test runs through it; the others follow a note behind floating gains,
 * and news whose dialog loads late. `game.stage.wait` moves the time on, so its spans have to
 * outlast the delays of the queue.
 */
import { setImmediate } from 'node:timers/promises';
import { expect, test, vi } from 'vitest';
import { BaseController } from '#core/BaseController';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { lateDialogs } from '#core/lateDialogs';
import { doings } from '#core/net/Doings';
import { sampleFor } from '#demo/play/sampleFor';
import { engine } from '#engine/Engine';
import { Dialog } from '#engine/ui/Dialog';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { FlyTexts } from '../../flyText/FlyTexts.ts';
import { TipsUtil } from '../../tips/TipsUtil.ts';
import { BaseDialog } from '../BaseDialog.ts';
import { openWhenFree } from './turns.ts';
import { floatBy, whenAtRest, whenFree } from './whenFree.ts';

const demo = useDemoWorld();

/**
 * The finger stays down, so whoever uses this has to lift it again.
 */
const press = () => engine.pointer.down(20, 600, 0, true);

/** What the player is doing, and what comes up then of a fight's result, of a note, of news, and of an offer. */
const occupations: [what: string, begin: (game: DemoGame) => void, comes: string[]][] = [
  ['looks at the city', (game) => game.openCity(), ['result', 'note', 'news', 'offer']],
  ['has a finger on the city', (game) => [game.openCity(), press()], ['result', 'note']],
  ['chooses a floor of the shop', (game) => [game.openCity(), game.tapOn('商店')], []],
  [
    'looks at the idle campaign',
    (game) => [game.openCity(), game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI)],
    ['result', 'note', 'news'],
  ],
  [
    'looks at the map of a war',
    (game) => [game.openCity(), game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_SCENE_DIALOG)],
    ['result', 'note', 'news'],
  ],
  ['reads a page', (game) => [game.openCity(), game.raise(ModuleCommand.OPEN_TRIAL_DIALOG)], []],
  ['reads a question', (game) => [game.openCity(), TipsUtil.showDialog(null, '？')], []],
  [
    'looks at a battlefield in peace',
    (game) => {
      const event = ModuleCommand.OPEN_WAR_FIGHT_DIALOG;
      game.raise(event, sampleFor(event, game.player) as never);
    },
    ['result', 'note', 'news'],
  ],
  [
    'fights',
    (game) => {
      const event = ModuleCommand.OPEN_FIGHT_DIALOG;
      game.raise(event, ...(sampleFor(event, game.player) as [never]));
    },
    [],
  ],
];

test.each(occupations)('whoever %s is disturbed by nothing that can wait', (_, begin, comes) => {
  const game = demo.enter();
  begin(game);
  // Longer than `restMs` (4000) and `reachMs` (2000): a tap made by `begin` no longer counts as
  // reaching or being busy. A finger still down does count, through `isTapping`, which is why news
  // and the offer stay away in that case.
  game.stage.wait(5000);
  const came: string[] = [];
  const result = new Dialog();
  openWhenFree(result, () => came.push('result'), { kind: 'result' });
  floatBy({}, () => came.push('note'));
  whenFree({}, () => came.push('news'));
  whenAtRest({}, () => came.push('offer'));
  game.stage.wait(3000);
  // The order counts too: the result comes first and the offer last.
  expect(came).toEqual(comes);
  // The offer comes there.
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
  // Lifts the finger that `press` has left down; the engine is shared, so the next case would
  // start with it.
  engine.pointer.leave();
  result.destroy();
});

test('a note comes once the player has read what has grown', () => {
  const game = demo.enter();
  game.openCity();
  FlyTexts.showFlyAttr2(0, [{ code: 1, val: 100 }], []);
  const tell = vi.fn();
  floatBy({}, tell);
  game.stage.wait(2000);
  // Without this check, a note that ignored the floating gains would pass as well.
  expect(tell).not.toHaveBeenCalled();
  game.stage.wait(3000);
  expect(tell).toHaveBeenCalled();
});

test('news whose script and pictures come late, or only at the second try, all show in the end', async () => {
  const told: unknown[] = [];
  class NewsDialog extends BaseDialog {
    override resName = 'news.png';

    override onOpen(news: unknown): void {
      told.push(news);
    }

    protected override onClose(): void {
      TipsUtil.clearPopUpWindows();
    }
  }
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The first call fails and later ones deliver the class, so the news shows only if loading is
  // tried again.
  const load = vi.fn(async () => ({ NewsDialog })).mockRejectedValueOnce(new Error('no line'));
  const late = lateDialogs(load);
  class NewsController extends BaseController {
    protected override initModuleListeners(): void {
      this.registerDialog(late.NewsDialog, 'OPEN_NEWS');
    }
  }
  const game = demo.enter();
  game.opensAtOnce = false;
  const controller = new NewsController();
  doings.unasked(() => {
    for (const news of ['first', 'second']) TipsUtil.setPopUpWindows('OPEN_NEWS', news, 0, true);
  });
  for (let i = 0; i < 30; i++) {
    // Lets the promises of `load` settle in real time, which moving the game's clock alone doesn't
    // do.
    await setImmediate();
    game.stage.wait(1000);
    // Closing the first news makes room for the second; in rounds where none is open, nothing
    // happens.
    game.findAll(NewsDialog)[0]?.close();
  }
  DispatchManager.removeEventListenerAllCaller(controller);
  // Also fails if one is shown twice, for instance after the repeated load.
  expect(told).toEqual(['first', 'second']);
});
