import { Point } from '#engine/geom/Point';

/** The cells lie around a square, six on each side, clockwise from its lower left corner. */
export const cellCount = 24;
const perSide = 6;
const pitch = 97;
const middle = 350;
const [near, far] = [middle - 3 * pitch, middle + 3 * pitch];
/**
 * Where the player stands before his first step: outside, below the first cell, as his throws begin to count with that
 * one.
 */
const start = new Point(near, far + 80);
const feet = 30;

/** The middle of a cell, counted from 1. */
export function placeOf(position: number): Point {
  const along = ((position - 1) % perSide) * pitch;
  return [
    new Point(near, far - along),
    new Point(near + along, near),
    new Point(far, near + along),
    new Point(far - along, far),
  ][Math.floor((position - 1) / perSide)];
}

export function feetOn(position: number): Point {
  const { x, y } = position > 0 ? placeOf(position) : start;
  return new Point(x, y + feet);
}
