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
const mostIcons = 4;
const iconSize = 22;
const barMs = 500;
const fadeMs = 120;
/** How wide flag, level and name may be together: the front and the back row are no further apart. */
const widestName = 132;
/** Half of a sign and the gap before it: signs stand beside the name. */
const besideName = 30;
/** The flag, and the gaps beside the level. */
const besideLevel = 22;
const leaderScale = 1.1;
/** From here on the stage of a hero counts as a plus behind his name. */
const stagesPerPlus = 10;

/** Name, hit points and buffs over a fighter's head. What he loses can be seen for a moment longer. */
export class BloodView extends bloodViewUI {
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
    this.rolename.maxWidth = widestName - besideLevel - this.label1.width;
    if (row) this.countryname.skin = `${UrlConfig.COMMON_PATH}fight_country${nationOf}.png`;
    this.updateBlood(hp, max_hp, false);
  }

  /** Whoever leads the enemies is found at a glance. */
  honour(): void {
    this.leaderPlate.visible = true;
    this.scale(leaderScale);
  }

  setCamp(camp: number): void {
    this.blood.skin = `fight/hp_${camp === Camp.Left ? 1 : 2}.png`;
  }

  /**
   * A sign stands beside the name, on the side of the enemy: there is room between the rows, and nobody stands so near the
   * edge that it would leave the window.
   */
  placeSign(sign: Sprite, camp: number): void {
    const inwards = camp === Camp.Left ? 1 : -1;
    const name = this.rolename.parent as Sprite;
    sign.pos(this.width / 2 + inwards * (name.width / 2 + besideName), this.height / 2);
  }

  setBuffIcon(types: readonly number[]): void {
    this.buffBox.destroyChildren();
    for (const type of types.slice(0, mostIcons)) {
      const icon = this.buffBox.addChild(new Image(buffIconOf(type)));
      icon.size(iconSize, iconSize);
    }
  }

  /** Comes and goes softly. Who is near his end can be read as long as it is there, however faint his name. */
  fade(alpha: number, plateAlpha: number): void {
    Tween.clearAll(this);
    Tween.clearAll(this.plate);
    Tween.to(this, { alpha }, fadeMs);
    Tween.to(this.plate, { alpha: plateAlpha }, fadeMs);
  }

  updateBlood(value: number, max: number, isAnimated = true): void {
    const { blood, bloodTween: trail } = this;
    const width = Math.max(0.1, Math.min(value / max, 1) * barWidth);
    const isRising = width > blood.width;
    Tween.clearAll(blood);
    Tween.clearAll(trail);
    if (!isAnimated) trail.width = width;
    else Tween.to(trail, { width }, barMs, { ease: ease.quadOut, delay: isRising ? 0 : barMs });
    if (isAnimated && isRising) Tween.to(blood, { width }, barMs, { ease: ease.quadOut });
    else blood.width = width;
  }
}

export function buffIconOf(buffType: number): string {
  const icon = ConfigManager.cfg_buff_typeCache.get(buffType)?.icon;
  if (!icon) reportMissing(`buffType缺少图标:${buffType}`);
  return icon ? `${UrlConfig.SKILL_RES_URL}${icon}.png` : '';
}
