import type { Box } from '#engine/ui/Box';
import { XListView } from './XListView.ts';
import { type XItemView, XViewHelper } from './XViewHelper.ts';

const gap = 8;

/** A list for reading, whose rows are as high as their texts. They set their own height in `setDataSource`. */
export function rowsByText(caller: unknown, box: Box, row: new () => object): XListView {
  class Helper extends XViewHelper {
    createView(): XItemView {
      return new row() as XItemView;
    }
  }
  const list = XListView.InitInfo(caller, Helper, box.width, box.height);
  list.setSpace(0, gap);
  // The box may get another size with its screen.
  list.left = list.right = list.top = list.bottom = 0;
  return box.addChild(list);
}
