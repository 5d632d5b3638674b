// A model that keeps a copy of a list on the server, and changes the copy with each reply. This is only
// correct if all replies come, and in the order of their requests. If the reply to a change is missing or
// comes in the wrong order, the model requests the whole list again.
//
//     void BagModel::onSell(const Reply& reply) {
//         if (checkReplyOrder(reply) && reply.acceptedOrShowRefusal())
//             take(reply.request["tid"].toInt());
//     }
#pragma once

#include "game/base/Model.h"

namespace game {

class MirrorModel : public Model {
public:
    using Model::request;
    /// Sends a request. Does nothing if an earlier request with the same name still waits for its reply; but
    /// requests for the list are always sent.
    void request(std::string_view name, Value data) override;
    /// Requests the whole list.
    void refresh() { request(listService); }

protected:
    explicit MirrorModel(std::string listService) : listService(std::move(listService)) {}

    /// Call this once at the beginning of every function that handles a reply. Returns whether the reply may
    /// change the copy. Returns false if the reply is missing or comes in the wrong order. Then also requests
    /// the whole list again, unless the list itself could not be loaded.
    bool checkReplyOrder(const Reply& reply);
    /// Call this when the server has changed the list without telling the client how. The whole list is then
    /// requested after the next reply.
    void reloadAfterNextReply() { mustReload = true; }

private:
    struct SentRequest {
        std::string service;
        Value data;
    };

    const std::string listService;
    std::vector<SentRequest> openRequests;
    SentRequest lastRequest;
    bool mustReload = false;
};

}  // namespace game
