import type { EventName } from '#core/EventData';
import type { p_bingfu } from '#core/net/sharedRecords';
import type { GoodsVO } from './GoodsVO.ts';

/** What else a button knows, for the event that it raises and for the line below it. */
export interface TipButtonParams {
  /** Below the button stands what pressing it costs (1) or gives: an item and how many of it. */
  tp?: number;
  typeId?: number;
  num?: number;
  /** Whether the gem is in its setting. */
  isEquip?: boolean;
  vo?: GoodsVO;
  [more: string]: unknown;
}

/** One button of an item's tip: it raises an event with the item, and the tip closes. */
export class GoodsTipsBtnVo {
  labelName = '';
  eventType: EventName = '';
  /**
   * Whether the button shows for an item; it always does without this. Buttons that the opener of the tip brings aren't
   * asked.
   */
  isShowBtnFn: ((vo: GoodsVO) => boolean) | null = null;
  params: TipButtonParams | null = null;
  /** Asked before anything happens: returns false when the player, or the caller, thinks better of it. */
  alertView: ((vo: GoodsVO) => boolean) | null = null;

  static GetVo(
    labelName: string,
    eventType: EventName,
    isShowBtnFn: GoodsTipsBtnVo['isShowBtnFn'] = null,
    params: TipButtonParams | null = null,
    alertView: GoodsTipsBtnVo['alertView'] = null,
  ): GoodsTipsBtnVo {
    return Object.assign(new GoodsTipsBtnVo(), { labelName, eventType, isShowBtnFn, params, alertView });
  }
}

/** With what an item's tip is opened. */
export interface GoodsTipParam {
  goods: GoodsVO;
  /** Whether the tip offers what can be done with the item. */
  isShowBtn?: boolean;
  /** Whether the tip offers the ways to the smithy and to the mounts' training. */
  isShowForgeBtn?: boolean;
  /** Whether the tip says where the item comes from. */
  isPathBtn?: boolean;
  /** Buttons in the place of the item's own. */
  btns?: GoodsTipsBtnVo[] | null;
  /** Above 0: over all dialogs of a lower order. */
  zOrder?: number;
  /** The legion weapon of another player. */
  symbolInfo?: p_bingfu | null;
}
