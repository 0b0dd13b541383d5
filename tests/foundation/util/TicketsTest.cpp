/*
 * Tests tickets that wait until a provider lets them become active. The first argument for a
 * provider is how many may be active at once, with 0 for no limit; the second ranks it against the
 * other providers of the same factory. take appends a letter on activation, so _active shows the
 * order.
 */
#include "runtime/Disposable.h"
#include "support/RecordedLog.h"
#include "util/tickets/TicketsProvidersFactory.h"

#include <gtest/gtest.h>

namespace {

class TicketsTest : public testing::Test, public Disposable {
protected:
    using Priority = TicketsProviderPriority;

    // Notes the name when the ticket becomes active.
    Ticket& take(TicketsProvider& provider, char name) {
        Ticket& ticket = provider.getTicket();
        ticket.triggerOnActivation({lifetime(), [this, name] { _active += name; }});
        return ticket;
    }

    RecordedLog _log;
    TicketsProvidersFactory _factory;
    std::string _active;
};

TEST_F(TicketsTest, BecomeActiveInTheirOrder) {
    auto& unlimited = _factory.getTicketsProvider(0, Priority::MAX);
    take(unlimited, 'x');
    take(unlimited, 'y');
    EXPECT_EQ(_active, "xy");

    auto& provider = _factory.getTicketsProvider(1, Priority::MAX);
    Ticket& a = take(provider, 'a');
    Ticket& b = take(provider, 'b');
    Ticket& c = take(provider, 'c');
    take(provider, 'd');
    EXPECT_EQ(_active, "xya");

    b.release();
    a.release();
    EXPECT_EQ(_active, "xyac") << "b was withdrawn";
    // The released ticket object is handed out anew, so from here on a refers to the ticket of e,
    // which waits behind d.
    EXPECT_EQ(&take(provider, 'e'), &a) << "used again, the last one first";
    c.release();
    EXPECT_EQ(_active, "xyacd");
}

TEST_F(TicketsTest, WaitForProvidersOfHigherPriority) {
    auto& social = _factory.getTicketsProvider(5, Priority::HIGH);
    auto& writes = _factory.getTicketsProvider(1, Priority::MAX);
    auto& reads = _factory.getTicketsProvider(5, Priority::MAX);
    auto& pictures = _factory.getTicketsProvider(3, Priority::LOW);

    Ticket& picture = take(pictures, 'p');
    Ticket& write = take(writes, 'w');
    Ticket& read = take(reads, 'r');
    // Two of the three places are free, yet q waits, since w and r of higher priority are active.
    take(pictures, 'q');
    Ticket& friends = take(social, 's');
    EXPECT_EQ(_active, "pwr") << "equal priorities don't wait for each other, and what runs goes on";

    write.release();
    picture.release();
    EXPECT_EQ(_active, "pwr") << "another one above is still active";
    read.release();
    // s goes ahead of q because HIGH ranks above LOW, and q waits until s is released.
    EXPECT_EQ(_active, "pwrs");
    friends.release();
    EXPECT_EQ(_active, "pwrsq");
}

} // namespace
