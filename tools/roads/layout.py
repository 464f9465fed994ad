"""A piece while it is being furnished: its ground, what has been put on it, and the room that is left.

Places are given by `x` along the road and `side`, metres from the road's middle: positive towards the mountain.
"""
import math
from dataclasses import dataclass

import numpy as np

from kit import Mesh
from markers import BESIDE_ROAD
from terrain.ground import Ground
from terrain.light import lamplight

FACING = .8             # the yaw that turns a prop's front to the driving camera
PAVEMENT_WIDTH = 1.6

# What throws a baked shadow: radius and height at scale 1.
SHADOWS = {
    "tree": (1.7, 6.4), "house": (3, 5), "hut": (2.4, 3), "chapel": (2.8, 4), "mill": (2.6, 3), "shrine": (1.6, 3),
    "landmark": (2.4, 4), "yard": (1.3, 1.4), "machine": (1.9, 1.5),
    "round_tower": (1.9, 5), "gatehouse": (2.3, 3), "summit_shrine": (1.4, 2), "crag_a": (1.6, 4), "crag_b": (1.4, 3),
    "rock": (.9, .8), "boulder": (1.0, .9), "bush": (.7, .8), "hay": (.9, 1.2), "cow_a": (.9, 1), "cow_b": (.9, 1), "sign_board": (1.1, 2),
    "curio": (.7, 1), "log_pile": (1.4, 1), "ridge_tent": (1.3, 1),
    "greenhouse": (2.2, 1.8), "giant_bones": (2, 1.6), "camper": (2.2, 2.4), "water_wheel": (1.3, 2.2),
    "grandstand": (3, 3.5), "balloon": (1.4, 3), "racer": (1.2, 1),
}
# What is long and low follows the slope along the road; everything else stands upright.
LONG = {"flag_line", "lantern_line", "washing_line", "garland", "crop", "spectators", "fans", "giant_bones"}
LEANING = LONG | {
    "rock", "boulder", "pebbles", "bush", "fern", "log_pile", "bench", "picnic_table", "cow_a", "cow_b", "sheep", "goat", "machine",
    "tent", "ridge_tent", "mushrooms", "yard", "stump", "racer",
}
# How much lamplight a prop takes at most: a post stands in its own light, and a house, a tower or a crag is too large to be lit all over.
MOST_LAMPLIGHT = {"lamp": .3, "building": .16, **dict.fromkeys((
    "landmark", "shrine", "house", "hut", "mill", "gatehouse", "round_tower", "mine_portal", "boulder", "crag_a", "crag_b", "greenhouse"), .25)}
# Metres from a prop's middle to where its downhill side touches the ground.
FOOT, WIDE_FEET = .25, {"landmark": 1.3, "yard": .7, "machine": .8, "log_pile": .7}


@dataclass
class Place:
    """For a role or a model. Angles are radians."""
    role: str
    x: float
    y: float
    z: float
    yaw: float
    scale: float
    lean: float
    dice: int                           # picks the model; places with the same role and dice get the same one
    over_ground: float | None = None    # for what stands on the ground, not on a step, a rope or the water


class Site:
    def __init__(self, piece):
        self.piece, self.half = piece, piece.half_width
        self.ground = Ground(piece)
        self.line = self.ground.line
        self.random = np.random.default_rng(piece.seed)
        self.structure = Mesh("structure", piece.seed)              # what is built for this piece alone: rails, bridges, walls
        self.water = Mesh("water", piece.seed)                      # see-through: "openness" says how deep it is, 0 at the shore
        self.places = []
        self.taken = []                 # (x, z, room)
        self.sightlines = []            # (x, z) between the camera and a landmark
        self.lamps = []                 # points
        self.roofs = []                 # (from x, to x, from side, to side)
        self.plots = []                 # (x, z) of the city's houses
        for share, beside in BESIDE_ROAD.values():                  # where cargo and signs will stand
            self.keep_free(piece.length * share, self.half + beside, 1.8)

    # ------------------------------------------------ asking
    def z(self, x, side):
        return side + float(self.line.offset(x))

    def height(self, x, side):
        return float(self.ground.height(x, self.z(x, side)))

    def at(self, x, side, up=0.0):
        """A point on the ground, or above it."""
        return np.array([x, self.height(x, side) + up, self.z(x, side)])

    def is_free(self, x, side, room):
        z = self.z(x, side)
        return all(math.hypot(x - other_x, z - other_z) > (room + other_room) / 2 for other_x, other_z, other_room in self.taken)

    def hides_a_landmark(self, x, side):
        return any(math.dist((x, self.z(x, side)), point) < 3.2 for point in self.sightlines)

    def is_near_stream(self, x, margin):
        return self.piece.stream is not None and abs(x - self.piece.stream.x) < self.piece.stream.width / 2 + margin

    def is_on_special_ground(self, x):
        return any(start - 1 < x < end + 1 for _, start, end in self.piece.areas)

    # ------------------------------------------------ putting things down
    def place(self, role, point, yaw=0.0, scale=1.0, lean=0.0, choice=None):
        """A prop at a point in space. With a `choice` it gets that one of the role's models, counted from the dressing's."""
        dice = int(self.random.integers(1 << 14)) if choice is None else 100 * choice
        self.places.append(Place(role, *point, yaw, scale, lean, dice))
        return self.places[-1]

    def put(self, role, x, side, yaw=0.0, scale=1.0, up=0.0, room=1.0, y=None, choice=None):
        """Stands a prop on the ground, or at the height y, and keeps others `room` metres away."""
        place = self.place(role, (x, y, self.z(x, side)), yaw, scale, choice=choice)
        if y is None:
            place.lean = self._lean(role, x, side)
            place.over_ground = up + min(0, self.height(x, side - WIDE_FEET.get(role, FOOT) * scale) - self.height(x, side))
            place.y = self.height(x, side) + place.over_ground
        self.keep_free(x, side, room)

    def put_landmark(self, x, side, scale=1.0, choice=None):
        """It shows the camera its front and one side, is lit at night, and nothing tall is put before it."""
        self.put("landmark", x, side, FACING - .35, scale, room=7, choice=choice)
        self.light(x - 3, side - 2.8, 2.4)
        for step in (1, 2):
            self.sightlines.append((x - 4.5 * step, self.z(x, side - 1.6 * step)))

    def lay(self, role, x, side, turn=0.0, up=0.0):
        """Lays a prop along the road, at the road's own height."""
        self.place(role, self.line.point(x, side, up), self.line.heading(x) + turn, lean=self.line.slope(x))

    def light(self, x, side, up):
        self.lamps.append(self.at(x, side, up))

    def keep_free(self, x, side, room):
        self.taken.append((x, self.z(x, side), room))

    def _lean(self, role, x, side):
        reach = 2.5 if role in LONG else .8
        slope = math.atan2(self.height(x + reach, side) - self.height(x - reach, side), 2 * reach)
        return np.clip(slope, -.5, .6) * (.4 if role == "curio" else role in LEANING)

    # ------------------------------------------------ finishing
    def shadows(self):
        """(x, y, z, radius, height) of all that throws one. On the valley's coarse slope a small shadow would be a long smear."""
        return [(p.x, p.y, p.z, *(size * p.scale for size in SHADOWS[p.role])) for p in self.places
                if p.role in SHADOWS and (p.z > self.z(p.x, 0) or p.role not in ("bush", "rock", "boulder"))]

    def take_turns(self):
        """Curios stand close together and have few models: each gets the next one, or two of a kind would be neighbours."""
        curios = sorted((p for p in self.places if p.role == "curio"), key=lambda p: p.x)
        for k, p in enumerate(curios):
            p.dice = 100 * (curios[0].dice // 100 + k) + p.dice % 100

    def settle(self, ground):
        """Props are placed by a grid of heights, which rounds every ledge off. This drops them on the triangles that are drawn."""
        corners = np.concatenate(ground.corners)
        low, high = corners.min(axis=1), corners.max(axis=1)
        for p in self.places:
            if p.over_ground is None:
                continue
            p.x, p.z = round(p.x, 2), round(p.z, 2)
            near = corners[(low[:, 0] <= p.x) & (p.x <= high[:, 0]) & (low[:, 2] <= p.z) & (p.z <= high[:, 2])]
            rays = near - (p.x, 0, p.z)
            weights = np.cross(np.roll(rays, -1, axis=1), np.roll(rays, -2, axis=1))[:, :, 1]
            under = (weights >= 0).all(axis=1) & (weights.sum(axis=1) > 0)
            if under.any():
                p.y = ((weights * near[:, :, 1]).sum(axis=1)[under] / weights.sum(axis=1)[under]).max() + p.over_ground

    def light_structure(self):
        for corners, normals, light in zip(self.structure.corners, self.structure.normals, self.structure.light):
            light[:, :, 2] = lamplight(corners, normals, self.lamps)

    def prop_rows(self):
        """The lines of KEY.props.csv."""
        yield "Role,X,Y,Z,Yaw,Scale,Lean,Lamplight,OnPlot,Dice,Stand"
        for p in self.places:
            distances = [math.dist(lamp, (p.x, p.y + 1.5, p.z)) for lamp in self.lamps]
            lit = min(MOST_LAMPLIGHT.get(p.role, .8), sum(7 / (6 + d * d) for d in distances if d < 12))
            yaw, lean = (round(math.degrees(angle), 1) for angle in (p.yaw, p.lean))
            numbers = (p.x, p.y, p.z, yaw, p.scale, lean, lit, self._gives_way(p), p.dice,
                       p.over_ground is not None and p.role not in LONG)
            yield ",".join([p.role] + [f"{round(float(value), 2) + 0:g}" for value in numbers])

    def _gives_way(self, p):
        """To the city's houses and pavements."""
        if p.role in ("tuft", "flower") and abs(p.z - self.z(p.x, 0)) < self.half + PAVEMENT_WIDTH:
            return True
        return p.role not in ("building", "tower") and any(abs(p.x - x) < 3.2 and abs(p.z - z) < 2.7 for x, z in self.plots)
