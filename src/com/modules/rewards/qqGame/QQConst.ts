import { GlobalConfig } from '#core/GlobalConfig';
import { setting } from '#core/host/BootShell';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';

/** A subscription on the QQ platforms. */
export interface QQDiamondVO {
  /** The kind of privilege; 0 for none. */
  readonly type: number;
  readonly level: number;
  readonly isYear: boolean;
  readonly isHigh: boolean;
}

const blue = 1;
const yellow = 2;

/** Messages have a subscription as one number: its hundreds are the kind, the rest is the level. */
const bands = [
  { above: 900, type: blue, isYear: true, isHigh: true },
  { above: 800, type: blue, isYear: false, isHigh: true },
  { above: 700, type: blue, isYear: true, isHigh: false },
  { above: 600, type: blue, isYear: false, isHigh: false },
  { above: 400, type: 0, isYear: false, isHigh: false },
  { above: 300, type: yellow, isYear: true, isHigh: true },
  { above: 200, type: yellow, isYear: false, isHigh: true },
  { above: 100, type: yellow, isYear: true, isHigh: false },
  { above: 0, type: yellow, isYear: false, isHigh: false },
];
const highest = 1000;

const folders: Readonly<Record<number, string>> = { [blue]: 'qqBlueDiamond', [yellow]: 'qqYellowDiamond' };

/** The values of `pf` for hosts that have yellow diamonds beside the blue ones. */
const yellowHosts: readonly unknown[] = ['myapp_pc', 'pengyou', 'qzone', 'website'];

const supportColor = '#00ff00';

/** The parameters of the hosting page. */
const hostParameters = () => (GlobalConfig.jsonPhpParam ?? {}) as Readonly<Partial<Record<string, string>>>;

/** Privileges of the QQ platforms. */
export const QQConst = {
  // The kinds of privileges.
  TYPE_BLUE_PRIVILEGE: blue,
  TYPE_YELLOW_PRIVILEGE: yellow,
  TYPE_QQGAME_PRIVILEGE: 3,

  // The kinds of gifts.
  PRIVILEGE_XINSHOU: 1,
  PRIVILEGE_DAILY: 2,
  PRIVILEGE_DIAMOND_LEVEL: 3,
  PRIVILEGE_HAOHUA: 4,
  PRIVILEGE_NIANFEI: 5,
  PRIVILEGE_ROLE_LEVEL: 6,

  /** The subscription that a number stands for; null for none, or for one without a level. */
  getWhatKindDiamond(qqvipId: number): QQDiamondVO | null {
    const band = bands.find(({ above }) => qqvipId > above);
    if (!band?.type || qqvipId > highest) return null;
    const { above, ...kind } = band;
    const level = above > 0 ? qqvipId % above : qqvipId;
    return level > 0 ? { ...kind, level } : null;
  },

  /** Whether badges are shown beside names: only if the game is a page of the platform. */
  isShown(kind: number): boolean {
    const { pf } = hostParameters();
    return GlobalConfig.isQQGame && GlobalConfig.isYeGame && (kind !== yellow || yellowHosts.includes(pf));
  },

  getURL: (name: string, kind: number = blue) => `${folders[kind]}/${name}.png`,

  /** The badge as markup for texts; empty where badges aren't shown. */
  getQQBlueHtml(qqvipId: number): string {
    const diamond = QQConst.getWhatKindDiamond(qqvipId);
    if (!diamond || !QQConst.isShown(diamond.type)) return '';
    const names = [`bd_${diamond.isHigh ? 'h' : ''}${diamond.level}`, ...(diamond.isYear ? ['year'] : [])];
    return names.map((name) => HtmlUtil.GetHtmlImg(QQConst.getURL(name, diamond.type), 30, 27)).join('');
  },

  /** Opens the host's page for subscriptions, if it has one. */
  openQQBlue2(): void {
    const sdk = GlobalConfig.sdkInstance as { openGameVIPService?(): void } | null;
    sdk?.openGameVIPService?.();
  },

  /** The address of the host's page about the privileges; empty if the hosting page names none. */
  get privilegePage(): string {
    return setting('qqVipPage');
  },

  jumpUrl(url: string): void {
    if (url) globalThis.open(url, '_blank', 'noopener');
  },

  // ---- yellow diamonds ----

  /** Opens the host's gift page for subscribers. */
  openQQYellow(token: string, actid: string, yearOpenFlag = 0): void {
    const { zoneid, openid, is_qq_sandbox } = hostParameters();
    const sdk = GlobalConfig.sdkInstance as { qqfusion?: { openVipGift?(order: object): void } } | null;
    const paytime = yearOpenFlag === 1 ? 'year' : undefined;
    sdk?.qqfusion?.openVipGift?.({ token, actid, zoneid, openid, sandbox: is_qq_sandbox === 'true', paytime });
  },

  /** Opens the host's payment page, if the hosting page names one. */
  openQQYellow2(isYear: boolean): void {
    const page = setting('qqYellowPage');
    const { appid = '' } = hostParameters();
    const query = new URLSearchParams(
      isYear ? { aid: `game${appid}.yop`, paytime: 'year' } : { aid: `game${appid}.op` },
    );
    if (page) QQConst.jumpUrl(`${page}?${query}`);
  },

  // ---- support ----

  /** A text that tells players where to find help. `gameTipsHandler` follows its links. */
  getGameTips(): string {
    const { openid, game_name, company_name, bbs_url, qq_number } = hostParameters();
    const known = (text = '') => HtmlUtil.escape(text);
    const forum = ColorUtil.GetColorHtml(
      HtmlUtil.link('论坛', `bbs|${encodeURI(bbs_url ?? '').replaceAll("'", '%27')}`),
      supportColor,
    );
    const number = ColorUtil.GetColorHtml(`QQ${known(qq_number)}`, supportColor);
    return (
      `您的OpenID:${known(openid)} 【${known(game_name)}】应用由【${known(company_name)}】提供，` +
      `若您在使用中遇到问题，请联系【${forum}】或【${number}】`
    );
  },

  /** Follows a link in that text. Since the parameters of the page may be forged, only web addresses are opened. */
  gameTipsHandler(link: string): void {
    const [kind, address = ''] = link.replace('event:', '').split('|');
    if (kind === 'bbs' && /^https?:/.test(address)) QQConst.jumpUrl(address);
  },
} as const;
