import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { pageHead } from '#demo/art/events/pageHead';
import { figure } from '#demo/art/events/poster';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.FRIEND, 'jade', '好友'),
  pictures('res/ui/friend', {
    head: () => pageHead({ ground: 'street', mood: 'dusk', middle: 684, actors: [figure(543, personOf(250501))] }),
  }),
];
