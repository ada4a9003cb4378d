import type { EventName } from '#core/DispatchManager';
import type { Player } from '../server/World.ts';
import { features } from '../world/features.ts';
import { withItems } from './withItems.ts';

/** What the dialog's feature opens it with for a look. */
export function sampleFor(event: EventName, player: Player): unknown {
  const sample = features.flatMap(({ openings }) => openings.get(event) ?? [])[0];
  return withItems(sample?.(player) ?? null);
}
