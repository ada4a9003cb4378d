export interface TaxEvents {
  OPEN_TAX_FORAGE_DIALOG: null;
  OPEN_TAX_DIALOG: null;
  /** What can be collected: one of the `TYPE_TAX_` constants. */
  UPDATE_TAX_INFO: number;
}
