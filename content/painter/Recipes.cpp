/*
 * Collects the painting functions into one table by family and one flat table by recipe name. The
 * flat table is built from the first, and both are made once, when first asked for.
 */
#include "content/painter/Recipes.h"

#include <stdexcept>

#include "content/painter/Letters.h"

// Declares the function and calls it at once, so no header has to name it. The family's name
// becomes both the key and the end of the function's name: Icons fills families["Icons"] through
// addIcons.
#define FAMILY(name)          \
    void add##name(Recipes&); \
    add##name(families[#name])

namespace painter {

static Families gatherFamilies() {
    Families families{{"Letters", {{"letters", paintLetters}}}};
    FAMILY(Adventures);
    FAMILY(Arenas);
    FAMILY(BattleFrame);
    FAMILY(Blows);
    FAMILY(Buttons);
    FAMILY(Cards);
    FAMILY(City);
    FAMILY(Decks);
    FAMILY(Desert);
    FAMILY(Effects);
    FAMILY(Fair);
    FAMILY(Fields);
    FAMILY(Fighters);
    FAMILY(Flames);
    FAMILY(Gateways);
    FAMILY(Guide);
    FAMILY(Guild);
    FAMILY(Heavens);
    FAMILY(Icons);
    FAMILY(Kitchen);
    FAMILY(Map);
    FAMILY(Mine);
    FAMILY(Orchard);
    FAMILY(Ordeals);
    FAMILY(Panels);
    FAMILY(Reveals);
    FAMILY(Sheets);
    FAMILY(Shop);
    FAMILY(Smithy);
    FAMILY(Standing);
    FAMILY(Strikes);
    FAMILY(Treasures);
    FAMILY(Vaults);
    FAMILY(Views);
    FAMILY(Water);
    FAMILY(Workrooms);
    return families;
}

const Families& allFamilies() {
    static const Families FAMILIES = gatherFamilies();
    return FAMILIES;
}

const Recipes& allRecipes() {
    static const Recipes RECIPES = [] {
        Recipes recipes;
        // Names must be unique across families, because the flat table has no place for the
        // family.
        for (const auto& [name, family] : allFamilies())
            for (const auto& recipe : family)
                if (!recipes.insert(recipe).second)
                    throw std::runtime_error("two recipes are called " + recipe.first);
        return recipes;
    }();
    return RECIPES;
}

}  // namespace painter
