import { hero } from '#demo/art/events/poster';
import { personOf } from '../people.ts';
import { posters } from '../posters/posters.ts';

export default [
  posters({
    commander: {
      text: '统帅装备',
      note: '统御三军 决胜千里',
      ground: 'smithy',
      mood: 'dusk',
      actors: [hero(574, personOf(240401))],
    },
  }),
];
