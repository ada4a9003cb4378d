import { divider, paperPanel, sweep, veil } from '#demo/art/panels';
import type { Feeling } from '#demo/art/people/face';
import { halfBody } from '#demo/art/people/portraits';
import * as plate from '#demo/art/plates';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';

export default [
  pictures('res/ui/guide', {
    guide_bg: () => paperPanel({ width: 480, height: 150 }),
    name_bg: () => sweep({ width: 260, height: 66 }),
    foot: () => veil({ height: 390 }),
    line: () => divider(),
    black: () => plate.fill('#120e0d', 0.96),
    // A number, and perhaps the feeling in the speaker's face.
    '{*}': (name) => {
      const [, feeling] = name.split('_') as [string, Feeling?];
      const person = personOf(name);
      const look = { ...person.look, ...(feeling && { feeling }) };
      return halfBody({ ...person, look, width: 540, above: 50, beside: 100 });
    },
  }),
];
