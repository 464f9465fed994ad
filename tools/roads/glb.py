"""Writes meshes as a gzipped .glb. The same meshes always give the same bytes."""
import gzip
import json
import struct

import numpy as np

from kit import ARM_STEP, STILL

STEP = 1 / 256          # corners lie on this grid: their low bytes are zero, which halves the packed size


def write_glb(path, meshes):
    """One node a mesh. Per vertex: POSITION float, NORMAL byte, TEXCOORD_0 byte pair = the two colour slots,
    COLOR_0 bytes = mix between the slots, openness, sunlight, lamplight. What moves has _MOTION bytes = its arm's x and y, way, tempo.
    glTF is right-handed, so z is negated."""
    blob, views, accessors, gltf_meshes, nodes = bytearray(), [], [], [], []

    def accessor(array, component, kind, stride=None, target=34962, normalized=False, bounds=False):
        while len(blob) % 4:
            blob.append(0)
        data = array.tobytes()
        view = {"buffer": 0, "byteOffset": len(blob), "byteLength": len(data), "target": target}
        if stride:
            view["byteStride"] = stride
        blob.extend(data)
        views.append(view)
        entry = {"bufferView": len(views) - 1, "componentType": component, "count": len(array), "type": kind}
        if normalized:
            entry["normalized"] = True
        if bounds:
            entry["min"], entry["max"] = array.min(axis=0).tolist(), array.max(axis=0).tolist()
        accessors.append(entry)
        return len(accessors) - 1

    for mesh in meshes:
        corners = np.concatenate(mesh.corners).reshape(-1, 3)
        normals = np.concatenate(mesh.normals).reshape(-1, 3)
        light = np.concatenate(mesh.light).reshape(-1, 3)
        slots = np.repeat(np.concatenate(mesh.slots), 3, axis=0)
        mix = np.concatenate(mesh.mix).reshape(-1)
        count = len(corners)
        # one record of bytes a corner, so that equal corners can be stored once
        record = np.zeros(count, dtype=[("p", "<f4", 3), ("n", "i1", 4), ("uv", "u1", 4), ("c", "u1", 4), ("m", "u1", 4)])
        record["p"] = np.round(corners / STEP) * STEP * (1, 1, -1) + 0.0       # adding 0 turns -0 into 0
        record["n"][:, :3] = np.round(normals * (127, 127, -127))
        record["uv"][:, :2] = slots
        record["c"] = np.round(np.clip(np.column_stack([mix, light]), 0, 1) * 255)
        motion = np.concatenate(mesh.motion).reshape(-1, 4)
        record["m"] = np.round(motion * (1 / ARM_STEP, 1 / ARM_STEP, 1, 1) + (128, 128, 0, 0)) * (motion[:, 2:3] != STILL)
        _, first, index = np.unique(record.view("V28"), return_index=True, return_inverse=True)
        order = np.argsort(first)                                  # corners in the order of their first use pack best
        record, index = record[first[order]], np.argsort(order)[index]
        index = index.reshape(-1, 3)[:, ::-1].reshape(-1)
        wide = len(record) > 65535
        primitive = {
            "attributes": {
                "POSITION": accessor(record["p"].copy(), 5126, "VEC3", bounds=True),
                "NORMAL": accessor(record["n"].copy(), 5120, "VEC3", stride=4, normalized=True),
                "TEXCOORD_0": accessor(record["uv"].copy(), 5121, "VEC2", stride=4),
                "COLOR_0": accessor(record["c"].copy(), 5121, "VEC4", normalized=True),
            },
            "indices": accessor(index.astype("<u4" if wide else "<u2"), 5125 if wide else 5123, "SCALAR", target=34963),
        }
        if record["m"].any():
            primitive["attributes"]["_MOTION"] = accessor(record["m"].copy(), 5121, "VEC4", stride=4)
        gltf_meshes.append({"name": mesh.name, "primitives": [primitive]})
        nodes.append({"name": mesh.name, "mesh": len(gltf_meshes) - 1})

    while len(blob) % 4:
        blob.append(0)
    header = json.dumps({
        "asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": list(range(len(nodes)))}],
        "extensionsUsed": ["KHR_mesh_quantization"], "extensionsRequired": ["KHR_mesh_quantization"],
        "nodes": nodes, "meshes": gltf_meshes, "accessors": accessors, "bufferViews": views,
        "buffers": [{"byteLength": len(blob)}]}, separators=(",", ":")).encode()
    header += b" " * (-len(header) % 4)
    whole = (struct.pack("<III", 0x46546C67, 2, 28 + len(header) + len(blob))
             + struct.pack("<II", len(header), 0x4E4F534A) + header
             + struct.pack("<II", len(blob), 0x004E4942) + blob)
    path.write_bytes(gzip.compress(whole, 9, mtime=0))
