import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.KING_WAR, 'medal', '争夺战'),
  systemIcon(id.KING_WAR_YU_SAI, 'sword', '预赛'),
  systemIcon(id.KING_WAR_END_TIPS, 'jade', '捷报'),
  pictures('res/ui/kingWar', {
    king_end_bg: () => banner({ height: 500, width: 720, text: '争夺战捷报', heroes: [personOf(150101)] }),
    yu_gao_bg: () => banner({ width: 592, height: 250, text: '皇城争夺战', heroes: [] }),
  }),
];
