/*
 * Draws one row of the podium for a winner record, or an empty place when the record is null. The
 * three figures are made once in initUI and then reused, so every UpdateItem sets or hides each of
 * them.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { medalOf } from '#modules/people/rank/places';
import { MatchItemUI } from '#res/match/MatchItemUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { isTold } from '#ui/dialogs/questions';
import { GameUtil } from '#ui/GameUtil';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { p_arena_match_top_info } from '../matchMessages.ts';

/** One of the first places of the last match, with the player's heroes. */
export class MatchItem extends MatchItemUI {
  private figures!: T8AnimationGrp[];

  protected override initUI(): void {
    this.figures = [this.model1, this.model2, this.model3].map((place) => GameUtil.createT8AnimationGrpEmpty(place));
  }

  UpdateItem({ data: winner, index }: UIListItemData<p_arena_match_top_info | null>): void {
    // The list counts from 0 and the pictures from 1, so index 0 takes hero_item_bg1.png.
    const place = index + 1;
    this.bg.skin = `${UrlConfig.MATCH_URL}hero_item_bg${place}.png`;
    this.rankIcon.skin = medalOf(place);
    this.rankName.skin = `match/rank_bg_name_${place}.png`;
    this.roleNameTxt.text = winner?.role_name ?? '';
    this.powerTxt.text = winner ? `战力：${StringUtil.powerFormat(winner.power)}` : '';
    this.emptyTxt.visible = !winner && isTold(this);
    this.figures.forEach((figure, number) => {
      // A missing winner or a short hero list gives 0, which hides the figure and with it whatever
      // an earlier update had drawn there.
      const hero = winner?.hero_type_list[number] ?? 0;
      figure.visible = hero > 0;
      if (hero > 0) GameUtil.getHeroSkinByTypeId2(hero, figure, ESkeletonType.MODEL_ACTION);
    });
  }
}
