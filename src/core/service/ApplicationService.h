#pragma once

#include "service/db/DBService.h"

// All that reaches beyond the game's own memory. A run of the game has one, which ends after its models.
class ApplicationService {
public:
    explicit ApplicationService(double deviceSeed);

    DBService db;
};
