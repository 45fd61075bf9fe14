"""The face is drawn, not photographed: flat skin, and lips, brows, lids and eyes as strokes.

Strokes are given on the base mesh at rest (side, height), so they follow every morph, mood and turn of the head.
"""
import numpy as np

import hair
from brush import mix, rgb, smoothstep

SKINS = {.3: '#5f392b', .42: '#7a4931', .56: '#a26743', .75: '#d69c6e', .95: '#f6c9a6', 1.1: '#fcd6bd'}  # by tone
IRISES = dict(blue='#3f8fe0', bluegreen='#2fb5ad', brown='#94501f', brownlight='#e09a2c', deepblue='#3060d8', green='#4fb455',
              grey='#8fa6b8', ice='#8fdcf5', lightblue='#6fb9f2')
INK = rgb('#1d0f16')
UPPER_LID = (.18, .23, .3, .37, .42, .45, .52), (7.268, 7.31, 7.332, 7.33, 7.312, 7.296, 7.325)
LOWER_LID = (.18, .25, .32, .4, .45), (7.262, 7.246, 7.239, 7.253, 7.285)
MOUTH = 6.608
WRINKLES = (((.19, 6.9), (.34, 6.62)), ((.2, 7.2), (.42, 7.15)), ((.48, 7.27), (.58, 7.23)), ((.05, 7.36), (.07, 7.55)),
            ((-.36, 7.7), (.36, 7.69)), ((.56, 6.98), (.46, 6.68)))


def skin_colour(hero):
    tone = hero['look']['tone'] * (.45 if hero['origin'].get('african', 0) > .5 else 1)
    return np.array([np.interp(tone, list(SKINS), channel) for channel in np.array([rgb(c) for c in SKINS.values()]).T])


def stroke(x, y, start, end, width):
    """A straight line that is pointed at both ends."""
    way = np.subtract(end, start)
    t = np.clip(((x - start[0]) * way[0] + (y - start[1]) * way[1]) / (way @ way), 0, 1)
    off = np.hypot(x - start[0] - t * way[0], y - start[1] - t * way[1])
    return smoothstep(.003, -.003, off - width * np.sin(t * np.pi).clip(0) ** .6 + .003)


def between(low, high, value, soft=.004):
    return smoothstep(-soft, soft, value - low) * smoothstep(-soft, soft, high - value) * (high > low)


def skin(rest, hero, hair_colour, accent):
    """The colour at these places of the base mesh."""
    look, female = hero['look'], hero['gender'] == 'female'
    side, y, z = rest.T
    x, ahead = abs(side), z > 1.05
    spot = lambda u, v, wide, high: np.exp(-((x - u) / wide) ** 2 - ((y - v) / high) ** 2) * ahead
    base = skin_colour(hero)
    line = base ** 1.6 * (.62, .42, .42)
    colour = np.tile(base, (len(rest), 1))
    flush = spot(.43, 7.0, .2, .13) * (.6 if female else .35) + spot(0, 6.92, .12, .1) * .45 + (x > .76) * (y > 6.8) * .4  # cheeks, nose, ears
    colour = mix(colour, base * (1, .74, .72), flush)
    colour = mix(colour, base * (.74, .54, .56), spot(.38, 7.35, .17, .06) * (.85 if female else .55))  # lids
    colour = mix(colour, line, stroke(x, y, (.045, 6.835), (.15, 6.865), .016) * (z > 1.4) * .75)  # nostrils

    if look.get('freckles'):
        cell = np.stack([side, y], 1) * 14
        chance = np.sin(np.floor(cell) @ (12.99, 78.23)) * 43758 % 1
        dots = np.linalg.norm(cell % 1 - .3 - .4 * np.stack([chance, chance * 7 % 1], 1), axis=1) < .1 + .1 * chance
        colour = mix(colour, base * (.78, .52, .4), dots * spot(.25, 7.06, .3, .11) * 1.3 * look['freckles'])
    years = np.clip((hero['age'] - (42 if female else 32)) / 25, 0, 1)
    for start, end in WRINKLES:
        colour = mix(colour, line, stroke(x, y, start, end, .009) * ahead * .45 * years)
    for start, end in look.get('scars', ()):
        colour = mix(colour, base * (.8, .52, .54), stroke(side, y, start, end, .02) * ahead * .85)
    for start, end in look.get('marks', ()):
        colour = mix(colour, accent, stroke(side, y, start, end, .026) * ahead)
    if 'beard' in look:
        beard = hair.BEARDS[look['beard']]
        colour = mix(colour, hair_colour ** 1.2, smoothstep(.4, .55, hair.jaw(rest, beard['cover'])) * beard['shade'])
    if 'style' in look['hair']:
        scalp = smoothstep(.3, .5, hair.scalp(rest, look['hair'].get('recede', 0)))
        colour = mix(colour, hair_colour ** 1.25, scalp * (.75 + .25 * smoothstep(7.3, 7.8, y)))

    lips = rgb(look['lips']) if 'lips' in look else base * ((.92, .6, .6) if female else (.92, .8, .77))
    top, bottom = np.interp(x, (0, .05, .15, .24), (6.668, 6.68, 6.656, 6.6)), np.interp(x, (0, .1, .17, .23), (6.522, 6.53, 6.56, 6.61))
    colour = mix(colour, lips * .8, between(MOUTH, top, y, .008) * ahead)
    colour = mix(colour, lips, between(bottom, MOUTH, y, .012) * ahead)
    colour = mix(colour, lips ** .3, stroke(side, y, (-.07, 6.566), (.06, 6.566), .011) * ahead * (.7 if female else .15))
    parting = np.interp(x, (0, .12, .2, .245, .28), (.014, .012, .012, .014, 0)) * (.8 if female else 1)
    colour = mix(colour, line * .45, between(MOUTH - parting, MOUTH + parting, y) * ahead)

    upper, lower = np.interp(x, *UPPER_LID), np.interp(x, *LOWER_LID)
    lashes = np.interp(x, (.17, .24, .36, .44, .53), (0, .018, .032, .044, 0)) if female else np.interp(x, (.17, .24, .42, .475), (0, .018, .026, 0))
    colour = mix(colour, line, stroke(x, y - upper, (.2, .052), (.46, .06), .007) * ahead * .7)
    colour = mix(colour, line * .7, between(lower - np.interp(x, (.2, .4, .46), (0, .014, 0)), lower + .02, y) * between(.2, .46, x) * ahead * .85)
    colour = mix(colour, INK, between(upper - np.interp(x, (.44, .53), (.025, 0)), upper + lashes, y) * (lashes > 0) * (x > .2) * ahead)

    # the brows
    middle = np.interp(x, (.11, .3, .45, .59), (7.465, 7.495, 7.5, 7.44) if female else (7.44, 7.465, 7.475, 7.43))
    width = np.interp(x, (.1, .135, .42, .59), (0, .032, .027, 0)) * look['brows'] ** .7
    return mix(colour, mix(hair_colour, INK, .72), between(middle - width, middle + width, y) * ahead)


def under_jaw(rest):
    """1 on the throat: it always lies in shadow, and so draws the jaw."""
    _, y, z = np.moveaxis(rest, -1, 0)
    return smoothstep(.05, -.05, y - np.interp(z, (.25, .5, .62, .75, .95, 1.3), (6.95, 6.85, 6.6, 6.45, 6.33, 6.2)))


def eye(place, look, key):
    """The colour at these places of an eyeball of radius 1 that looks along z."""
    x, y, _ = place.T
    out, iris = np.hypot(x, y) / .52, rgb(IRISES[look['eyes']])
    colour = mix(iris * .25, iris ** .8, smoothstep(.25, -.35, y))
    colour = mix(colour, INK, np.maximum(smoothstep(.45, .37, out), smoothstep(.76, .95, out)))
    colour = mix(colour, mix(rgb('#f7f1ee'), rgb('#a898b0'), smoothstep(-.05, .35, y)), smoothstep(.97, 1.05, out))
    return mix(colour, 1, smoothstep(.125, .095, np.hypot(x - .19 * np.sign(key[0]), y - .08)))
