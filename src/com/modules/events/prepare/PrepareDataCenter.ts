import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_item, p_kv, p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { isReady, MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TimeActivityDataCenter } from '../timeActivity/TimeActivityDataCenter.ts';
import {
  m_armament_activity_fetch_tos,
  m_armament_activity_lottery_chose_tos,
  type m_armament_activity_lottery_toc,
  m_armament_activity_sacrifice_op_tos,
  type m_armament_activity_sacrifice_toc,
  type p_armament_activity_sacrifice,
} from './prepareMessages.ts';

/** What is done at the altar. */
export const Sacrifice = { Offer: 0, TakeOwn: 1, TakeGlobal: 2 } as const;

/** Missions have two pages, each with its red point. */
export const MissionPage = { NationalWar: 1, Chaos: 2 } as const;

const { PREPARE } = PanelEventConstants;

const isWaiting = (stages: readonly p_kv[] = []) => stages.some(({ val }) => val === MissionStatus.Ready);

/** The preparation for war: sign-in, sacrifices, missions and draws. */
export class PrepareDataCenter {
  // Kinds of sacrifices, and what they offer.
  static readonly TYPE_PREPARE_LOW_SACRIFICE = 1;
  static readonly TYPE_PREPARE_SENIOR_SACRIFICE = 2;
  static readonly wines: Readonly<Record<number, number>> = {
    [PrepareDataCenter.TYPE_PREPARE_LOW_SACRIFICE]: ItemConst.PREPARE_LOW_SACRIFICE,
    [PrepareDataCenter.TYPE_PREPARE_SENIOR_SACRIFICE]: ItemConst.PREPARE_SENIOR_SACRIFICE,
  };

  /** What the cards of the sign-in praise, in their order. */
  static readonly virtues = [
    { name: '仁', txt: '贻我喜雨篇<br/>仁心极矜轸' },
    { name: '义', txt: '义气凌秋日<br/>高怀亘海云' },
    { name: '信', txt: '善不由外来兮<br/>名不可以虚作' },
    { name: '勇', txt: '生当作人杰<br/>死亦为鬼雄' },
  ] as const;

  static readonly news = [ModuleCommand.UPDATE_PREPARE_SGIN_INFO];

  static get instance(): PrepareDataCenter {
    return perRole(PrepareDataCenter);
  }

  /** When the preparation ends, in server seconds, as any of its messages has told; 0 until then. */
  end_time = 0;
  is_sign = false;
  /** Whether the player still looks at the light as it stops. */
  isSignWatched = false;
  sign_rewards: readonly p_item[] = [];
  /** The card that the player has drawn, from 1. */
  random_id = 1;
  altar: m_armament_activity_sacrifice_toc | null = null;
  lottery: m_armament_activity_lottery_toc | null = null;
  mission_list: readonly p_simp_mission[] = [];
  /** The page of missions that the player looks at. */
  missionPage: number = MissionPage.NationalWar;

  get isOpen(): boolean {
    return TimeActivityDataCenter.instance.getActList(ActBigType.PREPARE).length > 0;
  }

  getTaskList(page: number): p_simp_mission[] {
    return this.mission_list.filter(({ id }) => ConfigManager.cfg_arms_act_missionCache.get(id)?.page === page);
  }

  /** The first page with a reward that waits, or else the first. */
  get callingMissionPage(): number {
    const pages = Object.values(MissionPage);
    return pages.find((page) => this.getTaskList(page).some(isReady)) ?? MissionPage.NationalWar;
  }

  // ---- the altar ----

  /** The stage that the whole server works for: the first one not reached yet, or the last. */
  get current_global_status(): ConfigManager.cfg_arms_act_sacrifice_global | undefined {
    const { global_score = 0, global_status = [] } = this.altar ?? {};
    const stages = global_status
      .flatMap(({ key }) => ConfigManager.cfg_arms_act_sacrifice_globalCache.get(key) ?? [])
      .sort((a, b) => a.id - b.id);
    return stages.find(({ need_score }) => need_score > global_score) ?? stages.at(-1);
  }

  /** The number of the altar's look: it has three for its six levels. */
  getColorByLevel(level = 1): number {
    return Math.ceil(Math.min(Math.max(level, 1), 6) / 2);
  }

  getFeteInfo(kind: number): p_armament_activity_sacrifice | undefined {
    return this.altar?.list.find(({ type }) => type === kind);
  }

  checkQiuRedPoint(): boolean {
    return isWaiting(this.altar?.global_status);
  }

  checkSelfRedPoint(): boolean {
    return isWaiting(this.altar?.self_status);
  }

  // ---- red points ----

  /** Lights the icon's red point after a login, so that players look in once. */
  isPrePareLoginRed(): void {
    RedPointMgr.ins.SetRedData(PREPARE, 0, 1);
  }

  /** Puts the icon's red point out, as nobody could look in any more. */
  onEnded(): void {
    RedPointMgr.ins.SetRedData(PREPARE, 0, 0);
  }

  checkMissionRedPoints(): void {
    for (const page of Object.values(MissionPage)) {
      const waiting = this.isOpen ? this.getTaskList(page).filter(isReady) : [];
      RedPointMgr.ins.SetRedData(PREPARE, page, waiting.length);
    }
  }

  // ---- requests ----

  readonly m_armament_activity_fetch_tos = request(m_armament_activity_fetch_tos, 'type', 'id');
  readonly m_armament_activity_sacrifice_op_tos = request(m_armament_activity_sacrifice_op_tos, 'op_type', 'id');
  readonly m_armament_activity_lottery_chose_tos = request(m_armament_activity_lottery_chose_tos, 'chose_id');
}
