/*
 * Keeps weak references to open pages, so a page can vanish by itself; coverMachine() forgets
 * those that are gone before it answers.
 */
#include "Slots/App/View/Base/SlotsOpenPages.h"

#include "host/view/ModalViewManager.h"

namespace slots {

void SlotsOpenPages::open(const Ref<Node>& page, int z) {
    restBehind(page);
    page->setComesWhole(true);
    screen_.add(page, z);
}

bool SlotsOpenPages::coverMachine() {
    std::erase_if(pages_, [](const Weak<Node>& page) { return page.expired() || page.lock()->gone(); });
    return !pages_.empty() || host::ModalViewManager::sharedInstance().topWidget();
}

}  // namespace slots
