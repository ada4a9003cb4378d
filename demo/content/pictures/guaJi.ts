import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { chest } from '#demo/art/chests';
import * as thing from '#demo/art/effects/things';
import * as emotes from '#demo/art/emotes';
import { itemIcon } from '#demo/art/items';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import * as sign from '#demo/art/signs';
import { itemKindOf } from '#demo/art/skin';
import { titleWords } from '#demo/art/words';
import { effects, pictures } from '../catalogue.ts';
import { poster } from '../posters/posters.ts';
import { icon, sheet, size, systemIcon } from '../shared.ts';

/** The heaps beside the box with idle rewards: the longer nobody has opened it, the more there are. */
const heaps = ['coin', 'silver', 'ingot', 'jade'] as const;

/** Plain letters, as brushed ones of this size are hard to read. */
const heading = (text: string) => titleWords({ text, height: 30, face: 'plain' });

export default [
  systemIcon(id.MENU_TAB_4, 'drum', '征战'),
  systemIcon(id.GUAJI_AUTO_PASS, 'drum', '自动推关'),
  systemIcon(id.QUICK_FIGHT, 'sword', '快速战斗'),
  systemIcon(id.PASS_REWARD, 'box', '通关奖励'),
  pictures('guaJi', {
    btn_drop: () => icon('box', '掉落', 84),
    btn_line_up: () => icon('helmet', '阵容', 84),
    btn_shop: () => icon('bag', '特惠', 84),
    btn_strong: () => icon('weapon', '变强', 84),
    btn_war: () => icon('flag', '国战', 84),
    img_auto: () => sign.tag({ text: '自动' }),
    img_biao0: () => sign.dot({ size: 36, on: false }),
    img_biao1: () => sign.dot({ size: 36 }),
  }),
  pictures('res/ui/guaJi', {
    'img_item_{1-3}': () => sheet(188, 262),
    'img_item_{*}': (name) => plate.qualityRow({ quality: 1 + (hash(name) % 6), width: 640, height: 150 }),
    title_hero: () => heading('名将来投'),
    title_chest: () => heading('名将宝箱'),
    chest: () => chest({ quality: 5, size: 120 }),
    top_bg: () => poster('heroPass', { text: '通关奖励', note: '过关斩将 步步有礼', height: 240 }),
    zhao_bg_1: () => plate.toneRow({ tone: 'blue', width: 210, height: 44 }),
    zhao_bg_2: () => plate.toneRow({ tone: 'red', width: 210, height: 44 }),
    '{*}': (name) => itemIcon({ kind: itemKindOf(name), seed: hash(name) % 90, size: 200 }),
  }),
  pictures('res/t8res/guaji', {
    'faceanim{1-24}': (type) => emotes.emote({ id: type, size: 160 }),
  }),
  effects({
    pssreward_lingqu: size(96),
    // The fire in which a gate bursts that the idle heroes have stormed.
    tongyong_baodianhuang: { kind: 'scorch', ...size(230, 240) },
    GuajiWorld_bg: { kind: 'rays', ...size(720, 200) },
    GuajiWorld_box: { kind: () => thing.droppingChest({ quality: 5 }), ...size(300) },
    GuajiWorld_box_2: { kind: () => thing.shiningChest({ quality: 5 }), ...size(300) },
    guaJiBox_normal: { kind: () => thing.floating(itemIcon({ kind: 'box', seed: 3 })), ...size(200, 160) },
    ...Object.fromEntries(
      [1, 2, 3].map((level) => {
        const treasures = heaps.slice(0, level + 1).map((kind) => itemIcon({ kind, size: 42 }));
        return [`guaJiBox_heap${level}`, { kind: () => thing.heap(treasures), ...size(200, 60) }];
      }),
    ),
    guaJiBox_open: { kind: () => thing.shiningChest({ quality: 4 }), ...size(200, 160) },
  }),
];
