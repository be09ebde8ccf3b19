#include "server/ResponseCache.h"

namespace server {

namespace {

// More mutations than a player causes while the client still resends the first one.
constexpr std::size_t MAX_RESPONSES = 200;

}  // namespace

void ResponseCache::store(std::uint64_t request, const Batch& response) {
    responses_[request] = response;
    if (responses_.size() > MAX_RESPONSES) responses_.erase(responses_.begin());
}

const Batch* ResponseCache::find(std::uint64_t request, const Account& account) {
    const auto found = responses_.find(request);
    if (found == responses_.end()) return nullptr;
    for (Message& message : found->second.messages) {
        if (message.kind == Message::Kind::PlayerRecord) message.fields = account.playerRecord();
        if (message.name == PLAYER_CHIPS) message.fields = account.playerChipsFields();
    }
    return &found->second;
}

}  // namespace server
