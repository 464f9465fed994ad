"""Reads a built car and puts it together, as the game does."""
import json
import struct
from pathlib import Path

import numpy as np
from PIL import Image

PRINTS = Path(__file__).resolve().parents[3] / "content/prints"

ACCESSORIES = ("spoiler", "roof_rack", "luggage", "pod_light", "flag")     # slots that may stay empty
HUNG_ON_MARKERS = ("rim", "exhaust", "plate")

# Slot of a print -> the materials that take it.
PRINTED = dict(decal=("paint", "paint_second"), plate=("plate",), flag=("cloth",), tiresponsor=("rubber",))


class Glb:
    """A .glb in glTF's axes: y up, the nose towards -z."""

    def __init__(self, path):
        data = Path(path).read_bytes()
        length = struct.unpack_from("<I", data, 12)[0]
        self.scene, self.binary = json.loads(data[20:20 + length]), data[28 + length:]
        self.nodes = {node["name"]: node for node in self.scene["nodes"]}
        self.prints, self._printed = [], {}

    def array(self, number):
        """The values of an accessor, a row for each."""
        accessor = self.scene["accessors"][number]
        width = dict(SCALAR=1, VEC3=3, VEC4=4)[accessor["type"]]
        kind = {5126: "<f4", 5121: "u1", 5123: "<u2"}[accessor["componentType"]]
        start = self.scene["bufferViews"][accessor["bufferView"]]["byteOffset"]
        return np.frombuffer(self.binary, kind, accessor["count"] * width, start).reshape(-1, width)

    def place(self, name):
        """A node's matrix within its parent."""
        node = self.nodes[name]
        x, y, z, w = node.get("rotation", (0, 0, 0, 1))
        cross = np.array([[0, -z, y], [z, 0, -x], [-y, x, 0]])
        matrix = np.eye(4)
        matrix[:3, :3] = (np.eye(3) + 2 * w * cross + 2 * cross @ cross) * node.get("scale", (1, 1, 1))
        matrix[:3, 3] = node.get("translation", (0, 0, 0))
        return matrix

    def triangles(self, name, place=np.eye(4)):
        """(material, corners) for each material of a node; a corner is position, normal and openness to the sky."""
        for piece in self.scene["meshes"][self.nodes[name]["mesh"]]["primitives"]:
            points, normals, sky = (self.array(piece["attributes"][key]) for key in ("POSITION", "NORMAL", "COLOR_0"))
            corners = np.hstack([points @ place[:3, :3].T + place[:3, 3], normals @ place[:3, :3].T, sky[:, :1] / 255])
            material, faces = self.scene["materials"][piece["material"]]["name"], self.array(piece["indices"]).reshape(-1, 3)
            number, place_on = self._printed.get(material, (0, None))
            if material == "rubber" and not name.startswith("tyre"):
                number = 0
            flat = place_on(points, normals) if number else np.zeros((len(points), 2))
            yield material, np.concatenate([corners[faces], flat[faces], np.full((len(faces), 3, 1), float(number))], -1)


class Model(Glb):
    """A car: a .glb with a .json beside it."""

    def __init__(self, path):
        super().__init__(f"{path}.glb")
        self.car = Path(path).name
        facts = json.loads(Path(f"{path}.json").read_text())
        self.slots, self.box = facts["slots"], facts["box"]

    def print(self, look):
        """Lays the prints of a look on the triangles that are asked for from now on."""
        self.prints, self._printed = [], {}
        for slot, materials in PRINTED.items():
            if slot not in look and slot != "plate" or look.get(slot) == "none":
                continue
            folder = dict(decal="Decal", plate="Plate", flag="Flag", tiresponsor="TireSponsor")[slot]
            name = f"{self.car}_{look.get(slot, 'white')}" if slot == "plate" else look[slot]
            self.prints.append(np.asarray(Image.open(PRINTS / folder / f"{name}.png").convert("RGBA")) / 255)
            for material in materials:
                self._printed[material] = len(self.prints), getattr(self, f"_place_{slot}")

    # How the game lays a print on a mesh (CarPrints.cs), from points and normals to a place in the picture.
    def _place_decal(self, points, normals):
        length, round_ = self.box["front"] - self.box["rear"], self.box["high"] * 0.62 + self.box["halfWidth"]
        along = (self.box["front"] + points[:, 2]) / length
        facing = np.abs(normals).argmax(1)
        return np.stack([np.where(facing == 2, (self.box["front"] - points[:, 0]) / length, along),
                         np.where(facing == 1, np.abs(points[:, 0]), -points[:, 1]) / round_], -1)

    def _place_plate(self, points, normals):
        return np.stack([0.5 - points[:, 0] * np.sign(-normals[:, 2] + 1e-6) / 0.46, 0.5 - points[:, 1] / 0.115], -1)

    def _place_flag(self, points, normals):
        low, high = points.min(0), points.max(0)
        return np.stack([(points[:, 2] - low[2]) / (high[2] - low[2]), (high[1] - points[:, 1]) / (high[1] - low[1])], -1)

    def _place_tiresponsor(self, points, normals):
        radius = np.abs(points[:, 1]).max()
        side = np.abs(normals[:, :1]) > 0.7
        return np.where(side, 0.5 + points[:, [2, 1]] * 0.46 / radius, 0.5)

    def dress(self, look, only=None):
        """The triangles of the car in a look (slot of the sheet, in lower case -> style), or `only` those of some nodes."""
        self.print(look)
        worn = {slot: look.get(slot.replace("_", ""), None if slot in ACCESSORIES else styles[0]) for slot, styles in self.slots.items()}
        worn["plate"] = "plate"
        if worn.get("flag"):
            worn["flag"] = "pennant"
        return list(self._pieces(worn, only, "hoodpaint" in look))

    def _pieces(self, worn, only, own_hood_paint):
        wheels = [name for name in self.nodes if name.startswith("wheel_") and "." not in name]
        parts = [f"{slot}:{style}" for slot, style in worn.items() if style not in (None, "none") and slot not in HUNG_ON_MARKERS]
        for name in only or ["body", *parts, *wheels]:
            if name in wheels:
                yield from self._wheel(name, worn)
            elif name in self.nodes:
                for material, corners in self.triangles(name):
                    yield "hood_paint" if own_hood_paint and name.startswith("hood:") and material == "paint" else material, corners
                yield from self._hung_on(name, worn)

    def _wheel(self, name, worn):
        """Tyre and rim, as far out as the fenders want them."""
        hub = self.place(name)
        point = self.place(f"fender:{worn['fender']}.wheel_point_{'front' if name.startswith('wheel_f') else 'rear'}")
        hub[0, 3] = np.copysign(point[0, 3], hub[0, 3])
        tyre = name.replace("wheel", "tyre")
        yield from self.triangles(tyre, hub @ self.place(tyre))
        yield from self.triangles(name.replace("wheel", "brake"), hub @ self.place(name.replace("wheel", "brake")))
        yield from self.triangles(f"rim:{worn['rim']}", hub @ self.place(name + ".rim_point"))

    def _hung_on(self, part, worn):
        """The plates and exhausts on a part's markers, which are named like rear_bumper:sport.exhaust_point_left."""
        for marker in self.nodes:
            if marker.startswith(part + ".") and "wheel" not in marker:
                slot = marker.split(".")[1].split("_")[0]
                yield from self.triangles(f"{slot}:{worn[slot]}", self.place(marker))
