// After the last test: the pictures that the game asked for in vain, for whoever paints them.
#include <gtest/gtest.h>

#include <iostream>

#include "game/manager/AssetManager.h"

namespace {

struct MissingTextures : testing::Environment {
    void TearDown() override {
        for (const std::string& name : game::AssetManager::missingTextures())
            std::cout << "missing texture  " << name << '\n';
    }
};

const testing::Environment* const missingTextures = testing::AddGlobalTestEnvironment(new MissingTextures);

}  // namespace
