import { Component } from '@angular/core';
import { PointsPage, pointsParts } from '../../points/points-page';
import { rewardLines, rewards, type RewardEntry } from '../rewards';

/** The stars that a person has, how many the next reward takes, and what became of earlier ones. */
@Component({
  selector: 'app-cust-subs-rewards',
  imports: [pointsParts],
  templateUrl: '../../points/points-page.html',
})
export class CustSubsRewardsPage extends PointsPage<RewardEntry> {
  protected override programOf() {
    return rewards;
  }

  protected readonly lines = rewardLines;
}
