"""Repaints a rendered insect in the hand of the officers' pictures: few tones, ink lines, and a haze behind the head."""
import numpy as np
from PIL import Image, ImageFilter

INK = np.array((0.035, 0.02, 0.045))
TONES = (0.0, 0.2, 0.3, 0.44, 0.56, 0.8, 1.0), (0.1, 0.17, 0.36, 0.39, 0.62, 0.66, 0.9)  # brightness before and after
HAZE = 0.34


def blurred(layer, radius):
    return np.asarray(Image.fromarray((layer.clip(0, 1) * 255).astype(np.uint8)).filter(ImageFilter.GaussianBlur(radius))) / 255


def inked(frame, eyes):
    """`frame` is an RGBA array, `eyes` how far down it the face is."""
    alpha = frame[..., 3] / 255
    # The median wipes out the wet glints, which would break into speckles.
    colour = np.asarray(Image.fromarray(frame[..., :3]).filter(ImageFilter.MedianFilter(9))) / 255
    light = np.maximum(colour.max(2), 0.01)
    paint = (colour * (np.interp(light, *TONES) / light)[..., None]).clip(0, 1)

    lit = (frame[..., :3] / 255).max(2)
    creases = ((blurred(lit, 3.2) - blurred(lit, 1.3) - 0.022) * 28).clip(0, 0.9)
    inside = ((blurred(alpha, 2.2) - 0.8) * 7).clip(0, 1)
    ink = np.maximum(creases, 1 - inside)[..., None]
    paint = paint * (1 - ink) + INK * ink
    body = np.maximum(alpha, (blurred(alpha, 1.8) * 3.5 - 0.5).clip(0, 1))[..., None]

    height, width = alpha.shape
    y, x = np.mgrid[0:height, 0:width]
    shell = np.median(colour[(alpha > 0.9) & (light > 0.4)], axis=0)
    haze = HAZE * np.exp(-(np.hypot(x - width / 2, y - eyes * height - 20) / (width * 0.3))**3)[..., None] * (1 - body)
    cover = body + haze
    picture = (paint * body + shell / shell.max() * 0.6 * haze) / np.maximum(cover, 0.001)
    return (np.concatenate([picture, cover], 2).clip(0, 1) * 255).astype(np.uint8)
