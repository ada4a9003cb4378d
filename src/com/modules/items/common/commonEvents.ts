import type { AlertOptions } from '#ui/dialogs/AlertDialog';
import type { FightAttrVO } from '../attributes/FightAttrVO.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import type { RewardParam } from './CommonRewardDialog.ts';

export interface CommonEvents {
  OPEN_COMMON_ATTR_TIPS_DIALOG: AttrTipsParam;
  OPEN_COMMON_REWARD_EFF_TIP_DIALOG: RewardParam;
  OPEN_TIPS_DIALOG: AlertOptions;
  OPEN_COMMON_REWARD_TIP_DIALOG: RewardParam;
  OPEN_PREVIEW_REWARD_DIALOG: readonly [goods: readonly GoodsVO[], isTaken?: boolean];
}

export interface AttrTipsParam {
  attrVos: readonly FightAttrVO[];
  /** What the attributes come from. */
  txtName: string;
  /** A line below the attributes that tells whom they help. */
  hint?: string;
}
