import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { changesWith } from '#core/reading';
import type { p_hero_act_lineup } from './heroActMessages.ts';

/** The skills with which a hero fights the bosses of the activity. They outlast changes of the line-up. */
export class HeroActHeroLineUpVO {
  readonly type_id: number;
  /** The chosen skill of a war soul; 0 for none. */
  private soul = 0;
  /** The war soul's skill with which the hero fights until the line-up is saved. */
  private savedSoul = 0;
  /** The skill of a mount, which only the server sets. */
  ride_skill = 0;

  constructor(typeId: number) {
    this.type_id = typeId;
  }

  get hero_type_id(): number {
    return this.type_id;
  }

  get soul_skill(): number {
    changesWith(ModuleCommand.UPDATE_HERO_ACT_LINE_UP_VO);
    return this.soul;
  }

  set soul_skill(skillId: number) {
    if (skillId === this.soul) return;
    this.soul = skillId;
    this.tell();
  }

  /** Whether the player has chosen another skill since he saved the line-up. */
  get isChanged(): boolean {
    return this.soul !== this.savedSoul;
  }

  undo(): void {
    this.soul_skill = this.savedSoul;
  }

  /**
   * Takes over what the server says, which may come at any time. Only with `isFinal`, after a save or for another
   * edition, does it undo a choice that isn't saved.
   */
  setInfo({ soul_skill, ride_skill }: p_hero_act_lineup, isFinal: boolean): void {
    if (isFinal || !this.isChanged) this.soul = soul_skill;
    this.savedSoul = soul_skill;
    this.ride_skill = ride_skill;
    this.tell();
  }

  private tell(): void {
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_HERO_ACT_LINE_UP_VO, { hero_type_id: this.type_id });
  }
}
