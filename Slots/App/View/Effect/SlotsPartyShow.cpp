/*
 * Plays a machine's party skeleton in two layers, with the hero between them, in step with the
 * count of a win. Bones of the skeleton say where hero, words and sum go, and its animation events
 * reach beat(), which picks the hero's gesture and pose. The owner feeds follow() with the count,
 * which heaps up treasure and opens a new act at each third, and ends with cheer(). The show is
 * scaled to the screen: place() answers in screen units, so code that sets up its own children
 * divides by scaleX() again.
 */
#include "Slots/App/View/Effect/SlotsPartyShow.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Effect/SlotsParty.h"
#include "engine/skeleton/SkeletonData.h"

namespace slots {
namespace {

// A skeleton has eight: the treasure is in front and a crown behind, the finale takes over from the other
// bursts, and there are four acts.
enum Track { SETTING, DEED, HEAP, CROWN = HEAP, BURST, ACTS };

constexpr float WIDTH = 1136;  // on narrower screens everything is smaller
constexpr float WORD_ROOM = 520;
constexpr float ROW_ROOM = 600;      // of both words where they stand in one row
constexpr float ROW_GAP = 40;        // between them: they beat
constexpr float TREASURE_TOP = 130;  // below the middle, where it hides the hero
constexpr float TREASURE_FOOT = 370;
constexpr float HERO_FEET = 190;  // below his middle
constexpr float ROOM_ABOVE = 30;
constexpr float GROUND_HEIGHT = 727;  // as it is drawn
constexpr float QUAKE_ROOM = 50;      // above and below it together
constexpr float BEHIND_BOARD = 0.85F;
constexpr double HERO_AT = 0.15;
constexpr double DEED_AT = 0.4;
constexpr double GROWING_TIME = 0.45;
constexpr const char* TUMBLE = "spin";
constexpr double CROUCH = 0.12;
constexpr Chips HEAPS = 9;
constexpr Chips THIRDS = 3;
constexpr Chips RICH_HEAPS = 6;
constexpr double HEAP_FALLS = 0.2;
constexpr double COMPANY_COMES = 0.45;
constexpr float CLIMAX = 1.14F;

std::string skeletonOfMachine() {
    return app().stateManager ? machineResource("Spine/party") : "Slots/SlotsCommon/Spine/party";
}

// A deed plays either behind the hero or before him, and outside a machine there is none.
void playIfAny(Skeleton& layer, Track track, const std::string& animation) {
    // Setting and deed have the lower track numbers and loop; heaps and bursts play once. An
    // animation that the machine lacks is passed over.
    if (layer.hasAnimation(animation)) layer.set(track, animation, track < HEAP);
}

// With no leap he grows taller than "highest".
Ref<Action> gestureNamed(const std::string& name, float highest) {
    // Caps a gesture at the room over his head: with "highest" at 1.05, a stretch to 1.16 stops at
    // 1.05, while anything below 1 stays as it is.
    const auto size = [highest](double time, float x, float y) {
        return act::scaleTo(time, std::min(x, std::max(highest, 1.0F)), std::min(y, highest), Ease::out());
    };
    const auto lean = [](double time, float degrees) { return act::rotateTo(time, degrees, Ease::out()); };
    if (name == "stamp")
        return act::sequence({size(0.07, 1.1F, 0.9F), size(0.14, 0.95F, 1.1F), size(0.16, 1, 1)});
    if (name == "lunge")
        return act::sequence({size(0.1, 1.14F, 1.14F), size(0.3, 1.1F, 1.1F), size(0.25, 1, 1)});
    // crouched, and small while he is in the air
    if (name == TUMBLE)
        return act::sequence({size(CROUCH, 1.12F, 0.8F), size(0.15, 0.84F, 0.84F), act::delay(0.2),
                              size(0.2, 0.9F, 0.9F), size(0.08, 1.12F, 0.84F), size(0.15, 1, 1)});
    if (name == "spring")
        return act::sequence({size(0.12, 1.1F, 0.86F), size(0.16, 0.93F, 1.16F), size(0.14, 1.06F, 0.92F),
                              size(0.14, 0.98F, 1.05F), size(0.12, 1, 1)});
    if (name == "dance") return act::sequence({lean(0.2, -11), lean(0.35, 11), lean(0.25, 0)});
    // Any other name gets this plain hop. Like the gestures above, it ends at the normal size, so
    // the next one starts from there.
    return act::sequence({size(0.16, 0.94F, 1.17F), size(0.16, 1.06F, 0.94F), size(0.16, 1, 1)});
}

}  // namespace

SlotsPartyShow::SlotsPartyShow() : skeleton_(skeletonOfMachine()) {}

void SlotsPartyShow::init() {
    setPosition(screenSize().center());
    // Has to come before the layers and the hero, since place() multiplies by this scale and
    // addHero() divides by it.
    setScale(std::min(1.0F, screenSize().width / WIDTH));
    // Children are drawn in the order they are added: deed, hero, treasure.
    behind_ = addLayer("deed");
    playIfAny(*behind_, SETTING, "setting");
    addHero();
    front_ = addLayer("deed-before");
    const float edge = screenSize().height / 2 / scaleX();
    // On tall screens the treasure is stretched down to the lower edge. With the edge at 418, (418
    // - 130) / 240 gives 1.2; moving it up by 130 * 0.2 = 26 then keeps its top at 130 below the
    // middle and puts its foot at 418.
    const float deeper = std::max(1.0F, (edge - TREASURE_TOP) / (TREASURE_FOOT - TREASURE_TOP));
    front_->setScale(1, deeper);
    front_->setY(TREASURE_TOP * (deeper - 1));
    playIfAny(*front_, HEAP, "heap0");
    after(0, [this] { changePlace(0); });  // when the page has said whether there is room
    after(COMPANY_COMES, [this] { changePlace(1); });
}

Ref<Node> SlotsPartyShow::createGround(bool isGala) const {
    const std::string look = isGala ? "gala" : "ground";
    const auto ground = create<Skeleton>(skeleton_);
    ground->setPosition(screenSize().center());
    // Fills the height with a margin for shaking: a screen 750 high needs 800 / 727, about 1.1.
    // The ground isn't a child of the show, so the show's scale plays no part.
    ground->setScale(std::max(1.0F, (screenSize().height + QUAKE_ROOM) / GROUND_HEIGHT));
    ground->play(look + "-comes");
    ground->queue(0, look, true);
    return ground;
}

Ref<Skeleton> SlotsPartyShow::addLayer(const std::string& deed) {
    const auto layer = add(create<Skeleton>(skeleton_));
    // Both layers report here, so a machine can time the gestures from whichever one plays its
    // deed.
    layer->onEvent([this](int, const std::string& gesture) { beat(gesture); });
    layer->after(DEED_AT, [layer = layer.get(), deed] { playIfAny(*layer, DEED, deed); });
    return layer;
}

void SlotsPartyShow::addHero() {
    // Two nodes carry the hero: the outer one stands at his feet and takes the gestures, the inner
    // one at his middle takes size and somersault. Kept apart, they don't overwrite each other's
    // scale and rotation.
    feet_ = add(create<Node>());
    feet_->setPosition(place("hero").position * (1 / scaleX()) - Point{0, HERO_FEET});
    stand_ = feet_->position();
    const auto middle = feet_->add(create<Node>());
    // dress() looks for a place of this name and puts the hero into it. It returns null when it
    // has no picture, so hero_ may be empty while feet_ exists.
    middle->setName("hero");
    middle->setY(HERO_FEET);
    middle->setScale(place("hero").scale / scaleX());
    hero_ = SlotsParty::dress(*this, HERO_AT);
}

void SlotsPartyShow::lookOver() {
    mayGrow_ = false;
    if (!hero_ || !hero_->frame()) return;
    const Rect drawn = hero_->frame()->trimmed;
    const auto own = findPlace("over");
    const float size = own ? own->scale / scaleX() : BEHIND_BOARD;
    const float head = (drawn.y + drawn.height - hero_->size().height / 2) * size;
    hero_->parent()->setScale(size);
    // Solved for the feet so that the head ends 30 below the upper edge: with the edge at 375 and
    // the head 200 above his middle, they stand at 375 - 30 - 200 - 190 = -45.
    feet_->setY(screenSize().height / 2 / scaleX() - ROOM_ABOVE - head - HERO_FEET);
    // beat() and cheer() put the feet back to this point, so it must move along with them.
    stand_ = feet_->position();
}

void SlotsPartyShow::makeRoom() {
    // Only a machine that has drawn "company" loses its acts, and with them the hero's growing. It
    // must be called before the timers of init() fire, or the first act is already there.
    hasCompany_ = !findPlace("company");
}

std::optional<SlotsPartyShow::Place> SlotsPartyShow::findPlace(const std::string& name) const {
    using engine::SkeletonData;
    const auto data = Engine::get().dataCache().get<SkeletonData>(skeleton_, SkeletonData::load);
    const auto bone = std::ranges::find(data->bones, name, &SkeletonData::Bone::name);
    if (bone == data->bones.end()) return std::nullopt;
    // Takes the show's scale into account, so a place asked for before init() comes out unscaled.
    return Place{bone->position * scaleX(), bone->rotation, bone->scale.x * scaleX()};
}

SlotsPartyShow::Place SlotsPartyShow::place(const std::string& name) const {
    // An unknown name gives the middle of the screen at scale 1.
    return findPlace(name).value_or(Place{});
}

std::array<SlotsPartyShow::Place, 2> SlotsPartyShow::placeWords(const std::string& first,
                                                                const std::string& second,
                                                                float scale) const {
    const auto& pictures = Engine::get().pictures();
    const std::array frames{pictures.frame(first), pictures.frame(second)};
    std::array places{place("first"), place("second")};
    if (!frames[0] || !frames[1]) return places;
    // A "row" bone above the middle asks for one row; without such a bone its y is 0 and the words
    // stand apart.
    if (place("row").position.y > 0) return placeRow(frames[0]->trimmed, frames[1]->trimmed, scale);
    // A word 1040 wide in a room of 520 gets half the bone's scale, while a short one never gets
    // more than the show's own scale; "scale" then applies to both.
    for (std::size_t i = 0; i < places.size(); ++i)
        places[i].scale = scale * std::min(scaleX(), places[i].scale * WORD_ROOM / frames[i]->trimmed.width);
    return places;
}

std::array<SlotsPartyShow::Place, 2> SlotsPartyShow::placeRow(const Rect& first, const Rect& second,
                                                              float scale) const {
    const auto [middle, turn, size] = place("row");
    const float long1 = first.width / first.height, long2 = second.width / second.height;
    // The row bone's y is used as the words' greatest height, not as a position. With words 4 and
    // 6 times as long as high, the room of 600 allows 60 at bone size 1.
    const float height = std::min(scale * middle.y, size * ROW_ROOM / (long1 + long2));
    const float gap = ROW_GAP * scaleX();
    // Both words and the gap are centred on the bone, and each word's middle then lies half its
    // width in from its outer end.
    const float left = middle.x - (height * (long1 + long2) + gap) / 2;
    const float right = middle.x * 2 - left;
    const float y = place("first").position.y;
    return {{{.position = {left + height * long1 / 2, y}, .scale = height / first.height},
             {.position = {right - height * long2 / 2, y}, .scale = height / second.height}}};
}

float SlotsPartyShow::highest() const {
    if (!hero_ || !hero_->frame()) return 1;
    const Rect drawn = hero_->frame()->trimmed;
    const float head = drawn.y + drawn.height - hero_->size().height / 2;
    const float room = screenSize().height / 2 / scaleX() - feet_->position().y;
    // Room above the feet divided by the head's height over them: 500 against 190 + 200 gives
    // about 1.28. It reads his present size, so a hero who has grown can stretch less.
    return std::max(1.0F, room / (hero_->parent()->position().y + head * hero_->parent()->scaleY()));
}

void SlotsPartyShow::beat(std::string gesture) {
    std::optional<std::size_t> pose;
    if (const char last = gesture.back(); last == '1' || last == '2') {
        // "stamp2" becomes "stamp" with pose 1, as poses count from 0. From the first numbered
        // gesture on, those without a number leave his pose alone.
        pose = last - '1';
        gesture.pop_back();
        hasPoses_ = true;
    }
    // A new beat cuts the last one short, and a jump broken off in the air would leave him there
    // without the reset to stand_.
    feet_->stopActions();
    feet_->setPosition(stand_);
    feet_->run(gestureNamed(gesture, highest()));
    if (gesture == TUMBLE && hero_) tumble(*hero_->parent());
    if (hero_ && (pose || !hasPoses_)) SlotsParty::marvel(*hero_, pose);
}

// Up and head over heels, like somebody on a board.
void SlotsPartyShow::tumble(Node& middle) {
    constexpr double IN_THE_AIR = 0.55;
    constexpr float LEAP = 80;
    // A second turn begun halfway would end at a crooked angle. The call at the end sets 360 back
    // to 0, which is what lets the next tumble pass here.
    if (middle.rotation() != 0) return;  // still at it
    feet_->run(act::sequence({act::delay(CROUCH), act::jumpBy(IN_THE_AIR, {}, LEAP, 1)}));
    middle.run(act::sequence({act::delay(CROUCH), act::rotateBy(IN_THE_AIR, 360, Ease::inOut()),
                              act::call([&middle] { middle.setRotation(0); })}));
}

void SlotsPartyShow::beginRich() {
    for (Chips heap = 1; heap <= RICH_HEAPS; ++heap)
        after(HEAP_FALLS * static_cast<double>(heap), [this, heap] { heapUp(heap); });
    // Set at once, though the sixth heap falls only after 1.2 seconds. follow() then shares out
    // the remaining three, so half the win brings heap 7.
    firstHeaps_ = RICH_HEAPS;
}

void SlotsPartyShow::crown(int rows) {
    const std::string name = "crown" + std::to_string(rows);
    if (behind_->set(CROWN, name, false)) behind_->queue(CROWN, name + "-on", true);
}

bool SlotsPartyShow::follow(Chips counted, Chips win) {
    if (win <= 0 || counted <= 0) return false;
    // Whole-number division: with no heaps beforehand, 250 of 1000 gives 9 * 250 / 1000 = 2, and
    // the ninth comes only with the full win.
    if (const Chips more = (HEAPS - firstHeaps_) * counted / win; more > 0) heapUp(firstHeaps_ + more);
    const Chips thirds = THIRDS * counted / win;
    if (thirds <= thirds_) return false;
    // When the count skips a third, only the latest burst plays, but the loop below still opens
    // each act in between. The first third brings act 2, as acts 0 and 1 come by timer.
    playIfAny(*behind_, BURST, "burst" + std::to_string(thirds));
    beat("lunge");
    while (thirds_ < thirds) changePlace(1 + static_cast<int>(++thirds_));
    return true;
}

void SlotsPartyShow::heapUp(Chips heaps) {
    // The treasure never shrinks: a late timer from beginRich() is ignored once the count has gone
    // further.
    if (heaps <= heaps_) return;
    heaps_ = heaps;
    playIfAny(*front_, HEAP, "heap" + std::to_string(heaps));
}

// Where the machine has drawn it: "act1" once, behind the hero, and "act1-on" from then on; with "-before" in
// front. "act0" opens the show, and each third of the count brings another. A short count brings several at
// once.
void SlotsPartyShow::changePlace(int act) {
    if (!hasCompany_ || act <= acts_) return;
    // Opens skipped acts first, in order; the recursion ends at the last one begun. Each act has a
    // track of its own, so earlier ones stay in view.
    changePlace(act - 1);
    acts_ = act;
    const auto play = [act](Skeleton& layer, const std::string& where) {
        const std::string name = "act" + std::to_string(act);
        const int track = ACTS + act;
        if (!layer.hasAnimation(name + where)) return;
        layer.set(track, name + where, false);
        if (layer.hasAnimation(name + "-on" + where)) layer.queue(track, name + "-on" + where, true);
    };
    play(*behind_, "");
    play(*front_, "-before");
    grow(act);
}

// From his feet.
void SlotsPartyShow::grow(int act) {
    const auto to = findPlace("hero" + std::to_string(act));
    if (!to || !hero_ || !mayGrow_) return;
    growTo(to->scale / scaleX());
}

void SlotsPartyShow::growTo(float size) {
    // Keeps his feet in place by raising his middle in proportion to his first size: at 1.2 times
    // that size it stands at 228 instead of 190.
    const float feet = HERO_FEET * size * scaleX() / place("hero").scale;
    hero_->parent()->run(act::together({act::scaleTo(GROWING_TIME, size, Ease::backOut()),
                                        act::moveTo(GROWING_TIME, {0, feet}, Ease::backOut())}));
}

void SlotsPartyShow::cheer() {
    playIfAny(*behind_, BURST, "finale");
    feet_->stopActions();  // he leaps: the last beat's gesture would lift his head off the screen
    feet_->setScale(1);
    feet_->setRotation(0);
    feet_->setPosition(stand_);
    if (!hero_) return;
    // Measured after the feet are back on stand_, because highest() reads their position.
    // SlotsParty::cheer() gets the growth too and shortens the leaps by it, as both happen at the
    // same time.
    const float growth = mayGrow_ ? std::min(CLIMAX, highest()) : 1;
    SlotsParty::cheer(*hero_, growth);
    if (growth > 1) growTo(hero_->parent()->scaleX() * growth);
}

}  // namespace slots
