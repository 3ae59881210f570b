# Sourced by run and test: brings a project and the content up to date.

program_of() { echo "$1/bin/Release/net10.0/$2.dll"; }

# Whether anything that the compiler reads is newer than a file. A folder is newer when something in it came or went.
code_changed_since() {
    local skipped=(\( -name bin -o -name obj -o -name '.?*' -type d -o -path ./docs -o -path ./content \) -prune)
    [ ! -e "$1" ] || [ -n "$(find . content/tool content/tables/server "${skipped[@]}" -o ! -name . -newer "$1" -print -quit)" ]
}

# build PROJECT: MSBuild takes seconds even when it has nothing to do, so it is left out when only content has changed.
build() {
    local stamp=$1/bin/built
    [ "$1" != Vorna.slnx ] || stamp=tests/bin/built
    if code_changed_since "$stamp"; then
        [ -e "$stamp" ] || echo "Building for the first time, which takes a minute or two." >&2
        mkdir -p "$(dirname "$stamp")"
        touch "$stamp.begun"
        dotnet msbuild "$1" -restore -maxCpuCount:2 -verbosity:quiet -nologo -property:Configuration=Release >&2 || return
        mv "$stamp.begun" "$stamp"
    else
        dotnet "$(program_of content/tool Vorna.Content)" build content .content --client "$(program_of client Vorna)" >&2
    fi
}
