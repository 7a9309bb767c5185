import { notify } from '../../ui/notify';

const CHANGE = 'change';

/** Still to be read while the notes are counted out. */
export const showChange = (text: string, customerName: string) =>
  notify.success(text, {
    id: CHANGE,
    description: customerName,
    duration: 8_000,
    classNames: { title: 'text-3xl! font-semibold! leading-tight!', description: 'text-base!' },
  });

/** The next guest must not get the change of the one before. */
export const hideChange = () => notify.dismiss(CHANGE);
