import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import type { CellsOf } from '#core/config/table';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { StringUtil } from '#core/util/StringUtil';
import { m_fight_finish_tos } from '#modules/campaign/fight/fightMessages';
import { placeCount } from '#modules/heroes/lineUp/LineUpDraft';
import { m_item_use_tos } from '#modules/items/goods/goodsMessages';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import {
  m_guide_finish_toc,
  m_guide_finish_tos,
  m_guide_hint_toc,
  m_guide_mission_toc,
} from '#modules/start/guide/guideMessages';
import { people, rebels } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { rescue } from '../campaign/chapterOne.ts';
import { resistances, tactics } from '../campaign/resistance.ts';
import { reports, sightings } from '../campaign/scouts.ts';
import { arenaLevel } from '../contests/arena.ts';
import { Career, careerOf } from '../fighters.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { canPayForLevel } from '../heroes/heroGrowth.ts';
import { bagOf } from '../items/items.ts';
import { cardOf, chestOfThree, firstThree } from '../items/itemTypes.ts';
import { showGreeting } from '../people/letter.ts';
import { isAtTheBeginning } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { callsOf } from '../sounds.ts';
import { teamLevels } from '../wars/settings.ts';
import {
  afterPasses,
  answers,
  draggingOf,
  fightTalks,
  type Line,
  lessons,
  pictureOf,
  rowLength,
  trainingBefore,
} from './chapterTalks.ts';
import {
  adviceOn,
  catchingUpOf,
  earning,
  earningForOthers,
  fieldingOf,
  fillingUp,
  firstForging,
  forging,
  front,
  guanPing,
  guanYu,
  guideToExchange,
  heardBeforePass,
  inheritance,
  leadOn,
  leadTo,
  marchTalkOf,
  oldMan,
  placingOf,
  Room,
  reminderOf,
  roomFor,
  rumourBefore,
  secondTrainingOf,
  sightingOf,
  stayingOf,
  toCamps,
  toNextFight,
  trainFirst,
  training,
  trainingHelps,
  trainingOf,
  wellPlaced,
} from './helpingHands.ts';

/** A step as it is written here: the rest of its row is empty. */
type Step = Partial<CellsOf<(typeof tables.cfg_guide_helper)['columns']>>;

const { TYPE_HAND, TYPE_BUBBLE_HAND, TYPE_DIALOGUE, TYPE_BLAK, TYPE_HERO_INFO } = GuideMgr;

/** A step for who comes back in the middle of its guide. */
const onlyAtLogin = 3;

const yueYing = '260801';
const zhaoYun = 230301;
const fromLeft = '1';

// ---- what people say ----

const yueYingSays = (dialogue: string, param_str = ''): Step => ({
  type: TYPE_DIALOGUE,
  npc_name: '黄月英',
  model: yueYing,
  position: fromLeft,
  dialogue,
  param_str,
  skip: 1,
});

const warriorSays = (npc_name: string, dialogue: string): Step => ({
  type: TYPE_DIALOGUE,
  npc_name,
  pic: pictureOf(npc_name),
  sound: callsOf(pictureOf(npc_name)),
  position: '2',
  dialogue,
  skip: 1,
});

/** Of herself 黄月英 speaks without her family's name. */
const inHerWords = (name: string) => (name === '黄月英' ? '月英' : name);

function says([speaker, words, feeling]: Line): Step {
  if (speaker !== '黄月英') return warriorSays(speaker, words);
  return { ...yueYingSays(words), ...(feeling && { pic: pictureOf(speaker, feeling) }) };
}

// ---- what the player shall do ----

/** The shade turns dark at once, and after some seconds the player may skip the guide. */
const press = (ui_name: string, btn_name: string, dialogue: string, param_str = ''): Step => ({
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

/** Is over by itself. */
const lookAt = (ui_name: string, btn_name: string, dialogue: string): Step => ({
  ...press(ui_name, btn_name, dialogue),
  type: TYPE_BUBBLE_HAND,
  skip: 0,
  show_skip_cd: 3,
});

/** The same for who goes on meanwhile: it holds nobody. The words stand below. */
const remark = (ui_name: string, btn_name: string, dialogue: string): Step => ({
  ...lookAt(ui_name, btn_name, dialogue),
  mask: 0,
  is_branch: 1,
  bubble_pos: 2,
});

/** So long a line is there to be read. */
const secondsToRead = (words: string) => Math.max(3, Math.ceil(words.length / 6));

/** Said to whoever marches on: his companions come into the picture with it, and go by themselves. */
const onTheMarch = (lines: readonly Line[]): readonly Step[] =>
  lines.map(([speaker, words, feeling]) => ({
    // On the grass above the foot of the screen.
    ...remark('GuaJiDialog', 'bg', words),
    bubble_pos: 1,
    type: TYPE_HAND,
    pic: pictureOf(speaker, feeling),
    show_skip_cd: secondsToRead(words),
  }));

/** Said in a fight that goes on. */
const amidFight = ([speaker, words]: Line): Step => ({
  type: TYPE_DIALOGUE,
  npc_name: speaker,
  position: rebels.some(({ name }) => name === speaker) ? '2' : fromLeft,
  dialogue: words,
  is_branch: 1,
  show_skip_cd: secondsToRead(words),
});

/** The line-ups for other fights look alike: nothing is shown there. */
const forCampaign = (step: Step): Step => ({ ...step, param: String(GameConst.MATCH_TYPE_MAIN_BATTLE) });

/** The heroes to choose from are in the upper rows of their list. */
const lookAtCards = (dialogue: string): Step => forCampaign(remark('LineUpDialog', 'listBox', dialogue));

/** The player may do something else. */
const hint = (ui_name: string, btn_name: string, dialogue: string, param_str = ''): Step => ({
  ...press(ui_name, btn_name, dialogue, param_str),
  mask: 0,
  is_branch: 1,
});

const tabBar = 'MainUIBottomLayer';
/** The list puts the hero of the step there. */
const firstCard = 'viewBox_HeroActListView_galleryBox_heroListView_HeroListItem0';
/**
 * Words stand over the list's tabs: below the hand they would cover other heroes, the speaker herself among them. Whoever
 * knows the list may want its tabs, and has read on the way there what the hand is for.
 */
const toFirstCard = (words = '', point = hint): Step => ({
  ...point('HeroActListDialog', firstCard, words),
  bubble_pos: 1,
});
/** Above the tabs lie buttons that the player may want: without a figure the words find room beside them. */
const hintAtTab = (tab: string, words: string, param = ''): Step => ({ ...hint(tabBar, tab, words, param), pic: '' });
const building = (systemId: number) => `container_l1_${systemId}`;

/** Who has been led there once may do something else the next time. */
const toFirstLevel = (hero: number, name: string, words: string, point = hint): readonly Step[] => [
  point === hint ? hintAtTab('icon2', words, '武将') : point(tabBar, 'icon2', words, '武将'),
  { ...toFirstCard(point === hint ? '' : `先来看看${name}。`, point), param: String(hero) },
  // Without words: they would cover the hero, or what he gains.
  point('HeroInfoDialog', 'footBox_tabBox_content_TabPageWItem1', ''),
  point('HeroInfoDialog', 'footBox_viewBox_HeroLevelUpdateView_normalRightBox_updateBtn', ''),
];

/** What victories have brought goes to one hero. */
const train = (hero: number, name: string, words: string, point = hint): readonly Step[] => [
  ...toFirstLevel(hero, name, words, point),
  // Without a shade: his strength rises before the player's eyes. Whoever would rather train on is left alone.
  remark('HeroInfoDialog', 'footBox_powerBox', `${name}的战力，已非昨日可比！`),
  // On to the next fight.
  hint('HeroInfoDialog', 'topIns_close', ''),
  hintAtTab('icon4', '众将摩拳擦掌，继续【{0}】！', '征战'),
];

/** The beaten may want to fight on, or have gone there by themselves: they are shown the way, and not taken there. */
const toHeroes = (words: string) => hintAtTab('icon2', words, '武将');
/** One is seldom enough: the others are near, without the way back over the list. */
const raise = (hero: number, words: string): readonly Step[] => [
  toHeroes(words),
  { ...toFirstCard(), param: String(hero) },
  hint('HeroInfoDialog', 'footBox_tabBox_content_TabPageWItem1', ''),
  hint('HeroInfoDialog', 'footBox_viewBox_HeroLevelUpdateView_normalRightBox_updateBtn', ''),
  remark('HeroInfoDialog', 'footBox_powerBox', '按住【升级】可连升数级。练好了，点两旁的箭头换下一位。'),
];

/** The player decides whom he takes with him; what comes next waits for that. */
const afterDecision = 101004;
const firstTraining = 101007;

/**
 * One after the other, from the first words to the first hero. Whoever comes back in the middle of one begins it anew, so
 * that each leads to its place from the main screen.
 */
export const newcomersGuides: Readonly<Record<number, readonly Step[]>> = {
  101002: [
    { type: TYPE_BLAK, dialogue: '初平二年 春' },
    yueYingSays('主公，三位名将愿随您讨贼。军粮不多，只能先请一位，您来定夺。'),
  ],
  101003: [
    press(tabBar, 'icon3', '三位的名帖，都在【{0}】里。', '背包'),
    // It lies before all other goods.
    press('BagDialog', 'goodBox_content_GoodsBigItem0', '打开【名将三选箱】，挑一位随您出征。'),
  ],
  [afterDecision]: [
    {
      type: TYPE_HERO_INFO,
      // There is the tavern to which his card leads.
      main_tab: 1,
      model: String(zhaoYun),
      dialogue: '常山赵子龙，一身是胆，正在酒馆等候明主。请他出山，主公便可纵横天下！',
      param: `open_panel:${PanelEventConstants.LOTTERY_NORMAL}`,
    },
  ],
  101005: [
    {
      ...press('CityDialog', building(PanelEventConstants.LOTTERY_NORMAL), '赵将军便在【{0}】，主公请！', '酒馆'),
      main_tab: 1,
      // His card has just led there.
      startup: onlyAtLogin,
    },
    press('LotteryDialog', 'viewBox_LotterySubNormalView_draws_btn1', '首次{0}不花分文，主公请！', '高级招募'),
  ],
  101006: [
    // The one hero whom the newcomer was led to is more than another reward.
    warriorSays('赵云', '云寻访明主多年。从今日起，这杆枪只听主公号令！'),
    press(tabBar, 'icon4', '赵将军既已来投，便率军【{0}】！', '征战'),
    press('GuaJiDialog', 'btnFight', '前方便是蓟城，主公请下令！'),
    forCampaign(press('LineUpDialog', 'actionBox_btnAutoSelect', '点击【{0}】，请众将上阵。', '一键上阵')),
    forCampaign(press('LineUpDialog', 'actionBox_btnOk', '众将已列阵，出征！')),
  ],
  [firstTraining]: train(zhaoYun, '赵将军', '首战告捷！战场上得来的经验，可让【{0}】更强。', press),
};

/** A staged battle, which rests while somebody speaks. Its guides follow each other, from the words that come before it. */
const battle = (first: number, opening: readonly Step[], reinforcement: string): Record<number, readonly Step[]> => ({
  [first]: opening,
  [first + 1]: [lookAt('WarFightDialog', 'topBox', '左为攻方，右为守方，各剩多少部队，一看便知。')],
  [first + 2]: [yueYingSays('两军分三路列阵，各路先锋捉对厮杀：败者退场，胜者再进一步。')],
  [first + 3]: [yueYingSays(`守军得胜，${reinforcement}便率援军赶来补上缺口！好在主公已到阵前，且看您破敌。`)],
  [first + 4]: [yueYingSays('三路守军皆溃，只剩最后的{0}。再胜一阵，此城可下！', '城防军')],
  [first + 5]: [yueYingSays('城池已破！日后主公率军团攻城，也是这般打法。')],
});

const battles = {
  // For who sees the map of the war for the first time
  ...battle(
    109001,
    [
      yueYingSays('天下城池，各有其主。主公初临国战，不妨先观一场{0}。', '攻城之战'),
      {
        ...press(
          'WarWorldSceneDialog',
          'container_panels_WorldCityMenuView_orders_cityWarBtn',
          '点击【{0}】，看刘皇叔如何破城。',
          '观战',
        ),
        // Above it are the other orders.
        bubble_pos: 2,
      },
    ],
    '张梁',
  ),
  // For who wants to see it again
  ...battle(109101, [yueYingSays('当年曹公讨伐黄巾，亦是一座座城池打下来的。主公请看！')], '张宝'),
};

/** Who appears there and nowhere else, with the figures they have. */
const extras = [
  { type_id: 114401, skin: '130301' },
  { type_id: 115101, skin: '420601' },
  { type_id: 213101, skin: '220101' },
  { type_id: 215101, skin: '230601' },
  { type_id: 215501, skin: '210201' },
  { type_id: 415401, skin: '440501' },
];

/** Up to this level of the role the beaten are sent to train their heroes, then to the smithy. */
const lastLevelOfTraining = 6;

/** The remark about what new heroes can have from old ones. */
const inheriting = 201002;

const trainingGround = 'plot/training.jpg';

/** Whoever has just joined fights along. The six strongest may lack a healer or a nation: then the player chooses. */
const choosing: Readonly<Record<Room, { readonly told: readonly Step[]; readonly chosen: Step }>> = {
  [Room.ForAll]: {
    told: [],
    chosen: forCampaign(press('LineUpDialog', 'actionBox_btnAutoSelect', '点击【{0}】，新将便有了位子。', '一键上阵')),
  },
  [Room.Free]: {
    told: [yueYingSays('阵中还有空位，点新将便可上阵。【{0}】只看战力，未必留下医者！', '一键上阵')],
    chosen: lookAtCards('阵中还有空位，点新将上阵！'),
  },
  [Room.None]: {
    told: [yueYingSays('阵中已满，要请一位歇息。【{0}】只看战力，要留下医者，还得主公亲自挑选！', '一键上阵')],
    chosen: lookAtCards('先点要歇息的，再点新将上阵！'),
  },
};
const rooms = Object.values(Room);
const toPlace = (room: Room): readonly Step[] => [
  press(tabBar, 'icon4', '新将已到，请他随军【{0}】！', '征战'),
  ...choosing[room].told,
  press('GuaJiDialog', 'btnFight', '开战之前，先为新将留个位子。'),
  choosing[room].chosen,
];

/** Who has just been beaten fights on his new side, if somebody thinks of him. */
const toField = (room: Room): readonly Step[] => [
  hint('GuaJiDialog', 'btnFight', '新将求战心切，布阵时给他留个位子！'),
  { ...choosing[room].chosen, mask: 0, is_branch: 1 },
];

const toFight = hint('GuaJiDialog', 'btnFight', '调好阵容，再战！');

/** Words that come unasked. They hold nobody who has gone on, and a press that was meant for a button below skips none. */
const unasked = { is_branch: 1, show_skip_cd: 3 } as const;
const told = (...words: string[]): readonly Step[] => words.map((line) => ({ ...yueYingSays(line), ...unasked }));
/** What they say of the campaign is of no use to who looks after something else. */
const toldOnTheWay = (...words: string[]): readonly Step[] =>
  told(...words).map((step) => ({ ...step, ui_name: 'GuaJiDialog' }));

/** At the line-up stands who is ahead, below that what to do about him, and who needs a place, until the player has won. */
const noteLine = { enemy: 0, advice: 1, room: 2 } as const;
const standing = (dialogue: string, line: number, matchType: number, free = 0): Step => ({
  type: TYPE_BUBBLE_HAND,
  ui_name: 'LineUpDialog',
  param: `${matchType}|${line}|${free}`,
  dialogue,
});
const standingAhead = (pass: number, words: string): readonly Step[] => {
  const { MATCH_TYPE_MAIN_BATTLE: campaign } = GameConst;
  const enemy = standing(words, noteLine.enemy, campaign);
  if (pass !== rescue.pass) return [enemy];
  return [enemy, standing('请为援军空出一位，否则须有一人守营。', noteLine.room, campaign, 1)];
};

/** Advice stands once more where he lines up for the fight. */
const noting = (
  dialogue: string,
  steps: readonly Step[],
  matchType: number = GameConst.MATCH_TYPE_MAIN_BATTLE,
): readonly Step[] => [...steps, standing(dialogue, noteLine.advice, matchType)];

/** What a defeat teaches, for who has nothing to spend and for who does that first. */
const taught = (words: string): readonly Step[] => [...toldOnTheWay(words), toFight];
const taughtAfterTraining = (words: string): readonly Step[] => [
  ...told(`主公先用经验提升众将！${words}`),
  toHeroes('【{0}】里，先用经验提升众将。'),
  toFirstCard(),
  toFight,
];
const taughtByInheritance = (words: string): readonly Step[] => [
  ...told(words),
  toHeroes('先到【{0}】里继承等级。'),
  // Without words: above it are the heroes to choose from.
  hint('HeroActListDialog', 'viewBox_HeroActListView_btnInherit', ''),
  // Who stands in the middle at first may be the healer.
  {
    ...lookAt('HeroInheritDialog', 'boxHerosSrc', '传出者要从头练起：先滑到要替下的防御武将，再点继承。'),
    is_branch: 1,
  },
];

/** By the place in front of who is to change it. */
const placings = lessons.flatMap(({ guide, words, dragged }) =>
  numbersFrom(0, dragged ? rowLength - 1 : -1).flatMap((place): [number, readonly Step[]][] => {
    const drag = forCampaign(
      hint('LineUpDialog', `LineUpHeroItem${place + 1}`, `按住【{0}】，拖到后排。换到前排的反倒安全！`, dragged),
    );
    return [
      [draggingOf(guide, place, false), noting(words, [...taught(words), drag])],
      [draggingOf(guide, place, true), noting(words, [...taughtAfterTraining(words), drag])],
    ];
  }),
);

/** What 黄月英 has found out by trying: two on the field do better in each other's places, */
const swaps = people.flatMap((one, index) =>
  people
    .slice(index + 1)
    .filter((other) => careerOf(other) !== careerOf(one))
    .map((other): [number, readonly Step[]] => [
      guideToExchange(one.id, other.id, false),
      toldOnTheWay(`让${one.name}和${other.name}换个位置，胜算更大！`),
    ]),
);
/** or somebody who rests does better than one of them. */
const reliefs = people.flatMap((coming) =>
  people
    .filter((leaving) => careerOf(leaving) !== careerOf(coming))
    .map((leaving): [number, readonly Step[]] => [
      guideToExchange(leaving.id, coming.id, true),
      toldOnTheWay(
        `派${StringUtil.getJobTxt(careerOf(coming))}武将${coming.name}上阵，替下${leaving.name}，胜算更大！`,
      ),
    ]),
);

/** Guides beside the server's: the client starts them by itself. */
const otherGuides: Readonly<Record<number, readonly Step[]>> = {
  // In the opening story's fight, and after it
  400001: [warriorSays('赵云', '贼兵势大，主公莫慌，且看末将破阵！')],
  400002: [
    yueYingSays('董卓、吕布、华雄、袁绍、张角……人人带伤，却有人开了虎牢的后门，五个人全逃进了蓟城。'),
    warriorSays('关平', '那就一个一个讨回来！'),
  ],
  ...Object.fromEntries(
    fightTalks.map(({ guide, isInPassing, lines }) => [guide, lines.map(isInPassing ? amidFight : says)]),
  ),
  ...Object.fromEntries(
    afterPasses.flatMap(({ pass, isOnTheMarch, lines }) =>
      isOnTheMarch ? [[marchTalkOf(pass), onTheMarch(lines)]] : [],
    ),
  ),
  // After defeats that another line-up would turn
  ...Object.fromEntries(
    lessons.flatMap(({ guide, words, isTaught }) =>
      isTaught
        ? [[guide, noting(words, taughtByInheritance(words))]]
        : [
            [guide, noting(words, taught(words))],
            [trainingBefore(guide), noting(words, taughtAfterTraining(words))],
          ],
    ),
  ),
  ...Object.fromEntries(placings),
  // Around fights against those who resist
  ...Object.fromEntries(
    resistances.map(({ pass, halt, rumour }) => [rumourBefore(pass), noting(rumour, toldOnTheWay(halt, rumour))]),
  ),
  ...Object.fromEntries(
    [...reports].map(([pass, { seen, counsel }]) => [
      rumourBefore(pass),
      noting(counsel, onTheMarch([['黄月英', seen + counsel]])),
    ]),
  ),
  ...Object.fromEntries([...sightings].map(([pass, words]) => [sightingOf(pass), standingAhead(pass, words)])),
  [oldMan.guide]: noting('老道躲在盾后，突击的武将够得着！', []),
  ...Object.fromEntries([...swaps, ...reliefs]),
  [wellPlaced]: [hint('GuaJiDialog', 'btnFight', '众将各得其位，放心出战！')],
  [trainFirst]: toldOnTheWay('此战不易，主公先练兵，再出战！'),
  [trainingHelps]: toldOnTheWay('眼下换谁上阵都难取胜。'),
  [toNextFight]: [hint('GuaJiDialog', 'btnFight', '点这里进入布阵，换好再出战！')],
  ...Object.fromEntries(
    tactics.map((tactic) => [
      adviceOn[tactic],
      noting(answers[tactic], told(answers[tactic]), GameConst.MATCH_TYPE_VIP_BOSS),
    ]),
  ),
  // Whoever comes late takes over what another one has learnt
  [inheritance]: [
    { ...warriorSays('关羽', '平儿，盾举低了。'), position: fromLeft, bg: trainingGround },
    { ...warriorSays('关平', '父亲，我日夜苦练，总算有些长进，都传给您。往后请替我多斩几将。'), bg: trainingGround },
    { ...yueYingSays('日后酒馆来了新人，也可这样请一位旧将倾囊相授，立时便能上阵。'), bg: trainingGround },
    press(tabBar, 'icon2', '关平愿将所学传给父亲，请看【{0}】。', '武将'),
    press('HeroActListDialog', 'viewBox_HeroActListView_btnInherit', '点击【{0}】。', '继承'),
    {
      ...press('HeroInheritDialog', 'btbInherit', '关平甘愿从头练起，主公放心【{0}】！', '继承'),
      param: `${guanYu},${guanPing}`,
    },
  ],
  ...Object.fromEntries(
    people
      .filter((one) => careerOf(one) === Career.Guard)
      .map(({ id, name }) => [
        secondTrainingOf(id),
        train(id, name, `一人再勇，撑不起一阵。【{0}】里先练${name}：他守在前排，替众人挡刀！`),
      ]),
  ),
  [toCamps]: [
    hintAtTab('icon1', '背包里的【{0}】别放旧了：凭它可去酒馆请名将！', '将军令'),
    hint('CityDialog', building(PanelEventConstants.LOTTERY_NORMAL), ''),
    hint('LotteryDialog', 'btnRight', '【{0}】就在旁边。', '将军府'),
    hint('LotteryDialog', 'viewBox_LotterySubNationView_bobyBox_draws_btn1', ''),
  ],
  // When the smithy opens
  [firstForging]: [
    {
      ...press(
        'CityDialog',
        building(PanelEventConstants.SMITHY),
        '【{0}】开张，新甲已给最强之将披上。头几锤长进最大！',
        '铁匠铺',
      ),
      main_tab: 1,
    },
    press('SmithyDialog', 'listBox_content_SmithyItem0_wordBox', '点击【{0}】，打磨众将所穿的兵甲。', '养成'),
    press('ForgeDialog', 'viewBox_ForgeStrongView_oneBtn', '点击【{0}】，花些银币，立见锋芒。', '强化'),
  ],
  ...Object.fromEntries(
    rooms.flatMap((room) => [
      [fieldingOf(room), toField(room)],
      [placingOf(0, room), toPlace(room)],
      ...firstThree.map(({ id, name }) => [
        placingOf(id, room),
        [
          ...toFirstLevel(id, name, `${name}初来乍到，先在【{0}】里分些经验给他。`),
          // The hand waits in the menu until the player has trained him as he likes.
          ...toPlace(room),
        ],
      ]),
    ]),
  ),
  [front]: [
    // Only on the map: whoever has left it meanwhile would hear of what he doesn't see. Without a figure the words find room
    // beside the icon: in the middle they would lie over the cities.
    {
      ...hint('WarWorldSceneDialog', 'cityWarInfoBtn', '军团正当用兵之际！点击【{0}】，亲自领兵助阵！', '战况'),
      pic: '',
    },
  ],
  // When the tower is opened for the first time: its first level waits behind the words
  110001: [
    yueYingSays('敌楼之中，人人头上都有兵力。主公只须拖动{0}进屋，先胜弱者，便能越战越强！', '武将'),
    lookAt('TowerBattleDialog', 'viewBox', '沿着此路一关一关打上去，敌楼自破。'),
  ],
  // When the heroes are seen for the first time with more of them than can fight: above the button lie those to choose from
  [inheriting]: [
    {
      ...remark('HeroActListDialog', 'viewBox_HeroActListView_btnInherit', '新将可【{0}】旧将的等级，立时便能上阵！'),
      param_str: '继承',
      bubble_pos: 1,
      show_skip_cd: 5,
    },
  ],
  // When the equipment is opened for the first time
  201001: [hint('EquipDialog', 'viewBox_EquipListView_check', '勾选此处，只看尚未穿戴的装备。')],
  // For beginners who don't know what to do
  120001: [hintAtTab('icon4', '继续征战，收取更多奖励吧。')],
  // After other lost fights
  [training]: [hintAtTab('icon2', '胜败乃兵家常事，先去提升武将等级吧。')],
  [earningForOthers]: [
    { ...yueYingSays('只靠一人，难以久战。先攒经验，再分给等级最低的几位！'), ...unasked },
    hint('GuaJiDialog', 'btnQuickFight', '【{0}】转眼便有经验。', '快速战斗'),
    hintAtTab('icon2', '经验先给等级最低的【{0}】。', '武将'),
  ],
  [fillingUp]: [
    ...told('强敌当前，怎能让众将闲着？他们都在等主公点名！'),
    // He may have gone to his heroes.
    hintAtTab('icon4', '【{0}】之前，先点将布阵！', '征战'),
    toFight,
    forCampaign(hint('LineUpDialog', 'actionBox_btnAutoSelect', '点击【{0}】，请众将同去。', '一键上阵')),
  ],
  ...Object.fromEntries(
    people.flatMap(({ id, name }) => [
      [trainingOf(id), raise(id, `胜败乃兵家常事，先提升${inHerWords(name)}的等级吧。`)],
      [catchingUpOf(id), raise(id, `${inHerWords(name)}落后太多，上阵便倒。先提升等级吧！`)],
      [stayingOf(id), onTheMarch([['黄月英', `援军要来，阵中须空出一位。主公若不另选，便由${name}守营。`]])],
    ]),
  ),
  [earning]: [hint('GuaJiDialog', 'btnQuickFight', '经验已用尽？【{0}】转眼便有。', '快速战斗')],
  [forging]: [
    hintAtTab('icon1', '胜败乃兵家常事，回【{0}】强化装备吧。', '主城'),
    hint('CityDialog', building(PanelEventConstants.SMITHY), '去铁匠铺强化装备吧。'),
  ],
};

const isNote = ({ ui_name, btn_name, param }: Step) =>
  ui_name === 'LineUpDialog' && !btn_name && Number(param?.split('|')[1]) === noteLine.advice;

const reminders: Readonly<Record<number, readonly Step[]>> = Object.fromEntries(
  Object.entries(otherGuides).flatMap(([guide, list]) => {
    const notes = list.filter(isNote);
    return notes.length > 0 ? [[reminderOf(Number(guide)), notes]] : [];
  }),
);

function remind(player: Player): m_guide_hint_toc[] {
  const guide_id = heardBeforePass(player)
    .map(reminderOf)
    .findLast((guide) => guide in reminders);
  return guide_id ? [new m_guide_hint_toc({ guide_id })] : [];
}

const steps = rowsOf(
  tables.cfg_guide_helper,
  Object.entries({ ...newcomersGuides, ...battles, ...otherGuides, ...reminders }).flatMap(([guide, list]) =>
    list.map((step, index) => ({ guide_id: Number(guide), step: index, ...step })),
  ),
);

// ---- how far each player has got ----

const finishedBy = perPlayer(({ isNewcomer }) => new Set<number>(isNewcomer ? [] : [GuideConst.warId, inheriting]));
/** At first there is the opening story. With its last words, which are a guide too, the others begin. */
const hasEntered = perPlayer(() => ({ value: false }));

/** Whoever fights first and chooses later is led on all the same. */
const hasChoice = (player: Player) => bagOf(player).goods.some(({ type_id }) => type_id === chestOfThree);
const isDeciding = (player: Player) => isAtTheBeginning(player) && hasChoice(player);

/** Newcomers are led through the game; the others know it. */
const progressOf = (player: Player) => {
  const finished = finishedBy(player);
  const next = Number(Object.keys(newcomersGuides).find((guide) => !finished.has(Number(guide))) ?? 0);
  const isGuided = player.isNewcomer && hasEntered(player).value && !(next === afterDecision && isDeciding(player));
  return new m_guide_mission_toc({ guide_id: isGuided ? next : 0, finish_missions: [...finished] });
};

function goOn(player: Player): Answers {
  const progress = progressOf(player);
  return progress.guide_id === afterDecision ? progress : undefined;
}

const placingGuides = [0, ...firstThree.map(({ id }) => id)].flatMap((id) => rooms.map((room) => placingOf(id, room)));

/** Whoever chooses a second hero is led on to train him, and to a place for him. */
function afterItem({ effect_ids }: m_item_use_tos, player: Player): Answers {
  const finished = finishedBy(player);
  const isPlaced = placingGuides.some((guide) => finished.has(guide));
  const chosen = firstThree.find(({ id }) => effect_ids.includes(cardOf(id)));
  // Chosen once more, a hero is only worth his chips.
  const fresh = rosterOf(player).find(
    ({ hero_id, type_id, level }) => type_id === chosen?.id && level === 1 && !lineUpOf(player).includes(hero_id),
  );
  if (!fresh || !finished.has(firstTraining) || isPlaced) return goOn(player);
  return leadTo(placingOf(canPayForLevel(player, fresh) ? fresh.type_id : 0, roomFor(player)), player);
}

/** The new-player guide. */
export const guide = feature()
  .table(tables.cfg_guide_helper, steps)
  .sparseTable(tables.cfg_hero_base, extras)
  .sparseTable(tables.cfg_guide_uiname, [
    // With a single hero there isn't much to sort.
    { ui_name: 'EquipDialog', id: 201001, hero_num_limit: 2 },
    { ui_name: 'HeroActListDialog', id: inheriting, hero_num_limit: placeCount + 1 },
    { ui_name: 'TowerBattleDialog', id: 110001 },
    { ui_name: 'WarWorldSceneDialog', id: 109001, min_level: teamLevels[0] },
  ])
  .table(tables.cfg_guide_mission, [
    { id: 120001, min_level: 1, max_level: 30 },
    { id: training, min_level: 1, max_level: lastLevelOfTraining },
    // Whoever is beaten in the arena stays there.
    { id: forging, min_level: lastLevelOfTraining + 1, max_level: arenaLevel - 1 },
  ])
  .answer(m_guide_finish_tos, (request, player) => {
    const { op_type, guide_id } = request;
    finishedBy(player).add(guide_id);
    return [
      new m_guide_finish_toc({ op_type, guide_id, finish_missions: [...finishedBy(player)] }),
      progressOf(player),
      ...leadOn(request, player),
      // The hands rest for a while, and he has just learnt what experience is good for.
      ...(finishedBy(player).has(firstTraining) ? showGreeting(player) : []),
    ];
  })
  .follows(m_item_use_tos, afterItem)
  .follows(m_fight_finish_tos, (_, player) => goOn(player))
  .enter((player) => {
    const progress = progressOf(player);
    hasEntered(player).value = true;
    return [progress, ...remind(player)];
  })
  // Shows the step that the player has reached.
  .opensWith(ModuleCommand.OPEN_GUIDE_HERO_INFO_DIALOG, () => {
    GuideMgr.ins.curGuideId = 101004;
    return null;
  });
