"""Animals and people. Animals look along +x."""
import numpy as np

from kit import Mesh


def four_legs(m, length, girth, legs, coat, second=None, neck=(.25, .2), head=.2, muzzle=None):
    """A round body on four legs, with neck, head, ears and tail. Returns the middle of the head."""
    back = legs + girth * .7
    m.blob((0, back, 0), (length / 2, girth, girth * .9), coat, second, wobble=.03, detail=2, mix_by_height=False, vary=3 if second else 0)
    for x in (-.28 * length, .28 * length):
        for z in (-.45 * girth, .45 * girth):
            m.rod((x, -.15, z), (x, back, z), girth * .14, coat, sides=4, end_radius=girth * .3, vary=0)
    skull = np.array([length / 2 + neck[0], back + neck[1], 0])
    m.rod((length * .3, back, 0), skull, girth * .6, coat, end_radius=head * .75, vary=0)
    m.rod(skull - (head * .6, -head * .2, 0), skull + (head, -head * .3, 0), head, coat, end_radius=head * .75, vary=0)
    m.rod(skull + (head, -head * .3, 0), skull + (head * 1.5, -head * .45, 0), head * .75, muzzle or coat, end_radius=head * .6, vary=0)
    for way in (-1, 1):
        m.beam(skull + (-head * .3, head * .5, 0), skull + (-head * .5, head * 1.1, way * head * 1.7), head * .4, second or coat, vary=0)
        m.box(skull + (head * .35, head * .1, way * head * .8), (.05, .05, .05), "dark")
    m.beam((-length * .48, back + girth * .3, 0), (-length * .58, back - girth * .6, 0), .05, second or coat)
    return skull


def horns(m, skull, reach, slot, branches=0):
    for way in (-1, 1):
        tip = skull + (-reach * .4, reach + .12, way * reach * .55)
        m.rod(skull + (0, .1, way * .06), tip, .04, slot, sides=4, end_radius=.015)
        for k in range(branches):
            fork = skull + (tip - skull) * (.45 + .25 * k)
            m.beam(fork, fork + (.2, .15, 0), .03, slot)


def cow(name, seed, coat, patches):
    m = Mesh(name, seed)
    horns(m, four_legs(m, 1.7, .45, .5, coat, patches, neck=(.15, .15), head=.23, muzzle="flower_2"), .2, "plaster_2")
    return m


def goat(name, seed):
    m = Mesh(name, seed)
    horns(m, four_legs(m, .95, .25, .42, "white", neck=(.1, .35), head=.13), .35, "wood_dark")
    return m


def deer(name, seed):
    m = Mesh(name, seed)
    horns(m, four_legs(m, 1.25, .29, .7, "trunk", neck=(.12, .55), head=.14, muzzle="dark"), .55, "plaster_2", 2)
    return m


def pig(name, seed):
    m = Mesh(name, seed)
    four_legs(m, 1.2, .38, .2, "flower_2", neck=(0, 0), head=.25, muzzle="mud")
    return m


def camel(name, seed):
    m = Mesh(name, seed)
    four_legs(m, 1.7, .4, 1, "wood", neck=(.45, .75), head=.16)
    m.blob((0, 1.62, 0), (.42, .4, .34), "wood", wobble=.03)
    m.box((0, 1.1, 0), (.7, .65, .8), "accent", top=(.9, .8), vary=0)
    return m


def sheep(name, seed):
    m = Mesh(name, seed)
    four_legs(m, .9, .24, .3, "dark", neck=(.12, .15), head=.13)
    m.blob((0, .58, 0), (.54, .38, .36), "white", wobble=.1, detail=2, mix_by_height=False)
    return m


def spectators(name, seed, count):
    """A row of people who face the road; some cheer."""
    m = Mesh(name, seed)
    for k in range(count):
        foot = np.array([(k - (count - 1) / 2) * .68 + m.random.uniform(-.1, .1), 0, m.random.uniform(-.2, .4)])
        size, shirt = m.random.uniform(.78, .95), ("accent", "machine", "white", "sign", "plaster_4")[(k + seed) % 5]

        def at(x, y):
            return foot + np.array([x, y, 0]) * size

        m.rod(at(0, .7), at(0, 1.3), .18, shirt, end_radius=.15, vary=0)
        m.blob(at(0, 1.48), (.17, .18, .17), "plaster_2", "wood", wobble=0, mix_by_height=False, vary=0)
        m.turned([(.19, 0), (.1, .14)], 5, ("wood_dark", "accent", "dark")[k % 3], centre=at(0, 1.55))
        for way in (-1, 1):
            m.beam(at(.1 * way, -.4), at(.09 * way, .75), .14, "dark", "sign", mix=.25 * (k % 2))
            m.beam(at(.2 * way, 1.22), at(.4 * way, 1.75) if (k + way) % 3 else at(.3 * way, .75), .09, shirt, vary=0)
    return m
