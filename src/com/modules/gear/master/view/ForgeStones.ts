import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import type { Box } from '#engine/ui/Box';
import type { Button } from '#engine/ui/Button';
import type { Component } from '#engine/ui/Component';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import type { BaseView } from '#ui/dialogs/BaseView';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { forgeChoice } from '../forgeChoice.ts';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import { SweaponOperate } from '../SweaponOperate.ts';
import type { SweaponVo } from '../SweaponVo.ts';
import { WeaponForgeItem } from './WeaponForgeItem.ts';

interface ForgeScreen {
  readonly goodsList: Box;
  readonly forgeBtn: Button;
  readonly allForgeBtn: Button;
  readonly maxBox: Component;
}

/** The stones of a weapon's stage with the buttons that put them in, as both screens of the forge have them. */
export class ForgeStones {
  private readonly screen: (BaseView | BaseDialog) & ForgeScreen;
  private readonly stones: UIList<WeaponForgeItem>;
  private weapon: SweaponVo | null = null;

  constructor(screen: (BaseView | BaseDialog) & ForgeScreen) {
    this.screen = screen;
    this.stones = UIList.SetUIList(this, screen.goodsList, WeaponForgeItem, this.onSelect, false);
    this.stones.SetSpace(0, 8);
    screen.addEventListener(ModuleCommand.SELECT_WEAPON_FORGE_ITEM, this, () => {
      this.stones.SetIndex(this.chosen);
      this.showReadiness();
    });
    screen.addOnClick(this, screen.forgeBtn, () => this.forge(SweaponOperate.Forge));
    screen.addOnClick(this, screen.allForgeBtn, () => this.forge(SweaponOperate.AllForge));
  }

  /**
   * Shows the stones of a weapon. With `isBehind`, another screen of the forge lies above: it may show another weapon,
   * and keeps its own choice of a stone.
   */
  show(weapon: SweaponVo, isBehind = false): void {
    const master = MasterDataCenter.instance;
    this.weapon = weapon;
    this.stones.parameter = weapon.typeId;
    this.stones.array = this.offered;
    const { chosen } = this;
    if (isBehind) this.stones.SetIndex(chosen);
    else this.stones.choose(chosen < 0 ? master.getForgeRedIndex(weapon.typeId) : chosen);
    const isMax = master.isMaxStage(weapon);
    this.screen.maxBox.visible = isMax;
    this.screen.forgeBtn.visible = this.screen.allForgeBtn.visible = !isMax;
    this.showReadiness();
  }

  /** Greys the buttons while there is no stone to put in. */
  private showReadiness(): void {
    const held = GoodsManager.instance.GetGoodsNumByTypeId(forgeChoice.selectStoneId);
    const isReady = held > 0 && this.chosen >= 0;
    this.screen.forgeBtn.gray = !isReady;
    this.screen.allForgeBtn.gray = !isReady && !this.offered.some((stone) => this.isMissing(stone));
  }

  private get offered(): GoodsVO[] {
    return this.weapon ? MasterDataCenter.instance.stonesOfStage(this.weapon) : [];
  }

  /** The place of the stone that was chosen last, here or on the other screen, if the weapon takes more of it. */
  private get chosen(): number {
    return this.offered.findIndex((stone) => stone.typeId === forgeChoice.selectStoneId && !this.isFull(stone));
  }

  private isFull({ typeId }: GoodsVO): boolean {
    return MasterDataCenter.instance.getForgeCostIsMax(this.weapon?.typeId ?? 0, typeId);
  }

  private onSelect({ data }: UIListItemData<GoodsVO>): void {
    if (!this.isFull(data)) forgeChoice.selectStoneId = data.typeId;
    DispatchManager.dispatchEvent(ModuleCommand.SELECT_WEAPON_FORGE_ITEM);
  }

  private forge(operation: number): void {
    const { weapon } = this;
    if (!weapon) return;
    const chosen = this.offered[this.chosen];
    if (!chosen) {
      TipsUtil.showTips('请选择进阶石');
      return;
    }
    // “All at once” takes another stone when the stage needs no more of the chosen one.
    const needsAnother = operation === SweaponOperate.AllForge && !this.isMissing(chosen);
    const stone = needsAnother ? (this.offered.find((one) => this.isMissing(one)) ?? chosen) : chosen;
    const send = () => MasterDataCenter.instance.m_sweapon_operate_tos_req(operation, weapon.typeId, stone.typeId);
    if (this.isReached(stone)) TipsUtil.showDialog(this, '当前等阶已达标，是否继续进阶', '', send);
    else send();
  }

  /** Whether the present stage needs no more of a stone. */
  private isReached({ typeId, num }: GoodsVO): boolean {
    return MasterDataCenter.instance.getWeaponForgeNum(this.weapon, typeId) >= num;
  }

  /** Whether the present stage still needs a stone that is in the bag. */
  private isMissing(stone: GoodsVO): boolean {
    return !this.isReached(stone) && GoodsManager.instance.GetGoodsNumByTypeId(stone.typeId) > 0;
  }
}
