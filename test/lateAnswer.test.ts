import { expect, test, vi } from 'vitest';
import { forgetRole } from '#core/perRole';
import { sampleFor } from '#demo/play/sampleFor';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { UILabel } from '#ui/controls/UILabel';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { UiListBase } from '#ui/lists/UiListBase';
import { UITab } from '#ui/tabs/UITab';
import { useDemoWorld } from './demoGame.ts';
import { arrive } from './fakes/fakeContent.ts';
import { barsIn, screenBefore, Whereabouts } from './players/Whereabouts.ts';
import { type Control, controlsOf } from './screens/controls.ts';
import { openDialogs, type Page, PageOpener, somePages, textsOf } from './screens/openPages.ts';
import { pageTurner } from './screens/tabPages.ts';

const demo = useDemoWorld();

const pages = somePages(0.03);

/** Answers that may do something to a player who has turned to something else, and why. */
const rightful: readonly (readonly [what: RegExp, why: string])[] = [
  [/opens (FightDialog|CrossTeamCreateTeamDialog)$/, 'what he has begun goes on'],
  [/opens LetterDetailDialog$/, 'the letter counts as read by now'],
  [/opens ForgeDaChengDialog$/, 'tells what he has reached'],
  [/opens CrossTodayGainsDialog$/, 'the page that he turns to asks by the same message'],
  [/FirstRechargeDialog.*chooses/, 'a tier with gifts to take comes to the front'],
  [/on LetterDetailDialog$/, 'it was opened with the very letter that the server has changed since'],
  [/scrolls SpecialFundsDialog/, 'the list leads from one reward that is taken to the next'],
  [/scrolls MazeDialog/, 'the maze begins where he stands, which the server has to tell'],
  [/scrolls GrowDailyMissionDialog/, 'the level for him shows as soon as the server has told of it'],
];

/** Says that something isn't there. */
const denial = /暂无|暂时|没有|未上榜|虚位以待|尚未|无记录|(^|\D)0\/\d|[×x：] ?0$/;

interface Turn {
  readonly name: string;
  /** Whether he no longer sees what he has pressed. */
  readonly isAway?: boolean;
  readonly run: () => void;
}

/** Another entry that can be chosen. */
function otherIn(list: UiListBase): number | undefined {
  const { length, selectedIndex } = list;
  const others = Array.from({ length }, (_, by) => (Math.max(0, selectedIndex) + by) % length);
  return others.find((place) => {
    const entry = list.array.get(place)!;
    return place !== selectedIndex && (list instanceof UITab ? entry.isOpen : entry.data !== null);
  });
}

/** Numbers may still be rolling. */
const readOn = (screen: BaseDialog) => textsOf([screen]).filter((text) => !/^[\d.万亿]+(\/|$)/.test(text));

function redraw(node: Sprite & { ApplyRefresh?(): void }): void {
  if (!node.visible) return;
  node.ApplyRefresh?.();
  for (const child of node.children) redraw(child);
}

// Each in a game of its own: what the client has heard elsewhere would hide what an answer doesn't bring.
test.each(pages)(
  'an answer that comes late leaves the player where he has turned to, from $name on',
  async (dialog) => {
    vi.spyOn(UILabel.prototype, 'setNumberLerp').mockImplementation(function (this: UILabel, text) {
      this.text = text;
    });
    const whereabouts = new Whereabouts();
    const opener = PageOpener.enter(demo);
    const { server, stage } = opener.game;
    const tried = new Set<string>();
    const found = new Set<string>();

    const pass = (frames: number) => {
      for (let frame = 0; frame < frames; frame++) {
        stage.frame(50);
        vi.setSystemTime(engine.clock.now());
      }
    };

    const turnsOn = (screen: BaseDialog): Turn[] => {
      const choices = whereabouts.choicesOn(screen).flatMap(({ list, box }): Turn[] => {
        const place = otherIn(list);
        if (place === undefined) return [];
        const choose = () => {
          list.selectedIndex = place;
        };
        return [{ name: `choosing in ${box.name}`, isAway: list instanceof UITab, run: choose }];
      });
      const arrows = controlsOf(screen).filter(({ kind }) => /(left|right|next|prev|arrow)(btn|img)?$/i.test(kind));
      return [
        ...choices,
        ...arrows.map(({ kind, x, y }) => ({ name: `tapping on ${kind}`, run: () => stage.tapAt(x, y) })),
        { name: 'scrolling', run: () => {} },
        { name: 'leaving', isAway: true, run: () => screen.close() },
      ];
    };

    /** What stands on a screen, but is gone when it is drawn anew. */
    const staleOn = (screen: BaseDialog): string[] => {
      const stayed = readOn(screen);
      redraw(screen);
      pass(2);
      const wanted = screen.destroyed ? stayed : readOn(screen);
      const old = stayed.filter((text) => !wanted.includes(text));
      return old.length > 0 ? [`leaves ${old.slice(0, 3)} on ${screen.name}`] : [];
    };

    /** The player turns to something else, and then the answers come to what he has asked for before. */
    const turnTo = ({ run, isAway }: Turn, answers: number, isSpent: boolean): string[] => {
      engine.pointer.replaceClick(run);
      pass(6);
      const screen = screenBefore();
      if (!screen) return [];
      for (const bar of barsIn(screen)) bar.value = bar.inRange(bar.value + 60);
      pass(2);
      const look = whereabouts.note(screen);
      server.finish(answers);
      pass(8);
      // What he has got for it is shown in any case.
      const mayOpen = isSpent || !isAway;
      const moved = look().filter((what) => !mayOpen || !what.startsWith('opens'));
      return screen.destroyed || !screen.visible ? moved : [...moved, ...staleOn(screen)];
    };

    /** Returns whether there is more to turn to after a press on the control. */
    const tryOut = ({ kind, x, y }: Control, place: number): boolean => {
      pass(8);
      const before = server.requests.length;
      server.delayMs = 60_000;
      stage.tapAt(x, y);
      pass(2);
      const asked = server.requests.slice(before);
      const screen = screenBefore();
      const turn = asked.length > 0 && screen ? turnsOn(screen)[place] : undefined;
      const isSpent = asked.some((request) => request.isSpending());
      for (const what of turn ? turnTo(turn, server.held, isSpent) : [])
        found.add(`${kind}, then ${turn!.name}: ${what}`);
      server.delayMs = 0;
      server.finish();
      pass(8);
      return turn !== undefined;
    };

    const tryNext = (page: Page, data: unknown): boolean => {
      const controls = opener.open(page, data).flatMap(controlsOf);
      const control = controls.find(({ kind }) => !tried.has(kind));
      if (!control) return false;
      tried.add(control.kind);
      for (let place = 0; tryOut(control, place); place++) {
        opener.close();
        opener.open(page, data);
      }
      return true;
    };

    for (const [page, data] of opener.withData([dialog])) {
      while (tryNext(page, data)) opener.close();
      opener.close();
      whereabouts.forget();
    }
    await arrive(stage);
    // Mounts train for hours.
    forgetRole();
    expect([...found].filter((one) => !rightful.some(([what]) => what.test(one)))).toEqual([]);
  },
);

test.each(pages)('$name denies nothing before the server has told of it', async ({ event }) => {
  const game = demo.enter();
  const { server, stage } = game;
  const denied: string[] = [];
  const look = () => {
    const early = textsOf(openDialogs()).filter((text) => denial.test(text));
    // Answers may lead to further questions.
    for (let times = 0; times < 3; times++) {
      server.finish();
      stage.wait(150);
    }
    const truth = textsOf(openDialogs());
    denied.push(...early.filter((text) => !truth.includes(text)));
  };
  const turnPages = pageTurner(game);
  server.delayMs = 60_000;
  turnPages(() => game.raise(event, sampleFor(event, game.player) as never), look);
  server.delayMs = 0;
  await arrive(stage);
  expect(denied).toEqual([]);
});
