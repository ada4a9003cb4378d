/** The words, hands and hints of which guides are made. */
import type * as tables from '#core/config/allTables';
import type { CellsOf } from '#core/config/table';
import { GameConst } from '#core/constants/GameConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { rebels } from '../../content/people.ts';
import { callsOf } from '../sounds.ts';
import { type Line, pictureOf } from './chapterTalks.ts';

/** A step of a guide. The cells that aren't named are empty. */
export type Step = Partial<CellsOf<(typeof tables.cfg_guide_helper)['columns']>>;

const { TYPE_HAND, TYPE_BUBBLE_HAND, TYPE_DIALOGUE } = GuideMgr;

/** A step that is only shown if the player logs in in the middle of its guide. */
export const onlyAtLogin = 3;

const yueYing = '260801';
export const zhaoYun = 230301;
export const fromLeft = '1';

// ---- what people say ----

export const yueYingSays = (dialogue: string, param_str = ''): Step => ({
  type: TYPE_DIALOGUE,
  npc_name: '黄月英',
  model: yueYing,
  position: fromLeft,
  dialogue,
  param_str,
  skip: 1,
});

export const warriorSays = (npc_name: string, dialogue: string): Step => ({
  type: TYPE_DIALOGUE,
  npc_name,
  pic: pictureOf(npc_name),
  sound: callsOf(pictureOf(npc_name)),
  position: '2',
  dialogue,
  skip: 1,
});

/** 黄月英 calls herself by her first name. */
export const inHerWords = (name: string) => (name === '黄月英' ? '月英' : name);

export function says([speaker, words, feeling]: Line): Step {
  if (speaker !== '黄月英') return warriorSays(speaker, words);
  return { ...yueYingSays(words), ...(feeling && { pic: pictureOf(speaker, feeling) }) };
}

// ---- what the player shall do ----

/**
 * A step that waits for a press. The rest of the screen is dark, and after some seconds the player can skip the guide.
 * Only for those who don't know the game yet, and for the end of a story: whoever has something else in mind gets a `hint`.
 */
export const press = (ui_name: string, btn_name: string, dialogue: string, param_str = ''): Step => ({
  type: TYPE_HAND,
  ui_name,
  btn_name,
  dialogue,
  param_str,
  pic: yueYing,
  mask: 1,
  skip: 1,
  show_skip_cd: 5,
});

/** A step that points at something and ends by itself. */
export const lookAt = (ui_name: string, btn_name: string, dialogue: string): Step => ({
  ...press(ui_name, btn_name, dialogue),
  type: TYPE_BUBBLE_HAND,
  skip: 0,
  show_skip_cd: 3,
});

/** As `lookAt`, but the player can go on meanwhile. The words stand below. */
export const remark = (ui_name: string, btn_name: string, dialogue: string): Step => ({
  ...lookAt(ui_name, btn_name, dialogue),
  mask: 0,
  is_branch: 1,
  bubble_pos: 2,
});

/** How many seconds a line is shown. */
const secondsToRead = (words: string) => Math.max(3, Math.ceil(words.length / 6));

/** On the march the player looks at gains and buttons: he only notices after a while that somebody speaks. */
const secondsToNotice = 3;

/** Lines for the march: the speakers appear beside the heroes, and go by themselves. */
export const onTheMarch = (lines: readonly Line[]): readonly Step[] =>
  lines.map(([speaker, words, feeling]) => ({
    // On the grass at the foot of the screen.
    ...remark('GuaJiDialog', 'bg', words),
    bubble_pos: 1,
    type: TYPE_HAND,
    pic: pictureOf(speaker, feeling),
    show_skip_cd: secondsToNotice + secondsToRead(words),
  }));

/** A line during a fight that goes on. */
export const amidFight = ([speaker, words]: Line): Step => ({
  type: TYPE_DIALOGUE,
  npc_name: speaker,
  position: rebels.some(({ name }) => name === speaker) ? '2' : fromLeft,
  dialogue: words,
  is_branch: 1,
  show_skip_cd: secondsToRead(words),
});

/** Shows a step only at the line-up of the campaign, as those for other fights look the same. */
export const forCampaign = (step: Step): Step => ({ ...step, param: String(GameConst.MATCH_TYPE_MAIN_BATTLE) });

/** Points at the heroes to choose from, who are in the upper rows of their list. */
export const lookAtCards = (dialogue: string): Step => forCampaign(remark('LineUpDialog', 'listBox', dialogue));

/**
 * A step that points at a button, though the player may do something else. As any other tap ends it, a button to skip it
 * would only look lost in the bright screen: it comes late, if at all.
 */
export const hint = (ui_name: string, btn_name: string, dialogue: string, param_str = ''): Step => ({
  ...press(ui_name, btn_name, dialogue, param_str),
  mask: 0,
  is_branch: 1,
  show_skip_cd: 60,
});

export const tabBar = 'MainUIBottomLayer';
/** The first card in the list of heroes. The list puts the hero of the step there. */
const firstCard = 'viewBox_HeroActListView_galleryBox_heroListView_HeroListItem0';
/**
 * Points at that card. The words stand over the tabs of the list, as below the hand they would cover other heroes. A
 * player who is there by himself gets no words: he may want the tabs, and has read on the way what the hand is for.
 */
export const toFirstCard = (words = '', point = hint): Step => ({
  ...point('HeroActListDialog', firstCard, words),
  bubble_pos: 1,
});
/** Points at a tab. There is no figure, so that the words find room beside the buttons above the tabs. */
export const hintAtTab = (tab: string, words: string, param = ''): Step => ({
  ...hint(tabBar, tab, words, param),
  pic: '',
});
export const building = (systemId: number) => `container_l1_${systemId}`;

/**
 * Leads to the training of a hero. The first time the player has to follow (`press`), later he may do something else
 * (`hint`).
 */
export const toFirstLevel = (hero: number, name: string, words: string, point = hint): readonly Step[] => [
  point === hint ? hintAtTab('icon2', words, '武将') : point(tabBar, 'icon2', words, '武将'),
  { ...toFirstCard(point === hint ? '' : `先来看看${name}。`, point), param: String(hero) },
  // Without words, as they would cover the hero and his gains.
  point('HeroInfoDialog', 'footBox_tabBox_content_TabPageWItem1', ''),
  point('HeroInfoDialog', 'footBox_viewBox_HeroLevelUpdateView_normalRightBox_updateBtn', ''),
];

/** About the power of the hero who has just been trained. The words stand above it: below lies what a level costs. */
const aboutPower = (words: string): Step => ({
  ...remark('HeroInfoDialog', 'footBox_powerBox', words),
  bubble_pos: 1,
});

/** Tells how several heroes are trained without many taps, on the page where the player has just trained one. */
const trainOn = aboutPower('按住【升级】可连升数级。练好了，点两旁的箭头换下一位。');

/**
 * Leads to the training of the one hero who gets all that the victories have brought. The first time (`press`) the
 * player learns what it is good for, later how it goes faster.
 */
export const train = (hero: number, name: string, words: string, point = hint): readonly Step[] => [
  ...toFirstLevel(hero, name, words, point),
  // Without a dark screen, so that the player sees the power rise. If he wants to train on, he isn't disturbed.
  point === hint ? trainOn : aboutPower(`${name}的战力，已非昨日可比！`),
  // Back to the next fight.
  hint('HeroInfoDialog', 'topIns_close', ''),
  hintAtTab('icon4', '众将摩拳擦掌，继续【{0}】！', '征战'),
];

/** Points the way to the heroes after a defeat. The player isn't taken there, as he may want to fight on. */
export const toHeroes = (words: string) => hintAtTab('icon2', words, '武将');
/** Leads to one hero. If one training isn't enough, the others are near, without the way back over the list. */
export const raise = (hero: number, words: string): readonly Step[] => [
  toHeroes(words),
  { ...toFirstCard(), param: String(hero) },
  hint('HeroInfoDialog', 'footBox_tabBox_content_TabPageWItem1', ''),
  hint('HeroInfoDialog', 'footBox_viewBox_HeroLevelUpdateView_normalRightBox_updateBtn', ''),
  trainOn,
];
