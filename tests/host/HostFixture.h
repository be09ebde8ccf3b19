#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <set>
#include <string>
#include <vector>

#include "engine/Engine.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/service/CommandSender.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/ServerLink.h"
#include "host/session/SessionManager.h"

namespace host {

using Kind = server::Message::Kind;

// Simulated server that answers each command at the next poll, except those in `unanswered`.
class ScriptedServer : public ServerLink {
  public:
    void send(server::Command command) override {
        sent.push_back(command.name);
        lastCommand = command;
        if (unanswered.contains(command.name)) return;
        if (command.name == "login") isDisconnected = false;
        pendingBatches_.push_back(isDisconnected ? notLoggedInErrorTo(command) : responseTo(command));
    }

    std::vector<server::Batch> poll() override { return std::exchange(pendingBatches_, {}); }

    void push(server::Batch batch) { pendingBatches_.push_back(std::move(batch)); }

    static server::Batch responseTo(const server::Command& command) {
        server::Batch batch{command.zone, {}};
        const Json fields = {{"uid", "7"}, {"chips", "900"}};
        batch.messages.push_back({Kind::PlayerRecord, "", {{"userId", 7}, {"chips", 900}}, command.request});
        batch.messages.push_back({Kind::Response, "UpdateUserInfoVariableMessage", fields, command.request});
        batch.messages.push_back({Kind::Response, command.name, Json::object(), command.request});
        const Json result = {{"command", command.name}, {"success", true}, {"code", 0}, {"message", ""}};
        batch.messages.push_back({Kind::CommandResult, "", result, command.request});
        return batch;
    }

    static server::Batch notLoggedInErrorTo(const server::Command& command) {
        const Json result = {{"command", command.name},
                             {"success", false},
                             {"code", static_cast<int>(server::ErrorCode::NotLoggedIn)},
                             {"message", "not logged in"}};
        return {command.zone, {{Kind::CommandResult, "", result, command.request}}};
    }

    std::vector<std::string> sent;
    std::set<std::string> unanswered;  // commands that get no response
    bool isDisconnected = false;       // refuses all commands until the next log-in
    server::Command lastCommand;

  private:
    std::vector<server::Batch> pendingBatches_;
};

// Creates an engine without rendering, a host and the simulated server. `recorded` lists the recorded events
// and responses in order.
class HostFixture : public testing::Test {
  protected:
    // With an empty `storeFile`, settings stay in memory. `roots` are the folders in which files are found.
    explicit HostFixture(const std::string& storeFile = "", const std::vector<std::string>& roots = {}) {
        engine::EngineOptions options;
        options.headless = true;
        options.hasRenderer = false;
        options.storeFile = storeFile;
        options.searchRoots = roots;
        engine = std::make_unique<engine::Engine>(options);
        startHost();
    }

    ~HostFixture() override {
        engine->director().endScenes();  // scenes use the host until they are destroyed
        engine->director().setTickStartHandler(nullptr);
        listeners.clear();
    }

    void startHost() {
        auto link = std::make_unique<ScriptedServer>();
        server = link.get();
        HostOptions options;
        options.now = [this] { return startTime + engine->director().time(); };
        host = std::make_unique<HostContext>(options, std::move(link));
        engine->director().setTickStartHandler([this](double dt) { host->update(dt); });
    }

    void runSeconds(double time) { engine->step(static_cast<int>(time * 60 + 0.5)); }

    template <class Event>
    void recordEvent(const std::string& name) {
        listeners.push_back(
            host->events().on<Event>([this, name](const Event&) { recorded.push_back(name); }));
    }

    void recordResults() {
        using Result = GameServiceErrorOrSuccessResponseMessage;
        listeners.push_back(host->events().on<Result>([this](const Result& result) {
            recorded.push_back(result.command + (result.succeeded ? " done" : " failed"));
        }));
    }

    void recordResponse(const std::string& name) {
        GameServiceClientManager::sharedInstance()
            .responseHandlerForName(server::SLOTS_ZONE)
            ->registerResponseHandler(
                name, [this](const std::string& response, const Json&) { recorded.push_back(response); });
    }

    double startTime = 1'750'000'000;  // seconds since 1970: a day in June
    std::vector<std::string> recorded;
    std::unique_ptr<engine::Engine> engine;
    std::unique_ptr<HostContext> host;
    ScriptedServer* server = nullptr;
    std::vector<engine::Subscription> listeners;
};

}  // namespace host
