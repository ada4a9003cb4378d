import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { request } from '#core/net/send';
import type { p_kv3 } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import { FamilyRedPackFetchVo } from './FamilyRedPackFetchVo.ts';
import {
  m_family_hongbao_buy_tos,
  m_family_hongbao_fetch_tos,
  type m_family_hongbao_info_toc,
  m_family_hongbao_mission_info_tos,
  m_family_hongbao_mission_send_tos,
  type p_family_hongbao_fetch,
  type p_family_hongbao_info,
} from './familyRedPackMessages.ts';

/** The kind of packets that are sent at celebrations. A player may take one of them a day. */
const eventKind = 12;

/** The red packets of the legion: what the player can send, and what others have sent. */
export class FamilyRedPackDataCenter {
  // The tabs of the dialog.
  static readonly SEND = 1;
  static readonly GET = 2;
  static readonly SYS_REWARD = 3;

  // How a packet is paid for.
  static readonly BUY_BY_MONEY = 1;
  static readonly BUY_BY_ITEM = 2;

  static readonly news = [
    ModuleCommand.FAMILY_REDPACK_INFO,
    ModuleCommand.FAMILY_REDPACK_UPDATE,
    ModuleCommand.FAMILY_REDPACK_FETCH_UPDATE,
    ModuleCommand.FAMILY_REDPACK_MISSION_FETCH_UPDATE,
  ];

  static get instance(): FamilyRedPackDataCenter {
    return perRole(FamilyRedPackDataCenter);
  }

  fetchTimes = 0;
  maxTimes = 0;
  /** What the player has got from packets today. */
  daily_gold = 0;
  is_act_fetch = false;
  /** What the player can send, by kind; null until the server has told. */
  infoList: Map<number, p_family_hongbao_info> | null = null;
  /** What can be grabbed, in the order in which it came; null until the server has told. */
  fetchList: Map<number, FamilyRedPackFetchVo> | null = null;
  private bonuses: readonly p_kv3[] = [];

  // ---- requests ----

  readonly m_family_hongbao_buy_tos = request(m_family_hongbao_buy_tos, 'type', 'blessing', 'buy_type');
  readonly m_family_hongbao_fetch_tos = request(m_family_hongbao_fetch_tos, 'id');
  readonly m_family_hongbao_mission_info_tos = request(m_family_hongbao_mission_info_tos);
  readonly m_family_hongbao_mission_send_tos = request(m_family_hongbao_mission_send_tos, 'id');

  // ---- what the server says ----

  setInfo({
    fetch_times,
    max_times,
    daily_gold,
    is_act_fetch,
    info_list,
    fetch_list,
  }: m_family_hongbao_info_toc): void {
    this.fetchTimes = fetch_times;
    this.maxTimes = max_times;
    this.daily_gold = daily_gold;
    this.is_act_fetch = is_act_fetch;
    this.infoList = new Map(info_list.map((info) => [info.type, info]));
    this.setFetchList(fetch_list);
  }

  setFetchList(list: readonly p_family_hongbao_fetch[]): void {
    const before = this.fetchList;
    this.fetchList = new Map();
    for (const record of list) {
      const known = before?.get(record.id);
      // A known packet changes in place, as open screens hold it.
      known?.SetInfo(record);
      this.fetchList.set(record.id, known ?? new FamilyRedPackFetchVo(record));
    }
  }

  updateFetch(record: p_family_hongbao_fetch): void {
    const known = this.fetchList?.get(record.id);
    if (known) known.SetInfo(record);
    else this.fetchList?.set(record.id, new FamilyRedPackFetchVo(record));
  }

  /** Packets that the player was given for reaching something, for him to send. */
  get mission_info_List(): readonly p_kv3[] {
    return this.bonuses;
  }

  set mission_info_List(list: readonly p_kv3[]) {
    this.bonuses = list.toSorted((one, other) => one.three - other.three);
  }

  updateMissionFetch(record: p_kv3): void {
    this.mission_info_List = [...this.bonuses.filter(({ key }) => key !== record.key), record];
  }

  deleteMissionFetch(key: number): void {
    this.mission_info_List = this.bonuses.filter((bonus) => bonus.key !== key);
  }

  /** When packets expire, in server seconds. */
  get ends(): number[] {
    return [...(this.fetchList?.values() ?? [])].map(({ time }) => time);
  }

  /** Drops what has expired. */
  checkTimek(): void {
    for (const [id, packet] of this.fetchList ?? []) if (packet.checkTimeOut()) this.fetchList!.delete(id);
  }

  /** The packets belong to the legion; what the player can send is his own. */
  leaveLegion(): void {
    this.fetchList?.clear();
  }

  // ---- what can be grabbed ----

  /** Whether the player may still take packets today: their number is limited. */
  get canGrab(): boolean {
    return this.fetchTimes < this.maxTimes;
  }

  /** Whether the player may take this packet: of a celebration's packets he gets only one a day. */
  mayGrab({ data }: FamilyRedPackFetchVo): boolean {
    return this.canGrab && !(this.is_act_fetch && data.type === eventKind);
  }

  private get inviting(): FamilyRedPackFetchVo[] {
    return [...(this.fetchList?.values() ?? [])].filter(
      (packet) =>
        packet.nowState === FamilyRedPackFetchVo.STATE_CAN_GET && !packet.checkTimeOut() && this.mayGrab(packet),
    );
  }

  getOneRedToGet(): FamilyRedPackFetchVo | undefined {
    return this.inviting[0];
  }

  /** How many packets the player can grab now. */
  get isShowRed(): number {
    return this.inviting.length;
  }

  /** Red packets are bought with real money, so they are hidden where the shop is. */
  get isShown(): boolean {
    return GlobalConfig.showRecharge && !GameValues.isGameVersion;
  }

  /** Whether the tab has packets to take or to send. */
  isWaitingIn(tabId: number): boolean {
    const { GET, SYS_REWARD } = FamilyRedPackDataCenter;
    return tabId === GET ? this.isShowRed > 0 : tabId === SYS_REWARD && this.bonuses.length > 0;
  }

  /** The tab that opens first: the one for which the legion's red point has called, or else that for sending. */
  get callingTab(): number {
    const { SEND, GET, SYS_REWARD } = FamilyRedPackDataCenter;
    return [GET, SYS_REWARD].find((tab) => this.isWaitingIn(tab)) ?? SEND;
  }

  /** Updates the red point. There is none without a legion, or where packets are hidden. */
  updateRed(): void {
    const isReachable = this.isShown && DataCenter.myFamilyId > 0;
    const count = isReachable ? this.isShowRed || Number(this.bonuses.length > 0) : 0;
    RedPointMgr.ins.SetRedData(PanelEventConstants.FAMILY, FamilyDataCenter.SUB_ID_FAMILY_REDPACK, count);
  }
}
