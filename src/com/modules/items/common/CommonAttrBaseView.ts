import { CommonAttrBaseViewUI } from '#res/common/CommonAttrBaseViewUI';
import { UIList } from '#ui/lists/UIList';
import type { FightAttrVO } from '../attributes/FightAttrVO.ts';
import { CommonAttrBaseItem } from './CommonAttrBaseItem.ts';

const columns = 2;
const rowHeight = 37;

/** Attributes in two columns under a heading, as high as there are rows. */
export class CommonAttrBaseView extends CommonAttrBaseViewUI {
  private _list!: UIList<CommonAttrBaseItem>;

  protected override initUI(): void {
    this._list = UIList.SetUIList(this, this.listBox, CommonAttrBaseItem);
    this._list.SetSpace(60, 17);
  }

  /** Shows attributes under their heading. If there are none, `emptyText` stands in the place of the first row. */
  setData(attrVos: readonly FightAttrVO[], title_name: string, emptyText = ''): void {
    const isEmpty = attrVos.length === 0 && emptyText !== '';
    const rows = isEmpty ? 1 : Math.ceil(attrVos.length / columns);
    this.emptyTxt.text = isEmpty ? emptyText : '';
    this.listBox.height = rowHeight * rows;
    this._list.array = attrVos;
    this.titleNameTxt.text = title_name;
    this.height = this.listBox.y + this.listBox.height;
  }
}
