# Shared by play and check: progress lines, and what this machine must have. Sourced, not run.
log=artifacts/log
mkdir -p $log

fail() { echo "$*" >&2; exit 1; }

# step NAME COMMAND …: runs quietly with one progress line; the output is shown only when the command fails.
step() {
    local name=$1 start=$SECONDS file; shift
    file=$log/$(echo "$name" | tr -cs 'A-Za-z0-9' '-' | tr 'A-Z' 'a-z').txt
    "$@" >"$file" 2>&1 </dev/null &
    local job=$!
    if [ -t 1 ]; then
        while kill -0 $job 2>/dev/null; do
            [ $((SECONDS - start)) -lt 1 ] || printf '\r%s … %d s' "$name" $((SECONDS - start))
            sleep 0.2
        done
        printf '\r\033[K'
    fi
    if ! wait $job; then
        grep -E 'error|rror:|Exception' "$file" | sort -u | head -40 >&2 || true
        [ -s "$file" ] && ! grep -qE 'error|rror:|Exception' "$file" && tail -20 "$file" >&2
        fail "$name: failed. All of its output: $file"
    fi
    [ $((SECONDS - start)) -lt 2 ] || echo "$name: $((SECONDS - start)) s"
}

# System libraries that the window and the art build open by name. Names of packages are those of Debian and Ubuntu.
needs() {
    local missing=""
    [ "$(uname -s)" = Linux ] || return 0
    has() { ldconfig -p 2>/dev/null | grep "$1" >/dev/null || [ -n "$(find /usr/lib /lib -name "$1*" -print -quit 2>/dev/null)" ]; }
    has libGL.so.1 || missing="$missing libgl1"
    has libGLX_mesa.so.0 || has libGLX_nvidia.so.0 || missing="$missing libglx-mesa0 libgl1-mesa-dri"
    has libXcursor.so.1 || missing="$missing libxcursor1"
    has libXrandr.so.2 || missing="$missing libxrandr2"
    has libXi.so.6 || missing="$missing libxi6"
    has libXss.so.1 || missing="$missing libxss1"
    [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || command -v Xvfb >/dev/null || missing="$missing xvfb"
    for tool in "$@"; do command -v "$tool" >/dev/null || [[ "$missing" = *" ${tool,,}"* ]] || missing="$missing ${tool,,}"; done
    [ -n "$missing" ] || return 0
    if [ "$(id -u)" = 0 ] && command -v apt-get >/dev/null; then
        install_packages() { apt-get install -y --no-install-recommends $missing || { apt-get update && apt-get install -y --no-install-recommends $missing; }; }
        export DEBIAN_FRONTEND=noninteractive
        step "Installing$missing" install_packages
    elif command -v apt-get >/dev/null; then
        fail "Some system libraries are missing. Run this once: sudo apt-get install$missing"
    else
        echo "Some system libraries seem to be missing (Debian calls them$missing). Going on without them." >&2
    fi
}

# prepare [PROGRAM …]: also installs these programs, each from the package of its name.
prepare() {
    command -v dotnet >/dev/null || fail "The .NET SDK 10 is missing."
    dotnet --list-sdks | grep -qE '^1[0-9]\.' || fail "The .NET SDK 10 is missing; this machine has $(dotnet --version 2>/dev/null || echo none)."
    command -v npm >/dev/null || [ -f assets/node_modules/.fetched ] || fail "Node.js is missing; its npm fetches fonts and icon shapes."
    export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1
    needs "$@"
    mkdir -p assets/node_modules   # before any stamp: a new folder would count as a change of assets
}

# Whether anything below the given paths is newer than the stamp, removed files included (their folder changes).
changed_since() { local stamp=$1; shift; [ ! -f "$stamp" ] || [ -n "$(find "$@" -newer "$stamp" -not -path '*/node_modules*' -print -quit)" ]; }

make_art() {
    changed_since artifacts/.art-built src/Forge src/Engine/Art assets Directory.*.props || [ ! -f artifacts/forge/manifest ] || return 0
    local stamp; stamp=$(mktemp)
    step "Making pictures and sounds" dotnet run -c Release --project src/Forge
    mv "$stamp" artifacts/.art-built
}
