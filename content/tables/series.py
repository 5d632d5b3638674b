"""Computes the data files whose rows follow from the tables, such as all grades of a card."""

import re

from tables import ids, sections, table

HERO_TYPES = {"elite": 0, "hero": 100, "awake-elite": 500, "awake-hero": 1000}
LEVELS = range(1, 61)


def hero_type(row):
    return HERO_TYPES[row["kind"]] + min(int(row["lv"]), 5) if row["kind"] in HERO_TYPES else 1


def strength_at_grade(value, grade):
    return round(int(value) * (1 + 0.1 * (grade - 1)))


def skills_at_grade(row, grade):
    """Returns the skills that a card has at a grade: those of its first grade, and those that it has learned since."""
    first_skills = [skill for skill in row.get("skills", "").split(",") if skill]
    return first_skills + [skill for needed_grade, skill in later_skills(row) if needed_grade <= grade]


def later_skills(row):
    """Returns the skills that a card learns later, as (grade, skill), sorted by grade."""
    entries = [entry.split("|") for entry in row.get("next", "").split(",") if entry]
    return sorted((int(needed_grade), skill) for needed_grade, skill in entries)


def awakened_card(row):
    """Returns the awakened card of a hero or elite. It has the first skill that the normal card learns later."""
    first, *later = later_skills(row)
    return row | {
        "id": 10001 + 10 * (int(row["family"]) % 100),
        "name": "怒·" + row["name"],
        "constant": "AWAKENED_" + row["constant"],
        "kind": "awake-" + row["kind"],
        "hp": round(int(row["hp"]) * 1.68),
        "damage": round(int(row["damage"]) * 1.7),
        "skills": ",".join([*row.get("skills", "").split(","), first[1]]),
        "next": ",".join("5|" + skill for _, skill in later),
        "desc": f"怒火烧尽了顾虑，谁也拦不住此刻的{row['name']}。",
        "source": "激怒",
    }


# The new skill of a demonized card, by its kind of damage: the first skill of the list that the hero does not know.
DEMON_SKILLS = {"1": ["PEERLESS", "LIFE_DRAIN"], "2": ["ARROW_STORM", "LIFE_DRAIN"], "3": ["DARK_PLOT", "LIFE_DRAIN"]}


def demonized_card(row):
    """Returns the demonized card of a hero. It is even stronger than the awakened card."""
    known = skills_at_grade(row, int(row["grades"]))
    demon_skills = [ids()[skill] for skill in DEMON_SKILLS[row["damage_type"]]]
    return row | {
        "id": 15501 + 5 * (int(row["family"]) % 100),
        "grades": 5,
        "name": "魔·" + row["name"],
        "constant": "DEMON_" + row["constant"],
        "lv": min(int(row["lv"]) + 1, 6),
        "kind": "awake-hero",
        "hp": round(int(row["hp"]) * 2.65),
        "damage": round(int(row["damage"]) * 2.65),
        "skills": ",".join([*known, next(skill for skill in demon_skills if skill not in known)]),
        "next": "",
        "desc": f"{row['name']}饮下魔血，得到了力量，再也找不回从前的自己。",
        "source": "魔化",
    }


def all_cards():
    """Returns all cards: those of the table, and the awakened and demonized cards that the table does not contain.
    Only heroes of quality 4 and higher can be demonized."""
    rows = table("card")
    known = {(row["family"], row["source"]) for row in rows}
    for row in rows:
        yield row
    for row in rows:
        stronger_cards = [awakened_card(row)] if row["kind"] in ("elite", "hero") else []
        if row["kind"] == "hero" and int(row["lv"]) > 3:
            stronger_cards.append(demonized_card(row))
        for card in stronger_cards:
            if (card["family"], card["source"]) not in known:
                yield card


def heroes_by_family():
    return {row["family"]: row for row in table("card") if row["kind"] == "hero"}


def demonizing_prices():
    """Returns what a player needs to demonize each card: two other cards, materials, silver and honour."""
    heroes = heroes_by_family()
    for row in all_cards():
        if row["source"] == "魔化":
            hero = heroes[row["family"]]
            yield {
                "id": int(hero["id"]) + int(hero["grades"]) - 1,
                "become": int(row["id"]) + int(row["grades"]) - 1,
                "item1": ids()["DEMON_BLOOD"], "item1_num": 8,
                "item2": ids()["DEMON_BONE"], "item2_num": 8,
                "card1_lv": 4, "card1_num": 1, "card_sub": row["family"],
                "sliver": 90000, "honor": 15000,
            }  # fmt: skip


def cards_by_grade():
    """Returns every card in every grade, as (row of the table, grade, card id)."""
    for row in all_cards():
        for grade in range(1, int(row["grades"]) + 1):
            yield row, grade, int(row["id"]) + grade - 1


def places_to_find():
    """Returns where players win a card or an item: in a chapter of the campaign, in dungeons, or both."""
    places = {}
    for row in table("npcInfo"):
        for thing in (row["drop"], row.get("item")):
            places.setdefault(thing, [f"冒险第{'一二三四五六七八九十'[int(row['map_id']) - 160001]}章"])
    for thing in {thing for row in table("copy") for thing in re.findall(r"(\d+)\|[ic]", row.get("reward", ""))}:
        places.setdefault(thing, []).append("副本")
    return places


def ways_to_get(thing, row, places):
    """Returns all ways to get a card or an item, for its tip. The row's column "source" adds shops and activities."""
    return "|".join(places.get(thing, []) + row.get("source", "").split("|")).strip("|")


def cards():
    unchanged_columns = ("res", "figure", "name", "lv", "career", "round", "damage_type", "desc")
    places = places_to_find()
    for row, grade, cid in cards_by_grade():
        yield {"id": cid, **{key: row[key] for key in unchanged_columns}} | {
            "source": ways_to_get(row["id"], row, places),
            "sub_career": row["family"],
            "set_type": row["family"],
            "hero_type": hero_type(row),
            "grade": grade,
            "hp": strength_at_grade(row["hp"], grade),
            "damage": strength_at_grade(row["damage"], grade),
            "skills": ",".join(skills_at_grade(row, grade)),
            "skills_next": row.get("next", ""),
        }


def families():
    """Returns the families of cards. Each has the name of its first card; all walls are one family."""
    names = {}
    for row in table("card"):
        names.setdefault(row["family"], ("城墙" if row["kind"] == "wall" else row["name"], row["sound"]))
    return [{"id": family, "name": name, "sound": sound} for family, (name, sound) in names.items()]


def active_skills():
    spells = {row["id"]: row for row in table("active_skill")}
    for row, _, cid in cards_by_grade():
        if row["id"] in spells:
            yield spells[row["id"]] | {"id": cid}


# The experience that a card of experience gives
EXPERIENCE_CARDS = {"BASIC_WAR_BOOK": 100, "MEDIUM_WAR_BOOK": 500, "ADVANCED_WAR_BOOK": 2000, "ART_OF_WAR": 10000}


def upgrade_price(row, grade):
    """Returns the experience that a card of this grade needs for the next one."""
    return 100 * 4 ** (int(row["lv"]) - 1) * grade


def experience_in(row, grade):
    """Returns what a player has paid to upgrade a card from its first grade to this one."""
    return sum(upgrade_price(row, earlier_grade) for earlier_grade in range(1, int(grade)))


def upgrades():
    """Returns the experience that each card gives when it is decomposed, and the experience that its next grade needs.

    A card gives back four fifths of what its upgrades have cost. It must not give back everything: a critical upgrade
    halves the next price, so players could make experience by upgrading and decomposing.
    """
    heroes = heroes_by_family()
    for row, grade, cid in cards_by_grade():
        # A demon is made from a hero of the highest grade. So the player has upgraded the hero, not the demon.
        hero = heroes[row["family"]] if row["source"] == "魔化" else None
        spent = experience_in(hero, hero["grades"]) if hero else experience_in(row, grade)
        last = grade == int(row["grades"])
        yield {
            "cid": cid,
            "add_exp": EXPERIENCE_CARDS.get(row["constant"], (upgrade_price(row, 1) + 8 * spent) // 10),
            "need_exp": 0 if last else upgrade_price(row, grade),
            "next_cid": 0 if last else cid + 1,
        }


def smelting_materials():
    """Returns the cards of the smelting shop, with the materials that the player needs to smelt each card himself. Cards
    that can't be smelted have none."""
    recipes = {row["cid"]: row for row in table("specialMeltingCard")}
    for row, grade, cid in cards_by_grade():
        if grade > 1 or cid > 10000:
            continue
        recipe = recipes.get(str(cid), {})
        materials = {"cid": cid, "qua": row["lv"]}
        for index, (name, gold) in enumerate((("low", 0.1), ("mid", 3), ("high", 15)), 1):
            materials |= {
                f"{name}_id": recipe.get(f"item{index}", ""),
                f"{name}_num": recipe.get(f"itemNum{index}", ""),
                f"{name}_value": gold,
            }
        yield materials


def items():
    cards_by_id = {row["id"]: row for row in table("card")}
    places = places_to_find()
    for row in table("item"):
        row["source"] = ways_to_get(row["item_id"], row, places)
        if "equip_type" in row:
            row |= {"item_type": 0, "max_lv": LEVELS[-1], "sell_price": 20 * 3 ** (int(row["quality"]) - 1)}
        if row.get("equip_type") == "10":
            row |= {"repric1": 10 * int(row["quality"]), "repric2": 35 * int(row["quality"])}
        if "combine_card_id" in row:
            card = cards_by_id[row["combine_card_id"]]
            row |= {"item_name": card["name"] + "碎片", "figure": "shard" + card["figure"], "quality": card["lv"]}
            row |= {"item_type": 1, "sell_price": 10, "desc": f"集齐{row['combine_card_num']}片可合成{card['name']}。"}
        yield {"item_img": row["item_id"]} | row


HIT_POINTS = "1"
# The stats that the pieces of each slot raise: 1 hit points, 2 and 3 critical hits, 4 block, 5 hit, 6 toughness
SLOT_STATS = {1: "2", 2: "1", 3: "4", 4: "2,3", 5: "3", 6: "6", 7: "5", 8: "3", 9: "4", 10: "1,2"}
# The value of a new piece, for each of the six qualities
NEW_PIECE_VALUES = (1, 2, 5, 9, 14, 20)
# The points of a stat for each step of a piece's value. Hit points need larger numbers, because a single hit point is
# worth less than a point of any other stat. Eight points of the other stats are one percent.
HIT_POINTS_PER_STEP, OTHER_POINTS_PER_STEP = 5, 2


def equipment_stats():
    """Returns the stats of each piece of equipment at every level. Better qualities begin higher and grow faster."""
    for row in table("item"):
        if "equip_type" in row:
            rank = int(row["quality"]) - 1
            values = [NEW_PIECE_VALUES[rank] + level * (40 + rank) // 40 for level in (0, *LEVELS)]
            stats = SLOT_STATS[int(row["equip_type"])].split(",")
            points_per_step = [HIT_POINTS_PER_STEP if stat == HIT_POINTS else OTHER_POINTS_PER_STEP for stat in stats]
            yield {
                "item_id": row["item_id"],
                "item_name": row["item_name"],
                "equip_type": row["equip_type"],
                "item_add": ",".join(stats),
                "strength_level": "|".join(
                    ",".join(str(value * points) for points in points_per_step) for value in values
                ),
            }


def strengthening_price(quality, level):
    """Returns the price of one level, in silver. It grows with the square of the level."""
    return max(1, 125 * level * (level - 1) // 16) * 2 ** (quality - 1)


def strengthening_prices():
    for slot in range(1, 11):
        for quality in range(1, 7):
            for level in LEVELS:
                price = strengthening_price(quality, level)
                yield {"item_type": slot, "quality": quality, "level": level, "money": price}


def missions():
    chapters = {row["id"]: row for row in table("worldMap")}
    missions_so_far = {}
    for number, row in enumerate(table("npcInfo")):
        chapter = chapters[row["map_id"]]
        number_in_chapter = missions_so_far[row["map_id"]] = missions_so_far.get(row["map_id"], 0) + 1
        number_of_troops, *heroes = row["army"].split(",")
        troops, heroes = (
            [int(card) + int(row["grade"]) - 1 for card in cards] for cards in (chapter["troops"].split(","), heroes)
        )
        yield number, row, {
            "id": row["id"],
            "name": row["name"],
            "res": chapter["scenes"].split(",")[number_in_chapter in (4, 5, 6)],
            "typeArmy": 1,
            "map_id": row["map_id"],
            "info1": f"<font color='#8C1C10'>{chapter['setStarName']}{number_in_chapter}</font><br>{row['info2']}",
            "info2": row["info2"],
            "info3": f"推荐等级{1 + number * 5 // 7}级",
            "tepylevel_1": 1,
            "tepylevel_2": 0,
            "tepylevel_3": 0,
            # Only the painter reads these three columns. `camp` is the number of the picture: the first mission of a
            # chapter shows picture 2, and the seventh one picture 1.
            "figure": row["figure"],
            "coat": row["coat"],
            "camp": number_in_chapter % 7 + 1,
            # Only the server reads these three columns: the level, hit points and cards of the opponent.
            "level": 1 + number * 5 // 7,
            # The hit points grow faster from the end of the eighth chapter on. These missions are for players
            # who have improved their cards and equipment for weeks.
            "hp": 30 + 7 * number + 9 * max(0, number - 52) ** 2,
            "troops": ",".join(map(str, [troops[i % len(troops)] for i in range(int(number_of_troops))] + heroes)),
        }


def mission_rewards():
    """Returns the rewards of each mission. The experience, the silver and the experience for cards
    grow with the mission and with the number of stars."""
    for number, row, _ in missions():
        reward = {"npc_id": row["id"]}
        for star in (1, 2, 3):
            reward |= {f"lv{star}_card1": row["drop"], f"lv{star}_cardnum1": 1}
            amounts = ("E", 97 + 40 * number), ("S", 50 + 15 * number), ("J", 30 + 20 * number)
            for index, (code, amount) in enumerate(amounts, 1):
                reward |= {f"lv{star}_resource{index}": code, f"lv{star}_resourcenum{index}": amount * (1 + star) // 2}
            if "item" in row:
                reward |= {f"lv{star}_item1": row["item"], f"lv{star}_itemnum1": 1}
        yield reward


def item_names():
    """Returns the names that players read, by the ids of the items."""
    return {row["item_id"]: row["item_name"] for row in items()}


def dungeons():
    """Returns the sections of the table of dungeons, with a text that names the item for the first victory."""
    names = item_names()
    for path, rows in sections("copy"):
        yield path, [
            row | {"firstReward": names[row["firstItem"]] + "×1"} if "firstItem" in row else row for row in rows
        ]


def best_dungeon_rewards():
    """Returns the best rewards of each dungeon, which its room shows: all rewards except the card."""
    for row in table("copy"):
        if "reward" in row:
            rewards = [reward for reward in row["reward"].split(",") if not reward.endswith("|c")]
            yield {"id": row["id"], "rewards": ",".join(rewards)}


def levels():
    for level in LEVELS:
        cards = 8 if level < 15 else 15 if level < 20 else 20
        yield {"id": level, "hp": 60 + 5 * level, "cardLowerNum": cards, "cardUpperNum": cards}


def tower_rewards():
    """Returns the rewards of the tower, with the name of each item."""
    names = item_names()
    for row in table("tower"):
        yield row | {"thirdTxt": names[row["thirdItem"]]}


def floors():
    """Returns the prices for new enemies and for starting again, for each floor of the tower."""
    reset = 0
    for floor in range(1, 51):
        tier = min(floor // 10, 4)
        if floor > 1:
            reset += 20 if floor > 45 else 10 + 2 * tier
        yield {"floor_id": floor, "npc_need_gold": (1, 2, 6, 8, 10)[tier], "reset_floor_gold": reset}


VIP_SENTENCES = {
    "press_num": "每日可摇钱{}次",
    "trade": "每日可委派车队{}次\\n",
    "refresh": "熔炼商店每日前{}次强制刷新免费\\n",
    "arena": "每日可多参加排位竞技{}次\\n",
    "synthetize": "熔炼卡牌的材料减少{}%\\n",
    "tradeFree": "每日可免费刷新车队{}次\\n",
}


def privileges():
    for row in table("vip"):
        yield {key: VIP_SENTENCES.get(key, "{}").format(number) for key, number in row.items()}


def files():
    """Returns the data files of this script by their names, as lists of (path, rows)."""
    return {
        "active_skill": [("skill", active_skills())],
        "sub_career": [("SubCareer", families())],
        "card": [("card", cards())],
        "magicCard": [("magic", demonizing_prices())],
        "cardEvoGropress": [("card", upgrades())],
        "meltingCard": [("MeltingCard", smelting_materials())],
        "item": [("equip", items())],
        "itemStrength": [("item_strength", strengthening_prices())],
        "itemStrengthDesc": [("itemStrengthDesc", equipment_stats())],
        "npcInfo": [("npcInfo", [mission for _, _, mission in missions()])],
        "mapAwardList": [("NpcAward", mission_rewards())],
        "copy": dungeons(),
        "copyReward": [("reward", best_dungeon_rewards())],
        "levelConfig": [("level", levels())],
        "prestigeExp": [
            ("HeroLevelExp", [{"level": i, "exp": 100 + 666000 * (i - 1) ** 2 // 49**2} for i in range(1, 51)])
        ],
        "tower": [("reward", tower_rewards())],
        "resetFloorGold": [("Tower", floors())],
        "vip": [("VipInfo/Intensify", privileges())],
    }
