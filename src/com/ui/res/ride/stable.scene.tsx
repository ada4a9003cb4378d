/*
 * Lays out the stable's upgrade page, the training page and the two popups that start or speed up
 * a training. Both pages draw the paper and the named content box as siblings of equal size, so
 * the content can be hidden while the paper stays. Chances gives the present and the next level
 * the same five line names, told apart by the list that holds them, nowshow or nextshow.
 */
import {
  Box,
  Check,
  Cost,
  Costs,
  CountPicker,
  embedded,
  GoodsCell,
  Image,
  Label,
  NightBox,
  Page,
  PaperPanel,
  Popup,
  ProgressBar,
  SectionTitle,
  TextButton,
  VBox,
} from '../kit.tsx';

/** The chances of each quality at a level of the stable, and how long a mount takes there. */
const Chances = ({ name, title, left }: { name: string; title: string; left: number }) => (
  <Box width={290} height={250} top={24} left={left}>
    <SectionTitle text={title} width={290} top={0} />
    <VBox name={name} left={28} top={54} gap={12}>
      {['att1', 'att2', 'att3', 'att4', 'usetime'].map((line) => (
        <Label part={line} fontSize={20} weight={700} />
      ))}
    </VBox>
  </Box>
);

/**
 * The two pages share these names for their costs; the popups name a single cost silverExpend1 as
 * well, so one way of filling can serve them all.
 */
const prices = ['silverExpend1', 'silverExpend2'];
/**
 * Spread into paper and content alike. The training page sets height again after the spread, and
 * the later value wins: 320 in place of 440.
 */
const panel = { left: 22, right: 22, bottom: 132, height: 440 };

/** The stable, and what its next level would bring. */
export const RideStableDialog = (
  <Page title="马 厩">
    <NightBox width={96} height={196} left={36} top={116}>
      <Label name="desc" style="picture" fontSize={28} leading={10} align="center" centerX={0} centerY={0} />
    </NightBox>
    <PaperPanel {...panel} mouseEnabled />
    <Box name="infoBox" {...panel}>
      <Chances name="nowshow" title="当前等级" left={32} />
      <Chances name="nextshow" title="下一等级" left={354} />
      <Image name="maxImg" skin="common/max_lv.png" right={100} top={110} visible={false} />
      <Costs names={prices} centerX={0} bottom={112} gap={32} />
      <TextButton name="updateBtn" tone="yellow" size="large" label="升 级" centerX={0} bottom={20} />
    </Box>
  </Page>
);

/**
 * The offers stand at 132 + 336 = 468 from the bottom, 16 above the top of the training panel at
 * 132 + 320 = 452. A new panel height needs a new 336.
 */
const Offer = embedded('GoodsPathButtonItem', { width: 128, height: 156 });

/** Mounts in training, or the way to begin with it. */
export const RideTrainDialog = (
  <Page title="驯 养">
    <TextButton name="yulan" size="small" label="坐骑预览" right={22} top={108} />
    <PaperPanel {...panel} height={320} mouseEnabled />
    <Box name="boxInfo" {...panel} height={320}>
      <Label name="tipstxt" style="heading" left={60} right={60} top={30} />
      <Box name="doingBox" left={60} right={60} top={84} height={40}>
        <ProgressBar name="timeBar" width={556} height={32} centerX={0} centerY={0} />
      </Box>
      <Costs names={prices} centerX={0} bottom={124} gap={32} />
      <TextButton name="updateBtn" tone="yellow" size="large" centerX={0} bottom={28} />
    </Box>
    <Offer name="gift" left={30} bottom={panel.bottom + 336} />
    <Offer name="grain" right={30} bottom={panel.bottom + 336} />
  </Page>
);

/**
 * A fragment adds no box, so both buttons are placed directly against the popup that uses them.
 */
const Buttons = () => (
  <>
    <TextButton name="btnCanel" label="取 消" x={112} bottom={64} />
    <TextButton name="btnOk" tone="yellow" label="确 认" x={352} bottom={64} />
  </>
);

/** How many mounts to train at once. */
export const RideTrainChooseDialog = (
  <Popup title="驯 养" height={560}>
    <GoodsCell name="goodItem" centerX={0} top={104} />
    <Label name="cost" style="strong" centerX={0} top={214} />
    <CountPicker name="countBox" centerX={0} top={268} />
    <Cost name="silverExpend1" centerX={0} top={346} />
    <Buttons />
  </Popup>
);

/** What ends a training at once: items or gold. */
export const RideTrainSpeedDialog = (
  <Popup title="加 速" height={520}>
    <Label name="trainnum" style="heading" centerX={0} top={108} />
    <Label name="traintime" style="strong" centerX={0} top={152} />
    <Check name="selectBox1" label="使用道具" left={150} top={216} />
    <Check name="selectBox2" label="使用元宝" left={370} top={216} />
    <Cost name="silverExpend1" centerX={0} top={290} />
    <Buttons />
  </Popup>
);
