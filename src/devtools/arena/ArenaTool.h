#pragma once

class Inspector;
class Object;

// An early sketch of a duel for mana, with both sides on one screen.
void AddArenaTool(Object& root, Inspector& inspector);
