"""The fighters. Each is a short description: change a number, and look at it with preview.py."""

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


def build(name):
    """The model of a plane by the name of its paint."""
    return PLANES[name.split("_")[0].lower()]().root()
