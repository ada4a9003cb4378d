/*
 * Plays the national war's team dialogs from end to end: a test taps on what the screen shows,
 * then checks the texts, the open dialogs and the teams in WarDataCenter. Each test enters the
 * game through enterAtHome(). Where a test needs another situation, it changes the armies of
 * warriorOf(), which stand for the server's side, refuses an answer or cuts the line. The order of
 * these steps matters, as the client only learns of such a change with the next answer. Items and
 * cards are looked up anew for each tap, since lists are drawn again after a change.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { warriorOf } from '#demo/world/wars/warriors';
import { Handler } from '#engine/core/Handler';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { LineUpHeroSelectItem } from '#modules/heroes/lineUp/view/LineUpHeroSelectItem';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { arrive } from '#test/fakes/fakeContent';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { WarExchangeDialog } from '../wars/dialog/WarExchangeDialog.ts';
import { addTeam } from '../wars/editTeam.ts';
import { WarTeamView } from '../wars/view/WarTeamView.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import { m_wars_team_op_tos, type p_war_my_team } from '../wars/warsMessages.ts';
import { WarAssembleLineUpDialog } from './dialog/WarAssembleLineUpDialog.ts';
import { WarAutoDialog } from './dialog/WarAutoDialog.ts';
import { WarAutoLineUpDialog } from './dialog/WarAutoLineUpDialog.ts';
import { WarAutoSetCityDialog2 } from './dialog/WarAutoSetCityDialog2.ts';
import { useNationalWar } from './hosting.fixture.ts';
import { WarAutoTeamItem2 } from './view/WarAutoTeamItem2.ts';
import { EWarAutoSetCityItemType, WarAutoDataCenter } from './WarAutoDataCenter.ts';

const { enterAtHome } = useNationalWar();
const { MATCH_TYPE_WAR: national } = GameConst;
const hosting = () => WarAutoDataCenter.instance;
const cityName = (cityId: number) => WarState.of(national).type.cityCfg.get(cityId)!.name;

test('whoever leaves a team’s orders without saving is asked about what he has changed', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  const team = WarDataCenter.instance.my_teams.at(-1)!.team_id;
  const orders = () => hosting().getAutoTeamData(team).city_list.slice(0, 3);
  const [first, second, third] = hosting().getWarAutoCityList(EWarAutoSetCityItemType.attack) as number[];
  // Puts the third city into the first place, then leaves by the cross instead of saving, which
  // brings up the question that the test answers.
  const order = () => {
    game.tapOn('策略·攻');
    game.tapOn('级别1');
    game.tapOn(cityName(third));
    game.tapOn('确 定');
    game.tap(game.findAll(WarAutoSetCityDialog2)[0].closeBtn);
    game.stage.wait(1000);
  };
  order();
  game.tapOn('不保存');
  expect(orders()).toEqual([first, second, third]);
  order();
  game.tapOn('保 存');
  // A city stands in one place only. From [first, second, third], the third city moves to place 1
  // and replaces the first one there, and its old place becomes free: [third, second, 0].
  expect(orders()).toEqual([third, second, 0]);
});

test('who has no team yet founds his first one at once', () => {
  const game = enterAtHome();
  // Has to happen before the dialog opens, so that the client finds no team.
  warriorOf(game.player).nation.teams.armies.length = 0;
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tapOn('确 定');
  expect(WarDataCenter.instance.my_teams).toHaveLength(1);
  expect(BaseDialog.getTopShowDialog()).toBeInstanceOf(WarAutoDialog);
});

test('whoever dissolves a team as the line breaks isn’t asked once more whether to do so', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tap(game.findAll(WarAutoTeamItem2)[2].btnDel);
  // The team is gone by the time the player is back. The item's question holds only as long as its
  // team can be found, so it must not be put again.
  game.cutLineDuring(() => game.tapOn('确 认'));
  expect(WarDataCenter.instance.my_teams).toHaveLength(2);
  expect(game.findAll(AlertDialog)).toEqual([]);
});

test('the editor of a team that was saved as the line broke closes when the player is back', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tap(game.findAll(WarAutoTeamItem2)[1]);
  const [first, second, ...others] = WarDataCenter.instance.my_teams[1].hero_list;
  const cardOf = (heroId?: number) =>
    game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero?.hero_id === heroId);
  // Exchanges the two heroes.
  for (const heroId of [first, second, second, first]) {
    // The first two taps take both heroes out and free places 1 and 2. The next two fill these
    // places in the order of the taps, so second comes before first, while the others stay where
    // they are.
    game.tap(cardOf(heroId));
    // The question is answered only where it appears, as not every tap has to raise it.
    if (game.texts.includes('继续上阵')) game.tapOn('继续上阵');
  }
  game.cutLineDuring(() => game.tapOn('确 定'));
  expect(WarDataCenter.instance.my_teams[1].hero_list).toEqual([second, first, ...others]);
  expect(game.texts).not.toContain('网络不给力，刚才的操作可能未生效');
  expect(game.findAll(WarAutoLineUpDialog)).toEqual([]);
});

test('the editor goes from team to team, and only the answer to its own order closes it', () => {
  const game = enterAtHome();
  const war = WarDataCenter.instance;
  const cardOf = (heroId: number) =>
    game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero?.hero_id === heroId);
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  const [first, second] = war.my_teams as [p_war_my_team, p_war_my_team];
  // The player has three teams, so the item at index 3 is the place for a new one. There, the
  // heroes of all three teams count as taken.
  game.tap(game.findAll(WarAutoTeamItem2)[3]);
  game.tap(cardOf(first.hero_list[0]));
  expect(game.texts).toContain('该武将在队伍一中');

  game.tapOn('队伍二');
  const before = second.hero_list;
  // A hero of no team at all: any other would be refused with the name of his team.
  const recruit = HeroDataCenter.instance.hero_list.find(({ hero_id }) =>
    war.my_teams.every(({ hero_list }) => !hero_list.includes(hero_id)),
  )!.hero_id;
  // Taking out the first hero frees his place for the recruit, which is why the saved list is the
  // recruit followed by before.slice(1).
  game.tap(cardOf(before[0]));
  game.tap(cardOf(recruit));
  game.tapOn('继续上阵');
  // This answer brings the teams as well, but it isn't the answer to the save, so the editor must
  // not take it for one.
  war.m_wars_team_info_tos_req(national);
  game.tapOn('确 定');
  expect(war.my_teams[1].hero_list).toEqual([recruit, ...before.slice(1)]);
  expect(game.findAll(LineUpHeroSelectItem)).toEqual([]);
  // An editor opened after the save has to stay open: nothing left over from the earlier order may
  // close it.
  game.tap(game.findAll(WarAutoTeamItem2)[0]);
  expect(game.findAll(LineUpHeroSelectItem)).not.toEqual([]);
});

test('a team that is saved on the way to another one, and refused, still stands as the player has arranged it', () => {
  const game = enterAtHome();
  // The shown change in power serves as a fingerprint of the arrangement: the same text before and
  // after means that the draft has survived.
  const change = () => game.findAll(WarAutoLineUpDialog)[0].powerChangeTxt.text;
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tap(game.findAll(WarAutoTeamItem2)[3]);
  game.tapOn('队伍二');
  const teams = WarDataCenter.instance.my_teams;
  const isFree = ({ hero_id }: p_hero) => teams.every(({ hero_list }) => !hero_list.includes(hero_id));
  // The order counts: the team's first hero leaves before the free one is tapped, who then takes
  // his place.
  for (const heroId of [teams[1].hero_list[0], HeroDataCenter.instance.hero_list.find(isFree)?.hero_id]) {
    game.tap(game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero?.hero_id === heroId));
  }
  game.tapOn('继续上阵');
  const arranged = change();
  expect(arranged).not.toBe('');
  // From here on the save is refused, so the way to team one and back can't have stored the
  // arrangement.
  game.server.answer(m_wars_team_op_tos, () => new m_common_error_toc({ err_msg: '只能调整驻守状态下的部队' }));
  for (const text of ['队伍一', '保 存', '队伍二']) game.tapOn(text);
  expect(change()).toBe(arranged);
});

test('a hero whom another team has taken since his own was refused no longer stands in that', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tap(game.findAll(WarAutoTeamItem2)[1]);
  const teams = WarDataCenter.instance.my_teams;
  const isFree = ({ hero_id }: p_hero) => teams.every(({ hero_list }) => !hero_list.includes(hero_id));
  const recruit = HeroDataCenter.instance.hero_list.find(isFree)!.hero_id;
  const tapOnCard = (heroId: number) =>
    game.tap(game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero?.hero_id === heroId));
  const recruitFor = (team: p_war_my_team) => {
    tapOnCard(team.hero_list[0]);
    tapOnCard(recruit);
    game.tapOn('继续上阵');
  };
  const [, army] = warriorOf(game.player).nation.teams.armies;
  recruitFor(teams[1]);
  // Makes the server refuse the save that follows, so the recruit stays in the draft of team two
  // without belonging to it.
  army.status = WarCodes.WAR_TEAM_STATUS_FIGHT;
  for (const text of ['队伍一', '保 存']) game.tapOn(text);
  // Idle again before the player returns, as the tab of a fighting team leads nowhere.
  army.status = WarCodes.WAR_TEAM_STATUS_IDLE;
  // The editor now shows team one, where the recruit is still free, because team two never got
  // him. This time the save succeeds.
  recruitFor(teams[0]);
  for (const text of ['队伍二', '保 存']) game.tapOn(text);
  // If he still stood in the draft of team two, this tap would take him out. The refusal shows
  // that updateHeroes() has removed him.
  tapOnCard(recruit);
  expect(game.texts).toContain('该武将在队伍一中');
});

test('a new team that is saved on the way to another one has its tab', () => {
  const game = enterAtHome();
  // Leaves two teams, so the item at index 2 is the place for a new one.
  warriorOf(game.player).nation.teams.armies.pop();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tap(game.findAll(WarAutoTeamItem2)[2]);
  for (const text of ['一键上阵', '继续上阵', '队伍一', '保 存']) game.tapOn(text);
  expect(WarDataCenter.instance.my_teams).toHaveLength(3);
  expect(game.texts).toEqual(expect.arrayContaining(['队伍三', '＋新队']));
});

test('a team that fights is left alone by those who want to arrange it', () => {
  const game = enterAtHome();
  const { armies } = warriorOf(game.player).nation.teams;
  armies[0].status = WarCodes.WAR_TEAM_STATUS_FIGHT;
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  game.tap(game.findAll(WarAutoTeamItem2)[0]);
  expect(game.texts).toContain('只能调整驻守状态下的部队');
  expect(game.findAll(WarAutoLineUpDialog)).toEqual([]);
  // The tabs in another team's editor don't lead there either.
  game.tap(game.findAll(WarAutoTeamItem2)[1]);
  game.tapOn('队伍一');
  // Line-up types count up from LINE_UP_WAR_AUTO for team one, so + 1 means that the editor has
  // stayed with team two.
  expect(game.findAll(WarAutoLineUpDialog)[0].lineUpType).toBe(HeroDataCenter.LINE_UP_WAR_AUTO + 1);
});

test('a team can be disbanded, but not while others lead it', () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.OPEN_WAR_AUTO_DIALOG);
  const { my_teams: before } = WarDataCenter.instance;
  // A function, because the item at index 0 shows another team once the first is gone.
  const cross = () => game.findAll(WarAutoTeamItem2)[0].btnDel;
  const { war, teams } = warriorOf(game.player).nation;
  const [army] = teams.armies;
  game.tap(cross());
  game.tapOn('确 认');
  const { my_teams: left } = WarDataCenter.instance;
  expect(left).toEqual(before.slice(1));
  // The team no longer holds its city either.
  expect([...war.armies.values()]).not.toContain(army);
  hosting().is_server_auto = true;
  game.tap(cross());
  expect(game.texts).toContain('托管中不可操作！');
});

test('while others lead the teams, no way leads to their heroes', async () => {
  const game = enterAtHome();
  game.raise(ModuleCommand.WAR_EXCHANGE_DIALOG, national);
  hosting().is_server_auto = true;
  addTeam(national, WarDataCenter.instance.my_teams.length);
  game.tap(game.findAll(WarExchangeDialog)[0].lineUpBtn);
  game.tap(game.findAll(WarExchangeDialog)[0].saveBtn);
  expect(game.texts).toContain('托管中不可操作！');
  // The second text would mean that the save button had got as far as comparing the teams, past
  // the check for hosting.
  expect([game.findAll(WarAutoLineUpDialog).length, game.texts.includes('没有改变部队')]).toEqual([0, false]);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_WAR_WORLD_SCENE_DIALOG);
  await arrive(game.stage);
  // Set only now, as the map has just asked the server, which leads no teams.
  hosting().is_server_auto = true;
  game.tap(game.findAll(WarTeamView)[0].exchangeBtn);
  expect(game.findAll(WarExchangeDialog)).toHaveLength(0);
});

test('the places of a rally are arranged one after the other, and nobody takes two of them', () => {
  const game = enterAtHome();
  const war = WarDataCenter.instance;
  // The rally's dialog is opened directly here, so the test asks for the teams itself and waits
  // for them.
  war.m_wars_team_info_tos_req(national);
  game.stage.wait(100);
  const [team] = war.my_teams;
  const { LINE_UP_WAR_ATK: first } = HeroDataCenter;
  // The player's first team takes the first place of the rally, so its heroes are no longer free
  // for the second.
  war.my_assemble_teams.set(first, team);
  const arranged = vi.fn();
  game.raise(ModuleCommand.OPEN_WAR_ASSEMBLE_LINE_UP_DIALOG, [first + 1, Handler.create(null, arranged)]);
  expect(game.texts).toEqual(expect.arrayContaining(['队伍一', '＋新队']));
  const isReady = () => !game.findAll(WarAssembleLineUpDialog)[0].btnOk.gray;
  expect(isReady()).toBe(false);
  // The button is gray but still takes the tap, to say what is missing.
  game.tapOn('确 定');
  expect(game.texts).toContain('至少上阵一个我方武将');
  game.tapOn('一键上阵');
  // Filling all places at once can raise the question several times.
  while (game.texts.includes('继续上阵')) game.tapOn('继续上阵');
  expect(isReady()).toBe(true);
  game.tapOn('确 定');
  const [lineUp, heroes] = arranged.mock.lastCall!;
  expect(lineUp).toBe(first + 1);
  expect(heroes.filter((heroId: number) => team.hero_list.includes(heroId))).toEqual([]);
  expect(game.findAll(LineUpHeroSelectItem)).toEqual([]);
});
