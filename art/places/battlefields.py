"""Battlefields seen from the side: an empty, raked floor for two armies before a deep backdrop."""
import math
import random

from mathutils import noise

import develop
import sky
from kit import AMBER, ASSETS, CYAN, ICE, RED, Shape, camera, empty_scene, lamp, light_material, mist, option, plated, render
from nature import crystal, fern, gravel, rock, soil, stalk, terrain
from planets import planet

WIDTH, HEIGHT = 1650, 750
RAKE = 22  # degrees; like a theatre's stage, so that the rear rows stand higher on the screen
EDGE = 8  # where the raked floor ends, measured along it
TOP = EDGE * math.sin(math.radians(RAKE))  # height of the level ground behind
REAR = EDGE * math.cos(math.radians(RAKE))


def view():
    camera((0, -75, 7.2), (0, 0, 0), 60)


def steel():
    return {
        "floor": plated("floor", "#34424b", size=1.1, roughness=0.45, wear=0.45),
        "armour": plated("armour", "#3f4d57", size=0.6),
        "pale": plated("pale", "#66777f", size=0.5),
        "dark": plated("dark", "#171f25", size=0.5),
        "guide": light_material("guide", CYAN, 1.5),
        "warm": light_material("warm", AMBER, 1.3),
        "cyan": light_material("cyan", CYAN, 5),
        "ice": light_material("ice", ICE, 6),
        "amber": light_material("amber", AMBER, 5),
        "red": light_material("red", RED, 5),
        "cargo": plated("cargo", "#6d4f2c", size=0.4, metallic=0.2),
        "crate": plated("crate", "#27505a", size=0.4, metallic=0.2),
        "far": plated("far", "#36424b", windows=0.1, size=0.4, glow=3),
    }


def deck(s, lines="guide", width=34):
    """Floor plates with a sunk light line behind the armies."""
    with s.at(roll=RAKE):
        s.block(0, -5, -0.4, 2 * width, 26, 0.4, "dark")
        s.plates(-width, -18, width, EDGE, 0, "dark", ["floor"], least=3.2, rise=(0.03, 0.06), gap=0.05)
        for i in range(-8, 9):
            s.block(i * 3.6, EDGE - 0.5, 0, 2.6, 0.07, 0.17, lines)


def key_light(power=1500, shade="#cfe6f2"):
    lamp("AREA", (-16, -14, 22), shade, power * 2.2, (0, -3, 0), 10)
    lamp("AREA", (6, -4, 15), shade, power * 0.6, (0, -4, 0), 16)


def corridor():
    """A main gallery of a station: ribs, doors, pipes, a row of windows on the stars."""
    s = Shape("Corridor", steel(), 3)
    deck(s)
    with s.at(0, REAR, TOP):
        s.block(0, 3.0, 0, 80, 1.0, 2.2, "armour", "pale")
        s.block(0, 3.6, 5.4, 80, 2, 4, "armour")
        for i in range(-5, 6):
            x = i * 6.4
            s.block(x, 1.6, 0, 1.3, 3.4, 9, "armour", cut=0.1)
            s.block(x, -0.1, 0, 0.7, 0.7, 9, "pale", cut=0.1)
            s.block(x, -0.5, 0.6, 0.16, 0.1, 3.6, "ice" if i % 2 else "cyan")
            s.loft(
                [
                    [(x - 0.8, 0, 5.6), (x + 0.8, 0, 5.6), (x + 0.8, 3, 5.6), (x - 0.8, 3, 5.6)],
                    [(x - 0.6, -5, 8.2), (x + 0.6, -5, 8.2), (x + 0.6, 3, 8.2), (x - 0.6, 3, 8.2)],
                ],
                "armour",
                "armour",
                "armour",
            )
            middle = x + 3.2
            if i % 3 == 0:
                s.block(middle, 2.2, 0, 4.0, 1.0, 4.6, "dark", cut=0.3)
                for side in (-1, 1):
                    s.block(middle + side * 0.9, 1.6, 0, 1.7, 0.5, 4.1, "pale", cut=0.3)
                s.block(middle, 1.5, 4.3, 3.4, 0.2, 0.16, "amber")
            else:
                for height in (0.5, 1.0, 1.5):
                    s.beam((x + 0.6, 2.0, height), (x + 5.8, 2.0, height), 0.22, "pale" if height == 1 else "dark")
                s.clutter(x + 1, 1.2, x + 5.4, 2.2, 0, "armour", 7, (0.4, 1.1), (0.4, 1.5))
            s.block(middle, 0.6, 8.0, 4.6, 1.6, 0.3, "armour", "armour")
            s.block(middle, 0.4, 7.9, 3.6, 0.5, 0.1, "ice")
    s.build("key")
    for i in range(-4, 5):
        lamp("AREA", (i * 6.4 + 3.2, REAR + 0.2, TOP + 7.4), ICE, 110, (i * 6.4 + 3.2, REAR + 1.5, 0), 2)
    for x in (-16, 3.2, 22.4):
        lamp("POINT", (x, REAR + 0.4, TOP + 4), AMBER, 160, size=0.3)
    key_light(900)


def dropship(s, x, y, z, turn, scale):
    with s.at(x, y, z, turn, scale):
        body = [(-4, -1), (-3.4, 1.0), (1.5, 1.2), (4.4, 0.2), (4.6, -0.5), (2.5, -1.1)]
        s.loft(
            [[(a, side * w, b + 2) for a, b in body] for side, w in ((1, 1.5), (1, 0.9), (-1, 0.9), (-1, 1.5))],
            "armour",
            "pale",
            "pale",
        )
        s.loft([[(a, 1.3, b + 2) for a, b in body], [(a, -1.3, b + 2) for a, b in body]], "armour", "pale", "pale")
        for side in (-1, 1):
            s.loft(
                [
                    [(-3, side * 1.4, 2.6), (0.6, side * 1.4, 2.6), (0.6, side * 1.4, 2.2), (-3, side * 1.4, 2.2)],
                    [(-3.6, side * 4.6, 2.0), (-1.8, side * 4.6, 2.0), (-1.8, side * 4.6, 1.8), (-3.6, side * 4.6, 1.8)],
                ],
                "pale",
                "pale",
            )
            s.block(-2.6, side * 4.6, 1.3, 3.2, 0.9, 1.0, "armour", "dark", cut=0.25)
            s.block(-4.3, side * 4.6, 1.5, 0.12, 0.6, 0.6, "cyan")
            s.block(-1, side * 1.3, 0, 0.3, 0.3, 1.2, "dark")
        s.block(2.9, 0, 2.55, 1.5, 1.2, 0.5, "ice", "dark", cut=0.2)


def hangar():
    """A ship's hangar: craft at rest, cranes, the gate open to space."""
    s = Shape("Hangar", steel(), 5)
    deck(s, "warm")
    with s.at(0, REAR, TOP):
        s.plates(-50, 0, 50, 46, 0, "dark", ["floor"], least=4, rise=(0.02, 0.05), gap=0.06)
        for side in (-1, 1):
            for i in range(6):
                y = 2 + i * 8
                s.block(side * (25 + i * 1.2), y, 0, 5, 2.2, 14, "armour", cut=0.2)
                s.block(side * (22.3 + i * 1.2), y - 1.2, 1, 0.1, 0.16, 6, "cyan" if i % 2 else "ice")
            dropship(s, side * 16.5, 9, 0, 90 - side * 68, 0.95)
            dropship(s, side * 12.5, 24, 0, 90 - side * 72, 1.0)
        # The gate.
        s.block(-26, 46, 0, 28, 3, 16, "armour", cut=0.3)
        s.block(26, 46, 0, 28, 3, 16, "armour", cut=0.3)
        for side in (-1, 1):
            s.block(side * 12.2, 44, 0, 0.6, 0.4, 11, "cyan")
            s.block(side * 14, 43.6, 0, 2.6, 1, 12, "pale", cut=0.3)
        s.block(0, 46, 7.6, 26, 3, 5, "armour", "pale")
        s.block(0, 44.2, 7.5, 23, 0.3, 0.25, "cyan")
        for i in range(9):
            for side in (-1, 1):
                s.block(side * 5.5, 1 + i * 5, 0, 0.25, 2.6, 0.08, "ice")
        for x in (-21, -9, 8, 20.5):
            for level in range(s.random.choice((1, 2, 2))):
                s.block(x, 2.2, level * 1.3, 2.6, 1.7, 1.25, s.random.choice(("cargo", "crate", "pale")), cut=0.06)
            s.block(x + 2.6, 2.0, 0, 1.6, 1.4, 1.1, s.random.choice(("cargo", "crate")), cut=0.06)
    s.build("key")
    for x, y in ((-16, 9), (16, 9), (-12, 24), (12, 24)):
        lamp("AREA", (x * 0.8, REAR + y - 7, TOP + 10), ICE, 1500, (x, REAR + y, TOP + 1), 4)
    lamp("AREA", (0, REAR + 60, TOP + 4), "#6fd0e8", 9000, (0, 0, 0), 14)
    for x in (-20, 20):
        lamp("POINT", (x, REAR + 0.6, TOP + 4.5), AMBER, 220, size=0.3)
    key_light(1000)


def broken_tower(s, x, y, z, width, depth, height, side, chance):
    """A high-rise with its top torn off and ribs laid bare."""

    def ring(level, jag):
        return [
            (x + a * width / 2, y + b * depth / 2, z + level + chance.uniform(-jag, jag * 0.3))
            for a, b in ((-1, -1), (-0.3, -1), (0.35, -1), (1, -1), (1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0))
        ]

    s.loft([ring(0, 0), ring(height * 0.55, 0), ring(height * 0.9, height * 0.45)], side, "dark")
    for level in range(1, int(height / 1.1)):  # floors laid bare
        if chance.random() < 0.55:
            s.block(
                x + chance.uniform(-0.2, 0.2) * width,
                y,
                z + level * 1.1,
                width * chance.uniform(0.5, 1.05),
                depth * 1.15,
                0.14,
                "concrete",
            )
    for _ in range(5):
        px, py = x + chance.uniform(-0.45, 0.45) * width, y - depth * 0.4
        s.beam(
            (px, py, z + height * 0.5),
            (px + chance.uniform(-0.2, 0.2), py, z + height * chance.uniform(0.85, 1.2)),
            width * 0.03,
            "dark",
        )


def city():
    """A street after the attack; towers stand broken in smoke before distant fires."""
    chance = random.Random(8)
    s = Shape(
        "City",
        {
            **steel(),
            "wall": plated("wall", "#3a3d3f", windows=0.04, size=0.5, warm=0.9, metallic=0, roughness=0.7, glow=3),
            "concrete": plated("concrete", "#4a4d4e", size=0.5, metallic=0, roughness=0.8),
            "fire": light_material("fire", "#ff8a3c", 7),
        },
        8,
    )
    street = soil("street", "#24292d", "#596064", 0.8, cracks=0.022, crack_shade="#0b0d0f", rough=0.6, bump=0.3)

    def height(x, y):
        rough = min(1, max(0, abs(x) - 19) / 8 + max(0, y - 5) / 6) * 0.9
        return min(y, REAR) * math.tan(math.radians(RAKE)) + rough * (0.6 + noise.fractal((x * 0.25, y * 0.25, 3), 1, 2, 5))

    terrain(street, height)
    for layer, (far, size, count) in enumerate(((11, 1, 10), (24, 0.95, 13), (48, 1.3, 15), (90, 2.0, 17))):
        for i in range(count):
            x = (i - count / 2 + chance.uniform(0.1, 0.9)) * (58 + far * 1.1) / count
            if layer < 2 and abs(x) < 5:
                continue
            broken_tower(
                s,
                x,
                REAR + far,
                TOP - 0.6,
                size * chance.uniform(2.6, 4.6),
                size * 3,
                chance.uniform(3, 7.5) * (1 + layer * 0.22),
                "wall",
                chance,
            )
    for x, y, width, tall in (
        (-27, 3, 8, 12),
        (-18.5, 5, 6, 8),
        (20, 4, 7, 9),
        (29, 3, 8, 13),
        (-11, 9, 4, 4.5),
        (12.5, 9, 4.5, 5.5),
    ):
        broken_tower(s, x, REAR + y, TOP - 0.6, width, 4, tall, "wall", chance)
    for x, y in ((-15, 4.4), (8, 6), (24.5, 2.5), (-3, 13)):  # burning debris
        for _ in range(70):
            far, angle, size = abs(chance.gauss(0, 0.7)), chance.uniform(0, 6.3), chance.uniform(0.04, 0.16)
            with s.at(
                x + far * math.cos(angle),
                REAR + y + far * math.sin(angle),
                TOP + 0.5 * max(0, 1 - far) * chance.random(),
                chance.uniform(0, 90),
                tilt=30,
            ):
                s.block(0, 0, 0, size * 2, size, size, "fire" if chance.random() < 0.5 else "concrete")
    for _ in range(420):
        x, y = chance.uniform(-34, 34), chance.uniform(-15, REAR + 9)
        inner = abs(x) < 19 and -13 < y < REAR - 1.5
        if inner and chance.random() < 0.9:
            continue
        size = chance.uniform(0.08, 0.22) if inner else chance.uniform(0.2, 0.9)
        with s.at(
            x, y, height(x, y) - size * 0.2, chance.uniform(0, 360), tilt=chance.uniform(-30, 30), roll=chance.uniform(-30, 30)
        ):
            s.block(0, 0, 0, size * chance.uniform(0.6, 2), size, size * chance.uniform(0.3, 0.8), "concrete")
    s.build("key")
    for x, y, power in (
        (-15, 3.4, 350),
        (8, 5, 350),
        (24.5, 1.6, 350),
        (-3, 12, 900),
        (13, 30, 5000),
        (-26, 42, 6000),
        (3, 75, 20000),
    ):
        lamp("POINT", (x, REAR + y, TOP + 1.5), "#ff7a3c", power, size=1.5)
    lamp("SUN", (-50, 20, 45), "#a9cadb", 1.6, size=0.05)
    lamp("SUN", (-30, -60, 25), "#7f9fb0", 0.7, size=0.3)
    key_light(900)


def desert():
    """A lonely outpost at dusk among wind-worn rocks."""
    chance = random.Random(4)
    sand = soil("sand", "#7a5a48", "#a8846c", 0.8, rough=0.95, bump=0.4)
    stone = soil("stone", "#2a1c14", "#7a573b", 0.5, bump=0.6)

    def height(x, y):
        rough = min(1, max(0, abs(x) - 18) / 9 + max(0, y - 5) / 8)
        drifts = 0.3 * (1 - abs(noise.noise((x * 0.13 + y * 0.1, y * 0.24, 1)))) ** 2
        ripple = drifts + 0.03 * math.sin(y * 6 + x * 3 + 9 * noise.noise((x * 0.2, y * 0.2, 1)))
        return min(y, REAR) * math.tan(math.radians(RAKE)) + ripple + rough * (0.5 + 1.5 * noise.noise((x * 0.07, y * 0.05, 5)))

    terrain(sand, height, steps=(720, 620))
    gravel(soil("grit", "#4a372b", "#8f7058"), height, 1500, random.Random(1))
    for i, (x, y, size) in enumerate(
        (
            (-27, 10, 5),
            (-21, 24, 4.5),
            (25, 14, 5.5),
            (33, 30, 9),
            (-44, 50, 14),
            (14, 70, 10),
            (-12, 95, 13),
            (50, 80, 20),
            (-75, 100, 24),
        )
    ):
        rock((x, REAR + y, TOP), size, stone, i + 1, (1.1, 0.9, 0.85))
    for i in range(70):
        x, y = chance.uniform(-32, 32), chance.uniform(-14, REAR + 6)
        if abs(x) > 19 or y > REAR - 1:
            rock((x, y, height(x, y)), chance.uniform(0.12, 0.7), stone, i + 20)
    s = Shape(
        "Outpost",
        {**steel(), "hut": plated("hut", "#7d7364", windows=0.1, size=0.5, warm=0.9, metallic=0.1, roughness=0.6, glow=4)},
        4,
    )
    with s.at(-1, REAR + 15, TOP + 0.3):
        for x, r in ((-8.5, 2.3), (-3.4, 3.0), (3.2, 2.0)):
            s.tube(x, 0, 0, r, 1.5, "hut", sides=20)
            s.dome(x, 0, 1.5, r, "hut", squash=0.6)
            s.ring(x, 0, 1.4, r + 0.15, 0.2, "pale", 24)
            s.block(x, -r, 0, 1.1, 0.5, 1.3, "dark", "pale")
            s.block(x, -r - 0.3, 1.25, 0.8, 0.08, 0.12, "amber")
        s.block(-0.2, 0.2, 0, 14, 1.1, 1.0, "hut", "pale", cut=0.2)
        s.mast(7.2, 1, 0, 7.5, "pale", "red")
        s.mast(-11.8, 2, 0, 5.5, "pale", "red")
        with s.at(9.6, 0, 0):
            s.tube(0, 0, 0, 0.4, 2.2, "pale", sides=10)
            with s.at(0, 0, 2.7, tilt=-55):
                s.loft(
                    [
                        [(r * math.cos(a), r * math.sin(a), h) for a in (math.pi * i / 12 for i in range(24))]
                        for r, h in ((0.1, 0), (1, 0.15), (1.9, 0.7))
                    ],
                    "pale",
                )
        for x in (-15, 13.5, 16):
            s.tube(x, 1, 0, 1.1, 2.6, "hut", sides=16)
    s.build("key")
    lamp("SUN", (-60, 32, 25), "#ffb27a", 3.2, size=0.04)  # grazes the floor
    lamp("SUN", (-30, -50, 60), "#74aee6", 0.9, size=0.3)
    for x in (-9, -4, 3):
        lamp("POINT", (x - 1, REAR + 11, TOP + 1.6), AMBER, 260, size=0.3)
    key_light(500, "#9dc4ea")


def ice():
    """A glacier under cold light; a wreck lies frozen behind."""
    chance = random.Random(6)
    sheet = soil("sheet", "#32596a", "#7ba4b4", 2.2, rough=0.32, bump=0.18, cracks=0.014, crack_shade="#9cc8d6", shine=0.6)
    shard = soil("shard", "#2f6478", "#a8d4e2", 0.8, rough=0.22, bump=0.3, shine=0.7)

    def height(x, y):
        rough = min(1, max(0, abs(x) - 19) / 7 + max(0, y - 5) / 8)
        return min(y, REAR) * math.tan(math.radians(RAKE)) + rough * (
            0.4 + 1.3 * abs(noise.fractal((x * 0.12, y * 0.12, 2), 1, 2, 5))
        )

    terrain(sheet, height)
    s = Shape("Ice", {**steel(), "shard": shard}, 6)
    for _ in range(150):
        y = chance.uniform(-14, 60)
        x = chance.uniform(-36 - y * 0.5, 36 + y * 0.5)
        if abs(x) < (21 if y < REAR + 2 else 8):
            continue
        size = chance.uniform(0.5, 1.0) * (1 + max(0, y) * 0.05)
        for _ in range(chance.randint(2, 4)):
            crystal(
                s,
                x + chance.uniform(-1, 1) * size,
                y + chance.uniform(-1, 1) * size,
                height(x, y) - 0.4,
                size * chance.uniform(1, 3.6),
                size * 0.55,
                "shard",
                chance,
            )
    for i, (x, y, size) in enumerate(((-38, 45, 13), (40, 55, 16), (-12, 105, 17), (16, 120, 20), (-80, 110, 28), (75, 120, 26))):
        rock((x, REAR + y, TOP - 1), size, shard, i + 3, (1.2, 0.8, 0.8), 0.6)
    with s.at(1, REAR + 12, TOP - 1.2, 24, 1.25, tilt=24, roll=-16):
        dropship(s, 0, 0, 0, 0, 1)
    s.build("key")
    lamp("POINT", (-2.5, REAR + 9, TOP + 3), AMBER, 420, size=0.5)
    lamp("SUN", (50, 60, 22), "#8fe8f5", 2.2, size=0.05)
    lamp("SUN", (-60, -20, 50), "#bcd9e8", 0.9, size=0.1)
    key_light(600)


def hive():
    """The inside of a hive: ribs, veins of ember light and sacs of brood."""
    chance = random.Random(12)
    flesh = soil(
        "flesh", "#1c1218", "#543844", 0.8, rough=0.42, bump=0.55, cracks=0.022, crack_shade="#5e1a0e", glow=0.14, shine=0.5
    )
    chitin = soil("chitin", "#140d14", "#4a3540", 0.5, rough=0.3, bump=0.7, shine=0.6)
    sac = soil("sac", "#5a1f12", "#ff8a4a", 0.35, rough=0.25, bump=0.3, cracks=0.2, crack_shade="#ff7a3c", glow=2.6)

    def height(x, y):
        rough = min(1, max(0, abs(x) - 18) / 7 + max(0, y - 5) / 7)
        lumps = abs(noise.fractal((x * 0.16, y * 0.16, 7), 1, 2, 5))
        wall = max(0, y - 26) ** 1.4 * 0.16 + max(0, abs(x) - 25) ** 1.5 * 0.1
        return min(y, REAR) * math.tan(math.radians(RAKE)) + 0.07 * lumps + rough * (0.2 + 1.8 * lumps) + wall

    terrain(flesh, height, y=(-22, 70))
    for i in range(26):
        y = chance.choice((2, 5, 9, 14, 20))
        x = chance.uniform(-33 - y, 33 + y)
        if abs(x) < 6 and y < 12:
            continue
        lean = -x * 0.12 + chance.uniform(-2, 2)
        stalk(
            (x, REAR + y, TOP - 1),
            (x + lean, REAR + y + chance.uniform(-2, 2), TOP + 15),
            chance.uniform(0.5, 1.3),
            chitin,
            i,
            0.5,
        )
    for i in range(13):
        x = (i - 6) * 5.6 + chance.uniform(-1, 1)
        stalk((x, REAR + 24, TOP + 1), (x * 0.7, REAR + 6, TOP + 10), 0.5, chitin, i + 40, 0.4, bend=0.3)
    for i in range(64):
        x, y = chance.uniform(-34, 34), REAR + chance.uniform(0.6, 16)
        if abs(x) > 5 or y > REAR + 7:
            size = chance.uniform(0.3, 0.85)
            rock((x, y, height(x, y) + size * 0.5), size, sac, i, (0.8, 0.8, 1.25), 0.12)
    for x in (-22, -23.5, 23, 21.8, 25):
        rock((x, -7 + x * 0.1, height(x, -7) + 0.5), 0.9, sac, int(x), (0.8, 0.8, 1.2), 0.12)
    for x, y, power in ((-22, 5, 900), (-11, 11, 1200), (9, 9, 1000), (21, 6, 900), (0, 24, 4200)):
        lamp("POINT", (x, REAR + y, TOP + 3.5), "#ff6a34", power, size=0.8)
    lamp("AREA", (12, REAR + 30, TOP + 16), "#9a7cc0", 1300, (0, 0, 0), 8)
    key_light(1100, "#b9cfe0")


def orbital():
    """A landing platform in orbit, a planet filling the sky behind it."""
    s = Shape("Platform", steel(), 9)
    deck(s)
    with s.at(0, REAR, TOP):
        s.plates(-60, 0, 60, 14, 0, "dark", ["floor", "armour"], least=2.4, rise=(0.02, 0.2), gap=0.06)
        for i in range(-9, 10):
            s.block(i * 3.4, 13.4, 0, 0.25, 0.25, 1.3, "pale")
            s.block(i * 3.4, 13.3, 1.3, 0.2, 0.2, 0.14, "cyan")
        s.beam((-31, 13.4, 1.2), (31, 13.4, 1.2), 0.12, "pale")
        for side in (-1, 1):
            s.block(side * 24, 7, 0, 9, 7, 3.4, "far", "armour", cut=0.6, lean=0.2)
            s.block(side * 25, 8, 3.4, 5, 4, 2.2, "far", "pale", cut=0.5, lean=0.2)
            s.mast(side * 21.5, 6, 3.2, 6, "pale", "red")
            s.clutter(side * 18 - 3, 2, side * 18 + 3, 9, 0, "armour", 16, (0.4, 1.2), (0.3, 1.2))
        s.block(12, 4, 0, 2.8, 1.6, 1.3, "cargo", cut=0.06)
        s.block(12.4, 4, 1.3, 2.6, 1.6, 1.3, "crate", cut=0.06)
        s.block(15, 4.4, 0, 2.6, 1.6, 1.3, "crate", cut=0.06)
        s.block(-10, 5, 0, 2.6, 1.6, 1.3, "cargo", cut=0.06)
        dropship(s, -15, 7, 0, 24, 0.8)
        # Sister platforms of the same station.
        for x, y, z, size in ((-22, 120, 9, 1.0), (44, 200, 16, 1.3)):
            with s.at(x, y, z, 12, size):
                s.prism(
                    [(a * 12, b * 5) for a, b in ((-1, -0.6), (0, -1), (1, -0.6), (1, 0.6), (0, 1), (-1, 0.6))],
                    [(-1.2, 0.7), (0, 1), (0.5, 0.96)],
                    "far",
                    "armour",
                )
                s.block(0, 0, 0.5, 5, 3, 4, "far", "pale", cut=0.5, lean=0.3)
                s.tube(0, 0, -9, 0.8, 8, "far", sides=10)
                s.mast(2, 0, 4, 6, "pale", "red")
    s.build("key")
    sun = (-0.62, 0.7, 0.36)
    planet("human", (500, 2600, -720), 1330, sun, 5, 1.3, 5, 0.9, 0.015)
    lamp("SUN", sun, "#dcecf4", 0.35, size=0.05)
    for x in (-20, 20):
        lamp("POINT", (x, REAR + 3, TOP + 4), AMBER, 260, size=0.3)
    key_light(1300)


def jungle():
    """A clearing at night: giant trunks, ferns, and fungi that give their own light."""
    chance = random.Random(15)
    moss = soil("moss", "#1a251c", "#4a6650", 0.8, rough=0.85, bump=0.5)
    bark = soil("bark", "#0e1110", "#38403a", 0.4, rough=0.8, bump=0.9)
    leaf = soil("leaf", "#1d5a45", "#5cc49a", 0.4, rough=0.45, bump=0.1, shine=0.5)
    s = Shape("Growth", {**steel(), "leaf": leaf, "bark": bark, "cap": light_material("cap", "#39e0d0", 3.2)}, 15)

    def height(x, y):
        rough = min(1, max(0, abs(x) - 18) / 8 + max(0, y - 5) / 8)
        return (
            min(y, REAR) * math.tan(math.radians(RAKE))
            + 0.12 * noise.fractal((x * 0.4, y * 0.4, 1), 1, 2, 5)
            + rough * (0.5 + 1.0 * noise.noise((x * 0.13, y * 0.13, 5)))
        )

    terrain(moss, height, y=(-22, 120))
    gravel(bark, height, 900, random.Random(1))
    for i in range(44):
        y = chance.choice((3, 7, 12, 20, 32, 48))
        x = chance.uniform(-32 - y * 0.5, 32 + y * 0.5)
        if abs(x) < 4 and y < 20:
            continue
        thick = chance.uniform(0.45, 1.5)
        stalk(
            (x, REAR + y, TOP - 0.8),
            (x + chance.uniform(-2, 2), REAR + y + 1, TOP + 20),
            thick,
            bark,
            i,
            0.35,
            waist=0.75,
            bend=0.05,
        )
        for k in range(5):
            a = chance.uniform(0, 6.28)
            stalk(
                (x, REAR + y, TOP + thick * 1.5),
                (x + math.cos(a) * thick * 3.4, REAR + y + math.sin(a) * thick * 2.5, TOP - 0.5),
                thick * 0.28,
                bark,
                i + k,
                0.3,
                8,
                10,
            )
    for _ in range(330):
        x, y = chance.uniform(-36, 36), chance.uniform(-15, REAR + 34)
        if abs(x) < 20 and y < REAR + 0.5:
            continue
        fern(s, x, y, height(x, y) - 0.1, chance.uniform(0.9, 1.7) * (1 if y < REAR + 2 else 1.9), "leaf", chance)
    for _ in range(30):  # tree ferns
        x, y, tall = chance.uniform(-32, 32), REAR + chance.uniform(1.5, 16), chance.uniform(3.8, 7.6)
        s.tube(x, y, TOP - 1, 0.17, tall + 1.1, "bark", sides=8, taper=0.6)
        fern(s, x, y, TOP + tall, chance.uniform(1.8, 3.2), "leaf", chance, 13)
    for _ in range(34):
        x, y = chance.uniform(-30, 30), REAR + chance.uniform(0.3, 22)
        for _ in range(3):
            px, py, tall = x + chance.uniform(-0.9, 0.9), y + chance.uniform(-0.7, 0.7), chance.uniform(0.4, 1.7)
            s.tube(px, py, height(px, py) - 0.1, 0.05, tall, "pale", sides=6)
            s.dome(px, py, height(px, py) + tall - 0.12, tall * 0.3, "cap", 10, 3, 0.6)
    s.build("key")
    for x, y, power in ((-19, 2, 500), (-8, 6, 600), (10, 4, 550), (22, 2, 500), (2, 22, 3600)):
        lamp("POINT", (x, REAR + y, TOP + 2.4), "#35dccb", power, size=0.6)
    lamp("POINT", (15.5, REAR + 3, TOP + 2.5), AMBER, 130, size=0.3)
    lamp("SUN", (30, 70, 50), "#9fd8e6", 2.6, size=0.5)
    lamp("SUN", (-40, -50, 50), "#7fc0c0", 0.7, size=0.5)
    key_light(1000, "#b4d8e0")


# What to build; colour of the air and how much of it; where it begins and ends; the sky above (a number is the gas in space).
FIELDS = {
    "corridor": (corridor, "#0d3540", 0.5, (80, 105), "#000000"),
    "hangar": (hangar, "#12414c", 0.5, (84, 160), 0.6),
    "city": (city, "#5a3a2c", 0.9, (84, 190), "#101b22"),
    "desert": (desert, "#8a5a3c", 0.85, (86, 240), "#1c2a33"),
    "ice": (ice, "#3d7688", 0.9, (84, 230), "#071c28"),
    "hive": (hive, "#2c0f12", 0.85, (82, 135), "#000000"),
    "orbital": (orbital, "#000000", 0.0, (84, 230), 0.7),
    "jungle": (jungle, "#14505a", 0.9, (82, 140), "#04101a"),
}
SCENES = {"desert": "huangmo_map"}  # fields that the tables know by another name


def main():
    for name in option("only", ",".join(FIELDS)).split(","):
        build, air, thick, reach, above = FIELDS[name]
        empty_scene("#16323c", 0.35)
        build()
        view()
        mist(*reach)
        prefix = render("field-" + name, WIDTH, HEIGHT, 24)
        rows, columns = develop.read(prefix, "alpha").shape[:2]
        backdrop = sky.dusk(columns, rows, air, above) if isinstance(above, str) else sky.space(columns, rows, 21, strength=above)
        light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"), sky=backdrop, air=sky.rgb(air), thick=thick)
        file = f"{ASSETS}/Atlas/BigTextures/Scene/{SCENES.get(name, 'field-' + name)}.webp"
        develop.save(file, develop.film(develop.bloom(develop.settle(develop.arena(light)))), None, WIDTH, 90)
