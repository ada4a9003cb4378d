/*
 * Plays the tutorial battle of the war the way a player would, and checks when it starts, whom it
 * leads where and what is left open afterwards. `enterGuided` prepares the guide, `openMap` brings
 * up the land, and `followBattle` obeys the guide second by second until its last step is done.
 * The guide manager is shared by the tests, so what they switch on or start there is undone at
 * their end. Content loads asynchronously, which is why `arrive` has to be awaited before the
 * dialogs are looked up.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { contestsOf } from '#demo/world/wars/Contest';
import { Dialog } from '#engine/ui/Dialog';
import { GuideGirlDialog } from '#modules/start/guide/dialog/GuideGirlDialog';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { CsgdWarDataCenter } from '../csgdWar/CsgdWarDataCenter.ts';
import { CsgdWarSceneDialog } from '../csgdWar/dialog/CsgdWarSceneDialog.ts';
import { WarFightDialog } from '../wars/dialog/WarFightDialog.ts';
import { WarTroopsListDialog } from '../wars/dialog/WarTroopsListDialog.ts';
import { m_wars_team_info_toc, p_war_my_team } from '../wars/warsMessages.ts';
import { WarCityTipDialog } from './dialog/WarCityTipDialog.ts';
import { WarEndDialog } from './dialog/WarEndDialog.ts';
import { WarWorldSceneDialog } from './dialog/WarWorldSceneDialog.ts';

const demo = useDemoWorld();
const team = new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] });

async function openMap(game: DemoGame, place: { city_id: number } | null = null): Promise<void> {
  // The team is told before the map opens, so the map finds it there from the start.
  game.server.push(new m_wars_team_info_toc({ war_type: GameConst.MATCH_TYPE_WAR, my_teams: [team] }));
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG, place);
  await arrive(game.stage);
  game.stage.wait(1000);
}

/** Taps on what the guide points to, or reads on if somebody speaks. */
function obey(game: DemoGame): void {
  // The guide may point to nothing at the moment; then the target is undefined and, unless
  // somebody speaks, nothing is tapped.
  const [target] = GuideMgr.ins.guideTipList.keys();
  if (game.findAll(GuideGirlDialog).length > 0) game.stage.tapAt(360, 1220);
  else if (target?.mouseEnabled) game.tap(target);
}

/**
 * For a newcomer the server's own guide hints are replaced with empty ones and the finished
 * missions are cleared, so the war's tutorial counts as unplayed and no other guide gets in its
 * way.
 */
function enterGuided({ isNewToWar = true } = {}): DemoGame {
  const game = demo.enter((message) => {
    return isNewToWar && message instanceof m_guide_hint_toc ? new m_guide_hint_toc() : message;
  });
  if (isNewToWar) GuideMgr.ins.finishMissions = [];
  GuideMgr.ins.isStartGuide = true;
  onTestFinished(() => {
    GuideMgr.ins.isStartGuide = false;
  });
  return game;
}

/** Plays the tutorial that begins with `firstGuide`. Returns all texts that could be read on the battlefield. */
async function followBattle(game: DemoGame, firstGuide: number): Promise<Set<string>> {
  // The tutorial takes six consecutive ids, so it is over when the first one plus 5 is among the
  // finished missions.
  const lastGuide = firstGuide + 5;
  const read = new Set<string>();
  // The limit makes a guide that is stuck fail at the expectation below instead of running
  // forever.
  for (let second = 0; second < 200 && !GuideMgr.ins.finishMissions.includes(lastGuide); second++) {
    obey(game);
    game.stage.wait(1000);
    // Moves the server's clock along with the second that has passed on the stage.
    DataCenter.serverTimeSeconds++;
    await arrive(game.stage);
    // Texts come and go during the battle, so they are gathered every second, and just while the
    // battlefield is open.
    if (game.findAll(WarFightDialog).length > 0) for (const text of game.texts) read.add(text);
  }
  expect(GuideMgr.ins.finishMissions).toContain(lastGuide);
  return read;
}

test('who sees the map of the war for the first time is led through a battle, once', async () => {
  const game = enterGuided();
  game.opensAtOnce = false;
  await openMap(game);
  const read = await followBattle(game, GuideConst.warId);
  // The winning streaks and the shrinking reserves show that the battle was really fought through;
  // their order isn't checked.
  expect([...read]).toEqual(expect.arrayContaining(['2连胜', '3连胜', '后备 5', '后备 1']));
  const [{ leftNameTxt, sendBtn, rebirthBtn }] = game.findAll(WarFightDialog) as [WarFightDialog];
  // Nothing real can be ordered there.
  expect([leftNameTxt.text, sendBtn.visible, rebirthBtn.visible]).toEqual(['刘备', false, false]);

  game.findAll(WarEndDialog)[0].close();
  // The second visit finds the tutorial among the finished missions, so neither the guide nor its
  // speaker may appear.
  await openMap(game);
  expect(GuideConst.isWar).toBe(false);
  expect(game.findAll(GuideGirlDialog)).toEqual([]);
});

test('who comes back to the war is led to where his legion attacks', async () => {
  const game = enterGuided({ isNewToWar: false });
  await openMap(game);
  // Follows the guide for at most 20 seconds, until the list of fights is open.
  for (let second = 0; second < 20 && game.findAll(WarCityTipDialog).length === 0; second++) {
    obey(game);
    game.stage.wait(1000);
    await arrive(game.stage);
  }
  expect(GuideConst.isWar).toBe(false);
  game.stage.wait(1000);
  game.tapOn('进 攻');
  await arrive(game.stage);
  expect(game.findAll(WarTroopsListDialog)).toHaveLength(1);
});

test('no tutorial leads away from a city that the player has come for; it waits for his next visit', async () => {
  const game = enterGuided();
  await openMap(game, { city_id: 2 });
  expect(GuideConst.isWar).toBe(false);

  game.findAll(WarWorldSceneDialog)[0].close();
  // This time no city is given, so the tutorial that was held back begins.
  await openMap(game);
  expect(GuideConst.isWar).toBe(true);
});

test('who leaves the first battle while the guide is silent comes back to the map', async () => {
  const game = enterGuided();
  await openMap(game);
  // The moment in question: the battlefield is open, but no step of the war tutorial is active.
  const isLeftAlone = () => game.findAll(WarFightDialog).length > 0 && !GuideConst.isWar;
  for (let second = 0; second < 60 && !isLeftAlone(); second++) {
    obey(game);
    game.stage.wait(1000);
    await arrive(game.stage);
  }
  game.findAll(WarFightDialog)[0].close(Dialog.CLOSE);
  await arrive(game.stage);
  expect(game.findAll(WarFightDialog)).toEqual([]);
  expect(game.findAll(WarWorldSceneDialog)).toHaveLength(1);
});

test('a guide that the server hands out during a battle begins when the player leaves it', async () => {
  const game = enterGuided({ isNewToWar: false });
  const guide_id = 101006;
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: 2, war_type: GameConst.MATCH_TYPE_WAR });
  await arrive(game.stage);
  game.server.push(new m_guide_hint_toc({ guide_id }));
  // Read while the battlefield is still open, where the guide must be held back and the current id
  // be 0.
  const runsThere = GuideMgr.ins.curGuideId;
  game.findAll(WarFightDialog)[0].close(Dialog.CLOSE);
  await arrive(game.stage);
  expect([runsThere, GuideMgr.ins.curGuideId]).toEqual([0, guide_id]);
  // The guide has begun by now and would otherwise run on in the shared manager.
  GuideMgr.ins.clear();
});

test('the help of a war between servers shows a battle again, and leads back to that war', async () => {
  const game = enterGuided();
  const war = GameConst.MATCH_TYPE_CROSSREALM_WAR;
  contestsOf(game.player).get(war)!.callUp();
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  // Enters the war before its help is opened, so that there is a map to return to after the
  // battle.
  CsgdWarDataCenter.instance.OpenCsgdWar(war, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.raise(ModuleCommand.OPEN_CSGD_WAR_HELP_DIALOG);
  game.tapOn('战事回放');
  await followBattle(game, GuideConst.warId1);
  expect(game.findAll(WarFightDialog)[0].leftNameTxt.text).toBe('曹操');

  game.findAll(WarEndDialog)[0].close();
  await arrive(game.stage);
  expect(game.findAll(CsgdWarSceneDialog)).toHaveLength(1);
});

test('the battle of a war’s help leads nobody to its map who may not enter it', async () => {
  const game = enterGuided();
  const war = GameConst.MATCH_TYPE_CROSSREALM_WAR;
  contestsOf(game.player).get(war)!.callUp();
  // Makes the player one who may not enter this war; the getter is restored afterwards for the
  // tests that follow.
  const emperors = vi.spyOn(DataCenter, 'isking_family', 'get').mockReturnValue(false);
  onTestFinished(() => emperors.mockRestore());
  game.raise(ModuleCommand.OPEN_CROSSREALM_WAR_LOBBY_DIALOG);
  // The war was not entered here, so the help has to be told which one it is about.
  game.raise(ModuleCommand.OPEN_CSGD_WAR_HELP_DIALOG, CsgdWarDataCenter.instance.getTypeVo(war));
  game.tapOn('战事回放');
  await followBattle(game, GuideConst.warId1);
  game.stage.wait(2000);
  game.stage.tapAt(360, 1260);
  game.stage.wait(500);
  await arrive(game.stage);
  // Neither the battlefield nor the war's map may be left open.
  expect([...game.findAll(WarFightDialog), ...game.findAll(CsgdWarSceneDialog)]).toEqual([]);
});
