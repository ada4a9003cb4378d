import type { ConfigManager } from '#core/config/ConfigManager';
import { compareStatus } from '#modules/start/mission/missions';
import { QQGiftListViewUI } from '#res/qqGame/QQGiftListViewUI';
import { UIList } from '#ui/lists/UIList';
import { QQConst } from '../QQConst.ts';
import { QQGameDataCenter } from '../QQGameDataCenter.ts';
import { QQGiftItem } from './QQGiftItem.ts';
import type { GiftPage } from './QQGiftView.ts';

/** A list of gifts: for levels of the role, or for kinds and levels of subscriptions. */
export class QQGiftListView extends QQGiftListViewUI {
  private page!: GiftPage;
  private gifts!: UIList<QQGiftItem>;

  protected override initUI(): void {
    this.gifts = UIList.SetUIList(this, this.listBox, QQGiftItem);
    this.gifts.keepPlacesBy(({ id }) => id);
    this.gifts.SetSpace(0, 6);
  }

  onParameter(page: GiftPage): void {
    this.page = page;
  }

  /** Sorts the gifts only when the page opens, so that rows keep their places while the player takes them. */
  override onOpen(): void {
    const { privilege, kinds } = this.page;
    const gifts = QQGameDataCenter.instance.getGifts(privilege, ...kinds);
    this.gifts.array = gifts.sort((a, b) => this.compare(a, b) || a.id - b.id);
  }

  /**
   * Gifts that can be taken stand first. On the page of the daily gifts, those for the player's own subscription do.
   */
  private compare(a: ConfigManager.cfg_qq_vip, b: ConfigManager.cfg_qq_vip): number {
    const { instance: qq } = QQGameDataCenter;
    if (this.page.kinds !== QQGameDataCenter.dailyGifts) return compareStatus(qq.getStatus(a), qq.getStatus(b));
    return rankOfDay(a) - rankOfDay(b);
  }
}

function rankOfDay({ gift_type, option }: ConfigManager.cfg_qq_vip): number {
  const { bluevip } = QQGameDataCenter.instance;
  if (!bluevip) return 2;
  if (gift_type !== QQConst.PRIVILEGE_DIAMOND_LEVEL || option === bluevip.level) return 0;
  return option > bluevip.level ? 1 : 2;
}
