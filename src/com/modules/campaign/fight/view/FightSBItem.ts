import { standIn } from '#battle/actors';
import type { p_fight_step, p_fight_wpn } from '#battle/recordMessages';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { FightSBItemUI } from '#res/fight/FightSBItemUI';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** The light around a weapon that is ready. */
const readyLight = 'jinengbiankuang';

/** A side's divine weapon on the fight screen: ready, or how many rounds it still needs. */
export class FightSBItem extends FightSBItemUI {
  private weapon!: p_fight_wpn | null;
  private round!: number;

  protected override initData(): void {
    this.weapon = null;
    this.round = 0;
  }

  protected override initUI(): void {
    this.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.explain);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.FIGHT_SKILL_END, this, this.onSkillEnd);
  }

  /** Null for a side without a weapon: the place stays empty. */
  setWeapon(weapon: p_fight_wpn | null): void {
    this.weapon = weapon;
    this.visible = weapon !== null;
    const icon = ConfigManager.cfg_skillCache.get(weapon?.skill_id ?? 0)?.icon;
    if (icon) this.is.skin = `${UrlConfig.SKILL_RES_URL}${icon}.png`;
    this.setRound(0);
  }

  /** Shows how many rounds the weapon still needs. `done` are the steps of the round that have already been played. */
  setRound(round: number, done: readonly p_fight_step[] = []): void {
    this.round = round;
    const hasActed = done.some(({ src_actor_sn }) => this.isOwn(src_actor_sn));
    this.show(round > 0 && round % this.restRounds === 0 && !hasActed);
  }

  private isOwn(actor: number): boolean {
    return this.weapon !== null && standIn(actor) === standIn(this.weapon.wpn_sn);
  }

  private get restRounds(): number {
    return ConfigManager.cfg_sweaponCache.get(this.weapon?.type_id ?? 0)?.cd_rounds || 1;
  }

  private explain(): void {
    const name = ConfigManager.cfg_skillCache.get(this.weapon?.skill_id ?? 0)?.name ?? '';
    TipsUtil.showTips(`神兵「${name}」${this.grayIcon.visible ? `${this.roundsLeft}回合后` : '本回合'}自动发动`);
  }

  private get roundsLeft(): number {
    return this.restRounds - (this.round % this.restRounds);
  }

  /** The weapon has struck. The skill's id isn't enough to tell, as both sides may have the same weapon. */
  private onSkillEnd(skillId: number, actor: number): void {
    if (skillId === this.weapon?.skill_id && this.isOwn(actor)) this.show(false);
  }

  private show(isReady: boolean): void {
    this.turn.value = String(this.roundsLeft);
    this.turn.visible = this.grayIcon.visible = !isReady;
    if (isReady) this.ShowEffectCenter(readyLight, this.kuangBox, true);
    else this.kuangBox.destroyChildren();
  }
}
