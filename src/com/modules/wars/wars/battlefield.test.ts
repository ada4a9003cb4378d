import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { leadByLink } from '#core/leading';
import { doings } from '#core/net/Doings';
import { p_item } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { textColor } from '#core/util/palette';
import { rewardFor } from '#demo/world/costs';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { sounds } from '#engine/sound/sounds';
import { Dialog } from '#engine/ui/Dialog';
import type { Image } from '#engine/ui/Image';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { m_item_show_gains_toc } from '#modules/items/goods/goodsMessages';
import { BcConst } from '#modules/people/broadcast/BcConst';
import { m_broadcast_normal_toc } from '#modules/people/broadcast/broadcastMessages';
import { MarqueeItemView } from '#modules/people/broadcast/MarqueeItemView';
import { ChatDialog } from '#modules/people/chat/dialog/ChatDialog';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { GuideEnd } from '#modules/start/guide/GuideTipIns';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { whenFree } from '#ui/dialogs/comingUp';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarSceneDialog } from '../csgdWar/dialog/CsgdWarSceneDialog.ts';
import { KingWarSceneDialog } from '../kingWar/dialog/KingWarSceneDialog.ts';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { m_king_match_status_toc } from '../kingWar/kingWarMessages.ts';
import { WarDiaoBingDialog } from '../war/dialog/WarDiaoBingDialog.ts';
import { WarEndDialog } from '../war/dialog/WarEndDialog.ts';
import { WarWorldSceneDialog } from '../war/dialog/WarWorldSceneDialog.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { CityOrders } from './CityOrders.ts';
import { WarFightDialog } from './dialog/WarFightDialog.ts';
import { WarTroopsListDialog } from './dialog/WarTroopsListDialog.ts';
import { ArmyItem } from './view/ArmyItem.ts';
import { SiegeScenery } from './view/SiegeScenery.ts';
import { WarBubbleView } from './view/WarBubbleView.ts';
import { WarRoleNameItem } from './view/WarRoleNameItem.ts';
import type { WarCityVO } from './WarCityVO.ts';
import { LogType, MarchList, SiegeResult, WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { warCityRow } from './WarTypeVO.ts';
import {
  m_wars_camp_info_toc,
  m_wars_camp_update_toc,
  m_wars_city_death_toc,
  m_wars_city_fight_result_toc,
  m_wars_city_in_tos,
  m_wars_city_out_tos,
  m_wars_city_troop_toc,
  m_wars_logs_toc,
  m_wars_logs_tos,
  m_wars_march_down_toc,
  m_wars_march_fight_toc,
  m_wars_march_list_toc,
  m_wars_march_pos_toc,
  m_wars_team_info_toc,
  m_wars_update_city_toc,
  m_wars_walk_list_toc,
  p_war_city_sm,
  p_war_fight,
  p_war_hurt,
  p_war_march,
  p_war_my_team,
  p_war_pos,
  p_war_troop_sm,
  p_war_walk,
  p_wars_txt_log,
} from './warsMessages.ts';

const demo = useDemoWorld();
const city = { war_type: GameConst.MATCH_TYPE_WAR, city_id: 4 };
const left = 1;
const right = 2;

const march = (troop_id: number, side: number, place: number, path_id = 2) =>
  new p_war_march({
    troop_id,
    side,
    path_id,
    cur_pos: place,
    end_pos: place,
    actor_type: 1,
    actor_name: `军${troop_id}`,
    hp_rate: 100,
    skin_id: 1,
  });

const duel = (winner: number, [one, other]: readonly [number, number]) =>
  new p_war_fight({
    path_id: 2,
    fight_result: winner,
    round_cnt: 2,
    win_cnt: 3,
    finish_time: roleState.serverTimeSeconds + 2,
    lf_hurt: new p_war_hurt({ troop_id: one, hp_hurt: -900, old_hp_rate: 100, new_hp_rate: 40 }),
    rt_hurt: new p_war_hurt({ troop_id: other, hp_hurt: -900, old_hp_rate: 100, new_hp_rate: 0 }),
  });

/** Two attackers and one defender stand on the middle lane. */
function watch(game: DemoGame): void {
  game.server.answer(m_wars_city_in_tos, () => []);
  game.server.answer(m_wars_city_out_tos, () => []);
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: city.city_id, war_type: city.war_type });
  game.server.push(new m_wars_camp_info_toc({ ...city, cur_npc: 5, max_npc: 16, attack_family_name: '黄巾' }));
  const lf_marches = [march(1, left, 2), march(2, left, 1)];
  const rt_marches = [march(3, right, 3)];
  game.server.push(new m_wars_march_list_toc({ ...city, type: MarchList.All, lf_marches, rt_marches }));
}

/** New armies come to the field that the player watches. */
const reinforce = (game: DemoGame, sides: Partial<Pick<m_wars_march_list_toc, 'lf_marches' | 'rt_marches'>>) =>
  game.server.push(new m_wars_march_list_toc({ ...city, type: MarchList.NewAttackers, ...sides }));

const armyOf = (game: DemoGame, id: number) => game.findAll(ArmyItem).find(({ info }) => info.troop_id === id)!;
const armies = (game: DemoGame) =>
  game
    .findAll(ArmyItem)
    .map(({ info }) => info.troop_id)
    .sort();

test('armies duel until one falls, which can be heard; the winner is known for it', () => {
  const game = demo.enter();
  watch(game);
  const heard = vi.spyOn(sounds, 'playSound');
  onTestFinished(() => heard.mockRestore());
  const namesLike = (sound: RegExp) => heard.mock.calls.flatMap(([url]) => url.match(sound)?.[0] ?? []);
  expect(game.texts).toContain('5/16');
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [1, 3])] }));
  game.stage.wait(1000);
  expect(armies(game)).toEqual([1, 2, 3]);
  game.stage.wait(4000);
  expect(armies(game)).toEqual([1, 2]);
  expect(game.texts).toContain('3连胜');
  const blows = namesLike(/role_shouji|sword\d?|hit\d?/);
  expect([new Set(blows).size, namesLike(/war_win/).length]).toEqual([blows.length, 1]);
  expect(blows.length).toBeGreaterThan(1);

  // With a page above the battlefield nothing is heard, as nobody would see where it comes from.
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [HeroDataCenter.LINE_UP_FIGHT]);
  game.stage.wait(30_000);
  heard.mockClear();
  reinforce(game, { rt_marches: [march(4, right, 3)] });
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [1, 4])] }));
  game.stage.wait(5000);
  game.findAll(LineUpDialog)[0].close();
  expect(armies(game)).toEqual([1, 2]);
  expect(namesLike(/role_shouji|sword\d?|hit\d?|war_win/)).toEqual([]);
});

test('the view stays where a siege is decided, or comes back there from an army that arrives', () => {
  const game = demo.enter();
  watch(game);
  const placeOf = (troop: number) => {
    const army = armyOf(game, troop);
    return army.localToGlobal(new Point(0, 0)).x;
  };
  const lf_marches = [march(8, left, 5), Object.assign(march(9, left, 0), { actor_id: roleState.myRoleID })];
  const rt_marches = [march(7, right, 5)];
  reinforce(game, { lf_marches: lf_marches.slice(0, 1), rt_marches });
  const fight = Object.assign(duel(left, [8, 7]), { finish_time: roleState.serverTimeSeconds + 30, round_cnt: 30 });
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [fight] }));
  game.stage.wait(2000);
  expect(placeOf(7)).toBeLessThan(720);
  reinforce(game, { lf_marches: lf_marches.slice(1) });
  game.stage.wait(2000);
  expect(placeOf(9)).toBeGreaterThan(0);
  game.stage.wait(3000);
  expect(placeOf(7)).toBeLessThan(720);
});

test('a siege has a music of its own, and so has the land to which one comes back', async () => {
  const game = demo.enter();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  watch(game);
  const heard = () => {
    game.stage.wait(2000);
    return GameSoundManager.instance.bgMusicName;
  };
  expect(heard()).toBe('bg_city_war1');
  game.findAll(WarFightDialog)[0].close(Dialog.CLOSE);
  await arrive(game.stage);
  expect(heard()).toBe('bg_war');
  game.closeDialogs();
  expect(heard()).toBe('bg_main');
  GameSoundManager.instance.stopMusic();
});

test('a drum beats before the first blow, walls burn after it, and neither is there in peace', () => {
  const game = demo.enter();
  watch(game);
  const [scenery] = game.findAll(SiegeScenery);
  const shows = () => ['gu', 'fire0'].filter((name) => scenery.getChildByName(name));
  const before = shows();
  game.server.push(new m_wars_camp_update_toc({ ...city, city_status: WarCodes.CITY_STATUS_WAR }));
  expect([before, shows()]).toEqual([['gu'], ['fire0']]);
  game.server.push(new m_wars_camp_info_toc({ ...city, city_status: WarCodes.CITY_STATUS_AVOID_WAR }));
  expect(scenery.numChildren).toBe(0);
});

test('a new duel on a lane ends the former one; a full list forgets it without a winner', () => {
  const game = demo.enter();
  watch(game);
  // The server may repeat a duel that goes on.
  for (let times = 0; times < 2; times++) {
    game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(right, [1, 3])] }));
  }
  expect(armies(game)).toEqual([1, 2, 3]);
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(right, [2, 3])] }));
  game.stage.wait(1100);
  expect(armies(game)).toEqual([2, 3]);
  const lf_marches = [march(2, left, 2)];
  game.server.push(
    new m_wars_march_list_toc({ ...city, type: MarchList.All, lf_marches, rt_marches: [march(3, right, 3)] }),
  );
  game.stage.wait(4000);
  expect(armies(game)).toEqual([2, 3]);
});

test('armies meet before they strike, and strike in turn', () => {
  const game = demo.enter();
  // This chance makes the left army the faster one, and its blows ordinary ones.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.4);
  onTestFinished(() => chance.mockRestore());
  watch(game);
  const [first, , third] = [1, 2, 3].map((id) => armyOf(game, id));
  game.server.push(new m_wars_march_pos_toc({ ...city, update_list: [new p_war_pos({ troop_id: 3, end_pos: 4 })] }));
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [1, 3])] }));
  game.stage.wait(800);
  expect([third.isWalking, first.action]).toEqual([true, ESkeletonAction.STAND]);
  game.stage.wait(500);
  expect([first.action, third.action]).toEqual([ESkeletonAction.ATTACK, ESkeletonAction.STAND]);
  game.stage.wait(350);
  expect(third.action).toBe(ESkeletonAction.GET_HIT);
});

test('who is told to go where he stands goes on with his blow', () => {
  const game = demo.enter();
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.4);
  onTestFinished(() => chance.mockRestore());
  watch(game);
  const first = armyOf(game, 1);
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [1, 3])] }));
  game.stage.wait(400);
  expect(first.action).toBe(ESkeletonAction.ATTACK);
  game.server.push(new m_wars_march_pos_toc({ ...city, update_list: [new p_war_pos({ troop_id: 1, end_pos: 2 })] }));
  game.stage.wait(100);
  expect(first.action).toBe(ESkeletonAction.ATTACK);
});

test('a round that costs an army a single man tells so', () => {
  const game = demo.enter();
  // This chance makes the left army strike first.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.4);
  onTestFinished(() => chance.mockRestore());
  watch(game);
  const fight = duel(left, [1, 3]);
  fight.rt_hurt.hp_hurt = -fight.round_cnt;
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [fight] }));
  game.stage.wait(1000);
  expect(game.texts).toContain('-1');
});

test('an army that comes back during its duel is not taken for the one that falls', () => {
  const game = demo.enter();
  watch(game);
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(right, [1, 3])] }));
  reinforce(game, { lf_marches: [march(1, left, 0)] });
  game.stage.wait(3000);
  expect(armies(game)).toEqual([1, 2, 3]);
  game.server.push(new m_wars_march_down_toc({ ...city, del_list: [1] }));
  expect(armies(game)).toEqual([2, 3]);
});

test('armies walk where they are told, and nobody minds other cities', () => {
  const game = demo.enter();
  watch(game);
  const second = () => armyOf(game, 2);
  const before = second().x;
  const update_list = [new p_war_pos({ troop_id: 2, end_pos: 3 })];
  game.server.push(new m_wars_march_pos_toc({ ...city, city_id: 5, update_list }));
  game.server.push(new m_wars_march_down_toc({ ...city, city_id: 5, del_list: [1] }));
  game.stage.wait(500);
  expect([second().x, armies(game).length]).toEqual([before, 3]);
  game.server.push(new m_wars_march_pos_toc({ ...city, update_list }));
  game.stage.wait(3000);
  expect(second().x).toBeGreaterThan(before);
  game.server.push(new m_wars_march_down_toc({ ...city, del_list: [2] }));
  expect(armies(game)).toEqual([1, 3]);
});

test('who taps a duel sees both armies, and may watch them fight', () => {
  const game = demo.enter();
  watch(game);
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [1, 3])] }));
  game.tap(armyOf(game, 3));
  expect(game.texts).toEqual(expect.arrayContaining(['军1', '军3']));
  game.server.answer(m_fight_start_tos, () => []);
  game.tapOn('观看战斗');
  const request = game.server.sent(m_fight_start_tos).at(-1)!;
  expect(request).toMatchObject({ match_type: city.war_type, target_id: city.city_id, target_args: [1] });
  expect(request.common_info).toMatchObject({ leftname: '军1', targetname: '军3' });
});

test('who watches his own army sees it against the city', () => {
  const game = demo.enter();
  watch(game);
  const own = Object.assign(march(4, left, 2), { actor_id: DataCenter.myRoleID });
  reinforce(game, { lf_marches: [own] });
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [4, 3])] }));
  game.tap(armyOf(game, 3));
  game.server.answer(m_fight_start_tos, () => []);
  game.tapOn('观看战斗');
  const request = game.server.sent(m_fight_start_tos).at(-1)!;
  expect(request.common_info.targetname).toBe(warCityRow(city.war_type, city.city_id)!.name);
});

test('before a city out of reach nobody chooses a team in vain; who joins his legion goes at once', () => {
  const game = demo.enter();
  const war = WarState.of(city.war_type);
  // This request makes the demo's wars between servers rest, as the player is in the national war.
  WarDataCenter.instance.m_war_fight_help_tos_req();
  WarDataCenter.instance.m_wars_team_info_tos_req(city.war_type);
  WarDataCenter.instance.m_wars_city_sm_list_tos_req(city.war_type);
  const [{ city_id }] = [...war.cities.values()].filter((one) => !war.isNeighborCity(one.city_id)) as [WarCityVO];
  game.server.answer(m_wars_city_in_tos, () => []);
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id, war_type: city.war_type });
  const send = () => {
    game.tap(game.findAll(WarFightDialog)[0].sendBtn);
    return game.findAll(WarTroopsListDialog).length;
  };
  expect([send(), game.texts.includes('不相邻的城池无法城战')]).toEqual([0, true]);
  game.server.push(new m_wars_camp_info_toc({ ...city, city_id, attack_family: DataCenter.myFamilyId }));
  expect(send()).toBe(1);
});

test('the battlefield explains itself', () => {
  const game = demo.enter();
  watch(game);
  game.tap(game.findAll(WarFightDialog)[0].helpbtn);
  expect(game.texts.join()).toContain('三条战线');
});

test('when a team of the player falls, the way to revive it is pointed out', () => {
  const game = demo.enter();
  watch(game);
  game.server.push(new m_wars_city_death_toc({ ...city, city_id: 5 }));
  expect(game.texts).not.toContain('可复活!');
  game.server.push(new m_wars_city_death_toc(city));
  expect(game.texts).toContain('可复活!');
  game.tap(game.findAll(WarFightDialog)[0].rebirthBtn);
  expect(game.texts).not.toContain('可复活!');

  // The offer goes away when the team has been revived elsewhere, or by the server.
  game.server.push(new m_wars_city_death_toc(city));
  const tell = (status: number, cur_revive_times = 0) => {
    const team = new p_war_my_team({ team_id: 1, hero_list: [1], city_id: city.city_id, status, cur_revive_times });
    game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams: [team], max_revive_times: 5 }));
  };
  tell(WarCodes.WAR_TEAM_STATUS_DEAD);
  expect(game.texts).toContain('可复活!');
  tell(WarCodes.WAR_TEAM_STATUS_IDLE);
  expect(game.texts).not.toContain('可复活!');

  // A team that was revived as often as allowed isn't offered.
  tell(WarCodes.WAR_TEAM_STATUS_DEAD, 5);
  game.server.push(new m_wars_city_death_toc(city));
  expect(game.texts).not.toContain('可复活!');
});

test('friends are green and enemies red, as are their armies’ lives; where all legions fight together, allies are friends', () => {
  const game = demo.enter();
  const { MATCH_TYPE_WAR: national, MATCH_TYPE_FLY_WAR: conquest } = GameConst;
  const { goodOnNight: good, badOnNight: bad } = textColor;
  const ally = 302;
  const colorsIn = (war_type: number, camp: Partial<m_wars_camp_info_toc>) => {
    game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: city.city_id, war_type });
    game.server.push(new m_wars_camp_info_toc({ war_type, city_id: city.city_id, ...camp }));
    const sides = { lf_marches: [march(1, left, 2)], rt_marches: [march(3, right, 3)] };
    game.server.push(new m_wars_march_list_toc({ war_type, city_id: city.city_id, type: MarchList.All, ...sides }));
    game.stage.wait(100);
    const { leftNameTxt, rightNameTxt, hpBox } = game.findAll(WarFightDialog)[0];
    const colors = [leftNameTxt.color, rightNameTxt.color];
    const isFriend = ({ hpImg }: WarRoleNameItem) => hpImg.skin === 'common/img_war_hp_2.png';
    expect(game.findAll(WarRoleNameItem).map(isFriend)).toEqual(colors.map((color) => color === good));
    // The guards defend, so their bar has the defenders' colour.
    const { skin } = hpBox.getChildByName('bar') as Image;
    expect(skin).toBe(colors[1] === good ? 'common/bar.png' : 'common/bar_red.png');
    game.closeDialogs();
    return colors;
  };
  expect(colorsIn(conquest, { attack_family: ally })).toEqual([good, bad]);
  expect(colorsIn(conquest, { defend_family: ally })).toEqual([bad, good]);
  expect(colorsIn(national, { attack_family: ally })).toEqual([bad, good]);
});

test('whoever asks who holds a city finds all its defenders, in peace, too', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: 10, war_type: GameConst.MATCH_TYPE_WAR });
  game.stage.wait(500);
  const [battlefield] = game.findAll(WarFightDialog);
  const count = Number(battlefield.rightNumTxt.text.replace('防守', ''));
  game.tap(battlefield.cityInfoBtn);
  expect(count).toBeGreaterThan(0);
  expect(game.texts).toContain(`防守方 ${count}`);
});

test('where nothing happens, it tells what the player’s teams could do', () => {
  const game = demo.enter();
  const war = WarState.of(GameConst.MATCH_TYPE_WAR);
  const peaceful = [...war.cities.values()].filter(
    ({ status, isBorn }) => status === WarCodes.CITY_STATUS_NONE && !isBorn,
  );
  const others = peaceful.filter(({ isOurs }) => !isOurs);
  const says = (city: WarCityVO) => {
    game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: city.city_id, war_type: GameConst.MATCH_TYPE_WAR });
    game.stage.wait(500);
    const tip = game.texts.find((text) => text.startsWith('此城暂无战事'));
    game.closeDialogs();
    return tip;
  };
  expect(says(peaceful.find(({ isOurs }) => isOurs)!)).toContain('派兵驻守');
  expect(says(others.find((city) => new CityOrders(city).reasonAgainstAttack() === '')!)).toContain('率先进攻');
  expect(says(others.find(({ city_id }) => !war.isNeighborCity(city_id))!)).toBe('此城暂无战事');
});

test('it tells what is about to happen, and the server when the player leaves', () => {
  const game = demo.enter();
  watch(game);
  const now = roleState.serverTimeSeconds;
  const says = (text: string) => expect(game.texts.join()).toContain(text);
  game.server.push(new m_wars_camp_info_toc({ ...city, declare_end_time: now + 60 }));
  says('后开始');
  game.server.push(new m_wars_camp_info_toc({ ...city, declare_end_time: now - 1 }));
  game.server.push(new m_wars_camp_update_toc({ ...city, fight_over_time: now + 20 }));
  says('已无攻击队伍');
  // While the player's next team marches, the time of its arrival matters most.
  const next = { team_id: 1, to_city: city.city_id, end_time: now + 15 };
  const my_teams = [new p_war_my_team({ ...next, status: WarCodes.WAR_TEAM_STATUS_WALK, to_city_id: city.city_id })];
  game.server.push(new m_wars_team_info_toc({ ...city, my_teams }));
  const list = [new p_war_walk({ ...next, role_id: roleState.myRoleID, start_time: now })];
  game.server.push(new m_wars_walk_list_toc({ ...city, list }));
  game.stage.wait(1000);
  says('后到达');
  game.server.push(new m_wars_camp_update_toc({ ...city, lf_rest_num: 2, fight_over_time: now + 20 }));
  says('本场城战剩余攻打时间');
  // A horde that arrived long ago doesn't hide the attack that has been declared now.
  const horde = { robot_fight_status: 1, attack_family_name: '黄巾' };
  game.server.push(new m_wars_camp_info_toc({ ...city, ...horde, robot_end_time: now + 30 }));
  says('黄巾大军将在');
  game.server.push(
    new m_wars_camp_info_toc({ ...city, ...horde, robot_end_time: now - 30, declare_end_time: now + 60 }),
  );
  says('战斗将在');
  game.findAll(WarFightDialog)[0].close();
  expect(game.server.sent(m_wars_city_out_tos)).not.toEqual([]);
});

test('the names of both sides stay as long as their armies stand there, whoever has the city then', () => {
  const game = demo.enter();
  watch(game);
  const names = () => {
    const [{ leftNameTxt, rightNameTxt }] = game.findAll(WarFightDialog);
    return [leftNameTxt.text, rightNameTxt.text];
  };
  const before = names();
  const isOver = new m_wars_camp_info_toc({ ...city, defend_family: DataCenter.myFamilyId });
  game.server.push(isOver);
  expect(names()).toEqual(before);
  game.server.push(new m_wars_march_list_toc({ ...city, type: MarchList.All }), isOver);
  expect(names()[0]).toBe('进攻部队');
});

test('amid a fight one sees who comes next, and officers send their comrades there', () => {
  const game = demo.enter();
  watch(game);
  const now = roleState.serverTimeSeconds;
  game.server.push(new m_wars_camp_update_toc({ ...city, lf_rest_num: 2, rt_rest_num: 1 }));
  const walk = { role_id: 7, team_id: 1, to_city: city.city_id, start_time: now, family_id: 5 };
  const list = [
    new p_war_walk({ ...walk, role_name: '赵青锋', end_time: now + 20 }),
    new p_war_walk({ ...walk, role_id: 8, role_name: '陆听澜', end_time: now + 12, from_tile: 3 }),
    new p_war_walk({ ...walk, role_id: 9, role_name: '苏照雪', end_time: now + 5, to_city: 1 }),
  ];
  game.server.push(new m_wars_walk_list_toc({ ...city, list }));
  const next = () => {
    game.stage.wait(1000);
    return game.texts.find((text) => text.includes('援军'));
  };
  expect(next()).toMatch(/^防守方援军 陆听澜 1[12] 秒后到达$/);
  game.stage.wait(12_000);
  expect(next()).toContain('赵青锋');

  const city_info = new p_war_city_sm({ city_id: city.city_id, owner_id: DataCenter.myFamilyId });
  game.server.push(new m_wars_update_city_toc({ ...city, city_info }));
  game.tap(game.findAll(WarFightDialog)[0].deployBtn);
  expect(game.findAll(WarDiaoBingDialog)).toHaveLength(1);
});

test('who fights there is only told as long as the player looks on', () => {
  const game = demo.enter();
  watch(game);
  const troops = new m_wars_city_troop_toc({ ...city, lf_troops: [new p_war_troop_sm({ role_name: '关羽' })] });
  game.server.push(troops);
  game.stage.wait(100);
  expect(game.texts).toContain('关羽');
  game.closeDialogs();
  game.server.push(troops);
  game.stage.wait(100);
  expect(game.texts).not.toContain('关羽');
});

test('after a lost connection the field is looked at anew', () => {
  const game = demo.enter();
  watch(game);
  game.server.answer(m_wars_city_in_tos, () => {
    return new m_wars_march_list_toc({ ...city, type: MarchList.All, lf_marches: [march(7, left, 1)] });
  });
  game.raise(ModuleCommand.RECONNECT_SUCCESS);
  expect(armies(game)).toEqual([7]);
});

test('the end of a siege is read before what has become of single teams', () => {
  const game = demo.enter();
  game.openCity();
  for (const content of ['队伍一败了', '队伍二败了', '队伍三败了']) {
    game.server.push(new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_MARQUEE, content }));
  }
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Lost }));
  game.stage.wait(9000);
  expect(game.findAll(MarqueeItemView)[0]?.text.innerHTML).toContain('我军守城失败');
  game.stage.wait(40_000);
});

test('whoever is somewhere else when a siege ends stays there, and reads of it', async () => {
  const game = demo.enter();
  game.openCity();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  const fallen = new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken });
  game.server.push(fallen);
  expect(game.findAll(WarEndDialog)).toEqual([]);
  const { name } = warCityRow(city.war_type, city.city_id)!;
  // The news line starts after a moment.
  game.stage.wait(1100);
  expect(game.texts).toContainEqual(expect.stringContaining(`${name}之战结束，我军攻城成功`));

  HtmlLinkHandler.linkHandler(`event:war_city:${city.war_type}:${city.city_id}`);
  await arrive(game.stage);
  expect(game.findAll(WarWorldSceneDialog)).toHaveLength(1);
  // If the player is writing in the chat, the result doesn't interrupt him.
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
  game.server.push(fallen);
  expect(game.findAll(WarEndDialog)).toEqual([]);
  game.findAll(ChatDialog)[0].close();
  game.stage.wait(500);
  game.server.push(fallen);
  expect(game.findAll(WarEndDialog)).toHaveLength(1);
  // The reward waits until the player has closed the result.
  TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, 5)]);
  expect(game.findAll(CommonRewardDialog)).toEqual([]);
  game.findAll(WarEndDialog)[0].close();
  game.stage.wait(500);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
  game.stage.wait(20_000);
});

test('whoever taps on after the end of a siege gets what he has won there at once, not on a later screen', () => {
  const game = demo.enter();
  watch(game);
  const my_teams = [new p_war_my_team({ team_id: 3, city_id: city.city_id })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken }));
  game.stage.wait(2000);
  game.server.push(
    new m_item_show_gains_toc({
      show_type: GoodsDataCenter.SHOW_TYPE_POP_WIN,
      get_type: rewardFor.victoryInWar,
      gains: [new p_item({ type_id: ItemConst.COST_GOLD, num: 5 })],
    }),
  );
  game.stage.wait(2000);
  game.tap(game.findAll(WarEndDialog)[0]);
  game.stage.wait(600);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
});

test.each([
  [SiegeResult.Held, ''],
  [SiegeResult.Lost, '，我军守城失败！'],
])('whoever taps a defeat away with something else in mind reads of it on the map: %s', async (result, words) => {
  const game = demo.enter();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  watch(game);
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result }));
  game.stage.wait(2500);
  game.tap(game.findAll(WarEndDialog)[0]);
  await arrive(game.stage);
  const battle = `${warCityRow(city.war_type, city.city_id)!.name}之战`;
  expect(game.texts.filter((text) => text.startsWith(battle))).toEqual(words ? [battle + words] : []);
});

test('the end of a siege tells a player what his teams have done in it', () => {
  const game = demo.enter();
  watch(game);
  const log = { log_type: LogType.Kills, city_id: city.city_id, log_time: roleState.serverTimeSeconds };
  const deedsWith = (...txt_logs: p_wars_txt_log[]) => {
    game.server.answer(m_wars_logs_tos, () => new m_wars_logs_toc({ war_type: city.war_type, txt_logs }));
    game.raise(
      ModuleCommand.OPEN_WAR_END_DIALOG,
      new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Held }),
    );
    game.stage.wait(100);
    const { deedBox, deedTxt } = game.findAll(WarEndDialog)[0];
    const deeds = deedBox.visible ? deedTxt.text : '';
    game.closeDialogs();
    return deeds;
  };
  const before = new p_wars_txt_log({ ...log, log_time: log.log_time - 600, params: [3] });
  const now = (...params: number[]) => new p_wars_txt_log({ ...log, params });
  expect([deedsWith(before), deedsWith(before, now(3)), deedsWith(now(3, 24))]).toEqual([
    '',
    '斩敌3队',
    '斩敌3队，得功勋24',
  ]);
});

test('what victories bring names the cities that were won, one after the other', () => {
  const game = demo.enter();
  game.openCity();
  const won = 2;
  const lost = 3;
  const held = 8;
  const my_teams = [won, held].map((city_id, team_id) => new p_war_my_team({ team_id, city_id }));
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  for (const [city_id, result] of [
    [won, SiegeResult.Taken],
    [lost, SiegeResult.Repelled],
    [held, SiegeResult.Held],
  ]) {
    game.server.push(new m_wars_city_fight_result_toc({ ...city, city_id, result }));
  }
  for (const [city_id, outcome] of [
    [won, '我军攻城成功'],
    [held, '我军守城成功'],
  ] as const) {
    // The reward may have to wait, but names the city that was won just before it.
    game.server.push(
      new m_item_show_gains_toc({
        show_type: GoodsDataCenter.SHOW_TYPE_POP_WIN,
        get_type: rewardFor.victoryInWar,
        gains: [new p_item({ type_id: ItemConst.COST_GOLD, num: 5 })],
      }),
    );
    game.stage.wait(2500);
    expect(game.texts).toContain(`${warCityRow(city.war_type, city_id)!.name}之战，${outcome}！`);
    game.findAll(CommonRewardDialog)[0].close();
    game.stage.wait(500);
  }
});

test('whoever has followed the news from a battlefield to the map comes back there from a duel of the log', async () => {
  const game = demo.enter();
  game.openCity();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  watch(game);
  leadByLink(() => HtmlLinkHandler.linkHandler(`event:war_city:${city.war_type}:2`));
  await arrive(game.stage);
  const city_info = new p_war_city_sm({ city_id: city.city_id, status: WarCodes.CITY_STATUS_WAR });
  game.server.push(new m_wars_update_city_toc({ war_type: city.war_type, city_info }));
  game.raise(ModuleCommand.WAR_RETURN_FIGHT, city.war_type);
  await arrive(game.stage);
  expect([game.findAll(WarWorldSceneDialog).length, game.findAll(WarFightDialog).length]).toEqual([1, 0]);
});

test('the news of a siege lead nobody into a war that is over', () => {
  const game = demo.enter();
  const answerTo = (warType: number) => {
    HtmlLinkHandler.linkHandler(`event:war_city:${warType}:2`);
    game.stage.wait(500);
    return game.texts.join();
  };
  expect(answerTo(GameConst.MATCH_TYPE_CSGD_WAR)).toContain('官渡之战目前还未开始');
  game.server.push(new m_king_match_status_toc({ status: KingWarState.END }));
  expect(answerTo(GameConst.MATCH_TYPE_KING_WAR)).toContain('皇城战已结束');
  expect([...game.findAll(CsgdWarSceneDialog), ...game.findAll(KingWarSceneDialog)]).toEqual([]);
});

test('on a battlefield only its own siege ends with a window', () => {
  const game = demo.enter();
  watch(game);
  game.stage.wait(500);
  const ends = (city_id: number) => {
    game.server.push(new m_wars_city_fight_result_toc({ ...city, city_id, result: SiegeResult.Taken }));
    game.stage.wait(500);
    return game.findAll(WarEndDialog).length;
  };
  expect([city.city_id + 1, city.city_id, city.city_id].map(ends)).toEqual([0, 1, 1]);
});

test.each([true, false])('a city that is taken tells what it brings only to whom it belongs: %s', (isOurs) => {
  const game = demo.enter();
  watch(game);
  game.stage.wait(500);
  const { city_id, war_type } = city;
  const owner_id = isOurs ? DataCenter.myFamilyId : 0;
  game.server.push(
    new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken }),
    new m_wars_update_city_toc({ war_type, city_info: new p_war_city_sm({ city_id, owner_id }) }),
  );
  game.stage.wait(500);
  expect(game.findAll(WarEndDialog)).toHaveLength(1);
  expect(game.texts.includes('占领收益')).toBe(isOurs);
});

test('whoever was about to tap something on the battlefield still reads how its siege has ended', () => {
  const game = demo.enter();
  watch(game);
  game.stage.wait(500);
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Lost }));
  game.stage.wait(1000);
  const [end] = game.findAll(WarEndDialog);
  // Taps without a pause don't close the result: the player can't have read it yet.
  for (let taps = 0; taps < 5; taps++) {
    end.tappedBeside();
    game.stage.wait(600);
  }
  expect(end.destroyed).toBe(false);
  game.stage.wait(1000);
  end.tappedBeside();
  expect(end.destroyed).toBe(true);
});

test('what an army says at the edge of the screen can be read', () => {
  const game = demo.enter();
  watch(game);
  game.stage.wait(500);
  const [speaker] = game.findAll(ArmyItem);
  const seen = new Rectangle(speaker.x - 600, 0, 620, 1000);
  speaker.say('这点伤，不碍事。', seen);
  const [bubble] = game.findAll(WarBubbleView);
  expect(speaker.x + bubble.x + bubble.width).toBeLessThan(seen.right);
});

test('news wait until the fight for a city is over that the player watches', () => {
  const game = demo.enter();
  watch(game);
  const now = roleState.serverTimeSeconds;
  game.server.push(new m_wars_camp_info_toc({ ...city, lf_rest_num: 2, rt_rest_num: 1 }));
  const tell = vi.fn();
  whenFree({}, tell);
  game.stage.wait(5000);
  expect(tell).not.toHaveBeenCalled();
  game.server.push(new m_wars_camp_update_toc({ ...city, lf_rest_num: 0, fight_over_time: now - 1 }));
  game.stage.wait(1000);
  expect(tell).toHaveBeenCalled();
});

test('whoever writes over the battlefield sees how its siege has ended when he looks up', async () => {
  const game = demo.enter();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  watch(game);
  game.stage.wait(500);
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
  game.stage.wait(500);
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken }));
  game.stage.wait(500);
  expect(game.findAll(WarEndDialog)).toEqual([]);
  // The reward waits behind the result as well.
  game.stage.wait(20_000);
  doings.hear(0, () => TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, 5)]));
  game.findAll(ChatDialog)[0].close();
  game.stage.wait(1000);
  expect([game.findAll(WarEndDialog).length, game.findAll(CommonRewardDialog).length]).toEqual([1, 0]);
  game.findAll(WarEndDialog)[0].close();
  await arrive(game.stage);
  game.stage.wait(1000);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
});

test('a staged battle rests while the guide speaks, and ends with the city taken', () => {
  const game = demo.enter();
  const stops: number[] = [];
  const onStop = (stop: number) => stops.push(stop);
  DispatchManager.addEventListener(ModuleCommand.WAR_GUIDE_STOP, stops, onStop);
  GuideMgr.ins.curGuideId = GuideConst.warId;
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { ...city, isStaged: true });
  game.raise(ModuleCommand.WAR_START_GUIDE, 0);
  game.stage.wait(1500);
  // The staged battle can be started again from the beginning.
  game.raise(ModuleCommand.WAR_START_GUIDE, 0);
  for (let stop = 1; stop <= 4; stop++) {
    for (let second = 0; second < 120 && stops.length < stop; second++) {
      game.stage.wait(1000);
      DataCenter.serverTimeSeconds++;
    }
    expect(stops).toHaveLength(stop);
    if (stop === 1) expect(game.texts).toEqual(expect.arrayContaining(['进攻 9', '防守 16', GuideConst.warLeftName]));
    const hasFigure = ({ info }: ArmyItem) => ConfigManager.cfg_hero_baseCache.has(info.fighter_list[0].type_id);
    expect(game.findAll(ArmyItem).every(hasFigure)).toBe(true);
    if (stop < 4) game.raise(ModuleCommand.WAR_NEXT_GUIDE, null);
  }
  expect(game.texts).toEqual(expect.arrayContaining(['进攻 3', '防守 0']));
  expect(game.server.sent(m_wars_city_in_tos)).toEqual([]);
  DispatchManager.removeEventListener(ModuleCommand.WAR_GUIDE_STOP, stops, onStop);
  GuideMgr.ins.curGuideId = 0;
});

test('who leaves the tutorial before its battle sees only how that ends', () => {
  const game = demo.enter();
  GuideMgr.ins.curGuideId = GuideConst.warId;
  GuideConst.setWarType();
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { ...city, isStaged: true });
  GuideMgr.ins.curGuideId = GuideConst.warOpenUIid;
  GuideMgr.ins.endGuide(GuideConst.warOpenUIid, GuideEnd.Skipped);
  game.stage.wait(6000);
  expect([game.findAll(WarEndDialog).length, game.findAll(ArmyItem).length]).toEqual([1, 0]);
  GuideMgr.ins.curGuideId = 0;
});
