/*
 * Checks that what VIP levels promise on screen is what the demo world grants. Most amounts go
 * through one parameterized test: the table of extras says how to open, read and use each,
 * readOffer and readPage take the promises from the texts, and useUp counts what can really be
 * used. Idle silver, forging and the looks of a pack have tests of their own. The last test
 * compares the table of extras with the config, so a growing privilege without an entry fails
 * there.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { LookType } from '#core/constants/LookType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { journeyOf } from '#demo/world/adventures/mazeJourney';
import { rosterOf } from '#demo/world/heroes/heroes';
import { change } from '#demo/world/role';
import { moreIdleSilver } from '#demo/world/shop/payment';
import { MazeDataCenter } from '#modules/adventures/maze/MazeDataCenter';
import { TrialDataCenter } from '#modules/adventures/trial/TrialDataCenter';
import { GrowDailyMissionDataCenter } from '#modules/campaign/growDailyMission/GrowDailyMissionDataCenter';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { ForgeDataCenter } from '#modules/gear/forge/ForgeDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { RoleDataCenter } from '#modules/people/role/RoleDataCenter';
import { TaxDataCenter } from '#modules/rewards/tax/TaxDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { textsIn } from '#test/screens/visible';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ShopDataCenter } from '../shop/ShopDataCenter.ts';
import { ShopVO } from '../shop/ShopVO.ts';
import { PaymentDataCenter } from './PaymentDataCenter.ts';
import { PaymentVO } from './PaymentVO.ts';

const demo = useDemoWorld();

/**
 * Something of which a higher VIP level brings more: where players find it, how much is left according to the screen,
 * and how they use one.
 */
interface Extra {
  /**
   * The privilege's key in the config, by which offers, amounts and the final check find it.
   */
  readonly type: number;
  readonly what: string;
  open(game: DemoGame): void;
  /**
   * A function, since the amount is read anew after each use.
   */
  left(): number;
  /** The text on the screen for this number. */
  says(left: number): string;
  use(game: DemoGame): void;
}

/**
 * Supplies both reading and using for a shop. The shop's data has to be there by the time left
 * runs, so it is called after open.
 */
const refreshesOf = (shopId: number, left: (shop: ShopVO) => number) => ({
  left: () => left(ShopDataCenter.instance.getShopVoByShopID(shopId)!),
  use: () => ShopDataCenter.instance.m_shop_reset_tos(shopId),
});
const silverCopy = 1001;
/** The VIP level for which the role's amounts are set. */
const vipLevel = 12;
const kind = PaymentDataCenter;

const extras: readonly Extra[] = [
  {
    type: kind.TAX_FETCH_TIMES,
    what: 'collections of silver',
    open: (game) => game.raise(ModuleCommand.OPEN_TAX_DIALOG),
    // The index counts from 0 and the request below from 1, so both mean the third entry.
    left: () => TaxDataCenter.instance.silverInfoList[2].remain_times,
    says: (left) => `剩余：${left}`,
    use: () => TaxDataCenter.instance.m_tax_silver_fetch_tos(3),
  },
  {
    type: kind.FORAGE_FETCH_TIMES,
    what: 'collections of forage',
    open: (game) => game.raise(ModuleCommand.OPEN_TAX_FORAGE_DIALOG),
    left: () => TaxDataCenter.instance.forageInfoList[2].remain_times,
    says: (left) => `剩余：${left}`,
    use: () => TaxDataCenter.instance.m_tax_forage_fetch_tos(3),
  },
  {
    type: kind.SHOP_RESET_TIMES,
    what: 'refreshes of the market',
    open: (game) => game.raise(ModuleCommand.OPEN_SHOP_DIALOG),
    ...refreshesOf(ShopVO.MYSTER_SHOP, ({ max_reset_times, cur_reset_times }) => max_reset_times - cur_reset_times),
    // Ends at the slash, so the total behind it is not checked.
    says: (left) => `刷新次数：${left}/`,
  },
  {
    type: kind.SHOP_FREE_RESET_TIMES + ShopVO.HERO_SHOP,
    what: 'free refreshes of the shop for heroes',
    open: (game) => game.raise(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { floor: 1 }),
    ...refreshesOf(ShopVO.HERO_SHOP, ({ free_reset_times }) => free_reset_times),
    says: (left) => `免费刷新 (${left}/`,
  },
  {
    type: kind.DAILY_COPY_BUY,
    what: 'daily copies',
    open: (game) => game.raise(ModuleCommand.OPEN_GROW_DAILY_MISSION_DIALOG),
    left: () => GrowDailyMissionDataCenter.instance.buyTimesLeft(silverCopy),
    says: (left) => `今日可购买次数：${left}`,
    // The copy's number is followed by two digits for the stage: 100 * 1001 + 1 = 100101.
    use: () => GrowDailyMissionDataCenter.instance.m_daily_copy_sweep_tos(100 * silverCopy + 1),
  },
  {
    type: kind.CLIMB_TOWER_RESET_TIMES,
    what: 'resets of the tower',
    open: (game) => game.raise(ModuleCommand.OPEN_TRIAL_DIALOG),
    left: () => {
      // The server's count is of resets already made, so what is left is the difference.
      const { max_reset_times, reset_times } = TrialDataCenter.instance.info!;
      return max_reset_times - reset_times;
    },
    says: (left) => `免费重置：${left}次`,
    use: () => TrialDataCenter.instance.m_climb_tower_reset_tos(),
  },
  {
    type: kind.MAZE_FREE_USE_ITEM,
    what: 'free potions',
    open: (game) => game.raise(ModuleCommand.OPEN_MAZE_HERO_DIALOG, 1),
    left: () => MazeDataCenter.instance.free_use_times,
    // This text carries no number, so for potions the count is checked by using them alone.
    says: () => '免费使用',
    use: ({ player }) => {
      // Set before each use, so that every potion meets a hero in the same state.
      journeyOf(player).health.set(rosterOf(player)[0].hero_id, 50);
      MazeDataCenter.instance.m_maze_use_item_tos();
    },
  },
];

/** Uses everything up. Returns how many times that was possible. */
function useUp({ left, use }: Extra, game: DemoGame): number {
  const before = left();
  // Once more than counted, as a free refresh may come first.
  for (let times = 0; left() > 0 && times <= before; times++) {
    use(game);
    game.stage.frame();
  }
  // Counts by the drop in the amount, not by rounds: 3 before and 0 after give 3, even if a free
  // refresh made it four rounds.
  return before - left();
}

/** Reads the offer that players get when they have used everything up. */
function readOffer(game: DemoGame, type: number) {
  TipsUtil.showVipDialog(type, '');
  const [alert] = game.findAll(AlertDialog);
  // The name keeps its plus sign: "VIP13级，Refreshes +2" gives level 13, name "Refreshes +" and 2
  // more. readPage relies on that to cut off everything before the number.
  const [, level, name, more] = /VIP(\d+)级，(.*?\+)(\d+)/.exec(textsIn(alert).join(' '))!;
  // Removed, so that its words are not among the texts searched later.
  alert.destroy();
  return { level: Number(level), name: name, more: Number(more) };
}

/** Reads what the page of a VIP level promises of a privilege. */
function readPage(game: DemoGame, grandchildId: number, name: string): number {
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_SVIP_SHOP, grandchildId });
  const promise = game.texts.find((text) => text.startsWith(name));
  // A page that does not mention the privilege counts as promising 0.
  return Number(promise?.slice(name.length) ?? 0);
}

function reach(game: DemoGame, level: number): void {
  // Sends the step, not the level itself: from 12 down to 0 it is -12. The wait afterwards lets it
  // arrive before DataCenter is read again.
  game.server.push(change(game.player, 'vip_level', vipLevel, level - DataCenter.vipLevel));
  game.stage.wait(100);
}

test.each(extras)('VIP levels bring as many more $what as they promise', (extra) => {
  const game = demo.enter();
  game.setRole({ gold: 100_000 });
  const { vipLevel: own } = DataCenter;
  const { maxVipLevel: highest } = PaymentDataCenter;
  const { level: next, name, more } = readOffer(game, extra.type);
  const [now, then, most] = [own, next, highest].map((level) => readPage(game, level, name));
  // If the page of the own level says 5 and that of the next says 7, the offer has to say 2 more.
  expect(then - now).toBe(more);

  // Everything is used up at level 0 first, so what is left after the rise comes from the levels
  // alone.
  reach(game, 0);
  extra.open(game);
  useUp(extra, game);
  expect(extra.left()).toBe(0);
  reach(game, highest);
  // What level 0 grants is already spent: a page promising 10 with 2 at level 0 leaves 8.
  const promised = most - PaymentDataCenter.getPrivilegeLvNum(0, extra.type);
  // The text is checked before useUp lowers the number. Below, left is likewise evaluated before
  // useUp, as array elements run in order.
  expect(game.texts.join()).toContain(extra.says(promised));
  expect([extra.left(), useUp(extra, game)]).toEqual([promised, promised]);
});

test('the heroes of a VIP bring home as much more silver as his page promises', () => {
  const game = demo.enter();
  const silverAt = (level: number) => {
    game.setRole({ vip_level: level });
    const before = DataCenter.getValueByFieldName('silver');
    GuaJiDataCenter.instance.m_hanging_quick_tos();
    game.stage.wait(500);
    game.closeDialogs();
    return DataCenter.getValueByFieldName('silver') - before;
  };
  // An exact ratio: 1000 silver at level 0 needs 1500 at level 10, which is the 50% on the page.
  expect(silverAt(10) / silverAt(0)).toBe(1.5);
  game.raise(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_SVIP_SHOP, grandchildId: 10 });
  expect(game.texts).toContain('挂机银币收益 +50%');
});

test('lucky strokes in the smithy come more often from the VIP level on that promises them', () => {
  const game = demo.enter();
  game.setRole({ silver: 10_000_000 });
  const worn = HeroEquipManager.instance.getEquips(1);
  // On a tie the earlier piece stays, as only a lower strength replaces it.
  const piece = worn.reduce((weakest, one) => (one.strength < weakest.strength ? one : weakest));
  const levelsBy = (strokes: number, vip: number) => {
    game.setRole({ vip_level: vip });
    // Looked up by oid each time, so that the strength is the current one.
    const strength = () => HeroEquipManager.instance.getEquips(1).find(({ oid }) => oid === piece.oid)!.strength;
    const before = strength();
    for (let stroke = 0; stroke < strokes; stroke++) {
      ForgeDataCenter.instance.m_equip_reinforce_tos(1, ForgeDataCenter.TYPE_FORGE, piece.oid);
      game.stage.wait(100);
    }
    return strength() - before;
  };
  const { open_vip_level: promised } = PaymentDataCenter.getForgeStrengeLevel()!;
  // Both runs strengthen the same piece, the second starting where the first ended. Fifteen
  // strokes bring 3 extra levels below the promised VIP level and 5 from it on.
  expect([levelsBy(15, promised - 1), levelsBy(15, promised)]).toEqual([18, 20]);
});

test('a pack that lifts to a VIP level brings the looks that it shows for each', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PAYMENT_VIP_LEVEL_DIALOG);
  game.tapOn('VIP9');
  expect(game.texts).toContain('一掷千金');
  game.tapOn('328元');
  game.stage.wait(1000);
  game.closeDialogs();
  expect(DataCenter.vipLevel).toBe(11);
  // The frame is found by the very title seen in the dialog, which ties the shown look to the one
  // received.
  const frames = ConfigManager.cfg_profilesByTypeCache.get(LookType.TYPE_HEAD_FRAME)!;
  const { fashion_id } = frames.find(({ title_name }) => title_name === '一掷千金')!;
  expect(RoleDataCenter.instance.getIsActive(LookType.TYPE_HEAD_FRAME, fashion_id)).toBe(true);
});

test('each privilege that grows is tried above', () => {
  const levelsOf = [...ConfigManager.cfg_pay_vip_privilege_typeCache];
  // Compares the last row with the first, so it relies on rows in rising order of level.
  const growing = levelsOf.filter(([, levels]) => levels.at(-1)!.priv_val > levels[0].priv_val);
  // moreIdleSilver is added by hand, as it has no entry in extras. Entries beyond the growing ones
  // are allowed; a missing one fails.
  expect([moreIdleSilver, ...extras.map(({ type }) => type)]).toEqual(
    expect.arrayContaining(growing.map(([type]) => type)),
  );
});
