import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RankItemVO } from '#modules/people/rank/RankItemVO';
import { HeroActSubRankItemUI } from '#res/heroAct/HeroActSubRankItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** Where the middle words begin, and how wide they may be: places of rewards are longer, and have no score. */
const middle = { player: { left: 76, maxWidth: 126 }, reward: { left: 122, maxWidth: 146 } };

/** A place of the race: who holds it, or what it brings. */
export class HeroActSubRankItem extends HeroActSubRankItemUI {
  UpdateItem({ data }: UIListItemData<RankItemVO | ConfigManager.cfg_hero_act_rank>): void {
    Object.assign(this.txtName, data instanceof RankItemVO ? middle.player : middle.reward);
    if (data instanceof RankItemVO) {
      this.txtTitle.text = `第${data.order_id}名`;
      this.txtName.text = data.role_name;
      this.txtScore.text = String(data.sort_val);
      return;
    }
    const [first] = GoodsVO.parseRewards(data);
    const { min_rank, max_rank } = data;
    this.txtTitle.text = `第${min_rank === max_rank ? min_rank : `${min_rank}~${max_rank}`}名`;
    this.txtName.text = first ? `${first.name} x${first.showUINum}` : '';
    this.txtScore.text = '';
  }
}
