/*
 * Lays out the main page of a legion, a comparison of two building levels, and a form for its
 * leaders. On the page the upper sheet is placed from the top and the war sheet and buttons from
 * the bottom, so a change of screen height falls between them. A war button gets a line beneath it
 * only if a name for that line is given, which btnDaYing does without. In the form the boxes and
 * the join settings lie over one another and none starts hidden, so the code that opens it must
 * hide all but one.
 */
import {
  Box,
  Button,
  Cost,
  Field,
  growing,
  HBox,
  Image,
  Label,
  Page,
  Panel,
  PaperBox,
  PaperPanel,
  Popup,
  ProgressBar,
  RichText,
  SectionTitle,
  Stamp,
  sinking,
  TextButton,
} from '../kit.tsx';
import { JoinSettings } from './JoinSettings.tsx';

/** What the legion does in the national war: a picture, and how that stands. */
const WarButton = ({ name, state, children }: { name: string; state?: string; children?: unknown }) => (
  <Button name={name} skin={`family/${name}.png`} size={120}>
    {state ? <Label name={state} style="note" centerX={0} top={124} /> : null}
    {children}
  </Button>
);

/** The home of a legion: who it is, what it has to say, how it stands in the war, and what its leaders can change. */
export const FamilyHallPanel = (
  <Page title="军团大厅">
    <Box left={0} right={0} {...sinking(120, 1 / 3)} height={400} mouseThrough>
      <PaperPanel left={22} right={22} top={0} height={400} />
      <Image skin="family/flag.png" size={132} left={48} top={28} />
      <Label
        name="txtFlagName"
        style="picture"
        fontSize={34}
        align="center"
        left={84}
        top={50}
        width={80}
        mouseEnabled
      />
      <Label name="nameTxt" style="heading" left={212} top={30} maxWidth={280} />
      <Button name="btnEditName" skin="family/edit.png" size={44} left={500} top={22} />
      <Label name="levelTxt" style="strong" left={212} top={76} />
      <ProgressBar name="expBar" left={300} top={78} width={340} />
      <Label name="ownerTxt" left={212} top={120} maxWidth={240} />
      <Label name="membersTxt" left={460} top={120} />
      <Label name="contribTxt" left={212} top={156} maxWidth={240} />
      <Label name="powerTxt" left={460} top={156} />
      <SectionTitle text="军团宣言" left={140} top={192} />
      <Panel left={60} right={60} top={244} height={136}>
        <Label name="noticeTxt" {...growing} width={580} wordWrap leading={6} />
      </Panel>
      <Button name="btnEditNotice" skin="family/edit.png" size={44} right={48} top={190} />
    </Box>

    <PaperPanel left={22} right={22} bottom={218} height={248} />
    <SectionTitle text="国战" left={140} bottom={408} />
    <HBox left={66} bottom={246} height={150} gap={36}>
      <WarButton name="btnLingDi" state="citiesTxt" />
      <WarButton name="btnXuanZhan" state="ralliesTxt" />
      <WarButton name="btnGuanZhi" state="postTxt">
        <Image name="postImg" size={44} right={-4} top={-4} />
      </WarButton>
      <WarButton name="btnDaYing" />
    </HBox>

    <TextButton name="btnQuit" tone="red" width={200} label="退出军团" left={36} bottom={130} />
    <TextButton name="btnLevelUp" width={200} label="军团升级" centerX={0} bottom={130} />
    <TextButton name="btnMember" tone="yellow" width={200} label="军团成员" right={36} bottom={130} />
  </Page>
);

/**
 * One of two sheets that stand side by side. The name goes to the text inside and not to the
 * sheet, so currentTxt and nextTxt are what the code fills, while the heading is fixed. The first
 * sheet runs from 34 to 314 and the second from 326 to 606, which leaves a gap of 12. The stamp
 * maxImg is centred on the second one: 396 + 140 / 2 = 466, the same as 326 + 280 / 2. If the
 * width or the left edge changes here, the stamp has to move as well. Both sheets end at 426, 18
 * above the cost.
 */
const Column = ({ name, text, left }: { name: string; text: string; left: number }) => (
  <PaperBox left={left} top={96} width={280} height={330}>
    <Label style="heading" text={text} centerX={0} top={18} />
    <RichText name={name} left={24} top={60} width={240} />
  </PaperBox>
);

/** What the next level of a building brings. */
export const FamilyBuildLevelUpDialog = (
  <Popup title="建筑升级" height={622}>
    <Column name="currentTxt" text="当前等级" left={34} />
    <Column name="nextTxt" text="下一等级" left={326} />
    <Stamp name="maxImg" skin="family/max_level.png" width={140} left={396} top={218} />
    <RichText name="costTxt" left={40} top={444} width={560} />
    <TextButton name="btnLevelUp" tone="yellow" label="升 级" centerX={0} bottom={28} />
  </Popup>
);

/** A form for the leaders: one of the boxes shows. */
export const FamilyAlertDialog = (
  <Popup title="军 团" height={430}>
    <Box name="nameBox" left={30} right={30} top={110} height={200}>
      <Field name="nameInput" prompt="请输入军团名称" place={{ left: 60, right: 60, top: 20 }} />
      <Cost name="nameCost" centerX={0} top={116} />
    </Box>
    <Box name="flagBox" left={30} right={30} top={110} height={200}>
      <Field name="flagInput" prompt="请输入军团旗号" align="center" place={{ left: 180, right: 180, top: 20 }} />
      <Cost name="flagCost" centerX={0} top={116} />
    </Box>
    <Box name="noticeBox" left={30} right={30} top={100} height={210}>
      <Field name="noticeInput" prompt="请输入军团宣言" lines place={{ left: 6, right: 6, top: 0, height: 210 }} />
    </Box>
    <PaperBox name="recruitBox" left={30} right={30} top={110} height={190}>
      <RichText name="recruitTxt" left={30} right={30} width={520} centerY={0} />
    </PaperBox>
    <JoinSettings name="settings" left={22} top={106} />
    <TextButton name="btnCancel" label="取 消" left={96} bottom={28} />
    <TextButton name="btnOk" tone="yellow" label="确 认" right={96} bottom={28} />
  </Popup>
);
