"""The opening in three pictures: the first attack, the exodus, the ship awakes."""
import math
import random

import bpy
from mathutils import Matrix, Vector

import develop
import ship
import sky
from kit import AMBER, ASSETS, CYAN, ICE, Shape, camera, empty_scene, exhaust, lamp, light_material, mist, option, plated, render
from nature import soil, stalk
from planets import planet

WIDTH, HEIGHT = 1650, 750


def copies(things, places):
    """Sets linked copies of some objects at (place, size, direction they fly in)."""
    for place, size, towards in places:
        turn = Vector(towards).to_track_quat("X", "Z")
        for thing in things:
            twin = thing.copy()
            twin.rotation_mode, twin.rotation_quaternion = "QUATERNION", turn
            twin.location, twin.scale = place, (size,) * 3
            bpy.context.collection.objects.link(twin)
    for thing in things:
        thing.hide_render = True


def trail(shade, strength, length, width, start=0.0):
    """A tail of light that streams out behind a craft, from `start` on its x axis."""
    before = set(bpy.context.scene.objects)
    ship.flame(0, 0, 0, width, exhaust("trail", shade, strength, length), length / 30, 1)
    (tail,) = set(bpy.context.scene.objects) - before
    tail.data.transform(Matrix.Translation((start, 0, 0)))
    return tail


def brood_pod():
    """What the insects travel in: a ribbed shell that trails its legs."""
    chitin = soil("chitin", "#120b10", "#5a4450", 0.5, rough=0.3, bump=0.7, cracks=0.03, crack_shade="#ff5a2c", glow=1.6)
    parts = [stalk((2.6, 0, 0), (-2.4, 0, 0), 1.1, chitin, 3, 0.5, 20, 30, 1.25, 0.03)]
    for i in range(7):
        a = i * 0.9
        parts.append(stalk((0.6, 0, 0), (-4.6, 1.9 * math.cos(a), 1.9 * math.sin(a)), 0.26, chitin, i, 0.4, 8, 16, 0.5, 0.3))
    return parts


def attack():
    """A swarm falls on a world whose cities still shine."""
    sun = Vector((-0.8, 0.56, 0.2)).normalized()
    planet("human", (180, 2300, -2150), 2300, sun, 5, 5, 6, 1.1, 0.012)
    lamp("SUN", sun, "#d5ecf6", 5, size=0.01)
    lamp("SUN", (0.7, -0.4, 0.5), "#ff8a5c", 0.3, size=0.1)
    chance = random.Random(3)
    down = Vector((-0.62, 0.62, -0.5)).normalized()
    swarm = []
    for i in range(320):
        far = 60 * math.exp(chance.uniform(0, 2.6))
        along = chance.gauss(0, 0.3)
        place = Vector((0.12 + along + chance.gauss(0, 0.06), 1, 0.08 + 0.35 * along + chance.gauss(0, 0.07))) * far
        swarm.append((place, chance.uniform(0.3, 0.9), down + Vector([chance.gauss(0, 0.04) for _ in range(3)])))
    swarm += [(Vector((7.0, 26, 1.8)), 0.8, down), (Vector((-9.5, 44, 8.5)), 0.9, down), (Vector((17, 46, 8.2)), 0.9, down)]
    copies([*brood_pod(), trail("#ff6a34", 0.7, 34, 0.8)], swarm)
    camera((0, 0, 0), (0, 100, -6), 30)


def exodus():
    """Freighters in long lines leave a burning world."""
    sun = Vector((0.72, 0.68, 0.2)).normalized()
    planet("infested", (-900, 2500, -300), 1250, sun, 2, 3.5, 4, 1.4, 0.02)
    lamp("SUN", sun, "#d5ecf6", 4.5, size=0.01)
    lamp("SUN", (-0.8, 0.3, -0.2), "#ff7a4a", 1.0, size=0.2)
    lamp("AREA", (-60, -40, 70), "#b4d2e0", 90000, (0, 40, 0), 30)
    s = Shape("Freighter", ship.ship_materials(), 2)
    ship.freighter(s)
    hull = s.build("key")
    chance = random.Random(6)
    heading = Vector((0.74, -0.62, 0.06))
    fleet = []
    for lane, (x, z) in enumerate(((0, 0), (-9, 5), (8, -5), (-22, 1), (-16, 11), (20, 3))):
        for i in range(34):
            place = Vector((x, 34, z)) + heading * (30 - i * 13 - lane * 4) + Vector([chance.gauss(0, 1.2) for _ in range(3)])
            if place.y > 13:
                fleet.append((place, chance.choice((0.8, 1, 1, 1.6)), heading))
    copies([hull, trail("#35c4f0", 1.5, 12, 0.5, -3.9)], fleet)
    camera((0, 0, 3), (-8, 100, 4), 32)


def awakening():
    """In a dark dock the great ship lights its first windows."""
    ship.build()
    ship.district_lights()
    s = Shape(
        "Dock",
        {
            "armour": plated("armour", "#2f3b43", size=1.6),
            "dark": plated("dark", "#171f25", size=1.4),
            "city": plated("city", "#2c3840", windows=0.04, size=0.8, warm=0.7, glow=4),
            "amber": light_material("amber", AMBER, 6),
            "ice": light_material("ice", ICE, 5),
        },
        4,
    )
    for i in range(8):
        x = -75 + i * 24
        for side in (-1, 1):
            s.beam((x, side * 62, -60), (x, side * 74, 10), 6, "armour")
            s.beam((x, side * 74, 10), (x, side * 40, 62), 5, "armour")
            s.block(x + 3.3, side * 69, -22, 0.4, 0.9, 30, "amber")
            s.block(x + 12, side * 79, -60, 19, 4, 110, "city")
            s.beam((x, side * 70, -9), (x, side * 38, -7), 1.6, "armour")
        s.beam((x, -40, 62), (x, 40, 62), 5, "armour")
        s.block(x + 2.8, 0, 58.6, 0.6, 40, 0.6, "ice")
    s.build("key")
    for i in range(4):
        lamp("AREA", (-60 + i * 42, 0, 56), "#bfe2ee", 26000, (-60 + i * 42, 0, 0), 14)
    lamp("AREA", (-120, 0, 30), CYAN, 160000, (0, 0, 0), 50)
    lamp("POINT", (80, -50, 0), AMBER, 40000, size=4)
    camera((118, -45, 19), (2, 2, 1), 30)


STORY = {
    "Guide_bg_01": (attack, None, (0, 1), 0),
    "Guide_bg_02": (exodus, None, (0, 1), 0),
    "Guide_bg_03": (awakening, "#0f3c41", (70, 330), 0.75),
}


def main():
    for name in option("only", ",".join(STORY)).split(","):
        build, air, reach, thick = STORY[name]
        empty_scene("#12303a", 0.25)
        build()
        mist(*reach)
        prefix = render(name, WIDTH, HEIGHT, 20, ("key", "engines"))
        rows, columns = develop.read(prefix, "alpha").shape[:2]
        light = develop.compose(
            prefix,
            option("weights", "rt_hdr_alb_nrm.tza"),
            ("key", "engines"),
            sky.space(columns, rows, 17, strength=0.4),
            sky.rgb(air) if air else None,
            thick,
        )
        develop.save(
            f"{ASSETS}/Atlas/BigTextures/Guide/{name}.webp", develop.film(develop.bloom(develop.settle(light))), None, WIDTH, 84
        )
