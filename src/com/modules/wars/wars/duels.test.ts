/*
 * Lets the demo world's national war remember a duel, opens the log and checks what its first card
 * shows and does. The duel has to be remembered before `openLog`, since opening is what asks for
 * the records. The latest duel stands first in the log, so the first card is taken for the one
 * just added.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { warriorOf } from '#demo/world/wars/warriors';
import { m_fight_replay_tos } from '#modules/campaign/fight/fightMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WorldScenePkLogDialog } from './dialog/WorldScenePkLogDialog.ts';
import { WorldSceneSinglePkLogDialog } from './dialog/WorldSceneSinglePkLogDialog.ts';
import { WorldScenePkLogItem } from './view/WorldScenePkLogItem.ts';

const demo = useDemoWorld();
const war = GameConst.MATCH_TYPE_WAR;

const openLog = (game: DemoGame) => {
  game.raise(ModuleCommand.OPEN_WAR_WORLD_PK_LOGS_DIALOG, war);
  return game.findAll(WorldScenePkLogDialog)[0];
};
/**
 * Hidden cards are left out, so that one which still exists but isn't shown can't pass for an
 * entry of the log.
 */
const cards = (game: DemoGame) => game.findAll(WorldScenePkLogItem).filter(({ visible }) => visible);

test('a duel with guards can only be looked at, and disappears where only players are wanted', () => {
  const game = demo.enter();
  const { war: nationalWar, teams } = warriorOf(game.player).nation;
  const guard = nationalWar.guard(nationalWar.cities.get(10)!, 1);
  // The army named first appears on the left of the card and the second on the right, which is why
  // the guard is looked for in `rightName`.
  nationalWar.remember(10, teams.armies[0], guard, true);
  const dialog = openLog(game);
  const [card] = cards(game);
  expect(card.rightName.text).toBe('守将');
  game.tap(card.shareBtn);
  expect(game.texts).toContain('只能分享玩家之间战斗记录');
  game.tap(dialog.selectBox);
  expect(cards(game).some(({ rightName }) => rightName.text === '守将')).toBe(false);
});

test('a lord from another server is looked for there', () => {
  const game = demo.enter();
  const { war: nationalWar, teams } = warriorOf(game.player).nation;
  const foe = [...nationalWar.armies.values()].find(({ legion }) => legion !== teams.armies[0].legion)!;
  nationalWar.remember(10, foe, teams.armies[0], true);
  openLog(game);
  const [card] = cards(game);
  const look = vi.spyOn(TipsUtil, 'openRoleOtherInfo').mockImplementation(() => {});
  const { log } = card!['duel']!;
  // The record is changed after its card has been drawn, so the tap has to read the server key
  // from the record itself to pass on 60.
  log.left_profile.server_key = 60;
  game.tap(card.leftHead);
  expect(look).toHaveBeenCalledWith(log.left_profile.role_id, 60);
});

test('who was attacked and has lost sees a defeat, and shows the duel to his legion as he has seen it', () => {
  const game = demo.enter();
  const { war: nationalWar, teams } = warriorOf(game.player).nation;
  const [own] = teams.armies;
  const foe = [...nationalWar.armies.values()].find(({ legion }) => legion !== own.legion)!;
  // Here the player's army comes second, as the one attacked, and `true` lets the attacker win.
  nationalWar.remember(10, foe, own, true);
  openLog(game);
  const [card] = cards(game);
  expect(card.icon.skin).toContain('arena_bai');
  game.tap(card.shareBtn);
  game.tap(card.btnFamily);
  expect(game.texts).toContain('分享成功');

  const { id } = nationalWar.pastDuels.at(-1)!;
  // The link carries the war, the duel and the role that shared it. The last part has to survive
  // up to the replay request, where it is expected as `role_id`.
  HtmlLinkHandler.linkHandler(`event:war_share:${war}:${id}:${game.player.id}`);
  game.stage.wait(100);
  const [shown] = game.findAll(WorldSceneSinglePkLogDialog);
  const single = shown.box.children[0] as WorldScenePkLogItem;
  expect(single.shareBtn.visible).toBe(false);
  // An empty answer is enough, because the test looks at the request and not at the fight.
  game.server.answer(m_fight_replay_tos, () => []);
  game.tap(single.playBtn);
  const replay = game.server.sent(m_fight_replay_tos).at(-1)!;
  expect([replay.match_type, replay.target_id, replay.role_id]).toEqual([war, id, game.player.id]);
});
