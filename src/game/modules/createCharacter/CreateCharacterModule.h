// The screen on which a new player chooses a sex and a name.
#pragma once

#include "game/manager/LoadingModule.h"

namespace game::createCharacter {

/// Raises "CreateCharacterSuccess" when the server has created the character, and "CreateCharacterShown" when
/// the screen has appeared.
class CreateCharacterModule : public LoadingModule {
public:
    static constexpr const char* NAME = "createCharacter";
    CreateCharacterModule() : LoadingModule(NAME) {}

    void initialize() override;

protected:
    void onReady() override;
};

}  // namespace game::createCharacter
