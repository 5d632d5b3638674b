/*
 * Packs typed arguments for voice chat into arrays, in a fixed order, and passes them to the
 * extension under a function name. Until sdkInitialize() has opened the extension, the other two
 * calls return -2.
 */
#include "game/platform/LirraPlatform.h"

namespace game {

using namespace engine;

LirraPlatform& LirraPlatform::getInstance() {
    static const Ref<LirraPlatform> platform = make<LirraPlatform>();
    return *platform;
}

int LirraPlatform::sdkInitialize(const std::string& appkey) {
    return initialize(Value::array({appkey}));
}

int LirraPlatform::sdkLogin(const std::string& username) {
    return call("Login", Value::array({username}));
}

int LirraPlatform::sdkExtraFunction(int number1, const std::string& string1, int number2,
                                    const std::string& string2) {
    return call("Extra", Value::array({number1, string1, number2, string2}));
}

}  // namespace game
