#pragma once

#include <vector>

#include "server/FaultInjector.h"
#include "server/Protocol.h"

namespace server {

// Simulates the connection between client and server: delays commands and applies injected faults.
class SimulatedConnection {
  public:
    explicit SimulatedConnection(double latency) : latency_(latency) {}

    FaultInjector& faults() { return faults_; }

    void send(Command command, double now);

    // Returns the commands that have reached the server by now. A delayed command does not block later ones.
    std::vector<Command> takeCommands(double now);

    // Sends the response to a command. An injected fault may lose, repeat or split it.
    void respond(const Command& command, Batch batch, double now);

    // Sends a batch that answers no command.
    void push(Batch batch, double now);

    // Returns the batches that have reached the client by now.
    std::vector<Batch> takeBatches(double now);

    // Holds all batches back until this time.
    void stallUntil(double until) { stalledUntil_ = until; }

    // Drops all commands and batches in flight.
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
