import { DestroyRef, inject } from '@angular/core';
import { Api } from '../api/api';
import { RecordLoader, type RecordSource } from './record-loader';

/** A record that a modal has as a field, and that ends with it. */
export function ownRecord<T>(source: RecordSource<T>): RecordLoader<T> {
  const record = new RecordLoader<T>(inject(Api), source);
  inject(DestroyRef).onDestroy(() => record.leave());
  return record;
}
