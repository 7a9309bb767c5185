import { afterPaint } from '../platform/after-paint';

const SECONDS = 1.1;
const SILENCE = 0.0001;
const LOUDNESS = 0.22;

/** A struck bell: the tones above the first are softer. */
const TONES = [
  { frequency: 830, level: 1 },
  { frequency: 1245, level: 0.45 },
  { frequency: 1660, level: 0.25 },
];

// Browsers allow a page only a few of these.
let audio: AudioContext | undefined;
let lastStart: number | undefined;

function wake() {
  audio ??= new AudioContext();
  if (audio.state !== 'running') {
    audio.resume().catch((error) => console.warn('The chime could not sound:', error));
  }
  return audio;
}

// Safari gives a page its voice only for a tap, and takes it back when the tablet sleeps. To begin takes a
// while, and the tap comes first.
if (typeof window !== 'undefined') {
  window.addEventListener('click', () => afterPaint(wake), { capture: true });
}

/** Over the noise of a kitchen: something new arrived. */
export function playNewOrderChime() {
  if (typeof window === 'undefined') return;
  const audio = wake();
  // Its clock stands still while the page is silent: all orders since would sound at once later.
  if (audio.currentTime === lastStart) return;
  lastStart = audio.currentTime;
  for (const tone of TONES) sound(audio, tone);
}

function sound(audio: AudioContext, { frequency, level }: (typeof TONES)[number]) {
  const start = audio.currentTime;
  const end = start + SECONDS;
  const tone = audio.createOscillator();
  tone.frequency.setValueAtTime(frequency, start);
  tone.frequency.exponentialRampToValueAtTime(frequency * 0.985, end);
  const volume = audio.createGain();
  volume.gain.setValueAtTime(SILENCE, start);
  volume.gain.exponentialRampToValueAtTime(LOUDNESS * level, start + 0.015);
  volume.gain.exponentialRampToValueAtTime(SILENCE, end);
  tone.connect(volume).connect(audio.destination);
  tone.start(start);
  tone.stop(end);
}
