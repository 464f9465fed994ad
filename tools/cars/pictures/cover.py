"""A car that nobody has seen yet, under the cloth of the garage."""
import sys

import numpy as np

from pictures.model import Model
from pictures.paints import surfaces_of
from pictures.render import Surface, render
from pictures.save import CONTENT

sys.path += [str(CONTENT.parent / "tools" / folder) for folder in ("garage", "roads")]
from furniture import cover                                     # noqa: E402

CLOTH = Surface("e63c4c", 0, .12)       # GarageRoom's accent
ANY_CAR, LOOK = "PS_002", dict(bodypaint="pearl")


class Cloth:
    """Takes the cover from tools/garage, and turns it as the cars stand."""

    def add_triangles(self, corners, _slots, _mix, normals):
        self.corners, self.normals = corners * (-1, 1, -1), normals * (-1, 1, -1)

    def darken_near_ground(self, **_):
        """The folds do that."""


def draw_covered(shot):
    model, cloth = Model(CONTENT / "models/cars" / ANY_CAR), Cloth()
    cover(cloth)
    front, rear = model.box["front"], model.box["rear"]
    corners = cloth.corners * (1.02, 1, (front - rear + .24) / 4.48) - (0, 0, (front + rear) / 2)

    # The hem hangs in waves above the wheels, and folds run up from it.
    round_ = 7 * (corners[..., 0] + corners[..., 2])
    hem, low = .26 + .045 * np.sin(round_), np.clip(1 - corners[..., 1] / .95, 0, 1)
    open_sky = 1 - .95 * low**.7 * (.5 + .5 * np.sin(round_))**2
    corners[..., 1] = hem + corners[..., 1] * (1.5 - hem) / 1.47
    triangles = np.concatenate([corners, cloth.normals, open_sky[..., None], np.zeros((*open_sky.shape, 3))], -1)

    wheels = [name for name in model.nodes if name.startswith("wheel_") and "." not in name]
    return render(model.dress(LOOK, only=wheels) + [("cloth", triangles)], surfaces_of(LOOK) | dict(cloth=CLOTH), shot)
