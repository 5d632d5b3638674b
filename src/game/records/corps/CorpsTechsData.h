// What each tech of a guild brings at one level. A second table uses the same record for the name and the
// description of each tech.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct CorpsTechsData : engine::Record {
    int id = 0;
    int level = 0;
    /// What each tech brings. Most of the inner lists contain two numbers: the value at this level and the
    /// value at the next level.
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
    /// The name of the picture with the tech's name.
    std::string assets;
    RECORD(CorpsTechsData, (engine::Record),
           (id, level, quartermaster, emblem, attack, defense, silver, experience, guild, welfare, name, desc,
            assets))
};

}  // namespace game
