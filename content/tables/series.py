"""The rows that follow from other rows: the grades of a card, the strengthening steps of a helmet, ..."""
from build import HERE, sections, table

HERO_TYPES = {"soldier": 0, "wall": 0, "elite": 0, "hero": 100, "awake-elite": 500, "awake-hero": 1000}


def hero_type(row):
    if row["kind"] in ("soldier", "wall"):
        return 1
    return HERO_TYPES[row["kind"]] + min(int(row["lv"]), 5)


def grown(value, grade):
    return round(int(value) * (1 + 0.1 * (grade - 1)))


def learned(row, grade):
    """The skills a card has at a grade: those it was born with and those it learned on the way."""
    later = [entry.split("|") for entry in row.get("next", "").split(",") if entry]
    return [skill for skill in row.get("skills", "").split(",") if skill] + [
        skill for need, skill in later if int(need) <= grade
    ]


def grades():
    """Every card in every grade, as (row of its table, grade, card id)."""
    for row in table("cards"):
        for grade in range(1, int(row["grades"]) + 1):
            yield row, grade, int(row["id"]) + grade - 1


def cards():
    for row, grade, cid in grades():
        yield {
            "id": cid, "res": row["res"], "figure": row["figure"], "name": row["name"], "lv": row["lv"],
            "career": row["career"], "sub_career": row["family"], "round": row["round"],
            "hp": grown(row["hp"], grade), "damage": grown(row["damage"], grade), "damage_type": row["damage_type"],
            "desc": row["desc"], "set_type": row["family"], "hero_type": hero_type(row), "grade": grade,
            "source": row["source"], "skills": ",".join(learned(row, grade)), "skills_next": row.get("next", ""),
        }


def items():
    figures = {row["id"]: row for row in table("cards")}
    for row in table("items"):
        if "equip_type" in row:
            row.update(item_type=0, max_lv=60, sell_price=20 * 3 ** (int(row["quality"]) - 1))
        if "combine_card_id" in row:
            card = figures[row["combine_card_id"]]
            row.update(item_name=card["name"] + "碎片", figure=card["figure"], quality=card["lv"], item_type=1,
                       sell_price=10, desc=f"集齐{row['combine_card_num']}片可合成{card['name']}。")
        row.setdefault("item_img", row["item_id"])
        yield row


def files():
    """Every data file by name, as (path, rows) pairs."""
    return {
        "card": [("card", cards())],
        "item": [("equip", items())],
    }
