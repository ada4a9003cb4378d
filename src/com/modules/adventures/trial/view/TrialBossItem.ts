/*
 * Draws one pass as a boss with name and figure or, once it is cleared, as its stars. UpdateInfo
 * has to run before a tap or a strike, since both read the cfg that it stores. A tap on the next
 * pass opens the choice of difficulty, and one on a later pass shows a hint. The strike comes from
 * outside, by an event that names a hero type.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { EventType } from '#engine/core/EventType';
import { Tween } from '#engine/core/Tween';
import { HandEff } from '#modules/start/guide/HandEff';
import { TrialBossItemUI } from '#res/trial/TrialBossItemUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import { MonsterTips } from './MonsterTips.ts';
import { showStars } from './stars.ts';

/** Players below a certain level are shown by a hand whom to tap. */
const hand = { belowLevel: 35, quietMs: 3000 };
const press = { scale: 0.9, ms: 100 };

/** A pass of the tower: its boss, or the stars when he is beaten. */
export class TrialBossItem extends TrialBossItemUI {
  cfg!: ConfigManager.cfg_climb_tower;
  private figure!: T8AnimationGrp;

  protected override initUI(): void {
    this.figure = GameUtil.createT8AnimationGrpEmpty(this.spr);
    this.figure.name = 'monster';
  }

  protected override addEvent(): void {
    // The event reaches all boss items on show, so strike itself picks out the one that is meant.
    this.addEventListener(ModuleCommand.UPDATE_TRIAL_BOSS_SHOW, this, this.strike);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.clickbox, this.challenge);
    this.clickbox.on(EventType.MOUSE_DOWN, this, () => this.scaleTo(press.scale));
    // Leaving the box counts as letting go, or the boss would stay small after a finger slides
    // off.
    for (const end of [EventType.MOUSE_UP, EventType.MOUSE_OUT]) this.clickbox.on(end, this, () => this.scaleTo(1));
  }

  private scaleTo(scale: number): void {
    // Ends the shrinking first, as a short tap is over before it.
    Tween.clearAll(this.itemBox);
    Tween.to(this.itemBox, { scaleX: scale, scaleY: scale }, press.ms);
  }

  /**
   * Tells whether this pass follows the last one cleared: with cur_pass 6 it is pass 7. Before any
   * info has arrived, cur_pass counts as 0 and pass 1 is next.
   */
  get isNext(): boolean {
    return this.cfg.pass === (TrialDataCenter.instance.info?.cur_pass ?? 0) + 1;
  }

  /** `facing` 1 looks to the right, −1 to the left. */
  UpdateInfo(cfg: ConfigManager.cfg_climb_tower, facing = 1): void {
    this.cfg = cfg;
    this.spr.scaleX = facing;
    const cleared = TrialDataCenter.instance.GetPassInfo(cfg.pass);
    this.starBox.visible = cleared !== undefined;
    if (cleared) {
      // The cleared difficulty, 1 to 3, doubles as the number of stars. Returning here leaves a
      // beaten boss without figure, name or hint.
      showStars(this, cleared.val);
      return;
    }
    this.nameTxt.text = ConfigManager.cfg_hero_baseCache.get(cfg.monster_id)?.name ?? '';
    GameUtil.getHeroSkinByTypeId2(cfg.monster_id, this.figure, ESkeletonType.MODEL_ACTION);
    if (this.isNext) this.pointOut(facing);
  }

  /**
   * Adds the arrow, the hand and the hint to the next boss. Nothing here removes an earlier
   * bubble, so a second UpdateInfo would add another; TrialSceneItem makes new items instead.
   */
  private pointOut(facing: number): void {
    const { cfg, nameTxt } = this;
    this.ShowEffect('trial_jian', nameTxt, true, nameTxt.width / 2, -nameTxt.height - 15);
    if (roleState.myLevel < hand.belowLevel) HandEff.addEff(this)?.setTimeLimit(hand.quietMs);
    if (cfg.hero_tip === 0) return;
    const tips = this.addChild(new MonsterTips());
    tips.UpdateInfo(cfg.hero_tip, cfg.monster_id);
    if (facing < 0) tips.ChangeLeft();
    // ChangeLeft anchors the bubble at its right edge, so at 60 it spreads to the left; otherwise
    // it starts 60 short of the right edge.
    tips.pos(facing < 0 ? 60 : this.width - 60, 90);
  }

  private challenge(): void {
    if (TrialDataCenter.instance.GetPassInfo(this.cfg.pass)) return;
    if (this.isNext) this.dispatchEvent(ModuleCommand.OPEN_TRIAL_DIFFICULT_DIALOG, this.cfg);
    else TipsUtil.showTips('请先通过前方关卡！');
  }

  /** Lets this boss strike when a fight with him begins that isn't watched. */
  private strike(heroType: number): void {
    // The visible stars mark a beaten boss, who has no figure loaded to play the attack.
    if (this.cfg.monster_id !== heroType || this.starBox.visible) return;
    this.figure.playAction('attack', false);
    // Stops further taps once the fight has begun. This item doesn't take them up again; a newly
    // filled floor has new items.
    this.mouseEnabled = false;
    GameSoundManager.instance.musicIdPlay(MusicUtil.ROLE_SHOUJI);
  }
}
