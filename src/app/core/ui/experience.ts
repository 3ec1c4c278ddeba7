/** How a customer has found his visit, by what he says at check-out. */
export const experience: Record<string, { icon: string; text: string } | undefined> = {
  below: { icon: 'far fa-frown', text: 'Below Expectations' },
  met: { icon: 'far fa-meh', text: 'Met Expectations' },
  exceeded: { icon: 'far fa-smile', text: 'Exceeded Expectations' },
};
