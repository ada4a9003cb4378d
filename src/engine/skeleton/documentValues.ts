import type { ConstraintData } from './SkeletonData.ts';
import type { DocumentIk, DocumentTransform } from './SkeletonDocument.ts';

/** What the parts of a document refer to by name, and where the reader notes what it leaves out. */
export interface DocumentNames {
  bones: Map<string, number>;
  slots: Map<string, number>;
  constraints: Map<string, ConstraintData>;
  /** Attachments by skin, slot and name; see `attachmentKey`. */
  attachments: Map<string, number>;
  warn(message: string): void;
}

export const attachmentKey = (skin: string, slot: string, name: string) => `${skin}\n${slot}\n${name}`;

/** "rrggbb" or "rrggbbaa" as numbers from 0 to 1; white where nothing is given. */
export function readColor(text = 'ffffffff'): [number, number, number, number] {
  const part = (at: number) => Number.parseInt(text.slice(at, at + 2) || 'ff', 16) / 255;
  return [part(0), part(2), part(4), part(6)];
}

const flag = (value: boolean | undefined) => (value ? 1 : 0);

/** The numbers of a constraint that animations can move, in the order in which they lie. */
export function ikNumbers({ mix = 1, bendPositive = true, compress, stretch }: Partial<DocumentIk>): number[] {
  return [mix, bendPositive ? 1 : -1, flag(compress), flag(stretch)];
}

export function transformNumbers(constraint: Partial<DocumentTransform>): number[] {
  const { rotateMix = 1, translateMix = 1, scaleMix = 1, shearMix = 1 } = constraint;
  return [rotateMix, translateMix, scaleMix, shearMix];
}
