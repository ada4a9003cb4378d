/*
 * Covers the login while the main script is loaded, with a slowly growing bar and changing tips.
 * Constructing the dialog is enough to start the load and the timers, as the base constructor
 * calls `initData`, `createUI` and `addEvent` in that order. Progress and tip also go into the
 * object from `loginHandOver`, which outlives this dialog. An event on the stage closes it.
 */
import { loginHandOver } from '#core/host/loginHandOver';
import { PResManager } from '#core/PResManager';
import { PUrlConfig } from '#core/PUrlConfig';
import { textColor } from '#core/util/palette';
import { engine } from '#engine/Engine';
import { Box } from '#engine/ui/Box';
import { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import type { RichText } from '#engine/ui/RichText';
import { add, addHtml, addLabel } from './add.ts';
import { addGround, addLogo } from './keyArt.ts';
import { PBaseDialog } from './PBaseDialog.ts';
import { PModuleCommand } from './PModuleCommand.ts';

const gold = (text: string) => `<font color='#ffb054'>${text}</font>`;

const tips = [
  `${gold('将军府')}可以招募指定阵营武将`,
  `${gold('首充')}可获得极品武将和高品质装备`,
  `${gold('6')}人队伍才可进行国战攻城`,
  `武将${gold('升星')}不仅大幅提升武将属性，同时升级武将技能`,
  `装备${gold('强化')}可大幅提升装备的属性`,
  `上线即送${gold('VIP6')}和超值${gold('VIP礼包')}`,
];

/**
 * The box is 600 wide, and the bar keeps 5 free at each end.
 */
const barWidth = 590;
/**
 * Percentage points for each step: 0.15 every 200 ms makes 0.75 a second, so 15 % takes 20 s.
 */
const barStep = { everyMs: 200, by: 0.15 };
const tipMs = 3000;

/** Covers the login screens while the main script comes; its bar creeps towards where that one's begins. */
export class PLoadingDialog extends PBaseDialog {
  private progress!: number;
  private bar!: Image;
  private percent!: Label;
  private tip!: RichText;

  /**
   * The base has just made the dialog modal, so this has to be undone here. `createUI` already
   * needs the progress.
   */
  protected override initData(): void {
    this.progress = 0;
    this.isModal = false;
  }

  protected createUI(): void {
    this.top = this.bottom = 0;
    // The login's picture is there already, and hides its controls until this screen's own one has come.
    for (const picture of [PUrlConfig.LOGIN_BG_URL, PUrlConfig.LOADING_BG_URL]) addGround(this, picture);
    addLogo(this);
    add(this, new Image(PUrlConfig.resUI('preload', 'tip_bg.png')), { centerX: 0, bottom: 252 });
    this.tip = addHtml(this, { bottom: 290, width: 720, align: 'center', color: textColor.onNightStrong, bold: true });
    const box = add(this, new Box(), { centerX: 0, bottom: 144, width: 600, height: 24 });
    add(box, new Image(PUrlConfig.resUI('preload', 'img_2.png')), { width: 600, height: 24, sizeGrid: '0,14,0,14' });
    this.bar = add(box, new Image(PUrlConfig.resUI('preload', 'img_3.png')), {
      x: 5,
      y: 5,
      height: 14,
      sizeGrid: '0,8,0,8',
    });
    this.percent = addLabel(box, '', { centerX: 0, y: 36, fontSize: 22, bold: true, color: textColor.gold });
    // Both write into the controls made above, so they come last.
    this.showProgress();
    this.showTip();
  }

  protected override addEvent(): void {
    engine.stage.on(PModuleCommand.CLOSE_LOGIN_DIALOG, this, this.close);
    this.timer.loop(barStep.everyMs, this, this.creep);
    // `PLoginDialog` builds a new dialog when the player presses again after coming back, so this
    // can be called more than once, and the bar then begins at 0 again.
    PResManager.loadBundleJS();
  }

  private creep(): void {
    // The limit is read at each step. Once it is reached the bar stands still, while the timer
    // goes on.
    this.progress = Math.min(this.progress + barStep.by, PResManager.maxProgressBar);
    loginHandOver().progress = this.progress;
    this.showProgress();
  }

  private showProgress(): void {
    this.percent.text = `${Math.floor(this.progress)}%`;
    // At 50 % the bar is 295 wide. The first step would give 0.885, which is raised to 1.
    this.bar.width = Math.max(1, (barWidth * this.progress) / 100);
  }

  private showTip(): void {
    // With six tips the rounded index runs from 0 to 5. The same tip may come twice in a row.
    this.tip.innerHTML = loginHandOver().tip = tips[Math.round((tips.length - 1) * Math.random())];
    this.timer.once(tipMs, this, this.showTip);
  }

  override destroy(destroyChild = true): void {
    // The stage outlives the dialog and would otherwise keep calling `close` on a destroyed one.
    engine.stage.offAllCaller(this);
    super.destroy(destroyChild);
  }
}
