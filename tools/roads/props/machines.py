"""What moves, or once did. Vehicles look along +x."""
import math

import numpy as np

from kit import rectangle, turns
from .carpentry import facades, lattice
from .library import model


def wheels(m, x, radius, track, width=.3, hub="metal"):
    """The two of one axle."""
    for way in (-1, 1):
        inner, outer = (np.array([x, radius - .05, way * z]) for z in (track / 2 - width, track / 2))
        m.rod(inner, outer, radius, "dark", sides=10, vary=0)
        if not m.is_far:
            m.rod(inner, outer + (0, 0, way * .03), radius * .52, hub, sides=6, vary=0)


def crawlers(m, length, track):
    half = length / 2
    belt = [(-half + .3, -.1), (half - .3, -.1), (half, .2), (half - .08, .5), (half - .35, .65), (-half + .35, .65), (-half + .08, .5),
            (-half, .2)]
    for way in (-1, 1):
        m.prism(belt, .5, "dark", "stone", z=way * track / 2, mix=.1, vary=.1)
    for x in () if m.is_far else np.linspace(-half + .42, half - .42, 4):
        m.rod((x, .28, -track / 2 - .28), (x, .28, track / 2 + .28), .22, "stone", "metal", mix=.3, vary=0)


def cab(m, x, y, size, slot):
    """Glazed all round, under a white roof with a beacon."""
    length, height, width = size
    with m.at((x, y, 0)) as box:
        box.box((0, 0, 0), size, slot, vary=0)
        box.box((0, height, 0), (length + .14, .1, width + .14), "white", vary=0, top=(.9, .9))
        box.box((0, height + .1, 0), (.16, .16, .16), "lamp", "accent", mix=.4, vary=0)
        for wall, span, _ in facades(box, length, width):
            wall.plate(rectangle(0, height * .3, span - .2, height * .62), -.02, "glass", vary=0)
            wall.plate([(-span * .25, height * .3), (-span * .1, height * .3), (span * .2, height * .92), (span * .05, height * .92)], -.04,
                       "glass", "white", mix=.35, vary=0)


@model(far=True)
def digger(m):
    crawlers(m, 2.9, 1.5)
    m.turned([(.6, .4), (.6, .8)], 8, "dark", cap=False)
    m.prism([(-1.5, .8), (.9, .8), (.9, 1.3), (-.3, 1.65), (-1.3, 1.65), (-1.5, 1.4)], 1.75, "machine", vary=0)
    for x in np.arange(-1.2, -.5, .16):
        m.plate(rectangle(x, 1.05, .08, .42), -.9, "dark", vary=0)
    m.rod((-1, 1.6, .4), (-1, 2.2, .4), .07, "dark", sides=4)
    with m.at((0, 0, -.42)) as left:
        cab(left, .25, 1, (1.15, 1.35, .95), "machine")
    m.prism([(.5, 1.1), (.9, 1), (1.9, 2.6), (1.55, 2.95)], .34, "machine", z=.4, vary=0)
    m.prism([(1.55, 2.95), (1.8, 2.5), (3, 2.85), (2.95, 3.1)], .34, "machine", z=.4, vary=0)
    m.prism([(2.7, 3.35), (2.75, 2.8), (3.4, 1.2), (3.58, 1.25), (3.1, 3)], .26, "machine", "accent", z=.4, mix=.15, vary=0)
    for start, end in (((1, 1.1, .15), (1.75, 2.5, .15)), ((1.7, 3.05, .4), (2.7, 3.35, .4))):
        m.strut(start, end, .07, "metal")
    m.prism([(3.3, 1.35), (2.7, .55), (3.2, .35), (3.7, .55), (3.8, 1.05)], .9, "dark", "stone", z=.4, mix=.35)
    for z in (.05, .4, .75):
        m.strut((2.8, .52, z), (2.45, .58, z), .08, "metal", end_radius=.02)


@model(far=True)
def dump_truck(m):
    for x in (-1.1, 1.2):
        wheels(m, x, .62, 2.1, .5, "machine")
    m.box((0, .55, 0), (3.5, .45, 1.2), "dark")
    m.prism([(.7, 1), (2, 1), (2, 1.45), (1.8, 1.6), (.7, 1.6)], 1.8, "machine", vary=0)
    cab(m, 1.2, 1.5, (.95, .85, 1.5), "machine")
    m.prism([(-1.6, 1.25), (.5, 1.25), (.65, 2.3), (-2.2, 2.15)], 2, "accent", "machine", mix=.35, vary=0)
    for x in (-1.3, -.7, -.1):
        m.box((x, 1.25, 0), (.12, .95, 2.12), "accent", "dark", mix=.15, vary=0)
    for k in range(4):
        m.blob((-1.5 + .52 * k, 2.25, .3 * (-1) ** k), (.55, .42, .55), "rock", "rock_light", wobble=.2)


@model(far=True, bulldozer=dict(slot="machine"), snow_plough=dict(slot="accent"))
def bulldozer(m, slot):
    crawlers(m, 2.8, 1.5)
    m.prism([(-1.3, .6), (1.3, .6), (1.3, 1.3), (1.1, 1.5), (-1.3, 1.5)], 1.2, slot, vary=0)
    cab(m, -.55, 1.2, (1.25, 1.2, 1.35), slot)
    m.rod((.7, 1.5, .3), (.7, 2.3, .3), .07, "dark", sides=4)
    for x in np.arange(.35, 1.1, .18):
        m.plate(rectangle(x, .9, .09, .42), -.62, "dark", vary=0)
    for z in (-1.1, 1.1):
        m.beam((0, .4, z), (1.8, .35, z), .16, slot)
    m.prism([(1.7, .45), (1.8, -.1), (2.2, -.1), (1.9, .5)], 2.6, "metal", "stone", mix=.4)
    m.prism([(1.7, .45), (1.9, .5), (2.05, 1.1), (1.9, 1.1)], 2.6, slot, "dark", mix=.15)


@model(far=True, tractor_a=dict(slot="accent"), tractor_b=dict(slot="shutter"))
def tractor(m, slot):
    wheels(m, -.7, .72, 1.8, .42, "machine")
    wheels(m, 1, .42, 1.5, .28, "machine")
    m.prism([(-.9, .5), (1.45, .5), (1.45, 1.1), (1.25, 1.28), (-.9, 1.35)], .8, slot, vary=0)
    m.plate(rectangle(.7, .62, 1, .32), -.42, "dark", vary=0)
    for z in (-.7, .7):
        m.prism([(-1.4, 1.2), (0, 1.2), (-.35, 1.5), (-1.1, 1.5)], .46, slot, z=z, vary=0)
    cab(m, -.6, 1.25, (1.05, 1.05, 1), slot)
    m.rod((.8, 1.2, -.2), (.8, 2.1, -.2), .06, "dark", sides=4)


@model(far=True, bus=dict(slot="machine", length=7), coach=dict(slot="accent", length=7), camper=dict(slot="plaster_4", length=4.6))
def bus(m, slot, length):
    half = length / 2
    m.prism([(-half, .4), (half, .4), (half + .1, .7), (half + .05, 1.5), (-half - .05, 1.5), (-half - .1, .7)], 2.2, slot, vary=0)
    m.prism([(-half - .05, 1.5), (half + .05, 1.5), (half - .25, 2.55), (half - .6, 2.75), (-half + .4, 2.75), (-half, 2.5)], 2.16, "white",
            vary=0)
    for wall, span, is_front in facades(m, length + .1, 2.2):
        for x in np.arange(-half + .75, half - .6, 1.02) if is_front else (-.48, .48):
            wall.plate(rectangle(x, 1.62, .86, .72), -.02, "window", "glass", mix=.4, vary=0)
        wall.box((0, .42, 0), (span + .1, .18, .2), "metal", vary=0)
        for x in () if is_front else (-.8, .8):
            wall.plate(rectangle(x, .9, .26, .26), -.06, "lamp", "accent", mix=.5, vary=0)
    for x in (-half + 1.2, half - 1.1):
        wheels(m, x, .52, 2.44)
    for x, colour in ((-.7, "wood"), (.4, "shutter")):
        m.box((x, 2.75, 0), (.95, .35, 1.2), colour, vary=0)


@model(far=True)
def crane(m):
    """A tower crane with a block of stone on its hook."""
    m.box((0, -1, 0), (1.8, 1.4, 1.8), "stone")
    lattice(m, .4, .4, .4, 6, 5, "machine", .06)
    cab(m, .7, 4.9, (.9, .9, .9), "accent")
    m.beam((-2.2, 6.1, 0), (5, 6.1, 0), .3, "machine")
    m.strut((0, 6, 0), (0, 7.5, 0), .14, "machine")
    for x in (-2, 4.2):
        m.strut((0, 7.5, 0), (x, 6.2, 0), .04, "dark")
    m.box((-1.8, 5.3, 0), (.9, .8, .7), "stone")
    m.strut((4.2, 6, 0), (4.2, 3.6, 0), .04, "dark")
    m.box((4.2, 2.7, 0), (1.2, .9, 1), "rock_light", "rock", yaw=.4)


@model()
def pylon(m):
    lattice(m, 1, .3, -2, 11, 5, "metal", .13)
    m.beam((0, 11, -2.6), (0, 11, 2.6), .4, "metal")
    for z in (-2.3, 2.3):
        m.box((0, 11.2, z), (1.6, .3, .35), "accent")


@model(grounded=False, cabin_a=dict(slot="accent"), cabin_b=dict(slot="machine"), cabin_c=dict(slot="shutter"))
def cable_cabin(m, slot):
    """It hangs from its origin, on a rope along x."""
    with m.gliding(9, 2) as cabin:
        cabin.box((0, -.12, 0), (.8, .24, .2), "dark")
        cabin.strut((0, 0, 0), (0, -1.4, 0), .1, "metal")
        cabin.turned([(.02, -3.5), (.95, -3.5), (1.25, -3.1), (1.3, -2.6)], 8, slot, vary=0, cap=False)
        cabin.turned([(1.26, -2.6), (1.14, -1.8)], 8, "window", "glass", mix=.3, vary=.3, cap=False)
        cabin.turned([(1.24, -1.8), (1, -1.5), (.3, -1.35)], 8, "white", vary=0)
        for turn in turns(8):
            cabin.strut(*((r * math.cos(turn), y, r * math.sin(turn)) for r, y in ((1.27, -2.6), (1.15, -1.8))), .07, slot)


@model()
def boat(m):
    deck = [(-1.7, -.55), (.7, -.65), (2, 0), (.7, .65), (-1.7, .55)]
    hull = [(x, .5, z) for x, z in deck] + [(x * .8, -.1, z * .6) for x, z in deck]
    m.add(hull, [(k, (k + 1) % 5, 5 + (k + 1) % 5, 5 + k) for k in range(5)], "accent", vary=0, outward_from=(0, .3, 0))
    m.patch(hull[:5], "wood")
    m.strut((.3, .4, 0), (.3, 4.4, 0), .06, "wood_dark")
    m.sheet([(.2, 4.2, 0), (.2, .9, 0), (-1.7, .9, .3)], "white", vary=0)
    m.sheet([(.4, 3.8, 0), (.45, .8, .2), (1.9, .6, 0)], "machine", vary=0)


@model(far=True)
def mine_cart(m):
    m.box((0, .3, 0), (1.1, .6, .66), "barn", "dark", top=(1.25, 1.25), mix=.35)
    for x in (-.36, .36):
        m.rod((x, .28, -.42), (x, .28, .42), .2, "dark", sides=8, end_slot="metal")
    for k in range(5):
        m.blob((-.44 + .22 * k, .92, .14 * (-1) ** k), (.24, .2, .22), "gold_dark", "gold", wobble=.25)
