/*
 * Ties the names of the activity's events to the data that comes with each, so that whoever raises
 * or hears one is held to the same shape. It holds types alone and leaves nothing at run time.
 * null stands for an event that carries no data.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import type { PanelLink } from '#core/EventData';
import type { RankVO } from '#modules/people/rank/RankVO';
import type { HeroActHeroLineUpVO } from './HeroActHeroLineUpVO.ts';
import type { m_hero_act_fight_result_toc } from './heroActMessages.ts';

export interface HeroActEvents {
  OPEN_HERO_ACT_LOTTERY_DIALOG: null;
  OPEN_HERO_ACT_LOTTERY_RANK_REWARD_DIALOG: { rankVO: RankVO };
  OPEN_HERO_ACT_LOTTERY_SELECT_GOODS_DIALOG: Choice;
  OPEN_HERO_ACT_BOX_DIALOG: null;
  OPEN_HERO_ACT_DIALOG: PanelLink | null;
  OPEN_HERO_ACT_FIGHT_SUCC_DIALOG: m_hero_act_fight_result_toc;
  OPEN_HERO_ACT_HERO_SOUL_SELECT_DIALOG: SoulHero;
  OPEN_HERO_ACT_HERO_SOUL_SETTING_DIALOG: SoulLineUp;
  OPEN_HERO_ACT_LINE_UP_DIALOG: null;
  OPEN_HERO_ACT_PASS_DIALOG: ChallengedHero;
  OPEN_HERO_ACT_PASS_LIST_DIALOG: PanelLink | null;
  OPEN_HERO_ACT_PASS_REWARD_DIALOG: { rankVO: RankVO };
  OPEN_HERO_ACT_TIPS_AD_DIALOG: { cfg: ConfigManager.cfg_hero_act_ad };
  CHECK_HERO_ACT_TIPS_AD: null;
  FIGHT_HERO_ACT_PASS_FINISH: null;
  UPDATE_HERO_ACT_BOX_INFO: null;
  /**
   * Only the id travels; a listener has to look the hero up to get his present values.
   */
  UPDATE_HERO_ACT_LINE_UP_VO: { hero_type_id: number };
  UPDATE_HERO_ACT_PASS_INFO: null;
  OPEN_HERO_ACT_SHOP_DIALOG: { tabType: number };
}

export type SoulHero = { lineUpVO: HeroActHeroLineUpVO };

export type SoulLineUp = { line_up: readonly HeroActHeroLineUpVO[] };

export interface Choice {
  readonly listData: readonly ConfigManager.cfg_hero_act_lottery[];
  readonly select_id: number;
  /**
   * The choice goes back through this function of the opener; no event above reports it.
   */
  readonly choose: (key: number) => void;
}

export interface ChallengedHero {
  cfg: ConfigManager.cfg_hero_act_hero;
}
