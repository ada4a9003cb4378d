import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner, helpPage } from '#demo/art/banners';
import { cardBack } from '#demo/art/cards';
import { itemIcon } from '#demo/art/items';
import * as maps from '#demo/art/maps';
import * as plate from '#demo/art/plates';
import { warDays } from '#demo/world/wars/settings';
import { commanderKinds } from '#demo/world/wars/warItems';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { caption, sides, systemIcon } from '../shared.ts';

type HelpSteps = Parameters<typeof helpPage>[0]['steps'];

/** The banners of the wars, by their types. */
const wars: Readonly<Record<number, NonNullable<Parameters<typeof banner>[0]> & { text: string }>> = {
  133: { text: '官渡之战', time: 'dusk', heroes: [personOf(150101), personOf(450701)] },
  134: { text: '六国争霸', time: 'day', heroes: [personOf(350101), personOf(250501)] },
  135: { text: '飞将崛起', time: 'night', heroes: [personOf(430101)] },
};

const schedule = (war: number): HelpSteps => [
  ['flag', warDays.get(war)!.open_tips],
  ['drum', '攻城守城，积累积分'],
  ['medal', '战争结束，按名次发奖'],
];
const rules: HelpSteps = [
  ['flag', '从出生城池派出部队'],
  ['map', '攻打与领地相邻的城池'],
  ['weapon', '三条战线，逐一交锋'],
  ['box', '积分达标，领取奖励'],
];

export default [
  systemIcon(id.CROSS_REALM, 'flag', '跨服'),
  systemIcon(id.CSGD_WAR, 'flag', '官渡'),
  systemIcon(id.CROSSREALM_WAR, 'flag', '六国'),
  systemIcon(id.CSGD_FLY_WAR, 'horse', '飞将'),
  pictures('res/ui/crossbase', {
    'lobbyItem_bg_{133-135}': (war) => banner({ ...wars[war], width: 676, height: 338, wordsOnTop: true }),
  }),
  pictures('csgdwar', {
    'city{1-5}_{0-5}': (type, side) => maps.cityMark({ type, side, size: 56 }),
    'flag{0-5}': (index) => maps.warFlag({ color: sides[index] }),
    'img_time_{133-135}': (war) => helpPage({ text: wars[war].text, steps: schedule(war), width: 600, height: 420 }),
  }),
  pictures('res/ui/csgdwar', {
    'banner_{133-135}': (war) => banner({ ...wars[war], width: 720 }),
    'crossrealmwar_help_{133-135}': (war) => helpPage({ text: wars[war].text, steps: rules }),
    yu_gao_bg: () => banner({ height: 420, text: '跨服国战', heroes: [personOf(430101)] }),
  }),
  pictures('csgdwarEquip', {
    'kind_{1-6}': (kind) => plate.outlineOf(commanderKinds[kind - 1].icon),
  }),
  pictures('csgdwarMission', {
    'img_reward_star_{1-6}': (level) => caption(`${level}星奖励`, 'gold', 44),
  }),
  pictures('res/ui/csgdwarMission', {
    'img_bless_bg_{1-9}': (id) => cardBack({ quality: 1 + (id % 6) }),
    tiger: () => itemIcon({ kind: 'drum', size: 96 }),
    march: () => itemIcon({ kind: 'boots', size: 96 }),
    healer: () => itemIcon({ kind: 'bottle', size: 96 }),
  }),
];
