import { Career } from '#core/constants/Career';
import { type Person, personNamed } from '../../content/people.ts';
import type { Might } from './chapterOne.ts';

/** An army that beats a usual line-up, and loses once one or two heroes have changed places or were replaced. */
interface Battalion {
  /** Who stands on the six places; `·` is empty, and the leader takes the place with the star. */
  readonly people: string;
  readonly might: Required<Omit<Might, 'level'>>;
  /** Its life and attack as shares of the player's, in modes where the enemies follow from his heroes. */
  readonly share: { readonly hp: number; readonly attack: number };
}

/**
 * The three tactics. They are tuned so that the right front row stands until the second round. After changing a number,
 * run `npm test evening/resistance`.
 */
const battalions = {
  /**
   * Strategists, who break shields, and whom chargers reach. The place before the leader is empty, as his flag would
   * hide a face there.
   */
  sages: {
    people: '董卓 · 陆逊 诸葛亮 * 周瑜',
    might: { life: 4, attack: 1.4 },
    share: { hp: 1.95, attack: 0.57 },
  },
  /**
   * Strikers, who strike whoever stands in front: two shields have to share that. Shields behind them stop chargers.
   */
  blades: {
    people: '孙尚香 * 黄忠 张飞 马超 董卓',
    might: { life: 5, attack: 1.95 },
    share: { hp: 1.7, attack: 0.88 },
  },
  /** Chargers, who leap over the front row, where a shield has to wait for them. */
  riders: {
    people: '孙策 * 华雄 貂蝉 · 袁绍',
    might: { life: 3.6, attack: 2.5 },
    share: { hp: 1.8, attack: 0.8 },
  },
} as const satisfies Record<string, Battalion>;
export type Tactic = keyof typeof battalions;
export const tactics = Object.keys(battalions) as Tactic[];

export interface Resistance {
  readonly pass: number;
  readonly leader: string;
  readonly tactic: Tactic;
  /** The leader's own people, placed as the tactic asks. */
  readonly people: string;
  /** Better arms, for people of lesser name. */
  readonly arms?: { readonly life: number; readonly attack: number };
  /**
   * What the player hears of the leader before he meets him. What to do about him is found out for the player's own
   * heroes.
   */
  readonly rumour: string;
  /**
   * The words that stop the player before the rumour, so that a press that was meant for the next fight doesn't skip
   * it.
   */
  readonly halt: string;
  /** The career that doesn't help against this leader, as the rumour tells. */
  readonly defied?: number;
  /** What the leader says as the fight begins. */
  readonly words: string;
}

/**
 * Leaders who resist the usual line-up. Returning players meet one on every fourth pass; whoever has come so far wins the
 * passes between them, which his heroes can also take by themselves.
 */
export const resistances: readonly Resistance[] = [
  {
    pass: 140,
    leader: '吕布',
    tactic: 'blades',
    people: '羌胡弓手 * 徐荣 飞熊军 羌胡弓手 高顺',
    arms: { life: 1.25, attack: 1.03 },
    halt: '主公且慢，前面有强敌！',
    rumour: '前面是吕布，刀弓齐出，专砍前排。',
    words: '前排倒了，后排跑得掉么？',
  },
  {
    pass: 144,
    leader: '董卓',
    tactic: 'sages',
    people: '· * 贾诩 西凉巫祝 李儒 西凉巫祝',
    arms: { life: 1.1, attack: 1.65 },
    halt: '主公留步，此处不可硬闯。',
    rumour: '府衙里坐着董卓，李儒领着满堂谋士护他。计策专克防御武将，却怕突击武将近身！',
    defied: Career.Guard,
    words: '李儒，烧了他们的盾。我接着吃。',
  },
  {
    pass: 148,
    leader: '甘宁',
    tactic: 'blades',
    people: '孙尚香 * 丹阳弓手 太史慈 丹阳弓手 解烦兵',
    arms: { life: 1.03, attack: 1.01 },
    halt: '主公，且听。',
    rumour: '听见铃声了么？甘宁专砍前排，突击也冲不动他。',
    defied: Career.Charger,
    words: '听过这铃声的，都躺下了。',
  },
  {
    pass: 152,
    leader: '周瑜',
    tactic: 'sages',
    people: '· 太史慈 陆逊 小乔 火船营 *',
    arms: { life: 1.05, attack: 1.63 },
    halt: '主公稍等，有琴声。',
    rumour: '周瑜在城里抚琴等着。他的火专烧盾，突击武将却能冲到琴前！',
    defied: Career.Guard,
    words: '一曲未终，你的盾就该化了。',
  },
];

export const shareOf = (tactic: Tactic, strength: number) => {
  const { hp, attack } = battalions[tactic].share;
  return { hp: strength * hp, attack: strength * attack };
};

/** The leader and his people. */
export const peopleOf = ({ leader, people }: Resistance) => [
  personNamed(leader),
  ...people.split(' ').flatMap((name) => (name === '·' || name === '*' ? [] : personNamed(name))),
];

export const resistanceAt = (pass: number) => resistances.find((one) => one.pass === pass);
/** How many times as much life as his men the leader has. */
const leaderLife = 2;

/** The level of all of them, so that a player who has beaten the first one isn't stopped by the last. */
export const trainingOfResisters = 70;
/**
 * The life and attack of the line-up for which these numbers are tuned: that of a returning player before any training.
 */
export const opponentsOfResisters = { hp: 784_000, attack: 324_000 };
/** The upgrades of these enemies, which are those of heroes who have come so far. */
export const upgradesOfResisters = { phy_defence: 0.4, mgc_defence: 0.23, speed: 165 };

interface Holder {
  readonly place: number;
  readonly person: Person;
  readonly might: Might;
}

/**
 * The places and the strength of an army with this tactic, under this leader: his own people, or else the usual ones.
 */
export function battalionOf(tactic: Tactic, leader: string, own?: Resistance): Holder[] {
  const { people, might: usual } = battalions[tactic];
  const { life, attack } = own?.arms ?? { life: 1, attack: 1 };
  const might = { life: life * usual.life, attack: attack * usual.attack };
  return (own?.people ?? people).split(' ').flatMap((name, place) => {
    // The leader has the place with the star, so he isn't placed a second time.
    if (name === '·' || name === leader) return [];
    if (name !== '*') return { place, person: personNamed(name), might };
    return { place, person: personNamed(leader), might: { ...might, life: leaderLife * might.life } };
  });
}
