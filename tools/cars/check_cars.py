"""Tests the built cars: every node the game looks for is there, and no set of parts is too heavy.

python3 check_cars.py FOLDER
"""
import json
import os
import struct
import sys

from materials import MATERIALS

MOST_TRIANGLES = 12000
MARKERS = ("centre_of_mass", "look_at_point", "roof_load_point", "earn_point_left_start", "earn_point_left_end",
           "earn_point_right_start", "earn_point_right_end")


def read_scene(path):
    """The JSON chunk of a .glb."""
    with open(path, "rb") as file:
        file.seek(12)
        length, _ = struct.unpack("<II", file.read(8))
        return json.loads(file.read(length))


def heaviest_set(facts):
    """The triangles of the car when every slot holds its most detailed style."""
    count = facts["triangles"]
    total = count["body"] + count["tyre"] * len(facts["wheels"])
    for slot, styles in facts["slots"].items():
        heaviest = max(count["parts"][f"{slot}:{style}"] for style in styles)
        total += heaviest * {"rim": len(facts["wheels"]), "exhaust": 2, "plate": 2}.get(slot, 1)
    return total


def problems_of(folder, name):
    scene = read_scene(os.path.join(folder, name + ".glb"))
    with open(os.path.join(folder, name + ".json")) as file:
        facts = json.load(file)
    nodes = {node["name"] for node in scene["nodes"]}
    wanted = {"body", *MARKERS}
    for wheel in facts["wheels"]:
        wanted |= {f"wheel_{wheel['name']}", f"tyre_{wheel['name']}", f"brake_{wheel['name']}",
                   f"wheel_{wheel['name']}.rim_point"}
    for slot, styles in facts["slots"].items():
        wanted |= {f"{slot}:{style}" for style in styles}
    for style in facts["slots"]["rear_bumper"]:
        wanted.add(f"rear_bumper:{style}.plate_point")
        if not any(node.startswith(f"rear_bumper:{style}.exhaust_point") for node in nodes):
            yield f"rear_bumper:{style} has no exhaust point"
    for missing in sorted(wanted - nodes):
        yield f"no node {missing}"
    for mesh in scene["meshes"]:
        if not mesh["primitives"]:
            yield f"{mesh['name']} has no triangles: its place in car_table.py lies inside the body"
    for material in scene["materials"]:
        if material["name"] not in MATERIALS:
            yield f"unknown material {material['name']}"
    total = heaviest_set(facts)
    print(f"{name:10} {facts['name']:10} heaviest set {total:6} triangles, {len(nodes)} nodes, "
          f"{os.path.getsize(os.path.join(folder, name + '.glb')) / 1e6:.1f} MB")
    if total > MOST_TRIANGLES:
        yield f"{total} triangles, allowed are {MOST_TRIANGLES}"


if __name__ == "__main__":
    folder = sys.argv[1]
    names = sorted(file[:-4] for file in os.listdir(folder) if file.endswith(".glb"))
    found = [f"{name}: {problem}" for name in names for problem in problems_of(folder, name)]
    print("\n".join(found) or f"{len(names)} cars are complete")
    sys.exit(bool(found))
