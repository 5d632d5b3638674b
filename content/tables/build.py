#!/usr/bin/env python3
"""Writes the data files of the game from the tables in this folder.

build.py FOLDER     writes FOLDER/NAME.xml for every data file
build.py --align    aligns the columns of the tables again after a change
build.py --check    fails if the columns of a table are not aligned

NAME.table becomes NAME.xml; tables.py explains the format of a table. series.py computes the files whose rows follow
from the tables, such as all grades of a card.
"""
import pathlib
import sys
import unicodedata
from xml.sax.saxutils import quoteattr

import series
from tables import HERE, cells, sections, write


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
    out = pathlib.Path(sys.argv[1])
    out.mkdir(parents=True, exist_ok=True)
    files = {path.stem: sections(path.stem) for path in HERE.glob("*.table")} | series.files()
    for name, parts in files.items():
        write(out / f"{name}.xml", document(parts))


if __name__ == "__main__":
    main()
