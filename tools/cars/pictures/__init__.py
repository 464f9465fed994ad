"""Draws built cars without Blender and without the game."""
