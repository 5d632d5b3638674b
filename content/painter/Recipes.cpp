#include "content/painter/Recipes.h"

#include "content/painter/Letters.h"

namespace painter {

const Recipes& allRecipes() {
    static const Recipes RECIPES = [] {
        Recipes recipes{{"letters", paintLetters}};
        for (auto addFamily : {addButtons, addPanels, addIcons, addTreasures, addSheets, addCity, addViews,
                               addCards, addEffects, addActors})
            addFamily(recipes);
        return recipes;
    }();
    return RECIPES;
}

}  // namespace painter
