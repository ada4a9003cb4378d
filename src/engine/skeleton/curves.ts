/** A key's curve: an index into the list of curves, moved up by the two that need no handles. */
export const Curve = { Linear: 0, Stepped: 1, First: 2 } as const;

const steps = 32;

/** The curves of a skeleton as tables, so that a share of the time gives the share of the way without a search. */
export function sampleCurves(handles: Float32Array): Float32Array {
  const count = handles.length / 4;
  // One number more, as the last step looks one ahead.
  const tables = new Float32Array(count * (steps + 1) + 1);
  for (let curve = 0; curve < count; curve++) {
    const [x1, y1, x2, y2] = handles.subarray(curve * 4, curve * 4 + 4) as unknown as [number, number, number, number];
    for (let step = 0; step <= steps; step++) {
      tables[curve * (steps + 1) + step] = bezier(y1, y2, solve(x1, x2, step / steps));
    }
  }
  return tables;
}

/** The share of the way at a share of the time between two keys. */
export function eased(tables: Float32Array, curve: number, share: number): number {
  if (curve === Curve.Linear) return share;
  if (curve === Curve.Stepped) return 0;
  const place = share * steps;
  const step = Math.floor(place);
  const at = (curve - Curve.First) * (steps + 1) + step;
  return tables[at] + (tables[at + 1] - tables[at]) * (place - step);
}

/** A curve from 0 to 1 with two handles. */
function bezier(first: number, second: number, t: number): number {
  const rest = 1 - t;
  return 3 * rest * rest * t * first + 3 * rest * t * t * second + t * t * t;
}

/** Where on the curve its x is the given one; x only grows, as handles lie between both ends. */
function solve(x1: number, x2: number, x: number): number {
  let low = 0;
  let high = 1;
  for (let i = 0; i < 24; i++) {
    const middle = (low + high) / 2;
    if (bezier(x1, x2, middle) < x) low = middle;
    else high = middle;
  }
  return (low + high) / 2;
}
