import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RankItemVO } from '#modules/people/rank/RankItemVO';
import { HeroActSubRankItemUI } from '#res/heroAct/HeroActSubRankItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

/** A place of the race: who holds it, or what it brings. */
export class HeroActSubRankItem extends HeroActSubRankItemUI {
  UpdateItem({ data }: UIListItemData<RankItemVO | ConfigManager.cfg_hero_act_rank>): void {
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
