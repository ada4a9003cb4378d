import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_hero_book_info } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { SystemAccess } from '#core/SystemAccess';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { LieZhuanVo } from './LieZhuanVo.ts';
import { m_hero_book_info_tos, m_hero_book_operate_tos } from './lieZhuanMessages.ts';

const { CHEER, LIE_ZHUAN } = PanelEventConstants;

/** The `op_type` of a request: what it raises. */
export const BookWork = { group: 1, hero: 2, skill: 3 } as const;

/** The biographies of heroes: what players have written of them makes all heroes stronger. */
export class LieZhuanDataCenter {
  static readonly news = [ModuleCommand.LIE_ZHUAN_INFO, ModuleCommand.LIE_ZHUAN_UPDATE];

  static get instance(): LieZhuanDataCenter {
    return perRole(LieZhuanDataCenter);
  }

  /** The groups by their ids, in order; empty until the server has told of them. */
  showList: ReadonlyMap<number, LieZhuanVo> = new Map();

  /** Makes all groups anew. The server only names those of which something has been raised. */
  setList(list: readonly p_hero_book_info[]): void {
    const rows = [...ConfigManager.cfg_hero_bookCache.values()].sort((a, b) => a.group_id - b.group_id);
    this.showList = new Map(rows.map((row) => [row.group_id, new LieZhuanVo(row)]));
    for (const info of list) this.showList.get(info.group_id)?.setData(info);
  }

  get groups(): readonly LieZhuanVo[] {
    return [...this.showList.values()];
  }

  updateRed(): void {
    const groups = SystemAccess.isOpen(LIE_ZHUAN) ? this.groups : [];
    RedPointMgr.ins.SetRedData(CHEER, LIE_ZHUAN, groups.filter(({ isRed }) => isRed).length);
  }

  readonly m_hero_book_info_tos = request(m_hero_book_info_tos);
  readonly m_hero_book_operate_tos = request(m_hero_book_operate_tos, 'op_type', 'group_id', 'id');
}
