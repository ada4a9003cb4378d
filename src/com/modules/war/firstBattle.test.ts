/*
 * Plays the guided first battle in a simulated game and checks that it runs only once. `openMap`
 * supplies a team and opens the map, and `obey` takes one step of the guide. The test alternates
 * such steps with a second of simulated time until the last guide is finished, then opens the map
 * again and expects no guide.
 */
import { expect, onTestFinished, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakeContent';
import { GuideGirlDialog } from '../guide/dialog/GuideGirlDialog.ts';
import { GuideConst } from '../guide/GuideConst.ts';
import { GuideMgr } from '../guide/GuideMgr.ts';
import { DataCenter } from '../login/DataCenter.ts';
import { WarFightDialog } from '../wars/dialog/WarFightDialog.ts';
import { m_wars_team_info_toc, p_war_my_team } from '../wars/warsMessages.ts';
import { WarEndDialog } from './dialog/WarEndDialog.ts';

const demo = useDemoWorld();
const team = new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] });
/**
 * The loop ends when this id is among the finished missions, so it has to move along if the guide
 * gets a different last step.
 */
const lastGuide = GuideConst.warId + 5;

async function openMap(game: DemoGame): Promise<void> {
  // Comes before the map is opened, because `checkWar` turns away a player without teams.
  game.server.push(new m_wars_team_info_toc({ war_type: GameConst.MATCH_TYPE_WAR, my_teams: [team] }));
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG);
  await arrive(game.stage);
  game.stage.wait(1000);
}

/** Does what the guide asks for, and reads on through what people say. */
function obey(game: DemoGame): void {
  // Only the first target counts. An open speech goes before it and is tapped away at a fixed
  // spot; if there is neither speech nor a target that takes taps, nothing happens and the loop
  // simply waits on.
  const [target] = GuideMgr.ins.guideTipList.keys();
  if (game.findAll(GuideGirlDialog).length > 0) game.stage.tapAt(360, 1220);
  else if (target?.mouseEnabled) game.tap(target);
}

test('who sees the map of the war for the first time is led through a battle, once', async () => {
  const game = demo.enter();
  GuideMgr.ins.isStartGuide = true;
  // `GuideMgr.ins` outlives the test, so the flag is reset here, which also happens when an
  // expectation fails.
  onTestFinished(() => {
    GuideMgr.ins.isStartGuide = false;
    game.closeDialogs();
  });
  await openMap(game);
  // At most 200 simulated seconds: a guide that gets stuck fails at the expectation below and
  // doesn't hang the run.
  for (let second = 0; second < 200 && !GuideMgr.ins.finishMissions.includes(lastGuide); second++) {
    obey(game);
    game.stage.wait(1000);
    // Moved by hand along with the stage, whose wait of 1000 ms is the same second.
    DataCenter.serverTimeSeconds++;
    // Gives waiting promise callbacks a turn before the next step.
    await Promise.resolve();
  }
  expect(GuideMgr.ins.finishMissions).toContain(lastGuide);
  expect(game.findAll(WarFightDialog)[0]!.leftNameTxt.text).toBe('刘备');

  // The first battle's end is closed so that the second opening starts from the map.
  game.findAll(WarEndDialog)[0]!.close();
  await openMap(game);
  expect(GuideConst.isWar).toBe(false);
  expect(game.findAll(GuideGirlDialog)).toEqual([]);
});
