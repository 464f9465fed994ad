"""Reads balance.txt: its rules, its cars, and the hills that each car drives."""
import json
import math
from dataclasses import dataclass, field
from itertools import cycle, repeat
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
TABLE = Path(__file__).with_name("balance.txt")
CARS_PER_MOUNTAIN = 4


class TableError(Exception):
    """Something in the table that a designer has to change, said in one sentence."""


@dataclass
class Place:
    """A road piece in a hill. Distances are metres from the hill's start."""
    key: str
    role: str
    start: int
    length: int
    slopes: list            # degrees, one a metre
    marks: dict             # name -> metres from the piece's start

    @property
    def end(self):
        return self.start + self.length

    @property
    def is_wall(self):
        """Only a wall stops a car that has bought what it should."""
        return self.role == "wall"


@dataclass
class Hill:
    mountain: int           # from 1
    number: int             # 0 is the mountain's intro
    foot: int               # metres from the foot of the mountain
    places: list = field(default_factory=list)

    @property
    def length(self):
        return self.places[-1].end if self.places else 0

    @property
    def level(self):
        """The car that drives it; a mountain's first car also drives the intro."""
        return (self.mountain - 1) * CARS_PER_MOUNTAIN + max(self.number, 1)

    @property
    def flat_number(self):
        return (self.mountain - 1) * (CARS_PER_MOUNTAIN + 1) + self.number + 1


@dataclass
class Table:
    rules: dict
    cars: list              # a dictionary of columns each
    hills: list
    weekend_hills: list = field(default_factory=list)
    race_faces: dict = field(default_factory=dict)          # name -> the race pieces that take turns for it
    race_slopes: dict = field(default_factory=dict)         # name -> degrees, one for each metre of these pieces
    power_marks: dict = field(default_factory=dict)         # car -> metres from the mountain's foot; at each it should have bought power once more
    features: dict = field(default_factory=dict)            # (mountain, metres from its foot) -> the feature that opens there

    def hills_of(self, car):
        return [hill for hill in self.hills if hill.level == car["level"]]

    def lay_purchases(self, car, times):
        """
        Spreads a car's purchases of power over its road as they follow each other in time, the last at the last wall: so a player who buys
        as planned drives equally fast everywhere.
        """
        hills = self.hills_of(car)
        start, end = hills[0].foot, max(hill.foot + place.start for hill in hills for place in hill.places if place.is_wall)
        self.power_marks[car["level"]] = [start + (end - start) * time / times[-1] for time in times]


def read():
    table, pieces = Table({}, [], []), json.loads((ROOT / "content/models/roads/pieces.json").read_text())
    faces = {}                                          # name -> an endless round of the pieces that take turns for it
    section, columns = "", None
    for line in TABLE.read_text().splitlines():
        text = line.split("#")[0].rstrip()
        cells = [cell.strip() for cell in text.split("|")]
        if text.startswith("["):
            section = text.strip("[]")
        elif text and section == "rules":
            name, values = text.split("=")
            values = [number(value) for value in values.split()]
            table.rules[name.strip()] = values[0] if len(values) == 1 else values
        elif text and section == "cars" and columns is None:
            columns = cells
        elif text and section == "cars":
            table.cars.append(dict(zip(columns, map(number, cells))))
        elif text and section == "faces":
            faces[cells[0]] = cycle(alike("RP_", cells[1].split(), pieces))
        elif text and section == "race faces":
            table.race_faces[cells[0]] = alike("RRP_", cells[1].split(), pieces)
            table.race_slopes[cells[0]] = slopes_of(pieces["RRP_" + cells[0]]["spline"])
        elif text and section == "hills":
            read_act(table.hills, cells, pieces, faces)
        elif text and section == "features":
            table.features[top_of_wall(table.hills, *cells[1:])] = cells[0]
        elif text and section == "weekend hills":
            read_act(table.weekend_hills, cells, pieces, faces)
    for car in table.cars:
        if not table.hills_of(car):
            raise TableError(f"Car {car['level']} has no hill to climb. The road has {CARS_PER_MOUNTAIN} for each mountain: let it take another's place.")
    for hill in table.hills + table.weekend_hills:
        if hill.places[-1].is_wall:
            raise TableError(f"Hill {hill.mountain}.{hill.number} ends on a wall: add one that the car can rest on.")
    return table


def top_of_wall(hills, name, wall):
    """(mountain, metres from its foot). The walls of a hill count from 1."""
    mountain, number = map(int, name.split("."))
    hill = next((hill for hill in hills if (hill.mountain, hill.number) == (mountain, number)), None)
    tops = [place.end for place, after in zip(hill.places, hill.places[1:]) if place.is_wall and not after.is_wall] if hill else []
    if int(wall) > len(tops):
        raise TableError(f"Hill {name} has no wall {wall} on which a feature could open.")
    return mountain, hill.foot + tops[int(wall) - 1]


def alike(prefix, names, pieces):
    """The names of pieces that take turns, which they can only if they drive alike."""
    ways = [{mark: pieces[prefix + name].get(mark) for mark in ("spline", "opponent_spline", "widths", "marks", "areas")} for name in names]
    for name, way in zip(names, ways):
        if way != ways[0]:
            raise TableError(f"{prefix}{name} can't take turns with {prefix}{names[0]}: it drives differently.")
    return names


def read_act(hills, cells, pieces, faces):
    """One line of [hills]: a hill's number if it begins here, then cells of a role and its pieces."""
    if cells[0]:
        mountain, hill = map(int, cells[0].split()[0].split("."))
        hills.append(Hill(mountain, hill, sum(other.length for other in hills if other.mountain == mountain)))
    hill = hills[-1]
    for role, *names in (cell.split() for cell in cells[1:]):
        for name in (next(faces.get(name, repeat(name))) for name in names):
            key = "RP.HillEnd" if name == "HillEnd" else "RP_" + name
            if key not in pieces:
                raise TableError(f"Hill {hill.mountain}.{hill.number} names the piece {name}, which content/models/roads doesn't have.")
            piece = pieces[key]
            marks = {mark: point[0] for mark, point in piece["marks"].items()}
            hill.places.append(Place(key, role, hill.length, int(piece["length"]), slopes_of(piece["spline"]), marks))


def slopes_of(points):
    """Degrees, one for each metre of a piece's spline."""
    slopes = []
    for a, b in zip(points, points[1:]):
        slopes += [math.degrees(math.atan2(b[1] - a[1], b[0] - a[0]))] * (round(b[0]) - round(a[0]))
    return slopes


def number(text):
    for kind in (int, float):
        try:
            return kind(text)
        except ValueError:
            pass
    return text


def save_column(name, values):
    """Writes one column of the cars back into the table, leaving all else as it is."""
    lines = TABLE.read_text().splitlines()
    head = next(i for i, line in enumerate(lines) if line.startswith("level "))
    column = [cell.strip() for cell in lines[head].split("|")].index(name)
    for row, value in enumerate(values, head + 1):
        cells = lines[row].split("|")
        cells[column] = f" {value}".ljust(len(cells[column]))
        lines[row] = "|".join(cells)
    TABLE.write_text("\n".join(lines) + "\n")


def save_rule(name, values):
    """Writes the values of a rule that has a line for itself."""
    start = f"{name} = "
    lines = [start + " ".join(map(str, values)) if line.startswith(start) else line for line in TABLE.read_text().splitlines()]
    TABLE.write_text("\n".join(lines) + "\n")
