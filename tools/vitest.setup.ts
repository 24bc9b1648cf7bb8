// Prepares the fast tests, which run in Node. PixiJS expects a browser and measures texts on a canvas, so this file
// provides a simple canvas on which all Latin letters have the same width.
import { vi } from 'vitest';

vi.stubGlobal('navigator', { userAgent: 'node', platform: 'node', maxTouchPoints: 0 });

const { DOMAdapter } = await import('pixi.js');

// The game catches errors in event handlers and only logs them. In tests, they are thrown, so that the test fails.
const { failures } = await import('../src/engine/attempt.ts');
failures.report = (error) => {
  throw error;
};

function measureText(text: string, font: string) {
  const size = Number(/(\d+(?:\.\d+)?)px/.exec(font)?.[1] ?? 20);
  let width = 0;
  for (const letter of text) width += letter.charCodeAt(0) > 0xff ? size : size / 2;
  return {
    width,
    actualBoundingBoxAscent: size * 0.8,
    actualBoundingBoxDescent: size * 0.2,
    actualBoundingBoxLeft: 0,
    actualBoundingBoxRight: width,
    fontBoundingBoxAscent: size * 0.8,
    fontBoundingBoxDescent: size * 0.2,
  };
}

function createCanvas(width = 1, height = 1) {
  const context = {
    font: '20px sans-serif',
    letterSpacing: '0px',
    textLetterSpacing: 0,
    measureText: (text: string) => measureText(text, context.font),
    getShaderPrecisionFormat: () => ({ precision: 23 }),
    getImageData: () => ({ data: new Uint8ClampedArray(4) }),
  };
  const drawing = new Proxy(context, {
    get: (target, key) => (key in target ? Reflect.get(target, key) : () => undefined),
  });
  return { width, height, getContext: () => drawing };
}

DOMAdapter.set({
  ...DOMAdapter.get(),
  createCanvas: createCanvas as never,
  getCanvasRenderingContext2D: () => class {} as never,
});

vi.stubGlobal('createImageBitmap', async () => ({ width: 1, height: 1, close() {} }));
