/*
 * Checks the activity against a demo server: its red point, the power it counts, the choice of the
 * followed hero, the countdown, the shop and the shared equipment. The tests either push messages
 * to the client or change the demo player's roster, then let the stage's time run so that answers
 * and refreshes arrive before they compare.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { rosterOf } from '#demo/world/heroes/heroes';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipItem } from '#modules/heroes/hero/HeroEquipItem';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import type { HeroFightSoulEquipItem } from '#modules/heroes/heroSoul/HeroFightSoulEquipItem';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import type { UIList } from '#ui/lists/UIList';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroUpActDialog } from './dialog/HeroUpActDialog.ts';
import { HeroUpActDataCenter } from './HeroUpActDataCenter.ts';
import { m_hero_up_act_info_toc, m_hero_up_act_star_toc } from './heroUpActMessages.ts';

const demo = useDemoWorld();
const activity = () => HeroUpActDataCenter.instance;
/**
 * Asks for the red point of the first tab only, the one with the rewards for stars.
 */
const isRed = () => RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.HERO_UP_ACT, HeroUpActDataCenter.TAB_1);

test('a star opens a pack, and an activity without stages has none to take', () => {
  const game = demo.enter();
  // No stage is reached with 0 stars, so nothing can be taken; with 3 stars at least one can.
  game.server.push(new m_hero_up_act_star_toc({ hero_max_star: 0 }));
  game.stage.wait(100);
  expect(isRed()).toBe(false);
  game.server.push(new m_hero_up_act_star_toc({ hero_max_star: 3 }));
  game.stage.wait(100);
  expect(isRed()).toBe(true);
  // Twelve stars would be enough for a reward, but the empty list leaves no stages, so the red
  // point has to go out.
  game.server.push(new m_hero_up_act_info_toc({ rewards_id: 1, hero_max_star: 12, list: [] }));
  game.stage.wait(100);
  expect([isRed(), activity().stages.length]).toEqual([false, 0]);
});

test('what makes the best of the heroes stronger counts for the activity, too', () => {
  const game = demo.enter();
  const heroes = rosterOf(game.player).filter(({ type_id }) => activity().heroTypes.includes(type_id));
  // The best hero is found by his power, which must equal max_power, so this also relies on the
  // server having told it on entering.
  const best = heroes.find(({ power }) => power === activity().max_power)!;
  best.power += 1000;
  // Cleared on purpose, so the value expected at the end can only come from a new message and not
  // from the one before.
  activity().max_power = 0;
  // This request is the test's only prompt to the server after the hero has grown stronger.
  PaymentDataCenter.instance.m_payment_shop_info_tos(1);
  game.stage.wait(400);
  expect(activity().max_power).toBe(best.power);
});

test('whoever comes back to the ranks stronger finds his new power there, too', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_UP_ACT_DIALOG, null);
  // The first visit loads the ranking with the old power. The test then leaves the tab, so that
  // the second visit has to show more than what was loaded before.
  game.tapOn('战力排行');
  game.tapOn('升星有礼');
  const best = rosterOf(game.player).find(({ power }) => power === activity().max_power)!;
  best.power += 1000;
  PaymentDataCenter.instance.m_payment_shop_info_tos(1);
  game.stage.wait(400);
  game.tapOn('战力排行');
  game.stage.wait(400);
  const ranks = RankDataCenter.instance.getRankVoByID(activity().getMiscCfg()!.rank_key)!;
  // The player's own row is searched for by role id, as his place in the list may change with his
  // power.
  expect(ranks.item_list.find(({ role_id }) => role_id === DataCenter.myRoleID)!.sort_val).toBe(best.power);
});

test('the player follows the hero whom he chooses, as long as the activity is about him', () => {
  const game = demo.enter();
  const owned = activity().heroTypes.filter((typeId) => HeroDataCenter.instance.getHeroByTypeId(typeId));
  // With nothing chosen, the first type of the activity that the player owns is followed.
  expect(activity().getSelectHero()).toBe(owned[0]);
  // The second owned hero is stored, so the test needs a player who owns at least two of them.
  activity().setLocalStorageSelectHero(owned[1]);
  game.raise(ModuleCommand.OPEN_HERO_UP_ACT_SELECT_HERO_DIALOG);
  game.stage.wait(400);
  // Confirmed without touching the picker, which shows that the dialog opens on the followed hero
  // and not on the first in its list.
  game.tapOn('确 认');
  expect(activity().getSelectHero()).toBe(owned[1]);
  // Type 1 isn't one of the activity's heroes, so the stored choice is passed over and the first
  // owned hero is followed again.
  activity().setLocalStorageSelectHero(1);
  expect(activity().getSelectHero()).toBe(owned[0]);
});

test('when its time runs out, the activity goes with the choice that was opened from it', () => {
  const game = demo.enter();
  activity().end_time = DataCenter.serverTimeSeconds + 3;
  game.raise(ModuleCommand.OPEN_HERO_UP_ACT_DIALOG, { child_id: HeroUpActDataCenter.TAB_1 });
  // The end is set a second time because opening the dialog asks the server, and an info message
  // overwrites end_time.
  activity().end_time = DataCenter.serverTimeSeconds + 3;
  // The refresh starts the countdown anew with the short end, as Refresh is where countDown gets
  // it.
  game.findAll(HeroUpActDialog)[0].ApplyRefresh();
  game.raise(ModuleCommand.OPEN_HERO_UP_ACT_SELECT_HERO_DIALOG);
  expect(openDialogs()).toHaveLength(2);
  // Five seconds go past the end, which is 3 seconds away, and both dialogs must be gone, not only
  // the one with the countdown.
  game.stage.wait(5000);
  expect(openDialogs()).toEqual([]);
});

test('where nobody can pay, the activity has only its free packs', () => {
  const game = demo.enter();
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  // The getter is put back even if the test fails, so the tests after this one see its real value.
  onTestFinished(() => showsRecharge.mockRestore());
  game.raise(ModuleCommand.OPEN_HERO_UP_ACT_DIALOG, null);
  // The four stages remain, while no text may name the shop's tab or end in 元, the unit of money
  // prices.
  expect([activity().stages.length, game.texts.filter((text) => /超值礼包|元$/.test(text))]).toEqual([4, []]);
});

test('a hero who shares what another one wears stands there with it, and with his souls', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  const followed = heroes.getHeroByTypeId(activity().getSelectHero())!;
  // Looks for another hero who really wears something, as the comparison would prove little with
  // empty places on both sides.
  const main = heroes.hero_list.find(
    ({ hero_id }) => hero_id !== followed.hero_id && HeroEquipManager.instance.getHeroEquipVo(hero_id)?.isHasEquip,
  )!;
  // This link alone makes the followed hero share: the dialog must then take equipment and souls
  // from the main hero.
  followed.temple_hero_id = main.hero_id;
  game.raise(ModuleCommand.OPEN_HERO_UP_ACT_DIALOG, null);
  // Says for each of the first five kinds whether the main hero wears something, to match the five
  // places that the dialog shows.
  const worn = HeroDataCenter.equipKindList
    .slice(0, 5)
    .map((kind) => HeroEquipManager.instance.getHeroEquipbyKind(main.hero_id, kind) !== null);
  expect(game.findAll(HeroEquipItem).map(({ goodBox }) => goodBox.visible)).toEqual(worn);
  game.tapOn('看战魂');
  const { souls } = game.findAll(HeroUpActDialog)[0] as unknown as { souls: UIList<HeroFightSoulEquipItem> };
  // Each of the four soul places must carry the main hero's id, not that of the hero on display.
  // The list is private in the dialog, hence the cast above.
  expect([...souls.array.values()].map(({ data }) => data.myHeroId)).toEqual(Array(4).fill(main.hero_id));
});
