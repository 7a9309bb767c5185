import { useTranslator } from '../i18n/language-context';
import { Status } from '../ui/status';
import { judgeDifference } from './money';

/** The verdict on a count: balanced, too much or too little. */
export function Verdict({ difference }: { difference: number }) {
  const translator = useTranslator();
  const { label, tone } = judgeDifference(difference);
  return <Status tone={tone}>{translator(label)}</Status>;
}
