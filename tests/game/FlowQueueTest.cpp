#include <gtest/gtest.h>

#include "Slots/App/Controller/FlowQueue.h"

namespace slots {

struct Owner {};

// A step that records when it runs.
class RecordingStep : public SlotsFlowItemOf<Owner> {
  public:
    RecordingStep(std::string& notes, char mark, int sort, bool blocks, double seconds)
        : notes_(notes), mark_(mark) {
        flowSort = sort;
        pauseFlow = blocks;
        delayTime = seconds;
        name = "noted";
    }
    void update(double dt) override {
        notes_ += mark_;
        SlotsFlowBaseItem::update(dt);
    }

  private:
    std::string& notes_;
    char mark_;
};

class FlowQueueTest : public testing::Test {
  protected:
    void add(char mark, int sort, bool blocks, double seconds = 0) {
        queue.addFlow(create<RecordingStep>(notes, mark, sort, blocks, seconds));
    }
    std::string tick() {
        notes.clear();
        queue.update(1);
        return notes;
    }

    std::string notes;
    Owner owner;
    FlowQueue<Owner> queue{owner};
};

TEST_F(FlowQueueTest, BlockingStepDelaysNextStepUntilTickAfterItsEnd) {
    add('3', 3, true, 5);
    add('2', 2, false);
    add('1', 1, true, 2);
    EXPECT_EQ(tick(), "1");
    EXPECT_EQ(tick(), "1");
    EXPECT_FALSE(queue.checkCanPlay()) << "a finished blocking step still blocks in this tick";
    EXPECT_EQ(tick(), "23");
    EXPECT_EQ(tick(), "3");
}

TEST_F(FlowQueueTest, NewestStepOfEqualKeysRunsFirst) {
    add('a', 1, false);
    add('b', 1, false);
    EXPECT_EQ(tick(), "ba");
    EXPECT_TRUE(queue.checkCanPlay());
}

}  // namespace slots
