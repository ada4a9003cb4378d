/*
 * Draws a team's room from a p_fb_team and turns taps into requests sent through
 * CrossTeamDataCenter. The kept team is replaced when UPDATE_BOSS_TEAM brings a newer one, and
 * Refresh then draws the whole room from it; after a refused request the same Refresh restores the
 * old state. Starting a fight passes the line-up check first, then tryFight and fight, which may
 * refuse or ask the player, and ends in startFight.
 */
import { preloadPlace } from '#battle/preloadFight';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { LayerManager } from '#core/LayerManager';
import { doings } from '#core/net/Doings';
import { onceHeard } from '#core/net/onceHeard';
import { roleState, secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { engine } from '#engine/Engine';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { CheckLineUpInitialHero } from '#modules/heroes/lineUp/readiness';
import { FriendDataCenter } from '#modules/people/friend/FriendDataCenter';
import { SocketCommand } from '#modules/SocketCommand';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { CrossTeamCreateTeamUI } from '#res/crossTeam/CrossTeamCreateTeamUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { AutoStart } from '../AutoStart.ts';
import {
  Attend,
  assisting,
  CrossTeamDataCenter,
  JoinLimit,
  MemberStatus,
  Operation,
  placeNames,
  placesOfTeam,
  type TeamBoss,
} from '../CrossTeamDataCenter.ts';
import type { p_fb_team, p_team_role } from '../crossTeamMessages.ts';
import { bonusOf, isTired, placesOf, whyStillAssisting } from '../TeamRoom.ts';
import type { TeamMemberView } from '../view/TeamMemberView.ts';

const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: matchType } = GameConst;
const { CROSS_TEAM } = PanelEventConstants;
const inviteAllRestMs = 10_000;

const teamBoss = () => CrossTeamDataCenter.instance;

/** The room of a team before its fight. Its leader says who may come, who fights when, and when it begins. */
export class CrossTeamCreateTeamDialog extends CrossTeamCreateTeamUI {
  /**
   * Replaced as a whole by onTeam. Callbacks must read it through this.team when they run, or they
   * would act on an outdated team.
   */
  private team!: p_fb_team;
  /**
   * Looked up once, from the first team. It stays right because onTeam refuses teams of another
   * boss; it is undefined if the config has no such boss.
   */
  private boss!: TeamBoss | undefined;
  private places!: readonly TeamMemberView[];
  private autoStart!: AutoStart;
  /** The place whose member shall fight at another time, while the player chooses when. */
  private movedPlace = -1;

  /**
   * Has to run before initUI, which takes the title and the power labels from the boss.
   */
  protected override initData(team: p_fb_team): void {
    this.team = team;
    this.boss = ConfigManager.cfg_team_bossCache.get(team.fb_id);
    this.panelBgURL = UrlConfig.getResUIUrl('crossTeam', 'a5.jpg');
  }

  protected override initUI(): void {
    this.places = [this.place1, this.place2, this.place3];
    for (const [place, view] of this.places.entries()) {
      view.onInvite = () => this.invite();
      // The role is looked up at the moment of the tap, so after a change of order the one now
      // standing in this place is removed.
      view.onRemove = () => this.attend(Attend.Remove, placesOf(this.team)[place]);
      view.onOrder = () => this.offerPlaces(place);
    }
    this.topIns.setTitle(this.boss?.name ?? '');
    // One label for each entry of need_powers, in the same order: limitPower and Refresh use the
    // box's index directly on that list.
    this.combo1.labels = this.powers.map((power) => CrossTeamDataCenter.getPowerStr(power)).join(',');
    // AutoStart gets the team through a function, as the object held now is replaced by later
    // updates. It hands its countdown text back through the second callback.
    this.autoStart = new AutoStart(
      this.timer,
      () => this.team,
      (text) => {
        this.downtext.text = text;
      },
    );
    this.orderBox.visible = false;
  }

  protected override addEvent(): void {
    const command = ModuleCommand;
    this.addEventListener(command.UPDATE_BOSS_TEAM, this, this.onTeam);
    this.addEventListener(command.UPDATE_AUTO_FIGHT_TIME, this, () => this.autoStart.restart());
    // A tap ticks a box at once: a refusal has to take the tick back.
    this.addEventListener(SocketCommand.COMMON_ERROR, this, this.Refresh);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    this.addOnClick(this, this.btnstart, () => CheckLineUpInitialHero(matchType, () => this.tryFight(), this));
    this.addOnClick(this, this.btnexit, () => {
      // Leaving names the player himself as the target. The boss screen is opened at once, without
      // waiting for the answer.
      this.attend(Attend.Leave, roleState.myRoleID);
      this.dispatchEvent(command.OPEN_CROSSTEAM_DIALOG);
    });
    this.addOnClick(this, this.btnbz, () => TipsUtil.openHeroLineUpDialog(matchType));
    this.addOnClick(this, this.btninvite, this.inviteAll);
    this.addOnClick(this, this.btnadd, () => TipsUtil.ShowPathTypeIdToTips(ItemConst.JINGLI));
    this.addOnClick(this, this.btnjiacheng, () => {
      this.dispatchEvent(command.OPEN_CROSS_PROPERTY_ADD_DIALOG, bonusOf(this.team));
    });
    this.addOnClick(this, this.btnshouce, () => this.dispatchEvent(command.OPEN_CROSS_BOOK_DIALOG, this.team.fb_id));
    this.addOnClick(this, this.btnjrsh, () => teamBoss().m_team_boss_operate_tos(Operation.Gains));
    // When the handler runs, selected already has its new value, so it is the setting to send and
    // not the one to turn round. The same goes for the other tick boxes.
    this.addOnClick(this, this.allowjoin, () => {
      this.attend(Attend.Limit, this.allowjoin.selected ? JoinLimit.Everyone : JoinLimit.Invited);
    });
    this.addOnClick(this, this.checkbox1, this.toggleAssist);
    this.addOnClick(this, this.autoUse, () => this.attend(Attend.AutoUse, Number(this.autoUse.selected)));
    this.addOnClick(this, this.autocheck, this.toggleAutoStart);
    this.combo1.on(EventType.CHANGE, this, this.limitPower);
    for (const [index, button] of [this.btnget1, this.btnget2].entries()) {
      // The other places are worked out at the tap, from the place offered last, so that each
      // button does what its label says.
      this.addOnClick(this, button, () => this.swapWith(this.otherPlaces[index]));
    }
    this.addOnClick(this, this.orderBox, () => {
      this.orderBox.visible = false;
    });
  }

  override onOpen(): void {
    // The fight may be begun by the leader or by the server: its result comes at once all the same.
    doings.waitFor(this, SocketCommand.FIGHT_START, SocketCommand.TEAM_BOSS_FIGHT_RESULT);
    preloadPlace(this.boss?.scenename ?? '');
    this.Refresh();
  }

  // ---- what is known ----

  private get isLeader(): boolean {
    return this.team.leader_id === roleState.myRoleID;
  }

  /**
   * Gives the very object inside the team, not a copy; countTimes relies on this to change what
   * the room draws.
   */
  private get own(): p_team_role | undefined {
    return this.team.team_role_list.find(({ role_id }) => role_id === roleState.myRoleID);
  }

  private get powers(): readonly number[] {
    return this.boss?.need_powers ?? [];
  }

  /**
   * What target means depends on the operation: a role for Leave and Remove, 0 or 1 for a tick
   * box, a JoinLimit for Limit, a power for Power. InviteAll leaves it at 0.
   */
  private attend(operation: number, target = 0): void {
    teamBoss().m_team_boss_attend_tos(operation, this.team.team_id, target);
  }

  private onTeam(team: p_fb_team): void {
    // The title, the power labels and the fight's scene belong to the first team's boss, so news
    // of another team or another boss must not be drawn here.
    if (team.team_id !== this.team.team_id || team.fb_id !== this.team.fb_id) return;
    this.team = team;
    this.Refresh();
  }

  // ---- drawing ----

  protected override Refresh(): void {
    // Comes before the places are drawn, as they are given the member object that this call brings
    // up to date.
    this.countTimes();
    this.showDot();
    const { team, isLeader, own } = this;
    // The order says who stands where, the role list who that is. A place whose id has no entry in
    // the role list, such as an empty one, is shown with member undefined.
    for (const [place, roleId] of placesOf(team).entries()) {
      const member = team.team_role_list.find(({ role_id }) => role_id === roleId);
      this.places[place].show({ place, member, isLeader: roleId === team.leader_id, isLed: isLeader });
    }
    for (const part of [this.btnstart, this.allowjoin, this.autocheck, this.downtext]) part.visible = isLeader;
    this.btninvite.visible = isLeader;
    this.allowjoin.selected = team.team_limit === JoinLimit.Everyone;
    this.autocheck.selected = team.auto_start === 1;
    this.checkbox1.selected = own?.assist_status === assisting;
    this.autoUse.selected = own?.auto_use_items === 1;
    this.combo1.disabled = !isLeader;
    // The box tells of changes by code as well, which would be sent as the leader's choice.
    this.combo1.off(EventType.CHANGE, this, this.limitPower);
    // Turns the limit into an index: with powers 100, 200 and 300, a limit of 200 selects 1. A
    // limit that isn't in the list gives -1 and is shown as the first entry.
    this.combo1.selectedIndex = Math.max(0, this.powers.indexOf(team.power_limit));
    this.combo1.on(EventType.CHANGE, this, this.limitPower);
    this.textnum1.text = teamBoss().timesText;
  }

  /** The server sends the player's attempts apart from his team: brings his place in the room up to date. */
  private countTimes(): void {
    const { free_times: remain_times, goodsCount: remain_goods } = teamBoss();
    if (this.own) Object.assign(this.own, { remain_times, remain_goods });
  }

  private showDot(): void {
    const { SUB_ID_LINE_UP } = CrossTeamDataCenter;
    const isRed = RedPointMgr.ins.getRedNum(CROSS_TEAM, SUB_ID_LINE_UP) > 0;
    this.markButton(this.btnbz, isRed);
  }

  // ---- who comes ----

  private limitPower(): void {
    const power = this.powers[this.combo1.selectedIndex];
    // Compared with undefined, not tested for truth, so that a limit of 0 can be sent too. An
    // index outside the list sends nothing.
    if (this.isLeader && power !== undefined) this.attend(Attend.Power, power);
  }

  private invite(): void {
    FriendDataCenter.instance.m_friend_list_tos();
    this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_INVITE_DIALOG, this.team.team_id);
  }

  private inviteAll(): void {
    // Invited at 50,000 ms and tapped at 53,500 ms, 6,500 ms are left, shown as 7 seconds. The
    // time is kept in the data centre, so closing and reopening the room doesn't shorten the rest.
    const restMs = teamBoss().invitedAllAt + inviteAllRestMs - engine.clock.now();
    if (restMs >= 0) {
      TipsUtil.showTips(`${Math.ceil(restMs / 1000)}秒后可以再次发送讨伐邀请`);
      return;
    }
    this.attend(Attend.InviteAll);
    // The rest is counted from the moment this callback runs, not from the tap; until then the
    // earlier time stays in force.
    onceHeard(() => {
      teamBoss().invitedAllAt = engine.clock.now();
    });
  }

  // ---- who fights when ----

  private get otherPlaces(): number[] {
    // With place 1 being moved, this gives 0 and 2. The labels and the click handlers both go by
    // this order.
    return placeNames.map((_, place) => place).filter((place) => place !== this.movedPlace);
  }

  private offerPlaces(place: number): void {
    // Must be set first, since otherPlaces leaves out the place stored here.
    this.movedPlace = place;
    const [first, second] = this.otherPlaces;
    this.btnget1.label = placeNames[first];
    this.btnget2.label = placeNames[second];
    this.orderBox.visible = true;
  }

  private swapWith(place: number): void {
    const order = placesOf(this.team);
    // With the order 7, 8, 9, moving place 0 to place 2 gives 9, 8, 7. The server is sent the full
    // order, not just the two places that changed.
    [order[place], order[this.movedPlace]] = [order[this.movedPlace], order[place]];
    teamBoss().m_team_boss_adjust_tos(order);
    this.orderBox.visible = false;
  }

  // ---- how the player fights ----

  private toggleAssist(): void {
    // Ticking the box needs no check. Taking the tick away is sent only if whyStillAssisting finds
    // no reason against it; otherwise the tick, which the tap has already removed, is put back.
    const reason = this.checkbox1.selected ? null : whyStillAssisting(this.team);
    if (reason === null) {
      this.attend(Attend.Assist, Number(this.checkbox1.selected));
      return;
    }
    this.checkbox1.selected = true;
    TipsUtil.showTips(reason);
  }

  private toggleAutoStart(): void {
    // The setting is sent before the dialog below appears: that dialog only explains it and has no
    // callback.
    this.attend(Attend.AutoStart, Number(this.autocheck.selected));
    this.autoStart.restart();
    if (!this.autocheck.selected) return;
    const text = '队伍满3人并且满足开始战斗条件后，10秒后将自动开始战斗，同时会跳过战斗';
    const options = { btnType: TipsUtil.TYPE_OK, firstTimeKey: 'crossteam2' };
    TipsUtil.showDialog(this, text, '提示', null, options);
  }

  // ---- the fight ----

  private tryFight(): void {
    // If rebackFight answers true, the attempt ends here and no new fight is asked for.
    if (LayerManager.rebackFight(matchType)) return;
    const { cd_end_time: end, team_role_list: members } = this.team;
    const left = secondsUntil(end);
    const isBusy = members.some(({ fight_status }) => fight_status === MemberStatus.Fighting);
    // The order of the cases matters. While time is left, the player can only wait, and 12.3
    // seconds are shown as 13. Once the end time has passed but a member still counts as fighting,
    // he may skip that fight; without an end time he is just told. A team that isn't full needs
    // his consent, except while a guide is running.
    if (end > 0 && left > 0) {
      TipsUtil.showTips(`队伍征战战斗中，不能开始战斗（${Math.ceil(left)}秒）`);
    } else if (isBusy && end > 0) {
      const skip = () => teamBoss().m_team_boss_operate_tos(Operation.SkipFight, this.team.fb_id);
      TipsUtil.showDialog(this, '队伍正在战斗中，是否立即跳过战斗？', '跳过确认', skip);
    } else if (isBusy) {
      TipsUtil.showTips('队伍征战战斗中，不能开始战斗');
    } else if (members.length < placesOfTeam && GuideMgr.ins.curGuideId === 0) {
      TipsUtil.showDialog(this, '您的队伍未满三人，确定开始战斗吗', '提示', this.fight);
    } else {
      this.fight();
    }
  }

  /** If the player has no attempt left and doesn't let tokens be used by themselves, he is asked whether to use one. */
  private fight(): void {
    const question = '挑战次数不足，是否使用1个讨伐令开始战斗？';
    // Three things are needed for the question: an entry of his own in the team, isTired being
    // true for it, and at least one token. If one is lacking, the start is sent unasked.
    if (this.own && isTired(this.own) && teamBoss().goodsCount > 0) {
      TipsUtil.showDialog(this, question, '提示', this.startFight);
    } else {
      this.startFight();
    }
  }

  /**
   * Checks nothing itself, so it should be reached through tryFight and fight. The team's fb_id
   * serves as the target of the fight.
   */
  private startFight(): void {
    FightDataCenter.instance.m_fight_start_tos(matchType, this.team.fb_id, {
      scenename: this.boss?.scenename,
      targetname: this.boss?.name,
      finishevent: ModuleCommand.TEAM_BOSS_FIGHT_FINISH,
      fightbeforevent: ModuleCommand.BEFOR_SIGNLE_BOSS_FIGHT,
    });
  }

  /**
   * Going back opens the boss screen but sends no Leave, unlike btnexit: the player stays in his
   * team.
   */
  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_CROSSTEAM_DIALOG);
  }
}
