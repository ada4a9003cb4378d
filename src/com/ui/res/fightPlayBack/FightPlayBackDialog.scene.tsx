/*
 * Draws a recorded fight as two cards, one below the other, with a hint for closing underneath.
 * Both cards come from one template, whose number is added to each child's name, so the dialog
 * holds roleNameTxt1 and roleNameTxt2 side by side without a clash. The side decides which edge
 * the name and power keep to; the icon goes to the opposite one.
 */
import { Box, CloseHint, Dialog, fill, grids, Image, Label } from '../kit.tsx';

/**
 * The second card starts at 250, which leaves 20 after the first. It ends at 480, so 60 of the
 * dialog's 540 remain for the closing hint.
 */
const card = { width: 680, height: 230 };

/** Two players with their heroes, the winner in red. Each stands at his side of the fight. */
const Player = ({ number, y, side }: { number: number; y: number; side: 'left' | 'right' }) => (
  <Box {...card} centerX={0} y={y}>
    <Image name={`bg${number}`} sizeGrid={grids.row} {...fill} />
    <Label name={`roleNameTxt${number}`} style="name" color="onNightStrong" {...{ [side]: 28 }} y={24} />
    <Label name={`powerTxt${number}`} style="strong" color="gold" {...{ [side]: 28 }} y={66} />
    <Image name={`icon${number}`} size={80} {...{ [side === 'left' ? 'right' : 'left']: 30 }} top={12} />
    <Box name={`list${number}`} x={28} y={112} width={626} height={96} />
  </Box>
);

/**
 * The numbers 1 and 2 become part of the child names, so changing them also changes what code must
 * look up.
 */
export const FightPlayBackDialog = (
  <Dialog width={720} height={540}>
    <Player number={1} y={0} side="left" />
    <Player number={2} y={250} side="right" />
    <CloseHint centerX={0} bottom={0} />
  </Dialog>
);
