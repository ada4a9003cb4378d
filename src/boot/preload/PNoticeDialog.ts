/*
 * Shows announcements as tabs, with the text of the chosen tab below. The raw text comes from
 * PDataCenter or from updateServer, goes through readNotice into notices, and the tabs are built
 * from that list in the same order, so one index serves both. An answer is kept in PDataCenter, so
 * a dialog opened later needs no request.
 */
import { EventType } from '#engine/core/EventType';
import { Button } from '#engine/ui/Button';
import { Panel } from '#engine/ui/Panel';
import { add, addButton } from './add.ts';
import { PBaseDialog } from './PBaseDialog.ts';
import { PDataCenter } from './PDataCenter.ts';
import { PTopDialog } from './PTopDialog.ts';
import { ScrolledText } from './ScrolledText.ts';
import { decodeText64 } from './text64.ts';
import { updateServer } from './updateServer.ts';

interface Notice {
  title: string;
  content: string;
}

/** What the operator announces, one tab for each subject. */
export class PNoticeDialog extends PBaseDialog {
  private content!: ScrolledText;
  private tabBar!: Panel;
  private tabs!: Button[];
  private notices!: Notice[];
  /** What the tabs were made of; null before anybody has answered. */
  private shown!: string | null;

  constructor() {
    super(720, 700);
  }

  protected override initData(): void {
    this.tabs = [];
    this.notices = [];
    this.shown = null;
  }

  protected createUI(): void {
    add(this, new PTopDialog('公 告'));
    this.tabBar = add(this, new Panel(), { x: 37, y: 96, width: 646, height: 60, direction: 'horizontal' });
    this.content = add(this, new ScrolledText(372), { x: 37, y: 156 });
    addButton(this, 'common2/btnhuang.png', '确 定', 360, 577).on(EventType.CLICK, this, this.close);
  }

  override onOpen(): void {
    const { lastNoticeInfo } = PDataCenter;
    if (lastNoticeInfo) {
      this.showNotice(lastNoticeInfo);
      return;
    }
    const onNotice = (notice: string) => {
      // Stored even if the dialog has been closed meanwhile, so that the next one can use it; only
      // the drawing needs a living dialog.
      PDataCenter.lastNoticeInfo = notice;
      if (!this.destroyed) this.showNotice(notice);
    };
    updateServer.notice(onNotice, () => {
      // A failure is told only while nothing has been shown, so it never replaces a notice.
      if (!this.destroyed && this.shown === null) this.content.text = '网络不给力，请重试';
    });
  }

  /** The login asks as well: whoever reads already stays on his page, unless there is news. */
  private showNotice(notice: string): void {
    if (notice === this.shown) return;
    this.shown = notice;
    this.tabBar.destroyChildren();
    this.notices = readNotice(notice);
    this.tabs = this.notices.map(({ title }, index) => this.addTab(title, index));
    if (this.tabs.length > 0) this.onTab1(0);
    else this.content.text = '暂无公告';
  }

  private addTab(title: string, index: number): Button {
    // Tabs stand 135 apart: the fifth starts at 8 + 135 * 4 = 548 and ends at 678, past the bar's
    // width of 646, so it is reached only by scrolling sideways.
    const tab = add(this.tabBar, new Button('common2/tab_blue.png', title), {
      x: 8 + 135 * index,
      stateNum: 3,
      width: 130,
      height: 60,
      labelSize: 24,
      labelColors: '#cee8f3,#cee8f3,#50361d',
    });
    tab.on(EventType.CLICK, this, () => this.onTab1(index));
    return tab;
  }

  private onTab1(chosen: number): void {
    this.tabs.forEach((tab, index) => {
      tab.selected = index === chosen;
    });
    this.content.text = this.notices[chosen].content;
  }
}

/**
 * Text that can't be decoded or parsed gives an empty list, which showNotice turns into the line
 * for no announcements. Null entries are dropped. Object.values puts integer-like keys first and
 * in rising order, so "2" written before "1" still makes the second tab.
 */
function readNotice(notice: string): Notice[] {
  try {
    const entries: Record<string, Notice | null> = JSON.parse(decodeText64(notice));
    return Object.values(entries).filter((entry) => Boolean(entry)) as Notice[];
  } catch (error) {
    console.warn('Notice: can not be read', error);
    return [];
  }
}
