/*
 * Presents the fashion event, with points, gifts and missions, and the wardrobe in which a fashion
 * is looked at and changed. The event page stacks its parts at fixed heights, and the mission text
 * is a layer of its own that lets the mouse through to what lies below it. In the wardrobe
 * changebtn and goBtn have the same place and neither starts hidden, so the chosen fashion has to
 * decide which one shows. There infotxt begins at 250 and desctxt at 474: a longer list of values
 * would run into the description.
 */
import {
  Box,
  ChosenFrame,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  Popup,
  RichText,
  ScoreGifts,
  SectionTitle,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** Points on their way to the fashion; below, the missions that bring them. */
export const FashionActivityDialog = (
  <Page title="时装盛典" poster="fashion">
    <Image name="titleImg" left={36} top={180} mouseEnabled={false} />
    <Label name="timetxt" style="picture" left={30} top={334} />
    <Box name="typebox" left={24} top={90} width={520} height={58} />
    <PaperPanel left={22} right={22} top={384} height={176} />
    <ScoreGifts name="gifts" left={60} top={392} />
    <Label name="bartxt" style="strong" left={60} top={515} />
    <Label name="lateTxt" style="note" color="bad" right={60} top={517} />
    <Box name="tabBox" left={24} top={574} width={672} height={58} />
    <PaperPanel left={22} right={22} top={628} bottom={112} />
    <ListArea name="taskbox" left={38} right={38} top={644} bottom={128} />
    <TextButton name="tipsbtn" label="时装详情" left={150} bottom={28} />
    <TextButton name="fashionbtn" tone="yellow" label="衣 橱" right={150} bottom={28} />
  </Page>
);

/** What a mission is, and the points that it brings. */
export const FashionActivityTaskText = (
  <View width={640} height={116} mouseThrough>
    <RichText
      name="infotxt"
      style="strong"
      fontSize={20}
      leading={4}
      width={214}
      height={58}
      valign="middle"
      wordWrap
      left={22}
      top={10}
    />
    <Label name="lvtxt" style="note" color="good" width={120} align="center" right={16} top={6} />
  </View>
);

/**
 * The three texts wrap at 320 but stand at fixed heights and do not push each other down. The
 * description has 160 until outtimetxt begins at 326, and that one has 78 until outtimetxt2 at
 * 404.
 */
export const FashionActivityTipsDialog = (
  <Popup title="时装详情" height={600}>
    <Image name="showrole" width={214} height={286} left={36} top={110} />
    <Label name="nameTxt" style="name" left={276} top={116} />
    <Label name="roleshowtxt" style="strong" wordWrap width={320} leading={8} left={276} top={166} />
    <Label name="outtimetxt" style="note" wordWrap width={320} leading={8} left={276} top={326} />
    <Label name="outtimetxt2" style="note" wordWrap width={320} leading={8} left={276} top={404} />
    <TextButton name="fashionbtn" tone="yellow" label="前往衣橱" centerX={0} bottom={44} />
  </Popup>
);

/** The chosen fashion on its wearer, and all others below. */
export const FashionDialog = (
  <Page title="衣 橱">
    <Box name="roleBox" x={200} y={656} />
    <NightPanel right={22} top={130} width={300} height={420} alpha={0.85} />
    <Label name="nameTxt" style="title" right={60} top={150} width={230} />
    <Label style="night" text="战力" right={252} top={206} />
    <Label name="txtPower" style="figure" color="yellow" right={60} top={204} width={180} />
    {/* Nine lines have room. */}
    <RichText name="infotxt" style="night" color="onNight" right={60} top={250} width={230} leading={6} />
    <RichText name="desctxt" style="night" color="onNightQuiet" right={60} top={474} width={230} leading={6} />
    <TextButton name="attrbtn" size="small" label="属性总览" right={196} top={568} />
    <TextButton name="changebtn" size="small" tone="yellow" right={40} top={568} />
    <TextButton name="goBtn" size="small" tone="yellow" label="获 取" right={40} top={568} />
    <PaperPanel left={22} right={22} top={648} bottom={24} />
    <ListArea name="taskbox" left={36} right={36} top={664} bottom={40} />
  </Page>
);

/**
 * The frame for the chosen one is 12 larger than the picture both ways and starts at -6, so it
 * juts out by 6 on every side, even beyond the item's left and top edges. Neighbours or a list's
 * border need that much room.
 */
export const FashioItem = (
  <View width={150} height={236}>
    <Image name="rolepic" width={150} height={200} />
    <ChosenFrame name="choosepic" width={162} height={212} x={-6} y={-6} visible={false} />
    <Image name="apparelpic" skin="fashionActivity/worn.png" x={4} y={4} visible={false} />
    <Label name="txtName" style="strong" centerX={0} top={206} />
  </View>
);

/**
 * The box stacks its children in the order written here, 16 apart. Neither list has a height, so a
 * longer attrList moves the second heading down; with fixed positions it would run into it.
 */
export const FashionActivityAttrDialog = (
  <Popup title="属性总览" height={560}>
    <VBox name="sections" left={40} top={104} width={560} gap={16} align="center">
      <SectionTitle text="时装属性" />
      <RichText name="attrList" align="center" width={560} leading={10} />
      <SectionTitle text="神兵属性" />
      <RichText name="attrList2" align="center" width={560} leading={10} />
    </VBox>
  </Popup>
);
