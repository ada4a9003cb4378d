import { hash } from '#demo/art/random';
import { titleWords } from '#demo/art/words';
import { pictures } from '../catalogue.ts';
import { honourOfBuyers } from '../shared.ts';

const honours = ['义薄云天', '百战名将', '天下无双', '富甲一方', '运筹帷幄', '威震八方', '国之栋梁', '万夫莫敌'];

export default [
  pictures('res/ui/title', {
    title_6: () => titleWords({ text: honourOfBuyers, height: 44 }),
    '{*}': (name) => titleWords({ text: honours[hash(name) % honours.length], height: 44 }),
  }),
  pictures('res/ui/title/big', {
    '{*}': (name) => titleWords({ text: honours[hash(name) % honours.length], height: 96 }),
  }),
];
