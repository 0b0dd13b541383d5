#pragma once

#include "runtime/JsonView.h"

// A puzzle: a full board of 144 tiles on five layers, with 36 faces.
JsonTree pyramid();
