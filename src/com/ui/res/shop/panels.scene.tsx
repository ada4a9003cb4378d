/*
 * Builds the shop pages from one shared front: shopkeeper, tabs, shelf and a strip at the foot.
 * The front is a view of its own, embedded by name into a page frame, and both panels put their
 * own boxes beside it inside that frame. Those boxes come after the front, so they are drawn over
 * it, and they start hidden until a shop needs them. Their places are measured on the page, not on
 * the front, so moving something in the front does not move what lies over it.
 */
import {
  AddButton,
  Box,
  BubblePanel,
  Button,
  embedded,
  fill,
  grids,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  PaperPanel,
  RichText,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/** The shopkeeper with what there is to say, the shops to choose from, and the shelf of the chosen one. */
export const ShopFront = (
  <View width={720} height={1052}>
    <Image skin="res/ui/shop/lihui2.png" left={64} top={4} width={200} height={250} />
    <Box name="speech" left={272} top={14} width={300} height={104}>
      <BubblePanel {...fill} />
      <RichText name="descTxt" style="note" left={16} right={16} top={8} height={72} valign="middle" />
    </Box>
    {/* Four whole tabs. */}
    <ListArea name="tabBox" horizontal left={262} width={432} top={130} height={110} />
    <Box left={246} right={0} top={164} height={36} mouseThrough>
      <TurnButtons size={36} edge={0} top={0} />
    </Box>
    <PaperPanel name="shelf" left={12} right={12} top={242} bottom={72} />
    <ListArea name="goodsBox" left={36} right={36} top={254} bottom={84} />
    <ListArea name="shopTabBox" horizontal left={12} right={12} bottom={6} height={60} />
    <TextButton name="resetBtn" width={232} height={60} right={12} bottom={6}>
      <HBox centerX={0} centerY={0} gap={4} align="center" mouseEnabled={false}>
        <Image name="resetIcon" size={36} />
        <Label name="resetTxt" style="strong" color="#f4f9ff" />
      </HBox>
    </TextButton>
  </View>
);

/** One of the shops that stand together. */
export const ShopSubTabItem = (
  <View width={164} height={60}>
    <Button name="btn" firm stateNum={3} sizeGrid={grids.button} width={164} height={60} labelSize={22} labelBold />
  </View>
);

/**
 * Refers to the view above by name, so the two have to be renamed together. On a page 1280 high
 * the margins of 112 and 116 leave 1280 - 112 - 116 = 1052, the height that ShopFront is drawn
 * with. An offset in the front becomes a page offset by adding the margin: the strip at the
 * front's bottom 6 is at 116 + 6 = 122, which is where moneyBox and countdownBox stand.
 */
const Front = embedded('ShopFront');

/** Over the tabs of the main screen. */
const Shop = ({ title, children }: Pick<Parameters<typeof Page>[0], 'title' | 'children'>) => (
  <Page title={title}>
    <Front name="front" left={0} right={0} top={112} bottom={116} />
    {children}
  </Page>
);

/** The shops on a floor of the city's shop, or a single one. */
export const OtherShopPanel = (
  <Shop title="商 店">
    <Box name="heroBox" right={12} top={126} width={124} height={112} visible={false}>
      <TextButton name="btnUnlockHero" size="small" label="神将来访" top={0} />
      <TextButton name="btnSellChips" size="small" label="碎片回收" top={56} />
    </Box>
    <NightBox name="rankBox" right={12} top={130} width={232} height={48} visible={false}>
      <Label name="rankTxt" style="night" centerX={0} centerY={0} />
    </NightBox>
    <Box name="moneyBox" left={12} bottom={122} width={196} height={60} visible={false}>
      <NightPanel left={0} right={0} top={4} bottom={4} />
      <Image name="moneyIcon" size={40} left={10} top={10} />
      <Label name="moneyTxt" style="strong" color="onNightStrong" left={54} centerY={0} />
      <AddButton name="btnMoneyAdd" size={40} right={8} top={10} />
    </Box>
    <Label
      name="moreTxt"
      style="picture"
      text="更多次数"
      underline
      right={292}
      bottom={140}
      mouseEnabled
      visible={false}
    />
  </Shop>
);

/** The three shops of the market. */
export const ShopPanel = (
  <Shop title="神秘商人">
    <NightBox name="countdownBox" left={12} bottom={122} width={300} height={60} visible={false}>
      <RichText name="countdownTxt" style="note" color="onNight" left={16} right={8} height={60} valign="middle" />
    </NightBox>
    <NightBox name="noticeBox" left={84} right={84} top={560} height={180} visible={false}>
      <RichText name="noticeTxt" style="night" left={30} right={30} top={10} bottom={10} valign="middle" />
    </NightBox>
  </Shop>
);
