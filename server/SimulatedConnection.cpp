#include "server/SimulatedConnection.h"

#include <algorithm>

namespace server {

namespace {

using Kind = Fault::Kind;

constexpr double NEXT_FRAME = 1e-6;  // any later moment: the next poll delivers it

bool isChips(const Message& message) {
    return message.kind == Message::Kind::PlayerRecord || message.name == PLAYER_CHIPS;
}

template <class T>
std::vector<T> takeDue(std::vector<T>& from, double now) {
    auto due = std::stable_partition(from.begin(), from.end(), [&](const T& t) { return t.at > now; });
    std::vector<T> taken(std::make_move_iterator(due), std::make_move_iterator(from.end()));
    from.erase(due, from.end());
    std::stable_sort(taken.begin(), taken.end(), [](const T& a, const T& b) { return a.at < b.at; });
    return taken;
}

}  // namespace

void Line::send(Command command, double now) {
    double at = now + latency_;
    if (faults_.take(command.name, {Kind::Early})) at = now;
    if (auto late = faults_.take(command.name, {Kind::Late})) at += late->seconds;
    commands_.push_back({at, std::move(command)});
}

std::vector<Command> Line::arrived(double now) {
    std::vector<Command> commands;
    if (commands_.empty()) return commands;
    for (auto& travelling : takeDue(commands_, now)) commands.push_back(std::move(travelling.load));
    return commands;
}

void Line::answer(const Command& command, Batch batch, double now) {
    auto fault = faults_.take(
        command.name, {Kind::Lost, Kind::Repeated, Kind::ChipsFirst, Kind::ChipsLast, Kind::ResultFirst});
    if (!fault) return deliver(now, std::move(batch));
    switch (fault->kind) {
        case Kind::Lost:
            return;
        case Kind::Repeated: {
            Batch again{batch.zone, {}};
            for (const Message& message : batch.messages)
                if (message.kind == Message::Kind::Response && !isChips(message))
                    again.messages.push_back(message);
            deliver(now, std::move(batch));
            return deliver(now + NEXT_FRAME, std::move(again));
        }
        case Kind::ResultFirst:
            std::rotate(batch.messages.begin(), batch.messages.end() - 1, batch.messages.end());
            return deliver(now, std::move(batch));
        default:
            return splitChips(std::move(batch), fault->kind == Kind::ChipsFirst, now);
    }
}

void Line::splitChips(Batch batch, bool chipsFirst, double now) {
    Batch chips{batch.zone, {}}, rest{batch.zone, {}};
    for (Message& message : batch.messages)
        (isChips(message) ? chips : rest).messages.push_back(std::move(message));
    deliver(now, std::move(chipsFirst ? chips : rest));
    deliver(now + NEXT_FRAME, std::move(chipsFirst ? rest : chips));
}

void Line::push(Batch batch, double now) {
    double at = now;
    std::erase_if(batch.messages, [&](const Message& message) {
        return !message.name.empty() && faults_.take(message.name, {Kind::Lost}).has_value();
    });
    for (const Message& message : batch.messages)
        if (auto late = faults_.take(message.name, {Kind::Late})) at = now + late->seconds;
    if (!batch.messages.empty()) deliver(at, std::move(batch));
}

std::vector<Batch> Line::delivered(double now) {
    std::vector<Batch> batches;
    if (batches_.empty() || now < silentUntil_) return batches;
    for (auto& travelling : takeDue(batches_, now)) batches.push_back(std::move(travelling.load));
    return batches;
}

void Line::cut() {
    silentUntil_ = 0;
    commands_.clear();
    batches_.clear();
}

}  // namespace server
