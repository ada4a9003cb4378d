import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { WideLayout } from '#core/GameDialog';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { textColor } from '#core/util/palette';
import { EventType } from '#engine/core/EventType';
import { Dialog } from '#engine/ui/Dialog';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { WarFightDialogUI } from '#res/war/WarFightDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { musicOfPlace } from '#ui/sound/dialogMusic';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MainOpenTipsView } from '#ui/tips/MainOpenTipsView';
import { keepToEdges } from '#world/keepToEdges';
import { MapTouch } from '#world/MapTouch';
import { TiledMapVo } from '#world/TiledMapVo';
import { backToMap } from '../../war/backToMap.ts';
import { WarDataCenter } from '../../war/WarDataCenter.ts';
import { arrivalAt, nextArmyTo } from '../arrivals.ts';
import { CityOrders } from '../CityOrders.ts';
import { CountryWarMap } from '../CountryWarMap.ts';
import { CrossbaseDataCenter } from '../CrossbaseDataCenter.ts';
import { areSpent, canRevive, hasRevivable, reviveTeams } from '../fallenTeams.ts';
import { StagedBattle } from '../StagedBattle.ts';
import { isWithinWalls, siegeGround } from '../siegeGround.ts';
import { showWarCity } from '../teamOrders.ts';
import { SiegeStage } from '../view/SiegeScenery.ts';
import { MarchList, WarCodes } from '../WarCodes.ts';
import { WarScreen } from '../WarScreen.ts';
import { WarState } from '../WarState.ts';
import { warCityRow } from '../WarTypeVO.ts';
import { m_wars_camp_info_toc, type m_wars_camp_update_toc } from '../warsMessages.ts';
import { type WarsEvent, type WarsMessage, warsEvent } from '../warsNews.ts';
import { warTraits } from '../warTraits.ts';

const { SIDE_ATTACK, SIDE_DEFEND, TYPE_ATTACK } = WarCodes;
const retreating = 2;
/** The place of the hint beside the button. Above the button it would cover the lowest lane. */
const hint = { x: -12, y: 75 };
const peace = '此城暂无战事';
/** How long the countdown runs before the first armies of a staged battle meet. */
const stagedSeconds = 4;
const green = (text: string | number) => ColorUtil.GetColorHtml(text, textColor.goodOnNight);

const war = () => WarDataCenter.instance;

interface Place {
  city_id: number;
  war_type: number;
  /** Whether the tutorial stages the battle, without the server. */
  isStaged?: boolean;
}

/** The battlefield of a city: armies on three lanes, how many both sides have left, and how long the fight will last. */
export class WarFightDialog extends WarFightDialogUI {
  static override readonly wideLayout: WideLayout = { isPlace: true, hasSides: false };

  /** Below the lowest lane, whose armies come from there. */
  readonly chatHeight = 220;
  cityId!: number;
  warType!: number;
  private field!: CountryWarMap;
  private guards!: UIProgressBar;
  /** Whether the tutorial stages the battle, without the server. */
  private isStaged!: boolean;
  /** The state of both camps, as the server last told it. */
  private camp: m_wars_camp_info_toc | null = null;
  /** The state of the last camps with attackers. After the fight their armies may still stand on the field. */
  private lastFight: m_wars_camp_info_toc | null = null;

  protected override initData({ war_type, city_id, isStaged = false }: Place): void {
    this.warType = war_type;
    this.resName = [UrlConfig.WAR_FIGHT_RES, UrlConfig.WAR_RES, siegeGround(war_type, city_id)];
    this.isFullScreen = true;
    this.isStaged = isStaged;
  }

  protected override initUI(): void {
    this.helpbtn.label = String(warTraits(this.warType).fightHelp);
    // In a staged battle there is nothing to order.
    const buttons = [this.cityInfoBtn, this.rebirthBtn, this.deployBtn, this.sendBtn];
    for (const button of [this.helpbtn, ...buttons]) button.visible = !this.isStaged;
    if (warTraits(this.warType).isCampaign) this.rebirthBtn.visible = false;
    keepToEdges(this, buttons);
    this.guards = UIProgressBar.SetUIProgressBar(this, this.hpBox);
    this.timer.loop(1000, this, this.showTip);
    this.timer.loop(1000, this, this.showSides);
    GuideConst.isWarFight = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.cityInfoBtn, () => war().m_wars_city_troop_tos_req(this.cityId, this.warType));
    this.addOnClick(this, this.rebirthBtn, this.revive);
    this.addOnClick(this, this.sendBtn, this.sendTeam);
    this.addOnClick(this, this.deployBtn, () => {
      const city = WarState.of(this.warType).city(this.cityId);
      if (city) new CityOrders(city).deploy();
    });
  }

  protected override addEvent(): void {
    this.hear('M_WARS_CAMP_INFO', this.setCamp);
    this.hear('M_WARS_CAMP_UPDATE', this.updateCamp);
    this.hear('M_WARS_MARCH_LIST', (marches) => {
      this.field.setMarches(marches);
      // New attackers have come before the fight was over: it goes on.
      if (marches.type === MarchList.NewAttackers && this.camp?.declare_end_time === 0) this.camp.fight_over_time = 0;
    });
    this.hear('M_WARS_MARCH_POS', ({ update_list }) => this.field.move(update_list));
    this.hear('M_WARS_MARCH_DOWN', ({ del_list }) => this.field.remove(del_list));
    this.hear('M_WARS_MARCH_FIGHT', ({ fight_list }) => this.field.startDuels(fight_list));
    this.hear('M_WARS_CITY_DEATH', this.offerRevival);
    this.hear('M_WARS_CITY_TROOP', (troops) =>
      this.dispatchEvent(ModuleCommand.OPEN_WAR_CITY_FIGHT_INFO_DIALOG, troops),
    );
    // The offer to revive teams ends when none is left that can be revived, or when the server leads the teams.
    const { WAR_ROLE_TEAM_INFO_TOC, WAR_ROLE_TEAM_UPDATE, UPDATE_WAR_AUTO_INFO } = ModuleCommand;
    for (const event of [WAR_ROLE_TEAM_INFO_TOC, WAR_ROLE_TEAM_UPDATE, UPDATE_WAR_AUTO_INFO]) {
      this.addEventListener(event, this, () => {
        if (!hasRevivable(this.warType, this.cityId)) MainOpenTipsView.removeTip(this.rebirthBtn);
      });
    }
    // After a cut line the state of the fight is asked for again.
    this.addEventListener(ModuleCommand.RECONNECT_SUCCESS, this, this.look);
  }

  /** Listens to messages about this city only. */
  private hear<Name extends WarsEvent>(event: Name, method: (message: WarsMessage<Name>) => void): void {
    this.addEventListener(warsEvent(this.warType, event), this, (message: WarsMessage<Name> & { city_id: number }) => {
      if (message.city_id === this.cityId) method.call(this, message);
    });
  }

  override onOpen({ city_id: cityId }: Place): void {
    this.cityId = cityId;
    this.field = new CountryWarMap(
      this.container,
      siegeGround(this.warType, cityId),
      isWithinWalls(this.warType, cityId),
    );
    this.fit();
    new MapTouch(this.field, this.container, () => this.isStaged);
    this.addEventListener(ModuleCommand.DEVICE_WH_CHANGE, this, this.fit);
    this.showCity();
    if (this.isStaged) this.stage();
    else this.look();
    this.keepLand();
    WarScreen.leave();
    this.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [false, this]);
  }

  /** Keeps the pictures of the map in memory, as most players return to it. */
  private keepLand(): void {
    const sheets = TiledMapVo.now?.tiledMap?.sheets.share();
    if (sheets) this.once(EventType.REMOVED, sheets, sheets.release);
  }

  /** Asks which armies march to the city, and tells the server to report the fight from now on. */
  private look(): void {
    if (this.isStaged) return;
    CrossbaseDataCenter.instance.m_wars_walk_list_tos(this.warType);
    war().m_wars_city_in_tos_req(this.cityId, this.warType);
  }

  private fit(): void {
    this.container.x = this.offsetX;
    this.field.resize(this.relativeWidth, this.relativeHeight);
  }

  private stage(): void {
    const camp = stagedCamp(this.cityId);
    let battle: StagedBattle | null = null;
    this.setCamp(camp);
    this.leftNameTxt.text = GuideConst.warLeftName;
    this.rightNameTxt.text = GuideConst.warRightName;
    const start = (variant: number) => {
      camp.declare_end_time = roleState.serverTimeSeconds + stagedSeconds;
      battle?.end();
      battle = new StagedBattle(this.field, variant);
    };
    this.addEventListener(ModuleCommand.WAR_START_GUIDE, this, start);
    this.addEventListener(ModuleCommand.WAR_NEXT_GUIDE, this, (end) => {
      if (!end) {
        battle?.resume();
        return;
      }
      battle?.end();
      // If the player has left the guide, its end must not start another battle.
      this.removeEventListener(ModuleCommand.WAR_START_GUIDE, this, start);
    });
    this.addEventListener(ModuleCommand.WAR_ARMY_NUMBER_GUIDE, this, (lf_rest_num: number, rt_rest_num: number) => {
      Object.assign(camp, { lf_rest_num, rt_rest_num });
      this.showCamp();
    });
  }

  // ---- both sides ----

  private showCity(): void {
    this.topIns.setTitle(warCityRow(this.warType, this.cityId)?.name ?? '');
  }

  private setCamp(camp: m_wars_camp_info_toc): void {
    this.camp = camp;
    if (hasAttackers(camp)) this.lastFight = camp;
    Object.assign(war(), { cityId: this.cityId, cityWar: this.warType });
    this.drawAnew();
    this.showCamp();
  }

  protected override Refresh(): void {
    if (this.isStaged) return;
    // Leaders can also send the teams of other members.
    this.deployBtn.visible = FamilyDataCenter.instance.isSecOwner && !warTraits(this.warType).isCampaign;
    this.showSides();
  }

  /**
   * Tells who stands on both sides, and how many they are. As long as the armies of a fight are on the field, that is how
   * it ended: by then the city may belong to those who have taken it.
   */
  private showSides(): void {
    const { lastFight, field, isStaged } = this;
    const camp = lastFight && field.armies.size > 0 ? lastFight : this.camp;
    if (!camp) return;
    this.guards.SetValue(camp.cur_npc, camp.max_npc);
    this.leftNumTxt.text = `进攻 ${camp.lf_rest_num}`;
    this.rightNumTxt.text = `防守 ${camp.rt_rest_num}`;
    if (!isStaged) this.showNames(camp);
  }

  private showNames(camp: m_wars_camp_info_toc): void {
    const war = WarState.of(this.warType);
    const home = war.city(this.cityId);
    // The server names nobody as the owner of the city where a legion has begun.
    const defender = camp.defend_family || (home?.isBorn ? home.owner_id : 0);
    const nameOf = (familyId: number) => war.families.get(familyId)?.family_name;
    const city = warCityRow(this.warType, this.cityId)?.name;
    this.leftNameTxt.text = nameOf(camp.attack_family) ?? (camp.attack_family_name || '进攻部队');
    this.rightNameTxt.text = nameOf(defender) ?? `${city}守备军`;
    // The player's side is green, the other one red: his own legion and, in wars against the land, its allies. If he has no
    // part in the fight, the city's side is green, or the attackers' if he would attack it.
    const isAttacking = hasAttackers(camp) ? war.isFriend(camp.attack_family) : !war.isFriend(defender);
    const { goodOnNight: good, badOnNight: bad } = textColor;
    this.leftNameTxt.color = isAttacking ? good : bad;
    this.rightNameTxt.color = isAttacking ? bad : good;
    this.guards.bar.skin = `common/${isAttacking ? 'bar_red' : 'bar'}.png`;
    this.field.friendlySide = isAttacking ? SIDE_ATTACK : SIDE_DEFEND;
  }

  private updateCamp(update: m_wars_camp_update_toc): void {
    const { camp } = this;
    if (!camp) return;
    const { city_status, cur_npc, lf_rest_num, rt_rest_num, lf_camps, rt_camps } = update;
    const { robot_fight_status, robot_end_time } = update;
    Object.assign(camp, { city_status, cur_npc, lf_rest_num, rt_rest_num, lf_camps, rt_camps });
    if (robot_fight_status > 0) {
      camp.robot_fight_status = robot_fight_status;
      camp.robot_end_time = robot_end_time || camp.robot_end_time;
    } else if (camp.declare_end_time < roleState.serverTimeSeconds) {
      camp.declare_end_time = 0;
      camp.fight_over_time = update.fight_over_time;
    }
    this.showCamp();
  }

  private showCamp(): void {
    const camp = this.camp!;
    this.showSides();
    this.field.setCamps(camp);
    this.field.scenery.show(stageOf(camp));
    this.showTip();
  }

  private get tip(): string {
    const { camp, cityId, warType } = this;
    const now = roleState.serverTimeSeconds;
    if (!camp) return '';
    return tipOf(camp, now, this.isStaged, arrivalAt(cityId, warType) - now) || this.reinforcements;
  }

  /** The army that arrives next, and for which side. Shown while there is nothing more important to say. */
  private get reinforcements(): string {
    const { walkInfo, end_time } = nextArmyTo(this.cityId, this.warType) ?? {};
    if (!walkInfo || !end_time) return '';
    const side = walkInfo.family_id === this.camp?.attack_family ? '进攻方' : '防守方';
    const seconds = green(end_time - roleState.serverTimeSeconds);
    return `${side}援军 ${HtmlUtil.escape(walkInfo.role_name)} ${seconds} 秒后到达`;
  }

  /** Whether the city is fought for, or soon will be: nothing may cover the battlefield then. */
  get isWatched(): boolean {
    return this.camp !== null && this.tip !== peace;
  }

  private showTip(): void {
    const { tip } = this;
    // No “peace” as long as the winners still stand on the field.
    this.tipBg.visible = tip !== '' && !(tip === peace && this.field.armies.size > 0);
    if (tip) this.tipTxt.innerHTML = tip === peace ? peace + this.invitation : tip;
  }

  /** What the player could do in a city that nobody attacks. */
  private get invitation(): string {
    const city = WarState.of(this.warType).city(this.cityId);
    if (!city) return '';
    if (city.isOurs) return '，点击【部队】可派兵驻守';
    return new CityOrders(city).reasonAgainstAttack() === '' ? '，点击【部队】可率先进攻' : '';
  }

  // ---- what the player can do ----

  /** A team of the player has fallen here: points to the button that revives it. */
  private offerRevival(): void {
    const { rebirthBtn, warType, cityId } = this;
    if (!canRevive(warType) || areSpent(warType, cityId)) return;
    MainOpenTipsView.addTip(rebirthBtn, '可复活!', 0, hint.x, hint.y);
  }

  private revive(): void {
    MainOpenTipsView.removeTip(this.rebirthBtn);
    reviveTeams(this.warType, this.cityId);
  }

  /**
   * Sends a team into the fight. An attack of the player's own legion can be joined at once. Everything else is an order as
   * on the map, which checks whether it is possible.
   */
  private sendTeam(): void {
    const { cityId: city_id, warType: war_type, camp } = this;
    const city = WarState.of(war_type).city(city_id);
    const isOwnAttack = DataCenter.myFamilyId > 0 && camp?.attack_family === DataCenter.myFamilyId;
    if (!city || isOwnAttack) {
      this.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type: TYPE_ATTACK, city_id, war_type });
    } else if (city.isOurs) new CityOrders(city).defend();
    else new CityOrders(city).attack();
  }

  override close(type?: string): void {
    if (type === Dialog.CLOSE && GuideConst.isWar) return;
    super.close(type);
    if (type !== Dialog.CLOSE) return;
    war().cityId = 0;
    if (this.isStaged) {
      // The player leaves in the middle of the tutorial, whose end would lead him to the map: he goes there now.
      backToMap(this.warType, this.cityId);
      return;
    }
    // The player returns to the map. Only without a team in the national war he has come from elsewhere, and stays there.
    const isOnMap = this.warType !== GameConst.MATCH_TYPE_WAR || war().my_teams.length > 0;
    if (isOnMap) showWarCity(this.warType, this.cityId);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    if (this.cityId && !this.isStaged) war().m_wars_city_out_tos_req(this.cityId, this.warType);
    GuideConst.isWarFight = false;
    GuideMgr.ins.goOn();
    this.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [true, this]);
    super.destroy(destroyChild);
    // Ends the noise of the battle. If a duel takes the screen, it begins its own music.
    GameSoundManager.instance.playMusic(musicOfPlace());
  }
}

/** What the field shows besides the armies. */
function stageOf(camp: m_wars_camp_info_toc): SiegeStage {
  if (camp.city_status === WarCodes.CITY_STATUS_WAR) return SiegeStage.Storm;
  return hasAttackers(camp) ? SiegeStage.Gathering : SiegeStage.Peace;
}

const hasAttackers = ({ attack_family, attack_family_name }: m_wars_camp_info_toc) =>
  attack_family > 0 || attack_family_name !== '';

/**
 * What to tell the player about the fight; empty if there is nothing special. Times that have passed are skipped, so that
 * they don't hide a later event. `untilHelp` is the time until a team of the player arrives, in seconds.
 */
function tipOf(camp: m_wars_camp_info_toc, now: number, isStaged: boolean, untilHelp: number): string {
  const { robot_fight_status, robot_end_time, fight_over_time, declare_end_time, attack_family_name, lf_rest_num } =
    camp;
  const until = (end: number) => green(DateUtil.GetHMS(end - now));
  if (robot_fight_status > 0 && robot_end_time >= now) {
    const isRetreat = robot_fight_status === retreating;
    // The first part of the horde fights already.
    const rest = !isRetreat && lf_rest_num > 0 ? '后续' : '';
    return `${HtmlUtil.escape(attack_family_name)}${rest}大军将在 ${until(robot_end_time)} 后${isRetreat ? '撤退' : '到达'}`;
  }
  if (declare_end_time >= now && isStaged) return `诸侯联军即将来袭${until(declare_end_time)}`;
  if (declare_end_time >= now) return `战斗将在 ${until(declare_end_time)} 后开始`;
  if (fight_over_time < now) return lf_rest_num > 0 ? '' : peace;
  if (lf_rest_num > 0) return `本场城战剩余攻打时间： ${until(fight_over_time)}`;
  const help = untilHelp > 0 ? `，援军 ${green(untilHelp)} 秒后到达` : '';
  return `已无攻击队伍 ${green(fight_over_time - now)} 秒后结束${help}`;
}

/** The state of both camps in the staged battle. */
const stagedCamp = (city_id: number) =>
  new m_wars_camp_info_toc({
    war_type: GameConst.MATCH_TYPE_WAR,
    city_id,
    city_status: WarCodes.CITY_STATUS_WAR,
    // The player attacks in the staged battle.
    side: 1,
    cur_npc: 1,
    max_npc: 1,
    lf_rest_num: 8,
    rt_rest_num: 16,
  });
