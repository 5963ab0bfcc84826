#pragma once

class Inspector;
class Object;

// Small components that each try one mechanism by hand. They stand on the field of the main scene.
void AddTrialsTool(Object& root, Inspector& inspector);

void AddFigureTrials(Object& root, Inspector& inspector);
void AddFlightTrials(Object& root, Inspector& inspector);
void AddRuleTrials(Object& root, Inspector& inspector);
void AddBattleTrials(Object& root, Inspector& inspector);
void AddEngineTrials(Object& root, Inspector& inspector);
