/*
 * Builds random names from the lists in the "nickname" resource and handles the answer to the
 * request for a new character. The lists are read once in initialize, so randomName needs that
 * call first. onCreated either reports success through the owner, shows a message, or gives up the
 * connection.
 */
#include "game/modules/createCharacter/CreateCharacterModel.h"

#include <random>

#include "engine/core/RandomGenerator.h"
#include "engine/io/Xml.h"
#include "game/base/Module.h"
#include "game/controls/Create.h"
#include "game/manager/ResourceManager.h"
#include "game/modules/createCharacter/AutoSizeAlert.h"
#include "game/net/SocketConnection.h"
#include "game/net/cmd/LoginCmd.h"

namespace game::createCharacter {

namespace {

// Returns the names in this element, which are separated by "|".
std::vector<std::string> namesIn(const XmlElement& list) {
    std::vector<std::string> names;
    const std::string content = list.content();
    const std::string blanks = " \t\r\n";
    std::size_t start = content.find_first_not_of(blanks);
    // For an element with only blanks, the search returns npos, and adding 1 wraps it to 0. So the
    // loop does not run and the list stays empty.
    const std::size_t end = content.find_last_not_of(blanks) + 1;
    while (start < end) {
        // The last name has no bar after it, so its end is limited to `end`. For "Ann|Bo", the
        // bars are at 3 and then at 6, and start becomes 4 and then 7, which ends the loop.
        const std::size_t bar = std::min(content.find('|', start), end);
        names.push_back(content.substr(start, bar - start));
        start = bar + 1;
    }
    return names;
}

std::string randomOf(const std::vector<std::string>& names) {
    std::mt19937& random = engine::randomGenerator();
    // The check for an empty list also prevents a division by zero in the remainder.
    return names.empty() ? "" : names[random() % names.size()];
}

}  // namespace

void CreateCharacterModel::initialize() {
    addService(
        "createCharacter", LoginCmd::CREATE_CHARACTER, &CreateCharacterModel::onCreated,
        {.result = ResultAt::TopLevel, .dropsRepeats = true, .unansweredNotice = UnansweredNotice::None});
    const XmlElement names = ResourceManager::instance().getXml("nickname").root();
    familyNames = namesIn(names.first("FirstName"));
    givenNames[FEMALE] = namesIn(names.first("FemaleName"));
    givenNames[MALE] = namesIn(names.first("MaleName"));
}

std::string CreateCharacterModel::randomName(int sex) const {
    // Any number other than MALE counts as FEMALE, including the index -1, so the array is never
    // read outside its bounds.
    return randomOf(familyNames) + randomOf(givenNames[sex == MALE ? MALE : FEMALE]);
}

void CreateCharacterModel::onCreated(const Reply& reply) {
    SocketConnection& connection = SocketConnection::instance();
    // After a lost connection, ServerLogin asks the player whether to connect again, so no message is needed
    // here.
    if (!connection.isConnected())
        return;
    // Stores the new state and returns the old one. A first request without an answer gives false
    // and then true, which shows a message. A second in a row gives true and true, which
    // disconnects. An answer in between sets the state back to false.
    const bool wasPreviousUnanswered = std::exchange(wasLastUnanswered, reply.value.isNone());
    if (reply.accepted())
        owner()->dispatch("CreateCharacterSuccess");
    else if (wasLastUnanswered && wasPreviousUnanswered)
        connection.disconnect();
    else if (reply.result().msg.empty())
        AutoSizeAlert::show(text(wasLastUnanswered ? "login_wangluoyichang" : "login_yichangdenglu"));
    else
        AutoSizeAlert::show(reply.result().msg);
}

}  // namespace game::createCharacter
