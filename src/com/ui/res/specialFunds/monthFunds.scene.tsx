import {
  Box,
  ClaimedStamp,
  fill,
  GoldAmount,
  GoodsCell,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  PictureTabs,
  Popup,
  RichText,
  TextButton,
  View,
} from '../kit.tsx';

/** The war orders, a tab for each. */
export const SpecialFundsDialog = (
  <Page title="战 令">
    <PictureTabs />
  </Page>
);

/** A fund that is paid once and pays out each day of a month. */
export const SpecialFundsView = (
  <View width={720} height={1280} {...fill}>
    <Image name="groundImg" left={22} right={22} top={236} height={190} />
    <HelpButton name="btnHelp" right={36} top={250} />
    <TextButton name="btnPreview" size="small" label="奖励预览" right={36} top={298} height={44} />
    <RichText name="timeTxt" style="picture" width={400} height={30} align="right" right={36} top={346} />
    <RichText
      name="hintTxt"
      visible={false}
      style="picture"
      width={400}
      height={30}
      align="right"
      right={36}
      top={382}
    />
    <PaperPanel left={22} right={22} top={436} bottom={240} />
    <ListArea name="dayBox" left={46} right={34} top={454} bottom={254} />
    <NightPanel left={22} right={22} bottom={130} height={100} />
    <Box name="buyBox" visible={false} left={40} right={40} bottom={140} height={80}>
      <GoldAmount text="购买后立即获得" amount="goldTxt" fontSize={24} left={0} top={24} />
      <TextButton name="btnBuy" tone="yellow" size="large" right={0} />
    </Box>
    <Box name="fetchBox" visible={false} left={40} right={40} bottom={140} height={80}>
      <Label name="periodTxt" style="picture" left={0} centerY={0} />
      <TextButton name="btnGet" tone="yellow" size="large" right={0} />
    </Box>
  </View>
);

/** What a day of a fund pays. */
export const SpecialFundsGoodsItem = (
  <View width={112} height={136}>
    <GoodsCell name="item" x={8} />
    <Image name="tagImg" x={4} y={-2} />
    <ClaimedStamp name="fetchedImg" x={8} y={22} mouseEnabled={false} />
    <Label name="nameTxt" style="note" centerX={0} top={102} />
  </View>
);

/** What a fund pays, day by day. */
export const SpecialFundsShowRewardDialog = (
  <Popup title="奖励预览" width={680} height={760}>
    <PaperPanel left={30} right={30} top={96} bottom={40} />
    <ListArea name="listBox" left={50} right={40} top={116} bottom={58} />
  </Popup>
);
