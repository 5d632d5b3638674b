#!/usr/bin/env python3
"""Writes the data files of the game from the tables in this folder.

build.py FOLDER     writes FOLDER/NAME.xml for every data file
build.py --align    aligns the columns of the tables again after a change
build.py --check    fails if the columns of a table are not aligned

NAME.table becomes NAME.xml. At least two spaces separate two cells, "-" is an empty cell, and a line that begins with
"#" is a comment. "[path]" begins a section: each of its rows becomes an XML element with this path below the root.
The next line holds the names of the attributes. series.py computes files whose rows follow from the tables, such as
all grades of a card.

A word in capitals that stands alone in a cell, or between ",", "|" and "-", is the name of a card, an item or a
skill from the column "constant": MA_CHAO becomes the card's id, and MA_CHAO@5 the id of its fifth grade. An unknown
name is an error.
"""
import functools
import pathlib
import re
import sys
import unicodedata
from xml.sax.saxutils import quoteattr

HERE = pathlib.Path(__file__).resolve().parent
NAME = re.compile(r"(?<![^,|-])[A-Z][A-Z0-9_]+(@\d+)?(?![^,|-])")


def cells(line):
    return re.split(r"\s{2,}", line.strip())


@functools.cache
def ids():
    """Returns the ids of all cards, items and skills of the tables by their names, such as MA_CHAO or MA_CHAO@5."""
    found = {}
    for name, id_column in (("card", "id"), ("item", "item_id"), ("skill", "id")):
        for row in (row for _, rows in sections(name, replaces_names=False) for row in rows):
            if row["constant"] in found:
                sys.exit(f"{name}.table: {row['constant']} already names something else")
            found[row["constant"]] = row[id_column]
            for grade in range(1, int(row.get("grades", 0)) + 1):
                found[f"{row['constant']}@{grade}"] = str(int(row[id_column]) + grade - 1)
    return found


def with_ids(text, place):
    """Replaces the names of cards, items and skills by their ids. `place` is the file and the line of the text."""

    def id_of(match):
        return ids().get(match[0]) or sys.exit(f"{place}: no card, item or skill is called {match[0]}")

    return NAME.sub(id_of, text)


def sections(name, replaces_names=True):
    """Yields each section of a table as (path, rows). A row is a dictionary from attributes to texts. With
    `replaces_names`, the texts contain ids instead of the names of cards, items and skills."""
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
            place = f"{name}.table:{number}"
            rows.append({
                key: with_ids(text, place) if replaces_names and key != "constant" else text
                for key, text in zip(names, row)
                if text != "-"
            })
    yield path, rows


def table(name):
    """Returns the rows of all sections of a table."""
    return [row for _, rows in sections(name) for row in rows]


def document(parts):
    """Returns an XML text from (path, rows) pairs, with one element in each line. Leaves out the column "constant"."""
    lines = ['<?xml version="1.0" encoding="UTF-8"?>', "<data>"]
    for path, rows in parts:
        *parents, element = path.split("/")
        lines += [f"<{parent}>" for parent in parents]
        for row in rows:
            attributes = (f"{k}={quoteattr(str(v))}" for k, v in row.items() if k != "constant")
            lines.append(f"<{element} {' '.join(attributes)}/>")
        lines += [f"</{parent}>" for parent in reversed(parents)]
    return "\n".join(lines + ["</data>", ""])


def width(text):
    """Returns the width of a text in an editor, in columns. Chinese characters and emoji are two columns wide."""
    return sum(2 if unicodedata.east_asian_width(c) in "WF" else 1 for c in text)


def aligned(lines):
    """Returns the same lines with aligned columns in each section."""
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
    """Writes a temporary file first and then renames it, so that an interrupted build leaves no incomplete file."""
    unfinished = path.with_suffix(".part")
    unfinished.write_text(text, encoding="utf-8")
    unfinished.replace(path)


def main():
    if sys.argv[1:] in (["--align"], ["--check"]):
        for path in HERE.glob("*.table"):
            text = path.read_text(encoding="utf-8")
            aligned_text = "\n".join(aligned(text.splitlines())) + "\n"
            if aligned_text == text:
                continue
            if sys.argv[1] == "--check":
                sys.exit(f"The columns of {path.name} are not aligned. Run content/tables/build.py --align")
            path.write_text(aligned_text, encoding="utf-8")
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
