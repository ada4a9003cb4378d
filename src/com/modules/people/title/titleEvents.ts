/**
 * Types the payload of the title view's update event: null, so it carries no data.
 */
export interface TitleEvents {
  UPDATE_TITLE_VIEW: null;
}
