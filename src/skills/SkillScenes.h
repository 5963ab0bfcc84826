#pragma once

class Object;

// What casting, buffs and status effects need once in a battle scene.
void AddSkillServices(Object& parent);
