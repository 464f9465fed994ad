#!/usr/bin/python3
"""Builds the garage: /usr/bin/python3 tools/garage/build.py [--out FOLDER]

room.glb.gz   the room with all that stands in it, a cover for a car, and a plane
billboard.png the strip that runs over the billboard; its ends meet

Meshes and colour slots are those of the road (tools/roads). The room's middle is the origin, and the car stands there with its front
towards -x. The camera goes round it at up to 8.4 m: nothing may stand nearer than that. Light is baked into the
corners: what furniture hides from the lamp, and what a corner sees of the room.
"""
import argparse
import math
import sys
from pathlib import Path

import numpy as np

ROOT = Path(__file__).resolve().parents[2]
sys.path.insert(0, str(ROOT / "tools/roads"))

from billboard import draw_billboard                            # noqa: E402
from furniture import cover, furnish, plane                          # noqa: E402
from glb import write_glb                                       # noqa: E402
from kit import Mesh, smooth, unit                              # noqa: E402
from slots import SLOT                                          # noqa: E402

HALF, HEIGHT, TILES = 10.4, 6.4, 18                             # of the room, in metres; tiles from wall to wall
TILE = 2 * HALF / TILES
TO_SUN = unit(np.array([-0.60, 0.70, -0.36]))                   # where the game's one sun stands
RAYS, REACH = 56, 2.2


class Room(Mesh):
    """Remembers every upright box, so that it can shade the others."""

    def __init__(self, name):
        super().__init__(name, seed=5)
        self.solids = []

    def box(self, centre, size, slot, slot_2=None, yaw=0.0, top=(1, 1), **more):
        super().box(centre, size, slot, slot_2, yaw, top, **more)
        if min(size) > .1 and not yaw:
            x, y, z = centre
            self.solids.append(((x - size[0] / 2, y, z - size[2] / 2), (x + size[0] / 2, y + size[1], z + size[2] / 2)))

    def turned(self, profile, sides, slot, slot_2=None, centre=(0, 0, 0), **more):
        super().turned(profile, sides, slot, slot_2, centre=centre, **more)
        radius, height = max(r for r, _ in profile) * .85, profile[-1][1]
        if radius > .15:
            x, y, z = centre
            self.solids.append(((x - radius, y + profile[0][1], z - radius), (x + radius, y + height, z + radius)))

    def quads(self, points, across, slot, slot_2, mix, normal):
        """A grid of corners, `across` of them in a row, as flat faces."""
        points = np.asarray(points, float)
        rows, faces = len(points) // across, []
        for j in range(rows - 1):
            for i in range(across - 1):
                k = j * across + i
                faces.append((k, k + 1, k + across + 1, k + across))
        self.add(points, faces, slot, slot_2, mix=mix, vary=0, outward_from=points.mean(axis=0) - np.asarray(normal, float))


def floor(room):
    """Tiles of two tones with open joints, and a bay painted round the car. Lying stone is the one slot that the game draws no grain on."""
    room.patch([(-HALF, -.015, -HALF), (HALF, -.015, -HALF), (HALF, -.015, HALF), (-HALF, -.015, HALF)], "stone", "dark", mix=.2, vary=0)
    steps = np.linspace(.012, TILE - .012, 3)
    for i in range(-TILES // 2, TILES // 2):
        for k in range(-TILES // 2, TILES // 2):
            points = [(i * TILE + x, 0, k * TILE + z) for z in steps for x in steps]
            room.quads(points, 3, "stone", "plaster_4", (.1, .62)[(i + k) & 1] + .12 * room.random.uniform(-1, 1), (0, 1, 0))
    for z in (-1.75, 1.75):
        for x in np.arange(-3.6, 3.6, .9):
            room.patch([(x, .006, z - .06), (x + .9, .006, z - .06), (x + .9, .006, z + .06), (x, .006, z + .06)], "sign", vary=0)
    for x in np.arange(-1.75, 1.75, .7):
        room.patch([(3.54, .006, x), (3.66, .006, x), (3.66, .006, x + .7), (3.54, .006, x + .7)], "sign", vary=0)


def walls(room):
    """Painted dark up to the hip, with a yellow line. They are seen from inside only."""
    heights = [(0, .55, "plaster_2"), (.55, 1.1, "plaster_2"), (1.1, 1.24, "sign"), (1.24, 2.6, "plaster"), (2.6, 4.4, "plaster"),
               (4.4, HEIGHT, "plaster")]
    for turn in range(4):
        inwards = np.array([math.cos(turn * math.pi / 2), 0, math.sin(turn * math.pi / 2)]).round()
        along = np.array([-inwards[2], 0, inwards[0]])
        for low, high, slot in heights:
            points = [-inwards * HALF + along * s + (0, y, 0) for y in (low, high) for s in np.linspace(-HALF, HALF, 17)]
            room.quads(points, 17, slot, "dark", .0, inwards)
        for s in (-HALF, -HALF / 3, HALF / 3, HALF):                                       # pillars
            x, _, z = -inwards * (HALF - .12) + along * s
            if z < -HALF + 1 and -1 < x < 6:                                                # the rolling door is there
                continue
            room.box((x, 0, z), (.34, HEIGHT, .34), "plaster_2", "dark", mix=.15, vary=0)
    step = np.linspace(-HALF, HALF, 9)
    room.quads([(x, HEIGHT, z) for z in step for x in step], 9, "plaster_2", "dark", .35, (0, -1, 0))


def bake(room):
    """Gives every corner its openness, and the share of the lamp's light that reaches it."""
    corners = np.concatenate(room.corners)
    normals = np.concatenate(room.normals)
    middle = corners.mean(axis=1, keepdims=True)
    places = (corners + (middle - corners) * .04 + normals * .012).reshape(-1, 3)
    normals = normals.reshape(-1, 3)
    keys = np.round(np.column_stack([places * 200, normals * 20])).astype(np.int64)
    _, first, back = np.unique(keys, axis=0, return_index=True, return_inverse=True)
    places, normals = places[first], normals[first]

    edges = [((-HALF - 1, -1, -HALF - 1), (HALF + 1, -.01, HALF + 1))]
    edges += [((-HALF - 1, 0, -HALF - 1), (HALF + 1, HEIGHT, -HALF)), ((-HALF - 1, 0, HALF), (HALF + 1, HEIGHT, HALF + 1)),
              ((-HALF - 1, 0, -HALF), (-HALF, HEIGHT, HALF)), ((HALF, 0, -HALF), (HALF + 1, HEIGHT, HALF))]
    solids = [box for box in room.solids if box[1][1] - box[0][1] < HEIGHT - .1]

    def hidden(ways, boxes):
        met = np.zeros(len(places), bool)
        with np.errstate(divide="ignore", invalid="ignore"):
            for low, high in boxes:
                one, two = (np.array(low) - places) / ways, (np.array(high) - places) / ways
                enter, leave = np.minimum(one, two).max(1), np.maximum(one, two).min(1)
                met |= (enter < leave) & (leave > .002) & (enter < 1)
        return met

    side = unit(np.cross(normals, np.where(np.abs(normals[:, 1:2]) > .9, (1.0, 0, 0), (0, 1.0, 0))))
    other = np.cross(normals, side)
    free = np.zeros(len(places))
    for k in range(RAYS):
        high = math.sqrt((k + .5) / RAYS)
        flat, turn = math.sqrt(1 - high * high), k * 2.399963
        ways = normals * high + side * (flat * math.cos(turn)) + other * (flat * math.sin(turn))
        free += ~hidden(ways * REACH, edges + solids)
    far = np.hypot(places[:, 0], places[:, 2])
    below_the_lamps = [box for box in solids if box[0][1] < 4.8]
    lit = ~hidden(np.tile(TO_SUN * 30, (len(places), 1)), below_the_lamps) * (1 - .85 * smooth(3, 9.5, far))
    light = np.column_stack([free / RAYS, lit, np.zeros(len(places))])[back].reshape(-1, 3, 3)

    start = 0
    for k, part in enumerate(room.corners):
        room.light[k] = light[start:start + len(part)]
        start += len(part)


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--out", type=Path, default=ROOT / "content/models/garage")
    out = parser.parse_args().out
    out.mkdir(parents=True, exist_ok=True)
    room = Room("room")
    floor(room)
    walls(room)
    furnish(room, HALF)
    bake(room)
    cloth = Mesh("cover", seed=2)
    cover(cloth)
    aeroplane = Mesh("plane", seed=3)
    plane(aeroplane)
    write_glb(out / "room.glb.gz", [room, cloth, aeroplane])
    draw_billboard(out / "billboard.png", ROOT / "content/fonts/Rubik-Black.ttf")
    print(room.triangles, "triangles in the room,", cloth.triangles, "in the cover;", len(SLOT), "slots")


if __name__ == "__main__":
    main()
