import type { Player } from '../server/World.ts';
import type { Price } from './costs.ts';

/** What running events add to the spoils of each won pass of the campaign. */
export const eventSpoils: ((player: Player) => readonly Price[])[] = [];

/** The same for each quick fight. */
export const quickFightSpoils: ((player: Player) => readonly Price[])[] = [];
