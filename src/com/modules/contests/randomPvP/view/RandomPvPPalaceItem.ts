/*
 * Shows a place in the palace: rank, name, power, grade and up to three heroes. The animated
 * figures are created once in `initUI`, and each update gives them new skins or hides them.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { medalOf, medals } from '#modules/people/rank/places';
import { RandomPvPPalaceItemViewUI } from '#res/randomPvP/RandomPvPPalaceItemViewUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { GameUtil } from '#ui/GameUtil';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_random_pvp_palace } from '../randomPvPMessages.ts';

/** One of the best players of a season, with his heroes. */
export class RandomPvPPalaceItem extends RandomPvPPalaceItemViewUI {
  private figures!: T8AnimationGrp[];

  protected override initUI(): void {
    this.figures = [this.spr1, this.spr2, this.spr3].map((place) => GameUtil.createT8AnimationGrpEmpty(place));
  }

  UpdateItem({ data: { rank, hero_list, profile } }: UIListItemData<p_random_pvp_palace>): void {
    const grade = ConfigManager.cfg_random_pvpAllCache.get(profile.pvp_grade);
    // Places up to `medals` have a background of their own and leave the number text empty; lower
    // places show the number on the common background.
    const hasMedal = rank <= medals;
    this.imgRankBg.skin = hasMedal ? `random_pvp/rank_bg_${rank}.png` : 'common/content_bg2.png';
    this.icRank.skin = medalOf(rank);
    this.rankTxt.text = hasMedal ? '' : String(rank);
    this.txtName.text = `${profile.role_name}[S${profile.server_id}]`;
    this.txtPower.text = `战力：${MoneyTransformUtil.MoneyFormat(profile.power)}`;
    // A grade that the table lacks hides the emblem, so that no picture of an earlier entry stays
    // visible.
    this.imgGrade.visible = grade !== undefined;
    if (grade) this.imgGrade.skin = UrlConfig.getResUIUrl('random_pvp', `${grade.pic_name}.png`);
    this.figures.forEach((figure, index) => {
      // With two heroes in the list the third figure gets 0 and is hidden; heroes beyond the third
      // are not shown.
      const hero = hero_list[index] ?? 0;
      figure.visible = hero > 0;
      if (hero > 0) GameUtil.getHeroSkinByTypeId2(hero, figure, ESkeletonType.MODEL_ACTION);
    });
  }
}
