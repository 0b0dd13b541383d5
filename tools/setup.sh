# Sourced by ./play and ./check: how they speak, and what the project needs on a machine.
set -Eeuo pipefail
export LC_ALL=C.UTF-8 NINJA_STATUS='[%f/%t] '

step() {
    current=$1
    echo "* $current"
}
trap 'echo "Stopped: the step \"$current\" failed; the lines above tell why." >&2' ERR

# What is looked for, and the Debian package that brings it. Commands and files are asked for, not packages:
# a machine may have them from elsewhere.
needs='
command c++                             g++
command cmake                           cmake
command ninja                           ninja-build
command ld.lld                          lld
command ccache                          ccache
command pkg-config                      pkg-config
command node                            nodejs
command npm                             npm
header SDL2/SDL.h                       libsdl2-dev
header SDL2/SDL_image.h                 libsdl2-image-dev
header GLES2/gl2.h                      libgles-dev
header curl/curl.h                      libcurl4-openssl-dev
header sqlcipher/sqlite3.h              libsqlcipher-dev
header openssl/evp.h                    libssl-dev
header nlohmann/json.hpp                nlohmann-json3-dev
header pugixml.hpp                      libpugixml-dev
header freetype2/ft2build.h             libfreetype-dev
header cairo/cairo.h                    libcairo2-dev
header fontconfig/fontconfig.h          libfontconfig-dev
header fribidi/fribidi.h                libfribidi-dev
header librsvg-2.0/librsvg/rsvg.h       librsvg2-dev
header fluidsynth.h                     libfluidsynth-dev
header harfbuzz/hb.h                    libharfbuzz-dev
header lame/lame.h                      libmp3lame-dev
header mpg123.h                         libmpg123-dev
header gtest/gtest.h                    libgtest-dev
header benchmark/benchmark.h            libbenchmark-dev
file /usr/lib/*/dri/swrast_dri.so       libgl1-mesa-dri
file /usr/lib/*/libEGL_mesa.so.0        libegl1
file /usr/share/fonts/truetype/dejavu/DejaVuSans.ttf        fonts-dejavu-core
file /usr/share/sounds/sf3/MuseScore_General_Lite.sf3       musescore-general-soundfont-small
'

is_here() { # kind what
    case $1 in
    command) command -v "$2" > /dev/null ;;
    header) compgen -G "/usr/include/$2" > /dev/null || compgen -G "/usr/include/*-linux-gnu*/$2" > /dev/null ;;
    file) compgen -G "$2" > /dev/null ;;
    esac
}

install_missing() {
    local kind what package missing=()
    while read -r kind what package; do
        [ -z "$kind" ] || is_here "$kind" "$what" || missing+=("$package")
    done <<< "$needs"
    [ ${#missing[@]} -gt 0 ] || return 0

    step "Installing ${missing[*]}"
    local as_root=()
    [ "$(id -u)" = 0 ] || as_root=(sudo -n)
    local apt=("${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -q -o DPkg::Lock::Timeout=600)
    # apt waits for the lock of an installation, but not for that of another update.
    local tries=60
    until "${apt[@]}" update; do
        [ $((tries -= 1)) -gt 0 ] || return 1
        sleep 5
    done
    "${apt[@]}" install -y --no-install-recommends "${missing[@]}"
}

# The ready-made pictures and the typeface that art/ is built with.
install_art() {
    [ art/node_modules/.package-lock.json -nt art/package-lock.json ] && return 0
    step "Installing pictures and typeface"
    (cd art && npm ci && touch node_modules/.package-lock.json)
}

configure() { # preset
    [ -f "build/$1/build.ninja" ] || cmake --preset "$1"
}
