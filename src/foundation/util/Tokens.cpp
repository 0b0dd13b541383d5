/*
 * Builds tokens from random numbers and a running index. The index and a fixed random value are
 * shared by all calls through RuId.
 */
#include "util/Tokens.h"

#include "runtime/Random.h"
#include "util/sprintf.h"

namespace {

constexpr unsigned FIRST_INDEX = 1049680;
constexpr unsigned LAST_INDEX = 16777215;

struct RuId {
    unsigned index = FIRST_INDEX;
    std::size_t value = 1 + single<IRandom>().index(4095);
};

struct ApplicationToken {
    // Made through ruIdToken(), so it uses up one index.
    std::string text = util::sprintf("%d-%s", single<IRandom>().index(1000), Tokens::ruIdToken());
};

} // namespace

const std::string& Tokens::applicationToken() { return single<ApplicationToken>().text; }

std::string Tokens::ruIdToken() {
    RuId& id = single<RuId>();
    // Steps before use, so the first token carries 1049681; after LAST_INDEX it starts again at
    // FIRST_INDEX.
    id.index = id.index == LAST_INDEX ? FIRST_INDEX : id.index + 1;
    return util::sprintf("%d-%d-%d", single<IRandom>().index(256), id.index, id.value);
}
