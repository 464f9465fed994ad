"""What the rules of the game read off a piece: its lanes, its marks, and the sheets of special ground."""
import math

import numpy as np

from kit import Mesh
from pieces import RACE_LANE
from terrain.road_line import to_grid

# marks beside the road: share of the piece's length, metres from the road's edge
BESIDE_ROAD = {"pickup": (.22, .85), "feature": (.42, 1.0), "drop": (.80, .85)}

LOOKOUT_MARGIN = 9      # metres from a joint, where the mountain is closed, to where the camera begins to rise


def describe(piece, line, roofs):
    """A piece's line in pieces.json."""
    half, length = piece.half_width, piece.length

    def point(x, side=0.0, up=0.0):
        return [round(float(v), 4) for v in line.point(x, side, up)]

    def spline(side):
        xs = np.linspace(0, length, int(round(length / 4)) + 1)
        offsets = line.offset(xs)
        offsets[[1, -2]] = 0                                    # straight out of one joint and into the next: no kink
        return [[float(to_grid(x)), float(to_grid(line.height(x))), round(float(z) + side, 4)] for x, z in zip(xs, offsets)]

    lane = RACE_LANE if piece.race else 0.0
    limit = 1.2 if piece.race else 2.5
    narrow = min(limit, 2.0)
    on_planks = [[x, -narrow, narrow] for kind, *ends in piece.areas if kind == "wood" for x in ends]
    widths = [[0, -limit, limit], *on_planks, [length, -limit, limit]]
    marks = {
        "reward": point(length * .62),
        **{name: point(length * share, half + side) for name, (share, side) in BESIDE_ROAD.items()},
        "finish": point(length - 14),
    }
    if piece.line:
        name, x = piece.line
        marks[name] = point(x)
    if piece.scene[:1] and piece.scene[0][0] == "car_park":
        marks["finish"] = point(length - 24)           # from here the car rolls out to the hill's last metres
        marks["car_parked"] = point(length + 1)        # where the next car waits, at the foot of its own hill
    return {
        "key": piece.key, "title": piece.title, "length": length, "rise": line.rise, "slope": piece.slope,
        "average_slope": round(math.degrees(math.atan(line.rise / length)), 1),
        "start": [0, 0, 0], "end": [length, line.rise, 0], "half_width": half,
        # the driver's right lane is the player's
        "spline": spline(-lane), "opponent_spline": spline(lane) if piece.race else None,
        "widths": widths, "marks": marks, "roofs": [[start, end] for start, end, *_ in roofs],
        "lookout": [LOOKOUT_MARGIN, length - LOOKOUT_MARGIN] if piece.hill == "brink" else None,
        "areas": [{"kind": kind, "from": start, "to": end, "mesh": f"area_{kind}_{k}"} for k, (kind, start, end) in enumerate(piece.areas)],
    }


def area_meshes(piece, line):
    """Thin sheets on the road: what a wheel must touch to be on planks, mud, water or snow."""
    sheets, half = [], piece.half_width
    for k, (kind, start, end) in enumerate(piece.areas):
        sheet = Mesh(f"area_{kind}_{k}", k)
        xs = np.linspace(start, end, int((end - start) / 2) + 1)
        points = [line.point(x, side, .02) for x in xs for side in (-half, half)]
        sheet.add(points, [(2 * i, 2 * i + 1, 2 * i + 3, 2 * i + 2) for i in range(len(xs) - 1)], "road", vary=0)
        sheets.append(sheet)
    return sheets
