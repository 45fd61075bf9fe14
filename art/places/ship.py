"""The starship of the home screen: hull, districts (one for each facility), engines and running lights."""
import json
import math

import bpy
from bpy_extras.object_utils import world_to_camera_view
from mathutils import Vector

import develop
import sky
from kit import (
    PLACES,
    AMBER,
    CYAN,
    EMBER,
    ICE,
    RED,
    Shape,
    camera,
    empty_scene,
    exhaust,
    glass_material,
    hologram,
    lamp,
    light_material,
    light_only,
    option,
    plated,
    polygon,
    render,
)
from planets import planet

WIDTH, HEIGHT = 1800, 820


def ship_materials():
    return {
        "armour": plated("armour", "#3f4d57", roughness=0.4),
        "pale": plated("pale", "#66777f", roughness=0.45),
        "dark": plated("dark", "#1b242b", roughness=0.5, size=0.7),
        "hull": plated("hull", "#36434c", windows=0.14, size=0.7, glow=4),
        "city": plated("city", "#36424b", windows=0.36, size=0.7, warm=0.25, glow=5),
        "gallery": plated("gallery", "#36424b", windows=0.7, size=0.8, warm=0.15, glow=7),
        "quarters": plated("quarters", "#4a4f52", windows=0.8, size=0.75, warm=0.85, glow=6),
        "cyan": light_material("cyan", CYAN, 7),
        "ice": light_material("ice", ICE, 9),
        "amber": light_material("amber", AMBER, 5),
        "ember": light_material("ember", "#ff8038", 5),
        "cargo": plated("cargo", "#6d4f2c", metallic=0.2, size=0.5),
        "crate": plated("crate", "#2f5a62", metallic=0.2, size=0.5),
        "glass": glass_material("glass", glow=0.05),
    }


def thin(x):
    """The hull gets flatter towards the bow."""
    return 1.0 if x < 0 else 1 - 0.55 * min(1, x / 62)


HALF = [(-46, 11), (-43, 15), (-12, 19), (16, 17.2), (30, 14.5), (64, 6.6), (66.5, 5.2), (62, 4.6), (27, 4.6)]


def outline(out, z):
    """The forked wedge seen from above, grown by `out`."""
    grow = [(-1, 0.3), (-0.7, 1), (0, 1), (0.1, 1), (0.25, 1), (0.5, 0.8), (1.6, 0), (0, 0), (0, 0)]
    side = [(x + out * gx, y + out * gy) for (x, y), (gx, gy) in zip(HALF, grow)]
    ring = side + [(x, -y) for x, y in reversed(side)]
    return [(x, y, z * thin(x)) for x, y in reversed(ring)]


def on_deck(x, y):
    y = abs(y)
    edge = next((y0 + (y1 - y0) * (x - x0) / (x1 - x0) for (x0, y0), (x1, y1) in zip(HALF, HALF[1:6]) if x0 <= x <= x1), 0)
    return y < edge - 0.4 and not (x > 26 and y < 5.2)


def hull(s):
    # Broad slopes fall from the deck to a sharp edge; beneath it the hull draws in like a blade.
    s.loft([outline(-9, -17), outline(-2, -11), outline(4.6, -6.2)], "dark", None, "dark")
    s.loft(
        [
            outline(4.6, -6.2),
            outline(5.2, -5.6),
            outline(3.8, -5.4),
            outline(3.8, -4.2),
            outline(5.6, -4.0),
            outline(5.4, -3.3),
            outline(0, 0),
        ],
        "armour",
        "dark",
    )
    # A lit gallery runs around the ship under the edge.
    s.loft([outline(3.9, -5.3), outline(3.9, -4.3)], "gallery")
    s.plates(-45, -19, 65, 19, 0, "armour", ["armour", "armour", "pale", "dark"], on_deck, 2.2, (0.06, 0.3))
    s.clutter(-44, -19, 62, 19, 0.1, "armour", 900, (0.15, 0.8), (0.1, 0.55), on_deck)
    # Armour wedges along the rim.
    for side in (1, -1):
        with s.at(mirror=side < 0):
            for x0, y0, x1, y1 in (
                (-40, 15.3, -27, 17.2),
                (-25, 17.4, -12, 18.9),
                (-10, 18.8, 4, 18),
                (6, 17.7, 16, 17),
                (31, 14.2, 43, 11.4),
                (45, 10.9, 58, 8),
            ):
                turn = math.degrees(math.atan2(y1 - y0, x1 - x0))
                with s.at((x0 + x1) / 2, (y0 + y1) / 2 - 0.6, 0, turn):
                    s.block(0, 0, 0, math.dist((x0, y0), (x1, y1)), 2.2, 1.3, "armour", "pale", cut=0.45, lean=0.3)


def slopes(s):
    """Plates, vents and rows of cabins on the armour that falls away from the deck."""
    for side in (1, -1):
        with s.at(mirror=side < 0):
            for (x0, y0), (x1, y1) in zip(HALF[1:5], HALF[2:6]):
                flat = thin((x0 + x1) / 2)
                length, turn = math.dist((x0, y0), (x1, y1)), math.degrees(math.atan2(y1 - y0, x1 - x0))
                with s.at((x0 + x1) / 2, (y0 + y1) / 2, 0.02, turn, roll=-math.degrees(math.atan2(3.3 * flat, 5.4))):
                    reach = length / 2 - 0.4
                    s.plates(
                        -reach, 0.9, reach, 2.5, 0, "armour", ["armour", "pale", "armour", "dark"], least=2.4, rise=(0.08, 0.25)
                    )
                    s.plates(-reach, 3.3, reach, 5.0, 0, "armour", ["armour", "armour", "dark"], least=3.2, rise=(0.08, 0.3))
                    s.block(0, 2.9, 0, reach * 2, 0.3, 0.12, "gallery")
                    s.clutter(-reach, 2.5, reach, 3.3, 0, "dark", int(length * 3), (0.15, 0.6), (0.1, 0.4))


def prows(s):
    """Armoured rams on the two points of the bow."""
    for side in (1, -1):
        with s.at(65, 6 * side, -0.25, 3 * side, tilt=9):
            s.prism([(-6, -1.3), (3, -0.9), (8, 0), (3, 0.9), (-6, 1.3)], [(0, 1), (0.7, 0.86), (0.9, 0.7)], "armour", "pale")
            s.block(-1, 0, 0.85, 5, 0.14, 0.12, "ice")
            s.clutter(-5, -1.6, 2, 1.6, 0, "dark", 14, (0.2, 0.6), (0.2, 0.5))


def turret(s, x, y, z, turn, size=1.0):
    with s.at(x, y, z, turn, size):
        s.tube(0, 0, 0, 1.5, 0.5, "dark", sides=12)
        s.prism(
            [(-1.5, -1.1), (0.6, -1.2), (1.5, -0.6), (1.5, 0.6), (0.6, 1.2), (-1.5, 1.1)],
            [(0.5, 1), (1.0, 1.04), (1.5, 0.72)],
            "armour",
            "pale",
        )
        for y in (-0.55, 0, 0.55):
            s.block(3.0, y, 0.85, 3.4, 0.2, 0.2, "dark")
            s.block(2.0, y, 0.78, 1.0, 0.32, 0.34, "armour")


def bridge(s):
    """The command tower: the tallest thing aboard, crowned by the lit bridge."""
    with s.at(-29, 0, 0):
        s.prism([(-11, -8), (7, -8), (11, -4), (11, 4), (7, 8), (-11, 8)], [(0, 1), (2.6, 0.93), (3.0, 0.9)], "hull", "armour")
        s.prism([(-9, -6), (5, -6), (8, -3), (8, 3), (5, 6), (-9, 6)], [(3, 1), (6, 0.88), (6.4, 0.84)], "city", "pale")
        s.prism([(-7, -4), (2, -4), (5, -2), (5, 2), (2, 4), (-7, 4)], [(6.3, 1), (11, 0.8), (11.4, 0.76)], "city", "armour")
        s.plates(-9, -7, 8, 7, 3.0, "armour", ["armour", "dark"], lambda x, y: abs(y) < 6.9 and x < 7, 1.2, (0.1, 0.5))
        s.plates(-6, -5, 5, 5, 6.4, "armour", ["armour", "pale"], lambda x, y: True, 1.0, (0.1, 0.6))
        # The bridge proper, a wide T with a band of windows.
        with s.at(0.5, 0, 11.4):
            crown = [(-3, -5.4), (0.5, -6.2), (2.6, -4.2), (3.4, 0), (2.6, 4.2), (0.5, 6.2), (-3, 5.4)]
            s.prism(crown, [(0, 0.8), (0.7, 1), (1.0, 1)], "armour")
            s.prism(crown, [(1.0, 0.97), (1.55, 0.97)], "ice")
            s.prism(crown, [(1.55, 1.03), (2.0, 1.03), (2.8, 0.7)], "armour", "pale")
            s.clutter(-2, -3, 1.5, 3, 2.7, "dark", 30, (0.2, 0.7), (0.2, 0.8))
            s.mast(-1, 1.2, 2.8, 6.5, "pale", "cyan")
            s.mast(-1.6, -1.8, 2.8, 4.2, "pale", "cyan")
        # Two swept blades behind it.
        for side in (1, -1):
            with s.at(-8, 4.4 * side, 2):
                s.loft(
                    [
                        [(-6, -0.5, 0), (5, -0.5, 0), (5, 0.5, 0), (-6, 0.5, 0)],
                        [(-8.5, -0.3 + side, 9), (-3, -0.3 + side, 9), (-3, 0.3 + side, 9), (-8.5, 0.3 + side, 9)],
                        [
                            (-9.5, -0.12 + side * 1.4, 12),
                            (-7.5, -0.12 + side * 1.4, 12),
                            (-7.5, 0.12 + side * 1.4, 12),
                            (-9.5, 0.12 + side * 1.4, 12),
                        ],
                    ],
                    "armour",
                    "cyan",
                )


def barracks(s):
    """Long rows of quarters with warm windows, and the yard with drop pods."""
    with s.at(-23, -12.6, 0.2):
        s.block(0, 0, 0, 15.5, 7.6, 0.5, "dark", cut=0.1)
        for row in range(4):
            with s.at(-5.7 + row * 3.1, 0.2, 0.5):
                s.block(0, 0, 0, 2.1, 6.2, 2.0, "quarters", "pale", cut=0.5, lean=0.05)
                s.block(0, 0, 2.0, 0.5, 5.0, 0.3, "dark")
        for i in range(5):
            s.tube(6.4, -2.8 + i * 1.4, 0.5, 0.45, 1.2, "pale", "amber", 10, 0.6)


def academy(s):
    """A round arena whose floor is a hologram."""
    with s.at(-3, -11.6, 0.2):
        s.tube(0, 0, 0, 6.4, 0.8, "dark", sides=48)
        s.ring(0, 0, 0.6, 6.2, 0.9, "city", height=1.9)
        s.ring(0, 0, 0.6, 5.4, 0.9, "armour", height=1.2)
        s.ring(0, 0, 2.5, 6.3, 0.35, "pale", height=0.2)
        s.tube(0, 0, 0.8, 4.5, 0.06, "cyan", "floor", sides=48)
        for i in range(8):
            with s.at(turn=i * 45 + 22):
                s.block(6.5, 0, 0, 1.6, 1.1, 3.3, "armour", "pale", cut=0.3, lean=0.15)
                s.block(5.9, 0, 2.9, 0.3, 0.5, 0.12, "ice")
        s.ring(0, 0, 0.9, 2.3, 0.12, "ice", height=0.05)


def market(s):
    """The trade docks: a lit hall among stacks of containers, and freighters alongside."""
    with s.at(17, -11.2, 0.2):
        s.block(0, 0.6, 0, 14.5, 8.0, 0.4, "dark", cut=0.1)
        s.block(-3.6, 1.6, 0.4, 5.2, 4.6, 2.2, "quarters", "armour", cut=0.4)
        s.block(-3.6, 1.6, 2.6, 3.4, 2.6, 0.7, "amber", "pale", cut=0.2)
        for column in range(9):
            for row in range(5):
                height = s.random.choice((0, 1, 1, 2, 3))
                for level in range(height):
                    s.block(
                        0.6 + column * 0.78,
                        -2.5 + row * 1.35,
                        0.4 + level * 0.55,
                        0.68,
                        1.2,
                        0.5,
                        s.random.choice(("cargo", "crate", "pale", "cargo")),
                    )
        for x in (0.2, 7.6):
            for y in (-3.4, 4.2):
                s.block(x, y, 0.4, 0.3, 0.3, 3.4, "pale")
        for y in (-3.4, 4.2):
            s.beam((0.0, y, 3.7), (7.8, y, 3.7), 0.3, "pale")
        s.beam((3.2, -3.6, 3.9), (3.2, 4.4, 3.9), 0.5, "cargo")
        s.block(3.2, 0.4, 3.2, 0.9, 0.9, 0.6, "amber", "armour")
    for x in (10, 20):
        with s.at(x, -29.5, -5.0, 4):
            freighter(s)
            s.beam((0, 0.8, 0.3), (0.4, 7.5, 1.0), 0.35, "pale")


def fuselage(s, sections, side, front="dark", flat=0.35):
    """A faceted body along x through sections of (x, half width, half height)."""
    corners = ((-1, -flat), (-0.5, -1), (0.5, -1), (1, -flat), (1, flat), (0.5, 1), (-0.5, 1), (-1, flat))
    s.loft([[(x, width * a, height * b) for a, b in corners] for x, width, height in sections], side, front, "dark")


def freighter(s):
    """A spine with a command module, containers clamped around it and a drive block."""
    s.block(-0.3, 0, -0.12, 6, 0.25, 0.25, "dark")
    fuselage(s, [(2.3, 0.3, 0.3), (2.5, 0.62, 0.5), (3.3, 0.55, 0.42), (4.1, 0.2, 0.14)], "city", "pale")
    s.block(3.1, 0, 0.4, 0.5, 0.5, 0.18, "armour", cut=0.06)
    for i in range(4):
        for y, z in ((-0.62, 0.04), (0.62, 0.04), (-0.62, -0.62), (0.62, -0.62), (0, 0.2), (0, -0.8)):
            if s.random.random() < 0.85:
                s.block(-1.7 + i * 1.12, y, z, 1.0, 0.56, 0.56, s.random.choice(("cargo", "crate", "pale", "armour")), cut=0.04)
    fuselage(s, [(-3.9, 0.75, 0.55), (-3.5, 1.0, 0.75), (-2.7, 0.85, 0.65), (-2.4, 0.3, 0.3)], "armour")
    for side in (-1, 1):
        s.block(-3.3, side * 1.35, -0.08, 1.4, 0.7, 0.12, "armour", "pale")
        s.block(-3.93, side * 0.36, -0.2, 0.06, 0.4, 0.4, "cyan")


def laboratory(s):
    """Glass domes and the accelerator ring."""
    with s.at(13.5, 9.6, 0.2):
        s.block(0, 0, 0, 14, 9, 0.8, "dark", cut=0.2)
        s.tube(-2.4, 0, 0.8, 3.9, 1.3, "city", "armour", 32)
        s.ring(-2.4, 0, 2.0, 4.1, 0.5, "pale", height=0.3)
        s.tube(-2.4, 0, 2.1, 3.2, 0.1, "grove", sides=32)
        s.dome(-2.4, 0, 2.1, 3.4, "glass")
        for i in range(8):
            angle = math.pi * i / 8
            ribs = [
                (-2.4 + 3.45 * math.cos(angle) * math.cos(t), 3.45 * math.sin(angle) * math.cos(t), 2.1 + 3.45 * math.sin(t))
                for t in (math.pi * k / 12 for k in range(13))
            ]
            for a, b in zip(ribs, ribs[1:]):
                s.beam(a, b, 0.09, "pale")
        s.tube(-2.4, 0, 2.1, 0.5, 2.6, "ice", sides=12, taper=0.5)
        s.tube(4, 1.4, 0.8, 2.1, 0.8, "city", "armour", 24)
        s.dome(4, 1.4, 1.6, 1.8, "pale", squash=0.8)
        s.tube(3.8, -2.8, 0.8, 1.4, 0.8, "city", "armour", 20)
        s.dome(3.8, -2.8, 1.6, 1.2, "glass")
        s.tube(3.8, -2.8, 1.6, 0.9, 0.2, "ice", sides=16)
        s.mast(6.2, 3.4, 0.8, 5.5, "pale", "ice")


def forge(s):
    """The armoury: a foundry with glowing roof slots under gantry cranes."""
    with s.at(-5, 10.4, 0.2):
        s.block(0, 0, 0, 14.5, 10, 0.7, "dark", cut=0.2)
        s.block(-0.5, 0.4, 0.7, 11, 7.4, 2.6, "hull", "armour", cut=0.7, lean=0.1)
        for i in range(5):
            s.block(-4.3 + i * 1.9, 0.4, 3.3, 1.2, 5.6, 0.45, "armour", "dark", cut=0.1)
            s.block(-4.3 + i * 1.9, 0.4, 3.4, 0.5, 5.0, 0.42, "ember")
        for x, height in ((5.8, 6.2), (5.8, 5.2), (-6.6, 4.8)):
            s.tube(x, 3.2 if height > 5.5 else 0.6, 0.7, 0.9, height, "armour", "ember", 14, 0.72)
            s.ring(x, 3.2 if height > 5.5 else 0.6, height * 0.75, 0.95, 0.2, "pale", 14)


def hangar(s):
    """The flight deck between the prongs: runway lights, open gate, craft ready to leave."""
    s.block(44, 0, -3.0, 38, 9.0, 0.5, "dark", "dark", cut=0.1)
    s.plates(26, -4.3, 62, 4.3, -2.5, "dark", ["dark", "armour"], least=2.6, rise=(0.02, 0.06))
    for i in range(17):
        for y in (-3.6, 3.6):
            s.block(28 + i * 2, y, -2.45, 0.75, 0.16, 0.1, "ice")
        s.block(28.6 + i * 2, 0, -2.45, 1.0, 0.12, 0.09, "cyan")
    # The gate: a bright mouth under a heavy lintel.
    s.block(26.9, 0, -2.6, 0.3, 8.2, 2.5, "gate")
    s.block(25.4, 0, 0, 5.0, 11.4, 1.6, "hull", "pale", cut=0.6, lean=0.2)
    s.block(25.0, 0, 1.6, 3.0, 7.0, 1.0, "city", "armour", cut=0.3)
    for y in (-4.7, 4.7):
        s.block(28.0, y, -2.6, 3.4, 1.0, 3.4, "armour", "pale", cut=0.4)
    for x, y, turn in ((33, 1.9, 0), (37.5, -1.9, 0), (42, 1.9, 0), (47, -1.8, 4)):
        with s.at(x, y, -2.1, turn, 0.8):
            s.prism(
                [(-1.6, -1.7), (-0.6, -1.7), (0.2, -0.5), (2.4, -0.15), (2.4, 0.15), (0.2, 0.5), (-0.6, 1.7), (-1.6, 1.7)],
                [(0, 0.9), (0.25, 1), (0.6, 0.6)],
                "pale",
            )
            s.block(-1.5, 0, 0.15, 0.2, 0.8, 0.3, "cyan")


def transit(s):
    """Lines of small lights along the streets between the districts."""
    for y, shade in ((3.9, "ice"), (-3.9, "ice"), (-7.0, "amber"), (16.2, "ice"), (-17.0, "amber")):
        for i in range(110):
            x = -18 + i * 0.42
            if on_deck(x, y) and s.random.random() < 0.8:
                s.block(x, y, 0.35, 0.16, 0.1, 0.08, shade)


def spine(s):
    """The raised backbone that ties the districts together, with the main guns."""
    s.prism(
        [(-20, -3.4), (22, -3.0), (25, -1.8), (25, 1.8), (22, 3.0), (-20, 3.4)],
        [(0, 1), (1.6, 0.97), (2.0, 0.9)],
        "city",
        "armour",
    )
    s.plates(-15, -2.4, 20, 2.4, 2.0, "armour", ["armour", "pale", "dark"], least=0.9, rise=(0.05, 0.4))
    s.clutter(-15, -2.4, 20, 2.4, 2.2, "dark", 160, (0.1, 0.5), (0.1, 0.6))
    for x in (-12.5, -4, 4.5, 13):
        turret(s, x, 0, 2.1, 0, 1.25)
    for side in (1, -1):
        turret(s, 35, 9.4 * side, 0.2, -6 * side, 1.5)
        turret(s, 43, 8.3 * side, 0.1, -8 * side, 1.35)
        turret(s, 51, 7.3 * side, 0.1, -8 * side, 1.1)


def engines(s, glow):
    """Stern block with three drives, and two nacelles on swept pylons."""
    s.prism([(-53, -11), (-45, -13), (-45, 13), (-53, 11)], [(-9, 0.96), (-7, 1), (0.6, 1), (1.8, 0.97)], "hull", "armour")
    s.plates(-52, -11, -45, 11, 1.8, "armour", ["armour", "dark", "pale"], least=1.2, rise=(0.1, 0.6))
    flames = []

    def drive(x, y, z, radius):
        with s.at(x, y, z, tilt=-90):
            s.tube(0, 0, 0, radius, 3, "armour", sides=20, taper=0.86)
            s.ring(0, 0, 2.2, radius * 1.05, 0.3, "pale", 20, 0.5)
        with glow.at(x - 3.02, y, z, tilt=-90):
            glow.tube(0, 0, 0, radius * 0.8, 0.05, "engine", sides=20)
        flames.append((x - 3.1, y, z, radius))

    for y in (-7.2, 0, 7.2):
        drive(-53, y, -3.6, 3.1)
    for side in (1, -1):
        with s.at(mirror=side < 0):
            # Swept wings make an arrowhead of the stern.
            def wing(inset, z):
                return [(-47 + inset, 12, z), (8 - inset * 2, 18, z), (-20 - inset * 2, 31, z - 1), (-46 + inset, 31, z - 1)]

            s.loft([wing(3, -9), wing(0, -6), wing(0, -5.2), wing(1.2, -3.2)], "armour", "armour")
            s.plates(
                -44, 16, -6, 30, -3.4, "armour", ["armour", "dark", "pale"], lambda x, y: x < -6 - (y - 18) * 2.2, 2.0, (0.1, 0.5)
            )
            s.clutter(-44, 20, -14, 29, -3.4, "dark", 90, (0.2, 0.8), (0.3, 0.9), lambda x, y: x < -9 - (y - 18) * 2.2)
            for i in range(5):
                s.block(-42 + i * 3.2, 24.5, -3.3, 0.35, 8, 0.25, "cyan")
        with s.at(-33, 32 * side, -5.2, scale=1.2):
            fuselage(
                s,
                [(x, 3.2 * size, 2.5 * size) for x, size in ((-16, 0.7), (-13, 0.95), (-2, 1.1), (10, 0.9), (22, 0.2))],
                "armour",
                "pale",
            )
            s.plates(-11, -1.2, 6, 1.2, 2.45, "armour", ["pale", "dark", "armour"], least=1.0, rise=(0.05, 0.35))
            s.block(-3, 0, 2.4, 12, 0.8, 1.4, "hull", "pale", cut=0.4, lean=0.3)
            s.block(9, 0, -0.4, 7, 5.2, 0.25, "cyan")
        drive(-52, 32 * side, -5.2, 2.8)
    return flames


def flame(x, y, z, radius, material, length, width):
    """A long drop of light behind a drive; its UVs hold the distance from the nozzle."""
    shape = Shape("Flame", {"flame": material})
    rings = [(0, 0.7), (1.5, 0.8), (5, 0.78), (12, 0.62), (20, 0.4), (30, 0.05)]
    shape.loft(
        [
            [(-far * length, radius * width * size * a, radius * width * size * b) for a, b in polygon(1, 24)]
            for far, size in rings
        ],
        "flame",
    )
    shape.uvs = [(-point.x, 0) for point in shape.points]
    thing = shape.build("engines")
    thing.location = x, y, z
    for face in thing.data.polygons:
        face.use_smooth = True


def lights(glow):
    """Position lights: red to port, cyan to starboard, white on the ends."""
    spots = [(-9.5 - 29 - 8, 4.4 + 1.4, 14.2, "white"), (-46.5, -5.8, 14.2, "white"), (-29.5, 1.2, 20.8, "white")]
    for side, shade in ((1, "red"), (-1, "blue")):
        spots += [(65, 5.4 * side, 0.4, "white"), (-6.5, 32 * side, -4.6, shade), (-50, 35 * side, -4, shade)]
        spots += [(x, y * side, -2.6 * thin(x), shade) for x, y in ((-8, 24), (16, 22), (32, 18.6), (48, 14.8))]
    for x, y, z, shade in spots:
        glow.block(x, y, z, 0.42, 0.42, 0.42, shade)
        lamp("POINT", (x, y, z + 0.9), {"white": ICE, "red": RED, "blue": CYAN}[shade], 60, size=0.2, group="lights")


def build():
    materials = ship_materials()
    materials |= {
        "floor": hologram("floor", CYAN, 4, 1.25),
        "gate": light_material("gate", "#bff2ff", 5, lamp=True),
        "grove": light_material("grove", "#7fe6d0", 1.4),
    }
    glowing = {
        "engine": light_material("engine", "#7fe9ff", 30, lamp=True),
        "white": light_material("white", ICE, 60),
        "red": light_material("red", RED, 60),
        "blue": light_material("blue", CYAN, 60),
    }
    s = Shape("Ship", materials, seed=7)
    engine_glow, lamps = Shape("Engines", glowing), Shape("Lamps", glowing)
    hull(s), slopes(s), prows(s), transit(s), spine(s), bridge(s), barracks(s), academy(s), market(s), laboratory(s), forge(
        s
    ), hangar(s)
    for place in engines(s, engine_glow):
        flame(*place, exhaust("flame", "#1fb4f0", 1.1, 34), 1.1, 1.35)
        flame(*place, exhaust("core", "#b9f1ff", 3, 16), 0.5, 0.6)
    lights(lamps)
    s.build("key"), engine_glow.build("engines"), lamps.build("lights")


# Each facility of the home screen: the name and id that the client knows it by, its box on the ship, the label's side.
DISTRICTS = {
    "Starship": (1, (-29, 0, 12), (12, 12, 10), "above"),
    "Barracks": (201, (-23, -12.6, 1.6), (15.5, 8, 3), "below"),
    "TrainingRoom": (202, (-3, -11.6, 1.8), (12, 12, 3.4), "below"),
    "ResearchRoom": (301, (13.5, 9.6, 3), (13, 9, 5.5), "above"),
    "DiscoveryRoom": (302, (40, 0, -1), (24, 9, 2), "above"),
    "AuctionRoom": (303, (17, -11.2, 2), (14.5, 8, 4), "below"),
    "EquipmentRoom": (304, (-5, 10.4, 3), (14, 10, 5), "above"),
}


def touch_points():
    """Where the districts lie on the picture, in design pixels from its centre, y up."""

    def project(point):
        spot = world_to_camera_view(bpy.context.scene, bpy.context.scene.camera, Vector(point))
        return (spot.x - 0.5) * WIDTH, (spot.y - 0.5) * HEIGHT

    points = {}
    for name, (number, centre, size, side) in DISTRICTS.items():
        corners = [
            project([c + s * k / 2 for c, s, k in zip(centre, size, (i, j, l))])
            for i in (-1, 1)
            for j in (-1, 1)
            for l in (-1, 1)
        ]
        (left, right), (low, high) = ((min(axis), max(axis)) for axis in zip(*corners))
        points[name] = {
            "facility": number,
            "x": round((left + right) / 2),
            "y": round((low + high) / 2),
            "width": round(right - left),
            "height": round(high - low),
            "labelY": round(high + 16 if side == "above" else low - 16),
        }
    return {"width": WIDTH, "height": HEIGHT, "facilities": points}


def district_lights():
    for place, shade, power, size in (
        ((-23, -12.6, 7), AMBER, 500, 3),
        ((-3, -11.6, 4.5), CYAN, 900, 3),
        ((13, -11, 8), AMBER, 1100, 2),
        ((11, 9.6, 5), "#9ff0e0", 500, 2),
        ((-5, 10.4, 7), EMBER, 900, 3),
        ((36, 0, 2), "#bff2ff", 900, 4),
        ((-26, -3, 17), ICE, 600, 2),
    ):
        lamp("AREA", place, shade, power, (place[0], place[1], 0), size)


def space_behind():
    """The sky behind the ship: a quiet band of gas and a homeworld in crescent."""
    empty_scene("#000000", 0)
    sun = (-0.62, 0.5, 0.6)
    planet("human", (11.4, 40, 8.2), 6.2, sun, seed=5, glow=2, detail=2.4, breath=0.9, depth=0.02)
    lamp("SUN", sun, "#dcecf4", 3, size=0.01)
    camera((0, 0, 0), (0, 1, 0), 40)
    prefix = render("ship-space", WIDTH, HEIGHT, 48)
    rows, columns = develop.read(prefix, "alpha").shape[:2]
    backdrop = sky.space(columns, rows, seed=11, strength=0.3)
    light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"), sky=backdrop)
    develop.save(f"{PLACES}/ship-space.webp", develop.film(develop.bloom(light)), None, WIDTH, 84)


def main():
    empty_scene("#12303a", 0.35)
    build()
    district_lights()
    lamp("SUN", (-80, -8, 62), "#c4dfee", 7, size=0.02)
    lamp("SUN", (20, -90, 25), "#4f8ea0", 0.9, size=0.3)
    lamp("SUN", (75, 60, 26), CYAN, 5, size=0.03)
    camera((76, -146, 116), (4, -5, 1.5), 43)
    light_only("key", "engines")
    prefix = render("ship", WIDTH, HEIGHT, 64, ("key", "engines"))
    light_only("lights")
    lights_prefix = render("ship-lights", WIDTH, HEIGHT, 56, ("lights",))

    out, weights = PLACES, option("weights", "rt_hdr_alb_nrm.tza")
    hull_light, engine_light = (develop.clean(prefix, group, weights) * 1.2 for group in ("key", "engines"))
    lamp_light = develop.clean(lights_prefix, "lights", weights)
    plain = develop.film(develop.bloom(hull_light))
    develop.save(f"{out}/ship.webp", *develop.cut_out(plain, develop.read(prefix, "alpha")[..., 0]), quality=82)
    # What the engines and lamps add on the screen, so that the engine can lay it over the ship and let it pulse.
    for name, light in ("ship-engines", engine_light), ("ship-lights", lamp_light):
        added = develop.film(develop.bloom(hull_light + light)) - plain
        develop.save(f"{out}/{name}.webp", added, quality=80)
    with open(f"{out}/ship-touch.json", "w") as file:
        json.dump(touch_points(), file, indent=1)
    space_behind()
