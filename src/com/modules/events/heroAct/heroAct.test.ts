/*
 * Plays the hero activity in a demo world, from the draw and the lent line-up to the bosses, the
 * cards and the shop. A test enters the game, raises an event or taps a text, lets the stage's
 * time run, and then looks at the dialogs, the texts, the red dots or the state in
 * HeroActDataCenter. Server states are pushed as whole messages, mostly built from the current
 * state with a few fields changed. The waits matter: answers, tweens and timers take effect only
 * as the stage's time passes. Whatever a test changes in shared config tables is put back when it
 * finishes.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Message } from '#core/net/codec';
import { send } from '#core/net/send';
import { p_item, p_payment_shop_item, p_status_item } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { spoilsOf } from '#demo/world/campaign/campaign';
import { bossInfo } from '#demo/world/events/heroActBosses';
import { activityStates } from '#demo/world/events/timeActivity';
import { wayToActivity } from '#demo/world/items/ways';
import { m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import { LineUpHeroSelectItem } from '#modules/heroes/lineUp/view/LineUpHeroSelectItem';
import { LotteryGainItem } from '#modules/heroes/lottery/view/LotteryGainItem';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { m_ranking_list_tos } from '#modules/people/rank/rankMessages';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { m_payment_shop_info_toc, m_payment_shop_info_tos } from '#modules/shop/payment/paymentMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroActDialog } from './dialog/HeroActDialog.ts';
import { HeroActLineUpDialog } from './dialog/HeroActLineUpDialog.ts';
import { HeroActLotteryDialog } from './dialog/HeroActLotteryDialog.ts';
import { HeroActNationDialog } from './dialog/HeroActNationDialog.ts';
import { HeroActPassDialog } from './dialog/HeroActPassDialog.ts';
import { HeroActPassListDialog } from './dialog/HeroActPassListDialog.ts';
import { HeroActShopDialog } from './dialog/HeroActShopDialog.ts';
import { HeroActDataCenter, HeroActShopType } from './HeroActDataCenter.ts';
import {
  m_hero_act_box_toc,
  m_hero_act_lineup_toc,
  m_hero_act_lottery_toc,
  m_hero_act_pass_toc,
  p_hero_act_box,
  p_hero_act_hero,
  p_hero_act_lineup,
} from './heroActMessages.ts';
import { isRecommended, soulSkillsFor } from './warSouls.ts';

const demo = useDemoWorld();
/**
 * A function, so that every use reads the current instance instead of one kept since the module
 * was loaded.
 */
const heroAct = () => HeroActDataCenter.instance;
/**
 * A sub id without a red point entry counts as 0.
 */
const dots = (subId: number) => RedPointMgr.ins.getRedVo(PanelEventConstants.HERO_ACT, subId)?.redCount ?? 0;

/**
 * Pushes the present state of the draw with some fields replaced. Because the base is the latest
 * state, changes of earlier calls stay in force, and an empty change sends the same state again.
 * The player has to be in the game already, as info is read without a check.
 */
function tell(game: DemoGame, change: Partial<m_hero_act_lottery_toc>): void {
  game.server.push(new m_hero_act_lottery_toc({ ...heroAct().lotteryVO.info!, ...change }));
  game.stage.wait(300);
}

test('nobody draws before he has chosen a nation and a hero; then luck counts on until the hero comes', () => {
  const game = demo.enter();
  expect(dots(ActSubType.HERO_ACT_LOTTERY)).toBe(1);
  game.raise(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
  game.tapOn('蜀');
  // One tap on the nation settles both values: nation 2 and, without a further tap, hero 4.
  expect(heroAct().lotteryVO).toMatchObject({ nation: 2, chose_id: 4 });
  const { type_id } = heroAct().lotteryVO.info!.cost;
  const tokens = GoodsManager.instance.GetGoodsNumByTypeId(type_id);
  const before = heroAct().lotteryVO.rank_score;
  // Four rounds of 5 make 20 draws. Each costs one token and brings 10 points, hence 20 tokens
  // less and 200 points more below.
  for (let draws = 0; draws < 20; draws += 5) {
    heroAct().m_hero_act_fetch_tos(ActSubType.HERO_ACT_LOTTERY, 5);
    game.stage.wait(300);
  }
  expect(GoodsManager.instance.GetGoodsNumByTypeId(type_id)).toBe(tokens - 20);
  expect(heroAct().lotteryVO.rank_score).toBe(before + 200);
  // Its cards take the same points.
  const { score, need_score, box_list } = heroAct().boxInfo!;
  // Every turned card has used up need_score points, so what is left plus need_score for each
  // turned card has to give the whole score again.
  const turned = box_list.filter(({ is_fetch }) => is_fetch).length;
  expect(score + need_score * turned).toBe(before + 200);
});

test('the draw says how many more bring the hero at the latest', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
  game.tapOn('蜀');
  expect(game.texts).toContain('再抽&nbsp;20&nbsp;次内必得所选名将');
  // One draw takes the promise from 20 to 19; a count that started anew or stood still would fail
  // here.
  heroAct().draw(1);
  game.stage.wait(1000);
  expect(game.texts).toContain('再抽&nbsp;19&nbsp;次内必得所选名将');
});

test('whoever draws before his choice is confirmed isn’t asked to choose again', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
  // Holds the server's answers back for 700 ms, so that the draw is tapped while the choice is
  // still unconfirmed.
  game.server.delayMs = 700;
  game.tapOn('蜀');
  game.tapOn('招募一次');
  expect(game.texts).not.toContain('请先选择武将！');
  // Long enough for two delayed answers in a row, 2 × 700 = 1400 ms: the one to the choice and the
  // one to the draw.
  game.stage.wait(1500);
  game.server.delayMs = 0;
  expect(game.findAll(LotteryGainItem)).toHaveLength(1);
});

test('what the draw asks for comes with each won pass, as long as it runs', () => {
  const game = demo.enter();
  const { cost, end_time } = heroAct().lotteryVO.info!;
  // Gives undefined when the token isn't among the spoils, which is what the last check relies on.
  const tokens = () => spoilsOf(game.player, 100).find(([typeId]) => typeId === cost.type_id);
  expect(tokens()).toEqual([cost.type_id, 1]);
  // end_time is in seconds, the system clock in milliseconds. At the very second of the end the
  // token is already gone, so the end itself no longer belongs to the activity.
  vi.setSystemTime(end_time * 1000);
  expect(tokens()).toBeUndefined();
});

test('a better score asks for the places anew', () => {
  const game = demo.enter();
  // With a hero chosen beforehand, the choice of a nation doesn't come up over the draw.
  tell(game, { chose_id: 1 });
  game.raise(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
  // Counts the requests for the ranking sent so far; the checks compare differences, so requests
  // made on opening don't matter.
  const asked = () => game.server.sent(m_ranking_list_tos).length;
  const before = asked();
  // The same state once more must not cause a request, while 10 points more must cause exactly
  // one.
  tell(game, {});
  expect(asked()).toBe(before);
  tell(game, { rank_score: heroAct().lotteryVO.rank_score + 10 });
  expect(asked()).toBe(before + 1);
});

test('whoever draws is ranked with the score that the screen names', () => {
  const game = demo.enter();
  const draws = activityStates.get(ActBigType.HERO_ACT)!(game.player, ActSubType.HERO_ACT_LOTTERY);
  // Set in the demo server's own state, not in the client's. From 80 points the first draw leads
  // to 90, below the 100 that the screen names, and the second to exactly 100, which is enough for
  // a rank.
  Object.assign(draws!, { rank_score: 80, chose_id: 1 });
  game.raise(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
  const draw = () => {
    heroAct().m_hero_act_fetch_tos(ActSubType.HERO_ACT_LOTTERY, 1);
    game.stage.wait(300);
  };
  draw();
  expect(game.texts).toEqual(expect.arrayContaining(['100分上榜', '我的积分：90', '我的排名：未上榜']));
  draw();
  expect(game.texts).not.toContain('我的排名：未上榜');
});

test('one choice of a nation opens, whose close leaves the draw', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
  // Other screens ask for the state of the draw, too.
  tell(game, {});
  expect(game.findAll(HeroActNationDialog)).toHaveLength(1);
  // A tap beside the choice closes it, and the draw beneath has to go with it.
  game.stage.tapAt(360, 1200);
  game.stage.wait(500);
  expect(game.findAll(HeroActLotteryDialog)).toHaveLength(0);
});

test('only nations that the edition has heroes of can be chosen', () => {
  const game = demo.enter();
  // The cast makes the table writable, so that the rows of nation 3 can be taken out before the
  // screen opens.
  const pool = heroAct().lotteryVO.cfgMap as Map<number, ConfigManager.cfg_hero_act_lottery>;
  const ofWu = [...pool].filter(([, { nation }]) => nation === 3);
  for (const [key] of ofWu) pool.delete(key);
  // The table is shared with the other tests, so its rows come back even if an expectation fails.
  onTestFinished(() => {
    for (const [key, row] of ofWu) pool.set(key, row);
  });
  game.raise(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
  // Filtering a fixed list keeps the order of the names independent of where they stand on the
  // screen.
  expect(['魏', '蜀', '吴', '群'].filter((name) => game.texts.includes(name))).toEqual(['魏', '蜀', '群']);
});

test('the dot of the draw goes with the choice, unless there is enough for a series', () => {
  const game = demo.enter();
  // As the cost of a draw, this item takes away the other reason for a dot, enough tokens for a
  // series, and leaves only the missing choice.
  const noneLeft = new p_item({ type_id: 99, num: 1 });
  tell(game, { cost: noneLeft, chose_id: 1 });
  expect(dots(ActSubType.HERO_ACT_LOTTERY)).toBe(0);
  // A hero that the draw doesn't know reads as 0, no choice, and so the dot is back although the
  // cost is still the item from before.
  tell(game, { chose_id: 999 });
  expect([heroAct().lotteryVO.chose_id, dots(ActSubType.HERO_ACT_LOTTERY)]).toEqual([0, 1]);
});

test('an activity that ends while its screen is open closes it with a word', () => {
  const game = demo.enter();
  // The end lies 2 seconds ahead: late enough for the screen to open, and well within the 4
  // seconds waited below.
  tell(game, { chose_id: 1, end_time: DataCenter.serverTimeSeconds + 2 });
  game.raise(ModuleCommand.OPEN_HERO_ACT_LOTTERY_DIALOG);
  expect(game.findAll(HeroActLotteryDialog)).toHaveLength(1);
  const toast = vi.spyOn(TipsUtil, 'showTips');
  game.stage.wait(4000);
  expect(game.findAll(HeroActLotteryDialog)).toHaveLength(0);
  expect(toast).toHaveBeenCalledWith('活动已结束');
});

test('the hub says that the activity is over as soon as it is', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_DIALOG);
  const [hub] = game.findAll(HeroActDialog);
  expect(hub.txtTime.text).toContain('活动时间');
  // The clock is set past the end without any message from the server, so the hub has to notice by
  // itself, within little more than a second.
  DataCenter.serverTimeSeconds = heroAct().heroActPassVO.end_time + 1;
  game.stage.wait(1100);
  expect(hub.txtTime.text).toBe('已结束');
});

test('a boss is fought with heroes that are lent, and every blow counts towards the rewards of the day', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_PASS_DIALOG, { cfg: heroAct().heroActPassVO.bosses[1] });
  game.tapOn('挑 战');
  // Nobody has lined up yet.
  for (const name of ['一键上阵', '保 存']) game.tapOn(name);
  const fielded = heroAct().getHeroActLineUpVoByList(heroAct().heroActPassVO.lineUpTypeIds);
  // Filling the line-up at one tap has to give all six heroes a war soul as well, not only a
  // place.
  expect(fielded.map(({ soul_skill }) => soul_skill > 0)).toEqual([true, true, true, true, true, true]);
  const match_type = GameConst.MATCH_TYPE_HERO_ACT_PASS;
  // The fight is started by its message, without the screen, and needs the line-up saved above.
  send(new m_fight_start_pass_tos({ match_type, target_id: 2 }));
  // The gains that float over the blows have to run by.
  game.stage.wait(20_000);
  expect(heroAct().heroActPassVO.acc_hurt).toBeGreaterThan(0);
  expect(heroAct().heroActPassVO.redPoint_reward).toBe(true);
});

test('who takes a lent hero off while the server still saves can go on', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG);
  game.tapOn('一键上阵');
  // The answer to the save is under way for 700 ms, and the hero is taken off within that time.
  game.server.delayMs = 700;
  game.tapOn('保 存');
  const first = game.findAll(LineUpHeroSelectItem)[0];
  game.tap(first);
  game.stage.wait(1000);
  game.server.delayMs = 0;
  // The late answer belongs to a line-up that is no longer the one on the screen, so the editor
  // must stay. Tapping the same head again fields the hero, and the second save closes it.
  expect(game.findAll(HeroActLineUpDialog)).toHaveLength(1);
  game.tap(first);
  game.tapOn('保 存');
  expect(game.findAll(HeroActLineUpDialog)).toEqual([]);
});

test('a line-up that was lost with the line is saved when the player is back, and its editor goes then', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG);
  game.tapOn('一键上阵');
  // While this is a list, what the client sends doesn't arrive; null lets messages through again.
  game.server.lost = [];
  game.tapOn('保 存');
  game.server.lost = null;
  expect(heroAct().heroActPassVO.lineUpTypeIds).toEqual([]);
  // Nobody taps again after the break: the unsaved line-up has to be sent on the return, and its
  // answer has to close the editor.
  game.cutLine();
  expect(heroAct().heroActPassVO.lineUpTypeIds).toHaveLength(placeCount);
  expect(game.findAll(HeroActLineUpDialog)).toEqual([]);
});

test('heroes that are lent while the player arranges can be fielded and seen at once', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG);
  const hero_type_id = 215201;
  const name = '关平';
  const hero_list = [new p_hero_act_hero({ hero_type_id, star: 5, color: 5 })];
  // A whole state with a single lent hero arrives while the editor is open; the editor has to take
  // the new list over without being opened again.
  game.server.push(new m_hero_act_pass_toc({ ...bossInfo(game.player), hero_list }));
  game.stage.wait(500);
  const seen = () => game.texts.filter((text) => text === name).length;
  // Counted after the push, since the list of heads may show the name by now; fielding the hero
  // has to add exactly one more.
  const before = seen();
  game.tap(game.findAll(LineUpHeroSelectItem)[0]);
  game.stage.wait(1000);
  expect(seen()).toBe(before + 1);
});

test('a war soul that is changed counts once it is saved, and is the old one again if it isn’t', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG);
  for (const name of ['一键上阵', '保 存']) game.tapOn(name);
  const fielded = () => bossInfo(game.player).lineup_list;
  const [{ hero_type_id, soul_skill: before }] = fielded() as [p_hero_act_lineup];
  // The first war soul that differs from the saved one, so that choosing it is a real change.
  const other = soulSkillsFor(hero_type_id).find(({ skill_id }) => skill_id !== before)!.skill_id;
  const hero = heroAct().heroActPassVO.getHeroLineUpVOByTypeId(hero_type_id)!;
  // Opens the editor, changes the war soul, closes and answers the question. It returns the
  // client's value and the server's, which have to agree either way.
  const leave = (answer: string) => {
    game.raise(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG);
    hero.soul_skill = other;
    game.tap(game.findAll(HeroActLineUpDialog)[0].topIns.closeBtn);
    game.stage.wait(1000);
    game.tapOn(answer);
    return [hero.soul_skill, fielded()[0].soul_skill];
  };
  // The order counts: leaving without saving must restore the old soul on both sides before the
  // second call saves the other one for good.
  expect([leave('不保存'), leave('保 存')]).toEqual([
    [before, before],
    [other, other],
  ]);
});

test('whoever leaves without saving has the old war souls again, also those of heroes whom he has taken off', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG);
  for (const name of ['一键上阵', '保 存']) game.tapOn(name);
  const fielded = heroAct().heroActPassVO.lineUpTypeIds;
  const changed = () =>
    heroAct()
      .getHeroActLineUpVoByList(fielded)
      .filter(({ isChanged }) => isChanged).length;
  // Changes the souls of all fielded heroes and takes the first one off. With isReplaced another
  // hero fills the gap; the question on leaving is then a different one, hence the two answers.
  const leave = (isReplaced: boolean) => {
    game.raise(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG);
    for (const hero of heroAct().getHeroActLineUpVoByList(fielded))
      hero.soul_skill = soulSkillsFor(hero.type_id).at(-1)!.skill_id;
    // Makes sure that something was changed; otherwise the 0 at the end would prove nothing.
    expect(changed()).toBeGreaterThan(0);
    const heads = game.findAll(LineUpHeroSelectItem);
    game.tap(heads[0]);
    // The fielded heroes come first among the heads, so index placeCount is the first one that
    // isn't in the line-up.
    if (isReplaced) game.tap(heads[placeCount]);
    game.tap(game.findAll(HeroActLineUpDialog)[0].topIns.closeBtn);
    game.stage.wait(1000);
    game.tapOn(isReplaced ? '不保存' : '确 认');
    return changed();
  };
  expect([leave(false), leave(true)]).toEqual([0, 0]);
});

test('after the result the player is back at his boss, and from there at the list', () => {
  const game = demo.enter();
  const cfg = heroAct().heroActPassVO.bosses[1];
  game.raise(ModuleCommand.OPEN_HERO_ACT_PASS_DIALOG, { cfg });
  const [dialog] = game.findAll(HeroActPassDialog);
  // The boss was opened directly, without the list, and closing him still has to lead there.
  dialog.close();
  game.stage.wait(500);
  expect(game.findAll(HeroActPassListDialog)).toHaveLength(1);
});

test('who still looks at a boss as his last day ends is back at the others', () => {
  const game = demo.enter();
  const { heroActPassVO: pass } = heroAct();
  // A boss whose window has already ended would close at once, so one is taken whose end is yet to
  // come.
  const cfg = pass.bosses.find((boss) => pass.windowOf(boss).end > DataCenter.serverTimeSeconds)!;
  game.raise(ModuleCommand.OPEN_HERO_ACT_PASS_DIALOG, { cfg });
  // Sets the server's clock, gives the screens 1.5 seconds to notice, and counts first the boss
  // screens, then the lists.
  const openAt = (time: number) => {
    DataCenter.serverTimeSeconds = time;
    game.stage.wait(1500);
    return [game.findAll(HeroActPassDialog).length, game.findAll(HeroActPassListDialog).length];
  };
  const { end } = pass.windowOf(cfg);
  // A minute before the end the boss is still open; at the end itself he has given way to the
  // list.
  expect([openAt(end - 60), openAt(end)]).toEqual([
    [1, 0],
    [0, 1],
  ]);
});

test('line-ups of empty places are none, and the end takes all dots along', () => {
  const game = demo.enter();
  // The start lies 100 days of 86,400 seconds back and no end is given, so the activity has to
  // count as over.
  const info = { rewards_id: 1, start_time: DataCenter.serverTimeSeconds - 100 * 86_400 };
  game.server.push(new m_hero_act_pass_toc({ ...info, rewards_id: 2 }));
  game.stage.wait(100);
  expect(heroAct().heroActPassVO.lineUpTypeIds).toEqual([]);
  expect([heroAct().isPassTimeEnd, dots(ActSubType.HERO_ACT_PASS)]).toEqual([true, 0]);
});

test('war souls suit a hero by whole numbers, and come first then', () => {
  demo.enter();
  const heroes = ConfigManager.cfg_hero_baseCache;
  const hero = [...heroes.values()][0];
  // The text names 12 and 3. A mere search for digits would also find 1 and 2 in it; only 3 may
  // match, and it moves to the front while the rest keep their order.
  heroes.set(hero.type_id, { ...hero, recommend_soul: '12|3' });
  onTestFinished(() => void heroes.set(hero.type_id, hero));
  const skills = soulSkillsFor(hero.type_id);
  expect(skills.map(({ hero_soul_suit }) => hero_soul_suit)).toEqual([3, 1, 2, 4, 5]);
  expect(skills.filter((skill) => isRecommended(skill, hero.type_id))).toHaveLength(1);
});

test('a new day brings new rewards for hurting the bosses, also to those who are playing', () => {
  const game = demo.enter();
  const { heroActPassVO: pass } = heroAct();
  // Every daily reward is marked as taken, status 2, so that the dot is off before the day
  // changes.
  const taken = pass.fetch_status.map((one) => new p_status_item({ ...one, status: 2 }));
  game.server.push(new m_hero_act_pass_toc({ ...bossInfo(game.player), fetch_status: taken }));
  expect(pass.redPoint_fight).toBe(false);
  game.nextDay();
  expect(pass.redPoint_fight).toBe(true);
});

test('a war soul that the player has chosen stays until he saves the line-up, or another edition begins', () => {
  const game = demo.enter();
  const { heroActPassVO: pass } = heroAct();
  const [hero_type_id] = pass.lentHeroes.map(({ type_id }) => type_id);
  const [saved, chosen] = soulSkillsFor(hero_type_id).map(({ skill_id }) => skill_id);
  const lineup_list = [new p_hero_act_lineup({ hero_type_id: hero_type_id, soul_skill: saved })];
  const state = new m_hero_act_pass_toc({ ...bossInfo(game.player), lineup_list });
  const hero = pass.getHeroLineUpVOByTypeId(hero_type_id)!;
  // Sets the unsaved choice again before each message, so that the three cases don't depend on one
  // another. The hero is looked up only once: messages have to update the same object.
  const after = (message: Message) => {
    hero.soul_skill = chosen;
    game.server.push(message);
    return hero.soul_skill;
  };
  // The same state leaves the choice alone. The answer to a save brings the saved soul, and so
  // does a state whose start_time differs by a single second, as that marks a new round.
  expect({
    sameState: after(state),
    answer: after(new m_hero_act_lineup_toc({ lineup_list })),
    nextRound: after(new m_hero_act_pass_toc({ ...state, start_time: state.start_time + 1 })),
  }).toEqual({ sameState: chosen, answer: saved, nextRound: saved });
});

test('the shop calls only as long as something free is there', () => {
  const game = demo.enter();
  const { TYPE_SUB_RED_ID_PAYMENT_SHOP: shopDot } = HeroActDataCenter;
  expect(dots(shopDot)).toBe(1);
  const shop = PaymentDataCenter.instance.getPaymentVoByID(heroAct().getCfgShow()!.payment_shop_id)!;
  // Everything that costs nothing is bought, after which the dot has to go although paid goods are
  // left.
  for (const { price, item_id } of shop.list) {
    if (price === 0) PaymentDataCenter.instance.m_payment_buy_tos(shop.key, item_id);
  }
  game.stage.wait(400);
  expect(dots(shopDot)).toBe(0);
  // The next edition begins while he plays, with a shop of its own.
  const editions = ConfigManager.cfg_hero_act_hero_showCache;
  editions.set(99, { ...heroAct().getCfgShow()!, rewards_id: 99, payment_shop_id: 9999 });
  onTestFinished(() => void editions.delete(99));
  // The new shop has one item, given without a price, which has to count as free and bring the dot
  // back.
  game.server.answer(m_payment_shop_info_tos, ({ biz_type }) => [
    new m_payment_shop_info_toc({ biz_type, list: [new p_payment_shop_item({ item_id: 1, max_buy_num: 1 })] }),
  ]);
  tell(game, { rewards_id: 99 });
  expect(dots(shopDot)).toBe(1);
});

test('the way to a token leads into the shop that sells it', () => {
  const game = demo.enter();
  const [{ link }] = ConfigManager.cfg_huoqutujing_Cache.get(wayToActivity.heroActShop)!;
  SystemAccess.gotoSystemPanel(link);
  game.stage.wait(300);
  expect(game.findAll(HeroActShopDialog)).toHaveLength(1);
});

test('what the cards have brought is stamped among the treasures', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ACT_BOX_DIALOG);
  const { boxInfo } = heroAct();
  const [treasure, other] = boxInfo!.show_gains;
  // The first card matches a treasure in type and number. The second has the right type but one
  // piece more, and must not be stamped.
  const cards = [treasure, new p_item({ ...other, num: other.num + 1 })];
  const box_list = cards.map(
    (reward, index) => new p_hero_act_box({ id: index + 1, is_fetch: true, rewards: [reward] }),
  );
  game.server.push(new m_hero_act_box_toc({ ...boxInfo!, box_list }));
  game.stage.wait(300);
  const stamped = game.findAll(GoodsItem).filter(({ goodsVo }) => goodsVo?.isShowReward);
  expect(stamped.map(({ goodsVo }) => goodsVo!.typeId)).toEqual([treasure.type_id]);
});

test('where nobody can pay, its shop gives away what is free, and sells nothing for money', () => {
  const game = demo.enter();
  const showsRecharge = vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  onTestFinished(() => showsRecharge.mockRestore());
  game.raise(ModuleCommand.OPEN_HERO_ACT_SHOP_DIALOG, { tabType: HeroActShopType.PAYMENT_SHOP });
  // Picks out the texts that are exactly the word for free or end in the currency; a single paid
  // offer would add an entry.
  expect(game.texts.filter((text) => /^免 费$|元$/.test(text))).toEqual(['免 费']);
});
