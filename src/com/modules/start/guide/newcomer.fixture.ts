import { expect, onTestFinished, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { Player } from '#demo/server/World';
import { newcomersGuides } from '#demo/world/start/guide';
import { engine } from '#engine/Engine';
import { GoodsSelectBoxDialog } from '#modules/gear/itemTips/dialog/GoodsSelectBoxDialog';
import { HeroInfoDialog } from '#modules/heroes/hero/dialog/HeroInfoDialog';
import { HeroStageView } from '#modules/heroes/hero/view/HeroStageView';
import { LotteryGainDialog } from '#modules/heroes/lottery/dialog/LotteryGainDialog';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import type { DemoGame, useDemoWorld } from '#test/demoGame';
import { GuideGirlDialog } from './dialog/GuideGirlDialog.ts';
import { GuideHeroInfoDialog } from './dialog/GuideHeroInfoDialog.ts';
import { GuideMgr } from './GuideMgr.ts';
import { m_guide_mission_toc } from './guideMessages.ts';

/** The guides through which newcomers are led one after the other. */
export const guides = Object.keys(newcomersGuides).map(Number);

/** Two of the heroes whom newcomers have from the beginning. */
export const yueYing = 260801;
export const taiShiCi = 310801;

type DemoWorld = ReturnType<typeof useDemoWorld>;

/** A newcomer in the city, at the beginning of the first guide. */
export function enterAsNewcomer(demo: DemoWorld): DemoGame {
  const newcomer = vi.spyOn(Player.prototype, 'isNewcomer', 'get').mockReturnValue(true);
  const game = demo.enter();
  game.openCity();
  onTestFinished(() => {
    newcomer.mockRestore();
    // The guide has shown these dialogs, and the city only puts them aside.
    game.raise(ModuleCommand.OPEN_BAG_DIALOG);
    game.raise(ModuleCommand.OPEN_ACT_LIST_DIALOG);
    // At this level nobody watches any more whether the player needs a hint.
    game.setRole({ level: 99 });
    // The next free draw comes tomorrow.
    engine.timer.clearAll(LotteryDataCenter.instance);
    game.stage.wait(2000);
  });
  GuideMgr.ins.isStartGuide = true;
  game.server.push(new m_guide_mission_toc({ guide_id: guides[0] }));
  return game;
}

/** Taps where the hand points, and on through what people say. */
export function obey(game: DemoGame): void {
  const [target] = [...GuideMgr.ins.guideTipList].find(([, hand]) => hand.visible) ?? [];
  const [hero] = game.findAll(GuideHeroInfoDialog);
  const [gain] = game.findAll(LotteryGainDialog);
  const [chest] = game.findAll(GoodsSelectBoxDialog);
  const isTold = game.findAll(GuideGirlDialog).length > 0 || game.texts.includes('点击空白处关闭');
  if (target) game.tap(target);
  else if (chest) for (const text of ['许褚', '使 用']) game.tapOn(text);
  // Beside the card, which leads on as well.
  else if (hero) game.stage.tapAt(360, 1270);
  else if (isTold) game.stage.tapAt(360, 1220);
  else if (gain?.btnOk.visible) game.tap(gain.btnOk);
  else if (gain) game.stage.tapAt(360, 1270);
}

/** Promotes the hero who was just trained, instead of following the hand. */
export function promoteInstead(game: DemoGame): void {
  game.stage.wait(1000);
  game.tapOn('进阶');
  game.stage.wait(1000);
  expect(game.findAll(HeroStageView)).toHaveLength(1);
}

/** Enters as a newcomer whose first guides are over. */
export function enterUnled(demo: DemoWorld): DemoGame {
  const game = enterAsNewcomer(demo);
  for (const guide of guides) game.raise(ModuleCommand.GUIDE_SKIP, [guide]);
  GuideMgr.ins.clear();
  game.raise(ModuleCommand.CLOSE_GUIDE_GIRL_DIALOG);
  // The letter of welcome has waited for that.
  game.stage.wait(1000);
  game.closeDialogs();
  return game;
}

/** Sends the player a hint, and does what he is told until its guide is over. */
export function follow(game: DemoGame, guide: number, hint: Message[]): void {
  game.closeDialogs();
  game.server.push(...hint);
  for (let seconds = 0; seconds < 30 && !GuideMgr.ins.finishMissions.includes(guide); seconds++) {
    game.stage.wait(1000);
    obey(game);
    // Whoever has trained goes back by himself: the next hand waits there.
    if (GuideMgr.ins.getCurCfg()?.ui_name === 'MainUIBottomLayer') game.findAll(HeroInfoDialog)[0]?.close();
  }
}
