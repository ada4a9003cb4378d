import { landscape } from '#demo/art/landscapes';
import * as monuments from '#demo/art/monuments';
import { palette } from '#demo/art/palette';
import * as plate from '#demo/art/plates';
import { pictures } from '../catalogue.ts';

export default [
  pictures('heroTuTeng', {
    'img_{1-12}': (level) => monuments.totem({ seed: level, size: 300 }),
    ground: () => plate.pedestal({ width: 280, height: 112 }),
    veil: () => plate.band(palette.ink, { width: 220, height: 50 }),
  }),
  pictures('res/ui/heroTuTeng', {
    'bg.jpg': () => landscape({ seed: 'totems', height: 1760, time: 'dusk', horizon: 0.45 }),
  }),
];
