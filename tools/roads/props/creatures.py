"""Animals and people. Animals look along +x."""
import numpy as np

from kit import GOLDEN_TURN, rectangle
from .library import model


def four_legs(m, length, girth, legs, coat, second=None, neck=(.25, .2), head=.2, muzzle=None, tint=None):
    """A round body on four legs, with neck, head, ears and tail. `second` is the colour of its patches, `tint` is mixed into all of its coat.
    Returns the middle of the head."""
    hide = dict(slot=coat, slot_2=tint, mix=.5 if tint else 0, vary=0)
    back = legs + girth * .7
    m.blob((0, back, 0), (length / 2, girth, girth * .9), coat, second or tint, wobble=.03, detail=2, mix_by_height=False, vary=3 if second else 0)
    for x in (-.28 * length, .28 * length):
        for z in (-.45 * girth, .45 * girth):
            m.rod((x, -.15, z), (x, back, z), girth * .14, sides=4, end_radius=girth * .3, ends=False, **hide)
    skull = np.array([length / 2 + neck[0], back + neck[1], 0])
    m.rod((length * .3, back, 0), skull, girth * .6, end_radius=head * .75, ends=False, **hide)
    m.rod(skull - (head * .6, -head * .2, 0), skull + (head, -head * .3, 0), head, end_radius=head * .75, **hide)
    m.rod(skull + (head, -head * .3, 0), skull + (head * 1.5, -head * .45, 0), head * .75, end_radius=head * .6,
          **(dict(slot=muzzle, vary=0) if muzzle else hide))
    for way in () if m.is_far else (-1, 1):
        ear = skull + (-head * .5, head * 1.1, way * head * 1.7)
        m.strut(skull + (-head * .3, head * .5, 0), ear, head * .4, second or coat, end_radius=head * .15, vary=0)
        m.box(skull + (head * .35, head * .1, way * head * .8), (.05, .05, .05), "dark")
    m.strut((-length * .48, back + girth * .3, 0), (-length * .58, back - girth * .6, 0), .04, second or coat)
    return skull


def horns(m, skull, reach, slot, branches=0):
    for way in (-1, 1):
        tip = skull + (-reach * .4, reach + .12, way * reach * .55)
        m.strut(skull + (0, .1, way * .06), tip, .05, slot, end_radius=.015)
        for k in range(branches):
            fork = skull + (tip - skull) * (.45 + .25 * k)
            m.strut(fork, fork + (.2, .15, 0), .03, slot)


@model(far=True, cow_a=dict(coat="white", patches="dark"), cow_b=dict(coat="fur", patches="white"))
def cow(m, coat, patches):
    horns(m, four_legs(m, 1.7, .45, .5, coat, patches, neck=(.15, .15), head=.23, muzzle="flower_2"), .2, "plaster_2")


@model(far=True)
def goat(m):
    horns(m, four_legs(m, .95, .25, .42, "plaster", neck=(.1, .35), head=.13, tint="plaster_2"), .35, "wood_dark")


@model(far=True)
def deer(m):
    horns(m, four_legs(m, 1.25, .29, .7, "fur", neck=(.12, .55), head=.14, muzzle="dark"), .55, "plaster_2", 2)


@model(far=True)
def pig(m):
    four_legs(m, 1.2, .38, .2, "flower_2", neck=(0, 0), head=.25, muzzle="plaster_3")


@model(far=True)
def camel(m):
    four_legs(m, 1.7, .4, 1, "hay", neck=(.45, .75), head=.16)
    m.blob((0, 1.62, 0), (.42, .4, .34), "hay", wobble=.03)
    m.box((0, 1.1, 0), (.6, .5, .82), "accent", top=(.9, .75), vary=0)


@model(far=True)
def sheep(m):
    four_legs(m, .9, .24, .3, "dark", neck=(.12, .15), head=.13)
    m.blob((0, .58, 0), (.54, .38, .36), "white", wobble=.1, detail=2, mix_by_height=False)


def person(m, shirt, hat, raised_arms):
    """A big head on a small body, which still reads as a face from the car."""
    if m.is_far:
        m.strut((0, -.4, 0), (0, .62, 0), .15, "glass", vary=0)
    for way in (-1, 1):
        if not m.is_far:
            m.rod((.1 * way, -.4, 0), (.09 * way, .62, 0), .085, "glass", sides=4, ends=False, vary=0)
        hand = (.42 * way, 1.52, -.05) if way in raised_arms else (.3 * way, .62, -.04)
        m.strut((.17 * way, 1.04, 0), hand, .08, shirt, end_radius=.06, vary=0)
        if not m.is_far:
            m.turned([(.07, -.05), (.05, .08)], 3, "skin", centre=hand, vary=0)
            m.plate(rectangle(.07 * way, 1.29, .045, .07), -.205, "dark", vary=0)
    m.turned([(.22, .55), (.21, 1.05), (.07, 1.15)], 6, shirt, vary=0, cap=False)
    m.turned([(.1, 1.12), (.21, 1.22), (.21, 1.42)][m.is_far:], 8, "skin", vary=0, cap=False)
    m.turned([(.24, 1.41), (.19, 1.55), (.02, 1.63)], 6, hat, vary=0, cap=False)


@model(far=True, spectators=dict(count=5), walkers_a=dict(count=2), walkers_b=dict(count=1), walkers_c=dict(count=3))
def people(m, count):
    """A row of them who face the road. The more arms one throws up, the higher he hops."""
    shirts, hats = ("accent", "machine", "plaster_4", "bloom", "plaster_3"), ("wood_dark", "accent", "hay", "white")
    for k in range(count):
        place = ((k - (count - 1) / 2) * .75, 0, m.shape.uniform(-.2, .4))
        with m.at(place, m.shape.uniform(-.1, .5), m.shape.uniform(.8, 1)) as one:
            arms = ((1,), (-1, 1), ())[(k + count - 1) % 3]
            with one.hopping(.17 * len(arms), 10 + k % 3, GOLDEN_TURN * k) as cheering:
                person(cheering, shirts[(k + count) % 5], hats[(k + count) % 4], arms)
