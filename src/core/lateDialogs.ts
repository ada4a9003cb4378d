import { reasonOf } from '#engine/core/faults';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import type { GameDialog } from './GameDialog.ts';
import { hooks } from './hooks.ts';
import { askToTryAgain } from './net/askToTryAgain.ts';
import { doings } from './net/Doings.ts';

// biome-ignore lint/suspicious/noExplicitAny: what a dialog is made with is between it and its open event
export type DialogClass = new (...args: any[]) => GameDialog;

const betweenScriptsMs = 2000;
/** How long to wait after a failure before the next try, if nobody waits for the script. */
const tryAgainMs = 10_000;

type Dialogs = Readonly<Record<string, DialogClass>>;

/** The dialogs of a feature, which come together. */
class LateScript {
  static readonly all: LateScript[] = [];
  dialogs: Dialogs | null = null;
  private readonly load: () => Promise<Dialogs>;
  private coming: Promise<boolean> | null = null;
  private failedAt = Number.NEGATIVE_INFINITY;

  /**
   * Whether the script also comes by itself, when nothing else loads. One that most players never need has to be asked
   * for.
   */
  readonly isForAll: boolean;

  constructor(load: () => Promise<Dialogs>, isForAll: boolean) {
    this.load = load;
    this.isForAll = isForAll;
    LateScript.all.push(this);
  }

  /** Returns whether it is there in the end. What could not be had is asked for anew the next time. */
  arrive(): Promise<boolean> {
    this.coming ??= this.load().then(
      (dialogs) => {
        this.dialogs = dialogs;
        return true;
      },
      (error) => {
        console.error(`Dialogs can't be loaded: ${reasonOf(error)}`);
        this.coming = null;
        this.failedAt = engine.clock.now();
        return false;
      },
    );
    return this.coming;
  }

  /** Whether the script is there, or worth another try. */
  readonly isDue = (): boolean =>
    this.dialogs !== null || (this.coming === null && engine.clock.now() >= this.failedAt + tryAgainMs);
}

/** Stands for a dialog whose script may not be there yet. Controllers register and open it like any other. */
export class LateDialog<Type extends DialogClass = DialogClass> {
  readonly name: string;
  private readonly script: LateScript;
  private opening: (() => void) | null = null;
  /** Whether the player has tapped to open it, and so sees that he has to wait. */
  private isAwaited = false;
  /** The number of the latest press that has asked for it. */
  private press = 0;

  constructor(name: string, script: LateScript) {
    this.name = name;
    this.script = script;
  }

  /** None before the script is there. */
  get type(): Type | null {
    return (this.script.dialogs?.[this.name] as Type | undefined) ?? null;
  }

  get isComing(): boolean {
    return this.opening !== null;
  }

  /**
   * Opens the dialog when its script has come, with what it was first asked for. A player who has tapped for it sees
   * that he has to wait, or that loading has failed; if he turns to something else meanwhile, it doesn't open any more.
   */
  async openLater(openNow: () => void): Promise<void> {
    if (hooks.tips.awaitScript(this.script.isDue)) {
      this.script.arrive();
      return;
    }
    const isAwaited = !doings.comesByItself;
    if (isAwaited) this.press = engine.pointer.releases;
    // Shown again for a second tap: the waiting sign may have timed out while the script still loads.
    if (isAwaited) hooks.connection.waiting.Show(true);
    if (this.opening && (this.isAwaited || !isAwaited)) return;
    this.isAwaited = isAwaited;
    const open = doings.postponed(openNow);
    this.opening = open;
    const isThere = await this.script.arrive();
    // Meanwhile `giveUp` may have cancelled this opening, or another one may have replaced it.
    const isMeant = this.opening === open;
    if (isMeant) this.opening = null;
    if (isAwaited) this.endWait(isMeant, isThere, open);
    else if (isMeant && isThere) open();
    // The server has sent what it shows, and won't do so again.
    else if (isMeant) engine.timer.once(tryAgainMs, this, open);
  }

  private endWait(isMeant: boolean, isThere: boolean, open: () => void): void {
    hooks.connection.waiting.Close();
    const isWanted = isMeant && !doings.hasTurnedSince(this.press);
    if (isWanted && isThere) {
      open();
      return;
    }
    // The dialog may have been one of the pop-ups that open one after another: the next one takes its turn.
    hooks.tips.clearPopUpWindows();
    if (isWanted) askToTryAgain();
  }

  /** Cancels an opening that still waits for the script. */
  giveUp(): void {
    this.opening = null;
    engine.timer.clearAll(this);
  }
}

/**
 * Dialogs that come in a script of their own, when the first of them is opened or when nothing else loads:
 *
 *     const { TreasureDialog, TreasureDescDialog } = lateDialogs(() => import('./dialogs.ts'));
 *
 * The script holds whatever only they need, their scenes included: what others import comes with the others. One that
 * isn't for all players comes only when it is asked for.
 */
export function lateDialogs<All extends Dialogs>(
  load: () => Promise<All>,
  isForAll = true,
): { readonly [Name in keyof All]: LateDialog<All[Name]> } {
  const script = new LateScript(load, isForAll);
  const made: Record<string, LateDialog> = {};
  const get = (_: object, name: string) => {
    made[name] ??= new LateDialog(name, script);
    return made[name];
  };
  return new Proxy(made, { get }) as { [Name in keyof All]: LateDialog<All[Name]> };
}

/** Brings one script after the other while the player is in the game and nothing else loads. */
export function loadScriptsAhead(): void {
  const loadNext = () => {
    if (!hooks.connection.isLoginComplete() || loader.isLoading) return;
    const missing = LateScript.all.filter(({ isForAll, dialogs }) => isForAll && !dialogs);
    if (missing.length === 0) engine.timer.clear(LateScript, loadNext);
    else missing.find(({ isDue }) => isDue())?.arrive();
  };
  engine.timer.loop(betweenScriptsMs, LateScript, loadNext);
}

/** All of them at once. */
export async function loadAllScripts(): Promise<void> {
  await Promise.all(LateScript.all.map((script) => script.arrive()));
}
