"""The numbers of one car turned into surfaces. The shell and all parts lean on these, so they always fit."""
import math

from mathutils import Vector

from modelling.curves import smooth_curve, smooth_step

ARCH_GAP = 0.075     # free space between tyre and wheel arch


class CarShape:
    """`spec` is a car of car_table.py. `belt`, `plan` and `crown` are its keys as functions of x."""

    def __init__(self, spec):
        self.spec = spec
        self.tail, self.nose = spec["length"]
        self.width = spec["half_width"]
        self.clearance = spec["clearance"]
        self.belt = smooth_curve(spec["belt"])
        self.plan = smooth_curve(spec["plan"])
        self.crown = smooth_curve(spec["crown"])
        self.shoulder = spec["shoulder"]
        self.axles = spec["axles"]
        self.arches = [axle for axle in self.axles if axle["arch"]]
        self.front, self.rear = self.axles[0], self.axles[-1]
        highest = max(z for _, z in spec["belt"]) if isinstance(spec["belt"], list) else spec["belt"]
        self.half_height = (highest - self.clearance) / 2
        self.cabin = spec["cabin"]
        self.front_bumper_z = spec["bumper_z"][0]
        self.rear_bumper_z = spec["bumper_z"][1]

    # ---- the lower body --------------------------------------------------------------------
    def end_inset(self, x):
        """Nose and tail shrink on a quarter circle over the last centimetres."""
        round_end = self.spec["end_round"]
        distance = min(x - self.tail, self.nose - x)
        if distance >= round_end:
            return 0.0
        return round_end - math.sqrt(max(0.0, round_end**2 - (round_end - distance)**2))

    def flank(self, x, z):
        """Half the width of the body at this place: a barrel, widest below the middle."""
        t = (z - self.clearance) / self.half_height - 0.85
        return max(0.02, self.width * self.plan(x) - self.spec["barrel"] * t * t - 0.7 * self.end_inset(x))

    def top(self, x):
        return self.belt(x) - 0.9 * self.end_inset(x)

    def bottom(self, x):
        """Lower edge of the body: sill, rising ends, wheel arches."""
        rise_front, rise_rear = self.spec["end_rise"]
        z = self.clearance + self.end_inset(x) * 0.6
        z += rise_front * smooth_step(self.front["x"], self.nose, x)
        z += rise_rear * smooth_step(-self.rear["x"], -self.tail, -x)
        for axle in self.arches:
            radius = axle["radius"] + ARCH_GAP
            distance = abs(x - axle["x"])
            if distance < radius - 1e-6:
                z = max(z, axle["radius"] + math.sqrt(radius**2 - distance**2))
        return min(z, self.top(x) - 0.05)

    def deck(self, x, y):
        """Height of the bonnet or boot lid, a little higher in the middle."""
        edge = max(0.05, self.flank(x, self.top(x) - self.shoulder) - self.shoulder)
        return self.top(x) + self.crown(x) * (1 - min(1.0, abs(y) / edge)**2)

    def bow(self, point):
        """Seen from above, nose and tail are bowed: their corners lie further back."""
        bow_front, bow_rear = self.spec["bow"]
        # The bow begins ahead of the front arch, or it would pull the arch into the steered tyre.
        arch_end = self.front["x"] + (self.front["radius"] if self.front["arch"] else 0.2)
        front = smooth_step(arch_end, max(self.nose, arch_end + 0.35), point.x)
        rear = smooth_step(-self.rear["x"] + 0.2, -self.tail, -point.x)
        sideways = min(1.1, (point.y / self.width)**2)
        return Vector((point.x + sideways * (bow_rear * rear - bow_front * front), point.y, point.z))

    @property
    def nose_width(self):
        return self.width * self.plan(self.nose)

    @property
    def tail_width(self):
        return self.width * self.plan(self.tail)

    def sill(self):
        """The stretch between the first two wheels: from x, to x."""
        if self.spec["sill"]:
            return self.spec["sill"]
        first, second = self.axles[:2]
        return second["x"] + (second["radius"] + ARCH_GAP + 0.10), first["x"] - (first["radius"] + ARCH_GAP + 0.10)

    # ---- the cabin -------------------------------------------------------------------------
    def cabin_bottom(self):
        rear, front = self.cabin["base"]
        return self.cabin.get("base_z", min(self.belt(rear), self.belt(front)) - 0.03)

    def cabin_at(self, share):
        """Rear x, front x, half width and height of the cabin; share 0 is the belt, 1 the roof."""
        def mix(at_belt, at_roof):
            return at_belt + (at_roof - at_belt) * share

        cabin = self.cabin
        return (mix(cabin["base"][0], cabin["roof"][0]), mix(cabin["base"][1], cabin["roof"][1]),
                mix(*cabin["half_width"]), mix(self.cabin_bottom(), cabin["roof_z"]))

    def cabin_side(self, side, along, share):
        """A point on a side wall; `along` runs from 0 at the rear to 1."""
        rear, front, width, z = self.cabin_at(share)
        return Vector((rear + (front - rear) * along, side * width, z))

    def cabin_end(self, at_front, across, share):
        """A point on the front or rear wall; `across` runs from -1 to 1."""
        rear, front, width, z = self.cabin_at(share)
        return Vector((front if at_front else rear, across * (width - 0.03), z))

    # ---- where things are fixed ------------------------------------------------------------
    def roof(self):
        """Rear x, front x, half width and height of what counts as roof."""
        if "roof_area" in self.spec:
            return self.spec["roof_area"]
        rear, front = self.cabin["roof"]
        return rear + 0.08, front - 0.08, self.cabin["half_width"][1] - 0.06, self.cabin["roof_z"] + 0.01
