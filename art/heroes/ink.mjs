// The insects come from a renderer that shades softly. This redraws them in the officers' manner.
import sharp from 'sharp';

const TONES = 5;
/** How much of the soft shading is left between two tones. */
const SOFTNESS = 0.35;
const NIGHT = [12, 16, 36];
const HAZE = '#8c2433';

const step = (low, high, value) => Math.min(1, Math.max(0, (value - low) / (high - low)));
const pixels = (image) => image.raw().toBuffer();

/** Few tones, lines along every edge, an outline, and a haze behind the head. */
export async function inked(png, { width, height }) {
  const paint = await pixels(sharp(png).median(5));
  const grey = (sigma) => pixels(sharp(png).flatten().median(5).greyscale().blur(sigma));
  const [near, far] = [await grey(1.1), await grey(2.4)];
  const spread = await pixels(sharp(await sharp(png).extractChannel('alpha').png().toBuffer()).blur(2).greyscale());
  for (let i = 0; i < width * height; i++) {
    const pixel = paint.subarray(i * 4, i * 4 + 4);
    const light = Math.max(pixel[0], pixel[1], pixel[2], 1) / 255;
    const tone = (Math.floor(light * TONES) + step(0.4, 0.6, (light * TONES) % 1)) / TONES;
    const gain = SOFTNESS + ((1 - SOFTNESS) * tone) / light;
    const ink = Math.max(step(2.5, 7, far[i] - near[i]) * 0.85, 1 - pixel[3] / 255);
    NIGHT.forEach((night, channel) => (pixel[channel] = Math.min(255, pixel[channel] * gain * 0.92 * (1 - ink) + night * ink)));
    pixel[3] = Math.max(pixel[3], 255 * step(20, 70, spread[i]));
  }
  const haze = `<svg width="${width}" height="${height}"><radialGradient id="g"><stop offset=".15" stop-color="${HAZE}" stop-opacity=".6"/>
    <stop offset="1" stop-color="${HAZE}" stop-opacity="0"/></radialGradient><ellipse cx="360" cy="300" rx="350" ry="300" fill="url(#g)"/></svg>`;
  return sharp(Buffer.from(haze)).composite([{ input: paint, raw: { width, height, channels: 4 } }]).png().toBuffer();
}
