// A model that mirrors a list of the server's, and changes its copy reply by reply. That is only sound for
// replies that come once and in their turn; after any other it asks for the whole list again.
//
//     void BagModel::onSell(const Reply& reply) {
//         if (isInTurn(reply) && reply.acceptedOrTold())
//             take(reply.request["tid"].toInt());
//     }
#pragma once

#include "game/base/Model.h"

namespace game {

class MirrorModel : public Model {
public:
    using Model::request;
    /// Dropped while the same service is waiting, unless it asks for the list.
    void request(std::string_view name, Value data) override;
    /// Asks for the whole list.
    void refresh() { request(listService); }

protected:
    explicit MirrorModel(std::string listService) : listService(std::move(listService)) {}

    /// Every handler asks this first, and once. False for a reply that never came, came late or came twice.
    bool isInTurn(const Reply& reply);
    /// The server has changed something that no reply tells: the list is asked for after the next one.
    void doubt() { isDoubtful = true; }

private:
    struct Asked {
        std::string service;
        Value data;
    };

    const std::string listService;
    std::vector<Asked> open;
    Asked last;
    bool isDoubtful = false;
};

}  // namespace game
