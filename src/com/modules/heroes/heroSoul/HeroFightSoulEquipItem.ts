/*
 * Draws one place for a war soul, with either the soul or the conditions for unlocking it, and
 * turns taps into events that open the matching dialog. `UpdateItem` goes through `setVo`, which
 * stores the soul and the look, stops the old arrow and then fills one of two boxes. Taps and
 * server answers are judged by that stored pair. An answer only starts an effect here; new values
 * are drawn when `setVo` is called again.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { Tween } from '#engine/core/Tween';
import { HeroFightSoulEquipItemUI } from '#res/heroInfo/HeroFightSoulEquipItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EHeroSoulOptionType, HeroSoulDataCenter } from './HeroSoulDataCenter.ts';
import type { HeroSoulEquipShowVO, HeroSoulEquipVO } from './HeroSoulEquipVO.ts';
import type { m_hero_soul2_op_toc } from './heroSoulMessages.ts';

const { unlock, upLv, upStar } = EHeroSoulOptionType;
/** After these operations the soul looks different. */
const shownChanges: readonly number[] = [unlock, upLv, upStar];
/**
 * Where the arrow rests; `Clean` puts it back here after its up and down motion.
 */
const arrowY = 67;

/** A place for a war soul: the soul, or what unlocks the place. */
export class HeroFightSoulEquipItem extends HeroFightSoulEquipItemUI {
  private soul!: HeroSoulEquipVO | null;
  private look!: HeroSoulEquipShowVO;

  protected override initData(): void {
    this.soul = null;
    this.look = {};
  }

  protected override addClick(): void {
    // The box is also shown for empty places of other players' heroes, where a tap does nothing.
    this.addOnClick(this, this.box, () => {
      if (this.soul?.isUnlock) this.dispatchEvent(ModuleCommand.OPEN_HERO_SOUL_STRENGTH_DIALOG, [this.soul, this.look]);
    });
    this.addOnClick(this, this.lockBox, this.unlock);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.HERO_SOUL_OPERATE_SUCC, this, this.onDone);
  }

  UpdateItem({ data, parameter }: UIListItemData<HeroSoulEquipVO, HeroSoulEquipShowVO | null>): void {
    this.setVo(data, parameter ?? {});
  }

  setVo(soul: HeroSoulEquipVO, look: HeroSoulEquipShowVO): void {
    // Without these flags the place is shown as another player's, with no lock, arrow or name.
    const { isMyHeroAndShowOperateBtn: isOwn = false, isShowName = false } = look;
    this.soul = soul;
    this.look = look;
    // Has to come before `showSoul`, which may start the arrow's motion for the new soul.
    this.Clean();
    this.typeImg.skin = `heroInfo/kind_${soul.kind}.png`;
    // A lock appears only for a locked place of the player's own hero. Another player's locked
    // place shows the box, left empty.
    this.box.visible = soul.isUnlock || !isOwn;
    this.lockBox.visible = !this.box.visible;
    this.boxName.visible = isOwn || isShowName;
    if (this.lockBox.visible) this.showLock(soul);
    else this.showSoul(soul, isOwn);
  }

  /** Shows a soul. For heroes of other players, this is also an empty place. */
  private showSoul(soul: HeroSoulEquipVO, isOwn: boolean): void {
    const { star, level, isUnlock, cfgHeroSoul } = soul;
    this.emptyBg.visible = !isUnlock;
    this.starImg.visible = isUnlock;
    this.txtBigStarNum.text = isUnlock ? String(star) : '';
    this.strengthTxt.text = isUnlock ? `Lv.${level}` : '';
    this.icon.skin = isUnlock && cfgHeroSoul ? UrlConfig.getResUIUrl('hero_soul', `${cfgHeroSoul.icon}.png`) : '';
    this.lbName.text = cfgHeroSoul?.name ?? '';
    this.updateImg.visible = isOwn && HeroSoulDataCenter.instance.GetIsCanUpdate(soul);
    if (this.updateImg.visible) TweenUtil.onUpDown(this.updateImg, 7, 800);
  }

  private showLock(soul: HeroSoulEquipVO): void {
    const { cfgHeroSoul } = soul;
    // The level itself is enough: with `unlock_lv` 60, level 60 shows the button and level 59
    // shows "60级解锁". Without a config row, neither appears.
    const isReady = cfgHeroSoul !== undefined && roleState.myLevel >= cfgHeroSoul.unlock_lv;
    this.btnUnlock.visible = isReady;
    // The red point asks for more than the button does: the player must also be able to pay.
    this.SetRedPoint(this.btnUnlock, HeroSoulDataCenter.instance.isHeroSoulCanUnlock(soul));
    this.spNeedLv.visible = cfgHeroSoul !== undefined && !isReady;
    this.lbNeedLv.text = cfgHeroSoul && !isReady ? `${cfgHeroSoul.unlock_lv}级解锁` : '';
  }

  Clean(): void {
    // The motion is stopped before the position is set, or it could move the arrow away again.
    Tween.clearAll(this.updateImg);
    this.updateImg.y = arrowY;
    this.updateImg.visible = false;
  }

  // ---- taps and changes ----

  private unlock(): void {
    const { soul } = this;
    if (!soul?.cfgHeroSoul) return;
    const { unlock_lv: level } = soul.cfgHeroSoul;
    // Nothing is paid here; the listener to this event settles the cost.
    if (roleState.myLevel < level) TipsUtil.showTips(`主公${level}级可解锁`);
    else this.dispatchEvent(ModuleCommand.OPEN_HERO_SOUL_SLOT_UNLOCK_DIALOG, soul);
  }

  /**
   * Answers reach all places on screen, and slot numbers repeat from hero to hero, so both slot
   * and hero must match.
   */
  private onDone({ op_type, slot, hero_id }: m_hero_soul2_op_toc): void {
    const isOwn = slot === this.soul?.slotIndex && hero_id === this.soul.myHeroId;
    if (isOwn && shownChanges.includes(op_type)) this.showEffect();
  }

  showEffect(name = 'common_daojuhuoqu'): void {
    // The box starts out invisible, so that it fades in over 300 ms beneath the effect.
    this.box.alpha = 0;
    Tween.to(this.box, { alpha: 1 }, 300);
    this.ShowEffectCenter(name, this.box);
  }
}
