import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { DataCenter } from '#modules/start/login/DataCenter';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { gateQuota, heldGates } from '../kingWar/gates.ts';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { tellIfGreaterWar } from './obstacles.ts';
import { askForFirstTeam } from './teamOrders.ts';
import type { WarCityVO } from './WarCityVO.ts';
import { WarCodes } from './WarCodes.ts';
import { WarState } from './WarState.ts';
import { warsHooks } from './warsHooks.ts';

// Sub ids under which opening rules know the parts of the war.
const Part = { Battlefield: 8, Rally: 9, GeneralAttack: 10, Focus: 11 } as const;
const { WARS_CITY_TYPE_DU, WARS_CITY_TYPE_XIAN } = GameConst;
const { MATCH_TYPE_WAR, MATCH_TYPE_KING_WAR } = GameConst;
const { TYPE_ATTACK, TYPE_DEFEND, TYPE_GIVE_UP, TYPE_NOT_NOTICE } = WarCodes;
const { TYPE_CITY_WAR } = WarDataCenter;

/** How many cities of a kind a legion holds and may hold. */
interface Cap {
  readonly held: number;
  readonly most: number;
  readonly kind: string;
}
const unlimited: Cap = { held: 0, most: 1, kind: '' };

const legion = () => FamilyDataCenter.instance;

/** Returns `isPossible`; if it is false, the player is told the reason. */
function allows(isPossible: boolean, reasonAgainst: string): boolean {
  if (!isPossible) TipsUtil.showTips(reasonAgainst);
  return isPossible;
}

/**
 * Everything that the player can do about a city: send his teams, or give orders to the legion. Each method checks whether
 * it is possible, and otherwise tells the player why not.
 */
export class CityOrders {
  private readonly city: WarCityVO;
  private readonly war: WarState;
  private readonly isAttackedByOwn: boolean;

  /** `attackingLegion` already attacks the city, or gathers for it; 0 for none. */
  constructor(city: WarCityVO, attackingLegion = 0) {
    this.city = city;
    this.war = WarState.of(city.war_type);
    this.isAttackedByOwn = attackingLegion > 0 && attackingLegion === DataCenter.myFamilyId;
  }

  // ---- teams ----

  attack(): void {
    if (GuideConst.isWar) {
      this.openTroops(TYPE_ATTACK);
      return;
    }
    const reason = this.reasonAgainstAttack();
    if (!this.isFoughtNow() || !allows(reason === '', reason)) return;
    if (this.war.teams.list.length === 0) askForFirstTeam(this.city.war_type);
    else this.askAboutCap(() => this.openTroops(TYPE_ATTACK));
  }

  /** Why the player's teams can't attack; empty if they can. */
  reasonAgainstAttack(): string {
    const { city_id, war_type, cfgCity } = this.city;
    if (city_id === this.war.bornCityId) return '出生城池不能攻打';
    // Capitals can't be attacked by a single player, but he can join the attack of his legion.
    const needsLegion = war_type === MATCH_TYPE_WAR && cfgCity?.type === WARS_CITY_TYPE_DU && !this.isAttackedByOwn;
    if (needsLegion && this.war.isNeighborCity(city_id)) return '都城无法手动攻打，需由军团长发动集结攻城';
    return this.reasonAgainstRally();
  }

  /** Why the player's legion can't gather before the city; empty if it can. */
  reasonAgainstRally(): string {
    const { city_id, status, statusName } = this.city;
    if (!this.war.isNeighborCity(city_id)) return '不相邻的城池无法城战';
    return status === WarCodes.CITY_STATUS_AVOID_WAR ? `${statusName}...` : '';
  }

  defend(): void {
    if (allows(this.city.isOurs, '无法驻守') && this.isFoughtNow()) this.openTroops(TYPE_DEFEND);
  }

  private openTroops(type: number): void {
    const { city_id, war_type } = this.city;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_TROOPS_LIST_DIALOG, { type, city_id, war_type });
  }

  /** Whether a part of the war is open to the player yet. A campaign has no parts: it opens as a whole. */
  private isOpen(part: number): boolean {
    const { isCampaign, isCrossServer, panelEvent } = this.war.type;
    return isCampaign || SystemAccess.isSysOpen(isCrossServer ? panelEvent : PanelEventConstants.WAR, part);
  }

  // ---- the whole legion ----

  /** Lets a leader send the teams of members who aren't online. */
  deploy(): void {
    const { city_id, status, isMyFamily, war_type } = this.city;
    if (!this.isOpen(Part.Rally)) return;
    if (!allows(this.war.isNeighborCity(city_id), '不相邻的城池无法调兵')) return;
    if (!allows(status !== WarCodes.CITY_STATUS_AVOID_WAR, '城池免战中，无法出兵')) return;
    if (!allows(legion().isSecOwner, '只有军团长、副军团长可进行调兵')) return;
    const op_type = isMyFamily ? TYPE_DEFEND : TYPE_ATTACK;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_DIAO_BING_DIALOG, { city_id, op_type, war_type });
  }

  rally(): void {
    const { city_id, war_type, isMyFamily } = this.city;
    if (!this.isOpen(Part.Rally) || !this.isFoughtNow()) return;
    if (!allows(legion().isSecOwner, '只有军团长、副军团长可进行调兵')) return;
    const reason = this.reasonAgainstRally();
    if (!allows(reason === '', reason)) return;
    const order = { city_id, op_type: isMyFamily ? TYPE_DEFEND : TYPE_ATTACK, war_type };
    this.askAboutCap(() => DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_ASSEMBLE_DIALOG, order));
  }

  attackTogether(): void {
    const { city_id: cityid, war_type, status } = this.city;
    if (!this.isOpen(Part.GeneralAttack)) return;
    if (!allows(status !== WarCodes.CITY_STATUS_AVOID_WAR, '城池免战中，无法出兵')) return;
    if (DataCenter.myFamilyId <= 0) {
      TipsUtil.showDialog(null, '你没有军团，无法集结！', '提示', null, { btnType: TipsUtil.TYPE_OK });
    } else if (!tellIfGreaterWar(war_type)) {
      DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_ATK_DIALOG, { cityid, war_type });
    }
  }

  /** Lets a leader mark the city as the legion's target, with a message to the members. */
  focus(): void {
    const { city_id: cityid, war_type } = this.city;
    if (!this.mayFocus()) return;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FAMILY_NOTICE_DIALOG, { cityid, war_type });
  }

  endFocus(): void {
    const { city_id, war_type } = this.city;
    if (this.mayFocus()) WarDataCenter.instance.m_wars_operate_tos_req(TYPE_NOT_NOTICE, city_id, { war_type });
  }

  private mayFocus(): boolean {
    return this.isOpen(Part.Focus) && allows(legion().isSecOwner, '只有军团长、副军团长可进行集火');
  }

  giveUp(): void {
    const { city_id, war_type, cfgCity } = this.city;
    const isLeader = () => allows(legion().isSecOwner, '只有军团长、副军团长可以放弃城池');
    const isOpen = this.war.type.isCrossServer || this.isOpen(TYPE_CITY_WAR);
    if (!isOpen || tellIfGreaterWar(war_type) || !isLeader()) return;
    TipsUtil.showDialog(null, `是否要放弃${cfgCity?.name}`, '', () => {
      // The player may have lost his post while the question was open.
      if (isLeader()) WarDataCenter.instance.m_wars_operate_tos_req(TYPE_GIVE_UP, city_id, { war_type });
    });
  }

  /** Opens the battlefield, and returns whether it does. In wars between servers it can be seen at any time. */
  watch(): boolean {
    const { war_type, status, statusName } = this.city;
    const isStaged = GuideConst.isWar;
    if (isStaged) GuideConst.setWarType();
    else if (!this.war.type.isCrossServer) {
      if (!this.isOpen(Part.Battlefield)) return false;
      if (!allows(status !== WarCodes.CITY_STATUS_AVOID_WAR, `${statusName}...`)) return false;
    }
    if (tellIfGreaterWar(war_type)) return false;
    this.showBattlefield(isStaged);
    return true;
  }

  /** Opens the battlefield without asking whether it can be seen. */
  showBattlefield(isStaged = false): void {
    const { city_id, war_type } = this.city;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id, war_type, isStaged });
    DispatchManager.dispatchEvent(ModuleCommand.CLOSE_GUA_JI_DIALOG);
  }

  // ---- when ----

  /** Whether this war is fought now: the war for the throne has its hours, in which the national war rests. */
  private isFoughtNow(): boolean {
    const { war_type } = this.city;
    if (tellIfGreaterWar(war_type)) return false;
    const isItsHour = war_type !== MATCH_TYPE_KING_WAR || warsHooks.kingWar.is_fighting;
    return allows(isItsHour, '请在争夺战开启期间再来');
  }

  /** Asks first if the legion already holds as many cities as it may: it wouldn't keep another one. */
  private askAboutCap(goOn: () => void): void {
    const { held, most, kind } = this.cap;
    if (held < most) {
      goOn();
      return;
    }
    const text = `我方军团已占领${held}座${kind || '城池'}，达到占城上限。将无法占领更多${kind || '城池'}，是否继续进攻？`;
    TipsUtil.showDialog(null, text, '提示', goOn);
  }

  private get cap(): Cap {
    const { isCrossServer, isCampaign } = this.war.type;
    if (isCampaign) return unlimited;
    if (isCrossServer) return this.capAbroad;
    const type = this.city.cfgCity?.type ?? 0;
    if (this.city.war_type === MATCH_TYPE_KING_WAR) {
      return { held: heldGates().length, most: gateQuota(), kind: '' };
    }
    const level = ConfigManager.cfg_familyCache.get(legion().familyInfo?.level ?? 0);
    const [passes = 0, counties = 0, capitals = 0] = legion().getCityMaxNumByCfg(level);
    const most = type === WARS_CITY_TYPE_XIAN ? counties : type === WARS_CITY_TYPE_DU ? capitals : passes;
    const kind = `【${GameConst.GetWarsCityTypeName(type)}】`;
    return { held: WarDataCenter.instance.haveCityCount(type), most, kind };
  }

  /** How many cities of this kind the legion may hold in a war between servers. Only some groups of cities have a limit. */
  private get capAbroad(): Cap {
    const { cities, type: war } = this.war;
    const typeOf = ({ cfgCity }: WarCityVO) => cfgCity?.type ?? 0;
    const group = war.cityGroups.find(({ types, most }) => most && types.includes(typeOf(this.city)));
    const most = group ? war.mostCitiesOf(group) : 0;
    if (!group || most === 0) return unlimited;
    const held = [...cities.values()].filter((city) => city.isMyFamily && group.types.includes(typeOf(city))).length;
    return { held, most, kind: `【${group.name}】` };
  }
}

/**
 * What a tap on the emperor's city does, depending on how far the war for the throne has come: a message, the map of that
 * war, or a city there.
 */
export function enterKingWar(cityId: number | null = null): void {
  const { status, king_family } = warsHooks.kingWar;
  const emperors = king_family?.family_name ?? '';
  if (status === KingWarState.END || (status === KingWarState.None && emperors)) {
    const name = ColorUtil.GetColorHtml(`皇帝军团:${HtmlUtil.escape(emperors)}`, ColorUtil.FONT_RED);
    const text = `皇城战已结束!决胜出本服皇帝军团!<br/>${name}`;
    TipsUtil.showDialog(null, text, '', null, { btnType: TipsUtil.TYPE_OK });
  } else if (status === KingWarState.None || status === KingWarState.YU_SAI) {
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_KING_WAR_PREPARE_DIALOG);
  } else {
    DispatchManager.dispatchEvent(ModuleCommand.MOVE_KING_WAR_CITY_EVENT, cityId);
  }
}
