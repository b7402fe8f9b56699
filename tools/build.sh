#!/bin/sh
# Installs what is missing, and builds: tools/build.sh release game local_server. Without targets it builds them all.
set -e
cd "$(dirname "$0")/.."
preset=$1
shift

if ! mkdir -p build 2>/dev/null || ! [ -w build ]; then
    [ -e "build/$preset/$1" ] || { echo "You may not write to $PWD, so the game can't be built there."; exit 1; }
    echo "You may not write to $PWD/build: what was built last starts."
    exit 0
fi

# In one folder only one start at a time installs packages, and only one builds a preset. Whoever has this file open
# keeps the turn: a stopped script's last compilers, too.
take_turn() {
    exec 9>"build/$1.turn"
    flock --nonblock 9 || {
        echo "$2 This start goes on as soon as that is done."
        flock 9
    }
}
take_turn install "Packages are already being installed here."
tools/install.sh
take_turn "$preset" "The game is already being built here."
tools/configure.sh "$preset"
cmake --build --preset "$preset" ${1:+--target} "$@"
