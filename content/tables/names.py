"""Writes the C++ headers with the names of all cards, items and skills.

names.py FOLDER     writes those headers in FOLDER that are not up to date

The names stand in the column "constant" of card.table, item.table and skill.table.
"""
import pathlib
import sys

from series import all_cards, items
from tables import table, write

CARDS_AND_ITEMS = """\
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

SKILLS = """\
// The ids of all skills. content/tables/names.py writes this file from skill.table.
#pragma once

namespace game {{

struct Skill {{
    enum Id : int {{
{skills}
    }};
}};

}}  // namespace game
"""


def constants(rows, id_column, name_column):
    return "\n".join(f"        {row['constant']} = {row[id_column]},  ///< {row[name_column]}" for row in rows)


def main():
    if len(sys.argv) != 2:
        sys.exit(__doc__)
    folder = pathlib.Path(sys.argv[1])
    folder.mkdir(parents=True, exist_ok=True)
    cards, all_items = constants(all_cards(), "id", "name"), constants(items(), "item_id", "item_name")
    for name, text in {
        "CardsAndItems.h": CARDS_AND_ITEMS.format(cards=cards, items=all_items),
        "Skills.h": SKILLS.format(skills=constants(table("skill"), "id", "desc")),
    }.items():
        path = folder / name
        if not path.exists() or path.read_text(encoding="utf-8") != text:
            write(path, text)


if __name__ == "__main__":
    main()
