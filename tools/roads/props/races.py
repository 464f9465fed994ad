"""What is put up for a race."""
import math

import numpy as np

from kit import GOLDEN_TURN, rectangle, turns
from .creatures import person
from .library import model
from .machines import wheels
from .prizes import cup

SHIRTS = ("accent", "machine", "plaster_4", "bloom", "plaster_3")


def fan(m, place, shirt):
    """Somebody in a crowd, of whom only the upper half is seen."""
    x, y, z = place
    m.turned([(.25, y - .3), (.2, y + .62)], 4, shirt, centre=(x, 0, z), cap=False, vary=0)
    m.turned([(.19, y + .62), (.19, y + .95)], 5, "skin", centre=(x, 0, z), cap=False, vary=0)
    m.turned([(.22, y + .92), (.03, y + 1.12)], 5, "wood_dark", centre=(x, 0, z), cap=False, vary=0)


@model(far=True)
def grandstand(m, width=7.0, rows=3):
    """Benches in steps under a striped awning. Everybody has stood up."""
    for row in range(rows):
        step = .35 + .6 * row
        m.box((0, -1.6, 1.05 * row), (width, 1.6 + step, 1.05), "wood", "wood_dark", mix=.15 + .2 * (row % 2), vary=0)
        seats = np.arange(.7, width - .3, .95 if not m.is_far else 1.9) - width / 2 + .3 * (row % 2)
        for k, x in enumerate(seats):
            with m.hopping(.2, 10 + (k + row) % 3, GOLDEN_TURN * (k + 5 * row)) as cheering:
                fan(cheering, (x, step, 1.05 * row), SHIRTS[(3 * k + row) % 5])
    m.box((0, -.2, -.6), (width, .85, .1), "white", vary=0)
    for k in range(0 if m.is_far else 7):
        m.plate(rectangle((k - 3) * width / 7, -.1, width / 14, .7), -.67, ("accent", "dark")[k % 2], vary=0)
    back = 1.05 * rows - .4
    for x in (-width / 2 + .1, width / 2 - .1):
        m.beam((x, -1, back), (x, 4.4, back), .13, "white", vary=0)
        m.strut((x, 2.6, back), (x, 3.75, back - 2.2), .05, "white", vary=0)
    stripes = np.linspace(-width / 2, width / 2, 8)
    for k, (left, right) in enumerate(zip(stripes, stripes[1:])):
        m.sheet([(left, 3.7, -.7), (right, 3.7, -.7), (right, 4.4, back + .2), (left, 4.4, back + .2)], ("accent", "white")[k % 2], vary=0)
        m.sheet([(left, 3.7, -.7), (right, 3.7, -.7), ((left + right) / 2, 3.35, -.7)], ("accent", "white")[k % 2], vary=0)


@model(far=True)
def fans(m):
    """A long row of them."""
    for k in range(9):
        with m.hopping(.2, 10 + k % 3, GOLDEN_TURN * k) as cheering:
            fan(cheering, (.62 * (k - 4), 0, .25 * (k % 2)), SHIRTS[3 * k % 5])


@model(far=True)
def podium(m):
    """The three best, and the cup that they drove for."""
    for place, (x, height, shirt) in enumerate(((0, 1.1, "accent"), (-1.35, .75, "machine"), (1.35, .5, "plaster_4")), 1):
        m.box((x, -1.2, 0), (1.33, 1.2 + height, 1.3), "white", vary=0)
        m.box((x, height - .04, 0), (1.35, .09, 1.34), "gold", vary=0)
        for k in range(place):
            m.plate(rectangle(x + .2 * (k - (place - 1) / 2), height * .3, .1, .32), -.67, "dark", vary=0)
        with m.at((x, height + .05, 0), .3) as stage:
            with stage.hopping(.13 * (4 - place), 10, place) as winner:
                person(winner, shirt, "gold" if place == 1 else "white", (-1, 1) if place == 1 else (1,))
    with m.at((-3, 0, .3), scale=.72) as prize:
        cup(prize)


@model(far=True, balloon_a=dict(colours=("accent", "white", "machine")), balloon_b=dict(colours=("plaster_4", "white", "bloom")),
       balloon_c=dict(colours=("machine", "shutter", "white")), sky_lantern=dict(colours=("lamp", "lamp", "accent"), girths=(.75, 1.05, 1.2, 1.2, 1)))
def balloon(m, colours, girths=(.45, 1.15, 1.6, 1.45, .8)):
    """It has room for two and sways on its rope, a little above the ground."""
    gores, heights = (6, 9)[not m.is_far], (2.6, 3.4, 4.4, 5.3, 6)
    m.strut((0, -.5, 0), (.3, 1.2, 0), .03, "hay", vary=0)
    m.box((0, -.3, 0), (.5, .5, .5), "stone", vary=0)
    with m.riding(np.array([.22, .16]), 4) as basket:
        rings = [[(girth * math.cos(turn), height, girth * math.sin(turn)) for turn in turns(gores)] for girth, height in zip(girths, heights)]
        for lower, upper in zip(rings, rings[1:]):
            for k in range(gores):
                following = (k + 1) % gores
                basket.add([lower[k], lower[following], upper[following], upper[k]], [range(4)], colours[k % 3], vary=.05,
                           outward_from=(0, np.mean([lower[0][1], upper[0][1]]), 0))
        basket.patch(rings[-1], colours[0], vary=0)
        basket.box((0, 1.15, 0), (.85, .65, .85), "wood", "hay", mix=.4, vary=0)
        for x, z in ((-.38, -.38), (.38, -.38), (.38, .38), (-.38, .38)):
            basket.strut((x, 1.7, z), (x * 1.1, 2.7, z * 1.1), .025, "dark", vary=0)
        basket.turned([(.1, 2.3), (.13, 2.5), (.01, 2.85)], 4, "lamp", vary=0, cap=False)
        with basket.at((0, 1.25, -.08), scale=.8) as traveller:
            fan(traveller, (0, 0, 0), colours[0])


@model(far=True, racer_a=dict(colour="accent", number=1), racer_b=dict(colour="sign", number=2), racer_c=dict(colour="machine", number=3))
def racer(m, colour, number):
    """A small racing car that waits for its turn."""
    wheels(m, -.95, .36, 1.6)
    wheels(m, 1, .36, 1.6)
    m.prism([(-1.6, .3), (1.65, .25), (1.7, .5), (.75, .78), (-1.55, .85)], 1.25, colour, vary=0)
    m.prism([(-.95, .82), (.72, .76), (.2, 1.3), (-.7, 1.32)], 1.05, "glass", vary=0)
    m.prism([(-.75, 1.3), (.22, 1.28), (.1, 1.38), (-.65, 1.4)], 1.1, "white", vary=0)
    m.box((-1.5, 1.15, 0), (.4, .07, 1.5), "white", vary=0)
    for z in (-.5, .5):
        m.strut((-1.45, .8, z), (-1.5, 1.15, z), .05, "dark")
    m.prism([(-1.62, .5), (1.69, .42), (1.69, .5), (-1.6, .6)], 1.27, "white", vary=0)
    m.rod((-.15, .64, -.66), (-.15, .64, .66), .22, "white", sides=8, vary=0)
    for k in range(number):
        m.plate(rectangle(-.15 + .1 * (k - (number - 1) / 2), .54, .05, .2), -.68, "dark", vary=0)
