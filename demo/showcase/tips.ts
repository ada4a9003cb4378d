/** Alerts, toasts, queued rewards and fly texts as players see them, to be tried by hand. */

import { BaseController } from '#core/BaseController';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { p_kv } from '#core/net/sharedRecords';
import { Image } from '#engine/ui/Image';
import { VBox } from '#engine/ui/VBox';
import { FightAttrVO } from '#modules/items/attributes/FightAttrVO';
import { CommonController } from '#modules/items/common/CommonController';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';
import { FlyFontVo } from '#ui/flyText/FlyFontVo';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { button } from './look.ts';
import { startPage } from './startPage.ts';

const stage = await startPage();
LayerManager.init();

fillTable(ConfigManager.cfg_item, [
  { type_id: 1001, name: '元宝', color: 5, icon: '1001' },
  { type_id: 2001, name: '赤霄破阵刀', color: 4, icon: '2001' },
  { type_id: 2002, name: '翠玉灵石', color: 3, icon: '2002' },
  { type_id: 2003, name: '兵法残卷', color: 2, icon: '2003' },
]);
fillTable(ConfigManager.cfg_fly_font_type, [{ type: 1, title: 'title_strong' }]);
BaseController.init();
new CommonController();

const attributes = [
  new FightAttrVO(1, '生命', FightAttrVO.VAL_TYPE_NORMAL, 12_500),
  new FightAttrVO(2, '攻击', FightAttrVO.VAL_TYPE_NORMAL, 860),
  new FightAttrVO(5, '暴击', 1, 125),
];

/** Makes a list of rewards. Items repeat, as there are only a few. */
const rewards = (count: number) =>
  Array.from({ length: count }, (_, i) => GoodsVO.GetVoByTypeId([1001, 2001, 2002, 2003][i % 4], 1 + i * 37));

/** What each button of the page shows, by its label. */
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
  奖励: () => {
    TipsUtil.showRewardDialog(rewards(3));
    TipsUtil.showRewardDialog(rewards(7));
  },
  大奖: () => TipsUtil.showRewardDialog(rewards(18), 301),
  宝箱: () => TipsUtil.showRewardEffDialog(rewards(8)),
  预览: () => DispatchManager.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [rewards(14)]),
  属性: () => TipsUtil.showCommonAttrTips(attributes, '武将共鸣'),
  强化: () => {
    const change = new FlyFontVo();
    change.type = FlyFontVo.TYPE_STRONG;
    change.multiple = [new p_kv({ key: 3, val: 3 })];
    for (const attribute of attributes) change.addAttrVo(attribute);
    FlyTexts.showFlyAttr(change);
  },
  战力: () => FlyTexts.showFlyPower(3_864_512, 3_901_207),
  等待: () => DialogLoadingProgress.instance.Show(true, 4000, '正在进入战场'),
};

const ground = stage.addChildAt(new Image('res/ui/dialogBg/bg1.jpg'), 0);
ground.centerX = ground.centerY = 0;
const buttons = stage.addChildAt(new VBox(), 1);
buttons.gap = 12;
buttons.pos(40, 140);
for (const [label, show] of Object.entries(samples)) buttons.addChild(button('Blue', label, show));

// So that tools outside of the page can call them.
Object.assign(globalThis, { samples });
