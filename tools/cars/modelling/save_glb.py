"""Writes the scene as .glb: small files, shared points, one byte per colour channel.

Blender's own exporter (3.4) writes every corner apart, four floats per colour, and mixes up colours of corners.
The scripts' (x, y, z) becomes glTF's (-y, z, -x). The game turns z round on loading, so its cars look along +z.
"""
import json
import struct

import bpy

FLOAT, BYTE, SHORT, INT = 5126, 5121, 5123, 5125
VERTEX_DATA, INDEX_DATA = 34962, 34963
OPEN_SKY = "open_sky"           # the colour layer that bake.py fills, one value per corner


class Buffer:
    """Collects binary data and the glTF records that describe it."""

    def __init__(self):
        self.data, self.views, self.accessors = bytearray(), [], []

    def add(self, values, layout, kind, component, count, target, **extra):
        self.views.append(dict(buffer=0, byteOffset=len(self.data),
                               byteLength=struct.calcsize("<" + layout) * (len(values) // len(layout)),
                               target=target))
        self.data += struct.pack("<" + layout * (len(values) // len(layout)), *values)
        self.data += b"\0" * (-len(self.data) % 4)
        self.accessors.append(dict(bufferView=len(self.views) - 1, componentType=component, count=count, type=kind,
                                   **extra))
        return len(self.accessors) - 1


def save_glb(path):
    buffer = Buffer()
    objects = list(bpy.data.objects)
    materials = sorted({name for item in objects if item.data for name in item.data.materials.keys()})
    meshes, mesh_numbers, nodes = [], {}, []
    for item in objects:
        node = _node(item, objects)
        if item.data:
            if item.data.name not in mesh_numbers:
                mesh_numbers[item.data.name] = len(meshes)
                meshes.append(dict(name=item.data.name, primitives=_primitives(item.data, materials, buffer)))
            node["mesh"] = mesh_numbers[item.data.name]
        nodes.append(node)
    scene = dict(
        asset=dict(version="2.0"), scene=0, nodes=nodes, meshes=meshes,
        scenes=[dict(nodes=[i for i, item in enumerate(objects) if not item.parent])],
        materials=[_material(name) for name in materials],
        accessors=buffer.accessors, bufferViews=buffer.views, buffers=[dict(byteLength=len(buffer.data))])
    text = json.dumps(scene, separators=(",", ":")).encode()
    text += b" " * (-len(text) % 4)
    with open(path, "wb") as file:
        file.write(struct.pack("<4sII", b"glTF", 2, 12 + 8 + len(text) + 8 + len(buffer.data)))
        file.write(struct.pack("<I4s", len(text), b"JSON") + text)
        file.write(struct.pack("<I4s", len(buffer.data), b"BIN\0") + buffer.data)


def _node(item, objects):
    node = dict(name=item.name)
    place, turned, scale = item.matrix_local.decompose()
    if place.length > 1e-6:
        node["translation"] = [round(v, 5) for v in (-place.y, place.z, -place.x)]
    if abs(turned.w) < 0.999999:
        node["rotation"] = [round(v, 6) for v in (-turned.y, turned.z, -turned.x, turned.w)]
    if max(abs(v - 1) for v in scale) > 1e-6:
        node["scale"] = [round(v, 6) for v in (scale.y, scale.z, scale.x)]
    children = [i for i, other in enumerate(objects) if other.parent == item]
    if children:
        node["children"] = children
    return node


def _material(name):
    surface = bpy.data.materials[name].node_tree.nodes["Principled BSDF"].inputs
    roughness = round(surface["Roughness"].default_value, 2)
    return dict(name=name, pbrMetallicRoughness=dict(
        baseColorFactor=[round(v, 3) for v in surface["Base Color"].default_value],
        metallicFactor=surface["Metallic"].default_value, roughnessFactor=roughness))


def _primitives(mesh, materials, buffer):
    """One piece per material; corners that agree in everything share a point."""
    mesh.calc_normals_split()
    sky = mesh.color_attributes[OPEN_SKY].data
    pieces = {}
    for face in mesh.polygons:
        points, indices = pieces.setdefault(mesh.materials[face.material_index].name, ({}, []))
        for corner in face.loop_indices:
            loop = mesh.loops[corner]
            normal = tuple(round(v, 2) for v in loop.normal)
            key = (loop.vertex_index, normal, round(sky[corner].color[0] * 255))
            indices.append(points.setdefault(key, len(points)))
    result = []
    for material, (points, indices) in pieces.items():
        places = [mesh.vertices[vertex].co for vertex, _, _ in points]
        places = [(-p.y, p.z, -p.x) for p in places]
        normals = [value for _, (x, y, z), _ in points for value in _unit(-y, z, -x)]
        colours = [value for _, _, light in points for value in (light, light, light, 255)]
        wide = len(points) > 65535
        attributes = dict(
            POSITION=buffer.add([v for p in places for v in p], "fff", "VEC3", FLOAT, len(points), VERTEX_DATA,
                                min=[min(p[k] for p in places) for k in range(3)],
                                max=[max(p[k] for p in places) for k in range(3)]),
            NORMAL=buffer.add(normals, "fff", "VEC3", FLOAT, len(points), VERTEX_DATA),
            COLOR_0=buffer.add(colours, "BBBB", "VEC4", BYTE, len(points), VERTEX_DATA, normalized=True))
        layout, component = ("I", INT) if wide else ("H", SHORT)
        corners = buffer.add(indices, layout, "SCALAR", component, len(indices), INDEX_DATA)
        result.append(dict(attributes=attributes, material=materials.index(material), indices=corners))
    return result


def _unit(x, y, z):
    length = (x * x + y * y + z * z)**0.5 or 1.0
    return x / length, y / length, z / length
