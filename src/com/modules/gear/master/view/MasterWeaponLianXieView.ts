/*
 * Shows what the bonds of one weapon give. setData asks MasterDataCenter for the bonds, turns each
 * into rows through gainsOf and bondName, and falls back to rows of zeros when there are none. It
 * runs again on SWEAPON_INFO_UPDATE, and the weapon it keeps is the one that openBonds opens the
 * dialog for.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterWeaponLianXieViewUI } from '#res/master/MasterWeaponLianXieViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { MasterDataCenter, membersOf } from '../MasterDataCenter.ts';
import type { SweaponCfgVo } from '../SweaponCfgVo.ts';
import { type BondGain, MasterAttrItem2 } from './MasterAttrItem2.ts';
import { usualCodes } from './stoneGains.ts';
import { growFigure, showFigure, showTitle } from './weaponFigure.ts';

/** What a weapon gives together with others. */
export class MasterWeaponLianXieView extends MasterWeaponLianXieViewUI {
  private weapon!: SweaponCfgVo | null;
  private attributes!: UIList<MasterAttrItem2>;

  protected override initData(): void {
    this.weapon = null;
  }

  protected override initUI(): void {
    growFigure(this, this.eff);
    this.attributes = UIList.SetUIList(this, this.attrList, MasterAttrItem2);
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
    // The highest star among the bonds: 2 and 3 give 3. The leading 0 matters for an empty list,
    // where Math.max alone would give -Infinity.
    const star = Math.max(0, ...bonds.map((bond) => master.getKarmaStarByKarmaId(bond)));
    this.lbCurrLianxieStar.text = bonds.length > 0 ? `连携${star}星` : '未激活连携';
    // The rows of all bonds follow one another in one list; equal attributes of two bonds aren't
    // added up.
    this.attributes.array = bonds.length > 0 ? bonds.flatMap((bond) => gainsOf(bond, weapon.type_id)) : nothingYet();
    this.SetRedPoint(this.btnLianxie, master.isLianXieRed(weapon.type_id));
  }

  private openBonds(): void {
    if (!this.weapon) return;
    const { type_id } = this.weapon;
    // This asks whether the weapon has an entry for bonds at all, not whether setData found one,
    // so the dialog can open while the list still shows zeros.
    if (!ConfigManager.cfg_sweapon_karmaCache.has(type_id)) TipsUtil.showTips('该神兵暂无连携属性可激活');
    else this.dispatchEvent(ModuleCommand.OPEN_MASTER_WEAPON_LIANXIE_DIALOG, type_id);
  }
}

/**
 * Turns one bond into a row for each of its attributes. An id without a config row gives no rows.
 */
function gainsOf(id: number, weapon: number): BondGain[] {
  const row = ConfigManager.cfg_sweapon_karmaByIdCache.get(id);
  if (!row) return [];
  const name = bondName(row, weapon);
  // Three attributes give the name once and then two empty strings, so the name stands only at the
  // head of its group.
  return FightAttrMgr.instance
    .parseAttrVo(row)
    .map((attribute, place) => ({ attribute, bond: place === 0 ? name : '' }));
}

/** How a bond is called: with whom the weapon is bound, and the star that both have reached for it. */
function bondName(row: ConfigManager.cfg_sweapon_karma, weapon: number): string {
  const members = membersOf(row);
  // The first member that isn't the weapon on screen. Without one, or without an item name for it,
  // only the star is left.
  const other = members.find(({ typeId }) => typeId !== weapon);
  const name = other && ConfigManager.cfg_itemCache.get(other.typeId)?.name;
  // The star is read from the first member, whichever weapon that is, and is 0 without members.
  // With a partner called A and star 3 this gives “与A·3星”.
  return `${name ? `与${name}·` : ''}${members[0]?.star ?? 0}星`;
}

/** The usual attributes of bonds, all at 0, while the weapon has no bond. */
const nothingYet = (): BondGain[] =>
  FightAttrMgr.instance
    .parseAttrKV(usualCodes.map((key) => ({ key, val: 0 })))
    .map((attribute) => ({ attribute, bond: '' }));
