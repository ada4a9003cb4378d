/*
 * Works in the game's editors as a player would and checks that what he has written or arranged
 * isn't lost: when the server refuses it, the line is dead, a tap goes beside the field, the page
 * reloads or he goes back. Five functions open an editor, change something and hand back the same
 * small interface, so that one test can run over them all. A second table holds the ways into the
 * line-up editor, for the tests about leaving it. Each test enters the demo world anew and reads
 * the state back through dialogs, texts on screen and the client's data.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Message } from '#core/net/codec';
import { forgetRole } from '#core/perRole';
import { storage } from '#engine/io/Storage';
import { pressEscape } from '#engine/ui/escapeKey';
import { TrainingTeamDialog } from '#modules/adventures/training/dialog/TrainingTeamDialog';
import { MatchTeamDialog } from '#modules/contests/match/dialog/MatchTeamDialog';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { m_hero_set_lineup_toc, m_hero_set_lineup_tos, p_hero_lineup } from '#modules/heroes/hero/heroMessages';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import type { LineUpDraft } from '#modules/heroes/lineUp/LineUpDraft';
import { m_complete_lineup_set_toc, m_complete_lineup_set_tos } from '#modules/heroes/lineUp/lineUpMessages';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { FamilyAlertDialog } from '#modules/legion/family/dialog/FamilyAlertDialog';
import { LetterlSendPanel } from '#modules/legion/family/dialog/LetterlSendPanel';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { m_family_update_notice_toc, m_family_update_notice_tos } from '#modules/legion/family/familyMessages';
import { ChatDialog } from '#modules/people/chat/dialog/ChatDialog';
import { ComplaintsDialog } from '#modules/start/setting/dialog/ComplaintsDialog';
import { FamilyNoticeDialog } from '#modules/wars/war/dialog/FamilyNoticeDialog';
import { WarDataCenter } from '#modules/wars/war/WarDataCenter';
import { m_war_fight_help_toc } from '#modules/wars/war/warMessages';
import { editTeam } from '#modules/wars/wars/editTeam';
import { m_wars_pub_notice_tos } from '#modules/wars/wars/warsMessages';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { type DemoGame, useDemoWorld } from './demoGame.ts';

const demo = useDemoWorld();

interface Editor {
  /** The player's work, as it stands in the editor; null once that has closed. */
  work(): string | null;
  /**
   * Presses the editor's own button and returns at once; whoever calls it has to let time pass for
   * the answer.
   */
  save(): void;
}

/**
 * Null rather than undefined for an empty list, because a closed editor is checked with
 * toBe(null).
 */
const firstOf = <Found>(found: readonly Found[]): Found | null => found[0] ?? null;

function declaration(game: DemoGame, words: string): Editor {
  game.raise(ModuleCommand.OPEN_FAMILY_ALERT_DIALOG, { type: FamilyAlertDialog.TYPE_NOTICE });
  // Looked up at every call instead of being kept, so that work() notices when the dialog has
  // gone.
  const dialog = () => firstOf(game.findAll(FamilyAlertDialog));
  dialog()!.noticeInput.text = words;
  return { work: () => dialog()?.noticeInput.text ?? null, save: () => game.tap(dialog()!.btnOk) };
}

function lineUp(game: DemoGame): Editor {
  TipsUtil.openHeroLineUpDialog(HeroDataCenter.LINE_UP_FIGHT, null);
  game.stage.wait(400);
  const dialog = () => firstOf(game.findAll(LineUpDialog));
  const draftOf = (editor: LineUpDialog) => (editor as unknown as { draft: { heroIds: number[] } }).draft;
  const { heroIds } = draftOf(dialog()!);
  // Swaps the first two heroes in place, so the words of the test aren't needed here. A second
  // edit after a save swaps them back, which differs again from what was saved: 12,11 becomes
  // 11,12.
  [heroIds[0], heroIds[1]] = [heroIds[1], heroIds[0]];
  return {
    work: () => {
      const editor = dialog();
      return editor && String(draftOf(editor).heroIds);
    },
    save: () => game.tapOn('保 存'),
  };
}

function trainingTeams(game: DemoGame): Editor {
  game.raise(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, GameConst.MATCH_TYPE_TRAINING);
  const dialog = () => firstOf(game.findAll(TrainingTeamDialog));
  const boardOf = (editor: TrainingTeamDialog) => (editor as unknown as { board: { teams: number[][] } }).board;
  const [team] = boardOf(dialog()!).teams;
  [team[0], team[1]] = [team[1], team[0]];
  return {
    work: () => {
      const editor = dialog();
      // String joins nested arrays into one row: [[1,2],[3,4]] reads 1,2,3,4, and the swap in the
      // first team shows as 2,1,3,4.
      return editor && String(boardOf(editor).teams);
    },
    save: () => game.tap(dialog()!.saveBtn),
  };
}

function warOrder(game: DemoGame, words: string): Editor {
  game.raise(ModuleCommand.OPEN_FAMILY_NOTICE_DIALOG, { cityid: 8, war_type: GameConst.MATCH_TYPE_WAR });
  const dialog = () => firstOf(game.findAll(FamilyNoticeDialog));
  dialog()!.contentInput.text = words;
  return { work: () => dialog()?.contentInput.text ?? null, save: () => game.tap(dialog()!.okBtn) };
}

function letterToAll(game: DemoGame, words: string): Editor {
  game.raise(ModuleCommand.OPEN_LETTERL_SEND_PANEL);
  const dialog = () => firstOf(game.findAll(LetterlSendPanel));
  // A letter has a title as well, but work() answers for its content alone.
  Object.assign(dialog()!.titleInput, { text: '军令' });
  // The field takes no more than the server does.
  dialog()!.contentInput.typed(words.repeat(20));
  return { work: () => dialog()?.contentInput.text ?? null, save: () => game.tap(dialog()!.btnSend) };
}

const sameLineUp = () => {
  const type = HeroDataCenter.LINE_UP_FIGHT;
  // Taken from the client's data when the news is sent, so it carries the line-up in force and not
  // the one in the editor. The spread gives the message an array of its own.
  const hero_id_list = [...HeroDataCenter.instance.getLineUpListByType(type)];
  return new m_hero_set_lineup_toc({ lineup_list: [new p_hero_lineup({ type, hero_id_list })] });
};

/**
 * Its content differs from both texts that the test types, so an editor that took it over would be
 * found out. It also serves the letter to the legion, which is saved by the same kind of request.
 */
const declared = () =>
  new m_family_update_notice_toc({ op_type: FamilyDataCenter.NOTICE_DECLARATION, content: '兴汉' });

/** What saves the work, and news of the same kind that come without it. */
const editors: [string, (game: DemoGame, words: string) => Editor, new () => Message, () => Message][] = [
  ['the legion’s declaration', declaration, m_family_update_notice_tos, declared],
  ['the legion’s orders for a city', warOrder, m_wars_pub_notice_tos, () => new m_war_fight_help_toc()],
  ['a letter to the whole legion', letterToAll, m_family_update_notice_tos, declared],
  ['a line-up', lineUp, m_hero_set_lineup_tos, sameLineUp],
  ['training teams', trainingTeams, m_complete_lineup_set_tos, () => new m_complete_lineup_set_toc()],
];

test.for(editors)('what was edited stays until it is saved: %s', ([, edit, request, news]) => {
  const game = demo.enter();
  // First a save that succeeds, to show that the editor does close then. Otherwise an editor that
  // never closes would pass the rest.
  const saved = edit(game, '明晚城下集合');
  saved.save();
  game.stage.wait(1000);
  expect(saved.work()).toBe(null);

  const editor = edit(game, '今夜八点集合');
  // Read back from the editor, not taken from the words typed: the letter repeats them twenty
  // times, 120 characters, of which its field may keep fewer.
  const work = editor.work();
  // Listening starts after the good save, so a message of success from that one isn't counted. The
  // spy lets the tips through.
  const telling = vi.spyOn(TipsUtil, 'showTips');
  const told = () => telling.mock.calls.map(([text]) => text).filter((text) => /成功/.test(text));

  // From here on the server answers this kind of request with an error.
  game.server.answer(request, () => new m_common_error_toc({ err_msg: '服务器繁忙' }));
  editor.save();
  // News of the same kind, which nobody asked for, must not pass for the answer to the save:
  // neither may it close the editor nor bring a message with 成功, success.
  const hearNews = () => {
    game.server.push(news());
    game.stage.wait(4000);
  };
  hearNews();
  expect([editor.work(), told()]).toEqual([work, []]);

  // What goes out once more after that is refused again.
  game.cutLineDuring(() => editor.save());
  hearNews();
  expect([editor.work(), told()]).toEqual([work, []]);
});

test('whoever saves something on a dead line learns that it will hold, also if he leaves the editor', () => {
  const game = demo.enter();
  // Reads the client's data at every call, since the notice is compared before and after.
  const notice = () => FamilyDataCenter.instance.familyInfo!.public_notice;
  const before = notice();
  const editor = declaration(game, '今夜八点集合');
  // The line is dead while lost holds an array, and null ends that. Saving and leaving both have
  // to happen in between.
  game.server.lost = [];
  editor.save();
  // Leaves the editor, so the save has to outlive its dialog.
  game.tapOn('取 消');
  game.stage.wait(4000);
  game.server.lost = null;
  // Up to here the old notice must still stand, and the player must have been told that his change
  // takes effect once the network is back.
  expect([notice(), game.texts.includes('网络不给力，恢复后自动生效')]).toEqual([before, true]);
  // The client has to connect again before the declaration that was held back comes into force.
  game.cutLine();
  expect(notice()).toBe('今夜八点集合');
});

test('what was written stands there again until it is sent, also when a tap has put the keyboard away', () => {
  const game = demo.enter();
  const form = () => game.findAll(ComplaintsDialog)[0];
  const tapBeside = () => {
    game.stage.tapAt(5, 5);
    game.stage.wait(500);
  };
  const open = () => {
    game.raise(ModuleCommand.OPEN_COMPLAINTS_DIALOG);
    game.tapOn('意见反馈');
  };
  open();
  game.tap(form()!.inputQQ);
  tapBeside();
  // A form that the tap had closed would give undefined here and fail, so this checks both that it
  // is still open and that the field has lost the focus.
  expect(form()?.inputQQ.hasFocus).toBe(false);
  game.tap(form()!.inputTitle);
  form()!.inputTitle.typed('城门');
  tapBeside();
  // The first tap puts the keyboard away, the second finds no field in use. The form must survive
  // both, or the next line has no button to tap.
  tapBeside();
  game.tap(form()!.closeBtn);
  expect(form()).toBe(undefined);

  open();
  expect(form()!.inputTitle.text).toBe('城门');
  form()!.inputContent.typed('太高了');
  game.tapOn('提 交');
  // Time for the answer, as what was written may be forgotten only once it is sent.
  game.stage.wait(1500);
  open();
  expect(form()!.inputTitle.text).toBe('');
});

test('what was written stands there again after a reload, unless it has been sent', () => {
  const game = demo.enter();
  // Raises the event at every call, so it also brings the chat back after a reload.
  const chat = () => {
    game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
    return game.findAll(ChatDialog)[0];
  };
  /** The page goes as it is, without closing anything. */
  const reload = () => {
    // Closing the dialogs stands in for the page going away, but a real reload gives them no
    // chance to store anything. Writing is therefore switched off until the role is forgotten, and
    // only what was stored before can come back.
    const writing = vi.spyOn(storage, 'setItem').mockImplementation(() => {});
    game.closeDialogs();
    forgetRole();
    writing.mockRestore();
  };
  // No time passes before the reload, so typing itself has to store the text.
  chat().inputChat.typed('今夜八点攻城');
  reload();
  expect(chat().inputChat.text).toBe('今夜八点攻城');
  game.tap(chat().btnSend);
  game.stage.wait(500);
  // What was stored must have been cleared by sending, since nothing is written during the reload.
  reload();
  expect(chat().inputChat.text).toBe('');
});

/** Opens the editor, also once more. */
const lineUps: [string, (game: DemoGame) => void][] = [
  ['the main one', () => TipsUtil.openHeroLineUpDialog(HeroDataCenter.LINE_UP_FIGHT, null)],
  [
    'that of the maze, in the row of all',
    (game) => {
      game.raise(ModuleCommand.OPEN_LINE_UP_MULTI_TYPE_VIEW);
      game.tapOn('平定中原');
    },
  ],
  [
    'a training team',
    (game) => {
      game.raise(ModuleCommand.OPEN_TRAINING_TEAM_DIALOG, GameConst.MATCH_TYPE_TRAINING);
      game.tap(game.findAll(TrainingTeamDialog)[0].btn0);
    },
  ],
  [
    'a troop of a squad',
    (game) => {
      game.raise(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, GameConst.MATCH_TYPE_TM_BOSS_TEAM);
      game.tap(game.findAll(MatchTeamDialog)[0].btn1);
    },
  ],
  [
    'a team in a war',
    (game) => {
      // The teams are asked for first, and the wait lets the answer come before the editor opens
      // on the first of them.
      WarDataCenter.instance.m_wars_team_info_tos_req(GameConst.MATCH_TYPE_WAR);
      game.stage.wait(400);
      editTeam(GameConst.MATCH_TYPE_WAR, 0);
    },
  ],
  ['heroes who are lent', (game) => game.raise(ModuleCommand.OPEN_HERO_ACT_LINE_UP_DIALOG)],
];

test.for(lineUps)('whoever goes back is asked about the line-up that he has changed: %s', ([, open]) => {
  GlobalConfig.pageGameType = 1;
  const game = demo.enter();
  game.openCity();
  const arrange = () => {
    open(game);
    game.stage.wait(400);
    const [editor] = game.findAll(LineUpDialog);
    const { draft } = editor as unknown as { draft: LineUpDraft };
    // Noted before anybody is put in, so an empty line-up counts as the state to go back to.
    const before = String(draft.heroIds);
    // With nobody in the field the swap would change nothing, so the button for filling the
    // line-up comes first.
    if (draft.fielded.length === 0) game.tapOn('一键上阵');
    draft.swap(0, 1);
    return { editor: editor, before, after: String(draft.heroIds), draft };
  };
  const question = '阵容已发生改变，是否保存？';
  const pressBack = () => {
    pressEscape();
    game.stage.wait(1000);
  };
  // Goes through both ways back: the key asks and, pressed again, withdraws the question with the
  // change still in the editor; then the close button asks, and this time the answer is given.
  const goBack = (answer: string) => {
    const { editor, before, after, draft } = arrange();
    pressBack();
    expect(game.texts).toContain(question);
    // The key that has asked also takes the question back.
    pressBack();
    expect([editor.destroyed, String(draft.heroIds)]).toEqual([false, after]);
    expect(game.texts).not.toContain(question);
    game.tap(editor.topIns.closeBtn);
    expect(game.texts).toContain(question);
    game.stage.wait(1000);
    game.tapOn(answer);
    return { before, after };
  };
  // Say the line-up is 11,12. Not saved, it opens as 11,12 again; saved after the next swap, it
  // opens as 12,11. The two comparisons below check just that.
  const { before } = goBack('不保存');
  const saved = goBack('保 存');
  expect(saved.before).toBe(before);
  expect(arrange().before).toBe(saved.after);
});

test('whoever leaves a team that isn’t complete yet learns that it would be gone', () => {
  const game = demo.enter();
  // Found by its name in the table above, so the two have to agree.
  lineUps.find(([name]) => name === 'a team in a war')![1](game);
  game.stage.wait(400);
  const [editor] = game.findAll(LineUpDialog);
  const { draft } = editor as unknown as { draft: LineUpDraft };
  // One hero fewer makes the team incomplete, which calls for another question than a mere change
  // does.
  draft.remove(draft.fielded[0]);
  const left = String(draft.heroIds);
  // Going to the second team and closing the editor must both ask. As the first question is
  // answered with cancel, the second way starts from the same draft.
  for (const leave of [() => game.tapOn('队伍二'), () => game.tap(editor.topIns.closeBtn)]) {
    leave();
    expect(game.texts).toContain('阵容尚未完成，离开后将不保留，是否离开？');
    game.stage.wait(1000);
    game.tapOn('取 消');
    expect(String(draft.heroIds)).toBe(left);
  }
});
