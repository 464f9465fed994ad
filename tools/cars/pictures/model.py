"""Reads a built car and puts it together, as the game does."""
import json
import struct

import numpy as np

ACCESSORIES = ("spoiler", "roof_rack", "luggage", "pod_light", "decal", "flag")     # slots that may stay empty
HUNG_ON_MARKERS = ("rim", "exhaust", "plate")


class Model:
    """A .glb and its .json, in glTF's axes: y up, the nose towards -z."""

    def __init__(self, path):
        with open(f"{path}.glb", "rb") as file:
            data = file.read()
        with open(f"{path}.json") as file:
            self.slots = json.load(file)["slots"]
        length = struct.unpack_from("<I", data, 12)[0]
        self.scene, self.binary = json.loads(data[20:20 + length]), data[28 + length:]
        self.nodes = {node["name"]: node for node in self.scene["nodes"]}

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
            yield self.scene["materials"][piece["material"]]["name"], corners[self.array(piece["indices"]).reshape(-1, 3)]

    def dress(self, look, only=None):
        """The triangles of the car in a look (slot of the sheet, in lower case -> style), or `only` those of some nodes."""
        worn = {slot: look.get(slot.replace("_", ""), None if slot in ACCESSORIES else styles[0]) for slot, styles in self.slots.items()}
        wheels = [name for name in self.nodes if name.startswith("wheel_") and "." not in name]
        parts = [f"{slot}:{style}" for slot, style in worn.items() if style and slot not in HUNG_ON_MARKERS]
        for name in only or ["body", "driver", *parts, *wheels]:
            if name in wheels:
                yield from self._wheel(name, worn)
            elif name in self.nodes:
                yield from self.triangles(name)
                yield from self._hung_on(name, worn)

    def _wheel(self, name, worn):
        """Tyre and rim, as far out as the fenders want them."""
        hub = self.place(name)
        point = self.place(f"fender:{worn['fender']}.wheel_point_{'front' if name.startswith('wheel_f') else 'rear'}")
        hub[0, 3] = np.copysign(point[0, 3], hub[0, 3])
        tyre = name.replace("wheel", "tyre")
        yield from self.triangles(tyre, hub @ self.place(tyre))
        yield from self.triangles(f"rim:{worn['rim']}", hub @ self.place(name + ".rim_point"))

    def _hung_on(self, part, worn):
        """The plates and exhausts on a part's markers, which are named like rear_bumper:sport.exhaust_point_left."""
        for marker in self.nodes:
            if marker.startswith(part + ".") and "wheel" not in marker:
                slot = marker.split(".")[1].split("_")[0]
                yield from self.triangles(f"{slot}:{worn[slot]}", self.place(marker))
