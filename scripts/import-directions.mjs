import { dirname, join, relative, sep } from 'node:path';

const app = join(import.meta.dirname, '../src/app');
const vendors = /^(@capacitor\/|@capgo\/|@capawesome-team\/|capacitor-|@twilio\/|web-push-notifications|pushwoosh)/;
const adapters = ['core/live/', 'core/device/'];

/** The first folder below src/app: core, shell or an area; empty for the files beside them. */
const roomOf = (path) => (path.includes('/') ? path.split('/')[0] : '');

/** Says what is wrong with an import, if anything is. Both files are given from src/app on. */
function fault(file, source, isType) {
  if (vendors.test(source)) {
    return adapters.some((folder) => file.startsWith(folder))
      ? undefined
      : 'Only core/live and core/device know the packages of vendors and of the device.';
  }
  const from = roomOf(file);
  const target = join(dirname(file), source).replaceAll(sep, '/');
  const to = roomOf(target);
  if (!source.startsWith('.') || target.startsWith('..') || !from || to === from || to === 'core') {
    return undefined;
  }
  if (from === 'core') {
    // An area's slice of the shared state holds the area's records.
    return isType && file.startsWith('core/common/state/') ? undefined : 'core knows neither the shell nor an area.';
  }
  return to !== 'shell' && target === `${to}/open`
    ? undefined
    : 'Areas and shell reach an area by route or through its open.ts, and nobody reaches the shell.';
}

/** Keeps imports pointing one way, also those on demand. */
export const importDirections = {
  create(context) {
    const file = relative(app, context.filename).replaceAll(sep, '/');
    const check = ({ source, importKind }) => {
      const message = typeof source?.value === 'string' && fault(file, source.value, importKind === 'type');
      if (message) {
        context.report({ node: source, message });
      }
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};
