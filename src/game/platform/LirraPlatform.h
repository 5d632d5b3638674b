// The voice chat service of the phone.
#pragma once

#include "game/platform/NativeExtension.h"

namespace game {

struct LirraPlatformEvent {
    static constexpr const char* STATUS = "status";
};

class LirraPlatform : public ExtensionPlatform {
public:
    static constexpr const char* ID = "com.morvex.lirra";
    /// The operations of sdkExtraFunction().
    enum Extra { STOP_RECORDING = 1, PLAY = 2, JOIN_GROUP = 11, START_RECORDING = 12 };

    static LirraPlatform& getInstance();

    int sdkInitialize(const std::string& appkey);
    int sdkLogin(const std::string& username);
    /// Calls an operation of the voice service. `number1` is a value of Extra. `number2` is the group for
    /// JOIN_GROUP and START_RECORDING, and the number of the recording for PLAY.
    int sdkExtraFunction(int number1 = -1, const std::string& string1 = "", int number2 = 0,
                         const std::string& string2 = "");

    LirraPlatform() : ExtensionPlatform(ID) {}
};

}  // namespace game
