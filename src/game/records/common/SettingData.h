// What the player chose on this device.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SettingData : engine::Record {
    bool isShowBattleGrid = false;
    bool isShowTearEffect = false;
    /// Invitations from strangers are refused; the server keeps this one
    bool isShowInviteEffect = false;
    int isMusic = 0;
    int isEffect = 0;
    /// Cards are taken apart many at a time
    bool isBatch = false;
    int isBindingMicroBlog = 0;
    int isBindingMicroBlogTencent = 0;
    bool isAssistant = false;
    bool isShowBlood = false;
    bool isShake = false;
    /// The three keys by which cards are sorted: their place in the list, and their text
    int sortCard1 = 0;
    int sortCard2 = 0;
    int sortCard3 = 0;
    std::string sortCardStr1;
    std::string sortCardStr2;
    std::string sortCardStr3;
    RECORD(SettingData, (engine::Record),
           (isShowBattleGrid, isShowTearEffect, isShowInviteEffect, isMusic, isEffect, isBatch,
            isBindingMicroBlog, isBindingMicroBlogTencent, isAssistant, isShowBlood, isShake, sortCard1,
            sortCard2, sortCard3, sortCardStr1, sortCardStr2, sortCardStr3))
};

}  // namespace game
