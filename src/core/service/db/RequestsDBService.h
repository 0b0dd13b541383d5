#pragma once

#include "service/db/AbstractTableDBService.h"
#include "util/Clock.h"

// The ids of the requests that the player has accepted. They stay for ever: whatever arrives late, none gives twice.
class AcceptedRequestsDBService : public AbstractTableDBService {
public:
    explicit AcceptedRequestsDBService(AbstractDBService& db)
        : AbstractTableDBService(db, "acceptedRequests", {{"id", "TEXT PRIMARY KEY"}, {"timestamp", "INTEGER"}}) {}

    auto getAcceptedRequests() const {
        return readAll<std::string>([](JsonView row) { return row["id"].text(); });
    }
    // For an id that is there already this fails, and with it all that is stored together.
    SqlStatement addAcceptedRequest(const std::string& id) const {
        return {"INSERT INTO acceptedRequests (id, timestamp) VALUES (:id, :timestamp)",
            {{":id", id}, {":timestamp", Clock::time()}}};
    }
};

struct SentRequestDBVO {
    std::string fromUid; // the account that has sent it
    std::string type;
    std::string key;
    std::string uid;
    double expiresAt; // milliseconds
    bool isTold; // the server knows of it, or needn't
};

// What the player has sent to whom, and how long that friend rests.
class SentRequestsDBService : public AbstractTableDBService {
public:
    explicit SentRequestsDBService(AbstractDBService& db)
        : AbstractTableDBService(db, "sentRequests",
              {{"fromUid", "TEXT"}, {"type", "TEXT"}, {"key", "TEXT"}, {"uid", "TEXT"}, {"expiresAt", "INTEGER"},
                  {"isTold", "INTEGER"}},
              "PRIMARY KEY (fromUid, type, key, uid)") {}

    auto getSentRequests() const {
        return readAll<SentRequestDBVO>([](JsonView row) {
            return SentRequestDBVO{row["fromUid"].text(), row["type"].text(), row["key"].text(), row["uid"].text(),
                row["expiresAt"].real(), row["isTold"].truthy()};
        });
    }
    SqlStatement updateSentRequest(const SentRequestDBVO& request) const {
        return write({{"fromUid", request.fromUid}, {"type", request.type}, {"key", request.key},
            {"uid", request.uid}, {"expiresAt", request.expiresAt}, {"isTold", std::int64_t{request.isTold}}});
    }
};
