"""Small things that people left beside the road."""
import math

import numpy as np

from kit import Mesh


def marker_post(name, seed):
    m = Mesh(name, seed)
    m.box((0, -.2, 0), (.12, 1.05, .12), "white")
    m.box((0, .62, 0), (.13, .16, .13), "accent")
    return m


def pillar(name, seed):
    """Stout enough to take in the end of any rail."""
    m = Mesh(name, seed)
    for y, width in ((-.5, .66), (0, .62), (.32, .6), (.64, .58)):
        m.box((0, y, 0), (width, .5 if y < 0 else .32, width), "stone", "rock_dark", mix=.2, vary=.2)
    m.box((0, .96, 0), (.72, .1, .72), "stone", "rock_light", mix=.55)
    m.box((0, 1.06, 0), (.72, .16, .72), "stone", "rock_light", mix=.7, top=(.25, .25))
    return m


def lantern_post(name, seed, lamp_size=.24, height=2.7, post="wood_dark", post_width=.12):
    m = Mesh(name, seed)
    m.box((0, -.3, 0), (post_width, height + .3, post_width), post)
    m.beam((0, height - .1, .05), (0, height - .1, -.62), .07, post)
    m.box((0, height - .2 - lamp_size * 1.3, -.55), (lamp_size, lamp_size * 1.3, lamp_size), "lamp", top=(1.2, 1.2), vary=0)
    m.box((0, height - .2, -.55), (lamp_size * 1.5, .1, lamp_size * 1.5), post, top=(.3, .3))
    return m


def paper_lanterns(name, seed):
    m = Mesh(name, seed)
    m.box((0, -.3, 0), (.13, 3.1, .13), "accent")
    m.beam((0, 2.6, .3), (0, 2.6, -.8), .09, "accent")
    for z in (-.65,):
        m.turned([(.12, 1.95), (.25, 2.1), (.27, 2.25), (.22, 2.42), (.12, 2.52)], 8, "lamp", centre=(0, 0, z), vary=0)
    return m


def street_lamp(name, seed):
    m = Mesh(name, seed)
    m.turned([(.09, -.3), (.05, 4.6)], 6, "metal", cap=False)
    m.beam((0, 4.55, 0), (0, 4.85, -1.3), .07, "metal")
    m.box((0, 4.74, -1.45), (.2, .09, .62), "lamp", vary=0)
    m.box((0, 4.83, -1.45), (.24, .06, .68), "metal")
    return m


def vending(name, seed):
    m = Mesh(name, seed)
    for k, slot in enumerate(("accent", "white", "sign")):
        x = (k - 1) * 1.05
        m.box((x, -.4, 0), (.95, 2.3, .7), slot if slot != "sign" else "metal", vary=0)
        m.box((x, .75, -.37), (.75, .95, .05), "window", vary=0)
    return m


def bench(name, seed):
    m = Mesh(name, seed)
    m.box((0, .42, 0), (1.9, .07, .45), "wood")
    m.box((0, .62, .24), (1.9, .36, .06), "wood")
    for x in (-.75, .75):
        m.box((x, -.2, .05), (.1, .65, .4), "wood_dark")
    return m


def picnic_table(name, seed):
    m = Mesh(name, seed)
    m.box((0, .72, 0), (2, .08, .8), "wood")
    for z in (-.75, .75):
        m.box((0, .42, z), (2, .07, .3), "wood")
    for x in (-.7, .7):
        m.beam((x, -.2, -.8), (x, .74, 0), .1, "wood_dark")
        m.beam((x, -.2, .8), (x, .74, 0), .1, "wood_dark")
    return m


def log_pile(name, seed):
    m = Mesh(name, seed)
    for row, count in enumerate((4, 3, 2)):
        for k in range(count):
            z, y = (k - (count - 1) / 2) * .52, .24 + row * .43
            ring = [(math.cos(a) * .26, math.sin(a) * .26) for a in np.arange(7) * math.tau / 7]
            points = [(x, y + v, z + u) for x in (-1.7, 1.7) for u, v in ring]
            m.add(points, [(i, (i + 1) % 7, 7 + (i + 1) % 7, 7 + i) for i in range(7)], "trunk", outward_from=np.array([0, y, z]))
            m.add(points, [range(7), range(7, 14)], "wood", vary=.1, outward_from=np.array([0, y, z]))
    return m


def tent(name, seed):
    m = Mesh(name, seed)
    for x in (-1.4, 1.4):
        for z in (-1.2, 1.2):
            m.box((x, -.4, z), (.07, 2.4, .07), "white")
    roof = [(-1.6, 2, -1.4), (1.6, 2, -1.4), (1.6, 2, 1.4), (-1.6, 2, 1.4), (0, 3.1, 0)]
    for k in range(4):
        m.add(roof, [(k, (k + 1) % 4, 4), (4, (k + 1) % 4, k)], ("accent", "white")[k % 2], vary=0)
    m.box((0, .1, -.5), (2.2, .8, .6), "wood")
    return m


def sign_board(name, seed):
    m = Mesh(name, seed)
    for x in (-.9, .9):
        m.beam((x, -.4, 0), (x, 2.5, 0), .16, "wood_dark")
    m.box((0, 1.15, -.1), (2.3, 1.15, .1), "wood")
    m.box((0, 1.3, -.17), (1.7, .85, .04), "leaf_dark", vary=0)
    m.add([(-.7, 1.35, -.21), (.1, 1.35, -.21), (-.25, 2.0, -.21), (-.1, 1.35, -.22), (.7, 1.35, -.22), (.3, 1.8, -.22)],
          [(0, 1, 2), (3, 4, 5)], "white",
          vary=0, outward_from=np.array([0, 1.5, 0]))
    m.add([(-1.4, 2.35, -.6), (1.4, 2.35, -.6), (1.4, 2.85, 0), (-1.4, 2.85, 0), (-1.4, 2.35, .6), (1.4, 2.35, .6)],
          [(0, 1, 2, 3), (3, 2, 5, 4), (3, 2, 1, 0)], "roof")
    return m


def tyres(name, seed):
    m = Mesh(name, seed)
    for y in (0, .28, .56):
        m.turned([(.30, y), (.36, y + .07), (.36, y + .2), (.30, y + .27)], 8, "dark" if y != .28 else "white", vary=.05)
    return m


def bend_sign(name, seed):
    m = Mesh(name, seed)
    for x in (-.42, .42):
        m.box((x, -.6, 0), (.07, 1.5, .07), "metal")
    m.box((0, .75, -.05), (1.3, .6, .05), "accent", vary=0)
    for x in (-.45, -.1, .25):
        for y in (.8, 1.3):
            m.plate([(x, y), (x + .15, y), (x + .35, 1.05), (x + .2, 1.05)], -.09, "white", vary=0)
    return m


def steep_sign(name, seed):
    """A warning triangle with a wedge in it: a wall lies ahead."""
    m = Mesh(name, seed)
    m.rod((0, -.6, .05), (0, 1.9, .05), .045, "metal")
    m.sheet([(-.68, 1.3, 0), (.68, 1.3, 0), (0, 2.48, 0)], "accent", vary=0)
    m.plate([(-.47, 1.42), (.47, 1.42), (0, 2.24)], -.02, "white", vary=0)
    m.plate([(-.34, 1.48), (.36, 1.48), (.17, 1.82)], -.04, "dark", vary=0)
    return m


def signpost(name, seed):
    m = Mesh(name, seed)
    m.box((0, -.6, 0), (.12, 2.5, .12), "wood_dark")
    for y, way, slot in ((1.5, 1, "machine"), (1.15, -1, "white")):
        m.plate([(-.4 * way, y), (.5 * way, y), (.7 * way, y + .13), (.5 * way, y + .26), (-.4 * way, y + .26)], -.08, slot, vary=0)
    return m


def strung_poles(m, slot, height):
    """Two poles and a sagging rope. Returns where the rope hangs at a share of its length."""
    def rope(share):
        return np.array([-3 + 6 * share, height - .1 - 2.6 * share * (1 - share), 0])

    for x in (-3, 3):
        m.rod((x, -.9, 0), (x, height, 0), .055, slot, sides=4)
    for share in np.arange(6) / 6:
        m.sheet([rope(share), rope(share + 1 / 6), rope(share + 1 / 6) + (0, .03, 0), rope(share) + (0, .03, 0)], "dark")
    return rope


def flag_line(name, seed):
    m = Mesh(name, seed)
    rope = strung_poles(m, "wood_dark", 2.5)
    for k in range(12):
        a, b = rope((k + .1) / 12), rope((k + .9) / 12)
        m.sheet([a, b, (a + b) / 2 + (.06, -.5, -.1)], ("accent", "white", "machine", "sign", "bush_light")[k % 5], vary=0)
    return m


def lantern_line(name, seed):
    m = Mesh(name, seed)
    rope = strung_poles(m, "wood_dark", 2.8)
    for k in range(7):
        m.turned([(.08, -.42), (.19, -.3), (.19, -.14), (.08, 0)], 6, "lamp" if k % 2 else "accent", centre=rope((k + .5) / 7), vary=0)
    return m


def windsock(name, seed):
    m = Mesh(name, seed)
    m.rod((0, -.8, 0), (0, 2.7, 0), .05, "metal")
    for k in range(5):
        start, end = ((-.34 * step, 2.55 - .012 * step ** 2, 0) for step in (k, k + 1))
        m.rod(start, end, .28 - .035 * k, ("accent", "white")[k % 2], sides=7, end_radius=.245 - .035 * k, vary=0)
    return m


def barrels(name, seed):
    m = Mesh(name, seed)
    for x, z, slot in ((0, 0, "wood"), (.75, .2, "sign")):
        m.turned([(.3, -.4), (.38, .3), (.38, .55), (.3, .9)], 8, slot, "wood_dark", centre=(x, 0, z), mix=.25, vary=.2)
        for y in (.2, .6):
            m.turned([(.39, y), (.39, y + .07)], 8, "dark", centre=(x, 0, z), cap=False)
    return m


def jars(name, seed):
    m = Mesh(name, seed)
    for x, z, size in ((0, 0, 1), (.6, -.15, .7), (-.45, -.3, .55)):
        profile = [(.15, -.3), (.38, .45), (.34, .7), (.14, .9), (.22, 1.05)]
        m.turned([(r * size, y * size) for r, y in profile], 8, "roof" if size > .6 else "sign", "roof_2", centre=(x, 0, z), mix=.2)
    return m


def snowman(name, seed):
    m = Mesh(name, seed)
    for y, size in ((.3, .55), (1, .4), (1.52, .28)):
        m.blob((0, y, 0), (size, size, size), "white", wobble=.02, detail=2)
    m.turned([(.32, 1.72), (.2, 1.75), (.21, 2.05)], 7, "dark")
    m.turned([(.33, 1.24), (.27, 1.38)], 7, "accent")
    m.rod((0, 1.52, -.24), (0, 1.5, -.58), .06, "machine", "accent", sides=4, end_radius=.01, mix=.5)
    for way in (-1, 1):
        m.box((.1 * way, 1.58, -.25), (.06, .06, .05), "dark")
        m.beam((.3 * way, 1.05, 0), (.9 * way, 1.45, 0), .05, "trunk")
    return m


def skis(name, seed):
    m = Mesh(name, seed)
    for x, tip, slot in ((-.35, .1, "accent"), (.1, -.35, "accent"), (.5, .55, "sign"), (.7, .8, "sign")):
        m.beam((x, -.4, 0), (tip, 1.7, .2), .05, slot, height=.13, vary=0)
    return m


def ladder(name, seed):
    """Leans towards +z, against a rock face."""
    m = Mesh(name, seed)
    for x in (-.28, .28):
        m.beam((x, -.6, -.15), (x, 4.2, 1.15), .08, "machine")
    for y in np.arange(.2, 4.1, .4):
        m.beam((-.28, y, .27 * y), (.28, y, .27 * y), .06, "machine")
    return m


def ridge_tent(name, seed):
    """A climbers' camp: a tent, and a fire before it."""
    m = Mesh(name, seed)
    m.box((0, -.3, 0), (2, 1.6, 1.9), "machine", "accent", top=(.03, .9), mix=.35)
    m.plate([(-.4, -.1), (.4, -.1), (0, .95)], -.96, "dark", vary=0)
    for k in range(3):
        way = np.array([math.cos(k * 1.05), 0, math.sin(k * 1.05)]) * .4
        m.rod((-1.4, .02, -1) - way, (-1.4, .02, -1) + way, .08, "trunk", sides=4)
    m.turned([(.2, .05), (.24, .25), (.01, .7)], 5, "lamp", "accent", centre=(-1.4, 0, -1), mix=.45, vary=.3)
    return m
