/*
 * Prepares the machine in init, and handles server responses from onEnter to onExit, unregistering
 * the handlers in reverse order before the base class leaves.
 */
#include "Slots/App/Test/TestRoomScene.h"

#include "Slots/App/Test/TestMachine.h"

namespace slots {

void TestRoomScene::init() {
    TestBaseScene::init();
    TestMachine::ensurePrepared();
}

void TestRoomScene::onEnter() {
    TestBaseScene::onEnter();
    responses_.registerPlayHandlers();
    publicResponses_.registerHandlers();
}

void TestRoomScene::onExit() {
    publicResponses_.unregisterHandlers();
    responses_.unregisterPlayHandlers();
    TestBaseScene::onExit();
}

}  // namespace slots
