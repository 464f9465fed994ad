"""Small things that people left beside the road."""
import math

import numpy as np

from kit import rectangle
from .carpentry import facades, gable_roof, masonry, timber
from .library import model


@model()
def marker_post(m):
    m.box((0, -.2, 0), (.12, 1.05, .12), "white")
    m.box((0, .62, 0), (.13, .16, .13), "accent")


@model(far=True)
def pillar(m):
    """Stout enough to take in the end of any rail."""
    m.box((0, -.5, 0), (.56, 1.35, .56), "stone", "rock_dark", mix=.2 if m.is_far else .6, vary=0)
    for wall, span, _ in facades(m, .56, .56):
        masonry(wall, span, -.1, .85, (.34, .24))
    m.box((0, .85, 0), (.68, .09, .68), "stone", "rock_light", mix=.55)
    m.box((0, .94, 0), (.68, .14, .68), "stone", "rock_light", mix=.7, top=(.25, .25))


@model()
def lantern_post(m):
    m.box((0, -.3, 0), (.12, 3, .12), "wood_dark")
    m.beam((0, 2.6, .1), (0, 2.6, -.7), .08, "wood_dark")
    m.strut((0, 2.15, 0), (0, 2.6, -.4), .04, "wood_dark")
    m.turned([(.1, 2.08), (.17, 2.4)], 5, "lamp", centre=(0, 0, -.58), vary=0, cap=False)
    m.turned([(.24, 2.4), (.02, 2.58)], 5, "dark", centre=(0, 0, -.58), cap=False)


@model(far=True)
def paper_lanterns(m):
    m.box((0, -.3, 0), (.13, 3.1, .13), "accent")
    m.beam((0, 2.6, .3), (0, 2.6, -.8), .09, "accent")
    m.turned([(.12, 1.95), (.26, 2.12), (.26, 2.36), (.12, 2.52)], 8, "lamp", centre=(0, 0, -.65), vary=0)


@model()
def street_lamp(m):
    m.turned([(.09, -.3), (.05, 4.6)], 6, "metal", cap=False)
    m.beam((0, 4.55, 0), (0, 4.85, -1.3), .07, "metal")
    m.box((0, 4.74, -1.45), (.2, .09, .62), "lamp", vary=0)
    m.box((0, 4.83, -1.45), (.24, .06, .68), "metal")


@model()
def vending(m):
    m.box((0, -1.4, 0), (3.4, 1.42, 1.1), "paving", "stone", mix=.3, vary=0)
    for k, slot in enumerate(("accent", "white", "shutter")):
        x = (k - 1) * 1.05
        m.box((x, 0, 0), (.95, 1.9, .7), slot, vary=0)
        m.box((x, .75, -.37), (.75, .95, .05), "window", vary=0)


@model()
def bench(m):
    m.box((0, .42, 0), (1.9, .07, .45), "wood")
    m.box((0, .62, .24), (1.9, .36, .06), "wood")
    for x in (-.75, .75):
        m.box((x, -.2, .05), (.1, .65, .4), "wood_dark")
        m.box((x, .4, .28), (.1, .55, .05), "wood_dark")


@model()
def picnic_table(m):
    m.box((0, .72, 0), (2, .08, .8), "wood")
    for z in (-.75, .75):
        m.box((0, .42, z), (2, .07, .3), "wood")
    for x in (-.7, .7):
        m.beam((x, -.2, -.8), (x, .74, 0), .1, "wood_dark")
        m.beam((x, -.2, .8), (x, .74, 0), .1, "wood_dark")


@model(far=True)
def log_pile(m):
    for row, count in enumerate((4, 3, 2)):
        for k in range(count):
            y, z, shift = .2 + row * .43, (k - (count - 1) / 2) * .52, m.shape.uniform(-.2, .2)
            m.rod((shift - 1.6, y, z), (shift + 1.6, y, z), .28, "trunk", "wood", end_slot="plaster_2", mix=m.shape.uniform(0, .6))


@model()
def tent(m):
    for x in (-1.4, 1.4):
        for z in (-1.2, 1.2):
            m.box((x, -.4, z), (.09, 2.4, .09), "metal")
    roof = [(-1.6, 2, -1.4), (1.6, 2, -1.4), (1.6, 2, 1.4), (-1.6, 2, 1.4), (0, 3.1, 0)]
    for k in range(4):
        m.add(roof, [(k, (k + 1) % 4, 4), (4, (k + 1) % 4, k)], ("accent", "white")[k % 2], vary=0)
    m.box((0, -.4, -.5), (2.2, 1.3, .6), "wood")


@model()
def sign_board(m):
    """A map of the mountain, with the road winding up it."""
    for x in (-1, 1):
        m.beam((x, -.6, 0), (x, 2.4, 0), .16, "wood_dark")
    m.box((0, 1, -.06), (2.1, 1.25, .1), "wood")
    m.plate(rectangle(0, 1.1, 1.85, 1.05), -.13, "plaster_4", "white", mix=.4, vary=0)
    m.plate([(-.9, 1.1), (.9, 1.1), (0, 2.08)], -.15, "bush_dark", vary=0)
    m.plate([(-.25, 1.81), (.25, 1.81), (0, 2.08)], -.17, "white", vary=0)
    bends = [(-.55, 1.16), (.45, 1.33), (-.3, 1.52), (.2, 1.68), (0, 1.8)]
    for start, end in zip(bends, bends[1:]):
        timber(m, start, end, .06, "machine", -.17)
    gable_roof(m, 2.1, .5, 2.4, .25, "wood", overhang=.25)


@model(far=True)
def tyres(m):
    for y in (0, .28, .56):
        m.turned([(.30, y), (.36, y + .07), (.36, y + .2), (.30, y + .27)], 8, "dark" if y != .28 else "white", vary=.05)


@model()
def bend_sign(m):
    for x in (-.42, .42):
        m.box((x, -.6, 0), (.07, 1.5, .07), "metal")
    m.box((0, .75, -.05), (1.3, .6, .05), "accent", vary=0)
    for x in (-.45, -.1, .25):
        for y in (.8, 1.3):
            m.plate([(x, y), (x + .15, y), (x + .35, 1.05), (x + .2, 1.05)], -.09, "white", vary=0)


@model()
def steep_sign(m):
    """A warning triangle with a wedge in it: a wall lies ahead."""
    m.rod((0, -.6, .05), (0, 1.9, .05), .045, "metal")
    m.sheet([(-.68, 1.3, 0), (.68, 1.3, 0), (0, 2.48, 0)], "accent", vary=0)
    m.plate([(-.47, 1.42), (.47, 1.42), (0, 2.24)], -.02, "white", vary=0)
    m.plate([(-.34, 1.48), (.36, 1.48), (.17, 1.82)], -.04, "dark", vary=0)


@model()
def signpost(m):
    m.box((0, -.6, 0), (.12, 2.5, .12), "wood_dark")
    for y, way, slot in ((1.5, 1, "machine"), (1.15, -1, "white")):
        m.plate([(-.4 * way, y), (.5 * way, y), (.7 * way, y + .13), (.5 * way, y + .26), (-.4 * way, y + .26)], -.08, slot, vary=0)


def strung_poles(m, slot, height):
    """Two poles and a sagging rope. Returns where the rope hangs at a share of its length."""
    def rope(share):
        return np.array([-3 + 6 * share, height - .1 - 2.6 * share * (1 - share), 0])

    for x in (-3, 3):
        m.rod((x, -.9, 0), (x, height, 0), .055, slot, sides=4)
    for share in np.arange(6) / 6:
        m.sheet([rope(share), rope(share + 1 / 6), rope(share + 1 / 6) + (0, .03, 0), rope(share) + (0, .03, 0)], "dark")
    return rope


@model()
def flag_line(m):
    rope = strung_poles(m, "wood_dark", 2.5)
    for k in range(12):
        a, b = rope((k + .1) / 12), rope((k + .9) / 12)
        with m.fluttering(9, lambda at: .3 * (at[..., 1] < a[1] - .2)) as pennant:
            pennant.sheet([a, b, (a + b) / 2 + (.06, -.5, -.1)], ("accent", "white", "machine", "plaster_4", "bush_light")[k % 5], vary=0)


@model(far=True)
def lantern_line(m):
    rope = strung_poles(m, "wood_dark", 2.8)
    for k in range(7):
        knot = rope((k + .5) / 7)
        with m.fluttering(6, lambda at: .25 * (knot[1] - at[..., 1])) as lantern:
            lantern.turned([(.08, -.42), (.19, -.3), (.19, -.14), (.08, 0)], 6, "lamp" if k % 2 else "accent", centre=knot, vary=0)


@model()
def windsock(m):
    m.rod((0, -.8, 0), (0, 2.7, 0), .05, "metal")
    with m.fluttering(8, lambda at: -.14 * at[..., 0], length=3) as sock:
        for k in range(5):
            start, end = ((-.34 * step, 2.55 - .012 * step ** 2, 0) for step in (k, k + 1))
            sock.rod(start, end, .28 - .035 * k, ("accent", "white")[k % 2], sides=7, end_radius=.245 - .035 * k, vary=0)


@model(far=True)
def barrels(m):
    for x, z, slot in ((0, 0, "wood"), (.75, .2, "shutter")):
        m.turned([(.3, -.4), (.38, .3), (.38, .55), (.3, .9)], 8, slot, "wood_dark", centre=(x, 0, z), mix=.25, vary=.2)
        for y in (.2, .6):
            m.turned([(.39, y), (.39, y + .07)], 8, "dark", centre=(x, 0, z), cap=False)


@model(far=True)
def jars(m):
    for x, z, size in ((0, 0, 1), (.6, -.15, .7), (-.45, -.3, .55)):
        profile = [(.15, -.3), (.38, .45), (.34, .7), (.14, .9), (.22, 1.05)]
        m.turned([(r * size, y * size) for r, y in profile], 8, "roof" if size > .6 else "shutter", "roof_2", centre=(x, 0, z), mix=.2)


@model(far=True)
def snowman(m):
    for y, size in ((.3, .55), (1, .4), (1.52, .28)):
        m.blob((0, y, 0), (size, size, size), "white", wobble=.02, detail=2)
    m.turned([(.32, 1.72), (.2, 1.75), (.21, 2.05)], 7, "dark")
    m.turned([(.33, 1.24), (.27, 1.38)], 7, "accent")
    m.rod((0, 1.52, -.24), (0, 1.5, -.58), .06, "machine", "accent", sides=4, end_radius=.01, mix=.5)
    for way in (-1, 1):
        m.box((.1 * way, 1.58, -.25), (.06, .06, .05), "dark")
        m.beam((.3 * way, 1.05, 0), (.9 * way, 1.45, 0), .05, "trunk")


@model()
def skis(m):
    for x, tip, slot in ((-.35, .1, "accent"), (.1, -.35, "accent"), (.5, .55, "sign"), (.7, .8, "sign")):
        m.beam((x, -.4, 0), (tip, 1.7, .2), .05, slot, height=.13, vary=0)


@model()
def ladder(m):
    """Leans towards +z, against a rock face."""
    for x in (-.28, .28):
        m.beam((x, -.6, -.15), (x, 4.2, 1.15), .08, "machine")
    for y in np.arange(.2, 4.1, .4):
        m.strut((-.28, y, .27 * y), (.28, y, .27 * y), .04, "machine")


@model()
def ridge_tent(m):
    """A climbers' camp: a tent, and a fire before it."""
    m.box((0, -.2, 0), (2, 1.5, 1.9), "machine", "accent", top=(.03, .9), mix=.35)
    m.plate([(-.4, -.1), (.4, -.1), (0, .95)], -.96, "dark", vary=0)
    for k in range(3):
        way = np.array([math.cos(k * 1.05), 0, math.sin(k * 1.05)]) * .4
        m.rod((-1.4, .02, -1) - way, (-1.4, .02, -1) + way, .08, "trunk", sides=4)
    m.turned([(.2, .05), (.24, .25), (.01, .7)], 5, "lamp", "accent", centre=(-1.4, 0, -1), mix=.45, vary=.3)
