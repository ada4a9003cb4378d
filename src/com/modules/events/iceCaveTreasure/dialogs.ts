export { IceCaveBuyHammerDialog } from './dialog/IceCaveBuyHammerDialog.ts';
export { IceCaveGiftInfoDialog } from './dialog/IceCaveGiftInfoDialog.ts';
export { IceCavePreviewGiftDialog } from './dialog/IceCavePreviewGiftDialog.ts';
