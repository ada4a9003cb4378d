import { wordButton } from '#demo/art/controls';
import { pictures } from '../catalogue.ts';
import { big, caption, sheet } from '../shared.ts';

export default [
  pictures('fireFold', {
    button_2: () => wordButton({ text: '今日', tone: 'blue', width: 110, height: 54 }),
  }),
  pictures('res/ui/fireFold', {
    bg: () => sheet(),
    'power{*}': (name) => caption(`战力+${name.replace(/\D/g, '') || '1万'}`, 'gold', 48),
    '{*}': (name) => big(name, 240),
  }),
];
