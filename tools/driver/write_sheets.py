"""Writes the sheets of the items and of the poses:  python3 write_sheets.py CONTENT"""
import csv
import sys
from pathlib import Path

import numpy as np
from scipy.spatial.transform import Rotation

from item_table import ITEMS, NAMED, PERKS, SLOTS, TIERS
from skeleton import JOINTS, POSES

MOST_PERKS, MOST_NEEDS = 3, 6
TO_GAME = np.array([[0, -1, 0], [0, 0, 1], [1, 0, 0]])      # from the scripts' axes


def data_row(item):
    row = dict(ItemType=SLOTS[item.slot][0], ItemKey=item.key, ItemTier=item.tier, EventType=item.event, ItemName=item.name,
               ItemDescription="")
    tier = TIERS.index(item.tier)
    perks = [(name, percentages[tier], seconds) for name, percentages, seconds in map(PERKS.get, item.perks)]
    for number, (name, percentage, seconds) in enumerate(padded(perks, MOST_PERKS, ("None", 0, 0)), 1):
        row |= {f"StaticAttribute{number}": name, f"StaticAttributePercentage{number}": percentage,
                f"StaticAttributeDuration{number}": seconds}
    needs = padded([NAMED[name].key for name in item.needs], MOST_NEEDS, "None")
    return row | {f"NeededItem{number}": key for number, key in enumerate(needs, 1)}


def look_row(item):
    ears = (item.ears or "None") if item.slot == "hats" else ""
    return dict(ItemKey=item.key, Model=f"models/driver/{item.slot}.glb", Node=item.key, Icon=f"items/{item.key}",
                BodyPartsToHide=" ".join(item.hides), Ears=ears)


def pose_row(pose, joint):
    """In the game's angles, as Rotation.Euler takes them."""
    turn = Rotation.from_euler("xyz", POSES[pose].get(joint, JOINTS[joint].rest), degrees=True).as_matrix()
    z, x, y = Rotation.from_matrix(TO_GAME @ turn @ TO_GAME.T).as_euler("zxy", degrees=True).round(1) + 0
    return dict(Pose=pose, Joint=joint, X=f"{x:g}", Y=f"{y:g}", Z=f"{z:g}")


def padded(values, length, filler):
    return values + [filler] * (length - len(values))


def write(path, rows):
    path.parent.mkdir(parents=True, exist_ok=True)
    with open(path, "w", newline="") as file:
        writer = csv.DictWriter(file, rows[0], lineterminator="\n")
        writer.writeheader()
        writer.writerows(rows)


if __name__ == "__main__":
    sheets = Path(sys.argv[1]) / "sheets"
    write(sheets / "ItemData.csv", [data_row(item) for item in ITEMS])
    write(sheets / "ItemLooks.csv", [look_row(item) for item in ITEMS])
    write(sheets / "DriverPoses.csv", [pose_row(pose, joint) for pose in POSES for joint in JOINTS])
