"""The fighters. Each is a short description: change a number, run make.sh and look at it with preview.py."""

import almor
import hulm
import karrow
import vesk

PLANES = {
    name: build
    for maker in (almor, vesk, karrow, hulm)
    for name, build in vars(maker).items()
    if getattr(build, "__module__", None) == maker.__name__
}
