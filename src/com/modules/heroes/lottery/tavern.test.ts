/*
 * Plays the tavern of a demo world through its dialogs, and checks what the player sees, what he
 * holds and what calls him by a red point. A test enters the game first, then raises commands or
 * taps, and lets the time of the stage run so that answers and animations can arrive before it
 * looks. `LotteryDataCenter.instance` stands between the two sides: requests go out through it,
 * and tests read the state of the draws from it. States that would take long to play for are
 * pushed as messages of the server or filled into config tables. Filled tables and spies are taken
 * back when their test ends.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { cfg_misc_config } from '#core/config/allTables';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { leadByLink } from '#core/leading';
import { p_goods, p_kv, p_kv3 } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { rosterOf } from '#demo/world/heroes/heroes';
import { welcome } from '#demo/world/heroes/joining';
import { bagOf } from '#demo/world/items/items';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { CCAnimation } from '#ui/animation/CCAnimation';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroShowDialog } from '../hero/dialog/HeroShowDialog.ts';
import { LotteryBetterRewardShowDialog } from './dialog/LotteryBetterRewardShowDialog.ts';
import { LotteryDialog } from './dialog/LotteryDialog.ts';
import { LotteryGainDialog } from './dialog/LotteryGainDialog.ts';
import { arrivalOf, getTodayLimitHeroIds, isHeldBack } from './heroCalendar.ts';
import { LotteryDataCenter } from './LotteryDataCenter.ts';
import { LotteryGainVO } from './LotteryGainVO.ts';
import {
  DrawTimes,
  m_lottery_info_toc,
  m_lottery_start_toc,
  m_option_lottery_info_toc,
  p_lottery_free_info,
  p_lottery_info,
} from './lotteryMessages.ts';
import { LotteryGainItem } from './view/LotteryGainItem.ts';
import { LotteryHeroLockItem } from './view/LotteryHeroLockItem.ts';
import { LotteryNationItem } from './view/LotteryNationItem.ts';
import { LotteryPoolHeroItem } from './view/LotteryPoolHeroItem.ts';
import { LotteryScoreView } from './view/LotteryScoreView.ts';
import { LotterySubNationView } from './view/LotterySubNationView.ts';
import { LotteryWishHeroItem } from './view/LotteryWishHeroItem.ts';

const demo = useDemoWorld();

/** What the high recruitment costs. */
const token = 12000022;
/**
 * What draws of war souls cost. The test of free draws takes these out of the bag, so that they
 * can't call the player themselves.
 */
const soulToken = 12000070;
/**
 * Counts in the bag of the demo world's player, not in what the client shows. Goods that he
 * doesn't have count as 0.
 */
const countOf = ({ player }: DemoGame, typeId: number) =>
  bagOf(player).goods.find(({ type_id }) => type_id === typeId)?.num ?? 0;

/** Waits until the cards lie on the table, and turns them all. */
function skipReveal(game: DemoGame): void {
  game.stage.wait(1200);
  game.tapOn('跳 过');
}

test('draws cost tokens, and can be repeated from their results', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('招募10次');
  skipReveal(game);
  // The text `26/10` sets the tokens that are left against the price of ten more draws: 36 at the
  // start, less 10.
  expect(game.texts).toEqual(expect.arrayContaining(['召唤成功，赠送10杜康酒', '26/10']));
  game.tapOn('再招募10次');
  skipReveal(game);
  game.tapOn('确 认');
  // The second ten draws are paid like the first, 26 - 10 = 16, and the tavern shows the new count
  // once the results are confirmed.
  expect([countOf(game, token), game.texts]).toEqual([16, expect.arrayContaining(['16/10'])]);
});

test('the banner in the middle glows, however often the row has come round to it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  const [tavern] = game.findAll(LotteryDialog);
  // Finds the glow by the name of its animation, anew at each call, since turning the row may
  // change which items carry it.
  const glows = () => game.findAll(CCAnimation).filter(({ ccname }) => ccname === 'jiangjunfuheng');
  for (let turn = 0; turn < 8; turn++) {
    game.tap(tavern.btnLeft);
    game.stage.wait(500);
    // Comparing the whole list checks two things at once: there is exactly one glow after each
    // turn, and it is fully opaque.
    expect(glows().map(({ alpha }) => alpha)).toEqual([1]);
  }
});

test('whoever leaves where a link out of the tavern has led him to is back at the same recruitment', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.raise(ModuleCommand.REQUEST_LOTTERY_CHANGE_TAB, LotteryDataCenter.VIEW_TYPE_NATION);
  // The last argument is the command that closes the tavern, so the player stands in the other
  // panel alone. The page of the nations was chosen just before, because coming back to the first
  // page would prove nothing.
  SystemAccess.gotoSystemPanelById(PanelEventConstants.FRIEND, 0, ModuleCommand.CLOSE_LOTTERY_DIALOG);
  game.stage.wait(800);
  expect(game.findAll(LotteryDialog)).toHaveLength(0);
  dialogs.topDialog()!.close(Dialog.CLOSE);
  game.stage.wait(800);
  expect(game.findAll(LotterySubNationView)).toHaveLength(1);
});

test('draws fill a box; a tap shows what is in it, and opens it when it is full', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  const score = () => game.findAll(LotteryScoreView)[0];
  game.tap(score().imgBox);
  // The box isn't full yet, so the tap only shows its five tokens, and the bag still holds 36.
  expect([game.itemCell('求贤令')?.numTxt.text, countOf(game, token)]).toEqual(['5', 36]);
  game.stage.wait(400);
  game.stage.tapAt(360, 1250);
  LotteryDataCenter.instance.m_lottery_start_tos(LotteryDataCenter.TYPE_LOTTERY_1, DrawTimes.Ten);
  game.stage.wait(400);
  game.raise(ModuleCommand.CLOSE_LOTTERY_GAIN_DIALOG);
  game.tap(score().boxEff);
  // Ten draws leave 36 - 10 = 26 tokens, and the box that they have filled gives 5, which makes
  // 31.
  expect([countOf(game, token), game.texts]).toEqual([31, expect.arrayContaining(['60/300'])]);
  // When the player has opened the last box, only the score stays to be seen.
  const { instance } = LotteryDataCenter;
  instance.fetched_scores = ConfigManager.cfg_lottery_score_list.map(({ score }) => score);
  // The scores were set by hand, so the view is redrawn by hand too. The brackets let a test reach
  // a member that TypeScript would refuse behind a dot if it is private or protected.
  score()['drawAnew']();
  expect([score().visible, score().imgBox.visible, score().boxEff.visible]).toEqual([true, false, false]);
});

test('after leaving during a draw and drawing again, the player sees the results of the last draw', () => {
  const game = demo.enter();
  const shown = () => game.findAll(LotteryGainItem).length;
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  // The answer has to come after the tavern is closed. With 900 ms of delay it is still on its way
  // then, and the wait of 1000 ms below lets it arrive while the other dialog is open.
  game.server.delayMs = 900;
  game.tapOn('招募10次');
  game.raise(ModuleCommand.CLOSE_LOTTERY_DIALOG);
  game.stage.tapAt(5, 5);
  game.raise(ModuleCommand.OPEN_LOTTERY_HERO_LOCK_DIALOG, PanelEventConstants.LOTTERY_NORMAL);
  game.stage.wait(1000);
  game.server.delayMs = 0;
  // The cards of these draws wait until no other dialog is open.
  expect([countOf(game, token), shown()]).toEqual([26, 0]);
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('招募1次');
  // One card, neither ten nor eleven: the results of the single draw have taken the place of those
  // that were waiting.
  expect(shown()).toBe(1);
  game.closeDialogs();
  game.stage.wait(1000);
  // The ten older cards must not turn up late, once no dialog is in their way any more.
  expect(shown()).toBe(0);
});

test('when the tavern is opened from the results of a draw, the next results show above it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('招募10次');
  skipReveal(game);
  leadByLink(() => game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG));
  game.tapOn('招募1次');
  // The ten cards from before are gone as well, so the one that is counted belongs to the new
  // draw.
  expect(game.findAll(LotteryGainItem)).toHaveLength(1);
});

test('drawn heroes are revealed one by one, and the next cards wait meanwhile', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('招募10次');
  // Counts the cards that have finished turning; `playEnd` is set on those alone, while all ten
  // may already lie on the table.
  const turned = () => game.findAll(LotteryGainItem).filter(({ playEnd }) => playEnd).length;
  // The second card shows a hero in a dialog, which covers the others until the player taps it away.
  game.stage.wait(10_000);
  game.tap(game.findAll(HeroShowDialog)[0]);
  // Even after ten seconds only the first card and the hero's own have turned, since the open
  // dialog holds up the rest. The third follows within 600 ms of the tap.
  expect(turned()).toBe(2);
  game.stage.wait(600);
  expect(turned()).toBe(3);
});

test('skipping while a hero is revealed shows all results, and reveals no other hero', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('招募10次');
  game.stage.wait(10_000);
  game.tap(game.findAll(HeroShowDialog)[0].btnSkip);
  // Long enough for another hero to be revealed if the queue of cards were still running after the
  // skip.
  game.stage.wait(10_000);
  expect(game.findAll(HeroShowDialog)).toEqual([]);
  expect(game.findAll(LotteryGainItem).filter(({ playEnd }) => playEnd)).toHaveLength(10);
  expect(game.texts).toContain('确 认');
});

test('the card of a hero who is drawn once more says that the player has him, also when his chips come instead', () => {
  const game = demo.enter();
  const [known] = rosterOf(game.player);
  // The number of chips that makes up a whole hero. A gain of exactly so many stands for the hero
  // himself, who came as chips because the player has him.
  const { compose_chip_num: three, hero_chip_id: val } = ConfigManager.cfg_hero_baseCache.get(known.type_id)!;
  const show = (num: number) => {
    // Key 2 marks a gain of goods, here the hero's chips, with `val` for their type and `three`
    // for how many there are.
    const gains = LotteryGainVO.listOf([new p_kv3({ key: 2, val, three: num })]);
    game.raise(ModuleCommand.OPEN_LOTTERY_GAIN_DIALOG, { lottery_type: 0, times_type: 1, gains });
    game.stage.wait(3000);
    const isSaid = game.texts.includes('已拥有，转为碎片');
    game.closeDialogs();
    return isSaid;
  };
  // As many chips as make a hero are announced as a hero turned into chips; five are an ordinary
  // gain, and the card says nothing of the kind.
  expect([show(three), show(5)]).toEqual([true, false]);
});

test('wishes hold when they are saved, and come true first', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_WISH_DIALOG, { lottery_type: LotteryDataCenter.TYPE_LOTTERY_1 });
  const heads = () => game.findAll(LotteryWishHeroItem);
  // Pairs of a hero type and a mark, which is 0 while the wish is open and 1 once it has come
  // true. An empty place has hero type 0.
  const wishes = () => LotteryDataCenter.instance.getWishHeroList2(1).map(({ key, val }) => [key, val]);
  // The first two heads are the places for wishes, so the heroes to choose from begin at index 2.
  // The holes in the pattern skip those that the test doesn't need.
  const [, , yueYing, taishiCi, huaXiong, , , , xiahouDun] = heads();
  // 夏侯惇 can't be wished for yet: the tavern gets him on a later day.
  game.tap(xiahouDun);
  expect(game.texts).toContainEqual(expect.stringContaining('主将解锁倒计时'));
  // There are two places, so the third tap finds the list full and changes nothing.
  for (const hero of [yueYing, taishiCi, huaXiong]) game.tap(hero);
  expect(game.texts).toContain('心愿单已满');
  // A tap on a hero who is already chosen takes her out again, which leaves one wish in the
  // dialog.
  game.tap(yueYing);
  // The server sends the list again, as it does after a lost connection.
  LotteryDataCenter.instance.m_lottery_wish_info_tos(1);
  game.stage.wait(400);
  // What is chosen in the dialog stays there until it is saved, so the data center still has two
  // empty places. The list from the server must not wipe out the choice either, as the saved wish
  // below shows.
  expect(wishes()).toEqual([
    [0, 0],
    [0, 0],
  ]);
  game.tapOn('保 存');
  expect(wishes()).toEqual([
    [310801, 0],
    [0, 0],
  ]);
  // The first ten draws hold a golden hero of their own, so that a wish can only come true in the next ten.
  for (let turn = 0; turn < 2; turn++) {
    LotteryDataCenter.instance.m_lottery_start_tos(LotteryDataCenter.TYPE_LOTTERY_1, DrawTimes.Ten);
    game.stage.wait(400);
  }
  expect(wishes()).toContainEqual([310801, 1]);
});

test('wishes that the player is choosing at midnight stay chosen', () => {
  const game = demo.enter();
  const { instance: tavern } = LotteryDataCenter;
  const met = 230301;
  // Saved and drawn for before the dialog opens, so that one place is already taken when the
  // player makes a new choice.
  tavern.m_lottery_wish_tos(1, [met]);
  tavern.m_lottery_start_tos(LotteryDataCenter.TYPE_LOTTERY_1, DrawTimes.Ten);
  game.stage.wait(400);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_LOTTERY_WISH_DIALOG, { lottery_type: 1 });
  // The first one behind the two places.
  game.tap(game.findAll(LotteryWishHeroItem)[2]);
  game.nextDay();
  game.tapOn('保 存');
  // The hero who was tapped before midnight is saved in the first place, and the earlier wish is
  // kept in the second.
  expect(tavern.getWishHeroList2(1).map(({ key }) => key)).toEqual([260801, met]);
});

test('ten draws at once bring no hero twice while others are still to be won', () => {
  const game = demo.enter();
  LotteryDataCenter.instance.m_lottery_start_tos(LotteryDataCenter.TYPE_LOTTERY_1, DrawTimes.Ten);
  game.stage.wait(400);
  // Leaves out cards without a gain and those that hold no hero. Returning an empty list instead
  // of filtering also lets TypeScript know that the rest are gains.
  const heroes = game.findAll(LotteryGainItem).flatMap(({ gainVO }) => (gainVO?.isHero ? gainVO : []));
  // The length counts too: these ten draws bring two heroes, and neither was with the player or
  // came earlier in the same ten.
  expect(heroes.map(({ isHasHero }) => isHasHero)).toEqual([false, false]);
});

test('the draw that is to bring a golden hero brings one, though the player has wished for a plainer one', () => {
  const game = demo.enter();
  const center = LotteryDataCenter.instance;
  const camp = LotteryDataCenter.kindOfNation(2);
  const draw = (timesType: number) => {
    center.m_lottery_start_tos(camp, timesType);
    game.stage.wait(400);
  };
  draw(DrawTimes.Ten);
  // Stops when the very next draw ends the cycle, which is the one that must bring the golden
  // hero. The loop ends because each single draw brings that number down.
  while (center.getPity(camp)!.leftInCycle > 1) draw(DrawTimes.One);
  const plainer = [...ConfigManager.cfg_hero_baseCache.values()].find(
    ({ is_wish, nation, color }) => is_wish === 1 && nation === 2 && color < 6,
  )!;
  // The wish is made only now. Made earlier, it could have come true in the draws before, and
  // nothing would compete with the golden hero in the last one.
  center.m_lottery_wish_tos(camp, [plainer.type_id]);
  draw(DrawTimes.One);
  const [card] = game.findAll(LotteryGainItem);
  // Color 6 is the golden one; the wished hero was picked with a color below it, so he would fail
  // here.
  expect(ConfigManager.cfg_hero_baseCache.get(card.gainVO!.type_id)?.color).toBe(6);
});

test('heroes who are still to come can’t be drawn', () => {
  const game = demo.enter();
  const drawn = new Set<number>();
  // Sees the answers of the server on their way to the client. It has to return them, as the game
  // goes on with what it returns.
  game.server.change = (answer) => {
    if (answer instanceof m_lottery_start_toc) for (const { val } of answer.gains) drawn.add(val);
    return answer;
  };
  // The four kinds 0 to 3, each twice with ten draws, make 80 draws.
  for (const kind of [0, 1, 2, 3, 0, 1, 2, 3]) {
    LotteryDataCenter.instance.m_lottery_start_tos(kind, DrawTimes.Ten);
    game.stage.wait(300);
  }
  // Without this, the check below would also pass if no answer had been recorded. Goods other than
  // heroes are in the set too, but do no harm, as only hero types are looked up in it.
  expect(drawn.size).toBeGreaterThan(10);
  expect(getTodayLimitHeroIds().filter((hero) => drawn.has(hero))).toEqual([]);
});

test('heroes who are still to come are announced among those who can be drawn', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_BETTER_REWARD_SHOW_DIALOG, 0);
  const cards = game.findAll(LotteryPoolHeroItem);
  const announced = cards.filter(({ willshow }) => willshow.visible).map(({ cfg }) => cfg!.type_id);
  expect(announced.length).toBeGreaterThan(0);
  // Compares both ways and in order: every card that is held back carries the sign, and no other
  // card does.
  expect(announced).toEqual(cards.map(({ cfg }) => cfg!.type_id).filter(isHeldBack));
});

test('the days until a hero comes are counted by midnights', () => {
  demo.enter();
  const [limits] = ConfigManager.cfg_lottery_day_limitCache.values();
  const [hero] = getTodayLimitHeroIds();
  // The hero comes at the midnight that ends `max_day`, and today counts as a whole day. If the
  // last day is 7 and today is 3, that makes 7 + 1 - 3 = 5 days. The hero is taken from today's
  // list, so this rests on the first row being the one for today.
  expect(arrivalOf(hero)).toBe(`${limits.max_day + 1 - DataCenter.serverOpenedDay}天后到来`);
});

test('a hero who joins the player leaves the open list of heroes to come', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_HERO_LOCK_DIALOG, PanelEventConstants.LOTTERY_NORMAL);
  const announced = () => game.findAll(LotteryHeroLockItem).length;
  const before = announced();
  // Lets the hero join by messages from the server, as in play, while the list is open. Having him
  // ends his being held back, so his entry has to go without the dialog being opened again.
  game.server.push(...welcome(game.player, getTodayLimitHeroIds()[0]));
  game.stage.wait(1500);
  expect(announced()).toBe(before - 1);
});

test('before any camp is open, their page tells who will be there', () => {
  const game = demo.enter();
  fillTable(cfg_misc_config, [{ key: 'show_Lotter_Nation', value: '35|35|35|35' }]);
  // Registered at once, so that the table is given back even if a check below fails.
  onTestFinished(() => forgetRows(cfg_misc_config));
  game.raise(ModuleCommand.OPEN_LOTTERY_BETTER_DIALOG);
  game.tapOn('奖励预览');
  expect(game.findAll(LotteryBetterRewardShowDialog)).toHaveLength(1);
  // The player has tokens for the camps, but no camp to spend them in: there is no red point.
  const { LOTTERY_NORMAL } = PanelEventConstants;
  expect(RedPointMgr.ins.getRedNum(LOTTERY_NORMAL, LotteryDataCenter.VIEW_TYPE_NATION)).toBe(0);
});

test('looking at a nation whose camp is closed doesn’t change the chosen camp', () => {
  const game = demo.enter();
  // One number for each nation in turn, the day from which its camp is open. Nations 1 and 2 have
  // long been open, 3 is four days away, and 0 keeps 4 closed without a day to name.
  fillTable(cfg_misc_config, [{ key: 'show_Lotter_Nation', value: '1|1|35|0' }]);
  onTestFinished(() => forgetRows(cfg_misc_config));
  game.raise(ModuleCommand.OPEN_LOTTERY_BETTER_DIALOG);
  // Pairs the chosen camp with whether draws are offered, since a closed camp has no button for
  // ten draws.
  const seen = () => [LotteryDataCenter.instance.chosenNation, game.texts.includes('招募10次')];
  /** Turns the row to a nation, whose card may stand in it more than once. */
  const turnTo = (nation: number) => {
    // The card is known by its picture, whose name ends in the number of the nation.
    const isOfNation = ({ nationIcon }: LotteryNationItem) => nationIcon.skin.endsWith(`_${nation}.png`);
    game.tap(game.findAll(LotteryNationItem).find(isOfNation));
  };
  expect([seen(), game.texts.includes('心愿单')]).toEqual([[2, true], true]);
  for (const [nation, reason] of [
    [3, '4天后开放'],
    [4, '该将军府暂未开放'],
  ] as const) {
    turnTo(nation);
    game.stage.wait(400);
    // The row has turned to the closed camp, but the choice stays at 2, so the draws and red
    // points of that camp still count.
    expect([seen(), game.texts.includes(reason)]).toEqual([[2, false], true]);
    // A closed camp shows the heroes that it will have, but no wish list.
    expect(game.texts).not.toContain('心愿单');
    game.tapOn('奖励预览');
    const [preview] = game.findAll(LotteryBetterRewardShowDialog);
    // The preview goes by the card that the player looks at, not by the chosen camp, which is
    // still 2.
    expect(preview.imgNation.skin).toContain(`nation_${nation}.png`);
    preview.close();
  }
  turnTo(1);
  game.stage.wait(400);
  expect(seen()).toEqual([1, true]);
  // The third camp opens while the player looks at its card.
  turnTo(3);
  DataCenter.serverTimeSeconds += 4 * 86_400;
  // The clock was moved by hand, so the days counted from it have to be cleared before the change
  // of day is announced; otherwise the camp would be judged by the old day.
  DataCenter.clearOpenedDays();
  game.raise(ModuleCommand.CHANGE_DAY);
  // Since the row already stands at nation 3, its opening makes it the chosen camp without another
  // tap.
  expect(seen()).toEqual([3, true]);
});

test('in each round of the thousand recruit, the player keeps one slot', () => {
  const game = demo.enter();
  // The city shows the icon of the thousand recruits from the beginning.
  expect(LotteryDataCenter.instance.isOpenThousandLottery()).toBe(true);
  const calls = () => RedPointMgr.ins.getRedNum(PanelEventConstants.THOUSAND_LOTTERY, 0) > 0;
  expect(calls()).toBe(true);
  game.raise(ModuleCommand.OPEN_THOUSAND_LOTTERY_DIALOG);
  game.tapOn('十连抽');
  skipReveal(game);
  // Draws into a slot happen once, so their results offer no repetition as those of the tavern do.
  expect(game.texts).not.toContain('再招募10次');
  game.tapOn('确 认');
  // Ten of 90 draws are made, which leaves 80. The first slot can be kept already, while the other
  // two still wait for theirs.
  expect(game.texts).toEqual(expect.arrayContaining(['第1轮，10连抽3选1，还剩80抽', '待抽取', '可领取']));
  game.tapOn('详 情');
  expect(game.findAll(LotteryGainItem)).toHaveLength(10);
  game.tapOn('确 认');
  game.tapOn('可领取');
  // Agrees to the question whether to keep this slot, which is asked because the draws of the
  // other two are given up.
  game.tapOn('确 认');
  // Keeping the first slot costs the 20 draws that were open in this round: 80 - 20 = 60, which is
  // two rounds of three slots with ten draws each.
  expect(game.texts).toEqual(expect.arrayContaining(['第2轮，10连抽3选1，还剩60抽', '十连抽']));
});

test('the last ten draws wait until the player has the level to keep them', () => {
  const game = demo.enter();
  const { level } = DataCenter.user!.attr;
  const lastRound = Math.max(...ConfigManager.cfg_option_lotteryCache.keys());
  const list = [1, 2, 3].map((pos) => new p_lottery_info({ pos, status: 1 }));
  const state = () => {
    const center = LotteryDataCenter.instance;
    const isCalling = RedPointMgr.ins.getRedNum(PanelEventConstants.THOUSAND_LOTTERY, 0) > 0;
    return { isOpen: center.isOpenThousandLottery(), isCalling };
  };
  // One level short of what the last round asks for, so that a single level more is enough further
  // down.
  game.setRole({ level: ConfigManager.cfg_option_lotteryCache.get(lastRound)!.min_level - 1 });
  game.server.push(new m_option_lottery_info_toc({ round: lastRound, rest_num: 0, list }));
  game.stage.wait(400);
  // No draws are left, but the three slots are full and none is kept, so the recruit must stay
  // open. It doesn't call, because the player can do nothing there yet.
  expect(state()).toEqual({ isOpen: true, isCalling: false });
  game.raise(ModuleCommand.OPEN_THOUSAND_LOTTERY_DIALOG);
  // Opening the dialog asks the server for its own state, which may replace the one pushed before.
  // Pushing it again makes the last round the state that the dialog shows.
  game.server.push(new m_option_lottery_info_toc({ round: lastRound, rest_num: 0, list }));
  game.stage.wait(400);
  game.tapOn('可领取');
  // Nothing lapses yet: there is nothing to ask.
  expect(game.texts.filter((text) => text.includes('作废'))).toEqual([]);
  game.closeDialogs();
  game.setRole({ level: DataCenter.myLevel + 1 });
  game.raise(ModuleCommand.LEVEL_UP);
  expect(state()).toEqual({ isOpen: true, isCalling: true });
  // Gives the player back the level that he had when the test began.
  game.setRole({ level });
});

test('free draws call the player when they have cooled down', () => {
  const game = demo.enter();
  // The server of the demo counts milliseconds, the messages count seconds.
  const seconds = Math.floor(game.server.now / 1000);
  const isRed = () =>
    RedPointMgr.ins.getRedNum(PanelEventConstants.LOTTERY_NORMAL, LotteryDataCenter.VIEW_TYPE_SOUL) > 0;
  const free = { lottery_type: LotteryDataCenter.TYPE_LOTTERY_SOUL, max_times: 2, lottery_times: 1 };
  // Pays away all war soul tokens, since the player could also be called because he can afford a
  // draw. Then only the free draw is left as a reason.
  const tokens = bagOf(game.player).pay(soulToken, 36)!;
  game.server.push(
    new m_goods_update_toc({ goods: [tokens] }),
    new m_lottery_info_toc({
      free_lottery_times: [new p_lottery_free_info({ ...free, last_free_time: seconds, cfg_count: 60 })],
    }),
  );
  game.stage.wait(58_000);
  // One of two free draws is used and 60 seconds must pass between them. After 58 it is too early,
  // and after 58 + 5 = 63 the point has to be there.
  expect(isRed()).toBe(false);
  game.stage.wait(5000);
  expect(isRed()).toBe(true);
});

test('the first tap to leave while cards still turn shows all of them', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  game.tapOn('招募10次');
  // Enough for the cards to be on their way, but not for all to have turned.
  game.stage.wait(1500);
  const result = game.findAll(LotteryGainDialog)[0];
  result.tappedBeside();
  expect([result.destroyed, result.btnOk.visible]).toEqual([false, true]);
  result.tappedBeside();
  expect(result.destroyed).toBe(true);
});

test('a tap turns the cards at once up to the next hero, whom nobody passes over before he may skip', () => {
  // A player who may not skip yet. The spy sits on the class itself and would stay for later
  // tests, so it is restored at the end.
  const game = demo.enter();
  const gate = vi.spyOn(LotteryDataCenter, 'isCanSkip').mockReturnValue(false);
  onTestFinished(() => gate.mockRestore());
  const chips = new p_kv3({ key: 2, val: ConfigManager.cfg_hero_baseCache.get(210201)!.hero_chip_id, three: 5 });
  const hero = new p_kv3({ key: 1, val: 210201, three: 1 });
  // Two plain gains, a hero, and one more plain gain, so that there is something to turn both
  // before and after the hero.
  const gains = LotteryGainVO.listOf([chips, chips, hero, chips]);
  game.raise(ModuleCommand.OPEN_LOTTERY_GAIN_DIALOG, { lottery_type: 0, times_type: 10, gains });
  const [reveal] = game.findAll(LotteryGainDialog);
  const turned = () => game.findAll(LotteryGainItem).filter(({ playEnd }) => playEnd).length;
  const tap = () => {
    game.stage.wait(500);
    game.stage.tapAt(360, 1240);
  };
  tap();
  // The tap turns the two cards before the hero and stops there, so the button to leave isn't
  // shown yet.
  expect([turned(), reveal.btnOk.visible]).toEqual([2, false]);
  tap();
  game.stage.wait(3000);
  expect([turned(), game.findAll(HeroShowDialog).length]).toEqual([3, 1]);
  game.findAll(HeroShowDialog)[0].close();
  game.stage.wait(3000);
  // Closing the hero's dialog sets the cards going again: the last one turns without a tap, and
  // only then may the player leave.
  expect([turned(), reveal.btnOk.visible]).toEqual([4, true]);
});

test('the results of a draw name no price while another one is free', () => {
  const game = demo.enter();
  const lottery_type = LotteryDataCenter.TYPE_LOTTERY_1;
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  LotteryDataCenter.instance.m_lottery_start_tos(lottery_type, DrawTimes.One);
  skipReveal(game);
  // The maximum of 1 with no draw used leaves one free draw; the maximum of 0 leaves none. The
  // open dialog has to follow each message.
  const prices = [1, 0].map((max_times) => {
    const free_lottery_times = [new p_lottery_free_info({ lottery_type, max_times })];
    game.server.push(new m_lottery_info_toc({ free_lottery_times }));
    game.stage.wait(100);
    return game.findAll(LotteryGainDialog)[0].txtItemNum.text;
  });
  // With no free draw, the tokens stand against the price of one draw. All 36 are still there, as
  // the single draw above took none.
  expect(prices).toEqual(['免费', '36/1']);
});

test('used free draws come back at the time that the server has named', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  const used = { lottery_type: LotteryDataCenter.TYPE_LOTTERY_1, max_times: 1, lottery_times: 1 };
  const next_reset_free_time = DataCenter.serverTimeSeconds + 60;
  game.server.push(
    new m_lottery_info_toc({ free_lottery_times: [new p_lottery_free_info({ ...used, next_reset_free_time })] }),
  );
  game.stage.wait(1000);
  expect(game.texts).not.toContain('免费1次');
  // Three seconds past the named time. The clock jumps without the stage noticing, so the wait
  // after it gives the page time to look again.
  DataCenter.serverTimeSeconds += 63;
  game.stage.wait(3000);
  expect(game.texts).toContain('免费1次');
});

// The cycle has 50 draws. After 57, seven of the second cycle are made, so the row for 10 is next,
// 10 - 7 = 3 draws away. After exactly 50 a new cycle begins, with the row for 5 next; after 49
// the next draw is the last of the cycle.
test.each([
  { draws: 57, row: 10, left: 3 },
  { draws: 50, row: 5, left: 5 },
  { draws: 49, row: 50, left: 1 },
])('after $draws draws, draw $row of the cycle must bring something rare', ({ draws, row, left }) => {
  demo.enter();
  LotteryDataCenter.instance.setLotteryTimesInfo([new p_kv({ key: 0, val: draws })]);
  expect(LotteryDataCenter.instance.getPity(0)).toMatchObject({ row: { times: row }, left });
});

test('the page tells when something rare must come, also before the first draw', () => {
  demo.enter();
  // A data center of its own, which no server has told anything, unlike the shared instance after
  // entering.
  const newcomers = new LotteryDataCenter();
  expect(newcomers.getPity(0)).toBeNull();
  // An empty list differs from no list: it says that no draw was made, so the count starts at 0
  // and the row for 5 is five draws away.
  newcomers.setLotteryTimesInfo([]);
  expect(newcomers.getPity(0)?.left).toBe(5);
});

test('a free draw in one camp keeps the camps marked, whatever the others have', () => {
  const game = demo.enter();
  const camps = [1, 2, 3, 4].map((nation) => LotteryDataCenter.kindOfNation(nation));
  const tokens = new Set(camps.map((kind) => LotteryDataCenter.instance.costItemOf(kind)));
  // Sets the tokens of the camps to 0 in the client, so that the red points can come from free
  // draws alone. The set keeps a token that several camps share from being looked for twice.
  const held = bagOf(game.player).goods.filter(({ type_id }) => tokens.has(type_id));
  game.server.push(
    new m_goods_update_toc({ goods: held.map(({ id, type_id }) => new p_goods({ id, type_id, num: 0 })) }),
  );
  // Gives one camp a free draw and tells the others outright that they have none, so that nothing
  // is left over from the message before.
  const info = (free: number) =>
    new m_lottery_info_toc({
      free_lottery_times: camps.map(
        (lottery_type) => new p_lottery_free_info({ lottery_type, max_times: lottery_type === free ? 1 : 0 }),
      ),
    });
  const dots = camps.map((free) => {
    game.server.push(info(free));
    game.stage.wait(100);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.LOTTERY_NORMAL, LotteryDataCenter.VIEW_TYPE_NATION);
  });
  // The same number four times means that it doesn't matter which camp has the free draw, in
  // particular that a later camp without one doesn't clear the mark.
  expect(new Set(dots).size).toBe(1);
});

test('only the chosen camp has a red point for a free wish', () => {
  const game = demo.enter();
  const { instance: tavern, kindOfNation, VIEW_TYPE_NATION } = LotteryDataCenter;
  // The function is taken off its class and handed to `map`, so it has to work without being
  // called on the class.
  const [first, second] = [1, 2].map(kindOfNation);
  const tokens = new Set([first, second].map((kind) => tavern.costItemOf(kind)));
  const held = bagOf(game.player).goods.filter(({ type_id }) => tokens.has(type_id));
  // Neither tokens nor free draws are left for the two camps, so that an open wish is the reason
  // that remains for a red point.
  game.server.push(
    new m_goods_update_toc({ goods: held.map(({ id, type_id }) => new p_goods({ id, type_id, num: 0 })) }),
    new m_lottery_info_toc({
      lottery_times: [new p_kv({ key: first, val: 10_000 })],
      free_lottery_times: [first, second].map((lottery_type) => new p_lottery_free_info({ lottery_type })),
    }),
  );
  tavern.setWishHeroList(first, [new p_kv({ key: 110201 })]);
  const isRedWith = (nation: number) => {
    tavern.chooseNation(nation);
    game.stage.wait(100);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.LOTTERY_NORMAL, VIEW_TYPE_NATION) > 0;
  };
  // Camp 1 has its wish and camp 2 has none, so the point shows for 2 alone. Going back to 2
  // proves that it follows the choice in both directions.
  expect([2, 1, 2].map(isRedWith)).toEqual([true, false, true]);
});
