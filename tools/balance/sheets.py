"""Turns the table and the prices into the rows of the game's sheets."""
import bisect
import csv
from collections import Counter, defaultdict
from itertools import groupby

import economy
import growth
import keys
import races
import terrain
from economy import INCOME, POWER, STAMINA, nice
from table import CARS_PER_MOUNTAIN, ROOT

GROUND = defaultdict(lambda: ("Dirt", "Grass"), Mud=("Mud", "Mud"), Desert=("Dirt", "Dirt"), Winter=("Snow", "Snow"))
CARGOES = ["Logs", "Tire", "Supply", "Pickup", "Wheat", "Boat", "Fuel"]
FIRST_CAR_WITH_BURDENS = 7
FIRST_CAR_WITH_DRIVER_CHESTS = 7
LONG_STRETCH = 800          # metres from wall to wall
SHIFT_NAMES = ["Clutch", "Lever", "Flywheel", "Gearbox"]
LAST_SIGN_BEFORE_END = 70   # metres; the car doesn't drive all of a hill's last piece
CAR_ORDERS = dict(A=lambda cars: cars[::-1], B=lambda cars: cars[1:] + cars[:1], C=lambda cars: cars[len(cars) // 2:] + cars[:len(cars) // 2])


def powers_before(table, hill, x):
    """How often the hill's car should have bought power when it is here."""
    return bisect.bisect(table.power_marks[hill.level], hill.foot + x)


def milestone_marks(table, hill):
    """Metres from the hill's start, chosen so that the signs, which count from the mountain's foot, show round numbers."""
    gap = table.rules["metres between milestones"][hill.mountain - 1]
    end = hill.foot + hill.length - (LAST_SIGN_BEFORE_END if hill.number else 1)
    marks = {*table.rules["first milestones"], *range(gap, end + 1, gap)}
    return sorted(mark - hill.foot for mark in marks if hill.foot <= mark <= end)


def acts_with_cargo(hill):
    """Counted from 0. The first cars meet cargo one by one."""
    return {1: [], 2: [], 3: [0], 4: [1], 5: [0, 2]}.get(hill.level, [1, 3]) if hill.number else []


def pick_ups(hill):
    """(metres, type): something shines behind every wall, and half way to it if that is far and no cargo rides along; the last is gold."""
    spots, stretch, act = [], [], 0
    for before, place in zip([None, *hill.places], hill.places):
        if before and before.is_wall and not place.is_wall:
            act += 1
            if place.role == "reward": spots.append(place)
        if place.is_wall and stretch and place.start - stretch[0].start >= LONG_STRETCH and act not in acts_with_cargo(hill):
            middle = (stretch[0].start + place.start) / 2
            spots.append(next(each for each in stretch if each.end > middle))
        stretch = [] if place.is_wall else [*stretch, place]
    return [(int(place.start + place.marks["reward"]), "Gold" if hill.number and place is spots[-1] else "Money") for place in spots]


def finds_of(table, car, has_pick_ups=True):
    """Power purchases -> what the road pays there, in upgrades."""
    finds = Counter()
    for hill in table.hills_of(car):
        for x in milestone_marks(table, hill):
            finds[max(powers_before(table, hill, x), 1)] += table.rules["milestone in upgrades"]
        for x, kind in pick_ups(hill) if has_pick_ups else []:
            finds[powers_before(table, hill, x)] += table.rules["road money in upgrades"] * (kind == "Money")
    return finds


def cargo_runs(hill, features):
    """
    (from, to) in metres: from the calm piece of an act to the reward behind its wall. Where a feature opens behind the wall, the drop lies a
    piece further on, and so does a pick-up that it would meet there.
    """
    acts = [k for k, place in enumerate(hill.places) if place.role == "calm"]
    free = 0
    for act in acts_with_cargo(hill):
        if act < len(acts):
            pick_up = max(acts[act], free)
            drop = next(k for k in range(pick_up, len(hill.places)) if hill.places[k].role == "reward")
            drop += (hill.mountain, hill.foot + hill.places[drop].start) in features
            free = drop + 1
            yield hill.places[pick_up].start, hill.places[drop].start


def build(table, plans):
    """Sheet name -> rows."""
    rules, sheets = table.rules, defaultdict(list)
    key_plans = [keys.plan_car(rules, plan, finds_of(table, plan.car, has_pick_ups=False)) for plan in plans]
    for plan, key_plan in zip(plans, key_plans):
        add_car(sheets, rules, plan)
        add_car_for_keys(sheets, plan, key_plan)
    add_car_orders(sheets)
    for hill in table.hills:
        add_hill(sheets, table, hill, plans[hill.level - 1], key_plans[hill.level - 1])
    add_cargo(sheets, table, plans, key_plans)
    for (mountain, metres), feature in table.features.items():
        sheets["UnlockPoints"].append(dict(Mountain=mountain, UnlockPoint=metres, UnlockType=feature))
    growth.build(sheets)
    races.build(sheets, table, plans, key_plans, lambda car: GROUND[car["scenery"]])
    for name, rule in ("HillCompleteRewards", "gold at a hill's end"), ("MountainCompleteRewards", "gold at a mountain's end"):
        sheets[name] = [dict(RewardType1="Gold", RewardAmount1=gold) for gold in rules[rule]]
    return sheets


def add_car(sheets, rules, plan):
    """Levels start at 1, so each base lies one step below what the player first sees."""
    car, level = plan.car, plan.car["level"]
    sheets["LevelData"].append(dict(
        LevelID=level, CarType=car["car"], CarVariantType=car["variant"], BaseCarRating=car["rating"], CarTier=car["tier"],
        RollScreenEnvironmentType=car["scenery"], RollScreenIsNight=car["night"]))
    sheets["LevelSettings"].append(dict(
        LevelID=level, IdleSpeed=car["speed"],
        StaminaBaseCost=nice(plan.first_price[STAMINA], 3), StaminaCostMultiplier=plan.growth[STAMINA],
        StaminaBase=car["stamina"] - car["stamina step"], StaminaIncreaseRate=car["stamina step"],
        TopSpeedBaseCost=nice(plan.first_price[POWER], 3), TopSpeedCostMultiplier=plan.growth[POWER],
        TopSpeedBase=car["power"] - car["power step"], TopSpeedIncreaseRate=car["power step"],
        PowerToAdd=plan.powers[-1] - car["power"],
        IncomeBaseCost=nice(plan.first_price[INCOME], 3), IncomeCostMultiplier=plan.growth[INCOME],
        **income_columns(plan.income, car),
        MultiplierOnUpgradeMilestone=rules["extra levels at every fifth"],
        MultiplierKeyCount=rules["keys for a multiplier"], MultiplierKeyRate=rules["multiplier a time"]))
    sheets["LevelUpgradeData"].append(dict(
        LevelID=level, RequiredUpgradeForWrench=economy.LEVELS_PER_KEY, MaxUpgradeAmount=economy.LAST_KEY_LEVEL))
    power, income = plan.first_price[POWER], float(f"{plan.shift_pay(rules):.3g}")
    sheets["QuestUpgradeData"].append(dict(
        LevelID=level, QuestType="Shift", UnlockCost=nice(power * rules["shift pay's first price"]), MaxLevel=rules["shift pay's levels"],
        BaseCost=nice(power * rules["shift pay's next price"]), CostMultiplier=rules["shift pay's growth"], BaseIncome=income,
        IncomeIncreaseRate=income / 10, DoubleIncomeInterval=rules["levels that double shift pay"],
        Header=f"Shifts/{SHIFT_NAMES[(level - 1) % len(SHIFT_NAMES)]}"))
    for step, (stat, levels, price) in enumerate(plan.parts, 1):
        sheets["TuningCostData"].append(dict(LevelID=level, TuningID=step, Cost=nice(price), StatType=stat, StatAmount=levels))


def income_columns(income, car):
    step = float(f"{income * car['income step']:.3g}")
    return dict(IncomeBase=income - step, IncomeIncreaseRate=step)


def add_car_for_keys(sheets, plan, key_plan):
    """Variant B of key tuning: other prices and income, and parts that cost all the keys that a car earns."""
    row = sheets["LevelSettings"][-1].copy()
    for stat, column in (STAMINA, "Stamina"), (POWER, "TopSpeed"), (INCOME, "Income"):
        row[f"{column}BaseCost"], row[f"{column}CostMultiplier"] = nice(key_plan.first_price[stat], 3), key_plan.growth[stat]
    row |= income_columns(key_plan.income, plan.car)
    sheets["LevelSettings_TuningKeyB"].append(row)
    parts, earned = len(plan.parts), len(economy.STATS) * len(keys.KEY_LEVELS)
    for step in range(1, parts + 1):
        cost = (earned + step - 1) // parts
        sheets["TuningKeyCostData_B"].append(dict(
            LevelID=row["LevelID"], TuningID=step, Cost=cost, MultiplierAmount=cost * keys.PROFIT_OF_A_KEY))


def add_car_orders(sheets):
    """The same road with its cars in other orders. Parts are priced by level, so only cars with as many parts change places."""
    levels, parts = sheets["LevelData"], Counter(row["LevelID"] for row in sheets["TuningCostData"])
    groups = [list(group) for _, group in groupby(levels, key=lambda level: parts[level["LevelID"]])]
    for name, arrange in CAR_ORDERS.items():
        cars = [car for group in groups for car in arrange(group)]
        sheets[f"LevelData_{name}"] = [
            level | dict(CarType=car["CarType"], CarVariantType=car["CarVariantType"]) for level, car in zip(levels, cars)]


def add_hill(sheets, table, hill, plan, key_plan=None):
    rules, car = table.rules, plan.car
    where = dict(Mountain=hill.mountain, Segment=hill.number + 1)
    path, vegetation = GROUND[car["scenery"]]
    for place in hill.places:
        sheets["HillRoadSets"].append(where | dict(RoadSet=place.key, Role=place.role.title(), Path=path, Vegetation=vegetation))

    if hill.number == CARS_PER_MOUNTAIN:
        # With the roll screen this hill ends in a car park too. All but the summit piece stays in its place.
        last = hill.places[-1]
        for key, role in [(place.key, place.role) for place in hill.places[:-1]] + [("RP_042", last.role), ("RP.HillEnd", last.role)]:
            sheets["HillRoadSets_A"].append(where | dict(RoadSet=key, Role=role.title(), Path=path, Vegetation=vegetation))

    next_car = table.cars[car["level"]] if hill.places[-1].key == "RP.HillEnd" else car
    powers = [car["power"]] + plan.powers
    nodes = terrain.nodes_of(rules, car, hill, lambda x: powers[powers_before(table, hill, x)], next_car["power"])
    base = int(min(difficulty for _, difficulty in nodes))
    for x, difficulty in nodes:
        sheets["DifficultyNodes"].append(dict(Mountain=hill.flat_number, WorldX=x, Difficulty=round(difficulty - base, 2)))

    def worth(x, rule, plan=plan):
        return nice(plan.price_at(max(powers_before(table, hill, x) - 1, 0)) * rules[rule])

    for x in milestone_marks(table, hill):
        milestone = dict(Mountain=hill.flat_number, Distance=x, Income=worth(x, "milestone in upgrades"), BaseDifficulty=base)
        if key_plan:
            milestone["Income_KeyTuningB"] = worth(x, "milestone in upgrades", key_plan)
        sheets["MountainMilestones"].append(milestone)
    for x, kind in pick_ups(hill):
        amount = rules["gold on the road"] if kind == "Gold" else worth(x, "road money in upgrades")
        sheets["RoadRewards"].append(where | dict(Distance=x, RewardType1=kind, RewardAmount1=amount))


def add_cargo(sheets, table, plans, key_plans):
    """
    The kinds take turns. A restart tells a burden by the kind of its cargo: so on the mountain that has hills with and without burdens,
    the two have different kinds.
    """
    rules, turns, burdens = table.rules, Counter(), 0       # turns: how often a list of kinds has had one
    for hill in table.hills:
        car = plans[hill.level - 1].car
        has_burdens, is_mixed = hill.level >= FIRST_CAR_WITH_BURDENS, hill.mountain == 2
        kinds = (CARGOES[3:] if has_burdens else CARGOES[:3]) if is_mixed else CARGOES
        for run, (start, end) in enumerate(cargo_runs(hill, table.features)):
            kind = kinds[turns[kinds[0], len(kinds)] % len(kinds)]
            turns[kinds[0], len(kinds)] += 1
            bought = max(powers_before(table, hill, start) - 1, 0)
            price, key_price = plans[hill.level - 1].price_at(bought), key_plans[hill.level - 1].price_at(bought)
            extra = ("DriverChestCommon", 1) if run and hill.level >= FIRST_CAR_WITH_DRIVER_CHESTS else ("UpgradeCurrency", rules["bolts for cargo"])
            row = dict(
                Mountain=hill.mountain, Segment=hill.number + 1, StartDistance=start, EndDistance=end, EventType=kind,
                RewardType1="Money", RewardAmount1=nice(price * rules["cargo in upgrades"]),
                RewardAmount1_KeyTuningB=nice(key_price * rules["cargo in upgrades"]),
                RewardType2="Gold", RewardAmount2=rules["gold for cargo"], RewardType3=extra[0], RewardAmount3=extra[1])
            sheets["RoadQuests"].append(row)
            if has_burdens:
                cost = [("Stamina", .3), ("Power", car["power step"]), ("Income", .1), ("FourWheel", .25), ("Reverse", 0)][burdens % 5]
                sheets["RoadQuests_B"].append(row | dict(TradeoffType=cost[0], TradeoffAmount=cost[1]))
                burdens += 1


def write(sheets):
    for name, rows in sheets.items():
        with open(ROOT / "content/sheets" / f"{name}.csv", "w", newline="") as file:
            writer = csv.writer(file, lineterminator="\n")
            writer.writerow(rows[0])
            writer.writerows([cell(value) for value in row.values()] for row in rows)


def cell(value):
    return f"{value:.4f}".rstrip("0").rstrip(".") if isinstance(value, float) else value
