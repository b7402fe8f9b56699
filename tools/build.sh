#!/bin/sh
# Installs what is missing, and builds: tools/build.sh release game local_server. Without targets it builds them all.
# In one folder only one does so at a time.
set -e
cd "$(dirname "$0")/.."
preset=$1
shift

if ! mkdir -p build || ! [ -w build ]; then
    echo "You may not write to $PWD/build: the game starts as it was built last."
    exit 0
fi
exec 9>build/turn  # whoever has this file open keeps the turn: a stopped script's last compilers, too
flock --nonblock 9 || {
    echo "The game is already being built here. This start goes on as soon as that is done."
    flock 9
}
tools/install.sh
tools/configure.sh "$preset"
cmake --build --preset "$preset" ${1:+--target} "$@"
