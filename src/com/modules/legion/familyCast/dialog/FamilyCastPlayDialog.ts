import { ConfigManager } from '#core/config/ConfigManager';
import { textColor } from '#core/util/palette';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { FamilyCastPlayDialogUI } from '#res/familyCast/FamilyCastPlayDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyCastDataCenter } from '../FamilyCastDataCenter.ts';
import { addWayToStones, showStones } from '../view/castScreen.ts';

const casting = () => FamilyCastDataCenter.instance;

/** The hammer swings between these angles; upright it points to the middle of the dial. */
const widest = 83.5;
/** Where a sector ends and the next one begins. The second and the fourth are the narrowest. */
const sectorEnds = [-46.5, -20.5, 19.5, 45.5];
const swingMs = 2400;
const restMs = 600;

/** Which of the five sectors an angle points to, from 1 at the left. */
export const sectorAt = (angle: number) => 1 + sectorEnds.filter((end) => angle >= end).length;

/** The dial of the casting: where the hammer stops decides what a cast is worth. */
export class FamilyCastPlayDialog extends FamilyCastPlayDialogUI {
  /** Stones for a cast: 1, 5 or 10. */
  private castNum = 1;
  private castPos = 0;
  /** The level of the part when the dialog opened. */
  private openLevel = 0;
  private isLoop = false;
  private progress!: UIProgressBar;
  private perCast!: UIGoodsListViewH;
  private perLevel!: UIGoodsListViewH;

  protected override initUI(): void {
    this.progress = UIProgressBar.SetUIProgressBar(this, this.missionProgress);
    this.perCast = UIGoodsListViewH.setListView(this, this.singleBox, 'left', GoodsItem, 0.72);
    this.perLevel = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.72);
    const { rules } = casting();
    this.perCast.array = rules ? GoodsVO.parseRewards(rules, 'single_reward_') : [];
    this.txtSingleExp.text = `军团经验+${rules?.family_exp ?? 0}`;
    addWayToStones(this);
  }

  protected override addClick(): void {
    for (const [count, box] of this.choices) this.addOnClick(this, box, () => this.choose(count), undefined, null, 0);
    this.addOnClick(this, this.btn, this.cast);
  }

  private get choices() {
    return [[1, this.cb1] as const, [5, this.cb5] as const, [10, this.cb10] as const];
  }

  override onOpen(pos: number): void {
    const part = casting().getCastPosInfoByPos(pos);
    if (!part) {
      this.close();
      return;
    }
    this.castPos = pos;
    this.openLevel = part.level;
    this.posImg.skin = `familyCast/part_${pos}.png`;
    this.choose(1);
    this.rePlay();
  }

  // ---- the hammer ----

  private rePlay(): void {
    Tween.clearAll(this.imgArrow);
    this.imgArrow.rotation = -widest;
    this.isLoop = true;
    this.swing();
  }

  private swing(): void {
    const rotation = this.imgArrow.rotation < widest ? widest : -widest;
    const onUpdate = () => this.light(sectorAt(this.imgArrow.rotation));
    Tween.to(this.imgArrow, { rotation }, swingMs, { ease: ease.quadInOut, onUpdate, onComplete: () => this.swing() });
  }

  private get labels() {
    return [this.valDial1, this.valDial2, this.valDial3, this.valDial4, this.valDial5];
  }

  private light(lit: number): void {
    for (const [index, label] of this.labels.entries())
      label.color = index + 1 === lit ? textColor.yellow : textColor.onNightStrong;
  }

  private cast(): void {
    if (this.isLevelDone) {
      this.close();
    } else if (casting().free_times <= 0 && this.isOverLimit) {
      this.refuse();
    } else if (this.isLoop) {
      const { value = 1 } = ConfigManager.cfg_family_cast_dialCache.get(sectorAt(this.imgArrow.rotation)) ?? {};
      // The hammer stops only if the request was sent: not while the answer to the last one is missing.
      if (casting().m_family_cast_do_tos(this.castPos, this.castNum, value)) this.rest();
    }
  }

  private rest(): void {
    this.isLoop = false;
    Tween.clearAll(this.imgArrow);
    this.timer.once(restMs, this, this.rePlay);
  }

  /** Whether a cast would take more stones than are left for today. */
  private get isOverLimit(): boolean {
    return this.castNum + casting().costNum > casting().max_cast_num;
  }

  private refuse(): void {
    TipsUtil.showTips(`每日最多消耗${casting().max_cast_num}个铸造石`);
  }

  // ---- how many stones ----

  private choose(count: number): void {
    const isTooMany = count > 1 && count + casting().costNum > casting().max_cast_num;
    if (isTooMany) this.refuse();
    this.castNum = isTooMany ? 1 : count;
    for (const [number, box] of this.choices) {
      box.selected = number === this.castNum;
      box.mouseEnabled = !box.selected;
    }
    for (const [index, label] of this.labels.entries()) {
      const { value = 0 } = ConfigManager.cfg_family_cast_dialCache.get(index + 1) ?? {};
      label.text = `+${value * this.castNum}`;
    }
    this.Refresh();
  }

  // ---- what is shown ----

  private get isLevelDone(): boolean {
    return (casting().getCastPosInfoByPos(this.castPos)?.level ?? 0) > this.openLevel;
  }

  protected override Refresh(): void {
    showStones(this);
    const { free_times, max_cast_level } = casting();
    const isFree = free_times > 0;
    this.txtToday.text = casting().usedToday;
    this.showchoose.visible = !isFree;
    this.freetime.visible = isFree;
    this.freetime.text = `剩余免费次数:${free_times}`;
    this.btn.label = this.isLevelDone ? '前往领奖' : '铸 造';
    this.btn.gray = !this.isLevelDone && !isFree && (this.isOverLimit || casting().stones < this.castNum);
    this.SetRedPoint(this.btn, isFree || this.isLevelDone, this.btn.width - 20, 0);
    const row = ConfigManager.cfg_family_cast_posCache.get(this.openLevel);
    const { level = 0, exp = 0 } = casting().getCastPosInfoByPos(this.castPos) ?? {};
    // The colour of the ground shows the level, as beside the statue.
    this.partBg.skin = `common/itemBg${Math.max(1, Math.min(level, max_cast_level))}.png`;
    if (!row) return;
    const isHighest = this.openLevel >= max_cast_level;
    if (isHighest) this.progress.fillUp(String(exp));
    else this.progress.SetValue(this.isLevelDone ? row.need_exp : exp, row.need_exp);
    this.perLevel.array = isHighest ? [] : GoodsVO.parseRewards(row);
    this.txtLevelExp.text = isHighest ? '已达最高级' : `军团经验+${row.add_family_exp}`;
  }
}
