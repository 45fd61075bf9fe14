"""What a hero carries or has around him. `side` is the picture's: 1 right, -1 left. Importing this adds the pieces to the wardrobe."""
import numpy as np

import studio
from human import rotation
from wardrobe import piece


class Prop:
    """A thing of slabs and rods. It is drawn flat, x to the right and y up, then turned and put at a place as seen from the eyes."""

    def __init__(self, tailor, place, roll=0, yaw=0, size=1, origin=None):
        self.tailor, self.turn = tailor, rotation((0, 0, roll)) @ rotation((0, yaw, 0)) * size
        self.size, self.place, self.origin = size, place, tailor.person.eyes() if origin is None else origin

    def at(self, points):
        return self.origin + (np.array(points, float) @ self.turn.T + self.place)[..., [0, 2, 1]] * (1, -1, 1)

    def slab(self, outline, thickness, material, lift=0):
        plate = studio.mesh('slab', self.at([(x, y, lift) for x, y in outline]), [range(len(outline))])
        self.tailor.solid(plate, thickness * self.size, material, min(thickness * .3, .04) * self.size)

    def both(self, half, *rest):
        """A slab of which only the right half is given."""
        self.slab([*half, *((-x, y) for x, y in half[::-1] if x)], *rest)

    def rod(self, low, high, radius, material, x=0, lift=0):
        self.tailor.tube('rod', self.at([(x, low, lift), (x, high, lift)]), radius * self.size, material)

    def ball(self, place, radius, material):
        self.tailor.ball(self.at(place), radius * self.size, material)


def palm(tailor, arm):
    """Of the hero's left (1) or right (-1) hand; that arm must 'offer'."""
    return tailor.person.bone_point(f'finger3-1.{"L" if arm > 0 else "R"}')


# --- behind the shoulder

@piece
def rifle(tailor, side=1):
    gun = Prop(tailor, (side * 1.05, -1.7, -2.3), roll=-13 * side, yaw=20)
    gun.slab([(-.2, -1), (.24, -1), (.24, 1.3), (.12, 1.6), (-.14, 1.6), (-.2, 1.45)], .26, 'dark')
    gun.slab([(-.12, .3), (.16, .3), (.16, 1.2), (-.12, 1.35)], .06, 'armour', .15)
    gun.rod(.45, 1.1, .025, 'glow', lift=.2)
    gun.rod(1.5, 2.7, .06, 'trim')
    gun.rod(2.55, 2.95, .105, 'dark')
    gun.rod(.2, 1.15, .11, 'trim', x=.36 * side)


@piece
def launcher(tailor, side=1):
    """A pod of three rockets."""
    pod = Prop(tailor, (side * 1.4, -1.5, -2.4), roll=-12 * side, yaw=-18 * side)
    pod.both([(.5, -1), (.56, .75), (.46, .95)], .5, 'armour')
    pod.both([(.58, .3), (.58, .55)], .56, 'dark')
    for x in (-.32, 0, .32):
        pod.rod(.9, 1.35, .13, 'trim', x)
        pod.ball((x, 1.36, 0), .13, 'accent')
        pod.ball((x, .42, .27), .045, 'lamp')


@piece
def cannon(tailor, side=1):
    gun = Prop(tailor, (side * 1.15, -1.6, -2.5), roll=-15 * side)
    for low, high, radius, material in ((-1, 1.1, .4, 'armour'), (1.1, 1.25, .43, 'trim'), (1.2, 2.5, .22, 'dark'), (2.3, 2.85, .31, 'armour'),
                                        (2.85, 2.93, .33, 'trim'), *((y, y + .07, .25, 'lamp') for y in (1.45, 1.7, 1.95))):
        gun.rod(low, high, radius, material)


@piece
def sword(tailor, side=1):
    hilt = Prop(tailor, (side * 1.0, -1.6, -2.2), roll=-22 * side)
    hilt.rod(-1, .85, .15, 'dark')
    hilt.both([(.36, .85), (.42, .97), (.12, 1.02)], .3, 'trim')
    hilt.rod(1, 2.1, .1, 'accent')
    for y in np.arange(1.15, 2, .2):
        hilt.rod(y, y + .05, .11, 'dark')
    hilt.rod(2.05, 2.2, .125, 'trim')


@piece
def wrench(tailor, side=1):
    tool = Prop(tailor, (side * 1.1, -1.7, -2.2), roll=-17 * side)
    tool.both([(.13, -1), (.13, 1.3), (.42, 1.6), (.44, 2.0), (.22, 2.3), (.18, 1.85), (0, 1.74)], .16, 'trim')
    tool.both([(.17, -1), (.17, 1.0)], .24, 'accent')


# --- in front

@piece
def shield(tailor, side=1):
    wall = Prop(tailor, (side * 1.5, -3.2, 2.3), roll=-5 * side, yaw=12 * side)
    outline = np.array([(0, -3), (1.05, -2.6), (1.15, .75), (.7, 1.3), (0, 1.42)])
    wall.both(outline, .14, 'trim')
    wall.both(outline * (.9, .92), .1, 'armour', .09)
    wall.both([(.2, -2.7), (.2, .3), (0, .45)], .04, 'accent', .16)
    wall.both([(.55, .62), (.62, .75), (.5, .92)], .08, 'dark', .16)
    wall.both([(.46, .73), (.44, .8)], .04, 'glow', .21)


@piece
def cup(tailor, arm=1):
    china = Prop(tailor, (-.1 * arm, .42, .25), size=1.1, origin=palm(tailor, arm))
    china.rod(0, .04, .5, 'trim')
    for k, radius in enumerate((.17, .25, .29, .31)):
        china.rod(.04 + .1 * k, .14 + .1 * k, radius, 'glove')
    china.rod(.42, .46, .32, 'trim')
    turn = np.linspace(-1.7, 1.7, 12)
    tailor.tube('handle', china.at(np.stack([arm * (.3 + .17 * np.cos(turn)), .27 + .12 * np.sin(turn), 0 * turn], 1)), .03, 'trim')


@piece
def hologram(tailor, arm=1):
    """A star with its orbits."""
    centre = palm(tailor, arm) + (.1 * arm, 0, .9)
    turn = np.linspace(0, 2 * np.pi, 65)[:, None]
    for radius, slant, planet in ((.4, -.9, 12), (.58, .35, 36), (.74, .35, 58)):
        orbit = centre + radius * (np.cos(turn) * (np.cos(slant), 0, np.sin(slant)) + np.sin(turn) * (-.33 * np.sin(slant), .94, .33 * np.cos(slant)))
        tailor.tube('orbit', orbit, .011, 'glow').visible_shadow = False
        tailor.ball(orbit[planet], .06, 'glow')
    tailor.ball(centre, .2, 'glow')


@piece
def chart(tailor, arm=1):
    """A floating pane with columns of figures."""
    pane = Prop(tailor, (-.05 * arm, .6, 0), yaw=25 * arm, origin=palm(tailor, arm))
    corners = [(-.62, 0), (.62, 0), (.62, .72), (.5, .84), (-.62, .84)]
    pane.slab(corners, .02, 'dark', -.03)
    tailor.tube('frame', pane.at([(x, y, 0) for x, y in (*corners, corners[0])]), .012, 'glow')
    for k, height in enumerate((.25, .42, .33, .58, .5, .68)):
        pane.rod(.1, height, .016, 'glow', -.45 + .18 * k)


# --- in the air

@piece
def blades(tailor, side=0):
    """Flying blades in a fan; on both sides unless one is named."""
    for sign in (side,) if side else (-1, 1):
        for degrees in (52, 76, 100):
            way = np.radians(degrees) * sign
            blade = Prop(tailor, (1.42 * np.sin(way), 1.42 * np.cos(way) - .15, -2.6), roll=-degrees * sign, yaw=25, size=.8)
            blade.both([(0, -.15), (.15, .15), (.1, .8), (0, 1.25)], .06, 'trim')
            blade.rod(.1, .8, .025, 'glow', lift=.04)


@piece
def drone(tailor, side=1):
    body = Prop(tailor, (side * 1.42, -.55, .2), roll=12 * side, yaw=-22 * side, size=.85)
    body.ball((0, 0, 0), .3, 'armour')
    body.ball((0, 0, .16), .19, 'dark')
    body.ball((0, 0, .28), .095, 'glow')
    body.both([(.2, -.08), (.58, -.2), (.5, .1), (.2, .14)], .07, 'accent')
    body.rod(.25, .55, .018, 'trim', .1)
    body.ball((.1, .56, 0), .04, 'lamp')
