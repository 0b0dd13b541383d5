#pragma once

#include "runtime/JsonView.h"

// Lays one JSON object over another, and the objects in it over those of the same key. Whatever else it holds
// replaces what is there, lists too.
void patchRawObject(const Json& source, Json& destination);
