#include <pugixml.hpp>

#include <algorithm>
#include <fstream>
#include <iostream>
#include <sstream>

#include "content/painter/Atlas.h"
#include "content/painter/Letters.h"
#include "content/painter/Png.h"
#include "content/painter/Recipes.h"
#include "content/workshop/Files.h"
#include "content/workshop/Workshop.h"

using namespace painter;
using workshop::Workshop;
namespace fs = std::filesystem;

namespace {

using Files = std::vector<workshop::File>;

Canvas paint(const Picture& picture) {
    auto recipe = allRecipes().find(picture.recipe);
    if (recipe == allRecipes().end())
        throw std::runtime_error(picture.name + ": no recipe " + picture.recipe);
    Canvas canvas(picture.width, picture.height);
    try {
        recipe->second(canvas, picture.arguments);
    } catch (const std::exception& error) {
        throw std::runtime_error(picture.name + ": " + error.what());
    }
    return canvas;
}

// Adds the font description that the game needs beside a picture of letters. All descriptions lie in the same
// folder, wherever the picture is.
void describe(const Picture& picture, Files& files) {
    if (picture.recipe == "letters")
        files.push_back(
            {"assets/embed/" + fs::path(picture.name).stem().string() + ".fnt", describeLetters(picture)});
}

Files makeAtlasFiles(const Section& section) {
    Files files;
    std::vector<NamedCanvas> pictures;
    // Pictures that differ only in their names are painted once.
    std::map<std::string, Canvas> painted;
    for (const Picture& picture : section.pictures) {
        const std::string line =
            picture.source.substr(picture.source.find(picture.name) + picture.name.size());
        auto same = painted.find(line);
        if (same == painted.end())
            same = painted.emplace(line, paint(picture)).first;
        pictures.push_back({picture.name, same->second});
        describe(picture, files);
    }
    Atlas atlas = makeAtlas(pictures, fs::path(section.picture).filename());
    files.push_back({section.picture, encodePng(atlas.canvas)});
    files.push_back({section.description, atlas.description});
    return files;
}

Files makePictureFile(const std::string& folder, const Picture& picture) {
    Files files{{fs::path(folder) / picture.name, encodePng(paint(picture))}};
    describe(picture, files);
    return files;
}

double area(const Picture& picture) {
    return double(picture.width) * picture.height;
}

using Marks = std::map<std::string, std::string>;

// Returns a hash of the source code that paints each recipe. A family's .cpp file counts only for its own
// recipes if it has no header, so a change to one family does not repaint the others. All other code counts
// for every recipe.
Marks marksOfRecipes(const fs::path& painter) {
    std::string common;
    std::map<std::string, std::string> own;
    for (const fs::path& file : workshop::filesBelow(painter)) {
        if (allFamilies().contains(file.stem()) && !fs::exists(fs::path(file).replace_extension(".h")))
            own[file.stem()] = workshop::contentOf(file);
        else if (file.filename() != "Recipes.cpp")
            common += workshop::contentOf(file);
    }
    Marks marks;
    for (const auto& [name, family] : allFamilies()) {
        const std::string mark = std::to_string(std::hash<std::string>()(common + own[name]));
        for (const auto& [recipe, function] : family)
            marks[recipe] = mark;
    }
    return marks;
}

void orderSection(const Section& section, Marks& marks, Workshop& workshop) {
    std::string lines;
    double effort = 0;
    for (const Picture& picture : section.pictures) {
        const std::string line = marks[picture.recipe] + picture.source + '\n';
        lines += line;
        effort += area(picture);
        if (section.picture.empty())
            workshop.order(section.folder + "/" + picture.name, line, area(picture),
                           [&] { return makePictureFile(section.folder, picture); });
    }
    if (!section.picture.empty())
        workshop.order(section.picture, lines, effort, [&] { return makeAtlasFiles(section); });
}

// Returns the rows of a data table: all elements that have attributes, in the order of the file.
std::vector<Row> readTable(const fs::path& file) {
    pugi::xml_document document;
    if (!document.load_file(file.c_str()))
        throw std::runtime_error("no table " + file.string());
    std::vector<Row> rows;
    for (const pugi::xpath_node& found : document.select_nodes("//*[@*]")) {
        Row row;
        for (const pugi::xml_attribute& cell : found.node().attributes())
            row[cell.name()] = cell.value();
        rows.push_back(std::move(row));
    }
    return rows;
}

}  // namespace

// The program "paint". It paints all pictures of the catalogue that have changed.
//
//     paint CONTENT-FOLDER APPLICATION-FOLDER
int main(int count, char** words) {
    if (count != 3) {
        std::cerr << "usage: paint CONTENT-FOLDER APPLICATION-FOLDER\n";
        return 2;
    }
    try {
        fs::path content = words[1];
        Marks marks = marksOfRecipes(content / "painter");

        Tables tables = [&](const std::string& name) {
            return readTable(fs::path(words[2]) / "assets/dataXML" / (name + ".xml"));
        };
        std::vector<Section> sections;
        for (const fs::path& file : workshop::filesBelow(content / "catalogue")) {
            std::ifstream lines(file);
            std::vector<Section> more = readCatalogue(lines, file, tables);
            std::move(more.begin(), more.end(), std::back_inserter(sections));
        }
        Workshop workshop(words[2], "pictures");
        for (const Section& section : sections)
            orderSection(section, marks, workshop);
        if (std::size_t made = workshop.work())
            std::cout << "painted " << made << " sets of pictures\n";
        // The game loads every file in these folders, so remove those that do not belong there.
        for (const char* preloaded : {"assets/atlasATF/preload", "assets/atlasXML/preload"})
            workshop.clearStrays(preloaded);
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
