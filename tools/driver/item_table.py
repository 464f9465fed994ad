"""Every item. Its key is its slot's prefix and its place in the slot's list, and saved games hold keys: never reorder a list.

A row: English name, tier or regional event, perks, and what else differs. Its pattern in items/ has the name in lower case.
"""
import re
from typing import NamedTuple

COMMON, RARE, EPIC, LEGEND, MYTHIC = TIERS = "COMMON", "RARE", "EPIC", "LEGEND", "MYTHIC"
TOKYO, GERMAN, DUBAI, AMERICAN = EVENTS = "TokyoStreets", "GermanAutobahn", "DubaiDeserts", "AmericanCountryside"    # all mythic

# Perk -> its name in the game, its percentage in each tier, its seconds. That of the first six is the chance that they fire; of the
# others it is their strength. An item has one strong perk, but for the common ones, and up to two small ones.
STRONG = (0, 1, 1, 1.5, 2)


def small(step):
    return tuple(round(step * number, 1) for number in range(1, len(TIERS) + 1))


PERKS = dict(
    speed=("TopSpeedBoost", small(3), 4),
    refill=("InstantStamina", small(2), 0),
    freeze=("FreezeStamina", small(1), 3),
    gold=("BulkGold", small(.2), 0),
    grip=("InstantGrip", small(.2), 2),
    income=("DriveIncome", STRONG, 0),
    reload=("StaminaReload", small(2), 0),
    awd=("AwdBlockerDecrease", small(4), 0),
    power=("PowerBoost", STRONG, 0),
    interval=("IncomeInterval", STRONG, 0),
)

LONG, T_SHIRT, SHORTS, SUMMER = ("Arm", "Leg"), ("Leg",), ("Arm",), ()       # what an outfit covers
BOOT = ("Ankle",)
HELMET = None                                                               # no ears


class Item(NamedTuple):
    slot: str
    key: str
    name: str
    tier: str
    event: str
    perks: list
    needs: tuple = ()       # the names of what the forge uses up for it: it is a blueprint
    hides: tuple = ()
    ears: str = "EarsLow"

    @property
    def pattern(self):
        return re.sub(r"\W+", "_", self.name.lower().replace("'", ""))


def row(name, rank, perks, **more):
    return dict(name=name, tier=MYTHIC if rank in EVENTS else rank, event=rank if rank in EVENTS else "None", perks=perks.split(), **more)


HATS = [
    row("Ball Cap", COMMON, "speed"),
    row("Bobble Beanie", COMMON, "freeze"),
    row("Straw Hat", COMMON, "reload"),
    row("Bandana", COMMON, "refill"),
    row("Bucket Hat", COMMON, "reload"),
    row("Traffic Cone", COMMON, "awd"),
    row("Hard Hat", RARE, "power"),
    row("Aviator Cap", RARE, "income", ears=HELMET),
    row("Chef's Hat", RARE, "interval"),
    row("Captain's Cap", RARE, "income"),
    row("Rally Helmet", RARE, "power", ears=HELMET),
    row("Top Hat", EPIC, "income grip"),
    row("Pirate Hat", EPIC, "power gold"),
    row("Viking Helmet", EPIC, "power awd", needs=("Hard Hat", "Bobble Beanie", "Traffic Cone")),
    row("Wizard Hat", EPIC, "interval freeze"),
    row("Royal Crown", LEGEND, "income gold"),
    row("Knight's Helm", LEGEND, "power grip", ears=HELMET),
    row("Space Helmet", LEGEND, "interval speed", ears=HELMET, needs=("Top Hat", "Rally Helmet", "Aviator Cap", "Ball Cap")),
    row("Dragon Helm", MYTHIC, "power speed gold", ears=HELMET),
    row("Frost Crown", MYTHIC, "income freeze reload",
        needs=("Royal Crown", "Wizard Hat", "Captain's Cap", "Bobble Beanie", "Bobble Beanie")),
    row("Neon Kabuto", TOKYO, "interval grip speed", ears=HELMET),
    row("Alpine Hat", GERMAN, "power speed awd"),
    row("Falcon Crest", DUBAI, "income gold refill"),
    row("Rodeo Star", AMERICAN, "power refill reload"),
]

OUTFITS = [
    row("Plain Tee", COMMON, "refill", hides=SUMMER),
    row("Dungarees", COMMON, "reload", hides=T_SHIRT),
    row("Hoodie", COMMON, "reload", hides=LONG),
    row("Road Vest", COMMON, "awd", hides=T_SHIRT),
    row("Sailor Stripes", COMMON, "freeze", hides=LONG),
    row("Tracksuit", COMMON, "speed", hides=LONG),
    row("Holiday Shirt", COMMON, "grip", hides=SUMMER),
    row("Lumberjack Shirt", RARE, "power", hides=LONG),
    row("Raincoat", RARE, "income", hides=LONG),
    row("Chef's Whites", RARE, "interval", hides=LONG),
    row("Flight Jacket", RARE, "power", hides=LONG),
    row("Rally Suit", RARE, "power", hides=LONG),               # the first chest gives it
    row("Fire Jacket", RARE, "income", hides=LONG),
    row("Dinner Jacket", EPIC, "income gold", hides=LONG),
    row("Pirate Coat", EPIC, "power gold", hides=LONG),
    row("Viking Furs", EPIC, "power awd", hides=T_SHIRT, needs=("Lumberjack Shirt", "Dungarees", "Hoodie")),
    row("Wizard Robe", EPIC, "interval freeze", hides=LONG),
    row("Ninja Wraps", EPIC, "income grip", hides=LONG),
    row("Rocker Jacket", EPIC, "power speed", hides=LONG),
    row("Royal Robe", LEGEND, "income gold", hides=LONG),
    row("Knight's Armour", LEGEND, "power grip", hides=LONG),
    row("Space Suit", LEGEND, "interval speed", hides=LONG, needs=("Ninja Wraps", "Flight Jacket", "Fire Jacket", "Tracksuit")),
    row("Champion's Suit", LEGEND, "interval speed", hides=LONG),
    row("Dragon Armour", MYTHIC, "power speed gold", hides=LONG),
    row("Frost Mantle", MYTHIC, "income freeze reload", hides=LONG, needs=("Royal Robe", "Wizard Robe", "Raincoat", "Hoodie", "Hoodie")),
    row("Neon Samurai", TOKYO, "interval grip speed", hides=LONG),
    row("Festival Leathers", GERMAN, "power speed awd", hides=SHORTS),
    row("Falcon Robe", DUBAI, "income gold refill", hides=LONG),
    row("Stunt Suit", AMERICAN, "power refill reload", hides=LONG),
]

ACCESSORIES = [
    row("Round Glasses", COMMON, "reload"),
    row("Sunglasses", COMMON, "speed"),
    row("Neckerchief", COMMON, "refill"),
    row("Bow Tie", COMMON, "awd"),
    row("Moustache", COMMON, "freeze"),
    row("Day Pack", COMMON, "reload"),
    row("Camera", COMMON, "freeze"),
    row("Ski Goggles", RARE, "power"),
    row("Heart Glasses", RARE, "income"),
    row("Striped Scarf", RARE, "interval"),
    row("Flower Garland", RARE, "income"),
    row("Spare Tyre", RARE, "power"),
    row("Camping Pack", RARE, "interval"),
    row("Star Glasses", EPIC, "income speed"),
    row("Gold Medal", EPIC, "interval gold"),
    row("Electric Guitar", EPIC, "power speed"),
    row("Surfboard", EPIC, "power grip", needs=("Flower Garland", "Sunglasses", "Camera")),
    row("Butterfly Wings", EPIC, "income freeze"),
    row("Jet Pack", LEGEND, "power speed", needs=("Electric Guitar", "Camping Pack", "Ski Goggles", "Day Pack")),
    row("Angel Wings", LEGEND, "income refill"),
    row("Wind-up Key", LEGEND, "interval awd"),
    row("Dragon Wings", MYTHIC, "power speed gold"),
    row("Frost Wings", MYTHIC, "income freeze reload",
        needs=("Angel Wings", "Butterfly Wings", "Striped Scarf", "Neckerchief", "Neckerchief")),
    row("Thunder Drums", TOKYO, "interval grip speed"),
    row("Turbo Engine", GERMAN, "power speed awd"),
    row("Falcon Wings", DUBAI, "income gold refill"),
    row("Firework Rack", AMERICAN, "power refill grip"),
]

GLOVES = [
    row("Work Gloves", COMMON, "reload"),
    row("Wool Mittens", COMMON, "freeze"),
    row("Rubber Gloves", COMMON, "grip"),
    row("Garden Gloves", COMMON, "awd"),
    row("Oven Mitts", COMMON, "refill"),
    row("Cycling Gloves", COMMON, "reload"),
    row("Driving Gloves", RARE, "power"),
    row("Ski Gloves", RARE, "income"),
    row("Keeper's Gloves", RARE, "interval"),
    row("Boxing Gloves", RARE, "power"),
    row("Rally Gloves", RARE, "income"),
    row("Foam Finger", EPIC, "income speed"),
    row("Pirate Hook", EPIC, "power gold"),
    row("Crab Claws", EPIC, "interval grip", needs=("Boxing Gloves", "Oven Mitts", "Rubber Gloves")),
    row("Spell Gloves", EPIC, "power freeze"),
    row("Royal Gloves", LEGEND, "income gold"),
    row("Knight's Gauntlets", LEGEND, "power grip"),
    row("Space Gloves", LEGEND, "interval speed", needs=("Foam Finger", "Ski Gloves", "Rally Gloves", "Work Gloves")),
    row("Dragon Claws", MYTHIC, "power speed gold"),
    row("Frost Fists", MYTHIC, "income freeze reload", needs=("Royal Gloves", "Spell Gloves", "Ski Gloves", "Wool Mittens", "Wool Mittens")),
    row("Neon Bracers", TOKYO, "interval grip speed"),
    row("Piston Fists", GERMAN, "power speed awd"),
    row("Falcon Talons", DUBAI, "income gold refill"),
    row("Rodeo Gauntlets", AMERICAN, "power refill awd"),
]

SHOES = [
    row("Canvas Sneakers", COMMON, "speed"),
    row("Wellies", COMMON, "awd", hides=BOOT),
    row("Socks and Sandals", COMMON, "reload", hides=BOOT),
    row("Slippers", COMMON, "reload"),
    row("Clogs", COMMON, "freeze"),
    row("Loafers", COMMON, "refill"),
    row("Work Boots", COMMON, "grip"),
    row("Joggers", COMMON, "refill"),
    row("Hiking Boots", RARE, "power"),
    row("High Tops", RARE, "interval"),
    row("Football Boots", RARE, "income", hides=BOOT),
    row("Snow Boots", RARE, "power", hides=BOOT),
    row("Flippers", RARE, "income"),
    row("Bunny Slippers", RARE, "interval"),
    row("Fire Boots", RARE, "power", hides=BOOT),
    row("Rally Boots", RARE, "income"),                          # the first chest gives them
    row("Roller Skates", EPIC, "interval speed", hides=BOOT),
    row("Pirate Boots", EPIC, "power gold", hides=BOOT),
    row("Wizard Slippers", EPIC, "income freeze"),
    row("Spring Boots", EPIC, "power reload", needs=("High Tops", "Joggers", "Work Boots")),
    row("Winged Boots", LEGEND, "income gold", hides=BOOT),
    row("Knight's Sabatons", LEGEND, "power grip", hides=BOOT),
    row("Rocket Boots", LEGEND, "interval speed", hides=BOOT, needs=("Roller Skates", "Fire Boots", "Snow Boots", "Wellies")),
    row("Dragon Feet", MYTHIC, "power speed gold", hides=BOOT),
    row("Frost Skates", MYTHIC, "income freeze reload", hides=BOOT,
        needs=("Winged Boots", "Roller Skates", "Snow Boots", "Slippers", "Slippers")),
    row("Neon Geta", TOKYO, "interval grip speed", hides=BOOT),
    row("Autobahn Racers", GERMAN, "power speed awd"),
    row("Falcon Slippers", DUBAI, "income gold awd"),
    row("Rodeo Boots", AMERICAN, "power refill awd", hides=BOOT),
]

CHARMS = [
    row("Fuzzy Dice", COMMON, "reload"),
    row("Acorn", COMMON, "reload"),
    row("Horseshoe", COMMON, "grip"),
    row("Toadstool", COMMON, "refill"),
    row("Lucky Clover", RARE, "income"),
    row("Rubber Duck", RARE, "power"),
    row("Spark Plug", RARE, "power"),
    row("Compass", RARE, "interval"),
    row("Magnet", EPIC, "interval grip", needs=("Spark Plug", "Horseshoe", "Horseshoe")),
    row("Piggy Bank", EPIC, "income gold"),
    row("Nitro Potion", EPIC, "power speed"),
    row("Gold Cup", LEGEND, "power awd"),
    row("Pocket Rocket", LEGEND, "income speed", needs=("Nitro Potion", "Spark Plug", "Compass", "Acorn")),
    row("Great Diamond", LEGEND, "income gold"),
    row("Dragon Egg", MYTHIC, "power speed gold"),
    row("Frost Star", MYTHIC, "income freeze reload", needs=("Great Diamond", "Nitro Potion", "Lucky Clover", "Fuzzy Dice", "Fuzzy Dice")),
    row("Lucky Cat", TOKYO, "interval grip speed"),
    row("Golden Pretzel", GERMAN, "power speed awd"),
    row("Wishing Lamp", DUBAI, "income gold refill"),
    row("Sheriff's Star", AMERICAN, "power refill freeze"),
]

# Slot -> its tab in the game, the prefix of its keys, its rows.
SLOTS = dict(
    hats=("HatTab", "Hat", HATS),
    outfits=("OutfitTab", "Outfit", OUTFITS),
    accessories=("AccessoriesTab", "Accessory", ACCESSORIES),
    gloves=("GlovesTab", "Gloves", GLOVES),
    shoes=("ShoesTab", "Shoes", SHOES),
    charms=("CharmsTab", "Charm", CHARMS),
)

ITEMS = [Item(slot, f"{prefix}{number}", **values) for slot, (_, prefix, rows) in SLOTS.items() for number, values in enumerate(rows, 1)]
NAMED = {item.name: item for item in ITEMS}

# Who has a portrait, and what he wears on it.
PORTRAITS = dict(
    merchant=("Lumberjack Shirt", "Straw Hat", "Neckerchief"),
    investor=("Dinner Jacket", "Top Hat"),
    boss_Razor=("Rocker Jacket", "Sunglasses"),
    boss_Kira=("Royal Robe", "Royal Crown"),
    boss_Izzy=("Champion's Suit", "Ski Goggles"),
    boss_Wes=("Road Vest", "Hard Hat"),
)
