"""Places on the world map, small pictures with alpha."""
import math
import random

import develop
from kit import AMBER, CYAN, EMBER, ICE, PLACES, Shape, camera, empty_scene, lamp, light_material, option, plated, polygon, render
from nature import crystal, rock, soil, stalk
from planets import planet

SIZE = 320
SUN = (-0.62, -0.42, 0.62)


def works(seed=1):
    """Machines seen from far away: fine plates, fine windows."""
    return Shape(
        "Works",
        {
            "armour": plated("armour", "#55656f", size=0.05),
            "pale": plated("pale", "#8797a0", size=0.05),
            "dark": plated("dark", "#1b242b", size=0.05),
            "city": plated("city", "#3d4a54", windows=0.2, size=0.06, glow=4),
            "cyan": light_material("cyan", CYAN, 7),
            "ice": light_material("ice", ICE, 7),
            "amber": light_material("amber", AMBER, 6),
            "ember": light_material("ember", EMBER, 7),
        },
        seed,
    )


def girdle(s, radius, shade, gap=0, sides=64):
    """The fortress: an armoured ring around a world, with bastions; `gap` segments are missing."""
    for i in range(sides - gap):
        a, b = (2 * math.pi * k / sides + 2.4 for k in (i, i + 0.96))

        def edge(r, z):
            return [(r * math.cos(a), r * math.sin(a), z), (r * math.cos(b), r * math.sin(b), z)]

        inner, outer = edge(radius - 0.07, 0.035), edge(radius + 0.07, 0.02)
        low_inner, low_outer = edge(radius - 0.07, -0.035), edge(radius + 0.07, -0.02)
        s.face([*inner, *outer[::-1]], "armour")
        s.face([*low_outer, *outer[::-1]], "city")
        s.face([*low_inner, *inner[::-1]], "city")
        if i % 4 < 3:
            s.beam([c * 1.004 for c in outer[0]], [c * 1.004 for c in outer[1]], 0.014, shade)
        if i % 8 == 3:
            with s.at(radius * math.cos(a), radius * math.sin(a), 0, math.degrees(a)):
                s.block(0, 0, -0.07, 0.2, 0.16, 0.15, "armour", "pale", cut=0.03)
                s.block(0, 0, 0.08, 0.05, 0.05, 0.1, "city", shade)


def fortress(kind, shade, seed, gap=0):
    def build():
        planet(kind, radius=0.88, sun=SUN, seed=seed, glow=3.5, detail=1.0, breath=1.0)
        s = works()
        with s.at(tilt=17, roll=-20):
            girdle(s, 1.2, shade, gap)
        s.build("key")

    return build


def asteroid(seed, size=0.92):
    stone = soil("stone", "#2a3035", "#8b959a", 0.22, bump=0.8)
    return rock((0, 0, 0), size, stone, seed, (1.05, 1, 0.85), 0.5)


def asteroid_base():
    asteroid(4)
    s = works(3)
    for x, y, z, turn in ((-0.1, -0.62, 0.42, 0), (0.48, -0.5, 0.25, 20), (-0.58, -0.5, 0.1, -30)):
        with s.at(x, y, z, turn, 0.9):
            s.block(0, 0, -0.25, 0.42, 0.34, 0.36, "city", "pale", cut=0.04)
            s.block(0.05, 0, 0.1, 0.2, 0.2, 0.16, "city", "armour", cut=0.03)
            s.block(-0.1, 0, 0.1, 0.02, 0.02, 0.42, "pale", "cyan")
            s.block(0, -0.18, -0.1, 0.26, 0.02, 0.03, "amber")
    s.build("key")


def lode(shade, seed):
    def build():
        asteroid(seed, 0.85)
        chance = random.Random(seed)
        s = works(seed)
        s.materials["gem"] = light_material("gem", shade, 1.6)
        for _ in range(34):
            angle, rise = chance.uniform(0, 6.28), chance.uniform(-0.2, 1)
            x, y, z = (math.cos(angle) * 0.75 * math.sqrt(1 - rise * rise * 0.8), -abs(math.sin(angle)) * 0.7, rise * 0.62)
            with s.at(x, y, z, tilt=x * 70, roll=-y * 60):
                crystal(s, 0, 0, -0.1, chance.uniform(0.2, 0.5), chance.uniform(0.03, 0.07), "gem", chance)
        s.build("key")

    return build


def post(overgrown=False):
    def build():
        s = works(6)
        shade = "ember" if overgrown else "cyan"
        with s.at(0, 0, -0.05, tilt=14, roll=-24):
            s.prism(polygon(0.2, 8), [(-0.95, 0.2), (-0.5, 0.8), (-0.3, 1.2), (0.3, 1.2), (0.5, 0.7), (0.85, 0.3)], "city", shade)
            girdle(s, 0.92, shade, 10 if overgrown else 0, 48)
            for i in range(4):
                with s.at(turn=45 + i * 90):
                    s.block(0.5, 0, -0.03, 0.75, 0.09, 0.07, "armour", "pale")
            s.ring(0, 0, 0.14, 0.4, 0.08, "armour", 32, 0.08)
            s.ring(0, 0, -0.2, 0.4, 0.08, shade, 32, 0.03)
        s.build("key")
        if overgrown:
            chitin = soil("chitin", "#150d14", "#54404a", 0.12, rough=0.3, bump=0.6, cracks=0.05, crack_shade="#ff5a2c", glow=1.5)
            chance = random.Random(5)
            rock((0, 0, 0.1), 0.42, chitin, 3, rough=0.5)
            for i in range(13):
                a = i * 0.483
                stalk(
                    (0, 0, 0),
                    (1.1 * math.cos(a), 0.9 * math.sin(a) - 0.2, chance.uniform(-0.5, 0.6)),
                    0.09,
                    chitin,
                    i,
                    0.4,
                    waist=0.3,
                    bend=0.4,
                )

    return build


PLACES = {
    "fortress-human": fortress("human", "cyan", 5),
    "fortress-neutral": fortress("neutral", "amber", 3),
    "fortress-infested": fortress("infested", "ember", 2, gap=17),
    "fortress-ice": fortress("ice", "cyan", 8),
    "fortress-moon": fortress("rock", "amber", 6),
    "asteroid-base": asteroid_base,
    "lode-alloy": lode(AMBER, 7),
    "lode-energy": lode(CYAN, 9),
    "post-human": post(),
    "post-infested": post(True),
}


def main():
    out = PLACES
    for name in option("only", ",".join(PLACES)).split(","):
        empty_scene("#16323c", 0.35)
        PLACES[name]()
        lamp("SUN", SUN, "#dcecf4", 3.6, size=0.02)
        lamp("SUN", (0.8, 0.7, 0.25), CYAN, 3.5, size=0.03)
        camera((0, -9, 0), (0, 0, 0), 116)
        prefix = render("map-" + name, SIZE * 2, SIZE * 2, 24)
        light = develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"))
        picture = develop.film(develop.bloom(light, 0.06), 1.2)
        develop.save(f"{out}/map-{name}.webp", *develop.cut_out(picture, develop.read(prefix, "alpha")[..., 0]), SIZE, 86)
