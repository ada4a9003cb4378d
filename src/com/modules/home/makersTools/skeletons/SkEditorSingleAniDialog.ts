import { ESkeletonType } from '#core/constants/ESkeletonType';
import { EventType } from '#engine/core/EventType';
import type { Sprite } from '#engine/display/Sprite';
import { SkEditorSingleAniDialogUI } from '#res/cmdEditor/SkEditorSingleAniDialogUI';
import { GSkeleton } from '#ui/animation/GSkeleton';
import { type Exhibit, exhibit, groundOf, isPortrait, look } from './exhibits.ts';

/** How large the animation is shown at first, beside those of the grid. */
const usualSize = 2;
const portraitSize = 0.7;
/** Where the middle of effects and portraits lies: only figures stand on their feet. */
const middle = 190;

/** One animation, large, with all its actions and skins; others of its kind can be looked up by name. */
export class SkEditorSingleAniDialog extends SkEditorSingleAniDialogUI {
  private shown!: Exhibit;
  private figure: Sprite | null = null;
  private isLoop = true;
  private isDark: boolean = look.isBgDark;

  protected override initData(shown: Exhibit): void {
    this.isTopDialog = true;
    this.shown = shown;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.chaZhaoBtn, this.search);
    this.actionBox.on(EventType.SELECT, this, this.play);
    this.skinBox.on(EventType.SELECT, this, () => {
      if (this.figure instanceof GSkeleton) this.figure.showSkinByName(this.skinBox.selectedLabel);
    });
    this.inputScale.on(EventType.INPUT, this, this.resize);
    this.addOnClick(this, this.btnLoop, () => {
      this.isLoop = !this.isLoop;
      this.btnLoop.label = this.isLoop ? '关闭循环播放' : '开启循环播放';
      this.play();
    });
    this.addOnClick(this, this.btnChangeBg, () => {
      this.isDark = !this.isDark;
      this.showGround();
    });
  }

  override onOpen(): void {
    this.inputScale.text = String(isPortrait(this.shown) ? portraitSize : usualSize);
    this.showGround();
    this.present();
  }

  /** Shows the chosen ground: bright effects are hard to see on paper. */
  private showGround(): void {
    this.imgBg.skin = groundOf(this.isDark);
  }

  private resize(): void {
    const scale = Number(this.inputScale.text);
    if (Number.isFinite(scale)) this.figure?.scale(scale);
  }

  private search(): void {
    const name = this.resNameTxt.text.trim();
    this.shown = { ...this.shown, name, label: name };
    this.present();
  }

  private present(): void {
    this.figure?.destroy();
    this.lbName.text = this.shown.label;
    this.resNameTxt.text = this.shown.name;
    this.timeTxt.text = '';
    this.choices.visible = false;
    this.figure = exhibit(this.shown, this.imgSp, 0);
    this.resize();
    if (this.shown.shelf.type !== ESkeletonType.MODEL_ACTION && !isPortrait(this.shown)) this.figure.y -= middle;
    this.btnLoop.visible = this.figure instanceof GSkeleton;
    if (!(this.figure instanceof GSkeleton)) return;
    this.figure.once(EventType.COMPLETE, this, this.listActions);
    if (this.figure.isLoadComplete) this.listActions();
  }

  /**
   * Plays the chosen action by its name. Actions that fighters never play are missing in the list, but keep their
   * places in the skeleton.
   */
  private play(): void {
    if (this.figure instanceof GSkeleton) this.figure.playAction(this.actionBox.selectedLabel, this.isLoop);
  }

  private listActions(): void {
    const { templet, baseSkeleton } = this.figure as GSkeleton;
    if (!templet || !baseSkeleton) return;
    const animations = templet.animations.flatMap((animation) => animation ?? []);
    const skins = templet.skeleton?.data.skins.map(({ name }) => name) ?? [];
    const times = animations.map(({ name, duration }) => `${name}：${Math.ceil(duration)} 毫秒`);
    this.timeTxt.text = [
      `有 ${animations.length} 个动作`,
      '动作时长：',
      ...times,
      `有 ${skins.length} 个皮肤`,
      '皮肤名称：',
      ...skins,
    ].join('\n');
    this.actionBox.labels = animations.map(({ name }) => name).join();
    this.skinBox.labels = skins.join();
    this.actionBox.selectedIndex = animations.findIndex(({ name }) => name === baseSkeleton.animationName);
    this.skinBox.selectedIndex = skins.indexOf(baseSkeleton.skinName);
    this.choices.visible = true;
    this.play();
  }
}
