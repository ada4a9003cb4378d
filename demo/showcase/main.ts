import { Handler } from '#engine/core/Handler';
import { loader } from '#engine/io/Loader';
import { urls } from '#engine/io/urls';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { startBrowserStage } from '#engine/platform/browserStage';
import { host } from '#engine/platform/host';
import { useBrowserFonts } from '#engine/text/browserFonts';
import { Button } from '#engine/ui/Button';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';

host.use(new BrowserAdapter());
urls.root = '/content/';
const stage = await startBrowserStage(720, 1280);
await useBrowserFonts();
await new Promise<void>((resolve) =>
  loader.load(
    ['res/atlas/common.atlas', 'res/atlas/common2.atlas', 'res/atlas/login.atlas'],
    Handler.create(null, resolve),
  ),
);
const bg = new Image('common/sub_bg.png');
bg.sizeGrid = '30,30,30,30';
bg.size(676, 1200);
bg.pos(22, 40);
stage.addChild(bg);
const button = new Button('common/btnYellow.png', '确 认');
button.stateNum = 1;
stage.addChild(button).pos(60, 100);
const l = new Label('背包 三国志 Hello 12345');
l.fontSize = 20;
l.color = '#6d4638';
stage.addChild(l).pos(60, 200);
const l2 = new Label('背包 三国志 Hello 12345');
l2.fontSize = 24;
l2.weight = 800;
l2.color = '#4a2a1e';
stage.addChild(l2).pos(60.4, 240.3);
const l3 = new Label('背包 三国志 Hello 12345');
l3.fontSize = 24;
l3.weight = 800;
l3.color = '#fff6e3';
l3.stroke = 3;
l3.strokeColor = '#2b1a14';
stage.addChild(l3).pos(60, 280);
const r = new RichText();
r.width = 500;
r.fontSize = 20;
r.innerHTML =
  "曹操说：<font color='#b52a18'>宁教我负天下人</font>，休教天下人负我。<br/><a href='event:x'>点击这里</a>查看更多 <img src='common/gold.png' width='30' height='30'/> 100";
stage.addChild(r).pos(60, 340);
for (let i = 0; i < 6; i++) {
  const g = new Image(`common/itemBg${i + 1}.png`);
  stage.addChild(g).pos(60 + i * 100, 450);
  if (i % 2) g.gray = true;
}
