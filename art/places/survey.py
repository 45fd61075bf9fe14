"""A land seen from above as a map: its sun and weather, and the markers beside its roads."""
import math

import bpy
import numpy as np

import develop
import sky
from ground import CLEARING, ELEVATION, METRE, TRAIL, tone
from kit import CYAN, Shape, camera, lamp, option, render

BRIGHTNESS = 0.062  # of every map's ground: enemies and names must read on all


def light_trail(land, road):
    """The fleet's markers stand beside the trail."""
    g, s = land.ground, Shape("Markers", land.materials)
    for (x, y), (ahead_x, ahead_y) in zip(road[:-1:3], road[1::3]):
        length = math.hypot(ahead_x - x, ahead_y - y)
        for side in (-TRAIL - 0.4, TRAIL + 0.4):
            post = x - (ahead_y - y) / length * side, y + (ahead_x - x) / length * side
            if g.to_clearing[g.cell(*post)] > CLEARING - 0.4:
                z = g.height[g.cell(*post)]
                s.tube(*post, z - 0.1, 0.11, 0.6, "dark", sides=6)
                s.tube(*post, z + 0.5, 0.11, 0.16, "cyan", sides=6)
                g.lamp(*post, tone(CYAN), 0.8, 1.4)
                g.take(*post, 0.6)
    s.build("key")


def shoot(name, size, samples):
    prefix = render(name, *size, samples, bounces=2)
    return develop.compose(prefix, option("weights", "rt_hdr_alb_nrm.tza"))


def weather(light, mood, seed):
    """Shadows of clouds, drifting haze, and darker rims where the screen's keys lie."""
    shape = light.shape[:2]
    clouds = 0.68 + 0.5 * sky.smooth(sky.cloud(shape, 512, seed, 4), 0.35, 0.62)
    rim = np.abs(np.linspace(-1, 1, shape[0], dtype=np.float32))[:, None]
    haze = sky.smooth(sky.warped(shape, 256, seed + 50, 0.5), 0.42, 0.8) * (0.08 + 0.4 * rim**2)
    air = (sky.rgb(mood.sun) + sky.rgb(mood.glow) * 0.4) * 0.075
    light = light * clouds[..., None]
    return (light + (air - light) * haze[..., None]) * (1 - 0.62 * rim**3)[..., None]


def survey(name, page, land, seed):
    """Lights the land and looks down on it: the picture, and the exposure that it took."""
    # Pale ground gets less sun than dark ground, so that lamps and embers shine alike on all maps.
    power = np.clip(0.42 / np.median(land.ground.colour.mean(axis=2)), 2.7, 5.5)
    lamp("SUN", (-62, 14, 38), land.mood.sun, power, size=0.06)
    lamp("SUN", (25, -60, 40), "#7fa8c8", power * 0.16, size=0.5)
    above = camera((0, -200 * math.cos(ELEVATION), 200 * math.sin(ELEVATION)), (0, 0, 0))
    above.data.type, above.data.ortho_scale = "ORTHO", page["width"] / METRE
    bpy.context.scene.cycles.filter_width = 1.2
    light = shoot(name, (page["width"], page["height"]), 5)
    exposure = np.clip(BRIGHTNESS / np.median(light.mean(axis=2)), 0.75, 1.3)
    return develop.film(develop.bloom(weather(light * exposure, land.mood, seed), 0.2, 0.6)), exposure
