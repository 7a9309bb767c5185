/** Shows a notification: `notify.success(title, { description, duration })`, or error, info, warning. */
export { toast as notify } from 'sonner';
