import type { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { QQGiftItemUI } from '#res/qqGame/QQGiftItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { QQConst } from '../QQConst.ts';
import { QQGameDataCenter } from '../QQGameDataCenter.ts';

const { PRIVILEGE_DIAMOND_LEVEL, PRIVILEGE_HAOHUA, PRIVILEGE_NIANFEI, PRIVILEGE_ROLE_LEVEL } = QQConst;

/** A gift for a level, or for a kind of subscription. */
export class QQGiftItem extends QQGiftItemUI {
  private gift!: number;
  private rewards!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.8);
    this.rewards.SetSpace(8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      if (!this.btn.gray) QQGameDataCenter.instance.m_qqvip_fetch_tos(this.gift);
    });
  }

  UpdateItem({ data: gift }: UIListItemData<ConfigManager.cfg_qq_vip>): void {
    const status = QQGameDataCenter.instance.getStatus(gift);
    this.gift = gift.id;
    this.titleTxt.text = `${gift.desc}${noteOf(gift)}`;
    const badge = badgeOf(gift);
    const isYear = gift.gift_type === PRIVILEGE_NIANFEI;
    this.imgBadge.skin = badge;
    this.imgYear.skin = isYear ? QQConst.getURL('year') : '';
    this.titleTxt.left = isYear ? 94 : badge ? 60 : 22;
    this.rewards.array = GoodsVO.parseRewards(gift);
    this.btn.gray = status === MissionStatus.Running;
    this.btn.visible = status !== MissionStatus.Taken;
    this.imgFetched.visible = status === MissionStatus.Taken;
    this.markButton(this.btn, status === MissionStatus.Ready);
  }
}

function noteOf({ gift_type, option }: ConfigManager.cfg_qq_vip): string {
  if (gift_type === PRIVILEGE_ROLE_LEVEL) return `(${roleState.myLevel}/${option})`;
  const isOwn = gift_type === PRIVILEGE_DIAMOND_LEVEL && option === QQGameDataCenter.instance.bluevip?.level;
  return isOwn ? '(当前)' : '';
}

function badgeOf({ gift_type, option }: ConfigManager.cfg_qq_vip): string {
  if (gift_type === PRIVILEGE_DIAMOND_LEVEL) return QQConst.getURL(`bd_${option}`);
  if (gift_type === PRIVILEGE_HAOHUA) return QQConst.getURL('bd_h0');
  return gift_type === PRIVILEGE_NIANFEI ? QQConst.getURL('bd_0') : '';
}
