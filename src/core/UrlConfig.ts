/*
 * Turns names, ids and table rows into the addresses of pictures, atlases and skeletons; it loads
 * nothing itself. Fixed addresses are put together once, when the module is evaluated, and the
 * atlases among them are also entered in a map that `atlasOfScene` searches. Getters work out
 * their address at each read, because the settings they use can change. The methods for roles,
 * heroes and items look into the caches of `ConfigManager`, so the tables must be filled before
 * they are called. When a row is missing, some answer with a default picture and others with an
 * empty text or undefined, so callers have to know which.
 */
import { urls } from '#engine/io/urls';
import { ConfigManager } from './config/ConfigManager.ts';
import { ActorType } from './constants/ActorType.ts';
import { isBaseLook } from './constants/BaseLook.ts';
import { ESkeletonType } from './constants/ESkeletonType.ts';
import { GlobalConfig } from './GlobalConfig.ts';
import { PUrlConfig } from './PUrlConfig.ts';

/**
 * From the lower-case name of a scene folder to the address of its atlas. It must stand above the
 * loop and the class, since both fill it while the module is evaluated.
 */
const atlases = new Map<string, string>();

/**
 * Besides giving the address, this enters it in `atlases`. The key is in lower case but the
 * address keeps its capitals: `guaJi` is filed under `guaji` and lies at `res/atlas/guaJi.atlas`.
 * Of two names that differ only in capitals, the later would replace the earlier.
 */
function atlas(name: string): string {
  const url = `res/atlas/${name}.atlas`;
  atlases.set(name.toLowerCase(), url);
  return url;
}

/** Folders of scenes with an atlas that only their own screens show: dialogs load it before they open. */
const ownAtlases = `
  activity activityWeekPreview allBuy bannerShop battleEditor blessActivity bookmission brand buddy castingSoul
  cheer cheerPrefix continuePay cornucopia crossbase crossteam csgdAuto csgdwarEquip dailyMission dailyPay
  failedShop familyActivity familyRedPack familyTask festivalAct fightPlayBack fireFold flyFont fmlwar
  foreverPrivilege forge fortuneCat friend gameHelper growDailyMission heroActAd heroAttrTips heroCollect
  heroRemark heroRollCall heroSkin heroTemple heroTuTeng huntActivity icecavetreasure kingWar letter liezhuan
  lineUpBuff loading lottery lotteryGain match missionShop powerCompare prepare qq qqBlueDiamond qqGame
  randomBoss recommend_line_up rentHero rideCommon rideTuJian setting sevenGoal siegelord strong tax timeActivity
  topsActivity training travel treasure vipKefu warAuto wxShare xingTu zhentu
`;
// Without `trim` the line breaks around the list would yield empty names. An atlas would then be
// filed under the empty key, which `atlasOfScene` looks up for scenes without a folder, and they
// would no longer get null.
for (const name of ownAtlases.trim().split(/\s+/)) atlas(name);

/**
 * Ends with a slash, as `picture` needs it.
 */
const folder = (name: string) => `res/ui/${name}/`;
/**
 * Puts no slash between the two, so the path has to bring its own.
 */
const picture = (path: string, name: string | number) => `${path}${name}.png`;

/** An actor as fights and maps describe it. */
interface Actor {
  actor_type: number;
  /**
   * A row of `cfg_hero_base` or of `cfg_monster`, depending on `actor_type`.
   */
  type_id: number;
  /**
   * 0 means the hero's own look; monsters don't use it.
   */
  skin_id: number;
}

/** Where every picture, atlas, skeleton and sound lies on the content server, and which one shows a thing of the game. */
export class UrlConfig extends PUrlConfig {
  /** The pictures of a folder of screens: "res/equip/EquipDialog" has those of "equip". Null where there are none. */
  static atlasOfScene(scene: string): string | null {
    // Takes the second part of the path, so "res/equip/EquipDialog" is looked up as `equip`. A
    // scene without a slash is looked up under the empty text, which has no entry.
    return atlases.get(scene.split('/')[1]?.toLowerCase() ?? '') ?? null;
  }

  /** Goes before the names of pictures in the common atlas. */
  static readonly COMMON_PATH = 'common/';

  // ---- Trees ----

  static readonly GOODS_RES_URL = 'res/goods/';
  static readonly HERO_RES_URL = 'res/hero/';
  static readonly HERO_MODELS_PATH_2D = 'res/hero/2d/';
  static readonly EFFECT_PATH = 'res/effects/';
  static readonly EFFECT_VELA_WAY_PATH = 'res/effects/way/';
  static readonly D2MODELS_PATH = 'res/models/allinone/';
  static readonly T8RES_URL = 'res/t8res/';
  static readonly T8RES_CNFGRP_URL = 'res/t8res/cnfgrp/';
  static readonly T8RES_ATLAS_URL = 'res/t8res/atlas/';
  static readonly T8RES_ANI_URL = 'res/t8res/ani/';

  static readonly DAILY_AD_CODE = folder('dailyAdCode');
  static readonly DIALOG_BG_URL = folder('dialogBg');
  static readonly FLY_FONT_URL = folder('flyFont');
  static readonly GUIDE_URL = folder('guide');
  static readonly ROLE_TITLE_URL = folder('role');
  static readonly SKILL_RES_URL = folder('skill');
  static readonly TAB_ICON_RES_URL = folder('tabIcon');

  // ---- Single files ----

  static readonly PANEL_BG_URL = 'res/ui/dialogBg/panelBg.jpg';
  static readonly GUA_JI_MINI_MAP_URL = 'res/ui/guaJiMap/minimap.jpg';
  /**
   * Names alone, without folder or extension, unlike the two addresses above.
   */
  static readonly CREATE_PLAYER_MAN_SPINE_RES = 'create_player_man';
  static readonly CREATE_PLAYER_WOMAN_SPINE_RES = 'create_player_woman';

  // ---- Atlases that other screens load, too ----

  static readonly ARENA_RES = atlas('arena');
  static readonly ARENA_TYPE_RES = atlas('arenaType');
  static readonly BOSS_INFO_RES = atlas('bossInfo');
  static readonly CHAOS_RES = atlas('chaos');
  static readonly CHAT_FACE_RES = atlas('chatFace');
  static readonly CHAT_RES = atlas('chat');
  static readonly CHAT_SKIN_RES = atlas('chatSkin');
  static readonly CITY_ACT_RES = atlas('cityAct');
  static readonly CREATE_PLAYER_RES = atlas('createPlayer');
  static readonly CSGDWAR_RES = atlas('csgdwar');
  static readonly EQUIP_RES = atlas('equip');
  static readonly EXAM_ACT = atlas('examAct');
  static readonly FAMILY_COST_RES = atlas('familyCast');
  static readonly FAMILY_HOUSE_RES = atlas('familyHouse');
  static readonly FAMILY_PALACE_RES = atlas('familypalace');
  static readonly FAMILY_RANK_ACTIVITY = atlas('familyRankActivity');
  static readonly FAMILY_RES = atlas('family');
  static readonly FASHION_ACTIVITY_RES = atlas('fashionActivity');
  static readonly FIGHT2_RES = atlas('fight2');
  static readonly FIGHT_ATTR_RES = atlas('fightAttr');
  static readonly FIGHT_BUFF_RES = atlas('fightBuff');
  static readonly FIGHT_FAIL_RES = atlas('fightfail');
  static readonly FIGHT_RES = atlas('fight');
  static readonly FIGHT_STAT_RES = atlas('fightStat');
  static readonly FIGHT_SUCC_RES = atlas('fightsucc');
  static readonly FIRST_RECHARGE_RES = atlas('firstRecharge');
  /**
   * The text and not the constant's name decides which scenes find the atlas: here those in a
   * folder `specialFunds`, in any capitals.
   */
  static readonly FUNDS_RES = atlas('specialFunds');
  static readonly GUA_JI_RES = atlas('guaJi');
  static readonly HERO_ACT_RES = atlas('hero_act');
  static readonly HERO_INFO_RES = atlas('heroInfo');
  static readonly HERO_INHERIT_RES = atlas('heroInherit');
  static readonly HERO_RES = atlas('hero');
  static readonly HERO_SHOW_RES = atlas('heroShow');
  static readonly HERO_SKILL_RES = atlas('heroSkill');
  static readonly HERO_SOUL_RES = atlas('heroSoul');
  static readonly HERO_TALENT_RES = atlas('heroTalent');
  static readonly HERO_UPDATE_RES = atlas('heroUpdate');
  static readonly HERO_UP_ACT_RES = atlas('heroUpAct');
  static readonly LINEUP_VS = atlas('lineUpVs');
  static readonly LINE_UP_RES = atlas('lineup');
  static readonly MASTER_COMMON_RES = atlas('masterCommon');
  static readonly MASTER_HALO_RES = atlas('masterHalo');
  static readonly MASTER_RES = atlas('master');
  static readonly MAZE = atlas('maze');
  static readonly MENU_RES = atlas('mainui');
  static readonly NWE_SERVER_RES = atlas('newServer');
  static readonly PAYMENT_LINK_RES = atlas('paymentLink');
  static readonly PAYMENT_RES = atlas('payment');
  static readonly PAYMENT_TIP_RES = atlas('paymentTip');
  static readonly PAYMENT_VIP_RES = atlas('paymentVip');
  static readonly PLOT_RES = atlas('plot');
  static readonly RANDOM_PVP_RES = atlas('random_pvp');
  static readonly RANK_RES = atlas('rank');
  static readonly RIDE_RES = atlas('ride');
  static readonly RIDE_STABLE_RES = atlas('rideStable');
  static readonly ROLE_OTHER_INFO_RES = atlas('roleOtherInfo');
  static readonly ROLE_RES = atlas('role');
  static readonly SHOP_RES = atlas('shop');
  static readonly SPRING_SHOP_RES = atlas('springShop');
  static readonly SYMBOL_COMMON_RES = atlas('familySymbol_common');
  static readonly SYMBOL_RES = atlas('familySymbol');
  static readonly SYS_OPEN_RES = atlas('sysOpen');
  static readonly TOWER_BATTLE = atlas('towerBattle');
  static readonly TRIAL_RES = atlas('trial');
  static readonly WAR_COLOR_RES = atlas('warColor');
  static readonly WAR_FIGHT_RES = atlas('warFight');
  static readonly WAR_RES = atlas('war');
  static readonly WAR_TE_CHAN_RES = atlas('warTeChan');
  static readonly WELFARE_RES = atlas('welfare');
  static readonly WORLD_MAP_RES = atlas('worldMap');

  // ---- Folders of a feature's loose pictures ----

  static readonly ARENA_TYPE_URL = folder('arenaType');
  /**
   * Loose pictures below `res/ui/arena/`, not to be mixed up with `ARENA_RES`, the packed atlas of
   * the same name. `folder` files nothing for `atlasOfScene`.
   */
  static readonly ARENA_URL = folder('arena');
  static readonly CHAOS_UI_URL = folder('chaos');
  static readonly CHEER_URL = folder('cheerPrefix');
  static readonly CONTINUE_PAY_URL = folder('continuePay');
  static readonly CSGDWAR_UI_URL = folder('csgdwar');
  static readonly EQUIP_URL = folder('equip');
  static readonly FAMILY_PALACE_URL = folder('familypalace');
  static readonly FAMILY_REDPACK_URL = folder('familyRedPack');
  static readonly FASHION_ACTIVITY_UI_URL = folder('fashionActivity');
  static readonly FIRE_FOLD_URL = folder('fireFold');
  static readonly GUA_JI_URL = folder('guaJi');
  static readonly LIE_ZHUAN_UI_URL = folder('liezhuan');
  static readonly MASTER_UI_URL = folder('master');
  static readonly MATCH_URL = folder('match');
  static readonly PAYMENT_URL = folder('payment');
  static readonly RIDE_URL = folder('ride');
  static readonly TIME_ACTIVITY_RES_URL = folder('timeActivity');
  static readonly TOPS_ACTIVITY_UI_URL = folder('topsActivity');
  static readonly VIP_KEFU_URL = folder('vipKefu');
  static readonly WAR_RES_URL = folder('war');

  // ---- Codes that lead to the platform's help and to its groups ----

  static get QQ_EWM(): string {
    // A getter, because `PlatName` may be set after the class has been evaluated. For a platform
    // `abc` this is `res/ui/vipKefu/abc_qqewm.png`.
    return `${UrlConfig.VIP_KEFU_URL}${GlobalConfig.PlatName}_qqewm.png`;
  }

  static get daily_QQ_EWM(): string {
    return `${UrlConfig.DAILY_AD_CODE}${GlobalConfig.PlatName}_qqewm.png`;
  }

  // ---- Pictures by folder ----

  static getResUIUrl(path: string, name: string): string {
    // The path may end with a slash or not, but must not be empty or begin with one, since the
    // base ends with a slash already.
    return UrlConfig.BASE_RES_UI_URL + path + (path.endsWith('/') ? '' : '/') + name;
  }

  static getResCommon(name: string): string {
    // A file of its own in the folder `common`, whereas names that begin with `COMMON_PATH` mean
    // pictures inside the common atlas.
    return UrlConfig.getResUIUrl('common', name);
  }

  /** An icon of the main screen: a file of its own, or a picture of the screen's atlas. */
  static getMainuiResUrl(icon: string): string {
    // The two answers differ in kind: `res/ui/mainui/bag.png` is a file, `mainui/bag.png` a
    // picture that needs the atlas `MENU_RES`.
    const file = `res/ui/mainui/${icon}.png`;
    return UrlConfig.checkResExist(file) ? file : `mainui/${icon}.png`;
  }

  /** Whether the content server has the file. */
  static checkResExist(path: string): boolean {
    // Compares the whole text, so the path must be written just as the list of versions has it,
    // from `res/` on. While that list is empty, every file counts as missing.
    return urls.versions.has(path);
  }

  // ---- Maps and battle grounds ----

  static get BASE_WORLD_MAP_TILED_URL(): string {
    return `${UrlConfig.NowPlatformUrl}worldMap/`;
  }

  static get BASE_WORLD_MAP_TILED_RES_URL(): string {
    return `${UrlConfig.NowPlatformUrl}worldMap/res/`;
  }

  static get SCENE_P6_RES_URL(): string {
    return `${UrlConfig.NowPlatformUrl}fightmap/`;
  }

  // ---- Roles ----

  static getHead(id: number): string {
    // Base looks come first because their id is the name of the picture and they need no profile.
    if (isBaseLook(id)) return picture(UrlConfig.GOODS_RES_URL, id);
    const profile = ConfigManager.cfg_profileCache.get(id);
    if (!profile) return UrlConfig.getDefaultHead();
    const { need_hero_fashion: fashion, need_hero_id: heroId } = profile;
    // A profile may name a look that neither table has. Without this check the address would be
    // made from that id all the same, instead of going on to the hero's head.
    const hasOwnHead = ConfigManager.cfg_fashionCache.has(fashion) || ConfigManager.cfg_hero_skinCache.has(fashion);
    return fashion > 0 && hasOwnHead ? picture(UrlConfig.GOODS_RES_URL, fashion) : UrlConfig.getHeroHead(heroId);
  }

  static getDefaultHead(): string {
    return picture(UrlConfig.GOODS_RES_URL, 'hero0');
  }

  static getDefaultHeadFrame(): string {
    // This goes through `getHead` and so lies among the goods, while `getHeadFrame` falls back to
    // a picture in `head_frame/`.
    return UrlConfig.getHead(2001);
  }

  /** The name of the picture, not its place. */
  static getAppearance(id: number): string {
    return ConfigManager.cfg_profileCache.get(id)?.head_img ?? '';
  }

  static getHeadFrame(id: number): string {
    const frame = ConfigManager.cfg_profileCache.get(id)?.head_img;
    // `||` and not `??`: an empty `head_img` must also lead to the default, or the address would
    // end in a bare `.png`.
    return picture(`${UrlConfig.ROLE_TITLE_URL}head_frame/`, frame || '2001_1');
  }

  static getHeadFrameBg(id: number): string {
    const ground = ConfigManager.cfg_profileCache.get(id)?.ext_1;
    return picture(`${UrlConfig.ROLE_TITLE_URL}head_frame/`, ground || 'frame_bg_def');
  }

  /** A title that a role wears: its id, and its level as the value. */
  static getRoleTitle(title: { key: number; val: number } | null | undefined, isBig = false): string {
    // Without a title, without a row for this id and level, or with an empty icon the answer is an
    // empty text. Big and small pictures share their name and differ in the folder.
    const icon = title && ConfigManager.getCfgTitle(title.key, title.val)?.icon;
    return icon ? picture(isBig ? 'res/ui/title/big/' : 'res/ui/title/', icon) : '';
  }

  /** The title that a role's power earns it; the lowest have no picture. */
  static getPrefixUrl(level: number): string {
    const prefix = ConfigManager.cfg_prefixCache.get(level);
    // The icon's text is only measured: up to two characters mean no picture. The name takes
    // `prefix_level` from the row, and the answer is a picture of the common atlas, not a file.
    return prefix && prefix.icon.length > 2 ? `common/title_${prefix.prefix_level}.png` : '';
  }

  // ---- Heroes ----

  static getHeroHead(typeId: number): string {
    return UrlConfig.getHeroHeadByCfg(ConfigManager.cfg_hero_baseCache.get(typeId));
  }

  static getHeroHeadByCfg(hero: { icon: string } | undefined): string {
    // The end of the chain that `getHead` starts: an unknown hero gets the default head, so heads
    // never come out empty.
    return hero ? picture(UrlConfig.GOODS_RES_URL, hero.icon) : UrlConfig.getDefaultHead();
  }

  static getHeroHalfBody(hero: { icon: string } | undefined): string {
    // Without a hero the name is 0, which gives `res/hero/halfBody/0.png`.
    return picture(`${UrlConfig.HERO_RES_URL}halfBody/`, hero?.icon ?? 0);
  }

  static getHero2dModel(typeId: number): string {
    const hero = ConfigManager.cfg_hero_baseCache.get(typeId);
    // Unlike the heads, models have no default, so callers must expect an empty text.
    return hero ? picture(UrlConfig.HERO_MODELS_PATH_2D, hero.skin_2d) : '';
  }

  static getHero2dModelByAppearance(id: number): string {
    const profile = ConfigManager.cfg_profileCache.get(id);
    if (!profile) return '';
    // The look goes before the hero, and `head_img` serves when both are 0. Unlike in `getHead`,
    // the look isn't checked against the tables.
    if (profile.need_hero_fashion > 0) return picture(UrlConfig.HERO_MODELS_PATH_2D, profile.need_hero_fashion);
    if (profile.need_hero_id > 0) return UrlConfig.getHero2dModel(profile.need_hero_id);
    return picture(UrlConfig.HERO_MODELS_PATH_2D, profile.head_img);
  }

  /** The look of an actor. */
  static getsetSkins({ actor_type, type_id, skin_id }: Actor): string | undefined {
    // A missing row is logged and doesn't throw, so one bad id can't stop a fight or a map here.
    // Callers get undefined and must cope with it, as they must for actors that are neither heroes
    // nor monsters.
    if (actor_type === ActorType.Hero) {
      const hero = ConfigManager.cfg_hero_baseCache.get(type_id);
      if (!hero) console.error(`cfg_hero_base can not find ${type_id}`);
      // With a skin chosen, its own row decides and the hero's isn't used. A skin without a row
      // gives undefined, not the hero's usual look.
      return skin_id === 0 ? hero?.skin : ConfigManager.cfg_hero_skinCache.get(skin_id)?.skin;
    }
    if (actor_type !== ActorType.Monster) return undefined;
    const monster = ConfigManager.cfg_monsterCache.get(type_id);
    if (!monster) console.error(`cfg_monster can not find ${type_id}`);
    return monster?.skin;
  }

  // ---- Items ----

  static getGoodsIcon(row: { icon: string } | undefined): string {
    return row ? picture(UrlConfig.GOODS_RES_URL, row.icon) : '';
  }

  static getGoodsIconByTypeId(typeId: number): string {
    return UrlConfig.getGoodsIcon(ConfigManager.cfg_itemCache.get(typeId));
  }

  /** Mounts change their looks with their stars. */
  static getGoodsRideIcon(typeId: number, star = 0): string {
    // A mount without a row for that number of stars gets an empty text, by way of `getGoodsIcon`.
    return UrlConfig.getGoodsIcon(ConfigManager.getRideStar(typeId, star));
  }

  // ---- Skeletons and effects ----

  /** The skeleton editor looks at other effects for a while. */
  static SKELETON_MODEL_EFFECTS_PATH = 'res/2d/effects/';

  /** The folder of a kind of skeleton below "res/2d/". */
  private static skeletonFolder(type: number): string | undefined {
    // A new kind of skeleton needs a case here. Until it has one, it is logged, and the methods
    // below turn the undefined into an empty address.
    switch (type) {
      case ESkeletonType.EFFECT:
        return 'effects/';
      case ESkeletonType.UI_EFFECT:
        return 'uieffect/';
      case ESkeletonType.MODEL_ACTION:
        return 'action/';
      case ESkeletonType.MODEL_LIHUI:
        return 'lihui/';
      default:
        console.error(`-------------getSkeletonUrl ,type error. type = ${type}`);
        return undefined;
    }
  }

  static getSkeletonUrl(name: string, type: number): string {
    // Effects go by the changeable path, so another folder set there counts here and in
    // `getSkeletonPngUrl`, but not in `getSkeletonJsonUrl`, which has its fixed folders below
    // `res/2d/spine/`.
    if (type === ESkeletonType.EFFECT) return `${UrlConfig.SKELETON_MODEL_EFFECTS_PATH}${name}.sk`;
    const path = UrlConfig.skeletonFolder(type);
    return path ? `res/2d/${path}${name}.sk` : '';
  }

  static getSkeletonJsonUrl(name: string, type: number): string {
    const path = UrlConfig.skeletonFolder(type);
    return path ? `res/2d/spine/${path}${name}.json` : '';
  }

  static getSkeletonPngUrl(name: string, type: number): string {
    // `replace` changes the first `.sk` it meets, so neither the name nor the effects folder may
    // contain one. An empty address stays empty.
    return UrlConfig.getSkeletonUrl(name, type).replace('.sk', '.png');
  }

  static get_effect_vela_way_url(name: string, subFolder = ''): string {
    // An empty `subFolder` adds nothing, not even a slash. With `fire` and `x` the address is
    // `res/effects/way/fire/x.atlas`, and it isn't filed for `atlasOfScene`.
    return `${UrlConfig.EFFECT_VELA_WAY_PATH}${subFolder && `${subFolder}/`}${name}.atlas`;
  }
}
