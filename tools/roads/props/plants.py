"""Trees, bushes, grass and flowers."""
import math

import numpy as np

from kit import Mesh


def pine(name, seed, height, radius, tiers, tips):
    m = Mesh(name, seed)
    m.turned([(.035 * height, -.6), (.022 * height, height * .3)], 5, "trunk", cap=False)
    bottom = height * .15
    for tier in range(tiers):
        f = tier / tiers
        r, h = radius * (1 - f * .76), height * (.46 - .15 * f)
        turn = m.random.uniform(0, 6)
        ring = []
        for i in range(2 * tips):
            long = i % 2 == 0
            angle = turn + math.pi * i / tips
            reach = r * (1 if long else .70) * m.random.uniform(.92, 1.06)
            ring.append((reach * math.cos(angle), bottom + (0 if long else .12 * h) + m.random.uniform(-.04, .04) * h,
                         reach * math.sin(angle)))
        points = ring + [(m.random.uniform(-.05, .05), bottom + h, m.random.uniform(-.05, .05))]
        openness = [1 if i % 2 == 0 else .8 for i in range(2 * tips)] + [1 if tier == tiers - 1 else .5]
        inside = np.array([0, bottom + h * .3, 0])
        for i in range(2 * tips):
            high = .15 + .6 * f
            top = m.random.uniform() < .45
            m.add(points, [(i, (i + 1) % (2 * tips), 2 * tips)], "leaf_light" if top else "leaf_dark", "leaf_top" if top else "leaf_light",
                  mix=high * (.8 if top else 1.1), vary=.12, openness=openness, outward_from=inside)
        m.add(points, [range(1, 2 * tips, 2)], "leaf_dark", mix=0, openness=[.45] * len(points), outward_from=np.array([0, bottom + h, 0]))
        bottom += height * .55 / tiers
    return m


def crown_tree(name, seed, height, spread, blobs, trunk=.10, trunk_slot="trunk", flat=.8, lean=0.0):
    """Trunk with a cloud of leaves: oaks, cherries, street trees. Its far twin has the same outline, so that the swap isn't seen."""
    m, shape, far = Mesh(name, seed), np.random.default_rng(seed), name.endswith("_far")
    fork = height * .42
    m.rod((0, -.7, 0), (lean * fork, fork, 0), trunk * 1.7, trunk_slot, sides=3 if far else 6, end_radius=trunk)
    for k in range(blobs):
        angle = k * 2.4 + shape.uniform(0, .6)
        out = spread * (0 if k == 0 else .58)
        size = spread * (.72 if k == 0 else shape.uniform(.42, .58))
        size *= 1.1 if far else 1                                   # a ball of few corners looks smaller
        centre = (lean * height + out * math.cos(angle), height * (.78 if k == 0 else shape.uniform(.56, .74)), out * math.sin(angle))
        if 0 < k < 4 and not far:
            m.beam((lean * fork, fork * .9, 0), (centre[0], centre[1] - size * .3, centre[2]), trunk, trunk_slot)
        m.blob(centre, (size, size * flat, size), "leaf_dark", "leaf_light", top_slot="leaf_top", wobble=.13, detail=1 if far else 2)
    return m


def dead_tree(name, seed):
    m = Mesh(name, seed)
    m.beam((0, -.5, 0), (.2, 2.6, .1), .34, "trunk")
    for k in range(6):
        angle, y = k * 2.4, 1.3 + .35 * k
        end = (1.3 * math.cos(angle), y + 1.3, 1.3 * math.sin(angle))
        m.beam((.1 + .04 * k, y, .05), end, .14, "trunk", "wood_dark", mix=.3)
        m.beam(end, (end[0] * 1.25, end[1] + .8, end[2] * .8), .07, "trunk")
    return m


def willow(name, seed):
    """A round crown with curtains of twigs that taper to a point."""
    m = Mesh(name, seed)
    m.beam((0, -.5, 0), (.2, 2.8, 0), .34, "trunk")
    m.blob((.2, 3.5, 0), (1.8, 1.15, 1.8), "leaf_dark", "leaf_light", top_slot="leaf_top", wobble=.1, detail=2)
    for k in range(22):
        a, r = k * math.tau / 22 + m.random.uniform(-.08, .08), (1.72, 1.35)[k % 2]
        d, side = np.array([math.cos(a), 0, math.sin(a)]), np.array([-math.sin(a), 0, math.cos(a)]) * .3
        top = d * r + (.2, 3.5, 0)
        tip = d * (r + .12) + (.2, m.random.uniform(.7, 1.9), 0)
        m.add([top - side, top + side, tip], [(0, 1, 2), (2, 1, 0)], "leaf_dark", "leaf_light", mix=.35 + .4 * (k % 2), vary=.2,
              openness=[.7, .7, 1])
    return m


def cactus(name, seed, height, arms):
    m = Mesh(name, seed)
    m.turned([(.24, -.3), (.30, height * .5), (.27, height * .93), (.12, height)], 7, "leaf_dark", "leaf_light", mix=.5, vary=.3)
    for k in range(arms):
        a, y, up = k * 2.6 + .4, height * (.38 + .13 * k), height * (.34 - .06 * k)
        elbow = np.array([.75 * math.cos(a), y, .75 * math.sin(a)])
        m.beam((0, y - .1, 0), elbow, .34, "leaf_dark", "leaf_light", mix=.4)
        m.turned([(.17, -.1), (.2, up * .6), (.08, up)], 6, "leaf_dark", "leaf_light", centre=elbow, mix=.6, vary=.3)
    return m


def joshua(name, seed):
    m = Mesh(name, seed)
    m.beam((0, -.4, 0), (.1, 1.9, 0), .36, "trunk")
    for k in range(4):
        a = k * 1.9 + .3
        end = np.array([1.0 * math.cos(a), 2.7 + .3 * (k % 2), 1.0 * math.sin(a)])
        m.beam((.1, 1.8, 0), end, .22, "trunk")
        spikes(m, end, 9, .62, "leaf_dark", "leaf_light")
    return m


def spikes(m, centre, count, length, first, second, width=.12):
    for k in range(count):
        up, a = (k + .5) / count * 1.1 - .1, k * 2.4
        d = np.array([math.cos(a) * math.sqrt(max(0, 1 - up * up)), up, math.sin(a) * math.sqrt(max(0, 1 - up * up))])
        side = np.array([-math.sin(a), 0, math.cos(a)]) * width / 2
        tri = [np.asarray(centre) - side, np.asarray(centre) + side, np.asarray(centre) + d * length]
        m.add(tri, [(0, 1, 2), (1, 0, 2)], first, second, mix=up, openness=[.5, .5, 1])


def palm(name, seed):
    m = Mesh(name, seed)
    m.turned([(.2, -.4), (.15, 2.4), (.13, 5.2)], 5, "trunk", cap=False)
    for k in range(8):
        a = k * math.tau / 8 + m.random.uniform(-.2, .2)
        d, side = np.array([math.cos(a), 0, math.sin(a)]), np.array([-math.sin(a), 0, math.cos(a)]) * .35
        top, mid, tip = np.array([0, 5.2, 0]), d * 1.2 + (0, 5.6, 0), d * 2.3 + (0, 4.7, 0)
        m.add([top, mid - side, tip, mid + side], [(0, 1, 2, 3), (3, 2, 1, 0)], "leaf_dark", "leaf_light", mix=.6, openness=[.5, 1, 1, 1])
    return m


def bush(name, seed, size=.55, blobs=3):
    m = Mesh(name, seed)
    for k in range(blobs):
        m.blob((m.random.uniform(-.45, .45), size * .5, m.random.uniform(-.45, .45)), (size, size * .85, size), "bush_dark", "bush_light",
               wobble=.22)
    return m


def tuft(name, seed, blades, height, flower=None):
    m = Mesh(name, seed)
    for k in range(blades):
        a, length = m.random.uniform(0, 6.28), height * m.random.uniform(.65, 1.2)
        d = np.array([math.cos(a), 0, math.sin(a)])
        side, foot = np.array([-d[2], 0, d[0]]) * .045, d * m.random.uniform(0, .14)
        tip = foot + d * length * .45 + (0, length, 0)
        m.add([foot - side, foot + side, tip], [(0, 1, 2), (1, 0, 2)], "grass_dark", "grass_dry", mix=.5, vary=.4, openness=[.6, .6, 1])
        if flower and k % 2 == 0:
            r = .075
            points = [tip + p for p in ((r, 0, 0), (0, 0, r), (-r, 0, 0), (0, 0, -r), (0, r * .8, 0))]
            m.add(points, [(0, 1, 4), (1, 2, 4), (2, 3, 4), (3, 0, 4)], flower, outward_from=tip - (0, r, 0))
    return m


def reeds(name, seed):
    m = tuft(name, seed, 9, 1.0)
    for k in range(4):
        a = k * 1.7
        foot = np.array([.18 * math.cos(a), 0, .18 * math.sin(a)])
        m.beam(foot, foot * 1.6 + (0, 1.25, 0), .03, "grass_dry")
        m.beam(foot * 1.6 + (0, 1.1, 0), foot * 1.7 + (0, 1.4, 0), .09, "wood_dark")
    return m


def fern(name, seed):
    m = Mesh(name, seed)
    for k in range(7):
        a = k * math.tau / 7 + m.random.uniform(-.2, .2)
        d, side = np.array([math.cos(a), 0, math.sin(a)]), np.array([-math.sin(a), 0, math.cos(a)]) * .13
        points = [(0, 0, 0), d * .38 + (0, .36, 0) - side, d * .85 + (0, .22, 0), d * .38 + (0, .36, 0) + side]
        m.add(points, [(0, 1, 2, 3), (3, 2, 1, 0)], "bush_dark", "bush_light", mix=.75, vary=.25, openness=[.6, 1, 1, 1])
    return m


def agave(name, seed):
    m = Mesh(name, seed)
    spikes(m, (0, .05, 0), 11, .75, "bush_dark", "bush_light", .2)
    return m


def mushrooms(name, seed):
    m = Mesh(name, seed)
    for x, z, s in ((0, 0, 1), (.35, .2, .7), (-.25, .3, .55)):
        m.turned([(.06 * s, 0), (.05 * s, .3 * s)], 5, "white", centre=(x, 0, z), cap=False)
        m.turned([(.24 * s, .26 * s), (.17 * s, .42 * s), (.02, .5 * s)], 7, "accent", "white", centre=(x, 0, z), mix=.1)
    return m


def hay(name, seed):
    m = Mesh(name, seed)
    m.turned([(.8, -.1), (.95, .5), (.7, 1.2), (.12, 1.9)], 8, "grass_dry", "flower", mix=.25, vary=.25, wobble=.06)
    return m


def vine_row(name, seed):
    m = Mesh(name, seed)
    for x in (-2, 0, 2):
        m.box((x, -.2, 0), (.08, 1.4, .08), "wood_dark")
    for k in range(7):
        m.blob((-2.1 + .7 * k, .72, 0), (.46, .42, .26), "bush_dark", "bush_light", wobble=.2)
    return m


def stump(name, seed):
    """A sawn trunk with an axe in it."""
    m = Mesh(name, seed)
    m.rod((0, -.4, 0), (0, .5, 0), .55, "trunk", "wood_dark", sides=8, end_slot="plaster_2", end_radius=.4, mix=.4, vary=.4)
    m.beam((.05, .55, 0), (.55, 1.15, 0), .06, "wood")
    m.box((.05, .46, 0), (.26, .2, .05), "metal")
    return m


def flowering_bush(name, seed, flower):
    m = Mesh(name, seed)
    m.blob((0, .2, 0), (.62, .55, .62), "bush_dark", "bush_light", wobble=.1, detail=2)
    for k in range(12):
        turn, up = k * 2.4, .15 + .07 * k
        reach = .6 * math.sqrt(1 - up ** 2)
        centre = (reach * math.cos(turn), .2 + .54 * up, reach * math.sin(turn))
        m.turned([(.12, -.02), (.02, .1)], 4, flower, centre=centre, cap=False)
    return m


def barrel_cactus(name, seed):
    m = Mesh(name, seed)
    for x, z, size in ((0, 0, 1), (.55, .2, .65), (-.35, -.4, .5)):
        m.turned([(.28 * size, -.2), (.42 * size, .3 * size), (.3 * size, .62 * size), (.05, .74 * size)], 9, "leaf_dark", "leaf_top",
                 centre=(x, 0, z), mix=.45, vary=.4)
        m.turned([(.02, .7 * size), (.14 * size, .86 * size)], 5, "flower", centre=(x, 0, z))
    return m


def pumpkins(name, seed):
    m = Mesh(name, seed)
    for x, z, size in ((0, 0, .42), (.65, .15, .3), (-.3, -.55, .24)):
        profile = [(.6, -.2), (1, .45), (.95, 1), (.5, 1.4)]
        m.turned([(r * size, y * size) for r, y in profile], 9, "machine", "accent", centre=(x, 0, z), mix=.5, vary=.2)
        m.beam((x, 1.3 * size, z), (x + .05, 1.8 * size, z), .07, "leaf_dark")
    return m
