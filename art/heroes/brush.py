"""What the painting is done with: masks, blurs and mixes on NumPy pictures. Colours are display colours, 0 to 1; rows count upwards."""
import numpy as np


def rgb(hex_colour):
    return np.array([int(hex_colour[i:i + 2], 16) for i in (1, 3, 5)], np.float32) / 255


def unit(vectors):
    return vectors / np.maximum(np.linalg.norm(vectors, axis=-1, keepdims=True), 1e-9)


def smoothstep(low, high, value):
    t = np.clip((value - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


def mix(under, over, share):
    return under + (over - under) * np.asarray(share, np.float32)[..., None]


def shifted(array, right, up):
    """At each pixel, what lies so far to the right and above."""
    rows, columns = (np.clip(np.arange(size) + round(by), 0, size - 1) for size, by in zip(array.shape, (up, right)))
    return array[rows][:, columns]


def blurred(array, radius, rounds=2):
    """Box blur; three rounds come close to a Gaussian."""
    array, radius = array.astype(np.float32), max(1, round(radius))
    for _ in range(2 * rounds):
        total = np.cumsum(np.pad(array, [(radius + 1, radius)] + [(0, 0)] * (array.ndim - 1), mode='edge'), 0)
        array = ((total[2 * radius + 1:] - total[:len(array)]) / (2 * radius + 1)).swapaxes(0, 1)
    return array


def blurred_within(array, mask, radius):
    """Nothing bleeds in from outside the mask."""
    mask = mask if array.ndim == 2 else mask[..., None]
    return blurred(array * mask, radius) / np.maximum(blurred(mask, radius), 1e-3)
