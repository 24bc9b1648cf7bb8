/** Frames a second, below which a picture no longer moves smoothly, and what it should come to. */
const SMOOTH = { least: 50, wanted: 60 };
/** Pixels to a point, for a card that can't draw them all. */
const STEPS = [2, 1.5];
/** A smaller step would change too little to tell whether it helps. */
const LEAST_STEP = 0.8;
/** So many times the frames must come of it: else it is the processor that is late, or the phone saves its battery. */
const GAIN = 1.25;
/** Seconds of frames that are judged together. */
const SPAN = 1.5;
/** Seconds until what opens is there with all its texts: until then it is the processor that has much to do. */
const OPENING = 0.5;

/** How sharp the game is drawn. A card that can't keep up gets fewer pixels: better a softer picture than one that jerks. */
export class Sharpness {
  /** Pixels to a point. */
  now: number;
  /** What the last frames ask for. It waits for a moment in which nobody sees the change. */
  #wanted: number;
  #span = { frames: 0, seconds: 0, isTouched: false };
  /** Seconds until the frames count again. */
  #opening = 0;
  /** Frames a second in the last whole span. */
  #rate = 0;
  /** How it was before the last step down, until that has proved its worth. */
  #before: { sharpness: number; rate: number } | undefined;
  /** Fewer pixels didn't help. */
  #isSettled = false;

  /** `full` is what the screen can show. */
  constructor(readonly full: number) {
    this.now = this.#wanted = full;
  }

  /** A frame during which nothing but the game went on. */
  note(seconds: number, isTouched: boolean) {
    if (this.#opening > 0) {
      this.#opening -= seconds;
      return;
    }
    const span = this.#span;
    span.frames++;
    span.seconds += seconds;
    span.isTouched ||= isTouched;
    if (span.seconds < SPAN) return;
    this.forget();
    this.#rate = span.frames / span.seconds;
    const wanted = this.#judge();
    const isLasting = wanted === this.#wanted;
    this.#wanted = wanted;
    // no window has opened meanwhile: without a finger on the screen nobody is aiming
    if (isLasting && !span.isTouched) this.#change();
  }

  /** Something else went on: the frames since the last whole span say nothing of the card. */
  forget() {
    this.#span = { frames: 0, seconds: 0, isTouched: false };
  }

  /** To be called when something new covers the screen: nobody sees then that it is softer or sharper. */
  change() {
    this.#change();
    this.forget();
    this.#opening = OPENING;
  }

  #change() {
    if (this.#wanted === this.now) return;
    this.#before = this.#wanted < this.now ? { sharpness: this.now, rate: this.#rate } : undefined;
    this.now = this.#wanted;
  }

  #judge() {
    if (this.#isSettled) return this.#wanted;
    const isSmooth = this.#rate >= SMOOTH.least;
    if (this.#before && !isSmooth && this.#rate < GAIN * this.#before.rate) {
      this.#isSettled = true;
      return this.#before.sharpness;
    }
    this.#before = undefined;
    if (isSmooth) return this.now;
    const steps = STEPS.filter((step) => step <= LEAST_STEP * this.now);
    // the time for a frame goes with its pixels
    const enough = steps.find((step) => this.#rate * (this.now / step) ** 2 >= SMOOTH.wanted);
    return enough ?? steps.at(-1) ?? this.now;
  }
}
