"""What was built of big stones: the castle, ruins, the mouth of a mine."""
import math

import numpy as np

from kit import arch, rectangle, turns
from .carpentry import facades, masonry, round_masonry
from .library import model


@model(far=True, column=dict(height=4.2, is_broken=False), column_broken=dict(height=2.3, is_broken=True))
def column(m, height, is_broken):
    m.box((0, -.9, 0), (1.15, 1.15, 1.15), "stone", "rock_light", mix=.4)
    m.turned([(.55, .25), (.5, .42), (.42, .5)], 10, "stone", "white", mix=.4, cap=False)
    drums = np.linspace(.5, height, round(height) + 1)
    for low, high in zip(drums, drums[1:]):
        m.turned([(.44 - .015 * low, low), (.42 - .015 * high, high)], 10, "stone", "white", mix=m.shape.uniform(.3, .6), vary=.15)
    if is_broken:
        m.rod((.7, .25, -.7), (1.6, .3, -.3), .38, "stone", "white", sides=8, mix=.4)
        m.blob((-.3, .5, -.3), (.45, .55, .45), "bush_dark", "bush_light")
    else:
        m.turned([(.36, height), (.56, height + .25)], 10, "stone", "white", mix=.5, cap=False)
        m.box((0, height + .25, 0), (1.15, .25, 1.15), "stone", "white", mix=.5)


@model(far=True)
def ruin_wall(m):
    """An arch that still stands between two crumbling piers, with bushes on top."""
    course, spring, radius = .5, 2, 1.25
    m.box((0, -2.5, 0), (7, 2.5, 1), "stone", "rock_dark", mix=.4, vary=0)
    for way, heights in ((-1, (7, 6, 4)), (1, (6, 3, 2))):
        for pier, courses in enumerate(heights):
            for level in range(courses):
                x = way * (radius + .38 + .74 * pier + .1 * (level % 2))
                m.box((x, level * course, 0), (.72, course - .03, m.shape.uniform(.8, .95)), "stone", "rock_light",
                      mix=m.shape.uniform(0, .8), vary=.05)
    joints = np.linspace(0, math.pi, 8)
    for a, b in zip(joints, joints[1:]):
        wedge = [(r * math.cos(turn), spring + r * math.sin(turn)) for r, turn in ((radius, a), (1.85, a), (1.85, b), (radius, b))]
        m.prism(wedge, 1, "stone", "white", mix=m.shape.uniform(.1, .6), vary=.05)
    for x, y, size in ((-2.3, 3.1, .6), (2.5, 1.6, .55), (-3.2, .3, .7)):
        m.blob((x, y, -.15), (size, size * .7, size), "bush_dark", "bush_light")


@model(far=True)
def round_tower(m):
    m.turned([(1.75, -2.6), (1.6, 0)], 12, "stone", "rock_dark", mix=.3)
    round_masonry(m, 1.5, 0, 3.2)
    m.turned([(1.35, 3.1), (1.65, 3.4), (1.65, 3.8)], 12, "stone", "rock_light", mix=.5, cap=False)
    m.turned([(1.5, 3.8), (1.95, 3.75), (1.2, 4.6), (.55, 5.6), (.03, 6.8)], 12, "roof", "roof_2", mix=.4, vary=.3)
    m.strut((0, 6.6, 0), (0, 7.6, 0), .04, "dark")
    with m.fluttering(9, lambda at: .35 * at[..., 0]) as pennant:
        pennant.sheet([(0, 7.1, 0), (0, 7.6, 0), (.9, 7.3, -.3)], "machine", vary=0)
    for yaw in turns(5)[:2]:
        with m.at(yaw=yaw) as side:
            side.plate(arch(0, 1.5, .62, 1.15), -1.47, "rock_dark", vary=0)
            side.plate(arch(0, 1.6, .4, .95), -1.49, "window", vary=0)


@model(far=True)
def gatehouse(m, width=4.4, depth=2.2):
    m.box((0, -2.5, 0), (width, 6, depth), "stone", "rock_dark", mix=.1 if m.is_far else .45, vary=0)
    m.box((0, 3.3, 0), (width + .3, .3, depth + .3), "stone", "rock_light", mix=.6, vary=0)
    for wall, span, _ in facades(m, width, depth):
        masonry(wall, span, -.8, 3.3, (.8, .42))
        for x in np.linspace(-span / 2 + .2, span / 2 - .2, round(span) + 1):
            wall.box((x, 3.6, .1), (.58, .5, .5), "stone", "rock_light", mix=.5, vary=.2)
    with m.at((0, 0, -depth / 2)) as front:
        front.plate(arch(0, -.9, 2.5, 3.6), -.03, "rock_dark", "stone", mix=.3, vary=0)
        front.plate(arch(0, -.9, 2, 3.35), -.05, "wood", "wood_dark", mix=.5, vary=0)
        for x in (-.5, 0, .5):
            front.plate(rectangle(x, -.9, .05, 3.15), -.07, "dark", vary=0)
        for y in (.3, 1.4):
            front.plate(rectangle(0, y, 2, .1), -.08, "dark", vary=0)
        for x in (-1.7, 1.7):
            front.plate([(x - .3, 3.1), (x - .3, 1.6), (x, 1.25), (x + .3, 1.6), (x + .3, 3.1)], -.06, "accent", vary=0)
            front.plate([(x - .17, 2.3), (x, 2.05), (x + .17, 2.3), (x, 2.55)], -.08, "gold", vary=0)


@model(far=True)
def mine_portal(m):
    """A timbered hole in a shoulder of rock."""
    for x, y, size in ((-1.9, .4, 1.5), (1.9, .6, 1.6), (0, 2.2, 1.7)):
        m.blob((x, y, 1.5), (size, size * 1.3, 1.45), "rock_dark", "rock", top_slot="rock_light", wobble=.12, detail=2)
    m.box((0, -1.5, .9), (2.1, 3.7, 2), "dark", vary=0, openness=[.2] * 8)
    for x in (-1.15, 1.15):
        m.beam((x * 1.1, -1.5, -.2), (x, 2.2, -.2), .3, "wood", "wood_dark", mix=.3)
        m.beam((x, 1.5, -.2), (x * .45, 2.2, -.2), .16, "wood_dark")
    m.beam((-1.6, 2.3, -.2), (1.6, 2.3, -.2), .38, "wood", "wood_dark", mix=.2)
    m.box((0, 1.75, -.45), (.24, .32, .24), "lamp", vary=0)
