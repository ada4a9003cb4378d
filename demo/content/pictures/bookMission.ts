import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { eventPoster, figure, type PosterOptions, thing } from '#demo/art/events/poster';
import { house } from '#demo/art/events/things/war';
import { listRow } from '#demo/art/panels';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { deeds } from '../posters/deeds.ts';
import { systemIcon } from '../shared.ts';

/** The place that each chapter of the book is about. */
const places: readonly PosterOptions[] = [
  {
    ground: 'street',
    mood: 'dusk',
    actors: [thing(560, () => house('tavern', 350)), figure(390, personOf(210201), { size: 1.15 })],
  },
  deeds.forge,
  {
    ground: 'land',
    mood: 'dawn',
    actors: [
      thing(540, () => house('arena', 300), { rise: 24 }),
      figure(410, personOf(230301), { size: 1.15 }),
      figure(664, personOf(310801), { size: 1.15, flip: true }),
    ],
  },
  deeds.treasureHunt,
  deeds.legions,
];

export default [
  systemIcon(id.BOOK_MISSION, 'book', '手册'),
  pictures('res/ui/bookmission', {
    'chapter_{1-5}.jpg': (chapter) =>
      eventPoster({ ...places[chapter - 1], text: '', seed: chapter, width: 640, height: 280 }),
  }),
  pictures('bookmission', {
    bg_2: () => listRow({ width: 160, height: 60 }),
  }),
];
