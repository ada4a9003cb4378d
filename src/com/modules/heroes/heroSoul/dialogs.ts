export { HeroSoulSkillDetailTipDialog } from './dialog/HeroSoulSkillDetailTipDialog.ts';
export { HeroSoulSkillPreviewDialog } from './dialog/HeroSoulSkillPreviewDialog.ts';
export { HeroSoulSkillXilianResultDialog } from './dialog/HeroSoulSkillXilianResultDialog.ts';
export { HeroSoulSlotUnlockDialog } from './dialog/HeroSoulSlotUnlockDialog.ts';
export { HeroSoulStrengthDialog2 } from './dialog/HeroSoulStrengthDialog2.ts';
