#!/bin/sh
# Lists the includes by which a lower layer would depend on a feature above it. Fails when there are any.
cd "$(dirname "$0")/.."

foreign() {  # the game's headers that a folder includes, except those that it may
    grep -rnE '#include "game/' "$1" | grep -vE "\"game/($2)"
}
found=$(
    foreign engine none
    foreign game/common 'common/|settings/LanguageManager'
    foreign game/ui 'common/|ui/|settings/LanguageManager'
)
[ -z "$found" ] && exit 0
echo "$found"
echo "Lower layers may not include these headers: move what they need down, or the code that needs it up."
exit 1
