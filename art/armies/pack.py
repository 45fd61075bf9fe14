"""Packs rendered frames into one sheet a model: python3 pack.py FRAMES_FOLDER"""
import json
import os
import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

import numpy as np
from PIL import Image, ImageFilter

ASSETS = Path(__file__).resolve().parents[2] / "assets"
SHEETS = ASSETS / "Sheets"
LARGEST = 2048  # pixels: phones take no larger sheet
# Stored pixels for a design pixel, by figures in a unit: any ten models stay under 100 MB of video memory.
# The two largest have less, to fit into one sheet.
SHARPNESS = {1: 1.5, 2: 1.4, 4: 1.7, 8: 1.9, 13: 2, "broodMother": 1.3, "queen": 1.1, "psionicQueen": 1.1}

FRAME_RATES = {"stand": 9, "ready": 12, "hit": 16, "die": 13, "walk": 14, "atk": 14, "skill": 14}
FADE = (0.75, 0.45, 0.18)  # the last frames of a death
FLASH = (0.7, 0.3)  # how white the first frames of a hit or a death are
OUTLINE = (0.012, 0.02, 0.035)


def smooth(picture):
    """Takes the grain out of a frame and keeps its edges (a small bilateral filter)."""
    frame, (left, top, right, bottom) = np.zeros((picture.height, picture.width, 4), np.uint8), picture.getbbox()
    colour = np.asarray(picture.crop((left, top, right, bottom)), np.float32) / 255
    colour[..., :3] *= colour[..., 3:]
    total, weights = np.zeros_like(colour), np.zeros_like(colour[..., :1])
    padded = np.pad(colour, ((2, 2), (2, 2), (0, 0)), mode="edge")
    height, width = colour.shape[:2]
    for y in range(5):
        for x in range(5):
            near = padded[y:y + height, x:x + width]
            weight = np.exp(-((y - 2)**2 + (x - 2)**2) / 3 - ((near - colour)**2).sum(2, keepdims=True) / 0.012)
            total += near * weight
            weights += weight
    frame[top:bottom, left:right] = straight(total / weights)
    return frame


def straight(colour):
    """Colours multiplied by alpha (0 to 1) become ordinary 8-bit pixels; clear pixels take their neighbours' colour."""
    alpha = colour[..., 3:]
    rgb = np.where(alpha > 0.004, colour[..., :3] / np.maximum(alpha, 0.004), 0)
    known = (alpha > 0.03).astype(float)
    for _ in range(3):
        spread, count = rgb * known, known.copy()
        for axis in (0, 1):
            for step in (1, -1):
                spread, count = spread + np.roll(rgb * known, step, axis), count + np.roll(known, step, axis)
        rgb = np.where(known > 0, rgb, spread / np.maximum(count, 1))
        known = np.maximum(known, count > 0)
    return (np.concatenate([rgb, alpha], 2).clip(0, 1) * 255 + 0.5).astype(np.uint8)


def outlined(frame, width):
    """Lays a dark line under the edge of all that is solid, which parts a figure from the floor and from its neighbours.

    Flames, wings and glow get none."""
    colour = frame / 255
    solid = (colour[..., 3] > 0.7) & (colour[..., :3].max(2) < 0.97)
    spread = np.asarray(Image.fromarray(solid.astype(np.uint8) * 255).filter(ImageFilter.GaussianBlur(width * 0.8))) / 255
    line = np.minimum(spread * 4, 0.9)[..., None] * (1 - colour[..., 3:])
    colour[..., :3] *= colour[..., 3:]
    return straight(colour + line * (*OUTLINE, 1))


def arrange(crops, width, order):
    """Fills the deepest gap with the first crop that fits into it; returns the places and the height."""
    left, places, filled = sorted(crops, key=lambda key: order(*crops[key].shape[:2])), {}, np.zeros(width, int)
    while left:
        x = int(filled.argmin())
        gap = int(np.append(filled[x:] != filled[x], True).argmax())
        key = next((key for key in left if crops[key].shape[1] + 2 <= gap), None)
        if key:
            left.remove(key)
            places[key] = x + 1, int(filled[x]) + 1
            filled[x:x + crops[key].shape[1] + 2] += crops[key].shape[0] + 2
        else:
            filled[x:x + gap] = min(filled[side] for side in (x - 1, x + gap) if 0 <= side < width)
    return places, int(filled.max())


def pack(name, clips, folder, scale, anchor, rates, quality=84, alpha_step=16, **meta):
    """`clips`: name -> frames (RGBA arrays of one size). Equal frames are stored once.

    Alpha is stored without loss: rounding it to steps takes a third off a sheet."""
    crops, corners, animations, stored = {}, {}, {}, {}
    for clip, frames in clips.items():
        animations[f"{name}_{clip}"] = names = []
        for index, frame in enumerate(frames):
            key = stored.setdefault(frame.tobytes(), f"{name}_{clip}_{index:02}")
            if key not in crops:
                left, top, right, bottom = Image.fromarray(frame[..., 3] > 7).getbbox() or (0, 0, 1, 1)
                crops[key], corners[key] = frame[top:bottom, left:right], (left, top)
            names.append(key)
    area = sum((crop.shape[0] + 2) * (crop.shape[1] + 2) for crop in crops.values())
    least = max(int(area**0.5), max(crop.shape[1] for crop in crops.values()) + 2)
    sheets = [(width, *arrange(crops, width, order)) for width in range(least, least + least // 5, 8)
              for order in (lambda high, wide: -high, lambda high, wide: -wide, lambda high, wide: -high * wide)]
    width, places, height = min(sheets, key=lambda sheet: (max(sheet[0], sheet[2]) > LARGEST, sheet[0] * sheet[2]))
    assert max(width, height) <= LARGEST, f"{name}: {width} x {height} is too large, lower its SHARPNESS"
    sheet, entries = np.zeros((height, width, 4), np.uint8), {}
    for key in sorted(crops):
        (x, y), (left, top), (high, wide) = places[key], corners[key], crops[key].shape[:2]
        sheet[y:y + high, x:x + wide] = crops[key]
        entries[key] = {
            "frame": {"x": x, "y": y, "w": wide, "h": high},
            "rotated": False,
            "trimmed": True,
            "spriteSourceSize": {"x": left, "y": top, "w": wide, "h": high},
            "sourceSize": {"w": frame.shape[1], "h": frame.shape[0]},
            "anchor": {"x": anchor[0], "y": round(anchor[1], 3)},
        }
    alpha = (sheet[..., 3].astype(int) + alpha_step // 2) // alpha_step * alpha_step
    sheet[..., 3] = np.where(sheet[..., 3] > 247, 255, alpha.clip(0, 255))
    Path(folder).mkdir(parents=True, exist_ok=True)
    Image.fromarray(sheet, "RGBA").save(Path(folder, name + ".webp"), quality=quality, method=5)
    text = json.dumps(
        {
            "frames": entries, "animations": animations, "meta": {
                "image": name + ".webp", "format": "RGBA8888", "size": {"w": width, "h": height}, "scale": str(scale),
                "frameRates": rates, **meta
            }
        },
        separators=(",", ":"))
    Path(folder, name + ".json").write_text(text + "\n")
    return f"{name}: {len(crops)} frames, {width} x {height}, {os.path.getsize(Path(folder, name + '.webp')) // 1024} KB"


def pack_model(source, folder):
    model, clips = json.loads(Path(source, "model.json").read_text()), {}
    sharpness = SHARPNESS.get(source.name, SHARPNESS[model["figures"]])
    for path in sorted(source.glob("*.png")):
        picture = Image.open(path)
        size = round(picture.width * sharpness / model["scale"])
        frame = np.array(Image.fromarray(smooth(picture)).resize((size, size), Image.LANCZOS))
        clips.setdefault(path.stem[:-3], []).append(outlined(frame, 0.8 * sharpness))
    for clip in ("hit", "die"):
        for frame, white in zip(clips[clip], FLASH):
            frame[..., :3] = frame[..., :3] * (1 - white) + 255 * white
    for frame, fade in zip(clips["die"][-3:], FADE):
        frame[..., 3] = frame[..., 3] * fade
    for clip in ("atk", "skill"):  # directions that were not rendered look like the level one
        for way in "23":
            clips.setdefault(clip + way, clips[clip + "1"])
    rates = {clip: FRAME_RATES[clip.rstrip("123")] for clip in clips}
    scale, anchor = round(model["scale"] * size / picture.width, 4), (0.5, model["ground"])
    return pack(source.name, clips, folder, scale, anchor, rates, figures=model["figures"], side=model["side"])


if __name__ == "__main__":
    sources = sorted(path.parent for path in Path(sys.argv[1]).glob("*/model.json"))
    with ProcessPoolExecutor(4) as pool:
        for line in pool.map(pack_model, sources, [SHEETS] * len(sources)):
            print(line)
