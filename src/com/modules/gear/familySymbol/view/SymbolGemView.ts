import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { doings } from '#core/net/Doings';
import { onceHeard } from '#core/net/onceHeard';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { engine } from '#engine/Engine';
import { ShopIds } from '#modules/shop/shop/shopKinds';
import { SymbolGemViewUI } from '#res/familySymbol/SymbolGemViewUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilySymbolDataCenter, gemSlots } from '../FamilySymbolDataCenter.ts';
import type { SymbolInfoVo } from '../SymbolInfoVo.ts';
import { SymbolGemItem } from './SymbolGemItem.ts';
import { openAttributes } from './WeaponPage.ts';

const symbols = () => FamilySymbolDataCenter.instance;
/** How long the player sees the gems go into their settings. */
const settingMs = 500;

/** The settings of a weapon with their gems, and what they bring together. */
export class SymbolGemView extends SymbolGemViewUI {
  private slots!: UIList<SymbolGemItem>;

  protected override initUI(): void {
    this.slots = UIList.SetUIList(this, this.gemBox, SymbolGemItem);
    this.slots.SetSpace(12, 12);
  }

  protected override addClick(): void {
    openAttributes(this, this.attrbtn);
    this.addOnClick(this, this.btn1, () => {
      if (symbols().checkAllGemEquipRedPoint()) symbols().setGems();
      else TipsUtil.showTips('暂无可镶嵌的宝石');
    });
    this.addOnClick(this, this.btn2, this.openBag);
    this.addOnClick(this, this.btn3, () => composeAll(this));
  }

  /** The bag shows what is left when all weapons have their best gems, unless the player has turned to something else. */
  private openBag(): void {
    const open = () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_SYMBOL_GEM_BAG_DIALOG);
    if (!symbols().checkAllGemEquipRedPoint()) {
      open();
      return;
    }
    const { releases: press } = engine.pointer;
    symbols().setGems();
    onceHeard(() => {
      TipsUtil.showTips('已帮您自动镶嵌宝石');
      this.timer.once(settingMs, this, () => {
        if (!doings.hasTurnedSince(press)) open();
      });
    }, this);
  }

  protected override Refresh(): void {
    const { selectInfoVo: weapon } = symbols();
    if (!weapon) return;
    this.slots.array = gemSlots;
    const canSet = symbols().checkAllGemEquipRedPoint();
    const canCompose = symbols().canComposeAll();
    this.btn1.gray = !canSet;
    this.btn3.gray = !canCompose;
    const calls = [
      [this.btn1, canSet],
      [this.btn2, canSet || canCompose],
      [this.btn3, canCompose],
    ] as const;
    for (const [button, isCalling] of calls) this.SetRedPoint(button, isCalling, button.width - 20, 0);
    this.suitTxt.innerHTML = suitsOf(weapon);
  }
}

/** Shows what composing all gems would take, if there is anything to compose. */
export function composeAll(screen: { dispatchEvent(type: string, data?: unknown): void }, slot = 0): void {
  if (symbols().canComposeAll(slot)) screen.dispatchEvent(ModuleCommand.OPEN_FAMILY_SYMBOL_ONE_COMPOSE_DIALOG, slot);
  else TipsUtil.showTips('没有可合成的宝石');
}

/**
 * The suits of a weapon's gems, in markup. A gem counts for its stage and for all below it. Suits that are reached
 * stand in green.
 */
function suitsOf({ kind_id, load_stones }: SymbolInfoVo): string {
  const stages = load_stones.map(({ type_id }) => ConfigManager.cfg_itemCache.get(type_id)?.stage ?? 0);
  const suits = ConfigManager.cfg_bingfu_gem_suitCache.get(kind_id) ?? [];
  return suits
    .toSorted((a, b) => a.gem_stage - b.gem_stage)
    .map(({ gem_stage, num, desc }) => {
      const isReached = stages.filter((stage) => stage >= gem_stage).length >= num;
      return isReached ? ColorUtil.GetColorHtml(desc, ColorUtil.FONT_GREEN) : desc;
    })
    .join('<br/>');
}

/** Leads to where gems are sold. */
export function goToGemShop(): void {
  SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopIds.CHI_BI_SHOP);
}
