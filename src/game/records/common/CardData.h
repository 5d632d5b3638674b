// A card in one of its grades, as the table of cards describes it.
#pragma once

#include "game/records/common/SkillData.h"

namespace game {

/// A skill that the card learns when it reaches a higher grade.
struct NextSkillData : engine::Record {
    /// The grade.
    int need_level = 0;
    engine::Ref<SkillData> next_skill;
    RECORD(NextSkillData, (engine::Record), (need_level, next_skill))
};

struct CardData : engine::Record {
    int id = 0;
    /// The name of its pictures and animations.
    std::string res;
    std::string name;
    /// The quality, from 1 to 6.
    int lv = 0;
    /// The army of a unit, or the career that a player needs for a spell: the id of a CareerData. "9" for a
    /// material card.
    std::string career;
    /// The family of the card: the id of a SubCareerData.
    std::string sub_career;
    /// The rounds that the card waits in the hand before it can be played.
    int round = 0;
    int hp = 0;
    int damage = 0;
    std::string damage_type;
    std::string desc;
    /// The same number for all grades of a card. A deck can hold only a few cards with the same number.
    int set_type = 0;
    /// 1 for a plain soldier or a spell. CardItemData::isHero() explains the other values.
    int hero_type = 0;
    /// From 1 to 10.
    int grade = 0;
    /// Not used.
    std::vector<std::string> provenance;
    /// The ways in which the player can get the card, as texts.
    std::vector<std::string> source;
    /// Whether the card is a spell. The first of its `skills` then describes the spell itself.
    bool isSkill = false;
    std::vector<engine::Ref<SkillData>> skills;
    std::vector<engine::Ref<NextSkillData>> skills_next;
    RECORD(CardData, (engine::Record),
           (id, res, name, lv, career, sub_career, round, hp, damage, damage_type, desc, set_type, hero_type,
            grade, provenance, source, isSkill, skills, skills_next))

    /// Takes all data of the card from `from`, if it is not null. Fields of a derived record don't change.
    void copy(const CardData* from) {
        if (from)
            CardData::operator=(*from);
    }
};

}  // namespace game
