import type { ConfigManager } from '#core/config/ConfigManager';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';

export interface ActivityEvents {
  EIGHT_LOGIN_INFO: null;
  /** The gift that was taken. */
  UPDATE_EIGHT_LOGIN_FETCH: number;
  /** The icon's panel id. */
  CHECK_ICON_TIP_VIEW: number;
  OPEN_ACTIVITY_SHOP_BUY_DIALOG: ShopItemDataVO;
  /** The big type of the activity. */
  UPDATE_ACTIVITY_SHOP_INFO: number;
  OPEN_ACTIVITY_WEEK_PREVIEW_TIP: PreviewedActivity;
  UPDATE_ACTIVITY_LIST: null;
}

export interface PreviewedActivity {
  readonly activity: ConfigManager.cfg_activity_week_preview;
  /** The weekday from which the player looks at it. */
  readonly day: number;
}
