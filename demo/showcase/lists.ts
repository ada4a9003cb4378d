/** Lists, tabs, carousels and bars as screens use them, to be tried by hand. */
import { grids } from '#demo/art/palette';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { loader } from '#engine/io/Loader';
import { urls } from '#engine/io/urls';
import { startBrowserStage } from '#engine/platform/browserStage';
import { Box } from '#engine/ui/Box';
import { Button } from '#engine/ui/Button';
import { addDialogs } from '#engine/ui/DialogManager';
import { dialogs } from '#engine/ui/dialogs';
import type { Image } from '#engine/ui/Image';
import type { Label } from '#engine/ui/Label';
import { List } from '#engine/ui/List';
import { VScrollBar } from '#engine/ui/ScrollBar';
import { MouseClickEffect } from '#ui/controls/MouseClickEffect';
import { UIButton } from '#ui/controls/UIButton';
import { UILabel } from '#ui/controls/UILabel';
import { UIProgressBarEx } from '#ui/controls/UIProgressBarEx';
import { BaseView } from '#ui/dialogs/BaseView';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { UIPageView } from '#ui/lists/UIPageView';
import { XListView } from '#ui/lists/XListView';
import { XViewHelper } from '#ui/lists/XViewHelper';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { button, framed, picture, text } from './look.ts';

const names = ['关羽', '张飞', '赵云', '马超', '黄忠', '诸葛亮', '庞统', '魏延', '姜维', '徐庶'];
const sayings = ['今日谁去攻城？', '军团集结，速来！粮草已备，只等诸位将军一声令下，明日辰时三刻出发。', '好！'];
const numbers = (count: number) => Array.from({ length: count }, (_, i) => i);

class GoodsCell extends BaseView {
  private ground!: Image;
  private countLabel!: Label;
  private frame!: Image;

  protected override createChildren(): void {
    this.size(96, 96);
    this.ground = this.addChild(picture('common/itemBg1.png'));
    this.countLabel = this.addChild(text('picture', ''));
    this.countLabel.right = this.countLabel.bottom = 6;
    this.frame = this.addChild(picture('common/img_4.png'));
    this.frame.centerX = this.frame.centerY = 0;
  }

  UpdateItem({ data }: UIListItemData<number>): void {
    this.ground.skin = `common/itemBg${1 + (data % 6)}.png`;
    this.countLabel.text = String(data);
  }

  set isSelect(value: boolean) {
    this.frame.visible = value;
  }
}

/** A thousand entries between two arrows. */
class GoodsPage extends BaseView {
  protected override initUI(): void {
    const box = this.addChild(new List());
    box.size(640, 900).pos(40, 60);
    box.addChild(new VScrollBar());
    const up = button('Blue', '上', () => {});
    const down = button('Blue', '下', () => {});
    this.addChildren(up.pos(280, -16), down.pos(280, 980));
    const chosen = this.addChild(text('night', '')).pos(40, 10) as Label;
    const list = UIList.SetUIList(this, box, GoodsCell, ({ data }) => {
      chosen.text = `选中 ${data}`;
    });
    list.SetSpace(12, 12);
    // The frame of the chosen entry is larger than the entry itself.
    list.SetItemOffset(8, 8);
    list.bindSlideSprite(up, down);
    list.array = numbers(1000);
  }
}

class HeroCard extends BaseView {
  private ground!: Image;
  private nameLabel!: Label;

  protected override createChildren(): void {
    this.size(260, 380);
    this.ground = this.addChild(picture('common/hero_1.png'));
    this.ground.size(260, 380);
    this.nameLabel = this.addChild(text('picture', ''));
    this.nameLabel.centerX = 0;
    this.nameLabel.bottom = 30;
  }

  UpdateItem({ data, index }: UIListItemData<string>): void {
    this.ground.skin = `common/hero_${1 + (index % 6)}.png`;
    this.nameLabel.text = data;
  }
}

class HeroesPage extends BaseView {
  protected override initUI(): void {
    const box = this.addChild(new Box());
    box.size(640, 400).pos(40, 200);
    const chosen = this.addChild(text('night', '')).pos(290, 640) as Label;
    const cards = UIPageView.setUIPageView(this, box, HeroCard, ({ data }) => {
      chosen.text = `选中 ${data}`;
    });
    cards.spaceX = -70;
    cards.array = names;
    const last = button('Yellow', '最后', () => {
      cards.selectedIndex = names.length - 1;
    });
    this.addChild(last.pos(280, 700));
  }
}

/** A message, or the heading of a day. */
class MessageView extends BaseView {
  private ground!: Image;
  private label!: Label;

  protected override createChildren(): void {
    this.ground = this.addChild(picture('common/content_bg2.png', grids.listRow));
    this.label = this.addChild(text('body', '')).pos(20, 16) as Label;
    this.label.width = 560;
    this.label.wordWrap = true;
  }

  setDataSource(data: string, index: number): void {
    this.label.text = `${index} ${names[index % names.length]}：${data}`;
    this.ground.size(600, this.label.height + 32);
    this.size(600, this.label.height + 32);
  }
}

class DayView extends BaseView {
  protected override createChildren(): void {
    this.size(600, 40);
    this.addChild(text('title', '今 日')).centerX = 0;
  }

  setDataSource(): void {}
}

class MessageHelper extends XViewHelper<string> {
  createView() {
    return this.dataSourse === '' ? new DayView() : new MessageView();
  }

  override getViewType(): string {
    return this.dataSourse === '' ? 'day' : 'message';
  }
}

class MessagesPage extends BaseView {
  protected override initUI(): void {
    const list = XListView.InitInfo(this, MessageHelper, 620, 900);
    this.addChild(list.pos(50, 0));
    list.setSpace(0, 10);
    list.array = numbers(200).map((i) => (i % 15 === 0 ? '' : sayings[i % 3]));
    const say = button('Yellow', '说话', () => {
      const { isAtEnd } = list;
      list.addItem(sayings[list.array.length % 3]);
      if (isAtEnd) list.scrollToEnd();
    });
    const end = button('Blue', '最新', () => list.scrollToEnd());
    this.addChildren(say.pos(160, 930), end.pos(400, 930));
  }
}

class BarsPage extends BaseView {
  protected override initUI(): void {
    const box = this.addChild(new Box());
    box.size(400, 30).pos(160, 200);
    const groove = framed('common/content_bg.png', grids.nightPanel, 0, new Box().size(400, 30));
    const bar = picture('common/img_war_hp_1.png').size(400, 30);
    const value = text('picture', '');
    value.centerX = value.centerY = 0;
    for (const [name, part] of Object.entries({ bg: groove, bar, value })) box.addChild(part).name = name;
    const progress = UIProgressBarEx.SetUIProgressBar(this, box);
    progress.SetValue(60, 100);
    progress.ShowEffectWhenLvUp();
    const power = UILabel.create(this.addChild(text('title', '')).pos(280, 300) as Label);
    power.text = '战力 1000';
    const gain = () => {
      const { showValue } = progress;
      progress.SetValueLerp((showValue + 30) % 100, 100, showValue + 30 >= 100);
      power.setNumberLerp(`战力 ${1000 + Math.floor(engine.clock.now() % 9000)}`);
    };
    this.addChild(button('Yellow', '修炼', gain).pos(280, 400));
  }
}

class TabCell extends BaseView {
  private face!: Button;

  protected override createChildren(): void {
    this.size(150, 60);
    this.face = this.addChild(new Button('common/tab_blue.png'));
    this.face.size(150, 60);
    UIButton.ResetButtonLabel(this.face);
  }

  UpdateItem(tab: UITabData): void {
    this.face.label = tab.name;
  }

  set isSelect(value: boolean) {
    this.face.selected = value;
  }
}

class Screen extends BaseView {
  protected override initUI(): void {
    this.size(720, 1280);
    this.addChild(picture('common/content_bg.png', grids.nightPanel)).size(720, 1280);
    const bar = this.addChild(new Box());
    bar.size(680, 60).pos(20, 20);
    const pages = this.addChild(new Box());
    pages.size(720, 1180).pos(0, 100);
    const tabs = UITab.SetUITab(this, bar, TabCell, pages);
    tabs.SetSpace(16);
    tabs.array = [
      UITab.GetItemData(0, '背包', null, GoodsPage),
      UITab.GetItemData(1, '武将', null, HeroesPage),
      UITab.GetItemData(2, '聊天', null, MessagesPage),
      UITab.GetItemData(3, '修炼', null, BarsPage),
    ];
  }
}

urls.root = '/content/';
const stage = await startBrowserStage(720, 1280);
await new Promise<void>((resolve) => loader.load('res/atlas/common.atlas', Handler.create(null, resolve)));
stage.addChild(new Screen());
addDialogs(stage);
dialogs.addChild(new MouseClickEffect());
