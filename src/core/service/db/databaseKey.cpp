/*
 * Hashes the first 32 characters of prefix and seed; a change to either yields another key.
 */
#include "service/db/databaseKey.h"

#include "runtime/Numbers.h"
#include "runtime/digests.h"

std::string databaseKey(double deviceSeed) {
    constexpr std::size_t PASSWORD_LENGTH = 32;
    return sha256((DB_PASSWORD_PREFIX + numberText(deviceSeed)).substr(0, PASSWORD_LENGTH));
}
