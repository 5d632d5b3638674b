// The settings of the player on this device.
#pragma once

#include "engine/core/Record.h"

namespace game {

struct SettingData : engine::Record {
    /// Draws the squares of the board in a battle.
    bool isShowBattleGrid = false;
    /// Shows the animation for every card pack. Otherwise the game skips it when the player opens another
    /// pack right after the first.
    bool isShowTearEffect = false;
    /// Refuses invitations from strangers. Only the server stores this setting.
    bool isShowInviteEffect = false;
    /// Music and sound effects: 1 for on, 0 for off.
    int isMusic = 0;
    int isEffect = 0;
    /// When the player chooses a card for decomposing, he chooses all its copies, and not only one.
    bool isBatch = false;
    /// Not 0 when the player has connected an account of a micro-blog.
    int isBindingMicroBlog = 0;
    int isBindingMicroBlogTencent = 0;
    /// Shows the city's button for the assistant's web page.
    bool isAssistant = false;
    /// Shows the life of the generals at the top of the battle screen, and not beside the generals.
    bool isShowBlood = false;
    /// Shakes the screen after a hard hit on a general, except in battles against the world boss.
    bool isShake = false;
    /// The three criteria by which lists of cards are sorted. sortCard1 to sortCard3 are the positions of the
    /// criteria in the lists of the sort window, and sortCardStr1 to sortCardStr3 their texts.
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
