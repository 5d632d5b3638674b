"""Reads the tables in this folder.

At least two spaces separate two cells, "-" is an empty cell, and a line that begins with "#" is a comment. "[path]"
begins a section: each of its rows becomes an XML element with this path below the root. The next line holds the names
of the attributes.

A word in capitals that stands alone in a cell, or between ",", "|" and "-", is the name of a card, an item or a
skill from the column "constant": MA_CHAO becomes the card's id, and MA_CHAO@5 the id of its fifth grade. An unknown
name is an error.
"""
import functools
import pathlib
import re
import sys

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


def write(path, text):
    """Writes a temporary file first and then renames it, so that an interrupted build leaves no incomplete file."""
    unfinished = path.with_suffix(".part")
    unfinished.write_text(text, encoding="utf-8")
    unfinished.replace(path)
