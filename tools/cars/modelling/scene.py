"""Puts shapes and markers into Blender's scene."""
import math

import bmesh
import bpy

from materials import MATERIALS


def reset_scene():
    bpy.ops.wm.read_factory_settings(use_empty=True)


def add_marker(name, position, rotation=None, parent=None, scale=None):
    """An empty node: a place that the game looks up by name."""
    marker = bpy.data.objects.new(name, None)
    marker.empty_display_size = 0.1
    marker.parent = parent
    marker.location = position
    if rotation:
        marker.rotation_euler = rotation.to_euler()
    if scale:
        marker.scale = scale
    bpy.context.collection.objects.link(marker)
    return marker


def add_object(shape, name, smooth_angle=38):
    """A mesh of triangles in the scene. Edges sharper than `smooth_angle` degrees stay sharp."""
    mesh = bpy.data.meshes.new(name)
    mesh.from_pydata([tuple(p) for p in shape.points], [], shape.faces)
    used = [material for material in MATERIALS if material in set(shape.materials)]
    for material in used:
        mesh.materials.append(_blender_material(material))
    mesh.polygons.foreach_set("material_index", [used.index(material) for material in shape.materials])
    work = bmesh.new()
    work.from_mesh(mesh)
    bmesh.ops.remove_doubles(work, verts=work.verts, dist=1e-5)
    bmesh.ops.dissolve_degenerate(work, dist=1e-5, edges=work.edges)
    bmesh.ops.triangulate(work, faces=work.faces)
    work.to_mesh(mesh)
    work.free()
    mesh.polygons.foreach_set("use_smooth", [True] * len(mesh.polygons))
    mesh.use_auto_smooth = True
    mesh.auto_smooth_angle = math.radians(smooth_angle)
    made = bpy.data.objects.new(name, mesh)
    bpy.context.collection.objects.link(made)
    return made


def _blender_material(name):
    if name in bpy.data.materials:
        return bpy.data.materials[name]
    material = bpy.data.materials.new(name)
    material.use_nodes = True
    surface = material.node_tree.nodes["Principled BSDF"]
    surface.inputs["Base Color"].default_value = (*MATERIALS[name], 1)
    surface.inputs["Metallic"].default_value = 1.0 if name in ("chrome", "rim", "metal") else 0.0
    surface.inputs["Roughness"].default_value = 0.8 if name in ("rubber", "plastic", "cargo") else 0.25
    return material
