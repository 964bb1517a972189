# Shared by all commands: makes sure that everything they need is there and built.

say() { echo "$*" >&2; }

# Finds out which Debian packages are missing and installs them, or names the command that does. Other systems have their own.
need_packages() {
    command -v dpkg-query >/dev/null || return 0
    local missing=()
    for package in "$@"; do
        dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return
    local install="apt-get install -y ${missing[*]}"
    if [ "$(id -u)" = 0 ]; then
        say "Installing ${missing[*]} …"
        { apt-get update -qq && DEBIAN_FRONTEND=noninteractive $install -qq; } >/dev/null 2>&1 && return
        say "This failed: $install"
    else
        say "Some system libraries are missing. Please run: sudo $install"
    fi
    exit 1
}

need_dotnet() {
    command -v dotnet >/dev/null || { say "The .NET 10 SDK is missing: see https://dotnet.microsoft.com/download"; exit 1; }
    # It needs libssl3, which this package brings along under any name that it has in a release.
    need_packages openssl
}

# build CONFIGURATION PROJECT: builds a project if its code has changed since the last time, and the content if its sources have.
build() {
    local stamp="build/$1-$(basename "$2").stamp"
    local code=(src tools Directory.*.props)
    [ "$1" = Release ] || code+=(tests)
    # A copy of the folder brings the stamp along, but its programs were built elsewhere.
    [ "$(cat "$stamp" 2>/dev/null)" = "$PWD" ] || rm -f "$stamp"
    changed "$stamp" "${code[@]}" content || return 0
    mkdir -p build
    # Of two commands that start at once, the second waits here and finds everything built.
    if command -v flock >/dev/null; then
        exec 9> build/lock
        flock 9
        changed "$stamp" "${code[@]}" content || { exec 9>&-; return 0; }
    fi
    say "Building …"
    # The first build would make these folders, and so change those around them after the stamp.
    find src tools tests -name '*.csproj' -execdir mkdir -p bin obj \;
    echo "$PWD" > "$stamp.new"
    # One process builds faster than several, which would first have to start.
    if changed "$stamp" "${code[@]}"; then
        quietly dotnet build "$2" -c "$1" -m:1 -v q -nologo -clp:ErrorsOnly
        quietly dotnet build tools/ContentBuilder -c "$1" -m:1 -v q -nologo -clp:ErrorsOnly
    fi
    dotnet "tools/ContentBuilder/bin/$1/net10.0/Zuno.ContentBuilder.dll" . >&2 || exit 1
    mv "$stamp.new" "$stamp"
    exec 9>&-
}

# changed STAMP FOLDERS: whether anything there that is built is newer than the stamp.
changed() {
    local stamp=$1
    shift
    [ ! -f "$stamp" ] || [ -n "$(find "$@" \( -name obj -o -name bin -o -path tools/scripts \) -prune -o -newer "$stamp" -not -name '*.sh' -not -name '*.md' -print -quit)" ]
}

# Shows what a command says only when it fails, and ends there. The compiler stays for the next time, so it must not keep the lock of a build.
quietly() {
    local said
    said=$("$@" 2>&1 9>&-) || { say "$said"; exit 1; }
}
