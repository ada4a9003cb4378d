/*
 * Maps each event to its payload: null carries nothing, while a PanelLink can name the page to
 * open, as WxShareDayDialog reads from child_id.
 */
import type { PanelLink } from '#core/EventData';

export interface WxShareEvents {
  OPEN_SDK_KEFU_DIALOG: PanelLink | null;
  OPEN_SDK_SVIP_DIALOG: PanelLink | null;
  OPEN_SDK_FOCUS_DIALOG: PanelLink | null;
  OPEN_SDK_FOCUS_REWARD_DIALOG: null;
  OPEN_SDK_SUBSCRIBE_MSG_DIALOG: PanelLink | null;
  OPEN_WX_SHARE_AWY_DIALOG: null;
  OPEN_WX_SHARE_DIALOG: PanelLink | null;
  OPEN_WX_SHARE_FIRST_DIALOG: null;
  OPEN_WX_SHARE_SECOND_DIALOG: PanelLink | null;
  UPDATE_SHARE_SINGLE_INFO: null;
}
