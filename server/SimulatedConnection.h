#pragma once

#include <vector>

#include "server/FaultInjector.h"
#include "server/Protocol.h"

namespace server {

// The line between client and server: it delays what travels, keeps its order, and disturbs it
// when a fault is ordered.
class SimulatedConnection {
  public:
    explicit SimulatedConnection(double latency) : latency_(latency) {}

    FaultInjector& faults() { return faults_; }

    void send(Command command, double now);

    // Commands that reach the server by now. One that is held back lets later ones pass.
    std::vector<Command> takeCommands(double now);

    // Hands an answered command's batch over, as whole or as broken as was ordered.
    void respond(const Command& command, Batch batch, double now);

    // Hands over what the server says by itself.
    void push(Batch batch, double now);

    // Batches that reach the client by now.
    std::vector<Batch> takeBatches(double now);

    // Until then nothing reaches the client.
    void stallUntil(double until) { stalledUntil_ = until; }

    // Everything under way is lost.
    void dropInFlight();

  private:
    template <class T>
    struct InFlight {
        double dueAt;
        T payload;
    };

    void enqueueBatch(double dueAt, Batch batch) { batches_.push_back({dueAt, std::move(batch)}); }
    void enqueueChipsSeparately(Batch batch, bool chipsFirst, double now);

    double latency_;
    FaultInjector faults_;
    std::vector<InFlight<Command>> commands_;
    std::vector<InFlight<Batch>> batches_;
    double stalledUntil_ = 0;
};

}  // namespace server
