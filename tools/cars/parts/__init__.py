"""The parts that a player earns, a file for each slot. Importing a file enters its styles into the catalogue."""
from parts import exhausts, fenders, flags, front_bumpers, hoods, lamps, luggage, mirrors, plates
from parts import rear_bumpers, roof_racks, skirts, spoilers
from parts.catalogue import CATALOGUE, Part


def build_part(car, slot, name):
    style, part = CATALOGUE[slot, name], Part()
    style.build(car, part)
    if slot == "luggage" and "load_area" not in car.spec:
        luggage.add_load_board(car, part)
    if not style.straight:
        part.bend_with_markers(car.bow)
    return part
