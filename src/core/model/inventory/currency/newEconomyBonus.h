#pragma once

#include <string>

class ApplicationModel;

// Players who began before prices rose were given coins for it, once. All models are ready.
void grantNewEconomyBonus(ApplicationModel& model, const std::string& firstLaunchVersion);
