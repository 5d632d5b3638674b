#include <gtest/gtest.h>

#include "engine/io/Files.h"
#include "engine/io/Xml.h"

using namespace engine;

// If a key is in two files, the player reads only the text of the file that was loaded first.
TEST(Texts, StandInOneFileAndHaveAValue) {
    const Folder buildFolder("build", Folder::Access::Read);
    std::map<std::string, std::string> fileOf;
    for (const std::string& file : buildFolder.list("assets/language")) {
        const XmlDocument document = XmlDocument::parse(buildFolder.read(file).value(), file);
        for (const XmlElement& text : document.root().all("language")) {
            const std::string key(text.text("key"));
            const auto [first, isNew] = fileOf.emplace(key, file);
            EXPECT_TRUE(isNew) << key << " stands in " << first->second << " and " << file;
            EXPECT_TRUE(text.has("value")) << key;
        }
    }
    EXPECT_GT(fileOf.size(), 1000u);
}
