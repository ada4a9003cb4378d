import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { wordButton } from '#demo/art/controls';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { poster } from '../posters/posters.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.HERO_UP_ACT, 'bottle', '武将飞升'),
  pictures('heroUpAct', {
    none: () => sign.tag({ text: '未拥有', tone: 'gray' }),
    btnLook1: () => wordButton({ text: '看战魂', tone: 'blue' }),
    btnLook2: () => wordButton({ text: '看装备', tone: 'blue' }),
  }),
  // Without a hero on it, as the one whom the player has chosen stands before it.
  pictures('res/ui/events', { heroRise: () => poster('heroGrowth', { actors: [] }) }),
  pictures('res/ui/heroUpAct', {
    banner_1: () => poster('heroGrowth', { text: '武将飞升', note: '升星有礼 步步登高', actors: [] }),
    '{*}': (name) => banner({ seed: name, text: '武将升级', width: 720, heroes: [personOf(230601)] }),
  }),
];
