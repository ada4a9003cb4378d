import * as monuments from '#demo/art/monuments';
import { palette } from '#demo/art/palette';
import { spiritTerrace } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import { pictures } from '../catalogue.ts';

/** The beasts of the client's numbers: tiger, tortoise, dragon and phoenix. The unicorn has a picture of its own. */
const guardians = [1, 3, 0, 2];

export default [
  pictures('heroTuTeng', {
    'img_{1-12}': (totem) => monuments.totem({ seed: totem, size: 300, guardian: guardians[totem - 1] }),
    ground: () => plate.pedestal({ width: 280, height: 112 }),
    veil: () => plate.band(palette.ink, { width: 220, height: 50 }),
  }),
  pictures('res/ui/heroTuTeng', {
    'bg.jpg': () => spiritTerrace(),
  }),
];
