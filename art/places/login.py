"""The login picture: the ship comes home to a planet that burns at night."""
from mathutils import Vector

import develop
import ship
import sky
from kit import PLACES, camera, empty_scene, lamp, light_only, option, render
from planets import planet

WIDTH, HEIGHT = 1800, 820


def main():
    empty_scene("#12303a", 0.3)
    ship.build()
    ship.district_lights()
    sun = Vector((0.93, 0.2, 0.3)).normalized()
    planet("infested", (380, 2562, -1019), 2300, sun, seed=2, glow=2.6, detail=5, breath=1.5, depth=0.012)
    lamp("SUN", sun * 100, "#d5ecf6", 5.5, size=0.01)
    lamp("AREA", (-190, -90, 210), "#a9cfe0", 620000, size=60)
    camera((-165, -165, 105), (58, 0, -8), 34)
    light_only("key", "engines")
    prefix = render("login", WIDTH, HEIGHT, 44, ("key", "engines"))
    weights = option("weights", "rt_hdr_alb_nrm.tza")
    light = sum(develop.clean(prefix, group, weights) for group in ("key", "engines")) * 1.2
    alpha = develop.read(prefix, "alpha")
    light = light + (1 - alpha) * sky.space(light.shape[1], light.shape[0], seed=11, strength=0.4)
    develop.save(f"{PLACES}/login.webp", develop.film(develop.bloom(light)), None, WIDTH, 84)
