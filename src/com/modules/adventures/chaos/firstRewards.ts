import { ConfigManager } from '#core/config/ConfigManager';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { BaseDialog } from '#ui/BaseDialog';
import { GoodsItem } from '#widgets/GoodsItem';
import { UIGoodsListViewH } from '#widgets/UIGoodsListViewH';
import type { ChaosChapterVo, ChaosCopyVo } from './ChaosDataCenter.ts';

const stripScale = 0.66;

/** What clearing a chapter first brings; stamped when the player has it. */
export const chapterRewards = ({ level, chapterId, isComplete }: ChaosChapterVo) =>
  rewardsOf(ConfigManager.cfg_chaos_rewardCache.get(`${level}_${chapterId}`), isComplete);

/** The same for a whole level. */
export const levelRewards = ({ cur_level, cur_pass_status, level_reward }: ChaosCopyVo) =>
  rewardsOf(
    ConfigManager.cfg_chaos_level_rewardCache.get(cur_level),
    cur_pass_status || level_reward.includes(cur_level),
  );

function rewardsOf(row: object | undefined, isTaken: boolean): GoodsVO[] {
  const goods = row ? GoodsVO.parseRewards(row) : [];
  for (const vo of goods) vo.isShowReward = isTaken;
  return goods;
}

/** The strip of them at the foot of a map. */
export class FirstRewards {
  private readonly ground: Image;
  private readonly strip: UIGoodsListViewH;

  constructor(map: BaseDialog & { readonly boxList: Box; readonly boxbg: Image }) {
    this.ground = map.boxbg;
    this.strip = UIGoodsListViewH.setListView(map, map.boxList, 'left', GoodsItem, stripScale);
  }

  show(rewards: readonly GoodsVO[]): void {
    this.strip.array = rewards;
    this.ground.width = Math.max(160, rewards.length * (this.strip.itemWidth + 5) + 20);
  }
}
