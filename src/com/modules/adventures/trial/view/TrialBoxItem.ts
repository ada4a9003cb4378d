/*
 * Shows the reward of a floor beside its last boss, as one or two named boxes on early floors and
 * as a general box otherwise. setData chooses between them by filling vo and vo2, and a tap later
 * reads the same fields: a named box opens its tips, the general one the reward dialog. The icons
 * pulse from the start, whatever they show.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TrialBoxItemUI } from '#res/trial/TrialBoxItemUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TrialDataCenter } from '../TrialDataCenter.ts';

/** Up to this floor, the boxes inside the reward are shown by name. */
const lastNamedFloor = 5;
/**
 * The keys are the numbers of bosses a floor can have here, and the offsets count from the place
 * of the last boss.
 */
const places = { 1: { x: -100, y: 160 }, 3: { x: -200, y: 145 } } as const;
const secondBoxShift = 60;
const pulse = { ms: 1000, alpha: 0.7, scale: 0.9 };

/** The box of a floor, for the stars of its passes. */
export class TrialBoxItem extends TrialBoxItemUI {
  /**
   * Null stands for the general box, both when drawing and when tapped.
   */
  private vo!: GoodsVO | null;
  private vo2!: GoodsVO | null;

  protected override initData(): void {
    this.vo = this.vo2 = null;
  }

  protected override initUI(): void {
    for (const icon of [this.icon1, this.icon2]) this.beat(icon, true);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.icon1, () => this.explain(this.vo));
    this.addOnClick(this, this.icon2, () => this.explain(this.vo2));
  }

  /** Shows the box of a floor. `layout` is the number of the floor's bosses: it stands beside the last of them. */
  setData(floor: number, layout: keyof typeof places): void {
    const taken = TrialDataCenter.instance.GetFloorRewardStatus(floor);
    // Missing entries become null, so a floor without random boxes falls back to the general one,
    // and a third kind isn't shown. On later floors both fields keep the null from initData.
    if (floor <= lastNamedFloor) [this.vo = null, this.vo2 = null] = boxesOf(floor);
    if (this.vo) {
      this.showBox(this.icon1, this.nameTxt1, this.vo, taken >= 2);
    } else {
      // The general box changes its picture at status 3, the named ones already at 2.
      this.icon1.skin = `trial/box_${taken >= 3 ? 2 : 1}.png`;
      this.nameTxt1.text = '通关星数奖励';
    }
    this.box2.visible = this.vo2 !== null;
    if (this.vo2) this.showBox(this.icon2, this.nameTxt2, this.vo2, taken >= 2);
    const { x, y } = places[layout];
    // A second box needs room, so the pair moves left: beside three bosses, x is -200 - 60 = -260.
    this.pos(x - (this.vo2 ? secondBoxShift : 0), y);
  }

  private showBox(icon: Image, name: Label, box: GoodsVO, isTaken: boolean): void {
    icon.skin = isTaken ? `trial/icon_box_${box.color}.png` : box.skin;
    name.text = box.name;
    name.color = ColorUtil.qualityOnPicture(box.color);
  }

  private explain(box: GoodsVO | null): void {
    if (box) TipsUtil.ShowGoodsVoToTips(box);
    else this.dispatchEvent(ModuleCommand.OPEN_TRIAL_SHOW_REWARD_DIALOG);
  }

  /**
   * Runs one half of the pulse and on completion starts the opposite half, so a single call keeps
   * the icon beating.
   */
  private beat(icon: Image, isShrinking: boolean): void {
    const scale = isShrinking ? pulse.scale : 1;
    const onComplete = () => this.beat(icon, !isShrinking);
    Tween.to(icon, { alpha: isShrinking ? pulse.alpha : 1, scaleX: scale, scaleY: scale }, pulse.ms, { onComplete });
  }
}

/** The kinds of random boxes among a floor's rewards. */
function boxesOf(floor: number): GoodsVO[] {
  const row = ConfigManager.cfg_climb_tower_floorCache.get(floor);
  const rewards = row ? TrialDataCenter.difficultRewardArr.flatMap((prefix) => GoodsVO.parseRewards(row, prefix)) : [];
  const boxes = rewards.filter(({ kind }) => kind === ItemConst.COST_RANDOM_BOX);
  // The same box can be a reward of several difficulties. The map keeps one for each typeId, in
  // the order of first appearance: types 7, 8, 7 give 7, 8. A floor without a row gives an empty
  // list.
  return [...new Map(boxes.map((box) => [box.typeId, box])).values()];
}
