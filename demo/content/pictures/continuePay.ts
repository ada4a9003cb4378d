import { ringedHead } from '#demo/art/people/ringedHead';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { poster } from '../posters/posters.ts';
import { big } from '../shared.ts';

export default [
  pictures('res/ui/continuePay', {
    // Nobody stands on it: the offered item lies at the right.
    'bg_{*}': () => poster('dailyOffers', { text: '连充豪礼', note: '一份胜一份', actors: [], framed: true }),
    // Heroes come with their cards.
    '60{*}': (hero) => ringedHead(personOf(hero), { size: 240 }),
    '{*}': (name) => big(name, 240),
  }),
];
