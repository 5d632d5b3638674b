#include <pugixml.hpp>

#include <algorithm>
#include <fstream>
#include <iostream>
#include <sstream>

#include "content/painter/Atlas.h"
#include "content/painter/Letters.h"
#include "content/painter/Png.h"
#include "content/painter/Recipes.h"
#include "content/painter/recipes/Stances.h"
#include "content/workshop/Files.h"
#include "content/workshop/Workshop.h"

using namespace painter;
using workshop::Workshop;
namespace fs = std::filesystem;

namespace {

using Files = std::vector<workshop::File>;

Canvas paint(const Picture& picture) {
    Canvas canvas(picture.width, picture.height);
    try {
        const auto recipe = allRecipes().find(picture.recipe);
        if (recipe == allRecipes().end())
            throw std::runtime_error("no recipe " + picture.recipe);
        recipe->second(canvas, picture.arguments);
        if (const std::string word = picture.arguments.unusedWord(); !word.empty())
            throw std::runtime_error("the recipe " + picture.recipe + " has no use for " + word);
    } catch (const std::exception& error) {
        throw std::runtime_error(picture.place + ": " + picture.name + ": " + error.what());
    }
    return canvas;
}

// Adds the font description that the game needs beside a picture of letters. All descriptions lie in the same
// folder, wherever the picture is.
void addFontDescription(const Picture& picture, Files& files) {
    if (picture.recipe == "letters")
        files.push_back(
            {"assets/embed/" + fs::path(picture.name).stem().string() + ".fnt", describeLetters(picture)});
}

Files makeAtlasFiles(const Section& section) {
    Files files;
    std::vector<NamedCanvas> pictures;
    // Pictures that differ only in their names are painted once.
    std::map<std::string, Canvas> paintedCanvases;
    for (const Picture& picture : section.pictures) {
        const std::string recipeText =
            picture.catalogueLine.substr(picture.catalogueLine.find(picture.name) + picture.name.size());
        auto same = paintedCanvases.find(recipeText);
        if (same == paintedCanvases.end())
            same = paintedCanvases.emplace(recipeText, paint(picture)).first;
        pictures.push_back({picture.name, same->second});
        addFontDescription(picture, files);
    }
    Atlas atlas = makeAtlas(pictures, fs::path(section.atlasFile).filename());
    files.push_back({section.atlasFile, encodePng(atlas.canvas)});
    files.push_back({section.descriptionFile, atlas.description});
    return files;
}

Files makePictureFile(const std::string& folder, const Picture& picture) {
    Files files{{fs::path(folder) / picture.name, encodePng(paint(picture))}};
    addFontDescription(picture, files);
    return files;
}

double areaOf(const Picture& picture) {
    return double(picture.width) * picture.height;
}

using RecipeHashes = std::map<std::string, std::string>;

// Returns a hash of the source code that paints each recipe. A family's .cpp file counts only for its own
// recipes if it has no header, so a change to one family does not repaint the others. All other code, except
// Recipes.cpp, counts for every recipe.
RecipeHashes hashRecipes(const fs::path& painter) {
    std::string commonCode;
    std::map<std::string, std::string> familyCode;
    for (const fs::path& file : workshop::filesBelow(painter)) {
        const bool isFamily =
            file.parent_path().filename() == "recipes" && allFamilies().contains(file.stem());
        if (isFamily && !fs::exists(fs::path(file).replace_extension(".h")))
            familyCode[file.stem()] = workshop::contentOf(file);
        else if (file.filename() != "Recipes.cpp")
            commonCode += workshop::contentOf(file);
    }
    RecipeHashes hashes;
    for (const auto& [name, family] : allFamilies()) {
        const std::string hash = std::to_string(std::hash<std::string>()(commonCode + familyCode[name]));
        for (const auto& [recipe, function] : family)
            hashes[recipe] = hash;
    }
    return hashes;
}

void orderSection(const Section& section, RecipeHashes& hashes, Workshop& workshop) {
    std::string lines;
    double effort = 0;
    for (const Picture& picture : section.pictures) {
        const std::string line = hashes[picture.recipe] + picture.catalogueLine + '\n';
        lines += line;
        effort += areaOf(picture);
        if (section.atlasFile.empty())
            workshop.addOrder(section.folder + "/" + picture.name, picture.place, line, areaOf(picture),
                              [&] { return makePictureFile(section.folder, picture); });
    }
    if (!section.atlasFile.empty())
        workshop.addOrder(section.atlasFile, section.place, lines, effort,
                          [&] { return makeAtlasFiles(section); });
}

// Returns the rows of a data table: all elements that have attributes, in the order of the file. A row with a
// figure gets one more column, `motion`, which says how the figure strikes.
std::vector<Row> readTable(const fs::path& file) {
    pugi::xml_document document;
    if (!document.load_file(file.c_str()))
        throw std::runtime_error("no table " + file.string());
    std::vector<Row> rows;
    for (const pugi::xpath_node& found : document.select_nodes("//*[@*]")) {
        Row cells;
        for (const pugi::xml_attribute& cell : found.node().attributes())
            cells[cell.name()] = cell.value();
        if (cells.contains("figure"))
            cells["motion"] = strikeOf(cells["figure"]).motion;
        rows.push_back(std::move(cells));
    }
    return rows;
}

}  // namespace

// The program "paint". It paints the pictures of the catalogue that have changed, and those that are missing.
//
//     paint CONTENT-FOLDER APPLICATION-FOLDER
int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: paint CONTENT-FOLDER APPLICATION-FOLDER\n";
        return 2;
    }
    try {
        fs::path content = arguments[1];
        RecipeHashes hashes = hashRecipes(content / "painter");

        TableReader tables = [&](const std::string& name) {
            return readTable(fs::path(arguments[2]) / "assets/dataXML" / (name + ".xml"));
        };
        std::vector<Section> sections;
        for (const fs::path& file : workshop::filesBelow(content / "catalogue")) {
            std::ifstream lines(file);
            std::vector<Section> fileSections = readCatalogue(lines, file, tables);
            std::move(fileSections.begin(), fileSections.end(), std::back_inserter(sections));
        }
        Workshop workshop(arguments[2], "pictures");
        for (const Section& section : sections)
            orderSection(section, hashes, workshop);
        if (std::size_t made = workshop.carryOutOrders())
            std::cout << "painted " << made << " sets of pictures\n";
        // The game loads every file in these folders, so remove those that do not belong there.
        for (const char* folder : {"assets/atlasATF/preload", "assets/atlasXML/preload"})
            workshop.removeUnorderedFiles(folder);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
