"""Which two colours each triangle of the ground mixes, and how soft its shading is."""
import numpy as np

from kit import lerp, noise, smooth
from pieces import RACE_LANE
from slots import SLOT
from .sections import FACE_TOP

VERGE = 1.3             # metres beside the road in which its edge turns into grass
ROCKY_BANK = 1.8        # metres below the road to which a small brook has cut down to the rock
CLIFFS = ("cliff", "wall", "quarry")
COVERS = {"mud": "mud", "snow": "foam"}     # what lies on the road where its ground is special


class Paint:
    """Coats on a set of triangles, each over the one before. The results are `slots`, `mix` (for each corner) and `softness`."""

    def __init__(self, ground, corners, normals, broad_normals, column, row):
        self.ground, self.piece, self.column, self.row = ground, ground.piece, column, row
        self.x, self.y, self.z = corners[..., 0], corners[..., 1], corners[..., 2]
        self.across = self.z - ground.line.offset(self.x)
        self.beside = np.abs(self.across) - self.piece.half_width
        self.side = self.across.mean(axis=1)
        self.inside = smooth(0, 7, self.x) * smooth(0, 7, self.piece.length - self.x)       # 0 at a joint
        climb = ground.line.slope(self.x.mean(axis=1))              # grass on a steep piece is still grass
        self.steep, self.steep_around = (1 - (n[:, 1] * np.cos(climb) - n[:, 0] * np.sin(climb)) for n in (normals, broad_normals))
        self.looks_along = np.abs(broad_normals[:, 0]) > np.abs(broad_normals[:, 2])        # the road, as a gorge's walls do
        count = len(corners)
        self.jitter = np.random.default_rng(self.piece.seed).uniform(-1, 1, (count, 1))
        self.slots, self.mix, self.softness = np.empty((count, 2), int), np.zeros((count, 3)), np.zeros(count)
        self.grass()
        self.road()
        self.rock()         # below a bridge, too

    def coat(self, where, first, second, amount, softness):
        self.slots[where] = SLOT[first], SLOT[second]
        self.mix[where] = np.clip(np.broadcast_to(amount, self.mix.shape)[where], 0, 1)
        self.softness[where] = softness

    def patches(self, cell, number):
        """Noise that is the same at every joint, so that meadows and ruts run on."""
        return lerp(noise(0 * self.x, self.z, cell, number), noise(self.x, self.z, cell, self.piece.seed + number), self.inside)

    def grass(self):
        # A gentle bank lies open to the eye. Its triangles are large: in small patches each would show as a splinter.
        broad = self.inside * smooth(-2, -8, self.across + self.piece.half_width) * (self.piece.valley == "bank")
        lush = lerp(self.patches(6, 6) * .7 + self.patches(2.2, 13) * .3, self.patches(24, 6), broad)
        dry = smooth(.5, .85, lerp(self.patches(9, 7), self.patches(30, 7), broad)) * .9 - smooth(.25, .7, lush)
        dry += self.jitter * lerp(.13, .05, broad)
        dry *= smooth(VERGE, VERGE + 1.2, self.beside)
        self.coat(slice(None), "grass", "grass_dark", -dry, .25)
        self.coat(dry.mean(axis=1) > 0, "grass", "grass_dry", dry, .25)

    def rock(self):
        """Every block has its own tone, and ledges are light."""
        hill, seed, jitter = self.piece.hill, self.piece.seed, self.jitter
        up_the_face = self.ground.beyond_left[self.row]
        tone = noise(self.ground.block[self.column, self.row] * 1.37, 0, 1, seed + 14)[:, None]
        own = self.ground.own[self.column] + .15 * jitter[:, 0]
        on_face = (up_the_face <= FACE_TOP + 2) & (hill in (*CLIFFS, "terraces", "brink"))
        on_face &= self.side > 0
        rock = self.steep > np.where(on_face, .33, .56) + .04 * jitter[:, 0]
        rock &= ~on_face | (self.ground.own[self.column] + .3 * tone[:, 0] > .7)     # whole blocks, or a cliff would end in long spikes
        stream = self.piece.stream
        from_water = np.abs(self.x.mean(axis=1) - stream.x) - stream.width / 2 if stream else np.inf
        in_gorge = from_water < 6
        if stream and stream.crossing == "bridge":                  # what looks down into the valley is its slope, not the gorge's wall
            in_gorge &= (self.side > 0) | self.looks_along
        elif stream:
            in_gorge &= (self.side > 0) | ((self.beside.mean(axis=1) < ROCKY_BANK) & (from_water < -.5))
        rock &= on_face | in_gorge | ((self.steep_around > .42) & (self.side > 0))   # a single steep triangle in a meadow is grass,
        rock |= in_gorge & (self.steep_around > .45)                                 # and a single flat one in a gorge's wall is rock
        if stream and stream.crossing == "bridge":                  # there the ground below isn't the road
            rock |= (self.beside.min(axis=1) < 0) & (self.ground.line.height(self.x) - self.y > .3).any(axis=1)
            rock |= in_gorge & (self.steep_around > .36)            # and wedges of meadow would cut the wall's rim into spikes
        if hill == "brink":                                         # beside a view the far slopes are too large and bald for rock
            rock &= on_face
        if hill in CLIFFS:                                          # a single cell above them would lie in the lawn like a carpet
            cells = np.zeros(self.ground.across.shape, bool)
            cells[self.column, self.row] = rock
            rock &= np.any([cells[self.column + right, self.row + up] for right, up in ((-1, 0), (1, 0), (0, -1), (0, 1))], axis=0)
        ledge = (up_the_face >= 2) & (up_the_face < FACE_TOP - 3) & ~rock & (own > .75) & (hill in CLIFFS)
        ledge &= noise(self.x, self.z, 2.6, seed + 15).mean(axis=1) < .62
        if hill == "quarry":
            rock |= (self.side > self.piece.half_width + 1.6) & (self.side < self.piece.half_width + 17) & (own > .6)
        self.coat(rock, "rock", "rock_dark", tone * .95 - .12 + jitter * .12, 0)
        self.coat(rock & (tone[:, 0] < .42), "rock", "rock_light", .75 - tone * 1.3 + jitter * .12, 0)
        if hill == "terraces":                                      # built, not grown
            self.coat(rock & (self.side > 0), "stone", "rock_light", tone * .5, 0)
        self.coat(ledge, "rock_light", "rock", .25 + jitter * .2, .2)

    def road(self):
        beside, ragged = self.beside, self.patches(1.4, 16) - .5
        verge = (self.ground.beyond_left[self.row] < 2) & (self.ground.beyond_right[self.row] < 5) & (self.steep < .33)
        self.coat(verge, "road_edge", "grass", smooth(.1, .9, beside + ragged * smooth(0, .3, beside)) + smooth(1, VERGE, beside), .9)
        self.coat(beside.mean(axis=1) < 0, "road", "road_edge", smooth(-1.1, 0, beside + ragged * smooth(0, -.5, beside)), 1)
        in_lane = np.abs(np.abs(self.across) - (RACE_LANE if self.piece.race else 0))
        rut = np.exp(-((in_lane - .78) / .27) ** 4) * (.45 + .5 * self.patches(2.2, 17))
        bare = np.prod([1 - self.reach(start, end, 3) for kind, start, end in self.piece.areas if kind in COVERS], axis=0)
        worn = (rut + self.patches(1.7, 18) * .3 + self.jitter * .035) * smooth(-1.1, -1.7, beside) * bare
        self.coat(beside.mean(axis=1) < -1.1, "road", "road_track", worn, 1)
        if not self.piece.race:                                     # what grows between the wheels
            growth = np.where(np.abs(self.across) < .1, smooth(.25, .7, self.patches(1.9, 19)), 0) * bare
            self.coat(np.abs(self.side) < .3, "road", "road_middle", growth, 1)
        self.cover(rut)

    def cover(self, rut):
        """Mud and snow run out raggedly, and lie thinner where the wheels go."""
        for kind, start, end in self.piece.areas:
            if kind not in COVERS:
                continue
            amount = self.reach(start, end) * smooth(-1.1, -1.7, self.beside + .5 * self.ragged()) * (1 - .55 * rut)
            self.coat((amount.max(axis=1) > .03) & (self.beside.mean(axis=1) < -1.1), "road", COVERS[kind], amount, 1)

    def ragged(self):
        return noise(self.x, self.z, 2.3, self.piece.seed + 20)

    def reach(self, start, end, further=0):
        """How much of the road mud or snow covers there, or what would do so `further` metres beyond its ends."""
        along = self.x + 4 * self.ragged() - 2
        return smooth(start - 1.5, start + 1.5, along + further) * smooth(end + 1.5, end - 1.5, along - further)
