import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import * as maps from '#demo/art/maps';
import * as monuments from '#demo/art/monuments';
import { pictures } from '../catalogue.ts';
import { caption, cast, sheet, sides, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.KING_WAR, 'medal', '争夺战'),
  systemIcon(id.KING_WAR_YU_SAI, 'drum', '预赛'),
  systemIcon(id.KING_WAR_END_TIPS, 'jade', '新帝'),
  pictures('kingWar', {
    'img_city_{1-3}': (side) => maps.cityMark({ type: 2, side: [0, 2, 1][side - 1], size: 72 }),
    king_door_po1: () => monuments.brokenGate(),
    king_door_po2: () => monuments.brokenGate({ flip: true }),
    king_flag1: () => maps.warFlag({ color: sides[1] }),
    king_flag2: () => maps.warFlag({ color: sides[2] }),
  }),
  pictures('res/ui/kingWar', {
    king_end_bg: () => banner({ height: 500, width: 720, text: '新帝登基', heroes: [cast.lord] }),
    king_jie_shua: () => caption('新帝登基', 'gold', 120),
    king_tip_bg: () => sheet(560, 320),
    'king_war_min_map.jpg': () => maps.capitalMap(),
    yu_gao_bg: () => banner({ height: 420, text: '王城争霸', heroes: [cast.general, cast.rival] }),
  }),
];
