import { ConfigManager } from '#core/config/ConfigManager';
import { ActorType } from '#core/constants/ActorType';
import { UrlConfig } from '#core/UrlConfig';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { Image } from '#engine/ui/Image';
import { bloodViewUI } from '#res/fight/bloodViewUI';
import { Camp } from '../actors.ts';
import type { p_fight_actor } from '../recordMessages.ts';
import { reportMissing } from '../reportMissing.ts';

const barWidth = 80;
/** However little somebody has left: a bar without any life is that of a dead man. */
const sliver = 5;
const mostIcons = 4;
const iconSize = 18;
/** Of icons one stands above the other, beside the bar and the name. */
const iconRows = 2;
/** Between the bar and what stands beside it. */
const gap = 3;
const barMs = 500;
/** Below this share of his life a hero of the player is in danger, and his bar changes its colour. */
const danger = 0.3;
const fadeMs = 120;
/** How wide flag and name may be together: the front and the back row are hardly further apart. */
const widestName = 104;
/** The flag, and the gap after it. */
const flagWidth = 18;
const leaderScale = 1.1;
/** From here on the stage of a hero counts as a plus behind his name. */
const stagesPerPlus = 10;

/** Name, hit points and buffs over a fighter's head. What he loses can be seen for a moment longer. */
export class BloodView extends bloodViewUI {
  /** To the side of the enemy: 1 or -1. */
  private inwards!: number;

  protected override initData(): void {
    this.inwards = 1;
  }

  protected override initUI(): void {
    this.mouseEnabled = false;
  }

  setInfo({ actor_type, type_id, level, stage, nation, hp, max_hp }: p_fight_actor): void {
    const isHero = actor_type === ActorType.Hero;
    const row = isHero ? ConfigManager.cfg_hero_baseCache.get(type_id) : ConfigManager.cfg_monsterCache.get(type_id);
    const nationOf = isHero ? ConfigManager.cfg_hero_baseCache.get(type_id)?.nation : nation;
    const plus = stage >= stagesPerPlus ? `${isHero ? '' : ' '}+${Math.floor(stage / stagesPerPlus)}` : '';
    this.label1.text = String(level);
    if (row) this.rolename.text = row.name + plus;
    this.rolename.maxWidth = widestName - flagWidth;
    if (row) this.countryname.skin = `${UrlConfig.COMMON_PATH}fight_country${nationOf}.png`;
    this.updateBlood(hp, max_hp, false);
  }

  /** Whoever leads the enemies is found at a glance. */
  honour(): void {
    this.leaderPlate.visible = true;
    this.scale(leaderScale);
  }

  /** The level stands behind the bar, the states before it: there is room between the sides. */
  setCamp(camp: number): void {
    this.inwards = camp === Camp.Left ? 1 : -1;
    this.blood.skin = `fight/hp_${camp === Camp.Left ? 1 : 2}.png`;
    this.label1.anchorX = camp === Camp.Left ? 1 : 0;
    this.label1.x = this.width / 2 - this.inwards * (this.hpbar.width / 2 + gap);
  }

  setBuffIcon(types: readonly number[]): void {
    const { buffBox, inwards, rolename, leaderPlate, hpbar } = this;
    buffBox.destroyChildren();
    // A leader's plate reaches to the level of whoever stands beside him: his states stand behind it.
    const side = leaderPlate.visible ? -inwards : inwards;
    const widest = leaderPlate.visible ? leaderPlate.width : Math.max(hpbar.width, (rolename.parent as Sprite).width);
    for (const [index, type] of types.slice(0, mostIcons).entries()) {
      const icon = buffBox.addChild(new Image(buffIconOf(type)));
      icon.size(iconSize, iconSize);
      icon.anchorX = 0.5;
      const column = Math.floor(index / iconRows);
      icon.pos(side * (widest / 2 + gap + iconSize * (column + 0.5)), -iconSize * (index % iconRows));
    }
  }

  /**
   * Comes softly, but goes at once: whoever runs would carry it over the names of others. Who is near his end can be read
   * as long as it is there, however faint his name.
   */
  fade(isShown: boolean, plateAlpha: number): void {
    Tween.clearAll(this);
    Tween.clearAll(this.plate);
    if (isShown) Tween.to(this, { alpha: 1 }, fadeMs);
    else this.alpha = 0;
    Tween.to(this.plate, { alpha: plateAlpha }, fadeMs);
  }

  updateBlood(value: number, max: number, isAnimated = true): void {
    const { blood, bloodTween: trail } = this;
    const width = lifeWidth(value / max, barWidth);
    const isRising = width > blood.width;
    Tween.clearAll(blood);
    Tween.clearAll(trail);
    if (!isAnimated) trail.width = width;
    else Tween.to(trail, { width }, barMs, { ease: ease.quadOut, delay: isRising ? 0 : barMs });
    if (isAnimated && isRising) Tween.to(blood, { width }, barMs, { ease: ease.quadOut });
    else blood.width = width;
    if (this.inwards > 0) blood.skin = value < danger * max ? 'fight/hp_low.png' : 'fight/hp_1.png';
  }
}

/** How wide a bar is that shows this share of somebody's life. */
export const lifeWidth = (share: number, full: number): number =>
  share > 0 ? Math.max(sliver, Math.min(share, 1) * full) : 0.1;

export function buffIconOf(buffType: number): string {
  const icon = ConfigManager.cfg_buff_typeCache.get(buffType)?.icon;
  if (!icon) reportMissing(`buffType缺少图标:${buffType}`);
  return icon ? `${UrlConfig.SKILL_RES_URL}${icon}.png` : '';
}
