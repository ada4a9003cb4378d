import { ConfigManager } from '#core/config/ConfigManager';
import type { p_option_act_grid, p_option_act_shop } from './cornucopiaMessages.ts';

/** One place of a pack, and what the player has put there. */
export class CornucopiaGoodsVo {
  /** The number of the place, from 1. */
  readonly box_id: number;
  readonly shop_id: number;
  readonly group_id: number;
  readonly select_grids: p_option_act_grid | null;

  constructor({ shop_id, item_groups, select_grids }: p_option_act_shop, boxId: number) {
    this.box_id = boxId;
    this.shop_id = shop_id;
    this.group_id = item_groups[boxId - 1] ?? 0;
    this.select_grids = select_grids.find(({ grid_id }) => grid_id === boxId) ?? null;
  }

  /** The items from which the player can choose. */
  get cfg(): ConfigManager.cfg_option_act_item | undefined {
    return ConfigManager.cfg_option_act_itemCache.get(this.group_id);
  }

  get isPrecious(): boolean {
    return this.cfg?.show_type === 1;
  }
}
