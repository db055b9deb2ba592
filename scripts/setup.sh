# Sourced by ./play, ./test and .ci/run: functions that install missing system packages and build program and content.
# Only Linux needs system packages. On Windows and macOS the .NET packages contain everything.

# Invariant globalization, because without libicu even "dotnet --version" fails. The project doesn't need it.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

# End all build processes with the build. By default, some stay for 10 to 15 minutes: they need over 1 GB while the game runs,
# and a later "dotnet build" would fail in them because of the invariant globalization.
export MSBUILDDISABLENODEREUSE=1 UseSharedCompilation=${UseSharedCompilation:-false}

say() { printf '%s\n' "$@" >&2; }

require_dotnet() {
    # Fails if no installed SDK has the version that global.json requires.
    dotnet --version >/dev/null 2>&1 && return
    if command -v apt-get >/dev/null && offers dotnet-sdk-10.0 \
        && (require_packages dotnet-sdk-10.0 dotnet-sdk-10.0); then
        return
    fi
    say "\"dotnet --version\" finds no .NET SDK 10. Install it (https://dotnet.microsoft.com/download) and run this again."
    exit 1
}

# offers PACKAGE: true if apt can install the package. Not all distributions have the SDK.
offers() {
    has_candidate "$1" && return
    say "Searching the system packages for $1 ..."
    as_root apt-get update -qq >/dev/null 2>&1
    has_candidate "$1"
}

has_candidate() { LC_ALL=C apt-cache policy "$1" | grep -q 'Candidate: [0-9]'; }

as_root() { if [ "$(id -u)" = 0 ]; then "$@"; else sudo "$@"; fi; }

# require_packages PROBE PACKAGE...: installs Debian packages if the probe (a library or program) isn't found.
require_packages() {
    local probe=$1
    shift
    [ "$(uname -s)" = Linux ] || return 0
    case $probe in
        lib*) PATH=$PATH:/sbin ldconfig -p | grep "$probe" >/dev/null && return 0 ;;
        *) command -v "$probe" >/dev/null && return 0 ;;
    esac
    if ! command -v apt-get >/dev/null; then
        say "$probe is missing. Install it with your package manager and run this again."
        exit 1
    fi
    local log
    log=$(mktemp)
    say "Installing packages for $probe ..."
    if ! { as_root apt-get update -qq && as_root env DEBIAN_FRONTEND=noninteractive \
        apt-get install -y -qq --no-install-recommends "$@"; } >"$log" 2>&1; then
        tail -n 5 "$log" >&2
        say "The packages could not be installed. See $log." \
            "Install them as root (apt-get install ${*@Q}) and run this again."
        exit 1
    fi
    rm -f "$log"
}

require_window_libraries() {
    # All packages at once, for users who have to ask an administrator. The last one is a pattern, because newer
    # distributions renamed the package, and several packages provide the old name.
    local probe packages=(libgl1 libgl1-mesa-dri libglx-mesa0 libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6
        '^libasound2(t64)?$')
    for probe in libGL.so.1 libXcursor.so.1 libasound.so.2; do require_packages "$probe" "${packages[@]}"; done
}

require_virtual_screen() {
    require_packages xvfb-run xvfb xauth
}

has_display() { [ "$(uname -s)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# Uses Mesa's direct rendering, even if the user has chosen another driver for the real screen.
on_virtual_screen() {
    env -u LIBGL_ALWAYS_INDIRECT -u GALLIUM_DRIVER __GLX_VENDOR_LIBRARY_NAME=mesa xvfb-run -a -s "-screen 0 1280x720x24" "$@"
}

# build PROJECT [OPTION...]: builds without output, unless it fails.
build() { make_quietly build "$@"; }

# publish PROJECT FOLDER [OPTION...]: publishes a program with its dependencies to a folder. The path is relative to the
# project, because "-o" makes it absolute and fails if it contains a comma.
publish() { make_quietly publish "$1" "-p:PublishDir=../../$2/" "${@:3}"; }

# alone COMMAND...: waits for other builds of this folder to finish, because they write to the same files.
alone() {
    command -v flock >/dev/null || { "$@"; return; }
    mkdir -p out
    flock --close out/build.lock "$@"
}

# Call this before "alone", whose output may be captured.
tell_of_waiting() {
    ! command -v flock >/dev/null || [ ! -e out/build.lock ] || flock --nonblock out/build.lock true \
        || say "Waiting for another build in this folder ..."
}

make_quietly() {
    local output
    say "Building $2 ..."
    [ -e src/Engine/obj ] || say "The first build takes a minute or two."
    tell_of_waiting
    output=$(alone dotnet "$@" -c Release -v quiet -nologo 2>&1) || { say "$output"; exit 1; }
}

# Builds the game content from content/. Only changed files are rebuilt.
build_content() {
    build tools/ContentBuilder
    say "Building the content ..."
    tell_of_waiting
    (set -o pipefail
    alone dotnet tools/ContentBuilder/bin/Release/net10.0/ContentBuilder.dll \
        | { grep -v "nothing has changed" || true; }) >&2 \
        || { say "The content could not be built. If no error is shown, too little memory may be free."; exit 1; }
}
