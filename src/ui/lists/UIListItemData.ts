import type { Sprite } from '#engine/display/Sprite';

/**
 * One entry of a list, tab bar or carousel, as its view gets it. Lists make the entries for plain values themselves;
 * screens make them where an entry's id isn't its place.
 */
// biome-ignore lint/suspicious/noExplicitAny: views that don't name the types read what their screen has put in
export class UIListItemData<Data = any, Parameter = any> {
  /** The entry's own id; its place in the list unless the screen has given another. */
  index: number;
  /** What the view shows. Null in a blank that fills up a page: it can't be selected. */
  data: Data;
  /** Values that all entries of the list share. */
  parameter: Parameter;
  name = '';

  constructor(index = -1, data: Data = null as Data, parameter: Parameter = null as Parameter) {
    this.index = index;
    this.data = data;
    this.parameter = parameter;
  }
}

/** What lists, tab bars and carousels ask of the views that show their entries. */
export interface ItemView<Item extends UIListItemData = UIListItemData> extends Sprite {
  /** Shows an entry; `select` tells whether it is the selected one. */
  UpdateItem(itemData: Item, select: boolean): void;
  /** Takes away what the entry before has left. Runs before each `UpdateItem`. */
  Clean?(): void;
  /** Written whenever the selection changes, with the entry staying. */
  isSelect?: boolean;
}

// biome-ignore lint/suspicious/noExplicitAny: stands for views of every kind of entry
export type AnyItemView = ItemView<any>;

/** The kind of entry that a view shows. */
export type ItemOf<View extends AnyItemView> = Parameters<View['UpdateItem']>[0];
