#pragma once

#include "game/restaurant/lesson.h"

class TPSLevel;

// A lesson in an evening at the pirate ship
using TPSTutorial = TLesson<TPSLevel>;

const TPSTutorial::TTopic* FindPSTopic(const OV51::str& name); // or null
