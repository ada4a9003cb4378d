/*
 * Draws a star by its kind and state, and opens its description when tapped. The state is read
 * from XingTuDataCenter in updateState, so a star keeps its old look until that runs. After an
 * upgrade this is put off on purpose, which lets several stars flare up one after another.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { XingTuPointUI } from '#res/xingTu/XingTuPointUI';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { type StarPoint, XingTuDataCenter } from '../XingTuDataCenter.ts';

/** How far down in its view a star has its middle: its label hangs below it. */
export const middleOfStar = 32 / 90;

/** A star on its chart. It glows while it can be lit. */
export class XingTuPointView extends XingTuPointUI {
  protected cfg!: StarPoint | null;

  protected override initData(): void {
    this.cfg = null;
    // The position of the view is thus the star's middle: in a view 90 high, the point 32 from the
    // top.
    this.anchor(0.5, middleOfStar);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (!this.cfg || !roleState.myRoleID) return;
      this.dispatchEvent(ModuleCommand.OPEN_XING_TU_POINT_DESC_DIALOG, { id: this.cfg.id });
    });
  }

  setCfg(cfg: StarPoint): void {
    this.cfg = cfg;
    this.attrBox.visible = cfg.desc !== '';
    this.txtAttr.text = cfg.desc;
    this.updateState();
  }

  updateState(): void {
    const { cfg } = this;
    if (!cfg) return;
    const stars = XingTuDataCenter.instance;
    this.img.skin = `xingTu/point${cfg.type}${stars.isXingTuPointAct(cfg.id) ? '' : '_gray'}.png`;
    this.showGlow(stars.checkXingTuIsCanAct(cfg.id));
  }

  private showGlow(isGlowing: boolean): void {
    const glow = 'glow';
    const { width, height } = this.img;
    // The effect carries a name, by which it is found again and hidden. A star that has never
    // glowed has no such child, and nothing happens.
    const effect = isGlowing
      ? this.ShowEffect(`xingtu_${this.cfg!.type}`, this.img, true, width / 2, height / 2, undefined, glow)
      : this.img.getChildByName(glow);
    if (effect) effect.visible = isGlowing;
  }

  /** The star flares up after so many milliseconds. */
  onXingTuUpgrade(delay: number): void {
    // The data already counts the star as lit, but its picture stays grey until the timer runs.
    this.showGlow(false);
    this.timer.once(delay, this, () => {
      GameSoundManager.instance.musicIdPlay(MusicUtil.XING_TU_ACT_POINT);
      this.ShowEffectCenter('xingtu_baodian', this.img);
      this.updateState();
    });
  }
}
