import {
  Box,
  ClaimedVeil,
  fill,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  PictureTabs,
  Popup,
  ProgressBar,
  TextButton,
  View,
} from '../kit.tsx';

/** What players get for coming back, page by page. */
export const WelfarePanel = (
  <Page title="福 利" head="welfare">
    <PictureTabs />
  </Page>
);

/** The days of the month, and chests for many of them. */
export const WelfareSignInView = (
  <View width={720} height={1280} {...fill}>
    <PaperPanel left={22} right={22} top={236} height={184} />
    <Label name="daysTxt" style="strong" left={62} top={254} />
    <ProgressBar name="progressBox" width={584} height={22} left={52} top={382} />
    <Box name="chestBox" width={584} height={10} left={52} top={330} />
    <PaperPanel left={22} right={22} top={426} bottom={130} />
    <ListArea name="dayBox" left={42} right={30} top={440} bottom={142} />
    <Box name="effectBox" left={34} right={30} top={440} height={700} mouseThrough />
  </View>
);

/** A day of the sign-in. */
export const WelfareGoodsItem = (
  <View width={96} height={128}>
    <GoodsCell name="item" />
    <ClaimedVeil name="maskImg" />
    <Image name="doneImg" skin="welfare/item_ok.png" x={26} y={26} />
    <Image name="againImg" skin="welfare/item_again.png" x={12} y={64} />
    <Image name="vipImg" size={64} left={0} top={0} />
    <Label name="dayTxt" style="note" centerX={0} top={100} />
  </View>
);

/** A chest for many signed days. Its place on the bar is its middle. */
export const WelfareContinueSignItem = (
  <View size={84} anchor={0.5}>
    <Image name="chestImg" centerX={0} centerY={-8} />
    <Label name="dayTxt" style="picture" fontSize={18} centerX={0} bottom={-4} />
  </View>
);

/** What a chest holds. */
export const WelfareRewardInfoDialog = (
  <Popup title="奖励预览" height={420}>
    <Label name="tipsTxt" style="body" centerX={0} top={104} />
    <ListArea name="rewardBox" left={54} right={54} top={156} height={130} />
    <TextButton name="btnOk" tone="yellow" label="确 认" centerX={0} bottom={36} />
  </Popup>
);
