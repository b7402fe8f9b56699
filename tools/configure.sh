#!/bin/sh
# Prepares the build of a preset: tools/configure.sh release. It begins anew when the folder was moved, or when the
# presets say something else than last time, such as another compiler.
set -e
cd -P "$(dirname "$0")/.."
origin=build/$1/origin
{ pwd && cat CMakePresets.json; } | cmp -s - "$origin" || anew=--fresh
cmake --preset "$1" $anew --log-level=WARNING >/dev/null
{ pwd && cat CMakePresets.json; } >"$origin"
