import * as charts from '#demo/art/charts';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import { pictures } from '../catalogue.ts';
import { equipmentKinds } from '../shared.ts';

export default [
  pictures('castingSoul', {
    '{*}': (name) => plate.outlineOf(equipmentKinds[hash(name) % equipmentKinds.length], 84),
  }),
  pictures('res/ui/castingSoul', {
    '{*}': (name) => charts.constellation({ seed: name }),
  }),
];
