import { heroGear } from './heroGear.ts';
import type { Grades } from './materials.ts';

/** Gear in six grades, by its kind. */
export const gear: Readonly<Record<string, Grades>> = { ...heroGear };
