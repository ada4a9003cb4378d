/*
 * Plays the login against a fake server: the tests push its messages by hand, let stage time run,
 * and compare the requests sent and the events heard with what they expect. `load` brings one of
 * the demo worlds as far as the login request; after that `letIn` opens the account and `role`
 * brings the role, in this order. `heard` and `listener` are shared by the tests, so the hooks
 * around each test empty the list and take the listeners off. Static login state outlives a test
 * as well and is set back there.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setTablesLoaded } from '#core/config/tablesLoaded';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { hooks } from '#core/hooks';
import { loginHandOver } from '#core/host/loginHandOver';
import type { ControllerClass } from '#core/ModuleController';
import { m_login_auth_toc, m_login_auth_tos, p_role_simp } from '#core/net/connectionMessages';
import { send } from '#core/net/send';
import { p_kv } from '#core/net/sharedRecords';
import { ResManager } from '#core/ResManager';
import { choseRole } from '#demo/world/start/entrance';
import type { Handler } from '#engine/core/Handler';
import { m_main_battle_info_tos } from '#modules/campaign/guaJi/guaJiMessages';
import { TipsController } from '#modules/items/common/TipsController';
import { RoleController } from '#modules/people/role/RoleController';
import { RoleDataCenter } from '#modules/people/role/RoleDataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { CreatePlayerController } from '../createPlayer/CreatePlayerController.ts';
import { CreatePlayerDialog } from '../createPlayer/CreatePlayerDialog.ts';
import { PlotGameStartDialog, StoryPart } from '../guide/dialog/PlotGameStartDialog.ts';
import { GuideConst } from '../guide/GuideConst.ts';
import { GuideController } from '../guide/GuideController.ts';
import { m_guide_mission_toc } from '../guide/guideMessages.ts';
import { LoadingController } from '../loading/LoadingController.ts';
import { LoadingDataCenter } from '../loading/LoadingDataCenter.ts';
import { LoadingDialog } from '../loading/LoadingDialog.ts';
import { DataCenter } from './DataCenter.ts';
import { LoginController } from './LoginController.ts';
import {
  m_login_chose_toc,
  m_login_client_click_tos,
  m_login_gen_name_toc,
  m_login_gen_name_tos,
  m_login_give_name_toc,
  m_login_give_name_tos,
  m_login_scene_toc,
  m_login_scene_tos,
} from './loginMessages.ts';

/**
 * Login and loading are in each of these worlds. A test that needs more adds just that controller,
 * so the others run without its dialogs and requests.
 */
const enterBy = (...more: ControllerClass[]) =>
  useDemoWorld({ features: [], controllers: [LoginController, LoadingController, ...more] });

const demo = enterBy();
const demoWithNaming = enterBy(CreatePlayerController);
const demoWithStory = enterBy(GuideController);
const demoWithAmounts = enterBy(RoleController);
const demoWithAlerts = enterBy(TipsController);

/**
 * Owns the listeners that the tests add, so that one call after each test can remove them
 * together.
 */
const listener = {};
/** What the features hear, in order. */
let heard: string[];

beforeEach(() => {
  heard = [];
  // Completes at once, so that no test has to wait for resources before the role can enter.
  vi.spyOn(ResManager, 'loadResEnterGameNeed').mockImplementation((complete) => complete?.run());
  setTablesLoaded(true);
  // Reports to the platform go into the same list as the events, which lets a test check their
  // order among each other.
  vi.spyOn(hooks.platform, 'reportRole').mockImplementation((isNew) => heard.push(isNew ? 'new role' : 'role'));
  Object.assign(DataCenter, { loginaccount: 'lord', loginserverid: 12 });
});

afterEach(() => {
  DispatchManager.removeEventListenerAllCaller(listener);
  // These are static fields. Left as they are, they would carry one test's login into the next.
  Object.assign(LoadingDialog, { logined: false, loginsuccess: false });
  Object.assign(LoginController, { ACCOUNT_NAME: '', SERVER_ID: 0 });
});

/** Logs in with what the loading screen has sent by then. The server answers nothing by itself. */
function load(game = demo.enter()): DemoGame {
  // The role comes later in these tests.
  DataCenter.reset();
  // Set by hand, so that each load counts as a first entry whatever an earlier test has left
  // behind.
  LoadingDataCenter.instance.isFirstEnterMap = true;
  for (const request of [
    m_login_auth_tos,
    m_login_scene_tos,
    m_login_client_click_tos,
    m_login_gen_name_tos,
    m_main_battle_info_tos,
  ]) {
    game.server.answer(request, () => undefined);
  }
  // Listening has to start before the loading screen opens, or early events would be missing from
  // the list.
  for (const name of ['FIRST_LOGIN_SUCCESS', 'RECONNECT_SUCCESS', 'INIT_MAIN_UI', 'FIRST_MAP_ENTER'] as const) {
    DispatchManager.addEventListener(ModuleCommand[name], listener, () => heard.push(name));
  }
  game.raise(ModuleCommand.OPEN_LOADING_DIALOG);
  // By the end of this time the login request is out, and the tests can push the server's answer
  // to it.
  game.stage.wait(2000);
  return game;
}

/**
 * The server's time is fixed at 1000 seconds. A role that is pushed again therefore brings neither
 * passed time nor a new day.
 */
const role = (game: DemoGame, isNew = false) => choseRole(game.player, 1000, isNew);
/**
 * With id 0 the account has no role yet, and the client asks for a name instead of waiting for the
 * role.
 */
const letIn = (roleId = 7) => new m_login_auth_toc({ role_infos: [new p_role_simp({ role_id: roleId })] });

/** What the client has asked for since the last time. */
function requests({ server }: DemoGame): string[] {
  // Taking the requests out empties the server's list, so each call returns only what came after
  // the one before. Some tests call it just for that.
  return server.requests.splice(0).map((request) => request.constructor.name);
}

/**
 * Three seconds are enough for the client to connect again and send its login request. The test
 * still has to push the answers.
 */
function reconnect(game: DemoGame): void {
  game.server.cut();
  game.stage.wait(3000);
}

test('a role comes into the game step by step; after a lost line only what does not belong to the first time', () => {
  const game = load();
  expect([requests(game), heard]).toEqual([['m_login_auth_tos'], []]);
  game.server.push(letIn(), role(game));
  // These three come at once with the push. The main screen follows only after some stage time,
  // hence the wait before the next check.
  expect(heard.splice(0)).toEqual(['FIRST_LOGIN_SUCCESS', 'role', 'RECONNECT_SUCCESS']);
  game.stage.wait(100);
  expect([requests(game), heard.splice(0)]).toEqual([
    ['m_main_battle_info_tos', 'm_login_scene_tos'],
    ['INIT_MAIN_UI'],
  ]);
  // Stands for a feature that asks the server something at its first scene. The listener hears the
  // event only once, so when the same request goes out after the reconnect and on the new day, the
  // client is repeating it by itself.
  const question = () => send(new m_login_gen_name_tos());
  DispatchManager.addEventListenerOnce(ModuleCommand.FIRST_MAP_ENTER, listener, question);
  game.server.push(new m_login_scene_toc());
  expect([requests(game), heard.splice(0)]).toEqual([['m_login_gen_name_tos'], ['FIRST_MAP_ENTER']]);

  // The role's campaign comes last, when the loading screen has gone.
  game.raise(ModuleCommand.UPDATE_MAIN_BATTLE_INFO);
  // The scene was answered before this cut, so it isn't asked for again below, and the events of
  // the first time stay out too.
  reconnect(game);
  game.server.push(letIn(), role(game));
  // What the features have asked for at their first time may have changed.
  expect(requests(game)).toEqual(['m_login_auth_tos', 'm_main_battle_info_tos', 'm_login_gen_name_tos']);
  expect(heard).toEqual(['role', 'RECONNECT_SUCCESS']);
  game.raise(ModuleCommand.CHANGE_DAY);
  expect(requests(game)).toContain('m_login_gen_name_tos');
});

test('the tip that the player was reading stays while the tables are on their way', () => {
  // Has to be set before the loading screen opens. The screen shows the text without its markup,
  // so the check looks for the bare words.
  loginHandOver().tip = '装备<font>强化</font>';
  const game = load();
  expect(game.texts).toContain('装备强化');
  game.server.push(letIn(), role(game));
});

test('when the line is down as the main screen stands, the scene is asked for after the next login', () => {
  const game = load();
  game.server.push(letIn(), role(game));
  // Cut before the main screen stands, which takes up to 100 ms after the role. The request for
  // the scene can't get through then and has to follow the next login, unlike after a cut that
  // comes later.
  game.server.cut();
  game.stage.wait(100);
  expect([requests(game).at(-1), heard.at(-1)]).toEqual(['m_login_auth_tos', 'INIT_MAIN_UI']);
  game.server.push(letIn(), role(game));
  expect(requests(game)).toEqual(['m_main_battle_info_tos', 'm_login_scene_tos']);
});

test('what has changed while the line was cut is told when the role is back, and nothing else', () => {
  const game = load(demoWithAmounts.enter());
  game.server.push(letIn(), role(game));
  heard = [];
  const changes = ['LEVEL_UP', 'ATTR_CHANGE_GOLD', 'ATTR_CHANGE_NAME', 'ROLE_ATTR_CHANGE'] as const;
  for (const name of [...changes, 'ATTR_CHANGE_SILVER', 'UPDATE_ROLE_HEAD'] as const) {
    DispatchManager.addEventListener(ModuleCommand[name], listener, () => heard.push(name));
  }
  const back = role(game);
  // The same role again with nothing changed must stay silent. Only then are gold, level and name
  // altered in this message and pushed once more; silver and head stay equal, so their events must
  // not come.
  game.server.push(back);
  expect(heard).not.toContain('ROLE_ATTR_CHANGE');
  const { attr, base } = back.role_details;
  attr.gold += 60;
  attr.level++;
  base.role_name = '赵云';
  game.server.push(back);
  expect(heard).toEqual(expect.arrayContaining([...changes]));
  expect(heard).not.toContain('ATTR_CHANGE_SILVER');
  expect(heard).not.toContain('UPDATE_ROLE_HEAD');
});

test('who comes back on another day hears of it', () => {
  const game = load();
  // Months count from 0, so this is 14 June, 22:00 local time. One hour later is 23:00 on the same
  // day; nine hours later is 7:00 on Monday, which gives a new day and one more opened day.
  const sunday = new Date(2026, 5, 14, 22).getTime() / 1000;
  // Reads `firstDay`, which is declared further down, so it must not be called before the first
  // role has come.
  const comeBack = (time: number) => {
    heard = [];
    game.server.push(choseRole(game.player, time, false));
    game.stage.wait(100);
    return [heard.includes('CHANGE_DAY'), DataCenter.serverOpenedDay - firstDay];
  };
  DispatchManager.addEventListener(ModuleCommand.CHANGE_DAY, listener, () => heard.push('CHANGE_DAY'));
  game.server.push(letIn(), choseRole(game.player, sunday, false));
  const firstDay = DataCenter.serverOpenedDay;
  expect([sunday, sunday + 3600, sunday + 9 * 3600].map(comeBack)).toEqual([
    [false, 0],
    [false, 0],
    [true, 1],
  ]);
});

test('who comes back on the same day hears what has passed meanwhile', () => {
  const game = load();
  const noon = new Date(2026, 0, 4, 12).getTime() / 1000;
  const passed: number[][] = [];
  DispatchManager.addEventListener(ModuleCommand.TIME_PASSES, listener, (before, now) => passed.push([before, now]));
  game.server.push(letIn(), choseRole(game.player, noon, false));
  game.server.push(choseRole(game.player, noon + 600, false));
  // Only the second role reports passed time, with both moments in seconds. The first has nothing
  // before it to compare with.
  expect(passed).toEqual([[noon, noon + 600]]);
});

test('a new player names the role above the loading screen, and then comes in', () => {
  const game = load(demoWithNaming.enter());
  game.server.push(letIn(0));
  game.stage.wait(500);
  game.server.push(new m_login_gen_name_toc({ name: '子龙' }));
  // Answers as the server does: first the name's confirmation, then the new role itself, both with
  // the name and sex that the player chose.
  game.server.answer(m_login_give_name_tos, ({ role_name, sex }) => {
    const chosen = role(game, true);
    Object.assign(chosen.role_details.base, { role_name, sex });
    return [new m_login_give_name_toc({ role_base: chosen.role_details.base }), chosen];
  });
  // The server takes its time, and the player presses once more.
  game.server.delayMs = 600;
  const { btnCreate, inputName } = game.findAll(CreatePlayerDialog)[0];
  game.stage.tap(btnCreate);
  game.stage.wait(400);
  // The first answer is due 600 ms after the first tap, and this tap falls at 400. If it sent a
  // second request, that answer would be due at 1000, still before the checks at 1400, and would
  // show in the events heard.
  game.stage.tap(btnCreate);
  // A name that was asked for before comes late.
  game.server.push(new m_login_gen_name_toc({ name: '子衡' }));
  expect(inputName.text).toBe('子龙');
  game.stage.wait(1000);
  expect([DataCenter.myRoleName, game.findAll(CreatePlayerDialog)]).toEqual(['子龙', []]);
  expect(heard).toEqual(['FIRST_LOGIN_SUCCESS', 'new role', 'RECONNECT_SUCCESS', 'INIT_MAIN_UI']);
});

test('a proposed name follows the sex and comes back with it; one that the player has rolled or written stays', () => {
  const game = load(demoWithNaming.enter());
  game.server.push(letIn(0));
  game.stage.wait(500);
  game.server.push(new m_login_gen_name_toc({ name: '子龙' }));
  const dialog = game.findAll(CreatePlayerDialog)[0];
  // No pictures come here, and with them no sizes.
  for (const box of [dialog.cbMan, dialog.cbWoman]) box.size(80, 80);
  // Switches to the sex that isn't ticked and returns what this switch alone has asked for; older
  // requests are dropped first.
  const chooseOther = () => {
    requests(game);
    game.tap(dialog.cbMan.selected ? dialog.cbWoman : dialog.cbMan);
    game.stage.wait(100);
    return requests(game);
  };
  const { inputName } = dialog;
  // The first switch has no name for the other sex yet and asks for one. From then on each sex has
  // its proposal, so the next two switches bring back the first name and then the second without a
  // request.
  expect(chooseOther()).toEqual(['m_login_gen_name_tos']);
  game.server.push(new m_login_gen_name_toc({ name: '采薇' }));
  expect([chooseOther(), inputName.text]).toEqual([[], '子龙']);
  expect([chooseOther(), inputName.text]).toEqual([[], '采薇']);
  // Written by the player, so it belongs to no sex: a switch neither replaces it nor asks for
  // another.
  inputName.text = '红线';
  expect([chooseOther(), inputName.text]).toEqual([[], '红线']);
  game.tap(dialog.btnRandom);
  // Meanwhile nobody can enter under the old name.
  expect(inputName.text).toBe('');
  game.server.push(new m_login_gen_name_toc({ name: '听澜' }));
  expect([chooseOther(), inputName.text]).toEqual([[], '听澜']);
  // The chosen sex stays ticked, however quickly it is tapped again.
  const ticked = dialog.cbMan.selected ? dialog.cbMan : dialog.cbWoman;
  for (let tap = 0; tap < 2; tap++) {
    game.stage.tap(ticked);
    game.stage.wait(100);
  }
  expect(ticked.selected).toBe(true);
});

test('the opening story comes before the main screen, however slowly its pictures come', () => {
  const game = load();
  let onLoaded: Handler | null = null;
  // Keeps the handler instead of loading, so the pictures have come only when the test runs it.
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((_files, handler) => {
    onLoaded = handler;
  });
  new PlotGameStartDialog().open(false, { part: StoryPart.Opening, onClose: null });
  game.server.push(letIn(), role(game, true));
  // Far longer than the 100 ms that the main screen needs otherwise, so its absence is due to the
  // story.
  game.stage.wait(3000);
  expect(heard).not.toContain('INIT_MAIN_UI');
  onLoaded!.run();
  game.stage.wait(100);
  expect(heard).toContain('INIT_MAIN_UI');
});

test('a new role sees the opening story also when its name was given before the line broke', () => {
  const game = load(demoWithStory.enter());
  // The account already has role 7, so no name is asked for. The story must start from the role
  // being new, not from the naming dialog.
  game.server.push(letIn(), role(game, true));
  game.stage.wait(3000);
  expect([heard.includes('INIT_MAIN_UI'), game.findAll(PlotGameStartDialog).length]).toEqual([true, 1]);
});

test('a new player whose line breaks before the name is answered comes back with it', () => {
  const game = load(demoWithNaming.enter());
  game.server.push(letIn(0));
  game.stage.wait(500);
  reconnect(game);
  // The server has created the role meanwhile and now lets in id 7. The naming dialog still stands
  // from before the cut and has to go.
  game.server.push(letIn(), role(game));
  game.stage.wait(500);
  expect(game.findAll(CreatePlayerDialog)).toEqual([]);
});

test('whoever has left the game while he named his role is asked again, also if the missions come late', () => {
  const game = load(demoWithNaming.enter());
  const nameless = role(game);
  // The role exists, but type 0 marks it as one that was never named.
  nameless.role_details.base.role_type = 0;
  game.server.push(letIn(), nameless);
  game.stage.wait(500);
  game.server.push(new m_login_scene_toc());
  // The scene alone doesn't bring the question. It waits for the finished missions, which here
  // name the end of the opening story.
  expect(game.findAll(CreatePlayerDialog)).toEqual([]);
  game.server.push(new m_guide_mission_toc({ finish_missions: [GuideConst.startPlotEndId] }));
  expect(game.findAll(CreatePlayerDialog)).toHaveLength(1);
});

test('whose role the server refuses is told so', () => {
  const game = load();
  game.server.push(letIn(), new m_login_chose_toc({ succ: false }));
  game.stage.wait(500);
  expect(game.texts).toContain('角色登录失败，请重新登录');
  game.server.push(letIn(), role(game));
  game.stage.wait(500);
  expect(game.texts).not.toContain('角色登录失败，请重新登录');
});

test('a refused player learns why and can go back; a later login that succeeds takes the words away', () => {
  const logout = vi.spyOn(hooks.platform, 'logout').mockImplementation(() => {});
  const game = load();
  const refuse = () => game.server.push(new m_login_auth_toc({ err_code: 1, reason: '该账号已被封停' }));
  refuse();
  // The alert of the first refusal is still open, so `refusedLogin.tell` returns early and the
  // reason shows once, not twice.
  refuse();
  game.stage.wait(500);
  expect(game.texts.filter((text) => text === '该账号已被封停')).toHaveLength(1);
  game.server.push(letIn(), role(game));
  game.stage.wait(500);
  expect(game.texts).not.toContain('该账号已被封停');

  // The successful login has closed the earlier alert, so a new refusal is told again. Its button
  // leads to the platform's logout.
  refuse();
  game.stage.wait(500);
  game.tapOn('确 认');
  expect(logout).toHaveBeenCalledOnce();
});

test('a full server that hangs up is called again and again, and nobody is told that his line is bad', () => {
  const game = load(demoWithAlerts.enter());
  game.server.answer(m_login_auth_tos, () => new m_login_auth_toc({ err_code: 1, reason: '服务器已满' }));
  // Answers the login request that `load` has already sent; the answer registered above serves
  // only the later ones.
  game.server.push(new m_login_auth_toc({ err_code: 1, reason: '服务器已满' }));
  // Thirty rounds of two seconds make a full minute of failed tries. The reason has to stay in
  // each round, and the question about reconnecting must not cover it.
  for (let hangUp = 0; hangUp < 30; hangUp++) {
    game.server.cut();
    game.stage.wait(2000);
    expect(game.texts).toContain('服务器已满');
    expect(game.texts).not.toContain('网络异常，是否进行重新连接？');
  }
  const calls = game.server.calls.length;
  game.server.answer(m_login_auth_tos, () => letIn());
  game.server.cut();
  // Leaves ample time for another call. The count of calls must have grown, and the login that now
  // succeeds takes the reason away.
  game.stage.wait(33_000);
  expect([game.server.calls.length > calls, game.texts.includes('服务器已满')]).toEqual([true, false]);
});

test('amounts without a field of their own change and are read like all others', () => {
  const game = load();
  const chosen = role(game);
  chosen.role_details.attr.other_vals = [new p_kv({ key: 32, val: 5 })];
  game.server.push(letIn(), chosen);
  const { instance } = RoleDataCenter;
  const amounts = () => ['secret_score', 'tujian_score'].map((name) => instance.getValueByFieldName(name));
  // The pair with key 32 is read as `secret_score`; the other amount has no pair and reads as 0.
  expect(amounts()).toEqual([5, 0]);
  instance.setValueByFieldName('tujian_score', 9);
  chosen.role_details.attr.other_vals = [];
  game.server.push(chosen);
  // A role that comes without pairs clears nothing: 5 stays from the first message and 9 from the
  // value set here.
  expect(amounts()).toEqual([5, 9]);
});
