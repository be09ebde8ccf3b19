#include "server/GameServer.h"

namespace server {

class GameServer::Impl {
  public:
    Account account;
};

GameServer::GameServer(Options) : impl_(std::make_unique<Impl>()) {}
GameServer::~GameServer() = default;

void GameServer::send(Command) {}
std::vector<Batch> GameServer::poll() {
    return {};
}
void GameServer::order(Fault) {}
void GameServer::clearFaults() {}
void GameServer::forceNext(std::string) {}
const Account& GameServer::account() const {
    return impl_->account;
}

const std::vector<GameServer::StorePack>& GameServer::storePacks() {
    static const std::vector<StorePack> packs = {
        {100000, 0, "$1.99"}, {300000, 0, "$4.99"}, {800000, 0, "$9.99"}, {2000000, 0, "$19.99"},
        {0, 50, "$1.99"},     {0, 150, "$4.99"},    {0, 400, "$9.99"},    {0, 1000, "$19.99"},
    };
    return packs;
}

const std::vector<Chips>& GameServer::dailyWheelPrizes() {
    static const std::vector<Chips> prizes = {2000, 5000, 3000, 10000, 2500, 20000, 4000, 50000};
    return prizes;
}

}  // namespace server
