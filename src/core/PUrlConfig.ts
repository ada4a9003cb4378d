import { host } from '#engine/platform/host';
import { GlobalConfig } from './GlobalConfig.ts';

/**
 * Where the resources lie that the client shows before its main script and its tables have come. Paths are relative to
 * the content server's root.
 */
export class PUrlConfig {
  /** For pages that name no update server or no platform: the page's own server, and logging in with an account. */
  static readonly DEFAUL_UPDATE_URL = '/update';
  static readonly DEFAUL_PLATFORM = 'test';

  static readonly BASE_RES_URL = 'res/';
  static readonly BASE_ATLAS_URL = 'res/atlas/';
  static readonly BASE_RES_UI_URL = 'res/ui/';
  static readonly WAITING_URL = 'res/ui/common/waiting.png';
  static readonly CONFIG_URL = 'res/config/ccconfig.cc';
  /** Atlases that the loader knows before login. */
  static readonly FILE_CONFIG_JSON_URL = 'res/fileconfig.json';
  /** The versions of all files. */
  static readonly VER_URL = 'res/ver/ver.txt';

  /** The pack of all scenes; mini-games bring it in their package. */
  static get UI_URL(): string {
    return host.isWeixinMiniGame ? '/res/ui.json' : 'res/ui.json';
  }

  // Pictures that the operator may replace as a set.

  static get COMMON_RES(): string {
    return PUrlConfig.BASE_ATLAS_URL + PUrlConfig.COMMON_UI_SKIN('common');
  }

  static get COMMON2_RES(): string {
    return PUrlConfig.BASE_ATLAS_URL + PUrlConfig.COMMON_UI_SKIN('common2');
  }

  static get MENU2_RES(): string {
    return PUrlConfig.BASE_ATLAS_URL + PUrlConfig.COMMON_UI_SKIN('mainui2');
  }

  static COMMON_UI_SKIN(name: string): string {
    const { common_ui } = GlobalConfig;
    return common_ui && common_ui !== '0' ? `common_${common_ui}/${name}.atlas` : `${name}.atlas`;
  }

  // Pictures that platforms bring with them.

  static get PLATFORM_RES_URL(): string {
    const folder = GlobalConfig.login_bg_type === 0 ? 'default' : GlobalConfig.PlatName;
    return `${PUrlConfig.webUrlChange('res/ui/platform/')}${folder}/`;
  }

  /** The ground of the login, which is also the first picture that the page shows. */
  static get LOGIN_BG_URL(): string {
    return `${PUrlConfig.PLATFORM_RES_URL}login.jpg`;
  }

  static get LOADING_BG_URL(): string {
    return `${PUrlConfig.PLATFORM_RES_URL}loading.jpg`;
  }

  static get GAME_LOGO_URL(): string {
    return `${PUrlConfig.PLATFORM_RES_URL}logo.png`;
  }

  /** The wide layout has wide versions of some pictures. */
  static webUrlChange(url: string): string {
    return GlobalConfig.isYeGame ? url.replace('/ui/', '/web_ui/') : url;
  }

  static resUI(folder: string, picture: string): string {
    return `${PUrlConfig.BASE_RES_UI_URL}${folder}/${picture}`;
  }

  // The idle screen and the maps come in variants. Scenes name the pictures of the first.

  static get platform(): number {
    return Math.max(1, GlobalConfig.guajiindex);
  }

  static get NowPlatform(): string {
    return `platform_${PUrlConfig.platform}`;
  }

  static getPlatformRes(variant: number): string {
    return `res/atlas/platform_${variant}.atlas`;
  }

  static get NowPlatformRes(): string {
    return PUrlConfig.getPlatformRes(PUrlConfig.platform);
  }

  static getPlatformUrl(variant: number): string {
    return `res/ui/platform_${variant}/`;
  }

  static get NowPlatformUrl(): string {
    return PUrlConfig.getPlatformUrl(PUrlConfig.platform);
  }
}
