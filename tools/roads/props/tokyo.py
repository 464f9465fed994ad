"""The streets of the Tokyo weekend: narrow houses hung with lit signs, cables, noodles and a lucky cat."""
import math

import numpy as np

from kit import circle, rectangle, turns
from .carpentry import facades, lattice, window
from .houses import SILL, columns
from .library import model
from .prizes import board

SIGNS = ("sign", "flower_2", "accent", "machine", "gold")


def lit_sign(wall, x, bottom, height, slot, width=.52):
    """An upright board that stands out from the wall, with bars for its letters."""
    wall.box((x, bottom, -.42), (.16, height, width + .12), "dark", vary=0)
    for side in (-1, 1):
        wall.box((x + side * .08, bottom + .06, -.42), (.03, height - .12, width), slot, vary=0)
    if wall.is_far:
        return
    for y in np.arange(bottom + .25, bottom + height - .3, .42):
        wall.box((x - .1, y, -.42), (.02, .2, width * .6), "white", vary=0)


@model(far=True, neon_a=dict(plaster="plaster", floors=3, first=0), neon_b=dict(plaster="plaster_4", floors=4, first=1),
       neon_c=dict(plaster="plaster_2", floors=3, first=2), neon_d=dict(plaster="plaster_3", floors=2, first=3))
def neon_house(m, plaster, floors, first, width=5.3, depth=4.6):
    """A shop below, flats above, and a sign for each of them."""
    top, edge = 2.6 + 2 * (floors - 1), width / 2
    m.box((0, -5, 0), (width + .16, 5 + SILL, depth + .16), "paving", "stone", mix=.6, vary=0)
    m.box((0, SILL, 0), (width, top - SILL, depth), plaster, vary=0)
    for wall, span, is_front in facades(m, width, depth):
        for floor in range(1, floors):
            for x in columns(span, is_front):
                window(wall, x, .8 + 2 * floor, (.95, 1.05))
            if is_front and not m.is_far:
                wall.box((-.5, .42 + 2 * floor, -.2), (span - 1.6, .34, .36), "metal", "white", mix=.4, vary=.1)
        if is_front:
            wall.plate(rectangle(-.3, SILL, span - 1, 1.95), -.03, "window", "lamp", mix=.5, vary=.2)
            for x in (-1.6, -.3, 1):
                wall.box((x, SILL, -.06), (.09, 1.95, .06), "dark", vary=0)
            wall.box((0, 2.3, -.3), (span - .1, .5, .5), SIGNS[first], vary=0)
            wall.plate(rectangle(-.2, 2.42, span * .6, .24), -.57, "white", vary=0)
            lit_sign(wall, edge - .25, 2.9, top - 2.9, SIGNS[(first + 1) % 5])
            lit_sign(wall, -edge + .3, 3.1, min(top - 3.2, 2.1), SIGNS[(first + 3) % 5], .4)
    m.box((0, top, 0), (width + .2, .35, depth + .2), "stone", vary=0)
    if first % 2:
        m.turned([(.65, top + .35), (.65, top + 1.35), (.05, top + 1.6)], 8, "metal", "white", centre=(1, 0, .6), mix=.3)
    else:
        m.box((-.4, top + .35, -1.4), (3, 1.2, .2), SIGNS[(first + 2) % 5], vary=0)
        m.plate(circle(-1.2, top + .95, .4), -1.53, "white", vary=0)
        m.plate(rectangle(.2, top + .8, 1.5, .3), -1.53, "white", vary=0)


@model(far=True)
def noodle_bar(m):
    """A kitchen on wheels, with stools, curtains and lanterns."""
    m.box((0, -.4, .2), (2.6, 1.4, 1.1), "wood", "wood_dark", mix=.2)
    m.box((0, 1, -.1), (2.8, .1, 1.7), "wood_dark")
    for x in (-1.25, 1.25):
        for z in (-.7, .7):
            m.strut((x, 1, z), (x, 2.3, z), .06, "wood_dark")
    m.box((0, 2.3, 0), (3.2, .5, 2.2), "accent", "roof_2", mix=.2, top=(.7, .25))
    m.plate(rectangle(0, 1.1, 2.2, 1.1), .1, "lamp", vary=0)
    for k in range(4):
        m.plate(rectangle(-.93 + .62 * k, 1.78, .56, .5), -.78, "accent" if k % 2 else "white", vary=0)
    for x in (-1.5, 1.5):
        m.turned([(.08, 1.5), (.24, 1.66), (.24, 1.98), (.08, 2.14)], 7, "accent", "lamp", centre=(x, 0, -.8), mix=.3, vary=0)
    for x in (-.7, 0, .7):
        m.rod((x, -.4, -1.25), (x, .55, -1.25), .17, "machine", sides=6)


@model(far=True)
def cable_pole(m):
    """It carries a street's lamp, its transformer and all its cables."""
    m.turned([(.13, -.4), (.09, 5.6)], 6, "stone", cap=False)
    for y in (4.7, 5.2):
        m.beam((0, y, -.75), (0, y, .75), .09, "metal")
    m.rod((.22, 3.7, .1), (.22, 4.4, .1), .2, "metal", "white", sides=7)
    m.beam((0, 4.2, 0), (0, 4.4, -1.2), .06, "metal")
    m.box((0, 4.3, -1.3), (.2, .09, .62), "lamp", vary=0)


@model()
def lucky_cat(m):
    """It waves at whoever drives past."""
    m.box((0, -.5, 0), (1.1, .85, .9), "accent", vary=0)
    m.blob((0, .85, 0), (.46, .56, .42), "white", wobble=0)
    m.blob((0, 1.62, -.03), (.42, .36, .36), "white", wobble=0)
    for x in (-.25, .25):
        m.turned([(.13, 0), (.01, .24)], 4, "white", "accent", centre=(x, 1.86, 0), mix=.3)
        m.plate(rectangle(x * .6, 1.62, .07, .1), -.4, "dark", vary=0)
    with m.fluttering(8, lambda at: .4 * (at[..., 1] - 1)) as arm:
        arm.rod((.42, 1.0, -.1), (.52, 1.95, -.12), .11, "white")
    m.rod((-.1, 1.24, -.3), (.1, 1.24, -.3), .1, "gold", sides=6)
    m.rod((-.12, .78, -.44), (-.12, .78, -.5), .2, "gold", sides=8)


@model(far=True)
def signal_tower(m):
    """Red and white lattice, seen from all over the city."""
    for bottom, top, foot, head, slot in ((-2, 1.8, 2.1, 1.15, "accent"), (1.8, 4, 1.15, .68, "white"), (4, 6.2, .68, .38, "accent")):
        lattice(m, foot, head, bottom, top, 2, slot, .1)
    m.box((0, 3.9, 0), (1.9, .5, 1.9), "white", vary=0)
    m.box((0, 4.05, 0), (1.95, .2, 1.95), "window", vary=0)
    m.box((0, 6.1, 0), (.95, .35, .95), "lamp", vary=0)
    m.turned([(.16, 6.4), (.1, 8), (.02, 8.8)], 5, "accent", "white", mix=.5, vary=.6)


@model(grounded=False)
def neon_board(m):
    """A bowl of noodles in light."""
    board(m, 1.5, 1.4, .9, "dark")
    m.plate([(.48 * math.cos(turn), 1.62 + .48 * math.sin(turn)) for turn in np.linspace(math.pi, math.tau, 7)], -.1, "sign", vary=0)
    m.plate(rectangle(0, 1.62, 1.12, .08), -.11, "flower_2", vary=0)
    for x in (-.26, 0, .26):
        m.plate(rectangle(x, 1.76, .07, .3), -.1, "lamp", vary=0)
    for turn in turns(4) + math.pi / 4:
        m.plate(circle(.9 * math.cos(turn) * .7, 1.6 + .8 * math.sin(turn) * .72, .05, 5), -.1, "gold", vary=0)
