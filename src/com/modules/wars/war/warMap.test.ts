/*
 * Plays the war maps in a demo game and checks what the player can then read, see and tap. Apart
 * from the two small-map tests and the one about the leaders' orders, each test enters the demo
 * and calls `openMap`, which puts a small known state in place of the demo's own. From there a
 * test pushes server messages or raises module events, lets time pass with `game.stage.wait`, and
 * looks at `game.texts` or at the views that `game.findAll` returns. The open map is reached
 * through `TiledMapVo.now`, which is shared by the whole game, so a test that sets it by hand also
 * destroys that map.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { p_item, p_kv3, p_war_city, p_war_family_info } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { textColor } from '#core/util/palette';
import { warMap } from '#demo/world/wars/warMap';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TiledMapVo } from '#world/TiledMapVo';
import { TiledSceneHeroSimple } from '#world/TiledSceneHeroSimple';
import { WorldSmallMapCityItem } from '#world/WorldSmallMapCityItem';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { m_king_match_status_toc } from '../kingWar/kingWarMessages.ts';
import { WarFightDialog } from '../wars/dialog/WarFightDialog.ts';
import { WarTroopsListDialog } from '../wars/dialog/WarTroopsListDialog.ts';
import { WarWorldSmallMapDialog } from '../wars/dialog/WarWorldSmallMapDialog.ts';
import { WarCityInfoView } from '../wars/view/WarCityInfoView.ts';
import { WorldCityMenuView } from '../wars/view/WorldCityMenuView.ts';
import { WorldCityWarInfoView } from '../wars/view/WorldCityWarInfoView.ts';
import { WorldSmallFamilyItem } from '../wars/view/WorldSmallFamilyItem.ts';
import { RallyPhase, WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { WarTeamInfoItem } from '../wars/WarTeamInfoItem.ts';
import {
  m_wars_city_info_toc,
  m_wars_city_info_tos,
  m_wars_city_sm_list_toc,
  m_wars_city_sm_list_tos,
  m_wars_family_list_toc,
  m_wars_family_list_tos,
  m_wars_team_info_toc,
  m_wars_team_info_tos,
  m_wars_update_city_toc,
  m_wars_walk_list_toc,
  m_wars_walk_list_tos,
  p_war_city_sm,
  p_war_my_team,
  p_war_walk,
} from '../wars/warsMessages.ts';
import { FamilyNoticeDialog } from './dialog/FamilyNoticeDialog.ts';
import { WarAssembleDialog } from './dialog/WarAssembleDialog.ts';
import { WarDialog } from './dialog/WarDialog.ts';
import { WarWorldSceneDialog } from './dialog/WarWorldSceneDialog.ts';
import { WarXuanZhanItem } from './view/WarXuanZhanItem.ts';
import { WarDataCenter } from './WarDataCenter.ts';
import { WarTeChanTipsItem } from './WarTeChanTipsItem.ts';
import { m_war_fight_help_tos } from './warMessages.ts';

const demo = useDemoWorld();
/**
 * Spelled like the field of the messages, so that it can be passed to them in shorthand.
 */
const war_type = GameConst.MATCH_TYPE_WAR;
/** Where the player's legion began. */
const jicheng = 1;
/** A neighbour of that city. */
const beiping = 2;
/**
 * Not adjacent to the legion's home, so an attack from there is refused.
 */
const chengdu = 35;

/** The map of the national war, as somebody sees it who has one team and no city yet. */
async function openMap(game: DemoGame): Promise<void> {
  // The order counts here: first the server's answers are replaced, then the state is pushed, and
  // last the map is opened, so that it opens with exactly this state.
  const { server } = game;
  // The demo's wars between servers rest from now on.
  WarDataCenter.instance.m_war_fight_help_tos_req();
  const team = new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] });
  // An empty list means that no message comes back. Otherwise the demo's own teams, marches and
  // cities would overwrite what is pushed below when the map asks for them.
  for (const request of [m_wars_team_info_tos, m_war_fight_help_tos, m_wars_walk_list_tos, m_wars_city_sm_list_tos]) {
    server.answer(request as never, () => []);
  }
  // Details are given for whichever city is asked for. A test that needs other details registers
  // its own answer to the same request later.
  server.answer(m_wars_city_info_tos, ({ city_id }) => {
    return new m_wars_city_info_toc({ war_type, city_info: new p_war_city({ city_id, defence_num: 7 }) });
  });
  // The client hears of three cities only. A test that needs another one has to push it with
  // `m_wars_update_city_toc` first.
  const city_list = [jicheng, beiping, chengdu].map((city_id) => new p_war_city_sm({ city_id }));
  server.push(new m_wars_city_sm_list_toc({ war_type, init_city_id: jicheng, city_list }));
  server.push(new m_wars_team_info_toc({ war_type, my_teams: [team] }));
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG);
  await arrive(game.stage);
  game.stage.wait(1000);
}

test('a city says what can be done with it, and why not', async () => {
  const game = demo.enter();
  await openMap(game);
  // At the legion's home nothing can be done, and a card would only cover the armies that set out from there.
  expect(game.texts).not.toContain('出生点');
  expect(game.texts).not.toContain('进 攻');
  // Raising the event moves the map to the city and brings up its menu, as a jump from another
  // dialog would.
  const show = (city: number) => {
    game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, city);
    game.stage.wait(500);
  };
  show(chengdu);
  game.tapOn('进 攻');
  expect(game.texts).toContain('不相邻的城池无法城战');

  // While a truce holds nobody attacks, and the menu knows at once.
  show(beiping);
  const city_info = new p_war_city_sm({ city_id: beiping, status: WarCodes.CITY_STATUS_AVOID_WAR });
  // The update arrives while the menu of this city is open, and the menu isn't opened anew: the
  // next tap has to meet the new state.
  game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
  game.stage.wait(500);
  game.tapOn('进 攻');
  expect(game.texts).toContain('免战中...');
  // The legion can't gather there either.
  expect(game.findAll(WorldCityMenuView)[0].jijieBtn.gray).toBe(true);
  game.tapOn('集 结');
  expect(game.findAll(WarAssembleDialog)).toEqual([]);
});

test('a free place for a rally leads to where the legion can gather; there may be no such city now', async () => {
  const game = demo.enter();
  await openMap(game);
  // The player has to count as a leader of his legion, for a free place to propose a city to him.
  vi.spyOn(FamilyDataCenter.instance, 'isSecOwner', 'get').mockReturnValue(true);
  // The item stands on the stage by itself, without the dialog that normally lists it, so the test
  // also destroys it at the end.
  const place = game.stage.stage.addChild(new WarXuanZhanItem());
  // Null as data makes it a free place; a rally would be a `p_kv3` of city, end of the phase and
  // phase.
  place.UpdateItem(new UIListItemData(0, null));
  // Gives the city of the menu that is open after the tap, or undefined if there is none.
  const cityAfterTap = () => {
    game.tap(place);
    game.stage.wait(500);
    return game.findAll(WorldCityMenuView)[0]?.cityId;
  };
  // The only capital is too far away, so the legion's neighbour is proposed.
  expect(cityAfterTap()).toBe(beiping);
  const city_info = new p_war_city_sm({ city_id: beiping, status: WarCodes.CITY_STATUS_AVOID_WAR });
  game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
  // The result isn't used here, since the menu from the first tap may still be open; the notice
  // tells that no city was found.
  cityAfterTap();
  expect(game.texts).toContainEqual(expect.stringContaining('暂无可集结的城池'));

  // A tap right after a rally has disappeared still leads to its city.
  const rest = new p_kv3({ key: chengdu, val: DataCenter.serverTimeSeconds + 3, three: RallyPhase.Resting });
  place.UpdateItem(new UIListItemData(0, rest));
  expect(place.xzTimeTxt.text).toContain('未能攻占');
  // Waits in steps of 100 ms until the item has dropped the rally, so that the tap comes right
  // after that moment. If the mask never went away, this loop wouldn't end.
  while (place.maskImg.visible) game.stage.wait(100);
  expect(cityAfterTap()).toBe(chengdu);
  place.destroy();
});

test('the land shows where a team is sent from a list, and its fight is a tap away as it begins', async () => {
  const game = demo.enter();
  await openMap(game);
  // The troops list is opened directly for the city, so the attack is given from the list and not
  // from the city's menu.
  game.raise(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: WarCodes.TYPE_ATTACK, city_id: chengdu, war_type });
  game.tapOn('进 攻');
  game.stage.wait(2000);
  const map = TiledMapVo.now!;
  // The position on the small map is converted back into one on the land, which has to be the
  // point of the city if the land has moved there.
  expect(map.changeSmallMapPos(map.getSmallMapPos())).toMatchObject(map.getCityPoint(chengdu)!);

  // War is declared but the fight hasn't begun: although the team already has the status of
  // fighting, there must be nothing to watch yet.
  const city_info = new p_war_city_sm({ city_id: chengdu, status: WarCodes.CITY_STATUS_XUAN_WAR });
  const status = WarCodes.WAR_TEAM_STATUS_FIGHT;
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3], city_id: chengdu, status })];
  game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
  game.server.push(new m_wars_team_info_toc({ war_type, my_teams }));
  game.stage.wait(500);
  expect(game.texts).not.toContain('观 战');
  // The same record is sent again with nothing but the status changed, so the offer to watch can
  // come from the city's status alone.
  city_info.status = WarCodes.CITY_STATUS_WAR;
  game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
  game.stage.wait(1000);
  expect(game.texts).toEqual(expect.arrayContaining(['观 战', '点此观战！']));
  // The whole portrait of a fighting team leads to its battlefield.
  game.tap(game.findAll(WarTeamInfoItem)[0]);
  expect(game.findAll(WarFightDialog)).toHaveLength(1);
});

test('free places for teams stay before the player while the map asks for a city', async () => {
  const game = demo.enter();
  await openMap(game);
  // The request for the city's details stays unanswered, which holds the map in the state between
  // asking and knowing.
  game.server.answer(m_wars_city_info_tos, () => []);
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, beiping);
  game.stage.wait(500);
  expect(game.texts).toContain('编组');
});

test('nobody attacks a capital alone, but everybody may join his legion there', async () => {
  const game = demo.enter();
  await openMap(game);
  const nanpi = 3;
  const yecheng = 4;
  // With city 3 in the legion's hands, the refusal expected below is the one for capitals and not
  // the one for cities that aren't adjacent.
  const owned = new p_war_city_sm({ city_id: nanpi, owner_id: DataCenter.myFamilyId });
  for (const city_info of [owned, new p_war_city_sm({ city_id: yecheng })])
    game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
  // `attack_family` is the legion that storms the city, 0 for none. The result is the number of
  // troops lists open after the tap: 0 if the attack was refused.
  const attack = (attack_family: number) => {
    const city_info = new p_war_city({ city_id: yecheng, status: WarCodes.CITY_STATUS_WAR, attack_family });
    game.server.answer(m_wars_city_info_tos, () => new m_wars_city_info_toc({ war_type, city_info }));
    game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, yecheng);
    game.stage.wait(500);
    game.tapOn('进 攻');
    return game.findAll(WarTroopsListDialog).length;
  };
  // The refusal has to be tried first, because a list opened by the other case would be counted
  // here too.
  expect(attack(0)).toBe(0);
  expect(game.texts).toContain('都城无法手动攻打，需由军团长发动集结攻城');
  expect(attack(DataCenter.myFamilyId)).toBe(1);
});

test('whoever waits before a city is told when its fight ends for want of attackers', async () => {
  const game = demo.enter();
  await openMap(game);
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, beiping);
  // The pushed short record doesn't carry the number of attackers. The map has to ask for the
  // details again, so the new answer must be in place before the push.
  const tell = (attack_num: number) => {
    const place = { city_id: beiping, status: WarCodes.CITY_STATUS_WAR };
    const city_info = new p_war_city({ ...place, attack_num, time: roleState.serverTimeSeconds + 50 });
    game.server.answer(m_wars_city_info_tos, () => new m_wars_city_info_toc({ war_type, city_info }));
    game.server.push(new m_wars_update_city_toc({ war_type, city_info: new p_war_city_sm(place) }));
    game.stage.wait(500);
  };
  tell(1);
  expect(game.texts).toContain('大军正在进攻...');
  tell(0);
  // The end was set 50 seconds ahead and half a second has passed since, so either 49 or 50 may be
  // shown, depending on rounding.
  expect(game.texts).toContainEqual(expect.stringMatching(/^已无攻击队伍 (49|50) 秒后结束$/));
});

test('a legion that marches on a city is named in red, the player’s own one in green', async () => {
  const game = demo.enter();
  await openMap(game);
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, beiping);
  const place = { city_id: beiping, status: WarCodes.CITY_STATUS_XUAN_WAR };
  // The time goes into the short record and `attack_family` into the details; the line about the
  // arriving legion needs both.
  const auto_give_up_time = roleState.serverTimeSeconds + 50;
  const colorOf = (attack_family: number) => {
    const city_info = new p_war_city({ ...place, attack_family });
    game.server.answer(m_wars_city_info_tos, () => new m_wars_city_info_toc({ war_type, city_info }));
    game.server.push(
      new m_wars_update_city_toc({ war_type, city_info: new p_war_city_sm({ ...place, auto_give_up_time }) }),
    );
    game.stage.wait(500);
    const [{ atkTimeTxt }] = game.findAll(WorldCityWarInfoView);
    // Makes sure that the line is the one about an arrival before its colour is read; another line
    // could have a colour of its own.
    expect(atkTimeTxt.innerHTML).toContain('到达');
    // Takes the first colour in the markup, with or without a quote before it: `color='#ff0000'`
    // gives `#ff0000`. Without a colour the result is undefined and the comparison fails.
    return /color='?(#\w+)/.exec(atkTimeTxt.innerHTML)?.[1];
  };
  const { badOnNight, goodOnNight } = textColor;
  // 302 is any legion but the player's own.
  expect([colorOf(DataCenter.myFamilyId), colorOf(302)]).toEqual([goodOnNight, badOnNight]);
});

test('leaders point their legion to a city, with a word that all members read there, and take it back', async () => {
  const game = demo.enter();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type, my_teams }));
  // No map is open yet, so the event has to open it as well as lead to the city. The demo's own
  // answers are used here, as the order has to go through the demo's world and come back.
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, beiping);
  await arrive(game.stage);
  game.stage.wait(1000);
  // Has to be called after the order is given and again after it is taken back, before the card is
  // read.
  const hearNews = () => {
    game.hearOf(warMap);
  };
  game.tapOn('集 火');
  const [order] = game.findAll(FamilyNoticeDialog);
  order.contentInput.text = '今夜八点集合';
  game.tap(order.okBtn);
  hearNews();
  game.stage.wait(500);
  // A function, because the card is looked up and read anew each time; its text changes between
  // the checks.
  const words = () => game.findAll(WarCityInfoView)[0].content.innerHTML;
  expect(words()).toContain('今夜八点集合');
  game.tapOn('取消集火');
  hearNews();
  game.stage.wait(500);
  // Both must hold together: the leader's word is gone from the card, and the button to give a new
  // order is back.
  expect([words().includes('今夜八点集合'), game.texts.includes('集 火')]).toEqual([false, true]);

  // An ordinary member, who may read an order but not give one, gets no button for it.
  vi.spyOn(FamilyDataCenter.instance, 'isSecOwner', 'get').mockReturnValue(false);
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, beiping);
  game.stage.wait(500);
  expect(game.texts).not.toContain('集 火');
});

test('whoever was away sees in the open menu whose the city has become', async () => {
  const game = demo.enter();
  await openMap(game);
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, beiping);
  game.stage.wait(500);
  expect(game.texts).toContain('进 攻');
  const city_list = [jicheng, beiping].map(
    (city_id) => new p_war_city_sm({ city_id, owner_id: DataCenter.myFamilyId }),
  );
  // The whole list comes again, as after a lost connection, instead of an update for one city. The
  // menu stays open all the while and must turn from attacking to garrisoning.
  game.server.push(new m_wars_city_sm_list_toc({ war_type, init_city_id: jicheng, city_list }));
  game.server.push(new m_wars_city_info_toc({ war_type, city_info: new p_war_city({ city_id: beiping }) }));
  game.stage.wait(500);
  expect(game.texts).not.toContain('进 攻');
  expect(game.texts).toContain('驻 守');
});

test('a legion that was founded today has its name on the land as soon as it takes a city', async () => {
  const game = demo.enter();
  // The list of legions is loaded before the newcomer exists, so the client first knows a list
  // without it.
  WarDataCenter.instance.m_war_family_list_tos_req(war_type);
  await openMap(game);
  const newcomer = new p_war_family_info({ family_id: 777, family_name: '新立军', flag_name: '新' });
  // From now on a request for the list includes the newcomer. The client has to ask again by
  // itself when it meets an owner it doesn't know.
  game.server.answer(m_wars_family_list_tos, () => new m_wars_family_list_toc({ war_type, family_list: [newcomer] }));
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, chengdu);
  game.stage.wait(500);
  const owner = () => game.findAll(WarCityInfoView)[0].flagNameTxt.text;
  expect(owner()).toBe('无主之城');
  const city_info = new p_war_city_sm({ city_id: chengdu, owner_id: 777 });
  game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
  game.stage.wait(500);
  // The card shows the full name, while the land shows the short name on the flag as a text of its
  // own.
  expect([owner(), game.texts.includes('新')]).toEqual(['新立军', true]);
});

test('who takes a city sees at once which others he can attack from there', async () => {
  const game = demo.enter();
  await openMap(game);
  const { cityCfg } = WarState.of(war_type).type;
  const besides = (city: number) => numberList(cityCfg.get(city)!.neighbour);
  // A city two steps from home: beside the neighbour, but neither home itself nor adjacent to it.
  // It becomes a target only through the neighbour.
  const next = besides(beiping).find((city) => city !== jicheng && !besides(jicheng).includes(city))!;
  const tell = (city_id: number, owner_id: number) => {
    const city_info = new p_war_city_sm({ city_id, owner_id });
    game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
    game.stage.wait(100);
  };
  // This city isn't among the three that `openMap` announces, so it is made known first, without
  // an owner.
  tell(next, 0);
  game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, next);
  game.stage.wait(1000);
  const marker = TiledMapVo.now!.getCity(next)!.showCityShow() as unknown as Sprite;
  // The sign is looked for one level below the marker, among the children of each group of signs.
  const isTarget = () => marker.children.some((signs) => signs.getChildByName('gongji') !== null);
  expect(isTarget()).toBe(false);
  // The update concerns the neighbour, not the city that is looked at; the sign there has to
  // follow from it.
  tell(beiping, DataCenter.myFamilyId);
  expect(isTarget()).toBe(true);
});

test("a tap on the land closes a city's menu, one on the city's picture opens it", async () => {
  const game = demo.enter();
  await openMap(game);
  const picture = TiledMapVo.now!.getCity(jicheng)!.citySprite!;
  // A spot in the upper half of the picture, halfway across, in coordinates of the stage.
  const { x, y } = picture.localToGlobal(new Point(picture.width / 2, picture.height / 4));
  // The first point lies 400 below the picture's spot, on the open land; the second is the spot
  // itself.
  for (const [place, isOpen] of [
    [new Point(x, y + 400), false],
    [new Point(x, y), true],
  ] as const) {
    // Taps at coordinates instead of on a sprite, so that whatever lies there on the stage
    // receives the tap.
    game.stage.tapAt(place.x, place.y);
    game.stage.wait(500);
    expect(game.texts.includes('出生点')).toBe(isOpen);
  }
});

test('the map tells what the player gets in this war beside its spoils', async () => {
  const game = demo.enter();
  await openMap(game);
  const map = game.findAll(WarWorldSceneDialog)[0];
  game.tap(map.xinshoufulibtn);
  expect(game.texts).toContain('新手福利');
  game.tapOn('确 认');
  game.tap(map.privilegeBox.getChildAt(0)!);
  game.stage.wait(500);
  expect(game.texts).toContain('粮草特权');
});

test('folded away, the buttons beside the map call together for all that waits there', async () => {
  const game = demo.enter();
  await openMap(game);
  const { WAR, KING_WAR } = PanelEventConstants;
  const { hideBtn } = game.findAll(WarWorldSceneDialog)[0];
  // The child may not exist before the first call, which counts as not calling.
  const isCalling = () => hideBtn.getChildByName('redPoint')?.visible ?? false;
  // Clears what the demo has already set, so that each call seen below comes from this test.
  RedPointMgr.ins.cleanRedData(WAR);
  // Forage is collected elsewhere on the map, so these buttons don't call for it.
  RedPointMgr.ins.SetRedData(WAR, WarDataCenter.RED_FORAGE, 1);
  game.stage.wait(100);
  expect(isCalling()).toBe(false);
  RedPointMgr.ins.SetRedData(WAR, KING_WAR, 1);
  game.stage.wait(100);
  const calls = [isCalling()];
  // The buttons are folded away at first. The first press unfolds them, and the call moves from
  // this button to the one it is meant for; the second folds them again and the call returns.
  for (let press = 0; press < 2; press++) {
    game.tap(hideBtn);
    game.stage.wait(500);
    calls.push(isCalling());
  }
  expect(calls).toEqual([true, false, true]);
});

test('a reward of the war for the throne calls from the hub to the map, and there to its own button alone', async () => {
  const game = demo.enter();
  await openMap(game);
  const { WAR, KING_WAR } = PanelEventConstants;
  const isCalling = (button: Sprite) => button.getChildByName('redPoint')?.visible ?? false;
  RedPointMgr.ins.cleanRedData(WAR);
  RedPointMgr.ins.SetRedData(WAR, KING_WAR, 1);
  game.stage.wait(100);
  const { campBtn, kingWarBtn } = game.findAll(WarWorldSceneDialog)[0];
  // The camp's button belongs to the same group of red points but must stay quiet.
  expect([campBtn, kingWarBtn].map(isCalling)).toEqual([false, true]);
  game.raise(ModuleCommand.OPEN_WAR_DIALOG);
  expect(isCalling(game.findAll(WarDialog)[0].getBtn)).toBe(true);
});

test('armies march over the map until they arrive', async () => {
  const game = demo.enter();
  await openMap(game);
  const now = roleState.serverTimeSeconds;
  // Five tiles in a row, with the first coordinate running from 60 to 64, so the army's `x` grows
  // as it marches.
  const tiles = [0, 1, 2, 3, 4].map((step) => GameValues.GetTilePro(60 + step, 60));
  // The march takes 10 seconds, of which one has passed already. After 4 seconds the army is still
  // on its way; after 8 more, 12 in all, it is past the end and gone.
  const walk = new p_war_walk({
    role_id: 50,
    team_id: 1,
    hero_type_id: 220_101,
    to_city: chengdu,
    role_name: '张三',
    from_tile: tiles[0],
    tile_path: tiles,
    start_time: now - 1,
    end_time: now + 9,
  });
  game.server.push(new m_wars_walk_list_toc({ war_type, list: [walk] }));
  // Looked up anew at each call, as the army is removed from the map when it arrives or is
  // stopped; then this gives null.
  const army = () => TiledMapVo.now!.getHero(GameValues.GetTiledMapRoleTeamId(50, 1));
  const start = army()!.x;
  game.stage.wait(4000);
  expect(army()!.x).toBeGreaterThan(start);
  expect(game.texts).toContain('张三');
  game.stage.wait(8000);
  expect(army()).toBeNull();

  // A march without a goal has been stopped.
  const again = new p_war_walk({ ...walk, start_time: now + 11, end_time: now + 60 });
  game.server.push(new m_wars_walk_list_toc({ war_type, list: [again] }));
  expect(army()).not.toBeNull();
  game.server.push(new m_wars_walk_list_toc({ war_type, list: [new p_war_walk({ ...again, to_city: 0 })] }));
  expect(army()).toBeNull();

  // Armies that march together show only the plate of the player's own one.
  const together = [roleState.myRoleID, 50].map((role_id) => new p_war_walk({ ...again, role_id }));
  game.server.push(new m_wars_walk_list_toc({ war_type, list: together }));
  game.stage.wait(500);
  const shown = TiledMapVo.now!.heroLayer.children.filter((one) => one instanceof TiledSceneHeroSimple);
  // Depends on the order of the children: of the two plates, the one on the later child is shown.
  expect(shown.map(({ plate }) => plate?.visible)).toEqual([false, true]);
});

test('armies that leave together follow each other, unless they are called back before', async () => {
  const game = demo.enter();
  await openMap(game);
  const now = roleState.serverTimeSeconds;
  const tiles = [0, 1, 2, 3, 4].map((step) => GameValues.GetTilePro(60 + step, 60));
  // All three teams have the same start and end; that they appear one after another is the map's
  // doing. A `to_city` of 0 calls them back.
  const walksFrom = (start_time: number, to_city = chengdu) =>
    [1, 2, 3].map((team_id) => {
      const team = { role_id: 50, team_id, hero_type_id: 220_101, to_city, role_name: '张三' };
      return new p_war_walk({ ...team, from_tile: tiles[0], tile_path: tiles, start_time, end_time: start_time + 60 });
    });
  const tell = (list: p_war_walk[]) => game.server.push(new m_wars_walk_list_toc({ war_type, list }));
  const shown = () => [1, 2, 3].filter((team) => TiledMapVo.now!.getHero(GameValues.GetTiledMapRoleTeamId(50, team)));
  tell(walksFrom(now));
  expect(shown()).toEqual([1]);
  game.stage.wait(1200);
  expect(shown()).toEqual([1, 2]);
  // Called back while the third team is still waiting for its turn. Besides removing the two that
  // are shown, this has to cancel the one to come.
  tell(walksFrom(now, 0));
  expect(shown()).toEqual([]);
  // Long enough for the third team to have appeared if its turn hadn't been cancelled.
  game.stage.wait(3000);
  expect(shown()).toEqual([]);
  // Armies that set out long ago have all left: each is shown.
  tell(walksFrom(now - 20));
  expect(shown()).toEqual([1, 2, 3]);
});

test('on the small map, legions stand beside their colours, and swords over the city that is fought for', () => {
  const game = demo.enter();
  // Here the demo's own legions and cities are used, and both lists have to be there before the
  // small map opens.
  WarDataCenter.instance.m_war_family_list_tos_req(GameConst.MATCH_TYPE_KING_WAR);
  WarDataCenter.instance.m_wars_city_sm_list_tos_req(GameConst.MATCH_TYPE_KING_WAR);
  game.stage.wait(100);
  const map = new TiledMapVo(GameConst.MATCH_TYPE_KING_WAR);
  // The small map draws the land that is current, so one is made current by hand without opening
  // the scene.
  TiledMapVo.now = map;
  // Registered before the first check, so that the map is destroyed even if one of them fails.
  onTestFinished(() => map.destroy());
  game.raise(ModuleCommand.OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG);
  game.stage.wait(100);
  const { cities, families, bornCityId } = WarState.of(GameConst.MATCH_TYPE_KING_WAR);
  const legions = game.findAll(WorldSmallFamilyItem).map(({ txtName }) => txtName.text);
  expect(legions[0]).toBe(DataCenter.myFamilyName);
  expect(legions).toHaveLength(families.size);
  // The list of legions hides no city at the lower edge of the land.
  const [{ view, legionBox }] = game.findAll(WarWorldSmallMapDialog) as [WarWorldSmallMapDialog];
  // The land has to end at or above the upper edge of the box with the legions.
  expect(view.y + view.height).toBeLessThanOrEqual(legionBox.y);
  // Found once and kept: the later updates have to change these same marks.
  const marks = game.findAll(WorldSmallMapCityItem);
  expect(marks.map(({ txtName }) => txtName.text)).toContain(DataCenter.myFamilyName);
  // Any city will do as long as it isn't the player's starting place.
  const gate = [...cities.keys()].find((cityId) => cityId !== bornCityId)!;
  const isFought = () => marks.some(({ effect }) => effect.numChildren > 0);
  const tell = (status: number) => {
    const city_info = new p_war_city_sm({ city_id: gate, status });
    game.server.push(new m_wars_update_city_toc({ war_type: GameConst.MATCH_TYPE_KING_WAR, city_info }));
    game.stage.frame();
  };
  tell(WarCodes.CITY_STATUS_WAR);
  expect(isFought()).toBe(true);
  tell(WarCodes.CITY_STATUS_NONE);
  expect(isFought()).toBe(false);
});

test('the map of the national war counts down to the end of the preliminaries', async () => {
  const game = demo.enter();
  await openMap(game);
  const { kinWarTipBtn, kingNotice, endTimeTxt } = game.findAll(WarWorldSceneDialog)[0];
  // The table gives the length in days; 86,400 seconds make one.
  const preliminaries = Number(ConfigManager.cfg_king_matchCache.get('pre_duration')!.value) * 86_400;
  // Chosen so that the end lies one hour ahead. With a length of 3 days, or 259,200 seconds, the
  // start would be 255,600 seconds ago.
  const start_time = roleState.serverTimeSeconds + 3600 - preliminaries;
  game.server.push(new m_king_match_status_toc({ status: KingWarState.YU_SAI, start_time }));
  game.stage.wait(100);
  // Allows for the moment that has passed since the push, by which the display may already have
  // dropped below the full hour.
  expect([kingNotice.visible, endTimeTxt.text]).toEqual([true, expect.stringMatching(/00:59|01:00/)]);
  game.tap(kinWarTipBtn);
  expect(game.texts).toContain('预赛排行榜');
});

test('on the small map of the national war one sees what cities have that others have not', () => {
  const game = demo.enter();
  const map = new TiledMapVo(GameConst.MATCH_TYPE_WAR);
  TiledMapVo.now = map;
  onTestFinished(() => map.destroy());
  game.raise(ModuleCommand.OPEN_GUA_JI_WROLD_SMALL_MAP_DIALOG);
  game.stage.wait(100);
  const [mark] = game.findAll(WarTeChanTipsItem);
  expect(mark.icon.skin).not.toBe('');
});

test('whoever taps on what a city on the map has that others have not reads when it is handed out', async () => {
  const game = demo.enter();
  await openMap(game);
  const city_info = new p_war_city_sm({
    city_id: beiping,
    rewards: [new p_item({ type_id: GameConst.ITEM_TYPE_GOLD, num: 50 })],
  });
  game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
  // Moves the land itself instead of raising the event, as it is the goods on the land that are to
  // be tapped, not a city's menu.
  TiledMapVo.now!.MoveToCity(beiping);
  game.stage.wait(1000);
  game.tapOn('元宝');
  // The phrase is part of a longer text, so all texts are joined before the search.
  expect(game.texts.join()).toContain('抢占城池可获得特产');
});

test('the walls of a capital tremble as long as it is stormed', async () => {
  const game = demo.enter();
  await openMap(game);
  const ye = 4;
  const walls = TiledMapVo.now!.getCity(ye)!.citySprite!;
  TiledMapVo.now!.MoveToCity(ye);
  game.stage.wait(1000);
  const trembles = (status: number) => {
    const city_info = new p_war_city_sm({ city_id: ye, status });
    game.server.push(new m_wars_update_city_toc({ war_type, city_info }));
    game.stage.wait(500);
    // Looks 20 times, every 50 ms, thus for one second. The scale swings, and a single look could
    // fall on a moment when it is back at 1.
    const scales = Array.from({ length: 20 }, () => {
      game.stage.wait(50);
      return walls.lookScale;
    });
    return scales.some((scale) => scale > 1);
  };
  expect(trembles(WarCodes.CITY_STATUS_WAR)).toBe(true);
  expect(trembles(WarCodes.CITY_STATUS_NONE)).toBe(false);
});

test('whoever looks for a team of his on the land no longer has the card of another city there', async () => {
  const game = demo.enter();
  await openMap(game);
  const isCardOpen = () => game.findAll(WorldCityMenuView).length > 0;
  // Opens the card of Chengdu, then taps the portrait of the player's team, and tells whether a
  // card was open before and after the tap.
  const lookFor = (status: number, city_id: number) => {
    const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3], city_id, status })];
    game.server.push(new m_wars_team_info_toc({ war_type, my_teams }));
    game.raise(ModuleCommand.MOVE_TO_WAR_CITY_EVENT, chengdu);
    game.stage.wait(500);
    const before = isCardOpen();
    game.tap(game.findAll(WarTeamInfoItem)[0]);
    return [before, isCardOpen()];
  };
  const tiles = [0, 1, 2, 3, 4].map((step) => GameValues.GetTilePro(60 + step, 60));
  const march = { role_id: roleState.myRoleID, team_id: 3, hero_type_id: 220_101, to_city: beiping };
  const start_time = roleState.serverTimeSeconds - 1;
  const way = { from_tile: tiles[0], tile_path: tiles, start_time, end_time: start_time + 60 };
  // The marching team needs an army on the land, or there would be nothing to lead the player to
  // in the first case.
  game.server.push(new m_wars_walk_list_toc({ war_type, list: [new p_war_walk({ ...march, ...way })] }));
  expect(lookFor(WarCodes.WAR_TEAM_STATUS_WALK, jicheng)).toEqual([true, false]);
  expect(lookFor(WarCodes.WAR_TEAM_STATUS_IDLE, beiping)).toEqual([true, false]);
  // The team stands in the very city whose card is open, so the card stays.
  expect(lookFor(WarCodes.WAR_TEAM_STATUS_IDLE, chengdu)).toEqual([true, true]);
});
