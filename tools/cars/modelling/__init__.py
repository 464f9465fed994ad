"""Making, baking and saving meshes in Blender."""
