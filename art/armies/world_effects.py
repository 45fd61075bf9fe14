"""Draws what lasts on the world map and in a fortress, in the hand of the battle's: python3 world_effects.py [NAME…]"""
import math
from functools import partial

import numpy as np

from effects import ACID, AMBER, CYAN, EMBER, FLAME, WHITE, draw_asked, noise, smoothstep

SOOT, SPORES = (0.34, 0.34, 0.37), (0.36, 0.22, 0.36)
FLAT = 0.42  # a ring around a world, seen from the side


def shield(art, time, colour, alive):
    """A shell that is bright only at its limb; a band of light sinks through its cells."""
    x, y = art.x / 0.84, art.y / 0.84
    far = np.hypot(x, y)
    inside, bulge = smoothstep(1.01, 0.98, far), 1 / (1 + np.sqrt(np.maximum(1 - far**2, 0)))
    u, v = x * bulge, y * bulge
    if alive:
        net = smoothstep(0.035, 0, np.abs(noise(u * 4.5, v * 4.5, 3, 2) - 0.5))
    else:
        net = smoothstep(-0.95, -1.35, sum(np.cos(30 * (u * math.cos(a) + v * math.sin(a))) for a in (0, math.pi / 3, 2 * math.pi / 3)))
    band = np.exp(-((y + 1.5 - 3 * time) / 0.28)**2)
    art.add(colour, inside * (0.26 * far**8 + net * (0.2 * far**4 + 0.42 * band * (0.3 + far**2))))
    art.ring(colour, 0, 0, 0.84, 0.014, 0.55 + 0.12 * math.cos(time * math.tau))


def blaze(art, time, x, y, size, flames, smoke, seed):
    """Fire at a point, and its smoke drifting off to the upper left. Two plumes take over from each other."""
    up, tall = (y - art.y) / size, min((y + 0.95) / size, 5)
    across = (art.x - x) / size + 0.1 * np.maximum(up, 0)**1.6
    for half in (0, 0.5):
        age = (time + half) % 1
        strength, cloud = math.sin(math.pi * age), noise(across * 1.3 + seed, age * 2.4 + half * 7 - up * 1.1, seed, 4)
        body = smoothstep(1.1, 0.3, np.abs(across) / (0.4 + 0.22 * np.maximum(up, 0)) + (0.5 - cloud) * 2) * smoothstep(-0.3, 0.3, up)
        art.cover(np.array(smoke) * (0.1 + 1.3 * cloud**2)[..., None], 0.95 * strength * body * smoothstep(tall, tall * 0.3, up))
    for half in (0, 0.5) if flames else ():
        age = (time * 2 + half) % 1
        tongue = noise(across * 3.2 + seed, age * 2.6 + half * 5 - up * 1.7, seed + 1, 3)
        heat = math.sin(math.pi * age) * smoothstep(1, 0.1, np.hypot(across / 0.55, (up - 0.35) / np.where(up > 0.35, 1.35, 0.55)) + (0.5 - tongue) * 1.3)
        art.add(flames[0], 1.1 * heat)
        art.add(flames[1], 0.9 * heat**3)
    art.glow(flames[0] if flames else EMBER, x, y, size * 0.5, 0.45 + 0.15 * math.sin(time * math.tau * 2 + seed))


def damage(art, time, fires, flames, smoke, sparks):
    for seed, (x, y, size) in enumerate(fires):
        blaze(art, time, x, y, size, flames, smoke, seed + 2)
    for index, (x, y, _) in enumerate(fires[:sparks]):
        art.sparks(flames[1] if flames else AMBER, 8, 0.42, (time + index * 0.37) % 1 * 1.5, seed=index + 3, fall=0.1, centre=(x, y), width=0.016)


def ring_parts(art):
    return np.hypot(art.x, art.y / FLAT), np.arctan2(art.y / FLAT, art.x)


def selection(art, time):
    far, angle = ring_parts(art)
    art.add(CYAN, 1.1 * np.exp(-((far - 0.74) / 0.014)**2) + 0.28 * smoothstep(0.4, 0.74, far) * (far < 0.74))
    art.add(CYAN, 1.7 * smoothstep(0.45, 0.55, np.cos(angle * 4 - time * math.tau)) * np.exp(-((far - 0.83) / 0.028)**4))


def base(art, time):
    far, _ = ring_parts(art)
    art.add(AMBER, 1.2 * np.exp(-((far - 0.62) / 0.016)**2) + 0.3 * smoothstep(0.3, 0.62, far) * (far < 0.62))
    art.ring(AMBER, 0, 0, 0.62 + 0.26 * time, 0.018, 0.9 * math.sin(math.pi * time) * (1 - time), FLAT)


def flag(art, time):
    """The player's amber pennant with the fleet's chevron. Its pole stands at x −0.5."""
    along = (art.x + 0.5) / 1.25
    wave = along * 6.5 - time * math.tau
    down = art.y + 0.42 - 0.1 * np.maximum(along, 0) * np.sin(wave)
    cloth = np.minimum.reduce([0.36 - np.abs(down), along * 1.25, (0.78 + 0.6 * np.abs(down) - along)])
    pole = np.minimum(0.04 - np.abs(art.x + 0.5), 0.9 - np.abs(art.y))
    art.cover((0.02, 0.04, 0.06), smoothstep(-0.08, -0.03, np.maximum(cloth, pole)))
    mark = (np.abs(down + 0.1 - np.abs(along - 0.38) * 1.1) < 0.075) & (np.abs(along - 0.38) < 0.2)
    art.cover(np.where(mark[..., None], (0.11, 0.07, 0.02), (1.0, 0.68, 0.30)) * (0.86 + 0.14 * np.cos(wave))[..., None], smoothstep(-0.015, 0.015, cloth))
    art.cover(WHITE, smoothstep(-0.015, 0.015, pole))


MIDDLE, FIRE, BILE = (0.5, 0.5), (EMBER, FLAME), ((0.2, 0.7, 0.04), ACID)
FEW, MANY = ((0.22, -0.05, 0.17), (-0.24, 0.2, 0.12)), ((-0.05, -0.25, 0.17), (0.32, 0.0, 0.22), (-0.34, 0.12, 0.19), (0.04, 0.34, 0.17))
# The columns are those of the battle's effects.
EFFECTS = {
    "shipDamage1": (partial(damage, fires=((-0.15, 0, 0.19),), flames=None, smoke=SOOT, sparks=1), 192, 192, 16, 12, True, MIDDLE, False),
    "shipDamage2": (partial(damage, fires=((-0.2, -0.02, 0.2), (0.25, 0.17, 0.13)), flames=FIRE, smoke=SOOT, sparks=1), 192, 192, 16, 12, True, MIDDLE, False),
    "shipDamage3": (partial(damage, fires=((-0.02, -0.06, 0.25), (-0.36, 0.1, 0.21), (0.34, 0.24, 0.19)), flames=FIRE, smoke=(0.2, 0.19, 0.2), sparks=3), 192, 192, 16, 12, True, MIDDLE, False),
    "worldProtectHuman": (partial(shield, colour=CYAN, alive=False), 416, 416, 16, 8, True, MIDDLE, True),
    "worldProtectMonster": (partial(shield, colour=EMBER, alive=True), 416, 416, 16, 8, True, MIDDLE, True),
    "worldDamageGreaterHuman": (partial(damage, fires=FEW, flames=FIRE, smoke=SOOT, sparks=1), 256, 256, 16, 12, True, MIDDLE, False),
    "worldDamageLesserHuman": (partial(damage, fires=MANY, flames=FIRE, smoke=SOOT, sparks=3), 256, 256, 16, 12, True, MIDDLE, False),
    "worldDamageGreaterMonster": (partial(damage, fires=FEW, flames=BILE, smoke=SPORES, sparks=1), 256, 256, 16, 12, True, MIDDLE, False),
    "worldDamageLesserMonster": (partial(damage, fires=MANY, flames=BILE, smoke=SPORES, sparks=3), 256, 256, 16, 12, True, MIDDLE, False),
    "worldSelection": (selection, 448, 224, 14, 15, True, MIDDLE, True),
    "worldBase": (base, 480, 224, 14, 10, True, MIDDLE, True),
    "worldFlag": (flag, 96, 104, 14, 12, True, (0.25, 0.92), False),
}

if __name__ == "__main__":
    draw_asked(EFFECTS)
