import {
  Box,
  ClaimedStamp,
  Clip,
  GoodsCell,
  grids,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  ProgressBar,
  RoleHead,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The races as cards above what the chosen one brings. */
export const TopsActivityDialog = (
  <Page title="登峰造极">
    <Image name="tipsIcon" centerX={0} top={98} mouseEnabled={false} />
    <Box name="roleList" left={0} right={0} top={158} height={400} />
    <NightPanel left={22} right={22} top={570} height={116} />
    <Label name="titleTxt" style="night" left={44} top={592} />
    <Label name="timeTxt" style="night" fontSize={24} color="yellow" left={44} top={630} />
    <Box name="buyBox" right={40} top={578} width={380} height={100}>
      <GoodsCell name="goodsItem" left={60} top={2} />
      <Image name="discount" skin="topsActivity/discount.png" left={2} top={8} mouseEnabled={false}>
        <Clip name="discountNum" skin="topsActivity/discount_num.png" sheet="0123456789" spaceX={-2} right={28} y={3} />
      </Image>
      <TextButton name="buyBtn" tone="yellow" right={0} top={18} width={190} />
    </Box>
    <Image name="act_bg" sizeGrid={grids.panel} left={22} right={22} top={700} bottom={24} />
    <ListArea name="taskList" left={40} right={40} top={718} bottom={44} />
    <Box centerX={0} bottom={24} width={30} height={45} mouseEnabled={false}>
      <Image name="jianTou" skin="common/guide_next.png" />
    </Box>
  </Page>
);

/** A race, with its leader and what the first place brings. */
export const TopsActivityRoleItem = (
  <View width={290} height={400}>
    <Image name="bg" skin="topsActivity/card_bg.png" width={290} height={400} />
    <Image name="titleIcon" centerX={0} top={28} mouseEnabled={false} />
    <Image name="goodsIcon" x={24} y={72} size={112} mouseEnabled={false} />
    <Box name="hero" x={166} y={80} size={96}>
      <RoleHead name="head" />
    </Box>
    <Label name="roleNameTxt" style="picture" centerX={0} top={196} />
    <ListArea name="listBox" horizontal left={10} right={10} top={234} height={66} />
    <TextButton name="linkBtn" size="small" label="排行榜" centerX={0} bottom={38} />
    <Label name="openTxt" style="picture" fontSize={18} centerX={0} bottom={12} />
    <Image name="imgFetched" skin="topsActivity/over.png" centerX={0} top={106} mouseEnabled={false} />
    <Image name="lock" skin="common/city_lock.png" centerX={0} top={92} mouseEnabled={false} />
    <Image name="huoicon" skin="topsActivity/hot.png" x={-4} y={-4} mouseEnabled={false} />
  </View>
);

/** A mission, or what a place brings. */
export const TopsActivityTaskItem = (
  <View width={640} height={150}>
    <RowGround />
    <Label name="txtTitle" style="heading" left={22} top={14} />
    <ListArea name="goodsBox" horizontal left={20} width={400} top={56} height={80} />
    <ProgressBar name="missionProgress" right={22} top={26} width={170} />
    <Label name="tips" style="note" text="活动结束后邮件发放" right={22} top={88} />
    <TextButton name="btn" size="small" right={22} bottom={20} />
    <ClaimedStamp name="imgFetched" right={40} top={40} />
  </View>
);
