import type { ConfigManager } from '#core/config/ConfigManager';
import { compareStatus } from '#modules/start/mission/missions';
import { QQGiftListViewUI } from '#res/qqGame/QQGiftListViewUI';
import { UIList } from '#ui/lists/UIList';
import { QQConst } from '../QQConst.ts';
import { QQGameDataCenter } from '../QQGameDataCenter.ts';
import { QQGiftItem } from './QQGiftItem.ts';
import type { GiftPage } from './QQGiftView.ts';

/** A page with a gift for each level, or for each kind of subscription. */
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

  /** Rows keep their places while the player takes one gift after the other. */
  override onOpen(): void {
    const { privilege, kinds } = this.page;
    const gifts = QQGameDataCenter.instance.getGifts(privilege, ...kinds);
    this.gifts.array = gifts.sort((a, b) => this.compare(a, b) || a.id - b.id);
  }

  /** By what can be taken, except that the gifts of the day keep their places: the player's own level leads. */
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
