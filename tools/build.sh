#!/bin/sh
# Installs what is missing, and builds: tools/build.sh release game local_server. Without targets it builds them all.
set -e
cd "$(dirname "$0")/.."
preset=$1
shift

if ! mkdir -p build || ! [ -w build ]; then
    echo "You may not write to $PWD/build: the game starts as it was built last."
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
