"""Scenes of the flat pieces: starts, ends and places to rest."""
import math
from itertools import pairwise

import numpy as np

from layout import FACING
from .parts import balloons, fence, finish, spread


def trailhead(site, x):
    """The first thing that a player sees."""
    half = site.half
    site.put("sign_board", x - 7.5, half + 2.2, FACING - .2, .9, room=3)
    site.put("walkers", x - 4, half + 1.5, FACING, room=2)
    site.put("hut", x + 2, half + 7.6, .25, room=7)
    site.put("picnic_table", x + 4, half + 2.8, .2, room=3)
    site.put("ridge_tent", x + 11, half + 4, FACING, room=4)
    site.put("flag_line", x + 15, half + 2.4, room=3)
    site.put("yard", x + 18, half + 4.6, .5, room=4)
    site.put_landmark(x + 27, half + 7, choice=0)
    site.put("sheep", x + 31, half + 3, 2.6, room=2)
    site.put("sheep", x + 34, half + 4, .5, room=2)
    fence(site, x - 13, x - 1, half + 5)
    fence(site, x + 6, x + 23, half + 6.6)


def car_park(site, x):
    """A line across the road ends the hill, among people who cheer. Behind them the land falls away, and nothing hides the valley."""
    half = site.half
    finish(site, x)
    for dx in (-6.5, -3.5, 4, 14):
        site.put("spectators", x + dx, half + 1.7, room=3)
    for dx in (-12, 8):
        site.put("flag_line", x + dx, half + 2.6, room=2)
    site.put("tent", x + 18.5, half + 2.9, .1, room=4)
    site.put("parasol", x - 17, half + 2.2, room=3)
    for dx in (-26, -21):
        site.put("bench", x + dx, half + 1.9, math.pi, room=2)
    site.put("sign_board", x - 31, half + 2.4, FACING, room=3)
    balloons(site, ((x - 12, 17, -3), (x + 2, 26, -3), (x + 15, 18, -1)))


def log_pile(site, x):
    site.put("log_pile", x, site.half + 5.4, .15, room=4)
    site.put("log_pile", x + 5, site.half + 7.2, .5, .9, room=4)


def mushrooms(site, x):
    for k in range(12):
        site.put("mushrooms", x - 12 + spread(k, 34), site.half + 1.7 + (k * 2.1) % 3, k, 1.2 + .4 * (k % 3), room=1)
    site.put("log_pile", x + 8, site.half + 4.6, .2, room=4)
    site.put_landmark(x + 19, site.half + 5, .85)
    site.put("deer", x - 3, site.half + 3.4, 2.8, room=3)


def cows(site, x):
    half = site.half
    herd = ((-15, 4.2, .4), (-9, 6.5, 2.8), (-4, 3.6, 3.5), (1.5, 6, 1.2), (6, 4, .3), (17, 3.8, 3.2), (-15, 10, 2))
    for k, (dx, side, yaw) in enumerate(herd):
        site.put(("cow_a", "cow_b")[k % 2], x + dx, half + side, yaw, 1.05, room=3)
    fence(site, x - 24, x + 24, half + 2)


def hut(site, x):
    site.put("hut", x - 2, site.half + 7.5, .25, 1.1, room=7)
    for k in range(3):
        site.put("hay", x - 9 - 3 * k, site.half + 8.5 + k, room=2)


def bridge(site, start, end):
    """Planks on beams, trestles down to the brook, a railing that doesn't hide the car."""
    half, m, point, bed = site.half, site.structure, site.line.point, site.ground.bed(0)
    for x in np.arange(start + .25, end, .5):
        reach = half + site.random.uniform(.1, .3)
        plank = [point(x + dx, way * reach, up) for up in (.03, -.11) for dx, way in ((-.22, -1), (.22, -1), (.22, 1), (-.22, 1))]
        m.add(plank, [(0, 3, 2, 1), (0, 1, 5, 4), (3, 7, 6, 2)], "wood", "wood_dark", mix=.35, vary=.35, outward_from=point(x, 0, -.04))
    for way in (-1, 1):
        girder, railing = way * (half - .2), way * (half + .15)
        for x, following in pairwise(np.arange(start, end + .1, 2.5)):
            m.beam(point(x, girder, -.3), point(following, girder, -.3), .35, "wood_dark")
            m.beam(point(x, railing, -.3), point(x, railing, 1), .14, "wood_dark")
            for up in (.45, .85):
                m.beam(point(x, railing, up), point(following, railing, up), .09, "wood")
    for x in (site.piece.stream.x - 3.2, site.piece.stream.x + 3.2):
        for way in (-1, 1):
            m.beam((x, bed - 1, way * (half + .9)), point(x, way * (half - .4), -.3), .36, "wood_dark")
        for y in np.interp((.3, .65), (0, 1), (bed, site.line.height(x))):
            m.beam((x, y, -half - .6), (x, y, half + .6), .24, "wood")
    for k, (dx, beside, scale) in enumerate(((-7.5, 5, .9), (7.6, 5.5, 1.1), (10.4, 10, 1.2), (-8, 11, 1))):
        site.put("crag_b", site.piece.stream.x + dx, half + beside, k, scale, up=-.6, room=2)


def stepping_stones(site, x):
    half = site.half
    for k in range(7):
        site.put("rock", x + (-1) ** k * (2 + k * .3), half + 1.2 + k * .9, k, .5 + .1 * (k % 3), room=.8)
    for k in range(8):
        site.put("reeds", x + (-1) ** k * 4.4, half + 1.5 + k * .8, k, 1.1, room=.5)
    site.put("willow", x - 6, half + 5, 0, 1.2, room=4)


def watering_place(site, x):
    """The herd has come down to the ford to drink."""
    half = site.half
    for k, (dx, side, yaw) in enumerate(((-5.6, 2.6, .2), (-6.2, 6.2, -.2), (5.8, 3.4, 3.1), (6.4, 7, 3.4), (12.5, 5.2, 2.2))):
        site.put(("cow_a", "cow_b")[k % 2], x + dx, half + side, yaw, 1.05, room=3)
    site.put("walkers", x + 10, half + 2.2, FACING, room=2)
    site.put("ridge_tent", x - 14, half + 4.4, FACING, room=4)
    site.put("hut", x + 20, half + 7, .25, room=7)
    fence(site, x + 9, x + 25, half + 9.5)
    for k in range(6):
        site.put("reeds", x + (-1) ** k * 4.4, half + 4.4 + k * 1.3, k, room=.5)


def village(site, x):
    """Three rows of houses, one above the other."""
    rows = ((4.4, .8, (-17, -8.5, 1.5, 10, 18)), (13.5, 1, (-13, 8.5, 17)), (26, 1, (-15, -3, 12)))
    for beside, scale, places in rows:
        for k, dx in enumerate(places):
            site.put("house", x + dx, site.half + beside, .08 * (-1) ** k, scale, up=.1, room=7.5, choice=k)
    site.put("chapel", x - 3, site.half + 13.5, 0, 1.2, room=7.5)
    site.put("yard", x - 3.6, site.half + 3.2, .4, .8, room=3)
    site.put("walkers", x + 5.8, site.half + 2.4, FACING, room=2)


def peak(site, x):
    """The mountain's highest point, a few steps above the road."""
    site.put("summit_shrine", x, site.half + 11, .2, 1.9, room=7)
    site.put("flag_line", x + 3, site.half + 7, room=3)


def lookout(site, x):
    """The mountain side falls away: a rail, benches, and the valley far below."""
    half = site.half
    fence(site, x - 46, x + 47, half + 3)
    for dx in np.arange(36, 50, 2):                                 # on a summit the feast stands here
        site.keep_free(x + dx, half + 1.7, 3.5)
    for dx in (-36, -14, 9, 30):
        site.put("bench", x + dx, half + 1.9, math.pi, room=2)
    balloons(site, ((x - 30, 15, -3), (x - 12, 24, -3), (x + 8, 14, -2), (x + 26, 22, -2)))
