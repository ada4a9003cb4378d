import { GameValues } from '#core/GameValues';
import { TweenUtil } from '#core/util/TweenUtil';
import { Dialog } from '#engine/ui/Dialog';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { ForeverPrivilegeInfoDialogUI } from '#res/foreverPrivilege/ForeverPrivilegeInfoDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { askForGold } from '../../shop/askForGold.ts';
import { ForeverPrivilegeDataCenter, PrivilegeAction } from '../ForeverPrivilegeDataCenter.ts';
import type { ForeverPrivilegeVo } from '../ForeverPrivilegeVo.ts';
import type { PrivilegeOffer } from '../foreverPrivilegeEvents.ts';

/** A single privilege: what it brings, and what it has put aside. */
export class ForeverPrivilegeInfoDialog extends ForeverPrivilegeInfoDialogUI {
  private offer!: PrivilegeOffer;
  private rewards!: UIGoodsListViewH;
  /** The player has closed the dialog himself, and hasn't just gone on to another screen. */
  private isDeclined = false;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center');
    this.rewards.SetSpace(24);
    TweenUtil.onLight(this.titleBg, 800);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.act);
    this.addOnClick(this, this.sourcesBtn, () => this.close(Dialog.CLOSE));
  }

  override onOpen(offer: PrivilegeOffer): void {
    this.offer = offer;
    this.Refresh();
  }

  private get privilege(): ForeverPrivilegeVo | null {
    return ForeverPrivilegeDataCenter.instance.getInfoVo(this.offer.type);
  }

  protected override Refresh(): void {
    const { privilege, btn } = this;
    if (!privilege) return;
    const { cfg, data, isActivate, isReady, is_show_save, listedRewards } = privilege;
    this.titleTxt.text = cfg.name;
    this.reserve.setView(privilege);
    this.descTxt.innerHTML = cfg.desc2.replace('|', '<br/>');
    this.storedTxt.text = captionOf(privilege);
    this.rewards.array = is_show_save ? GoodsVO.GetPItemToVos(listedRewards.slice(0, 2)) : [];
    this.titleBg.visible = !isActivate;
    this.imgTips.visible = isActivate;
    btn.visible = !isActivate || is_show_save;
    btn.disabled = isActivate && !isReady;
    btn.label = isActivate ? '领 奖' : '';
    this.sourcesBtn.visible = this.leadsToSources;
    btn.centerX = this.leadsToSources ? -this.sourcesBtn.centerX! : 0;
    // What a bought privilege has put aside is free, also to a player who has nothing left of what he paid with.
    UIUtil.setPayButtonUiByPriceType(btn, this.costImg, this.costTxt, data.cost_type, isActivate ? 0 : data.price);
    this.costTxt.visible = !isActivate;
    this.markButton(btn, isReady);
  }

  /** A player who lacks an item and doesn't buy the privilege is shown the other ways to it. */
  private get leadsToSources(): boolean {
    return Boolean(this.offer?.lackingItem) && !this.privilege?.isActivate;
  }

  private act(): void {
    const { privilege } = this;
    if (!privilege) return;
    const { cfg, data, isActivate, privilege_id } = privilege;
    const { instance: privileges } = ForeverPrivilegeDataCenter;
    if (isActivate) {
      privileges.m_forever_privilege_op_tos(PrivilegeAction.Take, privilege_id);
      this.timer.once(200, this, this.close);
      return;
    }
    const offer = () => ({
      goods: { name: cfg.name },
      currency: data.cost_type,
      price: GameValues.gold(data.price, data.cost_type),
    });
    askForGold(this, offer, () => privileges.m_forever_privilege_op_tos(PrivilegeAction.Buy, privilege_id));
  }

  protected override onClosed(type?: string): void {
    this.isDeclined = type === Dialog.CLOSE;
  }

  protected override onClose(): void {
    if (this.isDeclined && this.leadsToSources) TipsUtil.onShowItemNotHavePanel(this.offer.lackingItem!, true);
  }
}

/** The caption of the rewards: stored ones, or those that the privilege brings. */
function captionOf({ is_rewards, isActivate }: ForeverPrivilegeVo): string {
  if (is_rewards) return '特权已为您存下';
  return isActivate ? '特权生效中' : '激活后将为您带来';
}
