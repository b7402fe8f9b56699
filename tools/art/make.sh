#!/bin/sh
# Makes all models, pictures and sounds, unless they have been made from the same sources: make.sh FOLDER SOURCE...
set -e
folder=$1
shift
exec 9>"$folder.turn"  # two builds may want them at the same time
flock 9
sources=$(sha256sum "$@")
[ "$sources" != "$(cat "$folder.sources" 2>/dev/null)" ] || exit 0
rm -rf "$folder" "$folder.sources"
export OMP_NUM_THREADS=1 OPENBLAS_NUM_THREADS=1 PYTHONDONTWRITEBYTECODE=1
# Debian's own interpreter has the packages it needs.
/usr/bin/python3 "$(dirname "$0")/make.py" "$folder"
echo "$sources" >"$folder.sources"
