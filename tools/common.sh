# What play, test, stage and bench share. To be sourced from the root of the repository.
set -u
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 MSBUILDDISABLENODEREUSE=1
# Pictures are large. The memory for them comes in large pages, where there are some: a drawing processor fetches it a third sooner.
export GLIBC_TUNABLES=${GLIBC_TUNABLES:-glibc.malloc.hugetlb=1}
libraries="libGL.so.1=libgl1 libEGL.so.1=libegl1 libGLX_mesa.so.0=libglx-mesa0 libX11.so.6=libx11-6 libXext.so.6=libxext6 libXcursor.so.1=libxcursor1 libXi.so.6=libxi6 libXrandr.so.2=libxrandr2"

# Two who build or install at once would take away each other's files. The lock is on this file, and ends with its holder. macOS has no flock, but perl.
alone() {
    { flock 9 || perl -e 'open F, "<&=9"; flock F, 2'; } 2>/dev/null
    "$@" 9>&- # or the compiler's server, which lives on, would keep it
} 9<tools/common.sh

# Builds a project with all that it uses, and does nothing when no file is newer than the last build.
build() {
    local built=build/built-${1//\//-}
    [ -e "$built" ] && [ -z "$(find . \( -name .git -o -path ./build -o -path ./tests/stage -o -name node_modules \) -prune -o -newer "$built" -print -quit)" ] && return
    command -v dotnet >/dev/null || { echo "Please install the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2; exit 1; }
    # Taken before the build, so that a change made meanwhile counts as newer.
    mkdir -p build && touch "$built.$$" ||
        { echo "If the folder belongs to somebody else, perhaps since a start with sudo, please type: sudo chown -R $(id -un) '$PWD'" >&2; exit 1; }
    echo "Building..." >&2
    local output
    output=$(alone dotnet build "$1" -v q -nologo 2>&1) ||
        { grep -qi crossgen2 <<<"$output" && output=$(alone dotnet build "$1" -v q -nologo -p:AheadCompilerVersion= 2>&1); } || # slower to start, where there is no such compiler
        { rm "$built.$$"; { grep -E 'error|warning' <<<"$output" || tail -n 20 <<<"$output"; } | awk '!said[$0]++' >&2; exit 1; }
    mv -f "$built.$$" "$built"
}

# A new machine is often busy with its own updates, and they are waited for.
fetch() {
    local said
    until said=$({ apt-get update -qq; apt-get install -qq --no-install-recommends "$@"; } 2>&1); do
        grep -m 1 "Could not get lock" <<<"$said" || { echo "$said"; return 1; }
        sleep 10
    done
}

# Installs what a fresh Linux machine lacks, or says how. Takes pairs: program or library = package.
need() {
    [ "$(uname)" = Linux ] || return 0
    local missing=() known pair
    known=$(/sbin/ldconfig -p)
    for pair; do
        [[ $known == *"${pair%=*}"* ]] || command -v "${pair%=*}" >/dev/null || missing+=("${pair#*=}")
    done
    [ ${#missing[@]} = 0 ] && return
    if [ "$(id -u)" = 0 ] && command -v apt-get >/dev/null; then
        echo "Installing ${missing[*]}..." >&2
        LC_ALL=C DEBIAN_FRONTEND=noninteractive alone fetch "${missing[@]}" >&2 </dev/null && return
    fi
    echo "Please install: ${missing[*]} (on Debian and Ubuntu: sudo apt-get install ${missing[*]})" >&2
    exit 1
}

# Whatever ends the script, this is done first.
at_end() {
    ending="$1; ${ending:-}"
    trap "$ending" EXIT
}

has_display() {
    [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]
}

# Starts a screen that nobody sees, when there is no other. It ends with the script.
need_display() {
    need $libraries
    has_display && return
    need Xvfb=xvfb
    local number
    exec {number}< <(exec Xvfb -displayfd 1 -screen 0 2560x1440x24 -nolisten tcp 2>/dev/null)
    at_end "kill $!"
    read -r -u $number -t 30 DISPLAY || { echo "The virtual screen does not start." >&2; exit 1; }
    export DISPLAY=:$DISPLAY DBUS_SESSION_BUS_ADDRESS=${DBUS_SESSION_BUS_ADDRESS:-disabled:} # or each program would start a desktop's post of its own
}
