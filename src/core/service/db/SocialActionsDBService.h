/*
 * Keeps one row for each pair of type and key, with two moments that may be unset. Both pass
 * through writeMoment() and readMoment(), so that unset is -1 in the file and nullopt in the
 * record.
 */
#pragma once

#include "service/db/AbstractTableDBService.h"

struct SocialActionVO {
    std::string type;
    std::string key;
    std::optional<double> startedAt; // seconds
    std::optional<double> collectedAt;
    std::uint32_t purchasedCount;
};

// What opens an area: when it was started and collected, and how much help was bought.
class SocialActionsDBService : public AbstractTableDBService {
public:
    explicit SocialActionsDBService(AbstractDBService& db)
        : AbstractTableDBService(db, "socialActions",
              {{"type", "TEXT"}, {"key", "TEXT"}, {"startedAt", "INTEGER"}, {"collectedAt", "INTEGER"},
                  {"purchasedCount", "INTEGER"}},
              "PRIMARY KEY (type, key)") {}

    auto getSocialActions() const {
        return readAll<SocialActionVO>([](JsonView row) {
            return SocialActionVO{row["type"].text(), row["key"].text(), readMoment(row["startedAt"]),
                readMoment(row["collectedAt"]), row["purchasedCount"].uint32()};
        });
    }
    // Writes the whole record, so the caller must pass the fields that haven't changed too. An
    // action started at 1000 and not collected is stored as 1000 and -1.
    SqlStatement updateSocialAction(const SocialActionVO& action) const {
        return write({{"type", action.type}, {"key", action.key}, {"startedAt", writeMoment(action.startedAt)},
            {"collectedAt", writeMoment(action.collectedAt)}, {"purchasedCount", action.purchasedCount}});
    }
};
