import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { headFrame } from '#demo/art/cards';
import { eventPoster, type PosterOptions, thing } from '#demo/art/events/poster';
import { item, shine } from '#demo/art/events/things/treasure';
import { blade, rack, scrap, tripod } from '#demo/art/events/things/war';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { size, systemIcon } from '../shared.ts';

/** The posters of the workshops in the smithy, with what is made there. */
const workshops: Omit<PosterOptions, 'ground'>[] = [
  { text: '养成', mood: 'dusk', actors: [thing(560, blade, { size: 1.05 })] },
  {
    text: '合成',
    mood: 'dawn',
    actors: [
      thing(560, tripod, { size: 0.92 }),
      thing(470, item('gem', 1, 84), { rise: 130, turn: -16 }),
      thing(650, item('jade', 1, 84), { rise: 140, turn: 14 }),
    ],
  },
  {
    text: '回收',
    mood: 'festive',
    actors: [thing(550, scrap)],
  },
  { text: '装备', mood: 'dusk', actors: [thing(480, rack), thing(600, item('armour', 1, 190))] },
  {
    text: '觉醒',
    mood: 'night',
    actors: [thing(560, () => shine(130, '#bfe9ff')), thing(560, item('bottle', 2, 210))],
  },
];

export default [
  systemIcon(id.RECYCLE, 'box', '回收'),

  systemIcon(id.SMITHY, 'weapon', '铁匠铺'),
  pictures('forge', {
    'carve_{0-6}': (level) =>
      sign.seal({
        text: '印云虎凤龙麟龟'[level],
        // The colours are those of the suits' names.
        ...(level > 0 ? { quality: Math.min(6, level + 2) } : { tone: 'gray' }),
        size: 88,
      }),
    ground: () => plate.pedestal({ width: 300, height: 110 }),
    'equip_color_{1-6}': (quality) => headFrame({ quality }),
  }),
  pictures('res/ui/smithy', {
    'smithy_type_{1-5}': (id) =>
      eventPoster({ ...workshops[id - 1], ground: 'smithy', width: 660, height: 250, framed: true }),
  }),
  effects({
    forge_qianghua: { kind: 'forged', ...size(90) },
  }),
];
