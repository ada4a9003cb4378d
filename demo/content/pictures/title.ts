import { hash } from '#demo/art/random';
import { titleWords } from '#demo/art/words';
import { pictures } from '../catalogue.ts';
import { honours } from '../honours.ts';

const others = ['义薄云天', '百战名将', '天下无双', '富甲一方', '运筹帷幄', '威震八方', '国之栋梁', '万夫莫敌'];
const own: Readonly<Record<string, string>> = { title_5: honours.governors, title_6: honours.buyers };

const honour = (name: string, height: number) =>
  titleWords({ text: own[name] ?? others[hash(name) % others.length], height });

export default [
  pictures('res/ui/title', { '{*}': (name) => honour(name, 44) }),
  pictures('res/ui/title/big', { '{*}': (name) => honour(name, 96) }),
];
