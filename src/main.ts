import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app/app.config';
import { AppRoot } from './app/shell/app-root';
import { limitConnections } from './app/shell/limit-connections';

limitConnections();
if (window.top === window) {
  bootstrapApplication(AppRoot, appConfig).catch((error) => console.error(error));
} else {
  // The page around it could lay something else over the app, and have the user tap there unseen.
  const link = Object.assign(document.createElement('a'), { href: location.pathname, target: '_blank', textContent: 'Open Trellisor' });
  document.querySelector('.splash')?.replaceChildren("Trellisor doesn't work inside another page.", link);
}
