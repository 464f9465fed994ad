"""A small renderer: triangles in, a picture with an ink outline out."""
from typing import NamedTuple

import numpy as np
from PIL import Image
from scipy import ndimage

INK = (0x24, 0x1D, 0x45)
OVERSAMPLING = 3

# What a triangle's corner knows, and after rasterising a pixel.
POSITION, NORMAL, OPEN_SKY, PLACE, PRINT = np.s_[..., 0:3], np.s_[..., 3:6], np.s_[..., 6:7], np.s_[..., 7:9], np.s_[..., 9]
COLOUR, MIRROR, GLOSS, GLOW, RUSTS = np.s_[..., 10:13], np.s_[..., 13:14], np.s_[..., 14:15], np.s_[..., 15:16], np.s_[..., 16:17]

# Linear colours.
SUNLIGHT = np.array([1.45, 1.26, .98])
LIGHT_FROM_BELOW, MORE_FROM_ABOVE = np.array([.30, .25, .20]), np.array([.10, .27, .58])
HORIZON, LESS_AT_ZENITH, MIRRORED_GROUND = np.array([1.05, 1.08, 1.1]), np.array([.85, .66, .25]), np.array([.16, .24, .36])
RUST = np.array([.32, .08, .02])


class Surface(NamedTuple):
    colour: str         # hexadecimal
    mirror: float
    gloss: float
    glow: float = 0
    rusts: bool = False

    def values(self):
        return [channel / 255 for channel in bytes.fromhex(self.colour)] + [self.mirror, self.gloss, self.glow, self.rusts]


class Shot(NamedTuple):
    around: float       # degrees round the car; 0 is ahead
    up: float           # degrees above it
    size: tuple         # the most pixels, across and down
    outline: int        # pixels


def render(pieces, surfaces, shot, wear=None, prints=()):
    """`pieces`: (material, triangles). `wear`: how rusty the car is at the picture's left and right end, as Material.Rust counts it.

    `prints`: the pictures that some triangles carry, see Model.prints.
    """
    corners = []
    for material, triangles in pieces:
        surface = surfaces[material].values()
        corners.append(np.concatenate([triangles, np.broadcast_to(surface, (len(triangles), 3, len(surface)))], -1))
    view = _view_of(shot)
    margin = (shot.outline + 1) * OVERSAMPLING
    pixels, covered = _rasterise(np.concatenate(corners), view, *(side * OVERSAMPLING - 2 * margin for side in shot.size))
    colours = np.pad(_shade(pixels, view, wear, prints) * 255, ((margin, margin), (margin, margin), (0, 0)))
    covered = np.pad(covered, margin)
    colours[~covered] = INK
    alpha = (ndimage.distance_transform_edt(~covered) <= shot.outline * OVERSAMPLING) * 255
    return Image.fromarray(np.dstack([colours, alpha]).astype("u1")).reduce(OVERSAMPLING)


def _view_of(shot):
    """Three directions: to the picture's right, to its top, to the eye."""
    around, up = np.radians([shot.around, shot.up])
    eye = np.array([np.sin(around) * np.cos(up), np.sin(up), -np.cos(around) * np.cos(up)])
    right = _unit(np.cross((0, 1, 0), eye))
    return np.array([right, np.cross(eye, right), eye])


def _rasterise(corners, view, width, height):
    """For each pixel the nearest triangle's blended corner values, and whether there is one."""
    seen = corners[POSITION] @ view.T
    low, high = seen.min((0, 1)), seen.max((0, 1))
    scale = min(width / (high[0] - low[0]), height / (high[1] - low[1]))
    xs, ys = (seen[..., 0] - low[0]) * scale, (high[1] - seen[..., 1]) * scale
    size = (int(ys.max()) + 1, int(xs.max()) + 1)
    depth, values = np.full(size, -np.inf), np.zeros((*size, corners.shape[2]))
    for (x0, x1, x2), (y0, y1, y2), z, corner in zip(xs, ys, seen[..., 2], corners):
        area = (x1 - x0) * (y2 - y0) - (x2 - x0) * (y1 - y0)
        if area > -1e-6:        # it looks away
            continue
        box = np.s_[int(min(y0, y1, y2)):int(max(y0, y1, y2)) + 1, int(min(x0, x1, x2)):int(max(x0, x1, x2)) + 1]
        y, x = np.mgrid[box] + 0.5
        b, c = ((x - x0) * (y2 - y0) - (x2 - x0) * (y - y0)) / area, ((x1 - x0) * (y - y0) - (x - x0) * (y1 - y0)) / area
        weights = np.stack([1 - b - c, b, c], -1)
        near = weights @ z
        wins = (weights.min(-1) >= -1e-6) & (near > depth[box])
        depth[box][wins], values[box][wins] = near[wins], weights[wins] @ corner
    return values, np.isfinite(depth)


def _shade(pixels, view, wear, prints):
    """The game's light on a car, with the sun over the viewer's shoulder."""
    normal, open_sky = _unit(pixels[NORMAL]), pixels[OPEN_SKY] * .8 + .2
    colour, mirror, gloss = _printed(pixels, prints)**2, pixels[MIRROR], pixels[GLOSS]
    if wear:
        colour, rust = _rusted(pixels, colour, wear)
        gloss = gloss * (1 - rust)
    right, _, eye = view
    sun = _unit(eye * .6 - right * .35 + (0, .75, 0))

    ambient = LIGHT_FROM_BELOW + MORE_FROM_ABOVE * (normal[..., 1:2] * .5 + .5)
    lit = colour * (ambient * open_sky + SUNLIGHT * np.maximum(normal @ sun, 0)[..., None] * _smooth_step(.25, .6, open_sky))

    facing = np.maximum(normal @ eye, 0)[..., None]
    reflected = 2 * facing * normal - eye
    sky = HORIZON - LESS_AT_ZENITH * _smooth_step(.05, .85, reflected[..., 1:2])
    mirrored = MIRRORED_GROUND + (sky - MIRRORED_GROUND) * _smooth_step(-.15, .25, reflected[..., 1:2])
    lit += (mirrored * open_sky - lit) * np.clip(mirror + (1 - mirror) * (1 - facing)**5 * gloss, 0, 1)

    highlight = SUNLIGHT * gloss * np.maximum(reflected @ sun, 0)[..., None]**(8 + 120 * gloss)
    lit += highlight + colour * pixels[GLOW]
    return np.sqrt(np.clip(lit * (1 + lit * .2) / (1 + lit * .5), 0, 1))


def _printed(pixels, prints):
    """The colours, with the prints laid over them."""
    colour = pixels[COLOUR].copy()
    for number, picture in enumerate(prints):
        here = np.rint(pixels[PRINT]) == number + 1
        size = np.array(picture.shape[1::-1])
        x, y = np.moveaxis((pixels[PLACE][here] % 1 * size).astype(int) % size, -1, 0)
        drawn = picture[y, x]
        colour[here] += (drawn[:, :3] - colour[here]) * drawn[:, 3:]
    return colour


def _rusted(pixels, colour, wear):
    """The colours with rust on them, and where it is: from 0 to 1. The sums are those of paint.frag, so the rust sits where it does there."""
    rust = np.linspace(*wear, colour.shape[1])[:, None] * (pixels[RUSTS] > .5)
    height = pixels[POSITION][..., 1:2]
    place = pixels[POSITION] * (1, 1, -1)
    askew = place @ np.array([[.80, .36, -.48], [-.60, .48, -.64], [0, .80, .60]])
    coarse, fine = _noise(askew * 4.5), _noise(askew[..., [1, 2, 0]] * 17)
    decay = coarse * .62 + fine * .38 + (1 - pixels[OPEN_SKY]) * .35 + np.maximum(0, .55 - height) * .35 - (1.08 - rust * .42)
    where = _smooth_step(0, .06, decay) * np.clip(rust * 8, 0, 1)
    faded = colour + ((colour @ (.3, .6, .1))[..., None] - colour) * rust * .16
    old = 1 - .6 * np.clip(decay * 3.5 + fine - .6, 0, 1)
    return faded + (RUST * old - faded) * where, where


def _noise(at):
    cell = np.floor(at)
    within = (at - cell)**2 * (3 - 2 * (at - cell))
    seed = cell @ (.1131, .3719, .5773)

    def corner(x, y, z):
        value = (seed + .1131 * x + .3719 * y + .5773 * z) % 1
        return value * (value * 61.7 + 17.3) % 1

    def edge(y, z):
        return corner(0, y, z) + (corner(1, y, z) - corner(0, y, z)) * within[..., 0]

    def face(z):
        return edge(0, z) + (edge(1, z) - edge(0, z)) * within[..., 1]

    return (face(0) + (face(1) - face(0)) * within[..., 2])[..., None]


def _unit(vectors):
    return vectors / np.maximum(np.linalg.norm(vectors, axis=-1, keepdims=True), 1e-9)


def _smooth_step(low, high, value):
    t = np.clip((value - low) / (high - low), 0, 1)
    return t * t * (3 - 2 * t)
