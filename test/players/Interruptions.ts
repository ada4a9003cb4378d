import { vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { Successor } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import type { Message } from '#core/net/codec';
import { doings } from '#core/net/Doings';
import { sampleFor } from '#demo/play/sampleFor';
import { engine } from '#engine/Engine';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { DemoGame } from '../demoGame.ts';
import { openDialogs } from '../screens/openPages.ts';

/** By then a box has opened and shows what was in it, and what has waited is there. */
const restMs = 2500;

/** What the player does when something else comes. */
const occupations: readonly ((game: DemoGame) => void)[] = [
  (game) => game.raise(ModuleCommand.OPEN_BAG_DIALOG),
  () => void TipsUtil.showDialog(null, '？'),
  (game) =>
    game.raise(
      ModuleCommand.OPEN_FIGHT_DIALOG,
      ...(sampleFor(ModuleCommand.OPEN_FIGHT_DIALOG, game.player) as [never]),
    ),
];

/**
 * Remembers which messages have opened a dialog, and tells them once more when nobody has asked: then they cover nothing,
 * come afterwards, and once.
 */
export class Interruptions {
  private readonly game: DemoGame;
  /** The latest message of each kind, and those that have opened something. */
  private readonly told: ReadonlyMap<number, Message>;
  private readonly opening = new Map<number, Message>();

  constructor(game: DemoGame) {
    this.game = game;
    this.told = game.server.rememberLatest();
    const { told, opening } = this;
    let heard = 0;
    const { hear } = doings;
    vi.spyOn(doings, 'hear').mockImplementation((command, tell) => {
      heard = command;
      hear.call(doings, command, tell);
      heard = 0;
    });
    const { open } = BaseDialog.prototype;
    vi.spyOn(BaseDialog.prototype, 'open').mockImplementation(function (this: BaseDialog, ...options) {
      const message = told.get(heard);
      if (message) opening.set(heard, message);
      open.apply(this, options);
    });
  }

  /** The interruptions that come where they shouldn't, or don't come. */
  find(): string[] {
    return [...this.opening.values()].flatMap((message) => {
      const alone = this.hear(message);
      this.clear();
      if (alone.length === 0) return [];
      return occupations.flatMap((occupy) => this.interrupt(message, occupy, alone));
    });
  }

  private interrupt(message: Message, occupy: (game: DemoGame) => void, alone: readonly BaseDialog[]): string[] {
    engine.pointer.replaceClick(() => occupy(this.game));
    this.game.stage.wait(restMs);
    const [{ name }] = openDialogs().slice(-1) as [BaseDialog];
    const over = this.hear(message);
    this.leave();
    const after = openDialogs().map(({ name }) => name);
    this.clear();
    const what = `${message.constructor.name} over ${name}:`;
    if (over.length > 0) return [`${what} ${over.map(({ name }) => name)} at once`];
    // What somebody has only wanted to look up doesn't come later.
    const wanted = alone.filter(({ isLookup }) => !isLookup).map(({ name }) => name);
    return String(after) === String(wanted) ? [] : [`${what} ${after} afterwards instead of ${wanted}`];
  }

  /** What has opened. */
  private hear(message: Message): BaseDialog[] {
    const before = openDialogs();
    this.game.server.push(message);
    this.game.stage.wait(restMs);
    return openDialogs().filter((one) => one.mouseEnabled && !one._hold_ && !before.includes(one));
  }

  private leave(): void {
    LayerManager.destroyMap(Successor.NoFight);
    this.game.closeDialogs();
    this.game.stage.wait(restMs);
  }

  private clear(): void {
    do this.leave();
    while (openDialogs().length > 0);
  }
}
