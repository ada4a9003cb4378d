import { entryOf } from '#engine/core/entryOf';
import { ColorFilter, darkFilter, type Filter, GlowFilter } from '#engine/display/Filter';
import type { Label } from '#engine/ui/Label';

const glows = new Map<string, readonly Filter[]>();

/** Filters that many nodes share: two that look alike hold the same one. */
export class FilterUtil {
  /** Leaves red alone of all colours. */
  static readonly redFilter: readonly Filter[] = [
    new ColorFilter([...[1, 0, 0, 0, 0], ...[0, 0, 0, 0, 0], ...[0, 0, 0, 0, 0], ...[0, 0, 0, 1, 0]]),
  ];

  /** Turns sunshine into a cold, clouded night. */
  static readonly nightFilter: readonly Filter[] = [
    new ColorFilter([
      ...[0.08, 0.15, 0.02, 0, 12],
      ...[0.1, 0.19, 0.03, 0, 18],
      ...[0.13, 0.25, 0.04, 0, 28],
      ...[0, 0, 0, 1, 0],
    ]),
  ];

  /** As under a veil, for whatever has an outline of its own: a dark rectangle over it would miss its corners. */
  static readonly veilFilter: readonly Filter[] = [darkFilter];

  static getGlow(color: string, blur = 1, offsetX = 1, offsetY = 1): readonly Filter[] {
    const name = [color, blur, offsetX, offsetY].join();
    return entryOf(glows, name, () => [new GlowFilter(color, blur, offsetX, offsetY)]);
  }

  /** Gives labels a glow in the place of their outline. */
  static setLabelGlow(labels: Label | readonly Label[], color: string, blur = 1, offsetX = 1, offsetY = 1): void {
    for (const label of [labels].flat() as Label[]) {
      label.stroke = 0;
      label.filters = FilterUtil.getGlow(color, blur, offsetX, offsetY);
    }
  }
}
