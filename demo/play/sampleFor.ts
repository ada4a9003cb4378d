import type { EventName } from '#core/EventData';
import type { Player } from '../server/World.ts';
import { features } from '../world/features.ts';
import { withItems } from './withItems.ts';

const samples = new Map(features.flatMap(({ openings }) => [...openings]));

/** The sample data with which a feature lets its dialog be opened. */
export const sampleFor = (event: EventName, player: Player): unknown => withItems(samples.get(event)?.(player) ?? null);
