import { Box, Check, embedded, HelpButton, Hills, Image, Label, Page, PaperPanel, TextButton, VBox } from '../kit.tsx';

const WeaponPlace = embedded('LineUpWeapon');
const Gains = embedded('LineUpGains');
const Ahead = embedded('LineUpAhead');

const numerals = ['一', '二', '三', '四', '五', '六'];
const rows = [256, 412, 568];
/** As on the battle ground: the first three places stand in front, the others behind them. */
const columns = { front: 456, back: 264 };

/** The ground of a place; a hero's card stands on its lower middle. */
export const Place = ({ name, x, y, numeral = '' }: { name: string; x: number; y: number; numeral?: string }) => (
  <Box name={name} width={150} height={130} anchorX={0.5} anchorY={1} x={x} y={y}>
    <Image skin="lineup/place.png" centerX={0} bottom={4} />
    <Label style="picture" text={numeral} centerX={0} bottom={20} alpha={0.7} />
  </Box>
);

/** The ground of the places, which keeps to them, however high the screen is. */
export const field = { skin: 'res/ui/lineup/field.jpg', y: -160, zOrder: -1 };

/** Tells the row in front from the one behind. */
export const Ranks = () => <Image skin="lineup/ranks.png" x={145} y={452} />;

/** The places of a line-up, under the title bar. */
export const Field = () => (
  <>
    {numerals.map((numeral, at) => (
      <Place name={`pos_${at}`} x={at < 3 ? columns.front : columns.back} y={rows[at % 3]} numeral={numeral} />
    ))}
  </>
);

/** The sheet below the field reaches to the foot of the screen. Its hills end where buttons begin. */
export const FieldSheet = ({ top = 648, actions = 12 }) => (
  <PaperPanel left={0} right={0} top={top} bottom={0}>
    <Hills bottom={actions} />
  </PaperPanel>
);

/** Where players arrange their heroes for a fight: the field above, the heroes to choose from below. */
export const LineUpPanel = (
  <Page title="布 阵" land={field}>
    <HelpButton page={44} right={16} top={14} />
    <Ranks />
    <Field />
    <Image name="imgPosSelected" skin="fight/tar_3.png" anchorX={0.5} anchorY={1} visible={false} />
    <Gains name="gains" left={10} top={250} />
    <WeaponPlace name="equip1" right={14} top={250} />
    <TextButton name="btnWeapon" size="small" width={100} label="神 兵" right={12} top={384} />
    <VBox name="powerBox" right={12} top={456} width={112} align="center" gap={2} mouseEnabled={false}>
      <Label style="picture" fontSize={20} text="战力" />
      <Label name="powerTxt" style="picture" fontSize={28} weight={800} color="gold" />
      <Label name="powerChangeTxt" style="picture" fontSize={20} />
    </VBox>
    <FieldSheet actions={112} />
    <Label name="hintTxt" style="picture" leading={2} right={22} top={594} />
    <Box name="listBox" left={22} right={22} top={590} bottom={112} />
    <Ahead name="adviceBox" left={22} right={22} bottom={100} visible={false} />
    <Box name="actionBox" left={36} right={36} bottom={24} height={64}>
      <TextButton name="btnAutoSelect" label="一键上阵" left={0} />
      <Label name="absentTxt" style="note" centerX={0} centerY={0} mouseEnabled={false} />
      <Check name="checkSkipFight" label="跳过战斗" centerX={0} centerY={0} visible={false} />
      <TextButton name="btnOk" tone="yellow" label="保 存" right={0} />
      <Box name="boxSkipTips" width={216} height={24} centerX={0} top={52} mouseEnabled={false} visible={false}>
        <Label style="note" text="勾选后立见胜负" centerX={0} centerY={0} />
      </Box>
    </Box>
    <Box name="typeBox" left={22} right={22} bottom={18} height={56} visible={false} />
  </Page>
);
