/*
 * Lists the skill books the player owns and stays open until the mount in training has learnt from
 * one. The learning itself is not requested here; the dialog just listens for its outcome. Refresh
 * builds the rows from skill ids, and an empty list shows a view whose button leads to smelting.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RideSkillListDialogUI } from '#res/ride/RideSkillListDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from '../RideDataCenter.ts';
import { RideSkillDataCenter } from '../RideSkillDataCenter.ts';
import { RideSkillItemVo } from '../RideSkillItemVo.ts';
import { RideSkillListItem } from '../view/RideSkillListItem.ts';

const { TYPE_CHANGE_SKILL, TYPE_LEARN_SKILL } = RideDataCenter;

/** The player's books of mount skills, for the mount that is being trained to learn from. */
export class RideSkillListDialog extends RideSkillListDialogUI {
  private books!: UIList<RideSkillListItem>;

  protected override initUI(): void {
    this.books = UIList.SetUIList(this, this.boxSkillList, RideSkillListItem);
    // Refresh makes new row objects each time, so rows can be matched by skill id but not by
    // identity.
    this.books.keepPlacesBy(({ rideSkillId }) => rideSkillId);
    this.books.SetSpace(0, 8);
    this.emptyView.UpdateInfo('主公, 您还没有坐骑技能书哦~', true, '前往获取', this, () => {
      this.close();
      this.dispatchEvent(ModuleCommand.OPEN_RIDE_LIANHUA_DIALOG);
    });
  }

  protected override addEvent(): void {
    // A skill above 0 in any slot of the mount in equip is taken as the sign that it has learnt.
    // Without a mount in equip the dialog stays open.
    this.addEventListener(ModuleCommand.RIDE_UPDATE_SUCCESS, this, (type: number) => {
      if (type === TYPE_LEARN_SKILL) {
        TipsUtil.showTips('坐骑技能学习成功!');
        // The player may have turned to another mount since, which still has to learn.
        if (RideDataCenter.instance.equip?.ride_slots.some(({ skill_id }) => skill_id > 0)) this.close();
      } else if (type === TYPE_CHANGE_SKILL) TipsUtil.showTips('坐骑技能重置成功!');
    });
  }

  protected override Refresh(): void {
    const books = RideSkillDataCenter.instance.getAllMyRideSkillBook();
    this.books.array = books.map((rideSkillId) => new RideSkillItemVo({ rideSkillId }));
    this.emptyView.visible = books.length === 0;
  }
}
