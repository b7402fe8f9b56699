"""Lets a script that is asked for --help say what it does. Otherwise it would write its tables: import this first."""

import sys

import __main__

if {"-h", "--help"} & set(sys.argv[1:]):
    print(__main__.__doc__.strip())
    sys.exit()
