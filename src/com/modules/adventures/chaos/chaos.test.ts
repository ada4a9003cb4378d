/*
 * Plays the chaos copy through its screens in a demo game, and calls the data centre or the demo
 * server's fights directly where no screen is needed. A screen test enters the game, raises the
 * command that opens a dialog and then reads texts, cards or sent requests; pushed messages and
 * replaced answers bring about a new period. `goToPass` leaves the fight dialog open, which is
 * where `fight` has to start. The waits let timers and server answers run, so the checks after
 * them depend on them. Passes in messages are joined numbers: 2006 is pass 6 of chapter 2.
 */
import { expect, test, vi } from 'vitest';
import { FinishType } from '#battle/SceneBaseMap';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { m_system_heartbeat_toc } from '#core/net/connectionMessages';
import { p_item } from '#core/net/sharedRecords';
import { World } from '#demo/server/World';
import { chaos as chaosCopy, chaosFights } from '#demo/world/adventures/chaos';
import { Battle } from '#demo/world/campaign/battle';
import type { Combatant } from '#demo/world/campaign/combatants';
import { ownSide } from '#demo/world/sides';
import { Dialog } from '#engine/ui/Dialog';
import { FightSuccCommon } from '#modules/campaign/fight/dialog/FightSuccCommon';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpHeroItem } from '#modules/heroes/lineUp/view/LineUpHeroItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { ChaosDataCenter } from './ChaosDataCenter.ts';
import { m_chaos_copy_info_toc, m_chaos_copy_info_tos, m_chaos_copy_reward_toc } from './chaosMessages.ts';
import { ChaosChapterDialog } from './dialog/ChaosChapterDialog.ts';
import { ChaosDialog } from './dialog/ChaosDialog.ts';
import { ChaosFightDialog } from './dialog/ChaosFightDialog.ts';
import { ChaosSuccRewardDialog } from './dialog/ChaosSuccRewardDialog.ts';
import { LineUpChaosDialog } from './dialog/LineUpChaosDialog.ts';
import { ChaosChapterItem } from './view/ChaosChapterItem.ts';
import { ChaosRoleItem } from './view/ChaosRoleItem.ts';

const demo = useDemoWorld();
const chaos = () => ChaosDataCenter.instance;
const { MATCH_TYPE_CHAOS_FB: matchType } = GameConst;

/**
 * Gives the names of the open chaos dialogs in the order of this list, not in that of their
 * opening; an empty array means that none is open.
 */
const screens = (game: DemoGame) =>
  [ChaosChapterDialog, ChaosDialog, ChaosFightDialog, LineUpChaosDialog, ChaosSuccRewardDialog]
    .filter((type) => game.findAll(type as typeof ChaosDialog).length > 0)
    .map(({ name }) => name);

/** Goes by the chapters to the next pass; the first time a line-up is needed. */
function goToPass(game: DemoGame): void {
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  // The card with a visible `rulebg` is taken as the chapter whose passes can be fought now.
  game.tap(game.findAll(ChaosChapterItem).find(({ rulebg }) => rulebg.visible)!);
  tapNext(game);
  // Without a fitting line-up, the tap on the pass brings this question instead of the fight
  // dialog. Saving leads back to the passes, so the pass has to be tapped a second time. Later
  // calls skip this branch, as the line-up has been saved.
  if (game.texts.includes('当前阵容不满足条件，是否前往布阵?')) {
    game.tapOn('确 认');
    answerPrompts(game);
    game.tapOn('保 存');
    answerPrompts(game);
    expect(screens(game)).toEqual(['ChaosDialog']);
    tapNext(game);
  }
}

/**
 * The label that the card of the next pass bears: for 1004 in the message it is "1-4". It is read
 * anew at each call, so it follows the player's progress.
 */
const nextPass = () => `${chaos().chaosCopyInfo!.cur_chapter}-${chaos().chaosCopyInfo!.cur_pass}`;
const tapNext = (game: DemoGame) =>
  game.tap(game.findAll(ChaosRoleItem).find(({ powerTxt }) => powerTxt.text === nextPass()));

function answerPrompts(game: DemoGame): void {
  // One prompt can follow another, so each answer is tapped as long as it is on the screen, but at
  // most three times: a prompt that won't go away then fails the test instead of hanging it.
  for (const answer of ['继续上阵', '确 认']) {
    for (let prompt = 0; prompt < 3 && game.texts.includes(answer); prompt++) game.tapOn(answer);
  }
}

/** Fights to the end without looking. */
function fight(game: DemoGame, meanwhile?: () => void): void {
  game.tapOn('挑 战');
  answerPrompts(game);
  // If a prompt had held the fight back, the steps below would fail for reasons that are hard to
  // read; this stops at the cause.
  expect(game.server.sent(m_fight_start_tos)).not.toEqual([]);
  game.closeDialogs();
  // Runs between the start of the fight and its end, when all dialogs are closed, so a test can
  // send the player elsewhere in the meantime.
  meanwhile?.();
  GuaJiDataCenter.instance.m_fight_finish_tos(matchType, FinishType.Skipped);
  game.stage.wait(1000);
  expect(game.findAll(FightSuccCommon)).toHaveLength(1);
  game.findAll(FightSuccCommon)[0].close();
  game.stage.wait(1000);
}

test('pass by pass through a chapter, whose end brings its gift and opens the next one', () => {
  const game = demo.enter();
  goToPass(game);
  expect(screens(game)).toEqual(['ChaosFightDialog']);
  fight(game);
  // The demo player starts at pass 4 of the first chapter, so one victory leads to 5, and the next
  // one ends the chapter.
  expect([screens(game), chaos().chaosCopyInfo?.cur_pass]).toEqual([['ChaosDialog'], 5]);
  tapNext(game);
  fight(game);
  expect(game.texts).toContain('章节首通奖励');
  game.findAll(ChaosSuccRewardDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(500);
  expect(screens(game)).toEqual(['ChaosChapterDialog']);
  // Each pair is the mark for "cleared" and the mask for "locked": the first chapter is done, the
  // second has just opened, the third is still closed.
  expect(
    game.findAll(ChaosChapterItem).map(({ completepic, item_mask }) => [completepic.visible, item_mask.visible]),
  ).toEqual([
    [true, false],
    [false, false],
    [false, true],
  ]);
  // The second chapter set `openChapter` to 2 when the news of it came; back at 0, its opening has
  // been celebrated and won't be shown again.
  expect(chaos().openChapter).toBe(0);
});

test('whoever waits before a pass while his heroes clear it goes on with the next one', () => {
  const game = demo.enter();
  goToPass(game);
  // Copied before the fight, because each answer of the server replaces `chaosCopyInfo`, and the
  // number expected below counts from the old pass.
  const { cur_pass } = chaos().chaosCopyInfo!;
  fight(game, () => goToPass(game));
  tapNext(game);
  expect(game.findAll(ChaosFightDialog)[0].passtxt.text).toBe(`第${cur_pass + 1}关`);
});

test('only as many heroes fight as the pass allows; held ones step back, and others step in', () => {
  const game = demo.enter();
  goToPass(game);
  const [screen] = game.findAll(ChaosFightDialog);
  // Index 3 is the fourth pass, the one that the demo player has to fight next.
  const needed = chaos().passesOf(chaos().currentChapter!)[3].min_heroes;
  expect(game.texts.some((text) => text.includes(`${needed}/${needed}`))).toBe(true);
  // The field is looked up at each call, since the cards change when heroes step in or back. Only
  // hero nodes left of x = 360 count.
  const cards = () => screen.fieldBox.children[0].children.filter((node) => 'hero' in node && node.x < 360);
  // A drag that ends where it began and lasts 300 ms is a long press. Grey cards are the benched
  // heroes, so `hold(true)` presses one of those and `hold(false)` one that fights.
  const hold = (isBenched: boolean) => {
    const { x, y } = cards().find(({ gray }) => gray === isBenched)!;
    game.stage.drag(x, 240 + y - 60, x, 240 + y - 60, 300);
    game.stage.wait(300);
  };
  hold(true);
  expect(game.texts).toContain('当前上阵人数已满');
  hold(false);
  // Forgets what was sent on the way here, so that the check at the end sees only what the tap on
  // the fight button sends.
  game.server.requests.length = 0;
  game.tap(screen.fight_btn);
  expect(game.texts).toContain(`需要上阵${needed}名武将`);
  expect(game.server.sent(m_fight_start_tos)).toEqual([]);
});

// Powers fall from the first hero to the last; "x" marks those for whom the rule asks.
test.each([
  ['at least one, at most two', '.x...x', { min_num: 1, max_num: 2 }, 5, [2, 1, 3, 4, 5]],
  ['the weaker ones as well', '..x.xx', { min_num: 2, max_num: 3 }, 4, [3, 5, 1, 2]],
  ['too few', '.....x', { min_num: 2, max_num: 3 }, 4, null],
  ['none of them', 'xx....', { min_num: 0, max_num: 0 }, 6, [3, 4, 5, 6]],
])('the rule chooses heroes: %s', (_, marks, limits, count, chosen) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  const heroes = HeroDataCenter.instance.hero_list.slice(0, 6);
  // The limits go onto an object that inherits from the real rule, so the shared config row keeps
  // its own values.
  const rule = Object.assign(Object.create(chaos().rule!), limits);
  // `rule` is a getter without a setter, so a plain assignment would throw. A property defined on
  // the instance hides the getter instead.
  Object.defineProperty(chaos(), 'rule', { get: () => rule });
  chaos().checkIsRule = (hero) => marks[heroes.indexOf(hero)] === 'x';
  const names =
    chaos()
      .chooseByRule(heroes, count)
      ?.map((hero) => heroes.indexOf(hero) + 1) ?? null;
  // In the first case hero 2 is taken first to reach the minimum of one; then 1, 3, 4 and 5 fill
  // the five places in order of strength. Hero 6 also matches and the maximum of two would admit
  // him, but the count is reached.
  expect(names).toEqual(chosen);
});

test('who stands on the marked places fights better', () => {
  const { player, stage } = demo.enter();
  // `buffedPlaces` is empty until the buff is known from the server's answer.
  chaos().m_chaos_copy_info_tos();
  stage.wait(300);
  const strengths = (side: Combatant[]) => side.map(({ attack, hp }) => attack * hp);
  const usual = strengths(ownSide(player, matchType));
  const now = strengths(chaosFights.own!(player, [], []));
  // Collects the indexes of the fighters who are stronger than usual. They count from 0, as
  // `buffedPlaces` does: a buff for places 1 and 3 has to give [0, 2].
  const raised = now.flatMap((strength, place) => (strength > usual[place] ? [place] : []));
  expect(raised).toEqual(chaos().buffedPlaces);
});

test('the few heroes whom a late pass admits are a match for its whole army', () => {
  const { player } = demo.enter();
  const fighters = ownSide(player, matchType).slice(0, 4);
  const isWon = (target: number) => new Battle(fighters, chaosFights.foes(player, target, []), `${target}`).isWon;
  // Keeps the lost targets rather than a single yes or no, so a failure names the passes that are
  // too hard.
  expect([2006, 3006, 3007].filter((target) => !isWon(target))).toEqual([]);
});

test('newcomers get the gift of each chapter and of their first level', () => {
  const player = new World([chaosCopy]).playerOf('newcomer');
  const gifts: number[] = [];
  // Starts at pass 1 of chapter 1 and wins each pass that the last answer named, until the answer
  // says that the level is cleared.
  for (let [next, isDone] = [1001, false]; !isDone; ) {
    for (const answer of chaosFights.end(player, next, { isWon: true } as Battle, [], true)) {
      if (answer instanceof m_chaos_copy_info_toc) [next, isDone] = [answer.cur_pass, answer.cur_pass_status];
      if (answer instanceof m_chaos_copy_reward_toc) gifts.push(answer.reward_type);
    }
  }
  // One gift of type 1 for each of the three chapters, then one of type 2 for the level, which
  // comes last.
  expect(gifts).toEqual([1, 1, 1, 2]);
});

test('whoever fights the last pass as the period ends has cleared the level', () => {
  const player = new World([chaosCopy]).playerOf('one');
  const tell = (messages: readonly Message[]) => messages.find((one) => one instanceof m_chaos_copy_info_toc)!;
  const win = (target: number) => tell(chaosFights.end(player, target, { isWon: true } as Battle, [], true));
  let info = win(1004);
  // Wins everything from pass 4 of the first chapter up to, but not including, pass 7 of the
  // third, the last one of the level.
  while (info.cur_pass < 3007) info = win(info.cur_pass);
  // `end_time` is in seconds and the fake clock in milliseconds. The fight begins 10 seconds
  // before the end of the period and is won 10 seconds after it, and still has to count for the
  // old level.
  vi.setSystemTime(1000 * (info.end_time - 10));
  chaosFights.begin(player, 3007, []);
  vi.setSystemTime(1000 * (info.end_time + 10));
  expect(win(3007)).toMatchObject({ cur_level: info.cur_level + 1, cur_pass: 1001 });
});

test('several gifts are shown one after the other, and none is forgotten', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  const gains = [new p_item({ type_id: 1002, num: 5 })];
  game.server.push(
    new m_chaos_copy_reward_toc({ reward_type: 1, gains }),
    new m_chaos_copy_reward_toc({ reward_type: 2, gains }),
  );
  game.raise(ModuleCommand.CHAOS_COPY_FIGHT_FINISH_REBACK);
  expect(game.texts).toContain('章节首通奖励');
  // Whoever doesn't wait until the chest has opened sees what was in it.
  game.stage.wait(500);
  expect(game.findAll(ChaosSuccRewardDialog)[0].list.visible).toBe(false);
  game.stage.tapAt(360, 1200);
  // The first tap only opens the chest early; the second one closes this gift and brings up the
  // next.
  expect(game.findAll(ChaosSuccRewardDialog)[0].list.visible).toBe(true);
  game.stage.tapAt(360, 1200);
  game.stage.wait(500);
  expect(game.texts).toContain('恭喜首通混沌之地Lv.3难度');
});

test('a gift from a fight that has ended while the player was elsewhere waits at the chapters', () => {
  const game = demo.enter();
  const gains = [new p_item({ type_id: 1002, num: 5 })];
  game.server.push(new m_chaos_copy_reward_toc({ reward_type: 1, gains }));
  game.stage.wait(1000);
  // With no chaos screen open the gift mustn't pop up over whatever the player is doing; it has to
  // be kept until the chapters open.
  expect(screens(game)).toEqual([]);
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  expect(game.texts).toContain('章节首通奖励');
});

test('a new period closes the passes of the old one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  game.tap(game.findAll(ChaosChapterItem)[0]);
  expect(screens(game)).toEqual(['ChaosDialog']);
  const news = new m_chaos_copy_info_toc({ cur_level: 4, cur_pass: 1001, cur_rule_id: 1, cur_buff_id: 1 });
  // The chapters that open after the push ask the server again. Without this, the demo server's
  // own state would come back and replace level 4.
  game.server.answer(m_chaos_copy_info_tos, () => news);
  game.server.push(news);
  game.stage.wait(500);
  expect([screens(game), game.texts.includes('当前难度：Lv.4')]).toEqual([['ChaosChapterDialog'], true]);
});

test('whoever looks at the chapters as the period ends sees the next one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  const end_time = DataCenter.serverTimeSeconds + 3;
  const { cur_level } = chaos().chaosCopyInfo!;
  game.server.push(new m_chaos_copy_info_toc({ cur_level, cur_pass: 1001, end_time }));
  game.server.answer(m_chaos_copy_info_tos, () => new m_chaos_copy_info_toc({ cur_level: 4, cur_pass: 1001 }));
  game.stage.wait(12_000);
  expect(game.texts).toContain('当前难度：Lv.4');
});

test('the chapters ask anew each time: what was known may be of an old period', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  game.closeDialogs();
  // This news is never pushed: it can only arrive if the opening dialog asks for it.
  const news = new m_chaos_copy_info_toc({ cur_level: 4, cur_pass: 1001, cur_rule_id: 1, cur_buff_id: 1 });
  game.server.answer(m_chaos_copy_info_tos, () => news);
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  game.stage.wait(500);
  expect(game.texts).toContain('当前难度：Lv.4');
});

test('news of the passes change the gifts at the foot of the map, and add no others', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  const gifts = () => game.findAll(ChaosChapterDialog)[0].boxList.numChildren;
  const before = gifts();
  for (const cur_pass of [1002, 1003]) {
    game.server.push(new m_chaos_copy_info_toc({ cur_level: 4, cur_pass, cur_rule_id: 1, cur_buff_id: 1 }));
    game.stage.wait(100);
  }
  expect(gifts()).toBe(before);
});

test('a lost first fight of a chapter leads back to its passes, not to a chapter that has just opened', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAOS_CHAPTER_DIALOG);
  const tell = () => {
    const { cur_level, cur_chapter } = chaos().chaosCopyInfo!;
    // The first call moves the player from chapter 1 to 2001, which is news. The second finds
    // chapter 2 already and tells 2001 once more, as after a lost fight.
    const cur_pass = 1000 * Math.max(2, cur_chapter) + 1;
    const info = new m_chaos_copy_info_toc({ cur_level, cur_pass, cur_rule_id: 1, cur_buff_id: 1 });
    game.server.answer(m_chaos_copy_info_tos, () => info);
    game.server.push(info);
    game.stage.wait(100);
    return chaos().openChapter;
  };
  expect(tell()).toBe(2);
  game.closeDialogs();
  // Opening the passes sets `openChapter` from 2 back to 0, and the repeated message must leave it
  // there. Otherwise the return from the fight would lead to the chapters.
  game.raise(ModuleCommand.OPEN_CHAOS_DIALOG);
  expect(tell()).toBe(0);
  game.closeDialogs();
  game.raise(ModuleCommand.CHAOS_COPY_FIGHT_FINISH_REBACK);
  expect(screens(game)).toEqual(['ChaosDialog']);
});

test('in a period without a rule everybody may fight', () => {
  const game = demo.enter();
  // No rule id is given, so `rule` finds no row, and even the whole list of heroes has to pass.
  game.server.push(new m_chaos_copy_info_toc({ cur_level: 3, cur_pass: 1001 }));
  expect(chaos().checkListIsRule(HeroDataCenter.instance.hero_list.map(({ hero_id }) => hero_id))).toBe(true);
});

test.each([
  ['as the period ends', 1],
  ['and has slept over the end of the period', 3600],
])('whoever prepares a fight %s comes back to the chapters', (_, secondsLater) => {
  const game = demo.enter();
  goToPass(game);
  const { end_time } = chaos().chaosCopyInfo!;
  // The next period ends a day after the old one, so it is still running in both cases, even an
  // hour late.
  const next = new m_chaos_copy_info_toc({ cur_level: 4, cur_pass: 1001, end_time: end_time + 86_400 });
  game.server.answer(m_chaos_copy_info_tos, () => next);
  expect(screens(game)).toContain('ChaosFightDialog');
  // From here on the pushed heartbeat is to set the time, without answers of the demo server that
  // tell another one.
  game.server.answersHeartbeat = false;
  game.server.push(new m_system_heartbeat_toc({ server_time: end_time + secondsLater }));
  game.stage.wait(2000);
  expect(screens(game)).toEqual(['ChaosChapterDialog']);
});

test('whoever comes back to his line-up finds it as he has saved it, and is asked only about what he changes then', () => {
  const game = demo.enter();
  // The hero ids by place, with 0 for an empty one, so that two arrangements can be compared with
  // their order.
  const places = () => game.findAll(LineUpHeroItem).map(({ hero }) => hero?.hero_id ?? 0);
  const open = () => {
    game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [matchType]);
    game.stage.wait(500);
  };
  open();
  answerPrompts(game);
  game.tapOn('一键上阵');
  answerPrompts(game);
  const [first, , last] = game.findAll(LineUpHeroItem);
  // Drags the hero of the first place onto the third, so that the saved order differs from the one
  // that the automatic line-up gives.
  game.stage.drag(first.x, first.y - 30, last.x, last.y - 30);
  game.stage.frame();
  const arranged = places();
  game.tapOn('保 存');
  answerPrompts(game);
  open();
  expect([places(), game.texts.includes('继续上阵')]).toEqual([arranged, false]);

  const question = '阵容已发生改变，是否保存？';
  const goBack = () => game.tap(game.findAll(LineUpChaosDialog)[0].topIns.closeBtn);
  goBack();
  expect(game.texts).not.toContain(question);
  open();
  const [front, , back] = game.findAll(LineUpHeroItem);
  game.stage.drag(front.x, front.y - 30, back.x, back.y - 30);
  // Noted before the dialog closes, as the cards can't be read afterwards.
  const moved = places();
  goBack();
  expect(game.texts).toContain(question);
  game.stage.wait(1000);
  game.tapOn('保 存');
  open();
  expect(places()).toEqual(moved);
});
