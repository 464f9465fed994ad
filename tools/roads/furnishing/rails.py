"""The rail on the valley side. It stays low, because the camera looks over it."""
import numpy as np

RAIL_SIDE = .95         # metres from the road's edge
SPAN = 2.0


def rail(site):
    side = -site.half - RAIL_SIDE

    def at(x, up):
        return site.line.point(x, side, up)

    site.put("pillar", 0, side, y=0)                                # on the joint, so that any rail may follow any other
    if site.piece.rail == "posts":
        for x in np.arange(5, site.piece.length, 10):
            site.put("post", x, side, room=.5)
    elif site.piece.rail != "none":
        for x in np.arange(0, site.piece.length, SPAN):
            SPANS[site.piece.rail](site.structure, at, x, x + SPAN)


def steel(m, at, start, end):
    """A folded band on posts, every third with a reflector."""
    folds = ((.42, 0), (.5, -.07), (.6, 0), (.7, -.07), (.78, 0))
    for low, high in zip(folds, folds[1:]):
        m.sheet([at(x, up) + (0, 0, -out) for x, (up, out) in ((start, low), (end, low), (end, high), (start, high))], "metal", vary=0)
    m.rod(at(start + 1, -.4) - (0, 0, .08), at(start + 1, .8) - (0, 0, .08), .07, "metal", "dark", sides=4, mix=.35, vary=0)
    if start % (3 * SPAN) == 0:
        m.box(at(start + 1, .8) - (0, 0, .08), (.06, .12, .12), "accent", vary=0)


def wood(m, at, start, end):
    m.rod(at(start + 1, -.4) - (0, 0, .08), at(start + 1, .92) - (0, 0, .08), .1, "wood_dark", sides=4, end_slot="wood", vary=.2)
    for up in (.38, .72):
        m.rod(at(start, up), at(end, up), .085, "wood", "wood_dark", sides=4, ends=False, mix=m.random.uniform(0, .35), vary=0)


def stone(m, at, start, end):
    m.beam(at(start, .05), at(end, .05), .36, "stone", "rock_dark", height=.6, mix=.1, vary=.05)
    for x in (start, start + 1):
        m.beam(at(x + .02, .4), at(x + .98, .4), .46, "stone", "rock_light", height=.12, mix=m.random.uniform(.3, .8), vary=0)


def tyres(m, at, start, end):
    m.beam(at(start + .05, .32), at(end - .05, .32), .42, "accent" if start % (2 * SPAN) else "white", height=.62, vary=0)


SPANS = {"steel": steel, "wood": wood, "stone": stone, "tyres": tyres}
