import { numbersFrom } from '#core/config/cells';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { TweenUtil } from '#core/util/TweenUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Rectangle } from '#engine/geom/Rectangle';
import { FlyFightingChangeDialogUI } from '#res/flyFont/FlyFightingChangeDialogUI';
import { giveWayToWindows, wayToFreePlace } from '../floatOver.ts';
import { areaIn } from '../freePlaces.ts';
import { GameSoundManager } from '../sound/GameSoundManager.ts';
import { MusicUtil } from '../sound/MusicUtil.ts';
import { tipsHooks } from '../tips/tipsHooks.ts';
import type { PowerChange } from '../uiEvents.ts';
import { shine } from './flyLine.ts';

const edge = 20;
/** Pages have their title and the way back at the top, so high. The band always leaves them in sight. */
const headHeight = 88;
/** In what steps a free place is looked for. */
const step = 20;

/** The role's power, rolling from its old value to the new one. */
export class FlyFightingChangeDialog extends FlyFightingChangeDialogUI {
  /** Shown, on its way, or gone. */
  private static latest: FlyFightingChangeDialog | null = null;

  private isPutOff = false;
  private newFight!: number;
  private shownPower!: number;

  protected override initData(): void {
    FlyFightingChangeDialog.latest = this;
    this.mouseEnabled = false;
    this.isShowGuide = false;
  }

  /** Closes the rolling number, as a result opens in its place. It comes again after that. */
  static putOff(): void {
    const one = FlyFightingChangeDialog.latest;
    if (!one) return;
    one.isPutOff = true;
    one.close();
  }

  isRollingTo(power: number): boolean {
    return !this.destroyed && this.newFight === power;
  }

  protected override initUI(): void {
    GameSoundManager.instance.musicIdPlay(MusicUtil.FIGHTING_CHANGES);
  }

  override onOpen({ old, new: power, y }: PowerChange): void {
    this.newFight = power;
    if (y !== undefined) this.boby.y = this.globalToLocal(new Point(0, y)).y;
    this.boby.y = this.glory.y = this.freeY;
    giveWayToWindows(this, () => this.close());
    this.value = old;
    // Above the shade of guides.
    this.SuperzOrder(LayerManager.DIALOG_ZORDE_99999 + 1);
    const isGain = power > old;
    this.showChange(power - old, isGain ? 'add' : 'sub');
    Tween.from(this.boby, { scaleY: 0.01 }, 200, { ease: ease.backOut });
    if (isGain) Tween.from(this.changeBox, { alpha: 0 }, 400);
    this.timer.once(isGain ? 800 : 400, this, this.setEffect, [isGain ? -50 : 50]);
    this.timer.once(1900, this, this.onCloseEffect);
    this.timer.once(2100, this, this.close);
  }

  /** Where it is, or elsewhere on the screen where it hides less. */
  private get freeY(): number {
    const { boby } = this;
    const area = areaIn(this, boby);
    const { excursion_y, DeviceW, DeviceH } = GlobalConfig;
    const top = excursion_y + headHeight;
    const screen = areaIn(this, engine.stage, new Rectangle(0, top, DeviceW, DeviceH - top));
    const highest = Math.ceil((screen.y - area.y) / step);
    const lowest = Math.floor((screen.bottom - area.bottom) / step);
    const ways = numbersFrom(highest, lowest).map((count) => count * step);
    return boby.y + wayToFreePlace(this, area, ways);
  }

  private showChange(change: number, kind: 'add' | 'sub'): void {
    this.jianTouIcon.skin = `flyFont/fight_jian_tou_${kind}.png`;
    this.addPowerTxt.skin = `flyFont/fight_power_${kind}_num.png`;
    this.addPowerTxt.sheet = kind === 'add' ? '+0123456789.%' : '-0123456789.%';
    this.addPowerTxt.value = change > 0 ? `+${change}` : change;
    this.fitRow();
  }

  /** Power and change together may be longer than the screen is wide. */
  private fitRow(): void {
    const { row } = this;
    row.scale(1);
    row.scale(Math.min(1, (this.boby.width - row.x - edge) / row.width));
  }

  /** The power as it rolls. */
  get value(): number {
    return this.shownPower;
  }

  set value(power: number) {
    this.shownPower = power;
    this.powerTxt.value = Math.floor(power);
    this.fitRow();
  }

  /** The change rises or falls out of sight, and the power takes it up. */
  private setEffect(way: number): void {
    Tween.to(this.changeBox, { y: way, alpha: 0 }, 400);
    Tween.to(this, { value: this.newFight }, 700);
    if (way > 0) return;
    TweenUtil.toScaleAndRevert(this.powerTxt, 1.2, 200, 350);
    shine(this.glory);
  }

  private onCloseEffect(): void {
    Tween.to(this.boby, { scaleY: 0.01 }, 200);
  }

  /** What was shown once isn't shown again. */
  protected override onClosed(): void {
    if (!this.isPutOff) tipsHooks.power._oldPower = this.newFight;
  }
}
