import type { SizeGrid } from '../display/Graphics.ts';

/** Reads "top,right,bottom,left"; a fifth number 1 repeats the middle of the picture instead of stretching it. */
export function parseSizeGrid(text: string): SizeGrid | null {
  if (!text) return null;
  const [top = 0, right = 0, bottom = 0, left = 0, repeat = 0] = text.split(',').map(Number);
  return { top, right, bottom, left, tile: repeat === 1 };
}
