#pragma once

class Object;

// A tab at the screen's edge that pulls out the log, in every scene of a build whose setting has IsShowDebug.
Object& AddDevConsole(Object& parent);
