import type { Dialog } from '#engine/ui/Dialog';

/** How the wide layout treats a dialog: a static field of its class, `wideLayout`. */
export interface WideLayout {
  /** Draws borders at its sides. Left out, a dialog has them if it has a ground. */
  readonly hasSides?: boolean;
  /** Its ground covers the whole stage. */
  readonly coversStage?: boolean;
  /** What lies beside it is veiled. */
  readonly isVeiled?: boolean;
  /** Players walk through it rather than read it: it has the whole width, and stays when the main tab changes. */
  readonly isPlace?: boolean;
  /** In every layout, it leaves the chat's button in view, as places do. */
  readonly leavesChat?: boolean;
}

/** What controllers and layers ask of a screen beyond what every dialog of the engine has. */
export interface GameDialog extends Dialog {
  /** Survives closing all dialogs. */
  readonly _hold_: boolean;
  /** Stays in sight while others are hidden. */
  _visible_?: boolean;
  /** Its close event only takes it off the screen. */
  readonly isSingle: boolean;
  /** It came by itself, and opens when the player is free. */
  readonly isWaiting: boolean;
  /** The player has confirmed it, and the server hasn't heard of that yet. */
  readonly isGoing?: boolean;
  /** Covers all that lies below it. */
  readonly isFullScreen: boolean;
  /** A small menu on it waits for a choice. */
  readonly isMenuOpen?: boolean;
  /** Something is decided there that the player watches, such as the fight for a city. */
  readonly isWatched?: boolean;
  /** It closes when the player goes from it to where an item comes from. */
  readonly isLeftForItems?: boolean;
  /** How high above the lower edge the way into the chat stands there, if its usual place is taken. */
  readonly chatHeight?: number;
  /** Others write to the player there: nothing floats over their words. */
  readonly isTalk?: boolean;
  /** A light or digits still run there for what the player has just won. */
  readonly isInSuspense?: boolean;
  /** Whether the event that it belongs to has ended, also after it has closed: then no way leads back to it. */
  isEventOver?: () => boolean;
  /** Returns what opens it anew at the page that it shows now. */
  wayHere?: () => () => void;
  /** What it would have to be opened with to show the page that the player sees, if not the same as it was. */
  readonly pageParam?: unknown;
  /** The tab that the player sees: one who comes back finds it again, unless `pageParam` names the page. */
  chosenTab?: number | undefined;
  open(closeOther?: boolean, param?: unknown, isModal?: boolean, isAwaited?: boolean): void;
  /** Runs at each opening, with what the open event carries. */
  onOpen(param?: unknown): void;
  /** Comes back to the screen, or leaves it for a while. */
  onFront(param?: unknown): void;
  onBack(): void;
}
