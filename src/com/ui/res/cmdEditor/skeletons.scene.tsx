/*
 * Lays out a browser for skeleton animations, a pop-up for a single one, and a view for map data.
 * The map view has the same top and bottom as `listArea` in the browser, so it can take that
 * area's place below the tabs. `btnChangeBg` belongs to `listArea` although its y of -70 lifts it
 * to the height of the tabs, so it disappears together with the list.
 */
import {
  Box,
  DropDown,
  EmptyTips,
  Field,
  growing,
  Label,
  ListArea,
  NightPanel,
  Page,
  Panel,
  Popup,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/**
 * Not the kit's `Choice`, which is an option of a radio group, but a drop-down of fixed size for
 * an action or a skin.
 */
const Choice = ({ name, x, y }: { name: string; x: number; y: number }) => (
  <DropDown name={name} width={150} height={50} x={x} y={y} />
);

/** Figures and effects by their kinds. */
export const SkEditorDialog = (
  <Page title="骨骼编辑器">
    <Box name="tabBox" left={14} right={14} top={100} height={116} />
    <Box name="listArea" left={0} right={0} top={228} bottom={24}>
      <Box name="actionPart" width={442} height={50} mouseThrough>
        <Label style="strong" text="动作" x={24} y={14} />
        <Choice name="actionBox" x={76} y={0} />
        <Label style="strong" text="皮肤" x={240} y={14} />
        <Choice name="skinBox" x={292} y={0} />
      </Box>
      <Field name="scaleTxt" prompt="缩放" align="center" place={{ x: 450, width: 76 }} />
      <TextButton name="btnLoop" size="small" label="关闭循环播放" width={168} right={18} y={3} />
      <TextButton name="btnChangeBg" size="small" label="换背景" right={22} y={-70} />
      <NightPanel left={22} right={22} top={68} bottom={0} />
      <ListArea name="listBox" left={34} right={34} top={80} bottom={12} />
      <EmptyTips name="emptyTips" text="没有资源" centerY={0} />
    </Box>
  </Page>
);

/**
 * Three in a row take 636 of the 652 that `listBox` has on a page 720 wide. `imgSp` has no size:
 * it is the point from which the figure is drawn, in the middle of the width and 32 above the
 * name.
 */
export const SkEditorActorItem = (
  <View width={212} height={300}>
    <RowGround name="imgBg" />
    <Box name="imgSp" x={106} y={230} />
    <Label name="lbName" style="strong" align="center" width={200} x={6} y={262} />
  </View>
);

/** One of them, large. */
export const SkEditorSingleAniDialog = (
  <Popup title="动画" width={680} height={1100}>
    <Label name="lbName" style="name" centerX={0} top={90} />
    <RowGround name="imgBg" left={30} right={30} top={132} bottom={508} />
    <Box name="imgSp" x={340} y={550} />
    <Field name="inputScale" prompt="缩放" align="center" place={{ x: 30, top: 600, width: 110 }} />
    <TextButton name="btnLoop" size="small" label="关闭循环播放" width={168} x={156} top={603} />
    <TextButton name="btnChangeBg" size="small" label="换背景" x={338} top={603} />
    <Box name="choices" left={30} right={30} top={666} height={50}>
      <Label style="strong" text="动作" y={14} />
      <Choice name="actionBox" x={56} y={0} />
      <Label style="strong" text="皮肤" x={240} y={14} />
      <Choice name="skinBox" x={296} y={0} />
    </Box>
    <Panel left={30} right={30} top={726} bottom={96}>
      <Label name="timeTxt" style="note" width={600} {...growing} />
    </Panel>
    <Field name="resNameTxt" prompt="资源名" place={{ left: 30, bottom: 34, width: 460 }} />
    <TextButton name="chaZhaoBtn" size="small" label="查 找" right={30} bottom={38} />
  </Popup>
);

/**
 * One of the buttons in the row above the text. They are 108 wide and 114 apart, so column 5 goes
 * from 592 to 700. That fills the width of 720; a further button would need a second row, and
 * `showTxt` would have to start lower.
 */
const about = (name: string, label: string, column: number) => (
  <TextButton name={name} size="small" width={108} label={label} x={22 + column * 114} y={70} />
);

/** What is known of a map. */
export const MapDataView = (
  <View width={720} left={0} right={0} top={228} bottom={24}>
    <Field name="idTxt" prompt="mapid" place={{ x: 22, width: 400 }} />
    <TextButton name="btnOk" size="small" label="加 载" x={440} y={3} />
    {about('btncitypos', '城市位置', 0)}
    {about('btnnear', '相邻城市', 1)}
    {about('btnmiwu', '迷雾格子', 2)}
    {about('btncity', '城市格子', 3)}
    {about('effectpos', '特效位置', 4)}
    {about('testroad', '寻路测试', 5)}
    <Field name="showTxt" lines place={{ left: 22, right: 22, top: 136, bottom: 0 }} />
  </View>
);
