import type { Chart } from './XingTuDataCenter.ts';

export interface Place {
  readonly x: number;
  readonly y: number;
}

/** Where the points of a chart stand on its picture, by their ids: `{101,320,80}|{102,410,130}`. */
export function placesOf({ posList }: Chart): Map<number, Place> {
  const cells = posList.matchAll(/\{(\d+),(-?[\d.]+),(-?[\d.]+)\}/g);
  return new Map([...cells].map(([, id, x, y]) => [Number(id), { x: Number(x), y: Number(y) }]));
}
