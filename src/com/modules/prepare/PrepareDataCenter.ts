import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_item, p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { RedPointMgr } from '#ui/RedPointMgr';
import { redPointChecks } from '../redPoint/redPointChecks.ts';
import {
  m_armament_activity_fetch_tos,
  m_armament_activity_lottery_chose_tos,
  type m_armament_activity_lottery_toc,
  m_armament_activity_sacrifice_op_tos,
  type m_armament_activity_sacrifice_toc,
} from './prepareMessages.ts';

/** What is done at the altar. */
export const Sacrifice = { Offer: 0, TakeOwn: 1, TakeGlobal: 2 } as const;

/** The preparation for war: sign-in, sacrifices, missions and draws. */
export class PrepareDataCenter {
  // Kinds of sacrifices, and what they offer.
  static readonly TYPE_PREPARE_LOW_SACRIFICE = 1;
  static readonly TYPE_PREPARE_SENIOR_SACRIFICE = 2;
  static readonly wines: Readonly<Record<number, number>> = {
    [PrepareDataCenter.TYPE_PREPARE_LOW_SACRIFICE]: ItemConst.PREPARE_LOW_SACRIFICE,
    [PrepareDataCenter.TYPE_PREPARE_SENIOR_SACRIFICE]: ItemConst.PREPARE_SENIOR_SACRIFICE,
  };

  static get instance(): PrepareDataCenter {
    return perRole(PrepareDataCenter);
  }

  /** In server seconds, as any of its answers has told; 0 until then. */
  end_time = 0;
  is_sign = false;
  sign_rewards: readonly p_item[] = [];
  mission_list: readonly p_simp_mission[] = [];
  altar: m_armament_activity_sacrifice_toc | null = null;
  lottery: m_armament_activity_lottery_toc | null = null;

  /** Players look in once after each login. */
  isPrePareLoginRed(): void {
    RedPointMgr.ins.SetRedData(PanelEventConstants.PREPARE, 0, 1);
  }

  readonly m_armament_activity_fetch_tos = request(m_armament_activity_fetch_tos, 'type', 'id');
  readonly m_armament_activity_sacrifice_op_tos = request(m_armament_activity_sacrifice_op_tos, 'op_type', 'id');
  readonly m_armament_activity_lottery_chose_tos = request(m_armament_activity_lottery_chose_tos, 'chose_id');
}

redPointChecks.prepare = { isPrePareLoginRed: () => PrepareDataCenter.instance.isPrePareLoginRed() };
