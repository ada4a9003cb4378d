import { ListArea, Page, PaperPanel } from '../kit.tsx';

/** Everything that the player owns, page by page. */
export const Bag = (
  <Page title="背 包" head="bag">
    <PaperPanel left={22} right={22} top={176} bottom={130} />
    {/* Red points reach beyond the last column. */}
    <ListArea name="goodBox" left={42} right={30} top={204} bottom={158} />
  </Page>
);
