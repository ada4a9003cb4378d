import { commanderGear } from './commanderGear.ts';
import { heroGear } from './heroGear.ts';
import { lordGear } from './lordGear.ts';
import type { Grades } from './materials.ts';
import { stones } from './stones.ts';

/** Gear by its kind, each in up to six grades. */
export const gear: Readonly<Record<string, Grades>> = { ...heroGear, ...lordGear, ...commanderGear, ...stones };
