#include "Recipes.h"

#include "Letters.h"

namespace painter {

const Recipes& allRecipes() {
    static const Recipes RECIPES = [] {
        Recipes recipes{{"letters", paintLetters}};
        addControls(recipes);
        addCards(recipes);
        addIcons(recipes);
        addPlaces(recipes);
        addEffects(recipes);
        addActors(recipes);
        return recipes;
    }();
    return RECIPES;
}

}  // namespace painter
