"""The cells of the found words, as the atlas `Words`: pieces of written stone, and the hollows where one is missing."""
import math
import random

import cv2
import numpy as np

import develop
import sky
from kit import CYAN, Shape, camera, empty_scene, lamp, light_material, option, render
from nature import soil
from outdoors import rune
from residents import grounded
from tiles import write_atlas

FRAME, DENSITY, KINDS = (168, 104), 2, 4
HALF = 4.0, 2.4  # what the frame shows, in units of the stone


def outline(chance):
    """A tablet that broke on two sides."""
    wide, high = HALF[0] * 0.92, HALF[1] * 0.86
    corners = []
    for angle in range(0, 360, 24):
        way = math.cos(math.radians(angle)), math.sin(math.radians(angle))
        far = min(wide / max(abs(way[0]), 1e-3), high / max(abs(way[1]), 1e-3))
        rough = 0.1 if 60 < (angle + 45) % 180 < 130 else 0.03
        corners.append((way[0] * far * (1 - chance.uniform(0, rough)), way[1] * far * (1 - chance.uniform(0, rough))))
    return corners


def shard(seed):
    chance = random.Random(seed)
    s = Shape(
        "Shard",
        {
            "stone": soil("stone", "#141f25", "#4a5f68", 0.2, rough=0.55, bump=0.35, cracks=0.015, crack_shade="#0a1418"),
            "light": light_material("light", CYAN, 2.4),
            "faint": light_material("faint", CYAN, 0.22),
        },
        seed,
    )
    edge = outline(chance)
    if seed % 2:
        edge = [(-x, y) for x, y in edge[::-1]]
    s.prism(edge, [(-0.5, 0.97), (0, 1), (0.14, 0.95)], "stone")
    for a, b in zip(edge, edge[1:] + edge[:1]):
        if abs(a[0] + b[0]) > 5.2:  # the short sides
            s.beam((a[0] * 0.9, a[1] * 0.88, 0.16), (b[0] * 0.9, b[1] * 0.88, 0.16), 0.045, "light")
    for x in np.arange(-1.8, 1.9, 0.6):
        for y in (-1.38, 1.38):
            if chance.random() < 0.8:
                with s.at(x, y, 0.15, roll=-90):
                    rune(s, 0.34, "light" if chance.random() < 0.25 else "faint")
    s.build("key")


def hollow(alpha):
    """Where a piece would lie: a dark bed with a worn rim."""
    solid = np.clip(cv2.GaussianBlur(alpha, (0, 0), 1), 0, 1)
    inner = cv2.erode(solid, np.ones((5, 5)))
    rim = np.clip(solid - inner, 0, 1)
    fall = np.linspace(0.35, 1, len(alpha), dtype=np.float32)[:, None]
    colour = (sky.rgb("#061418") ** (1 / 2.2))[None, None] * np.ones((*alpha.shape, 1), np.float32)
    colour = colour + ((sky.rgb("#6aa4ac") ** (1 / 2.2)) - colour) * (rim * fall)[..., None]
    return np.dstack([colour, np.maximum(solid * 0.62, rim * 0.9 * fall)])


def main():
    size, pictures = [side * DENSITY for side in FRAME], {}
    for kind in range(KINDS):
        empty_scene("#4a7088", 0.7)
        shard(kind + 1)
        lamp("SUN", (-40, 30, 40), "#e8f4f8", 3.4, size=0.1)
        lamp("SUN", (50, -20, 12), "#ffb060", 1.2, size=0.1)
        view = camera((0, -6, 40), (0, 0, 0))
        view.data.type, view.data.ortho_scale = "ORTHO", 2 * HALF[0]
        prefix = render(f"shard{kind}", *size, 32)
        light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"))
        alpha = develop.read(prefix, "alpha")[..., 0]
        pictures[f"found{kind + 1}"] = grounded(develop.film(develop.bloom(light, 0.12, 0.7, (4, 12))), alpha, 4)
        pictures[f"lost{kind + 1}"] = hollow(alpha)
    write_atlas("Atlas/Words", pictures, DENSITY, 4 * (size[0] + 2) + 2)
