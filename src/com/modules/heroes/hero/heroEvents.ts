import type { PanelLink } from '#core/EventData';
import type { p_hero } from '#core/net/sharedRecords';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import type { HeroWish } from './dialog/HeroChooseDialog.ts';
import type { HeroInfoParam, HeroLink } from './dialog/HeroInfoDialog.ts';
import type { HeroShowParam } from './dialog/HeroShowDialog.ts';

export interface HeroEvents {
  ADD_NEW_HERO: readonly [readonly p_hero[]];
  OPEN_HERO_RECYCLE_DIALOG: null;
  HERO_RECYCLE: null;
  OPEN_ACT_LIST_DIALOG: PanelLink | null;
  OPEN_ALL_HERO_DIALOG: PanelLink | null;
  OPEN_HERO_ATTR_DIALOG: p_hero;
  OPEN_HERO_CHOOSE_DIALOG: HeroWish | null;
  OPEN_HERO_DEBRIS_DIALOG: { type_id: number };
  OPEN_HERO_DEBRIS_SELECT_DIALOG: ChipWish;
  OPEN_HERO_DEBRIS_SELECT_FILTER_DIALOG: null;
  OPEN_HERO_IFNO_DIALOG: HeroInfoParam | HeroLink;
  OPEN_HERO_IMMOLATE_DIALOG: PanelLink | null;
  OPEN_HERO_INFO_MAXLV_DIALOG: HeroInfoParam;
  OPEN_HERO_INFO_MINLV_DIALOG: HeroInfoParam;
  OPEN_HERO_INHERIT_DIALOG: null;
  OPEN_HERO_INHERIT_SUCC_DIALOG: HeroShowParam;
  OPEN_HERO_SHOW_DIALOG: HeroShowParam;
  /** The hero's type. */
  OPEN_HERO_SINGLE_IFNO_DIALOG: number;
  CLOSE_HERO_UPDATE_COLOR_DIALOG: null;
  CHANGE_HERO_TAB: number;
  HERO_CHOOSE: p_hero;
  HERO_DEBRIS_FILTER: null;
  ON_HERO_SHOW_DIALOG_CLOSE: null;
  /** What has grown (`LEVEL_UPDATE`, `STAGE_UPDATE` or `STAR_UPDATE`), and the hero's id. */
  ON_HERO_UPGRADE: [upType: number, heroId: number];
  REFRESH_HERO_INFO: null;
  REFRESH_HERO_LIST: null;
  UPDATE_HERO_INHERIT_SUCC: null;
  UPDATE_SELECT_STAR_DEBRIS: null;
  UPDAE_HERO_ACT_LIST_DIALOG: null;
}

/** What a star costs. */
export interface ChipWish {
  /** The chips that have to be those of certain heroes: they can't be spent a second time. */
  readonly heroStar: readonly { readonly typeId: number }[];
  /** So many chips of a star, whosever they are. */
  readonly comm_hero_chip: GoodsVO;
}
