// Draws names and asks the server for the character.
#pragma once

#include "game/base/Model.h"

namespace game::createCharacter {

/// As the server counts them; also the places of the two choices.
enum Sex { FEMALE = 0, MALE = 1 };

class CreateCharacterModel : public Model {
public:
    void initialize() override;

    /// A family name and a given name.
    std::string randomName(int sex = MALE) const;

private:
    void onCreated(const Reply& reply);

    /// The last request stayed without an answer: after a second one the line is taken for dead.
    bool isUnanswered = false;
    std::vector<std::string> familyNames;
    std::vector<std::string> givenNames[2];
};

}  // namespace game::createCharacter
