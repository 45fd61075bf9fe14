"""Many pictures on one sheet: the tiles of a map, the frames of an atlas."""
import json
import math
import os

import numpy as np

import develop
from kit import ASSETS

BLEED = 8


def write_json(path, data):
    with open(os.path.join(ASSETS, path + ".json"), "w") as out:
        json.dump(data, out, separators=(",", ":"))


def write_frames(path, frames, shape, density=1):
    meta = {"image": os.path.basename(path) + ".webp", "format": "RGBA8888", "size": {"w": shape[1], "h": shape[0]}, "scale": str(density)}
    write_json(path, {"frames": frames, "meta": meta})


def write_map(path, picture, most_bytes, tile=(320, 256), sheet_columns=6, best=84, sheets=1):
    """Cuts the picture into tiles; each keeps a rim of its neighbours on the sheet, so that no seam shows. `most_bytes` holds for all sheets together."""
    name, (wide, high) = os.path.basename(path), tile
    rows, columns = math.ceil(picture.shape[0] / high), math.ceil(picture.shape[1] / wide)
    padded = np.pad(picture, ((BLEED, high + BLEED), (BLEED, wide + BLEED), (0, 0)), mode="edge")
    across, down = wide + 2 * BLEED, high + 2 * BLEED
    share = math.ceil(rows * columns / sheets)
    paths = [f"{path}_tiles{number or ''}" for number in (range(1, sheets + 1) if sheets > 1 else [0])]
    for number, sheet_path in enumerate(paths):
        sheet, frames = np.zeros((math.ceil(share / sheet_columns) * down, sheet_columns * across, 3), np.float32), {}
        for place, index in enumerate(range(number * share, min((number + 1) * share, rows * columns))):
            top, left = index // columns * high, index % columns * wide
            y, x = place // sheet_columns * down, place % sheet_columns * across
            sheet[y : y + down, x : x + across] = padded[top : top + down, left : left + across]
            frames[f"{name}_{index}"] = {"frame": {"x": x + BLEED, "y": y + BLEED, "w": wide, "h": high}}
        file = os.path.join(ASSETS, sheet_path) + ".webp"
        for quality in range(best, 40, -2):
            develop.save(file, sheet, quality=quality)
            if os.path.getsize(file) <= most_bytes / sheets:
                break
        write_frames(sheet_path, frames, sheet.shape)
    layers = [{"name": "ground", "tiles": [f"{name}_{index}" for index in range(rows * columns)]}]
    write_json(path, {"columns": columns, "rows": rows, "tileWidth": wide, "tileHeight": high, "sheets": paths, "layers": layers})


def write_atlas(path, pictures, density, width, quality=86, places=None):
    """Shelves pictures (name: colour and alpha). `places` may give each its corner in a larger, empty whole, and that one's size."""
    frames, x, y, shelf = {}, 2, 2, 0
    for name in sorted(pictures, key=lambda name: -len(pictures[name])):
        high, wide = pictures[name].shape[:2]
        if x + wide + 2 > width:
            x, y, shelf = 2, y + shelf + 2, 0
        frames[name] = {"frame": {"x": x, "y": y, "w": wide, "h": high}}
        if places:
            left, top, across, down = places[name]
            frames[name] |= {"trimmed": True, "spriteSourceSize": {"x": left, "y": top, "w": wide, "h": high}, "sourceSize": {"w": across, "h": down}}
        x, shelf = x + wide + 2, max(shelf, high)
    sheet = np.zeros((y + shelf + 2, width, 4), np.float32)
    for name, picture in pictures.items():
        box = frames[name]["frame"]
        sheet[box["y"] :, box["x"] :][: box["h"], : box["w"]] = picture
    develop.save(os.path.join(ASSETS, path + ".webp"), sheet[..., :3], sheet[..., 3], quality=quality)
    write_frames(path, frames, sheet.shape, density)
