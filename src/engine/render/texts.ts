import { inkBounds } from '../text/drawText.ts';
import type { TextLayout } from '../text/TextLayout.ts';
import { type TextOwner, TextPage, type TextSpot } from './TextPage.ts';

const pageSize = 1024;
/** Larger texts are cut into parts, each with its own spot: a line may be longer than any picture on the card. */
const [partWidth, partHeight] = [1000, 508];

const pages: TextPage[] = [];

/** Texts that are drawn on the graphics card. */
export const texts = {
  /** Makes room for a text, as one spot or as several that join. */
  place(layout: TextLayout, resolution: number, owner: TextOwner): TextSpot[] {
    const spots: TextSpot[] = [];
    if (layout.runs.length === 0) return spots;
    const ink = inkBounds(layout);
    const start = Math.floor(ink.x * resolution);
    const right = Math.ceil(ink.right * resolution);
    const bottom = Math.ceil(ink.bottom * resolution);
    for (let top = Math.floor(ink.y * resolution); top < bottom; top += partHeight) {
      const height = Math.min(partHeight, bottom - top);
      for (let left = start; left < right; left += partWidth) {
        const width = Math.min(partWidth, right - left);
        spots.push(placeSpot({ owner, layout, resolution, left, top, width, height }));
      }
    }
    return spots;
  },

  remove(spot: TextSpot): void {
    const { page } = spot;
    page.remove(spot);
    // The last page stays: a single label that changes at every frame would make it anew each time.
    if (!page.isEmpty || pages.length === 1) return;
    pages.splice(pages.indexOf(page), 1);
    page.texture.destroy(true);
  },

  /** Draws every text anew, for another resolution of the screen. */
  refresh(): void {
    const owners = new Set(pages.flatMap((page) => page.spots).map(({ owner }) => owner));
    for (const owner of owners) owner.followContent();
  },

  /** Draws what was placed since the last frame. */
  draw(): void {
    for (const page of pages) page.drawWaiting();
  },
};

function placeSpot(wanted: Omit<TextSpot, 'page' | 'x' | 'y'>): TextSpot {
  const spot = { ...wanted, x: 0, y: 0 } as TextSpot;
  if (pages.some((page) => page.add(spot))) return spot;
  const page = new TextPage(pageSize);
  pages.push(page);
  page.add(spot);
  return spot;
}
