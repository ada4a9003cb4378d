/*
 * Fills the general dialog for composing with gems: the preview and the request use the same kind,
 * so the exchange shown belongs to what is sent.
 */
import { given, type None } from '#core/EventData';
import { ComposeAllDialog } from '#modules/items/goods/ComposeAllDialog';
import { Composition, FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';

/** Composes all gems at once, or all of one kind. */
export class SymbolGemComposeDialog extends ComposeAllDialog {
  private kind!: number;

  protected override compose(): void {
    FamilySymbolDataCenter.instance.m_bingfu_compose_tos(Composition.All, { stone_kind: this.kind });
  }

  override onOpen(kind: number | None): void {
    // Opened without a kind, it uses 0, which covers all gems.
    this.kind = given(kind) ?? 0;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { costs, gains } = FamilySymbolDataCenter.instance.previewFor(this.kind);
    this.showExchange(costs, gains);
  }
}
