import { barFill } from '#demo/art/controls';
import { landscape } from '#demo/art/landscapes';
import { emptyFigure } from '#demo/art/people/portraits';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { equipmentKinds } from '../shared.ts';

export default [
  pictures('powerCompare', {
    'chapter_{1-9}': (chapter) => sign.seal({ text: '一二三四五六七八九'[chapter - 1], tone: 'blue' }),
    img_20: () => emptyFigure({ size: 84 }),
    'kind_{1-12}': (kind) => plate.outlineOf(equipmentKinds[kind % equipmentKinds.length], 64),
    progress0: () => barFill({ width: 240, height: 16, tone: 'blue' }),
    progress1: () => barFill({ width: 240, height: 16, tone: 'gold' }),
  }),
  pictures('res/ui/powerCompare', {
    bg_2: () => landscape({ seed: 'compare', height: 1760, time: 'dusk', calm: 0.2 }),
  }),
];
