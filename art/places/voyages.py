"""The activities that are told in space."""
from mathutils import Vector

import ship
import story
from kit import AMBER, camera, empty_scene, lamp, mist
from planets import planet


def departure():
    """The ship leaves its world behind."""
    ship.build()
    ship.district_lights()
    sun = Vector((-0.72, -0.2, 0.5)).normalized()
    planet("human", (-900, 2300, -1900), 1900, sun, 9, 4, 3.6, 1.3, 0.014)
    lamp("SUN", sun, "#ffe2c4", 2.8, size=0.01)
    lamp("AREA", (120, -190, 150), "#a9cfe0", 480000, size=60)
    camera((138, -112, 40), (14, 0, 2), 29)
    return "", 0


def shipyard():
    """The ship in its dock, seen from the quay."""
    story.awakening()
    for x, y, z in ((30, -14, 6), (8, -20, 3), (52, -8, 3), (-14, -26, 2)):
        lamp("POINT", (x, y, z), "#cfeeff", 5000, size=0.5)
    lamp("AREA", (70, -70, 40), AMBER, 60000, (20, 0, 0), 20)
    camera((122, -34, 26), (26, 0, 2), 29)
    mist(70, 330)
    return "#0f3c41", 0.7


VOYAGES = {"departure": departure, "shipyard": shipyard}


def aloft(name):
    empty_scene("#12303a", 0.3)
    mist(0, 1)
    air, thick = VOYAGES[name]()
    return ("key", "engines"), air, thick, None
