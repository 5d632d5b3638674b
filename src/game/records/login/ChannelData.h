// One game server of the server list.
#pragma once

#include <limits>

#include "engine/core/Record.h"

namespace game {

struct ChannelData : engine::Record {
    int id = 0;
    std::string name;
    std::string host;
    int port = 0;
    /// Of the login on the same host; 0 when the list does not tell.
    int hostPort = 80;
    bool isNew = false;
    /// Host and path of the resource packs.
    std::string assetsUrl;
    /// In megabytes.
    double assetsSise = std::numeric_limits<double>::quiet_NaN();
    // What this server offers.
    int isPay = 0;
    int isMultiuser = 0;
    int isVip = 0;
    int isDisplayCard = 0;
    int isweibo = 0;
    int isGooglePlayPay = 0;
    int isTishen = 0;
    int isKefu = 0;
    int isIM = 0;
    RECORD(ChannelData, (engine::Record),
           (id, name, host, port, hostPort, isNew, assetsUrl, assetsSise, isPay, isMultiuser, isVip,
            isDisplayCard, isweibo, isGooglePlayPay, isTishen, isKefu, isIM))
};

}  // namespace game
