"""What fills the role "crop": five metres of a row on a terrace."""
import numpy as np

from kit import circle, lerp
from .library import model

ROW = 5.0


def places(count):
    return (np.arange(count) + .5 - count / 2) * ROW / count


def ridge(m, height, width, slot, top_slot, bumps=6, foot=-.7):
    """A hedge: one roll with a lumpy top, far cheaper than a bush for every plant. Its flank is even and in one colour: every lump there
    would have a sunny and a shady side, and the field would look like a chequered cloth. A row is straight and a meadow isn't: its foot
    lies deep, or its ends would hang in the air."""
    sections = []
    for k, x in enumerate(np.linspace(-ROW / 2, ROW / 2, 3 if m.is_far else 2 * bumps + 1)):
        size = .9 if m.is_far else lerp(.8, 1, k % 2) * m.shape.uniform(.92, 1.08)
        outline = ((-.8, foot / height), (-1, .4), (-.35 * size, size), (.7 * size, .85 * size), (1, foot / height))
        sections.append([(x, y * height, z * width / 2) for z, y in outline])
    for near, far in zip(sections, sections[1:]):
        inside = (near[0][0], height * .3, 0)
        for k, (mix, vary) in enumerate([(0, 0), (.8, .1), (1, .1)]):
            m.add([near[k], near[k + 1], far[k + 1], far[k]], [range(4)], slot, top_slot, mix=mix, vary=vary, outward_from=inside)
    m.add(sections[0], [range(5)], slot, outward_from=(0, 0, 0))
    m.add(sections[-1], [range(5)], slot, outward_from=(0, 0, 0))


@model(far=True, tea_row=dict(top="bush_light"), lavender_row=dict(top="bloom"), rose_row=dict(top="rose"),
       marigold_row=dict(top="flower"))
def hedge_row(m, top):
    ridge(m, .8, 1.2, "bush_dark", top)


@model(far=True)
def vine_row(m):
    with m.at((0, .5, 0)) as leaves:
        ridge(leaves, .75, .6, "bush_dark", "bush_light", foot=-.2)
    for x in places(4):
        m.strut((x, -.3, 0), (x, 1.4, 0), .05, "wood_dark")
        if not m.is_far:
            m.turned([(.02, .3), (.15, .65)], 4, "bloom", centre=(x + .45, 0, -.3), cap=False)


@model(far=True)
def sunflower_row(m):
    ridge(m, .5, .7, "bush_dark", "bush_light", bumps=3)
    for x in places(6):
        with m.at((x, m.shape.uniform(1, 1.45), m.shape.uniform(-.25, .25)), yaw=.7) as flower:
            flower.plate(circle(0, 0, .32, m.sides(8)), -.06, "machine", "hay", mix=.5, vary=.5)
            flower.plate(circle(0, 0, .14, m.sides(6)), -.09, "wood_dark", vary=0)
            flower.add([(-.07, -.2, 0), (.07, -.2, 0), (0, -1.6, 0)], [range(3)], "bush_dark", outward_from=(0, -.5, 1))


@model(far=True)
def sheaf_row(m):
    for x in places(4):
        m.turned([(.48, -.2), (.17, .75), (.36, 1.2)], 6, "hay", "wood", centre=(x, 0, 0), mix=.2, vary=.2)


@model(far=True)
def pumpkin_row(m):
    ridge(m, .25, 1.1, "bush_dark", "bush_light", bumps=2)
    for x in places(4):
        size = m.shape.uniform(.3, .46)
        m.turned([(.7 * size, 0), (size, .8 * size), (.5 * size, 1.5 * size)], 7, "machine", "accent", centre=(x, 0, -.2), mix=.5, vary=.2)


@model(far=True)
def cactus_row(m):
    for x in places(5):
        height = m.shape.uniform(.7, 1.3)
        m.turned([(.24, -.2), (.32, height * .7), (.1, height)], 6, "leaf_dark", "leaf_top", centre=(x, 0, 0), mix=.4, vary=.4, cap=False)
        m.turned([(.17, height - .04), (.02, height + .18)], 4, "flower", centre=(x, 0, 0), cap=False)


@model(far=True)
def sapling_row(m):
    for x in places(4):
        height = m.shape.uniform(1.1, 1.7)
        m.turned([(.6, -.05), (.15, height * .65)], 6, "leaf_dark", "leaf_light", centre=(x, 0, 0), mix=.3, vary=.3, cap=False)
        m.turned([(.38, height * .45), (.01, height)], 6, "leaf_light", "leaf_top", centre=(x, 0, 0), mix=.7, vary=.3, cap=False)
