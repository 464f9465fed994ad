"""What gives one piece of the road its face, and stands nowhere else."""
import math

import numpy as np

from kit import GOLDEN_TURN, rectangle, turns
from .carpentry import paddle_wheel
from .creatures import person
from .library import model
from .roadside import strung_poles


@model(far=True, rose_arch=dict(leaves=("bush_dark", "bush_light"), blooms=("rose", "accent", "white")),
       festive_arch=dict(leaves=("leaf_dark", "leaf_light"), blooms=("accent", "lamp", "gold")))
def overgrown_arch(m, leaves, blooms):
    """A trellis over a footpath."""
    way = [(-.95, -.4), (-.97, .3), (-.93, .9), (-.97, 1.5), (-.75, 2.1), (-.28, 2.45), (.28, 2.42), (.75, 2.1), (.97, 1.5), (.93, .9),
           (.97, .3), (.95, -.4)]
    for k, (start, end) in enumerate(zip(way, way[1:])):
        thick = (.3, .37)[k % 2]
        m.rod((*start, 0), (*end, 0), thick, *leaves, sides=6, end_radius=.67 - thick, ends=False, mix=.45, vary=.4)
        for bloom in () if m.is_far else range(2):
            at = (end[0] + .2 * math.cos(GOLDEN_TURN * (k + bloom)), end[1] + .12 - .25 * bloom, (-.33, -.2)[bloom])
            m.turned([(.05, -.13), (.17, 0), (.03, .13)], 4, blooms[(k + bloom) % 3], centre=at, cap=False, vary=.1)


@model(far=True, pinwheel_a=dict(colours=("accent", "white")), pinwheel_b=dict(colours=("machine", "plaster_4")),
       pinwheel_c=dict(colours=("bloom", "flower_2")))
def pinwheel(m, colours):
    hub, sails = np.array([0, 2.3, -.14]), 8
    m.rod((0, -.7, 0), (0, 2.4, 0), .05, "white", sides=4)
    with m.turning(hub, 7) as wheel:
        for k, turn in enumerate(turns(sails)):
            tip, corner = (hub + (reach * math.cos(turn + ahead), reach * math.sin(turn + ahead), 0) for reach, ahead in ((1, 0), (.62, .62)))
            wheel.sheet([hub, tip, corner - (0, 0, .16)], colours[k % 2], vary=0)
        wheel.rod(hub - (0, 0, .14), hub, .12, "gold", sides=6, vary=0)


@model(far=True)
def washing_line(m):
    """Sheets, a shirt, trousers and a towel, as the wind finds them."""
    rope = strung_poles(m, "wood_dark", 2.5)

    def hang(left, right, length, slot, narrower=0.0):
        a, b = rope(left), rope(right)
        inwards = (b - a) * narrower / 2
        with m.fluttering(7, lambda at: .2 * np.clip(a[1] - .1 - at[..., 1], 0, 1), length=4) as cloth:
            cloth.sheet([a, b, b - inwards - (0, length, 0), a + inwards - (0, length, 0)], slot, vary=.1)

    hang(.05, .27, 1.25, "white")
    hang(.33, .43, .85, "accent")
    for left, right in ((.3, .335), (.425, .46)):
        hang(left, right, .35, "accent", .3)
    hang(.5, .555, 1.05, "shutter", .2)
    hang(.555, .61, 1.05, "shutter", .2)
    hang(.67, .84, 1.15, "machine")
    hang(.87, .95, .7, "flower_2")


@model(far=True, kite_a=dict(colours=("accent", "machine"), wind=1), kite_b=dict(colours=("plaster_4", "white"), wind=-1),
       kite_c=dict(colours=("bloom", "flower_2"), wind=1))
def kite(m, colours, wind):
    """Somebody holds it by its string."""
    with m.hopping(.12, 9, wind) as flyer:
        person(flyer, colours[0], "hay", (wind,))
    hand, middle = np.array([.42 * wind, 1.5, -.05]), np.array([1.7 * wind, 4.2, .2])
    with m.fluttering(6, lambda at: .11 * np.clip(at[..., 1] - 1.5, 0, 4), length=9) as sail:
        sail.strut(hand, middle, .012, "white")
        corners = [middle + (x * wind, y, 0) for x, y in ((0, 1.2), (.85, .4), (0, -1.2), (-.85, .4))]
        for k, (corner, following) in enumerate(zip(corners, corners[1:] + corners[:1])):
            sail.sheet([middle + (0, .4, -.15), corner, following], colours[k % 2], vary=0)
        knot = corners[2]
        for k in range(4):
            bow = knot + (.16 * wind * (-1) ** k, -.34, 0)
            sail.strut(knot, bow, .012, "white")
            sail.sheet([bow + (-.17, .09, 0), bow + (-.17, -.09, 0), bow + (.17, .09, 0), bow + (.17, -.09, 0)], colours[k % 2], vary=0)
            knot = bow


@model(far=True)
def giant_bones(m):
    """What the quarry's people have found: it was as long as a bus, and looks at whoever comes up the road."""
    spine = [np.array([x, .2 + 2.3 * math.exp(-((x - .2) / 2.3) ** 2), .12 * math.sin(x)]) for x in np.linspace(-3, 5.2, 11)]
    for k, (start, end) in enumerate(zip(spine, spine[1:])):
        m.rod(start, end, .24 - .015 * k, "white", "plaster_2", sides=5, mix=.2, ends=False)
        m.strut(start, start + (.14, .45 - .03 * k, 0), .12, "white", end_radius=.03)
    for knot in spine[1:8]:
        girth = 1.3 * math.exp(-((knot[0] - .2) / 2.6) ** 2)
        for way in (-1, 1):
            rib = [knot, knot + (.1, -.3, way * girth * .85), (knot[0], knot[1] * .45, way * girth * 1.15),
                   (knot[0] - .15, -.4, way * girth * .7)]
            for start, end in zip(rib, rib[1:]):
                m.strut(start, end, .13, "white", "plaster_2", mix=.25)
    with m.at((-3.9, .35, 0), scale=1.15) as skull:
        skull.prism([(-1.7, .1), (.6, -.1), (.85, .9), (.3, 1.15), (-.4, .95), (-1.7, .5)], .85, "white", "plaster_2", mix=.15)
        skull.prism([(-1.6, -.5), (.4, -.55), (.75, .1), (.3, -.15), (-1.6, -.3)], .7, "plaster_2", "white", mix=.4)
        for way in (-1, 1):
            skull.rod((.1, .65, way * .4), (.1, .65, way * .46), .2, "dark", sides=7, vary=0)
            skull.rod((-1.35, .42, way * .4), (-1.35, .42, way * .45), .07, "dark", sides=5, vary=0)
            for x in np.arange(-1.6, .2, .3):
                skull.turned([(.01, -.2), (.09, .12)], 3, "white", centre=(x, .05, way * .36), cap=False, vary=0)


@model(far=True)
def water_wheel(m):
    """A spout above feeds it, and a basin takes the water."""
    hub = np.array([0, 1.45, 0])
    m.box((0, -1, 0), (2.9, 1.25, 1.5), "stone", "rock_dark", mix=.3)
    m.patch([(x, .27, z) for x, z in ((-1.3, -.6), (1.3, -.6), (1.3, .6), (-1.3, .6))], "water", "foam", mix=.2, vary=0)
    for z in (-.62, .62):
        for x in (-.75, .75):
            m.beam((x, 0, z), hub + (0, 0, z), .13, "wood_dark")
    paddle_wheel(m, hub, 1.15, 5)
    m.rod(hub - (0, 0, .75), hub + (0, 0, .75), .1, "dark", sides=5)


@model(far=True)
def greenhouse(m, width=4.4, depth=2.3):
    """At night its lamps shine on the tomatoes."""
    m.box((0, -1.6, 0), (width, 2, depth), "stone", "rock_light", mix=.3, vary=0)
    outline = [(-depth / 2, .4), (-depth / 2, 1.45), (0, 2.25), (depth / 2, 1.45), (depth / 2, .4)]
    bays = np.linspace(-width / 2, width / 2, 2 if m.is_far else 6)
    for (low_z, low), (high_z, high) in zip(outline, outline[1:]):
        for left, right in zip(bays, bays[1:]):
            pane = [(left, low, low_z), (right, low, low_z), (right, high, high_z), (left, high, high_z)]
            m.add(pane, [range(4)], "window", "white", mix=.1, vary=.1, outward_from=(0, .9, 0))
        for x in bays:
            m.strut((x, low, low_z), (x, high, high_z), .05, "white", vary=0)
    for left, right in () if m.is_far else zip(bays, bays[1:]):
        tops = [left + (right - left) * share for share in (.04, .25, .5, .75, .96)]
        leaves = [(x, .55 + m.shape.uniform(.2, .75)) for x in tops]
        m.plate([(tops[0], .42), (tops[-1], .42), *leaves[::-1]], -depth / 2 - .012, "bush_dark", "leaf_light", mix=.4, vary=.4)
    for z, y in outline[1:4]:
        m.strut((-width / 2, y, z), (width / 2, y, z), .05, "white", vary=0)
    for way in (-1, 1):
        m.add([(way * width / 2, y, z) for z, y in outline], [range(5)], "window", "white", mix=.1, vary=0, outward_from=(0, 1, 0))
    with m.at((-width / 2, 0, 0), math.pi / 2) as gable:
        gable.plate(rectangle(0, .05, .85, 1.75), -.05, "white", vary=0)
        gable.plate(rectangle(0, .45, .6, 1.2), -.07, "window", vary=0)


@model(grounded=False)
def funicular(m, rise=.23):
    """It keeps its floors level on a slope of 13 degrees, and goes up and down it. Its origin lies on the rail."""
    with m.gliding(13, 2) as train:
        train.beam((-2, .28 - 2 * rise, 0), (2, .28 + 2 * rise, 0), 1.1, "dark", height=.22)
        for x in (-1.4, 1.4):
            train.rod((x, .2 + x * rise, -.62), (x, .2 + x * rise, .62), .2, "metal", sides=8)
        for k in (-1, 0, 1):
            x, floor = 1.24 * k, .3 + 1.24 * k * rise
            train.box((x, floor, 0), (1.24, .75, 1.5), "accent", vary=0)
            train.box((x, floor + .75, 0), (1.2, .72, 1.44), "window", "glass", mix=.3, vary=0)
            train.box((x, floor + 1.47, 0), (1.3, .13, 1.62), "white", vary=0, top=(.95, .9))
            for edge in (-.58, .58):
                train.box((x + edge, floor + .75, 0), (.08, .72, 1.5), "white", vary=0)
            train.box((x, floor + .5, 0), (1.25, .07, 1.52), "gold", vary=0)
