/*
 * Lays out the window after a victory as one column at fixed heights: band, stars, account of the
 * fight, rewards, a further line of text and the buttons. Nothing here moves up when a text is
 * empty, and a text that grows too long runs into the part below it.
 */
import { Box, Dialog, FightButtons, HBox, Image, Label, ResultBand, RichText } from '../kit.tsx';

/**
 * Gives the nodes star1 to star3. Each picture is anchored by its middle at 36, 36 in a box of 72,
 * so it can be scaled in place while the row, which measures the boxes, stays still.
 */
const stars = [1, 2, 3] as const;

/** A won pass: its stars, how it was won, and what it has brought. */
export const TrialSuccessDialog = (
  <Dialog width={720} height={960}>
    <ResultBand name="fightSuccTopIns" height={900} />
    <HBox centerX={0} y={384} height={72} gap={16}>
      {stars.map((star) => (
        <Box size={72}>
          <Image name={`star${star}`} skin="common/star_1.png" size={72} anchor={0.5} x={36} y={36} />
        </Box>
      ))}
    </HBox>
    <RichText name="winInfo" width={640} align="center" centerX={0} y={468} />
    <Label style="heading" color="gold" text="获得奖励" centerX={0} y={574} />
    <Box name="rewardBox" width={516} height={152} centerX={0} y={608} />
    <RichText name="showPrivilege" width={640} align="center" centerX={0} y={772} height={48} />
    <FightButtons y={826} />
  </Dialog>
);
