export { BrandDialog } from './dialog/BrandDialog.ts';
export { BrandMissionDialog } from './dialog/BrandMissionDialog.ts';
export { BrandReqDealDialog } from './dialog/BrandReqDealDialog.ts';
export { BrandSwapDialog } from './dialog/BrandSwapDialog.ts';
