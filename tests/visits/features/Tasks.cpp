#include "localserver/player/Deeds.h"
#include "visits/Visit.h"

namespace {

using localserver::Deed;

const Visiting tasks({.feature = "task",
                      .prepare = [](localserver::Player& player) { player.did(Deed::WonStage, 162001); },
                      .tour =
                          [](Visitor& visitor) {
                              visitor.tap("btnTaskReward");
                              visitor.look("reward");
                          }});

}  // namespace
