import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { Dialog } from '#engine/ui/Dialog';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipComposeTipsDialogUI } from '#res/equip/EquipComposeTipsDialogUI';
import { EffectUtil } from '#ui/animation/EffectUtil';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import type { GainParameter } from '../equipEvents.ts';

const effectScale = 2.73;

/**
 * Presents new equipment, one kind after another, and then everything else that came with it. What is won while it is
 * open, or waits until the player is free, joins the rest.
 */
export class EquipComposeTipsDialog extends EquipComposeTipsDialogUI {
  private goods!: GoodsVO[];
  /** What the dialog was opened with: how the goods were won, and what a privilege has to do with it. */
  private gain!: GainParameter;
  /** What is still to be shown: one stack for each kind of equipment. */
  private waiting!: GoodsVO[];

  protected override initData(gain: GainParameter): void {
    this.isTopDialog = true;
    this.gain = gain;
    this.goods = [];
    this.waiting = [];
    this.takeUp(gain);
    this.addEventListener(ModuleCommand.OPEN_EQUIP_COMPOSE_TIPS_DIALOG, this, this.takeUp);
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    UIHTMLDiv.SetUIHTMLDiv(this.descTxt, 22, ColorUtil.FONT_WHITE, 8, 'center');
    UIHTMLDiv.SetUIHTMLDiv(this.colorTxt, 24, ColorUtil.FONT_WHITE, 0, 'center', null, textColor.stroke);
  }

  override onOpen(): void {
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [true, this.name]);
    this.showNext();
  }

  private takeUp({ goods }: GainParameter): void {
    this.goods.push(...goods);
    this.waiting.push(...GoodsVO.GetSumGoodsVo(goods.filter(({ IsEquip }) => IsEquip)));
  }

  private showNext(): void {
    const stack = this.waiting.shift();
    if (stack?.isCfgVo && stack.item.type_id > 0) this.present(stack);
    GameSoundManager.instance.musicIdPlay(MusicUtil.EQUIP_COMPOSE);
    EffectUtil.ScaleEffect(this.ShowEffectCenter('zhuangbeihecheng', this.effectBox), effectScale);
  }

  private present(piece: GoodsVO): void {
    const { name, num, color, item } = piece;
    const count = ColorUtil.GetColorHtml(` x${num}件`, ColorUtil.FONT_ORANGE);
    const attributes = piece.getEquipBaseAttr().map((one) => `${one.name}+ ${one.valString}`);
    this.descTxt.innerHTML = [`${name}${count}`, '初始属性：', ...attributes].join('<br/>');
    this.colorTxt.innerHTML = `${ColorUtil.GetQualityToColorHtml(name, color)} ${ColorUtil.COLOR_NAMES[color]}品质`;
    this.iconImg.skin = `${UrlConfig.GOODS_RES_URL}big/${item.icon}.png`;
  }

  /** A tap of the player goes on to the next kind. */
  override close(type?: string): void {
    if (type === Dialog.CLOSE && this.waiting.length > 0) {
      this.showNext();
      return;
    }
    if (!this.destroyed && this.goods.length > 1) {
      const { goods, gain } = this;
      PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, { ...gain, goods });
    }
    super.close(type);
  }

  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.HIDE_GUIDE_UI, [false, this.name]);
  }
}
