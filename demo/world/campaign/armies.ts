import { numbersFrom } from '#core/config/cells';
import { Career } from '#core/constants/Career';
import { isNameless, type Person, personNamed, rebels, troops } from '../../content/people.ts';
import { careerOf } from '../fighters.ts';
import { bossOf, strongholds } from './chapterOne.ts';
import { lastPass, passesPerChapter } from './chapters.ts';
import { peopleOf, resistances } from './resistance.ts';

/** A leader whose people hold the passes up to his own, behind the first chapter, and what he says there. */
interface Commander {
  readonly pass: number;
  readonly leader: Person;
  readonly words: string;
}

/** Heroes who stand together in the stories, and the soldiers who follow them. */
const camps = [
  { names: '曹操 典韦 许褚 夏侯惇 张辽 郭嘉 司马懿 甄姬', soldiers: troops.曹操 },
  { names: '刘备 关羽 张飞 赵云 马超 黄忠 诸葛亮 关平 黄月英', soldiers: troops.刘备 },
  { names: '孙权 孙策 周瑜 太史慈 甘宁 陆逊 孙尚香 大乔 小乔', soldiers: troops.孙权 },
  { names: '董卓 吕布 华雄 貂蝉 李傕 郭汜 李儒 贾诩 高顺 徐荣 樊稠', soldiers: troops.董卓 },
  { names: '袁绍 颜良 文丑', soldiers: troops.袁绍 },
  { names: '张角 马元义 程远志 邓茂', soldiers: rebels.filter(isNameless) },
  // Those who buy his medicine watch over it.
  { names: '于吉', soldiers: troops.董卓 },
].map(({ names, soldiers }) => ({ people: names.split(' ').map(personNamed), soldiers }));

/** The camp of a hero. */
export const campOf = (leader: Person) => camps.find(({ people }) => people.includes(leader))!;

/** The soldier of this leader's camp who has the same career. */
export const enlisted = (soldier: Person, leader: Person): Person => {
  const { soldiers } = campOf(leader);
  return soldiers.includes(soldier) ? soldier : soldiers.find((one) => careerOf(one) === careerOf(soldier))!;
};

/** The leaders on the way to the second city, and their words: the last rebels, and those who pay them. */
const lastOfTheRebels = [
  ['邓茂', '上回天太黑，不算。'],
  ['程远志', '外城丢了。城外，还是我的。'],
  ['马元义', '符火台的灰，还热着。'],
  ['颜良', '交出名册。人头算添头。'],
  ['文丑', '颜良空手而回。我不。'],
  ['于吉', '月英姑娘，药钱该结了。'],
] as const;

/** The leaders behind the second city, who come in this order again and again. Neighbours are of different camps. */
const warlords = [
  ['孙尚香', '嫁妆没有，箭管够。'],
  ['诸葛亮', '亮只摇扇子，别的都备好了。'],
  ['华雄', '上回那杯酒，凉了没有？'],
  ['孙策', '江东的规矩：先打，后认识。'],
  ['刘备', '备兵少，兄弟多。'],
  ['颜良', '自己插好草标，我好数。'],
  ['陆逊', '书生？不过烧过几座营。'],
  ['貂蝉', '将军们都肯为我打仗。你呢？'],
  ['黄忠', '受人之托，只拦，不杀。'],
  ['张角', '苍天死过一回。贫道也是。'],
  ['夏侯惇', '一只眼，也看得清你的后军。'],
  ['袁绍', '先递名帖，再递降书。'],
  ['孙权', '孤射虎回来，还剩一支箭。'],
  ['曹操', '报上名来，孤好写进诗里。'],
  ['吕布', '报上名来，免得刻错碑。'],
  ['甘宁', '听过这铃声的，都躺下了。'],
  ['董卓', '等我吃完这顿。'],
  ['张辽', '八百人够了。多了碍事。'],
  ['周瑜', '曲有误。你的阵，也有。'],
  ['马超', '西凉的马，不认城门。'],
] as const;

/** On the way to 洛阳, these people of 董卓 stand in for leaders of other camps. */
const lordsOfTheCapital: Readonly<Record<number, readonly [name: string, words: string]>> = {
  124: ['高顺', '陷阵营只有七百人，够了。'],
  128: ['李傕', '进城的税，先交一半人头。'],
  132: ['贾诩', '要活命，先听我一计：回头。'],
  136: ['樊稠', '酒钱我出，命你出。'],
};

/** Stands between two who resist, and doesn't. */
const brigand: Commander = { pass: 142, leader: personNamed('郭汜'), words: '李傕抢前排，我抢后排。' };

/**
 * The pass at which returning players begin their evening. From there to the last of the resistances, leaders only
 * stand where that table has them, and one between them.
 */
export const firstOfTheEvening = 137;
const lastResisting = Math.max(...resistances.map(({ pass }) => pass));
const isLed = (pass: number) => {
  if (pass < firstOfTheEvening) return pass % 4 === 0;
  return pass === firstOfTheEvening || (pass > lastResisting && pass % 3 === 0);
};

const ledPasses = numbersFrom(strongholds.length + 1, lastPass).filter(isLed);
export const commanders: readonly Commander[] = [
  ...ledPasses.map((pass, index) => {
    const turn = index - lastOfTheRebels.length;
    const [name, words] = lastOfTheRebels[index] ?? lordsOfTheCapital[pass] ?? warlords[turn % warlords.length];
    return { pass, leader: personNamed(name), words };
  }),
  brigand,
  ...resistances.map(({ pass, leader, words }) => ({ pass, leader: personNamed(leader), words })),
].sort((a, b) => a.pass - b.pass);

export const commanderAt = (pass: number) => commanders.find((one) => one.pass === pass)?.leader;

/** The leader of those who hold a pass, if they have one. */
export const leaderOf = (pass: number) => bossOf(pass) ?? commanderAt(pass);

/** For how many passes a beaten leader isn't seen in the armies of others. */
const shame = 12;
/** For how many passes before his own a leader isn't seen there either. */
const secret = 2;

const { Guard, Charger, Striker, Strategist, Supporter, Healer } = Career;

/** By career, who stands on the six places of an army, the front row first. Each formation asks for another line-up. */
const formations = {
  /** A wall of shields, which strategists break. */
  shields: [Guard, Guard, Guard, Striker, Supporter, Striker],
  /** Chargers, who ride over the front row. */
  riders: [Charger, Charger, Guard, Striker, Supporter, Charger],
  /** Archers behind a front row. */
  bows: [Guard, Charger, Guard, Striker, Striker, Striker],
  /** Strategists, whose fire no shield keeps off. */
  fire: [Guard, Charger, Guard, Strategist, Strategist, Striker],
  /** A healer behind the others, whom the player has to reach to win. */
  cure: [Guard, Striker, Charger, Healer, Supporter, Striker],
} as const satisfies Record<string, readonly number[]>;
type Formation = keyof typeof formations;
const allFormations = Object.keys(formations) as Formation[];

/** The usual formation of a leader, by his career. */
const usualOf: readonly Formation[] = ['shields', 'shields', 'riders', 'bows', 'fire', 'cure', 'cure'];
const ledFormationAt = (pass: number) => {
  const leader = commanderAt(pass);
  return leader && usualOf[careerOf(leader)];
};

/**
 * The formation of each pass behind the second chapter: that of its leader, or else the one that hasn't been met for
 * longest. It is never the one of the next pass.
 */
const formationsByPass = new Map<number, Formation>();
for (const pass of numbersFrom(2 * passesPerChapter + 1, lastPass)) {
  const met = [...formationsByPass.values()];
  const [longest] = allFormations
    .filter((one) => one !== ledFormationAt(pass + 1))
    .sort((one, other) => met.lastIndexOf(one) - met.lastIndexOf(other));
  formationsByPass.set(pass, ledFormationAt(pass) ?? longest);
}
const formationAt = (pass: number) => formationsByPass.get(pass);

/** How much stronger an army is armed. Formations that mostly defend would be weaker than others without it. */
export const armsAt = (pass: number) => (formationAt(pass) === 'shields' ? 1.17 : 1);

/** What an army with this formation is worth, for each point of its power. Fire does more than its power tells. */
const worthOf: Readonly<Record<Formation, number>> = {
  shields: 0.87,
  riders: 0.87,
  bows: 0.98,
  fire: 1.15,
  cure: 0.85,
};
export const worthOfArmyAt = (pass: number): number => {
  const formation = formationAt(pass);
  return formation ? worthOf[formation] : 1;
};

/** How many heroes an army has beside its leader. The others are soldiers. */
const mostFamous = 3;
/** The places in the order in which a leader takes them, if they are for his career. */
const fromTheMiddle = [1, 4, 0, 2, 3, 5];

/** The army of each pass behind the second chapter. */
const armies = new Map<number, readonly Person[]>();

/** Whether the leader of a later pass ends the way to the city that this pass lies on: then he isn't seen before. */
const isAwaited = (leaderPass: number, pass: number) =>
  leaderPass > pass && leaderPass === Math.ceil(pass / passesPerChapter) * passesPerChapter;

/** The heroes of a leader's camp who can stand in the army of a pass, first those who haven't been met for longest. */
function freeAt(pass: number, leader: Person): Person[] {
  const away = commanders.filter(
    (one) => (one.pass >= pass - shame && one.pass <= pass + secret) || isAwaited(one.pass, pass),
  );
  const lastMet = (one: Person) =>
    Math.max(0, ...[...armies].filter(([, army]) => army.includes(one)).map(([met]) => met));
  return (
    campOf(leader)
      .people.filter((one) => one !== leader && away.every((other) => other.leader !== one))
      // Nobody is met on two passes in a row.
      .filter((one) => lastMet(one) < pass - 1)
      .sort((one, other) => lastMet(one) - lastMet(other))
  );
}

/** Forms the army of a pass from the camp of the next leader, as its formation asks. */
function gatherAt(pass: number): Person[] {
  const { pass: ownPass, leader } = commanders.find((one) => one.pass >= pass)!;
  const famous = freeAt(pass, leader);
  const { soldiers } = campOf(leader);
  const careers: readonly number[] = formations[formationAt(pass)!];
  const ownPlace = fromTheMiddle.find((place) => careers[place] === careerOf(leader));
  const army: Person[] = [];
  const nextWith = (career: number) => {
    const isAlike = (one: Person) => careerOf(one) === career && (isNameless(one) || !army.includes(one));
    const isFull = army.filter((one) => one !== leader && !isNameless(one)).length >= mostFamous;
    return (isFull ? soldiers : [...famous, ...soldiers]).find(isAlike)!;
  };
  for (const [place, career] of careers.entries()) {
    army.push(pass === ownPass && place === ownPlace ? leader : nextWith(career));
  }
  return army;
}

for (const pass of formationsByPass.keys()) {
  const resistance = resistances.find((one) => one.pass === pass);
  armies.set(pass, resistance ? peopleOf(resistance) : gatherAt(pass));
}

/** The army of a pass behind the second chapter. */
export const armyAt = (pass: number): readonly Person[] => armies.get(pass)!;
