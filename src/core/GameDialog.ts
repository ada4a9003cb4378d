import type { Dialog } from '#engine/ui/Dialog';

/** What controllers and layers ask of a screen beyond what every dialog of the engine has. */
export interface GameDialog extends Dialog {
  /** Survives closing all dialogs. */
  readonly _hold_: boolean;
  /** Its close event only takes it off the screen. */
  readonly isSingle: boolean;
  /** Covers all that lies below it. */
  readonly isFullScreen: boolean;
  open(closeOther?: boolean, param?: unknown, isModal?: boolean): void;
  /** Runs at each opening, with what the open event carries. */
  onOpen(param?: unknown): void;
  /** Comes back to the screen, or leaves it for a while. */
  onFront(param?: unknown): void;
  onBack(): void;
}
