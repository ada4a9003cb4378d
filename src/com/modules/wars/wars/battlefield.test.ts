/*
 * Plays sieges in the demo world and checks what a player sees, hears and sends. A typical test
 * enters the game, lets `watch` put armies 1 and 2 on the left and 3 on the right, pushes server
 * messages, lets stage time pass and then reads texts, figures or requests. The order counts: what
 * is pushed before the battlefield opens is the state it starts from, and what comes later has to
 * change a field that is already shown. Spies and the id of the current guide outlive a single
 * step, so the tests that set them also put them back.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { roleState } from '#core/roleState';
import { textColor } from '#core/util/palette';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { sounds } from '#engine/sound/sounds';
import { Dialog } from '#engine/ui/Dialog';
import { Image } from '#engine/ui/Image';
import { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import { MenuChatView } from '#modules/home/mainui/MenuChatView';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { GuideEnd } from '#modules/start/guide/GuideTipIns';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { ESkeletonAction } from '#ui/animation/ESkeletonAction';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { WarDiaoBingDialog } from '../war/dialog/WarDiaoBingDialog.ts';
import { WarEndDialog } from '../war/dialog/WarEndDialog.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { armies, armyOf, city, duel, left, march, reinforce, right, watch } from './battlefield.fixture.ts';
import { CityOrders } from './CityOrders.ts';
import { WarFightDialog } from './dialog/WarFightDialog.ts';
import { WarTroopsListDialog } from './dialog/WarTroopsListDialog.ts';
import { ArmyItem } from './view/ArmyItem.ts';
import { SiegeScenery } from './view/SiegeScenery.ts';
import { WarBubbleView } from './view/WarBubbleView.ts';
import { WarRoleNameItem } from './view/WarRoleNameItem.ts';
import type { WarCityVO } from './WarCityVO.ts';
import { MarchList, WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { warCityRow } from './WarTypeVO.ts';
import {
  m_wars_camp_info_toc,
  m_wars_camp_update_toc,
  m_wars_city_death_toc,
  m_wars_city_in_tos,
  m_wars_city_out_tos,
  m_wars_city_troop_toc,
  m_wars_march_down_toc,
  m_wars_march_fight_toc,
  m_wars_march_list_toc,
  m_wars_march_pos_toc,
  m_wars_team_info_toc,
  m_wars_update_city_toc,
  m_wars_walk_list_toc,
  p_war_city_sm,
  p_war_my_team,
  p_war_pos,
  p_war_troop_sm,
  p_war_walk,
} from './warsMessages.ts';

const demo = useDemoWorld();

test('armies duel until one falls, which can be heard; the winner is known for it', () => {
  const game = demo.enter();
  watch(game);
  const heard = vi.spyOn(sounds, 'playSound');
  // Restoring in this hook rather than at the end of the test also works when an expectation fails
  // halfway.
  onTestFinished(() => heard.mockRestore());
  // Gives the matching part of each sound's url and drops the sounds that don't match, so
  // `namesLike(/war_win/)` has one entry for each time that sound was played.
  const namesLike = (sound: RegExp) => heard.mock.calls.flatMap(([url]) => url.match(sound)?.[0] ?? []);
  expect(game.texts).toContain('5/16');
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [1, 3])] }));
  // The duel has two rounds and ends two seconds from now, so after one second the loser must
  // still stand; at five seconds in all, army 3 is gone.
  game.stage.wait(1000);
  expect(armies(game)).toEqual([1, 2, 3]);
  game.stage.wait(4000);
  expect(armies(game)).toEqual([1, 2]);
  expect(game.texts).toContain('3连胜');
  const blows = namesLike(/role_shouji|sword\d?|hit\d?/);
  // The set is as large as the list only if no blow was heard twice under the same name; the sound
  // of victory must come exactly once.
  expect([new Set(blows).size, namesLike(/war_win/).length]).toEqual([blows.length, 1]);
  expect(blows.length).toBeGreaterThan(1);

  // With a page above the battlefield nothing is heard, as nobody would see where it comes from.
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [HeroDataCenter.LINE_UP_FIGHT]);
  game.stage.wait(30_000);
  // Forgets the sounds of the first duel, so that the last expectation judges only what is played
  // beneath the page.
  heard.mockClear();
  reinforce(game, { rt_marches: [march(4, right, 3)] });
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [1, 4])] }));
  game.stage.wait(5000);
  game.findAll(LineUpDialog)[0].close();
  // Army 4 is gone again, which proves that the duel was fought to its end and that the silence
  // isn't due to a duel that never ran.
  expect(armies(game)).toEqual([1, 2]);
  expect(namesLike(/role_shouji|sword\d?|hit\d?|war_win/)).toEqual([]);
});

test('the view stays where a siege is decided, or comes back there from an army that arrives', () => {
  const game = demo.enter();
  watch(game);
  // Global coordinates include the scrolling of the view, so this value changes when the view
  // moves even if the army itself stands still.
  const placeOf = (troop: number) => {
    const army = armyOf(game, troop);
    return army.localToGlobal(new Point(0, 0)).x;
  };
  // Army 9 carries the player's role id and army 8 doesn't. That sets apart an arrival which draws
  // the view from one which is merely part of the siege.
  const lf_marches = [march(8, left, 5), Object.assign(march(9, left, 0), { actor_id: roleState.myRoleID })];
  const rt_marches = [march(7, right, 5)];
  reinforce(game, { lf_marches: lf_marches.slice(0, 1), rt_marches });
  // Thirty seconds and thirty rounds outlast the seven seconds that this test waits, so the duel
  // between 8 and 7 is still undecided at each check.
  const fight = Object.assign(duel(left, [8, 7]), { finish_time: roleState.serverTimeSeconds + 30, round_cnt: 30 });
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [fight] }));
  game.stage.wait(2000);
  expect(placeOf(7)).toBeLessThan(720);
  reinforce(game, { lf_marches: lf_marches.slice(1) });
  game.stage.wait(2000);
  // The player's own army has just come in at place 0, so the view must have gone there; three
  // seconds later it has to be back at the duel.
  expect(placeOf(9)).toBeGreaterThan(0);
  game.stage.wait(3000);
  expect(placeOf(7)).toBeLessThan(720);
});

test('a siege has a music of its own, and so has the land to which one comes back', async () => {
  const game = demo.enter();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  watch(game);
  // Waits before it reads the name, so that a change of music has had two seconds to take place.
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
  // The sound manager is a single instance, so its music is stopped here instead of being left on
  // when the test ends.
  GameSoundManager.instance.stopMusic();
});

test('a drum beats before the first blow, walls burn after it, and neither is there in peace', () => {
  const game = demo.enter();
  watch(game);
  const [scenery] = game.findAll(SiegeScenery);
  // Keeps those of the two names that the scenery has as children, so the result tells both what
  // is shown and what is missing.
  const shows = () => ['gu', 'fire0'].filter((name) => scenery.getChildByName(name));
  // Has to be read before the status changes, as `shows` looks at the scenery anew with each call.
  const before = shows();
  game.server.push(new m_wars_camp_update_toc({ ...city, city_status: WarCodes.CITY_STATUS_WAR }));
  expect([before, shows()]).toEqual([['gu'], ['fire0']]);
  game.server.push(new m_wars_camp_info_toc({ ...city, city_status: WarCodes.CITY_STATUS_AVOID_WAR }));
  // Not only the drum and the fire but every child has to go once the city is protected from war.
  expect(scenery.numChildren).toBe(0);
});

// The first two entries of a row only fill the title; the test itself works with the factor for
// the owner and the two expected pictures.
test.each([
  ['within', 'holds it', 1, ['siege_within', 'siege_assault']],
  ['before', 'doesn’t', 0, ['siege_capital', 'siege_engines']],
])('a siege is seen from %s the walls of a city by whoever %s', (_, __, isOurs, pictures) => {
  const game = demo.enter();
  // The factor makes the owner either 1 * the player's legion or 0 * it, which is 0 and thus not
  // his legion. The message is pushed before `watch`, so the battlefield opens with the owner
  // known.
  const city_info = new p_war_city_sm({ city_id: city.city_id, owner_id: isOurs * DataCenter.myFamilyId });
  game.server.push(new m_wars_update_city_toc({ war_type: city.war_type, city_info }));
  watch(game);
  game.server.push(new m_wars_camp_update_toc({ ...city, city_status: WarCodes.CITY_STATUS_WAR }));
  const [scenery] = game.findAll(SiegeScenery);
  // The two pictures lie in different nodes: one is the first child of the scenery's parent, the
  // other the first child of the scenery itself.
  const shown = [scenery.parent!, scenery].map((node) => (node.getChildAt(0) as Image).skin);
  expect(shown.map((skin) => skin.match(/siege_\w+/)?.[0])).toEqual(pictures);
});

test('a new duel on a lane ends the former one; a full list forgets it without a winner', () => {
  const game = demo.enter();
  watch(game);
  // The server may repeat a duel that goes on.
  for (let times = 0; times < 2; times++) {
    game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(right, [1, 3])] }));
  }
  // Had the repeated message counted as a new duel on the lane, the first one would have ended and
  // army 1 would be gone by now.
  expect(armies(game)).toEqual([1, 2, 3]);
  // Army 2 takes over the lane against army 3. The former duel is cut short with its known result,
  // so army 1, its loser, falls within 1.1 seconds.
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(right, [2, 3])] }));
  game.stage.wait(1100);
  expect(armies(game)).toEqual([2, 3]);
  const lf_marches = [march(2, left, 2)];
  game.server.push(
    new m_wars_march_list_toc({ ...city, type: MarchList.All, lf_marches, rt_marches: [march(3, right, 3)] }),
  );
  // This is long enough for the second duel, which army 2 would have lost. It still stands, so the
  // full list has dropped the duel together with its result.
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
  // Sends army 3 one place away just before its duel, so that the two have a distance to close
  // before the first blow.
  game.server.push(new m_wars_march_pos_toc({ ...city, update_list: [new p_war_pos({ troop_id: 3, end_pos: 4 })] }));
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [1, 3])] }));
  // The checks follow one blow in time: at 800 ms army 3 walks while army 1 waits, at 1300 ms army
  // 1 strikes, and at 1650 ms the blow lands on army 3.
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
  // Nobody has to walk first here, so the left army is already striking after 400 ms, whereas it
  // still stands at 800 ms when its enemy has a way to go.
  game.stage.wait(400);
  expect(first.action).toBe(ESkeletonAction.ATTACK);
  // Place 2 is where `watch` has put army 1. An order to go there must not start a walk, as that
  // would break off the blow.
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
  // Spreads the loss so that each round costs one man: -2 over 2 rounds gives -1 a round, the
  // smallest loss that can be told.
  fight.rt_hurt.hp_hurt = -fight.round_cnt;
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [fight] }));
  game.stage.wait(1000);
  expect(game.texts).toContain('-1');
});

test('an army that comes back during its duel is not taken for the one that falls', () => {
  const game = demo.enter();
  watch(game);
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(right, [1, 3])] }));
  // Army 1 is reported anew at place 0 while its duel, which it is going to lose, still runs. The
  // end of that duel must not remove the newcomer.
  reinforce(game, { lf_marches: [march(1, left, 0)] });
  game.stage.wait(3000);
  expect(armies(game)).toEqual([1, 2, 3]);
  // Its id still works for the server: an explicit removal takes the army away, so only the
  // outcome of the old duel was ignored.
  game.server.push(new m_wars_march_down_toc({ ...city, del_list: [1] }));
  expect(armies(game)).toEqual([2, 3]);
});

test('armies walk where they are told, and nobody minds other cities', () => {
  const game = demo.enter();
  // Looks the army up anew each time, so the test doesn't depend on the field keeping the same
  // figure.
  watch(game);
  const second = () => armyOf(game, 2);
  const before = second().x;
  const update_list = [new p_war_pos({ troop_id: 2, end_pos: 3 })];
  // The later `city_id` overrides the one from `city`, so this message and the next concern city
  // 5, while the player watches city 4.
  game.server.push(new m_wars_march_pos_toc({ ...city, city_id: 5, update_list }));
  game.server.push(new m_wars_march_down_toc({ ...city, city_id: 5, del_list: [1] }));
  game.stage.wait(500);
  expect([second().x, armies(game).length]).toEqual([before, 3]);
  // The same update, now for the watched city, moves the army. That shows the earlier standstill
  // came from the city id and not from the update.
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
  // Answers with no messages, so no fight begins and the test can look at the request alone.
  game.server.answer(m_fight_start_tos, () => []);
  game.tapOn('观看战斗');
  const request = game.server.sent(m_fight_start_tos).at(-1)!;
  expect(request).toMatchObject({ match_type: city.war_type, target_id: city.city_id, target_args: [1] });
  expect(request.common_info).toMatchObject({ leftname: '军1', targetname: '军3' });
});

test('who watches his own army sees it against the city', () => {
  const game = demo.enter();
  watch(game);
  // The player's role id makes this army his own. It is otherwise built like the others, so the
  // different name in the request comes from the owner.
  const own = Object.assign(march(4, left, 2), { actor_id: DataCenter.myRoleID });
  reinforce(game, { lf_marches: [own] });
  game.server.push(new m_wars_march_fight_toc({ ...city, fight_list: [duel(left, [4, 3])] }));
  game.tap(armyOf(game, 3));
  game.server.answer(m_fight_start_tos, () => []);
  game.tapOn('观看战斗');
  const request = game.server.sent(m_fight_start_tos).at(-1)!;
  // The enemy in the duel is still 军3, but here the request names the city, as its row in the
  // configuration has it.
  expect(request.common_info.targetname).toBe(warCityRow(city.war_type, city.city_id)!.name);
});

test('before a city out of reach nobody chooses a team in vain; who joins his legion goes at once', () => {
  const game = demo.enter();
  const war = WarState.of(city.war_type);
  // This request makes the demo's wars between servers rest, as the player is in the national war.
  WarDataCenter.instance.m_war_fight_help_tos_req();
  WarDataCenter.instance.m_wars_team_info_tos_req(city.war_type);
  WarDataCenter.instance.m_wars_city_sm_list_tos_req(city.war_type);
  // The destructuring takes the first city that borders on none of the player's. The cities are
  // only known after the requests above, so it can't be picked earlier.
  const [{ city_id }] = [...war.cities.values()].filter((one) => !war.isNeighborCity(one.city_id)) as [WarCityVO];
  game.server.answer(m_wars_city_in_tos, () => []);
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id, war_type: city.war_type });
  // Taps the button and counts the open team lists: 0 means that the player was turned away before
  // he could choose.
  const send = () => {
    game.tap(game.findAll(WarFightDialog)[0].sendBtn);
    return game.findAll(WarTroopsListDialog).length;
  };
  // The entries are evaluated from left to right, so the message is looked for after the tap that
  // brings it up.
  expect([send(), game.texts.includes('不相邻的城池无法城战')]).toEqual([0, true]);
  // The city is as far away as before; only the attacking legion is now the player's, and that
  // alone opens the list of teams.
  game.server.push(new m_wars_camp_info_toc({ ...city, city_id, attack_family: DataCenter.myFamilyId }));
  expect(send()).toBe(1);
});

test('the battlefield explains itself', () => {
  const game = demo.enter();
  watch(game);
  game.tap(game.findAll(WarFightDialog)[0].helpbtn);
  // Joined into one string, as `toContain` finds part of a string but only whole entries of an
  // array.
  expect(game.texts.join()).toContain('三条战线');
});

test('when a team of the player falls, the way to revive it is pointed out', () => {
  const game = demo.enter();
  watch(game);
  // A team that falls in city 5 is no matter for the battlefield of city 4, so nothing is offered
  // yet.
  game.server.push(new m_wars_city_death_toc({ ...city, city_id: 5 }));
  expect(game.texts).not.toContain('可复活!');
  game.server.push(new m_wars_city_death_toc(city));
  expect(game.texts).toContain('可复活!');
  game.tap(game.findAll(WarFightDialog)[0].rebirthBtn);
  expect(game.texts).not.toContain('可复活!');

  // The offer goes away when the team has been revived elsewhere, or by the server.
  game.server.push(new m_wars_city_death_toc(city));
  // Reports the player's team 1 in this city with the given status. Five revivals are allowed, so
  // the default of 0 leaves all of them and 5 leaves none.
  const tell = (status: number, cur_revive_times = 0) => {
    const team = new p_war_my_team({ team_id: 1, hero_list: [1], city_id: city.city_id, status, cur_revive_times });
    game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams: [team], max_revive_times: 5 }));
  };
  // The offer has to survive a report that the team is still dead; only the next one, in which it
  // is idle, takes it away.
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
  // Opens the battlefield of a war, compares the name colours with the life bars, closes it again
  // and returns the colours of the left and the right name. The closing lets the next call find
  // its own dialog as the first.
  const colorsIn = (war_type: number, camp: Partial<m_wars_camp_info_toc>) => {
    game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: city.city_id, war_type });
    game.server.push(new m_wars_camp_info_toc({ war_type, city_id: city.city_id, ...camp }));
    const sides = { lf_marches: [march(1, left, 2)], rt_marches: [march(3, right, 3)] };
    game.server.push(new m_wars_march_list_toc({ war_type, city_id: city.city_id, type: MarchList.All, ...sides }));
    game.stage.wait(100);
    const { leftNameTxt, rightNameTxt, hpBox } = game.findAll(WarFightDialog)[0];
    const colors = [leftNameTxt.color, rightNameTxt.color];
    const isFriend = ({ hpImg }: WarRoleNameItem) => hpImg.skin === 'common/img_war_hp_2.png';
    // The items come in the order left, right, as the two names do, so both lists of friend or
    // enemy can be compared entry by entry.
    expect(game.findAll(WarRoleNameItem).map(isFriend)).toEqual(colors.map((color) => color === good));
    // The guards defend, so their bar has the defenders' colour.
    const { skin } = hpBox.getChildByName('bar') as Image;
    expect(skin).toBe(colors[1] === good ? 'common/bar.png' : 'common/bar_red.png');
    game.closeDialogs();
    return colors;
  };
  expect(colorsIn(conquest, { attack_family: ally })).toEqual([good, bad]);
  expect(colorsIn(conquest, { defend_family: ally })).toEqual([bad, good]);
  // The same ally attacks as in the first case, but in the national war he counts as an enemy, and
  // both colours change places.
  expect(colorsIn(national, { attack_family: ally })).toEqual([bad, good]);
});

test('whoever asks who holds a city finds all its defenders, in peace, too', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: 10, war_type: GameConst.MATCH_TYPE_WAR });
  game.stage.wait(500);
  const [battlefield] = game.findAll(WarFightDialog);
  // Cutting the word from a text such as 防守 10 leaves a blank and the number, and `Number` ignores
  // the blank.
  const count = Number(battlefield.rightNumTxt.text.replace('防守', ''));
  game.tap(battlefield.cityInfoBtn);
  // Keeps the next check from passing with a bare 0; a text that isn't a number gives NaN, which
  // fails here, too.
  expect(count).toBeGreaterThan(0);
  expect(game.texts).toContain(`防守方 ${count}`);
});

test('the home of the player’s legion is on his side', () => {
  const game = demo.enter();
  const { bornCityId: city_id } = WarState.of(GameConst.MATCH_TYPE_WAR);
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id, war_type: GameConst.MATCH_TYPE_WAR });
  game.stage.wait(500);
  // The test pushes no camp of its own, so the colour rests on what the demo server tells of this
  // city.
  expect(game.findAll(WarFightDialog)[0].rightNameTxt.color).toBe(textColor.goodOnNight);
});

test('where nothing happens, it tells what the player’s teams could do', () => {
  const game = demo.enter();
  const war = WarState.of(GameConst.MATCH_TYPE_WAR);
  const peaceful = [...war.cities.values()].filter(
    ({ status, isBorn }) => status === WarCodes.CITY_STATUS_NONE && !isBorn,
  );
  const others = peaceful.filter(({ isOurs }) => !isOurs);
  // Its parameter hides the `city` of the fixture. The dialogs are closed before the tip is
  // returned, so the next call can't find the text of the former city.
  const says = (city: WarCityVO) => {
    game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: city.city_id, war_type: GameConst.MATCH_TYPE_WAR });
    game.stage.wait(500);
    const tip = game.texts.find((text) => text.startsWith('此城暂无战事'));
    game.closeDialogs();
    return tip;
  };
  expect(says(peaceful.find(({ isOurs }) => isOurs)!)).toContain('派兵驻守');
  expect(says(others.find((city) => new CityOrders(city).reasonAgainstAttack() === '')!)).toContain('率先进攻');
  // Compared as a whole, unlike the two above: for a city out of reach nothing may follow the
  // plain sentence.
  expect(says(others.find(({ city_id }) => !war.isNeighborCity(city_id))!)).toBe('此城暂无战事');
});

test('it tells what is about to happen, and the server when the player leaves', () => {
  const game = demo.enter();
  watch(game);
  // Taken once, so that all the times below are measured from the same moment.
  const now = roleState.serverTimeSeconds;
  const says = (text: string) => expect(game.texts.join()).toContain(text);
  game.server.push(new m_wars_camp_info_toc({ ...city, declare_end_time: now + 60 }));
  says('后开始');
  game.server.push(new m_wars_camp_info_toc({ ...city, declare_end_time: now - 1 }));
  // No attackers are left by now, so the remaining twenty seconds are announced as a field without
  // attackers. With `lf_rest_num: 2` further down, the same end time reads as time left for the
  // attack.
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
  // Three attackers are already there, so the same horde is now announced as a further wave.
  game.server.push(new m_wars_camp_info_toc({ ...city, ...horde, lf_rest_num: 3, robot_end_time: now + 30 }));
  says('黄巾后续大军将在');
  // The horde was due thirty seconds ago and the declared attack is due in sixty, so the line has
  // to pass over the first and tell the second.
  game.server.push(
    new m_wars_camp_info_toc({ ...city, ...horde, robot_end_time: now - 30, declare_end_time: now + 60 }),
  );
  says('战斗将在');
  game.findAll(WarFightDialog)[0].close();
  expect(game.server.sent(m_wars_city_out_tos)).not.toEqual([]);
});

test('both sides are named and counted as they fought as long as their armies stand there, whoever has the city then', () => {
  const game = demo.enter();
  watch(game);
  game.server.push(new m_wars_camp_update_toc({ ...city, lf_rest_num: 2 }));
  const sides = () => {
    const [{ leftNameTxt, leftNumTxt, rightNameTxt, rightNumTxt }] = game.findAll(WarFightDialog);
    return [leftNameTxt, leftNumTxt, rightNameTxt, rightNumTxt].map(({ text }) => text);
  };
  // Kept as a whole, so that the next comparison covers both names and both numbers at once.
  const before = sides();
  // The camp now has another defender and ten men at rest, yet nothing may change while the three
  // armies are still on the field.
  game.server.push(new m_wars_camp_info_toc({ ...city, defend_family: DataCenter.myFamilyId, rt_rest_num: 10 }));
  game.stage.wait(1000);
  expect(sides()).toEqual(before);
  // A full list without armies clears the field, and only then do the names and numbers follow the
  // camp: no attackers and ten defenders.
  game.server.push(new m_wars_march_list_toc({ ...city, type: MarchList.All }));
  game.stage.wait(1000);
  expect(sides()).toEqual(['进攻部队', '进攻 0', expect.any(String), '防守 10']);
});

test('amid a fight one sees who comes next, and officers send their comrades there', () => {
  const game = demo.enter();
  watch(game);
  const now = roleState.serverTimeSeconds;
  game.server.push(new m_wars_camp_update_toc({ ...city, lf_rest_num: 2, rt_rest_num: 1 }));
  const walk = { role_id: 7, team_id: 1, to_city: city.city_id, start_time: now, family_id: 5 };
  // They are out of order on purpose of the check: the earliest arrival, after 5 seconds, goes to
  // city 1 and doesn't count, so the one after 12 seconds comes first and the one after 20 seconds
  // second.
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
  // One second has passed since the list was made, so 11 seconds are left; 12 is accepted as well,
  // as the clock counts whole seconds.
  expect(next()).toMatch(/^防守方援军 陆听澜 1[12] 秒后到达$/);
  // Thirteen seconds in all put the arrival after 12 seconds in the past, so the line moves on to
  // the one after 20.
  game.stage.wait(12_000);
  expect(next()).toContain('赵青锋');

  // Makes the city one of the player's legion before he taps the button that sends comrades there.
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
  // The very message that showed the name before is pushed again, so the closed battlefield is the
  // only difference.
  game.server.push(troops);
  game.stage.wait(100);
  expect(game.texts).not.toContain('关羽');
});

test('after a lost connection the field is looked at anew', () => {
  const game = demo.enter();
  watch(game);
  // Replaces the empty answer that `watch` has set. When the connection is back, the field asks to
  // enter the city again, and this full list must take the place of the three old armies.
  game.server.answer(m_wars_city_in_tos, () => {
    return new m_wars_march_list_toc({ ...city, type: MarchList.All, lf_marches: [march(7, left, 1)] });
  });
  game.raise(ModuleCommand.RECONNECT_SUCCESS);
  expect(armies(game)).toEqual([7]);
});

test('numbers and the sign of victory show one after the other', () => {
  const game = demo.enter();
  watch(game);
  const [army, enemy] = game.findAll(ArmyItem);
  const losses = () => game.texts.filter((text) => /^-\d/.test(text)).length;
  const signs = () => game.findAll(Image).filter(({ skin }) => skin === 'warFight/img_win.png').length;
  // Two losses and a victory come within 100 ms. At 200 ms only one number may be seen and no
  // sign; at 1100 ms both numbers are gone and the sign is there.
  army.suffer({ value: -500, hpRate: 50 }, enemy);
  game.stage.wait(100);
  army.suffer({ value: -500, hpRate: 40 }, enemy);
  army.showVictory();
  game.stage.wait(100);
  expect([losses(), signs()]).toEqual([1, 0]);
  game.stage.wait(900);
  expect([losses(), signs()]).toEqual([0, 1]);
});

test('what an army says can be read at the edge of the screen, and hides nobody who stands behind', () => {
  const game = demo.enter();
  watch(game);
  reinforce(game, { lf_marches: [march(4, left, 1, 1)] });
  game.stage.wait(500);
  const [speaker, behind] = [2, 4].map((id) => armyOf(game, id));
  // Its right edge is at -600 + 640 = 40 beyond the speaker, too near for words that start at him
  // and run to the right.
  const seen = new Rectangle(speaker.x - 600, 0, 640, 1000);
  const say = () => speaker.say('稳住，援军将至。', seen, game.findAll(ArmyItem));
  expect(say()).toBe(false);
  // Moves the army behind out of the way of the words; `say` then returns true, where it refused
  // before.
  behind.x -= 300;
  expect(say()).toBe(true);
  const [bubble] = game.findAll(WarBubbleView);
  // The bubble's place is relative to the speaker, so his own x has to be added before it is
  // compared with the edge.
  expect(speaker.x + bubble.x + bubble.width).toBeLessThan(seen.right);
});

test('a staged battle rests while the guide speaks, and ends with the city taken', () => {
  const game = demo.enter();
  const stops: number[] = [];
  const onStop = (stop: number) => stops.push(stop);
  // The array collects the stops and also serves as the listener's owner, so the removal at the
  // end has to name the same array and the same function.
  DispatchManager.addEventListener(ModuleCommand.WAR_GUIDE_STOP, stops, onStop);
  GuideMgr.ins.curGuideId = GuideConst.warId;
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { ...city, isStaged: true });
  game.raise(ModuleCommand.WAR_START_GUIDE, 0);
  game.stage.wait(1500);
  // The staged battle can be started again from the beginning.
  game.raise(ModuleCommand.WAR_START_GUIDE, 0);
  for (let stop = 1; stop <= 4; stop++) {
    // Waits second by second until the next stop is reported, for two minutes at most. If none
    // comes, the loop ends and the length check below fails instead of the test hanging.
    for (let second = 0; second < 120 && stops.length < stop; second++) {
      game.stage.wait(1000);
      // Moves the server's clock along with the stage, as times in the battle are measured by it.
      DataCenter.serverTimeSeconds++;
    }
    expect(stops).toHaveLength(stop);
    if (stop === 1) expect(game.texts).toEqual(expect.arrayContaining(['进攻 9', '防守 16', GuideConst.warLeftName]));
    // Looks up the first fighter of an army among the configured heroes, as an unknown type would
    // have no figure to show.
    const hasFigure = ({ info }: ArmyItem) => ConfigManager.cfg_hero_baseCache.has(info.fighter_list[0].type_id);
    expect(game.findAll(ArmyItem).every(hasFigure)).toBe(true);
    // The battle rests at each stop until this is raised. After the fourth there is nothing more
    // to go on to.
    if (stop < 4) game.raise(ModuleCommand.WAR_NEXT_GUIDE, null);
  }
  expect(game.texts).toEqual(expect.arrayContaining(['进攻 3', '防守 0']));
  // The staged battle runs without the server, so the player must not be reported as having
  // entered the city.
  expect(game.server.sent(m_wars_city_in_tos)).toEqual([]);
  DispatchManager.removeEventListener(ModuleCommand.WAR_GUIDE_STOP, stops, onStop);
  GuideMgr.ins.curGuideId = 0;
});

test('who leaves the tutorial before its battle sees only how that ends', () => {
  const game = demo.enter();
  GuideMgr.ins.curGuideId = GuideConst.warId;
  GuideConst.setWarType();
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { ...city, isStaged: true });
  // The guide that is skipped has to be the current one, so the id moves on from the battle's
  // guide before `endGuide` is called.
  GuideMgr.ins.curGuideId = GuideConst.warOpenUIid;
  GuideMgr.ins.endGuide(GuideConst.warOpenUIid, GuideEnd.Skipped);
  game.stage.wait(6000);
  // Six seconds later the result is shown once, and no army has been put on the field.
  expect([game.findAll(WarEndDialog).length, game.findAll(ArmyItem).length]).toEqual([1, 0]);
  GuideMgr.ins.curGuideId = 0;
});

test('the way into the chat leaves room for the armies, and goes back to its place from the battlefield', () => {
  const game = demo.enter();
  game.openCity();
  const [chat] = game.findAll(MenuChatView);
  // The same view is measured throughout, so this place serves for both comparisons: away from it
  // by more than its own height during the siege, and exactly on it afterwards.
  const usual = chat.y;
  watch(game);
  game.stage.wait(500);
  expect(chat.y).toBeGreaterThan(usual + chat.height);
  game.closeDialogs();
  game.openCity();
  expect(chat.y).toBe(usual);
});
