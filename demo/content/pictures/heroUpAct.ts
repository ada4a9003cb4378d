import { banner } from '#demo/art/banners';
import { wordButton } from '#demo/art/controls';
import { pictures } from '../catalogue.ts';
import { cast } from '../shared.ts';

export default [
  pictures('heroUpAct', {
    btnLook1: () => wordButton({ text: '看战魂', tone: 'blue' }),
    btnLook2: () => wordButton({ text: '看装备', tone: 'blue' }),
  }),
  pictures('res/ui/heroUpAct', {
    '{*}': (name) => banner({ seed: name, text: '武将升级', width: 720, heroes: [cast.general] }),
  }),
];
