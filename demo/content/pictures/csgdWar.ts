import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner, helpPage } from '#demo/art/banners';
import { cardBack } from '#demo/art/cards';
import { itemIcon } from '#demo/art/items';
import * as maps from '#demo/art/maps';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import { pictures } from '../catalogue.ts';
import { caption, cast, equipmentKinds, sides, systemIcon } from '../shared.ts';

const wars = ['跨服国战', '边境之战', '群雄逐鹿', '王城争霸'];

export default [
  systemIcon(id.CROSS_REALM, 'flag', '跨服'),
  pictures('crossbase', {
    'title_icon_{1-4}': (war) => caption(wars[war - 1]),
  }),
  pictures('res/ui/crossbase', {
    'lobbyItem_bg_{1-4}': (war) =>
      banner({
        text: wars[war - 1],
        time: (['dusk', 'night', 'dawn', 'day'] as const)[war - 1],
        heroes: [[cast.general], [cast.archer], [cast.rival, cast.warrior], [cast.lord]][war - 1],
      }),
  }),
  pictures('csgdwar', {
    'city{1-5}_{0-5}': (type, side) => maps.cityMark({ type, side, size: 56 }),
    'flag{0-5}': (index) => maps.warFlag({ color: sides[index] }),
    'img_time_{1-4}': (war) =>
      helpPage({ text: wars[war - 1], items: ['flag', 'drum', 'medal'], width: 600, height: 420 }),
  }),
  pictures('res/ui/csgdwar', {
    'banner_{1-4}': (war) => banner({ text: wars[war - 1], width: 720, heroes: [cast.archer, cast.general] }),
    'crossrealmwar_help_{1-4}': (war) => helpPage({ text: wars[war - 1], items: ['flag', 'map', 'weapon', 'box'] }),
    yu_gao_bg: () => banner({ height: 420, text: '跨服国战', heroes: [cast.rival] }),
  }),
  pictures('csgdwarEquip', {
    'kind_{1-8}': (kind) => plate.outlineOf(equipmentKinds[kind - 1]),
  }),
  pictures('csgdwarMission', {
    'img_reward_star_{1-6}': (level) => caption(`${level}星奖励`, 'gold', 44),
  }),
  pictures('res/ui/csgdwarMission', {
    'img_bless_bg_{1-9}': (id) => cardBack({ quality: 1 + (id % 6) }),
    '{*}': (name) =>
      itemIcon({ kind: ['incense', 'talisman', 'bell', 'jade'][hash(name) % 4], seed: hash(name) % 90, size: 84 }),
  }),
];
