import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import type { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { MasterWeaponLianXieViewUI } from '#res/master/MasterWeaponLianXieViewUI';
import { TipsUtil } from '#ui/TipsUtil';
import { UIList } from '#ui/UIList';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponCfgVo } from '../SweaponCfgVo.ts';
import { MasterAttrItem2 } from './MasterAttrItem2.ts';
import { usualCodes } from './stoneGains.ts';
import { showFigure, showTitle } from './weaponFigure.ts';

/** What a weapon gives together with others. */
export class MasterWeaponLianXieView extends MasterWeaponLianXieViewUI {
  private weapon!: SweaponCfgVo | null;
  private attributes!: UIList<MasterAttrItem2>;

  protected override initData(): void {
    this.weapon = null;
  }

  protected override initUI(): void {
    this.attributes = UIList.SetUIList(this, this.attrList, MasterAttrItem2);
    this.attributes.SetRepeat(1, 6);
    this.attributes.SetSpace(0, 4);
    this.attributes.isFillGrid = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLianxie, this.openBonds);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SWEAPON_INFO_UPDATE, this, this.setData);
  }

  setData(weapon: SweaponCfgVo): void {
    this.weapon = weapon;
    showTitle(this.titleName, weapon);
    showFigure(weapon.type_id, this.eff);
    const master = MasterDataCenter.instance;
    const bonds = master.getKarmaIdIncludeWeapon(weapon.type_id);
    const star = Math.max(0, ...bonds.map((bond) => master.getKarmaStarByKarmaId(bond)));
    this.lbCurrLianxieStar.text = bonds.length > 0 ? `连携${star}星` : '未激活连携';
    this.attributes.array = bonds.length > 0 ? bonds.flatMap(attributesOf) : nothingYet();
    this.SetRedPoint(this.btnLianxie, master.isLianXieRed(weapon.type_id));
  }

  private openBonds(): void {
    if (!this.weapon) return;
    const { type_id } = this.weapon;
    if (!ConfigManager.cfg_sweapon_karmaCache.has(type_id)) TipsUtil.showTips('该神兵暂无连携属性可激活');
    else this.dispatchEvent(ModuleCommand.OPEN_MASTER_WEAPON_LIANXIE_DIALOG, type_id);
  }
}

const attributesOf = (bond: number): FightAttrVO[] =>
  FightAttrMgr.instance.parseAttrVo(ConfigManager.cfg_sweapon_karmaByIdCache.get(bond));

/** What a bond may bring. */
const nothingYet = () => FightAttrMgr.instance.parseAttrKV(usualCodes.map((key) => ({ key, val: 0 })));
