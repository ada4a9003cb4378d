import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as badges from '#demo/art/badges';
import { emptySlot } from '#demo/art/cards';
import { pageHead } from '#demo/art/events/pageHead';
import { homeland } from '#demo/art/lands/homeland';
import { landscape, mistBank } from '#demo/art/landscapes';
import { nationMark, star } from '#demo/art/marks';
import { inBattle } from '#demo/art/people/look';
import { halfBody } from '#demo/art/people/portraits';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { titleWords } from '#demo/art/words';
import { effects, pictures } from '../catalogue.ts';
import { people, personOf } from '../people.ts';
import { caption, hue, icon, qualityWords, size, slot, stranger, systemIcon } from '../shared.ts';

const nationNames = ['全部', '魏国', '蜀国', '吴国', '群雄'];

const nameOf = (id: string) => people.find((person) => String(person.id) === id)?.name ?? '名将';

const roles = [
  '冲锋在前，护佑全军',
  '突破敌阵，势不可当',
  '强攻破敌，一击制胜',
  '运筹帷幄，以智取胜',
  '辅佐同袍，激励士气',
  '妙手回春，救死扶伤',
];

/** Cards are three wide and four high. */
const card = { width: 225, above: 100 / 3 };
/** With room for capes and weapons at the sides. */
const unframed = { width: 780, above: 50, beside: 100 };

export default [
  systemIcon(id.ALL_HERO, 'book', '图鉴'),
  systemIcon(id.MENU_TAB_2, 'helmet', '武将'),
  systemIcon(id.HERO_INFO, 'helmet', '武将'),
  systemIcon(id.ACT_HERO_LIST, 'flag', '布阵'),
  pictures('res/hero', {
    '{*}': (name) => halfBody(personOf(name)),
  }),
  pictures('res/hero/halfBody', {
    '0.png': () => halfBody({ ...stranger, ...card }),
    '{*}': (name) => halfBody({ ...personOf(name), ...card, staged: true }),
  }),
  pictures('res/hero/2d', {
    '{*}_battle': (name) => halfBody({ ...inBattle(personOf(name)), ...unframed }),
    '{*}': (name) => halfBody({ ...personOf(name), ...unframed }),
  }),
  pictures('res/ui/hero_show', {
    'bg.jpg': () => landscape({ seed: 'reveal', height: 1760, time: 'dusk', horizon: 0.66 }),
    'land_{1-4}_{1-4}.jpg': (nation, rarity) => homeland({ nation, top: 900, isGolden: rarity === 4 }),
    mist: () => mistBank(720, 520, '#f3ead2'),
    'color_{1-6}': (quality) => caption(qualityWords[quality - 1], 'gold', 80),
    'nation_{1-4}': (nation) => caption(nationNames[nation], 'gold', 80),
    'team_desc_{1-6}': (career) => titleWords({ text: roles[career - 1], tone: 'white', height: 28, face: 'plain' }),
    'star_{1-6}': (tier) => star({ size: 240, tone: tier > 1 ? 'red' : 'gold' }),
    'update_color_{1-6}': (quality) => sign.rarity({ text: qualityWords[quality - 1], quality, height: 96 }),
    '{*}': (name) => caption(nameOf(name), 'gold', 120),
  }),
  pictures('hero', {
    empty: () => emptySlot(),
    img_career_arrow_down: () => sign.pointer({ way: 'down' }),
    img_career_arrow_up: () => sign.pointer({ way: 'up' }),
  }),
  pictures('res/ui/hero', {
    head: () => pageHead({ ground: 'glory', mood: 'night' }),
    bg: () => plate.pedestal({ width: 640, height: 240 }),
    btn_1: () => icon('fruit', '合成', 84),
    btn_2: () => icon('gem', '升星', 84),
    btn_3: () => icon('flame', '觉醒', 84),
  }),
  pictures('heroInfo', {
    img_18: () => sign.dot({ size: 64 }),
    img_19: () => sign.dot({ size: 64, on: false }),
    img_21: () => sign.dot({ size: 36 }),
    img_22: () => sign.dot({ size: 36, on: false }),
    img_23: () => sign.gemDot({ size: 36 }),
    'kind_{1-20}': (kind) => slot(kind),
    'kind_200{1-4}': (kind) => plate.outlineOf(['sword', 'armour', 'helmet', 'boots'][kind - 1], 64),
    kind_2012: () => plate.outlineOf('horse', 64),
    'kind_9001.png': () => plate.outlineOf('medal', 64),
    btn_master: () => icon('weapon', '大师', 72),
    btn_remark: () => icon('scroll', '点评', 72),
    btn_skin: () => icon('armour', '时装', 72),
    btn_soul: () => icon('jade', '技能', 72),
    btn_team: () => icon('flag', '阵容', 72),
    btn_fate: () => icon('wine', '缘分', 72),
    btn_totem: () => icon('totem', '兽灵', 72),
    maxStar: () => caption('已满星', 'gold', 44),
    'nation_color_{1-4}': (nation) => badges.nationPlate({ nation }),
    'nation_{1-4}': (nation) => nationMark({ nation, size: 54 }),
    update_2: () => icon('book', '升级', 84),
    update_3: () => icon('pill', '进阶', 84),
    update_4: () => icon('gem', '升星', 84),
    update_5: () => icon('flame', '觉醒', 84),
  }),
  pictures('res/ui/heroInfo', {
    'bg_4.jpg': () => landscape({ seed: 21, height: 1760, time: 'dawn', horizon: 0.5 }),
    'img_hero_nation_bg_{1-4}.jpg': (nation) => homeland({ nation, width: 870, height: 1160, top: 620, isCalm: true }),
  }),
  pictures('heroSkill', {
    'tips_color_{1-6}': (quality) => plate.qualityHead({ quality }),
  }),
  effects({
    hero_hecheng: { kind: 'cell', ...size(214, 286) },
    hero_fire: { kind: 'burningStar', ...size(300) },
    hero_upgrade_fire: { kind: 'glory', color: hue(4), ms: 700, ...size(640) },
    hero_upgrade_star: { kind: 'glory', ms: 700, ...size(640) },
  }),
];
