"""Parts of buildings. Those for a wall are built on the plane z = 0 and look towards -z; `facades` puts them in place."""
import math

import numpy as np

from kit import arch, lerp, rectangle, turns

PLINTH_DEPTH = 3.2      # metres by which a building reaches into the ground, which hides the slope under it


def facades(m, width, depth):
    """Yields the front and both sides of a box to be decorated: a mesh, the wall's width, and whether it is the front."""
    for yaw, offset, span in ((0, (0, 0, -depth / 2), width), (math.pi / 2, (-width / 2, 0, 0), depth),
                              (-math.pi / 2, (width / 2, 0, 0), depth)):
        with m.at(offset, yaw) as wall:
            yield wall, span, yaw == 0


def masonry(wall, width, bottom, top, stone=(.7, .36), slot="stone"):
    """Courses of single stones; the wall behind them shows as their joints."""
    if wall.is_far:
        return
    courses = np.linspace(bottom, top, max(1, round((top - bottom) / stone[1])) + 1)
    for course, (low, high) in enumerate(zip(courses, courses[1:])):
        inner = np.arange(-width / 2 + stone[0] * (.55, 1)[course % 2], width / 2 - .2, stone[0])
        joints = [-width / 2, *inner, width / 2]
        for left, right in zip(joints, joints[1:]):
            outline = rectangle((left + right) / 2, low + .02, right - left - .04, high - low - .04)
            wall.plate(outline, -.015, slot, "rock_light", mix=.3, vary=.3)


def plinth(m, width, depth, top=.3):
    m.box((0, -PLINTH_DEPTH, 0), (width, PLINTH_DEPTH + top, depth), "stone", "rock_dark", mix=.2 if m.is_far else .5, vary=0)
    for wall, span, _ in facades(m, width, depth):
        masonry(wall, span, top - 1.2, top, (.95, .4))


def boards(wall, width, bottom, top, slot, upright=False, board=.32):
    """Planks, each of its own tone."""
    if wall.is_far:
        return
    low, high = (-width / 2, width / 2) if upright else (bottom, top)
    edges = np.linspace(low, high, round((high - low) / board) + 1)
    for a, b in zip(edges, edges[1:]):
        outline = rectangle((a + b) / 2, bottom, b - a - .04, top - bottom) if upright else rectangle(0, a, width, b - a - .04)
        wall.plate(outline, -.015, slot, "wood_dark", mix=.15, vary=.2)


def timber(wall, start, end, width=.14, slot="wood_dark", z=-.03):
    """A flat beam in a wall, from one (x, y) to another."""
    start, end = np.array(start, float), np.array(end, float)
    across = (end - start)[::-1] * (1, -1) / np.linalg.norm(end - start) * width / 2
    wall.plate([start - across, end - across, end + across, start + across], z, slot, vary=0)


def window(wall, x, y, size=(.8, .95), shutters=None, flowers=False):
    width, height = size
    if wall.is_far:
        wall.plate(rectangle(x, y, width, height), -.06, "window", vary=0)
        return
    wall.plate(rectangle(x, y - .07, width + .14, height + .14), -.05, "white", vary=0)
    for left in (-1, 1):
        for low in (0, height / 2 + .02):
            pane = rectangle(x + left * (width / 4 + .01), y + low, width / 2 - .04, height / 2 - .03)
            wall.plate(pane, -.07, "window", "white", mix=.2 * (low > 0), vary=.05)
        if shutters:
            wall.plate(rectangle(x + left * (width * .75 + .06), y - .04, width * .42, height + .08), -.08, shutters, vary=0)
    if flowers:
        wall.box((x, y - .28, -.16), (width + .2, .18, .26), "wood_dark", vary=0)
        for k in (-1, 0, 1):
            wall.turned([(.2, 0), (.02, .22)], 4, ("bush_light", "accent")[k % 2], centre=(x + k * width / 3, y - .12, -.17), cap=False)


def door(wall, x, y=.3, size=(.95, 1.85), slot="shutter", lamp=True):
    width, height = size
    wall.plate(arch(x, y, width + .22, height + .11), -.05, "wood_dark", vary=0)
    wall.plate(arch(x, y, width, height), -.07, slot, vary=0)
    if wall.is_far:
        return
    wall.plate(rectangle(x, y + height * .6, width * .4, height * .2), -.09, "window", vary=0)
    wall.plate(rectangle(x + width * .33, y + height * .45, .08, .08), -.09, "gold", vary=0)
    wall.box((x, y - 1.5, -.35), (width + .5, 1.46, .7), "stone", "rock_light", mix=.5, vary=0)
    if lamp:
        wall.box((x + width * .5 + .3, y + height - .3, -.16), (.15, .22, .15), "lamp", vary=0)


def gable_roof(m, width, depth, eave, rise, gable, slots=("roof", "roof_2"), overhang=.5):
    """Its ridge runs along x. The side that looks to the road is tiled, row over row."""
    half, reach, ridge = width / 2 + overhang, depth / 2 + overhang, eave + rise
    drip = eave - rise * overhang / (depth / 2)
    for way in (-1, 1):
        x = way * width / 2
        m.add([(x, eave, -depth / 2), (x, eave, depth / 2), (x, ridge, 0)], [range(3)], gable, vary=0, outward_from=(0, eave, 0),
              openness=[.8, .8, .5])
        slope = [(-half, drip, way * reach), (half, drip, way * reach), (half, ridge, 0), (-half, ridge, 0)]
        m.patch(np.add(slope, (0, .1, 0)), *slots, mix=.3, vary=0)
        m.add(slope, [range(4)], "wood_dark", vary=0, outward_from=(0, ridge + 9, 0))
        m.beam((-half, drip + .03, way * reach), (half, drip + .03, way * reach), .08, "wood_dark", height=.16, vary=0)
        for end in (-half, half):
            m.beam((end, drip + .06, way * reach), (end, ridge + .06, 0), .1, "wood_dark", height=.26, vary=0)
    if m.is_far:
        return
    m.rod((-half, ridge + .14, 0), (half, ridge + .14, 0), .14, slots[1], sides=4, ends=False, vary=0)
    rows, edges = 5, np.linspace(-half, half, round(half * 2.4) + 1)
    for row in range(rows):
        (low_y, low_z), (high_y, high_z) = ((lerp(drip, ridge, t), lerp(-reach, 0, t)) for t in (row / rows, (row + 1) / rows))
        m.plate(rectangle(0, low_y + .1, 2 * half, .12), low_z, slots[1], "dark", mix=.25, vary=0)
        for left, right in zip(edges, edges[1:]):
            tile = [(left, low_y + .22, low_z), (right, low_y + .22, low_z), (right, high_y + .12, high_z), (left, high_y + .12, high_z)]
            m.patch(tile, *slots, mix=.25, vary=.3)


def swept_roof(m, width, depth, eave, rise, top=.1):
    """A hipped roof that sags, with corners that turn up. `top` is the share of its width that is left at the top."""
    corners = np.array([(-1, -1), (-.55, -1), (.55, -1), (1, -1), (1, -.55), (1, .55), (1, 1), (.55, 1), (-.55, 1), (-1, 1), (-1, .55),
                        (-1, -.55)])
    count, is_tip = len(corners), np.abs(corners).min(axis=1) == 1

    def ring(share, y, lift):
        return [(x * width / 2 * share, y + lift * tip, z * depth / 2 * share) for (x, z), tip in zip(corners, is_tip)]

    rings = [ring(.6, eave, 0), ring(1, eave - .1, .3), ring(1, eave + .04, .3), ring(lerp(top, 1, .5), eave + rise * .33, .05),
             ring(top, eave + rise, 0)]
    band = [(k, (k + 1) % count, count + (k + 1) % count, count + k) for k in range(count)]
    m.add(rings[0] + rings[1], band, "wood_dark", vary=0, outward_from=(0, eave + 20, 0))
    m.add(rings[1] + rings[2], band, "white", vary=0, outward_from=(0, eave, 0))
    for lower, upper in zip(rings[2:], rings[3:]):
        m.add(lower + upper, band, "roof", "roof_2", mix=.3, vary=.3, outward_from=(0, eave - 20, 0))
    m.patch([point for point, tip in zip(rings[-1], is_tip) if tip], "roof_2")


def chimney(m, x, y, z):
    m.box((x, y, z), (.55, 1.6, .55), "stone", "rock_dark", mix=.2)
    m.box((x, y + 1.6, z), (.72, .14, .72), "roof_2", vary=0)


def round_masonry(m, radius, bottom, top, slot="stone", second="rock_light", taper=.03):
    """A round wall whose courses are turned against each other by half a stone."""
    courses = np.linspace(bottom, top, 2 if m.is_far else round((top - bottom) / .45) + 1)
    for course, (low, high) in enumerate(zip(courses, courses[1:])):
        with m.at(yaw=course % 2 * math.tau / 24) as ring:
            profile = [(radius - taper * (y - bottom), y) for y in (low, high)]
            ring.turned(profile, 12, slot, second, mix=.35, vary=.1 if m.is_far else .35, cap=high == top)


def lattice(m, foot, head, bottom, top, storeys, slot, thickness=.08):
    """Four legs that stand `foot` from the middle below and `head` above, braced crosswise."""
    def corner(turn, share):
        reach = lerp(foot, head, share) * math.sqrt(2)
        return reach * math.cos(turn), lerp(bottom, top, share), reach * math.sin(turn)

    for turn in turns(4) + math.pi / 4:
        m.strut(corner(turn, 0), corner(turn, 1), thickness * 1.6, slot)
        for storey in range(storeys):
            low, high, following = storey / storeys, (storey + 1) / storeys, turn + math.pi / 2
            m.strut(corner(turn, low), corner(following, high), thickness * .7, slot)
            m.strut(corner(turn, high), corner(following, high), thickness * .7, slot)


def spoked_wheel(m, hub, radius, spokes, slot="wood_dark"):
    """It stands in the plane of x and y."""
    rim = [np.add(hub, (radius * math.cos(turn), radius * math.sin(turn), 0)) for turn in turns(spokes)]
    for point, following in zip(rim, rim[1:] + rim[:1]):
        m.strut(point, following, .04 + radius * .04, slot)
        m.strut(hub, point, .02 + radius * .025, "wood")


def paddle_wheel(m, hub, radius, tempo):
    """Two wheels with boards between them, which water turns."""
    with m.turning(hub, tempo) as wheel:
        for z in (-.35, .35):
            spoked_wheel(wheel, hub + (0, 0, z), radius, 12)
        for turn in turns(12):
            spoke = np.array([math.cos(turn), math.sin(turn), 0]) * radius
            paddle = [hub + spoke * reach + (0, 0, z) for reach, z in ((.75, -.35), (1.12, -.35), (1.12, .35), (.75, .35))]
            wheel.sheet(paddle, "wood", "wood_dark", mix=.2)
