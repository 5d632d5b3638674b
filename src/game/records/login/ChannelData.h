// One game server in the list of servers.
#pragma once

#include <limits>

#include "engine/core/Record.h"

namespace game {

struct ChannelData : engine::Record {
    int id = 0;
    std::string name;
    std::string host;
    int port = 0;
    /// The port for the login on this host. 0 if the server list contains no such port; the client then uses
    /// 80.
    int hostPort = 80;
    bool isNew = false;
    /// The host and the path of the resource packs.
    std::string assetsUrl;
    /// The size of the resource packs in megabytes; NaN if it is unknown.
    double assetsSise = std::numeric_limits<double>::quiet_NaN();
    // The features that this server offers.
    /// Buying gold.
    int isPay = 0;
    /// Rooms for several players.
    int isMultiuser = 0;
    /// The VIP levels.
    int isVip = 0;
    /// The button of the card manual. The manual then shows every card, even cards that the player doesn't
    /// own.
    int isDisplayCard = 0;
    /// Sharing on micro-blogs.
    int isweibo = 0;
    /// Not used.
    int isGooglePlayPay = 0;
    /// 1 while the app store examines the program; some pictures and pages are then hidden.
    int isTishen = 0;
    /// The customer service.
    int isKefu = 0;
    /// The voice chat.
    int isIM = 0;
    RECORD(ChannelData, (engine::Record),
           (id, name, host, port, hostPort, isNew, assetsUrl, assetsSise, isPay, isMultiuser, isVip,
            isDisplayCard, isweibo, isGooglePlayPay, isTishen, isKefu, isIM))
};

}  // namespace game
