import { personNamed, rebels } from '../../content/people.ts';

/** Who stands where is written with one character each: rebels by their career, bosses by their names. */
const [shield, rider, archer, wizard, drummer, healer] = rebels;
const foes = {
  盾: shield!,
  骑: rider!,
  弓: archer!,
  符: wizard!,
  鼓: drummer!,
  医: healer!,
  于: personNamed('于吉'),
  华: personNamed('华雄'),
  董: personNamed('董卓'),
  袁: personNamed('袁绍'),
  吕: personNamed('吕布'),
  张: personNamed('张角'),
};
type Sign = keyof typeof foes;

/** How much more life and attack somebody has than others of his level. */
export interface Might {
  readonly life?: number;
  readonly attack?: number;
}

interface Stronghold {
  readonly place: string;
  readonly level: number;
  /** Three places each; `·` is empty. */
  readonly front: string;
  readonly back: string;
  readonly boss?: Sign;
  readonly might?: Partial<Record<Sign, Might>>;
}

const stronghold = (place: string, level: number, rows: string, more: Partial<Stronghold> = {}): Stronghold => {
  const [front = '', back = ''] = rows.split(' ');
  return { place, level, front, back, ...more };
};

/**
 * The way to 蓟城. Whoever changes a number plays `npm run hour` again: pass 8 has to be lost with the guards in front,
 * and won with one of them behind. 10, 14, 19, 20 and 21 ask for another line-up too; `lessons` tell which.
 */
export const strongholds: readonly Stronghold[] = [
  stronghold('荒村', 1, '盾盾· ···'),
  stronghold('断桥', 1, '盾盾· ·弓·'),
  stronghold('箭坡', 3, '·盾· 弓·弓'),
  stronghold('符水滩', 5, '盾·盾 ·于·', { boss: '于', might: { 于: { life: 2.5 } } }),
  stronghold('药棚', 5, '盾盾· 弓医·'),
  stronghold('马蹄谷', 6, '骑盾骑 ·弓·'),
  stronghold('烟林', 7, '骑盾骑 ·符·'),
  stronghold('铁骑营', 9, '骑华骑 ·鼓·', { boss: '华', might: { 骑: { life: 2.3, attack: 1 } } }),
  stronghold('盾墙', 9, '盾盾盾 弓医·'),
  stronghold('符火台', 16, '盾盾盾 符·符'),
  stronghold('空营', 10, '盾骑盾 弓弓·'),
  stronghold('断翼河', 18, '盾董盾 弓·弓', { boss: '董', might: { 董: { life: 3 } } }),
  stronghold('残碑', 11, '盾盾骑 弓·医'),
  stronghold('夜袭道', 17, '骑骑骑 鼓弓·'),
  stronghold('流民寨', 14, '盾盾盾 符符弓'),
  stronghold('四世楼', 17, '盾盾盾 弓袁弓', { boss: '袁', might: { 袁: { life: 2.2 } } }),
  stronghold('旧驿', 17, '盾骑盾 符医·'),
  stronghold('风口', 17, '骑骑盾 ·鼓弓'),
  stronghold('灯阵', 19, '盾符盾 符医符'),
  stronghold('辕门', 19, '骑吕骑 ·鼓·', { boss: '吕', might: { 吕: { life: 4, attack: 1.2 } } }),
  stronghold('外城', 21, '盾盾盾 弓盾医'),
  stronghold('马道', 18, '骑盾骑 符医·'),
  stronghold('内城', 20, '盾骑盾 符符医'),
  stronghold('天灯台', 22, '盾盾盾 符张于', { boss: '张', might: { 张: { life: 3 } } }),
];

/** Behind their ramparts they hold out longer than heroes in the field. */
export const enduranceAt = (pass: number) => {
  // The very first fight is short.
  if (pass === 1) return 0.7;
  if (pass === 19 || pass === 21) return 1.5;
  return pass <= 3 ? 1.2 : pass <= 12 ? 1.3 : 1.4;
};

/** Who holds a place, with where he stands. */
export const holdersOf = ({ front, back, might }: Stronghold) =>
  [...front, ...back].flatMap((sign, place) =>
    sign in foes ? [{ place, person: foes[sign as Sign], might: might?.[sign as Sign] ?? {} }] : [],
  );

/** The boss of a pass; his fight begins with his introduction. */
export const bossOf = (pass: number) => {
  const boss = strongholds[pass - 1]?.boss;
  return boss && foes[boss];
};

const bosses = strongholds.flatMap(({ boss }, index) => (boss ? [{ pass: index + 1, id: foes[boss].id }] : []));

/** Who still fights against a player who has won so many passes. */
export const stillHostile = (pass: number) => bosses.filter((boss) => boss.pass > pass).map(({ id }) => id);
