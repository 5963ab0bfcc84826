#pragma once

class Object;

// Adds nothing unless this is an internal-test build.
void AddTester(Object& canvas);
