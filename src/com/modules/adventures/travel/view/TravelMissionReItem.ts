/*
 * Shows one need of a mission and whether the heroes chosen so far meet it.
 */
import { TravelMissionReItemUI } from '#res/travel/TravelMissionReItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';

export interface TravelNeed {
  readonly star: number;
  readonly isComplete: boolean;
}

/** What one of the chosen heroes has to be. */
export class TravelMissionReItem extends TravelMissionReItemUI {
  UpdateItem({ data: { star, isComplete } }: UIListItemData<TravelNeed>): void {
    // A need of 1 star or less accepts any hero; 5 reads as a hero of 5 stars.
    this.needTxt.text = star > 1 ? `${star}星武将` : '任意武将';
    this.complete.visible = isComplete;
  }
}
