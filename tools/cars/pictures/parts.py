"""Pictures of single parts and finishes, each from the side that shows it best."""
import numpy as np

from pictures.paints import surfaces_of
from pictures.render import Shot, render

SIZE, OUTLINE = (260, 200), 6
HALF_CLEANED = (2.4, 0)         # wear, from the picture's left to its right

# Where the eye stands: degrees round the car (0 is ahead) and up.
VIEWS = dict(
    Rim=(65, 10), WheelPaint=(65, 10), CaliperPaint=(285, 8), TireSponsor=(75, 6), Camber=(0, 6),
    Spoiler=(140, 24), FrontBumper=(32, 20), RearBumper=(148, 20), Hood=(50, 24), HoodPaint=(50, 24),
    Mirror=(150, 15), Exhaust=(42, 22), Plate=(10, 8), Skirt=(55, 30), Fender=(60, 12), Luggage=(125, 24),
    Podlight=(28, 14), Roofrack=(55, 32), Flag=(90, 5), Decal=(60, 20))
WHOLE_CAR = (55, 18)
ON_THE_WHEEL = ("Rim", "WheelPaint", "TireSponsor")
PRINTED_OR_PAINTED = dict(Plate="plate:plate", Flag="flag:pennant", HoodPaint="hood:plain", CaliperPaint="brake_fl")
RIGHT_SIDE_ONLY = ("Mirror", "Skirt", "Fender")
FLAT_SPOILERS = ("duck", "lip")                            # alone they might be any plank: they are shown on the car
LEAN = dict(upright=0, race=7, stance=14, slammed=24)      # degrees, more than in the game


def draw_part(model, look, slot):
    """What a slot holds in a look."""
    wear = HALF_CLEANED if slot == "BodyRust" else None
    pieces = _pieces(model, look, slot)
    return render(pieces, surfaces_of(look), Shot(*VIEWS.get(slot, WHOLE_CAR), SIZE, OUTLINE), wear, model.prints)


def _nodes(model, slot, style):
    """The part, a wheel, or for None the whole car."""
    if slot in ON_THE_WHEEL:
        return ["wheel_fr"]
    if slot in PRINTED_OR_PAINTED:
        return [PRINTED_OR_PAINTED[slot]]
    part = [f"{name}:{style}" for name in model.slots if name.replace("_", "") == slot.lower()]
    return part + ["wheel_fr"] if slot == "Fender" else part or None


def _pieces(model, look, slot):
    if slot == "Camber":
        return [piece for wheel in ("wheel_fl", "wheel_fr") for piece in _leaning(model, look, wheel)]
    pieces = model.dress(look, _nodes(model, slot, look[slot.lower()]))
    if slot == "Spoiler" and look["spoiler"] in FLAT_SPOILERS:
        pieces += _in_second_paint(model.dress(look, ["body", "wheel_fl", "wheel_fr", "wheel_rl", "wheel_rr"]))
    if slot == "Luggage":
        return [(material, corners) for material, corners in pieces if material != "plastic"]      # the feet, which a roof hides
    if slot in RIGHT_SIDE_ONLY:
        rear_end = 0 if slot == "Fender" else np.inf
        return [(material, corners[(corners[:, 0, 0] > 0) & (corners[:, 0, 2] < rear_end)]) for material, corners in pieces]
    return pieces


def _in_second_paint(pieces):
    """A car from which a part in its first paint stands out."""
    return [("paint_second" if material == "paint" else material, corners) for material, corners in pieces]


def _leaning(model, look, wheel):
    """A wheel with its top towards the car, and the other one near it."""
    hub = model.place(wheel)[:3, 3]
    angle = np.radians(LEAN[look["camber"]]) * np.sign(hub[0])
    turn = np.array([[np.cos(angle), -np.sin(angle), 0], [np.sin(angle), np.cos(angle), 0], [0, 0, 1]])
    for material, corners in model.dress(look, [wheel]):
        corners = corners.copy()
        corners[..., 0:3] = (corners[..., 0:3] - hub) @ turn.T + hub * (0.45, 1, 1)
        corners[..., 3:6] = corners[..., 3:6] @ turn.T
        yield material, corners
