/*
 * Checks how the controller answers the server and when it starts the music of the main screen. A
 * new stage, a fake server and a new controller stand ready before each test; the server's
 * messages are pushed in, and module events are dispatched by hand. Where music is concerned
 * playMusic is replaced by an empty function, so no sound starts and the manager's own record of
 * what is playing doesn't change either.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { m_system_heartbeat_toc } from '#core/net/connectionMessages';
import { provideRoleState, roleState } from '#core/roleState';
import { engine } from '#engine/Engine';
import { FakeServer } from '#test/fakes/fakeServer';
import { startStage } from '#test/testStage';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { SysController } from './SysController.ts';
import { m_gmcmd_panel_toc } from './sysMessages.ts';

let server: FakeServer;

beforeEach(() => {
  startStage();
  // Tests of other screens may have left their music on.
  GameSoundManager.instance.stopMusic();
  server = new FakeServer();
  // The base is set up before the controller is built on it, and the server lets the client in
  // only when the controller is there to listen.
  BaseController.init();
  new SysController();
  server.letIn();
});

afterEach(() => {
  server.close();
  // Gives the next test a role state of its own, without the server time set here.
  provideRoleState();
});

test("the heartbeat's answer brings the server's time", () => {
  server.push(new m_system_heartbeat_toc({ time: 5, server_time: 1_700_000_000 }));
  // A time of 0 must not overwrite the one known before.
  server.push(new m_system_heartbeat_toc({ time: 6, server_time: 0 }));
  expect(roleState.serverTimeSeconds).toBe(1_700_000_000);
});

test('the server opens the panel for commands', () => {
  let opened = 0;
  DispatchManager.addEventListener(ModuleCommand.OPEN_CMD_DIALOG, null, () => opened++);
  // Without show_panel nothing happens, although the kind of panel is the right one.
  server.push(new m_gmcmd_panel_toc({ show_panel: false, panel_type: 1002 }));
  expect([SysController.instance.isShowCmd, opened]).toEqual([false, 0]);
  server.push(new m_gmcmd_panel_toc({ show_panel: true, panel_type: 1002 }));
  expect([SysController.instance.isShowCmd, opened]).toEqual([true, 1]);
});

test('the login has the music of the main screen, from when the client is ready', () => {
  const play = vi.spyOn(GameSoundManager.instance, 'playMusic').mockImplementation(() => {});
  // Raised on the stage and not through DispatchManager, because the controller waits for it
  // there.
  engine.stage.event(ModuleCommand.START_GAME);
  expect(play.mock.calls).toEqual([[MusicUtil.BG_MUSIC]]);
});

test('the main screen has its own music, also over a fight', () => {
  const play = vi.spyOn(GameSoundManager.instance, 'playMusic').mockImplementation(() => {});
  const muted: unknown[] = [];
  DispatchManager.addEventListener(ModuleCommand.FIGHT_MUTE, null, (isMuted) => muted.push(isMuted));
  const { OPEN_BAG_DIALOG, OPEN_CITY_DIALOG, OPEN_GROW_DIALOG } = ModuleCommand;
  // Empty listeners stand in for two screens that exist. The third event gets none, to show below
  // that an onlooker doesn't pass for a screen.
  for (const hasScreen of [OPEN_BAG_DIALOG, OPEN_CITY_DIALOG]) {
    DispatchManager.addEventListener(hasScreen, null, () => {});
  }
  // Makes the controller look on at the events of the main tabs; before this, opening a tab
  // wouldn't reach it.
  DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SYSTEM_ADD);
  // Whoever asks for a missing screen must learn that it is missing.
  expect(DispatchManager.hasListener(OPEN_GROW_DIALOG)).toBe(false);

  // Outside a fight the bag leaves the music alone; only the city, the first tab, starts it.
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_BAG_DIALOG);
  expect(play).not.toHaveBeenCalled();
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_CITY_DIALOG);
  expect(play.mock.calls).toEqual([[MusicUtil.BG_MUSIC]]);

  const { fights } = hooks;
  // During a fight even the bag brings the main music back and mutes the fight. That makes the
  // second call, because the replaced playMusic never marked the track as playing.
  hooks.fights = { ...fights, isInFight: true };
  DispatchManager.dispatchEvent(ModuleCommand.OPEN_BAG_DIALOG);
  // Put back before the expectation, so that a failure doesn't leave later tests in a fight.
  hooks.fights = fights;
  expect([muted, play.mock.calls.length]).toEqual([[true], 2]);
});
