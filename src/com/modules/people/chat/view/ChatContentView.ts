import type { Box } from '#engine/ui/Box';
import { XListView } from '#ui/lists/XListView';
import { XViewHelper } from '#ui/lists/XViewHelper';
import type { ChatItemDataVO } from '../ChatItemDataVO.ts';
import { ChatItem } from './ChatItem.ts';
import { ChatSystemItem } from './ChatSystemItem.ts';

const gap = 5;

/** Shows a line, which counts as read from then on. */
class ChatItemViewHelper extends XViewHelper<ChatItemDataVO, ChatItem | ChatSystemItem> {
  createView(): ChatItem | ChatSystemItem {
    return this.dataSourse.sendRoleInfo ? new ChatItem() : new ChatSystemItem();
  }

  override getViewType(): string {
    return this.dataSourse.sendRoleInfo ? 'player' : 'server';
  }

  override bindView(view: ChatItem | ChatSystemItem): void {
    super.bindView(view);
    this.dataSourse.setReadState(true, true);
  }
}

/** The lines of a channel or a partner, the newest lowest. It fills a box of the scene. */
export class ChatContentView {
  /** The most lines that it holds. It measures all of them to begin at the end. */
  static readonly MAX_NUM = 60;

  private readonly list: XListView;

  constructor(box: Box) {
    this.list = box.addChild(XListView.InitInfo(this, ChatItemViewHelper, box.width, box.height));
    this.list.left = this.list.right = this.list.top = this.list.bottom = 0;
    this.list.setSpace(0, gap);
  }

  /** Shows other lines, from the newest on. */
  set array(lines: readonly ChatItemDataVO[]) {
    this.list.array = lines.slice(-ChatContentView.MAX_NUM);
    this.list.scrollToEnd();
  }

  get length(): number {
    return this.list.array.length;
  }

  /** Adds a new line. The list scrolls to it only if the player has been reading at its end. */
  addMessage(line: ChatItemDataVO): void {
    const { list } = this;
    const follows = list.isAtEnd;
    if (this.length >= ChatContentView.MAX_NUM) list.removeFirst();
    list.addItem(line);
    if (follows) list.scrollToEnd();
  }
}
