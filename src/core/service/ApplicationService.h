#pragma once

#include "service/db/DBService.h"

struct ApplicationStartupConfig;
struct FirstLaunch;

// All that reaches beyond the game's own memory. A run of the game has one, which ends after its models.
class ApplicationService {
public:
    ApplicationService(const ApplicationStartupConfig& config, const FirstLaunch& firstLaunch);

    DBService db;
};
