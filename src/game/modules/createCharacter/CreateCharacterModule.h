// A new player chooses a sex and a name.
#pragma once

#include "game/manager/LoadingModule.h"

namespace game::createCharacter {

/// Raises "CreateCharacterSuccess" when the server has made the character.
class CreateCharacterModule : public LoadingModule {
public:
    static constexpr const char* NAME = "createCharacter";
    CreateCharacterModule() : LoadingModule(NAME) {}

    void initialize() override;

protected:
    void onReady() override;
};

}  // namespace game::createCharacter
