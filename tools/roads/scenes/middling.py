"""Scenes of the pieces between the walls, which a player sees most often."""
import math
from itertools import pairwise

import numpy as np

from kit import arch
from layout import FACING
from .parts import spread


def rock_gate(site, x):
    """The road squeezes past towers of rock, with a landmark before them and a yard behind."""
    half = site.half
    site.put_landmark(x - 14, half + 5, .85)
    site.put("yard", x + 18, half + 3.2, .5, room=4)
    towers = ((-3, 2.9, .8), (1, 3.4, 1.15), (4.6, 2.6, .95), (8.5, 4, 1.05), (3, 8, 1.3), (12, 6.5, 1))
    for k, (dx, beside, scale) in enumerate(towers):
        site.put(("crag_a", "crag_b")[k % 2 == 0], x + dx, half + beside, k * 1.3, scale, up=-.2, room=3 * scale)
    for k, (dx, beside, scale) in enumerate(((0, 3.4, .6), (3, 4.4, .8), (6, 3.6, .55))):        # below the camera
        site.put("crag_b", x + dx, -half - beside, k * 2, scale, up=-.3, room=2)


def quarry(site, x):
    half = site.half
    site.put("machine", x - 9, half + 3.9, .35, .9, room=6, choice=0)
    site.put("machine", x + 9, half + 3.8, 2.9, .9, room=6, choice=1)
    site.put("crane", x + 4, half + 8.2, 2.6, .9, room=3)
    site.put("walkers", x + 2.5, half + 2.4, FACING, room=2)
    site.put("barrels", x - 15, half + 2.6, room=2)
    site.put("ladder", x - 1, half + 5.3, 0, .7, room=1)
    site.light(x - 11, half + 2, 2.5)
    for k in range(22):
        at, side = x - 18 + spread(k, 38), half + (5.2, 8.2, 11.6)[k % 3]
        if site.is_free(at, side, 1):
            site.put(("boulder", "boulder", "crystals", "bush")[k % 4], at, side, k, .6 + .2 * (k % 3), up=-.1, room=1.4)


def snow_fences(site, x):
    """Rows of rakes that hold the snow, one above the other."""
    for row, beside in enumerate((2.6, 7, 13)):
        for at in np.arange(x - 21 + 3 * (row % 2), x + 21, 3.2):
            foot, along = site.at(at, site.half + beside), np.array([1, math.tan(site.line.slope(at)), 0])
            for post in (foot - along * 1.2, foot + along * 1.2):
                site.structure.beam(post + (0, -.6, -.2), post + (0, 1.7, .66), .16, "wood_dark")
            for up in (.45, .9, 1.35):
                middle = foot + (0, up, up * .36 - .1)
                site.structure.beam(middle - along * 1.45, middle + along * 1.45, .07, "wood", height=.22)
            site.keep_free(at, site.half + beside, 2)


def promenade(site, x):
    """People stroll past stalls, under trees and flags."""
    half = site.half
    site.put_landmark(x + 3, half + 6, .85)
    for dx in (-12, 17):
        site.put("yard", x + dx, half + 3.4, .5, room=4)
    for dx in (-20, -5.5, 10.5, 24):
        site.put("tree", x + dx, half + 3, dx, .6, room=2)
        site.put("bench", x + dx + 2.6, half + 2.1, math.pi, room=2)
    for dx in (-16, -2, 13.5):
        site.put("walkers", x + dx, half + 2.3, FACING, room=2)
    for dx in (-8.5, 20.5):
        site.put("flag_line", x + dx, half + 4.6, room=2)


def gallery(site, start, end):
    """An arcade with lamps in its niches, under half a roof of turf against stones. No pillar stands between the camera and the car."""
    m, point = site.structure, site.line.point
    back, top, bay = site.half + .75, 3.3, 3.5
    for number, left in enumerate(np.arange(start, end, bay)):
        middle = left + bay / 2
        m.beam(point(left, back + .9, 1.35), point(left + bay, back + .9, 1.35), 1.8, "stone", "rock_light", height=3.7, mix=.3)
        m.box(point(left, back - .1, -.6), (.55, top + .4, .5), "stone", "rock_light", mix=.6)
        m.sheet([point(middle + dx, back - .03, up) for dx, up in arch(0, -.2, 2.2, 2.8)], "rock_dark", "dark", mix=.5, vary=0)
        m.box(point(middle, back - .12, 1.7), (.24, .34, .22), "lamp", vary=0)
        for foot, height in ((1.62, .08), (2.04, .1), (2.14, .14)):
            m.box(point(middle, back - .12, foot), (.36, height, .3) if foot < 2.1 else (.12, height, .1), "metal", "dark", mix=.8, vary=0)
        for near, far in pairwise(np.linspace(left, left + bay, 6)):
            eave, ridge = ([point(x, back + out, top + up) for x in (near, far)] for out, up in ((-1.1, -.3), (2.4, .7)))
            m.sheet(eave + ridge[::-1], "grass_dark", "grass", mix=.4, vary=.08, openness=[1, 1, .6, .6])
        m.beam(point(left, back - 1.1, top - .44), point(left + bay, back - 1.1, top - .44), .12, "grass_dark", height=.3)
        site.keep_free(middle, back, 4)
        site.keep_free(left, back, 2)
        if number % 2:
            site.light(middle, back - 1, 2.2)
    gable = (-1.2, -.15), (2.5, .9), (2.5, -2.2), (-.1, -2.2), (-1.2, -.6)
    for x in (start, end):
        points = [point(x + way * .25, back + out, top + up) for way in (-1, 1) for out, up in gable]
        rim = [(k, (k + 1) % 5, (k + 1) % 5 + 5, k + 5) for k in range(5)]
        m.add(points, [range(5), range(5, 10), *rim], "stone", "rock_light", mix=.6, outward_from=np.mean(points, axis=0))
    site.roofs.append((start, end, site.half - .6, back + 1))


def ruins(site, x):
    """Old walls in a meadow, between two landmarks."""
    half = site.half
    site.put_landmark(x - 12, half + 5.4, .95, choice=0)
    site.put_landmark(x + 17, half + 5.6, .95, choice=1)
    site.put("ruin_wall", x + 2, half + 5.4, .35, .85, room=6)
    site.put("yard", x + 25, half + 3.2, .5, room=3.5)
    for k, dx in enumerate((-6.5, -4.5, -2.5, 6)):
        site.put(("column", "column_broken")[k % 2], x + dx, half + 2.4 + .5 * (k % 3), k, .6, room=1.5)


def hairpin(site, x):
    """Another turn of the road, higher up on the same mountain, with a bus on it."""
    m = site.structure
    path = hairpin_path(site, x)
    heights = np.array([site.height(*point) for point in path])
    heights = np.convolve(np.pad(heights, 3, "edge"), np.ones(7) / 7, "valid") + .5
    heights[:4] -= (1.6, 1, .5, .2)                                 # it comes out of the hillside

    # From the mountain to the valley: the road's two edges, the top of the parapet, the foot of the wall.
    section = ((2.4, 0), (-2, 0), (-2.1, .45), (-2.5, .45), (-2.8, -2.6))
    rings = np.array([[(at, height + up, site.z(at, side + out)) for out, up in section] for (at, side), height in zip(path, heights)])
    for ring, following in zip(rings, rings[1:]):
        road, inner, top, wall = ([ring[k], ring[k + 1], following[k + 1], following[k]] for k in range(4))
        m.patch(road, "road", "road_track", mix=.3)
        m.sheet(inner, "stone", "rock_dark", mix=.3)
        m.patch(top, "stone", "white", mix=.5)
        m.sheet(wall, "stone", "rock_light", mix=.35, vary=.1)
    for at, side in path:
        site.keep_free(at, side, 5)

    k = len(rings) // 4
    lean = math.atan2(heights[k + 1] - heights[k - 1], path[k + 1][0] - path[k - 1][0])
    site.place("bus", rings[k][:2].mean(axis=0), -.05, .8, lean)
    site.put("yard", x - 33, site.half + 3, .5, room=4)
    site.put("yard", x + 5, site.half + 2.9, .4, room=4)
    site.put_landmark(x + 26, site.half + 5, .85)


def hairpin_path(site, x):
    """(x, side) of points along it: up the road, round the turn, and back."""
    there = [(x + dx, 6.5 + (dx + 26) * .066) for dx in np.linspace(-26, 12, 17)]
    turn = [(x + 12 + 4.5 * math.sin(a), 12.75 - 3.75 * math.cos(a)) for a in np.linspace(0, math.pi, 8)[1:-1]]
    back = [(x + dx, 16.5 + (12 - dx) * .095) for dx in np.linspace(12, -28, 17)]
    return [(at, site.half + beside) for at, beside in there + turn + back]


def bend_signs(site, x):
    """Arrows in the bends, and something to look up to on the cliff."""
    for dx in (-24, -19, -14, 12, 17, 22):
        site.put("bend_sign", x + dx, site.half + .9, .5, room=1.5)
    for k, dx in enumerate((-16, 20)):
        site.put_landmark(x + dx, site.half + 7.8, .8, choice=k + 2)
    site.put("goat", x - 2, site.half + 5, 2.6, room=2)


def reeds(site, x):
    half = site.half
    for k in range(26):
        site.put("reeds", x - 13 + spread(k, 27), half + 1.2 + (k * 1.3) % 4, k, 1 + .15 * (k % 3), room=.5)
    site.put("willow", x - 9, half + 5, room=4)
    site.put("willow", x + 8, half + 8, 2, 1.2, room=4)
    site.put("log_pile", x + 2, half + 5.5, .2, room=4)


def fields(site, x):
    """Each terrace grows one crop."""
    half = site.half
    site.put("hut", x + 12, half + 9.9, .1, .9, up=.2, room=6)
    site.put("yard", x - 7.5, half + 3.2, .4, .9, room=3)
    site.put_landmark(x - 4, half + 17)
    for terrace, beside in enumerate((2.9, 6.1, 9.4, 13, 17, 21.4)):
        for at in x + 5 * np.arange(-3.5, 4):
            if site.is_free(at, half + beside, 2):
                site.put("crop", at, half + beside, room=0, choice=terrace)
                for step in (-1.2, 1.2):
                    site.keep_free(at + step, half + beside, 2)
