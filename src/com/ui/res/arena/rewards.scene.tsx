/*
 * Lays out two popups on arena rewards: one to collect what the day's challenges bring, singly or
 * all at once, and one to look up what the ranks bring.
 */
import { Box, ClaimedStamp, Label, ListArea, PaperPanel, Popup, RowGround, TextButton, View } from '../kit.tsx';

/** What the challenges of a day bring. */
export const ArenaAwardDialog = (
  <Popup title="挑战奖励" height={980}>
    <Label name="myCount" style="strong" left={36} top={96} />
    <Label style="note" text="挑战奖励每天0点重置" right={36} top={98} />
    <ListArea name="list" left={26} right={26} top={136} bottom={116} />
    <TextButton name="btnOne" tone="yellow" label="一键领取" centerX={0} bottom={32} />
  </Popup>
);

/**
 * The stamp starts hidden because it shares the lower right corner with the button: whoever shows
 * one has to hide the other.
 */
export const ArenaAwardItem = (
  <View width={588} height={118}>
    <RowGround />
    <Label name="descTxt" style="strong" left={20} top={12} />
    <Label name="countTxt" style="figure" color="number" width={124} align="center" right={16} top={12} />
    <Box name="goodsList" left={20} top={44} width={300} height={64} />
    <TextButton name="linQuBtn" tone="yellow" size="small" label="领 取" right={16} bottom={12} />
    <ClaimedStamp name="stateIcon" right={26} bottom={2} visible={false} />
  </View>
);

/**
 * Keeps both rewards in one column from 296 to 596, so that only their top differs. The first, at
 * 826, ends at 898, which leaves 26 before the second at 924.
 */
const rewards = { left: 296, width: 300, height: 72 };

/** What each rank brings every day: the player's own, the next better one, and all. */
export const ArenaRankPreviewDialog = (
  <Popup title="奖 励" height={1090}>
    <Label style="strong" text="排名" left={66} top={94} />
    <Label style="strong" text="奖励" right={50} top={94} />
    <ListArea name="list" left={24} right={24} top={126} height={656} />
    <PaperPanel left={26} right={26} height={262} bottom={30} />
    <Label name="labMyRank" style="strong" left={50} top={850} />
    <Box name="boxReward1" {...rewards} top={826} />
    <Label name="labtargetRank" style="strong" left={50} top={936} />
    <Label name="labReward2" style="note" left={50} top={966} />
    <Box name="boxReward2" {...rewards} top={924} />
  </Popup>
);
