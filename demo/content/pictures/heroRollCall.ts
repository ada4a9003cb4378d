import { banner } from '#demo/art/banners';
import { chest } from '#demo/art/chests';
import { hash } from '#demo/art/random';
import { pictures } from '../catalogue.ts';
import { caption, cast } from '../shared.ts';

export default [
  pictures('heroRollCall', {
    'img_800200{2-5}': (n) => caption(`${['', '', '初级', '中级', '高级', '特级'][n]}礼包`, 'gold', 44),
    '{*}': (name) => chest({ quality: 2 + (hash(name) % 5), size: 86 }),
  }),
  pictures('res/ui/heroRollCall', {
    '{*}': (name) => banner({ seed: name, text: '武将点名', heroes: [cast.general, cast.archer] }),
  }),
];
