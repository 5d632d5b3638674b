// How each kind of picture is painted: a function for each recipe that the catalogue names.
#pragma once

#include "content/painter/Catalogue.h"

namespace painter {

using Recipe = void (*)(Canvas&, const Arguments&);
using Recipes = std::map<std::string, Recipe>;

using Families = std::map<std::string, Recipes>;

/// A family such as "Icons" is the function addIcons(Recipes&) in recipes/Icons.cpp, and a line in Recipes.cpp.
const Families& allFamilies();
const Recipes& allRecipes();

}  // namespace painter
