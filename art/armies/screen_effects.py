"""Draws the effects of the screens, in the hand of the battle's: python3 screen_effects.py [NAME…]"""
import math
from functools import partial

import numpy as np

from effects import AMBER, CYAN, GOLD, MINT, TILT, VIOLET, WHITE, chevron, draw_asked, motes, noise, rise_fall, smoothstep, twinkle

BLUE = (0.22, 0.6, 1.0)
CELL = 104 / 140, 104 / 140  # half the width and height of a goods cell, and of a hero card, in their frames
CARD = 156 / 190, 234 / 190


def outside(art, box):
    """How far a point lies outside a box round the middle; negative within."""
    across, down = np.abs(art.x) - box[0], np.abs(art.y) - box[1]
    return np.hypot(np.maximum(across, 0), np.maximum(down, 0)) + np.minimum(np.maximum(across, down), 0)


def touch(art, time):
    grown = 1 - (1 - time)**3
    art.ring(CYAN, 0, 0, 0.2 + 0.55 * grown, 0.035, 1.4 * (1 - time))
    art.ring(CYAN, 0, 0, 0.1 + 0.32 * grown, 0.06, 0.5 * (1 - time))
    art.glow(WHITE, 0, 0, 0.16, 1.5 * max(1 - time * 2.5, 0))


def running_rim(art, time, colour, box, force):
    """Two lights that chase each other round a rim."""
    far, turn = np.abs(outside(art, box)), np.arctan2(art.y / box[1], art.x / box[0]) / math.pi
    behind = (time - turn) % 1
    comet = (1 - behind)**3.5 * smoothstep(0, 0.03, behind)
    art.add(colour, force * ((0.2 + 2.2 * comet) * np.exp(-(far / (box[0] * 0.02))**2) + (0.1 + 0.6 * comet) * np.exp(-far / 0.05)))


def quality(art, time, colour, stars):
    running_rim(art, time, colour, CELL, 0.6 + 0.1 * stars)
    dice = np.random.default_rng(5)
    for index in range(stars):
        angle = (index + dice.random() * 0.6) / stars * math.tau
        age = (time + dice.random()) % 1
        twinkle(art, colour, 0.64 * math.cos(angle), 0.64 * math.sin(angle), 0.2 * math.sin(math.pi * age)**2 + 0.001, math.sin(math.pi * age))


def card(art, time, colour, count):
    running_rim(art, time, colour, CARD, 0.45 + 0.03 * count)
    motes(art, time, colour, count, CARD[1] * 0.8, 0.9, CARD[0] * 0.92, 0.016, 3)


def ring_and_sparks(art, time):
    art.ring(AMBER, 0, 0, 0.4 + 0.45 * time**0.5, 0.03, 1.2 * (1 - time)**2)
    art.sparks(GOLD, 34, 0.95, time, seed=6, width=0.016)


def reward_burst(art, time):
    """The flash has the shape of a goods cell."""
    art.add(WHITE, 1.4 * max(1 - time * 3, 0) * smoothstep(0.06, -0.04, outside(art, (0.46, 0.46))))
    ring_and_sparks(art, time)


def badge_burst(art, time):
    art.glow(WHITE, 0, 0, 0.3, 1.6 * max(1 - time * 2.5, 0))
    ring_and_sparks(art, time)


def star_burst(art, time):
    """A star of light closes in on one of a victory's stars, throws sparks, and stays until that one is lit."""
    time = min(time * 1.45, 1)
    far, angle = np.hypot(art.x, art.y), np.arctan2(art.x, -art.y)
    off_point = np.abs((angle + math.pi / 5) % (math.tau / 5) - math.pi / 5)
    size = 0.28 + 0.4 * (1 - smoothstep(0, 0.55, time))**2
    edge = size * 0.38 / np.cos(off_point - 1.18)
    art.add(GOLD, smoothstep(0, 0.4, time) * (1 - 0.3 * smoothstep(0.6, 1, time)) * 1.1 * smoothstep(0.02, -0.02, far - edge))
    art.glow(AMBER, 0, 0, 0.3, 0.7 * rise_fall(time, 0.55))
    out = (time - 0.45) / 0.55
    if out > 0:
        art.ring(AMBER, 0, 0, 0.25 + 0.5 * out**0.5, 0.02, 1.1 * (1 - out)**2)
        art.sparks(GOLD, 22, 0.9, out, seed=6, width=0.014)


def reward_rays(art, time):
    far, angle = np.hypot(art.x, art.y), np.arctan2(art.y, art.x)
    rays = sum((0.5 + 0.5 * np.cos(angle * count + way * time * math.tau))**3 for count, way in ((12, -1), (7, 1)))
    art.add(AMBER, (0.16 + 0.4 * rays) * smoothstep(0.95, 0.05, far)**1.5)
    art.glow(GOLD, 0, 0, 0.25, 0.5)


def hero_placed(art, time):
    ground, grown = 0.35, 1 - (1 - time)**3
    cloud = noise(art.x * 4 / (0.6 + time), art.y * 5 + time, 8, 4)
    far = np.hypot(art.x, (art.y - ground + 0.12 * time) / TILT)
    art.cover(np.array((0.36, 0.48, 0.52)) * (0.5 + cloud)[..., None],
              0.7 * (1 - time) * smoothstep(0.26, 0.02, np.abs(far - 0.25 - 0.45 * grown) + (0.5 - cloud) * 0.6))
    art.ring(CYAN, 0, ground, 0.2 + 0.65 * grown, 0.03, 1.6 * (1 - time), TILT)
    shafts = noise(art.x * 13, art.y * 0.8 - time * 3, 3, 2)
    art.add(CYAN, 1.5 * (1 - time)**3 * shafts * np.exp(-(art.x / 0.45)**4) * smoothstep(-0.85, 0.3, art.y) * smoothstep(0.56, 0.3, art.y))
    art.sparks(CYAN, 14, 0.9, time, seed=3, centre=(0, ground), arc=(-math.pi, 0))


def risen(art, time, colour):
    """Light climbs through a head's frame."""
    force, far = rise_fall(time, 0.2), outside(art, (0.62, 0.64))
    shafts = noise(art.x * 11, art.y * 0.9 + time * 3, 4, 2)
    art.add(colour, force * (1.1 * np.exp(-(far / 0.025)**2) + 0.3 * np.exp(-np.abs(far) / 0.1)))
    art.add(colour, 1.3 * force * shafts * np.exp(-((art.y - 0.8 + 1.7 * time) / 0.35)**2) * smoothstep(0.02, -0.02, far))
    for late in (0, 0.14, 0.28):
        age = (time - late) / 0.7
        if 0 < age < 1:
            chevron(art, colour, 0, 0.5 - 1.3 * age, 0.26, True, 1.6 * math.sin(math.pi * age))
    motes(art, time, np.array(colour) * force, 12, 0.6, 1.5, 0.75, 0.022 * force + 0.001)


def identify(art, time):
    """A scanner closes in on a thing and sweeps it; then it gives itself away in a flash."""
    far, angle = np.hypot(art.x, art.y), np.arctan2(art.y, art.x)
    shown, out = smoothstep(0, 0.12, time) * (1 - smoothstep(0.7, 0.8, time)), max(time - 0.68, 0) / 0.32
    size = 0.8 - 0.2 * smoothstep(0, 0.6, time)
    for radius, width, dashes, speed in ((1, 0.012, 3, 12), (0.9, 0.028, 24, -30), (0.76, 0.008, 2, -9)):
        art.add(CYAN, 1.2 * shown * smoothstep(-0.5, -0.3, np.cos(angle * dashes + time * speed)) * np.exp(-((far - size * radius) / width)**2))
    scan = np.abs(art.y + 0.45 * math.cos(time * 9))
    grid = np.maximum(*(smoothstep(0.85, 1, np.cos(axis * 70)) for axis in (art.x, art.y)))
    art.add(CYAN, shown * (far < size * 0.74) * (0.08 + 1.6 * np.exp(-(scan / 0.012)**2) + (0.25 + 0.6 * grid) * np.exp(-scan / 0.12)))
    if out:
        twinkle(art, GOLD, 0, 0, 0.68 * rise_fall(out, 0.25) + 0.01, 1.2 * (1 - out))
        art.ring(GOLD, 0, 0, 0.85 * out**0.5, 0.03, 1.5 * (1 - out))
        art.sparks(GOLD, 28, 0.95, out, seed=2, width=0.012)


def optimise(art, time):
    """A helix unwinds out of a goods cell."""
    force, top = rise_fall(time, 0.25), 0.6 - 1.4 * smoothstep(0, 0.6, time)
    shown = force * smoothstep(top - 0.05, top + 0.15, art.y) * smoothstep(0.62, 0.4, art.y)
    wave = 0.3 * np.sin(art.y * 6 + time * 11)
    art.add(MINT, 1.7 * shown * np.exp(-((np.abs(art.x) - np.abs(wave)) / 0.035)**2))
    art.add(CYAN, 1.1 * shown * (np.abs(art.x) < np.abs(wave)) * smoothstep(0.6, 1, np.cos(art.y * 46)))
    art.add(MINT, force * np.exp(-(outside(art, (0.5, 0.5)) / 0.03)**2))
    art.sparks(MINT, 16, 0.95, time, seed=4, width=0.018)


def numbers_rise(art, time):
    """A bar of light with a tail, which the screen draws across a column of numbers."""
    force, tall = rise_fall(time, 0.15), smoothstep(1.75, 1.3, np.abs(art.y))
    streaks = noise(art.x * 0.8 + time * 3, art.y * 14, 6, 2)
    art.add(CYAN, force * tall * (1.5 * np.exp(-((art.x - 0.5) / 0.04)**2) + streaks * smoothstep(-0.9, 0.5, art.x)**2 * (art.x < 0.5)))
    for row in range(4):
        chevron(art, MINT, 0.05 - 0.25 * (row % 2), 1.4 - 0.75 * row - 0.6 * time, 0.16, True, 1.4 * force)


def special_training(art, time):
    """Rings of memory sink down a seated hero, who lights up."""
    for late in (0, 0.1, 0.2, 0.3):
        age = (time - late) / 0.5
        if 0 < age < 1:
            art.ring(VIOLET, 0, 1.8 * age - 0.9, 0.76, 0.05, 1.8 * math.sin(math.pi * age), 0.22)
    rain = smoothstep(0.55, 0.8, noise(art.x * 22, art.y * 2.5 - time * 9, 5, 2))
    art.add(VIOLET, 1.3 * rise_fall(time, 0.3) * rain * smoothstep(0.04, -0.04, outside(art, (0.56, 0.84))))
    out = (time - 0.55) / 0.45
    if out > 0:
        art.add(GOLD, 1.6 * (1 - out) * np.exp(-np.abs(outside(art, (0.56 + 0.2 * out, 0.84 + 0.2 * out))) / 0.03))
        twinkle(art, GOLD, 0, -0.3, 0.6 * rise_fall(out, 0.25) + 0.01, 1.2 * (1 - out))
        art.sparks(GOLD, 26, 1.0, out, seed=7, centre=(0, -0.3))


def floor_marker(art, time):
    far, angle = np.hypot(art.x, art.y / 0.6), np.arctan2(art.y / 0.6, art.x)
    art.add(CYAN, 1.1 * np.exp(-((far - 0.72) / 0.018)**2) + 0.3 * smoothstep(0.3, 0.72, far) * (far < 0.72))
    art.add(CYAN, 1.5 * smoothstep(0.3, 0.45, np.cos(angle * 4 - time * math.tau)) * np.exp(-((far - 0.82) / 0.028)**4))
    art.ring(CYAN, 0, 0, 0.72 * time, 0.03, 0.6 * math.sin(math.pi * time), 0.6)


def current_dungeon(art, time):
    """Two blades that strike together, over the dungeon whose turn it is."""
    swing = 0.62 + 0.2 * math.cos(time * math.tau)
    for side in (-1, 1):
        x, y = art.x * side + 0.3, 0.42 - art.y
        along, across = x * math.sin(swing) + y * math.cos(swing), np.abs(x * math.cos(swing) - y * math.sin(swing))
        blade = np.minimum(np.minimum(0.1, (1.25 - along) * 0.45) - across, along)
        guard = np.minimum(0.22 - across, 0.05 - np.abs(along))
        grip = np.minimum(0.055 - across, 0.17 - np.abs(along + 0.17))
        shape = np.maximum.reduce([blade, guard, grip])
        art.cover((0.02, 0.04, 0.06), smoothstep(-0.08, -0.03, shape))
        art.cover(np.where((blade > 0)[..., None] & (across < 0.035)[..., None], (1.0, 0.92, 0.76), (1.0, 0.68, 0.30)), smoothstep(-0.015, 0.015, shape))
    twinkle(art, AMBER, 0, 0.1, 0.55 * max(math.cos(time * math.tau), 0)**3 + 0.001)


def dungeon_cleared(art, time):
    ground, force = 0.6, rise_fall(time, 0.2)
    for late in (0, 0.2):
        if time > late:
            art.ring(CYAN, 0, ground, 0.85 * (time - late)**0.5, 0.03, 1.5 * (1 - time), 0.6)
    shafts = noise(art.x * 12, art.y * 0.7 + time * 4, 2, 2)
    art.add(CYAN, 2 * force * shafts * np.exp(-(art.x / (0.4 - 0.3 * time))**2) * smoothstep(-1.2, 0.5, art.y) * smoothstep(0.8, 0.55, art.y))
    art.sparks(GOLD, 26, 1.5, time, seed=5, centre=(0, ground), arc=(-2.1, -1.04), width=0.018)


MIDDLE = (0.5, 0.5)
# The columns are those of the battle's effects.
EFFECTS = {
    "touch": (touch, 144, 144, 10, 28, False, MIDDLE, True),
    "qualityWhite": (partial(quality, colour=WHITE, stars=0), 224, 224, 18, 15, True, MIDDLE, True),
    "qualityBlue": (partial(quality, colour=BLUE, stars=2), 224, 224, 18, 15, True, MIDDLE, True),
    "qualityPurple": (partial(quality, colour=VIOLET, stars=4), 224, 224, 18, 15, True, MIDDLE, True),
    "qualityGold": (partial(quality, colour=GOLD, stars=6), 224, 224, 18, 15, True, MIDDLE, True),
    "cardRare": (partial(card, colour=BLUE, count=0), 304, 432, 24, 12, True, MIDDLE, True),
    "cardEpic": (partial(card, colour=VIOLET, count=7), 304, 432, 24, 12, True, MIDDLE, True),
    "cardLegend": (partial(card, colour=GOLD, count=14), 304, 432, 24, 12, True, MIDDLE, True),
    "rewardBurst": (reward_burst, 352, 352, 11, 24, False, MIDDLE, True),
    "badgeBurst": (badge_burst, 352, 352, 11, 24, False, MIDDLE, True),
    "starBurst": (star_burst, 352, 352, 19, 28, False, MIDDLE, True),
    "rewardRays": (reward_rays, 384, 384, 20, 12, True, MIDDLE, True),
    "heroPlaced": (hero_placed, 304, 272, 12, 22, False, (0.5, 0.7), False),
    "valuesRisen": (partial(risen, colour=CYAN), 216, 240, 14, 20, False, MIDDLE, True),
    "levelUp": (partial(risen, colour=GOLD), 216, 240, 16, 16, False, MIDDLE, True),
    "identify": (identify, 448, 448, 24, 22, False, MIDDLE, True),
    "optimise": (optimise, 176, 176, 14, 22, False, MIDDLE, True),
    "numbersRise": (numbers_rise, 144, 256, 12, 24, False, MIDDLE, True),
    "specialTraining": (special_training, 280, 352, 20, 20, False, MIDDLE, True),
    "floorMarker": (floor_marker, 304, 192, 18, 15, True, MIDDLE, True),
    "currentDungeon": (current_dungeon, 96, 96, 14, 16, True, MIDDLE, False),
    "dungeonCleared": (dungeon_cleared, 288, 368, 16, 20, False, (0.5, 0.735), True),
}

if __name__ == "__main__":
    draw_asked(EFFECTS)
