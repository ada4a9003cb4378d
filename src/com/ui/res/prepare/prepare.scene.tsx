import { Box, EventView, Image, Label, ListArea, PaperPanel, TextButton } from '../kit.tsx';

const Card = ({ virtue }: { virtue: number }) => (
  <Image
    name={`imgCard${virtue}`}
    skin={`res/ui/prepare/card${virtue}.png`}
    width={150}
    height={240}
    x={(virtue - 1) * 162}
  />
);

/** A light runs over the four virtues. */
export const PrepareSignView = (
  <EventView event="camp">
    <Box left={42} top={510} width={640} height={240}>
      <Card virtue={1} />
      <Card virtue={2} />
      <Card virtue={3} />
      <Card virtue={4} />
    </Box>
    <PaperPanel left={22} right={22} top={780} height={190} />
    <Label style="heading" text="签到奖励" centerX={0} top={798} />
    <Box name="boxReward" left={60} right={60} top={846} height={100} />
    <TextButton name="btn" tone="yellow" size="large" centerX={0} top={1020} />
  </EventView>
);

/** The altar, and what its scores bring. */
export const PrepareFeteView = (
  <EventView event="sacrifice">
    <Label name="txtScore" style="picture" centerX={0} top={498} />
    <TextButton name="btnRank" size="small" label="祭祀排行" right={30} top={212} />
    <TextButton name="btnLow" width={260} centerX={-150} top={540} />
    <TextButton name="btnSenior" tone="yellow" width={260} centerX={150} top={540} />
    <PaperPanel left={22} right={22} top={624} bottom={130} />
    <ListArea name="listBox" left={40} right={40} top={642} bottom={146} />
  </EventView>
);

/** Draws, with a rare reward of one's own choice. */
export const PrepareLotteryView = (
  <EventView event="wheel">
    <PaperPanel left={22} right={22} top={500} height={250} />
    <Box name="listBox" left={90} right={60} top={520} height={210} />
    <PaperPanel left={22} right={22} top={762} height={190} />
    <Label name="descTxt" style="strong" centerX={0} top={780} />
    <Box name="itemListBox" left={60} right={60} top={828} height={100} />
    <Label name="ticketTxt" style="picture" centerX={0} top={970} />
    <TextButton name="btn1" label="抽 1 次" centerX={-130} top={1020} />
    <TextButton name="btn5" tone="yellow" label="抽 5 次" centerX={130} top={1020} />
  </EventView>
);
