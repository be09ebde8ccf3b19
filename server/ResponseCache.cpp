#include "server/ResponseCache.h"

namespace server {

namespace {

// More than a player can ask for before his client gives up.
constexpr std::size_t MOST_KEPT = 200;

}  // namespace

void KeptAnswers::keep(std::uint64_t request, const Batch& answer) {
    answers_[request] = answer;
    if (answers_.size() > MOST_KEPT) answers_.erase(answers_.begin());
}

const Batch* KeptAnswers::find(std::uint64_t request, const Account& account) {
    const auto found = answers_.find(request);
    if (found == answers_.end()) return nullptr;
    for (Message& message : found->second.messages) {
        if (message.kind == Message::Kind::PlayerRecord) message.fields = account.record();
        if (message.name == PLAYER_CHIPS) message.fields = account.roomVariables();
    }
    return &found->second;
}

}  // namespace server
