import { bootstrapApplication } from '@angular/platform-browser';
import { appConfig } from './app/app.config';
import { AppRoot } from './app/shell/app-root';
import { limitConnections } from './app/shell/limit-connections';

limitConnections();
bootstrapApplication(AppRoot, appConfig).catch((error) => console.error(error));
