"""The one table of everything that can be tuned. Change a number here, run make_sounds.py."""

# ---------------------------------------------------------------------------------------------
# Engines. Revolutions are real ones: the loop at clip value v is made at v * rpm_at_one.
#   firing     crank angle (0..720) of each cylinder's ignition, in firing order
#   bank       which exhaust pipe each of them blows into
#   runner     length of each cylinder's header in metres; unequal ones give rumble
#   pulse      length of the exhaust pulse in degrees of crank angle (short = sharp)
#   pipe       metres to the tail pipe, and how much the open end reflects (0..0.9)
#   muffler    Hz above which the silencer damps, and the share that leaks past it
#   outlet     Hz below which the tail pipe radiates less and less (small pipe = high = tinny)
#   uneven     random difference from one combustion to the next (0..1)
#   intake     level and resonances (Hz) of the air box
#   clatter    level of valves and chain; knock: level of hard (diesel) combustion
#   hiss       level of gas flow noise
#   drive      distortion under load (0 = clean)
#   whine      list of (order per crank turn, level): turbo, gears
#   crackle    pops per second on the overrun
# ---------------------------------------------------------------------------------------------

def evenly(cylinders):
    return [i * 720 / cylinders for i in range(cylinders)]


ENGINE_BASE = dict(
    rpm_at_one=6800, firing=evenly(4), bank=[0] * 4, runner=[0.45] * 4, bank_gain=[1.0, 1.0],
    pulse=55, pipe=3.2, reflect=0.6, muffler=900, leak=0.14, outlet=450, uneven=0.06,
    intake=0.5, intake_hz=[190, 430, 880], clatter=0.10, clatter_hz=[3100, 4700, 6900],
    knock=0.0, hiss=0.12, drive=0.8, whine=[], crackle=0)

ENGINES = {
    # Worn twin: both pistons rise together, so it fires every 360 degrees, and not always well.
    "heap_twin": dict(rpm_at_one=5200, firing=evenly(2), bank=[0, 0], runner=[0.3, 0.34], pulse=60, pipe=1.5, outlet=700,
                      reflect=0.72, muffler=1500, leak=0.3, uneven=0.11, intake=0.35, clatter=0.20,
                      clatter_hz=[1900, 2900, 4300], hiss=0.10, drive=1.2, crackle=1.5),
    "small_four": dict(rpm_at_one=6800, runner=[0.40, 0.70, 0.50, 0.95], pulse=48, uneven=0.07, muffler=1000),
    "diesel_four": dict(rpm_at_one=4700, pulse=55, pipe=3.4, outlet=500, muffler=750, leak=0.08, uneven=0.07, intake=0.35,
                        clatter=0.14, clatter_hz=[2300, 3500, 5200], knock=0.75, hiss=0.1, drive=0.5,
                        whine=[(43.5, 0.035)]),
    # Headers of two lengths: pairs of pulses bunch together, the well-known rumble.
    "boxer_four": dict(rpm_at_one=6600, bank=[0, 0, 1, 1], runner=[0.35, 0.40, 1.15, 1.20], bank_gain=[1.0, 0.72],
                       pulse=48, pipe=2.5, reflect=0.72, muffler=1050, leak=0.16, outlet=380, uneven=0.07, drive=1.1,
                       intake=0.35,
                       whine=[(38.5, 0.02)], crackle=2),
    "sport_six": dict(rpm_at_one=7200, firing=evenly(6), bank=[0, 1] * 3, runner=[0.42, 0.55] * 3,
                      bank_gain=[1.0, 0.85], pulse=28, pipe=3.0, reflect=0.55, muffler=1900, leak=0.25, outlet=700,
                      uneven=0.04, intake=0.75, intake_hz=[230, 520, 1150], clatter=0.06, drive=1.2, crackle=2),
    # Cross-plane crank: each bank hears 270, 180, 90, 180 degrees between its own pulses.
    "burble_eight": dict(rpm_at_one=6200, firing=evenly(8), bank=[0, 1, 1, 0, 1, 0, 1, 0],
                         runner=[0.42, 0.78, 0.5, 0.95, 0.66, 0.46, 0.88, 0.58], bank_gain=[1.0, 0.55],
                         pulse=42, pipe=4.2, reflect=0.62, muffler=560, leak=0.30, outlet=330, uneven=0.06,
                         intake=0.55, intake_hz=[150, 340, 720], clatter=0.05, hiss=0.14, drive=1.5, crackle=4),
    "formula_ten": dict(rpm_at_one=15500, firing=evenly(10), bank=[0, 1] * 5, runner=[0.25, 0.5, 0.4, 0.7, 0.3, 0.45, 0.6, 0.33, 0.5, 0.8],
                        bank_gain=[1.0, 0.45],
                        pulse=16, pipe=0.7, reflect=0.45, muffler=5200, leak=0.5, outlet=1400, uneven=0.10,
                        intake=0.45, intake_hz=[480, 1200, 2600], clatter=0.03, hiss=0.10, drive=2.0,
                        whine=[(13.5, 0.05)], crackle=6),
    # Two pipes with headers of many lengths growl: with equal ones nothing but the firing is left, and that hums on one line.
    "truck_diesel": dict(rpm_at_one=2900, firing=evenly(6), bank=[0, 1] * 3, runner=[0.5, 0.95, 0.7, 1.25, 0.6, 1.1],
                         bank_gain=[1.0, 0.6], pulse=44, pipe=4.5, reflect=0.5, outlet=260, muffler=560, leak=0.14, uneven=0.06,
                         intake=0.4, intake_hz=[110, 260, 600], clatter=0.12, clatter_hz=[1700, 2700, 4100], knock=0.5,
                         hiss=0.16, drive=1.6, whine=[(61.5, 0.06)]),
}

# Layers of one engine: clip value (revolutions / limit) at which each loop was made and plays at pitch 1.
# Equal musical steps from idle (950 / 7000) to the limiter, so that no loop is bent by more than 5 semitones.
# The game's VehicleEngineSound blends them and must agree with these two lines.
IDLE_VALUE, TOP_VALUE = 950 / 7000, 1.03
LAYERS = ["idle", "idle_low", "low", "low_med", "med", "med_high", "high", "very_high"]
LOOP_SECONDS = 1.9

# OGG blurs the first and last moments of a file, which clicks in every round of a loop. Loops are therefore
# stored with this many samples more at both ends, taken from the other end; a tag in the file tells the game to cut them off.
LOOP_MARGIN = 2048

ENGINE_LUFS, OFF_LOAD_DB, IDLE_DB = -20.0, -5.0, -7.0
PRESENCE_DB, IDLE_PRESENCE_DB = 6.0, 12.0     # lift above 700 Hz, pulling and idling: what a laptop's speakers can still play
CROSSFADE_SLOPE = 1.0      # 0: gains add up to one; 1.57: powers add up to one (see the sweep in check_sounds.py's report)

# ---------------------------------------------------------------------------------------------
# Loudness of the other groups, LUFS (loops: average; one-shots: loudest 0.4 s).
# ---------------------------------------------------------------------------------------------
SURFACE_LUFS, AMBIENCE_LUFS, AMBIENCE_SECONDS = -24.0, -32.0, 28.0

SURFACES = {   # name: seconds; the recipes are in recipes/surfaces.py
    "dirt": 3.0, "grass": 3.0, "snow": 3.0, "mud": 3.0, "planks": 2.4, "water": 3.0,
    "mud_block": 3.0, "snow_block": 3.0, "skid_asphalt": 2.0, "skid_gravel": 2.5, "wind": 5.0, "flat_tyre": 1.6,
    "reverse_whine": 1.5, "reverse_beep": 1.0,
}
ONE_SHOTS = {  # name: LUFS; the recipes are in recipes/one_shots.py
    "gear_change_1": -27, "gear_change_2": -27, "gear_change_3": -27, "engine_start": -22,
    "bump_soft": -27, "bump_medium": -23, "bump_hard": -19, "crash_soft": -23, "crash_medium": -18, "crash_hard": -14,
    "pop_1": -24, "pop_2": -22, "pop_3": -20, "pop_4": -24,
    "tyre_burst": -18, "splash": -22, "tyre_inflate": -24, "indicator": -27, "valve_1": -30, "valve_2": -30, "valve_3": -30,
}
# The recipes are in recipes/ambiences.py.
AMBIENCES = ["forest", "forest_night", "pasture", "brook", "rain", "marsh", "desert", "desert_night", "snow_wind", "snow_night",
             "blossom", "blossom_night", "city", "city_night", "crossing", "crossing_night", "prairie", "prairie_night", "garage"]
LEAVE = dict(seconds=3.0, lufs=-22)                            # each engine pulls away once, when its car is new
DRIVE_BY = dict(engine="sport_six", seconds=3.0, lufs=-24)     # one shot of a clip: in, alongside, away

# ---------------------------------------------------------------------------------------------
# Interface sounds: one key (C, five-tone scale: any two notes agree), one room, six instruments.
#   score: "beat:note+note*instrument@gain", instruments: wood, glass, coin, pad, bass, thud
#   step: seconds per beat; short: cuts the ringing of sounds that come in long rows
#   noise: list of (start, kind), the kinds are in recipes/noises.py
# ---------------------------------------------------------------------------------------------
INTERFACE = {
    "Button":              dict(lufs=-30, short=.2, score="0:C6*wood"),
    "BackButton":          dict(lufs=-31, short=.2, score="0:G5*wood .04:D5*wood@.7"),
    "Achieved":            dict(lufs=-23, step=.09, score="0:C5*glass 1:E5*glass 2:G5*glass 3:C6+E6*glass"),
    "CardFlip":            dict(lufs=-29, noise=[(0, "paper")], score=".06:A5*wood@.5"),
    # The figures before a race, and its start word: they must reach through two engines.
    "Counter":             dict(lufs=-25, short=.8, score="0:G4*wood 0:G5*glass 0:G3*thud"),
    "Countdown":           dict(lufs=-22, score="0:G4+G5*wood 0:C5+G5+C6*glass 0:C4*bass@.6"),
    "RaceLost":            dict(lufs=-25, step=.21, score="0:A4+E5*wood 1:G4+D5*wood 2:E4+C5*wood 3:D4+A4*glass 3:A3*bass@.7"),
    "Locked":              dict(lufs=-29, step=.09, score="0:D4*thud 1:C4*thud"),
    "PowerUp":             dict(lufs=-25, step=.05, noise=[(0, "swish")], score=(
        "0:C5*wood 1:D5*wood 2:E5*wood 3:G5*wood 4:A5*wood 5:C6+G6*wood")),
    "Spray":               dict(lufs=-28, noise=[(0, "shake"), (.22, "spray")], score=""),
    "Success":             dict(lufs=-23, step=.10, score="0:G4+E5*wood 1:C5+G5*wood 2:C5+E5+C6*glass"),
    "SwitchSound":         dict(lufs=-31, short=.2, step=.04, score="0:E5*wood 1:A5*wood"),
    "TabClick":            dict(lufs=-31, short=.25, score="0:A5*wood"),
    "Tuning":              dict(lufs=-26, noise=[(0, "ratchet")], score=".26:C5*wood .32:G5*glass"),
    "Tutorial":            dict(lufs=-26, step=.16, score="0:G5*glass 1:E5*glass@.7 2:A5*glass"),
    "Upgrade":             dict(lufs=-26, step=.07, noise=[(0, "ratchet_short")], score="1.8:C5+G5*wood 3:E5+C6*glass"),
    "InventoryTabClick":   dict(lufs=-31, short=.4, score="0:G5*wood 0:C4*thud@.4"),
    "InventoryClosePanel": dict(lufs=-31, step=.05, score="0:E5*wood 1:C5*wood@.8", noise=[(0, "cloth")]),
    "InventoryItemClick":  dict(lufs=-31, short=.4, score="0:D6*wood@.8 0:D5*wood@.5"),
    "InventoryEquipItem":  dict(lufs=-27, step=.07, noise=[(0, "latch")], score="0:G4*thud 1:D5+A5*wood"),
    "Milestone":           dict(lufs=-22, step=.11, score="0:C5+G5*glass 1:C5*wood 2:E5+C6*glass 3:G5+E6*glass 3:C4*bass"),
    "QuestEncountered":    dict(lufs=-24, step=.14, score="0:A4+E5*wood 1:C5+G5*wood 2:D5+A5*glass"),
    "QuestCompleted":      dict(lufs=-22, step=.12, score="0:A4+E5*glass 1:C5+G5*glass 2:D5+A5*glass 3.5:C5+E5+C6*glass 3.5:C4*bass"),
    "AWDReverse":          dict(lufs=-26, noise=[(0, "latch"), (.10, "whirr")], score=".05:C4*thud .18:G4*wood"),
    "SwitchCar":           dict(lufs=-25, noise=[(0, "swish")], score=".20:C4*thud .22:C5+D5*wood"),
    "Coin_1":              dict(lufs=-32, step=.045, score="0:E7*coin 1:A7*coin@.8", short=.8),
    "Coin_2":              dict(lufs=-32, step=.045, score="0:G7*coin 1:C8*coin@.7", short=.8),
    "Coin_3":              dict(lufs=-32, step=.045, score="0:D7*coin 1:G7*coin@.8", short=.8),
    # It comes on top of a button's click, so it has no note of its own.
    "PopupOpen":           dict(lufs=-35, noise=[(.02, "cloth")], score=""),
    # Heard at the end of every long pull, six times a minute: a sigh, not an alarm, and never the same twice in a row.
    "StaminaOut_1":        dict(lufs=-29, step=.11, noise=[(0, "sigh")], score="0:A4*wood@.8 1:E4*wood@.7"),
    "StaminaOut_2":        dict(lufs=-29, step=.13, noise=[(0, "sigh")], score="0:G4*wood@.8 1:D4*wood@.7"),
    "StaminaOut_3":        dict(lufs=-29, step=.10, noise=[(0, "sigh")], score="0:C5*wood@.7 1:A4*wood@.7 2:E4*wood@.6"),
    # A chest lands, rattles and bursts; its better cards have more to say.
    "ChestLand":           dict(lufs=-24, noise=[(0, "crate"), (.05, "latch")], score="0:C3*bass 0:C4*thud .07:G3*thud@.5"),
    "ChestShake":          dict(lufs=-25, noise=[(0, "latch"), (.09, "shake"), (.20, "latch")], score="0:C4*thud@.7 .12:D4*thud@.6 .24:C4*thud@.5"),
    "ChestBurst":          dict(lufs=-21, step=.05, noise=[(0, "crate"), (.02, "swish")], score=(
        "0:C3*bass 0:C4+G4*wood 1:C5*glass 2:E5*glass 3:G5*glass 4:A5*glass 5:C6+E6*glass 7:G6*glass@.6")),
    "CardEpic":            dict(lufs=-22, step=.07, noise=[(0, "paper")], score="0:A4+E5*wood 1:A5*glass 2:C6*glass 3:E6+A6*glass"),
    "CardLegendary":       dict(lufs=-20, step=.09, noise=[(0, "paper"), (.02, "swish")], score=(
        "0:C3*bass 0:C4+G4+E5*pad 0:C5+G5*wood 1:E5*glass 2:G5*glass 3:C6*glass 4:E6+G6*glass 6:C7*glass@.6 7:G6*glass@.4")),
    "NewCar":              dict(lufs=-19, step=.15, score=(
        "0:C4*bass 0:E5+G5*wood 1:E5+G5*wood 2:G5+C6*wood 4:F3*bass 4:A4+C5*pad 4:A5+C6*glass 6:G5+C6*wood 7:A5+D6*wood 8:C4*bass "
        "8:C4+G4+C5+E5*pad 8:E5+G5+C6+E6*glass 10:G6*glass@.6 11:C7*glass@.5")),
    "NewMountain":         dict(lufs=-19, step=.20, score=(
        "0:A3*bass 0:A3+E4+A4*pad 0:E5*glass 1:G5*glass 2:A5*glass 4:F3*bass 4:F3+C4+A4*pad 4:A5*glass 5:G5*glass 6:C6*glass 8:G3*bass "
        "8:G3+D4+G4*pad 8:D6*glass 9:C6*glass 10:D6*glass 12:C3*bass 12:C4+G4+E5+C5*pad 12:C6+E6*glass 12:G4+C5*wood 14:G6*glass@.6 "
        "15:E6*glass@.4 16:C7*glass@.4")),
}
