import { ConfigManager } from '#core/config/ConfigManager';
import type { Box } from '#engine/ui/Box';
import type { Image } from '#engine/ui/Image';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { ChaosChapterVo, ChaosCopyVo } from './ChaosDataCenter.ts';

const stripScale = 0.66;
/** The ground of the strip is at most as wide as this many rewards; the player drags the others into sight. */
const mostShown = 4;

/** The rewards for clearing a chapter for the first time; stamped when the player has them. */
export const chapterRewards = ({ level, chapterId, isComplete }: ChaosChapterVo) =>
  rewardsOf(ConfigManager.cfg_chaos_rewardCache.get(`${level}_${chapterId}`), isComplete);

/** The rewards for clearing a whole level for the first time. */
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

/** The strip of such rewards at the foot of a map. */
export class FirstRewards {
  private readonly ground: Image;
  private readonly strip: UIGoodsListViewH;

  constructor(map: BaseDialog & { readonly boxList: Box; readonly boxbg: Image }) {
    this.ground = map.boxbg;
    this.strip = UIGoodsListViewH.setListView(map, map.boxList, 'left', GoodsItem, stripScale);
  }

  show(rewards: readonly GoodsVO[]): void {
    this.strip.array = rewards;
    const shown = Math.min(mostShown, rewards.length);
    this.ground.width = Math.max(160, shown * (this.strip.itemWidth + 5) + 20);
  }
}
