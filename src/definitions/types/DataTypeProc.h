#pragma once

#include "definitions/types/Enums.h"
#include "engine/data/Fields.h"

// A status effect that a hit carries. Effects that slow or weaken have a negative strength.
struct DataTypeProc {
  ProcAttack proc = ProcAttack::None;
  float procStrength = 0;
  float procDuration = 0;

  bool operator==(const DataTypeProc&) const = default;

  FIELDS(proc, procStrength, procDuration);
};

// A unit's chance to shrug one status effect off. Above 1 it is a percent, up to 1 a fraction: write 100, never 1.
struct ContainerProcResist {
  ProcAttack proc = ProcAttack::None;
  float percentResist = 0;

  bool operator==(const ContainerProcResist&) const = default;

  FIELDS(proc, percentResist);
};
