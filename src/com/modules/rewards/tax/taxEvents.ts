export interface TaxEvents {
  OPEN_TAX_FORAGE_DIALOG: null;
  OPEN_TAX_DIALOG: null;
  /** The kind of tax. */
  UPDATE_TAX_INFO: number;
}
