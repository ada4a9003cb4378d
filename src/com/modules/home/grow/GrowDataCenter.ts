import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { perRole } from '#core/perRole';
import { UrlConfig } from '#core/UrlConfig';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { GrowItemDataVO } from './GrowItemDataVO.ts';

const systems = [id.MAZE, id.DAILY_COPY, id.TRIAL, id.TRAINING, id.RANDOM_BOSS, id.CROSS_TEAM, id.CHAOS, id.SIEGELORD];

/** The systems of the main tab for fights against the computer. */
export class GrowDataCenter {
  static readonly ground = `${UrlConfig.DIALOG_BG_URL}bg10.jpg`;

  static get instance(): GrowDataCenter {
    return perRole(GrowDataCenter);
  }

  /** Open systems first, then the ones that open next. */
  get systems(): GrowItemDataVO[] {
    const hasTower = GuaJiDataCenter.useGuaJi_Tower || GlobalConfig.PlatName === 'debug';
    return [...(hasTower ? [id.TOWER_BATTLE] : []), ...systems]
      .map((system) => new GrowItemDataVO(system))
      .sort((a, b) => a.rank - b.rank);
  }

  /** The pictures that the rows of the hub show. */
  get pictures(): string[] {
    return this.systems.map((system) => system.getItemBgSkin());
  }
}
