import {
  Box,
  Button,
  EmptyTips,
  embedded,
  HBox,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  Popup,
  Poster,
  RichText,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

const Counter = embedded('com/modules/war/WarManorItem', { width: 212, height: 92 });

const Entry = ({ name, skin }: { name: string; skin: string }) => (
  <Button name={name} skin={`war/btn_${skin}.png`} width={88} height={88} />
);

/** Everything about the player's legion in a war between servers. */
export const CsgdWarTeamDialog = (
  <Page title="军团大厅">
    <ListArea name="tab" horizontal left={28} right={28} top={104} height={60} />
    <PaperPanel left={14} right={14} top={160} bottom={226} />
    <Box name="viewBox" left={0} right={0} top={178} bottom={240} mouseThrough />
    <HBox left={24} bottom={128} gap={10} align="center">
      <Entry name="scoreRewardBtn" skin="score" />
      <Entry name="rankBtn" skin="rank" />
      <Entry name="buffBtn" skin="gear" />
      <Entry name="shopBtn" skin="shop" />
    </HBox>
    <TextButton name="getBtn" tone="yellow" size="large" label="前往战场" right={28} bottom={134} />
  </Page>
);

/** What the legion holds in the war, and what has grown there. */
export const CsgdWarManorIns = (
  <View width={720} height={862} left={0} right={0} top={0} bottom={0}>
    <Box name="landBox" width={668} height={501} centerX={0} top={0} />
    <Label name="numTxt" style="heading" left={36} top={522} />
    <Label name="autoTxt" style="note" right={36} top={526} />
    <HBox centerX={0} top={562} gap={14}>
      <Counter name="manorItem1" width={240} />
      <Counter name="manorItem2" width={240} />
    </HBox>
    <Box name="awardBox" left={28} right={28} top={668} height={88}>
      <RowGround />
      <Label style="body" text="累计收益" left={24} centerY={0} />
      <Image name="icon1" width={40} height={40} left={130} centerY={0} />
      <Label name="gongXunTxt" style="strong" left={178} centerY={0} />
      <Image name="icon2" width={40} height={40} left={290} centerY={0} />
      <Label name="silverTxt" style="strong" left={338} centerY={0} />
      <TextButton name="detailsBtn" tone="yellow" right={18} centerY={0} />
    </Box>
    <HBox centerX={0} top={776} gap={14}>
      <TextButton name="cityBtn" width={156} label="战 况" />
      <TextButton name="tuoguanBtn" width={156} label="托管作战" />
      <TextButton name="helpBtn" width={156} label="城战助手" />
    </HBox>
  </View>
);

/** The armies that the legion's members have placed in its camp. */
export const CsgdWarCampIns = (
  <View width={720} height={862} left={0} right={0} top={0} bottom={0}>
    <NightPanel left={28} right={28} top={0} height={100} />
    <RichText name="descTxt" style="night" left={48} top={16} width={620} leading={4} />
    <ListArea name="list" left={32} right={32} top={116} bottom={90} />
    <EmptyTips name="empty" centerX={0} top={240} />
    <HBox centerX={0} bottom={14} gap={40}>
      <TextButton name="setBtn" label="集结设置" />
      <TextButton name="paiQianBtn" tone="yellow" label="派遣部队" />
    </HBox>
  </View>
);

/** Packs for money that help in the war. */
export const CsgdWarShopGiftDialog = (
  <Popup title="" height={900}>
    <Poster event="shop" width={580} height={200} centerX={0} top={88} />
    <ListArea name="listBox" left={-4} right={-4} top={300} bottom={30} />
  </Popup>
);
