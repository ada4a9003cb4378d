/*
 * Shows one weapon's stage: title, figure, the gains from its stones, the stones themselves and
 * the talents of its stages. Everything passes through setData, which also runs on
 * SWEAPON_INFO_UPDATE. The forging itself lies with ForgeStones, which needs the weapon from here
 * before its buttons do anything.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { dialogs } from '#engine/ui/dialogs';
import { MasterWeaponForgeViewUI } from '#res/master/MasterWeaponForgeViewUI';
import { UIList } from '#ui/lists/UIList';
import { MasterWeaponForgeDialog } from '../dialog/MasterWeaponForgeDialog.ts';
import type { SweaponCfgVo } from '../SweaponCfgVo.ts';
import type { SweaponVo } from '../SweaponVo.ts';
import { ForgeStones } from './ForgeStones.ts';
import { MasterForgeAttrItem } from './MasterForgeAttrItem.ts';
import { showStoneGains } from './stoneGains.ts';
import { growFigure, showFigure, showTitle } from './weaponFigure.ts';

/** Puts stones into a weapon until it reaches its next stage. */
export class MasterWeaponForgeView extends MasterWeaponForgeViewUI {
  private weapon!: SweaponVo | null;
  private stones!: ForgeStones;
  private talents!: UIList<MasterForgeAttrItem>;

  protected override initData(): void {
    this.weapon = null;
  }

  protected override initUI(): void {
    growFigure(this, this.eff);
    this.stones = new ForgeStones(this);
    this.talents = UIList.SetUIList(this, this.talList, MasterForgeAttrItem);
    this.talents.SetRepeat(2, 4);
    this.talents.SetSpace(10, 2);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.detailBtn, () =>
      this.dispatchEvent(ModuleCommand.OPEN_MASTER_WEAPON_FORGE_DIALOG, this.weapon?.typeId ?? 0),
    );
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SWEAPON_INFO_UPDATE, this, this.setData);
  }

  setData({ sweaponVo: weapon }: SweaponCfgVo): void {
    // Without a sweaponVo nothing changes, and the view keeps the weapon it showed before.
    if (!weapon) return;
    this.weapon = weapon;
    showTitle(this.titleName, weapon);
    showFigure(weapon.typeId, this.eff);
    showStoneGains([this.attrTxt1, this.attrTxt2, this.attrTxt3], weapon);
    // While the forge dialog is open, the stones here count as lying behind it: they mark the
    // shared choice but don't make one of their own.
    this.stones.show(weapon, dialogs.topDialog((one) => one instanceof MasterWeaponForgeDialog) !== null);
    // The rows read this as the stage reached, so it is set before the array that fills them.
    this.talents.parameter = weapon.stage;
    const stages = ConfigManager.cfg_sweapon_stageCache.get(weapon.typeId) ?? [];
    // Stage 0 gets no row.
    this.talents.array = stages.filter(({ stage }) => stage > 0);
  }
}
