#pragma once

class TiXmlElement;

// A waiting time in seconds that is drawn anew from a range each time.
//
//   <time_menu min="2.5" max="4"/>  or  <time_gong val="6"/>
struct sTimeInterval {
    float minimum = 0, maximum = 0;
    float elapsed = 0, duration = 0;

    void load(const TiXmlElement* element); // the range only; no element: a range of 0
    void Reset();
    void Advance(float dt) { elapsed += dt; }
    bool Elapsed() const { return elapsed >= duration; }
};
