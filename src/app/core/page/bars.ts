import { Component, inject, input } from '@angular/core';
import { IonAvatar, IonBadge, IonButton, IonLabel, IonMenuToggle, IonTabBar, IonTabButton } from '@ionic/angular';
import { Common } from '../common/common';
import { barItems } from '../navigation/bar-items';
import { Navigation } from '../navigation/navigation';
import { CountPipe } from '../ui/count.pipe';

/** The black bar over every signed-in page: its title, the way back, chats, reminders and the menu. */
@Component({
  selector: 'private-header-top-bar',
  imports: [CountPipe, IonAvatar, IonBadge, IonButton, IonMenuToggle],
  template: `TODO`,
})
export class PrivateHeaderTopBar {
  readonly page_title = input('');
}
