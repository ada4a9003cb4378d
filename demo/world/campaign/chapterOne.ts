import { type Person, personNamed, rebels, withOwnFaces } from '../../content/people.ts';
import type { Custom } from './customs.ts';

/**
 * The rebels of the first chapter. In the table below, one character stands for each kind of soldiers, and a name for a
 * boss.
 */
const [shield, rider, archer, wizard, drummer, healer, sword, lancer, blade, chengYuanzhi, dengMao, maYuanyi] = rebels;
const foes = {
  盾: shield,
  骑: rider,
  弓: archer,
  符: wizard,
  鼓: drummer,
  医: healer,
  刀: sword,
  枪: lancer,
  客: blade,
  程: chengYuanzhi,
  邓: dengMao,
  马: maYuanyi,
  于: personNamed('于吉'),
  辽: personNamed('张辽'),
  华: personNamed('华雄'),
  董: personNamed('董卓'),
  袁: personNamed('袁绍'),
  吕: personNamed('吕布'),
  张: personNamed('张角'),
};
type Sign = keyof typeof foes;

/**
 * How much more life and attack somebody has than others of his level. `level` is his own, if it is another than that
 * of his men.
 */
export interface Might {
  readonly level?: number;
  readonly life?: number;
  readonly attack?: number;
}

interface Stronghold {
  readonly place: string;
  readonly level: number;
  /** The power that the player reads: with as much of it, the strongest heroes of a newcomer win every second fight. */
  readonly power: number;
  /** The front row, with one sign for each of its three places; `·` is empty. */
  readonly front: string;
  readonly back: string;
  readonly boss?: Sign;
  /**
   * Where no boss is, the man on whom the fight turns. He is larger than the others, so that the player sees whom to
   * reach. Of several of his kind, it is the first.
   */
  readonly captain?: Sign;
  readonly might?: Partial<Record<Sign, Might>>;
  /** What the soldiers of this pass were drilled for, and the signs of those who were. */
  readonly custom?: Custom & { readonly of: string };
}

function stronghold(
  place: string,
  level: number,
  power: number,
  rows: string,
  more: Partial<Stronghold> = {},
): Stronghold {
  const [front = '', back = ''] = rows.split(' ');
  return { place, level, power, front, back, ...more };
}

/**
 * The passes on the way to 蓟城. After changing a number, run `npm run hour`: pass 8 has to be lost with the guards in
 * front, and won with one of them behind. Passes 10, 14, 19, 20 and 21 ask for other line-ups, too; `lessons` says
 * which. The column `even` has the power to write here.
 */
export const strongholds: readonly Stronghold[] = [
  stronghold('荒村', 1, 1086, '盾枪· ···'),
  stronghold('断桥', 1, 1963, '盾刀· ·弓·'),
  stronghold('箭坡', 3, 9006, '盾枪· 弓·弓'),
  stronghold('符水滩', 5, 9396, '盾·刀 ·于·', { boss: '于', might: { 于: { life: 2.5 } } }),
  // Who doesn't reach the healer has to beat everybody twice.
  stronghold('药棚', 5, 16_959, '刀盾· 客医·', {
    captain: '医',
    custom: { drill: 'hearten', of: '医', told: '医者一倒，众人手软。' },
    might: {
      刀: { life: 1.5, attack: 1.4 },
      盾: { life: 1.5, attack: 1.4 },
      客: { attack: 1.4 },
      医: { life: 2, attack: 3 },
    },
  }),
  stronghold('马蹄谷', 6, 19_412, '骑辽枪 ·弓·', {
    boss: '辽',
    custom: { drill: 'begin', of: '骑辽枪', told: '张辽带头，一开战就冲锋。' },
    might: { 辽: { life: 4, attack: 0.8 }, 骑: { attack: 0.9 }, 枪: { attack: 0.88 }, 弓: { attack: 1.2 } },
  }),
  stronghold('烟林', 7, 19_426, '枪盾骑 ·符·', {
    captain: '符',
    custom: { drill: 'begin', of: '符', told: '符师藏在烟里，开战先放火。' },
    might: { 符: { attack: 0.55, life: 1.3 } },
  }),
  stronghold('铁骑营', 9, 39_810, '骑华骑 ·鼓·', {
    boss: '华',
    might: { 骑: { life: 3.5, attack: 1.1 }, 鼓: { life: 3 } },
  }),
  stronghold('盾墙', 9, 29_539, '刀盾刀 弓医·', {
    captain: '医',
    custom: { drill: 'cover', of: '刀盾', told: '前排替后排挡刀，挡不住火。' },
    might: { 刀: { attack: 1.12 }, 盾: { attack: 1.12 }, 弓: { attack: 1.12 }, 医: { life: 1.5, attack: 2 } },
  }),
  stronghold('符火台', 10, 42_472, '盾刀盾 符马·', {
    boss: '马',
    might: { 马: { level: 13, life: 1.9, attack: 2.2 }, 符: { attack: 1.42 } },
  }),
  stronghold('空营', 11, 32_090, '刀枪盾 客弓·', {
    captain: '客',
    custom: { drill: 'begin', of: '客弓', told: '后排埋伏已久，开战先出手。' },
    might: { 客: { attack: 0.85 }, 弓: { attack: 0.85 } },
  }),
  stronghold('断翼河', 12, 59_227, '盾董刀 弓·客', {
    boss: '董',
    might: { 董: { level: 18, life: 5, attack: 1.4 }, 弓: { life: 1.4, attack: 1.5 }, 客: { attack: 1.5 } },
  }),
  stronghold('残碑', 12, 30_572, '盾刀枪 弓·医', {
    captain: '医',
    custom: { drill: 'cover', of: '盾刀', told: '盾后的人，由盾兵替他挨刀。' },
  }),
  stronghold('夜袭道', 13, 46_055, '骑邓枪 鼓弓·', {
    boss: '邓',
    might: { 邓: { level: 15, life: 2, attack: 2.45 }, 骑: { life: 1.2, attack: 1.4 }, 枪: { life: 1.2, attack: 1.4 } },
  }),
  stronghold('流民寨', 14, 30_401, '刀盾刀 符符客', {
    captain: '盾',
    custom: { drill: 'hearten', of: '盾', told: '力士一倒，众人手软。' },
    might: { 盾: { life: 1.4, attack: 1.2 }, 刀: { attack: 1.2 } },
  }),
  stronghold('四世楼', 15, 42_408, '盾刀盾 弓袁弓', { boss: '袁', might: { 袁: { level: 18, life: 3, attack: 1.3 } } }),
  stronghold('旧驿', 16, 41_520, '刀枪刀 符医·', {
    captain: '医',
    custom: { drill: 'hearten', of: '医', told: '医者一倒，众人手软。' },
    might: { 医: { life: 1.5, attack: 2 }, 刀: { attack: 1.15 } },
  }),
  stronghold('风口', 16, 44_349, '骑枪盾 ·鼓客', {
    captain: '鼓',
    custom: { drill: 'begin', of: '鼓', told: '鼓声先起，人人奋勇。' },
  }),
  stronghold('灯阵', 17, 37_620, '盾符刀 符医符'),
  stronghold('辕门', 18, 61_517, '枪吕骑 ·鼓·', { boss: '吕', might: { 吕: { level: 21, life: 3.2, attack: 1.17 } } }),
  stronghold('外城', 18, 68_691, '盾程盾 弓刀医', { boss: '程', might: { 程: { level: 20, life: 3.9, attack: 2.1 } } }),
  stronghold('马道', 18, 54_855, '骑刀枪 符医·', {
    captain: '骑',
    custom: { drill: 'begin', of: '骑枪', told: '骑兵一开战就冲锋。' },
    might: {
      骑: { life: 1.8 },
      枪: { life: 1.5, attack: 1.05 },
      刀: { life: 1.4, attack: 1.2 },
      符: { attack: 1.2 },
      医: { life: 1.3, attack: 2 },
    },
  }),
  stronghold('内城', 19, 56_312, '刀骑盾 符符医', {
    captain: '医',
    custom: { drill: 'cover', of: '刀盾', told: '前排替后排挡刀，挡不住火。' },
    might: {
      刀: { life: 1.5, attack: 1.2 },
      骑: { life: 1.5, attack: 1.2 },
      盾: { life: 1.5, attack: 1.2 },
      符: { attack: 1.15 },
      医: { life: 1.5, attack: 2 },
    },
  }),
  stronghold('天灯台', 20, 50_248, '盾刀盾 符张于', {
    boss: '张',
    might: { 张: { level: 24, life: 3 }, 于: { level: 22 } },
  }),
];

/** How many times the life of heroes in the open field the defenders of a pass have. */
export const enduranceAt = (pass: number) => {
  // The very first fight is short.
  if (pass === 1) return 1.1;
  if (pass === 19 || pass === 21) return 1.5;
  if (pass <= 3) return 2;
  return pass <= 12 ? 1.3 : 1.4;
};

function postsOf({ front, back, might, custom, captain }: Stronghold) {
  const signs = [...front, ...back];
  return signs.flatMap((sign, place) => {
    if (!(sign in foes)) return [];
    const drill = custom?.of.includes(sign) ? custom.drill : undefined;
    const isCaptain = place === signs.indexOf(captain ?? '');
    return [{ place, person: foes[sign as Sign], might: might?.[sign as Sign] ?? {}, drill, isCaptain }];
  });
}
const menOf = (stronghold: Stronghold): Person[] => postsOf(stronghold).map(({ person }) => person);

/** The people who hold a pass, with their places. Soldiers of a kind change from pass to pass, but fight alike. */
export function holdersOf(stronghold: Stronghold) {
  const met = strongholds.slice(0, strongholds.indexOf(stronghold)).flatMap(menOf);
  const men = withOwnFaces(menOf(stronghold), met);
  return postsOf(stronghold).map((post, index) => ({ ...post, person: men[index] }));
}

/** All captains, with the faces that they have on their passes. */
export const captains = strongholds.flatMap((stronghold) =>
  holdersOf(stronghold).flatMap(({ person, isCaptain }) => (isCaptain ? person : [])),
);

/** The boss of a pass, if it has one. His fight begins with his introduction. */
export const bossOf = (pass: number) => {
  const boss = strongholds[pass - 1]?.boss;
  return boss && foes[boss];
};

const bosses = strongholds.flatMap(({ boss }, index) => (boss ? [{ pass: index + 1, id: foes[boss].id }] : []));

/**
 * The hero who comes to the player's rescue in a fight that is being lost: the pass, the round, and his strength. He
 * strikes `force` times as hard as others of his level and acts before them, so that two great blows decide the fight,
 * whatever the line-up.
 */
export const rescue = { pass: 12, round: 3, hero: personNamed('关羽').id, level: 60, force: 12, speed: 100 };

/**
 * The heroes who can't join a player yet who has won so many passes: they still fight against him, or come to his
 * rescue later.
 */
export const stillAway = (pass: number) =>
  [...bosses, { pass: rescue.pass, id: rescue.hero }].filter((one) => one.pass > pass).map(({ id }) => id);
