/*
 * Plays the palace through a simulated game: dialogs are opened by raising events, tapped like a
 * player would, and checked by the texts on the screen or the shared data. Most tests run on a
 * fixed morning; those about the hours of the sacrifice or the turn of the cities set the clock
 * themselves. Since answers take time to arrive, a test waits on the stage before it reads what
 * the server changed.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { legionFor } from '#demo/world/legion/legions';
import { ArenaDialog } from '#modules/contests/arena/dialog/ArenaDialog';
import { FamilyDialog } from '#modules/legion/family/dialog/FamilyDialog';
import { FamilyNotJoinDialog } from '#modules/legion/family/dialog/FamilyNotJoinDialog';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { OtherShopDialog } from '#modules/shop/shop/dialog/OtherShopDialog';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { KingWarData } from '../kingWar/KingWarData.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { m_war_city_wield_toc } from '../war/warMessages.ts';
import { FamilyPalaceDialog } from './dialog/FamilyPalaceDialog.ts';
import { FamilyPalaceDataCenter } from './FamilyPalaceDataCenter.ts';
import { warCity } from './view/FamilyPalaceSpecialityItem.ts';
import { FamilyPalaceSpecialityPreviewItem } from './view/FamilyPalaceSpecialityPreviewItem.ts';
import { FamilyPalaceWarItem } from './view/FamilyPalaceWarItem.ts';

const demo = useDemoWorld();
const palace = () => FamilyPalaceDataCenter.instance;

beforeEach(() => {
  // Only Date is faked, so that real timers go on. Months count from 0, so this is the 6th of May,
  // ten in the morning, within the hours of the sacrifice.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 4, 6, 10) });
});

/**
 * Makes the player leader of his legion, which in this world also makes him emperor. Tests that
 * sacrifice need this; the others enter as an ordinary member.
 */
function enterAsEmperor() {
  const game = demo.enter();
  const legion = legionFor(game.player)!;
  legion.lead(legion.member(game.player.id)!);
  // In the first step the wars learn who leads the legion, in the second one everybody learns who is emperor.
  game.liveOn();
  game.liveOn();
  return game;
}

// The mark is checked on both sides of the tap: set before it, gone after it, with the label of
// the button changed too.
test('the emperor is worshipped once a day', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_DIALOG);
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_WORSHIP_DIALOG, KingWarData.instance.king_family);
  expect(palace().isWorShipRed()).toBe(true);
  game.tapOn('膜 拜');
  expect(palace().isWorShipRed()).toBe(false);
  expect(game.texts).toContain('已膜拜');
});

test('each day brings the members of the emperor’s legion their salary', () => {
  const game = demo.enter();
  game.liveOn();
  // The salary comes by letter at the change of the day, so the test looks through all letters for
  // its title.
  game.nextDay();
  const letters = [...LetterDataCenter.instance.lettersMap.values()].flat();
  expect(letters.map(({ title }) => title)).toContain('宫中俸禄');
});

test('the palace calls those who find it in their legion, as soon as they have one', () => {
  const game = demo.enter();
  const dot = () => RedPointMgr.ins.getRedNum(PanelEventConstants.FAMILY, FamilyDataCenter.SUB_ID_FAMILY_PALACE);
  // Asks for the palace and gives the answer a second to arrive before the mark is read.
  const hear = () => {
    palace().m_king_family_info_tos();
    game.stage.wait(1000);
    return dot();
  };
  expect(hear()).toBe(1);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(1000);
  expect(hear()).toBe(0);
  FamilyDataCenter.instance.m_family_request_tos(303);
  game.stage.wait(1000);
  // Uses dot and not hear: after joining, the mark must come back by itself, without another
  // request for the palace.
  expect(dot()).toBe(1);
});

test('whoever follows the call to the emperor’s legion is asked before he leaves his own', () => {
  const game = demo.enter();
  palace().m_king_family_info_tos();
  // Uses up one change of legion first, then applies again through the dialog, which has to ask
  // before the player leaves his present legion.
  FamilyDataCenter.instance.m_family_transfer_join_tos(303);
  game.stage.wait(1000);
  game.raise(ModuleCommand.OPEN_FAMILY_NOT_JOIN_DIALOG, { isCross: true });
  game.tapOn('申请加入');
  expect(game.texts).toContain('每日仅有2次快速更换军团的机会，是否确定更换？');
});

test('the call to the emperor’s legion is followed from the seat of the player’s own, too, and back there', () => {
  const game = demo.enter();
  game.openCity();
  // Starts from the legion's tab with another dialog opened over it, so that closing the list and
  // then that dialog must lead back to the legion and show it exactly once.
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_FAMILY);
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG, null);
  game.raise(ModuleCommand.OPEN_FAMILY_NOT_JOIN_DIALOG, { isCross: true });
  const [list] = game.findAll(FamilyNotJoinDialog);
  game.tap(list.topIns.closeBtn);
  expect(game.findAll(FamilyNotJoinDialog)).toEqual([]);
  game.findAll(ArenaDialog)[0].close();
  game.stage.wait(100);
  expect(game.findAll(FamilyDialog)).toHaveLength(1);
});

test('the palace leads to its shop', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_DIALOG);
  game.tap(game.findAll(FamilyPalaceDialog)[0].btn_3);
  expect(game.findAll(OtherShopDialog)[0].front.shopId).toBe(ShopVO.FAMILY_PALACE);
});

test('the palace leads to the wars between servers, as long as somebody reigns', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_DIALOG);
  expect(game.findAll(FamilyPalaceWarItem)).toHaveLength(3);
  // Takes the emperor away directly in the shared data; the event that follows makes the palace
  // draw itself again.
  KingWarData.instance.king_family = null;
  game.raise(ModuleCommand.KING_MATCH_STATUS);
  game.stage.wait(100);
  // Hidden cards may remain as objects in the list, so only those on the stage and visible count.
  expect(game.findAll(FamilyPalaceWarItem).filter(({ isOnStage, visible }) => isOnStage && visible)).toEqual([]);
});

// Runs the choice twice: closed without confirming, it must leave nothing behind; confirmed, it
// must survive a repeated message and go into the sacrifice.
test('the emperor sacrifices for three cities, and a choice that he leaves is forgotten', () => {
  const game = enterAsEmperor();
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_WIELD_DIALOG);
  const [one, two, three, four] = WarDataCenter.instance.war_city_speciality_list.map(({ city_id }) => city_id);
  // Taps on the pictures of the cities: the whole card chooses its city.
  const tapCities = (...cities: (number | undefined)[]) => {
    const cards = game.findAll(FamilyPalaceSpecialityPreviewItem);
    for (const city of cities) {
      // Finds the card by the name of the city, as the order of the cards on the screen says
      // nothing about their ids.
      game.tap(cards.find(({ cityTxt }) => cityTxt.text === warCity(city!)!.name)!.goodsItem);
    }
  };
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG);
  tapCities(one, two);
  game.raise(ModuleCommand.CLOSE_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG);
  expect(palace().selCityIds).toEqual([]);

  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG);
  // The fourth tap is one too many and must be refused, which is why three cities are expected
  // below.
  tapCities(one, two, three, four);
  game.tapOn('确 定');
  // After a cut line the server repeats this message: the choice stays.
  game.server.push(new m_war_city_wield_toc({ is_use: false }));
  expect(palace().selCityIds).toEqual([one, two, three]);
  // Marks a single city for the fivefold yield, so the texts below must show both rates, five and
  // two.
  game.tapOn('五倍产量');
  expect(palace().selFiveCityIds).toHaveLength(1);
  game.tapOn('祭 祀');
  expect(palace().isUseWield()).toBe(true);
  // After the sacrifice the choice is empty; the cards now show the blessed cities by their rates.
  expect(palace().selCityIds).toEqual([]);
  expect(game.texts).toEqual(expect.arrayContaining(['X5倍', 'X2倍', '已祭祀']));
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(palace().isUseWield()).toBe(false);
});

test('an emperor who comes at night reads when he can sacrifice', () => {
  // Three in the morning lies before the hours named in the hint, so the tap on an empty card must
  // give the reason instead of opening the choice.
  vi.setSystemTime(new Date(2026, 4, 6, 3));
  const game = enterAsEmperor();
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_WIELD_DIALOG);
  game.tapOn('点击选择城池');
  expect(game.texts).toContain('不在祭祀时间');
  expect(game.texts.join()).toContain('每日8:00-24:00');
});

test('what the emperor has paid for in the evening holds through the next day, whatever he chooses then', () => {
  vi.setSystemTime(new Date(2026, 4, 6, 22));
  const game = enterAsEmperor();
  const { instance: war } = WarDataCenter;
  // Requests the list and waits for it, so that the rates are those of the server at the moment
  // set on the clock.
  const look = () => {
    war.m_war_city_speciality_tos_req();
    game.stage.wait(400);
    return war.war_city_speciality_list.slice(0, 3);
  };
  const cities = look().map(({ city_id }) => city_id);
  // Always sacrifices for the same three cities and changes only which one is fivefold; returns
  // their rates afterwards.
  const sacrifice = (fivefold: number) => {
    palace().m_war_city_wield_tos(cities, [fivefold]);
    game.stage.wait(400);
    return look().map(({ rate }) => rate);
  };
  expect(sacrifice(cities[0])).toEqual([5, 2, 2]);
  vi.setSystemTime(new Date(2026, 4, 7, 9));
  game.raise(ModuleCommand.CHANGE_DAY);
  // The first city keeps the 5 paid for the evening before, though today's sacrifice would give it
  // 2. The second gets its 5 today, and the third stays at 2.
  expect(sacrifice(cities[1])).toEqual([5, 5, 2]);
});

test('the emperor pays for no city whose turn is over, and can choose others at once', () => {
  vi.setSystemTime(new Date(2026, 4, 6, 19, 59));
  const game = enterAsEmperor();
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_WIELD_DIALOG);
  const special = () => WarDataCenter.instance.war_city_speciality_list.map(({ city_id }) => city_id);
  const before = special();
  // Writes the choice straight into the shared data, as it would stand after confirming, with the
  // first city marked as fivefold.
  palace().selCityIds = before.slice(0, 3);
  palace().selFiveCityIds = before.slice(0, 1);
  game.raise(ModuleCommand.UPDATE_FAMILY_PALACE_WIELD);
  // Two minutes later it is past eight in the evening, and the specialities have moved to other
  // cities, while the choice still names the old ones.
  vi.setSystemTime(new Date(2026, 4, 6, 20, 1));
  const gold = DataCenter.myGold;
  game.tapOn('祭 祀');
  // The sacrifice must not count as used, nor may any gold be gone, so that the emperor can choose
  // again the same day.
  expect([palace().isUseWield(), DataCenter.myGold]).toEqual([false, gold]);
  expect(special()).not.toEqual(before);
  // Whatever is left of the choice has to be among the present cities.
  expect(palace().selCityIds.filter((city) => !special().includes(city))).toEqual([]);
});

test('a choice that the emperor leaves as it was holds no city whose turn is over', () => {
  vi.setSystemTime(new Date(2026, 4, 6, 19, 59));
  const game = enterAsEmperor();
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_WIELD_DIALOG);
  palace().selCityIds = WarDataCenter.instance.war_city_speciality_list.slice(0, 3).map(({ city_id }) => city_id);
  vi.setSystemTime(new Date(2026, 4, 6, 20, 1));
  // The dialog remembers the three old cities as it opens; the wait lets the new list arrive
  // before it closes.
  game.raise(ModuleCommand.OPEN_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG);
  game.stage.wait(400);
  game.raise(ModuleCommand.CLOSE_FAMILY_PALACE_SPECIALITY_PRIVIEW_DIALOG);
  // Closing puts the remembered choice back and then drops the cities that are no longer in the
  // list, here all three.
  expect(palace().selCityIds).toEqual([]);
});
