import type { PanelLink } from '#core/EventData';
import type { LetterParam } from './LetterDataCenter.ts';
import type { m_letter_operate_toc, p_letter_info } from './letterMessages.ts';

export interface LetterEvents {
  CLOSE_LETTER_ALL_DIALOG: null;
  OPEN_LETTER_DETAIL_DIALOG: p_letter_info;
  OPEN_LETTER_DIALOG: LetterParam | null;
  /** The page that is nearly full. */
  OPEN_LETTER_FULL_TIP_DIALOG: number;
  OPEN_MERGE_NOTIC_INFO: PanelLink | null;
  UPDATE_LETTER: m_letter_operate_toc | null;
  MERGE_NOTIC_INFO: null;
}
