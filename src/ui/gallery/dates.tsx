/*
 * Shows the date pickers and the calendar, starting from fixed dates instead of today.
 */
import { useState } from 'react';
import { Calendar } from '../calendar';
import { useDateLocale } from '../date-locale';
import { DatePicker, DateRangePicker } from '../date-picker';
import { DateTimePicker } from '../date-time-picker';
import { Row, Section } from './section';

export function DateSection() {
  // Months count from zero, so 2 is March. Both single pickers share this day, and a change in one
  // shows in the other.
  const [day, setDay] = useState(new Date(2025, 2, 14));
  const [from, setFrom] = useState(new Date(2025, 2, 1));
  const [to, setTo] = useState(new Date(2025, 2, 31));
  // Text in the shape of `DATE_TIME_PATTERN`, not a Date like the three above.
  const [expiry, setExpiry] = useState('2026-03-07T19:45');
  // The calendar's range ends at `day`, not at `to`, so it starts as 1 to 14 March and follows the
  // pickers.
  return (
    <Section title="Dates">
      <Row>
        <DatePicker selectedDate={day} setSelectedDate={setDay} />
        <DatePicker selectedDate={day} setSelectedDate={setDay} view="year" />
        <DateRangePicker from={from} to={to} setFrom={setFrom} setTo={setTo} formatString="PP" />
      </Row>
      <DateTimePicker label="Expires at" value={expiry} onChange={setExpiry} />
      <Calendar
        className="rounded-md border"
        mode="range"
        selected={{ from, to: day }}
        defaultMonth={day}
        locale={useDateLocale()}
        disabled={{ after: new Date(2025, 2, 25) }}
      />
    </Section>
  );
}
