"""The materials of all cars. The game and the pictures find them by name and give them their own colour and shine."""

# Name -> the colour that a model viewer shows.
MATERIALS = {
    "paint": (0.90, 0.20, 0.10),
    "paint_second": (0.95, 0.91, 0.80),
    "glass": (0.07, 0.13, 0.18),
    "chrome": (0.75, 0.77, 0.80),
    "rubber": (0.04, 0.04, 0.04),
    "plastic": (0.07, 0.07, 0.08),
    "lamp_head": (1.00, 0.95, 0.75),
    "lamp_tail": (0.70, 0.04, 0.03),
    "lamp_brake": (0.85, 0.05, 0.03),
    "lamp_reverse": (0.90, 0.90, 0.88),
    "lamp_indicator": (1.00, 0.45, 0.05),
    "rim": (0.80, 0.80, 0.78),
    "plate": (0.95, 0.95, 0.90),
    "cargo": (0.62, 0.36, 0.16),
    "metal": (0.30, 0.30, 0.32),
    "decal": (0.97, 0.97, 0.95),
    "gold": (0.95, 0.66, 0.12),
    "caliper": (0.75, 0.05, 0.04),
    "cloth": (0.95, 0.45, 0.05),
}
