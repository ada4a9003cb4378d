import { HtmlUtil } from '#core/util/HtmlUtil';
import type { Point } from '#engine/geom/Point';
import type { Button } from '#engine/ui/Button';
import { FamilyManagerViewUI } from '#res/family/FamilyManagerViewUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { FamilyDataCenter } from '../FamilyDataCenter.ts';
import type { FamilyMemberItemVO } from '../FamilyMemberItemVO.ts';

const { FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_ELITE, FAMILY_TITLE_CHEN_YUAN } = FamilyDataCenter;

const labels = new Map([
  [FAMILY_TITLE_SEC_OWNER, '副团长'],
  [FAMILY_TITLE_ELITE, '精英'],
  [FAMILY_TITLE_CHEN_YUAN, '成员'],
]);

/** Room that the view needs above the point at which it opens. */
const roomAbove = 200;
const distance = 30;
/** The height of the bubble's point. Below the row it is at the top, and the buttons make room for it. */
const pointerHeight = 8;

/** What a leader can do with a member. Opens at the member's row, and goes when something was chosen. */
export class FamilyManagerView extends FamilyManagerViewUI {
  private member!: FamilyMemberItemVO | null;
  /** The titles that the two middle buttons give. */
  private offered!: readonly number[];

  protected override initData(): void {
    this.member = null;
    this.offered = [];
  }

  protected override addClick(): void {
    const legion = () => FamilyDataCenter.instance;
    this.bind(this.btn1, (roleId, name) => {
      const handOver = () => legion().m_family_set_owner_tos(roleId);
      TipsUtil.showDialog(this, `是否将军团长之位转让给${name}？`, '提示', handOver);
    });
    this.bind(this.btn2, (roleId) => legion().m_family_set_title_tos(roleId, this.offered[0]));
    this.bind(this.btn3, (roleId) => legion().m_family_set_title_tos(roleId, this.offered[1]));
    this.bind(this.btnOut, (roleId, name) => {
      TipsUtil.showDialog(this, `是否将${name}请出军团？`, '提示', () => legion().m_family_fire_tos(roleId));
    });
  }

  private bind(button: Button, act: (roleId: number, name: string) => void): void {
    this.addOnClick(this, button, () => {
      this.visible = false;
      const { role_id, role_name } = this.member!;
      act(role_id, HtmlUtil.escape(role_name));
    });
  }

  show(member: FamilyMemberItemVO, { x, y }: Point): void {
    this.member = member;
    this.offered = [...labels.keys()].filter((title) => title !== member.family_title);
    [this.btn2, this.btn3].forEach((button, index) => {
      button.label = labels.get(this.offered[index])!;
    });
    this.btn1.disabled = !FamilyDataCenter.instance.isOwner;
    const isBelow = y < this.height + roomAbove;
    this.pos(x - this.width / 2, isBelow ? y + distance : y - this.height - distance);
    this.bg.scaleY = isBelow ? -1 : 1;
    this.bg.y = isBelow ? this.height : 0;
    this.buttons.y = isBelow ? pointerHeight : 0;
    this.visible = true;
  }
}
