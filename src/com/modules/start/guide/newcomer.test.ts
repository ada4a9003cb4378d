/*
 * Plays the newcomers' guides against the demo server and checks where hands, words, letters and
 * announcements appear, and when they hold back. Most tests enter through the fixture and
 * alternate `obey` with a second of waiting until the step in question is reached; a few set the
 * role's level or call functions of the demo world directly. What they look at is mainly
 * `GuideMgr.ins`: `guideTipList` pairs targets with hands, `getCurCfg()` gives the current step,
 * and `finishMissions` collects the guides that are over. Tests that stop in the middle of a guide
 * clear it at the end.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { doings } from '#core/net/Doings';
import { p_goods } from '#core/net/sharedRecords';
import { Player } from '#demo/server/World';
import { winPasses } from '#demo/world/campaign/campaign';
import { refund } from '#demo/world/costs';
import { smithyLevel } from '#demo/world/gear/forge';
import { rosterOf } from '#demo/world/heroes/heroes';
import { equipment } from '#demo/world/items/equipment';
import { learn } from '#demo/world/levels';
import { roleOf } from '#demo/world/role';
import { toCamps } from '#demo/world/start/helpingHands';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { GuaJiDialog } from '#modules/campaign/guaJi/dialog/GuaJiDialog';
import { GuajiQuickFightDialog2 } from '#modules/campaign/guaJi/dialog/GuajiQuickFightDialog2';
import { PassRewardDialog } from '#modules/campaign/guaJi/dialog/PassRewardDialog';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { EquipDataCenter } from '#modules/gear/equip/EquipDataCenter';
import { LotteryTabBarItem } from '#modules/heroes/lottery/view/LotteryTabBarItem';
import { CityDialog } from '#modules/home/city/CityDialog';
import { BcMessageVO } from '#modules/people/broadcast/BcMessageVO';
import { MarqueeItemView } from '#modules/people/broadcast/MarqueeItemView';
import { MarqueeUtil } from '#modules/people/broadcast/MarqueeUtil';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { openWhenFree } from '#ui/dialogs/comingUp/turns';
import { areaIn, hiddenBy } from '#ui/freePlaces';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { GuideConst } from './GuideConst.ts';
import { GuideMgr } from './GuideMgr.ts';
import { m_guide_hint_toc, m_guide_mission_toc } from './guideMessages.ts';
import { enterAsNewcomer, enterUnled, guides, obey, promoteInstead } from './newcomer.fixture.ts';

const demo = useDemoWorld();

test('whoever does what the guide asks for comes to its end', () => {
  const game = enterAsNewcomer(demo);
  // The limit of 200 rounds only keeps a guide that is stuck from looping forever: the test then
  // fails at the expectation below.
  for (let seconds = 0; seconds < 200 && GuideMgr.ins.finishMissions.length < guides.length; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  // Order doesn't matter here, and other ids may stand in the list as well, but none of the
  // newcomers' guides may be missing.
  expect(GuideMgr.ins.finishMissions).toEqual(expect.arrayContaining(guides));
  // The hero whom everybody has celebrated grows first.
  const grown = rosterOf(game.player).filter(({ level }) => level > 1);
  // A list of exactly one: the test fails as well if a second hero was trained on the way, or if
  // none was.
  expect(grown.map(({ type_id }) => type_id)).toEqual([GuideConst.zhaoYunTypeId]);
  // The posters for the levels that he has reached wait in the city.
  game.openCity();
  game.stage.wait(2000);
});

test('whoever loses the line as he recruits his first hero is led to recruit him once more', () => {
  const game = enterAsNewcomer(demo);
  // An empty array adds nothing in `flatMap`, so targets whose hand is hidden drop out.
  const handsAt = () => [...GuideMgr.ins.guideTipList].flatMap(([target, hand]) => (hand.visible ? target : []));
  const isAtTavern = () => handsAt().some((target) => target instanceof Button && target.label === '招募1次');
  // Taps first and waits afterwards, so the loop ends with the hand at the button and the button
  // not yet pressed. The other way round, the condition would be checked directly after a tap.
  for (let seconds = 0; seconds < 200 && !isAtTavern(); seconds++) {
    obey(game);
    game.stage.wait(1000);
  }
  game.stage.wait(1000);
  // The tavern lies in the city, not in the bag from which he has come.
  expect(hooks.menu.selectedTab()).toBe(MainIconConst.TAB_CITY);
  // Only this one press happens while `lost` is a list. It is null again before the line is cut,
  // so what follows the cut isn't treated like the press.
  game.server.lost = [];
  obey(game);
  game.server.lost = null;
  game.cutLine(game.greetings);
  game.stage.wait(2000);
  // The hand is back at the same button, so the lost press hasn't counted as a step done. Only the
  // second press brings the hero.
  expect(isAtTavern()).toBe(true);
  obey(game);
  game.stage.wait(2000);
  expect(rosterOf(game.player).some(({ type_id }) => type_id === GuideConst.zhaoYunTypeId)).toBe(true);
});

test.each([
  ['招募1次', 'loads the page anew'],
  ['招募1次', 'loses the line'],
  ['升级', 'loads the page anew'],
])('whoever has pressed %s and %s isn’t sent to do it once more', (deed, event) => {
  const game = enterAsNewcomer(demo);
  // The first target with a visible hand, or undefined while no hand shows.
  const pointedAt = () => [...GuideMgr.ins.guideTipList].find(([, hand]) => hand.visible)?.[0];
  const isAtDeed = () => {
    const target = pointedAt();
    // Spaces are taken out of the label before it is compared, so that a button written '升 级'
    // matches '升级'. Targets that aren't buttons never match.
    return target instanceof Button && target.label.replaceAll(' ', '') === deed;
  };
  for (let seconds = 0; seconds < 200 && !isAtDeed(); seconds++) {
    obey(game);
    game.stage.wait(1000);
  }
  // Kept from before the interruption, to tell afterwards whether the guide has moved on.
  const { curGuideId } = GuideMgr.ins;
  expect(isAtDeed()).toBe(true);
  // The `!` rests on the expectation just above: `isAtDeed()` is true only if some hand is
  // visible.
  if (event === 'loses the line') game.cutLineDuring(() => game.stage.tap(pointedAt()!));
  else {
    obey(game);
    GuideMgr.ins.removeAllHand();
    game.reload();
    // `enterAsNewcomer` has turned this on for the first visit; after loading anew the test has to
    // do it again.
    GuideMgr.ins.isStartGuide = true;
  }
  game.stage.wait(2000);
  // Both have to be false: a new guide whose hand still points at the same deed would be as wrong
  // as the old guide going on. Compared as a pair, a failure shows both at once.
  expect([GuideMgr.ins.curGuideId === curGuideId, isAtDeed()]).toEqual([false, false]);
  // The first letter comes in the city, and not over what he is doing.
  expect(game.texts).not.toContain('欢迎来到三国');
  // The guide ends before the city opens, which gives the letter that was held back two seconds to
  // come within this test.
  GuideMgr.ins.removeAllHand();
  GuideMgr.ins.clear();
  game.openCity();
  game.stage.wait(2000);
});

test('whoever would rather train on than follow the hand does so, and the guide is over', () => {
  const game = enterAsNewcomer(demo);
  // `Object.keys` lists whole-number keys in ascending order, so the last one is the guide with
  // the highest id, wherever it is written in the table.
  const training = guides.at(-1)!;
  // While there is no current step, the optional chain gives undefined and the loop goes on.
  for (let seconds = 0; seconds < 200 && !GuideMgr.ins.getCurCfg()?.btn_name.endsWith('close'); seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  promoteInstead(game);
  // Leaving the way that the hand shows counts as finishing the guide, so it doesn't call him
  // back.
  expect(GuideMgr.ins.finishMissions).toContain(training);
  // The letter of welcome waits for him in the city: it would catch his next tap elsewhere.
  game.closeDialogs();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  // Longer than the two seconds that are enough in the city below, so the letter is missing
  // because of the place and not because the test looked too early.
  game.stage.wait(5000);
  expect(game.texts).not.toContain('欢迎来到三国');
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
  game.stage.wait(2000);
  expect(game.texts).toContain('欢迎来到三国');
});

test('the hand waits until the player has closed the rewards that he has open', () => {
  const game = enterUnled(demo);
  const hands = () => [...GuideMgr.ins.guideTipList].map(([{ name }, { visible }]) => [name, visible]);
  game.raise(ModuleCommand.OPEN_PASS_REWARD_DIALOG);
  game.server.push(new m_guide_mission_toc({ guide_id: guides.at(-1)! }));
  game.stage.wait(1000);
  // There is no entry at all yet: the hand isn't merely hidden, it hasn't been made.
  expect(hands()).toEqual([]);
  game.findAll(PassRewardDialog)[0].close();
  game.stage.wait(1000);
  expect(hands()).toEqual([['icon2', true]]);
  // The hand hides when something comes over the screen, such as praise for a new level.
  game.raise(ModuleCommand.OPEN_PASS_REWARD_DIALOG);
  // Looks without waiting, since the hand has to hide as soon as the dialog opens. Its entry stays
  // in the list with `visible` false, unlike before its first appearance.
  expect(hands()).toEqual([['icon2', false]]);
  GuideMgr.ins.clear();
});

test('announcements don’t run across the face of the guide who speaks there', () => {
  const game = enterAsNewcomer(demo);
  for (let seconds = 0; seconds < 200 && GuideMgr.ins.getCurCfg()?.ui_name !== 'HeroActListDialog'; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  MarqueeUtil.addMarQuee(new BcMessageVO('国战开始', '国战开始', ChatDataCenter.SYSTEM));
  // Each call moves the time on by a second and a half before it looks, so calling it twice looks
  // at two different moments.
  const isRunning = () => {
    game.stage.wait(1500);
    return game.findAll(MarqueeItemView).length > 0;
  };
  expect(isRunning()).toBe(false);
  // The next hand needs no words.
  obey(game);
  // No second announcement is added: the one held back above has to run now. The guide must still
  // be going on, or its end would explain the running.
  expect([GuideMgr.ins.isGuideing, isRunning()]).toEqual([true, true]);
  GuideMgr.ins.clear();
});

test('the way out of the guide lies on no banner of the tavern', () => {
  const game = enterAsNewcomer(demo);
  const banners = () => game.findAll(LotteryTabBarItem);
  for (let seconds = 0; seconds < 200 && banners().length === 0; seconds++) {
    obey(game);
    game.stage.wait(1000);
  }
  // The button to skip has to be visible in the expectation below, so the test gives it time to
  // come.
  game.stage.wait(6000);
  const [tip] = GuideMgr.ins.guideTipList.values();
  // Both the banners and the button are measured in relation to the same tip; otherwise their
  // areas couldn't be compared.
  const pictures = banners().map(({ bgImg }) => areaIn(tip, bgImg));
  expect([tip.skipBtn.visible, hiddenBy(areaIn(tip, tip.skipBtn), pictures)]).toEqual([true, 0]);
  GuideMgr.ins.clear();
});

test('at the foot of a page the hand covers nothing above its button: there stands how strong the enemies are', () => {
  const game = enterAsNewcomer(demo);
  for (let seconds = 0; seconds < 200 && GuideMgr.ins.getCurCfg()?.ui_name !== 'LineUpDialog'; seconds++) {
    obey(game);
    game.stage.wait(1000);
  }
  game.stage.wait(1000);
  const [[button, tip]] = GuideMgr.ins.guideTipList;
  // Positions grow downwards, so the greater y means that the finger begins below the upper edge
  // of the button.
  expect([tip.handIcon.visible, areaIn(tip, tip.fingerIcon).y > areaIn(tip, button).y]).toEqual([true, true]);
  GuideMgr.ins.clear();
});

test('words about a tab lie on the grass above the march’s panel, where no buttons stand yet', () => {
  const game = enterUnled(demo);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.server.push(new m_guide_hint_toc({ guide_id: toCamps }));
  game.stage.wait(2000);
  const [tip] = GuideMgr.ins.guideTipList.values();
  const [{ btnFight, txtTitle }] = game.findAll(GuaJiDialog);
  // The bubble has to speak as well: without that, a bubble that never came could pass for one
  // that hides nothing.
  expect([
    tip.words.says,
    hiddenBy(areaIn(tip, tip.words.bubble), [areaIn(tip, btnFight), areaIn(tip, txtTitle)]),
  ]).toEqual([true, 0]);
  GuideMgr.ins.clear();
});

test('a system that opens by itself takes no newcomer the hand that leads him through a page', () => {
  const game = enterAsNewcomer(demo);
  for (let seconds = 0; seconds < 200 && GuideMgr.ins.getCurCfg()?.ui_name !== 'HeroInfoDialog'; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  game.stage.wait(1000);
  NewTipsMgr.ins.init();
  // Registered right after `init`, so the listeners go even if an expectation fails, and don't
  // reach into later tests.
  onTestFinished(() => DispatchManager.removeEventListenerAllCaller(NewTipsMgr.ins));
  // The level is set before `LEVEL_UP` is raised, so whoever hears of it already finds level 60.
  game.setRole({ level: 60 });
  doings.hear(0, () => game.raise(ModuleCommand.LEVEL_UP));
  game.stage.wait(5000);
  expect(GuideMgr.ins.isGuideing).toBe(true);
  GuideMgr.ins.clear();
});

test('what a player opens for the first time is explained to him, though a new system waits to be announced', () => {
  const game = demo.enter();
  // One level below the 60 that is reached further down, so the new system is announced during the
  // test and not on entering.
  game.setRole({ level: 59 });
  game.openCity();
  GuideMgr.ins.isStartGuide = true;
  NewTipsMgr.ins.init();
  onTestFinished(() => DispatchManager.removeEventListenerAllCaller(NewTipsMgr.ins));
  game.raise(ModuleCommand.OPEN_GROW_DIALOG);
  game.stage.wait(5000);
  game.setRole({ level: 60 });
  doings.hear(0, () => game.raise(ModuleCommand.LEVEL_UP));
  game.stage.wait(3000);
  game.raise(ModuleCommand.OPEN_EQUIP_DIALOG);
  game.stage.wait(1000);
  expect([...GuideMgr.ins.guideTipList].map(([{ name }, { visible }]) => [name, visible])).toEqual([['check', true]]);
  GuideMgr.ins.clear();
});

test('nobody can pay for a quick fight before the level that brings the second free one, which shows at once', () => {
  const game = enterUnled(demo);
  const { instance: campaign } = GuaJiDataCenter;
  const left = () => [campaign.free_quick_times.key, campaign.quick_times.key];
  // With this gold in hand, a refused second fight can't be put down to an empty purse. The
  // balance is read only afterwards, so the refund is part of it.
  game.server.push(...refund(game.player, [[ItemConst.COST_GOLD, 50]]));
  const { gold } = roleOf(game.player).attr;
  for (let fight = 0; fight < 2; fight++) {
    campaign.m_hanging_quick_tos();
    game.stage.wait(500);
  }
  // Two fights were asked for. No free one is left, none can be bought, and the gold is what it
  // was, so the second request has cost nothing.
  expect([...left(), roleOf(game.player).attr.gold]).toEqual([0, 0, gold]);
  // Closes and opens the dialog anew at each call, so the answer comes from a fresh one.
  const offersPrivileges = () => {
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_GUA_JI_QUICK_FIGHT_DIALOG);
    game.stage.wait(500);
    return game.findAll(GuajiQuickFightDialog2)[0].offerBox.visible;
  };
  expect(offersPrivileges()).toBe(false);
  game.server.push(...winPasses(game.player, 8));
  // `left()` is read directly after the messages, without any waiting: one free fight and five to
  // buy have to be there at once.
  expect([...left(), offersPrivileges()]).toEqual([1, 5, true]);
});

test('the fifteenth level brings the first VIP level, as the idle screen promises', () => {
  const newcomer = new Player('new', 1);
  learn(newcomer, 150_000);
  // Compares just these two attributes; the others may have any value.
  expect(roleOf(newcomer).attr).toMatchObject({ level: 15, vip_level: 1 });
});

test('a new piece calls for the smithy only when that is open', () => {
  const game = demo.enter();
  const piece = new p_goods({ type_id: equipment[0].type_id });
  const callsAt = (level: number) => {
    game.setRole({ level });
    return EquipDataCenter.instance.isEquipForgeRedPoint(piece) > 0;
  };
  // The two levels on either side of the threshold: one below it the piece must not call, and
  // exactly at it, it must.
  expect([callsAt(smithyLevel - 1), callsAt(smithyLevel)]).toEqual([false, true]);
});

test('a letter that opens by itself waits until the guide has let go of the player, and he comes into the city', () => {
  const game = enterUnled(demo);
  game.server.push(new m_guide_hint_toc({ guide_id: 101003 }));
  game.stage.wait(3000);
  const open = vi.fn();
  const letter = new Dialog();
  openWhenFree(letter, open, { kind: 'letter' });
  game.stage.wait(5000);
  // Five seconds have passed, and the guide still holds the player, so the letter may not have
  // opened.
  expect([GuideMgr.ins.isHolding, open.mock.calls.length]).toEqual([true, 0]);
  GuideMgr.ins.removeAllHand();
  GuideMgr.ins.clear();
  game.stage.tapAt(1, 1);
  game.stage.wait(10_000);
  // Letting go isn't enough: ten seconds later the letter still waits, because he hasn't come into
  // the city anew. Opening another dialog and closing it brings him there.
  expect(open).not.toHaveBeenCalled();
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  game.stage.wait(1000);
  game.closeDialogs();
  game.stage.wait(100);
  expect(open).toHaveBeenCalledOnce();
  // The test has made this dialog itself, so it also has to dispose of it.
  letter.destroy();
});

test('whoever has rested in the town finds the hint gone as he drags the map', () => {
  const game = demo.enter();
  game.setRole({ level: 20 });
  game.openCity();
  GuideMgr.ins.isStartGuide = true;
  game.stage.wait(16_000);
  expect(GuideMgr.ins.curGuideId).toBe(GuideConst.timingId);
  const { l1 } = game.findAll(CityDialog)[0];
  const before = l1.x;
  game.stage.drag(360, 500, 300, 500);
  game.stage.wait(300);
  // The drag goes from 360 to 300, so the map has to follow by 300 - 360 = -60. A guide id of 0
  // means that no guide is running.
  expect([l1.x - before, GuideMgr.ins.curGuideId]).toEqual([-60, 0]);
  // At this level nobody watches any more whether the player needs a hint.
  game.setRole({ level: 99 });
  game.stage.wait(2000);
});
