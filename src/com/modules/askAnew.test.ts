import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import type { Message } from '#core/net/codec';
import { forgetRole } from '#core/perRole';
import { sampleFor } from '#demo/play/sampleFor';
import { features } from '#demo/world/features';
import { learn } from '#demo/world/levels';
import { roleOf } from '#demo/world/role';
import { choseRole } from '#demo/world/start/entrance';
import { dialogs } from '#engine/ui/dialogs';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { registeredDialogs } from '#test/registeredDialogs';
import { RedPointMgr } from '#ui/RedPointMgr';
import { m_siegelord_fetch_tos } from './adventures/siegelord/siegelordMessages.ts';
import { m_fight_set_speed_tos } from './campaign/fight/fightMessages.ts';
import { m_tower_battle_fetch_tos } from './campaign/towerBattle/towerBattleMessages.ts';
import { ArenaDataCenter } from './contests/arena/ArenaDataCenter.ts';
import { featureControllers } from './controllers.ts';
import { m_change_day_toc } from './people/role/roleMessages.ts';
import { SocketCommand } from './SocketCommand.ts';
import { LoadingDataCenter } from './start/loading/LoadingDataCenter.ts';
import { LoginController } from './start/login/LoginController.ts';
import { m_login_client_click_tos, m_login_gen_name_tos } from './start/login/loginMessages.ts';
import { m_role_setting_tos } from './start/setting/settingMessages.ts';

const demo = useDemoWorld(features, featureControllers());
const registered = registeredDialogs();

/** What screens do when they open, instead of asking: it mustn't be done twice. */
const deeds: readonly unknown[] = [
  m_fight_set_speed_tos,
  m_login_client_click_tos,
  m_login_gen_name_tos,
  m_role_setting_tos,
  m_siegelord_fetch_tos,
  m_tower_battle_fetch_tos,
];

/** The client's requests while something happens. */
function requestsDuring({ server, stage }: DemoGame, happen: () => void): Message[] {
  const before = server.requests.length;
  happen();
  stage.wait(200);
  return server.requests.slice(before);
}

const isDeed = (request: Message) => deeds.includes(request.constructor);
const wordsOf = (request: Message) => `${request.constructor.name} ${JSON.stringify(request)}`;

test('after a cut line and at midnight, open screens ask anew for what they show, and do nothing else', () => {
  const game = demo.enter();
  game.server.delivery = 'frames';
  const news = {
    'a cut line': () => game.cutLine(),
    midnight: () => game.server.push(new m_change_day_toc()),
  };
  const faults: string[] = [];
  const gone: string[] = [];
  let current = '';
  for (const change of [SocketCommand.COMMON_ERROR, ModuleCommand.GOODS_UPDATE, ModuleCommand.ROLE_ATTR_CHANGE]) {
    DispatchManager.addEventListener(change, faults, () => current && faults.push(`${current}: event ${change}`));
  }
  for (const [name, , event] of registered) {
    const sample = sampleFor(event, game.player);
    game.stage.wait(100);
    const opening = requestsDuring(game, () => game.raise(event, sample));
    const questions = opening.filter((request) => !isDeed(request));
    const screen = dialogs.topDialog(() => true);
    for (const [what, happen] of Object.entries(questions.length > 0 ? news : {})) {
      current = `${name} after ${what}`;
      const requests = requestsDuring(game, happen);
      const asked = requests.map(wordsOf);
      if (screen?.destroyed) gone.push(current);
      else
        faults.push(
          ...questions
            .map(wordsOf)
            .filter((one) => !asked.includes(one))
            .map((one) => `${current}: ${one}`),
        );
      faults.push(...requests.filter(isDeed).map((deed) => `${current}: does ${wordsOf(deed)}`));
    }
    current = '';
    game.closeDialogs();
  }
  DispatchManager.removeEventListenerAllCaller(faults);
  expect(faults).toEqual([]);
  // The new day has others in their place. The boxes of the casting are opened here before their evening.
  expect(gone.filter((one) => one !== 'FamilyCastShowDialog after a cut line')).toEqual(
    ['MazeFightDialog', 'MazePubDialog', 'FamilyCastShowDialog', 'TrainingDialog'].map(
      (name) => `${name} after midnight`,
    ),
  );
});

test('what opens as a player rises calls him at once, not at his next login', () => {
  const game = demo.enter();
  const { player, server } = game;
  const { attr } = roleOf(player);
  const { ARENA_TYPE, CHEER, HERO_ROLLCALL, MAZE, RIDE_STABLE, TRAVEL, XING_TU, ZhEN_TU } = PanelEventConstants;
  const opened = [
    [MAZE, 0],
    [TRAVEL, 0],
    [HERO_ROLLCALL, 1],
    [CHEER, XING_TU],
    [ZhEN_TU, ZhEN_TU],
    [RIDE_STABLE, 1],
    [ARENA_TYPE, ArenaDataCenter.TYPE_RANDOM_PVP],
  ] as const;
  const nothing = opened.map(() => 0);
  const dots = () => opened.map(([panel, dot]) => RedPointMgr.ins.getRedNum(panel, dot));
  attr.level = 5;
  forgetRole();
  server.push(choseRole(player, Math.floor(server.now / 1000), false));
  server.push(...features.flatMap(({ onEnter }) => [onEnter?.(player) ?? []].flat()));
  LoadingDataCenter.instance.isFirstEnterMap = false;
  LoginController.askForState();
  game.stage.wait(1500);
  expect(dots()).toEqual(nothing);
  while (attr.level < 68) server.push(...learn(player, attr.next_level_exp));
  game.stage.wait(1500);
  expect(dots()).not.toContain(0);
  game.closeDialogs();
});
