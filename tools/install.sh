#!/bin/sh
# Installs the packages of packages.txt that are missing.
set -e
cd "$(dirname "$0")/.."

wanted=$(grep -v '^#' packages.txt)
installed=$(dpkg-query -W -f='${Package} ${Status}\n' $wanted 2>/dev/null | sed -n 's/ install ok installed$//p')
missing=$(echo "$wanted" | grep -vxF "$installed" | tr '\n' ' ') || true
[ -z "$missing" ] && exit 0

echo "Installing what the game needs: $missing"
admin=
if [ "$(id -u)" != 0 ]; then
    admin=sudo
    command -v sudo >/dev/null && sudo true || {
        echo "These packages have to be installed first. Who knows root's password types in $PWD: su -c tools/install.sh"
        exit 1
    }
fi
$admin apt-get update -qq || true
$admin env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends \
    -o Dpkg::Progress-Fancy=1 -o DPkg::Lock::Timeout=-1 $missing
