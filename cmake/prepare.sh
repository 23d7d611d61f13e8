# Sourced by ./play and ./check: installs what is missing, and builds.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

fail() {
    printf '\n%s: %s\n' "$(basename "$0")" "$1" >&2
    exit 1
}

install_packages() {
    local missing
    missing=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' 2>/dev/null | sed -n 's/^installed //p' | sort |
        comm -13 - <(sort packages.txt))
    [ -z "$missing" ] && return
    echo "Installing:" $missing
    local root=()
    [ "$(id -u)" = 0 ] || root=(sudo)
    "${root[@]}" apt-get update -qq || fail "the list of packages can't be fetched"
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing >/dev/null ||
        fail "these packages can't be installed: $missing"
}

# [targets="..."] build FOLDER CMAKE-OPTION...
build() {
    local folder=$1
    shift
    mkdir -p "$(dirname "$folder")"
    # A folder that was set up for another compiler starts afresh.
    grep -qs clang++-19 "$folder/CMakeCache.txt" || rm -rf "$folder"
    cmake -G Ninja -B "$folder" "$@" >"$folder.log" 2>&1 || { cat "$folder.log"; fail "the build can't be set up"; }
    cmake --build "$folder" --target ${targets:-all} || fail "the build failed; its first error is above"
}
