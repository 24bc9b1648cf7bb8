/** Frames a second, below which a picture no longer moves smoothly, and what it should come to. */
const SMOOTH = { least: 50, wanted: 60 };
/** Pixels to a point, for a card that can't draw them all. */
const STEPS = [2, 1.5];
/** A smaller step would change too little to tell whether it helps. */
const LEAST_STEP = 0.8;
/** So many times the frames must come of it: else it is the processor that is late, or the phone saves its battery. */
const LEAST_GAIN = 1.25;
/** The best of so many seconds counts: a weak card is never on time, a busy processor now and then. */
const COMPARED_SECONDS = 6;
/** Seconds until a window is there with all its texts: until then it is the processor that has much to do. */
const OPENING_SECONDS = 0.5;

interface Trial {
  sharpness: number;
  /** Frames a second. */
  rate: number;
}

/** How sharp the game is drawn. A card that can't keep up gets fewer pixels: better a softer picture than one that jerks. */
export class Sharpness {
  /** Pixels to a point. */
  now: number;
  #second = { frames: 0, time: 0 };
  /** Frames in each of the last seconds. */
  #rates: number[] = [];
  /** Seconds until the frames count again. */
  #opening = 0;
  /** How it was before the last step down, until that has proved its worth. */
  #before: Trial | undefined;
  /** How it was after a step down that didn't help. */
  #uselessStep: Trial | undefined;

  /** `full` is what the screen can show. */
  constructor(readonly full: number) {
    this.now = full;
  }

  /** A frame during which nothing but the game went on. */
  note(seconds: number) {
    if (this.#opening > 0) {
      this.#opening -= seconds;
      return;
    }
    this.#second.frames++;
    this.#second.time += seconds;
    const { frames, time } = this.#second;
    if (time < 1) return;
    this.#second = { frames: 0, time: 0 };
    this.#rates = [...this.#rates, frames / time].slice(-COMPARED_SECONDS);
    if (Math.max(...this.#rates) >= SMOOTH.least) this.#before = undefined;
    else if (this.#rates.length === COMPARED_SECONDS) this.#change();
  }

  /** A window opens. */
  windowOpens() {
    this.#opening = OPENING_SECONDS;
  }

  #change() {
    const { now } = this;
    // neither a second that was lost nor one in another place
    const rate = this.#rates.sort((one, other) => one - other)[COMPARED_SECONDS / 2];
    this.#rates = [];
    if (this.#uselessStep) {
      // the processor was late just then, or this is another place: it does help
      if (this.#uselessStep.rate >= LEAST_GAIN * rate) this.now = this.#uselessStep.sharpness;
    } else if (this.#before && rate < LEAST_GAIN * this.#before.rate) {
      this.#uselessStep = { sharpness: now, rate };
      this.now = this.#before.sharpness;
    } else {
      const steps = STEPS.filter((step) => step <= LEAST_STEP * now);
      // the time for a frame goes with its pixels
      const enough = steps.find((step) => rate * (now / step) ** 2 >= SMOOTH.wanted);
      this.now = enough ?? steps.at(-1) ?? now;
      this.#before = { sharpness: now, rate };
    }
  }
}
