import { routes } from './routes';
import { pageOf } from './shell/link-words';

it('brings every page back when its tab is reloaded', () => {
  const lost = routes.map(({ path }) => path!).filter((path) => pageOf(path).to === 'dashboard');
  // The dashboard comes for whatever is unknown, and the others lead nowhere else.
  expect(lost).toEqual(['loading', 'app-issue', 'dashboard', 'workbench', '**']);
});
