import { tabStates } from '#demo/art/controls';
import { pageHead } from '#demo/art/events/pageHead';
import * as festive from '#demo/art/festive';
import { stamp } from '#demo/art/marks';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { numberFont } from '#demo/art/words';
import { effects, pictures } from '../catalogue.ts';
import { heap, size } from '../shared.ts';

export default [
  pictures('familyRedPack', {
    'bg_type_{1-4}': (type) => festive.packetCard({ quality: [5, 4, 3, 2][type - 1] }),
    completepic: () => stamp({ text: '已领完', tone: 'gray' }),
    getpic: () => stamp({ text: '已领取' }),
    img_2: () => heap(5, 110),
    luck: () => sign.tag({ text: '手气最佳', tone: 'red' }),
    open: () => festive.packetSeal(),
    'showpic_{1-6}': (step) => heap(step, 96),
    top_btn1: () => tabStates({ width: 200, height: 60 }),
    top_btn2: () => tabStates({ width: 200, height: 60 }),
    'type_{1-4}': (result) => sign.tag({ text: ['推荐', '双倍', '专属', '系统'][result - 1], tone: 'red' }),
  }),
  pictures('res/ui/familyRedPack', {
    '7.png': () => festive.redPacket({ size: 110 }),
    head: () => pageHead({ ground: 'glory', mood: 'red' }),
    bg_1: () => festive.packetCard({ width: 600, height: 860, flap: 420 }),
    mainicon: () => festive.redPacket({ size: 120 }),
    openredpack: () => festive.packetCard({ width: 600, height: 900, flap: 240, paperFrom: 340 }),
    red_bg: () => plate.toneRow({ tone: 'red', width: 560, height: 120 }),
    red_font_2: () => numberFont({ tone: 'gold', height: 60 }),
  }),
  effects({
    hongbao_b: { kind: 'coins', ms: 500, ...size(400) },
    hongbao_d: { kind: 'rays', ...size(300) },
    hongbao_tips: { kind: 'sparkle', ...size(300) },
  }),
];
