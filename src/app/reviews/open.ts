/** The inbox shows answers to reviews, too. */
export { ReviewReplyStatus } from './reply-status';
