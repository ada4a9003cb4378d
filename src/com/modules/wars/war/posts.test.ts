/*
 * Checks how the legion's posts are given, taken back and shown, by tapping through the dialogs on
 * the demo server. `lead` makes the player the leader; tests without it look on as a member. A
 * pushed title list sets holders and level without going through the orders. The client keeps the
 * holders in `warfamilytitle` by `title_id`, and `affairs_level` tells which level's posts are the
 * present ones.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { legionFor } from '#demo/world/legion/legions';
import { Dialog } from '#engine/ui/Dialog';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { WarPositionInfoDialog } from './dialog/WarPositionInfoDialog.ts';
import { WarPositionTitleItem } from './view/WarPositionTitleItem.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import { WarFamilyTitleVO } from './WarFamilyTitleVO.ts';
import { m_war_family_title_list_toc, p_war_family_title } from './warMessages.ts';

const demo = useDemoWorld();
const war = () => WarDataCenter.instance;
/**
 * The level and id must exist in the config table: the `!` would hand a missing row straight to
 * `getVo`.
 */
const post = (level: number, id = 4) => WarFamilyTitleVO.getVo(ConfigManager.getWarFamilyTitle(id, level)!);

function lead(game: DemoGame): void {
  const legion = legionFor(game.player)!;
  // The legion is changed on the server's side alone, so the members are asked for again to let
  // the client learn who leads.
  legion.lead(legion.member(game.player.id)!);
  FamilyDataCenter.instance.m_family_members_tos();
  game.stage.wait(200);
}

test('the leader gives a post and takes it back', () => {
  const game = demo.enter();
  lead(game);
  game.raise(ModuleCommand.OPEN_WAR_POSITION_DIALOG);
  const { titleName, title_id } = post(war().affairs_level);
  game.tapOn(titleName);
  expect(game.texts.join('')).toContain('城池产出提高12%');
  game.tapOn('任命');
  game.tapOn('任命');
  const holder = war().warfamilytitle.get(title_id);
  expect(game.texts).toContain(holder?.role_name);
  game.tapOn(titleName);
  game.tapOn('免职');
  expect(war().warfamilytitle.has(title_id)).toBe(false);
});

test('a post that the leader has turned to stays open when the last one is answered late', () => {
  const game = demo.enter();
  lead(game);
  game.raise(ModuleCommand.OPEN_WAR_POSITION_DIALOG);
  const { affairs_level } = war();
  const list = [new p_war_family_title({ title_id: 4, role_id: 77, role_name: '张三' })];
  game.server.push(new m_war_family_title_list_toc({ affairs_level, list }));
  game.stage.wait(100);
  game.tapOn(post(affairs_level, 4).titleName);
  // Set after the list has come, so it is the dismissal's answer that hangs. A minute is far
  // beyond the waits of this test; `finish` lets the answer in once the second post is open.
  game.server.delayMs = 60_000;
  game.tapOn('免职');
  const [first] = game.findAll(WarPositionInfoDialog);
  first.close(Dialog.CLOSE);
  game.tapOn(post(affairs_level, 5).titleName);
  game.server.finish();
  game.stage.wait(100);
  // The late answer belongs to post 4. Had it closed whatever dialog was open, none would be left
  // for post 5.
  expect(game.findAll(WarPositionInfoDialog)).toHaveLength(1);
});

test('the leader is asked before he gives up his own post, which nobody can give him again', () => {
  const game = demo.enter();
  lead(game);
  game.raise(ModuleCommand.OPEN_WAR_POSITION_DIALOG);
  const { affairs_level } = war();
  const list = [new p_war_family_title({ title_id: 1, role_id: game.player.id, role_name: '主公' })];
  game.server.push(new m_war_family_title_list_toc({ affairs_level, list }));
  game.stage.wait(100);
  game.tapOn(post(affairs_level, 1).titleName);
  game.tapOn('免职');
  expect(game.texts.join()).toContain('军团长卸任后无法再次任职');
  game.tapOn('取 消');
  expect(war().warfamilytitle.has(1)).toBe(true);
});

test('only the leader changes posts, and only those of the present level', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_POSITION_DIALOG);
  const present = war().affairs_level;
  const textsOf = (level: number) => {
    game.raise(ModuleCommand.OPEN_WAR_POSITION_INFO_DIALOG, post(level, 1));
    // The texts are taken before the dialogs close, or nothing of the post would be left to read.
    const { texts } = game;
    game.closeDialogs();
    return texts;
  };
  expect(textsOf(present)).toContain('军团长可任免官职');
  lead(game);
  expect(textsOf(present)).toContain('免职');
  // One level below and one above the present: both must refuse even a leader, each with its own
  // reason.
  for (const [level, reason] of [
    [present - 1, '军团已有更高的官职'],
    [present + 1, '占领更多城池后解锁'],
  ] as const) {
    const texts = textsOf(level);
    expect(texts).toContain(reason);
    expect(texts).not.toContain('任命');
  }
});

test('who looks at the posts of another level stays there when the line was cut', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_POSITION_DIALOG);
  expect(game.texts).not.toContain(post(4).titleName);
  // Index 3 is the fourth title, that of level 4, whose post wasn't on the screen before.
  game.tap(game.findAll(WarPositionTitleItem)[3]);
  game.cutLine();
  game.stage.wait(1000);
  expect(game.texts).toContain(post(4).titleName);
});

test('who looks at the present posts sees their holders also when the legion has risen meanwhile', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_POSITION_DIALOG);
  // The pushed list raises the level by one while the dialog is open; the dialog must follow to
  // the new titles instead of keeping those of the old level.
  const affairs_level = war().affairs_level + 1;
  const list = [new p_war_family_title({ title_id: 1, role_id: 5, role_name: '新任' })];
  game.server.push(new m_war_family_title_list_toc({ affairs_level, list }));
  game.stage.wait(100);
  expect(game.texts).toEqual(expect.arrayContaining([post(affairs_level, 1).titleName, '新任']));
});

test('a long name is cut where that saves more than one character', () => {
  demo.enter();
  war().affairs_level = 2;
  const nameOf = (role_name: string) => {
    war().warfamilytitle = new Map([[4, new p_war_family_title({ title_id: 4, role_id: 9, role_name })]]);
    return post(2).getRoleName(4);
  };
  // Five characters stay whole, as cutting to four would save just one. Six become four and the
  // dots. An empty name reads as a vacant post.
  expect(['一二三四五', '一二三四五六', ''].map(nameOf)).toEqual(['一二三四五', '一二三四...', '暂缺']);
});
