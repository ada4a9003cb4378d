/*
 * Lays out star charts: the chart page with its tabs and points, popups that explain them, and an
 * editor for the positions of points. The chart page and the editor both put the chart into a
 * centred box of 720 by 1280, so positions inside it do not shift with the height of the screen.
 * On the chart page `bgView` and `centerBox` get no position here, while the editor fixes `bgView`
 * at 40, 290. In `XingTuPointDescDialog`, `imgActived` and `notActBox` share the lower part of the
 * popup, so they are meant for different states of a point.
 */
import {
  Amount,
  Box,
  ChosenFrame,
  Costs,
  Field,
  fill,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Page,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  TextButton,
  View,
} from '../kit.tsx';

/** A star chart before the night sky. It stays in the middle of tall screens, where the sky has its rings. */
export const XingTuDialog = (
  <Page title="星 图">
    <Box width={720} height={1280} centerX={0} centerY={0} mouseThrough>
      <Image name="bgView" size={640} mouseThrough />
      <Box name="centerBox" size={160}>
        <Image skin="xingTu/center.png" size={160} />
        <Label style="picture" fontSize={18} text="星图值" centerX={0} top={44} />
        <Label name="centerTxt" style="picture" fontSize={28} weight={800} color="gold" centerX={0} top={70} />
        <Label style="picture" fontSize={18} text="查看属性" centerX={0} top={110} />
      </Box>
    </Box>
    <Amount icon="scoreIcon" amount="scoreTxt" size={48} style="picture" fontSize={22} left={24} top={110} gap={8} />
    <TextButton name="btnTest" size="small" label="编辑" right={160} top={108} />
    <TextButton name="btnTest2" size="small" label="修改位置" right={160} top={164} />
    <TextButton name="btnReset" size="small" label="重 置" right={22} top={108} />
    <RichText name="lockHtml" style="picture" width={600} align="center" centerX={0} bottom={190} />
    <Box name="tabBox" left={20} right={20} bottom={40} height={130} />
  </Page>
);

/**
 * As high as the `tabBox` of `XingTuDialog`, 130. The chosen frame reaches 4 beyond each edge and
 * so measures 158 by 138; a container that clips at 130 would cut it. On a page 720 wide `tabBox`
 * has 680: four tabs need 600, a fifth would bring them to 750.
 */
export const XingTuTabItem = (
  <View width={150} height={130}>
    <NightPanel {...fill} />
    <Image name="titleImg" centerX={0} centerY={0} />
    <Image name="lockImg" skin="common/city_lock.png" size={36} centerX={0} bottom={8} />
    <ChosenFrame name="imgSelect" left={-4} right={-4} top={-4} bottom={-4} visible={false} />
  </View>
);

/**
 * The star is not in the middle of the view. `img` covers 18 to 82 across and 0 to 64 down, so its
 * centre is at 50, 32, while that of the view is at 50, 45; code that places a point by its star
 * must allow for these 13. `attrBox` starts at 60 and overlaps the foot of the star by 4.
 */
export const XingTuPoint = (
  <View width={100} height={90}>
    <Image name="img" size={64} centerX={0} top={0} />
    <NightBox name="attrBox" width={76} height={30} centerX={0} top={60}>
      <Label name="txtAttr" style="night" fontSize={18} centerX={0} centerY={0} />
    </NightBox>
  </View>
);

/** What lit points give. */
export const XingTuDescDialog = (
  <Popup title="星图详情" height={640}>
    <Box name="tabBox" left={40} top={100} width={400} height={60} />
    <PaperPanel left={30} right={30} top={156} bottom={90} />
    <ListArea name="descBox" left={54} right={54} top={190} bottom={120} />
    <RichText name="emptyTxt" style="body" width={500} align="center" centerX={0} top={320} />
    <RichText name="htmlScore" style="strong" width={500} align="center" centerX={0} bottom={44} />
  </Popup>
);

/** What a point gives, and the way to light it. */
export const XingTuPointDescDialog = (
  <Popup title="" height={650}>
    <PaperPanel left={30} right={30} top={104} height={290} />
    <Panel left={60} right={50} top={120} height={258}>
      <RichText name="descHtml" style="body" fontSize={22} width={520} leading={12} top={10} wordWrap />
    </Panel>
    <Image name="imgActived" skin="common/activated.png" centerX={0} bottom={90} />
    <Box name="notActBox" left={0} right={0} top={406} bottom={0}>
      <Costs names={['cost1', 'cost2']} centerX={0} top={6} gap={20} />
      <TextButton name="btnAct" tone="yellow" size="large" centerX={0} top={74} />
      <Label name="txtOneKeyDesc" style="note" text="同时激活所有前置星位" centerX={0} top={166} />
    </Box>
  </Popup>
);

/**
 * The fragment adds no box of its own, so `x` counts from the left edge of the parent that holds
 * the fields. With `x` 150 the label stands at 150 and the field covers 176 to 280, which leaves
 * 20 before the next label at 300. Steps of less than 130 would make neighbours overlap.
 */
const NumberField = ({ name, label, x }: { name: string; label: string; x: number }) => (
  <>
    <Label style="picture" text={label} x={x} top={16} />
    <Field name={name} place={{ x: x + 26, top: 2, width: 104 }} />
  </>
);

/** For those who make the charts: where the points of one stand. */
export const XingTuTestEditorDialog = (
  <Page title="星图编辑">
    <Box width={720} height={1280} centerX={0} centerY={0} mouseThrough>
      <Image name="bgView" size={640} x={40} y={290} />
    </Box>
    <Box left={22} right={22} bottom={110} height={60}>
      <NumberField name="input_id" label="id" x={0} />
      <NumberField name="input_x" label="x" x={150} />
      <NumberField name="input_y" label="y" x={300} />
      <NumberField name="input_type" label="种" x={450} />
    </Box>
    <HBox centerX={0} bottom={30} gap={16}>
      <TextButton name="btnAdd" size="small" label="增加" />
      <TextButton name="btnDel" size="small" label="删除" />
      <TextButton name="btnPrint" size="small" tone="yellow" label="打印" />
    </HBox>
  </Page>
);
