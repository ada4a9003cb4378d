/**
 * The client in the demo world without its login screens, to look at one feature:
 *
 *     /demo/play/?open=OPEN_BAG_DIALOG&with={"child_id":2}
 *
 * `as=new1` plays as somebody new: accounts beginning with "new" see the opening story and the guide.
 *
 * Where the event's data hold an item, it is named by its type: {"goods":{"item":2001005,"star":3}}.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { p_goods } from '#core/net/sharedRecords';
import { engine } from '#engine/Engine';
import { storage } from '#engine/io/Storage';
import { urls } from '#engine/io/urls';
import { XmlDocument } from '#engine/io/xml';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { startBrowserStage } from '#engine/platform/browserStage';
import { host } from '#engine/platform/host';
import { registerControls } from '#engine/scene/registerControls';
import { GoodsManager } from '#modules/bag/GoodsManager';
import { GoodsVO } from '#modules/goods/GoodsVO';
import { LoginController } from '#modules/login/LoginController';
import { SocketCommand } from '#modules/SocketCommand';

const { open, with: param, as: account = 'player' } = Object.fromEntries(new URLSearchParams(location.search));

Object.assign(globalThis, { LOCAL_DEBUG: true });
host.use(new BrowserAdapter());
urls.root = '/content/';
// High windows are phones.
host.isPC = innerWidth > innerHeight;
await startBrowserStage(720, Math.round((720 * innerHeight) / innerWidth));
registerControls();
storage.versionphp = new XmlDocument('<root/>');
const { Main } = await import('../../src/client.ts');
const { featureControllers } = await import('#modules/controllers');
new Main(featureControllers);

const until = async (isSo: () => boolean) => {
  while (!isSo()) await new Promise((resolve) => setTimeout(resolve, 50));
};
await until(() => ConfigManager.success);

const on = DispatchManager.addEventListenerOnce;
on(SocketCommand.LOGIN_CHOSE, null, () => {
  DispatchManager.dispatchEvent(ModuleCommand.INIT_MAIN_UI);
  DispatchManager.dispatchEvent(ModuleCommand.REQUEST_LOGIN_SCENE_TOS);
});
on(ModuleCommand.FIRST_MAP_ENTER, null, () => engine.timer.once(1000, null, openWish));

function openWish(): void {
  const event = ModuleCommand[open as keyof typeof ModuleCommand];
  if (event !== undefined) DispatchManager.dispatchEvent(event, JSON.parse(param ?? 'null', withItems));
  Object.assign(globalThis, { isPlaying: true });
}

/** The player's own item, or one as rewards show it; with further values, one that has them. */
function withItems(_key: string, value: { item?: number } | null): unknown {
  if (!value?.item) return value;
  const { item, ...record } = value;
  if (Object.keys(record).length > 0) return GoodsVO.GetVoByGoods(new p_goods({ type_id: item, num: 1, ...record }));
  return GoodsManager.instance.GetGoodsByTypeId(item)?.[0] ?? GoodsVO.GetVoByTypeId(item);
}

LoginController.ACCOUNT_NAME = account;
LoginController.SERVER_ID = 1;
Connection.instance.connect(`ws://${location.host}/game`);
