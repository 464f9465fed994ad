"""What makes the road a street. Only the city fills these roles."""
from kit import Mesh, rectangle


def pavement(name, seed):
    """Kerb and slabs, laid every 1.6 m; the kerb lies at z = 0, the slabs behind it."""
    m = Mesh(name, seed)
    m.box((0, -.5, .09), (1.62, .64, .18), "white", "paving", mix=.35, vary=0)
    m.box((0, -.9, .82), (1.62, 1.01, 1.3), "stone", vary=0)
    for x in (-.4, .4):
        for z in (.2, .84):
            m.patch([(x - .38, .125, z), (x + .38, .125, z), (x + .38, .125, z + .6), (x - .38, .125, z + .6)], "paving", "stone", mix=.2,
                    vary=.2)
    return m


def paint(m, x, z, length, width):
    m.patch([(x + a * length / 2, .03, z + b * width / 2) for a, b in ((-1, -1), (1, -1), (1, 1), (-1, 1))], "white", vary=0)


def lane_dash(name, seed):
    m = Mesh(name, seed)
    paint(m, 0, 0, 1.6, .16)
    return m


def crossing(name, seed):
    m = Mesh(name, seed)
    for k in range(7):
        paint(m, 0, (k - 3) * .9, 2, .48)
    return m


def hydrant(name, seed):
    m = Mesh(name, seed)
    m.turned([(.2, -.4), (.2, .1), (.14, .12), (.14, .62), (.2, .66), (.04, .88)], 7, "accent")
    m.rod((-.26, .48, 0), (.26, .48, 0), .08, "metal")
    return m


def kiosk(name, seed):
    """A pillar of posters under a pointed cap."""
    m = Mesh(name, seed)
    m.turned([(.55, -.7), (.55, .3)], 8, "leaf_dark")
    for y, first, second in ((.3, "machine", "white"), (1.05, "sign", "flower_2")):
        m.turned([(.48, y), (.48, y + .75)], 8, first, second, mix=.5, vary=.9, cap=False)
    m.turned([(.45, 1.8), (.68, 1.85), (.03, 2.35)], 8, "leaf_dark")
    return m


def traffic_light(name, seed):
    m = Mesh(name, seed)
    m.rod((0, -.6, 0), (0, 2, 0), .055, "dark")
    m.box((0, 1.7, 0), (.36, .95, .28), "machine", vary=0)
    for y, slot in ((1.78, "bush_light"), (2.07, "dark"), (2.36, "dark")):
        m.plate(rectangle(0, y, .22, .22), -.15, slot, vary=0)
    return m


def planter(name, seed):
    m = Mesh(name, seed)
    m.box((0, -.6, 0), (1.3, 1, .7), "paving", "white", mix=.4)
    for x, flower in ((-.32, "flower"), (.32, "flower_2")):
        m.blob((x, .55, 0), (.4, .3, .33), "bush_dark", "bush_light", top_slot=flower)
    return m


def parasol(name, seed):
    """A table outside a cafe."""
    m = Mesh(name, seed)
    m.rod((0, -.6, 0), (0, 2, 0), .035, "white", sides=4)
    m.rod((0, .62, 0), (0, .68, 0), .5, "white", sides=8)
    m.turned([(1.05, 1.7), (.02, 2.2)], 8, "accent", "white", mix=.5, vary=3)
    for x in (-.8, .8):
        m.rod((x, -.6, 0), (x, .4, 0), .18, "wood")
    return m
