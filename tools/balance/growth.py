"""What bolts and gold raise for good, whatever the car: the cards and the driver's training. Edit here, then run balance.py."""

# Of each card: what it does for a player who hasn't got it, and at each of its levels.
# A chance of -1 never wins; one of 0 would win a roll of 0.
CARDS = {
    "OverallIncome": (0, lambda level: 2 * level),                          # percent
    "MilestoneIncome": (0, lambda level: 5 * level),
    "MoreQuestRewards": (0, lambda level: 5 * level),
    "OfflineEarningTime": (120, lambda level: 1 + level / 10),              # minutes, and factors on them
    "MoneyPile": (1, lambda level: 1 + level / 10),
    "BoltBoost": (1, lambda level: 1.1 + level / 20),                       # the first adds one to a common chest's 4
    "OfflineEarningMultiplier": (1, lambda level: 1 + level / 20),
    "OpeningBonus": (0, lambda level: level / 2),                           # first prices of power
    "DropCount": (-1, lambda level: 4 * level),                             # percent of a chance
    "GoldOffer": (-1, lambda level: 5 * level),
    "VipRoadsideQuest": (-1, lambda level: 10 * level),
    "DoubleChest": (-1, lambda level: 3 * level),
}
CARDS_FOR_LEVEL = [2, 3, 5, 8, 12, 0]       # that make a card ready for its next level; the last can only be filled
GOLD_FOR_LEVEL = [5, 10, 20, 40, 80, 0]

COLLECTION_LEVELS = 30
DRAWS_A_LEVEL = 10
FIRST_ODDS, LAST_ODDS = (60, 28, 10, 2), (35, 35, 22, 8)      # common, rare, epic, legendary

TRAINING_LEVELS = 100
BOLTS_A_PRESS = 5
LEVELS_WITH_SAME_PRESSES = 25
LEVELS_WITH_POWER = 10                      # every so many the car gains power; the others shorten its rest
POWER, REST = 1.0005, 0.998


def odds(level):
    """Whole percents, as a draw rolls whole numbers."""
    share = (level - 1) / (COLLECTION_LEVELS - 1)
    ends = [round(sum(a + (b - a) * share for a, b in list(zip(FIRST_ODDS, LAST_ODDS))[:tier + 1])) for tier in range(4)]
    return [0, *ends]


def build(sheets):
    for card, (basis, effect) in CARDS.items():
        sheets["CardUpgradeBaseValueData"].append(dict(UpgradeType=card, BaseValue=basis))
        for level, (cards, gold) in enumerate(zip(CARDS_FOR_LEVEL, GOLD_FOR_LEVEL), 1):
            sheets["CardUpgradeData"].append(dict(
                UpgradeType=card, Level=level, TargetProgress=cards, UpgradeMultiplier=effect(level), UpgradeCost=gold))
    for level in range(1, COLLECTION_LEVELS + 1):
        ends = odds(level)
        row = dict(Level=level)
        for tier, name in enumerate(["Common", "Rare", "Epic", "Legendary"]):
            row |= {f"{name}Min": ends[tier], f"{name}Max": ends[tier + 1]}
        sheets["CardDropData"].append(row)
        sheets["CardCollectionData"].append(dict(Level=level, Progress=DRAWS_A_LEVEL))
    for level in range(1, TRAINING_LEVELS + 1):
        gains_power = level % LEVELS_WITH_POWER == 0
        sheets["DriverUpgradeData"].append(dict(
            LevelID=level, UpgradeType="TopSpeed" if gains_power else "StaminaReload", UpgradeMultiplier=POWER if gains_power else REST,
            UpgradesNeeded=1 + (level - 1) // LEVELS_WITH_SAME_PRESSES, UpgradeCost=BOLTS_A_PRESS))
