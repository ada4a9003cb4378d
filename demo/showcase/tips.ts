/** Alerts, toasts, queued rewards and fly texts as players see them, to be tried by hand. */
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { LayerManager } from '#core/LayerManager';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { urls } from '#engine/io/urls';
import { BrowserAdapter } from '#engine/platform/BrowserAdapter';
import { startBrowserStage } from '#engine/platform/browserStage';
import { host } from '#engine/platform/host';
import { atlases } from '#engine/resource/atlases';
import { scenes } from '#engine/scene/buildScene';
import type { ScenePack } from '#engine/scene/description';
import { registerControls } from '#engine/scene/registerControls';
import { Image } from '#engine/ui/Image';
import { VBox } from '#engine/ui/VBox';
import { registerScreens } from '#res/screens';
import { AlertDialog } from '#ui/AlertDialog';
import { DialogLoadingProgress } from '#ui/DialogLoadingProgress';
import { TipsUtil } from '#ui/TipsUtil';
import { button } from './look.ts';

host.use(new BrowserAdapter());
urls.root = '/content/';
const stage = await startBrowserStage(720, Math.round((720 * innerHeight) / innerWidth));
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

/** What the buttons of the page show, by their labels. */
const samples: Record<string, () => void> = {
  确认: () => {
    const text =
      "是否花费 <font color='#ffdf6b'>200元宝</font> 立即完成建造？<br/>剩余时间 <font color='#8fe07a'>01:26:40</font>";
    TipsUtil.showDialog(null, text, '', () => TipsUtil.showTips('建造完成'), { todayTipKey: 'build' });
  },
  倒计时: () => {
    const alert = TipsUtil.showDialog(null, '网络异常，是否进行重新连接？', '提示', null, {
      btnType: AlertDialog.TYPE_OK,
    });
    alert?.setCountDown(30, '{0}秒后自动重连');
  },
  长文: () => {
    const text = '争夺战期间（20:0~22:30），国战暂时休战；争夺战休战期间（22:30~次日20:0）国战恢复正常。'.repeat(4);
    TipsUtil.showDialog(null, text, '跨服争夺战说明', null, {
      isCloseWhenClickEmpty: true,
      btnType: AlertDialog.TYPE_NONE,
    });
  },
  提示: () => TipsUtil.showTips('元宝不足'),
  获得: () => {
    for (const kind of [1, 2, 3])
      TipsUtil.showTipsImg(`获得翠玉灵石 x${kind}`, new Image(`common/itemBg${kind}.png`).scale(0.6));
  },
  等待: () => DialogLoadingProgress.instance.Show(true, 4000, '正在进入战场'),
};

const ground = stage.addChildAt(new Image('res/ui/dialogBg/bg1.jpg'), 0);
ground.centerX = ground.centerY = 0;
const buttons = stage.addChildAt(new VBox(), 1);
buttons.gap = 12;
buttons.pos(40, 140);
for (const [label, show] of Object.entries(samples)) buttons.addChild(button('Blue', label, show));

Object.assign(globalThis, { samples, engine, ConfigManager, fillTable });
