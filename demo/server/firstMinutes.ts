import { cfg_item } from '#core/config/tables/items';
import { cfg_activity_icon } from '#core/config/tables/systems';
import { cfg_war_npc_skin } from '#core/config/tables/war';
import { siegeSites } from '../art/lands/siege.ts';
import { strongholdNames } from '../art/lands/strongholdNames.ts';
import { catalogue } from '../content/draw.ts';
import { people, personNamed } from '../content/people.ts';
import { rewardTitles } from '../content/pictures/common.ts';
import { worldMaps } from '../content/worldMap/china.ts';
import { firstOfTheEvening } from '../world/campaign/armies.ts';
import { chapterOf, groundOf, landsTo } from '../world/campaign/chapters.ts';
import { legends } from '../world/campaign/fights.ts';
import { facesAt } from '../world/campaign/garrisons.ts';
import { nationOf, soldierOf } from '../world/fighters.ts';
import { owned } from '../world/heroes/heroes.ts';
import { equipment } from '../world/items/equipment.ts';
import { provisions } from '../world/items/items.ts';
import { itemOf } from '../world/items/itemTypes.ts';
import type { World } from './World.ts';

const atlases = (...names: string[]) => names.map((name) => `res/atlas/${name}.atlas`);
const effects = (...names: string[]) => names.map((name) => `res/effects/${name}.atlas`);
const folders = (...names: string[]) =>
  names.flatMap((name) => catalogue.namesIn(`res/ui/${name}`).map((file) => `res/ui/${name}/${file}`));
/** Battle grounds, each after the small version that is shown until it has loaded. */
const grounds = (...names: string[]) =>
  names.flatMap((name) => ['_compressed', ''].map((size) => `res/ui/platform_1/fightmap/${name}${size}.jpg`));
const skeletons = (folder: string, ...names: (string | number)[]) => names.map((name) => `res/2d/${folder}/${name}.sk`);

const sounds = (...names: string[]) => names.map((name) => `res/sounds_mp3/${name}.mp3`);

const fighters = people.filter(({ id }) => [...legends.own, ...legends.foes].includes(id));
const soldiers = [...new Set(fighters.map(soldierOf))].filter((id) => id > 0);

/** The first fights of the campaign, and the enemies there with their soldiers. */
const firstPasses = [1, 2, 3, 4, 5, 6, 7, 8];
const enemies = firstPasses.flatMap(facesAt);
const rebels = new Set([...enemies.map(({ id }) => id), ...enemies.map(soldierOf).filter((id) => id > 0)]);

/** The heroes that new players get in their first minutes. */
const recruits = ['赵云', '关平', '黄月英', '许褚', '夏侯惇', '郭嘉', '太史慈', '华雄', '张飞', '关羽'].map(
  (name) => personNamed(name).id,
);

/** The hero whom the guide presents in the city. */
const guest = personNamed('赵云');

/** The first heroes of returning players. One of them is also the rare hero of these days. */
const oldFriends = owned.slice(0, 6);

/** City and march of returning players, who get there while new ones still choose a name. */
const townAndMarch = [
  ...folders('platform_1/city_bg'),
  ...effects('guaJiBox_normal', 'guaJiBox_heap3'),
  ...landsTo[chapterOf(firstOfTheEvening) - 1].flatMap((land) =>
    [`sky_${land}_compressed.jpg`, `floor_${land}_compressed.png`, `sky_${land}.jpg`, `floor_${land}.png`].map(
      (file) => `res/ui/platform_1/${file}`,
    ),
  ),
  // The hero who is the next reward, and those who walk there.
  ...skeletons('action', personNamed('关羽').id, ...oldFriends.map(({ id }) => id)),
  ...effects('loadingEff', 'yindao', 'guaJiBox_open'),
  'res/ui/platform_1/door1.png',
  ...grounds(groundOf(firstOfTheEvening)),
];

/** The icons of the main screen, without those that only another icon shows. */
function iconsOfTown(world: World): string[] {
  const icons = (world.rows().get(cfg_activity_icon) ?? []) as cfg_activity_icon[];
  return icons.filter(({ parentID }) => !parentID).map(({ icon }) => `res/ui/mainui/${icon}.png`);
}

/** The login, and the choice of a name. */
const arrival = [
  // The music of the login comes early, as pages may play it only after the first touch.
  ...sounds('btn_click'),
  'res/music/bg_main.mp3',
  ...effects('loading_guanyu'),
  ...atlases('platform_1', 'fight', 'fight2', 'lineup', 'hero', 'heroInfo', 'createPlayer'),
  'res/ui/dialogBg/panelBg.jpg',
  ...folders('createPlayer'),
  ...skeletons('lihui', 'create_player_woman', 'create_player_man'),
];

const firstFight = [
  'res/ui/plot/bg.jpg',
  'res/music/bg_war.mp3',
  // Sounds have to be there before they are needed: made on demand, they would come too late.
  ...sounds('nan_chuangjue', 'nv_chuangjue', 'fight_start', 'great_skill', 'great_skill2', 'great_skill3'),
  ...sounds('sword', 'sword2', 'hit', 'hit2', 'hit3', 'hit4', 'block', 'wind', 'wind2', 'wind3', 'critical'),
  ...sounds('swing', 'swing2', 'arrow', 'cut', 'cut2', 'cut3', 'stab', 'stab2', 'stuck', 'burst'),
  ...sounds('slice', 'slice2', 'jabs', 'jabs2', 'smash', 'smash2'),
  ...sounds('fall', 'fall2', 'fall3', 'gong', 'horse', 'close_click', 'main_menu_click'),
  ...effects('story_arrows', 'story_smoke', 'story_fire'),
  ...atlases('plot'),
  ...grounds('hulao'),
  ...skeletons('action', ...fighters.map(({ id }) => id), ...soldiers),
  ...skeletons('uieffect', 'startFight'),
  'res/music/boss.mp3',
  // The pictures that announce great skills.
  ...grounds('fury1', 'fury2', 'fury3'),
  ...legends.own.map((id) => `res/hero/2d/${id}_battle.png`),
  ...effects('jinengbiankuang', 'jinenglan'),
  ...skeletons(
    'effects',
    'cut',
    'crossCut',
    'bulwark4',
    'moonCutGreen',
    'buff',
    'warded',
    'stampede',
    'pierce',
    'slash',
    'reap',
    'divine_blow_1',
    'divine_fall_1',
    'quake',
    'dust',
    'willowArrow',
    'sevenRides',
    'thrust',
    'flurry',
    'struck',
    'nick',
    'hew',
    'dragonCut',
    'serpentThrust',
    'birdThrusts',
  ),
];

/** The city, which opens after the first fight, and the first rewards there. */
const firstVisit = [
  // The people who speak after the fight, and the hand that shows the way
  ...folders('guide'),
  ...effects('yindao', 'screen_click', 'btnCommon'),
  ...[1, 2, 3, 4, 5, 6, 7].flatMap((tab) => sounds(`main_menu_click_${tab}`)),
  ...sounds('100', 'title2', 'goods', 'goods2', 'goods3', 'goods4', 'lottery_gain', 'fight_succ', 'fight_fail'),
  ...sounds('fighting_changes', 'attribute_changes', 'hero_level_update', 'level_up', 'war_city_open'),
  // The titles and items of the first rewards.
  ...Object.keys(rewardTitles).map((number) => `res/ui/common/reward_title_${number}.png`),
  ...provisions.map(([typeId]) => `res/goods/${itemOf(typeId)!.icon}.png`),
  // The card of the hero who waits in the tavern.
  ...skeletons('lihui', guest.id),
  `res/ui/heroInfo/img_hero_nation_bg_${nationOf(guest)}.jpg`,
];

const firstCampaign = [
  // How fights end.
  ...atlases('fightsucc', 'fightfail'),
  ...grounds('plain'),
  'res/music/bg_campaign.mp3',
  // The music of the first three passes.
  ...['fight', 'bg_ambush', 'bg_walls'].map((name) => `res/music/${name}.mp3`),
  ...skeletons('action', ...recruits, ...rebels),
  ...strongholdNames
    .slice(0, firstPasses.length)
    .flatMap((name) => ['ui', 'web_ui'].map((size) => `res/${size}/platform_1/fightmap/${name}.jpg`)),
];

/** The choice of the first hero, the first draws, and what heroes grow by. */
const firstHeroes = [
  ...recruits.map((id) => `res/hero/halfBody/${id}.png`),
  ...atlases('lottery', 'heroShow', 'flyFont', 'heroSkill', 'heroSkin'),
  ...folders('lottery', 'heroInfo'),
  ...effects('lottery', 'card_sr', 'item_5', 'item_6', 'shengji', 'pssreward_lingqu', 'guaJiBox_normal'),
  'res/ui/hero_show/land_2_4.jpg',
  ...skeletons('lihui', ...new Set([...recruits, ...oldFriends.map(({ id }) => id)])),
  ...skeletons('effects', 'tiger', 'halberds', 'father', 'stampedeRed', 'eye', 'woodenOx'),
];

const land = 'res/ui/platform_1/worldMap';

/**
 * The first chapter of the campaign ends on a map, and returning players go to war on all. Maps take longest: made on
 * demand, they would keep a player waiting for half a minute where much else is going on.
 */
const wars = (world: World): string[] => [
  ...atlases('worldMap', 'war', 'warFight', 'csgdwar'),
  ...['roads', 'borders', 'mountains', 'woods', 'hills', 'villages', 'things'].map((part) => `${land}/res/${part}.png`),
  ...Object.keys(worldMaps).map((name) => `${land}/${name}/map.json`),
  ...[...siegeSites, 'within'].map((site) => `res/ui/war/siege_${site}.jpg`),
  'res/ui/war/siege_engines.png',
  'res/ui/war/siege_assault.png',
  // The guards of the cities.
  ...skeletons(
    'action',
    ...((world.rows().get(cfg_war_npc_skin) ?? []) as cfg_war_npc_skin[]).map(({ warskin }) => warskin),
  ),
];

/** What letters, bags and line-ups show: small pictures, of which a returning player sees dozens in his first minute. */
const itemsAndCards = (world: World): string[] => [
  ...((world.rows().get(cfg_item) ?? []) as cfg_item[]).map(({ icon }) => `res/goods/${icon}.png`),
  ...people.map(({ id }) => `res/hero/halfBody/${id}.png`),
  // What lies on the anvil of the smithy.
  ...equipment.map(({ icon }) => `res/goods/big/${icon}.png`),
];

/** The files that new players need from the login to their first heroes, in this order, and those of the wars. */
export const firstMinutes = (world: World): string[] => [
  ...arrival,
  // Returning players get to the city while new ones still choose a name.
  ...iconsOfTown(world),
  ...townAndMarch,
  ...firstFight,
  ...firstVisit,
  ...firstCampaign,
  ...firstHeroes,
  ...itemsAndCards(world),
  ...wars(world),
];

/** The files that any page may need later. They are made ahead, so that nobody looks at empty places. */
export const laterHours = (): string[] => [
  ...people.flatMap(({ id }) => [...skeletons('lihui', id), ...skeletons('action', id)]),
];
