/*
 * Draws one member of a winning team, or hides itself when the place is empty. The figure is
 * created once without a model, and each call of show gives it the look of the new member. The
 * member is also kept for the tap, which opens his details.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { StringUtil } from '#core/util/StringUtil';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { WelfareTeamMemberUI } from '#res/welfare/WelfareTeamMemberUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { figureOf } from '#ui/figureOf';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import type { p_troop_profile } from '../crossTeamMessages.ts';

/** Small enough that the plumes of helmets stay below the title. */
const modelScale = 0.88;

/** One of those who beat a boss first, as he goes about. A tap tells more of him. */
export class WelfareTeamMember extends WelfareTeamMemberUI {
  private member!: p_troop_profile | null;
  private figure!: T8AnimationGrp;

  protected override initUI(): void {
    this.figure = GameUtil.createT8AnimationGrpEmptyByType(ESkeletonType.MODEL_ACTION, this.modelBox, 0, 0, modelScale);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      // Reads the field at the time of the tap, so one listener serves whichever member was shown
      // last.
      if (this.member) TipsUtil.openRoleOtherInfo(this.member.role_id, this.member.profile.server_key);
    });
  }

  show(member: p_troop_profile | null): void {
    this.member = member;
    this.visible = member !== null;
    // An empty place keeps its old texts and figure, which nobody sees while it is hidden.
    if (!member) return;
    const { profile } = member;
    this.nameTxt.text = profile.role_name;
    this.powerTxt.text = StringUtil.powerFormat(profile.power);
    CommonPrefixItem.showFor(this.titleBox, profile);
    GameUtil.getHeroSkinByTypeId2(figureOf(profile.appearance), this.figure, ESkeletonType.MODEL_ACTION);
  }
}
