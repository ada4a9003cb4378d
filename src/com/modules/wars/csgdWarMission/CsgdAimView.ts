import { CsgdAimViewUI } from '#res/csgdwar/CsgdAimViewUI';
import { UIList } from '#ui/lists/UIList';
import type { WarTypeVO } from '../wars/WarTypeVO.ts';
import { aimsOf } from './aims.ts';
import { CsgdAimItem } from './view/CsgdAimItem.ts';

/** Over the land of a war without missions: what the player can reach next, for himself and with his legion. */
export class CsgdAimView extends CsgdAimViewUI {
  private war!: WarTypeVO;
  private aims!: UIList<CsgdAimItem>;

  protected override initData(war: WarTypeVO): void {
    this.war = war;
  }

  protected override initUI(): void {
    this.aims = UIList.SetUIList(this, this.list, CsgdAimItem);
    this.aims.SetSpace(3, 0);
    this.drawAnew();
  }

  protected override Refresh(): void {
    this.aims.array = aimsOf(this.war);
  }
}
