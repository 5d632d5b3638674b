// How each kind of picture is painted: a function for each recipe that the catalogue names.
#pragma once

#include "content/painter/Catalogue.h"

namespace painter {

using Recipe = void (*)(Canvas&, const Arguments&);
using Recipes = std::map<std::string, Recipe>;

/// Each family of pictures lives in a file of its own below recipes/.
void addButtons(Recipes& recipes);
void addPanels(Recipes& recipes);
void addIcons(Recipes& recipes);
void addTreasures(Recipes& recipes);
void addSheets(Recipes& recipes);
void addCity(Recipes& recipes);
void addViews(Recipes& recipes);
void addCards(Recipes& recipes);
void addEffects(Recipes& recipes);
void addActors(Recipes& recipes);

const Recipes& allRecipes();

}  // namespace painter
