#pragma once

#include <array>
#include <optional>
#include <string>

#include "Common/Prelude.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// What a machine performs while a great win is counted: its hero does his deed in beats, and its treasure
// heaps up. The machine's skeleton (art/library/party-show.xml) also says where words and sum have room.
class SlotsPartyShow : public Node {
  public:
    // From the middle of the screen.
    struct Place {
        Point position;
        float rotation = 0;
        float scale = 1;
    };

    SlotsPartyShow();
    void init() override;

    // The machine's world without its reels, to lie behind all else. The greatest wins have it in gala.
    Ref<Node> createGround(bool isGala) const;
    // "hero", "first" and "second" word, "title" (for both in one picture), "sum".
    Place place(const std::string& name) const;
    // Where the "first" and the "second" word go: the long ones of other languages shrink to the room that
    // they have.
    std::array<Place, 2> placeWords(const std::string& first, const std::string& second, float scale) const;

    // The hero stands so high that his head is seen over a board before him.
    void lookOver();
    // Something hangs right over the hero's head: he doesn't grow.
    void standBelow() { mayGrow_ = false; }
    // A board stands beside the hero, where some machines have drawn his "company": it stays away.
    void makeRoom();
    // A crown behind him, of one row or two.
    void crown(int rows);
    // Begins where lesser wins end: much treasure is there at once.
    void beginRich();
    // The treasure grows with the count; at each third something happens to the place. Says whether that was
    // now.
    bool follow(Chips counted, Chips win);
    // The whole win has been counted: he is at his largest, and treasure bursts out behind him.
    void cheer();

  private:
    Ref<Skeleton> addLayer(const std::string& deed);
    void addHero();
    // "stamp2" is the gesture "stamp" in his second pose.
    void beat(std::string gesture);
    void tumble(Node& middle);
    void heapUp(Chips heaps);
    void changePlace(int act);
    // Where the machine has drawn a place "hero1" to "hero3", he takes on its size.
    void grow(int act);
    void growTo(float size);
    // As tall as each other.
    std::array<Place, 2> placeRow(const Rect& first, const Rect& second, float scale) const;
    std::optional<Place> findPlace(const std::string& name) const;
    // How far he can grow before his head leaves the screen.
    float highest() const;

    const std::string skeleton_;
    Ref<Skeleton> behind_;  // him: his deed and its setting
    Ref<Node> feet_;        // of the hero: his gestures turn round them, so that he stays behind the treasure
    Point stand_;           // where they rest
    Ref<Sprite> hero_;
    Ref<Skeleton> front_;
    Chips firstHeaps_ = 0;  // before the count
    Chips heaps_ = 0;
    Chips thirds_ = 0;
    int acts_ = -1;          // the last that has begun
    bool hasPoses_ = false;  // his deed says which
    bool mayGrow_ = true;
    bool hasCompany_ = true;
};

}  // namespace slots
