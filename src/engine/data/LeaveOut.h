#pragma once

class Asset;

// For an asset that would do harm: from now on it is as though there were no such file. Whoever points at it already still can.
void LeaveOut(const Asset& asset);
