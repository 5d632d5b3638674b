/*
 * Merges the visits that RegisteredVisit constants add with a plain one for each available module
 * that has none, and sorts them by name. The list is built once, at the first call of allVisits(),
 * so a visit that is added later does not appear in it.
 */
#include "visits/Visit.h"

#include "game/manager/ModuleManager.h"
#include "game/modules/Modules.h"

namespace {

// The map is created at its first use, because constants in other source files may register before
// the globals of this one exist.
std::map<std::string, Visit>& byName() {
    static std::map<std::string, Visit> visits;
    return visits;
}

std::vector<Visit> collect() {
    game::makeModulesAvailable();
    for (const std::string& name : game::ModuleManager::availableModules())
        byName().emplace(name, Visit{name});
    // These screens belong to the start of the game. The player can't open them from the city.
    for (const char* name : {"login", "createCharacter", "downloadRes"})
        byName().erase(name);
    std::vector<Visit> visits;
    for (const auto& [name, visit] : byName())
        visits.push_back(visit);
    return visits;
}

}  // namespace

RegisteredVisit::RegisteredVisit(Visit visit) {
    const std::string name = visit.feature;
    if (!byName().emplace(name, std::move(visit)).second)
        throw std::logic_error("there are two visits for " + name);
}

const std::vector<Visit>& allVisits() {
    static const std::vector<Visit> visits = collect();
    return visits;
}
