#pragma once

#include <vector>

#include "server/FaultInjector.h"
#include "server/Protocol.h"

namespace server {

// The line between client and server: it delays what travels, keeps its order, and disturbs it
// when a fault is ordered.
class Line {
  public:
    explicit Line(double latency) : latency_(latency) {}

    Faults& faults() { return faults_; }

    void send(Command command, double now);

    // Commands that reach the server by now. One that is held back lets later ones pass.
    std::vector<Command> arrived(double now);

    // Hands an answered command's batch over, as whole or as broken as was ordered.
    void answer(const Command& command, Batch batch, double now);

    // Hands over what the server says by itself.
    void push(Batch batch, double now);

    // Batches that reach the client by now.
    std::vector<Batch> delivered(double now);

    // Until then nothing reaches the client.
    void keepSilent(double until) { silentUntil_ = until; }

    // Everything under way is lost.
    void cut();

  private:
    template <class T>
    struct Travelling {
        double at;
        T load;
    };

    void deliver(double at, Batch batch) { batches_.push_back({at, std::move(batch)}); }
    void splitChips(Batch batch, bool chipsFirst, double now);

    double latency_;
    Faults faults_;
    std::vector<Travelling<Command>> commands_;
    std::vector<Travelling<Batch>> batches_;
    double silentUntil_ = 0;
};

}  // namespace server
