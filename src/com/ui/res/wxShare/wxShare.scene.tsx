/*
 * Lays out the popups for inviting friends and for the gift after following the account, together
 * with the item that shows one reward. Texts, lists and states are filled from outside through the
 * node names. In `WxShareDialog`, `stateBox` covers the whole popup and comes after the help
 * button, so it needs `mouseThrough` to let presses on its empty parts reach what lies beneath.
 * `nameTxt` there runs from 60 to 336, which puts its middle at 198, the same as that of the 96
 * wide picture at 150.
 */
import {
  Box,
  ClaimedStamp,
  fill,
  GoodsCell,
  HBox,
  HelpButton,
  Image,
  Label,
  ListArea,
  PaperPanel,
  Popup,
  Poster,
  ProgressBar,
  RoleHead,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Shared by the two popups that are 720 wide, where a width of 684 leaves 18 on each side. It ends
 * at 84 + 285 = 369, and `tabBox` in `WxShareDayDialog` starts at 378, so there are only 9 units
 * to grow before the two touch.
 */
const Invitation = () => <Poster event="friends" width={684} height={285} centerX={0} top={84} />;

/** Rewards for bringing friends. */
export const WxShareDayDialog = (
  <Popup title="邀请好友" width={720} height={980}>
    <Invitation />
    <ListArea name="tabBox" horizontal left={40} right={100} top={378} height={58} />
    <HelpButton page={138} right={40} top={382} />
    <PaperPanel left={30} right={30} top={442} height={410} />
    <Label name="numTxt" style="heading" centerX={0} top={460} />
    <ProgressBar name="activeProgress" width={608} height={22} left={56} top={464} />
    <ListArea name="rewardBox" horizontal left={56} right={56} top={502} height={170} />
    <Label style="strong" text="好友" left={54} top={668} />
    <ListArea name="friednBox" horizontal left={56} right={56} top={704} height={138} />
    <Label name="emptyTxt" style="body" text="还没有好友接受邀请" centerX={0} top={752} />
    <TextButton name="okBtn" tone="yellow" size="large" label="邀请好友" centerX={0} bottom={34} />
  </Popup>
);

/**
 * One reward, 166 high, which leaves 4 spare in a row as high as `rewardBox` (170). The stamp
 * follows `goodsBox` and starts 12 below its top at the same left edge, so it lies across the
 * goods; `mouseEnabled={false}` keeps it from taking the presses meant for them.
 */
export const WxShareRewardItem = (
  <View width={112} height={166}>
    <Label name="nameTxt" style="strong" fontSize={20} centerX={0} top={0} />
    <GoodsCell name="goodsBox" left={8} top={32} />
    <ClaimedStamp name="getImg" left={8} top={44} mouseEnabled={false} />
    <Label name="timeTxt" style="note" centerX={0} top={136} />
  </View>
);

/** Leads to the platform's own invitation. */
export const WxShareAwyDialog = (
  <Popup title="邀请好友" width={720} height={560}>
    <Invitation />
    <Label style="strong" text="邀请好友并肩作战，共享三国豪礼" centerX={0} top={400} />
    <TextButton name="okBtn" tone="yellow" size="large" label="立即邀请" centerX={0} bottom={34} />
  </Popup>
);

/** The invitation of a single friend, which can also be bought. */
export const WxShareDialog = (
  <Popup title="好友助力" height={560}>
    <HelpButton page={138} left={24} top={16} />
    <PaperPanel left={30} right={30} top={96} height={290} />
    <Label name="descTxt" style="body" wordWrap width={520} leading={8} left={60} top={120} />
    <Image skin="common/itemBg0.png" size={96} left={150} top={220} />
    <GoodsCell name="goodsBox" right={150} top={220} />
    <Label name="goldTxt" style="strong" left={304} width={276} align="center" top={330} />
    <Box name="stateBox" {...fill} mouseThrough>
      <RoleHead name="head" left={150} top={220} />
      <Label name="nameTxt" style="strong" left={60} width={276} align="center" top={330} />
      <Label name="quickTxt" style="note" centerX={0} top={408} />
      <HBox centerX={0} bottom={40} gap={100}>
        <TextButton name="okBtn" label="邀请好友" />
        <TextButton name="finishBtn" tone="yellow" />
        <TextButton name="rewardBtn" tone="yellow" label="领 取" />
      </HBox>
    </Box>
  </Popup>
);

/** What following the game's account brings. */
export const SdkFocusRewardDialog = (
  <Popup title="关注有礼" height={400}>
    <Label style="body" text="感谢关注，请收下这份礼物" centerX={0} top={110} />
    <ListArea name="goodsBox" horizontal left={90} right={90} top={160} height={100} />
    <TextButton name="btnGet" tone="yellow" label="领 取" centerX={0} bottom={40} />
  </Popup>
);
