#pragma once

class Object;

// The stores of a scene with battles, and the settings of its luck.
void AddDefinitionStores(Object& parent);

// The fetch of the server's values, and the tests that follow them.
void AddRemoteTests(Object& parent);
