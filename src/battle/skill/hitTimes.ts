import { ConfigManager } from '#core/config/ConfigManager';

/** One of the moments at which an effect hurts. */
export interface HitPart {
  /** Ms after the one before it. */
  delay: number;
  /** Its part of the whole hurt, in percent. */
  percent: number;
}

/** Reads cells like `{300,50}|{200,50}`. */
export function hitParts(cell: string): HitPart[] {
  const pairs = cell.matchAll(/(\d+)\s*,\s*(\d+)/g);
  return [...pairs].map(([, delay, percent]) => ({ delay: Number(delay), percent: Number(percent) }));
}

/** How long after an effect's appearance, or after its flight, it hits for the first time. */
export function firstDelayHarm(effectId: number): number {
  return hitParts(ConfigManager.cfg_client_p6_effectCache.get(effectId)?.delay_harm ?? '')[0]?.delay ?? 0;
}
