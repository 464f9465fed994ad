"""What makes the road a street. Only the city fills these roles."""
from kit import rectangle
from .library import model


@model(far=True, grounded=False)
def pavement(m):
    """Kerb and slabs, laid every 1.6 m; the kerb lies at z = 0, the slabs behind it."""
    def strip(near, far, *slots, **style):
        """Each of its long edges is (y, z)."""
        corners = [(x, y, z) for x, (y, z) in ((-.82, near), (.82, near), (.82, far), (-.82, far))]
        m.add(corners, [range(4)], *slots, vary=0, outward_from=(0, -.5, .7), **style)

    strip((-.5, 0), (.14, 0), "white", "paving", mix=.35)
    strip((.14, 0), (.14, .18), "white", "paving", mix=.35)
    strip((.11, .18), (.11, 1.47), "stone", "paving", mix=.75 * m.is_far)
    strip((.11, 1.47), (-2, 1.47), "stone")
    for x in () if m.is_far else (-.4, .4):
        for z in (.2, .84):
            slab = [(x - .38, .125, z), (x + .38, .125, z), (x + .38, .125, z + .6), (x - .38, .125, z + .6)]
            m.patch(slab, "paving", "stone", mix=.2, vary=.2)


def paint(m, x, z, length, width):
    m.patch([(x + a * length / 2, .03, z + b * width / 2) for a, b in ((-1, -1), (1, -1), (1, 1), (-1, 1))], "white", vary=0)


@model(grounded=False)
def lane_dash(m):
    paint(m, 0, 0, 1.6, .16)


@model(grounded=False)
def crossing(m):
    for k in range(7):
        paint(m, 0, (k - 3) * .9, 2, .48)


@model()
def hydrant(m):
    m.turned([(.2, -.4), (.2, .1), (.14, .12), (.14, .62), (.2, .66), (.04, .88)], 7, "accent")
    m.rod((-.26, .48, 0), (.26, .48, 0), .08, "metal")


@model()
def kiosk(m):
    """A pillar of posters under a pointed cap."""
    m.turned([(.55, -.7), (.55, .3)], 8, "leaf_dark")
    for y, first, second in ((.3, "machine", "white"), (1.05, "sign", "flower_2")):
        m.turned([(.48, y), (.48, y + .75)], 8, first, second, mix=.5, vary=.9, cap=False)
    m.turned([(.45, 1.8), (.68, 1.85), (.03, 2.35)], 8, "leaf_dark")


@model()
def traffic_light(m):
    m.rod((0, -.6, 0), (0, 2, 0), .055, "dark")
    m.box((0, 1.7, 0), (.36, .95, .28), "machine", vary=0)
    for y, slot in ((1.78, "bush_light"), (2.07, "dark"), (2.36, "dark")):
        m.plate(rectangle(0, y, .22, .22), -.15, slot, vary=0)


@model()
def planter(m):
    m.box((0, -.6, 0), (1.3, 1, .7), "paving", "white", mix=.4)
    for x, flower in ((-.32, "flower"), (.32, "rose")):
        m.blob((x, .55, 0), (.4, .3, .33), "bush_dark", "bush_light", top_slot=flower)


@model()
def parasol(m):
    """A table outside a cafe."""
    m.rod((0, -.6, 0), (0, 2, 0), .035, "white", sides=4)
    m.rod((0, .62, 0), (0, .68, 0), .5, "white", sides=8)
    m.turned([(1.05, 1.7), (.02, 2.2)], 8, "accent", "white", mix=.5, vary=3)
    for x in (-.8, .8):
        m.rod((x, -.6, 0), (x, .4, 0), .18, "wood")
