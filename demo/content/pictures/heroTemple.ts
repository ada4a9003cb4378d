import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { starrySky } from '#demo/art/places';
import { pictures } from '../catalogue.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.HERO_TEMPLE, 'stars', '占星台'),
  pictures('res/ui/heroTemple', {
    'bg.jpg': () => starrySky({ seed: 24 }),
  }),
];
