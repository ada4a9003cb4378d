import * as tables from '#core/config/tables/words';
import { feature } from '../server/World.ts';

/** Words that players may not write, also not by characters that sound the same. */
export const words = feature()
  .table(
    tables.cfg_pull_words,
    ['外挂', '代练', '私服', '脚本'].map((word) => ({ word })),
  )
  .table(
    tables.cfg_gray_pinyin,
    ['wai-gua', 'dai-lian', 'si-fu'].map((pinyin) => ({ pinyin })),
  )
  .table(tables.cfg_all_pinyin_dict, [
    { key: '外歪崴', value: 'wai' },
    { key: '挂瓜刮卦', value: 'gua' },
    { key: '代带待袋戴贷', value: 'dai' },
    { key: '练恋链炼连联莲', value: 'lian' },
    { key: '私思司丝四', value: 'si' },
    { key: '服福付符府父', value: 'fu' },
  ]);
