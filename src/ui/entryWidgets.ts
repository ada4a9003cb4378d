import type { BaseView } from './dialogs/BaseView.ts';

/** A small entry in the city and on the idle screen that shows what its feature has the player do now. */
export interface EntryWidget extends BaseView {
  /** Shows the present task, or hides when there is none. */
  showTask(): void;
}

/** Features put theirs in here at start-up, with the height of its upper edge above the foot of the city. */
export const entryWidgets: { readonly create: () => EntryWidget; readonly height: number }[] = [];
