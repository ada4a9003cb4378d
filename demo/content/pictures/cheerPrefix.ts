import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { headFrame } from '#demo/art/cards';
import { itemIcon } from '#demo/art/items';
import { lock } from '#demo/art/marks';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { skillIcon, skillSignNames } from '#demo/art/skills';
import { pictures } from '../catalogue.ts';
import { caption, systemIcon } from '../shared.ts';

/** The systems of the hub. */
const entries = (
  [
    [id.BUDDY, 'wine', '缘分'],
    [id.CHEER_PREFIX, 'flag', '头衔'],
    [id.XING_TU, 'dipper', '星图'],
    [id.LIE_ZHUAN, 'book', '列传'],
  ] as const
).map(([panel, item, text]) => ({
  [`cheer_type_${panel}`]: () => itemIcon({ kind: item, seed: panel, size: 140 }),
  [`cheer_${panel}`]: () => caption(text, 'gold', 48),
}));

export default [
  systemIcon(id.CHEER, 'drum', '助威'),
  pictures('cheer', {
    ...Object.assign({}, ...entries),
    lock: () => lock(),
  }),
  pictures('cheerPrefix', {
    board_0: () => sign.tag({ text: '无头衔', tone: 'blue', height: 78 }),
    itembg_1: () => headFrame({ quality: 0 }),
    itembg_2: () => headFrame({ quality: 3 }),
    itembg_3: () => headFrame({ quality: 6 }),
    line_1: () => plate.link({ on: false }),
    line_2: () => plate.link({ on: true }),
    'linebg_{1-5}_1': (columns) => plate.branches({ columns, on: false }),
    'linebg_{1-5}_2': (columns) => plate.branches({ columns, on: true }),
  }),
  pictures('res/ui/cheerPrefix', {
    // By the place of the sign
    'skill_{*}_{1-2}': (sign) => skillIcon({ sign: skillSignNames[Number(sign)] }),
  }),
];
