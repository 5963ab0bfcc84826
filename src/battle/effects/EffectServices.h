#pragma once

class Object;

// The managers of effects, auras and damage labels.
void AddEffectServices(Object& parent);
