/**
 * Types the event that MenuDataCenter raises after adding or removing a tip; it carries no data.
 */
export interface IconEvents {
  HINT_SHOW_TIP_TOC: null;
}
