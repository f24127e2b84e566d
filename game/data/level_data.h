#pragma once

#include "engine/core/str.h"

#include <vector>

// One level's record. Each saved value is named as it is saved: "upgcoffee" of level 3 lies under "3_upgcoffee".

// What the player owns; 0: nothing, 1: there, 2 and 3: better. It passes from a level to the next through the shop.
struct TLevelUpgrades {
    int upgquilla = 1, upgyolvie = 1;
    int upgcoffee = 0, upgdonut = 0, upgyoghurt1 = 0, upgyoghurt2 = 0, upgdessert = 0;
    int upggarnishst1 = 0, upggarnishst2 = 0, upgmeatst1 = 0, upgmeatst2 = 0, upgmeatst3 = 0;
    int upgvegetplace = 0, upgfruit1 = 0, upgfruit2 = 0, upgvegetprod1 = 0, upgvegetprod2 = 0;
    int upggarnishprod1 = 0, upggarnishprod2 = 0, upggarnishprod3 = 0;
    int upgmeatprod1 = 0, upgmeatprod2 = 0, upgmeatprod3 = 0;
    int upgsouse1 = 0, upgsouse2 = 0;
    int upgchili = 0, upgjukebox = 0;
    int phone = 0; // not saved
    int upginterior01 = 0, upginterior02 = 0, upginterior03 = 0;
    int upgfloorkitchen = 0, upgfloordecor = 0, upgfloor = 0, upgwall = 0, counters = 0;
    int upgmeatchopper = 0, upgmeatplace = 0;
    int upgapprentice = 0, upgmcfreshbox = 0, upgstovesafeflames = 0, upgmrbakeware = 0;
    int upgcola = 0, upgheater = 0;
    int burncount = 0;

    // The apprentice's meter, not saved
    static constexpr int kNoApprentice = 999999;
    int                  apprenticeNeeded = kNoApprentice; // points; 0 means no apprentice too
    int                  apprenticeCollected = 0;
    float                apprenticeRatio = 0;
    bool                 apprenticeWorking = false;
};

// How the level went.
struct TLevelResults {
    int levelscore = 0, levelhighscore = 0;
    int expertcollected = 0; // 1: three stars were reached once
    int customerstotal = 0, customersserved = 0;
    int customerslostontable = 0, customerslostonqueue = 0, customerslostondrivethrough = 0;
    int carstotal = 0, carsserved = 0, carslost = 0;
    int dishday1type = 0, dishday1count = 0, dishday2type = 0, dishday2count = 0; // eProduct and portions
};

struct TLevelData : TLevelUpgrades, TLevelResults {
    // What the player owns passes on to the next level, how a level went stays with it.
    void CopyUpgrades(const TLevelUpgrades& other) { TLevelUpgrades::operator=(other); }
    void CopyResults(const TLevelResults& other) { TLevelResults::operator=(other); }

    void RaiseUpgrades(const TLevelData& before); // to at least what the player owned there

    int shopwaits = 0; // 1: the level before was won, and shop and minigame lie between; the way leads through both

    void ClearCounters() { // of guests, cars and burnt food
        burncount = customerstotal = customersserved = 0;
        customerslostontable = customerslostonqueue = customerslostondrivethrough = 0;
        carstotal = carsserved = carslost = 0;
    }

    struct TSavedField {
        const char* key;
        int TLevelData::*field;
        bool             isOwned; // and so passes on to the next level
    };
    static const std::vector<TSavedField>& GetSavedFields();
};
