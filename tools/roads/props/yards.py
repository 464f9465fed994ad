"""What fills the role "yard": the things of a land's daily life, on a plot three metres wide."""
import math

import numpy as np

from kit import GOLDEN_TURN, arch, circle, outwards, rectangle
from .carpentry import gable_roof, round_masonry, spoked_wheel
from .houses import awning
from .library import model


@model(far=True)
def well(m):
    round_masonry(m, .85, -.9, .8, taper=0)
    m.patch([(x, .82, z) for x, z in circle(0, 0, .62, 10)], "water", "dark", mix=.4, vary=0)
    for x in (-.78, .78):
        m.beam((x, .7, 0), (x, 2.1, 0), .13, "wood_dark")
    m.rod((-.95, 1.7, 0), (.95, 1.7, 0), .08, "wood")
    m.strut((0, 1.7, 0), (0, 1.3, 0), .02, "dark")
    m.turned([(.13, 1.05), (.18, 1.32)], 6, "metal")
    gable_roof(m, 1.6, 1.1, 2.1, .5, "wood", overhang=.25)


@model(far=True)
def beehives(m):
    m.box((0, -.7, 0), (2.5, 1, .5), "stone", vary=0)
    m.box((0, .3, 0), (2.7, .08, .7), "wood_dark")
    for x, slot in ((-.9, "machine"), (0, "plaster_4"), (.9, "plaster_3")):
        for y in (.38, .72):
            m.box((x, y, 0), (.62, .32, .55), slot, "white", mix=y / 2, vary=0)
        m.box((x, 1.05, 0), (.8, .22, .72), "roof", top=(.1, 1))
        m.plate(rectangle(x, .44, .3, .06), -.29, "dark", vary=0)


@model(far=True)
def bales(m):
    for x, y, z in ((-.62, .45, 0), (.62, .45, .1), (0, 1.48, .05)):
        m.rod((x, y, z - .55), (x, y, z + .55), .64, "hay", "wood", sides=10, mix=.15)
        for radius, slot, out in ((.45, "wood", .57), (.38, "hay", .59), (.2, "wood", .61), (.13, "hay", .63)):
            m.plate(circle(x, y, radius), z - out, slot, "hay", mix=.5, vary=0)


@model(far=True)
def scarecrow(m):
    m.strut((0, -.6, 0), (0, 1.7, 0), .06, "wood_dark")
    m.box((0, .75, 0), (.62, .8, .26), "shutter", top=(.75, 1), vary=0)
    m.beam((-.7, 1.42, 0), (.7, 1.46, 0), .2, "accent", vary=0)
    for way in (-1, 1):
        m.rod((way * .7, 1.44, 0), (way * .98, 1.36, 0), .05, "hay", sides=4, end_radius=.15)
        m.rod((way * .16, .78, 0), (way * .22, .4, 0), .06, "hay", sides=4, end_radius=.15)
        m.plate(rectangle(way * .09, 1.78, .07, .07), -.25, "dark", vary=0)
    m.blob((0, 1.77, 0), (.27, .24, .25), "machine", "accent", wobble=0)
    m.turned([(.48, 1.92), (.2, 2), (.1, 2.3)], 7, "wood_dark")


@model(far=True)
def covered_wagon(m):
    m.box((0, .55, 0), (2.6, .5, 1.25), "wood", "wood_dark", mix=.2, top=(1.06, 1.1))
    for x, radius in ((-.85, .6), (.9, .5)):
        for z in (-.76, .76):
            spoked_wheel(m, (x, radius - .1, z), radius, 8)
    m.strut((1.3, .55, 0), (2.4, -.1, 0), .06, "wood_dark")
    with m.at(yaw=math.pi / 2) as across:
        for k in range(4):
            bulge = .05 * (k % 2)
            across.prism(arch(0, 1.05, 1.4 + bulge, 1.25 + bulge), .6, "white", "plaster_2", z=.6 * k - .9, mix=8 * bulge)
        across.plate(arch(0, 1.05, .8, .95), -1.22, "wood_dark", "dark", mix=.5, vary=0)


@model(far=True, stall_a=dict(cloth="accent"), stall_b=dict(cloth="shutter"))
def market_stall(m, cloth):
    m.box((0, -.9, 0), (2.4, 1.7, 1), "wood", "wood_dark", mix=.2)
    for x in (-1.2, 1.2):
        for z, height in ((-.5, 1.95), (.5, 2.4)):
            m.strut((x, .7, z), (x, height, z), .05, "wood_dark")
    with m.at((0, .15, .55), scale=1.25) as roof:
        awning(roof, -1.1, 1.1, 1.85, cloth)
    for x, fruit in ((-.75, "accent"), (0, "machine"), (.75, "bush_light")):
        m.box((x, .8, -.1), (.66, .12, .7), "plaster_2")
        m.blob((x, .92, -.1), (.32, .22, .32), fruit, "white", mix_by_height=False, wobble=.2, vary=0)
    m.box((1.2, 1.5, -.6), (.18, .26, .18), "lamp", vary=0)


@model(far=True)
def sledge(m):
    """Loaded with parcels."""
    for z in (-.5, .5):
        runner = [(-1.3, 0, z), (1, 0, z), (1.45, .25, z), (1.4, .7, z)]
        for start, end in zip(runner, runner[1:]):
            m.beam(start, end, .09, "gold_dark")
        for x in (-.8, .6):
            m.strut((x, -.2, z), (x, .4, z), .06, "gold_dark")
    m.prism([(-1.1, .35), (.9, .35), (1.2, .85), (-1.35, .85)], 1.15, "accent", vary=0)
    m.prism([(-1.35, .85), (-.8, .85), (-1.15, 1.5), (-1.5, 1.5)], 1.15, "accent", vary=0)
    for x, size, slot in ((-.4, .7, "shutter"), (.4, .5, "machine")):
        m.box((x, .85, 0), (size, size, size), slot, yaw=x, vary=0)
        m.box((x, .85, 0), (.12, size + .02, size + .03), "white", yaw=x, vary=0)


@model(far=True)
def bamboo(m):
    for k in range(7):
        foot, height = outwards(k * GOLDEN_TURN, .25 + .1 * k, -.6), m.shape.uniform(3, 4.6)
        tip = foot * (1.7, 0, 1.7) + (0, height, 0)
        knots = [foot + (tip - foot) * share for share in np.linspace(0, 1, 2 if m.is_far else 5)]
        for low, high in zip(knots, knots[1:]):
            m.strut(low, high, .06, "bush_light", "bush_dark", end_radius=.085, mix=.3, vary=.3)
        for leaf in range(6):
            stem, turn = foot + (tip - foot) * (1 - .08 * leaf), k + leaf * GOLDEN_TURN
            m.sheet([stem, stem + outwards(turn, .45, .22), stem + outwards(turn + .2, .95, -.1)], "bush_dark", "bush_light", mix=.6)


@model(far=True)
def fish_kites(m):
    m.rod((0, -.8, 0), (0, 4, 0), .05, "white", sides=4)
    m.blob((0, 4.05, 0), (.13, .13, .13), "gold", wobble=0)
    for y, length, slot in ((3.6, 2, "shutter"), (2.9, 1.7, "accent"), (2.25, 1.4, "machine")):
        head, belly, tail = (np.array([share * length, y - .3 * share ** 2, 0]) for share in (.04, .35, .82))
        with m.fluttering(7, lambda at: .16 * at[..., 0], length=3) as fish:
            fish.rod(head, belly, .17, slot, "white", end_radius=.27, mix=.15, vary=0)
            fish.rod(belly, tail, .27, slot, "white", end_radius=.08, mix=.25, vary=.4)
            fish.sheet([tail - (.1, 0, 0), tail + (.45, .25, 0), tail + (.4, -.4, 0)], slot, vary=0)
            fish.plate(circle(head[0] + .22, y + .03, .1, 6), -.23, "white", vary=0)
            fish.plate(circle(head[0] + .22, y + .03, .05, 6), -.25, "dark", vary=0)


@model(garden_gate=dict(size=1), great_gate=dict(size=2))
def gate(m, size):
    """Two red posts under a sweeping beam."""
    with m.at(scale=size) as frame:
        for x in (-.85, .85):
            frame.rod((x * 1.08, -.9, 0), (x, 2.2, 0), .11, "accent", sides=8, ends=False, vary=0)
            frame.rod((x * 1.08, -.9, 0), (x * 1.05, .25, 0), .14, "dark", sides=8, vary=0)
            frame.beam((0, 2.3, 0), (x, 2.33, 0), .26, "dark", height=.12)
            frame.beam((x, 2.33, 0), (x * 1.7, 2.47, 0), .26, "dark", height=.12)
        for y, reach in ((1.75, 1.1), (2.18, 1.25)):
            frame.beam((-reach, y, 0), (reach, y, 0), .15, "accent", vary=0)
        frame.box((0, 1.8, -.04), (.22, .36, .14), "gold", vary=0)


@model(far=True)
def bus_stop(m):
    m.box((0, -1, 0), (3, 1.35, 1.5), "paving", vary=0)
    m.box((0, 2.2, 0), (3, .14, 1.5), "accent", vary=0)
    for x in (-1.35, 0, 1.35):
        m.strut((x, 0, .6), (x, 2.2, .6), .06, "dark")
    m.sheet([(x, y, .62) for x, y in rectangle(0, .4, 2.7, 1.7)], "glass", "white", mix=.45, vary=0)
    m.box((1.35, .3, 0), (.1, 1.8, 1.1), "sign", vary=0)
    m.box((-.1, .72, .3), (2, .08, .4), "wood")
    m.strut((-1.7, -.6, -.6), (-1.7, 2.3, -.6), .05, "metal")
    m.rod((-1.7, 2.4, -.66), (-1.7, 2.4, -.6), .3, "machine", sides=10)
