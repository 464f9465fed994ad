"""Small modelling kit: meshes out of numpy arrays.

Axes everywhere: x along the road, y up, z to the driver's left, metres.
With these numbers the plain formula cross(b - a, c - a) points out of a surface.
"""
import math
from contextlib import contextmanager

import numpy as np

from slots import SLOT

GOLDEN_TURN = 2.4       # radians; things that follow one another at this angle never line up
STILL, TURNS, RIDES, FLUTTERS, HOPS, GLIDES = range(6)   # how a corner moves by itself, as content/shaders/scenery.vert does it
GLIDE = 4               # what glides goes so many times as far as its arm reaches
ARM_STEP = 1 / 32       # metres; what turns has its corners on this grid round the hub, or it would bend as it goes round
BOX_FACES = [(0, 1, 2, 3), (4, 5, 6, 7), (0, 1, 5, 4), (1, 2, 6, 5), (2, 3, 7, 6), (3, 0, 4, 7)]


# ---------------------------------------------------------------- numbers

def smooth(low, high, value):
    """0 below low, 1 above high, an S curve between."""
    t = np.clip((np.asarray(value, float) - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)


def lerp(a, b, t):
    return a + (b - a) * t


def noise(x, y, cell, seed=0):
    """Smooth value noise, 0..1, one bump every `cell` metres."""
    u, v = np.asarray(x, float) / cell, np.asarray(y, float) / cell
    i, j = np.floor(u).astype(np.int64), np.floor(v).astype(np.int64)
    f, g = u - i, v - j
    f, g = f * f * (3 - 2 * f), g * g * (3 - 2 * g)

    def lattice(a, b):
        h = (a * 374761393 + b * 668265263 + seed * 1442695041) & 0xFFFFFFFF
        h = ((h ^ (h >> 13)) * 1274126177) & 0xFFFFFFFF
        return ((h ^ (h >> 16)) & 0xFFFF) / 65535.0

    return lerp(lerp(lattice(i, j), lattice(i + 1, j), f),
                lerp(lattice(i, j + 1), lattice(i + 1, j + 1), f), g)


def unit(vectors):
    return vectors / np.maximum(np.linalg.norm(vectors, axis=-1, keepdims=True), 1e-9)


# ---------------------------------------------------------------- meshes

FIELDS = ("corners", "slots", "mix", "light", "normals", "motion")


class Mesh:
    """A soup of triangles. Each triangle has two colour slots and a mix between them;
    each corner has an openness (1 = open sky, 0 = hidden), sunlight and lamplight."""

    def __init__(self, name, seed=1, is_far=False):
        self.name = name
        self.is_far = is_far                                        # the plain twin that is shown from afar: round things get fewer sides
        self.random = np.random.default_rng(seed)
        self.shape = np.random.default_rng(seed)                    # for what must come out the same in both twins
        self.corners, self.slots, self.mix, self.light, self.normals, self.motion = [], [], [], [], [], []

    def add_triangles(self, corners, slots, mix, light=None, normals=None, motion=None):
        """corners (n,3,3); slots (n,2); mix (n,) or (n,3); light (n,3,3) = openness, sun, lamp; motion (n,3,4) = arm x and y, way, tempo."""
        corners = np.asarray(corners, float)
        count = len(corners)
        if normals is None:
            flat = unit(np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0]))
            normals = np.repeat(flat[:, None], 3, axis=1)
        if light is None:
            light = np.tile([1.0, 1.0, 0.0], (count, 3, 1))
        self.corners.append(corners)
        self.slots.append(np.broadcast_to(slots, (count, 2)))
        mix = np.asarray(mix, float)
        self.mix.append(np.broadcast_to(mix if mix.ndim == 2 else mix.reshape(-1, 1), (count, 3)))
        self.light.append(np.asarray(light, float))
        self.normals.append(normals)
        self.motion.append(np.zeros((count, 3, 4)) if motion is None else motion)

    def add(self, points, faces, slot, slot_2=None, mix=0.0, vary=0.15, openness=None, outward_from=None):
        """Polygons. `vary` shifts the mix of each face a little, which keeps big shapes lively.
        outward_from: a point inside a convex shape; faces are turned to look away from it."""
        points = np.asarray(points, float)
        slot_2 = slot_2 or slot
        triangles, mixes = [], []
        for face in faces:
            face = list(face)
            if outward_from is not None:
                p = points[face]
                normal = np.cross(p[1] - p[0], p[2] - p[0])
                if len(face) > 3:
                    normal = normal + np.cross(p[2] - p[0], p[3] - p[0])
                if np.dot(normal, p.mean(axis=0) - outward_from) < 0:
                    face.reverse()
            value = np.clip(mix + self.random.uniform(-vary, vary), 0, 1)
            for k in range(1, len(face) - 1):
                triangles.append((face[0], face[k], face[k + 1]))
                mixes.append(value)
        triangles = np.array(triangles)
        light = np.tile([1.0, 1.0, 0.0], (len(triangles), 3, 1))
        if openness is not None:
            light[:, :, 0] = np.asarray(openness, float)[triangles]
        self.add_triangles(points[triangles], (SLOT[slot], SLOT[slot_2]), mixes, light)

    def box(self, centre, size, slot, slot_2=None, yaw=0.0, top=(1, 1), **more):
        """Box standing on `centre` (middle of its base); top = size of the upper face against the lower."""
        x, y, z = size
        corners = np.array([(sx * x / 2 * k[0], h, sz * z / 2 * k[1])
                            for h, k in ((0, (1, 1)), (y, top)) for sx, sz in ((-1, -1), (1, -1), (1, 1), (-1, 1))])
        points = rotate_y(corners, yaw) + np.asarray(centre, float)
        self.add(points, BOX_FACES, slot, slot_2, outward_from=points.mean(axis=0), **more)

    def beam(self, start, end, width, slot, slot_2=None, height=None, **more):
        """Square bar from one point to another."""
        start, end = np.asarray(start, float), np.asarray(end, float)
        along = unit(end - start)
        side = np.cross(along, (0, 1, 0)) if abs(along[1]) < 0.95 else np.array((0.0, 0, 1))
        side = unit(side)
        up = np.cross(side, along)
        a, b = side * width / 2, up * (height or width) / 2
        points = np.array([p + sa * a + sb * b for p in (start, end) for sa, sb in ((-1, -1), (1, -1), (1, 1), (-1, 1))])
        self.add(points, BOX_FACES, slot, slot_2, outward_from=points.mean(axis=0), **more)

    def turned(self, profile, sides, slot, slot_2=None, centre=(0, 0, 0), wobble=0.0, cap=True, **more):
        """Profile [(radius, height), ...] from bottom to top, turned round the upright axis."""
        rings, sides = [], self.sides(sides)
        angle = turns(sides)
        for radius, height in profile:
            r = radius * (1 + wobble * self.random.uniform(-1, 1, sides))
            rings.append(np.stack([r * np.cos(angle), np.full(sides, height), r * np.sin(angle)], axis=1))
        points = np.concatenate(rings) + np.asarray(centre, float)
        inside = np.array([centre[0], points[:, 1].mean(), centre[2]])
        for k in range(len(profile) - 1):
            quads = [(k * sides + i, k * sides + (i + 1) % sides, (k + 1) * sides + (i + 1) % sides, (k + 1) * sides + i)
                     for i in range(sides)]
            middle = np.array([centre[0], lerp(profile[k][1], profile[k + 1][1], 0.5) + centre[1], centre[2]])
            self.add(points, quads, slot, slot_2, outward_from=middle, **more)
        if cap:
            self.add(points, [range((len(profile) - 1) * sides, len(profile) * sides)], slot, slot_2, outward_from=inside, **more)

    def rod(self, start, end, radius, slot, slot_2=None, sides=6, end_slot=None, end_radius=None, ends=True, **more):
        """Round bar from one point to another: logs, legs, barrels; a short one is a wheel or a coin."""
        start, end = np.asarray(start, float), np.asarray(end, float)
        along, sides = unit(end - start), self.sides(sides)
        side = unit(np.cross(along, (0, 1, 0) if abs(along[1]) < 0.95 else (0, 0, 1)))
        ring = [side * math.cos(a) + np.cross(side, along) * math.sin(a) for a in (np.arange(sides) + .5) * math.tau / sides]
        points = [start + r * radius for r in ring] + [end + r * (end_radius or radius) for r in ring]
        middle = (start + end) / 2
        self.add(points, [(i, (i + 1) % sides, sides + (i + 1) % sides, sides + i) for i in range(sides)], slot, slot_2,
                 outward_from=middle, **more)
        if ends:
            self.add(points, [range(sides), range(sides, 2 * sides)], end_slot or slot, None if end_slot else slot_2,
                     outward_from=middle, **more)

    def strut(self, start, end, radius, slot, slot_2=None, **more):
        """The cheapest bar, three sides and no ends: lattices, stalks, thin legs."""
        self.rod(start, end, radius, slot, slot_2, sides=3, ends=False, **more)

    def prism(self, outline, width, slot, slot_2=None, z=0.0, **more):
        """A convex outline [(x, y), ...], drawn out to `width` round z: the body of a machine, seen from its side."""
        count = len(outline)
        points = np.array([(x, y, z + way * width / 2) for way in (-1, 1) for x, y in outline])
        rim = [(k, (k + 1) % count, count + (k + 1) % count, count + k) for k in range(count)]
        self.add(points, rim + [range(count), range(count, 2 * count)], slot, slot_2, outward_from=points.mean(axis=0), **more)

    def sheet(self, points, slot, slot_2=None, **more):
        """A flat polygon that is seen from both sides: cloth, leaves, paint."""
        corners = list(range(len(points)))
        self.add(points, [corners, corners[::-1]], slot, slot_2, **more)

    def patch(self, points, slot, slot_2=None, **more):
        """A flat polygon that looks up."""
        self.add(points, [range(len(points))], slot, slot_2, outward_from=np.mean(points, axis=0) - (0, 1, 0), **more)

    def plate(self, outline, z, slot, slot_2=None, **more):
        """A flat polygon [(x, y), ...] that looks towards -z: a picture on a sign, a window in a wall."""
        points = [(x, y, z) for x, y in outline]
        self.add(points, [range(len(points))], slot, slot_2, outward_from=np.mean(points, axis=0) + (0, 0, 1), **more)

    def blob(self, centre, size, slot, slot_2=None, wobble=0.15, mix_by_height=True, detail=1, top_slot=None, **more):
        """Lumpy ball: bushes, tree crowns. Upper faces get the second colour, the highest ones top_slot."""
        points, faces = icosphere(1 if self.is_far else detail)
        if self.is_far and detail > 1:
            points, wobble = points * 1.1, wobble / 3               # a ball of few corners looks smaller, and soon like a block
        points = points * (1 + wobble * self.random.uniform(-1, 1, (len(points), 1)))
        openness = np.clip(0.72 + 0.36 * points[:, 1], 0.35, 1)
        shaped = points * np.asarray(size, float) + np.asarray(centre, float)
        for face in faces:
            height = points[list(face), 1].mean()
            mix = np.clip(0.5 + 0.55 * height, 0, 1) if mix_by_height else 0.5
            first, second = (slot, slot_2)
            if top_slot and height > .05:
                first, second, mix = slot_2, top_slot, np.clip(height * 1.2, 0, 1)
            self.add(shaped, [face], first, second, mix=mix, openness=openness, outward_from=np.asarray(centre, float), **more)

    def sides(self, near):
        return min(near, max(4, round(near * .6))) if self.is_far else near

    @contextmanager
    def at(self, offset=(0, 0, 0), yaw=0.0, scale=1.0):
        """What is built on the mesh that this yields is scaled, turned, moved and then added."""
        part = Mesh(self.name, self.shape.integers(1 << 30), self.is_far)
        yield part
        self.join(part.moved(offset, yaw, scale))

    # ------------------------------------------------ what moves by itself
    @contextmanager
    def moving(self, way, tempo, arms):
        """What is built on the mesh that this yields moves by itself, tempo² times in a hundred seconds (1 to 15). `arms` gives each
        corner (n,3,3) an arm that goes round: what turns or rides follows the arm's end, the rest its shadow on an axis."""
        part = Mesh(self.name, is_far=self.is_far)
        part.random, part.shape = self.random, self.shape
        yield part
        for corners, motion in zip(part.corners, part.motion):
            motion[..., :2], motion[..., 2:] = arms(corners), (way, tempo)
        self.join(part)

    def turning(self, hub, tempo):
        """A wheel in the plane of x and y."""
        def arms(corners):
            corners[..., :2] = np.round((corners[..., :2] - hub[:2]) / ARM_STEP) * ARM_STEP + hub[:2]
            return corners[..., :2] - hub[:2]
        return self.moving(TURNS, tempo, arms)

    def riding(self, arm, tempo):
        """Hangs from the end of a wheel's spoke, and stays upright."""
        return self.moving(RIDES, tempo, lambda corners: arm[:2])

    def fluttering(self, tempo, reach, length=1.6):
        """Cloth. `reach` gives the metres that a corner (n,3,3) waves to and fro; a wave is `length` metres long."""
        def arms(corners):
            phase = -math.tau * corners[..., 0] / length
            return reach(corners)[..., None] * np.stack([np.cos(phase), np.sin(phase)], axis=-1)
        return self.moving(FLUTTERS, tempo, arms)

    def hopping(self, height, tempo, phase):
        """For joy, when the car comes by."""
        return self.moving(HOPS, tempo, lambda corners: (height * math.cos(phase), height * math.sin(phase)))

    @contextmanager
    def gliding(self, reach, tempo):
        """To and fro along x, up and down the slope on which the model is placed. A speck at each end makes its bounds hold all of its way."""
        with self.moving(GLIDES, tempo, lambda corners: (reach / GLIDE, 0)) as part:
            yield part
        for end in (-reach, reach):
            self.add_triangles([[(end, 0, 0)] * 3], (0, 0), 0)

    # ------------------------------------------------ the whole
    def without_undersides(self, below=1.3):
        """No camera looks up at what is this low, unless it turns."""
        corners, normals, way = (np.concatenate(field) for field in (self.corners, self.normals, self.motion))
        return self.pick(self.name, (normals[:, 0, 1] > -.7) | (corners[:, :, 1].max(axis=1) > below) | (way[:, 0, 2] == TURNS))

    def add_lamplight(self, amount):
        """For what brings its own light, and is lit at night wherever it stands."""
        for light in self.light:
            light[:, :, 2] = amount

    def darken_near_ground(self, height=0.5, amount=0.4):
        """Things look as if they stood on the ground when their foot is a little darker."""
        for corners, light in zip(self.corners, self.light):
            light[:, :, 0] *= 1 - amount * (1 - smooth(0, height, corners[:, :, 1]))

    def moved(self, offset=(0, 0, 0), yaw=0.0, scale=1.0):
        copy = Mesh(self.name)
        for corners, slots, mix, light, normals, motion in zip(self.corners, self.slots, self.mix, self.light, self.normals, self.motion):
            copy.add_triangles(rotate_y(corners * scale, yaw) + np.asarray(offset, float), slots, mix, light, rotate_y(normals, yaw),
                               motion * (scale, scale, 1, 1))
        return copy

    def join(self, other):
        for name in FIELDS:
            getattr(self, name).extend(getattr(other, name))

    def pick(self, name, chosen):
        """A mesh of some of the triangles, in the order in which they are chosen."""
        part = Mesh(name)
        part.add_triangles(*(np.concatenate(getattr(self, name))[chosen] for name in FIELDS))
        return part

    @property
    def triangles(self):
        return sum(len(c) for c in self.corners)


def rotate_y(points, yaw):
    """Positive yaw turns to the driver's right, from +x towards -z: the same as Matrix4x4.CreateRotationY."""
    c, s = math.cos(yaw), math.sin(yaw)
    points = np.asarray(points, float)
    return np.stack([points[..., 0] * c + points[..., 2] * s, points[..., 1], points[..., 2] * c - points[..., 0] * s], axis=-1)


def rectangle(x, y, width, height):
    """Outline of a rectangle that stands on (x, y), the middle of its lower edge."""
    return [(x - width / 2, y), (x + width / 2, y), (x + width / 2, y + height), (x - width / 2, y + height)]


def arch(x, y, width, height):
    """Outline of a doorway with a round top."""
    r = width / 2
    return [(x - r, y), (x + r, y)] + [(x + r * math.cos(a), y + height - r + r * math.sin(a)) for a in np.linspace(0, math.pi, 7)]


def circle(x, y, radius, corners=8):
    return [(x + radius * math.cos(turn), y + radius * math.sin(turn)) for turn in turns(corners)]


def turns(count):
    """So many angles, evenly round a circle."""
    return np.arange(count) * math.tau / count


def outwards(turn, reach=1.0, y=0.0):
    """A point at an angle round the upright axis."""
    return np.array([reach * math.cos(turn), y, reach * math.sin(turn)])


def icosphere(detail):
    g = (1 + 5 ** 0.5) / 2
    points = [(-1, g, 0), (1, g, 0), (-1, -g, 0), (1, -g, 0), (0, -1, g), (0, 1, g), (0, -1, -g), (0, 1, -g),
              (g, 0, -1), (g, 0, 1), (-g, 0, -1), (-g, 0, 1)]
    faces = [(0, 11, 5), (0, 5, 1), (0, 1, 7), (0, 7, 10), (0, 10, 11), (1, 5, 9), (5, 11, 4), (11, 10, 2), (10, 7, 6), (7, 1, 8),
             (3, 9, 4), (3, 4, 2), (3, 2, 6), (3, 6, 8), (3, 8, 9), (4, 9, 5), (2, 4, 11), (6, 2, 10), (8, 6, 7), (9, 8, 1)]
    points = [np.array(p, float) / np.linalg.norm(p) for p in points]
    for _ in range(detail - 1):
        middle, finer = {}, []

        def between(a, b):
            key = (min(a, b), max(a, b))
            if key not in middle:
                p = points[a] + points[b]
                points.append(p / np.linalg.norm(p))
                middle[key] = len(points) - 1
            return middle[key]

        for a, b, c in faces:
            ab, bc, ca = between(a, b), between(b, c), between(c, a)
            finer += [(a, ab, ca), (b, bc, ab), (c, ca, bc), (ab, bc, ca)]
        faces = finer
    return np.array(points), faces
