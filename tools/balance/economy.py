"""Finds the prices of each car.

The road says how often power must be bought, the table how long that should take. Prices are set in seconds of driving,
so that they hold at any size of money: a model player buys the cheapest thing, and the seconds are scaled until he is on time.
"""
import math
from dataclasses import dataclass, field, replace

from table import CARS_PER_MOUNTAIN, TableError

STAMINA, POWER, INCOME = STATS = ("STAMINA", "POWER", "INCOME")
TICK = 0.5                  # seconds of held throttle that pay once
REST = 3.3                  # seconds from exhausted to the next touch
LEVELS_PER_KEY, LAST_KEY_LEVEL = 5, 35
KEYS_OF_A_CAR = len(STATS) * LAST_KEY_LEVEL // LEVELS_PER_KEY


@dataclass
class Plan:
    """A car's prices, and what the model player made of them."""
    car: dict
    income: float           # of a tick at level 1, before keys
    first_price: dict
    growth: dict
    parts: list             # (stat, levels, price)
    seconds: float = 0
    last_pay: float = 0                                 # of a tick at the end, with keys
    rate: float = 0                                     # money a second at the end
    longest_wait: float = 0
    levels: int = 0                                     # of all three stats together, at the end
    powers: list = field(default_factory=list)          # horsepower after each power purchase
    prices: list = field(default_factory=list)          # and what that purchase cost
    staminas: list = field(default_factory=list)        # and the levels of stamina that he had by then
    moments: list = field(default_factory=list)         # and the seconds until then

    def price_at(self, bought):
        return self.prices[min(bought, len(self.prices) - 1)]

    def shift_pay(self, rules):
        """What the first shift pays, before the keys raise it."""
        return self.first_price[POWER] * rules["shift pay in upgrades"] / key_multiplier(rules, keys_at_start(self.car))

    def times(self, factor):
        """The same car with higher prices. The income stays, so it lasts longer."""
        return replace(
            self, first_price={stat: price * factor for stat, price in self.first_price.items()},
            parts=[(stat, levels, price * factor) for stat, levels, price in self.parts],
            seconds=self.seconds * factor, prices=[price * factor for price in self.prices])


def nice(value, digits=2):
    """Rounded as a person would write it."""
    step = 10 ** max(math.floor(math.log10(value)) - digits + 1, 0)
    return max(round(value / step) * step, 1)


def keys_at_start(car):
    """A hill's end tops up the keys; a summit takes them away."""
    return KEYS_OF_A_CAR * ((car["level"] - 1) % CARS_PER_MOUNTAIN)


def key_multiplier(rules, keys):
    return 1 + rules["multiplier a time"] * (keys // rules["keys for a multiplier"])


def money_rate(pay, stamina):
    """Money a second, rests included."""
    return pay / TICK * stamina / (stamina + REST)


def play(rules, plan, keys, purchases, finds):
    """Buys the cheapest thing until it has bought power so often. `finds`: power purchases -> what the road pays then, in upgrades."""
    car, parts = plan.car, list(plan.parts)
    bought, tuned = dict.fromkeys(STATS, 1), dict.fromkeys(STATS, 0)
    money = 0

    def gained(stat):
        return bought[stat] - 1 + rules["extra levels at every fifth"] * (bought[stat] // LEVELS_PER_KEY) + tuned[stat]

    while len(plan.powers) < purchases:
        plan.last_pay = plan.income * (1 + car["income step"] * gained(INCOME)) * key_multiplier(rules, keys)
        plan.rate = money_rate(plan.last_pay, car["stamina"] + car["stamina step"] * gained(STAMINA))
        price, stat = min((plan.first_price[stat] * plan.growth[stat] ** (bought[stat] - 1), stat) for stat in STATS)
        if parts and parts[0][2] <= price:
            stat, levels, price = parts.pop(0)
            tuned[stat] += levels
        else:
            bought[stat] += 1
            keys += bought[stat] % LEVELS_PER_KEY == 0 and bought[stat] <= LAST_KEY_LEVEL
        plan.seconds += max(price - money, 0) / plan.rate
        plan.longest_wait = max(plan.longest_wait, price / plan.rate)
        money = max(money - price, 0)
        if stat == POWER:
            plan.powers.append(car["power"] + car["power step"] * gained(POWER))
            plan.prices.append(price)
            plan.staminas.append(1 + gained(STAMINA))
            plan.moments.append(plan.seconds)
            money += finds.get(len(plan.powers), 0) * price
    plan.levels = sum(bought.values())
    return plan


def plan_with_wait(rules, car, income, keys, purchases, finds, last_wait):
    """Prices that end at so many seconds of driving. The income at the end depends on the prices, so this takes a few rounds."""
    first_rate = money_rate(income * key_multiplier(rules, keys), car["stamina"])
    first = last_wait * car["first price"] * first_rate
    first_price = {STAMINA: first * 1.05, POWER: first * car["power price"], INCOME: first}
    parts = [(STATS["SPI".index(part[0])], int(part[1:])) for part in car["parts"].split()]
    power_steps = purchases - sum(stat == POWER for stat, _ in parts) - 1
    steps = {stat: power_steps * (1 if stat == POWER else car["side levels"]) for stat in STATS}
    last_rate = first_rate * 4
    for _ in range(6):
        last = max(last_wait * last_rate, first_price[POWER] * 1.1)
        growth = {stat: (last / price) ** (1 / steps[stat]) for stat, price in first_price.items()}
        if car["level"] == 1 and "first car's parts" in rules:
            costs = rules["first car's parts"]
        else:
            costs = [first * (last / first) ** ((i + 1) / (len(parts) + 1)) for i in range(len(parts))]
        priced = [(stat, levels, cost) for (stat, levels), cost in zip(parts, costs, strict=True)]
        plan = play(rules, Plan(car, income, first_price, growth, priced), keys, purchases, finds)
        last_rate = plan.rate
    return plan


def plan_car(rules, car, income, keys, purchases, finds):
    """Finds by halving the wait for the last upgrade at which the car lasts as long as it should."""
    short, long = 1, 100
    for _ in range(16):
        wait = (short + long) / 2
        plan = plan_with_wait(rules, car, income, keys, purchases, finds, wait)
        short, long = (wait, long) if plan.seconds + car["slack"] < car["minutes"] * 60 else (short, wait)
    if plan.longest_wait > rules["longest wait"]:
        raise TableError(f"Car {car['level']} would wait {plan.longest_wait:.0f} s for something to buy. "
                         "Give its hill more challenge pieces, or the car fewer minutes.")
    return plan


def plan_all(table, finds_of):
    """
    Each car starts with a share of what the one before it earned. Where it buys what depends on what the road pays, and that on where it
    buys: so it is planned twice.
    """
    rules, plans = table.rules, []
    for car in table.cars:
        keys = keys_at_start(car)
        income = plans[-1].last_pay * rules["next car's income"] / key_multiplier(rules, keys) if plans else rules["first income"]
        times = range(1, car["purchases"] + 1)
        for _ in range(2):
            table.lay_purchases(car, times)
            plan = plan_car(rules, car, nice(income), keys, car["purchases"], finds_of(car))
            times = plan.moments
        plans.append(plan.times(rules["price factor"][(car["level"] - 1) // CARS_PER_MOUNTAIN]))
    return plans
