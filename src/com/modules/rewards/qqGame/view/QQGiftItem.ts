/*
 * Draws one row of a gift list and asks the server for the gift when its button is tapped.
 * `UpdateItem` keeps the id for the tap handler, then derives the title, badges, rewards and
 * button from the config row and from the status in `QQGameDataCenter`. Status, role level and
 * subscription are read at drawing time, so a change shows once the row is drawn again.
 */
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

/** Where the title begins: without a badge, behind one, or behind two. */
const titleLeft = [22, 60, 94];

/** A gift for a level of the role, or for subscribers. */
export class QQGiftItem extends QQGiftItemUI {
  /**
   * Id of the gift drawn last. The handler reads it at the moment of the tap, so a row filled with
   * another gift asks for that one.
   */
  private gift!: number;
  private rewards!: UIGoodsListViewH<GoodsItem>;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsBox, 'left', GoodsItem, 0.8);
    this.rewards.SetSpace(8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, () => {
      // Grey stands for a gift that is still running, so such a tap sends nothing.
      if (!this.btn.gray) QQGameDataCenter.instance.m_qqvip_fetch_tos(this.gift);
    });
  }

  UpdateItem({ data: gift }: UIListItemData<ConfigManager.cfg_qq_vip>): void {
    const status = QQGameDataCenter.instance.getStatus(gift);
    this.gift = gift.id;
    this.titleTxt.text = `${gift.desc}${noteOf(gift)}`;
    this.imgBadge.skin = badgeOf(gift);
    this.imgYear.skin = gift.gift_type === PRIVILEGE_NIANFEI ? QQConst.getURL('year') : '';
    // Counts the badges, so both skins must be set before this. A `PRIVILEGE_NIANFEI` gift has
    // two, which gives index 2 and a left of 94.
    this.titleTxt.left = titleLeft[Number(this.imgBadge.skin !== '') + Number(this.imgYear.skin !== '')];
    this.rewards.array = GoodsVO.parseRewards(gift);
    this.btn.gray = status === MissionStatus.Running;
    this.btn.visible = status !== MissionStatus.Taken;
    this.imgFetched.visible = status === MissionStatus.Taken;
    this.markButton(this.btn, status === MissionStatus.Ready);
  }
}

function noteOf({ gift_type, option }: ConfigManager.cfg_qq_vip): string {
  if (gift_type === PRIVILEGE_ROLE_LEVEL) return `(${roleState.myLevel}/${option})`;
  // Without a subscription `level` is undefined and equals no `option`, so no gift is marked as
  // the current one.
  const isOwn = gift_type === PRIVILEGE_DIAMOND_LEVEL && option === QQGameDataCenter.instance.bluevip?.level;
  return isOwn ? '(当前)' : '';
}

function badgeOf({ gift_type, option }: ConfigManager.cfg_qq_vip): string {
  if (gift_type === PRIVILEGE_DIAMOND_LEVEL) return QQConst.getURL(`bd_${option}`);
  if (gift_type === PRIVILEGE_HAOHUA) return QQConst.getURL('bd_h0');
  return gift_type === PRIVILEGE_NIANFEI ? QQConst.getURL('bd_0') : '';
}
