#!/usr/bin/env python3
"""Writes the data files of the game from the tables beside this script.

build.py FOLDER     writes FOLDER/NAME.xml for every data file
build.py --align    lines the columns of the tables up again after an edit

NAME.table becomes NAME.xml. Its cells stand two or more blanks apart; "-" is an empty cell and "#" begins a comment.
"[path]" begins a section: the elements its rows become, as a path below the root. The next line names the attributes.
Files whose rows follow from others (the grades of a card, the steps of strengthening a helmet) come from series.py.
"""
import pathlib
import re
import sys
import unicodedata
from xml.sax.saxutils import quoteattr

HERE = pathlib.Path(__file__).resolve().parent


def cells(line):
    return re.split(r"\s{2,}", line.strip())


def sections(name):
    """Yields each section of a table as (path, rows); a row maps attribute to text."""
    path, names, rows = "", None, []
    for number, line in enumerate((HERE / f"{name}.table").read_text(encoding="utf-8").splitlines(), 1):
        if not line.strip() or line.startswith("#"):
            continue
        if line.startswith("["):
            if names:
                yield path, rows
            path, names, rows = line.strip()[1:-1], None, []
        elif names is None:
            names = cells(line)
        else:
            row = cells(line)
            if len(row) != len(names):
                sys.exit(f"{name}.table:{number}: {len(row)} cells below {len(names)} names")
            rows.append({key: text for key, text in zip(names, row) if text != "-"})
    yield path, rows


def table(name):
    """All rows of a table, whatever their section."""
    return [row for _, rows in sections(name) for row in rows]


def document(parts):
    """An XML text from (path, rows) pairs, one element a line."""
    lines = ['<?xml version="1.0" encoding="UTF-8"?>', "<data>"]
    for path, rows in parts:
        *parents, element = path.split("/")
        lines += [f"<{parent}>" for parent in parents]
        lines += [f"<{element} " + " ".join(f"{k}={quoteattr(str(v))}" for k, v in row.items()) + "/>" for row in rows]
        lines += [f"</{parent}>" for parent in reversed(parents)]
    return "\n".join(lines + ["</data>", ""])


def width(text):
    """Columns a text takes in an editor: Chinese characters and figures take two."""
    return sum(2 if unicodedata.east_asian_width(c) in "WF" else 1 for c in text)


def aligned(lines):
    """The same lines with the cells of each section below each other."""
    out, section = [], []

    def flush():
        rows = [row for row in section if isinstance(row, list)]
        longest = [max(map(width, column)) for column in zip(*rows)]
        for row in section:
            if isinstance(row, list):
                row = "  ".join(text + " " * (size - width(text)) for text, size in zip(row, longest)).rstrip()
            out.append(row)
        section.clear()

    for line in lines:
        if line.startswith("["):
            flush()
        section.append(line if not line.strip() or line[0] in "#[" else cells(line))
    flush()
    return out


def write(path, text):
    """Whole or not at all: a build may be interrupted, and the others would take its half for done."""
    unfinished = path.with_suffix(".part")
    unfinished.write_text(text, encoding="utf-8")
    unfinished.replace(path)


def main():
    if sys.argv[1:] == ["--align"]:
        for path in HERE.glob("*.table"):
            path.write_text("\n".join(aligned(path.read_text(encoding="utf-8").splitlines())) + "\n", encoding="utf-8")
        return
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    import series

    out = pathlib.Path(sys.argv[1])
    out.mkdir(parents=True, exist_ok=True)
    files = {path.stem: sections(path.stem) for path in HERE.glob("*.table")} | series.files()
    for name, parts in files.items():
        write(out / f"{name}.xml", document(parts))


if __name__ == "__main__":
    main()
