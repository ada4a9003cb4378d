import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { request } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { secondsUntil } from '#core/roleState';
import { entryOf } from '#engine/core/entryOf';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { m_hero_skin_info_tos, m_hero_skin_load_tos, type p_hero_skin } from './heroSkinMessages.ts';

const { ACT_HERO_LIST } = PanelEventConstants;

/** The looks of a hero: his own one, for which null stands, and the skins of the table. */
export class HeroSkinVO {
  readonly skinList: readonly (ConfigManager.cfg_hero_skin | null)[];
  /** What the server says of the skins; null before it was asked. */
  private info: p_hero_skin | null = null;
  private readonly heroType: number;

  constructor(heroType: number) {
    this.heroType = heroType;
    this.skinList = [null, ...(ConfigManager.cfg_hero_skin_list.get(heroType) ?? [])];
  }

  setData(info: p_hero_skin): void {
    this.info = info;
  }

  /**
   * What the hero wears is the player's, whether or not the server has told of his skins yet. Others are his until
   * their time is up.
   */
  isHave(skinId: number): boolean {
    const isWorn = HeroDataCenter.instance.getHeroByTypeId(this.heroType)?.skin_id === skinId;
    const lasts = ({ val: end }: p_kv) => end <= 0 || secondsUntil(end) > 0;
    return isWorn || (this.info?.active_list.some((skin) => skin.key === skinId && lasts(skin)) ?? false);
  }

  /** In seconds of the server; 0 for a skin that stays, or that the player hasn't got. */
  endTime(skinId: number): number {
    return this.info?.active_list.find(({ key }) => key === skinId)?.val ?? 0;
  }
}

/** What heroes can wear, and which skin is new to the player. */
export class HeroSkinDataCenter {
  static readonly news = [ModuleCommand.HERO_SKIN_UPDATE, ModuleCommand.UPDATE_SKIN_RED_POINT];

  static get instance(): HeroSkinDataCenter {
    return perRole(HeroSkinDataCenter);
  }

  /** The newest skin that the player hasn't seen yet, and whose it is; 0 for none. */
  skin_activite_skinId = 0;
  skin_activite_heroId = 0;
  private readonly heroskinList = new Map<number, HeroSkinVO>();

  readonly m_hero_skin_info_tos = request(m_hero_skin_info_tos, 'hero_type_id');
  readonly m_hero_skin_load_tos = request(m_hero_skin_load_tos, 'hero_type_id', 'skin_id');

  getSkinData(heroType: number): HeroSkinVO {
    return entryOf(this.heroskinList, heroType, () => new HeroSkinVO(heroType));
  }

  setData(info: p_hero_skin): void {
    this.getSkinData(info.hero_type_id).setData(info);
  }

  /** Marks a skin as new, in place of the one before; 0 when the player has seen it. */
  skinRedPoint(skinId: number): void {
    const skin = ConfigManager.cfg_hero_skinCache.get(skinId);
    if (skinId > 0 && !skin) return;
    const { skin_activite_skinId: former } = this;
    if (former > 0) RedPointMgr.ins.SetRedData(ACT_HERO_LIST, former, 0);
    this.skin_activite_skinId = skinId;
    this.skin_activite_heroId = skin?.hero_type_id ?? 0;
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_SKIN_RED_POINT);
  }

  /**
   * Counts the red point of the new skin. A player who hasn't got its hero gets none: he would find no screen to look
   * at it.
   */
  updateRed(): void {
    const { skin_activite_skinId: skin, skin_activite_heroId: heroType } = this;
    const isOwned = HeroDataCenter.instance.getHeroByTypeId(heroType) !== null;
    if (skin > 0) RedPointMgr.ins.SetRedData(ACT_HERO_LIST, skin, isOwned);
  }
}
