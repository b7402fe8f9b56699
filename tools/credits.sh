#!/bin/sh
# Names the packages that are a part of the game but not in its credits, or the other way round.
cd "$(dirname "$0")/.."
odd=$({
    sed '1,/^# What becomes a part/d; /^# What builds/,$d' packages.txt
    sed -n 's/^ *"\(.*\)": {.*/\1/p' assets/encrypted/configfile/credits.json
} | sort | uniq -u)
[ -z "$odd" ] || { echo "only in one of packages.txt and credits.json:" $odd; exit 1; }
