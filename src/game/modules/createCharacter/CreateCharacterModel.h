// Suggests random names for a character, and asks the server to create it.
#pragma once

#include "game/base/Model.h"

namespace game::createCharacter {

/// The numbers that the server uses for the sexes. The two buttons of the screen have the same indexes.
enum Sex { FEMALE = 0, MALE = 1 };

class CreateCharacterModel : public Model {
public:
    void initialize() override;

    /// Returns a family name with a given name that fits the sex.
    std::string randomName(int sex = MALE) const;

private:
    void onCreated(const Reply& reply);

    /// True if the last request got no answer. If the next request gets none either, the connection is
    /// closed.
    bool wasLastUnanswered = false;
    std::vector<std::string> familyNames;
    std::vector<std::string> givenNames[2];
};

}  // namespace game::createCharacter
