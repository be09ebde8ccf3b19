#include "host/packs/SlotsResourcePackManager.h"
#include "host/scenes/SlotsSmallHallInScriptScene.h"
#include "tests/host/HostFixture.h"

namespace host {
namespace {

using testing::ElementsAre;

class Download : public HostFixture {
  protected:
    Download() : packs(host->slotsPacks()) {
        auto hall = engine::create<SlotsSmallHallInScriptScene>();
        hall->setDownloadSuccessHandler(
            [this](const std::string& name) { heard.push_back(name + " ready"); });
        hall->setDownloadErrorHandler(
            [this](const std::string& name, const std::string&) { heard.push_back(name + " failed"); });
        hall->setDownloadProgressHandler([this](const std::string&, int percent) {
            EXPECT_GE(percent, lastPercent);
            lastPercent = percent % 100;
        });
        engine->director().replaceScene(hall);
        seconds(0.1);
        for (const char* name : {"one", "two"}) packs.removeResourcePack(name);
    }

    static engine::Ref<ResourcePack> pack(const std::string& name) {
        auto result = ResourcePack::create();
        result->setName(name);
        result->setVersion("1.0.0");
        return result;
    }

    void fetch(const std::string& name) {
        packs.addResourcePack(pack(name));
        packs.start();
    }

    SlotsResourcePackManager& packs;
    int lastPercent = 0;
};

TEST_F(Download, PacksComeOneAfterAnotherAndOnlyOnce) {
    fetch("one");
    fetch("two");
    seconds(0.1);
    fetch("one");
    fetch("two");
    EXPECT_TRUE(packs.isResourcePackDownloading(pack("one")));
    EXPECT_TRUE(packs.isResourcePackInDownloadList(pack("two")));
    EXPECT_FALSE(packs.isSkinDownload("one", "1.0.0"));
    seconds(20);
    EXPECT_THAT(heard, ElementsAre("one ready", "two ready"));
    EXPECT_TRUE(packs.isSkinDownload("one", "1.0.0"));
    EXPECT_FALSE(packs.isSkinDownload("one", "1.0.1"));
}

TEST_F(Download, StoppedPackFailsAndGoesOnWhenFetchedAgainThenCanBeDeleted) {
    fetch("one");
    seconds(1);
    packs.stopDownloadingResourcePack("one");
    seconds(10);
    EXPECT_THAT(heard, ElementsAre("one failed"));
    fetch("one");  // its percents still only climb
    seconds(10);
    EXPECT_THAT(heard, ElementsAre("one failed", "one ready"));
    packs.removeResourcePack("one");
    EXPECT_FALSE(packs.isSkinDownload("one", "1.0.0"));
}

TEST_F(Download, FailsWithTheLineAndTheNextOneGoesOn) {
    fetch("one");
    fetch("two");
    seconds(1);
    server->push({server::SLOTS_ZONE, {{Kind::Response, "ConnectionLostMessage", Json::object(), 0}}});
    lastPercent = 0;
    seconds(10);
    EXPECT_THAT(heard, ElementsAre("one failed", "two ready"));
}

}  // namespace
}  // namespace host
