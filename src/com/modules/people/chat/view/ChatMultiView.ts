/*
 * Lets the player pick an emote or an item of the bag and raises EVENT_SHOW_GOOD_OR_EMOJI with his
 * choice. Both lists share one handler, and the selected tab decides which of them is visible. A
 * change of tab fills the emotes directly but leaves the goods to Refresh, which reads the bag
 * anew for the selected kind.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { chat_multi_viewUI } from '#res/chat/chat_multi_viewUI';
import { UIList } from '#ui/lists/UIList';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { ChatMultiItemDataVO } from '../ChatMultiItemDataVO.ts';
import { emoteIds } from '../emotes.ts';
import { ChatEmoteItem } from './ChatEmoteItem.ts';
import { ChatGoodsItem } from './ChatGoodsItem.ts';

const { TYPE_ITEM, TYPE_EQUIP } = ItemConst;
/**
 * Shares the tabs' ids with the item types, so it must differ from both of them.
 */
const emotes = 0;

/** Emotes and items that the player puts into what he writes. */
export class ChatMultiView extends chat_multi_viewUI {
  private tabs!: UITab<TabPageWItem>;
  private emotes!: UIList<ChatEmoteItem>;
  private goods!: UIList<ChatGoodsItem>;

  protected override initUI(): void {
    this.emotes = UIList.SetUIList(this, this.emojiListBox, ChatEmoteItem, this.pick, false);
    this.emotes.SetSpace(18, 14);
    this.goods = UIList.SetUIList(this, this.listBox, ChatGoodsItem, this.pick, false);
    this.goods.SetSpace(9, 12);
    this.goods.parameter = { isSelect: false };

    // The handler of the tabs uses both lists, so they have to exist before any tab is selected.
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, this.onTabChange);
    this.tabs.SetSpace(5);
    this.tabs.array = [
      UITab.GetItemData(emotes, '表情'),
      UITab.GetItemData(TYPE_ITEM, '道具'),
      UITab.GetItemData(TYPE_EQUIP, '装备'),
    ];
  }

  protected override addClick(): void {
    // A press beside the view closes it, so presses on the view must not reach the chat.
    this.on(EventType.MOUSE_DOWN, this, (event: StageEvent) => event.stopPropagation());
  }

  private onTabChange({ childId: kind }: UITabData): void {
    this.emotes.visible = kind === emotes;
    this.goods.visible = kind !== emotes;
    if (kind === emotes) this.emotes.array = emoteIds;
    else this.Refresh();
    // Both kinds of goods share one list, so a new kind must not begin where the last one was
    // scrolled to.
    this.goods.ScrollTo(0);
  }

  /** What has left the bag can't be shown to others. */
  protected override Refresh(): void {
    const { childId: kind } = this.tabs.selectData;
    // The emotes don't depend on the bag. Without a bag the list is emptied rather than left with
    // old goods.
    if (kind !== emotes) this.goods.array = GoodsManager.GetGoodsList()?.GetItemByBigType(kind) ?? [];
  }

  private pick({ data }: { data: string | GoodsVO | null }): void {
    // A tap on an entry without data is ignored.
    if (data) this.dispatchEvent(ModuleCommand.EVENT_SHOW_GOOD_OR_EMOJI, new ChatMultiItemDataVO(data));
  }
}
