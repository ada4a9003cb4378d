export interface TaxEvents {
  OPEN_TAX_FORAGE_DIALOG: null;
  OPEN_TAX_DIALOG: null;
  UPDATE_TAX_INFO: number;
}
