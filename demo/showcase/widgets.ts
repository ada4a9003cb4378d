/** Item cells, heads, skills and rewards with the demo world's data, to be tapped and looked at. */

import { fillTable, type Table } from '#core/config/table';
import { LayerManager } from '#core/LayerManager';
import { grids } from '#demo/art/palette';
import { Handler } from '#engine/core/Handler';
import { loader } from '#engine/io/Loader';
import { urls } from '#engine/io/urls';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { startBrowserStage } from '#engine/platform/browserStage';
import { host } from '#engine/platform/host';
import { atlases } from '#engine/resource/atlases';
import { scenes } from '#engine/scene/buildScene';
import type { ScenePack } from '#engine/scene/description';
import { registerControls } from '#engine/scene/registerControls';
import { useBrowserFonts } from '#engine/text/browserFonts';
import { List } from '#engine/ui/List';
import { VScrollBar } from '#engine/ui/ScrollBar';
import { GoodsItem } from '#modules/goods/GoodsItem';
import { GoodsVO } from '#modules/goods/GoodsVO';
import { registerScreens } from '#res/screens';
import { UIList } from '#ui/UIList';
import { Player } from '../server/World.ts';
import { features } from '../world/features.ts';
import { bagOf } from '../world/items.ts';
import { picture } from './look.ts';

host.use(new BrowserAdapter());
urls.root = '/content/';
const stage = await startBrowserStage(720, Math.round((720 * innerHeight) / innerWidth));
await useBrowserFonts();
registerControls();
registerScreens();
LayerManager.init();

const load = (url: string) =>
  new Promise<unknown>((resolve) =>
    loader.load(
      url,
      Handler.create(null, () => resolve(loader.getRes(url))),
    ),
  );
scenes.install((await load('res/ui.json')) as ScenePack);
atlases.setFileTable((await load('res/fileconfig.json')) as Record<string, string>);
for (const { table, rows } of features.flatMap((feature) => feature.rows)) fillTable(table as Table, rows);

const ground = stage.addChildAt(picture('common/sub_bg.png', grids.paperPanel), 0);
ground.left = ground.right = 22;
ground.top = ground.bottom = 22;

const player = new Player('demo', 1001);

function showBag(): void {
  const box = stage.addChild(new List());
  box.addChild(new VScrollBar());
  box.size(640, 1200).pos(42, 42);
  const list = UIList.SetUIList(null, box, GoodsItem, () => {}, false);
  list.SetSpace(12, 12);
  list.array = GoodsVO.GetGoodsList(bagOf(player).goods);
}
showBag();
