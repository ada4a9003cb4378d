import type { Message } from '#core/net/codec';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { DemoGame } from '../demoGame.ts';

/** What is wrong, in a few words; the walk adds where. */
export type Faults = readonly string[];

/** What has come of a tap at once. */
interface Tap {
  /** What was tapped on: its dialog, then the names on the way to it. */
  readonly control: string;
  readonly opened: readonly BaseDialog[];
  readonly requests: readonly Message[];
  /** What floats by. */
  readonly told: readonly string[];
}

/** Looks at every screen as the walk comes by. */
export interface Observer {
  /**
   * A page stands there, with whatever lies over it, and nothing may be changed. Dialogs come here with each of their tabs,
   * first in the usual world, then in one where all tables, texts and numbers are as full as they may become.
   */
  onPage?(): Faults;
  /** A dialog is open once more, for those who scroll in it or draw it anew. */
  onOpen?(dialog: BaseDialog): Faults;
  /** A dialog that was open before is open again, and the server's answers are still on their way. */
  onSlowLine?(dialog: BaseDialog): Faults;
  /** One of its controls has been tapped on; each kind of them is once, in a game where taps may change what they like. */
  onTap?(tap: Tap): Faults;
  /** All screens of the wing have been seen. */
  onEnd?(): Faults;
}

/** Made anew for each walk. */
export type ObserverFor = (game: DemoGame, isFull: boolean) => Observer;
