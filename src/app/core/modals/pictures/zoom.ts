/*
 * Builds the opening and closing motion of a modal: the backdrop fades in while the content grows
 * from nothing to full size.
 */
import { createAnimation, type Animation } from '@ionic/core/components';

/** Pictures grow out of the middle of the screen. */
export function enterAnimation(modal: HTMLElement): Animation {
  // Ionic keeps the backdrop and wrapper in the shadow root, if the modal has one.
  const root = modal.shadowRoot ?? modal;
  return createAnimation()
    .addElement(modal)
    .easing('ease-out')
    .duration(500)
    .addAnimation([
      createAnimation()
        .addElement(root.querySelector('ion-backdrop')!)
        .fromTo('opacity', '0.01', 'var(--backdrop-opacity)'),
      createAnimation()
        .addElement(root.querySelector('.modal-wrapper')!)
        .keyframes([
          { offset: 0, opacity: '0', transform: 'scale(0)' },
          { offset: 1, opacity: '0.99', transform: 'scale(1)' },
        ]),
    ]);
}

/**
 * The same motion played backwards, so a change to the entrance changes the exit, too.
 */
export const leaveAnimation = (modal: HTMLElement): Animation => enterAnimation(modal).direction('reverse');
