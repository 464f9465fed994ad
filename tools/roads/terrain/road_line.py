"""Where the road runs and what the wheels touch. The game's balance is tuned on this."""
import math

import numpy as np

from kit import lerp, smooth
from pieces import JOINT_SLOPE

JOINT = math.tan(math.radians(JOINT_SLOPE))
GRID = 1 / 256          # joint coordinates are multiples of this: sums stay exact, so neighbours' vertices are bit-equal


def to_grid(value):
    return np.round(np.asarray(value, float) / GRID) * GRID


class RoadLine:
    """Middle of the road: height and sideways offset at every x; goes on straight beyond both ends."""

    def __init__(self, piece):
        self.length = piece.length
        self.x = np.linspace(0, piece.length, int(piece.length * 16) + 1)
        even, ramp = 4.0, 18.0                                    # metres with the joint's slope, metres where the change ends
        inside = smooth(even, ramp, self.x) * smooth(even, ramp, piece.length - self.x)
        steepness = lerp(JOINT, math.tan(math.radians(piece.slope)), inside)
        step = self.x[1]
        heights = np.concatenate([[0], np.cumsum((steepness[1:] + steepness[:-1]) / 2 * step)])
        self.rise = float(to_grid(heights[-1]))
        heights += (self.rise - heights[-1]) * smooth(even, piece.length - even, self.x)
        if piece.stream and piece.stream.crossing == "ford":
            heights -= .45 * np.exp(-((self.x - piece.stream.x) / 3.2) ** 2)
        t = self.x / piece.length
        swell = 64 * (t * (1 - t)) ** 3                           # 1 in the middle, flat at both ends
        self.offsets = piece.swing * swell + piece.swing_s * swell * np.sin(2 * np.pi * t) * 1.6
        self.heights = heights

    def height(self, x):
        x = np.asarray(x, float)
        return np.interp(x, self.x, self.heights) + JOINT * (np.minimum(x, 0) + np.maximum(x - self.length, 0))

    def slope(self, x):
        """Radians."""
        return np.arctan(self.height(x + .5) - self.height(x - .5))

    def heading(self, x):
        """The yaw of something that lies along the road."""
        return -np.arctan(self.offset(x + .5) - self.offset(x - .5))

    def offset(self, x):
        return np.interp(x, self.x, self.offsets)

    def point(self, x, side=0.0, up=0.0):
        return np.array([x, float(self.height(x)) + up, float(self.offset(x)) + side])


def collision(line, half):
    """About 430 triangles for 60 m; heights on the middle line equal the look's."""
    length = line.length
    count = int(round(length / 2.5))
    xs = to_grid(np.linspace(0, length, count + 1))
    # from the valley to the mountain: slope, guard wall, road, ditch, cliff
    sides = np.array([-half - 6, -half - .95, -half - .9, -half, -half / 3, half / 3, half, half + 1.5, half + 2.6, half + 6])
    ups = np.array([-3.2, .9, .04, 0, 0, 0, 0, -.08, 2.4, 3.6])
    points = np.stack([np.repeat(xs, len(sides)),
                       (to_grid(line.height(xs))[:, None] + to_grid(ups)[None]).ravel(),
                       (to_grid(line.offset(xs))[:, None] + to_grid(sides)[None]).ravel()], axis=1)
    n, faces = len(sides), []
    for i in range(count):
        for j in range(n - 1):
            a = i * n + j
            faces += [(a, a + n + 1, a + n), (a, a + 1, a + n + 1)]
    return points, np.array(faces)
