"""More faces for the pieces between the walls, which make up most of every mountain."""
import math
from itertools import pairwise

import numpy as np

from layout import FACING
from .parts import fence, spread


def rope_bridge(site, x):
    """It sways over the brook's gorge, right beside the road, and there is always somebody on it."""
    half, m = site.half, site.structure
    ends = [site.at(at, half + 3.1, .1) for at in (x - 4.9, x + 4.9)]

    def deck(share, side=0.0, up=0.0):
        return ends[0] + (ends[1] - ends[0]) * share + (0, up - 2.6 * share * (1 - share), side)

    shares = np.linspace(0, 1, 22)
    for share, following in pairwise(shares):
        plank = [deck(at, side) for at, side in ((share + .008, -.62), (share + .008, .62), (following - .008, .62), (following - .008, -.62))]
        m.sheet(plank, "wood", "wood_dark", mix=.25, vary=.25)
        for side in (-.6, .6):
            m.strut(deck(share, side, .95), deck(following, side, .95), .035, "hay", "wood_dark", mix=.2)
    for share in shares[2:-1:3]:
        for side in (-.6, .6):
            m.strut(deck(share, side), deck(share, side, .95), .025, "hay", "wood_dark", mix=.3)
    for end in ends:
        for side in (-.6, .6):
            m.rod(end + (0, -1, side), end + (0, 1.25, side), .12, "wood_dark", sides=6, end_slot="wood")
    for plank, yaw in ((6.5, FACING), (15.5, FACING - .3)):
        site.place("walkers", deck(plank / 21, 0, .02), yaw, .95)
    site.keep_free(x, half + 3.1, 9)
    site.light(x - 5, half + 2, 2)
    for k, (dx, beside, scale) in enumerate(((-5.6, 5.4, .9), (5.4, 5.6, 1), (-4.4, 1.5, .45), (4.6, 1.3, .4))):
        site.put("crag_b", x + dx, half + beside, k, scale, up=-.4, room=2)
    site.put("yard", x - 14, half + 4.2, .5, room=4)
    site.put_landmark(x + 13, half + 6, .85)


def rose_walk(site, x):
    """Steps lead up through one arch after another."""
    side = site.half + 3.2
    for at in np.arange(x - 17, x + 17, .62):
        foot = site.at(at, side)
        site.structure.box(foot - (0, .5, 0), (.64, .6, 1.15), "stone", "rock_light", mix=.5, vary=.3)
        site.keep_free(at, side, 1.6)
    for k, at in enumerate(np.arange(x - 16, x + 17, 4)):
        site.put("rose_arch", at, side, math.pi / 2, room=2.2)
        if k % 3 == 1:
            site.put("walkers", at + 2, side, FACING, .95, up=.1, room=1.5)
            site.light(at, side - 1, 2.2)
    for dx in (-11, 1.5, 13):
        site.put("bench", x + dx, side + 1.5, .1, room=2)


def giant_bones(site, x):
    """The quarry has stopped for what lay in its rock."""
    half = site.half
    site.put("giant_bones", x, half + 4, .12, room=9)
    site.put("machine", x + 17, half + 4.6, 2.9, .9, room=6)
    site.put("ridge_tent", x - 12, half + 4.2, FACING, room=4)
    site.put("ladder", x - 5.6, half + 5.6, 0, .7, room=1)
    for dx, side in ((-8, 2.6), (2, 1.9), (8.3, 2.8)):
        site.put("walkers", x + dx, half + side, FACING, room=2)
    for dx in (-15.5, 11):
        site.put("barrels", x + dx, half + 2.8, room=2)
    site.put("machine", x - 19.5, half + 4, .3, .9, room=6)
    site.light(x - 4, half + 2, 2.4)
    site.light(x + 12, half + 2, 2.4)
    for k in range(14):
        at, side = x - 20 + spread(k, 40), half + (8.2, 11.6)[k % 2]
        site.put(("boulder", "bush")[k % 2], at, side, k, .6 + .2 * (k % 3), up=-.1, room=1.4)


def flume(site, x):
    """A wooden channel brings water down the mountain, from wheel to wheel."""
    half, m = site.half, site.structure
    side, wheels = half + 3.3, x + np.array([-14, 0, 14])

    def at(along, beside=0.0, above=0.0):
        return site.line.point(along, side + beside, 3.35 + above)

    for start in np.arange(x - 21, x + 21, 3.5):
        near, far = at(start), at(start + 3.5)
        for beside in (-.55, .55):
            m.beam(near + (0, .08, beside), far + (0, .08, beside), .09, "wood", "wood_dark", height=.42, mix=.2)
            m.beam(site.at(start, side + 1.3 * beside, -.5), near + (0, 0, beside * .7), .16, "wood_dark")
        m.patch([near + (0, .24, -.5), far + (0, .24, -.5), far + (0, .24, .5), near + (0, .24, .5)], "water", "foam", mix=.35, vary=.15)
        m.beam(near - (0, 1.2, .55), near - (0, 1.2, -.55), .12, "wood_dark")
        site.keep_free(start, side, 2.4)
    for wheel in wheels:
        site.put("water_wheel", wheel, side, room=3.4)
        basin = site.places[-1].y + .1
        for k in range(4):                                          # what runs over the wheel
            left, right = at(wheel + .4 + .2 * k, -.62, -.1), at(wheel + .6 + .2 * k, -.62, -.1)
            m.sheet([left, right, (right[0], basin, right[2]), (left[0], basin, left[2])], "foam", "water", mix=.35, vary=.3)
        site.light(wheel - 2, half + 1.6, 2)
    for dx in (-7.5, 20):
        site.put("yard", x + dx, half + 2.6, .5, .9, room=3)
    site.put("walkers", x + 7, half + 2.2, FACING, room=2)


def washing_day(site, x):
    """Everybody has hung out the washing."""
    half = site.half
    for dx in (-17, 4, 20):
        site.put("house", x + dx, half + 9.5, .1, .8, up=.1, room=7, choice=abs(dx))
    for row, (beside, places) in enumerate(((2.6, (-17.5, -8, 2, 14)), (5, (-13, -3.5, 8.5, 19)))):
        for k, dx in enumerate(places):
            site.put("washing_line", x + dx, half + beside, (.16, -.1, .05)[(k + row) % 3], (1, .92)[row], room=5.5)
    for dx in (-12.7, 7.5):
        site.put("walkers", x + dx, half + 2.6, FACING, room=2)
    for dx in (-2.7, 18.5):
        site.put("barrels", x + dx, half + 2.7, 0, .8, room=2)


def kites(site, x):
    """There is always wind on this meadow."""
    half = site.half
    for k, (dx, beside) in enumerate(((-18, 2.8), (-12, 5.4), (-6, 2.6), (0, 4.6), (6.5, 2.7), (12, 5.6), (17.5, 3.2), (23, 5))):
        site.put(f"kite_{'abc'[k % 3]}", x + dx, half + beside, FACING - .6, (1, .9)[k % 2], room=2.5)
    for dx in (-9, 3, 14.5):
        site.put("sheep", x + dx, half + 7.5, dx, room=2)
    site.put("picnic_table", x + 9.5, half + 3, .2, room=3)
    site.put("curio", x - 15, half + 3.4, FACING, room=2)
    fence(site, x - 24, x + 25, half + 9.5)


def funicular(site, start, end):
    """A little railway climbs beside the road. Its carriages hang on one rope, so they never meet."""
    half, m, point = site.half, site.structure, site.line.point
    side, up = half + 3.2, 1.15
    for x in np.arange(start, end, 2.0):
        m.beam(point(x, side, up - .75), point(x + 2, side, up - .75), 1.9, "stone", "rock_light", height=1.3, mix=.3, vary=.12)
        for tie in (x + .35, x + 1.35):
            m.patch([point(tie + dx, side + way * .85, up - .08) for dx, way in ((0, -1), (.3, -1), (.3, 1), (0, 1))], "wood_dark", vary=.3)
        for way in (-.5, 0, .5):
            slot, radius = ("metal", .05) if way else ("dark", .03)
            m.strut(point(x, side + way, up - .04), point(x + 2, side + way, up - .04), radius, slot, vary=0)
        site.keep_free(x + 1, side, 3.2)
    for x, way in ((start + .4, -1), (end - .4, 1)):
        m.box(point(x, side, up - .1), (.3, .8, 1.4), "machine", "dark", mix=.1)
    middle = (start + end) / 2
    for x in (middle - 12, middle + 12):
        site.lay("funicular", x, side, up=up)
    for x in (start + 4, end - 5):
        site.put("hut", x, half + 7.2, .1, .85, room=6)
        site.put("walkers", x + 2.5, half + 4.9, FACING, room=2)
        site.light(x, half + 4.5, 2.6)
    site.put("flag_line", middle, half + 5.2, room=3)
    site.put_landmark(middle + 14, half + 7.6, .85)


def camp(site, x):
    """Campers with a view: tents, fires, and somebody who waves."""
    half = site.half
    for dx, yaw in ((-27, .25), (-4, -.2), (20, .3)):
        site.put("camper", x + dx, half + 4.9, yaw, .85, room=6)
        site.put("parasol", x + dx + 3.6, half + 3, room=2)
        site.put("walkers", x + dx + 5.2, half + 2.4, FACING, room=2)
        site.light(x + dx + 2, half + 2.6, 1.6)
    for dx, beside in ((-18, 4.2), (5, 4), (11, 5.4), (29, 4.4)):
        site.put("ridge_tent", x + dx, half + beside, FACING - .3, room=4)
        site.light(x + dx - 2, half + 3, 1)
    for dx in (-13.5, 15, 34):
        site.put("picnic_table", x + dx, half + 3, .2, room=3)
    for dx in (-22, -9, 25):
        site.put("flag_line", x + dx, half + 7.4, room=3)
    site.put("washing_line", x - 12, half + 7.6, .1, .9, room=5)


def pinwheels(site, x):
    """Every child of the valley has planted one."""
    half = site.half
    for k, dx in enumerate(np.arange(-31, 32, 2.3)):
        beside, scale = ((1.9, .8), (3.8, 1.05), (2.6, .9), (5.8, 1.2))[k % 4]
        site.put(f"pinwheel_{'abc'[k % 3]}", x + dx, half + beside, FACING - .25, scale, room=1.8)
    for dx in (-24, 9):
        site.put("walkers", x + dx + 1.1, half + 2.1, FACING, room=1.5)


def lantern_hill(site, x):
    """Lanterns on every path: nowhere are the nights so bright."""
    half = site.half
    for row, (beside, apart) in enumerate(((2.2, 6), (5.2, 6), (8.6, 12))):
        for dx in np.arange(-27 + 3 * (row % 2), 28, apart):
            site.put("lantern_line", x + dx, half + beside, site.line.heading(x + dx), room=4)
        site.light(x + (-18, 1, 19)[row], half + 4.5, 2.2)
    for dx in (-21, -2, 16):
        site.put("walkers", x + dx, half + 3.7, FACING, room=2)
    for dx in (-11, 7):
        site.put("bench", x + dx, half + 3.7, .1, room=2)


def scarecrows(site, x):
    """They stand in one great field, and only the birds believe them."""
    half = site.half
    for dx, beside in (-17, 3.5), (-9, 5.6), (-1.5, 3.5), (6.5, 5.6), (14, 3.5), (20, 7.7):
        site.put("scarecrow", x + dx, half + beside, FACING - .2, 1.15, up=.3, room=1)
    site.put_landmark(x + 4, half + 17)
    site.put("yard", x - 22.5, half + 3.4, .5, room=4)
    for beside in np.arange(2.5, 16, 2.1):
        for at in x + 5 * np.arange(-3.5, 4.5):
            site.put("crop", at, half + beside, room=0, choice=1)
            for step in (-1.2, 1.2):
                site.keep_free(at + step, half + beside, 2)


def greenhouses(site, x):
    """Tomatoes grow under glass, one terrace above the other."""
    half = site.half
    for terrace, (beside, places) in enumerate(((3.2, (-17.5, -11, 1, 7.5, 19.5)), (6.35, (-14, -3, 4, 15)), (9.6, (-18, -8, 0, 10)))):
        for dx in places:
            site.put("greenhouse", x + dx, half + beside, 0, room=4.6)
            if terrace < 2:
                site.light(x + dx, half + beside - 1.7, 1.2)
        for dx in np.arange(-20, 22, 5.0):
            if site.is_free(x + dx, half + beside, 5):
                site.put("crop", x + dx, half + beside, room=4, choice=terrace)
    site.put("walkers", x - 5, half + 3, FACING, room=2)
    site.put("barrels", x + 13.5, half + 3, room=2)
