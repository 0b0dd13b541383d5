#pragma once

#include "service/AbstractService.h"

#include <set>

class AbstractAction;
class GetCheckpointsAction;

// The server that knows the player on all of his devices. It is ready while he is registered there, and only then may
// be asked.
class IMobileBackendService : public AbstractService {
public:
    virtual std::shared_ptr<GetCheckpointsAction> getCheckpoints() = 0;
    virtual std::shared_ptr<AbstractAction> addCheckpoints(const std::set<std::string>& names) = 0;
};
