import { ConfigManager } from '#core/config/ConfigManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SysController } from '#modules/start/sys/SysController';
import { m_gmcmd_do_tos } from './makersToolsMessages.ts';

/** On these platforms everybody makes or tests the game. */
const makersPlatforms: readonly string[] = ['release', 'testwx'];

export const isMakersBuild = () => GlobalConfig.IsDebug || makersPlatforms.includes(GlobalConfig.PlatName);

/** Whether this player may open the makers' tools. The server judges anew what they ask for. */
export const canOpenGmDialog = () => isMakersBuild() || SysController.instance.isShowCmd;

/** The commands that the makers of the game can give to the server. */
export class CmdDataCenter {
  static get instance(): CmdDataCenter {
    return perRole(CmdDataCenter);
  }

  /** Commands that the client carries out by itself, and one before which it has something to do. */
  static readonly CMD_GM_SHOP = 'gm_shop';
  static readonly CMD_GM_REPEAT_CLICK = 'gm_repeat_click';
  static readonly ACCEPT_GUIDE_MISS = 'accept_guide_miss';

  readonly requestGmCmd = request(m_gmcmd_do_tos, 'cmd_name', 'cmd_param');

  getGmListByTab(group: string): readonly ConfigManager.cfg_cmd[] {
    return ConfigManager.cfg_cmdGroupCache.get(group) ?? [];
  }

  onGmSearch(text: string): ConfigManager.cfg_cmd[] {
    const wanted = text.toLocaleLowerCase();
    const all = [...ConfigManager.cfg_cmdGroupCache.values()].flat();
    return all.filter(({ desc }) => desc.toLocaleLowerCase().includes(wanted));
  }

  /** Finds items by a part of their name. An id finds its namesakes, too. */
  searchGmGoods(text: string): GoodsVO[] {
    const name = ConfigManager.cfg_itemCache.get(Number(text))?.name ?? text;
    return [...ConfigManager.cfg_itemCache.values()]
      .filter((item) => item.name.includes(name))
      .map(({ type_id }) => GoodsVO.GetVoByTypeId(type_id, 1));
  }
}
