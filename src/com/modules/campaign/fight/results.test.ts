/*
 * Checks which result is shown, and when, if several fights end close together or the player is
 * still tapping. The tests start from enter, which puts him into a fight. They hand results over
 * in two ways: answer for the fight he is in, and server.push for those that end unseen. A result
 * that has to wait appears only after the first one and the fight dialog are closed.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { p_item } from '#core/net/sharedRecords';
import { sampleFor } from '#demo/play/sampleFor';
import { RandomPvPFightSuccDialog } from '#modules/contests/randomPvP/dialog/RandomPvPFightSuccDialog';
import { useDemoWorld } from '#test/demoGame';
import { FightSuccCommon } from './dialog/FightSuccCommon.ts';
import { FightFailDialog } from './FightFailDialog.ts';
import {
  m_fight_simp_result_toc,
  m_random_pvp_fight_result_toc,
  m_vip_boss_fight_result_toc,
} from './fightMessages.ts';
import { reviewed } from './resultButtons.ts';

const demo = useDemoWorld();
const { MATCH_TYPE_DAILY_FB: daily, MATCH_TYPE_CHAOS_FB: chaos } = GameConst;
const won = (match_type: number) => new m_fight_simp_result_toc({ match_type, is_success: true });

/** The player is in a fight; the results of others come by themselves. */
function enter() {
  const game = demo.enter();
  const event = ModuleCommand.OPEN_FIGHT_DIALOG;
  game.raise(event, ...(sampleFor(event, game.player) as [never]));
  game.stage.wait(5000);
  return game;
}

test.each([
  ['won', won(daily)],
  ['lost', new m_vip_boss_fight_result_toc({ is_success: false })],
])('a fight that is %s unseen keeps nobody from the result of his own', (_, unseen) => {
  const game = enter();
  game.server.push(unseen);
  game.stage.wait(1000);
  // Both classes are searched, since one row brings a victory and the other one a defeat.
  expect([...game.findAll(FightSuccCommon), ...game.findAll(FightFailDialog)]).toEqual([]);
  game.answer(won(chaos));
  game.stage.wait(1000);
  expect(game.findAll(FightSuccCommon)).toHaveLength(1);
});

test('a victory that has been won unseen is told after that of another mode', () => {
  const game = enter();
  // The amount of the reward marks each victory, so that the texts on the stage tell which one is
  // shown.
  const victory = (matchType: number, num: number) =>
    Object.assign(won(matchType), { rewards: [new p_item({ type_id: 1002, num })] });
  const shown = () => game.texts.filter((text) => ['666', '777'].includes(text));
  // The unseen victory arrives first and is still shown last: 777 has to come before 666.
  game.server.push(victory(daily, 666));
  game.answer(victory(chaos, 777));
  game.stage.wait(1000);
  expect(shown()).toEqual(['777']);
  game.findAll(FightSuccCommon)[0].close();
  game.raise(ModuleCommand.CLOSE_FIGHT_DIALOG);
  game.stage.wait(5000);
  expect(shown()).toEqual(['666']);
});

test('a result with a screen of its own lies over no other one, though both fights end together', () => {
  const game = enter();
  game.answer(won(chaos));
  // The first result has been up for only 200 ms when the second one arrives, so they nearly
  // coincide.
  game.stage.wait(200);
  game.server.push(new m_random_pvp_fight_result_toc({ is_success: true }));
  game.stage.wait(1000);
  expect(game.findAll(RandomPvPFightSuccDialog)).toEqual([]);
  game.findAll(FightSuccCommon)[0].close();
  game.raise(ModuleCommand.CLOSE_FIGHT_DIALOG);
  game.stage.wait(2000);
  expect(game.findAll(RandomPvPFightSuccDialog)).toHaveLength(1);
});

test('a fight that is watched again ends with its own result, though another one has ended meanwhile', () => {
  const game = enter();
  const rewards = [new p_item({ type_id: 1002, num: 777 })];
  game.answer(Object.assign(won(chaos), { rewards }));
  // This close type keeps the result for after the review; a usual closing would be the end of it.
  game.findAll(FightSuccCommon)[0].close(reviewed);
  game.stage.wait(5000);
  game.server.push(won(daily));
  // No review is really played here. LayerManager is made to report the chaos fight as running, so
  // that the finish event below counts as the end of its review and not of the daily fight.
  const onStage = vi.spyOn(LayerManager, 'runningFight').mockImplementation((matchType) => matchType === chaos);
  onTestFinished(() => onStage.mockRestore());
  game.raise(ModuleCommand.CHAOS_COPY_FIGHT_FINISH);
  expect(game.texts).toContain('777');
});

test('a tap that is on its way as a fight ends by itself doesn’t close the result unseen', () => {
  const game = enter();
  game.answer(won(chaos));
  // Result buttons ask for a pause of 700 ms before a tap counts. The first two taps follow after
  // 350 ms each and are ignored; the third one comes after 1000 ms and closes the result.
  for (const isShown of [true, true, false]) {
    game.stage.wait(isShown ? 350 : 1000);
    game.stage.tapAt(360, 1200);
    expect(game.findAll(FightSuccCommon)).toHaveLength(Number(isShown));
  }
});

test('whoever taps on as his fight ends sees the result until he has paused', () => {
  const game = enter();
  const tapOn = (times: number) => {
    for (let tap = 0; tap < times; tap++) {
      game.stage.tapAt(360, 1200);
      game.stage.wait(300);
    }
  };
  tapOn(3);
  game.answer(won(chaos));
  // Six taps, 300 ms apart, last 1800 ms in all, more than the required 700 ms. The result
  // survives because each tap starts the pause anew.
  tapOn(6);
  expect(game.findAll(FightSuccCommon)).toHaveLength(1);
  game.stage.wait(1000);
  tapOn(1);
  expect(game.findAll(FightSuccCommon)).toEqual([]);
});
