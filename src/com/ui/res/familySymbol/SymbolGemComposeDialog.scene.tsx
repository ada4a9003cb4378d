import { Image, ListArea, Popup, SectionTitle, TextButton } from '../kit.tsx';

/** What is used up, and what becomes of it. */
export const SymbolGemComposeDialog = (
  <Popup title="一键合成" height={860} closable={false}>
    <SectionTitle text="消 耗" centerX={0} top={92} />
    <ListArea name="boxCost" left={74} right={74} top={142} height={216} />
    <Image skin="common/arrow.png" size={48} centerX={0} top={372} />
    <SectionTitle text="获 得" centerX={0} top={432} />
    <ListArea name="boxGet" left={74} right={74} top={482} height={216} />
    <TextButton name="btnCancel" label="取 消" x={112} bottom={48} />
    <TextButton name="btnSure" tone="yellow" label="确 认" x={352} bottom={48} />
  </Popup>
);
