// A card in one of its grades, as the card table describes it.
#pragma once

#include "game/records/common/SkillData.h"

namespace game {

/// A skill that the card learns at a later grade.
struct NextSkillData : engine::Record {
    int need_level = 0;
    engine::Ref<SkillData> next_skill;
    RECORD(NextSkillData, (engine::Record), (need_level, next_skill))
};

struct CardData : engine::Record {
    int id = 0;
    /// Names its pictures and clips
    std::string res;
    std::string name;
    /// Its quality, 1 to 6
    int lv = 0;
    /// The army, or for spells what the player must be; see CareerData
    std::string career;
    /// See SubCareerData
    std::string sub_career;
    /// Rounds that it waits in the hand
    int round = 0;
    int hp = 0;
    int damage = 0;
    std::string damage_type;
    std::string desc;
    /// All grades of one card share it; a deck holds few of a set
    int set_type = 0;
    /// 1 is a plain soldier
    int hero_type = 0;
    /// 1 to 10
    int grade = 0;
    std::vector<std::string> provenance;
    /// Where to get it, in words
    std::vector<std::string> source;
    /// A spell, whose first skill is the card itself
    bool isSkill = false;
    std::vector<engine::Ref<SkillData>> skills;
    std::vector<engine::Ref<NextSkillData>> skills_next;
    RECORD(CardData, (engine::Record),
           (id, res, name, lv, career, sub_career, round, hp, damage, damage_type, desc, set_type, hero_type,
            grade, provenance, source, isSkill, skills, skills_next))

    /// Makes this the card that `from` is. What a derived record knows besides stays.
    void copy(const CardData* from) {
        if (from)
            CardData::operator=(*from);
    }
};

}  // namespace game
