import { people } from '../../content/people.ts';
import { campaignCities, guanduLand, warLand } from '../../content/worldMap/china.ts';
import { allItems } from '../items/itemTypes.ts';
import { advice } from './advice.ts';

/** The possible answers to lines of a kind. */
interface Reply {
  readonly to: RegExp;
  /** What the line has to name. The name replaces {hero}, {city} or {item} in the answer. */
  readonly names?: 'hero' | 'city' | 'item';
  /** Whether this is only answered in the legion's channel (true), or only elsewhere (false). */
  readonly inLegion?: boolean;
  /** Whether the line calls the legion to a city that it names. */
  readonly isCall?: boolean;
  /** How likely an answer is. Without it, there always is one. */
  readonly chance?: number;
  readonly words: readonly string[];
}

const anything = /./;
const defence = /守得住|守不住|守住|防守|驻守|守城|增援|告急/;
const call = /帮|支援|增援|救|来人|集合|集结|出兵|一起打|谁来|谁去|守得住|守不住|快来|开打|进攻|攻打/;
const where = /哪里|哪儿|在哪|怎么得|怎么弄|怎么获|怎么拿|怎么来|从哪|去哪|何处|哪有/;

/** The kinds of lines. The first that fits is used, so the clearest stand first. */
const replyKinds: readonly Reply[] = [
  {
    to: where,
    names: 'item',
    words: [
      '点开{item}，按“获取途径”，还能直接过去',
      '{item}？点一下它的图标，看获取途径',
      '我也找过{item}，点它的图标就有门路',
      '{item}的去处写在它自己身上，点开就是',
      '在背包或商店里点一下{item}，有个获取途径',
    ],
  },
  {
    to: where,
    names: 'hero',
    words: ['{hero}？多半在酒馆，多去坐坐', '酒馆里能遇上{hero}，碎片攒够了也能招来', '{hero}看缘分，酒馆每天去一趟'],
  },
  ...advice,
  {
    to: defence,
    names: 'city',
    inLegion: true,
    isCall: true,
    words: [
      '守{city}算我一个，打起来喊一声就到',
      '{city}一告急，我就往那边赶',
      '空着的队伍都派去{city}驻守，心里踏实',
      '{city}多放两队人，谁来都不怕',
    ],
  },
  {
    to: call,
    names: 'city',
    inLegion: true,
    isCall: true,
    words: [
      '{city}？你先出兵，我的队伍跟上',
      '看到了，{city}，你一动身我就跟着走',
      '来了来了，{city}城下见',
      '{city}我熟，你带头，我断后',
      '算我一个，{city}这次一定要拿下',
      '你打头阵，{city}那边有人跟你走',
      '{city}是吧？战马已经备好了',
    ],
  },
  {
    to: call,
    names: 'city',
    inLegion: false,
    words: [
      '{city}的事得喊你们军团，我去了算添乱',
      '打{city}去军团频道喊一声，来得快',
      '祝你们旗开得胜，{city}城头给我留个座',
    ],
  },
  {
    to: /首领/,
    words: ['首领血厚，带个治疗慢慢磨', '先看看首领怕什么，再挑人去', '首领我今天打过了，手还在抖', '去吧，首领不等人'],
  },
  {
    to: call,
    inLegion: true,
    words: [
      '说个城名，我看看离得近不近',
      '哪座城？我还有一支空着的队伍',
      '在，你往哪打我就往哪看',
      '等我把这场打完就来',
      '人在，刀也在，说地方',
    ],
  },
  {
    to: call,
    words: ['我刚出完兵，下一轮一定', '先看看对面多少人，别硬冲', '喊军团的人，他们跑得比我快'],
  },
  {
    to: /谢|多谢|感恩/,
    chance: 0.7,
    words: ['客气了', '小事小事', '不谢，下次请我喝酒', '应该的', '自己人，别见外', '一句谢谢，够我高兴一天'],
  },
  {
    to: /晚安|睡了|下线|先走|告辞|再见|拜拜|明天见|撤了/,
    words: ['慢走，回头见', '去吧，城我看着', '好好休息', '回见，梦里别打仗', '走好，记得先派兵挂机'],
  },
  {
    // Only short lines, as a longer one wants more than a greeting.
    to: /^(大家|各位|兄弟们?|诸位|主公们?|hi|hello|嗨|哈喽|你好|您好|早|在吗|有人|晚上|早上|中午|下午|新人|我来)[^谁怎什哪几多该]{0,6}$|报到|请多(多)?(关照|指教)/i,
    words: [
      '来啦',
      '你好你好',
      '哟，稀客',
      '在呢，今天打算做点什么？',
      '欢迎，坐下喝杯茶',
      '刚好，正缺个说话的',
      '来得巧，我刚忙完一阵',
      '幸会幸会',
    ],
  },
  {
    to: /输|打不过|过不去|过不了|卡住|太难|好难|败/,
    words: [
      '先把主力升几级，再回头试',
      '换换站位，硬的放前面',
      '装备强化了没？差的往往就是那一点',
      '看看对面谁最凶，先放倒他',
      '别急，我也在那里躺过',
      '进阶一个武将再去，感觉完全不一样',
    ],
  },
  {
    to: /抽到|赢了|过了|升级|升到|拿下|打下|第一|终于|通关/,
    words: ['恭喜恭喜！', '厉害，沾沾喜气', '可以啊，深藏不露', '今晚你请客', '漂亮！', '羡慕两个字我已经说累了'],
  },
  {
    to: anything,
    names: 'hero',
    words: [
      '{hero}啊，我也在养，越往后越顺手',
      '{hero}不错，别让{he}一个人冲前面就行',
      '先给{hero}升级，再给{he}一身好装备',
      '说到{hero}，战魂别忘了配',
      '有{hero}还愁什么，上就是了',
      '我上次就是被{hero}打哭的',
      '{hero}值得，花在{he}身上的都不亏',
    ],
  },
  {
    to: anything,
    names: 'city',
    words: [
      '{city}那地方，谁占了都睡不踏实',
      '{city}先看看守军再说，别白跑一趟',
      '我上回路过{city}，城墙又加高了',
      '{city}好是好，就是四面都是路',
      '{city}要打趁早，晚了人就多了',
    ],
  },
  {
    to: anything,
    names: 'item',
    words: ['{item}我也缺，省着点用', '{item}别急着用光，后面还有大用处', '说到{item}，我背包里从来留不住'],
  },
  {
    to: /[?？吗呢么谁几哪怎何]|多(少|久|大|高)/,
    words: [
      '这个我也说不准，等懂的人来',
      '这个我也在琢磨',
      '问得好，我也想知道',
      '一下子说不清，我也还在学',
      '等等，我想想……还真不知道',
      '你问倒我了',
    ],
  },
  {
    to: anything,
    chance: 0.35,
    words: ['哈哈', '确实', '有道理', '说得是', '我也这么觉得', '记下了', '这话在理', '同感'],
  },
];

/** What members say when one of them has helped to take a city. */
export const cheersFor = (city: string): readonly string[] => [
  `${city}是我们的了！今晚城头摆酒[@001]`,
  `拿下${city}！这一仗打得漂亮`,
  `${city}换旗了，兄弟们辛苦`,
  `${city}到手，粮饷又多一份[@001]`,
  `刚从${city}城头下来，风景不错`,
];

/** What members say after an attack that was in vain. */
export const consolationsFor = (city: string): readonly string[] => [
  `${city}就差一口气，歇一歇再来`,
  `${city}没啃下来，下回多叫几个人[@002]`,
  `虽败犹荣，${city}的城墙记住我们了`,
  `等队伍都养好伤，再去会会${city}的守军`,
];

/** The answers to a call to a city: members are on their way, or all of them fight elsewhere. */
export const answersInFight = (city: string, isComing: boolean): readonly string[] =>
  isComing
    ? [
        `来了！我的队伍正往${city}赶`,
        `${city}等着我，我的人马已经出营`,
        `看到了，正往${city}跑，马都跑出汗了`,
        `这就到${city}，给我留几个`,
        `${city}是吧？已经在路上了`,
      ]
    : [
        `我的人都还在别处厮杀，${city}你先顶住`,
        `抽不开身，这边打完就去${city}`,
        `${city}那边能来的都来了，靠你了`,
        `手上这仗还没完，${city}拜托了`,
      ];

/** What members say when a city was lost. */
export const lamentsFor = (city: string): readonly string[] => [
  `${city}丢了……谁有空一起去收回来？`,
  `刚听说${city}失守，这口气咽不下`,
  `${city}让人占了，改天讨回来[@002]`,
];

/** What members say who join a rally for a city. */
export const promisesFor = (city: string): readonly string[] => [
  `${city}集结？我的队伍已经出营了`,
  `收到，${city}大营见，你下令就攻城`,
  `去${city}的算我一个，一会儿就到`,
  `${city}大营生好火了，就等人齐`,
];

/** Whether a line asks others to come along. */
export const invites = (words: string) => /一起(去)?打|组队打/.test(words);

export const agrees = (words: string) =>
  /好|行|走|来|在|去|算我|带我|可以|没问题|出发|ok/i.test(words) && !/不|没空|改天|下次|晚点/.test(words);

/** What somebody says when he sets out after a yes, and what he tells when he is back. */
export const outings: readonly (readonly [start: string, end: string])[] = [
  ['走！我先去探路，你带上人就来', '探完了，首领血真厚，我都躺下了它还站着[@002] 剩下的看你了'],
  ['就等你这句话！我打头阵', '打完回来了，差点没站住[@002] 首领就在那里，换你上'],
  ['好嘞，首领那边见，我先去挨两下', '挨完了，不止两下[@002] 带个治疗去，稳当得多'],
];

/** Finds the longest of some names in a line, as 诸葛亮 means more than 亮. Undefined for lines that name none. */
const named = (names: readonly string[]) => {
  const longestFirst = [...new Set(names)].filter(({ length }) => length > 1).sort((a, b) => b.length - a.length);
  return (words: string) => longestFirst.find((name) => words.includes(name));
};

export const heroNames = people.map(({ name }) => name);
const ladies = people.filter(({ sex }) => sex === 'female').map(({ name }) => name);
/** Fills in the pronouns for one hero, {he}, or for two, {both}. */
export const withPronouns = (words: string, hero: string, rival = hero): string =>
  words
    .replaceAll('{he}', ladies.includes(hero) ? '她' : '他')
    .replaceAll('{both}', ladies.includes(hero) && ladies.includes(rival) ? '她俩' : '他俩');
/** The names of the cities for which legions fight. */
export const cityNames = warLand.cities.map(({ name }) => name);

const finders = {
  hero: named(heroNames),
  city: named([...cityNames, ...campaignCities, ...guanduLand.cities.map(({ name }) => name)]),
  item: named(allItems.map(({ name }) => name)),
};

/** The kind of answer that fits a line, and what it may say. */
export function repliesTo(
  words: string,
  inLegion: boolean,
): { chance: number; words: readonly string[]; calledTo?: string } | undefined {
  for (const { to, names, inLegion: place, chance = 1, words: answers, isCall } of replyKinds) {
    const name = names && finders[names](words);
    if (!to.test(words) || (names && !name) || (place !== undefined && place !== inLegion)) continue;
    const filled = answers.map((answer) =>
      names ? withPronouns(answer.replaceAll(`{${names}}`, name!), name!) : answer,
    );
    return { chance, words: filled, ...(isCall && { calledTo: name! }) };
  }
  return undefined;
}

/** How players end their lines. Each has an ending of his own. */
const endings = ['', '～', '[@001]', '。', '！', ''];

export const inOwnManner = (roleId: number, words: string) =>
  /\p{L}$/u.test(words) ? words + endings[roleId % endings.length] : words;
