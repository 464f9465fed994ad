"""The American countryside: corn, a diner, petrol pumps and letter boxes."""
import math

import numpy as np

from kit import circle, rectangle
from .carpentry import facades
from .houses import SILL
from .library import model
from .prizes import board


def star(x, y, radius):
    """Five rays, each a kite."""
    for ray in range(5):
        turn = math.tau * ray / 5
        yield [(x + r * radius * math.sin(turn + a), y + r * radius * math.cos(turn + a)) for r, a in ((0, 0), (.4, -.63), (1, 0), (.4, .63))]


@model(far=True)
def diner(m, width=6.2, depth=3.4):
    """A railway car that never left: chrome, red stripes and a sign on its roof."""
    m.box((0, -3, 0), (width + .1, 3 + SILL, depth + .1), "stone", vary=0)
    m.box((0, SILL, 0), (width, 2.3, depth), "metal", "white", mix=.3, vary=0)
    m.box((0, SILL + 2.3, 0), (width + .2, .45, depth + .2), "accent", top=(.94, .8), vary=0)
    for wall, span, is_front in facades(m, width, depth):
        wall.box((0, 1.05, -.03), (span + .04, .16, .08), "accent", vary=0)
        wall.box((0, .7, -.03), (span + .04, .1, .08), "accent", vary=0)
        wall.plate(rectangle(0, 1.3, span - .4, .95), -.03, "window", vary=0)
        for x in np.linspace(-span / 2 + .2, span / 2 - .2, 7 if is_front else 4):
            wall.box((x, 1.3, -.05), (.09, .95, .06), "white", vary=0)
        if is_front:
            wall.box((1.5, SILL, -.12), (1.05, 2.05, .2), "shutter", vary=0)
            wall.plate(rectangle(1.5, 1.2, .7, .85), -.24, "window", vary=0)
    m.box((-.9, 2.9, -1.1), (3, 1.15, .2), "sign", vary=0)
    m.plate(rectangle(-.9, 3.12, 2.5, .2), -1.22, "white", vary=0)
    m.plate(rectangle(-.9, 3.5, 1.7, .3), -1.22, "gold", vary=0)


@model(far=True)
def petrol_pumps(m):
    """Two old pumps with lit globes, under a sign."""
    m.box((0, -.6, 0), (2.7, .75, 1), "stone", "white", mix=.4, vary=0)
    for x, slot in ((-.65, "accent"), (.65, "shutter")):
        m.box((x, .15, 0), (.62, 1.5, .5), slot, top=(.86, .9), vary=0)
        m.plate(circle(x, 1.3, .2), -.28, "white", vary=0)
        m.plate(rectangle(x, .45, .36, .5), -.28, "white", vary=0)
        m.turned([(.1, 1.65), (.27, 1.85), (.27, 2.1), (.08, 2.3)], 8, "lamp", centre=(x, 0, 0), vary=0)
    m.turned([(.06, 0), (.06, 3.6)], 5, "metal", centre=(0, 0, .3), cap=False)
    m.rod((0, 3.6, .18), (0, 3.6, .42), .72, "accent", sides=12)
    for ray in star(0, 3.6, .6):
        m.plate(ray, .15, "white", vary=0)


@model(far=True)
def ranch_gate(m):
    """Two logs, a beam and a board with a horseshoe."""
    for x in (-1.7, 1.7):
        m.rod((x, -1, 0), (x, 4.3, 0), .2, "wood", "wood_dark", mix=.3)
        m.beam((x, 2.9, 0), (x * .45, 3.9, 0), .16, "wood_dark")
    m.rod((-2.4, 4, 0), (2.4, 4, 0), .2, "wood", "wood_dark", mix=.4)
    m.box((0, 2.75, -.1), (1.9, .95, .14), "barn", vary=0)
    for turn in np.linspace(-.5, math.pi + .5, 7):
        m.plate(circle(.3 * math.cos(turn), 3.2 + .3 * math.sin(turn), .09, 5), -.19, "white", vary=0)
    for x in (-1, 1):
        m.plate(rectangle(x * .85, 0, 1.6, 1.5), .1, "wood", "wood_dark", mix=.4, vary=0)
        for y in (.25, 1.1):
            m.plate(rectangle(x * .85, y, 1.6, .16), .07, "white", vary=0)


@model()
def letter_box(m):
    m.beam((0, -.6, 0), (0, 1.05, 0), .11, "wood")
    m.box((0, 1.05, 0), (.34, .26, .66), "metal", vary=0)
    m.rod((0, 1.3, -.33), (0, 1.3, .33), .17, "metal", "white", sides=8)
    m.box((-.2, 1.2, -.1), (.04, .42, .2), "accent", vary=0)


@model(far=True)
def corn_row(m):
    """Taller than a car, with golden tassels."""
    for k, x in enumerate(np.linspace(-2.3, 2.3, 5 if m.is_far else 9)):
        height, z = m.shape.uniform(1.7, 2.1), m.shape.uniform(-.2, .2)
        m.strut((x, -.4, z), (x, height, z), .05, "bush_light")
        for way, y in ((-1, .55), (1, .8), (-1, 1.1), (1, 1.35)):
            m.sheet([(x, y, z), (x + way * .2, y + .42, z - .14), (x + way * .5, y + .12, z - .2)], "bush_dark", "bush_light", mix=.6, vary=.4)
        m.turned([(.09, height - .1), (.02, height + .35)], 4, "hay", centre=(x, 0, z), cap=False)
        if k % 2 and not m.is_far:
            m.turned([(.07, .85), (.1, 1.05), (.03, 1.3)], 5, "machine", centre=(x - .12, 0, z - .12), cap=False)


@model(far=True, farmhouse_a=dict(siding="white", second="plaster", trim="barn"), farmhouse_b=dict(siding="plaster_4", second="white", trim="white"))
def farmhouse(m, siding, second, trim, width=4.8, depth=3.8):
    """Painted boards and a porch."""
    m.box((0, -3, 0), (width + .1, 3 + SILL, depth + .1), "stone", vary=0)
    m.box((0, SILL, 0), (width, 4.1, depth), siding, second, mix=.3, vary=0)
    for wall, span, is_front in facades(m, width, depth):
        if not m.is_far:
            for y in np.arange(.7, 4.4, .45):
                wall.box((0, y, -.01), (span, .05, .04), "stone", siding, mix=.6, vary=0)
        for floor in (0, 1):
            for x in (-1.35, 1.35) if is_front else (-.8, .8):
                wall.plate(rectangle(x, 1 + 2.1 * floor, .95, 1.15), -.04, trim, vary=0)
                wall.plate(rectangle(x, 1.07 + 2.1 * floor, .66, 1.01), -.06, "window", vary=0)
        if is_front:
            wall.box((0, SILL, -.05), (.95, 1.95, .1), "barn", vary=0)
            wall.box((0, 2.45, -.75), (span + .3, .14, 1.6), "roof", vary=0)
            for x in np.linspace(-span / 2, span / 2, 4):
                wall.box((x, 0, -1.4), (.12, 2.45, .12), "white", vary=0)
            wall.box((0, -.5, -.75), (span + .2, .8, 1.6), "wood", vary=0)
    m.box((0, 4.4, 0), (width + .6, 1.5, depth + .6), "roof", "roof_2", mix=.3, top=(.7, .05))
    m.box((1.3, 4.7, .5), (.6, 1.6, .6), "barn")


@model(grounded=False)
def billboard(m):
    """A star over the road that goes on."""
    board(m, 1.8, 1.25, .95, "shutter")
    m.plate([(-.82, 1.04), (.82, 1.04), (.82, 1.34), (-.82, 1.34)], -.09, "machine", vary=0)
    m.plate([(-.3, 1.04), (.3, 1.04), (.05, 1.34), (-.05, 1.34)], -.1, "dark", vary=0)
    for ray in star(0, 1.74, .36):
        m.plate(ray, -.1, "white", vary=0)
