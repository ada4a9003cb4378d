import type { cfg_world_city } from '#core/config/tables/campaign';
import { TiledCityItem } from '#world/TiledCityItem';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';

const enemy = 1;
const own = 2;

/** Stands over a city on the land that the idle screen shows: whose it is, and nothing to tap. */
export class IdleCityItem extends TiledCityItem<cfg_world_city> {
  protected override initUI(): void {
    super.initUI();
    this.drawAnew();
  }

  protected override Refresh(): void {
    const { instance: campaign } = GuaJiDataCenter;
    const isOwn = campaign.isOwn(this.cfg.id);
    if (isOwn) this.cleanEffect();
    this.boxName.visible = this.cfg.id <= campaign.curChapter;
    this.imgQizi.visible = isOwn;
    this.side = isOwn ? own : enemy;
  }

  /** Keeps a running effect of the siege, instead of starting it again. */
  override setWarEffect(): void {
    if (this.effectTop.numChildren === 0) super.setWarEffect();
  }
}
