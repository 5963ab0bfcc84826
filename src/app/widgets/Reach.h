#pragma once

class Button;

// Whether a tap on the button would press it now: it is there, it is able, and nothing lies over it.
bool CanBePressed(const Button* button);
