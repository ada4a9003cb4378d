import * as tables from '#core/config/allTables';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { feature } from '../../server/World.ts';

const level = 70;

/** Advertisements for players who have come far: one a day, and one when they reach the level. */
export const ad = feature()
  .system(id.AD_SHOW, { name: '活动推荐', level, isPart: true })
  .table(tables.cfg_ad_show, [
    {
      id: 1,
      show_type: 2,
      open_lv: level,
      open_time: '1',
      end_time: '35',
      show_img: 'heroes.png',
      button_soure: 'button1',
      pos: '250,900',
      link: String(id.LOTTERY_NORMAL),
    },
    {
      id: 2,
      show_type: 2,
      open_lv: level,
      open_time: '36',
      end_time: '60',
      show_img: 'packs.png',
      button_soure: 'button2',
      pos: '250,900',
      link: String(id.TE_HUI_SHOP),
    },
  ]);
