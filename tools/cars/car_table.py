"""One entry per car: everything a designer changes. Metres; x forward, z up; x = 0 lies between the axles.

Where a value says "keys", it is a list of (x, value) from tail to nose, joined by a smooth line.
A part slot lists its styles from stock to best; the styles are the functions in parts/. Which of them a level's
car wears, and earns by tuning, stands in content/sheets/CarLooks.csv.

Every car must give: name, length (tail x, nose x), half_width, clearance (height of the sill), belt (height of
the shoulder line, keys), axles from front to rear, bumper_z (front, rear) and parts. Some parts need a place of
their own: spoiler (x, z, half width; hoop: height of a bar), roof_area and load_area (rear x, front x, half width,
z), mirror (x, y, z).
"""


def axle(x, radius, width, track, arch=True, tread=0.012, side_ring=None):
    """`track`: middle of the tyre from the middle of the car. `arch` False: the wheel stands free.

    `side_ring`: material of a coloured ring on the tyre's side.
    """
    return dict(x=x, radius=radius, width=width, track=track, arch=arch, tread=tread, side_ring=side_ring)


def cabin(base, roof, roof_z, half_width, **changes):
    """`base` and `roof`: (rear x, front x) at the belt and at the roof. `half_width`: at the belt, at the roof."""
    settings = dict(base=base, roof=roof, roof_z=roof_z, half_width=half_width,
                    corner=0.11,              # rounding seen from above
                    edge=0.075,               # rounding from wall to roof
                    window=(0.14, 0.035),     # free share of the wall below and above the glass
                    pillars=[],               # x of the posts between side windows
                    closed_windows=[],        # side windows without glass, counted from the rear
                    rear_window=True, roof_material="paint", wall_material="paint", frame_material="rubber")
    settings.update(changes)
    return settings


DEFAULTS = dict(
    crown=0.045,              # how much higher the bonnet is in its middle (number or keys)
    shoulder=0.070,           # rounding between flank and bonnet
    barrel=0.050,             # how much the flanks curve inwards
    plan=1.0,                 # share of half_width along the car (number or keys)
    end_round=0.10,           # rounding of nose and tail
    end_rise=(0.10, 0.12),    # how far the floor rises towards nose and tail
    bow=(0.13, 0.08),         # how far the corners of nose and tail lie back
    cladding=0.0,             # flanks are plastic below this height
    two_tone=(9.0, 9.0),      # flanks take the second paint between these heights
    cabin=None,
    recesses=[],              # openings from above (bed, cockpit): (rear x, front x, floor z, half width)
    doors=[],                 # (rear x, front x)
    features={},              # what only this car has; the names and their settings are in shell/features.py
    grille=None, front_lamp=None, rear_lamp=None,
    hood=(0.0, 1.0, 0.9),     # the lid that can be swapped: rear x, front x, share of the width
    sill=None,                # (rear x, front x) of skirts and steps, if not simply between the wheels
    fender_material="plastic", plate="HP 100",
    stack_height=2.0,         # top of an upright exhaust
    driver=None,              # seat of a driver who can be seen: x, y, z
)


WITHOUT_DEFAULT = {"name", "length", "half_width", "clearance", "belt", "axles", "bumper_z", "parts",
                   "roof_area", "load_area", "mirror", "spoiler"}


def car(**settings):
    unknown = set(settings) - set(DEFAULTS) - WITHOUT_DEFAULT
    if unknown:
        raise KeyError(f"unknown settings: {sorted(unknown)}")
    return {**DEFAULTS, **settings}


CARS = {
    "PS_001": car(
        # Tiny city car
        name="pebble", plate="TINY 1",
        length=(-1.18, 1.14), half_width=0.66, clearance=0.20,
        belt=[(-1.18, 0.66), (-0.75, 0.81), (0.0, 0.84), (0.55, 0.81), (1.14, 0.60)],
        plan=[(-1.18, 0.86), (-0.6, 1.0), (0.6, 1.0), (1.14, 0.84)],
        shoulder=0.10, fender_material="paint",
        end_round=0.17,
        axles=[axle(0.74, 0.27, 0.17, 0.575, side_ring="decal"),
               axle(-0.72, 0.27, 0.17, 0.575, side_ring="decal")],
        cabin=cabin((-0.98, 0.70), (-0.46, 0.12), 1.40, (0.59, 0.42), corner=0.24, edge=0.20, pillars=[-0.42],
                    frame_material="chrome", roof_material="paint_second"),
        roof_area=(-0.52, 0.22, 0.36, 1.38),
        doors=[(-0.40, 0.46)], hood=(0.72, 1.04, 0.86), bumper_z=(0.36, 0.38),
        front_lamp=dict(style="round", size=0.095, y=0.36, z=0.55, x=1.11, aside=1.5),
        rear_lamp=dict(style="round", size=(0.05, 0.06), y=0.42, z=0.56),
        spoiler=dict(x=-1.04, z=0.72, half_width=0.50),
        parts=dict(front_bumper=["bent", "plastic", "sport"],
                   rear_bumper=["bent", "plastic", "sport"],
                   hood=["borrowed", "plain", "scoop", "gold_blower"],
                   spoiler=["duck", "wing", "big_wing", "fins", "rockets"],
                   exhaust=["thin", "twin", "cannon", "organ", "horn"],
                   skirt=["sill", "sport"],
                   rim=["steel", "five", "fan", "six_bold", "beadlock", "disc", "deep_dish", "wire", "star", "crown"],
                   roof_rack=["bars", "basket"],
                   luggage=["suitcase", "trunks", "treasure"],
                   mirror=["round", "box"],
                   fender=["lip", "wide"],
                   pod_light=["pair", "crown"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_002": car(
        # Old hatchback
        name="hopper", plate="HX 147",
        length=(-1.52, 1.76), half_width=0.80, clearance=0.27,
        belt=[(-1.52, 1.00), (-1.1, 1.03), (0.3, 0.94), (0.75, 0.91), (1.2, 0.86), (1.76, 0.74)],
        plan=[(-1.52, 0.93), (-1.0, 1.0), (1.0, 1.0), (1.76, 0.93)],
        cladding=0.34,
        axles=[axle(1.14, 0.325, 0.21, 0.705),
               axle(-0.98, 0.36, 0.25, 0.705)],
        cabin=cabin((-1.52, 0.70), (-0.72, 0.16), 1.50, (0.735, 0.60), pillars=[-0.44], roof_material="paint_second"),
        doors=[(-0.44, 0.60)], hood=(0.80, 1.64, 0.90), bumper_z=(0.44, 0.52),
        front_lamp=dict(style="round", size=0.115, y=0.52, z=0.70, x=1.73),
        rear_lamp=dict(style="wide", size=(0.36, 0.14), y=0.48, z=0.78),
        grille=dict(style="across", size=(0.70, 0.11), z=0.60, bars=3),
        spoiler=dict(x=-1.40, z=1.04, half_width=0.66),
        parts=dict(front_bumper=["bent", "plastic", "sport"],
                   rear_bumper=["steel", "plastic", "sport"],
                   hood=["borrowed", "plain", "scoop", "gold_blower"],
                   spoiler=["duck", "wing", "big_wing", "fins", "rockets"],
                   exhaust=["thin", "twin", "cannon", "organ", "horn"],
                   skirt=["sill", "sport"],
                   rim=["steel", "five", "fan", "six_bold", "beadlock", "disc", "deep_dish", "wire", "star", "crown"],
                   roof_rack=["bars", "basket"],
                   pod_light=["pair", "row", "crown"],
                   mirror=["round", "box", "sport"],
                   fender=["lip", "chunky", "wide"],
                   luggage=["suitcase", "expedition", "treasure"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_003": car(
        # Family estate with luggage
        name="haversack", plate="TRIP 4",
        length=(-2.22, 2.02), half_width=0.83, clearance=0.23,
        belt=[(-2.22, 0.90), (-1.2, 0.92), (0.5, 0.92), (1.3, 0.86), (2.02, 0.76)],
        plan=[(-2.22, 0.94), (-1.3, 1.0), (1.2, 1.0), (2.02, 0.92)],
        axles=[axle(1.30, 0.325, 0.21, 0.735),
               axle(-1.34, 0.325, 0.21, 0.735)],
        cabin=cabin((-2.14, 0.86), (-1.84, 0.20), 1.43, (0.765, 0.63), pillars=[-0.20, -1.08]),
        doors=[(-0.20, 0.72), (-1.02, -0.20)], hood=(0.94, 1.90, 0.90), bumper_z=(0.44, 0.45),
        front_lamp=dict(style="square", size=0.10, y=0.56, z=0.62),
        rear_lamp=dict(style="tall", size=(0.12, 0.30), y=0.67, z=0.72),
        grille=dict(style="upright", size=(0.78, 0.13), z=0.62, bars=11),
        spoiler=dict(x=-1.90, z=1.42, half_width=0.58),
        features=dict(side_stripe=dict(z=0.58, width=0.16, rear=-0.92, front=0.88, material="paint_second")),
        parts=dict(front_bumper=["steel", "plastic", "bull_bar"],
                   rear_bumper=["steel", "plastic", "sport"],
                   hood=["plain", "scoop", "gold_blower"],
                   spoiler=["lip", "duck", "big_wing", "fins", "rockets"],
                   exhaust=["thin", "twin", "organ", "horn"],
                   skirt=["sill", "sport", "steps"],
                   rim=["steel", "five", "six_bold", "fan", "beadlock", "disc", "deep_dish", "wire", "star", "crown"],
                   roof_rack=["bars", "basket"],
                   luggage=["holiday", "surf", "expedition", "canoe", "treasure"],
                   pod_light=["pair", "row", "crown"],
                   mirror=["round", "box"],
                   fender=["lip", "chunky"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_004": car(
        # Small camper van
        name="breadbox", plate="VAN 7",
        length=(-1.98, 1.88), half_width=0.85, clearance=0.26,
        belt=[(-1.98, 1.08), (1.0, 1.08), (1.88, 0.98)],
        plan=[(-1.98, 0.93), (-1.3, 1.0), (1.2, 1.0), (1.88, 0.90)],
        two_tone=(0.80, 1.2),
        end_round=0.15,
        axles=[axle(1.14, 0.325, 0.20, 0.755, side_ring="decal"),
               axle(-1.20, 0.325, 0.20, 0.755, side_ring="decal")],
        cabin=cabin((-1.92, 1.74), (-1.80, 1.06), 2.02, (0.80, 0.68), corner=0.20, edge=0.15, window=(0.12, 0.05),
                    pillars=[0.70, -0.22, -1.08], roof_material="paint_second", wall_material="paint_second",
                    frame_material="chrome"),
        doors=[(0.66, 1.46), (-0.26, 0.66)], hood=(1.0, 1.1, 0.5), bumper_z=(0.44, 0.45),
        front_lamp=dict(style="round", size=0.12, y=0.56, z=0.70, x=1.84),
        rear_lamp=dict(style="tall", size=(0.11, 0.26), y=0.66, z=0.74),
        spoiler=dict(x=-1.80, z=2.00, half_width=0.58),
        features=dict(ladder=dict(x=-2.03, low=0.95, high=2.06, y=0.44)),
        parts=dict(front_bumper=["steel", "plastic", "bull_bar"],
                   rear_bumper=["steel", "plastic", "step"],
                   spoiler=["lip", "duck", "fins", "rockets"],
                   exhaust=["thin", "twin", "organ", "horn"],
                   skirt=["sill", "steps"],
                   rim=["steel", "five", "six_bold", "fan", "beadlock", "disc", "deep_dish", "wire", "star", "crown"],
                   roof_rack=["bars", "basket"],
                   luggage=["suitcase", "surf", "expedition", "treasure"],
                   pod_light=["pair", "row", "crown"],
                   mirror=["round", "tall"],
                   fender=["lip", "chunky"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_005": car(
        # Beach buggy
        name="sandfly", plate="WAVE",
        length=(-1.38, 1.46), half_width=0.62, clearance=0.30,
        belt=[(-1.38, 0.66), (-0.9, 0.80), (-0.5, 0.74), (0.0, 0.66), (0.50, 0.82), (1.0, 0.76), (1.46, 0.54)],
        plan=[(-1.38, 0.70), (-0.7, 0.95), (0.0, 1.0), (0.7, 0.92), (1.46, 0.62)],
        shoulder=0.09,
        end_round=0.16, bow=(0.30, 0.10),
        axles=[axle(1.04, 0.325, 0.21, 0.70, arch=False, tread=0.018),
               axle(-0.96, 0.40, 0.34, 0.74, arch=False, tread=0.022)],
        recesses=[(-0.52, 0.46, 0.40, 0.50)], roof_area=(-0.46, 0.20, 0.42, 1.445),
        hood=(0.60, 1.28, 0.84), bumper_z=(0.42, 0.48),
        front_lamp=dict(style="round", size=0.105, y=0.34, z=0.78, x=1.22, indicator=False),
        rear_lamp=dict(style="round", size=(0.05, 0.06), y=0.36, z=0.62),
        spoiler=dict(x=-0.56, z=1.42, half_width=0.50), mirror=(0.44, 0.50, 1.00), driver=(-0.16, 0.25, 0.50),
        features=dict(roll_cage=dict(rear=-0.46, front=0.38, low=0.76, high=1.42, half_width=0.54),
                      wind_screen=dict(x=0.52, low=0.80, high=1.20, half_width=0.50),
                      seats=dict(x=-0.16, z=0.40, ys=(0.25, -0.25)),
                      open_engine=dict(x=-1.16, z=0.88, size=0.9)),
        parts=dict(front_bumper=["steel", "bull_bar"],
                   rear_bumper=["steel", "step"],
                   hood=["plain", "vents", "gold_blower"],
                   spoiler=["lip", "wing", "fins", "rockets"],
                   exhaust=["twin", "cannon", "organ", "horn"],
                   skirt=["sill", "steps"],
                   rim=["steel", "deep_dish", "beadlock", "five", "six_bold", "fan", "disc", "wire", "star", "crown"],
                   luggage=["surf", "suitcase", "treasure"],
                   pod_light=["pair", "row", "crown"],
                   mirror=["round", "sport"],
                   fender=["cycle", "pods"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_006": car(
        # Pick-up
        name="donkey", plate="MT 77",
        length=(-2.28, 2.02), half_width=0.90, clearance=0.44,
        belt=[(-2.28, 1.13), (0.0, 1.13), (0.9, 1.12), (1.6, 1.09), (2.02, 1.03)],
        plan=[(-2.28, 0.97), (-1.3, 1.0), (1.3, 1.0), (2.02, 0.95)],
        crown=0.035,
        shoulder=0.055,
        axles=[axle(1.32, 0.41, 0.27, 0.785, tread=0.022),
               axle(-1.32, 0.41, 0.27, 0.785, tread=0.022)],
        cabin=cabin((-0.66, 0.84), (-0.54, 0.34), 1.74, (0.83, 0.71), corner=0.09),
        recesses=[(-2.18, -0.78, 0.955, 0.80)], load_area=(-2.10, -1.10, 0.70, 0.96),
        doors=[(-0.56, 0.74)], hood=(0.94, 1.90, 0.90), bumper_z=(0.66, 0.66),
        front_lamp=dict(style="square", size=0.115, y=0.62, z=0.89),
        rear_lamp=dict(style="tall", size=(0.10, 0.26), y=0.78, z=0.92),
        grille=dict(style="upright", size=(0.86, 0.19), z=0.89, bars=7),
        spoiler=dict(x=-0.88, z=1.10, half_width=0.74, hoop=0.62), stack_height=1.9,
        parts=dict(front_bumper=["steel", "bull_bar", "winch"],
                   rear_bumper=["steel", "step", "heavy"],
                   hood=["plain", "scoop", "gold_blower"],
                   spoiler=["roll_bar", "lamp_bar", "rockets"],
                   exhaust=["thin", "twin", "stack", "organ", "horn"],
                   skirt=["sill", "steps", "armour"],
                   rim=["steel", "six_bold", "beadlock", "five", "fan", "disc", "deep_dish", "wire", "star", "crown"],
                   luggage=["suitcase", "crates", "expedition", "treasure"],
                   pod_light=["pair", "light_bar", "crown"],
                   mirror=["box", "tall"],
                   fender=["lip", "chunky", "wide"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_007": car(
        # Rally saloon
        name="gravel", plate="RLY 4",
        length=(-2.04, 2.00), half_width=0.85, clearance=0.24,
        belt=[(-2.04, 0.94), (-1.2, 0.96), (0.8, 0.91), (1.4, 0.86), (2.00, 0.74)],
        plan=[(-2.04, 0.94), (-1.2, 1.0), (1.2, 1.0), (2.00, 0.90)],
        fender_material="paint",
        axles=[axle(1.28, 0.335, 0.23, 0.745),
               axle(-1.22, 0.335, 0.23, 0.745)],
        cabin=cabin((-1.34, 0.92), (-0.84, 0.16), 1.43, (0.765, 0.60), pillars=[-0.26]),
        doors=[(-0.26, 0.74), (-0.96, -0.26)], hood=(0.98, 1.88, 0.90), bumper_z=(0.42, 0.47),
        front_lamp=dict(style="quad", size=0.075, y=0.57, z=0.60, aside=2.6),
        rear_lamp=dict(style="wide", size=(0.36, 0.13), y=0.54, z=0.76),
        grille=dict(style="across", size=(0.66, 0.13), z=0.60, bars=3),
        spoiler=dict(x=-1.88, z=0.95, half_width=0.74),
        features=dict(number=dict(x=0.24, z=0.68, words="27", radius=0.14),
                      side_stripe=dict(z=0.42, width=0.20, rear=-1.95, front=1.85, material="paint_second"),
                      air_intake=dict(x=-0.02, z=1.40, half_width=0.15, height=0.10, length=0.42),
                      roof_stripes=dict(half_gap=0.06, width=0.16)),
        parts=dict(front_bumper=["plastic", "sport", "race"],
                   rear_bumper=["plastic", "sport", "race"],
                   hood=["plain", "scoop", "vents"],
                   spoiler=["wing", "big_wing", "fins", "rockets"],
                   exhaust=["thin", "twin", "cannon", "horn"],
                   skirt=["sill", "sport"],
                   rim=["five", "six_bold", "fan", "beadlock", "disc", "deep_dish", "wire", "star", "crown"],
                   pod_light=["row", "light_bar", "crown"],
                   mirror=["box", "sport"],
                   fender=["lip", "wide"],
                   roof_rack=["basket"],
                   luggage=["spare_wheels", "treasure"],
                   plate=["plate"])),

    "PS_008": car(
        # Boxy off-roader
        name="anvil", plate="4X4 A",
        length=(-1.86, 1.86), half_width=0.87, clearance=0.47,
        belt=[(-1.86, 1.16), (0.6, 1.16), (1.86, 1.13)],
        plan=0.99,
        crown=0.02,
        shoulder=0.045, barrel=0.025,
        end_round=0.06, bow=(0.05, 0.03),
        axles=[axle(1.20, 0.42, 0.28, 0.765, tread=0.024),
               axle(-1.18, 0.42, 0.28, 0.765, tread=0.024)],
        cabin=cabin((-1.80, 0.66), (-1.76, 0.54), 1.96, (0.83, 0.77), corner=0.06, edge=0.055, window=(0.12, 0.06),
                    pillars=[-0.20, -0.98], roof_material="paint_second"),
        doors=[(-0.20, 0.58), (-0.98, -0.20)], hood=(0.76, 1.78, 0.92), bumper_z=(0.66, 0.66),
        front_lamp=dict(style="round", size=0.125, y=0.58, z=0.94, aside=1.4),
        rear_lamp=dict(style="tall", size=(0.10, 0.28), y=0.76, z=0.94),
        grille=dict(style="across", size=(0.72, 0.20), z=0.94, bars=3),
        spoiler=dict(x=-1.74, z=1.95, half_width=0.68), stack_height=1.85,
        features=dict(spare_wheel=dict(x=-1.86, z=1.18, radius=0.38, y=-0.10),
                      snorkel=dict(x=0.62, top=1.98)),
        parts=dict(front_bumper=["steel", "bull_bar", "winch"],
                   rear_bumper=["steel", "step", "heavy"],
                   hood=["plain", "scoop", "vents", "gold_blower"],
                   spoiler=["lip", "duck", "fins", "rockets"],
                   exhaust=["thin", "twin", "stack", "organ", "horn"],
                   skirt=["sill", "steps", "armour"],
                   rim=["steel", "six_bold", "beadlock", "five", "fan", "disc", "deep_dish", "wire", "star", "crown"],
                   roof_rack=["bars", "basket"],
                   luggage=["spare_wheels", "expedition", "treasure"],
                   pod_light=["pair", "row", "light_bar", "crown"],
                   mirror=["box", "tall"],
                   fender=["lip", "chunky", "wide"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_009": car(
        # Hot rod coupe
        name="brawler", plate="VX 1",
        length=(-2.20, 2.34), half_width=0.92, clearance=0.23,
        belt=[(-2.20, 0.66), (-1.85, 0.93), (-1.3, 1.02), (-0.4, 0.90), (0.5, 0.90), (2.34, 0.88)],
        plan=[(-2.20, 0.84), (-1.3, 1.0), (-0.4, 0.90), (0.25, 0.74), (0.9, 0.50), (2.34, 0.40)],
        shoulder=0.10, end_rise=(0.06, 0.12), bow=(0.30, 0.10),
        fender_material="paint",
        axles=[axle(1.46, 0.345, 0.24, 0.80, arch=False, side_ring="decal"),
               axle(-1.28, 0.425, 0.36, 0.755, side_ring="decal")],
        cabin=cabin((-1.16, 0.16), (-1.04, 0.02), 1.337, (0.64, 0.57), corner=0.16, edge=0.08, window=(0.24, 0.02), base_z=0.86,
                    roof_material="paint_second", wall_material="paint_second", frame_material="chrome"),
        doors=[(-0.70, 0.12)], hood=(0.30, 2.10, 0.88), bumper_z=(0.36, 0.42), sill=(-0.70, 0.95),
        front_lamp=dict(style="round", size=0.125, y=0.45, z=0.80, x=2.20, indicator=False),
        rear_lamp=dict(style="round", size=(0.05, 0.05), y=0.56, z=0.56),
        grille=dict(style="upright", size=(0.50, 0.40), z=0.62, bars=8),
        spoiler=dict(x=-1.92, z=0.89, half_width=0.66),
        features=dict(side_pipes=dict(first=1.00, last=0.52, z=0.70, end=-0.66, y=0.93, low=0.30)),
        parts=dict(front_bumper=["steel", "sport", "race"],
                   rear_bumper=["steel", "sport", "race"],
                   hood=["blower", "stacks", "gold_blower"],
                   spoiler=["lip", "duck", "big_wing", "fins", "rockets"],
                   exhaust=["thin", "twin", "cannon", "organ", "horn"],
                   skirt=["sill", "sport"],
                   rim=["steel", "five", "deep_dish", "six_bold", "fan", "beadlock", "disc", "wire", "star", "crown"],
                   mirror=["round", "box", "sport"],
                   fender=["lip", "wide"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_011": car(
        # Delivery truck
        name="parcel", plate="MAIL 1",
        length=(-2.34, 2.14), half_width=0.94, clearance=0.46,
        belt=[(-2.34, 0.98), (0.10, 0.98), (0.22, 1.22), (1.2, 1.20), (2.14, 1.10)],
        plan=[(-2.34, 0.88), (0.1, 0.90), (0.3, 1.0), (1.3, 0.98), (2.14, 0.86)],
        shoulder=0.06,
        axles=[axle(1.44, 0.41, 0.27, 0.805),
               axle(-1.34, 0.41, 0.36, 0.78)],
        cabin=cabin((0.20, 1.30), (0.26, 0.90), 1.94, (0.87, 0.76), corner=0.12, edge=0.11, window=(0.10, 0.05),
                    rear_window=False),
        roof_area=(0.40, 0.82, 0.66, 1.95),
        doors=[(0.34, 0.94)], hood=(1.38, 2.02, 0.88), bumper_z=(0.62, 0.64),
        front_lamp=dict(style="round", size=0.115, y=0.60, z=0.87),
        rear_lamp=dict(style="wide", size=(0.30, 0.10), y=0.60, z=0.84),
        grille=dict(style="across", size=(0.66, 0.24), z=0.89, bars=4),
        spoiler=dict(x=-1.98, z=2.60, half_width=0.86), stack_height=2.75,
        features=dict(cargo_box=dict(rear=-2.34, front=0.10, low=1.00, high=2.60, half_width=0.98),
                      frame=dict(rear=-2.2, front=1.8, z=0.60, half_width=0.42)),
        parts=dict(front_bumper=["steel", "plastic", "bull_bar"],
                   rear_bumper=["steel", "step", "heavy"],
                   hood=["plain", "scoop", "vents", "gold_blower"],
                   spoiler=["lip", "big_wing", "fins", "rockets"],
                   exhaust=["thin", "twin", "stack", "organ", "horn"],
                   skirt=["sill", "steps", "armour"],
                   rim=["steel", "six_bold", "beadlock", "five", "fan", "disc", "deep_dish", "wire", "star", "crown"],
                   pod_light=["pair", "row", "light_bar", "crown"],
                   mirror=["box", "tall"],
                   fender=["lip", "chunky"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_012": car(
        # Low sports car
        name="stiletto", plate="ZIP 1",
        length=(-2.06, 2.22), half_width=0.96, clearance=0.14,
        belt=[(-2.06, 0.82), (-1.30, 0.88), (-0.5, 0.74), (0.5, 0.68), (1.28, 0.76), (1.8, 0.62), (2.22, 0.44)],
        plan=[(-2.06, 0.93), (-1.3, 1.0), (-0.1, 0.93), (1.28, 0.99), (2.22, 0.80)],
        crown=[(-2.06, 0.02), (-1.3, -0.02), (0.0, 0.03), (1.28, -0.07), (2.22, 0.02)],
        shoulder=0.085, barrel=0.07, fender_material="paint",
        end_round=0.12, end_rise=(0.04, 0.14), bow=(0.30, 0.10),
        axles=[axle(1.28, 0.325, 0.25, 0.825, tread=0.005),
               axle(-1.26, 0.35, 0.33, 0.79, tread=0.005)],
        cabin=cabin((-1.30, 1.42), (-0.22, 0.26), 1.03, (0.76, 0.50), corner=0.20, edge=0.07, window=(0.16, 0.03),
                    pillars=[-0.42], closed_windows=[0], base_z=0.62, roof_material="paint_second", wall_material="paint_second"),
        doors=[(-0.46, 0.68)], hood=(1.40, 1.98, 0.52), bumper_z=(0.30, 0.46),
        front_lamp=dict(style="flush", size=0.13, y=0.60, z=0.5, x=1.98, length=0.42, indicator=False),
        rear_lamp=dict(style="wide", size=(0.52, 0.08), y=0.56, z=0.70),
        spoiler=dict(x=-1.90, z=0.84, half_width=0.90),
        features=dict(air_intake=dict(x=-0.16, z=0.99, half_width=0.17, height=0.14, length=1.25, drop=0.28)),
        parts=dict(front_bumper=["sport", "race"],
                   rear_bumper=["sport", "race"],
                   hood=["plain", "vents", "gold_blower"],
                   spoiler=["big_wing", "mountain_wing", "fins", "rockets"],
                   exhaust=["twin", "cannon", "organ", "horn"],
                   skirt=["sill", "sport"],
                   rim=["five", "fan", "disc", "six_bold", "beadlock", "deep_dish", "wire", "star", "crown"],
                   mirror=["box", "sport"],
                   fender=["lip", "wide"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_013": car(
        # Six-wheeled climber
        name="centipede", plate="AXLE",
        length=(-2.36, 2.14), half_width=0.92, clearance=0.74,
        belt=[(-2.36, 1.38), (1.0, 1.38), (2.14, 1.30)],
        plan=[(-2.36, 0.97), (1.4, 1.0), (2.14, 0.94)],
        crown=0.02,
        shoulder=0.05, barrel=0.03,
        end_round=0.08, bow=(0.08, 0.04),
        axles=[axle(1.46, 0.50, 0.36, 0.87, tread=0.032),
               axle(-0.44, 0.50, 0.36, 0.87, tread=0.032),
               axle(-1.62, 0.50, 0.36, 0.87, tread=0.032)],
        cabin=cabin((-0.22, 1.26), (-0.12, 0.80), 2.02, (0.85, 0.74), corner=0.09, edge=0.07, window=(0.12, 0.05),
                    pillars=[0.40], roof_material="paint_second"),
        recesses=[(-2.26, -0.34, 1.21, 0.81)], load_area=(-2.20, -0.86, 0.72, 1.22),
        doors=[(0.40, 1.00)], hood=(1.36, 2.02, 0.90), bumper_z=(0.92, 0.92),
        front_lamp=dict(style="square", size=0.11, y=0.64, z=1.14),
        rear_lamp=dict(style="tall", size=(0.10, 0.26), y=0.79, z=1.17),
        grille=dict(style="upright", size=(0.80, 0.20), z=1.14, bars=6),
        spoiler=dict(x=-0.46, z=1.34, half_width=0.77, hoop=0.66), stack_height=2.4,
        features=dict(frame=dict(rear=-2.25, front=1.95, z=0.68, half_width=0.40),
                      snorkel=dict(x=1.22, top=2.04)),
        parts=dict(front_bumper=["steel", "bull_bar", "winch"],
                   rear_bumper=["steel", "step", "heavy"],
                   hood=["plain", "scoop"],
                   spoiler=["roll_bar", "lamp_bar", "rockets"],
                   exhaust=["twin", "stack", "organ", "horn"],
                   skirt=["sill", "steps", "armour"],
                   rim=["steel", "six_bold", "beadlock", "five", "fan", "disc", "deep_dish", "wire", "star", "crown"],
                   luggage=["spare_wheels", "crates", "expedition", "treasure"],
                   pod_light=["pair", "light_bar"],
                   mirror=["box", "tall"],
                   fender=["lip", "chunky", "wide"],
                   flag=["pennant"],
                   plate=["plate"])),

    "PS_014": car(
        # Hill racer that eats mountains
        name="skyhook", plate="PEAK 1",
        length=(-2.20, 2.20), half_width=0.66, clearance=0.40,
        belt=[(-2.20, 1.08), (-1.2, 1.14), (-0.3, 1.04), (0.8, 0.94), (1.6, 0.80), (2.20, 0.60)],
        plan=[(-2.20, 0.55), (-0.9, 1.0), (0.2, 1.0), (1.1, 0.72), (2.20, 0.50)],
        shoulder=0.10, barrel=0.06,
        end_round=0.12, end_rise=(0.04, 0.25), bow=(0.25, 0.10),
        axles=[axle(1.40, 0.53, 0.44, 0.98, arch=False, tread=0.026, side_ring="paint_second"),
               axle(-1.32, 0.60, 0.52, 0.98, arch=False, tread=0.028, side_ring="paint_second")],
        cabin=cabin((-1.75, 1.14), (-0.60, 0.06), 1.62, (0.52, 0.33), corner=0.20, edge=0.14, window=(0.16, 0.02),
                    pillars=[-0.72], closed_windows=[0], base_z=0.88, rear_window=False),
        roof_area=(-0.5, -0.05, 0.24, 1.62), sill=(-0.55, 0.62),
        hood=(1.20, 1.66, 0.84), bumper_z=(0.52, 0.72),
        front_lamp=dict(style="flush", size=0.08, y=0.21, z=0.57, x=2.06, length=0.42, indicator=False),
        rear_lamp=dict(style="wide", size=(0.22, 0.08), y=0.18, z=0.96),
        spoiler=dict(x=-1.88, z=1.10, half_width=0.96), mirror=(0.62, 0.50, 1.12),
        features=dict(air_intake=dict(x=-0.46, z=1.56, half_width=0.16, height=0.22, length=1.25, drop=0.56),
                      shark_mouth=dict(rear=1.22, front=2.06, z=0.56, height=0.20)),
        parts=dict(front_bumper=["wing", "big_wing", "jaws"],
                   rear_bumper=["sport", "race"],
                   hood=["plain", "vents", "gold_blower"],
                   spoiler=["wing", "big_wing", "mountain_wing", "fins", "rockets"],
                   exhaust=["twin", "cannon", "organ", "horn"],
                   skirt=["sill", "sport"],
                   rim=["five", "disc", "beadlock", "six_bold", "fan", "deep_dish", "wire", "star", "crown"],
                   pod_light=["light_bar", "crown"],
                   mirror=["box", "sport"],
                   fender=["cycle", "pods"],
                   flag=["pennant"],
                   plate=["plate"])),
    "F1": car(
        # Open-wheel formula car. It stands in for any of the others for a while, and is never tuned
        name="needle",
        length=(-2.02, 2.42), half_width=0.72, clearance=0.13,
        belt=[(-2.02, 0.42), (-1.2, 0.48), (0.1, 0.56), (0.7, 0.60), (1.5, 0.50), (2.42, 0.32)],
        plan=[(-2.02, 0.16), (-1.4, 0.40), (-0.7, 0.95), (0.15, 1.0), (0.40, 0.60), (0.9, 0.42), (1.5, 0.30),
              (2.42, 0.16)],
        crown=[(-2.02, 0.04), (0.6, 0.06), (2.42, 0.02)],
        end_round=0.09, end_rise=(0.10, 0.14), bow=(0.0, 0.0),
        axles=[axle(1.50, 0.335, 0.29, 0.76, arch=False, tread=0.0),
               axle(-1.42, 0.345, 0.37, 0.73, arch=False, tread=0.0)],
        recesses=[(-0.36, 0.50, 0.26, 0.25)], sill=(-0.70, 0.22),
        hood=(0.72, 1.90, 0.80), bumper_z=(0.26, 0.36),
        spoiler=dict(x=-1.90, z=0.50, half_width=0.52), mirror=(0.52, 0.30, 0.72), driver=(-0.08, 0.0, 0.20),
        features=dict(halo=dict(x=0.28, z=0.72, half_width=0.27),
                      air_intake=dict(x=-0.38, z=0.56, half_width=0.17, height=0.40, length=1.55, drop=0.12)),
        parts=dict(front_bumper=["big_wing"], rear_bumper=["diffuser"], hood=["vents"], spoiler=["big_wing"],
                   exhaust=["cannon"], skirt=["sport"], rim=["disc"], mirror=["sport"], fender=["ducts"])),
}
