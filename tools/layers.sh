#!/bin/sh
# The lower layers know nothing of the features above them: names the includes that say otherwise.
cd "$(dirname "$0")/.."

foreign() {  # what a folder includes of the game, but for what it may
    grep -rnE '#include "game/' "$1" | grep -vE "\"game/($2)"
}
found=$(
    foreign engine none
    foreign game/common 'common/|settings/LanguageManager'
    foreign game/ui 'common/|ui/|settings/LanguageManager'
)
[ -z "$found" ] && exit 0
echo "$found"
echo "These files must do without what they include there."
exit 1
