import { numbersFrom } from '#core/config/cells';
import { Career } from '#core/constants/Career';
import { rowLength } from '#core/constants/lineUpPlaces';
import type { Feeling } from '../../art/people/face.ts';
import { personNamed, rebels } from '../../content/people.ts';
import { commanders, firstOfTheEvening } from '../campaign/armies.ts';
import type { Tactic } from '../campaign/resistance.ts';

/** Who says what; without a speaker, the line is told. `feeling` is for a face that isn't the speaker's usual one. */
export type Line = readonly [speaker: string, words: string, feeling?: Feeling];

export function pictureOf(speaker: string, feeling?: Feeling): string {
  const { id } = rebels.find(({ name }) => name === speaker) ?? personNamed(speaker);
  return feeling ? `${id}_${feeling}` : `${id}`;
}

interface FightTalk {
  readonly pass: number;
  readonly guide: number;
  /** The round before which the talk begins. */
  readonly round?: number;
  /** Whether the fight goes on meanwhile. Only great moments stop it. */
  readonly isInPassing?: boolean;
  readonly lines: readonly Line[];
}

export const fightTalks: readonly FightTalk[] = [
  {
    pass: 3,
    guide: 410003,
    isInPassing: true,
    lines: [
      ['关平', '俘虏说，蓟城夜夜点灯。', 'grave'],
      ['黄月英', '……那是给死人引路的。'],
    ],
  },
  { pass: 4, guide: 410004, lines: [['于吉', '杀累了吧？先喝碗符水。']] },
  { pass: 5, guide: 410005, isInPassing: true, lines: [['黄巾医者', '砍吧！喝过符水的人，不知道疼。']] },
  { pass: 6, guide: 410006, lines: [['张辽', '虎牢关前没轮到我。来，补上这一阵！']] },
  { pass: 7, guide: 410007, isInPassing: true, lines: [['黄巾符师', '别踩灭了烟。死人要认路的。']] },
  { pass: 8, guide: 410008, lines: [['华雄', '虎牢的账，今日连本带利！']] },
  { pass: 10, guide: 410010, isInPassing: true, lines: [['马元义', '火能净世。持盾的，先来！']] },
  // With a full line-up, one hero has to rest for the rescuer. It may be any of them, so nobody is named.
  { pass: 12, guide: 410012, isInPassing: true, lines: [['黄月英', '阵中空着的位子，是留给援军的。']] },
  {
    pass: 12,
    guide: 101202,
    round: 2,
    lines: [
      // The words fit whether some of the player's heroes have fallen by then or none.
      ['董卓', '断翼河不渡活人！还有谁敢来送死？'],
      ['关羽', '关某来迟。诸位歇着。'],
    ],
  },
  { pass: 14, guide: 410014, isInPassing: true, lines: [['邓茂', '点火把做什么？听蹄声。']] },
  { pass: 16, guide: 410016, lines: [['袁绍', '四世三公，也是你配攻的？']] },
  {
    pass: 20,
    guide: 410020,
    lines: [
      ['吕布', '一个一个来，还是一起？'],
      ['赵云', '一起。'],
    ],
  },
  { pass: 21, guide: 410021, isInPassing: true, lines: [['程远志', '刀砍得动，算你过城！']] },
  { pass: 24, guide: 410024, lines: [['张角', '苍天已死。你们来迟了。']] },
  ...commanders.map(
    ({ pass, leader, words }): FightTalk => ({
      pass,
      guide: 410_000 + pass,
      lines: [[leader.name, words]],
    }),
  ),
];

/**
 * What is said after a pass has been won: remarks on the march, which go by themselves, or a talk. Advice about the
 * next pass comes from the scouts, if the player needs it. After passes that open a system there is no talk, as its
 * announcement has to be tapped away already.
 */
export const afterPasses: readonly { pass: number; isOnTheMarch?: boolean; lines: readonly Line[] }[] = [
  {
    pass: 3,
    isOnTheMarch: true,
    lines: [['黄月英', '前头有个老道躲在盾后，突击的够得着。经验分给众将！']],
  },
  {
    pass: 4,
    lines: [
      ['于吉', '月英姑娘，别来无恙？'],
      ['黄月英', '老先生认错人了。', 'worried'],
      ['关平', '军师，你的手在抖。', 'worried'],
    ],
  },
  {
    pass: 6,
    isOnTheMarch: true,
    lines: [
      ['张辽', '痛快！前头华雄的骑兵，可不像我这般讲理。'],
      ['黄月英', '五个名字，近了一个。', 'grave'],
    ],
  },
  {
    pass: 7,
    isOnTheMarch: true,
    lines: [
      ['太史慈', '马蹄印。多，而且深。'],
      ['黄月英', '骑兵不碰前排，专咬后军。'],
    ],
  },
  {
    pass: 8,
    lines: [
      ['华雄', '败两次，不冤。这条命归你。', 'grave'],
      ['关平', '他方才还要拼命！', 'worried'],
      // Said with an "if", as not every player has moved a guard for that fight.
      ['黄月英', '五个名字，划去一个。前头没有骑兵，后排若有防御武将，调回前排吧。'],
    ],
  },
  {
    pass: 10,
    isOnTheMarch: true,
    lines: [
      ['关平', '火台底下没有粮草，只有半本名册。', 'grave'],
      ['黄月英', '给我。……别翻。', 'worried'],
    ],
  },
  {
    pass: 15,
    isOnTheMarch: true,
    lines: [
      ['黄月英', '名将自选箱到了。营中若缺谋士，正好请一位。'],
      ['华雄', '袁绍躲在弓手堆里？我去给他请安。'],
    ],
  },
  {
    pass: 16,
    lines: [
      ['袁绍', '虎牢的后门是谁开的？回去问你家军师。'],
      ['黄月英', '……先破蓟城，我自会说。', 'grave'],
    ],
  },
  {
    pass: 19,
    isOnTheMarch: true,
    lines: [
      ['关羽', '辕门是吕布。虎牢关前，我兄弟三人联手，才压住他一个。'],
      ['关平', '……父亲，那今日呢？', 'worried'],
    ],
  },
  { pass: 20, lines: [['吕布', '好枪。下次，不让你先手。']] },
  {
    pass: 23,
    isOnTheMarch: true,
    lines: [
      ['黄月英', '天灯台上是张角，于吉也在。'],
      ['华雄', '那就别等他们点火！'],
    ],
  },
  {
    pass: 24,
    lines: [
      ['张角', '五个？名册上，分明六个名字。'],
      ['黄月英', '第六个……是我。', 'grave'],
      ['', '（北平城头，升起一面绣着「月」字的旗。）'],
    ],
  },
  // The story goes on: who opened the gate, and why there are six names
  {
    pass: 28,
    lines: [
      ['关平', '军师，虎牢的后门……', 'worried'],
      ['黄月英', '是我开的。门里还锁着三千民夫。', 'grave'],
      ['关羽', '五个贼人，混在民夫里。'],
    ],
  },
  {
    pass: 32,
    lines: [
      ['程远志', '城里不缺粮，缺大夫。'],
      ['关平', '满城的人，都不知道疼。', 'worried'],
      ['黄月英', '头一锅符水，就是在这儿熬的。', 'grave'],
    ],
  },
  {
    pass: 36,
    lines: [
      ['马元义', '名册不记信徒，只记喝头一锅的人。'],
      ['关平', '六个人……', 'worried'],
      ['黄月英', '五个求力气，一个求活命。那年我七岁。', 'grave'],
    ],
  },
  {
    pass: 40,
    lines: [
      ['颜良', '那半本名册，袁公出价五座城。'],
      ['关平', '另外半本呢？', 'grave'],
      ['颜良', '在城里。守着它的老头，骂人比刀快。'],
    ],
  },
  {
    pass: 44,
    lines: [
      ['文丑', '我连门都没进去。他叫我先洗手。'],
      ['黄月英', '……是位大夫。'],
    ],
  },
  {
    pass: 48,
    lines: [
      ['华佗', '旗是老夫挂的。不绣你的字，你肯来？'],
      ['黄月英', '先生守着名册做什么？'],
      ['华佗', '治病。可药方那页叫人撕了。看撕口，手很小。'],
    ],
  },
  // The story goes on: where the page has gone
  {
    pass: 72,
    lines: [
      ['颜良', '药方？袁公拿它垫了案脚。'],
      ['华佗', '哪张案？'],
      ['颜良', '邺城，最大的那张。'],
    ],
  },
  {
    pass: 96,
    lines: [
      ['袁绍', '方子卖给江东了，换了三船橘子。'],
      ['关平', '甜么？'],
      ['袁绍', '……酸的。'],
    ],
  },
  {
    pass: 120,
    lines: [
      ['张辽', '洛阳夜夜熬药，守军不知道疼。'],
      ['华佗', '方子抄错了一味。救人的，成了害人的。'],
      ['黄月英', '那就去洛阳，把锅掀了。', 'grave'],
    ],
  },
  // Returning players begin here, so what they have to know of the story is said again.
  {
    pass: firstOfTheEvening,
    lines: [
      ['', '夜色渐深，洛阳城头灯火未熄，风里全是药味。'],
      ['华雄', '你砍我，我疼。里头那些人，你砍砍看。', 'grim'],
      ['司马懿', '满城都喝了药。方子是谁送来的，守将想必知道。'],
      ['黄月英', '那便别让他久等。各营饮马，这就上前！'],
    ],
  },
  {
    pass: 140,
    lines: [
      ['吕布', '痛快。……原来还会疼。'],
      ['黄月英', '将军没喝药？'],
      ['吕布', '董卓递来的东西，我从不入口。'],
    ],
  },
  {
    pass: 142,
    lines: [
      ['郭汜', '三碗下肚，刀砍不疼。你砍我哪儿了？'],
      ['司马懿', '……将军，低头。'],
    ],
  },
  {
    pass: 144,
    lines: [
      ['董卓', '洛阳是我的！……钥匙，还你。'],
      ['李儒', '锅是我熬的。方子，是个摇铃的送来的。'],
      ['黄月英', '铃声往许昌去了。追。'],
    ],
  },
  {
    pass: 148,
    lines: [
      ['甘宁', '我只送信，不拆信。'],
      ['司马懿', '谁的信？'],
      ['甘宁', '弹琴的。别说是我说的。'],
    ],
  },
  {
    pass: 152,
    lines: [
      ['周瑜', '方子我抄错了一味。故意的。'],
      ['黄月英', '没抄错的那张呢？'],
      ['周瑜', '伯符下棋，输给客人了。'],
    ],
  },
  {
    pass: 153,
    lines: [
      ['孙策', '那位客人赢了棋，还哭了一场。'],
      ['司马懿', '……刘玄德。'],
    ],
  },
  {
    pass: 156,
    lines: [
      ['刘备', '方子在此。备贴身收着，一字未动。'],
      ['黄月英', '这是欠条。'],
      ['刘备', '……那便是托黄老将军送走了。'],
    ],
  },
  {
    pass: 168,
    lines: [
      ['黄忠', '托我的人说：只交给当年撕它的人。'],
      ['司马懿', '谁撕的？'],
      ['黄忠', '一个丫头，七岁。'],
      ['黄月英', '……我不记得了。', 'grave'],
    ],
  },
];

/** The heroes of a player who was beaten, by their careers: those in front, those behind, and those who rest. */
export interface Camp {
  readonly front: readonly number[];
  readonly back: readonly number[];
  readonly resting: readonly number[];
  /** The resting heroes who have never been trained. */
  readonly fresh: readonly number[];
  /** Whether a resting hero would do better than one of those who fought. */
  readonly hasReserves: boolean;
  /** Whether the player has experience for training. */
  readonly canTrain: boolean;
}

export interface Lesson {
  readonly passes: readonly number[];
  readonly guide: number;
  readonly words: string;
  /** The career of the hero who is asked for; 0 for any. */
  readonly career: number;
  /** Whether the player can follow the lesson with his heroes. */
  fits(camp: Camp): boolean;
  /** Whether a hero has to be trained for it first. */
  readonly isTaught?: boolean;
  /** The hero who has to be dragged from the front row to the one behind. */
  readonly dragged?: string;
}

/** The guide of a lesson for a player who can train heroes: that comes first, as nothing helps him more. */
export const trainingBefore = (guide: number) => guide * 10 + 2 * rowLength;
/** The guide of a lesson that drags a hero, by his place and by whether the player can train before. */
export const draggingOf = (guide: number, place: number, canTrain: boolean) =>
  guide * 10 + place + (canTrain ? rowLength : 0);

const { Guard, Charger, Strategist, Healer } = Career;
const guardsIn = (row: readonly number[]) => row.filter((career) => career === Guard).length;
const isOpenBehind = ({ back }: Camp) => !back.includes(Guard);
/** Whether a guard stands behind though there is room for one in front. */
const isOpenInFront = ({ front, back }: Camp) => back.includes(Guard) && guardsIn(front) < 3;

/**
 * Lessons in which a resting hero replaces another one. If he is untrained and no experience is left, he takes over the
 * other one's levels.
 */
const replacement = (pass: number, why: string, career: number, name: string): readonly Lesson[] => [
  {
    passes: [pass],
    guide: 420_000 + pass,
    words: `${why}让闲着的${name}武将继承一位武将的等级，替他上阵！防御武将至少留一位。`,
    career,
    fits: ({ fresh, canTrain }) => !canTrain && fresh.includes(career),
    isTaught: true,
  },
  {
    passes: [pass],
    guide: 420_100 + pass,
    words: `${why}派闲着的${name}武将上阵，经验也分给他！防御武将至少留一位。`,
    career,
    fits: ({ resting }) => resting.includes(career),
  },
];

/** What is told of an army with a tactic, and the career that it asks for. */
export const answers: Readonly<Record<Tactic, { readonly words: string; readonly career: number }>> = {
  sages: { words: '满阵谋士，计策专克防御武将，却怕突击武将近身！', career: Charger },
  blades: { words: '刀弓专砍前排，后军有盾挡住突击，只怕防御武将站满前排！', career: Guard },
  riders: { words: '骑兵越过前排，专咬后军，只怕后排也有防御武将！', career: Guard },
};

/** What 黄月英 says after defeats that another line-up would turn. The first lesson that fits is used. */
export const lessons: readonly Lesson[] = [
  {
    passes: [16, 24],
    guide: 420_003,
    words: '久战无医，越打越弱。让黄月英替下一位战力低的武将，为众将疗伤！',
    career: Healer,
    fits: ({ front, back, resting }) => resting.includes(Healer) && ![...front, ...back].includes(Healer),
  },
  {
    passes: [8],
    guide: 420_008,
    words: '华雄不碰前排，专咬后军。让关平守到后排去！',
    career: Guard,
    fits: isOpenBehind,
    dragged: '关平',
  },
  ...replacement(21, '刀枪砍不动盾，火可以。', Strategist, '谋略'),
  {
    passes: [9, 11, 15, 16, 21],
    guide: 420_009,
    words: '敌军先攻前排，前排一倒便全军动摇。把后排的防御武将调回前排！',
    career: Guard,
    fits: isOpenInFront,
  },
  {
    passes: [13, 14, 17, 18, 22, 23],
    guide: 420_014,
    words: '骑兵越过前排，专咬后军。调一位防御武将守到后排去！',
    career: Guard,
    fits: isOpenBehind,
  },
  {
    passes: [20],
    guide: 420_020,
    words: '吕布的骑兵专咬后军。前后两排，各留一位防御武将！',
    career: Guard,
    // A single guard behind stands where he is needed most already.
    fits: ({ front, back }) => guardsIn(back) === 0 || (guardsIn(front) === 0 && guardsIn(back) > 1),
  },
  ...replacement(10, '符火克盾，突击克符。', Charger, '突击'),
  ...replacement(19, '符火克盾，突击克符。', Charger, '突击'),
  ...replacement(24, '张角的符火克盾，突击克符。', Charger, '突击'),
  {
    passes: numbersFrom(9, 24),
    guide: 420_004,
    words: '阵中无人抵挡，刀枪全落在众将身上。让闲着的防御武将替下最弱的一位！',
    career: Guard,
    fits: ({ front, back, resting }) => resting.includes(Guard) && ![...front, ...back].includes(Guard),
  },
  {
    passes: numbersFrom(9, 24),
    guide: 420_002,
    words: '营中还歇着更强的武将！布阵时让他替下最弱的一位，医者除外。',
    career: 0,
    fits: ({ hasReserves }) => hasReserves,
  },
];
