import { numbersFrom } from '#core/config/cells';
import { type Person, personNamed } from '../../content/people.ts';
import { careerOf } from '../fighters.ts';
import { strongholds } from './chapterOne.ts';
import { lastPass } from './chapters.ts';
import { resistances } from './resistance.ts';

/** Whose people hold the passes behind the first chapter, up to his own, and what he says there. */
interface Commander {
  readonly pass: number;
  readonly leader: Person;
  readonly words: string;
}

/** Whom the stories put at each other's side. */
const camps = [
  '曹操 典韦 许褚 夏侯惇 张辽 郭嘉 司马懿 甄姬',
  '刘备 关羽 张飞 赵云 马超 黄忠 诸葛亮 关平 黄月英',
  '孙权 孙策 周瑜 太史慈 甘宁 陆逊 孙尚香 大乔 小乔',
  '董卓 吕布 华雄 貂蝉 袁绍 颜良 文丑 马超 黄巾弓手 黄巾刀客',
  '张角 于吉 马元义 程远志 邓茂 黄巾符师 黄巾力士 黄巾弓手',
].map((names) => names.split(' ').map(personNamed));

/** They hold the way to the second city, and whoever pays for it. */
const lastOfTheRebels = [
  ['邓茂', '上回天太黑，不算。'],
  ['程远志', '外城丢了。城外，还是我的。'],
  ['马元义', '符火台的灰，还热着。'],
  ['颜良', '交出名册。人头算添头。'],
  ['文丑', '颜良空手而回。我不。'],
  ['于吉', '月英姑娘，药钱该结了。'],
] as const;

/** Who is met behind it, in turn: neighbours are of different camps. */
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

/** Returning players begin their evening there. Up to the last who resists, leaders stand where the table has them. */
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
    const [name, words] = lastOfTheRebels[index] ?? warlords[turn % warlords.length]!;
    return { pass, leader: personNamed(name), words };
  }),
  ...resistances.map(({ pass, leader, words }) => ({ pass, leader: personNamed(leader), words })),
].sort((a, b) => a.pass - b.pass);

export const commanderAt = (pass: number) => commanders.find((one) => one.pass === pass)?.leader;

/** Who was beaten before everybody's eyes doesn't stand in the line again before so many other passes. */
const shame = 12;
/** Nor is anybody seen there so shortly before he leads. */
const secret = 2;

/**
 * Who holds a pass: the people of the commander who is met there or soon. Those who fight as he does are always among
 * them, so that whoever looks at them knows what awaits him; the others take turns. Fighters stand in front.
 */
export function armyAt(pass: number, count: number): Person[] {
  const { pass: ownPass, leader } = commanders.find((one) => one.pass >= pass)!;
  const away = commanders.filter((one) => one.pass >= pass - shame && one.pass <= pass + secret);
  const camp = camps.find((one) => one.includes(leader))!;
  const men = camp.filter((one) => one !== leader && away.every((other) => other.leader !== one));
  const alike = men.filter((one) => careerOf(one) === careerOf(leader));
  const others = men.filter((one) => !alike.includes(one));
  const turn = pass % others.length;
  const army = [...(pass === ownPass ? [leader] : []), ...alike, ...others.slice(turn), ...others.slice(0, turn)];
  return army.slice(0, count).sort((a, b) => careerOf(a) - careerOf(b));
}
