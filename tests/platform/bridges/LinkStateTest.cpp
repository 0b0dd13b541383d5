/*
 * Checks the machine's own link state, then puts a simulated one in its place and switches it.
 */
#include "bridges/SimulatedLinkState.h"
#include "runtime/Disposable.h"

#include <gtest/gtest.h>

namespace {

TEST(LinkState, IsTheMachinesUntilATestSwitchesIt) {
    EXPECT_TRUE(single<ILinkState>().reachable() || single<ILinkState>().type() == LinkType::OTHER);

    setSingle<ILinkState>(std::make_unique<SimulatedLinkState>());
    auto& link = single<ILinkState>();
    EXPECT_FALSE(link.reachable());
    Disposable listener;
    int changes = 0;
    link.changedSignal.addFunction({listener.lifetime(), [&changes] { ++changes; }});
    // Goes from unreachable to reachable by mobile in one call, which signals once.
    static_cast<SimulatedLinkState&>(link).change(true, LinkType::MOBILE);
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(link.reachable());
    EXPECT_EQ(link.type(), LinkType::MOBILE);
}

} // namespace
