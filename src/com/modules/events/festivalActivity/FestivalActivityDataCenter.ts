import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SocketCommand } from '#modules/SocketCommand';
import { isReady } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ActivityShopDataCenter } from '../activity/ActivityShopDataCenter.ts';
import { m_activity_fetch_tos } from '../activity/activityMessages.ts';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';

interface Festival {
  readonly bigType: number;
  readonly panel: number;
  readonly missions: number;
  readonly shop: number;
  /** The activity under which its missions come. */
  readonly missionsOf: number;
}

export const festivals: readonly Festival[] = [
  {
    bigType: ActBigType.FESTIVAL_ACT_YUANDAN,
    panel: PanelEventConstants.FESTIVAL_ACT_YUANDAN,
    missions: ActSubType.FESTIVAL_MISSION_YUANDAN,
    shop: ActSubType.FESTIVAL_SHOP_YUANDAN,
    missionsOf: ActBigType.NEW_YEA_ACT,
  },
  {
    bigType: ActBigType.FESTIVAL_ACT_SHENGDAN,
    panel: PanelEventConstants.FESTIVAL_ACT_SHENGDAN,
    missions: ActSubType.FESTIVAL_MISSION_SHENGDAN,
    shop: ActSubType.FESTIVAL_SHOP_SHENGDAN,
    missionsOf: ActBigType.CHRISTMAS_ACT,
  },
];
export const festivalShop = 1001;

/** The festivals of the year: missions and a shop for each. */
export class FestivalActivityDataCenter {
  static readonly news = [
    ModuleCommand.UPDATE_FESTIVAL_MISSION,
    SocketCommand.ACTIVITY_LIST,
    SocketCommand.ACTIVITY_UPDATE_FETCH,
  ];

  static get instance(): FestivalActivityDataCenter {
    return perRole(FestivalActivityDataCenter);
  }

  /** The missions of the festivals, by big type. */
  private readonly missions = new Map<number, readonly p_simp_mission[]>();
  /** Activities that have something to take, as the server counts it, by big type. */
  private readonly claimable = new Map<number, readonly number[]>();

  getMissionList(bigType: number): readonly p_simp_mission[] {
    return this.missions.get(bigType) ?? [];
  }

  setMissionList(festival: Festival, missions: readonly p_simp_mission[]): void {
    this.missions.set(festival.bigType, missions);
  }

  /** Stores news of a mission. News that come before the first list don't matter, as the list holds them, too. */
  updateMission(festival: Festival, mission: p_simp_mission): void {
    const known = this.missions.get(festival.bigType);
    if (!known) return;
    this.setMissionList(festival, [...known.filter(({ id }) => id !== mission.id), mission]);
  }

  /**
   * Sets the red points of a festival. One part may end before the other: then its tab is gone, and whatever was left
   * there.
   */
  checkRedPoint({ bigType, panel, missions, shop }: Festival): void {
    const open = TimeActivityDataCenter.instance.getActList(bigType);
    const mark = (page: number, isWaiting = false) =>
      RedPointMgr.ins.SetRedData(panel, page, isWaiting && open.includes(page));
    mark(shop, ActivityShopDataCenter.instance.getShopCanFreeFetchNum(bigType, shop, festivalShop) > 0);
    // Until the missions have come, the server counts them.
    mark(missions, this.missions.get(bigType)?.some(isReady) ?? this.claimable.get(bigType)?.includes(missions));
  }

  setRedPointList(bigType: number, claimable: readonly number[]): void {
    this.claimable.set(bigType, claimable);
  }

  takeMission(big_type: number, type: number, id: number): void {
    send(new m_activity_fetch_tos({ big_type, type, id }));
  }
}
