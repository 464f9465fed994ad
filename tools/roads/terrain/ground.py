"""The land round the road, as a grid of points.

At every column (x) stands one cross-section, whose rows run from the valley over the road up the mountain. At both ends of a piece it
is the same for all pieces: that is why they fit.
"""
import math

import numpy as np

from kit import Mesh, lerp, noise, smooth, unit
from . import sections
from .light import bake
from .paint import Paint
from .road_line import JOINT, RoadLine, to_grid
from .sections import FACE_TOP, JOINT_SHAPE

COLUMNS_APART = 1.0     # metres along the road; twice that far from it
BLEND = 9.0             # metres in which the joint's cross-section turns into the piece's own
ROAD_ROWS = [-2.9, -2.3, -1.7, -1.15, -.95, -.62, -.3, 0, .3, .62, .95, 1.15, 1.7, 2.3, 2.9]
SHALLOW = .5            # metres that a brook's bed lies at least below the hill that it comes down
RACE_ROWS = [-4.3, -3.5, -2.98, -2.2, -1.42, 1.42, 2.2, 2.98, 3.5, 4.3]


class Ground:
    """`points[column, row]`; `across` is their distance from the road's middle. `beyond_left` and `beyond_right` count a row from the
    road's edge towards the mountain and the valley. `own` is 0 for a column at a joint and 1 inside."""

    def __init__(self, piece):
        self.piece, self.line = piece, RoadLine(piece)
        self.x = np.linspace(0, piece.length, 2 * round(piece.length / COLUMNS_APART / 2) + 1)
        if piece.stream:
            self.x = self._denser(self.x, piece.stream)
        self.own = self._inside(BLEND)[:, 0]

        across, height, own_hill = self._loft()
        self._roughen(across, height)
        x, y = self._staggered(across), self._base(across, own_hill) + height
        if piece.stream:
            column = np.argmin(np.abs(self.x - piece.stream.x))
            self.banks = np.abs(across[column]) - piece.half_width, y[column], across[column] > 0
            y = self._carve(x, y, across)
        self.across = across
        self.points = np.stack([x, y, across + self.line.offset(self.x)[:, None]], axis=2)
        self.points[[0, -1]] = to_grid(self.points[[0, -1]])
        self._rasterise()

    # ------------------------------------------------ shaping
    def _inside(self, reach):
        return smooth(0, reach, self.x[:, None]) * smooth(0, reach, self.piece.length - self.x[:, None])

    def _loft(self):
        """For every point: how far across, how high over the road, and how much of the piece's own hill it has."""
        piece, own_shape = self.piece, sections.hill(self.piece.hill)
        slower = 3 if piece.hill == "brink" else 14                              # far from the road; but a view should open soon
        own_hill = self._inside(BLEND + slower * smooth(5, 22, own_shape[:, 0]))
        is_head = (self.x > piece.length / 2)[:, None, None]
        joint = np.where(is_head, sections.hill(piece.head), sections.hill(piece.foot))
        hill = lerp(joint, own_shape, own_hill[:, :, None])
        valley = lerp(sections.valley(JOINT_SHAPE), sections.valley(piece.valley), self.own[:, None, None])[:, ::-1]
        road = np.tile(RACE_ROWS if piece.race else ROAD_ROWS, (len(self.x), 1))
        across = np.hstack([-piece.half_width - valley[..., 0], road, piece.half_width + hill[..., 0]])
        rows, first_hill_row = np.arange(across.shape[1]), valley.shape[1] + road.shape[1]
        self.beyond_left, self.beyond_right = rows - first_hill_row, valley.shape[1] - 1 - rows
        return across, np.hstack([valley[..., 1], 0 * road, hill[..., 1]]), np.pad(own_hill, ((0, 0), (first_hill_row, 0)))

    def _base(self, across, own_hill):
        """The height that the cross-sections stand on."""
        base = self.line.height(self.x)[:, None]
        # The steeper the road, the lower the mountain beside it: else the picture is one green wall.
        tilt = max(0, math.tan(math.radians(self.piece.slope)) - JOINT) * .8
        return base - tilt * np.clip(across - 7, 0, 30) * own_hill

    def _staggered(self, across):
        """The x of every point. Off the road the columns are shaken, so that no grid shows."""
        x = np.tile(self.x[:, None], (1, across.shape[1]))
        shift = (noise(x * 3.1, across * 2.3, 1, self.piece.seed) - .5) * (self.x[1] * .8)
        return x + shift * self.own[:, None] * np.clip(np.maximum(self.beyond_left, self.beyond_right - 2) - 2, 0, 1)

    @staticmethod
    def _denser(x, stream):
        """More columns where the brook's banks stand."""
        banks = (-.6, 0, .6, 1.2, 1.9, 2.7) + ((3.3, 3.9, 4.5, 5.1, 5.7) if stream.crossing == "bridge" else ())
        extra = [stream.x + side * (stream.width / 2 + d) for side in (-1, 1) for d in banks]
        x = sorted([v for v in x if v in (x[0], x[-1]) or min(abs(v - e) for e in extra) > .35] + extra)
        if len(x) % 2 == 0:                                       # far cells take two columns
            x.insert(2, (x[1] + x[2]) / 2)
        return np.array(x)

    def _roughen(self, across, height):
        """Bays, blocks of rock and hummocks: no two metres of a cliff alike, and nothing at the joints."""
        x, own, seed, left = self.x[:, None], self.own[:, None], self.piece.seed, self.beyond_left[None]
        face = (left >= 3) & (left <= FACE_TOP)
        rugged = own * {"cliff": 1, "wall": 1.25, "quarry": .5, "terraces": .08}.get(self.piece.hill, .12)
        bay = (noise(x, 0, 9, seed) - .5) * 2.4 + (noise(x, 0, 3.5, seed + 1) - .5) * .9
        self.block, jut = self._blocks(x, (left - 1) // 4)
        across += (left >= 3) * (np.maximum(bay, -.5) * np.clip((FACE_TOP + 9 - left) / 9, 0, 1) + face * jut) * rugged
        sag = (noise(x, left // 4 * 3.3, 5, seed + 3) - .5) * 1.1 + (noise(x, left * 1.7, 1.3, seed + 12) - .5) * .3
        height += face * sag * rugged * np.clip((left - 2) / 5, 0, 1)

        hummock = (noise(x, across, 11, seed + 4) - .5) * 3.4 + (noise(x, across, 4.5, seed + 5) - .5) * 1.3
        calm = .25 if self.piece.hill in ("brink", "terraces", "quarry") else 1
        height += hummock * own * calm * np.clip((left - FACE_TOP) / 6, 0, 1)
        lumps = noise(x, across, 2.4, seed + 8) - .5
        height += (hummock * np.clip((self.beyond_right - 7) / 6, 0, 1) + lumps * np.clip((self.beyond_right - 5) / 4, 0, 1)) * own

    def _blocks(self, x, level):
        """Rock breaks into blocks: each juts out or sits back as a whole, with a sharp edge to the next."""
        seed = self.piece.seed
        width = 1.7 + 1.5 * noise(level * 5.3, 0, 1, seed + 20)
        number = np.floor(x / width + 7.3 * noise(level * 3.1, 2, 1, seed + 21) + .35 * noise(x, level, 1.2, seed + 22))
        return number * 13 + level * 7, (noise(number * 3.7, level * 2.9, 1, seed + 23) - .45) * 1.25

    def bed(self, beside):
        """Height of the brook's bed, so many metres from the road's edge; negative is towards the valley."""
        stream = self.piece.stream
        climb = np.maximum(beside, 0) * .16 + stream.fall * smooth(stream.fall_at, stream.fall_at + 1.2, beside)
        bed = float(self.line.height(stream.x)) - stream.depth + climb + np.minimum(beside, 0) * .75
        across, height, is_hill = self.banks
        in_meadow = np.interp(beside, across[is_hill], height[is_hill]) - SHALLOW
        return np.where(np.asarray(beside) > 0, np.minimum(bed, in_meadow), bed)

    def bend(self, beside):
        """The x of the brook's middle there."""
        across = beside + np.sign(beside) * self.piece.half_width
        return self.piece.stream.x + (noise(across, 0, 14, 3) - .5) * 5 * smooth(2, 14, np.abs(beside))

    def _carve(self, x, y, across):
        """Cut the brook's bed: it comes down the mountain, crosses the road and falls into the valley."""
        stream = self.piece.stream
        beside = np.maximum(np.abs(across) - self.piece.half_width, 0)
        wall = 5.5 if stream.crossing == "bridge" else 1.8
        bend = self.bend(np.sign(across) * beside)
        inside = 1 - smooth(stream.width / 2, stream.width / 2 + wall, np.abs(x - bend) + (noise(across, x * 0, 2.2, 31) - .5) * 1.3)
        if stream.crossing == "bridge":                                # ledges in the gorge's walls
            steps = inside * 4 + (noise(across, x, 5, 32) - .5) * .5
            inside = np.clip((np.floor(steps) + smooth(.55, 1, steps - np.floor(steps))) / 4, 0, 1)
        up = self.bed(np.sign(across) * beside)
        off_road = (np.maximum(self.beyond_left, self.beyond_right - 2) > 1)[None] | (stream.crossing == "bridge")
        return np.where(off_road, lerp(y, np.minimum(y, up), inside), y)

    # ------------------------------------------------ asking for heights
    def _rasterise(self):
        """A height every half metre, for shadows and for putting things down."""
        self.cell, self.x0, self.z0 = .5, -12.0, -76.0
        xs = np.arange(self.x0, self.piece.length + 12, self.cell)
        zs = np.arange(self.z0, 76.0, self.cell)
        columns = np.array([np.interp(zs, np.maximum.accumulate(p[:, 2]), p[:, 1]) for p in self.points])
        where = np.clip(np.interp(xs, self.x, np.arange(len(self.x))), 0, len(self.x) - 1.001)
        i = where.astype(int)
        raster = lerp(columns[i], columns[i + 1], (where - i)[:, None])
        self.raster = raster + (JOINT * (np.minimum(xs, 0) + np.maximum(xs - self.piece.length, 0)))[:, None]

    def height(self, x, z):
        u = np.clip((np.asarray(x, float) - self.x0) / self.cell, 0, self.raster.shape[0] - 1.001)
        v = np.clip((np.asarray(z, float) - self.z0) / self.cell, 0, self.raster.shape[1] - 1.001)
        i, j = u.astype(int), v.astype(int)
        f, g, r = u - i, v - j, self.raster
        return lerp(lerp(r[i, j], r[i + 1, j], f), lerp(r[i, j + 1], r[i + 1, j + 1], f), g)

    def steepness(self, x, z):
        return math.hypot(float(self.height(x + .7, z) - self.height(x - .7, z)),
                          float(self.height(x, z + .7) - self.height(x, z - .7))) / 1.4

    # ------------------------------------------------ the mesh
    def mesh(self, shadows, lamps, roofs):
        near = (self.beyond_left[:-1] < FACE_TOP + 6) & (self.beyond_right[1:] < 10)
        self._close_seams(self.points, near)
        normals = unit(np.cross(np.gradient(self.points, axis=1), np.gradient(self.points, axis=0)))
        light = bake(self, normals, shadows, lamps, roofs)
        mesh = Mesh("ground", self.piece.seed)
        for rows, stride in ((np.flatnonzero(near), 1), (np.flatnonzero(~near), 2)):
            i, j = np.meshgrid(np.arange(0, len(self.x) - 1, stride), rows, indexing="ij")
            self._add_cells(mesh, i.ravel(), j.ravel(), stride, normals, light)
        return mesh

    @staticmethod
    def _close_seams(points, near):
        """Where fine and coarse cells meet, the fine row's odd points must lie on the coarse edge."""
        for j in range(1, len(near)):
            if near[j] != near[j - 1]:
                points[1:-1:2, j] = (points[0:-2:2, j] + points[2::2, j]) / 2

    def _add_cells(self, mesh, i, j, stride, normals, light):
        """Two triangles for each cell (column i, row j), their diagonals alternating like a chequerboard. A cell is rock or
        grass as a whole, or splinters of rock would lie in the meadow."""
        p, n = self.points, i + stride
        flip = (i // stride + j) % 2 == 0
        whole = unit(np.cross(p[n, j + 1] - p[i, j], p[n, j] - p[i, j + 1]))
        a, b, c, d = (i, j), (n, j), (n, j + 1), (i, j + 1)
        around = unit(sum(normals[q] for q in (a, b, c, d)))

        def corner(which, other):
            return np.where(flip, which[0], other[0]), np.where(flip, which[1], other[1])
        for corners in ((a, corner(c, d), b), (corner(a, b), d, c)):
            at = np.stack([p[q] for q in corners], axis=1)
            size = np.linalg.norm(np.cross(at[:, 1] - at[:, 0], at[:, 2] - at[:, 0]), axis=1)
            keep = size > 1e-4
            at, lights = at[keep], np.stack([light[q] for q in corners], axis=1)[keep]
            soft = np.stack([normals[q] for q in corners], axis=1)[keep]
            flat = unit(np.cross(at[:, 1] - at[:, 0], at[:, 2] - at[:, 0]))
            paint = Paint(self, at, whole[keep], around[keep], i[keep], j[keep])
            mesh.add_triangles(at, paint.slots, paint.mix, lights, unit(lerp(flat[:, None], soft, paint.softness[:, None, None])))
