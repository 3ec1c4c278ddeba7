import { routes } from './routes';
import { linkWords } from './shell/link-words';

it('has a word for every page, which brings it back when its tab is reloaded', () => {
  const pages = routes.map(({ path }) => path!).filter((path) => !(path in linkWords));
  // The dashboard comes without one, and the others lead nowhere else.
  expect(pages).toEqual(['loading', 'app-issue', 'dashboard', 'workbench', '**']);
});
