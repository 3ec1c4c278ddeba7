/*
 * Runs `OpenThread` against a server and a chat client that live in memory, on a fake clock. Both
 * read the same `Thread` objects: `say` stores a message and sends it over the line, while a push
 * onto `said` alone makes one that only a loaded page can bring. `hold` delays the answers of an
 * endpoint, and `sends` decides what becomes of a posted message. Threads are made anew before
 * each test, but `server` and the client are shared, so a test that changes them has to put them
 * back.
 */
import { EnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Api } from '../../core/api/api';
import { ApplicationStorage } from '../../core/common/application-storage';
import { memoryStorage } from '../../core/common/application-storage.fake';
import { Adapters } from '../../core/live/adapters.token';
import { ChatClients } from '../../core/live/chat-clients';
import { Emitter } from '../../core/live/sandbox/emitter';
import { Overlays } from '../../core/overlays/overlays';
import { textThreads } from '../threads/thread-kinds';
import type { ChatEntry } from './entry';
import { OpenThread } from './open-thread';

/**
 * Each thread starts with five messages, so the first page shows the last three and leaves two for
 * the next.
 */
const pageSize = 3;

/** A thread as the server has it, and everybody who listens to its conversation. */
class Thread extends Emitter {
  readonly said: ChatEntry[] = [];
  status = 'joined';
  typing = async () => undefined;

  /**
   * The id is the position in `said`. `more` comes last and can replace any of these fields.
   */
  say(note: string, more: object = {}): void {
    const id = `${this.said.length}`;
    const entry = { unique_id: id, sms_record_id: id, date_time: id, note, is_customer_reply: true, ...more };
    this.said.push(entry);
    // Stored first, then sent out, so a listener that loads a page at once finds the message
    // there. The text is repeated as `message` because `readMessage` takes the note from that.
    this.emit('messageAdded', { attributes: { ...entry, message: note } });
  }

  /**
   * With `all`, the answer reaches from the latest entry through the asked page: page 2 gives up
   * to six entries instead of the fourth to the sixth.
   */
  page(number: number, all: boolean): object {
    const latestFirst = [...this.said].reverse();
    return {
      thread_log_history_list: latestFirst.slice(all ? 0 : (number - 1) * pageSize, number * pageSize),
      is_more_thread_log: latestFirst.length > number * pageSize,
      next_page: number + 1,
    };
  }
}

describe('OpenThread', () => {
  const threads: Record<string, Thread> = {};
  const client = Object.assign(new Emitter(), {
    connectionState: 'connected',
    updateToken: async () => undefined,
    shutdown: async () => undefined,
    getConversationBySid: vi.fn(async (sid: string) => threads[sid]),
  });
  const told = vi.fn();
  /** How the user answers. */
  const questions: boolean[] = [];
  // A question that resolves to null counts as a no and uses up no prepared answer. What is left
  // in `questions` therefore shows whether the user was asked.
  const ask = async (question: Promise<object | null>) => !!(await question) && !!questions.shift();
  const waitFor = (answer: () => Promise<unknown>) => answer();
  /** Holds the answers of an endpoint back until it is called. */
  const held = new Map<string, Promise<void>>();
  // Requests that already wait keep their promise, even when the endpoint is taken out of `held`;
  // later ones are then answered at once. The returned function does both: it opens the endpoint
  // and lets the waiting answers through.
  const hold = (endpoint: string) => {
    let go!: () => void;
    held.set(endpoint, new Promise((resolve) => (go = resolve)));
    return async () => {
      held.delete(endpoint);
      go();
      await settled();
    };
  };
  // Long enough for pending answers to arrive, and far below the 3500 ms after which `LiveLine`
  // asks again, so no retry slips in.
  const settled = () => vi.advanceTimersByTimeAsync(60);

  const server: Record<string, (body: { chat_id: string; [name: string]: unknown }) => object | null> = {
    // The conversation has the id of the chat, so the server and the client find the same thread
    // under one key.
    get_single_chat_details: ({ chat_id }) => ({ single_chat_details: { chat_id, channel_id: chat_id, status: '1' } }),
    get_phone_thread_log_history: ({ chat_id, page, is_background_load }) => threads[chat_id].page(Number(page), !!is_background_load),
  };
  /** The answer is that of the moment when the request came. */
  const request = vi.fn(async (endpoint: string, body: { chat_id: string }) => {
    const reply = server[endpoint](body);
    await held.get(endpoint);
    // A null stays null and plays the part of a request that failed.
    return reply && { status: 'success', ...reply };
  });
  let sends: (body: { chat_id: string; chat_message: string; random_id_for_msg: string }) => object = () => ({ status: 'success' });
  const post = vi.fn(async (endpoint: string, { post_data }: { post_data: Parameters<typeof sends>[0] }) => {
    // Runs before the wait, so an echo can come while the answer is still held back. If it throws,
    // the post is rejected like one whose connection broke.
    const reply = sends(post_data);
    await held.get(endpoint);
    return reply;
  });

  const open = async (chat_id: string): Promise<OpenThread> => {
    // The injection context lets the class call `inject` although no component creates it. `enter`
    // is not awaited: with an answer held back it might not end before the test goes on.
    const thread = runInInjectionContext(TestBed.inject(EnvironmentInjector), () => new OpenThread(textThreads, chat_id, { whose: () => chat_id }));
    void thread.enter();
    await settled();
    return thread;
  };
  // An unsent message gets a "!" at its end: "hello?!" is the note "hello?" that was not sent.
  const shown = (thread: OpenThread) => thread.entries().map(({ note, is_unsent }) => note + (is_unsent ? '!' : ''));
  const message = (chat_message: string) => ({ chat_message, media_files: [] });
  // The random id goes back with the echo, so that the row already shown can be recognised in it.
  const echo = ({ chat_id, chat_message, random_id_for_msg }: Parameters<typeof sends>[0]) =>
    threads[chat_id].say(chat_message, { is_staff_reply: true, random_id_for_msg });

  beforeEach(async () => {
    vi.useFakeTimers();
    // Forgets the recorded calls but keeps a changed implementation, which is why some tests
    // restore `getConversationBySid` themselves.
    vi.clearAllMocks();
    held.clear();
    sends = (body) => {
      echo(body);
      return { status: 'success' };
    };
    TestBed.configureTestingModule({
      providers: [
        memoryStorage(),
        { provide: Adapters, useValue: { connectChat: async () => client } },
        { provide: Api, useValue: { session: 1, request, post, waitFor } },
        { provide: Overlays, useValue: { show_toast_success_error_msg: told, ask } },
      ],
    });
    TestBed.inject(ApplicationStorage).save('twilio_user_token_key', 'staff');
    await TestBed.inject(ChatClients).initializeTwilioChat();
    client.emit('initialized');
    for (const chat_id of ['ann', 'bob']) {
      threads[chat_id] = new Thread();
      ['1', '2', '3', '4', '5'].forEach((note) => threads[chat_id].say(chat_id + note));
    }
  });
  afterEach(() => {
    TestBed.inject(ChatClients).stop();
    vi.useRealTimers();
  });

  it('shows what comes while the history is on its way, once', async () => {
    const release = hold('get_phone_thread_log_history');
    const ann = await open('ann');
    // The held page was put together before this, so it lacks the new message, which can only have
    // come over the line.
    threads['ann'].say('new');
    await release();
    expect(shown(ann)).toEqual(['ann3', 'ann4', 'ann5', 'new']);
  });

  it('takes what came live for no history that could not be loaded, and shows it all the same', async () => {
    // The two prepared replies are used up in order: the first goes to the request for the
    // details, the second to the one for the history. The latter lets a message arrive and then
    // fails.
    request.mockImplementationOnce(async () => ({ status: 'success', single_chat_details: { chat_id: 'ann', channel_id: 'ann' } }));
    request.mockImplementationOnce(async () => {
      threads['ann'].say('new');
      return null;
    });
    const ann = await open('ann');
    expect([ann.history.failed(), ann.latest().map(({ note }) => note)]).toEqual([true, ['new']]);
    await ann.refresh({ covered: true });
    expect([ann.history.failed(), shown(ann)]).toEqual([false, ['ann4', 'ann5', 'new']]);
  });

  it('misses and repeats nothing when new messages push the older ones onto the next page', async () => {
    const ann = await open('ann');
    threads['ann'].say('new');
    // With six messages, the second page is ann3, ann2, ann1. ann3 is on screen already and must
    // not appear twice.
    await ann.history.loadOlder();
    expect(shown(ann)).toEqual(['ann1', 'ann2', 'ann3', 'ann4', 'ann5', 'new']);
  });

  it('says that the latest entries may be missing when a thread that is opened again can’t be loaded', async () => {
    (await open('ann')).leave();
    threads['ann'].said.push({ unique_id: 'missed', date_time: '9', note: 'missed' });
    // The details are answered as usual and the history fails, so what is shown is left from the
    // first visit and lacks the missed message.
    request.mockResolvedValueOnce(server['get_single_chat_details']({ chat_id: 'ann' }) as never).mockResolvedValueOnce(null);
    const ann = await open('ann');
    expect([ann.history.stale(), shown(ann)]).toEqual([true, ['ann3', 'ann4', 'ann5']]);
    await settled();
    // Only this message comes live. That "missed" turns up with it shows that a page was loaded
    // again.
    threads['ann'].say('new');
    await settled();
    expect([ann.history.stale(), shown(ann)]).toEqual([false, ['ann5', 'missed', 'new']]);
  });

  it('loads a thread that was opened without a connection as soon as there is one', async () => {
    // Without the details no conversation id is known. `LiveLine` then has nothing to attach to
    // and reports `attached` as soon as the connection is up, which sets off the loading.
    request.mockResolvedValueOnce(null);
    const ann = await open('ann');
    expect(ann.history.failed()).toBe(true);
    client.emit('connectionStateChanged', 'connected');
    await settled();
    expect([ann.history.failed(), shown(ann)]).toEqual([false, ['ann3', 'ann4', 'ann5']]);
  });

  it('takes no answer about the thread that is older than what was told since', async () => {
    const { get_single_chat_details } = server;
    const release = hold('get_single_chat_details');
    const ann = await open('ann');
    // The first request still waits with status "1", while `loadRecord` is answered at once with
    // "0". The old answer comes in last and must not win.
    held.clear();
    server['get_single_chat_details'] = () => ({ single_chat_details: { chat_id: 'ann', channel_id: 'ann', status: '0' } });
    await ann.loadRecord();
    await release();
    expect([ann.record()?.status, shown(ann)]).toEqual(['0', ['ann3', 'ann4', 'ann5']]);
    Object.assign(server, { get_single_chat_details });
  });

  it('looks at the record again when it has changed while nobody listened', async () => {
    const { get_single_chat_details } = server;
    let status = '1';
    const change = (name: string) => {
      status = status === '1' ? '0' : '1';
      // Pushed without being sent out, so the log entry in a loaded page is the only hint that the
      // record has changed.
      threads['ann'].said.push({ unique_id: name, date_time: name, note: name, is_special_log: true, is_chat_closed: status === '0', is_chat_reopen: status === '1' });
    };
    server['get_single_chat_details'] = () => ({ single_chat_details: { chat_id: 'ann', channel_id: 'ann', status } });
    const release = hold('get_single_chat_details');
    const ann = await open('ann');
    change('closed');
    await release();
    // The held answer was made while the status was "1". A "0" can thus only come from asking for
    // the record once more.
    expect([ann.record()?.status, shown(ann).at(-1)]).toEqual(['0', 'closed']);
    client.emit('connectionStateChanged', 'connecting');
    change('reopened');
    client.emit('connectionStateChanged', 'connected');
    await settled();
    expect([ann.record()?.status, shown(ann).at(-1)]).toEqual(['1', 'reopened']);
    Object.assign(server, { get_single_chat_details });
  });

  it('never shows one thread what belongs to another', async () => {
    const release = hold('get_phone_thread_log_history');
    const ann = await open('ann');
    ann.leave();
    const bob = await open('bob');
    // Ann's thread has been left by now, with its page still on the way. Neither this message nor
    // that page may show up in it, or in Bob's.
    threads['ann'].say('for Ann only');
    await release();
    expect(shown(bob)).toEqual(['bob3', 'bob4', 'bob5']);
    expect(shown(ann)).toEqual([]);
  });

  it('looks now and then for what is said while the line is down, catches up after that, and shows a thread again as it was left', async () => {
    const ann = await open('ann');
    client.emit('connectionStateChanged', 'connecting');
    threads['ann'].said.push({ unique_id: 'missed', date_time: '8', note: 'missed' });
    // The line is retried every 3500 ms and counts as late once more than 10 000 ms have passed,
    // which is at the third try, after 10 500 ms.
    await vi.advanceTimersByTimeAsync(25_000);
    expect([ann.line.isLate, shown(ann)]).toEqual([true, ['ann4', 'ann5', 'missed']]);
    threads['ann'].said.push({ unique_id: 'late', date_time: '9', note: 'late' });
    client.emit('connectionStateChanged', 'connected');
    await settled();
    expect([ann.line.isLate, shown(ann)]).toEqual([false, ['ann5', 'missed', 'late']]);
    ann.leave();
    // With the details held back the thread can't have finished loading, yet its entries must be
    // there as they were left.
    const release = hold('get_single_chat_details');
    expect(shown(await open('ann'))).toEqual(['ann5', 'missed', 'late']);
    await release();
  });

  describe('sends a message once', () => {
    // An `echo` comes over the line with the random id. Where the message is only pushed, it has
    // no such id and has to be found in a loaded page.
    it.each<[string, typeof sends]>([
      ['when its echo is quicker than the answer', (body) => (echo(body), { status: 'success' })],
      ['when its echo comes later', (body) => (setTimeout(() => echo(body), 500), { status: 'success' })],
      ['when no echo comes', ({ chat_message: note }) => {
        threads['ann'].said.push({ unique_id: 'mine', date_time: '9', note, is_staff_reply: true });
        return { status: 'success' };
      }],
      ['when the answer is lost', (body) => {
        echo(body);
        throw new Error('No connection');
      }],
      ['when the answer is lost and no echo comes', ({ chat_message: note }) => {
        threads['ann'].said.push({ unique_id: 'mine', date_time: '9', note, is_staff_reply: true });
        throw new Error('No connection');
      }],
    ])('%s', async (_name, way) => {
      const ann = await open('ann');
      sends = way;
      const sent = ann.send(message('hello'));
      // Shown right away, before the server has answered.
      expect(shown(ann).at(-1)).toBe('hello');
      expect(await sent).toBeUndefined();
      await vi.advanceTimersByTimeAsync(11_000);
      // The 11 seconds leave time for the late echo and for looking the message up. An unsent one
      // would read "hello!" and not be counted, so exactly one sent row must remain.
      expect(shown(ann).filter((note) => note === 'hello')).toHaveLength(1);
      expect(ann.entries().at(-1)).toMatchObject({ note: 'hello', unique_id: expect.any(String) });
      expect(told).not.toHaveBeenCalled();
    });
  });

  it('finds what was sent without an answer before the history was there, and takes nothing older for it', async () => {
    // No live line here, so the history alone can tell whether the message arrived. An equal text
    // stands in it already, from before the sending.
    client.getConversationBySid.mockRejectedValue(new Error('Forbidden'));
    const say = (unique_id: string) => threads['ann'].said.push({ unique_id, date_time: '9', note: 'hello', is_staff_reply: true });
    say('before');
    const release = hold('get_phone_thread_log_history');
    const ann = await open('ann');
    sends = () => {
      throw new Error('No connection');
    };
    await vi.advanceTimersByTimeAsync(1);
    const sent = ann.send(message('hello'));
    await release();
    await sent;
    // "before" reads the same but is older, so it is no proof of arrival.
    expect(ann.entries().at(-1)).toMatchObject({ is_unsure: true });
    say('mine');
    await ann.refresh();
    // Now "mine" has taken the place of the uncertain row, and "before" is still an entry of its
    // own.
    expect(ann.entries().slice(-2).map(({ unique_id }) => unique_id)).toEqual(['before', 'mine']);
    client.getConversationBySid.mockImplementation(async (sid) => threads[sid]);
  });

  it('shows what was sent until its echo comes, also when older entries come before that', async () => {
    const ann = await open('ann');
    // Accepted, but neither stored nor echoed: no page holds the message, and loading older
    // entries must not lose it.
    sends = () => ({ status: 'success' });
    await ann.send(message('hello'));
    await settled();
    await ann.history.loadOlder();
    expect(shown(ann)).toEqual(['ann1', 'ann2', 'ann3', 'ann4', 'ann5', 'hello']);
  });

  it('keeps a refused message with its thread until it is taken back, and no longer once it turns out to have arrived', async () => {
    const ann = await open('ann');
    sends = () => ({ status: 'member_not_found', message: 'Not now.' });
    const refused = await ann.send(message('hello'));
    expect(told).toHaveBeenLastCalledWith({ message: 'Not now.', status: 'error' });
    const late = ann.send(message('hello?'));
    ann.leave();
    await late;
    // The thread has been left when the refusal comes, so the notice says whose message it was.
    // Above, with the thread open, it didn't.
    expect(told).toHaveBeenLastCalledWith({ message: 'Your message to ann: Not now.', status: 'error' });
    expect(shown(await open('bob'))).not.toContain('hello!');
    const again = await open('ann');
    expect(shown(again).slice(-2)).toEqual(['hello!', 'hello?!']);
    // Taking back returns the message as it was composed and removes its row.
    expect(again.takeBack(refused!)).toEqual(message('hello'));
    expect(shown(again)).not.toContain('hello!');

    sends = () => {
      throw new Error('No connection');
    };
    await again.send(message('<3'));
    // The server stores the text escaped. It must still be recognised as the "<3" that got no
    // answer, while the refused "hello?" stays unsent at the end.
    threads['ann'].said.push({ unique_id: 'mine', date_time: '9', note: '&lt;3', is_staff_reply: true });
    await again.refresh();
    expect(shown(again)).toEqual(['ann4', 'ann5', '&lt;3', 'hello?!']);
  });

  it('sends a message that had no answer again only when it isn’t there and the user wants that', async () => {
    const ann = await open('ann');
    const { get_phone_thread_log_history: history } = server;
    const lose = async () => {
      // The history fails as well, so the lost message can't be looked up and stays uncertain.
      server['get_phone_thread_log_history'] = () => null;
      await ann.send(message('hello'));
      expect(ann.entries().at(-1)).toMatchObject({ is_unsent: true, is_unsure: true });
      server['get_phone_thread_log_history'] = history;
    };
    sends = () => {
      throw new Error('No connection');
    };
    await lose();
    // No answer is prepared, and a question would thus end in a no. The yes shows that another
    // text raises none.
    expect(await ann.maySend(message('something else'))).toBe(true);
    questions.push(false, true);
    // The space at the end makes no difference: "hello " is asked about, too, and takes the second
    // answer.
    expect([await ann.maySend(message('hello')), await ann.maySend(message('hello '))]).toEqual([false, true]);
    await lose();
    threads['ann'].said.push({ unique_id: 'mine', date_time: '9', note: 'hello', is_staff_reply: true });
    questions.push(true);
    expect(await ann.maySend(message('hello'))).toBe(false);
    // The message was found on the server, so it may not go out again, and the prepared yes is
    // left over because nobody was asked.
    expect(questions).toEqual([true]);
    expect(ann.entries().at(-1)).toMatchObject({ note: 'hello', unique_id: 'mine' });
  });

  it.each<[string, () => void, number]>([
    ['again and again while it can’t be had', () => client.getConversationBySid.mockRejectedValue(new Error('Timeout')), 4],
    ['no more when it is forbidden', () => client.getConversationBySid.mockRejectedValue(new Error('Forbidden')), 1],
    ['never when there is none', () => (server['get_single_chat_details'] = ({ chat_id }) => ({ single_chat_details: { chat_id } })), 0],
  ])('asks for the conversation %s', async (_name, trouble, times) => {
    const { get_single_chat_details } = server;
    trouble();
    const ann = await open('ann');
    // Room for three more tries. A timeout gives one at the opening and three by the timer, four
    // in all; "Forbidden" stops the timer after the first, and without a conversation id it never
    // starts.
    await vi.advanceTimersByTimeAsync(3 * 3500);
    expect(client.getConversationBySid.mock.calls.length).toBe(times);
    expect(shown(ann)).toEqual(['ann3', 'ann4', 'ann5']);
    ann.leave();
    client.getConversationBySid.mockImplementation(async (sid) => threads[sid]);
    Object.assign(server, { get_single_chat_details });
  });
});
