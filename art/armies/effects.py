"""Draws the battle's effects by formula and packs them: python3 effects.py [NAME…]

An effect is a function of time (0 to 1) that returns light (added to the picture) or light and smoke.
Flying effects point along +x. y grows downwards; lengths are parts of half the frame's width.
"""
import math
import sys
from concurrent.futures import ProcessPoolExecutor
from functools import partial

import numpy as np

from pack import SHEETS, pack, straight

CYAN, WHITE, AMBER = (0.09, 0.84, 0.96), (0.92, 0.96, 0.96), (1.0, 0.62, 0.20)
EMBER, RED, FLAME, STEEL = (1.0, 0.36, 0.10), (0.94, 0.16, 0.22), (1.0, 0.66, 0.08), (0.44, 0.60, 0.64)
ACID, SLIME, SLUDGE = (0.42, 1.0, 0.04), (0.16, 0.62, 0.02), (0.05, 0.20, 0.01)
VIOLET, GOLD, MINT = (0.62, 0.22, 1.0), (1.0, 0.80, 0.22), (0.16, 0.95, 0.58)
CAMP = (1.0, 1.0, 1.0)  # the game tints it
TILT = 0.46  # a circle on the ground, seen from the field's camera


def smoothstep(low, high, value):
    part = np.clip((value - low) / (high - low), 0, 1)
    return part * part * (3 - 2 * part)


def rise_fall(time, top=0.3):
    return math.sin(math.pi / 2 * min(time / top, 1)) * (1 - max((time - top) / (1 - top), 0)**2)


def noise(x, y, seed=0, octaves=4):
    """Cloudy values around 0.5 without a visible grid."""
    total, weight, size = np.zeros(np.broadcast(x, y).shape), 0.0, 1.0
    for octave in range(octaves):
        turn = 0.5 + octave * 1.3 + seed
        u = (x * math.cos(turn) - y * math.sin(turn)) * size + seed * 17.3
        v = (x * math.sin(turn) + y * math.cos(turn)) * size + seed * 5.1
        column, line = np.floor(u), np.floor(v)
        part_x, part_y = (part * part * (3 - 2 * part) for part in (u - column, v - line))

        def corner(step_x, step_y):
            mixed = np.sin((column + step_x) * 127.1 + (line + step_y) * 311.7 + octave * 74.7) * 43758.5453
            return mixed - np.floor(mixed)

        upper = corner(0, 0) * (1 - part_x) + corner(1, 0) * part_x
        lower = corner(0, 1) * (1 - part_x) + corner(1, 1) * part_x
        total += (upper * (1 - part_y) + lower * part_y) / size
        weight, size = weight + 1 / size, size * 2
    return total / weight


class Canvas:
    """Light is added up; smoke covers what lies behind it."""

    def __init__(self, width, height):
        self.y, self.x = np.mgrid[0:height, 0:width].astype(float)
        self.x, self.y = (self.x + 0.5 - width / 2) * 2 / width, (self.y + 0.5 - height / 2) * 2 / width
        self.light, self.smoke = np.zeros((height, width, 3)), np.zeros((height, width, 4))

    def add(self, colour, amount):
        """Light of a colour; where it is strong it burns white."""
        amount = np.maximum(amount, 0)[..., None]
        self.light += np.array(colour) * amount + np.maximum(amount - 0.9, 0) * 0.7

    def cover(self, colour, amount):
        amount = np.clip(amount, 0, 1)[..., None]
        self.smoke = np.concatenate([np.array(colour) * amount, amount], 2) + self.smoke * (1 - amount)

    def glow(self, colour, x, y, size, strength=1.0, flat=1.0):
        self.add(colour, strength * np.exp(-((self.x - x)**2 + ((self.y - y) / flat)**2) / size**2))

    def ring(self, colour, x, y, size, width, strength=1.0, flat=1.0):
        far = np.hypot(self.x - x, (self.y - y) / flat)
        self.add(colour, strength * np.exp(-((far - size) / width)**2))

    def streak(self, colour, start, end, width, strength=1.0):
        """A spark: thin at its start, bright at its end."""
        (x, y), (run, climb) = start, (end[0] - start[0], end[1] - start[1])
        part = np.clip(((self.x - x) * run + (self.y - y) * climb) / max(run * run + climb * climb, 1e-6), 0, 1)
        far = np.hypot(self.x - x - part * run, self.y - y - part * climb)
        self.add(colour, strength * part * np.exp(-(far / (width * (0.35 + 0.65 * part)))**2))

    def sparks(self, colour, count, reach, time, seed=1, width=0.014, fall=0.0, flat=1.0, centre=(0, 0), arc=(0, math.tau)):
        dice = np.random.default_rng(seed)
        for _ in range(count):
            angle, speed, life = dice.uniform(*arc), reach * dice.uniform(0.45, 1), dice.uniform(0.55, 1)
            if time < life:
                far, near = (speed * (1 - (1 - part)**2.4) for part in (time / life, max(time / life - 0.13, 0)))
                points = [(centre[0] + math.cos(angle) * part, centre[1] + math.sin(angle) * part * flat + fall * time * time)
                          for part in (near, far)]
                self.streak(colour, *points, width, 1.5 * (1 - time / life)**0.7)

    def fire(self, time, size, seed=0, heat=1.0, lift=0.0, soot=0.8, flat=1.0):
        """A fireball that swells, cools and leaves smoke."""
        grown = size * (0.35 + 0.65 * (1 - (1 - time)**3))
        x, y = self.x / grown, (self.y + lift * time) / grown / flat
        bend = noise(x * 1.3, y * 1.3 + time * .6, seed + 3, 2) - 0.5
        cloud = noise(x * 2.1 + bend, y * 2.1 + bend + time * .5, seed, 5)
        far = np.hypot(x, y) + (0.5 - cloud) * 1.25
        body = smoothstep(1.0, 0.62, far)
        shade = np.clip(0.55 + 2.2 * (cloud - noise(x * 2.1 + bend + .13, y * 2.1 + bend + time * .5 + .16, seed, 5)), 0.12, 1.2)
        warmth = heat * (1.22 - 1.65 * time) + (cloud - 0.5) * 1.5 + 0.35 * (1 - far)
        glowing = smoothstep(0.10, 0.75, warmth)
        soil = np.array((0.20, 0.20, 0.215)) + np.array((0.16, 0.05, 0.0)) * max(1 - time * 1.4, 0)
        self.cover(soil[None, None] * shade[..., None] * 1.25, body * soot * (1 - time**2.2))
        for colour, low, high, strength in ((EMBER, 0.05, 0.6, 0.85), (AMBER, 0.45, 1.0, 0.75), (WHITE, 0.85, 1.5, 0.9)):
            self.add(colour, body * smoothstep(low, high, warmth) * strength * (0.55 + 0.45 * shade) * glowing)

    def pixels(self, ends_open):
        """Light fades out before the frame ends, save for beams that go on."""
        height, width = self.x.shape
        border = np.minimum(self.y - self.y.min(), self.y.max() - self.y)
        if not ends_open:
            border = np.minimum(border, np.minimum(self.x + 1, 1 - self.x))
        fade = smoothstep(0, 0.16 * min(height / width, 1), border)[..., None]
        self.smoke *= fade
        light = np.maximum(1.02 * (1 - np.exp(-self.light * 1.5)) - 0.02, 0) * fade
        shine = light.max(2, keepdims=True)
        alpha = shine + self.smoke[..., 3:] * (1 - shine)
        return straight(np.concatenate([light + self.smoke[..., :3] * (1 - shine), np.clip(alpha, 0, 1)], 2))


def tracer(art, time):
    flicker = 0.9 + 0.1 * math.sin(time * math.tau)
    art.streak(AMBER, (-0.95, 0), (0.80, 0), 0.085, 1.1 * flicker)
    art.streak(WHITE, (-0.1, 0), (0.84, 0), 0.045, 1.6)
    art.glow(AMBER, 0.80, 0, 0.13, 0.8 * flicker)


def laser_beam(art, time):
    force = rise_fall(time, 0.2)
    swirl = noise(art.x * 5 - time * 9, art.y * 9, 2, 3) - 0.5
    core = np.abs(art.y + swirl * 0.035)
    art.add(WHITE, 1.9 * force * np.exp(-(core / (0.022 * force + .004))**2))
    art.add(CYAN, 1.0 * force * np.exp(-(core / 0.055)**2) * (0.75 + 0.9 * swirl))
    art.add(CYAN, 0.35 * force * np.exp(-np.abs(art.y) / 0.06))


def plasma_ball(art, time):
    angle = np.arctan2(art.y, art.x - 0.45)
    far = np.hypot(art.x - 0.45, art.y)
    swirl = noise(far * 7 - time * 2, np.sin(angle + far * 9 - time * math.tau) * 1.6, 4, 3)
    art.add(CYAN, smoothstep(0.40, 0.16, far + (swirl - .5) * .22) * (0.5 + swirl))
    art.glow(WHITE, 0.45, 0, 0.15, 1.6)
    art.glow(CYAN, 0.45, 0, 0.27, 0.45)
    tail = np.clip((0.45 - art.x) / 1.4, 0, 1)
    wisp = noise(art.x * 4 + time * 4, art.y * 6, 6, 3)
    art.add(
        CYAN, 0.9 * (art.x < 0.45) * (1 - tail)**1.5 * np.exp(-(art.y / (0.20 * (1 - tail) + .02))**2) *
        smoothstep(.3, .75, wisp + .25 * (1 - tail)))


def missile(art, time):
    tail = np.clip((0.42 - art.x) / 1.4, 0, 1)
    puff = noise(art.x * 4.5 + time * 4.5, art.y * 5.5, 3, 4)
    width = 0.045 + 0.16 * tail**0.7
    trail = (art.x < 0.40) * smoothstep(1.1, 0.3, np.abs(art.y) / width + (0.5 - puff) * 1.5) * (1 - tail)**0.9
    art.cover(np.array((0.34, 0.38, 0.41))[None, None] * (0.55 + 0.8 * puff - art.y * 1.5)[..., None], 0.75 * trail)
    body = np.clip((art.x - 0.44) / 0.44, 0, 1)
    radius = 0.062 * np.sqrt(np.clip(1 - np.maximum(body - 0.62, 0)**2 / 0.1444, 0, 1))
    inside = smoothstep(0.006, -0.006, np.abs(art.y) - radius) * (art.x > 0.44) * (art.x < 0.88)
    fins = smoothstep(0.006, -0.006, np.abs(art.y) - 0.125 + np.clip(art.x - 0.44, 0, 1) * 0.9) * (art.x > 0.44) * (art.x < 0.54)
    light = np.clip(0.75 - art.y / 0.062 * 0.55, 0.15, 1.3)[..., None]
    art.cover(np.array((0.30, 0.36, 0.40))[None, None] * light, fins)
    art.cover(np.where((np.abs(art.x - 0.70) < 0.02)[..., None], AMBER, np.array((0.62, 0.70, 0.74))) * light, inside)
    flicker = 0.85 + 0.15 * math.sin(time * math.tau * 2)
    art.streak(EMBER, (-0.12, 0), (0.38, 0), 0.070, 1.5 * flicker)
    art.glow(WHITE, 0.37, 0, 0.045, 1.5)
    art.glow(AMBER, 0.33, 0, 0.10, 0.7 * flicker)


def _fireballs(art, time, *balls):
    """Balls of fire (x, y, start, size, seed, heat) that burst one after the other."""
    for x, y, late, size, seed, heat in balls:
        if time >= late:
            part = Canvas(art.x.shape[1], art.x.shape[0])
            part.x, part.y = part.x - x, part.y - y
            part.fire((time - late) / (1 - late), size, seed=seed, lift=0.2, heat=heat)
            art.light += part.light
            art.smoke = part.smoke + art.smoke * (1 - part.smoke[..., 3:])


def small_explosion(art, time):
    _fireballs(art, time, (-0.08, -0.06, 0, 0.62, 7, 1), (0.16, 0.14, 0.05, 0.46, 2, 1.05))
    art.glow(AMBER, 0, 0, 0.34, 1.5 * max(1 - time * 5, 0))
    art.glow(EMBER, 0, 0, 0.50, 0.45 * (1 - time)**2)
    art.sparks(AMBER, 22, 0.95, time, seed=5, fall=0.15)


def big_explosion(art, time):
    _fireballs(art, time, (0, 0, 0, 0.74, 7, 1.12), (-0.34, 0.12, 0.06, 0.40, 2, 1), (0.36, 0.02, 0.12, 0.42, 5, 1),
               (0.02, -0.34, 0.2, 0.36, 9, 1))
    art.glow(AMBER, 0, 0, 0.40, 1.9 * max(1 - time * 6, 0))
    art.glow(EMBER, 0, 0, 0.52, 0.5 * (1 - time)**2)
    art.ring(AMBER, 0, 0.22, 0.25 + 0.85 * time**0.6, 0.035 + .05 * time, 0.9 * max(1 - time * 1.9, 0), TILT)
    art.sparks(AMBER, 46, 1.0, time, seed=8, fall=0.22, width=0.011)


def energy_burst(art, time):
    fade, reach = 1 - smoothstep(0.35, 1, time), 0.22 + 0.6 * time**0.5
    far, cloud = np.hypot(art.x, art.y), noise(art.x * 4.5 + time, art.y * 4.5 - time * 2, 3, 4)
    art.add(CYAN, 1.3 * fade * smoothstep(reach, reach * 0.3, far + (0.5 - cloud) * 0.5) * smoothstep(0.3, 0.7, cloud))
    art.ring(CYAN, 0, 0, reach, 0.02 + 0.03 * time, 1.2 * (1 - time)**2, 0.8)
    art.glow(CYAN, 0, 0, 0.42, 0.8 * fade)
    art.glow(WHITE, 0, 0, 0.22, 2.0 * max(1 - time * 3, 0))
    art.sparks(CYAN, 26, 0.95, time, seed=3)


def _hexagons(x, y, size):
    """Distance to the nearest edge of a honeycomb (0 on the edge) and a number for each cell."""
    x, y = x / size, y / size * 1.1547
    column = np.floor(x), np.floor(y)
    best = None
    for dx in (-1, 0, 1):
        for dy in (-1, 0, 1):
            row = column[1] + dy
            centre = column[0] + dx + 0.5 * (row % 2), row
            far = np.hypot(x - centre[0], (y - centre[1]) / 1.1547)
            entry = np.stack([far, np.sin(centre[0] * 12.9 + centre[1] * 78.2) * 43758.5 % 1])
            if best is None:
                best, second = entry, np.full_like(far, 9)
            else:
                second = np.minimum(second, np.maximum(far, best[0]))
                best = np.where(far < best[0], entry, best)
    return second - best[0], best[1]


def _dome(art):
    """A dome that stands on the ring under a unit. `far` is 1 on its outline."""
    y = (art.y - 0.2) / np.where(art.y < 0.2, 1.12, 0.72)
    far = np.hypot(art.x, y) / 0.82
    bulge = np.arcsin(np.clip(far, 0, 0.999)) / np.maximum(far, 1e-3)
    return far, art.x * bulge, (art.y - 0.05) * bulge


def shield_up(art, time):
    far, x, y = _dome(art)
    edge, cell = _hexagons(x, y, 0.19)
    grown = smoothstep(0, 0.5, time) * 2.3 - 1.0
    shown = smoothstep(0.18, 0, -y - grown + cell * 0.25) * (far < 1) * (1 - smoothstep(0.72, 1, time))
    front = np.exp(-((-y - grown) / 0.10)**2) * (far < 1) * (time < 0.55)
    art.add(CAMP, shown * (0.10 + 0.75 * far**5 + 0.55 * smoothstep(0.10, 0.0, edge) * (0.35 + 0.65 * far)))
    art.add(CAMP, front * (0.35 + 1.1 * smoothstep(0.12, 0, edge)))
    art.add(CAMP, 0.9 * rise_fall(time, 0.35) * np.exp(-((far - 1) / 0.02)**2))


def shield_hit(art, time):
    far, x, y = _dome(art)
    edge, cell = _hexagons(x, y, 0.19)
    strike = np.hypot(x - 0.55, y + 0.10)
    wave = np.exp(-((strike - time * 1.5) / 0.22)**2) * (1 - time)
    art.add(CAMP, (far < 1) * wave * (0.30 + 1.5 * smoothstep(0.11, 0, edge) + 0.5 * cell))
    art.add(CAMP, 0.55 * (1 - time) * np.exp(-((far - 1) / 0.025)**2))
    art.glow(WHITE, 0.50, -0.06, 0.16, 2.0 * max(1 - time * 3, 0))
    art.sparks(CAMP, 14, 0.55, time, seed=4, centre=(0.52, -0.06), arc=(-1.3, 1.3))


def heal(art, time):
    force, ground = rise_fall(time, 0.25), 0.62
    art.ring(MINT, 0, ground, 0.66 * smoothstep(0, 0.35, time) + 0.05, 0.035, 1.1 * force, TILT)
    art.glow(MINT, 0, ground, 0.60, 0.45 * force, TILT)
    column = np.exp(-(art.x / 0.52)**4) * smoothstep(-1.0, 0.5,
                                                     art.y) * (art.y < ground + 0.25 * np.sqrt(np.clip(1 - (art.x / .62)**2, 0, 1)))
    art.add(MINT, 0.30 * force * column * (0.4 + 1.1 * noise(art.x * 9, art.y * 0.8 + time * 2.2, 4, 2)))
    dice = np.random.default_rng(2)
    for _ in range(15):
        x, late, size, speed = dice.uniform(-0.55, 0.55), dice.uniform(0, 0.5), dice.uniform(0.045, 0.085), dice.uniform(1.1, 1.9)
        age = (time - late) / 0.5
        if 0 < age < 1:
            y, bright = ground - 0.05 - age * speed * 0.8, math.sin(math.pi * age)
            across, along = np.abs(art.x - x), np.abs(art.y - y)
            cross = np.minimum(np.maximum(across / size, along / size * 3.2), np.maximum(along / size, across / size * 3.2))
            art.add(WHITE, 1.1 * bright * smoothstep(1.25, 0.8, cross))
            art.glow(MINT, x, y, size * 1.7, 0.45 * bright)


def _ground_mark(art, time, colour, up):
    force, ground = rise_fall(time, 0.25), 0.34
    angle = np.arctan2((art.y - ground) / TILT, art.x)
    far = np.hypot(art.x, (art.y - ground) / TILT)
    size = (0.55 + 0.30 * smoothstep(0, 0.4, time)) if up else (0.98 - 0.28 * smoothstep(0, 0.6, time))
    dashes = smoothstep(0.05, 0.35, np.cos(angle * 12 + time * (5 if up else -5)))
    art.add(
        colour,
        force * (1.0 * np.exp(-((far - size) / 0.022)**2) + 0.9 * dashes * np.exp(-(
            (far - size + 0.11) / 0.035)**2) + 0.22 * np.exp(-(far / size)**2)))
    for late in (0.0, 0.16, 0.32):
        age = (time - late) / 0.62
        if 0 < age < 1:
            y = ground - 0.10 - 0.75 * (age if up else 1 - age)
            arrow = np.abs(art.y - y - np.abs(art.x) * (0.55 if up else -0.55))
            art.add(colour, 1.3 * math.sin(math.pi * age) * smoothstep(0.045, 0.015, arrow) * smoothstep(0.34, 0.30, np.abs(art.x)))


def buff_ring(art, time):
    _ground_mark(art, time, CAMP, True)


def debuff_ring(art, time):
    _ground_mark(art, time, RED, False)


def acid_splash(art, time):
    dice, fade = np.random.default_rng(6), 1 - smoothstep(0.62, 1, time)
    art.glow(ACID, 0, 0.20, 0.34, 1.4 * max(1 - time * 4, 0))
    mist = noise(art.x * 3, art.y * 3 + time * 1.5, 5, 4)
    art.add(
        ACID, 0.45 * (1 - time) * smoothstep(0.38, 0.8, mist) * np.exp(-((art.x / (0.25 + .5 * time))**2 +
                                                                         ((art.y - 0.15 + .35 * time) / 0.36)**2)))
    drops = np.zeros(art.x.shape)
    for index in range(64):
        angle, speed, size = dice.uniform(-math.pi * .93, -math.pi * .07), dice.uniform(0.35, 1.0), dice.uniform(0.018, 0.062)
        for late, share in ((0, 1), (0.035, 0.7), (0.07, 0.45)):  # each drop pulls a thread
            age = max(time - late, 0)
            x, y = math.cos(angle) * speed * age**0.75, 0.30 + math.sin(angle) * speed * age * 2.1 + 2.5 * age * age
            if y < 0.50:
                drops = np.maximum(drops, 1.3 * (size * share * (1 - 0.4 * time))**2 / ((art.x - x)**2 + (art.y - y)**2 + 1e-5))
    pool = 0.10 + 0.55 * smoothstep(0, 0.45, time)
    drops += 1.5 * smoothstep(1.05, 0.55, np.hypot(art.x / pool, (art.y - 0.44) / (pool * 0.30)) + (0.5 - mist) * 0.9)
    art.cover(SLUDGE, 0.9 * fade * smoothstep(0.55, 0.95, drops))
    art.add(SLIME, 0.55 * fade * smoothstep(0.7, 1.2, drops))
    art.add(ACID, fade * smoothstep(1.1, 2.6, drops) * (0.4 + 0.9 * mist))


def claw_slash(art, time):
    for index in range(3):
        drawn = smoothstep(0.04 * index, 0.38 + 0.04 * index, time)
        fade = 1 - smoothstep(0.40, 1, time)
        x, y = art.x * 0.82 + art.y * 0.57 - (index - 1) * 0.27, -art.x * 0.57 + art.y * 0.82
        bow = x + 0.22 * y * y - 0.08
        along = (y + 0.85) / 1.7
        width = 0.052 * np.clip(np.sin(np.pi * np.clip(along, 0, 1)), 0, 1)**0.8 * (0.5 + .5 * fade) + 1e-3
        shown = (along > 0) * smoothstep(drawn + 0.02, drawn - 0.06, along)
        art.add(WHITE, 1.7 * fade * shown * smoothstep(1, 0.35, np.abs(bow) / width))
        art.add(RED, 1.1 * fade * shown * np.exp(-(bow / (width * 2.3))**2))
    art.sparks(EMBER, 12, 0.8, max(time - 0.1, 0), seed=9)


def landing(art, time):
    ground = 1.18
    beam = (1 - smoothstep(0.30, 0.62, time)) * smoothstep(0, 0.10, time)
    width = 0.30 * (1 - 0.75 * smoothstep(0.2, 0.6, time))
    above = smoothstep(0.05, -0.05, art.y - ground - 0.13 * np.sqrt(np.clip(1 - (art.x / .4)**2, 0, 1))) * smoothstep(-1.62, -0.3, art.y)
    art.add(CYAN, beam * above * np.exp(-(art.x / width)**2) * (0.5 + 0.8 * noise(art.x * 14, art.y * 1.2 - time * 6, 3, 2)))
    art.add(WHITE, 1.5 * beam * above * np.exp(-(art.x / (width * 0.28))**2))
    hit = max(time - 0.14, 0) / 0.86
    if hit:
        art.ring(CYAN, 0, ground, 0.95 * hit**0.5, 0.05, 1.3 * (1 - hit), TILT)
        art.glow(CYAN, 0, ground, 0.46, 0.8 * (1 - hit)**2, TILT)
        dust = noise(art.x * 3.2 / (0.6 + hit), (art.y - hit * 0.1) * 4, 8, 4)
        far = np.hypot(art.x, (art.y - ground + 0.10 * hit) / 0.42) / (0.35 + 0.55 * hit**0.5)
        art.cover(
            np.array((0.25, 0.33, 0.36))[None, None] * (0.5 + dust)[..., None],
            0.55 * (1 - hit) * smoothstep(1.05, 0.5, far + (0.5 - dust) * 1.3))
        art.sparks(CYAN, 16, 0.9, hit, seed=3, centre=(0, ground), arc=(-math.pi, 0), flat=0.8)


def death_dust(art, time):
    for x, seed, size in ((-0.36, 1, .45), (0.38, 4, .42), (0.0, 7, .55)):
        grown = size * (0.45 + 0.75 * time**0.5)
        u, v = (art.x - x * (0.5 + 0.8 * time)) / grown, (art.y - 0.24 + 0.22 * time) / grown / 0.62
        cloud = noise(u * 1.9, v * 1.9 + time * 0.7, seed, 5)
        light = np.clip(0.62 + 2.0 * (cloud - noise(u * 1.9 + .12, v * 1.9 + time * 0.7 + .15, seed, 5)), 0.2, 1.3)
        art.cover(
            np.array((0.78, 0.62, 0.44))[None, None] * light[..., None],
            0.95 * (1 - time)**1.1 * smoothstep(1.0, 0.45,
                                                np.hypot(u, v) + (0.5 - cloud) * 1.3))
    art.sparks(AMBER, 12, 0.75, time, seed=2, centre=(0, 0.25), arc=(-math.pi, 0), width=0.010)


def _plume(art, time, smoke, glow, seed):
    """Rises without end: two plumes half a turn apart take over from each other."""
    for half in (0, 0.5):
        age = (time + half) % 1
        strength = math.sin(math.pi * age)
        height = (1.15 - art.y) / 2.3
        width = 0.12 + 0.45 * np.clip(height, 0, 1)
        cloud = noise(art.x * 2.6 + seed, art.y * 2.4 + age * 2.2 + half * 7, seed, 4)
        body = smoothstep(1.05, 0.35,
                          np.abs(art.x + 0.18 * height * math.sin(age * 3)) / width +
                          (0.5 - cloud) * 1.5) * smoothstep(-0.02, 0.10, height) * (1 - np.clip(height, 0, 1))**0.8
        art.cover(np.array(smoke)[None, None] * (0.45 + 1.1 * cloud)[..., None], 0.85 * strength * body)
        art.add(glow, 1.1 * strength * body * smoothstep(0.30, 0.0, height) * smoothstep(0.4, 0.8, cloud))


def machine_smoke(art, time):
    _plume(art, time, (0.27, 0.29, 0.32), EMBER, 2)


def organism_smoke(art, time):
    _plume(art, time, (0.36, 0.15, 0.07), FLAME, 5)


def lightning(art, time, seed=0, begins=False, ends=False):
    """A bolt that meets both ends of its frame in the middle, so that pieces join into a chain."""
    force, flicker = 0.25 + 0.75 * rise_fall(time, 0.15), seed * 40 + round(time * 9) * 3
    high = art.y.max()
    dice, knots = np.random.default_rng(flicker), np.linspace(-1, 1, 2 + round(3.5 / high))
    inside = smoothstep(-0.75, -0.55, art.x)**begins * smoothstep(0.6, 0.4, art.x)**ends
    for width, strength, swing in ((0.05, 2.0, 0.34), (0.026, 1.0, 0.62), (0.02, 0.7, 0.7)):
        path = np.interp(art.x, knots, np.pad(dice.uniform(-swing, swing, len(knots) - 2), 1)) * high
        far = np.abs(art.y - path) / high
        art.add(CYAN, force * inside * strength * (np.exp(-(far / width)**2) + 0.22 * np.exp(-far / (width * 4))))
    if begins:
        art.glow(CYAN, -0.6, 0, 0.2 * high + 0.03, 2.2 * force)
    if ends:
        art.glow(CYAN, 0.45, 0, 0.3 * high, 2.4 * force)
        art.sparks(CYAN, 12, 0.8 * high, time, seed=4, centre=(0.45, 0), width=0.03 * high)


def spray(art, time):
    reach, fade = 0.5 + 1.35 * smoothstep(0, 0.5, time), 1 - smoothstep(0.65, 1, time)
    along = np.clip((art.x + 0.9) / reach, 0, None)
    cloud = noise(art.x * 3.4 - time * 7, art.y * 7, 3, 4)
    cone = smoothstep(1.1, 0.3, np.abs(art.y) / (0.03 + 0.32 * along) + (0.5 - cloud) * 1.6)
    body = cone * smoothstep(1.05, 0.6, along + (0.5 - cloud) * 0.6) * smoothstep(0, 0.06, along - max(time - 0.55, 0) * 1.6) * fade
    art.cover(SLUDGE, 0.6 * body)
    art.add(SLIME, 0.5 * body)
    art.add(ACID, body * smoothstep(0.3, 0.75, cloud) * (1.9 - along))
    art.sparks(ACID, 26, 1.8, time, seed=7, centre=(-0.9, 0), arc=(-0.2, 0.2))


def psionic_bolt(art, time):
    tail = np.clip((0.45 - art.x) / 1.4, 0, 1)
    for phase in (0, math.pi):
        strand = art.y - np.sin(art.x * 7 + time * math.tau + phase) * 0.2 * (1 - tail) * smoothstep(0, 0.15, tail)
        art.add(VIOLET, 1.5 * (art.x < 0.45) * (1 - tail) * np.exp(-(strand / 0.04)**2))
    art.glow(VIOLET, 0.45, 0, 0.28, 1.2)
    art.glow(WHITE, 0.45, 0, 0.11, 1.7)
    art.ring(VIOLET, 0.45, 0, 0.16 + 0.24 * time, 0.025, 1.3 * (1 - time))


def psionic_strike(art, time):
    """Light is drawn into one point, and breaks out of it in waves."""
    far, angle = np.hypot(art.x, art.y), np.arctan2(art.y, art.x)
    drawn, out = min(time / 0.25, 1), max(time - 0.2, 0) / 0.8
    arms = smoothstep(0.3, 1, np.cos(angle * 5 + far * 9 + time * 14))
    art.add(VIOLET, 1.4 * arms * np.exp(-(far / (0.75 - 0.4 * drawn))**2) * (1 - out)**2)
    art.glow(VIOLET, 0, 0, 0.2 + 0.25 * drawn, 2.2 * rise_fall(time, 0.25) * (1 - out))
    if out:
        wisps = noise(np.cos(angle) * 3 + far * 2, np.sin(angle) * 3 - time * 2, 5, 3)
        for late in (0, 0.2):
            if out > late:
                art.ring(VIOLET, 0, 0, 0.85 * (out - late)**0.5, 0.03 + 0.05 * wisps, 3.2 * wisps * (1 - out))
        art.sparks(VIOLET, 22, 0.9, out, seed=11, width=0.02)


def motes(art, time, colour, count, foot, rise, wide, size=0.03, seed=1):
    """Points of light that rise from the height `foot` without end."""
    dice = np.random.default_rng(seed)
    for index in range(count):
        age, x = (time + index / count) % 1, dice.uniform(-wide, wide)
        art.glow(colour, x, foot - age * rise * dice.uniform(0.6, 1), size * dice.uniform(0.6, 1.2), 2 * math.sin(math.pi * age), 1.6)


def chevron(art, colour, x, y, size, up, strength):
    arrow = np.abs(art.y - y - (np.abs(art.x - x) - size / 2) * (0.7 if up else -0.7))
    art.add(colour, strength * smoothstep(size * 0.3, size * 0.14, arrow) * smoothstep(size, size * 0.85, np.abs(art.x - x)))


def attack_aura(art, time, colour, up):
    """A ring round the unit's feet, with arrows on its rim."""
    far, angle = np.hypot(art.x, (art.y - 0.2) / TILT), np.arctan2((art.y - 0.2) / TILT, art.x)
    sweep = 0.5 + 0.5 * np.cos(angle * 3 + time * math.tau * (1 if up else -1))
    art.add(colour, (0.3 + 0.9 * sweep**2) * np.exp(-((far - 0.84) / 0.022)**2) + 0.22 * smoothstep(0.4, 0.84, far) * (far < 0.84))
    for index, (x, y) in enumerate(((-0.75, 0.2), (0.3, 0.5), (0.75, 0.2), (-0.36, 0.48))):
        age = (time + index / 4) % 1
        chevron(art, colour, x, y - 0.42 * (age if up else 1 - age), 0.125, up, 1.7 * math.sin(math.pi * age))


def defence_sign(art, time, colour, up):
    """A small shield that hovers before the unit."""
    y = art.y - 0.05 * math.sin(time * math.tau)
    inside = np.minimum(0.62 * np.sqrt(np.clip(1 - (np.maximum(y + 0.1, 0) / 0.95)**1.7, 0, 1)) - np.abs(art.x), y + 0.78 - np.abs(art.x) * 0.35)
    inside = np.minimum(inside, 0.84 - y)
    art.add(colour, 1.2 * np.exp(-(inside / 0.05)**2) + 0.25 * (inside > 0))
    for half in (0, 0.5):
        age = (time + half) % 1
        chevron(art, colour, 0, (0.36 - 0.72 * age) * (1 if up else -1), 0.33, up, 1.5 * math.sin(math.pi * age))


def harm(art, time):
    for x, y, seed in ((-0.42, 0.42, 1), (0.1, 0.62, 4), (0.48, 0.32, 7)):
        height = np.clip((y - art.y) / 0.85, 0, 1)
        for half in (0, 0.5):
            age = (time + half) % 1
            cloud = noise(art.x * 6 + seed, art.y * 4 + age * 3.5 + half * 7, seed, 3)
            tongue = smoothstep(1, 0.1, np.abs(art.x - x) / 0.24 + height * 0.9 + (0.5 - cloud) * 1.9) * smoothstep(0, 0.14, height) * (1 - height)
            art.add(EMBER, 1.5 * tongue * math.sin(math.pi * age))
            art.add(FLAME, 0.8 * tongue**2 * math.sin(math.pi * age))
    motes(art, time, AMBER, 8, 0.4, 1.2, 0.6, 0.022)


def shield_held(art, time):
    far, x, y = _dome(art)
    edge, cell = _hexagons(x, y, 0.19)
    pulse = 0.5 + 0.5 * np.cos((time + y * 0.6 + cell * 0.15) * math.tau)
    art.add(CAMP, (far < 1) * (0.26 * far**10 + smoothstep(0.1, 0, edge) * (0.16 + 0.5 * pulse**3) * far**4))  # clear where the figures are
    art.add(CAMP, 0.5 * smoothstep(0.6, -0.2, art.y) * np.exp(-((far - 1) / 0.014)**2))


def twinkle(art, colour, x, y, size, strength=1.0):
    """A star with four points."""
    across, down = np.abs(art.x - x) / size, np.abs(art.y - y) / size
    art.add(colour, strength * (2.2 * smoothstep(1.15, 0.5, across**0.55 + down**0.55) + 0.4 * np.exp(-(across**2 + down**2) * 2)))


def stun(art, time):
    art.ring(GOLD, 0, 0, 0.66, 0.03, 0.4, 0.36)
    for index in range(3):
        angle = (time + index) / 3 * math.tau
        twinkle(art, GOLD, 0.66 * math.cos(angle), 0.24 * math.sin(angle), 0.3 + 0.07 * math.sin(angle))


SHARPNESS = 1.6  # pixels for a design pixel; large effects are soft and get three quarters of it
# The chain's pieces lie side by side; its plain clip is a piece that may be stretched.
CHAIN = {
    "play": lightning,
    "head": partial(lightning, begins=True),
    **{f"body{index}": partial(lightning, seed=index + 1) for index in range(3)},
    "tail": partial(lightning, seed=4, ends=True),
}
# name: (drawing or drawings by clip, width, height, frames, frames a second, loops, anchor, additive)
EFFECTS = {
    "tracer": (tracer, 208, 48, 4, 24, True, (0.9, 0.5), True),
    "laserBeam": (laser_beam, 320, 64, 9, 18, False, (0, 0.5), True),
    "plasmaBall": (plasma_ball, 144, 96, 8, 18, True, (0.72, 0.5), True),
    "missile": (missile, 192, 64, 8, 18, True, (0.8, 0.5), False),
    "smallExplosion": (small_explosion, 256, 256, 13, 20, False, (0.5, 0.5), False),
    "bigExplosion": (big_explosion, 416, 416, 17, 20, False, (0.5, 0.6), False),
    "energyBurst": (energy_burst, 336, 336, 12, 22, False, (0.5, 0.5), True),
    "shieldUp": (shield_up, 336, 336, 13, 18, False, (0.5, 0.6), True),
    "shieldHit": (shield_hit, 336, 336, 9, 20, False, (0.5, 0.6), True),
    "heal": (heal, 288, 336, 14, 16, False, (0.5, 0.64), True),
    "buffRing": (buff_ring, 176, 160, 12, 16, False, (0.5, 0.68), True),
    "debuffRing": (debuff_ring, 176, 160, 12, 16, False, (0.5, 0.68), True),
    "acidSplash": (acid_splash, 304, 280, 12, 18, False, (0.5, 0.54), False),
    "clawSlash": (claw_slash, 256, 256, 8, 22, False, (0.5, 0.5), True),
    "landing": (landing, 208, 336, 14, 18, False, (0.5, 0.86), False),
    "deathDust": (death_dust, 264, 192, 11, 16, False, (0.5, 0.75), False),
    "machineSmoke": (machine_smoke, 80, 112, 12, 12, True, (0.5, 0.95), False),
    "organismSmoke": (organism_smoke, 80, 112, 12, 12, True, (0.5, 0.95), False),
    "chainBeam": (CHAIN, 96, 96, 8, 18, False, (0, 0.5), True),
    "spray": (spray, 320, 160, 9, 30, False, (0.05, 0.5), False),
    "psionicBolt": (psionic_bolt, 144, 96, 8, 18, True, (0.72, 0.5), True),
    "psionicStrike": (psionic_strike, 352, 352, 13, 22, False, (0.5, 0.5), True),
    "buffAttackUp": (partial(attack_aura, colour=AMBER, up=True), 272, 192, 14, 14, True, (0.5, 0.64), True),
    "buffAttackDown": (partial(attack_aura, colour=RED, up=False), 272, 192, 14, 14, True, (0.5, 0.64), True),
    "buffDefenceUp": (partial(defence_sign, colour=CAMP, up=True), 64, 72, 14, 12, True, (0.5, 0.5), True),
    "buffDefenceDown": (partial(defence_sign, colour=RED, up=False), 64, 72, 14, 12, True, (0.5, 0.5), True),
    "buffHarm": (harm, 176, 160, 12, 14, True, (0.5, 0.6), True),
    "buffShield": (shield_held, 336, 336, 12, 9, True, (0.5, 0.6), True),
    "buffStun": (stun, 128, 80, 10, 20, True, (0.5, 1.0), True),
}
OPEN_ENDED = ("laserBeam", "chainBeam")
TINTED = ("shieldUp", "shieldHit", "buffShield", "buffRing", "buffDefenceUp")


def draw(name, row):
    effect, width, height, count, rate, loops, anchor, additive = row
    part = 0.75 if width * height > 30000 else 1

    def frame(drawing, index):
        art = Canvas(round(width * part), round(height * part))
        drawing(art, index / (count if loops else count - 0.5))
        return art.pixels(name in OPEN_ENDED)

    drawings = effect if isinstance(effect, dict) else {"play": effect}
    clips = {clip: [frame(drawing, index) for index in range(count)] for clip, drawing in drawings.items()}
    shown = {"loops": loops, "blendMode": "add" if additive else "normal", **({"tinted": True} if name in TINTED else {})}
    return pack(name, clips, SHEETS / "effects", SHARPNESS * part, anchor, dict.fromkeys(clips, rate), quality=80, alpha_step=4, **shown)


def draw_asked(table):
    """Draws the effects that the command line names, or all."""
    names = sys.argv[1:] or list(table)
    with ProcessPoolExecutor(2) as pool:
        for line in pool.map(draw, names, [table[name] for name in names]):
            print(line)


if __name__ == "__main__":
    draw_asked(EFFECTS)
