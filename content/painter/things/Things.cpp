#include "content/painter/things/Things.h"

#include <stdexcept>

namespace painter {

// To add a file of things such as Food.cpp, write the function addFood(Things&) there, and add it here.
void addArms(Things&);
void addBuildings(Things&);
void addEmblems(Things&);
void addFish(Things&);
void addFood(Things&);
void addHonours(Things&);
void addLamps(Things&);
void addLandscape(Things&);
void addMagic(Things&);
void addRiches(Things&);
void addSpells(Things&);
void addSymbols(Things&);
void addTools(Things&);
void addToys(Things&);
void addWritings(Things&);

static Things gatherThings() {
    Things all;
    for (const auto add :
         {addArms, addBuildings, addEmblems, addFish, addFood, addHonours, addLamps, addLandscape, addMagic,
          addRiches, addSpells, addSymbols, addTools, addToys, addWritings}) {
        Things things;
        add(things);
        for (const auto& thing : things)
            if (!all.insert(thing).second)
                throw std::runtime_error("two things are called " + std::string(thing.first));
    }
    return all;
}

Thing findThing(std::string_view name) {
    static const Things THINGS = gatherThings();
    // Many emoji end with a sign that asks for a picture instead of a letter.
    constexpr std::string_view AS_PICTURE = "\uFE0F";
    if (name.ends_with(AS_PICTURE))
        name.remove_suffix(AS_PICTURE.size());
    const auto found = THINGS.find(name);
    return found == THINGS.end() ? nullptr : found->second;
}

}  // namespace painter
