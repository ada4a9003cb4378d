import { ConfigManager } from '#core/config/ConfigManager';
import { StrongGoodsViewUI } from '#res/strong/StrongGoodsViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { waysOf } from '../waysOf.ts';
import { StrongGoodsItem } from './StrongGoodsItem.ts';
import { StrongGoodsSubItem } from './StrongGoodsSubItem.ts';

/** What players want to have more of, and the ways to it. */
export class StrongGoodsView extends StrongGoodsViewUI {
  private topics!: UIList<StrongGoodsItem>;
  private ways!: UIList<StrongGoodsSubItem>;

  protected override initUI(): void {
    this.ways = UIList.SetUIList(this, this.wayBox, StrongGoodsSubItem);
    this.ways.SetSpace(0, 6);
    this.topics = UIList.SetUIList(this, this.topicBox, StrongGoodsItem, this.choose);
    this.topics.SetSpace(0, 6);
    this.topics.array = [...ConfigManager.cfg_strongCache.values()];
  }

  /** The place of the topic to begin with. */
  onParameter(place: number): void {
    this.topics.choose(place);
  }

  /** The place of the topic whose ways are shown. */
  get topic(): number {
    return this.topics.selectedIndex;
  }

  private choose({ data: topic }: UIListItemData<ConfigManager.cfg_strong>): void {
    this.ways.array = waysOf(topic);
    this.ways.ScrollTo(0);
  }
}
