import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner, nationCard } from '#demo/art/banners';
import * as thing from '#demo/art/effects/things';
import { tavernCourt } from '#demo/art/lands/tavern';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { caption, hue, size, systemIcon } from '../shared.ts';

const recruits = ['普通招募', '高级招募', '将军府', '战魂招募', '友情招募', '神将招募'];

/** The heroes on the poster of each draw, from right to left. */
const stars = [[230301], [330401, 220101], [240401], [450201], [250501, 210201], [430101]];

export default [
  systemIcon(id.LOTTERY_NORMAL, 'wine', '酒馆'),
  systemIcon(id.THOUSAND_LOTTERY, 'packet', '千抽豪礼'),
  pictures('lottery', {
    'bar_title_{1-6}': (id) => caption(recruits[id - 1], 'gold', 44),
    bg_title: () => plate.titlePlate({ width: 300 }),
    hero_mask: () => plate.light({ width: 240, height: 320, color: '#fff' }),
    img_selected: () => sign.tick(),
    jian_hun: () => sign.tag({ text: '将魂', tone: 'blue' }),
    'lottery_title_{1-2}': (type) => caption(type === 1 ? '广纳英才' : '名将云集'),
    shui_pian: () => sign.tag({ text: '碎片', tone: 'yellow' }),
  }),
  pictures('res/ui/lottery', {
    'bar_banner_{1-6}': (id) =>
      banner({
        ...size(600, 352),
        aside: 60,
        seed: recruits[id - 1],
        heroes: stars[id - 1].map(personOf),
      }),
    lottery_bg_1: () => tavernCourt('day'),
    lottery_bg_2: () => tavernCourt('night'),
    lottery_bg_3: () => tavernCourt('temple'),
  }),
  pictures('res/ui/lottery_nation_select', {
    'bg_nation_{1-4}': (nation) => nationCard({ nation, width: 320, height: 428 }),
  }),
  effects({
    // In the colours with which heroes of these grades come, as their cards have them.
    card_n: { kind: 'cell', color: hue(3), ...size(222, 298) },
    card_r: { kind: 'cell', color: hue(4), ...size(222, 298) },
    card_sr: { kind: 'cell', color: hue(5), ...size(222, 298) },
    card_ssr: { kind: 'cell', color: hue(6), ...size(222, 298) },
    lottery: size(500, 200),
    jiangjunfu: { kind: 'rays', ...size(220) },
    jiangjunfuheng: { kind: 'cell', ...size(150, 88) },
    lottery_box0: { kind: 'sweep', ...size(350, 16) },
    lottery_box2: { kind: () => thing.shiningChest({ quality: 4 }), ...size(120) },
  }),
];
