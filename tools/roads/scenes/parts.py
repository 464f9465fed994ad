"""What several scenes are made of."""
import math

import numpy as np

from layout import FACING
from props import prizes


def spread(k, width):
    """The k-th of many places on a stretch: evenly filled, never in a pattern."""
    return (k * .618034 % 1) * width


def fence(site, start, end, side):
    """A pasture fence that follows the ground."""
    feet = [site.at(x, side) for x in np.arange(start, end, 2.6) if .5 < x < site.piece.length - .5]
    for foot in feet:
        site.structure.rod(foot - (0, .4, 0), foot + (0, 1.05, 0), .09, "wood_dark", sides=4, end_slot="wood")
    for foot, following in zip(feet, feet[1:]):
        for up in (.42, .85):
            site.structure.rod(foot + (0, up, 0), following + (0, up, 0), .07, "wood", sides=4, ends=False)


def balloons(site, places):
    """They float over the valley, at (x, side, height over the road)."""
    for k, (x, side, up) in enumerate(places):
        site.place("balloon", site.line.point(x, site.half + side, up), .4 * k, choice=k)


def stairs(site, start, end):
    """The footpath beside a wall needs steps, which tells how steep it is better than any sign."""
    side = site.half + 1
    for k, x in enumerate(np.arange(start, end, .55)):
        site.structure.box(site.line.point(x, side, -.6), (.56, .78, 1), "stone", "rock_light", mix=.45, vary=.3)
        if k % 2 == 0:
            site.keep_free(x, side - .4, .5)


def finish(site, x):
    """A chequered line. A gate over the road would pass between the camera and the car, so flags stand beside it."""
    half = site.half
    columns = round(2 * half / .48)
    rise = math.tan(site.line.slope(x))
    prizes.chequers(site.structure, site.line.point(x - .72, -half, .03), (.48, .48 * rise, 0), (0, 0, 2 * half / columns), 3, columns)
    for dx in (-1.6, 1):
        site.put("chequered_flag", x + dx, half + .6, FACING, room=2)
