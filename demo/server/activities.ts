import type { Answers, Player } from './World.ts';

export interface ActivityRule {
  /** Place among the tabs; lower ones come first. */
  readonly order?: number;
  /** Of the lord, from which he hears of it. */
  readonly level?: number;
  /** How many days it runs, counted from the player's first visit. */
  readonly days?: number;
  /** It begins so many seconds after the player has come: he sees it happen. */
  readonly beginsAfter?: number;
  /** It comes again and again: whether this is such a time. */
  readonly isOn?: () => boolean;
  /** When it ends this time, in server seconds. */
  readonly endsAt?: () => number;
  /** What players get who open it; they also learn when it ends. */
  readonly info?: (player: Player, end: number) => Answers;
  /** Whether something waits to be taken. */
  readonly isWaiting?: (player: Player) => boolean;
}

export interface Activity extends ActivityRule {
  readonly bigType: number;
  readonly subType: number;
}

/** Of all features. */
export const activities: Activity[] = [];

/** Its tab has a picture with its number. */
export const activityTab = (subType: number, { order = 50 }: ActivityRule) => [
  { id: subType, sort: order, skin: String(subType), icon_id: '' },
];
