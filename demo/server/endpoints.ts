import { encodeRoleList } from '#boot/preload/roleList';
import { encodeServerList } from '#boot/preload/serverList';
import type { ServerRecord } from '#modules/start/login/LoginRecord';
import { SelectServerDataCenter } from '#modules/start/login/SelectServerDataCenter';
import type { ContentFile } from '../content/ContentStore.ts';
import { homeServer } from '../world/servers.ts';

const day = 86_400_000;

const names = ['赤壁东风', '长坂雄风', '青梅煮酒', '桃园结义', '卧龙出山', '白马银枪', '官渡烽烟'];

const base64 = (text: string) => Buffer.from(text).toString('base64');

const gold = (words: string) => `<font color='#edc76d'>${words}</font>`;

const notices = {
  welcome: {
    title: '公告',
    content: [
      '亲爱的主公：',
      `欢迎来到三国！${gold('每日登录')}可领取丰厚奖励。`,
      '',
      gold('初来乍到'),
      '黄月英会陪您走完第一章，头一位名将由您亲自挑选。',
      '',
      gold('征战在外'),
      '您离开时，武将仍会继续征战，回来别忘了领取挂机奖励。',
    ].join('\n'),
  },
  update: {
    title: '更新',
    content: [
      gold('新武将'),
      '水镜先生门下又有贤才出山，酒馆里可以遇见他们。',
      '',
      gold('国战'),
      '攻下城池时城中火起，敌我双方的部队各有战报。',
      '',
      gold('军团'),
      '军团任务可以一键领取，红包也更热闹了。',
    ].join('\n'),
  },
};

const agreements: Record<string, string> = {
  '/contract/': ['用户协议', '一、欢迎使用本游戏。', '二、请遵守国家法律法规。', '三、请文明游戏。'].join('\n'),
  '/privacy/': ['隐私保护协议', '一、我们重视您的个人信息。', '二、仅收集游戏所需的信息。'].join('\n'),
  '/tips/': ['适龄提示', '本游戏适合十二周岁以上玩家。'].join('\n'),
};

/** The first texts that players read here; the fonts have to know their characters. */
export const firstWords = JSON.stringify([names, notices]);

/** The settings that an operator makes for all players of a platform. */
const versionParameters: Record<string, string | number> = {
  iosnativetype: 0,
  appsize: 0,
  is_show_effect: 1,
  guajiindex: 1,
  offsety1: 0,
  offsety2: 0,
  privacy_checked: 'false',
  privacy_pop: 'false',
  notice_pop: 'false',
  cfg_sdk_platform_desc_banhao: base64(
    '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。<br/>适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
  ),
};

/** Answers requests to the update server and for the agreement pages; null for all other addresses. */
export function answerEndpoint(url: URL): ContentFile | null {
  const { pathname } = url;
  const agreement = agreements[pathname];
  if (agreement) return text(agreement);
  // The client reports how far players have come in the login.
  if (pathname.endsWith('/stat/beforeReg')) return text('');
  if (pathname.endsWith('/version.php')) return text(versionDocument());
  if (pathname.includes('/notice2/')) return text(base64(JSON.stringify(notices)));
  if (pathname.endsWith('/serverlist3.php')) return bytes(encodeServerList(serverList(url)));
  if (pathname.endsWith('/srvRoles.php')) return bytes(encodeRoleList(rolesOf(url.searchParams.get('account'))));
  return null;
}

function versionDocument(): string {
  const tags = Object.entries(versionParameters).map(([tag, value]) => `<${tag}>${value}</${tag}>`);
  return `<?xml version="1.0" encoding="utf-8"?><data>${tags.join('')}</data>`;
}

/** The roles of an account. Accounts that begin with "new" have none yet. */
const rolesOf = (account: string | null) =>
  account?.startsWith('new') ? [] : [{ server_id: String(homeServer), level: 68 }];

/** All servers, the newest first. One of them is being maintained, and one opens tomorrow. */
function serverList({ hostname, port }: URL) {
  const { STATE_NORMAL, STATE_MAINTAIN, STATE_WILL_OPEN } = SelectServerDataCenter;
  const unusual: Partial<Record<number, number>> = { 9: STATE_MAINTAIN, 10: STATE_WILL_OPEN };
  const list = Array.from({ length: homeServer }, (_, place): ServerRecord => {
    const serverId = homeServer - place;
    const opened = Date.now() - place * 3 * day;
    const status = unusual[place] ?? STATE_NORMAL;
    const name = `S${serverId} ${names[serverId % names.length]}`;
    const time = String(Math.floor(opened / 1000));
    return { name, serverId, ip: hostname, port, status, time, clientver: '1', openTime: opened };
  });
  return { list, maintenance: '', accountType: 0 };
}

const text = (content: string): ContentFile => ({ body: Buffer.from(content), type: 'text/plain; charset=utf-8' });
const bytes = (body: Uint8Array): ContentFile => ({ body, type: 'application/octet-stream' });
