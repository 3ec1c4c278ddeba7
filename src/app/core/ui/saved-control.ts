import { Directive, inject, input, signal } from '@angular/core';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';

/**
 * A control whose value is saved at once: shows what is being saved, then what the record holds. The page may turn to
 * another record meanwhile, whose value has nothing to do with it.
 */
@Directive()
export abstract class SavedControl<Value> {
  /** What the record holds. */
  protected abstract readonly held: () => Value;
  /** Answers whether it was saved, and is held by the record. */
  readonly save = input.required<(value: Value) => Promise<unknown>>();
  private readonly common = inject(Common);
  private readonly saving = signal<{ value: Value; isHere: () => boolean } | null>(null);

  protected get shown(): Value {
    const saving = this.saving();
    return saving?.isHere() ? saving.value : this.held();
  }

  /** Answers whether it was saved; if not, a control that has changed by itself goes back to what is `shown`. */
  protected async choose(value: Value): Promise<boolean> {
    if (this.saving()?.isHere()) {
      return false;
    }
    const choice = { value, isHere: samePage(this.common) };
    this.saving.set(choice);
    const isSaved = !!(await this.save()(value));
    this.saving.update((latest) => (latest === choice ? null : latest));
    return isSaved;
  }
}
