import { ModuleCommand } from '#core/constants/ModuleCommand';
import { MasterEquipDataCenter, refining } from '../../MasterEquipDataCenter.ts';
import type { RoleEquipVo } from '../../RoleEquipVo.ts';
import { MasterEquipTrainingView } from './MasterEquipTrainingView.ts';

/** Refines what the lord wears. Plain pieces can't be refined at all; several refined places make suits. */
export class MasterEquipRefineView extends MasterEquipTrainingView {
  protected get training() {
    return refining;
  }

  protected get word() {
    return '精炼';
  }

  protected get tab() {
    return MasterEquipDataCenter.TAB_REFINE;
  }

  protected get success() {
    return ModuleCommand.UPDATE_ROLE_REFINE_SUCC;
  }

  protected override whyNot(place: RoleEquipVo): string {
    const isRefinable = MasterEquipDataCenter.instance.capOf(refining, place) > 0;
    return super.whyNot(place) || (isRefinable ? '' : '主公,当前装备不可精炼哦~');
  }
}
