import { engine } from '#engine/Engine';

/** By cell: which of its sounds was heard last, and in which frame. */
const heard = new Map<string, { place: number; frame: number }>();

/** A cell may name several sounds for the same blow. Each takes its turn; blows that fall together sound as one. */
export function soundInTurn(cell: string): string {
  const names = cell.split('|');
  if (names.length === 1) return cell;
  const { frame } = engine.clock;
  const last = heard.get(cell) ?? { place: -1, frame: -1 };
  const place = last.frame === frame ? last.place : (last.place + 1) % names.length;
  heard.set(cell, { place, frame });
  return names[place]!;
}
