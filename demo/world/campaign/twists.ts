import type { Person } from '../../content/people.ts';
import { Buff } from '../blows.ts';
import type { Field } from './boons.ts';
import { columnOf, type Fighter, rowOf } from './combatants.ts';

/** The field after a great skill. `reached` are those whom it has struck, also the fallen, or whom it has helped. */
interface Scene extends Field {
  readonly reached: readonly Fighter[];
}

/** Whom something reaches, and what texts call them. */
interface Choice {
  readonly told: string;
  readonly of: (scene: Field) => readonly Fighter[];
}

/** A buff that comes with a great skill, and ends with the next round unless it `lasts`. */
interface Gift {
  readonly buff: number;
  readonly share: number;
  readonly lasts?: true;
  readonly to: (scene: Scene) => readonly Fighter[];
}

/**
 * What makes a hero's great skill unlike those of others with his career. `told` says it behind what all of them do;
 * forces are shares of his attack.
 */
interface Twist {
  readonly told?: string;
  /** It reaches one more than usual. */
  readonly isWide?: true;
  /** The buffs that his career gives last a round longer. */
  readonly isLong?: true;
  /** Whom a guard's shield protects, if it isn't only himself. */
  readonly wards?: Choice;
  /** A striker's enemy, if it isn't the one whom others would strike. */
  readonly aims?: (enemies: readonly Fighter[]) => Fighter;
  /** By how much harder an enemy is struck, for the state that he or the fighter's own side is in. */
  readonly harder?: (enemy: Fighter, fallen: number) => number;
  /** The buffs that are torn from an enemy before he is struck. */
  readonly tears?: readonly number[];
  readonly gives?: Gift;
  readonly heals?: { readonly force: number; readonly whom: (scene: Scene) => readonly Fighter[] };
  /** Which share of the damage heals himself. */
  readonly drinks?: number;
  /** He frees all his friends from what weakens and wounds them. */
  readonly frees?: true;
  /** Who strikes right after it: he himself, less hard, if an enemy has fallen, or the strongest of his comrades. */
  readonly followedBy?: 'himself' | 'strongest';
}

/** How hard the blow is that follows a great skill, as a share of a usual one. */
export const nextBlow = 0.5;

const percent = (share: number) => `${Math.round(100 * share)}%`;

const isHurt = ({ left, hp }: Fighter) => left < hp / 2;
const isWounded = ({ buffs }: Fighter) => [Buff.Burn, Buff.Frost, Buff.Shock].some((wound) => buffs.has(wound));
export const strongestOf = (fighters: readonly Fighter[]) =>
  fighters.toSorted((a, b) => b.attack - a.attack).slice(0, 1);
const weakestOf = (fighters: readonly Fighter[]) =>
  fighters.toSorted((a, b) => a.left / a.hp - b.left / b.hp).slice(0, 1);

const himself = ({ one }: Scene) => [one];
const friends = ({ one, comrades }: Scene) => [one, ...comrades];
const reached = (scene: Scene) => scene.reached;
const enemies = (scene: Scene) => scene.enemies;
const strongestEnemy = (scene: Scene) => strongestOf(scene.enemies);
const rowOfTarget = (scene: Scene) =>
  scene.enemies.filter((enemy) => scene.reached.some((one) => rowOf(one) === rowOf(enemy)));

/** How strong the twists are. Texts and fights read the same numbers. */
const weakness = 0.15;
const wound = 0.05;
const mercy = 0.3;
const fuel = 0.3;
const pride = 0.2;
const revenge = 0.15;
const thirst = 0.2;
const feast = 1;
const kindness = 0.3;
const surgery = 1;
const eastWind = 0.15;
const yellowSky = 0.15;
const heights = 0.25;
const caution = 0.3;
const mist = 0.15;
const smile = 0.15;

/** By the names of the heroes. Each of them is somebody's alone. */
const twists: Readonly<Record<string, Twist>> = {
  // Guards
  典韦: { wards: { told: '自身与伤势最重的队友', of: ({ one, comrades }) => [one, ...weakestOf(comrades)] } },
  许褚: { wards: { told: '同排队友', of: ({ one, neighbours }) => [one, ...neighbours] } },
  张飞: { told: '两回合内，除突击外，敌人优先攻击他。', gives: { buff: Buff.Taunt, share: 0, to: himself } },
  关平: {
    wards: {
      told: '自身与同列队友',
      of: ({ one, comrades }) => [one, ...comrades.filter((other) => columnOf(other) === columnOf(one))],
    },
  },
  太史慈: { told: '护盾多持续1回合。', isLong: true },
  董卓: { told: `随后恢复自身生命，相当于${percent(feast)}攻击。`, heals: { force: feast, whom: himself } },
  // Chargers
  夏侯惇: { told: `伤害的${percent(thirst)}化为自身生命。`, drinks: thirst },
  关羽: { isWide: true },
  孙策: {
    told: `对生命过半的敌人，伤害再增加${percent(pride)}。`,
    harder: (enemy) => (isHurt(enemy) ? 0 : pride),
  },
  华雄: { told: '削弱多持续1回合。', isLong: true },
  // Strikers
  张辽: {
    told: `与其同排的敌人，攻击都降低${percent(weakness)}。`,
    gives: { buff: Buff.Weakness, share: weakness, to: rowOfTarget },
  },
  赵云: { told: `若将其击败，再刺一名敌人，造成${percent(nextBlow)}攻击的伤害。`, followedBy: 'himself' },
  马超: { told: '与其同排的敌人都被冰冻。', gives: { buff: Buff.Frost, share: wound, to: rowOfTarget } },
  黄忠: {
    told: `对生命不足一半的敌人，伤害再增加${percent(mercy)}。`,
    harder: (enemy) => (isHurt(enemy) ? mercy : 0),
  },
  孙尚香: {
    told: '她只取伤势最重的敌人，并使其麻痹。',
    aims: (all) => weakestOf(all)[0],
    gives: { buff: Buff.Shock, share: wound, to: reached },
  },
  甘宁: {
    told: '出手前夺去其护盾与士气，得手后使其灼烧。',
    tears: [Buff.Shield, Buff.Courage],
    gives: { buff: Buff.Burn, share: wound, to: reached },
  },
  吕布: {
    told: `生命不足一半的敌人，多受${percent(mercy)}伤害。`,
    harder: (enemy) => (isHurt(enemy) ? mercy : 0),
  },
  // Strategists
  司马懿: { told: `己方每倒下一人，伤害增加${percent(revenge)}。`, harder: (_, fallen) => revenge * fallen },
  郭嘉: {
    told: `敌人的攻击随之降低${percent(weakness)}。`,
    gives: { buff: Buff.Weakness, share: weakness, to: enemies },
  },
  诸葛亮: {
    told: `东风所至，全体队友攻击提升${percent(eastWind)}。`,
    gives: { buff: Buff.Courage, share: eastWind, to: friends },
  },
  周瑜: {
    told: `对已灼烧、冰冻或麻痹的敌人，伤害再增加${percent(fuel)}。`,
    harder: (enemy) => (isWounded(enemy) ? fuel : 0),
  },
  陆逊: { told: '火势多持续1回合。', isLong: true },
  张角: {
    told: `全体队友承受的伤害减少${percent(yellowSky)}。`,
    gives: { buff: Buff.Shield, share: yellowSky, to: friends },
  },
  于吉: {
    told: `攻击最高的敌人，攻击降低${percent(weakness)}。`,
    gives: { buff: Buff.Weakness, share: weakness, to: strongestEnemy },
  },
  // Supporters
  曹操: { told: '攻击最高的队友立刻出手一次。', followedBy: 'strongest' },
  刘备: { told: `随后恢复全体队友的生命，相当于${percent(kindness)}攻击。`, heals: { force: kindness, whom: friends } },
  孙权: {
    told: `前排队友承受的伤害减少${percent(heights)}。`,
    gives: { buff: Buff.Shield, share: heights, to: (scene) => friends(scene).filter((one) => rowOf(one) === 0) },
  },
  大乔: { told: '随后清除队友的灼烧、冰冻、麻痹与虚弱。', frees: true },
  貂蝉: {
    told: '攻击最高的敌人为她失神，下一次绝技落空。',
    gives: { buff: Buff.Charm, share: 0, lasts: true, to: strongestEnemy },
  },
  袁绍: {
    told: `自身承受的伤害减少${percent(caution)}。`,
    gives: { buff: Buff.Shield, share: caution, to: himself },
  },
  // Healers
  甄姬: {
    told: `他们承受的伤害减少${percent(mist)}。`,
    gives: { buff: Buff.Shield, share: mist, to: reached },
  },
  黄月英: { isWide: true },
  小乔: {
    told: `他们的攻击提升${percent(smile)}。`,
    gives: { buff: Buff.Courage, share: smile, to: reached },
  },
  华佗: {
    told: `其中伤势最重者，再恢复${percent(surgery)}攻击的生命。`,
    heals: { force: surgery, whom: (scene) => weakestOf(scene.reached) },
  },
};

export const twistOf = ({ name }: Pick<Person, 'name'>): Twist => twists[name] ?? {};
