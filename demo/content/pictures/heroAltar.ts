import { systemIcon } from '../shared.ts';

export default [systemIcon(1203, 'talisman', '祭坛')];
