#include "server/SimulatedConnection.h"

#include <algorithm>

namespace server {

namespace {

using Kind = Fault::Kind;

constexpr double NEXT_POLL_SECONDS = 1e-6;  // delivers with the next poll

bool isChipsMessage(const Message& message) {
    return message.kind == Message::Kind::PlayerRecord || message.name == PLAYER_CHIPS;
}

template <class T>
std::vector<T> takeDue(std::vector<T>& from, double now) {
    auto due = std::stable_partition(from.begin(), from.end(), [&](const T& t) { return t.dueAt > now; });
    std::vector<T> taken(std::make_move_iterator(due), std::make_move_iterator(from.end()));
    from.erase(due, from.end());
    std::stable_sort(taken.begin(), taken.end(), [](const T& a, const T& b) { return a.dueAt < b.dueAt; });
    return taken;
}

}  // namespace

void SimulatedConnection::send(Command command, double now) {
    double dueAt = now + latency_;
    if (auto late = faults_.take(command.name, {Kind::Late})) dueAt += late->seconds;
    commands_.push_back({dueAt, std::move(command)});
}

std::vector<Command> SimulatedConnection::takeCommands(double now) {
    std::vector<Command> commands;
    if (commands_.empty()) return commands;
    for (auto& item : takeDue(commands_, now)) commands.push_back(std::move(item.payload));
    return commands;
}

void SimulatedConnection::respond(const Command& command, Batch batch, double now) {
    auto fault = faults_.take(command.name, {Kind::Lost, Kind::Repeated, Kind::ChipsFirst, Kind::ChipsLast});
    if (!fault) return enqueueBatch(now, std::move(batch));
    switch (fault->kind) {
        case Kind::Lost:
            return;
        case Kind::Repeated: {
            Batch again{batch.zone, {}};
            for (const Message& message : batch.messages)
                if (message.kind == Message::Kind::Response && !isChipsMessage(message))
                    again.messages.push_back(message);
            enqueueBatch(now, std::move(batch));
            return enqueueBatch(now + NEXT_POLL_SECONDS, std::move(again));
        }
        default:
            return enqueueChipsSeparately(std::move(batch), fault->kind == Kind::ChipsFirst, now);
    }
}

void SimulatedConnection::enqueueChipsSeparately(Batch batch, bool chipsFirst, double now) {
    Batch chips{batch.zone, {}}, rest{batch.zone, {}};
    for (Message& message : batch.messages)
        (isChipsMessage(message) ? chips : rest).messages.push_back(std::move(message));
    enqueueBatch(now, std::move(chipsFirst ? chips : rest));
    enqueueBatch(now + NEXT_POLL_SECONDS, std::move(chipsFirst ? rest : chips));
}

void SimulatedConnection::push(Batch batch, double now) {
    double dueAt = now;
    std::erase_if(batch.messages, [&](const Message& message) {
        return !message.name.empty() && faults_.take(message.name, {Kind::Lost}).has_value();
    });
    for (const Message& message : batch.messages)
        if (auto late = faults_.take(message.name, {Kind::Late})) dueAt = now + late->seconds;
    if (!batch.messages.empty()) enqueueBatch(dueAt, std::move(batch));
}

std::vector<Batch> SimulatedConnection::takeBatches(double now) {
    std::vector<Batch> batches;
    if (batches_.empty() || now < stalledUntil_) return batches;
    for (auto& item : takeDue(batches_, now)) batches.push_back(std::move(item.payload));
    return batches;
}

void SimulatedConnection::dropInFlight() {
    stalledUntil_ = 0;
    commands_.clear();
    batches_.clear();
}

}  // namespace server
