import {
  Box,
  fill,
  GoodsCell,
  Image,
  Label,
  ListArea,
  Page,
  PaperPanel,
  PlainSheet,
  Popup,
  SectionTitle,
  Shade,
  Sprite,
  stretching,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/**
 * Heroes to turn, with an arrow on either side of the chosen one: below the others, of which it hides none. On a panel,
 * five have room: the next ones would be cut off.
 */
const Carousel = ({ heroes, side, top, inset = 40 }: { heroes: string; side: string; top: number; inset?: number }) => (
  <>
    <Box name={heroes} left={inset} right={inset} top={top} height={320} />
    <TurnButtons names={[`btn${side}Left`, `btn${side}Right`]} size={56} edge={178} top={top + 266} />
  </>
);

/** One of them. Those beside the middle lie in the shade. */
export const HeroInheritHeroItem = (
  <View width={226} height={302}>
    <Box name="cardBox" width={214} height={286} centerX={0} centerY={0} scale={1.05} />
    <Shade name="maskImg" left={4} right={4} top={4} bottom={4} />
  </View>
);

/** One hero takes over what another has learned. */
export const HeroInheritDialog = (
  <Page title="武将继承" head="hero">
    <Box width={720} height={1110} centerX={0} centerY={50}>
      <PaperPanel left={12} right={12} top={0} height={430} />
      <SectionTitle text="接受继承的武将" centerX={0} top={20} />
      <Carousel heroes="boxHerosDest" side="Dest" top={84} />
      <Label name="lbNoDest" style="strong" text="没有未培养的武将" centerX={0} top={230} />
      <Image skin="common/arrow.png" size={52} rotation={-90} x={334} y={512} />
      <PaperPanel left={12} right={12} top={520} height={430} />
      <SectionTitle text="传出等级与等阶的武将" centerX={0} top={540} />
      <Carousel heroes="boxHerosSrc" side="Src" top={604} />
      <Label name="lbNoSrc" style="strong" text="没有可以继承的武将" centerX={0} top={750} />
      <TextButton name="btbInherit" tone="yellow" size="large" label="继 承" centerX={0} bottom={0} />
    </Box>
  </Page>
);

/** A hero begins anew, and what it has cost comes back. */
export const HeroRecycleDialog = (
  <Page title="武将重生" head="hero">
    <Box name="heroBox" left={0} right={0} top={100} height={420} />
    <PaperPanel left={22} right={22} top={540} bottom={170} />
    <SectionTitle text="重生可返还" centerX={0} top={562} />
    <ListArea name="goodsList" left={54} right={54} top={620} bottom={190} empty="emptyView" />
    <Box name="goodsList2" left={54} right={54} top={620} height={110} />
    <TextButton name="rebirthBtn" tone="yellow" size="large" centerX={0} bottom={60} />
  </Page>
);

/** All of another kind's chips for some of a rarer one. */
export const HeroImmolateDialog = (
  <Page title="神将祭坛">
    <Box name="previewBox" left={0} right={0} top={100} height={420} />
    <PaperPanel left={22} right={22} top={540} bottom={24} />
    {/* Low screens have no room for hills. */}
    <PlainSheet left={34} right={34} {...stretching(552, 0, 1244, 1 / 4)} />
    <Box name="choosehero" left={22} right={22} top={560} bottom={44}>
      <Label name="rateTxt" style="strong" centerX={0} centerY={-288} />
      <Image name="emptyCard" skin="hero/empty.png" width={300} height={400} centerX={0} centerY={-60} />
      <TextButton name="choosebtn" size="large" label="选择武将" centerX={0} centerY={212} />
    </Box>
    <Box name="chooseshow" left={22} right={22} top={560} bottom={190} visible={false}>
      <Sprite name="heroSpr" x={30} y={30} />
      <GoodsCell name="itemGoods" left={290} top={70} />
      <Image skin="common/arrow.png" size={44} left={414} top={96} />
      <GoodsCell name="changeGoods" left={486} top={70} />
      <Label name="havenum" left={280} top={188} />
      <Label name="showchangenum" width={380} wordWrap leading={6} left={280} top={226} />
    </Box>
    <TextButton name="rebirthBtn" tone="yellow" size="large" label="献 祭" centerX={0} bottom={60} />
  </Page>
);

/** One of the player's heroes, for whatever a screen needs it. */
export const HeroChooseDialog = (
  <Popup title="武将选择" width={720} height={1064}>
    <Label name="showtips" style="strong" text="请选择一名武将" centerX={0} top={92} />
    <Label name="showtips2" style="note" centerX={0} top={124} />
    <Box name="nationBox" left={30} top={156} width={486} height={58} />
    <PaperPanel left={12} right={12} top={212} bottom={24} />
    {/* Red points reach beyond the last column. */}
    <ListArea name="listBox" left={30} right={10} top={226} bottom={52} empty="emptyTips" />
  </Popup>
);

/** Heroes of one nation or all, to turn. */
export const HeroPicker = (
  <View width={720} height={420} {...fill}>
    <Box name="nationBox" left={22} top={12} width={486} height={58} />
    <Carousel heroes="boxHerosSrc" side="Src" top={84} inset={0} />
  </View>
);
