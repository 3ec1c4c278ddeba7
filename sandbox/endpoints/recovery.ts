/*
 * Lets a guest set a new password with a code, or ask for a username. The request step notes the
 * address as waiting in this world. Confirming only checks the code, while completing checks it
 * again, writes the password and then drops the address. A second change therefore needs a new
 * request.
 */
import { guestArea, Refusal } from '../http/area';
import type { Data } from '../http/data';
import type { User } from '../shop/shop';
import type { World } from '../world';

/** There is no mailbox, so the message tells the code that an e-mail would bring. */
const code = '482913';

/** Addresses whose code has not been used yet. */
const waiting = new WeakMap<World, Set<string>>();

const addressIn = (data: Data): string => data.text('email').trim().toLowerCase();

function usersOf(data: Data, world: World): User[] {
  const users = world.users.filter(({ profile }) => profile.email === addressIn(data));
  if (!users.length) {
    throw new Refusal('There is no account with this email address.');
  }
  return users;
}

/**
 * The code alone is not enough: the same address must also have asked for it in this world.
 */
function checkCode(data: Data, world: World): void {
  if (data.text('token').trim() !== code || !waiting.get(world)?.has(addressIn(data))) {
    throw new Refusal('This verification token is not valid.');
  }
}

export const recovery = guestArea({
  forget_password_request: ({ data, world }) => {
    usersOf(data, world);
    // A first request finds no set, and new Set(undefined) is simply empty. Later ones keep the
    // addresses already waiting.
    waiting.set(world, new Set(waiting.get(world)).add(addressIn(data)));
    return { message: `We have sent you an email with the verification token ${code}.` };
  },

  forget_password_confirm: ({ data, world }) => {
    checkCode(data, world);
    return { message: 'Please create a new password.' };
  },

  forget_password_complete: ({ data, world }) => {
    checkCode(data, world);
    for (const user of usersOf(data, world)) {
      user.password = data.text('password');
    }
    waiting.get(world)?.delete(addressIn(data));
    return { message: 'Your password was changed.' };
  },

  get_lost_username: ({ data, world }) => {
    usersOf(data, world);
    return { message: 'We have sent you an email with your username.' };
  },
});
