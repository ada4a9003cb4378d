import { MissionStatus } from '#modules/start/mission/missions';
import { PrepareFeteGlobalDialogUI } from '#res/prepare/PrepareFeteGlobalDialogUI';
import { UIList } from '#ui/lists/UIList';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';
import { PrepareFeteGlobalItem } from '../view/PrepareFeteGlobalItem.ts';

/** All stages that the altar goes through. */
export class PrepareFeteGlobalDialog extends PrepareFeteGlobalDialogUI {
  private stages!: UIList<PrepareFeteGlobalItem>;

  protected override initUI(): void {
    this.stages = UIList.SetUIList(this, this.box, PrepareFeteGlobalItem);
    this.stages.SetSpace(20);
    this.stages.bindSlideSprite(this.imgLeft, this.imgRight);
  }

  /** Begins with the first stage whose reward isn't taken: the altar may have called the player for it. */
  override onOpen(): void {
    super.onOpen();
    const place = [...this.stages.array.values()].findIndex(({ data }) => data.val !== MissionStatus.Taken);
    this.stages.ScrollTo(Math.max(0, place));
  }

  protected override Refresh(): void {
    const stages = PrepareDataCenter.instance.altar?.global_status ?? [];
    this.stages.array = [...stages].sort((a, b) => a.key - b.key);
  }
}
