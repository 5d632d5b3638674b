// The list of all features. A new one adds its two lines here.
#include "localserver/Server.h"

namespace localserver {

void battle(Server& server);
void cards(Server& server);
void city(Server& server);
void signIn(Server& server);

void addFeatures(Server& server) {
    battle(server);
    cards(server);
    city(server);
    signIn(server);
}

}  // namespace localserver
