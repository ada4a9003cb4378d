/*
 * Shows one totem with its gain, its condition and the button to light it. The id is set once by
 * initData; refreshItem, called by the owning dialog, draws the rest from the state of the war.
 */
import { numberList } from '#core/config/cells';
import { CsgdWarBuffTotemItemUI } from '#res/warEquip/CsgdWarBuffTotemItemUI';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';

/** A totem of the current war. They are lit one after the other. */
export class CsgdWarBuffTotemItem extends CsgdWarBuffTotemItemUI {
  private totemId!: number;

  protected override initData(totemId: number): void {
    this.totemId = totemId;
  }

  protected override addClick(): void {
    const { instance: wars } = CsgdWarDataCenter;
    this.addOnClick(this, this.activateBtn, () => wars.m_csm_war_totem_active_tos(wars.warType, this.totemId));
  }

  refreshItem(): void {
    const { typeVo } = CsgdWarDataCenter.instance;
    const { totemId: lit, buffs } = CsgdWarDataCenter.instance.of();
    // Totem 2 reads the entry at index 1; a missing entry counts as 0.
    const setting = (key: string) => numberList(typeVo.getcfgMiscValue(key))[this.totemId - 1] ?? 0;
    // The state holds the highest lit id: with 1, the first totem is lit and the second isn't.
    const isLit = this.totemId <= lit;
    const rate = setting('totem_rate');
    const level = setting('totem_buff_lv');
    this.fireImg.gray = !isLit;
    // Some servers don't have these settings.
    this.gainTxt.text = rate > 0 ? `全军战力+${rate}%` : '';
    const condition = level > 0 ? `增益${level}级` : '';
    this.conditionTxt.text = isLit ? '已激活' : condition;
    this.activateBtn.visible = !isLit;
    // Grey doesn't block the press; the request is still sent.
    this.activateBtn.gray = (buffs?.buff_lv ?? 0) < level;
  }
}
