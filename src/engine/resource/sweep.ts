import { engine } from '../Engine.ts';
import { liveResources, type Resource } from './Resource.ts';

const unusedGraceMs = 30_000;

interface SweepOptions {
  /** At most so many are destroyed in one go. */
  limit?: number;
  /** Resources that stay although nobody uses them. */
  keeps?: (resource: Resource) => boolean;
}

/**
 * Destroys resources that nobody has used for a while, and returns how many. To be called again and again: the
 * time counts from the first sweep that found a resource unused.
 */
export function sweepResources({ limit = Number.POSITIVE_INFINITY, keeps }: SweepOptions = {}): number {
  const now = engine.clock.frameTime;
  let destroyed = 0;
  for (const resource of liveResources) {
    if (destroyed >= limit) break;
    if (resource.lock || resource.referenceCount > 0) {
      resource.unusedSince = 0;
      continue;
    }
    if (!isDue(resource, now) || keeps?.(resource)) continue;
    resource.destroy();
    destroyed++;
  }
  return destroyed;
}

function isDue(resource: Resource, now: number): boolean {
  if (resource.isClone) return resource.url === '' || !resource.toCache();
  if (resource.unusedSince === 0) resource.unusedSince = now;
  return now - resource.unusedSince > unusedGraceMs;
}
