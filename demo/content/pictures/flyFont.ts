import { palette } from '#demo/art/palette';
import { sweep } from '#demo/art/panels';
import { rect } from '#demo/art/shapes';
import * as sign from '#demo/art/signs';
import { picture, times } from '#demo/art/svg';
import { type NumberTone, numberFont, titleWords } from '#demo/art/words';
import { nameOfAttribute } from '../attributes.ts';
import { pictures } from '../catalogue.ts';
import { caption } from '../shared.ts';

const powerFont = (tone: NumberTone, first: string) =>
  numberFont({ tone, height: 48, characters: `${first}0123456789.%`, cell: 38 });

const flyWords: [RegExp, string][] = [
  [/strength|qianghua/i, '强化成功'],
  [/refine|jinglian/i, '精炼成功'],
  [/star|xing/i, '升星成功'],
  [/stage|jie/i, '进阶成功'],
  [/level|sheng/i, '升级成功'],
];

/** In so many steps the shade behind fly texts grows dark from its edge. */
const softSteps = 20;

export default [
  pictures('flyFont', {
    fight_jian_tou_add: () => sign.rising({ width: 34, height: 50 }),
    fight_jian_tou_sub: () => sign.arrow({ way: 'down', size: 44, colors: ['#ffb09a', '#c9331f'] }),
    fight_power: () => titleWords({ text: '总战力', height: 52 }),
    fight_power_bg: () => sweep({ width: 712, height: 100 }),
    fight_power_add_num: () => powerFont('gold', '+'),
    fight_power_sub_num: () => powerFont('red', '-'),
    'forge_bao_ji_num_{1-2}': () => powerFont('red', '×'),
    'forge_bao_ji_{1-2}': (luck) => caption(luck > 1 ? '大暴击' : '暴击', 'red'),
    forge_bao_ji_num_3: () => powerFont('gold', '×'),
    forge_bao_ji_3: () => caption('列传等级'),
    glory: () => sign.glory(),
    shade: () =>
      picture(
        200,
        200,
        times(softSteps, (step) => {
          const [edge, size] = [2 * step, 200 - 4 * step];
          return rect(edge, edge, size, size, palette.ink, `rx="${50 - edge}" opacity=".07"`);
        }),
      ),
    num_jia: () => powerFont('green', '+'),
    num_jian: () => powerFont('red', '-'),
  }),
  pictures('res/ui/flyFont', {
    'fightAttr_{11-54}': (code) => titleWords({ text: nameOfAttribute(code), tone: 'green', height: 44 }),
    'fightAttr_sub_{11-54}': (code) => titleWords({ text: nameOfAttribute(code), tone: 'red', height: 44 }),
    family_10: () => titleWords({ text: '军团经验', tone: 'green', height: 44 }),
    'family_{*}': () => titleWords({ text: '军团属性', tone: 'green', height: 44 }),
    'suit_id_{*}': () => caption('套装激活'),
    '{*}': (name) => caption(flyWords.find(([words]) => words.test(name))?.[1] ?? '提升成功', 'gold', 80),
  }),
];
