import { GlobalConfig } from '#core/GlobalConfig';
import type { p_role_profile } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { entryOf } from '#engine/core/entryOf';
import type { Sprite } from '#engine/display/Sprite';
import { Rectangle } from '#engine/geom/Rectangle';
import { TextControl } from '#engine/text/TextControl';
import { CommonQQDiamondItem } from '#modules/rewards/qqGame/CommonQQDiamondItem';
import { roleHooks } from '#modules/start/login/roleHooks';
import { CommonPrefixItemUI } from '#res/common/CommonPrefixItemUI';

interface PrefixOptions {
  /** The player's title: 0 for none, by default the role's own. */
  prefix?: number;
  /** Whether the name starts at the label's left edge, however the label is aligned. */
  isleft?: boolean;
  /** The player's subscription on a QQ platform: -1 for the role's own, by default none. */
  qqvipId?: number;
  /** 2 makes the parent as wide as what it shows. */
  qqvipsite?: number;
}

const fitsParent = 2;
const itemName = 'prefixshow';
const badgeName = 'diamonShow';
const gap = 4;
const badgeGap = 5;

type Align = TextControl['align'];
/** How labels stood before they got a title. */
const usual = new WeakMap<TextControl, { padding: string; align: Align }>();

/** The title that a player's power has earned, as it stands before the name. */
export class CommonPrefixItem extends CommonPrefixItemUI {
  nowPrefix!: number;

  protected override initData(prefix = -1): void {
    this.nowPrefix = prefix;
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    this.maxpic.visible = this.maxeffect.visible = false;
    // The light that runs over the title ends where the title does.
    this.maxeffect.scrollRect = new Rectangle(0, 0, this.maxeffect.width, this.maxeffect.height);
    if (this.nowPrefix >= 0) this.refresh(this.nowPrefix);
  }

  /** Low titles have no picture, and the one that the item showed before belongs to somebody else. */
  refresh(prefix = -1): void {
    this.nowPrefix = prefix < 0 ? roleState.prefix : prefix;
    const url = UrlConfig.getPrefixUrl(this.nowPrefix);
    this.maxpic.visible = this.maxeffect.visible = url !== '';
    if (!url) return;
    this.maxpic.skin = url;
    this.ShowEffectCenter('title', this.maxeffect, true);
  }

  /** Puts a player's title before the name in a label, or alone into a box. Returns the width that it takes. */
  static newInstance(parent: Sprite, options: PrefixOptions = {}): number {
    const { prefix = -1, isleft = false, qqvipId = 0, qqvipsite = 0 } = options;
    const own = prefix < 0 ? roleState.prefix : prefix;
    // A title without a picture takes no room.
    const wanted = UrlConfig.getPrefixUrl(own) ? own : 0;
    const badge = showBadge(parent, qqvipId);
    const item = showTitle(parent, wanted);
    const width = badge.width + (item?.visible ? item.width : 0);
    const shown = [badge.item, item].filter((one) => one !== null);
    if (parent instanceof TextControl) makeRoom(parent, width, isleft, shown);
    if (item && badge.item) item.x = badge.item.x + badge.width;
    if (qqvipsite === fitsParent) parent.width = width;
    return width;
  }

  /** Puts the title of a player before the name in a label, or clears it if there is no player. */
  static showFor(parent: Sprite, player: Pick<p_role_profile, 'prefix' | 'qq_vip'> | null | undefined): void {
    CommonPrefixItem.newInstance(parent, { prefix: player?.prefix ?? 0, qqvipId: player?.qq_vip ?? 0 });
  }

  Clean(): void {
    this.maxeffect.destroyChildren();
  }
}

/** Puts a title into its place, or hides the one that is there if `prefix` is 0. Returns its item, if there is one. */
function showTitle(parent: Sprite, prefix: number): CommonPrefixItem | null {
  let item = parent.getChildByName(itemName) as CommonPrefixItem | null;
  if (prefix > 0 && !item) {
    item = parent.addChild(new CommonPrefixItem(prefix));
    item.name = itemName;
  }
  if (!item) return null;
  item.visible = prefix > 0;
  if (prefix > 0) item.refresh(prefix);
  item.y = (parent.height - item.height) / 2;
  return item;
}

/**
 * Shows the badge of a subscriber, in builds for the QQ platforms. Returns the badge, if there is one, and how much
 * room it takes.
 */
function showBadge(parent: Sprite, qqvipId: number): { item: CommonQQDiamondItem | null; width: number } {
  let item = parent.getChildByName(badgeName) as CommonQQDiamondItem | null;
  const isWanted = GlobalConfig.isQQGame && qqvipId !== 0;
  if (!item && !isWanted) return { item, width: 0 };
  if (!item) {
    item = parent.addChild(new CommonQQDiamondItem());
    item.name = badgeName;
  }
  item.setData(isWanted && qqvipId < 0 ? roleHooks.qqvip() : qqvipId);
  item.y = (parent.height - item.height) / 2;
  return { item, width: item.nowWidth > 0 ? item.nowWidth + badgeGap : 0 };
}

/** Makes room before the name, so that title and name stand together where the name alone would stand. */
function makeRoom(label: TextControl, width: number, isLeft: boolean, items: readonly Sprite[]): void {
  const before = entryOf(usual, label, () => ({ padding: label.padding, align: label.align }));
  const [top = 0, right = 0, bottom = 0, left = 0] = before.padding.split(',').map(Number);
  label.align = isLeft && width > 0 ? 'left' : before.align;
  label.padding = width > 0 ? [top, right, bottom, left + width + gap] : before.padding;
  const free = label.width - label.textWidth - width - gap - left - right;
  for (const item of items) item.x = left + { left: 0, center: free / 2, right: free }[label.align];
}
