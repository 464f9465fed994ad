"""Builds the road: /usr/bin/python3 tools/roads/build.py [--out FOLDER] [KEY ...]

pieces.json      what the rules read off every piece: length, splines, lane widths, marks, special ground
KEY.glb.gz       ground (in parts that are culled one by one), structure, collision, sheets of special ground
KEY.props.csv    where the piece's props stand; the environment decides which model a role becomes
props.glb.gz     every prop once, and what stands on the road for the player: milestones, rewards, cargo, signs
backdrop.glb.gz  sky, clouds, stars, the valley and the city in it
slots.json       names of the colour slots, in order
"""
import argparse
import json
import multiprocessing
from pathlib import Path

import numpy as np

import markers
import scenes
from backdrop import build_backdrop
from furnishing import rails, scatter, surface, town
from glb import write_glb
from kit import Mesh
from layout import Site
from pieces import PIECES, WALL_SLOPE
from props import build_library
from slots import SLOTS
from terrain.road_line import collision

PART_LENGTH = 20
GROUND_STRIPS, STRUCTURE_STRIPS = (-8.5, 14), (-2.5,)       # z of the borders between them


def furnish(piece):
    """In the order of their rights: what comes later keeps clear of what is there."""
    site = Site(piece)
    for name, *place in piece.scene:
        scenes.find(name)(site, *place)
    if piece.slope >= WALL_SLOPE:
        scenes.walls.wall_ahead(site)
    town.building_plots(site)
    town.street(site)
    town.lanterns(site)
    surface.gravel(site)
    surface.area_looks(site)
    if piece.stream:
        surface.brook(site)
    rails.rail(site)
    scatter.scatter(site)
    site.light_structure()
    site.take_turns()
    return site


def build_piece(piece, out):
    site = furnish(piece)
    ground = site.ground.mesh(site.shadows(), site.lamps, site.roofs)
    site.settle(ground)
    points, faces = collision(site.line, piece.half_width)
    solid = Mesh("collision")
    solid.add_triangles(points[faces], (0, 0), 0)
    parts = split(ground, piece.length, GROUND_STRIPS) + split(site.structure, piece.length, STRUCTURE_STRIPS)
    parts += [site.water.pick("water", slice(None))] if site.water.triangles else []
    write_glb(out / f"{piece.key}.glb.gz", parts + [solid] + markers.area_meshes(piece, site.line))
    (out / f"{piece.key}.props.csv").write_text("\n".join(site.prop_rows()) + "\n")
    print(f"{piece.key:12} {piece.title:24} {ground.triangles + site.structure.triangles:6} triangles {len(site.places):4} props")
    return markers.describe(piece, site.line, site.roofs)


def split(mesh, length, borders):
    """Short parts, in strips between the z of `borders`, so that what the narrow picture hides isn't drawn."""
    middle = np.concatenate(mesh.corners).mean(axis=1)
    count = max(1, round(length / PART_LENGTH))
    part = np.clip((middle[:, 0] / length * count).astype(int), 0, count - 1) * (len(borders) + 1) + np.digitize(middle[:, 2], borders)
    return [mesh.pick(f"{mesh.name}_{k}", part == k) for k in np.unique(part)]


def write_pieces(path, built):
    """One line a piece. Pieces that weren't built this time keep their line."""
    known = json.loads(path.read_text()) if path.exists() else {}
    known.update({piece["key"]: piece for piece in built})
    lines = [f'"{piece.key}":{json.dumps(known[piece.key], separators=(",", ":"))}' for piece in PIECES if piece.key in known]
    path.write_text("{\n" + ",\n".join(lines) + "\n}\n")


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--out", type=Path, default=Path(__file__).resolve().parents[2] / "content/models/roads")
    parser.add_argument("keys", nargs="*", help="pieces to build, or 'props', or 'backdrop'; everything when none is named")
    options = parser.parse_args()
    out = options.out
    out.mkdir(parents=True, exist_ok=True)

    def wanted(key):
        return not options.keys or key in options.keys

    with multiprocessing.Pool(4) as pool:
        write_pieces(out / "pieces.json", pool.starmap(build_piece, [(piece, out) for piece in PIECES if wanted(piece.key)]))
    if wanted("props"):
        write_glb(out / "props.glb.gz", build_library())
    if wanted("backdrop"):
        write_glb(out / "backdrop.glb.gz", build_backdrop())
    (out / "slots.json").write_text(json.dumps(SLOTS) + "\n")


if __name__ == "__main__":
    main()
