#include "Recipes.h"

namespace painter {

const Recipes& allRecipes() {
    static const Recipes RECIPES = [] {
        Recipes recipes;
        addControls(recipes);
        return recipes;
    }();
    return RECIPES;
}

}  // namespace painter
