"""Furnishes a piece: puts props down, builds what follows the road (rails, planks), writes the markers the game reads."""
import math
from dataclasses import dataclass

import numpy as np

from ground import Ground, lamplight, to_grid
from kit import Mesh, noise
from pieces import RACE_LANE

# what throws a baked shadow: radius and height at scale 1
CROWNS = {
    "tree": (1.7, 6.4), "house_a": (3.2, 5), "house_b": (3, 5), "hut": (2.4, 3), "chapel": (2.8, 4), "mill": (2.6, 3), "shrine": (1.6, 3),
    "round_tower": (1.9, 5), "gatehouse": (2.3, 3), "summit_shrine": (1.4, 2), "crag_a": (1.6, 4), "crag_b": (1.4, 3),
    "rock": (.9, .8), "boulder": (1.0, .9), "bush": (.7, .8), "hay": (.9, 1.2), "cow_a": (.9, 1), "cow_b": (.9, 1), "sign_board": (1.1, 2),
    "curio": (.7, 1), "log_pile": (1.4, 1), "ridge_tent": (1.3, 1),
}
# nearest place for a tree beside the road's edge, by mountain shape
TREE_LINE = {"cliff": 4.6, "wall": 6.0, "bank": 3.4, "meadow": 5, "slope": 3.4, "terraces": 6, "quarry": 24, "lake": 2.6}
# What is long and low follows the slope along the road; everything else stands upright.
LEANING = {
    "rock", "boulder", "pebbles", "bush", "fern", "log_pile", "bench", "picnic_table", "flag_line", "garland", "vine_row", "spectators",
    "cow_a", "cow_b", "sheep", "goat", "digger", "tent", "ridge_tent", "mushrooms", "curio",
}
PLOT_WIDTH = 6
PAVEMENT_WIDTH = 1.6
RAIL_SIDE = .95         # metres from the road's edge

# marks beside the road: share of the piece's length, metres from the road's edge
BESIDE_ROAD = {"pickup": (.22, .85), "feature": (.42, 1.0), "drop": (.80, .85)}


@dataclass
class Placed:
    """A place for a role or a model. Angles are radians."""
    role: str
    x: float
    y: float
    z: float
    yaw: float = 0
    scale: float = 1
    lean: float = 0
    over_ground: float | None = None       # for what stands on the ground, not on a step, a rope or the water


class Layout:
    def __init__(self, piece):
        self.piece = piece
        self.ground = Ground(piece)
        self.line = self.ground.line
        self.random = np.random.default_rng(piece.seed)
        self.structure = Mesh("structure", piece.seed)
        self.props, self.taken, self.lamps, self.roofs, self.plots = [], [], [], [], []
        for share, side in BESIDE_ROAD.values():                    # where cargo and signs will stand
            self.keep_free(piece.length * share, piece.half_width + side, 1.8)

    # ------------------------------------------------ tools for scenes
    def height(self, x, side):
        """Ground height; `side` counts from the middle of the road, positive = mountain."""
        return float(self.ground.height(x, side + self.line.offset(x)))

    def at(self, x, side, up=0.0):
        """A point on the ground, or above it."""
        return np.array([x, self.height(x, side) + up, side + float(self.line.offset(x))])

    def put(self, role, x, side, yaw=0.0, scale=1.0, up=0.0, room=1.0, y=None):
        """Stands a prop on the ground, or at the height y, and keeps others `room` metres away."""
        lean = 0
        if role in LEANING and y is None:
            reach = 2.5 if role in ("flag_line", "garland", "vine_row", "spectators") else .8
            lean = math.atan2(self.height(x + reach, side) - self.height(x - reach, side), 2 * reach)
            lean = np.clip(lean, -.5, .6) * (.4 if role == "curio" else 1)
        over_ground = None
        if y is None:                                               # sunk so far that its downhill side touches too
            over_ground = up + min(0, self.height(x, side - .25 * scale) - self.height(x, side))
            y = self.height(x, side) + over_ground
        self.props.append(Placed(role, x, y, side + float(self.line.offset(x)), yaw, scale, lean, over_ground))
        self.keep_free(x, side, room)

    def lay(self, role, x, side, turn=0.0, up=0.0):
        """Lays a prop along the road, at the road's own height."""
        self.props.append(Placed(role, *self.line.point(x, side, up), self.line.heading(x) + turn, 1, self.line.slope(x)))

    def light(self, x, side, up):
        self.lamps.append(self.at(x, side, up))

    def near_stream(self, x, margin):
        return self.piece.stream and abs(x - self.piece.stream.x) < self.piece.stream.width / 2 + margin

    def keep_free(self, x, side, room):
        self.taken.append((x, side + float(self.line.offset(x)), room))

    def free(self, x, side, room):
        z = side + float(self.line.offset(x))
        return all((x - a) ** 2 + (z - b) ** 2 > ((room + r) / 2) ** 2 for a, b, r in self.taken)

    # ------------------------------------------------ plants and stones
    def scatter(self):
        p, r, half = self.piece, self.random, self.piece.half_width
        near = half + TREE_LINE[p.hill]

        def attempt(kind, count, sides, room, scale, steepest=1.0, sink=.15, patchy=0.0, low_only=False, yaws=(0, math.tau)):
            """Tries to place `count` of a kind for every 60 m, in one of the strips `sides`."""
            placed, count = 0, count * p.length / 60
            for _ in range(int(count * 7) + 1):
                if placed >= count:
                    return
                x, (a, b) = r.uniform(.5, p.length - .5), sides[r.integers(len(sides))]
                side = r.uniform(a, b)
                if patchy and noise(x, side, 11, p.seed + 9) < patchy:
                    continue
                z = side + float(self.line.offset(x))
                if self.ground.steepness(x, z) > steepest + max(0, math.tan(math.radians(p.slope)) - .2) or not self.free(x, side, room):
                    continue
                y, size = self.height(x, side), r.uniform(*scale)
                if self.ground.level_of_water is not None and side > 0 and y < self.ground.level_of_water + .25:
                    continue
                if abs(side) < half + .7 and (self.near_stream(x, 6) or any(a - 1 < x < b + 1 for _, a, b in p.areas)):
                    continue
                if p.stream and abs(x - float(self.ground.bend(side - half if side > 0 else side + half))) < p.stream.width / 2 + .7:
                    continue
                # nothing may stand between the camera and the car
                if low_only and y + 7.5 * size > self.line.height(x) - .3:
                    continue
                self.put(kind, x, side, r.uniform(*yaws), size, -sink, room)
                placed += 1

        far = 66
        if p.hill in ("cliff", "wall", "terraces"):
            attempt("curio", 4, [(half + .6, half + .8)], 3, (.75, .85), .8, .02, yaws=(.1, .3))
        attempt("curio", 6, [(half + 1, half + 1.3), (half + 1.8, half + 3.6), (half + 2, half + 4)], 3, (.9, 1.1), .35, .02, yaws=(.2, .9))
        attempt("tree", 34 * p.trees, [(near, near + 8)], 2.5, (.5, .9), 1.3, .2, .38)
        attempt("tree", 56 * p.trees, [(near + 5, 34), (near + 8, far)], 3.4, (.75, 1.15), 1.4, .2, .36)
        attempt("tree", 30 * min(p.trees, 1.2), [(-half - 46, -half - 9)], 3.8, (.7, 1.1), 1.4, .2, .3, low_only=True)
        attempt("boulder", 11 * p.rocks, [(near - 1, near + 22), (-half - 20, -half - 4)], 2.4, (.7, 1.8), 1.3, .25)
        attempt("rock", 9 * p.rocks, [(half + 1, half + 2), (near - 1, near + 10), (-half - 5, -half - 1.5)], 1.1, (.25, .6), 2, .08)
        attempt("bush", 34 * p.bushes, [(near - 1.5, near + 12), (near, near + 26), (-half - 8, -half - 2.2)], 1.3, (.6, 1.35), 1.6, .1)
        attempt("bush", 26 * p.bushes, [(half + 1.7, half + 4.5), (-half - 3.6, -half - 1.9)], 1.3, (.5, 1), 1, .08, .35)
        attempt("fern", 22 * p.bushes, [(half + .9, half + 1.7), (near - 1.5, near + 8)], .8, (.7, 1.3), 2.5, .04)
        attempt("pebbles", 26, [(-half + .1, -half + 1.1), (half - 1.1, half + .6), (-.3, .3)], .5, (.6, 1.3), 3, .02)
        attempt("tuft", 130, [(half + .5, half + 1.5), (near - 1.6, near + 6), (-half - 3.4, -half - .5)], .4, (.8, 1.6), 3, .03)
        attempt("tuft", 100, [(half + 1.5, near + 8)], .5, (1, 2), 3, .03)
        attempt("flower", 70 * p.flowers, [(half + 1, half + 6), (near, near + 9), (-half - 3, -half - .8)], .5, (.9, 1.6), 1.3, .03, .4)

    # ------------------------------------------------ what only a city fills
    def building_plots(self):
        """A row of houses along the street where the scene leaves room, more up the mountain. What is scattered there gives way."""
        half, length = self.piece.half_width, self.piece.length
        scene = [spot for spot in self.taken if spot[1] - float(self.line.offset(spot[0])) > half + 1.5]

        def claim(role, x, side, y):
            z = side + float(self.line.offset(x))
            if self.piece.hill == "lake" and side < 30 and 16 < x < length - 16:
                return
            if self.near_stream(x, 7) or any(abs(x - a) < PLOT_WIDTH - .2 and abs(z - b) < 7 for a, b in self.plots):
                return
            if not any(abs(x - a) < 2.7 + room / 2 and abs(z - b) < 2.3 + room / 2 for a, b, room in scene):
                self.plots.append((x, z))
                self.props.append(Placed(role, x, y, z, self.line.heading(x)))

        for k, x in enumerate(np.arange(PLOT_WIDTH / 2, length - 2, PLOT_WIDTH)):
            rises = [self.height(at, half + 2.2) - float(self.line.height(at)) for at in (x - 2.5, x, x + 2.5)]
            if k % 5 != 4 and max(rises) < .8 and self.height(x, half + 7) > self.line.height(x) - 1:
                claim("building", x, half + 4.3, float(self.line.height(x + 1)))
        for _ in range(160):
            x, side = self.random.uniform(4, length - 4), self.random.uniform(half + 7.5, 38)
            if self.ground.level_of_water is None or self.height(x, side) > self.ground.level_of_water + .5:
                claim("building" if side < 24 else "tower", x, side, self.height(x, side))

    def street(self):
        half = self.piece.half_width
        count = math.ceil(self.piece.length / 1.6)
        for x in (np.arange(count) + .5) * self.piece.length / count:
            if any(a - 1 < x < b + 1 for kind, a, b in self.piece.areas if kind != "snow"):
                continue
            self.lay("pavement", x, half - .05)
            self.lay("pavement", x, .05 - half, math.pi)
        for x in np.arange(2, self.piece.length, 4):
            if not any(a - 1 < x < b + 1 for _, a, b in self.piece.areas):
                self.lay("crossing" if x == 6 and self.piece.seed % 2 else "lane_dash", x, 0)

    def lanterns(self):
        """Street lamps, and garlands between them where an environment has a feast."""
        side = self.piece.half_width + 1.25
        for x in np.arange(7, self.piece.length - 6, 15.5):
            z = side + float(self.line.offset(x))
            if all(math.hypot(x - a, z - b) > min(room, 3.6) / 2 + .3 for a, b, room in self.taken) and not self.near_stream(x, 5):
                self.put("lamp", x, side, 0, 1, -.05, .8)
                self.light(x, side - .6, 2.3)
        for x in np.arange(14.7, self.piece.length - 8, 31):
            if all(self.free(x + step, side, 1) for step in (-3, 0, 3)) and not self.near_stream(x, 8):
                self.put("garland", x, side, self.line.heading(x), room=0)

    # ------------------------------------------------ the road's own surface
    def gravel(self):
        """Flat stones in the road: without them the eye can't tell how fast the car goes."""
        half, r = self.piece.half_width, self.random
        for _ in range(int(self.piece.length * 4.5)):
            x, side, size = r.uniform(.4, self.piece.length - .4), r.uniform(.3 - half, half - .3), .04 + .13 * r.uniform() ** 3
            if any(a - 1 < x < b + 1 for _, a, b in self.piece.areas):
                continue
            turns = r.uniform(0, math.tau) + np.arange(5) * math.tau / 5
            rim = [self.line.point(x + 1.4 * size * math.cos(a), side + size * math.sin(a), .016) for a in turns]
            self.structure.patch(rim, "road", ("road_track", "road_edge")[r.integers(2)], mix=.75, vary=.25)

    # ------------------------------------------------ rails on the valley side
    def rail(self):
        kind, side, m = self.piece.rail, -self.piece.half_width - RAIL_SIDE, self.structure
        xs = np.arange(0, self.piece.length + .01, 2.0)

        def at(x, up, out=0.0):
            return self.line.point(x, side - out, up)
        if kind == "posts":
            for x in np.arange(5, self.piece.length, 10):
                self.put("post", float(x), side, 0, 1, 0, .5)
        if kind in ("steel", "wood"):
            for x in np.linspace(.1, self.piece.length - .1, int(self.piece.length / 3) + 1):
                p = at(x, 0, .06)
                m.box(p - (0, .4, 0), (.14, 1.3 if kind == "wood" else 1.15, .14), "wood_dark" if kind == "wood" else "stone", vary=.2)
        for a, b in zip(xs, xs[1:]):
            if kind == "steel":
                for up in (.52, .7):
                    m.beam(at(a, up), at(b, up), .09, "metal", "white", height=.14, mix=.2, vary=.1)
            elif kind == "wood":
                for up in (.42, .78):
                    m.beam(at(a, up), at(b, up), .07, "wood", height=.17, vary=.3)
            elif kind == "stone":
                for start in (a, a + 1):
                    m.beam(at(start + .02, .05), at(start + .98, .05), .36, "stone", "rock_dark", height=.6, mix=.2, vary=.2)
                m.beam(at(a + .03, .4), at(b - .03, .4), .48, "stone", "rock_light", height=.12, mix=.55, vary=.2)
            elif kind == "tyres":
                m.beam(at(a + .05, .32), at(b - .05, .32), .42, "accent" if int(a) % 4 else "white", height=.62, vary=0)

    def pillar(self):
        """Stands on the joint, where the rail of the piece before ends and this one's begins."""
        self.put("pillar", 0, -self.piece.half_width - RAIL_SIDE, y=0)

    # ------------------------------------------------ what the game reads
    def markers(self):
        p, line = self.piece, self.line
        half, length = p.half_width, p.length

        def point(x, side=0.0, up=0.0):
            return [round(float(v), 4) for v in line.point(x, side, up)]

        def spline(side):
            xs = np.linspace(0, length, int(round(length / 4)) + 1)
            offsets = line.offset(xs)
            offsets[[1, -2]] = 0                                    # straight out of one joint and into the next: no kink
            return [[float(to_grid(x)), float(to_grid(line.height(x))), round(float(z) + side, 4)] for x, z in zip(xs, offsets)]

        lane = RACE_LANE if p.race else 0.0
        limit = 1.2 if p.race else 2.5
        narrow = [(a, b) for kind, a, b in p.areas if kind == "wood"]
        widths = [[0, -limit, limit]]
        for a, b in narrow:
            widths += [[a, -min(limit, 2.0), min(limit, 2.0)], [b, -min(limit, 2.0), min(limit, 2.0)]]
        widths.append([length, -limit, limit])
        marks = {
            "reward": point(length * .62),
            **{name: point(length * share, half + side) for name, (share, side) in BESIDE_ROAD.items()},
            "finish": point(length - 14),
        }
        if p.key == "RP.HillEnd":
            marks["car_parked"] = point(length - 18)       # where the next car waits
            marks["car_stops"] = point(length - 44)        # the hill ends here
        return {
            "key": p.key, "title": p.title, "length": length, "rise": line.rise, "slope": p.slope,
            "average_slope": round(math.degrees(math.atan(line.rise / length)), 1),
            "start": [0, 0, 0], "end": [length, line.rise, 0], "half_width": half,
            # the driver's right lane is the player's
            "spline": spline(-lane), "opponent_spline": spline(lane) if p.race else None,
            "widths": widths, "marks": marks,
            "areas": [{"kind": kind, "from": a, "to": b, "mesh": f"area_{kind}_{k}"} for k, (kind, a, b) in enumerate(p.areas)],
        }

    def area_meshes(self):
        """Thin sheets on the road: what a wheel must touch to be on planks, mud, water or snow."""
        sheets, half = [], self.piece.half_width
        for k, (kind, a, b) in enumerate(self.piece.areas):
            sheet = Mesh(f"area_{kind}_{k}", k)
            xs = np.linspace(a, b, int((b - a) / 2) + 1)
            points = [self.line.point(x, s, .02) for x in xs for s in (-half, half)]
            sheet.add(points, [(2 * i, 2 * i + 1, 2 * i + 3, 2 * i + 2) for i in range(len(xs) - 1)], "road", vary=0)
            sheets.append(sheet)
        return sheets

    def area_looks(self):
        """Mud, snow and water, as heaps and puddles with ragged edges."""
        half, r = self.piece.half_width, self.random
        for kind, a, b in self.piece.areas:
            if kind == "water":
                self.ford(a, b)
            elif kind in ("mud", "snow"):
                first, second = ("mud", "road_track") if kind == "mud" else ("foam", "white")
                for x in np.arange(a + 1, b, 1.5):
                    for side in (-2.1, -.7, .7, 2.1):
                        self.heap(x + r.uniform(-.4, .4), side + r.uniform(-.3, .3), r.uniform(1, 1.4), r.uniform(.05, .09), first, second)
                for _ in range(26):
                    self.heap(r.uniform(a - 2, b + 2), r.uniform(-half, half), r.uniform(.12, .4), .05, first, second)
                for k in range(6 if kind == "mud" else 0):
                    self.heap(a + 2 + k * 2, r.uniform(-1.8, 1.8), r.uniform(.25, .7), .01, "water", "mud", up=.095)

    def heap(self, x, side, radius, height, first, second, up=0.0):
        """A low, lumpy dome on the road."""
        turns, m = np.arange(10) * math.tau / 10, self.structure
        reach = radius * self.random.uniform(.8, 1.15, 10)
        rings = [[self.line.point(x + 1.3 * share * r * math.cos(a), side + share * r * math.sin(a), up + rise) for a,
                  r in zip(turns, reach)]
                 for share, rise in ((1, 0), (.75, height))]
        flanks = [(k, (k + 1) % 10, 10 + (k + 1) % 10, 10 + k) for k in range(10)]
        m.add(rings[0] + rings[1], flanks + [range(10, 20)], first, second, mix=.25, vary=.12, openness=[.6] * 10 + [.75] * 10,
              outward_from=self.line.point(x, side, -5))

    def ford(self, a, b):
        """Level water in the road's dip, lapping up both ramps."""
        middle, half = (a + b) / 2, self.piece.half_width
        y = float(self.line.height(middle)) + .2
        sheet = [(x, y - drop, side + float(self.line.offset(x))) for x in np.linspace(a, b, 7)
                 for side, drop in ((-half - 3.4, 1.6), (-half - 1.6, 0), (1, 0), (half + 4, 0))]
        cells = [(4 * i + j, 4 * i + j + 1, 4 * i + j + 5, 4 * i + j + 4) for i in range(6) for j in range(3)]
        self.structure.add(sheet, cells, "water", "foam", mix=.12, vary=.1)
        for side in np.arange(-half, half + .1, .55):
            for shore in (-2.5, 2.3):
                self.heap(middle + shore + self.random.uniform(-.25, .25), side, self.random.uniform(.3, .55), .03, "foam", "water", up=.02)

    def brook(self):
        """Water in the bed of the piece's stream, white where it falls."""
        s = self.piece.stream
        if not s:
            return
        g, half = self.ground, self.piece.half_width
        for sign, reach in ((1, 34), (-1, 40)):
            beside = np.concatenate([np.arange(0 if s.crossing != "pipe" else .6, 3, .7), np.arange(3, 4.8, .22), np.arange(4.8, 9, .6),
                                     np.arange(9, 10.6, .25), np.arange(10.6, reach, 2.6)])
            rows = []
            for a in beside:
                x, y = g.bend(sign * a), g.bed(sign * a + .5 * (sign > 0 and s.fall > 0)) + (.35 if s.depth > .6 else .3)
                wide = s.width * (.42 if s.crossing != "bridge" else .3) * self.random.uniform(.85, 1.1)
                z = sign * (half + a) + float(self.line.offset(x))
                rows.append([(x + wide * k, y + .06 * abs(k), z) for k in (-1, -.4, .15, .6, 1)])
            for r, q, a, c in zip(rows, rows[1:], beside, beside[1:]):
                steep = abs(q[0][1] - r[0][1]) / (c - a)
                for k in range(4):                                  # strands: white ones where it falls
                    quad = np.array([r[k], r[k + 1], q[k + 1], q[k]])
                    self.structure.add(quad, [(0, 1, 2, 3)], "water", "foam", mix=min(.9, .06 + steep * (.25 + .3 * (k % 2))), vary=.12,
                                       outward_from=quad.mean(axis=0) - (0, 1, -sign * .6))
        if s.crossing == "bridge":
            x, y = s.x, g.bed(0) + .3
            self.structure.add([(x - 2.5, y, -half), (x + 2.5, y, -half), (x + 2.5, y, half), (x - 2.5, y, half)], [(0, 3, 2, 1)],
                               "water", "foam", mix=.15)
        if s.fall:                                                  # spray and wet stones at the foot
            for k in range(6):
                self.put("rock", s.x + self.random.uniform(-2.6, 2.6), half + self.random.uniform(1.5, 2.6), k,
                         self.random.uniform(.4, .9), -.1, .6)

    def shades(self):
        return [(p.x, p.y, p.z, *(size * p.scale for size in CROWNS[p.role])) for p in self.props if p.role in CROWNS]

    def settle(self, ground):
        """Props are placed by a grid of heights, which rounds every ledge off. This drops them on the triangles that are drawn."""
        corners = np.concatenate(ground.corners)
        low, high = corners.min(axis=1), corners.max(axis=1)
        for p in self.props:
            if p.over_ground is None:
                continue
            p.x, p.z = round(p.x, 2), round(p.z, 2)
            near = corners[(low[:, 0] <= p.x) & (p.x <= high[:, 0]) & (low[:, 2] <= p.z) & (p.z <= high[:, 2])]
            rays = near - (p.x, 0, p.z)
            weights = np.cross(np.roll(rays, -1, axis=1), np.roll(rays, -2, axis=1))[:, :, 1]
            under = (weights >= 0).all(axis=1) & (weights.sum(axis=1) > 0)
            if under.any():
                p.y = ((weights * near[:, :, 1]).sum(axis=1)[under] / weights.sum(axis=1)[under]).max() + p.over_ground

    def light_structure(self):
        for corners, normals, light in zip(self.structure.corners, self.structure.normals, self.structure.light):
            light[:, :, 2] = lamplight(corners, normals, self.lamps)

    def prop_rows(self):
        """The lines of KEY.props.csv."""
        yield "Role,X,Y,Z,Yaw,Scale,Lean,Lamplight,OnPlot"
        for p in self.props:
            distances = [math.dist(lamp, (p.x, p.y + 1.5, p.z)) for lamp in self.lamps]
            lit = min(.8, sum(7 / (6 + d * d) for d in distances if d < 12))
            on_plot = p.role not in ("building", "tower") and any(abs(p.x - x) < 3.2 and abs(p.z - z) < 2.7 for x, z in self.plots)
            on_plot |= p.role in ("tuft", "flower") and abs(p.z - float(self.line.offset(p.x))) < self.piece.half_width + PAVEMENT_WIDTH
            numbers = (p.x, p.y, p.z, round(math.degrees(p.yaw), 1), p.scale, round(math.degrees(p.lean), 1), lit, on_plot)
            yield ",".join([p.role] + [f"{round(float(value), 2) + 0:g}" for value in numbers])
