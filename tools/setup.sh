#!/bin/sh
# Installs the Debian packages that the build needs and that are not there yet.
set -e
packages="g++ lld cmake ninja-build ccache pkg-config
libsdl2-dev libgles-dev libegl-dev libgl1-mesa-dri libegl-mesa0 liblua5.1-0-dev
libopenal-dev libvorbis-dev libpng-dev libjpeg62-turbo-dev libwebp-dev libopenjp2-7-dev
zlib1g-dev libminizip-dev libtinyxml-dev libjsoncpp-dev libsqlite3-dev libssl-dev
libcurl4-openssl-dev libpango1.0-dev libfreetype-dev libprotobuf-dev protobuf-compiler libgtest-dev libbenchmark-dev librsvg2-bin python3 fonts-noto-cjk ca-certificates"
missing=$(for package in $packages; do
    dpkg-query -W -f '${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || echo "$package"
done)
[ -z "$missing" ] && exit 0
root=
if [ "$(id -u)" != 0 ]; then
    root=sudo
    if ! command -v sudo >/dev/null; then
        echo "Packages are missing, and without sudo only root can install them: apt-get install" $missing >&2
        exit 1
    fi
fi
echo "Installing:" $missing
$root apt-get update -qq
$root env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing
