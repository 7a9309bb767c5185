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

/** Over the noise of a kitchen: something new arrived. */
export function playNewOrderChime() {
  if (typeof window === 'undefined') return;
  audio ??= new AudioContext();
  // Until the page is touched for the first time, browsers keep it silent.
  if (audio.state === 'suspended') {
    audio.resume().catch((error) => console.warn('The chime could not sound:', error));
  }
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
