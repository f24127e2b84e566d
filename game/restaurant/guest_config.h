#pragma once

#include "engine/core/vector.h"
#include "game/data/poly.h"
#include "game/data/time_interval.h"

class TiXmlElement;

// What the files say about one type of guest, at a table or in a car. Offsets are for somebody who faces right.
//
//   config/{world}/c_customers.xml                         <customers ...> <customer01 ...> <time_sit_read val="4"/> ...
//   config/c_customers_boxes.xml      <customers_boxes> <customer01> <bbox_stand .../> <bbox_sit .../>
struct TGuestConfig {
    void Load(int type); // what its element lacks is the root's, or 0
    void Load(int type, const TiXmlElement* customers, const TiXmlElement* boxes);

    sTimeInterval standWait, sitWait; // until the next point of mood is lost
    sTimeInterval read, wantDessert;
    sTimeInterval eatDessert, eatDish, eatChili, eatSuperChili, eatSnack, drink;
    sTimeInterval specialDelay, special; // of the noisy ones and the celebrity
    sTimeInterval gong;                  // a car's

    // From the guest's place
    OV51::TVec2 chair, legs, plate, cloud, money;
    OV51::TVec2 standHead, sitHead, standMood, sitMood;
    OV51::TVec2 steam, sitSteam; // steam: from the middle of the head to one ear
    float       steamRotation = 0;
    OV51::TVec2 photoLeft, photoRight;
    int         photoLayer = 0;
    bool        handItemInFront = false;
    Poly        standBox, sitBox;

    int standAngrySteam = 0, standVeryAngrySteam = 0; // the body's frames with which steam comes
    int sitAngrySteam = 0, sitVeryAngrySteam = 0;

    float fastService = 0, fastPayment = 0; // how long the heroine is quick, in seconds
    float grumbleDelay = 0;
    float apprenticeRead = 0, apprenticeEat = 0; // factors while the apprentice works

    // Mood
    int noiseLoss = 0, charmGain = 0, directorLoss = 0; // 0: takes no notice
    int coffeeGain = 0, goodCoffeeGain = 0, jukeboxGain = 0, poweredJukeboxGain = 0;
    int qualityGain = 0, fastServiceGain = 0;
    int moodForPowerUp = 0, moodForDessert = 0, moodForMore = 0;
};
