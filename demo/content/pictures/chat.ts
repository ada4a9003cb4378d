import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as emotes from '#demo/art/emotes';
import { pageHead } from '#demo/art/events/pageHead';
import { itemIcon } from '#demo/art/items';
import { plumBlossom } from '#demo/art/marks';
import { divider, listRow, namePlate, speech } from '#demo/art/panels';
import { pictures } from '../catalogue.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.CHAT, 'speech', '聊天'),
  pictures('chat', {
    faces: () => emotes.emote({ id: 1, size: 60 }),
    channel: () => namePlate({ width: 72, height: 32 }),
    partner: () => listRow({ width: 112, height: 136 }),
    partner_on: () => listRow({ width: 112, height: 136, state: 'first' }),
  }),
  pictures('chatFace', {
    '00{1-9}': (id) => emotes.emote({ id }),
    '0{10-55}': (id) => emotes.emote({ id }),
  }),
  pictures('chatSkin', {
    night: () => speech(),
    plum: () => speech({ tone: 'plum' }),
    green: () => speech({ tone: 'green' }),
    blossom: () => plumBlossom(),
    jade: () => itemIcon({ kind: 'jade', seed: 5, size: 34 }),
    '{*}': () => speech(),
  }),
  pictures('res/ui/chat', {
    head: () => pageHead({ ground: 'street', mood: 'spring' }),
    line: () => divider(),
  }),
];
