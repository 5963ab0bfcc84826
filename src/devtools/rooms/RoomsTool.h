#pragma once

class Inspector;
class Object;

// Leaves the castle for the lobby of the real-time prototype, in which two games on one server meet.
void AddRoomsTool(Object& root, Inspector& inspector);
