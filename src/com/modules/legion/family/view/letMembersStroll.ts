import { BaseLook } from '#core/constants/BaseLook';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { roleState } from '#core/roleState';
import { textStyles } from '#core/util/palette';
import { EventType } from '#engine/core/EventType';
import { Sprite } from '#engine/display/Sprite';
import { Label } from '#engine/ui/Label';
import { stroll } from '#ui/animation/stroll';
import { figureOf } from '#ui/figureOf';
import { GameUtil } from '#ui/GameUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import type { FamilyMemberItemVO } from '../FamilyMemberItemVO.ts';

/** Where members walk up and down, from back to front. None passes before the name of a building. */
const walks = [
  { x: 62, y: 514, way: 88 },
  { x: 158, y: 812, way: 90 },
  { x: 478, y: 812, way: 88 },
  { x: 350, y: 950, way: 104 },
  { x: 374, y: 1074, way: 78 },
];

const nameWidth = 160;
const overHead = 112;

/** The figure for a member's portrait, which is all that the legion's list has of his looks. */
const figureWith = (head: number) => figureOf(head === BaseLook.HEAD_WOMAN ? BaseLook.BODY_SHOW_WOMAN : head);

/** Lets the other members who are online walk about in the grounds. Those who are already there walk on. */
export function letMembersStroll(ground: Sprite): void {
  const about = FamilyDataCenter.instance.memberList.filter(
    ({ is_online, role_id }) => is_online && role_id !== roleState.myRoleID,
  );
  const isThere = ({ role_id }: FamilyMemberItemVO) => ground.getChildByName(`${role_id}`) !== null;
  const staying = new Set(about.filter(isThere).map(({ role_id }) => `${role_id}`));
  for (const place of [...ground.children]) if (!staying.has(place.name)) place.destroy();
  const newcomers = about.filter((member) => !isThere(member));
  for (const [order, walk] of walks.entries()) {
    const isTaken = ground.children.some(({ zOrder }) => zOrder === order);
    const member = isTaken ? undefined : newcomers.shift();
    if (member) Object.assign(placeOn(ground, walk, member), { zOrder: order });
  }
}

function placeOn(ground: Sprite, { x, y, way }: (typeof walks)[number], member: FamilyMemberItemVO): Sprite {
  const place = ground.addChild(new Sprite());
  place.name = `${member.role_id}`;
  place.pos(x, y);
  const { size, color, stroke, strokeWidth } = textStyles.picture;
  const name = Object.assign(new Label(member.role_name), {
    fontSize: size - 2,
    bold: true,
    color,
    stroke: strokeWidth,
    strokeColor: stroke,
    width: nameWidth,
    align: 'center',
    x: -nameWidth / 2,
    y: -overHead,
    visible: false,
  });
  const figure = GameUtil.createAndShowSkeleton(`legion${figureWith(member.head)}`, ESkeletonType.MODEL_ACTION, place);
  // The name is added after the figure, whose plume would cover it.
  place.addChild(name);
  // The name appears only with its figure.
  figure.once(EventType.COMPLETE, name, () => {
    name.visible = true;
  });
  stroll(figure, way, place);
  return place;
}
