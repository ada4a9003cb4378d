export { FashionActivityAttrDialog } from './dialog/FashionActivityAttrDialog.ts';
export { FashionActivityDialog } from './dialog/FashionActivityDialog.ts';
export { FashionActivityTipsDialog } from './dialog/FashionActivityTipsDialog.ts';
export { FashionDialog } from './dialog/FashionDialog.ts';
