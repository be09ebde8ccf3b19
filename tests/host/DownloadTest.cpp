#include "host/packs/SlotsResourcePackManager.h"
#include "host/scenes/SlotsSmallHallInScriptScene.h"
#include "tests/host/HostFixture.h"

namespace host {
namespace {

using testing::ElementsAre;

class Download : public HostFixture {
  protected:
    Download() : packs(SlotsResourcePackManager::sharedInstance()) {
        auto hall = engine::create<SlotsSmallHallInScriptScene>();
        hall->setDownloadSuccessHandler(
            [this](const std::string& name) { recorded.push_back(name + " ready"); });
        hall->setDownloadErrorHandler(
            [this](const std::string& name, const std::string&) { recorded.push_back(name + " failed"); });
        hall->setDownloadProgressHandler([this](const std::string&, int percent) {
            EXPECT_GE(percent, lastPercent);
            lastPercent = percent % 100;
        });
        engine->director().replaceScene(hall);
        runSeconds(0.1);
        for (const char* name : {"one", "two"}) packs.removeResourcePack(name);
    }

    static engine::Ref<ResourcePack> pack(const std::string& name) {
        auto result = ResourcePack::create();
        result->setName(name);
        result->setVersion("1.0.0");
        return result;
    }

    void download(const std::string& name) {
        packs.addResourcePack(pack(name));
        packs.start();
    }

    SlotsResourcePackManager& packs;
    int lastPercent = 0;
};

TEST_F(Download, PacksAreDownloadedInOrderAndOnlyOnce) {
    download("one");
    download("two");
    runSeconds(0.1);
    download("one");
    download("two");
    EXPECT_TRUE(packs.isResourcePackDownloading(pack("one")));
    EXPECT_TRUE(packs.isResourcePackInDownloadList(pack("two")));
    EXPECT_FALSE(packs.isSkinDownload("one", "1.0.0"));
    runSeconds(20);
    EXPECT_THAT(recorded, ElementsAre("one ready", "two ready"));
    EXPECT_TRUE(packs.isSkinDownload("one", "1.0.0"));
    EXPECT_FALSE(packs.isSkinDownload("one", "1.0.1"));
}

TEST_F(Download, StoppedDownloadCanBeResumedAndDeleted) {
    download("one");
    runSeconds(1);
    packs.stopDownloadingResourcePack("one");
    runSeconds(10);
    EXPECT_THAT(recorded, ElementsAre("one failed"));
    download("one");  // continues from its progress
    runSeconds(10);
    EXPECT_THAT(recorded, ElementsAre("one failed", "one ready"));
    packs.removeResourcePack("one");
    EXPECT_FALSE(packs.isSkinDownload("one", "1.0.0"));
}

TEST_F(Download, LostConnectionFailsOnlyTheActiveDownload) {
    download("one");
    download("two");
    runSeconds(1);
    server->push({server::SLOTS_ZONE, {{Kind::Response, "ConnectionLostMessage", Json::object(), 0}}});
    lastPercent = 0;
    runSeconds(10);
    EXPECT_THAT(recorded, ElementsAre("one failed", "two ready"));
}

}  // namespace
}  // namespace host
