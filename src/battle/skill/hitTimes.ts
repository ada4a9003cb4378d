import { ConfigManager } from '#core/config/ConfigManager';

/** One of the moments at which an effect hurts. */
export interface HitPart {
  /** Ms after the one before it. */
  delay: number;
  /** How much of the whole hurt has been felt before it and with it, in percent. */
  from: number;
  to: number;
}

/** Reads cells like `{300,50}|{200,50}`. */
export function hitParts(cell: string): HitPart[] {
  let felt = 0;
  return [...cell.matchAll(/(\d+)\s*,\s*(\d+)/g)].map(([, delay, percent]) => {
    const from = felt;
    felt += Number(percent);
    return { delay: Number(delay), from, to: felt };
  });
}

/** What a part has of a whole number. Nothing is lost between the parts: together they have all of it. */
export function shareOf(value: number, { from, to }: Pick<HitPart, 'from' | 'to'>): number {
  const felt = (percent: number) => Math.trunc((value * percent) / 100);
  return felt(to) - felt(from);
}

/** How long after an effect's appearance, or after its flight, it hits for the first time. */
export function firstDelayHarm(effectId: number): number {
  return hitParts(ConfigManager.cfg_client_p6_effectCache.get(effectId)?.delay_harm ?? '')[0]?.delay ?? 0;
}
