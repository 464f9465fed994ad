#!/bin/sh
# Builds the cars of car_table.py into content/models/cars:  tools/cars/make.sh [PS_001 ...]
# Then draws their pictures for the interface. Needs Blender 3.4, pngquant and Python 3 with numpy, scipy and Pillow.
set -e
cd "$(dirname "$0")"
export PYTHONDONTWRITEBYTECODE=1
python=${PYTHON:-/usr/bin/python3}
out=../../content/models/cars
cars=${*:-$("$python" -c "from car_table import CARS; print(*CARS)")}

# One Blender a car, four at a time. Blender talks a lot, so its output is shown only when it fails.
echo "$cars" | tr ' ' '\n' | xargs -P 4 -I CAR sh -c \
  "said=\$(blender -b --python-exit-code 1 --python build_cars.py -- $out CAR 2>&1) || { echo \"\$said\" | tail; exit 255; }"
"$python" check_cars.py $out
"$python" draw_prints.py ${*:+Plate}          # a new car needs its plates
OMP_NUM_THREADS=1 "$python" draw_pictures.py "$@"
