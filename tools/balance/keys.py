"""
Variant B of key tuning, where keys pay for a car's parts: its prices and income. Edit here, then run balance.py.

Parts add to the income there, and each of the three stats doubles it once. So money grows faster within a car, and its prices with it. The
road and the time that a car should last are the same.
"""
import itertools
import math
from dataclasses import dataclass, field

from economy import INCOME, LEVELS_PER_KEY, POWER, REST, STAMINA, STATS, key_multiplier, keys_at_start, money_rate, nice
from table import CARS_PER_MOUNTAIN, TableError

KEY_LEVELS, LAST_DOUBLING = (5, 10, 20, 25), 15     # of each stat: GameSettings.csv ends the cycles after these
PROFIT_OF_A_KEY = 0.05          # what a part adds to the income for each key of its price
FIRST_INCOME = 2.5              # of what the same car earns at first elsewhere: shift pay, which doubles twice over, would drown less
SHIFTS = 4                      # that pay from one rest to the next
SIDE_LEVELS = 1.1, 1.7          # by mountain: so many times as many levels of stamina and income as elsewhere

# Of these prices a car gets those with the shortest waits and stands.
FIRST_WAITS = 10, 20, 30, 40, 60    # seconds of driving that the first power costs, if nothing is left of the last car's money
STAMINA_PRICES = 1.5, 3         # in prices of power: whoever has to wait for stamina loses one race after another
INCOME_PRICE = 0.9
WAITS_IN_A_STAND = 9            # a stand so many times as long as a wait is as bad


@dataclass
class KeyPlan:
    """A car's prices, and what the model player made of them."""
    income: float                                       # of a tick at level 1
    first_price: dict
    growth: dict
    seconds: float = 0
    longest_wait: float = 0
    longest_stand: float = 0                            # from one power purchase to the next
    prices: list = field(default_factory=list)          # of the power that the plan has bought

    def price_at(self, bought):
        return self.prices[min(bought, len(self.prices) - 1)]

    @property
    def tedium(self):
        return max(self.longest_wait, self.longest_stand / WAITS_IN_A_STAND)


def by_mountain(values, car):
    """The last value holds for all further mountains."""
    return values[min((car["level"] - 1) // CARS_PER_MOUNTAIN, len(values) - 1)]


def gained(rules, level):
    return level - 1 + rules["extra levels at every fifth"] * (level // LEVELS_PER_KEY)


def play(rules, plan, keyed, milestones):
    """
    Buys the cheapest thing until the car has the power that `plan` ends with. `milestones`: power purchases -> what they pay, in upgrades.
    """
    car, level, price = plan.car, dict.fromkeys(STATS, 1), dict(keyed.first_price)
    shift_pay, profit = SHIFTS * plan.shift_pay(rules), by_mountain(rules["price factor"], car)
    money = last_power = 0
    while len(keyed.prices) < len(plan.powers):
        doubled = 2 ** sum(each >= LAST_DOUBLING for each in level.values())
        keys = sum(each >= key_level for each in level.values() for key_level in KEY_LEVELS)
        pay = keyed.income * (1 + car["income step"] * gained(rules, level[INCOME])) * profit
        stamina = car["stamina"] + car["stamina step"] * gained(rules, level[STAMINA])
        rate = doubled * (1 + PROFIT_OF_A_KEY * keys) * (money_rate(pay, stamina) + shift_pay * doubled / (stamina + REST))

        stat = min(STATS, key=price.get)
        paid = price[stat]
        price[stat] *= keyed.growth[stat]
        level[stat] += 1
        keyed.seconds += max(paid - money, 0) / rate
        keyed.longest_wait = max(keyed.longest_wait, paid / rate)
        money = max(money - paid, 0)
        if stat == POWER:
            keyed.longest_stand, last_power = max(keyed.longest_stand, keyed.seconds - last_power), keyed.seconds
            power = car["power"] + car["power step"] * gained(rules, level[POWER])
            for _ in itertools.takewhile(lambda asked: asked <= power, plan.powers[len(keyed.prices):]):
                keyed.prices.append(paid)
                money += milestones.get(len(keyed.prices), 0) * paid
    return keyed


def plan_car(rules, plan, milestones):
    """Finds by halving, for each way to begin, the last price with which the car lasts as long as it should."""
    car = plan.car
    wanted = rules["seconds with keys"][car["level"] - 1]
    income = nice(plan.income * key_multiplier(rules, keys_at_start(car)) * FIRST_INCOME)
    power_levels = next(
        level for level in itertools.count(1) if car["power"] + car["power step"] * gained(rules, level) >= plan.powers[-1]) - 1
    side_levels = power_levels * car["side levels"] * by_mountain(SIDE_LEVELS, car)
    steps = {STAMINA: side_levels, POWER: power_levels, INCOME: side_levels}
    found = []
    for first_wait, stamina_price in itertools.product(FIRST_WAITS, STAMINA_PRICES):
        first = first_wait * money_rate(income, car["stamina"])
        first_price = {STAMINA: first * stamina_price, POWER: first, INCOME: first * INCOME_PRICE}
        low, high = 1.2, 3000         # the last price, in first ones
        for _ in range(10):
            last = math.sqrt(low * high)
            growth = {stat: max(first * last / price, 1.1) ** (1 / steps[stat]) for stat, price in first_price.items()}
            keyed = play(rules, plan, KeyPlan(income, first_price, growth), milestones)
            low, high = (last, high) if keyed.seconds < wanted else (low, last)
        if abs(keyed.seconds / wanted - 1) < 0.03:
            found.append(keyed)
    if not found:
        raise TableError(f"No prices let car {car['level']} last {wanted} s where tuning costs keys. Change its \"seconds with keys\".")
    return min(found, key=lambda keyed: keyed.tedium)
