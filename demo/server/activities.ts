import type { Answers, Player } from './World.ts';

export interface ActivityRule {
  /** The place among the tabs; lower numbers come first. */
  readonly order?: number;
  /** The level from which the player is told of the activity. */
  readonly level?: number;
  /** For how many days it runs, counted from the player's first visit. */
  readonly days?: number;
  /** The activity begins so many seconds after the player has entered, so that he sees it happen. */
  readonly beginsAfter?: number;
  /** For an activity that comes again and again: whether it runs now. */
  readonly isOn?: () => boolean;
  /** When it ends, in server seconds. */
  readonly endsAt?: () => number;
  /** What players are told when they open it, beside its end. */
  readonly info?: (player: Player, end: number) => Answers;
  /** Whether the player can take a reward. */
  readonly isWaiting?: (player: Player) => boolean;
}

export interface Activity extends ActivityRule {
  readonly bigType: number;
  readonly subType: number;
}

/** The activities of all features. */
export const activities: Activity[] = [];

/** The row of an activity's tab, whose picture has the activity's number. */
export const activityTab = (subType: number, { order = 50 }: ActivityRule) => [
  { id: subType, sort: order, skin: String(subType), icon_id: '' },
];
