"""The list of all styles. A function enters it with @style, and then builds that style on any car."""
from typing import Callable, NamedTuple

from mathutils import Vector

from modelling.shape import Shape, turn

FORWARD, BACKWARD = None, turn("Z", 180)        # where a marker looks
BENDABLE = (0, 4, 0)                            # cuts that let a bar across the car follow its bowed ends


class Part(Shape):
    """A shape with markers: named places where the game fixes something else to it."""

    def __init__(self):
        super().__init__()
        self.markers = {}       # name -> (position, rotation)

    def mark(self, name, position, rotation=FORWARD):
        self.markers[name] = (Vector(position), rotation)

    def bend_with_markers(self, function):
        self.bend(function)
        self.markers = {name: (function(position), rotation) for name, (position, rotation) in self.markers.items()}


class Style(NamedTuple):
    build: Callable             # (car, part)
    straight: bool              # it does not follow the bowed ends of the body


CATALOGUE = {}                  # (slot, name of the style) -> Style


def style(slot, name, straight=False):
    def remember(build):
        CATALOGUE[slot, name] = Style(build, straight)
        return build
    return remember
