/*
 * Plays the demo game and checks that red points kept up to date by events equal those of a full
 * recount. The usual path is to enter the map, change something through the demo server, let the
 * client settle and compare `counts()` with `recounted()`. The left side has to be read first, as
 * the recount itself changes the red points. Two further tests check how often heroes and gear are
 * looked through, and which panels are set by something other than a count.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { forget } from '#core/perRole';
import { ResManager } from '#core/ResManager';
import { isSomebodyReading } from '#core/reading';
import { SystemAccess } from '#core/SystemAccess';
import { people } from '#demo/content/people';
import { recruit, rosterOf } from '#demo/world/heroes/heroes';
import { bagOf, changed, gain, gone } from '#demo/world/items/items';
import { itemOf } from '#demo/world/items/itemTypes';
import { raiseVipTo } from '#demo/world/levels';
import { roleOf } from '#demo/world/role';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { moreStrength } from '#test/walk/changes/strength';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { EquipDataCenter } from './gear/equip/EquipDataCenter.ts';
import { HeroDataCenter } from './heroes/hero/HeroDataCenter.ts';
import { m_hero_recycle_toc } from './heroes/hero/heroMessages.ts';
import { m_bag_goods_list_toc } from './items/bag/bagMessages.ts';
import { GoodsChangeManager } from './items/bag/GoodsChangeManager.ts';
import { m_role_level_up_toc } from './people/role/roleMessages.ts';

const demo = useDemoWorld();

/**
 * Turned round from name and id to id and name, so that a failing test can name the panel. Of
 * several names with one id, the last would stay.
 */
const panelNames = new Map(Object.entries(PanelEventConstants).map(([name, id]): [unknown, string] => [id, name]));

/**
 * One flat record, so that a comparison names the red point that differs: sub 2 of panel 7 with
 * three red points becomes `'7|2': 3`.
 */
const counts = () =>
  Object.fromEntries(
    [...RedPointMgr.ins.redPoingDic].flatMap(([panel, entries]) =>
      [...entries].map(([sub, { redCount }]) => [`${panel}|${sub}`, redCount]),
    ),
  );

/**
 * The server finishes twice, because what the client does during the 600 ms may send it new
 * requests.
 */
function settle(game: DemoGame): void {
  game.server.finish();
  game.stage.wait(600);
  game.server.finish();
}

/** What all features count when they begin anew. */
function recounted(game: DemoGame): ReturnType<typeof counts> {
  // `ASK_FOR_STATE` comes last, when the events on which systems open have been raised. On it
  // controllers ask the server for their state again, so the result rests on fresh answers.
  for (const event of [...SystemAccess.systemsOpenOn, ModuleCommand.ASK_FOR_STATE]) game.raise(event);
  settle(game);
  return counts();
}

/** Tells who listened to which items by now. */
function knownOnes(calls: readonly (readonly [typeId: number, caller: object, ...unknown[]])[]) {
  // `map` makes a copy at once, so calls that the spy records later don't count as known. Callers
  // are compared by identity, since several may listen to the same item.
  const known = calls.map(([typeId, caller]) => [typeId, caller] as const);
  return (typeId: number, caller: object) => known.some((one) => one[0] === typeId && one[1] === caller);
}

/** Lets the player come into the game. What listens to items from the first map on does so as long as the client runs. */
function enterMap(): DemoGame {
  // This spy has no implementation of its own: listeners are still added, and their calls are
  // recorded for the clean-up below.
  const listening = vi.spyOn(GoodsChangeManager.ins, 'addItemChangeListener');
  vi.spyOn(NewTipsMgr.prototype, 'init').mockReturnValue();
  const game = demo.enter();
  // Has to be taken between the login and the first map. Pairs of item and caller seen until now
  // stay, and only those that come later are removed when the test ends. Otherwise they would go
  // on listening in the tests that follow.
  const isKnown = knownOnes(listening.mock.calls);
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  settle(game);
  // The result isn't needed here. The full count gives each test the same kind of state to start
  // from.
  recounted(game);
  onTestFinished(() => {
    for (const [typeId, caller, listener] of listening.mock.calls) {
      if (!isKnown(typeId, caller)) GoodsChangeManager.ins.removeItemChangeListener(typeId, caller, listener);
    }
    listening.mockRestore();
    forget(NewTipsMgr);
    // The city goes on loading what will soon be seen, while the line is free.
    const line = vi.spyOn(ResManager, 'checkIsFreeNet').mockReturnValue(true);
    // Twenty seconds on the stage's clock let that loading go on within this test rather than in
    // the next one.
    game.stage.wait(20_000);
    line.mockRestore();
  });
  return game;
}

test('red points go out with the items that they call to spend, and come back with them', () => {
  const game = enterMap();
  const bag = bagOf(game.player);
  // How much of the collection books' score may be spent, only the server knows.
  const stacks = bag.goods.filter(({ type_id }) => {
    return itemOf(type_id)?.big_type !== ItemConst.TYPE_EQUIP && type_id !== ItemConst.ITEM_TU_JIAN_PING_FEN;
  });
  // `take` changes the demo world and the push tells the client; with only one of them the two
  // would disagree about the bag. `stacks` is an array of its own, so it still tells below what to
  // give back.
  for (const { id } of stacks) bag.take(id);
  game.server.push(changed(...stacks.map(({ id }) => gone(id))));
  settle(game);
  expect(counts()).toEqual(recounted(game));

  for (const { type_id, num } of stacks) game.server.push(gain(game.player, type_id, num));
  settle(game);
  expect(counts()).toEqual(recounted(game));
});

function riseTo(new_level: number): (game: DemoGame) => void {
  return ({ server, player }) => {
    const { attr } = roleOf(player);
    // The old level is read before `attr.level` is overwritten, or the message would tell of a
    // rise from the new level to itself.
    const { level: old_level, vip_level, exp, next_level_exp } = attr;
    attr.level = new_level;
    server.push(
      new m_role_level_up_toc({ old_level, new_level, old_vip: vip_level, new_vip: vip_level, exp, next_level_exp }),
    );
  };
}

/**
 * `pop` takes the last hero out of the roster before the client hears of it. The roster must not
 * be empty.
 */
const loseHero = ({ server, player }: DemoGame) => {
  const hero = rosterOf(player).pop()!;
  server.push(new m_hero_recycle_toc({ hero_id: hero.hero_id }));
};

/**
 * Recruits the first of `people` whose type the roster lacks. If the player had one of every type,
 * `find` would give nothing and this would throw.
 */
const winHero = ({ server, player }: DemoGame) => {
  const known = rosterOf(player).map(({ type_id }) => type_id);
  server.push(recruit(player, people.find(({ id }) => !known.includes(id))!.id));
};

const riseToVip = (level: number) => (game: DemoGame) => {
  game.server.push(...raiseVipTo(game.player, level));
  // Here the client's role is the server's own: it knows the level already.
  game.raise(ModuleCommand.ATTR_CHANGE_VIP_LEVEL);
};

/**
 * The last test plays these one after another in a single game, so each has to work in the state
 * that those before it leave.
 */
const changesOfLife: [string, (game: DemoGame) => void][] = [
  ['beginner', riseTo(12)],
  ['master', riseTo(120)],
  ['stronger heroes', moreStrength],
  ['a hero less', loseHero],
  ['a hero more', winHero],
  ['higher VIP level', riseToVip(12)],
  ['new day', (game) => game.nextDay()],
  ['cut line', (game) => game.cutLine()],
];

test.for(changesOfLife)('red points follow what happens to a player: %s', ([, happen]) => {
  const game = enterMap();
  happen(game);
  settle(game);
  expect(counts()).toEqual(recounted(game));
});

test('heroes and their gear grow by many things: however many change at once, they are looked through once', () => {
  const looks = [
    vi.spyOn(EquipDataCenter.prototype, 'isAllRedPoint'),
    vi.spyOn(HeroDataCenter.prototype, 'CheckListRedPoint'),
  ];
  // Forgets the calls so far and returns how many the change brings within 100 ms, one number for
  // each spy in `looks`. `game` is declared further down, but before the first use of this
  // function.
  const looksSince = (change: () => void) => {
    for (const look of looks) look.mockClear();
    change();
    game.stage.wait(100);
    return looks.map(({ mock }) => mock.calls.length);
  };
  const game = demo.enter();
  settle(game);
  // Two messages, one for each item, made before the counting begins. The expected `[1, 1]`
  // therefore means one look at the gear and one at the heroes, not one for each message.
  const pieces = [ItemConst.COST_JIAN_LIAN_SHI, ItemConst.TREASURE_COMMON].map((typeId) =>
    gain(game.player, typeId, 1),
  );
  expect(looksSince(() => game.server.push(...pieces))).toEqual([1, 1]);
  // A whole bag may come after the map, and tells of no single item.
  expect(looksSince(() => game.server.push(new m_bag_goods_list_toc({ bag_id: 9 })))).toEqual([1, 1]);
});

/** Panels with red points that nobody counts, by the reason. */
const marks: Readonly<Record<string, readonly string[]>> = {
  'the server says where something waits': [
    'BRAND',
    'CORNUCOPIA',
    'HERO_UP_ACT',
    'LIMIT_TIME_ACT',
    'LIMIT_TIME_RANK',
    'PREPARE',
    'RANK',
    'TE_HUI_SHOP',
    'WAR_UP_ACT',
  ],
  'they call from the login on until the player has looked': ['CONTINUE_PAY', 'MISSION_SHOP', 'TOPS_ACT'],
};

test('whatever isn’t counted by what it reads has a reason', () => {
  const uncounted = new Set<string | undefined>();
  // Kept before the spy takes its place, so that the mock can still pass each call on and the red
  // points go on working.
  const { SetRedData } = RedPointMgr.prototype;
  vi.spyOn(RedPointMgr.prototype, 'SetRedData').mockImplementation(function (this: RedPointMgr, panel, subId, count) {
    // A single call outside of any reading is enough to put a panel on the list, even if its other
    // calls come from a count.
    if (!isSomebodyReading()) uncounted.add(panelNames.get(panel));
    SetRedData.call(this, panel, subId, count);
  });
  // Comes after the spy, since red points set during the login have to be noticed too.
  const game = enterMap();
  for (const [, happen] of changesOfLife) {
    happen(game);
    settle(game);
  }
  // Works both ways: a panel that isn't in `marks` fails the test, and so does a panel in `marks`
  // that no longer turns up.
  expect([...uncounted].sort()).toEqual(Object.values(marks).flat().sort());
});
