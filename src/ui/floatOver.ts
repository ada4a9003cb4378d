import { GameValues } from '#core/GameValues';
import { screenInFront } from '#core/sight';
import type { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import type { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { freestOf, takenPlaces } from './freePlaces.ts';

/**
 * The rule for news that float by over a screen: they stand where they hide the least of what is to be read or pressed
 * there, and give way to a window. When they may come says `floatBy`.
 */

/** Going so many pixels farther is as bad as one for the words of guides, which belong to a place. */
const pixelsLikeOne = 10;

/** How far up or down news go from an area, which is in their own coordinates: the nearest way that hides the least. */
export function wayToFreePlace(news: Sprite, area: Rectangle, ways: readonly number[]): number {
  const moved = (way: number) => new Rectangle(area.x, area.y + way, area.width, area.height);
  return freestOf(ways, takenPlaces(news), moved, (way) => Math.abs(way) / pixelsLikeOne);
}

/** Lets news leave as soon as a window opens over them. What only comes to light as another one closes is none. */
export function giveWayToWindows(news: Sprite, leave: () => void): void {
  const below = new Set<Sprite>(dialogs.children);
  const isWindow = (front: Dialog | null) => front !== null && !below.has(front) && !GameValues.isPlace(front);
  news.timer.frameLoop(1, news, () => isWindow(screenInFront()) && leave());
}
