#!/bin/sh
# Prepares the build of a preset: tools/configure.sh release. After a move of the folder or with another compiler it
# begins anew.
cd "$(dirname "$0")/.."
cmake --preset "$1" --log-level=WARNING >/dev/null 2>&1 || cmake --fresh --preset "$1" --log-level=WARNING >/dev/null
