/*
 * Builds the page that raises a piece star by star, the popups for choosing materials and reading
 * talents, and the message after a new star. The page has two blocks for its lower half, one with
 * star materials and one with breakthrough materials. They cover the same ground, 482 to 842 and
 * 558 to 838, so code has to show just one of them at a time. The same goes for the two buttons in
 * the first block, which share one place. Lists of materials, colours and talents start out empty.
 * In the message, talents stand in a panel, so long ones can scroll.
 */
import {
  Box,
  Dialog,
  GoodsCell,
  grids,
  HBox,
  Image,
  Label,
  Panel,
  Popup,
  PopupList,
  ProgressBar,
  RichText,
  SectionTitle,
  sinking,
  TextButton,
  TextRow,
  TopInsTips,
  VBox,
  View,
} from '../kit.tsx';
import { FinishedStamp, ShownPiece } from './FinishedStamp.tsx';

/**
 * Keeps the box and the bar in it equally wide, so the text centred in the box is also centred on
 * the bar. The preview strip starts 3 inside and is 24 high in a box of 30, which leaves a rim of
 * 3. It has no width here; code must set one, and beyond 474 it would cover the rim.
 */
const barWidth = 480;
/**
 * The height for which all places on the page are written, and also the one against which a higher
 * window is measured. Both uses need the same value, or the lower blocks would be shifted even in
 * a window of ordinary size. At 862 the materials begin at 482 as written and end at 842, 20 above
 * the edge. The limit text goes through the same helper, so it keeps its distance to the blocks.
 */
const pageHeight = 862;
/** What a high window has more is shared by the list of talents and the room below the materials. */
const belowTalents = (top: number) => sinking(top, 1 / 2, pageHeight);

/** The way to the next star: what it takes, and what the stars so far have brought. */
export const ForgeStarView = (
  <View width={636} height={pageHeight} top={0} bottom={0}>
    <SectionTitle text="装备升星" centerX={0} top={18} />
    <Label name="starTxt" style="name" centerX={0} top={72} />
    <HBox centerX={0} top={122} gap={12} align="center">
      <Label name="attNameTxt" fontSize={22} />
      <Label name="labAttr1" style="strong" />
      <Image name="jianTou" skin="common/arrow.png" size={28} />
      <Label name="labAttr2" style="strong" color="good" />
    </HBox>
    <Box name="barBox" centerX={0} top={164} width={barWidth} height={30}>
      <ProgressBar name="progressBar" width={barWidth} height={30} />
      <Image name="previewBar" skin="common/bar.png" sizeGrid={grids.bar} left={3} centerY={0} height={24} />
      <Label name="expTxt" style="picture" centerX={0} centerY={0} />
    </Box>

    <SectionTitle text="升星天赋" centerX={0} top={222} />
    <TextButton name="lookSkillBtn" size="small" width={90} height={44} label="全 部" right={0} top={218} />
    <RichText name="skillHtml" width={560} leading={8} align="center" centerX={0} top={278} />
    <Panel name="talentPanel" left={40} right={40} top={336} height={130}>
      <RichText name="allAttrHtml" width={540} leading={12} align="center" />
    </Panel>
    <Label name="tips" style="note" text="尚未激活任何天赋" centerX={0} top={344} />

    <FinishedStamp y={112} />
    <ShownPiece top={470} bottom={16} />
    <Box name="materialBox" left={0} right={0} {...belowTalents(482)} height={360}>
      <SectionTitle text="升星材料" centerX={0} top={0} />
      <TextButton name="selectBtn" size="small" width={90} height={44} label="筛 选" right={0} top={-4} />
      <Box name="costList" centerX={0} top={54} width={444} height={212} />
      <TextButton name="addCostBtn" label="自动添加" centerX={0} bottom={16} />
      <TextButton name="starBtn" tone="yellow" label="升 星" centerX={0} bottom={16} />
    </Box>
    <Box name="tupo" left={0} right={0} {...belowTalents(558)} height={280}>
      <SectionTitle text="突破材料" centerX={0} top={0} />
      <HBox centerX={0} top={60} gap={40}>
        <GoodsCell name="tuPoGoods" />
        <GoodsCell name="tuPoGoods2" />
      </HBox>
      <TextButton name="tuPoBtn" tone="yellow" label="突 破" centerX={0} bottom={16} />
    </Box>
    <Label name="limitTxt" style="strong" color="number" centerX={0} {...belowTalents(784)} />
  </View>
);

/** What of the bag goes into the star. */
export const ForgeStarDebrisDialog = (
  <Popup title="选择材料" height={980}>
    <PopupList name="listBox" bottom={160} empty="emptyTips" />
    <Label name="countTxt" centerX={0} bottom={120} />
    <TextButton name="selectBtn" tone="yellow" label="确 定" centerX={0} bottom={36} />
  </Popup>
);

/** What may go in by itself. */
export const ForgeStarSelectColorDialog = (
  <Popup title="筛 选" height={470}>
    <Label style="note" text="自动添加时，只使用勾选的材料" centerX={0} top={96} />
    <Box name="list" left={60} right={20} top={136} bottom={124} />
    <TextButton name="okBtn" tone="yellow" label="确 定" centerX={0} bottom={36} />
  </Popup>
);

/** Everything that the stars of a piece bring beside its attributes. */
export const ForgeStarSkillDialog = (
  <Popup title="武器天赋" height={460}>
    <Panel name="showBox" left={30} right={30} top={96} bottom={40}>
      <VBox name="talentBox" gap={10} />
    </Panel>
  </Popup>
);

/**
 * A plain row of text with nothing set here, so its look comes from the shared kit. The talent box
 * above is an empty column that puts 10 between whatever rows it is given.
 */
export const ForgeStarSkilltem = <TextRow />;

/** A piece has got another star. */
export const ForgeStarTipsDialog = (
  <Dialog width={720} height={780}>
    <TopInsTips name="topIns" height={690} />
    <GoodsCell name="oldItem" x={172} y={240} />
    <Image skin="common/arrow.png" size={48} centerX={0} y={264} />
    <GoodsCell name="newItem" x={452} y={240} />
    <HBox centerX={0} top={372} gap={48}>
      <Label name="labAttr1" style="picture" fontSize={22} />
      <Label name="labAttr2" style="picture" fontSize={22} />
    </HBox>
    <Panel name="panel" left={60} right={60} top={424} height={210}>
      <VBox name="talents" width={600} gap={12}>
        <RichText name="descTxt1" style="picture" width={600} leading={8} align="center" />
        <RichText name="descTxt2" style="picture" width={600} leading={8} align="center" />
      </VBox>
    </Panel>
  </Dialog>
);
