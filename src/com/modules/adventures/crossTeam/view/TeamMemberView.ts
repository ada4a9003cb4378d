/*
 * Draws one place of a team, either with its member or as an empty place that the leader can fill.
 * The owner sets the three callbacks and calls `show` at each change; `show` settles which parts
 * are visible and leaves a member's details to `showMember`. The view changes nothing in the team
 * itself: its buttons only call the owner.
 */
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { StringUtil } from '#core/util/StringUtil';
import { CommonPrefixItem } from '#modules/people/title/CommonPrefixItem';
import { TeamMemberViewUI } from '#res/crossTeam/TeamMemberViewUI';
import type { T8AnimationGrp } from '#ui/animation/T8AnimationGrp';
import { figureOf } from '#ui/figureOf';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { assisting, placeNames } from '../CrossTeamDataCenter.ts';
import type { p_team_role } from '../crossTeamMessages.ts';
import { isTired } from '../TeamRoom.ts';

/** How a member's status is shown, by `MemberStatus`. */
const statusLooks = [
  { name: '未准备', color: '#c8d2dc' },
  { name: '已准备', color: '#9ee07a' },
  { name: '战斗中', color: '#ffb36b' },
];

/**
 * All that `show` needs to know; the view works out the rest, such as which buttons appear.
 */
interface PlaceLook {
  readonly place: number;
  readonly member: p_team_role | undefined;
  readonly isLeader: boolean;
  /** The player leads the team, and may remove or move its members. */
  readonly isLed: boolean;
}

/** A place of the team: who has it, or a way to fill it. */
export class TeamMemberView extends TeamMemberViewUI {
  /** What the owner of the view does when the player taps the place's buttons. */
  onInvite!: () => void;
  /**
   * The callbacks have no default, so the owner has to set them before the buttons can be tapped.
   */
  onRemove!: () => void;
  onOrder!: () => void;
  /**
   * Kept for taps on the head; undefined while the place is empty, and then such a tap does
   * nothing.
   */
  private member!: p_team_role | undefined;
  private figure!: T8AnimationGrp;

  protected override initUI(): void {
    this.figure = GameUtil.createT8AnimationGrpEmpty(this.model);
  }

  protected override addClick(): void {
    // Wrapped in a function, so that the callback is looked up at the tap. The owner may set it
    // after this runs.
    this.addOnClick(this, this.addrole, () => this.onInvite());
    this.addOnClick(this, this.btnti, () => this.onRemove());
    this.addOnClick(this, this.btnr, () => this.onOrder());
    this.addOnClick(this, this.head, () => {
      if (this.member) TipsUtil.openRoleOtherInfo(this.member.role_id, this.member.profile.server_key);
    });
  }

  show({ place, member, isLeader, isLed }: PlaceLook): void {
    this.member = member;
    this.orderTxt.text = placeNames[place] ?? '';
    this.memberBox.visible = member !== undefined;
    this.tipl.visible = member === undefined;
    // Only the player who leads the team is offered to fill an empty place.
    this.addrole.visible = isLed && !member;
    this.btnr.visible = isLed && member !== undefined;
    // Builds on the line before, so the order matters. When the player leads, his own place has
    // `btnr` but not `btnti`, a mate's place has both, and an empty one neither.
    this.btnti.visible = this.btnr.visible && !isLeader;
    this.cap.visible = isLeader && member !== undefined;
    // An empty place skips this, so the details of an earlier member aren't cleared but stay in
    // the hidden `memberBox`.
    if (member) this.showMember(member);
  }

  private showMember(member: p_team_role): void {
    const { profile, assist_status, offline, fight_status } = member;
    this.head.UpdateRoleProfile(profile);
    this.rolenamelabel.text = `${profile.role_name}[S${profile.server_id}]`;
    CommonPrefixItem.showFor(this.title, profile);
    this.teamnamelabel.text = profile.family_name || '未加入军团';
    this.num.text = StringUtil.powerFormat(profile.power);
    this.zhu.visible = assist_status === assisting;
    this.offline.visible = offline > 0;
    // The status is an index into `statusLooks`: 1 gives '已准备' in green. A number beyond the table
    // gives an empty text instead of an error.
    const { name = '', color = '' } = statusLooks[fight_status] ?? {};
    this.statusTxt.text = name;
    this.statusTxt.color = color;
    this.vigortip.visible = isTired(member);
    // The figure made in `initUI` is used again, so another member changes its look and adds no
    // second one.
    GameUtil.getHeroSkinByTypeId2(figureOf(profile.appearance), this.figure, ESkeletonType.MODEL_ACTION);
  }
}
