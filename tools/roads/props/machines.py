"""What moves, or once did."""
from kit import Mesh


def bus(name, seed):
    m = Mesh(name, seed)
    m.box((0, .45, 0), (7.2, 2.4, 2.3), "machine", vary=0, top=(.98, .92))
    m.box((0, 1.45, 0), (6.9, .85, 2.34), "window", vary=0, top=(.99, .97))
    m.box((0, 2.85, 0), (6.6, .12, 2.0), "white", vary=0)
    for x in (-2.3, 2.3):
        m.box((x, 0, 0), (.95, .9, 2.36), "dark", vary=0)
    return m


def crane(name, seed):
    m = Mesh(name, seed)
    for s in (-1, 1):
        m.beam((-1.1, -.5, s * 1.1), (0, 7, 0), .18, "machine")
        m.beam((1.1, -.5, s * 1.1), (0, 7, 0), .18, "machine")
    m.beam((-3, 6.2, 0), (5, 9.4, 0), .3, "machine")
    m.box((-2.8, 5.4, 0), (1.1, 1.0, 1.0), "dark")
    m.beam((5, 9.4, 0), (5, 4.4, 0), .05, "dark")
    m.box((5, 3.3, 0), (1.3, 1.1, 1.1), "rock_light", "rock")
    return m


def digger(name, seed):
    m = Mesh(name, seed)
    for z in (-.8, .8):
        m.box((0, 0, z), (2.9, .75, .5), "dark", top=(.85, 1))
    m.box((-.2, .75, 0), (2.3, 1.0, 1.7), "machine")
    m.box((.1, 1.75, -.3), (1.2, 1.1, 1.0), "window", vary=0)
    m.beam((.9, 1.3, .3), (2.7, 3.2, .3), .32, "machine")
    m.beam((2.7, 3.2, .3), (3.9, 1.2, .3), .26, "machine")
    m.box((4.0, .4, .3), (.8, .9, 1.0), "metal", top=(1.3, 1))
    return m


def pylon(name, seed):
    m = Mesh(name, seed)
    m.beam((0, -2, 0), (0, 11, 0), .55, "metal")
    m.beam((0, 11, -2.6), (0, 11, 2.6), .4, "metal")
    for z in (-2.3, 2.3):
        m.box((0, 11.2, z), (1.6, .3, .35), "accent")
    return m


def cabin(name, seed):
    m = Mesh(name, seed)
    m.beam((0, 0, 0), (0, -1.6, 0), .1, "metal")
    m.box((0, -3.6, 0), (2.3, 2.0, 1.7), "accent", top=(.92, .9), vary=0)
    m.box((0, -2.8, 0), (2.36, .8, 1.74), "window", vary=0)
    m.box((0, -1.65, 0), (2.2, .12, 1.6), "white")
    return m


def boat(name, seed):
    m = Mesh(name, seed)
    m.box((0, -.1, 0), (3.2, .55, 1.0), "accent", top=(1.15, 1.3), vary=0)
    m.beam((.2, .3, 0), (.2, 4.4, 0), .08, "wood")
    m.add([(.3, 4.2, 0), (.3, .9, 0), (2.0, .9, .2)], [(0, 1, 2), (2, 1, 0)], "white", vary=0)
    return m


def mine_cart(name, seed):
    m = Mesh(name, seed)
    m.box((0, .3, 0), (1.1, .6, .66), "roof_2", "dark", top=(1.25, 1.25), mix=.35)
    for x in (-.36, .36):
        m.rod((x, .28, -.42), (x, .28, .42), .2, "dark", sides=8, end_slot="metal")
    for k in range(5):
        m.blob((-.44 + .22 * k, .92, .14 * (-1) ** k), (.24, .2, .22), "gold_dark", "gold", wobble=.25)
    return m
