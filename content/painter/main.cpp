#include "Atlas.h"
#include "Png.h"
#include "Recipes.h"
#include "Workshop.h"

#include <algorithm>
#include <fstream>
#include <iostream>
#include <sstream>

using namespace painter;
namespace fs = std::filesystem;

namespace {

// Everything in a folder, in a fixed order.
std::vector<fs::path> filesBelow(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const auto& entry : fs::recursive_directory_iterator(folder))
        if (entry.is_regular_file())
            files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    return files;
}

std::string contentOf(const fs::path& file) {
    std::ostringstream content;
    content << std::ifstream(file, std::ios::binary).rdbuf();
    return content.str();
}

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

struct AtlasFiles {
    fs::path picture, description;
};

AtlasFiles filesOf(const Section& section) {
    if (section.kind == Section::EMBEDDED)
        return {"assets/embed/" + section.name + ".png", "assets/embed/" + section.name + ".xml"};
    std::string folder = section.kind == Section::PRELOADED ? "preload/" : "dyload/";
    return {"assets/atlasATF/" + folder + section.name + ".atf",
            "assets/atlasXML/" + folder + section.name + ".xml"};
}

void makeAtlasFiles(const Section& section, const Workshop& workshop) {
    std::vector<NamedCanvas> pictures;
    for (const Picture& picture : section.pictures)
        pictures.push_back({picture.name, paint(picture)});
    AtlasFiles files = filesOf(section);
    Atlas atlas = makeAtlas(pictures, files.picture.filename());
    workshop.write(files.picture, encodePng(atlas.canvas));
    workshop.write(files.description, atlas.description);
}

double area(const std::vector<Picture>& pictures) {
    double sum = 0;
    for (const Picture& picture : pictures)
        sum += double(picture.width) * picture.height;
    return sum;
}

void orderSection(const Section& section, const std::string& painterItself, Workshop& workshop) {
    if (section.kind != Section::LOOSE) {
        workshop.order(filesOf(section).picture, painterItself + section.source, area(section.pictures),
                       [&] { makeAtlasFiles(section, workshop); });
        return;
    }
    for (const Picture& picture : section.pictures)
        workshop.order(
            section.name + "/" + picture.name, painterItself + section.source, area({picture}),
            [&] { workshop.write(fs::path(section.name) / picture.name, encodePng(paint(picture))); });
}

}  // namespace

// paint CONTENT-FOLDER APPLICATION-FOLDER
int main(int count, char** words) {
    if (count != 3) {
        std::cerr << "usage: paint CONTENT-FOLDER APPLICATION-FOLDER\n";
        return 2;
    }
    try {
        fs::path content = words[1];
        std::string painterItself;
        for (const fs::path& file : filesBelow(content / "painter"))
            painterItself += contentOf(file);

        std::vector<Section> sections;
        for (const fs::path& file : filesBelow(content / "catalogue")) {
            std::ifstream lines(file);
            std::vector<Section> more = readCatalogue(lines, file);
            std::move(more.begin(), more.end(), std::back_inserter(sections));
        }
        Workshop workshop(words[2]);
        for (const Section& section : sections)
            orderSection(section, painterItself, workshop);
        if (std::size_t made = workshop.work())
            std::cout << "painted " << made << " sets of pictures\n";
    } catch (const std::exception& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
}
