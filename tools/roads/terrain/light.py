"""Light that is baked into the corners of the ground."""
import math

import numpy as np

from kit import GOLDEN_TURN, lerp, outwards, smooth, unit

SUN = unit(np.array([-.60, .70, -.36]))     # towards it; the same as Atmosphere.SunDirection in the game
SKY_RAYS = 28


def bake(ground, normals, shadows, lamps, roofs):
    """For every point of the ground: openness to the sky, sunlight, lamplight."""
    points = ground.points
    lifted = points + normals * .25
    openness, sun = open_sky(ground, lifted, normals), sunlight(ground, lifted)
    for x, y, z, radius, height in shadows:                         # a crown is a ball on a stalk as far as its shadow goes
        to_crown = np.array([x, y + height * .45, z]) - points
        along = to_crown @ SUN
        miss = np.linalg.norm(to_crown - along[..., None] * SUN, axis=2)
        sun *= 1 - .8 * np.where(along > -radius, 1 - smooth(radius * .55, radius * 1.25, miss), 0)
        from_foot = np.hypot(points[..., 0] - x, points[..., 2] - z)
        openness *= 1 - .38 * (1 - smooth(.2, radius * 1.15, from_foot)) * (np.abs(points[..., 1] - y) < 2)

    own = ground.own[:, None]                                       # equal light at the joints
    openness = lerp(openness[[0, -1]].mean(axis=0) * .5 + .5, openness, np.minimum(own * 2, 1))
    sun = lerp(1, sun, np.minimum(own * 3, 1))
    for start, end, right, left in roofs:
        under = smooth(start - .5, start + 1.5, points[..., 0]) * smooth(end + .5, end - 1.5, points[..., 0])
        under *= (ground.across > right - 1) * (ground.across < left)
        openness, sun = openness * (1 - .5 * under), sun * (1 - .85 * under * smooth(right - 1, right + 3, ground.across))
    return np.stack([openness, sun, lamplight(points, normals, lamps)], axis=2)


def depth_in(ground, points):
    return ground.height(points[..., 0], points[..., 2]) - points[..., 1]


def open_sky(ground, points, normals):
    seen, weights = [], []
    for k in range(SKY_RAYS):
        up = math.sqrt((k + .5) / SKY_RAYS)
        ray = outwards(k * GOLDEN_TURN, math.sqrt(1 - up * up), up * .9 + .05)
        hits = [np.where(depth_in(ground, points + ray * reach) > .05, reach / 11, 1) for reach in (.6, 1.3, 2.4, 4.2, 7)]
        seen.append(np.min(hits, axis=0))
        weights.append(np.maximum(normals @ ray, 1e-6))
    return np.average(seen, axis=0, weights=weights)


def sunlight(ground, points):
    reaches = np.concatenate([np.arange(.5, 8, .7), np.arange(8, 40, 2.5)])
    return np.min([1 - smooth(0, .5, depth_in(ground, points + SUN * reach)) for reach in reaches], axis=0)


def lamplight(points, normals, lamps):
    """How much of the lamps' light each point gets at night, 0 to 1."""
    total = np.zeros(points.shape[:-1])
    for lamp in lamps:
        to = np.asarray(lamp) - points
        distance = np.linalg.norm(to, axis=-1)
        total += np.clip((to * normals).sum(axis=-1) / distance + .25, 0, 1) * 9 / (4 + distance ** 2) * smooth(8, 4, distance)
    return np.clip(total, 0, 1)
