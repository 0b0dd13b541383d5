/*
 * Builds small trees of containers and boxes and checks how they convert points, take a size,
 * order their children, report the stage and dispose of what they hold. A Box can write each stage
 * signal into a string that the test owns, so whole sequences are compared as text. The stage
 * belongs to the one Screen, and objects hear of it only while their topmost container hangs
 * there. Frames come from a ManualLoop, which the test moves on by hand.
 */
#include "display/Quad.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Single.h"
#include "support/ManualLoop.h"

#include <gtest/gtest.h>
#include <numbers>

namespace {

// Notes what happens to it.
class Box : public Quad {
public:
    explicit Box(double size = 10, std::string* notes = nullptr) : Quad(size, size), _notes(notes) {}

    // Call this only on a box that was given notes: both listeners write through the pointer
    // without a check. The string must also outlive the box.
    void listen() {
        addedToStageSignal().addFunction({lifetime(), [this] { *_notes += "added "; }});
        removedFromStageSignal().addFunction({lifetime(), [this] { *_notes += "removed "; }});
    }

    bool borrowed = false;

private:
    // Read when the container around it is disposed; a box that refuses is taken out of its parent
    // instead.
    bool refusesDisposal() const override { return borrowed; }

    std::string* _notes;
};

class DisplayObjectTest : public testing::Test {
protected:
    Stage& _stage = single<Screen>().stage();
};

void expectNear(Point a, Point b) {
    EXPECT_NEAR(a.x, b.x, 1e-9);
    EXPECT_NEAR(a.y, b.y, 1e-9);
}

TEST_F(DisplayObjectTest, ConvertsPointsThroughPivotScaleAndRotation) {
    const auto group = create<Container>();
    const auto box = create<Box>(100);
    group->setX(1000);
    group->setScale(2);
    box->setX(50);
    box->setPivotX(100);
    box->setRotation(std::numbers::pi / 2);
    box->setScaleY(-1);
    group->addChild(box);
    _stage.addChild(group);

    expectNear(box->localToGlobal({100, 0}), {1100, 0}); // the pivot
    // Relative to the pivot the point is (0, 10), mirrored (0, -10), and a quarter turn makes it
    // (10, 0). The box's x gives 60, and the group makes that 2 * 60 + 1000 = 1120.
    expectNear(box->localToGlobal({100, 10}), {1120, 0}); // downwards is mirrored, and then turned to the right
    expectNear(box->globalToLocal({1120, 0}), {100, 10});
    // Measured in the group, so the group's own scale and position stay out: (-100, 0) from the
    // pivot turns to (0, -100), and x adds 50.
    expectNear(box->transformTo(*group).apply(Point{0, 0}), {50, -100});
}

TEST_F(DisplayObjectTest, WritesTheSizeAsAScale) {
    const auto group = create<Container>();
    group->setWidth(50);
    EXPECT_EQ(group->width(), 0); // there is nothing to scale
    group->addChild(create<Box>(100));

    group->setScaleX(-1);
    group->setWidth(50);
    EXPECT_EQ(group->scaleX(), -0.5);
    EXPECT_EQ(group->width(), 50);
    EXPECT_EQ(group->height(), 100);
    // A width of 0 must lose neither the mirroring nor the size of the content. Dividing by the
    // current width would fail here, yet 200 over the unscaled 100 still gives -2.
    group->setWidth(0);
    group->setWidth(200);
    EXPECT_EQ(group->scaleX(), -2);
}

TEST_F(DisplayObjectTest, HasBoundsAroundAllChildren) {
    const auto group = create<Container>();
    group->setX(5);
    const auto turned = create<Box>(10);
    turned->setRotation(std::numbers::pi);
    turned->setVisible(false);
    group->addChild(turned);
    group->addChild(create<Container>());
    const auto moved = create<Box>(10);
    moved->setY(20);
    group->addChild(moved);

    // The half turn puts the first box at -10 to 0 on both axes, and it counts though it is
    // invisible. The second reaches from 20 to 30 downwards. The group's x of 5 plays no part in
    // its own coordinates.
    const Rectangle bounds = group->boundsIn(*group);
    expectNear({bounds.x, bounds.y}, {-10, -10});
    expectNear({bounds.right(), bounds.bottom()}, {10, 30});
}

TEST_F(DisplayObjectTest, KeepsTheOrderOfChildren) {
    const auto group = create<Container>();
    const auto a = create<Box>();
    const auto b = create<Box>();
    const auto c = create<Box>();
    const auto order = [&] {
        std::string names;
        for (const auto& child : group->children()) {
            names += child == a ? 'a' : child == b ? 'b' : 'c';
        }
        return names;
    };
    // Each step starts from the order that the one before it left. A child that is added again
    // moves instead of appearing twice, and its new index counts after it was taken out: "cab"
    // with c below b becomes "acb". An index of 99 is cut to the end.
    const std::pair<std::function<void()>, std::string> steps[] = {
        {[&] { group->addChild(a); }, "a"},
        {[&] { group->addChildAt(b, 0); }, "ba"},
        {[&] { group->addChildBelow(c, *a); }, "bca"},
        {[&] { group->addChild(b); }, "cab"},
        {[&] { group->addChildBelow(c, *b); }, "acb"},
        {[&] { group->addChildBelow(b, *a); }, "bac"},
        {[&] { group->setChildIndex(*b, 2); }, "acb"},
        {[&] { group->setChildIndex(*b, 0); }, "bac"},
        {[&] { group->removeChild(*a, false); }, "bc"},
        {[&] { group->addChildAt(a, 99); }, "bca"},
    };
    for (const auto& [step, names] : steps) {
        step();
        EXPECT_EQ(order(), names);
    }
    EXPECT_EQ(group->childIndex(*a), 2);
    EXPECT_EQ(group->childIndex(*group), -1);
}

TEST_F(DisplayObjectTest, TellsWhenItComesToTheStageAndGoes) {
    std::string notes;
    const auto box = create<Box>(10, &notes);
    box->listen();
    const auto group = create<Container>();
    const auto other = create<Container>();
    // Only a change between on and off the stage is told, so adding the group a second time is
    // silent. Moving the box between two containers on the stage tells both. The false keeps the
    // children usable, since they are added again in the next step.
    const std::pair<std::function<void()>, std::string> steps[] = {
        {[&] { group->addChild(box); }, ""},
        {[&] { _stage.addChild(group); }, "added "},
        {[&] { _stage.addChild(other); }, ""},
        {[&] { _stage.addChild(group); }, ""},
        {[&] { other->addChild(box); }, "removed added "},
        {[&] { _stage.removeChildren(false); }, "removed "},
        {[&] { _stage.addChild(other); }, "added "},
        {[&] { other->removeFromParent(); }, "removed "},
    };
    for (const auto& [step, told] : steps) {
        notes.clear();
        step();
        EXPECT_EQ(notes, told) << &step - &steps[0].first;
    }
    EXPECT_TRUE(box->disposed());
}

TEST_F(DisplayObjectTest, DisposesItsChildrenButNotTheBorrowed) {
    std::string notes;
    const auto group = create<Container>();
    const auto own = create<Box>();
    const auto borrowed = create<Box>(10, &notes);
    borrowed->listen();
    borrowed->borrowed = true;
    group->addChild(own);
    group->addChild(borrowed);
    _stage.addChild(group);
    // Disposing works downwards only: the children go, but the group itself stays where it hangs
    // until somebody removes it.
    group->dispose();

    EXPECT_TRUE(own->disposed());
    EXPECT_FALSE(borrowed->disposed());
    EXPECT_FALSE(borrowed->parent());
    EXPECT_EQ(notes, "added removed ");
    EXPECT_EQ(group->parent(), &_stage);
}

TEST_F(DisplayObjectTest, MayGoDuringItsOwnFrame) {
    ManualLoop loop;
    loop.turn();
    int frames = 0;
    std::weak_ptr<Box> watch;
    {
        const auto box = create<Box>();
        watch = box;
        // The listener holds a plain reference. A shared pointer in it would keep the box alive
        // through its own signal, and watch would never expire.
        box->frameSignal().addFunction({box->lifetime(), [&, &box = *box](double seconds) {
                                            EXPECT_DOUBLE_EQ(seconds, 0.02);
                                            if (++frames == 2) {
                                                box.removeFromParent();
                                                EXPECT_FALSE(watch.expired());
                                            }
                                        }});
        loop.advance(20ms);
        EXPECT_EQ(frames, 0); // it is not on the stage
        _stage.addChild(box);
    }
    // By now the stage alone owns the box. It removes itself in the second of these four frames,
    // must survive until its listener returns, and hears nothing of the other two.
    for (int frame = 0; frame < 4; ++frame) {
        loop.advance(20ms);
    }
    EXPECT_EQ(frames, 2);
    EXPECT_TRUE(watch.expired());
}

} // namespace
