#pragma once

#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsResponseHandler.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "tests/host/HostFixture.h"

namespace slots {

class StubApp : public AppContext {
  public:
    void run() override {}
};

// A running application without a scene, with a simulated server.
class GameFixture : public host::HostFixture {
  protected:
    explicit GameFixture(const std::vector<std::string>& roots = {})
        : HostFixture("", roots), application(std::make_unique<StubApp>()) {
        responses.registerPlayHandlers();
    }
    ~GameFixture() override { application.reset(); }

    // Passes a response to the game, as the host does.
    void respond(const std::string& name, const Json& table) {
        ::host::GameServiceClientManager::sharedInstance()
            .responseHandlerForName(::server::SLOTS_ZONE)
            ->deliver(name, table);
    }

    // Returns the list of all messages of this type that are posted from now on.
    template <class M>
    std::vector<M>& recordMessages() {
        auto messages = std::make_shared<std::vector<M>>();
        subscriptions.push_back(
            app().notificationCenter.on<M>([messages](const M& m) { messages->push_back(m); }));
        messageLists.push_back(messages);
        return *messages;
    }

    std::unique_ptr<AppContext> application;
    SlotsResponseHandler responses;
    Subscriptions subscriptions;
    std::vector<std::shared_ptr<void>> messageLists;
};

}  // namespace slots
