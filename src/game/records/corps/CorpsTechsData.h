// What a guild has at a level, or the name of one of its techs.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CorpsTechsData : engine::Record {
    int id = 0;
    int level = 0;
    /// Groups of numbers: in most the value at this level, and at the next
    std::vector<std::vector<std::string>> quartermaster;
    std::vector<std::vector<std::string>> emblem;
    std::vector<std::vector<std::string>> attack;
    std::vector<std::vector<std::string>> defense;
    std::vector<std::vector<std::string>> silver;
    std::vector<std::vector<std::string>> experience;
    std::vector<std::vector<std::string>> guild;
    std::vector<std::vector<std::string>> welfare;
    std::string name;
    std::string desc;
    std::string assets;
    RECORD(CorpsTechsData, (engine::Record),
           (id, level, quartermaster, emblem, attack, defense, silver, experience, guild, welfare, name, desc,
            assets))
};

}  // namespace game
