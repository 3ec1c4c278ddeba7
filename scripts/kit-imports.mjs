/*
 * Lint rule that reports value imports taken from the kit's index and, where it can, rewrites them
 * as one import per path. The package's own exports map, read once when the module loads, decides
 * whether a path exists. When one name has no path, the whole statement is reported without a
 * rewrite.
 */
import { readFileSync } from 'node:fs';

const kit = '@ionic/angular';
const { exports } = JSON.parse(readFileSync(new URL(`../node_modules/${kit}/package.json`, import.meta.url), 'utf8'));

function pathOf(name) {
  // IonButton becomes ion-button, looked up as ./ion-button; provideIonicAngular doesn't follow
  // this pattern and lives under provide.
  const path = name === 'provideIonicAngular' ? 'provide' : name.replace(/([a-z])(?=[A-Z])/g, '$1-').toLowerCase();
  return `./${path}` in exports ? `${kit}/${path}` : undefined;
}

/**
 * Has each part of the kit imported from its own path. A page that takes one from the kit's index
 * loads all that any page uses.
 */
export const kitImports = {
  meta: { fixable: 'code' },
  create(context) {
    const text = (node) => context.sourceCode.getText(node);
    return {
      ImportDeclaration(node) {
        const isType = ({ importKind }) => importKind === 'type';
        if (node.source.value !== kit || isType(node) || node.specifiers.every(isType)) {
          return;
        }
        // Types stay with the index. They are regrouped under one import type, so the inline word
        // type goes.
        const types = node.specifiers.filter(isType).map((part) => text(part).replace('type ', ''));
        const parts = node.specifiers.filter((part) => !isType(part));
        // A default or namespace import has no imported name and gives undefined, which rules out
        // the fix below.
        const paths = parts.map(({ imported }) => imported && pathOf(imported.name));
        context.report({
          node,
          message: `Import each part of ${kit} from its own path, as in '${kit}/ion-button'; --fix does it.`,
          fix: paths.includes(undefined)
            ? null
            : (fixer) =>
                fixer.replaceText(
                  node,
                  [
                    ...(types.length ? [`import type { ${types.join(', ')} } from '${kit}';`] : []),
                    ...parts.map((part, index) => `import { ${text(part)} } from '${paths[index]}';`),
                  ].join('\n'),
                ),
        });
      },
    };
  },
};
