#pragma once

class CameraControl;
class Object;

// The camera, looking at the castle, and everything that lies behind and round the battle.
CameraControl& AddCameraAndScenery(Object& world);
// The same for a scene that brings its own kind of control.
void AddScenery(Object& world, CameraControl& control);
