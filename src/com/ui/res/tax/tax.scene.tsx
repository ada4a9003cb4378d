/*
 * Lays out a popup for collecting taxes: notes and a countdown at the top, a sideways list of the
 * ways to collect, and a hint with a button at the foot. The list is 310 high, enough for the
 * items of 300. The hint begins at 560 - 28 - 70 = 462, and the list ends at 440, so a taller list
 * soon runs into it.
 */
import {
  Box,
  fill,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Popup,
  RowGround,
  Spent,
  TextButton,
  View,
} from '../kit.tsx';

/** Silver or forage, collected in three ways. */
export const TaxPanel = (
  <Popup title="税金征收" height={560}>
    <HelpButton page={33} left={18} top={16} />
    <Label name="labTips" style="note" text="VIP等级越高，征收次数越多" left={34} top={98} />
    <Label name="labRefresh" style="note" text="刷新倒计时" right={136} top={98} />
    <Label name="lblNextReady" style="strong" right={36} top={95} />
    <Image name="imgMark" skin="common/event_bonus.png" left={280} top={92} />
    <ListArea name="itemBox" horizontal left={33} right={33} top={130} height={310} />
    <Box name="forage" size={10} left={0} top={0} visible={false} />
    <Box name="hintBox" left={30} right={30} bottom={28} height={70}>
      <NightPanel {...fill} />
      <Label name="tipstxt" style="night" left={18} centerY={0} />
      <TextButton name="goBtn" size="small" label="前 往" right={14} centerY={0} />
    </Box>
  </Popup>
);

/**
 * Reward and remaining times are centred, so they stay in the middle however long the numbers get.
 * The cost lies inside the button and takes 42 to 70 of its 158, so a caption has to leave that
 * part free.
 */
export const TaxItem = (
  <View width={186} height={300}>
    <RowGround />
    <Image name="imgBg" size={116} centerX={0} top={14} />
    <Image name="privilege" skin="tax/privilege.png" left={0} top={0} />
    <Label name="lblRewardGold" style="figure" centerX={0} top={140} />
    <Label name="lblRemainTimes" style="note" centerX={0} top={180} />
    <TextButton name="btnFetch" size="small" tone="yellow" width={158} centerX={0} bottom={20}>
      <Spent name="imgCost" size={28} left={42} />
    </TextButton>
  </View>
);
