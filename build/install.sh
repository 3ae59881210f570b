# Sourced by run and test: installs what this Linux machine lacks through its package manager, and says so.
# Debian and Ubuntu are known; elsewhere it only tells what is needed.

say() { printf 'vorna: %s\n' "$*" >&2; }

if ! command -v dotnet >/dev/null; then
    say "the .NET 10 SDK is needed: https://dotnet.microsoft.com/download"
    exit 1
fi

need() {   # need PACKAGE TEST…: remembers the package when the test fails
    local package=$1
    shift
    "$@" >/dev/null 2>&1 || missing+=("$package")
}

# No pipes here: "grep -q" stops reading at its first match, which can fail the pipe. On Debian only root has /sbin on its path.
has_library() { [[ $(PATH=$PATH:/sbin ldconfig -p) == *"$1"* ]]; }
has_font() { [ -n "$(fc-list ":lang=$1")" ]; }

if [ "$(uname)" = Linux ]; then
    missing=()
    need libfontconfig1 has_library libfontconfig.so.1
    need fontconfig command -v fc-list
    need libgl1 has_library libGL.so.1
    need libegl1 has_library libEGL.so.1
    need libgl1-mesa-dri test -d "/usr/lib/$(uname -m)-linux-gnu/dri"
    need fonts-noto-cjk has_font ko
    need fonts-noto-core has_font th
    if [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; then
        need xvfb command -v xvfb-run
        need xauth command -v xauth
    fi
    if [ ${#missing[@]} -gt 0 ]; then
        if command -v apt-get >/dev/null; then
            say "installing ${missing[*]}"
            as_root=()
            [ "$(id -u)" = 0 ] || as_root=(sudo)
            "${as_root[@]}" apt-get update -qq >&2 && DEBIAN_FRONTEND=noninteractive "${as_root[@]}" apt-get install -y -qq "${missing[@]}" >&2 ||
                say "that failed; going on without"
        else
            say "please install what these Debian packages hold: ${missing[*]}"
        fi
    fi
fi

on_display() {   # runs a program on the display or, without one, on a virtual screen
    if [ "$(uname)" = Linux ] && [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] && command -v xvfb-run >/dev/null; then
        xvfb-run -a -s "-screen 0 1280x1200x24" "$@"
    else
        "$@"
    fi
}
