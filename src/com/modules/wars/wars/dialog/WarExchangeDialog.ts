/*
 * Puts two teams on one board, where heroes change places until the player saves or leaves.
 * `shown` decides which teams these are. `Refresh` and `turnTo` change it, and `layOut` then hands
 * the board both the heroes known from the server and the arrangement to display. `save` sends the
 * arrangement and keeps a copy in `sent`. From then until an answer, a refusal or a closed socket,
 * `isSaving` lets that copy count as saved.
 */
import { placeCount } from '#core/constants/lineUpPlaces';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { newsOfSpendings } from '#core/net/Spendings';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import type { ComboBox } from '#engine/ui/ComboBox';
import type { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { question } from '#modules/heroes/lineUp/LineUpDialog';
import { presentHeroes, TeamBoard } from '#modules/heroes/lineUp/TeamBoard';
import { SocketCommand } from '#modules/SocketCommand';
import { WarExchangeDialogUI } from '#res/war/WarExchangeDialogUI';
import { numberedParts } from '#ui/controls/numberedParts';
import { awaitAnswer } from '#ui/dialogs/awaitAnswer';
import { askToSave, type Unsaved } from '#ui/dialogs/unsaved';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { addTeam, editTeam, tellIfAway } from '../editTeam.ts';
import { tellIfHosted } from '../obstacles.ts';
import { WarCodes } from '../WarCodes.ts';
import { WarState } from '../WarState.ts';
import { freeStates, mostTeams, type WarTeams } from '../WarTeams.ts';
import type { p_war_my_team } from '../warsMessages.ts';

const { ROLE_TEAM_OP_EX, ROLE_TEAM_OP_MDO } = WarCodes;
const hint = '拖动武将可调整站位，两队武将可互换';
const isIdle = ({ status }: p_war_my_team) => freeStates.includes(status);

/** Shows two of the player's teams in a war. He can move heroes within them or between them, and then save. */
export class WarExchangeDialog extends WarExchangeDialogUI {
  private warType!: number;
  private board!: TeamBoard;
  /** The ids of both teams; 0 for none. */
  private shown!: number[];
  private pickers!: readonly ComboBox[];
  /** The heroes of both teams as last sent to the server, which may not have answered yet. */
  private sent: readonly (readonly number[])[] = [];
  /** Whether that answer is still to come. */
  private isSaving = false;

  protected override initUI(): void {
    const heads = numberedParts<HeroHeadItem>(this, 'hero', 2 * placeCount);
    // With no team on either side, the first `Refresh` fills both from the idle teams.
    this.shown = [0, 0];
    this.pickers = [this.teamA, this.teamB];
    this.board = new TeamBoard(this, [this.powerATxt, this.powerBTxt], () => {
      for (const head of heads) if (head.heroInfo) head.setName(head.heroInfo.type_id);
    });
    this.timer.loop(1000, this, this.showPause);
  }

  protected override addClick(): void {
    for (const [side, picker] of this.pickers.entries()) picker.on(EventType.CHANGE, this, () => this.pick(side));
    this.addOnClick(this, this.saveBtn, this.save);
    this.addOnClick(this, this.lineUpBtn, () => {
      // `editTeam` is given a place in the list, not an id. If the first side is empty,
      // `findIndex` yields -1, which becomes the first place.
      const place = this.teams.list.findIndex(({ team_id }) => team_id === this.shown[0]);
      editTeam(this.warType, Math.max(0, place));
    });
  }

  protected override addEvent(): void {
    // A refusal or a lost connection must end the wait too. Otherwise `isSaving` would stay true,
    // and moves that were never stored would not count as unsaved.
    for (const end of [SocketCommand.WARS_TEAM_OP, newsOfSpendings.refusal, ModuleCommand.SOCKET_CLOSED]) {
      this.addEventListener(end, this, () => {
        this.isSaving = false;
      });
    }
  }

  override onOpen(warType: number): void {
    this.warType = warType;
    WarDataCenter.instance.m_wars_team_info_tos_req(WarState.of(warType).type.teamsOf);
    this.Refresh();
  }

  private get teams(): WarTeams {
    return WarState.of(this.warType).teams;
  }

  private get savedHeroes(): readonly (readonly number[])[] {
    return this.shown.map((teamId) => presentHeroes(this.teams.find(teamId)?.hero_list ?? []));
  }

  /** Takes news of the teams. The player's unsaved moves stay, unless the server has changed the heroes of a team. */
  protected override Refresh(): void {
    const { board, shown, teams } = this;
    for (const [side, teamId] of shown.entries()) {
      // Searched anew for each side, because `shown` changes within the loop: with idle teams 11
      // and 12 and both sides empty, the first side takes 11 and the second 12. A shown team that
      // still exists keeps its side, even if it is no longer idle.
      const free = teams.list.find((team) => isIdle(team) && !shown.includes(team.team_id));
      if (!teams.find(teamId)) shown[side] = free?.team_id ?? 0;
    }
    const saved = this.savedHeroes;
    // Heroes are expected if they match what the board last had as saved, or what was last sent.
    // Then the player's arrangement of that side stays; otherwise the server's heroes replace it.
    const isExpected = (heroes: readonly number[], side: number) =>
      [board.saved[side], this.sent[side]].some((known) => String(known) === String(heroes));
    const arranged = saved.map((heroes, side) => (isExpected(heroes, side) ? board.teams[side] : heroes));
    const heroes = arranged.flat().filter((heroId) => heroId > 0);
    // Mixing both sources can double a hero. Say 5 was moved from the first team to the second,
    // unsaved, and the server now reports the first as 5 and 9: 5 would stand on both sides. In
    // that case the moves on both sides are dropped.
    const isAnyTwice = new Set(heroes).size < heroes.length;
    this.layOut(isAnyTwice ? saved : arranged);
  }

  /**
   * Without an argument the saved heroes are displayed, which discards unsaved moves.
   */
  private layOut(arranged = this.savedHeroes): void {
    const { board, shown, teams, warType } = this;
    board.show(this.savedHeroes, arranged);
    this.powerATxt.visible = shown[0] > 0;
    this.powerBTxt.visible = shown[1] > 0;
    for (const [side, text] of [this.descA, this.descB].entries()) {
      text.innerHTML = WarDataCenter.instance.troopsStatusDesc(teams.find(shown[side]), warType);
      this.fillPicker(side);
    }
    this.showPause();
  }

  // ---- which teams ----

  /** The teams that can be chosen on one side; null stands for a new team. */
  private choicesOf(side: number): (p_war_my_team | null)[] {
    const { list } = this.teams;
    // `1 - side` is the opposite side. Its team is left out, so that the same team can't be chosen
    // on both.
    const choices = list.filter(({ team_id }) => team_id !== this.shown[1 - side]);
    return list.length < mostTeams ? [...choices, null] : choices;
  }

  private fillPicker(side: number): void {
    const picker = this.pickers[side];
    const choices = this.choicesOf(side);
    const nameOf = (team: p_war_my_team) => this.teams.nameOf(team.team_id) + (isIdle(team) ? '' : '（出征）');
    // The labels follow the order of `choicesOf`, since `pick` uses the selected index to look up
    // the team there.
    picker.labels = choices.map((team) => (team ? nameOf(team) : '＋ 新队伍')).join();
    picker.selectedIndex = choices.findIndex((team) => team?.team_id === this.shown[side]);
    picker.label = picker.selectedLabel || '选择队伍';
  }

  private pick(side: number): void {
    const team = this.choicesOf(side)[this.pickers[side].selectedIndex];
    // `undefined` means that nothing is selected, while `null` is the entry for a new team and
    // passes this check. Selecting the team already shown does nothing.
    if (team === undefined || team?.team_id === this.shown[side]) return;
    if (!team) addTeam(this.warType, this.teams.list.length);
    else if (!tellIfAway(team)) this.turnTo(side, team);
    // Sets the picker back to the team in `shown`. That matters when the side has not changed: the
    // chosen team is away, a new one is being added, or the question about unsaved moves is still
    // open.
    this.fillPicker(side);
  }

  /** Shows another team on one side. Unsaved moves concern both shown teams, so the player is asked first. */
  private turnTo(side: number, { team_id }: p_war_my_team): void {
    const turn = () => {
      this.shown[side] = team_id;
      // What was sent belonged to the former pair of teams and must not be compared with the new
      // one.
      this.sent = [];
      this.layOut();
    };
    const save = () => {
      this.save();
      // `save` may return without sending anything. The other team appears only once the answer
      // has come, because `save` reads the ids from `shown` and `layOut` would replace the
      // arrangement.
      if (this.isSaving) awaitAnswer(this, SocketCommand.WARS_TEAM_OP, turn);
    };
    if (this.unsaved) askToSave({ question, save, undo: turn });
    else turn();
  }

  /** After an exchange between teams in different cities, the next one has to wait: shows for how long. */
  private showPause(): void {
    const [left, right] = this.shown.map((teamId) => this.teams.find(teamId));
    const pause = secondsUntil(this.teams.lineup_cd_time);
    // The pause matters only with a team on both sides and in different cities: teams in cities 3
    // and 5 with 90 seconds left show the countdown, two teams in city 3 the usual hint. The timer
    // from `initUI` repeats this every second.
    const isPaused = left && right && left.city_id !== right.city_id && pause > 0;
    this.hintTxt.text = isPaused ? `布阵冷却 ${DateUtil.GetMS(pause)}` : hint;
  }

  // ---- saving ----

  private save(): void {
    const { board, shown, warType } = this;
    if (tellIfHosted(warType)) return;
    const { teamsOf } = WarState.of(warType).type;
    // Drops empty sides, so `first` may come from the second one: with `shown` at 0 and 12,
    // `first` is team 12 and `second` is undefined, and the request for a single team is sent.
    const [first, second] = shown.flatMap((id, side) => (id > 0 ? { id, heroes: board.teams[side] } : []));
    if (!first || !board.isEdited) {
      TipsUtil.showTips('没有改变部队');
      return;
    }
    // Copied, because the player can go on moving heroes while the answer is pending, and `sent`
    // must keep what was really sent.
    this.sent = board.teams.map((heroes) => [...heroes]);
    this.isSaving = true;
    const { instance: war } = WarDataCenter;
    if (second) war.m_wars_team_op_tos_req(teamsOf, ROLE_TEAM_OP_EX, first.heroes, first.id, second.heroes, second.id);
    else war.m_wars_team_op_tos_req(teamsOf, ROLE_TEAM_OP_MDO, first.heroes, first.id);
  }

  override get unsaved(): Unsaved | null {
    const { board, isSaving, sent } = this;
    // Moves on their way to the server need no question. One more move after that makes the board
    // differ from `sent`, and the arrangement counts as unsaved again.
    const isSent = isSaving && String(board.teams) === String(sent);
    return board.isEdited && !isSent ? { question: '返回将不保存本次调整，是否返回?' } : null;
  }
}
