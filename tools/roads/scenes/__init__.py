"""What gives each piece its face. A scene is a function that gets the `Site` and a place along the road, and puts things there."""
from . import gentle, middling, races, sights, walls


def find(name):
    return next(getattr(module, name) for module in (gentle, middling, sights, walls, races) if hasattr(module, name))
