"""Writes the C++ header with the names of all cards and items.

names.py FILE     writes FILE, unless it is already up to date

The names stand in the column "constant" of card.table and item.table.
"""
import pathlib
import sys

from build import write
from series import all_cards, items

HEADER = """\
// The ids of all cards and items. content/tables/names.py writes this file from card.table and item.table.
#pragma once

namespace game {{

/// A card that can be upgraded has an id for each grade. These are the ids of the first grade.
struct Card {{
    enum Id : int {{
{cards}
    }};
}};

/// Returns the id of a card at a higher grade.
constexpr Card::Id atGrade(Card::Id card, int grade) {{
    return static_cast<Card::Id>(card + grade - 1);
}}

struct Item {{
    enum Id : int {{
{items}
    }};
}};

}}  // namespace game
"""


def constants(rows, id_column, name_column):
    return "\n".join(f"        {row['constant']} = {row[id_column]},  ///< {row[name_column]}" for row in rows)


def main():
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    text = HEADER.format(
        cards=constants(all_cards(), "id", "name"), items=constants(items(), "item_id", "item_name")
    )
    path = pathlib.Path(sys.argv[1])
    if not path.exists() or path.read_text(encoding="utf-8") != text:
        path.parent.mkdir(parents=True, exist_ok=True)
        write(path, text)


if __name__ == "__main__":
    main()
