/*
 * Mixes wall time, memory in use, running time and a random number into four blocks of eight
 * hexadecimal digits.
 */
#include "util/Uuid.h"

#include "runtime/Device.h"
#include "runtime/EventLoop.h"
#include "runtime/Random.h"
#include "util/sprintf.h"

#include <bit>

Uuid::Uuid() {
    const ITimeSource& clock = single<EventLoop>().time();
    const std::uint32_t time = toUint32(clock.wallTime());
    const std::uint32_t memory = toUint32(single<Device>().memoryInUse());
    const std::uint32_t runningTime = toUint32(clock.monotonicTime());
    // Takes the bits of the floating-point product, not its value, to fill the last two blocks.
    const auto random = std::bit_cast<std::uint64_t>(single<IRandom>().next() * time);
    _text = util::sprintf("%08X%08X%08X%08X", memory ^ time, runningTime ^ time, random >> 32, random & 0xFFFFFFFF);
}
