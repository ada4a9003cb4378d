import { tabStates } from '#demo/art/controls';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { placeRow } from '../shared.ts';

export default [
  pictures('familyRankActivity', {
    bg_2: () => tabStates({ width: 250, height: 65 }),
    'item_bg{1-3}': (rank) => placeRow(rank, 676, 210),
    own: () => sign.tag({ text: '我的排名', tone: 'red' }),
    status_2: () => sign.tag({ text: '团长', tone: 'red' }),
    status_3: () => sign.tag({ text: '副团长', tone: 'yellow' }),
  }),
];
