#include "service/ApplicationService.h"

#include "service/db/databaseKey.h"

ApplicationService::ApplicationService(double deviceSeed) : db(databaseKey(deviceSeed)) {}
