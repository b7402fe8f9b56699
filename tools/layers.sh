#!/bin/sh
# Names the includes that run against the order of the folders; floors.txt says what it is, and lists the exceptions.
cd "$(dirname "$0")/.."
grep -r --include='*.h' --include='*.cpp' '^#include "' engine game localserver tools | awk '
    function floor(path, i) {
        for (i = 1; i <= count; ++i)
            if (path ~ "^" folder[i]) return floorOf[i]
        return 9
    }
    FILENAME == "tools/floors.txt" && /^[0-9]/ { folder[++count] = $2; floorOf[count] = $1; next }
    FILENAME == "tools/floors.txt" && /->/ { known[$1 " -> " $3] = 1; next }
    FILENAME == "tools/floors.txt" { next }
    {
        split($0, part, /:#include "|"/)
        if (floor(part[2]) <= floor(part[1])) next
        include = part[1] " -> " part[2]
        if (include in known) known[include] = 0
        else { print "runs upward: " include; bad = 1 }
    }
    END {
        for (include in known)
            if (known[include]) { print "no longer needed in tools/floors.txt: " include; bad = 1 }
        exit bad
    }' tools/floors.txt -
