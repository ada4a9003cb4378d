/*
 * Lays out the statistics popup of a fight: two name and result corners, two buttons to choose
 * between damage and healing, and two lists side by side with seven rows each. The fighter's row
 * comes from one template that is exported twice, plain for the left list and mirrored for the
 * right. Lists and rows take their size from the same constant, so they stay in step. The lists
 * start out empty here, and the rows are separate exports that have to be put into them.
 */
import { Box, Button, grids, Image, Label, ListArea, PaperPanel, Popup, RowGround, TextButton, View } from '../kit.tsx';

/**
 * Size of one row, used for the lists and the row itself. Two lists of 300 with margins of 34
 * leave a gap of 12 in the popup's 680. Seven rows of 92 make 644; the paper behind is 20 higher
 * and starts 10 earlier, so it shows 10 above and below.
 */
const item = { width: 300, height: 92 };
const rows = 7;

/** What both sides of a fight have done, fighter by fighter. */
export const FightStatisticsDialog = (
  <Popup width={680} height={950} title="战斗统计">
    <Label name="labName1" style="heading" x={100} y={106} width={170} />
    <Label name="labName2" style="heading" right={100} y={106} width={170} align="right" />
    <Image name="imgResult1" x={30} y={92} size={60} />
    <Image name="imgResult2" right={30} y={92} size={60} />
    <Label name="turntxt" centerX={0} y={132} />
    <TextButton name="btnHurt" label="伤 害" size="small" x={206} y={170} />
    <TextButton name="btnCure" label="治 疗" size="small" x={350} y={170} />
    <Button name="btnLeft" skin="common/img_left.png" size={30} x={150} y={180} />
    <Button name="btnRight" skin="common/img_right.png" size={30} right={150} y={180} />
    <PaperPanel left={24} right={24} y={232} height={rows * item.height + 20} />
    <ListArea name="boxLeft" x={34} y={242} width={item.width} height={rows * item.height} />
    <ListArea name="boxRight" right={34} y={242} width={item.width} height={rows * item.height} />
  </Popup>
);

/** A fighter with his bar, mirrored for the right side. */
const Item = ({ isRight = false }) => {
  // Measures from the outer edge of the row, so one number serves both sides: at(94) is left 94 on
  // the left and right 94 on the right. The head takes 12 to 82, which leaves 12 before the name.
  const at = (distance: number) => (isRight ? { right: distance } : { left: distance });
  // Shared by the box and its background. The moving part is 4 smaller each way, 180 by 12, and
  // sits 2 inside. On the right the box starts at 300 - 94 = 206 and is flipped around that point,
  // so it covers 206 down to 22, the mirror of 94 to 278, and fills away from the head.
  const bar = { width: 184, height: 16 };
  return (
    <View {...item}>
      <RowGround top={3} bottom={3} />
      <Box size={70} {...at(12)} centerY={0}>
        <Image name="bg" size={70} />
        <Image name="headImg" size={58} centerX={0} centerY={0} />
        <Image name="imgMvp" skin="fightStat/mvp.png" centerX={0} bottom={-6} />
      </Box>
      <Label name="labName" weight={700} {...at(94)} y={16} />
      <Box name="expProgressUI" {...bar} x={isRight ? item.width - 94 : 94} y={62} scaleX={isRight ? -1 : 1}>
        <Image part="bg" skin="common/bar_bg.png" sizeGrid={grids.bar} {...bar} />
        <Image part="bar" sizeGrid={grids.bar} x={2} y={2} width={bar.width - 4} height={bar.height - 4} />
      </Box>
      <Label name="labHurt" style="note" {...at(94)} y={40} />
    </View>
  );
};

/**
 * Takes the default side, the left one, with the head at the left edge.
 */
export const FightStatisticsItem = <Item />;
/**
 * The children have the same names as in the left row, so the same code can fill both.
 */
export const FightStatisticsRightItem = <Item isRight />;
