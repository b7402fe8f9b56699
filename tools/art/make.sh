#!/bin/sh
# Makes all models, pictures and sounds under the folder that is given.
set -e
export OMP_NUM_THREADS=1 OPENBLAS_NUM_THREADS=1 PYTHONDONTWRITEBYTECODE=1
# Debian's own interpreter has the packages it needs.
exec /usr/bin/python3 "$(dirname "$0")/make.py" "$1"
