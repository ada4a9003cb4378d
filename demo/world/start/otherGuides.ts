/** All guides but those of newcomers: lessons after defeats, and words when something is seen for the first time. */
import { numbersFrom } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { rowLength } from '#core/constants/lineUpPlaces';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { StringUtil } from '#core/util/StringUtil';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { people } from '../../content/people.ts';
import { rescue } from '../campaign/chapterOne.ts';
import { resistances, tactics } from '../campaign/resistance.ts';
import { reports, sightings } from '../campaign/scouts.ts';
import { Career, careerOf } from '../fighters.ts';
import { firstThree } from '../items/itemTypes.ts';
import { afterPasses, answers, draggingOf, fightTalks, lessons, trainingBefore } from './chapterTalks.ts';
import {
  amidFight,
  building,
  forCampaign,
  fromLeft,
  hint,
  hintAtTab,
  inHerWords,
  lookAt,
  lookAtCards,
  onTheMarch,
  press,
  raise,
  remark,
  type Step,
  says,
  tabBar,
  toFirstCard,
  toFirstLevel,
  toHeroes,
  train,
  warriorSays,
  yueYingSays,
} from './guideSteps.ts';
import {
  adviceOn,
  callingUp,
  catchingUpOf,
  earning,
  earningForOthers,
  fieldingOf,
  fillingUp,
  firstForging,
  forging,
  forgingFor,
  front,
  guanPing,
  guanYu,
  guideToExchange,
  inheritance,
  introducingOf,
  marchTalkOf,
  oldMan,
  placingOf,
  Room,
  reminderOf,
  rumourBefore,
  secondTrainingOf,
  sightingOf,
  spendingOf,
  stayingOf,
  toCamps,
  toEvening,
  toLetters,
  toNextFight,
  training,
  trainingHelps,
  trainingOf,
  wellPlaced,
} from './helpingHands.ts';

/** The guide about handing the levels of old heroes to new ones. */
export const inheriting = 201002;

const trainingGround = 'plot/training.jpg';

/** Words about the campaign, which are only shown there. */
const onlyOnMarch = (step: Step): Step => ({ ...step, ui_name: 'GuaJiDialog', is_branch: 1 });

/** Without words: they would lie over what is known of the enemies. */
const toAutoLineUp = forCampaign(hint('LineUpDialog', 'actionBox_btnAutoSelect', ''));

/**
 * The steps that give a new hero a place. If there is one for everybody, one button does it. Otherwise the player
 * chooses, as the button may leave out the one whom he has just got.
 */
const choosing: Readonly<Record<Room, { readonly told: readonly Step[]; readonly chosen: Step }>> = {
  [Room.ForAll]: {
    told: [],
    chosen: toAutoLineUp,
  },
  [Room.Free]: {
    told: [onlyOnMarch(yueYingSays('阵中还有空位，点新将便可上阵。【{0}】只看战力，未必选中他！', '一键上阵'))],
    chosen: lookAtCards('阵中还有空位，点新将上阵！'),
  },
  [Room.None]: {
    told: [onlyOnMarch(yueYingSays('阵中已满，要请一位歇息。【{0}】只看战力，还得主公亲自挑选！', '一键上阵'))],
    chosen: lookAtCards('先点要歇息的，再点新将上阵！'),
  },
};
export const rooms = Object.values(Room);
const toPlace = (room: Room): readonly Step[] => [
  ...choosing[room].told,
  hint('GuaJiDialog', 'btnFight', '开战之前，先为新将留个位子。'),
  choosing[room].chosen,
];

/** Leads to the line-up for a hero who has just joined. */
const toField = (room: Room): readonly Step[] => [
  hint('GuaJiDialog', 'btnFight', '新将求战心切，布阵时给他留个位子！'),
  choosing[room].chosen,
];

const toFight = hint('GuaJiDialog', 'btnFight', '调好阵容，再战！');

/**
 * The settings of words that come unasked: they don't hold the player, and a press that was meant for a button below
 * them doesn't skip them.
 */
const unasked = { is_branch: 1, show_skip_cd: 3 } as const;
const told = (...words: string[]): readonly Step[] => words.map((line) => ({ ...yueYingSays(line), ...unasked }));
const toldOnTheWay = (...words: string[]): readonly Step[] => told(...words).map(onlyOnMarch);

/**
 * The lines of the notes at the line-up: who is ahead, how strong he is, what to do about him, and who needs a place.
 * They stand there until the player has won.
 */
const noteLine = { enemy: 0, strength: 1, advice: 2, room: 3 } as const;
const { MATCH_TYPE_MAIN_BATTLE: campaign } = GameConst;
/**
 * What a note asks for: that many free places, or somebody of this career. Or what it tells of the enemies: the hero type
 * of their leader, or their power.
 */
interface Remark {
  readonly free?: number;
  readonly career?: number;
  readonly leader?: number;
  readonly power?: number;
}
const standing = (
  dialogue: string,
  line: number,
  matchType: number,
  { free = 0, career = 0, leader = 0, power = 0 }: Remark = {},
): Step => ({
  type: GuideMgr.TYPE_BUBBLE_HAND,
  ui_name: 'LineUpDialog',
  param: [matchType, line, free, career, leader, power].join('|'),
  dialogue,
});
const roomForRescuer = standing('请为援军空出一位，否则标着“守营”的武将留下。', noteLine.room, campaign, { free: 1 });

/** Steps of a guide that leave a note at the line-up for the fight, and the career that the note asks for. */
const noting = (
  dialogue: string,
  steps: readonly Step[],
  career: number,
  matchType: number = campaign,
): readonly Step[] => [...steps, standing(dialogue, noteLine.advice, matchType, { career })];

/**
 * The steps after a defeat: the lesson for players who can't train, and below, the one for those who can and do that
 * first.
 */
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
  // Without words, as the heroes to choose from are above the button.
  hint('HeroActListDialog', 'viewBox_HeroActListView_btnInherit', ''),
  // The hero who stands in the middle at first may be a healer, so the player has to look for the right one.
  {
    ...lookAt('HeroInheritDialog', 'boxHerosSrc', '传出者要从头练起：先滑到要替下的防御武将，再点继承。'),
    is_branch: 1,
  },
];

/** The lessons in which a hero changes his place, one guide for each place in front where he may stand. */
const placings = lessons.flatMap(({ guide, words, dragged, career }) =>
  numbersFrom(0, dragged ? rowLength - 1 : -1).flatMap((place): [number, readonly Step[]][] => {
    const drag = forCampaign(
      hint('LineUpDialog', `LineUpHeroItem${place + 1}`, `按住【{0}】，拖到后排。换到前排的反倒安全！`, dragged),
    );
    return [
      [draggingOf(guide, place, false), noting(words, [...taught(words), drag], career)],
      [draggingOf(guide, place, true), noting(words, [...taughtAfterTraining(words), drag], career)],
    ];
  }),
);

/** The guides for advice that was found by trying out line-ups: two heroes change places, */
const swaps = people.flatMap((one, index) =>
  people
    .slice(index + 1)
    .filter((other) => careerOf(other) !== careerOf(one))
    .map((other): [number, readonly Step[]] => [
      guideToExchange(one.id, other.id, false),
      toldOnTheWay(`让${one.name}和${other.name}换个位置，胜算更大！`),
    ]),
);
/** or a resting hero replaces one of them. */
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

/** The tavern shows its four banners in a row three times over, and opens at the second one of the middle. */
const campsBanner = 'tabBox_LotteryTabBarItem6';

const toSmithy = (words: string): readonly Step[] => [
  hintAtTab('icon1', words, '主城'),
  hint('CityDialog', building(PanelEventConstants.SMITHY), '去铁匠铺强化装备吧。'),
];

/** Guides that the client starts by itself, or the server by other events. */
export const otherGuides: Readonly<Record<number, readonly Step[]>> = {
  // During the fight of the opening story, and after it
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
    lessons.flatMap(({ guide, words, isTaught, career }) =>
      isTaught
        ? [[guide, noting(words, taughtByInheritance(words), career)]]
        : [
            [guide, noting(words, taught(words), career)],
            [trainingBefore(guide), noting(words, taughtAfterTraining(words), career)],
          ],
    ),
  ),
  ...Object.fromEntries(placings),
  // Before and after fights against leaders who resist
  ...Object.fromEntries(
    resistances.map(({ pass, halt, rumour, tactic }) => [
      rumourBefore(pass),
      noting(rumour, toldOnTheWay(halt, rumour), answers[tactic].career),
    ]),
  ),
  ...Object.fromEntries(
    [...reports].map(([pass, { seen, counsel, career }]) => [
      rumourBefore(pass),
      noting(counsel, onTheMarch([['黄月英', seen + counsel]]), career),
    ]),
  ),
  ...Object.fromEntries(
    [...sightings].map(([pass, { foes, leader, habit, strength, power }]) => {
      const enemy = { ...standing(habit, noteLine.enemy, campaign, { leader }), model: foes.join('|') };
      const notes = [enemy, standing(strength, noteLine.strength, campaign, { power })];
      return [sightingOf(pass), pass === rescue.pass ? [...notes, roomForRescuer] : notes];
    }),
  ),
  [oldMan.guide]: noting('老道躲在盾后，突击的武将够得着！', [], Career.Charger),
  ...Object.fromEntries([...swaps, ...reliefs]),
  [wellPlaced]: [hint('GuaJiDialog', 'btnFight', '众将各得其位，放心出战！')],
  [trainingHelps]: toldOnTheWay('眼下换谁上阵都难取胜。'),
  [toNextFight]: [hint('GuaJiDialog', 'btnFight', '点这里进入布阵，换好再出战！')],
  ...Object.fromEntries(
    tactics.map((tactic) => {
      const { words, career } = answers[tactic];
      return [adviceOn[tactic], noting(words, [], career, GameConst.MATCH_TYPE_VIP_BOSS)];
    }),
  ),
  // When 关羽 joins late, and takes over what 关平 has learnt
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
    hintAtTab('icon1', '背包里的【{0}】别放旧了：凭它可去酒馆的将军府请名将！', '将军令'),
    hint('CityDialog', building(PanelEventConstants.LOTTERY_NORMAL), ''),
    hint('LotteryDialog', campsBanner, '【{0}】就在旁边。', '将军府'),
    hint('LotteryDialog', 'viewBox_LotterySubNationView_bobyBox_draws_btn1', ''),
  ],
  [toLetters]: [hintAtTab('icon1', '信使在【{0}】等候，还带来了礼物。先去看看！', '主城')],
  // When the smithy opens
  [firstForging]: [
    hintAtTab('icon1', '铁匠铺在【{0}】开张，新甲已给最强之将披上。头几锤长进最大！', '主城'),
    hint('CityDialog', building(PanelEventConstants.SMITHY), ''),
    hint('SmithyDialog', 'listBox_content_SmithyItem0', '点击【{0}】，打磨众将所穿的兵甲。', '养成'),
    hint('ForgeDialog', 'viewBox_ForgeStrongView_oneBtn', '点击【{0}】，花些银币，立见锋芒。', '强化'),
  ],
  ...Object.fromEntries(
    rooms.flatMap((room) => [
      [fieldingOf(room), toField(room)],
      [placingOf(room), toPlace(room)],
    ]),
  ),
  ...Object.fromEntries(
    firstThree.map(({ id, name }) => [
      introducingOf(id),
      toFirstLevel(id, name, `${name}初来乍到，先在【{0}】里分些经验给他。`),
    ]),
  ),
  [callingUp]: [hintAtTab('icon4', '新将已到，请他随军【{0}】！', '征战')],
  [front]: [
    // Only shown on the map, as a player who has left it wouldn't see what the words are about. There is no figure, so
    // that the words stand beside the icon and not over the cities.
    {
      ...hint('WarWorldSceneDialog', 'cityWarInfoBtn', '军团正当用兵之际！点击【{0}】，亲自领兵助阵！', '战况'),
      pic: '',
    },
  ],
  // When a player comes back
  [toEvening]: [
    hint('GuaJiDialog', 'effBox', '宝箱已满，先收下！今日要做的都在上方【{0}】里，从上往下做便是。', '任务'),
  ],
  // When the tower is opened for the first time. Its first level waits behind the words.
  110001: [
    yueYingSays('敌楼之中，人人头上都有兵力。主公只须拖动{0}进屋，先胜弱者，便能越战越强！', '武将'),
    lookAt('TowerBattleDialog', 'viewBox', '沿着此路一关一关打上去，敌楼自破。'),
  ],
  // When the heroes are opened with more of them than can fight. Above the button are those to choose from.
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
  // For beginners who haven't done anything for a while
  120001: [hintAtTab('icon4', '继续征战，收取更多奖励吧。')],
  // After defeats outside the campaign
  [training]: [hintAtTab('icon2', '胜败乃兵家常事，先去提升武将等级吧。')],
  [earningForOthers]: [
    { ...yueYingSays('只靠一人，难以久战。先攒经验，再分给等级最低的几位！'), ...unasked },
    hint('GuaJiDialog', 'btnQuickFight', '【{0}】转眼便有经验。', '快速战斗'),
    hintAtTab('icon2', '经验先给等级最低的【{0}】。', '武将'),
  ],
  [fillingUp]: [
    ...told('强敌当前，怎能让众将闲着？他们都在等主公点名！'),
    // The player may be looking at his heroes.
    hintAtTab('icon4', '【{0}】之前，先点将布阵！', '征战'),
    toFight,
    toAutoLineUp,
  ],
  ...Object.fromEntries(
    people.flatMap(({ id, name }) => [
      [trainingOf(id), raise(id, `先提升${inHerWords(name)}的等级，再战胜算更大！`)],
      [spendingOf(id), raise(id, `经验攒了不少，莫让它闲着！先提升${inHerWords(name)}的等级。`)],
      [catchingUpOf(id), raise(id, `${inHerWords(name)}落后太多，上阵便倒。先提升等级吧！`)],
      [forgingFor(id), toSmithy(`先回【{0}】强化${inHerWords(name)}的装备，再战胜算更大！`)],
      [stayingOf(id), onTheMarch([['黄月英', `援军要来，阵中须空出一位。主公若不另选，便由${name}守营。`]])],
    ]),
  ),
  [earning]: [hint('GuaJiDialog', 'btnQuickFight', '经验已用尽？【{0}】转眼便有。', '快速战斗')],
  [forging]: toSmithy('胜败乃兵家常事，回【{0}】强化装备吧。'),
};

const isNote = ({ ui_name, btn_name, param }: Step) =>
  ui_name === 'LineUpDialog' && !btn_name && Number(param?.split('|')[1]) === noteLine.advice;

export const reminders: Readonly<Record<number, readonly Step[]>> = Object.fromEntries(
  Object.entries(otherGuides).flatMap(([guide, list]) => {
    const notes = list.filter(isNote);
    return notes.length > 0 ? [[reminderOf(Number(guide)), notes]] : [];
  }),
);
