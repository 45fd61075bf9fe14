"""Renders the insects as monster heroes and as the enemies of the war room's map.

blender -b -noaudio -P portraits.py -- FOLDER [ID or MODEL…]
The heroes' pictures go into FOLDER, for ../heroes/pack.mjs; the enemies go straight into the assets.
"""
import math
import os
import sys
import tempfile

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bpy
import numpy as np
from mathutils import Matrix, Vector
from PIL import Image, ImageFilter

import stage
from coats import COATS
from ink import inked
from pack import ASSETS, smooth
from render import MODELS, build

SAMPLES, THREADS = 12, 3
EYES = 235 / 960  # how far down its picture every hero's face is
ICON = (216, 168)
STRANGE_LIGHT = ("frostLancer", "psionicQueen")  # lit from behind in their own glow
# id: (model, metres that the picture is high, degrees that it turns towards us)
HEROES = {
    2001: ("swarmer", 2.3, 58),
    2002: ("lancer", 2.0, 56),
    2003: ("spitter", 2.1, 52),
    2004: ("burrower", 2.3, 62),
    2005: ("shieldBeetle", 2.7, 56),
    2006: ("stinger", 1.9, 58),
    2007: ("mortarBeetle", 2.5, 60),
    2008: ("royalGuard", 2.5, 60),
    2009: ("broodMother", 2.7, 56),
    2010: ("queen", 3.4, 66),
    2011: ("frostLancer", 2.0, 116),
    2012: ("psionicQueen", 3.4, 108),
}


def enter(model, turn, rear=0.0):
    """Puts an insect on the stage, its front raised by `rear` more than in the field."""
    stage.set_stage("enemy", SAMPLES, THREADS)
    figure, clips = build(model)
    figure.poise += rear * max(1 - figure.poise, 0)
    figure.root = Matrix.Rotation(math.radians(-turn), 4, "Z")
    clips["stand"][1](0)
    bpy.context.view_layer.update()
    return figure


def shoot():
    with tempfile.TemporaryDirectory() as folder:
        stage.render_frame(os.path.join(folder, "frame.png"))
        return smooth(Image.open(os.path.join(folder, "frame.png")))


def hero(model, height, turn):
    figure = enter(model, turn, 0.9)
    for part in figure.parts.values():
        part.modifiers.new("round", "SUBSURF").render_levels = 1
    if model in STRANGE_LIGHT:
        bpy.data.lights["rim"].color = [9 * channel for channel in COATS[model]["ember"]]
    face = figure.parts["head"].matrix_world @ Vector((0.22 * figure.head, 0, 0.02))
    stage.set_camera(height, 960)
    scene, far = bpy.context.scene, height * 1.1
    scene.render.resolution_x = 720
    camera = scene.camera
    camera.data.type, camera.data.lens, camera.data.shift_y = "PERSP", 36 * far / height, EYES - 0.5
    towards = Vector((0, -1, 0.1)).normalized()
    camera.matrix_world = Matrix.Translation(face + towards * far) @ towards.to_track_quat("Z", "Y").to_matrix().to_4x4()
    frame = shoot()
    frame[..., :3] = frame[..., :3] * np.interp(np.arange(960), (400, 960), (1, 0.3))[:, None, None]  # text lies over the foot
    frame[..., 3] = frame[..., 3] * np.interp(np.arange(960), (0, 50), (0, 1))[:, None]
    return Image.fromarray(inked(frame, EYES))


def enemy(model):
    """It faces the player, who comes from the left, and stands on its shadow; the fewer make a unit, the larger it is."""
    enter(model, 148)
    figures, metres = MODELS[model][2], MODELS[model][4]
    stage.set_camera(metres * 1.15, 520)
    body = Image.fromarray(shoot())
    body = body.crop(body.getchannel("A").point(lambda alpha: alpha > 40).getbbox())
    share = np.interp(figures, (1, 4, 13), (0.96, 0.9, 0.82))
    body.thumbnail((ICON[0] * share, (ICON[1] - 12) * share), Image.LANCZOS)
    y, x = np.mgrid[0:ICON[1], 0:ICON[0]]
    shadow = 150 * np.exp(-(((x - ICON[0] / 2) / (body.width * 0.4))**2 + ((y - ICON[1] + 36) / 21)**2)**1.5)
    figure = Image.new("RGBA", ICON)
    figure.paste(body, ((ICON[0] - body.width) // 2, ICON[1] - 10 - body.height))
    outline = np.array(figure.getchannel("A").filter(ImageFilter.MaxFilter(3)).filter(ImageFilter.GaussianBlur(1.8)))  # parts it from any ground
    picture = Image.new("RGBA", ICON, "#040608")
    picture.putalpha(Image.fromarray(np.maximum(shadow, outline).astype(np.uint8)))
    return Image.alpha_composite(picture, figure)


def main():
    folder, *asked = sys.argv[sys.argv.index("--") + 1:]
    icons = ASSETS / "Atlas" / "BigTextures" / "WarRoomMapIcon"
    for place in (folder, icons):
        os.makedirs(place, exist_ok=True)
    for name in asked or [*map(str, HEROES), *(model for model in MODELS if MODELS[model][1] == "enemy")]:
        if name in MODELS:
            enemy(name).save(icons / f"{name}.webp", quality=78, alpha_quality=40, method=6)
        else:
            hero(*HEROES[int(name)]).save(os.path.join(folder, f"{name}.png"))


main()
