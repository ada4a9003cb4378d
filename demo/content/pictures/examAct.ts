import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as festive from '#demo/art/festive';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { posterLike } from '../posters/posters.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.EXAM_ACT, 'feather', '舌战群儒'),
  posterLike('quiz', 'exam', { text: '舌战群儒', note: '对答如流 金榜题名' }),
  pictures('examAct', {
    gift: () => festive.giftBox({ size: 84 }),
    right: () => sign.tick({ size: 50 }),
    wrong: () => sign.cross({ size: 50 }),
  }),
];
