/*
 * Shows one bond with the one or two weapons and stars that it asks for, the attributes that it
 * gives, and whether it is active. UpdateItem keeps the bond's id, and a tap on the button sends
 * that id to the server; the row itself changes with the next UpdateItem.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterWeaponLianXieItemUI } from '#res/master/MasterWeaponLianXieItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { MasterDataCenter, membersOf } from '../MasterDataCenter.ts';
import { SweaponOperate } from '../SweaponOperate.ts';

/** A bond: the weapons that it takes, and what it gives. */
export class WeaponLianXieItem extends MasterWeaponLianXieItemUI {
  private bond!: number;

  protected override initData(): void {
    this.bond = 0;
  }

  protected override initUI(): void {
    for (const weapon of [this.goodsItem1, this.goodsItem2]) weapon.hideSelectImg();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.goBtn, () =>
      MasterDataCenter.instance.m_sweapon_operate_tos_req(SweaponOperate.LianXie, 0, this.bond),
    );
  }

  UpdateItem({ data }: UIListItemData<ConfigManager.cfg_sweapon_karma>): void {
    this.bond = data.id;
    const [first, second] = membersOf(data);
    if (first) this.goodsItem1.setCfgData(first.typeId, first.star);
    // A bond may have a single member; then the second cell is hidden.
    this.goodsItem2.visible = second !== undefined;
    if (second) this.goodsItem2.setCfgData(second.typeId, second.star);
    const isActive = MasterDataCenter.instance.isKarmaAct(data.id);
    const isReady = MasterDataCenter.instance.canActivate(data);
    this.okImg.visible = isActive;
    // An active bond shows the ok picture in place of the button. Until then the button stays in
    // view, gray as long as canActivate denies the bond.
    this.goBtn.visible = !isActive;
    this.goBtn.gray = !isReady;
    this.SetRedPoint(this.goBtn, isReady);
    const { instance: attributes } = FightAttrMgr;
    this.itemList.innerHTML = attributes.attrVo2String(attributes.parseAttrVo(data), ':', '<br/>');
    this.goodnametxt.text = `连携${first?.star ?? 0}星激活`;
  }
}
