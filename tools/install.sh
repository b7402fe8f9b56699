#!/bin/sh
# Installs the packages of packages.txt that are missing.
set -e
cd "$(dirname "$0")/.."

missing=
for package in $(grep -v '^#' packages.txt); do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing="$missing $package"
done
[ -z "$missing" ] && exit 0

echo "Installing$missing"
admin=
[ "$(id -u)" = 0 ] || admin=sudo
$admin apt-get update -qq
$admin env DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends $missing >/dev/null
