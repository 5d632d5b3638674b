// The functions that paint the pictures: one function for each recipe that the catalogue can use.
#pragma once

#include "content/painter/Catalogue.h"

namespace painter {

/// Paints one picture. The arguments are the words that follow the recipe's name in the catalogue.
using Recipe = void (*)(Canvas&, const Arguments&);
/// The functions by the names of their recipes.
using Recipes = std::map<std::string, Recipe>;

/// The recipes by the names of their families. A family is a file of recipes for similar pictures.
using Families = std::map<std::string, Recipes>;

/// Returns all families. To add a family such as "Icons", write the function addIcons(Recipes&) in
/// recipes/Icons.cpp, and add a line to Recipes.cpp.
const Families& allFamilies();
/// Returns the recipes of all families together.
const Recipes& allRecipes();

/// Returns a picture that this recipe paints, for use in another one.
inline Canvas pictureOf(const std::string& recipe, int width, int height,
                        const std::vector<std::string>& words = {}) {
    Canvas picture(width, height);
    allRecipes().at(recipe)(picture, Arguments(words));
    return picture;
}

}  // namespace painter
