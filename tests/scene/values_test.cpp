/*
 * Checks the values that scene data is read into, then the events and object pools that run a
 * scene. Small XML texts are parsed by a helper and handed to the loaders as elements, while
 * numbers, tags and ini sections are read from plain text. The event and storage tests change the
 * list of listeners or objects while it is being walked. Their counters are static or kept in the
 * listener, so an object can be counted after it has been deleted.
 */
#include "game/data/bezier_function_set.h"
#include "game/data/bezier_function_union.h"
#include "game/data/enums.h"
#include "game/data/ini.h"
#include "game/data/poly.h"
#include "game/data/str_utils.h"
#include "game/data/time_interval.h"
#include "game/scene/event.h"
#include "game/scene/storage.h"

#include "engine/files/xml.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// The element points into mDocument, so it's valid only while this holder lives. A temporary lasts
// until the end of the full expression, which covers the load call it's passed to.
struct TElement {
    explicit TElement(const char* text) { mDocument.Parse(text); }
                  operator const TiXmlElement*() const { return mDocument.RootElement(); }
    TiXmlDocument mDocument;
};

TEST(Values, ComeOutOfTexts) {
    EXPECT_EQ(strUtils::strToVec2("12; -3.5e1"), TVec2(12, -35));
    EXPECT_EQ(strUtils::strToVec2("7"), TVec2(7, 0));
    EXPECT_EQ(strUtils::strToVec2(""), TVec2(0, 0));
    // A number that the text lacks comes from the default: 4 replaces 1 and the 2 stays.
    EXPECT_EQ(strUtils::strToPoint("x=4", {1, 2}), (TPoint{4, 2}));
    // Channels are divided by 255, so 51 gives 0.2, and alpha is 1 unless a fourth number is
    // given.
    EXPECT_EQ(strUtils::strToColor("255 0 51"), (TColor{1, 0, 0.2f, 1}));
    EXPECT_EQ(strUtils::strToColor("0,0,0,0").alpha, 0);
}

TEST(Values, ATimeIntervalReadsOneValueOrTwo) {
    sTimeInterval time;
    // An empty val counts as absent, so min and max apply; a filled one overrides both.
    time.load(TElement("<t val='' min='1' max='2'/>"));
    EXPECT_EQ(TVec2(time.minimum, time.maximum), TVec2(1, 2));
    time.load(TElement("<t val='6' min='1' max='2'/>"));
    EXPECT_EQ(TVec2(time.minimum, time.maximum), TVec2(6, 6));
    // A null element resets the 6 left by the previous load instead of keeping it.
    time.load(nullptr);
    EXPECT_EQ(TVec2(time.minimum, time.maximum), TVec2(0, 0));
}

TEST(Values, CellsAreFoundTowardZero) {
    // 7 lies below 8, the screen position of cell 0, and must still give 0 rather than -1. Cell 3
    // maps to 3 * 16 + 8 = 56.
    EXPECT_EQ(CalcScreenToNet({7, 24}), (TPoint{0, 1}));
    EXPECT_EQ(CalcNetToScreen({3, 0}), TVec2(56, 8));
}

TEST(Values, OutlinesAreHit) {
    Poly roof, sign, far;
    roof.Load(TElement("<bbox x1='0' y1='0' x2='20' y2='0' x3='10' y3='20'/>"));
    EXPECT_TRUE(Math::PointInPolygon({10, 10}, roof));
    // At y = 18 the triangle spans x from 9 to 11 only, so x = 1 misses it although the box from 0
    // to 20 holds it.
    EXPECT_FALSE(Math::PointInPolygon({1, 18}, roof)); // in the bounds only
    // Corners are taken whatever their attributes are called. At y = 5 the roof reaches from 2.5
    // to 17.5, which encloses 9 to 11.
    sign.Load(TElement("<bbox a='9' b='5' c='11' d='5' e='10' f='7'/>"));
    EXPECT_TRUE(Math::IntersectPolygons(roof, sign)); // no edges cross: it lies inside
    far = sign;
    far.Translate({0, 30});
    EXPECT_FALSE(Math::IntersectPolygons(roof, far));
    EXPECT_FALSE(Math::IntersectPolygons(roof, Poly()));
}

TEST(Values, ThingsHaveTheirNames) {
    // The bare numbers pin the enum values, so a shifted enumerator fails here.
    EXPECT_EQ(Tags<eProduct>::getValue("soup_tomato_bad"), 24);
    EXPECT_EQ(Tags<eProduct>::getTag(kProductDirtyGlass), "dirty_glass");
    EXPECT_EQ(Tags<eProduct>::getValue(""), kProductNone);
    EXPECT_EQ(Tags<eObjectID>::getValue("quality_request"), 32);
    EXPECT_EQ(Tags<eObjectID>::getTag(kObjectBlender), "");
    TagTable<eDirection> table;
    table.registerTag(kDirectionUp, "up");
    // A second tag for the same value adds another way to read it, but the first one stays the tag
    // that is written.
    table.registerTag(kDirectionUp, "north");
    EXPECT_EQ(table.getTag(kDirectionUp), "up");
    EXPECT_EQ(table.getValue("north"), kDirectionUp);
}

TEST(Values, AnEventTellsAllAndGivesTheLastAnswer) {
    struct TListener {
        bool Hear(int value) {
            mHeard.push_back(value);
            return value > 1;
        }
        std::vector<int> mHeard;
    } listener;
    Event1<bool, int> event;
    // With no listener there is no answer to pass on, so the result is a default bool.
    EXPECT_FALSE(event(5));
    event.Add(new MethodDelegate1(&listener, &TListener::Hear));
    event.Add(new MethodDelegate1(&listener, &TListener::Hear));
    EXPECT_TRUE(event(2));
    EXPECT_EQ(listener.mHeard, (std::vector{2, 2}));
}

TEST(Values, AListenerLeavesWithItsSubscription) {
    struct TGuest {
        // mOnBell is declared last, so it subscribes after the other members are ready and
        // unsubscribes before they are destroyed.
        explicit TGuest(Event0<void>& bell)
            : mOnBell(bell.Listen(new MethodDelegate0(this, &TGuest::Hear))) {}
        void Hear() {
            ++mHeard;
            // In the first guest this deletes a listener that the running call has yet to reach;
            // that one must be skipped, not called.
            mNeighbour.reset();
        }
        int                     mHeard = 0;
        std::unique_ptr<TGuest> mNeighbour;
        TSubscription           mOnBell;
    };
    auto   bell = std::make_unique<Event0<void>>();
    TGuest first(*bell);
    first.mNeighbour = std::make_unique<TGuest>(*bell); // goes while the bell rings, before its turn
    (*bell)();
    EXPECT_EQ(first.mHeard, 1);
    first.mOnBell = TSubscription();
    (*bell)();
    EXPECT_EQ(first.mHeard, 1);
    EXPECT_TRUE(bell->Empty());
    TGuest last(*bell);
    bell.reset(); // a guest may stay longer than the bell
}

// The curve x rises by 10 per unit of time. A curve inside a folder is looked up with the folder's
// name and a dot in front.
constexpr char kCurves[] =
    "<curves><curve name='x' linear='1'><point t='0' v='10'/><point t='2' v='30'/></curve>"
    "<folder name='logo'><curve name='scale'><point t='0.5' v='1'/><point t='1.5' v='2'/>"
    "</curve></folder></curves>";

TEST(Curves, RunThroughTheirPoints) {
    TBezierFunctionSet curves;
    ASSERT_TRUE(curves.Load(TElement(kCurves)));
    // 10 + 20 * 0.5 / 2 = 15. Outside its points a curve holds its first or last value.
    EXPECT_NEAR(curves.getValue("x", 0.5f, 0), 15, 0.01);
    EXPECT_EQ(curves.getValue("x", 9, 0), 30);
    EXPECT_EQ(curves.getValue("logo.scale", 0, 0), 1);
    EXPECT_NEAR(curves.getValue("logo.scale", 1, 0), 1.5, 0.01);
    // A straight line would give 1.2 at 0.7, so staying below 1.15 shows the easing.
    EXPECT_LT(curves.getValue("logo.scale", 0.7f, 0), 1.15); // it sets off softly
    EXPECT_EQ(curves.getValue("scale", 1, 7), 7);
    EXPECT_EQ(curves.getMaxArgDefined("logo.scale"), 1.5);
}

TEST(Curves, ACursorWrapsOnceOrRestsAtTheEnd) {
    TBezierFunctionSet curves;
    curves.Load(TElement(kCurves));
    TBezierFunctionUnion cursor(&curves);
    cursor.Start(true);
    // The longest curve ends at 2, so a looping cursor goes on at 2.5 - 2 = 0.5.
    cursor.Advance(2.5);
    EXPECT_EQ(cursor.GetTime(), 0.5);
    EXPECT_FALSE(cursor.IsComplete());
    cursor.Start(false);
    cursor.Advance(2.5);
    EXPECT_TRUE(cursor.IsComplete());
    EXPECT_EQ(cursor.getValue("x", 0), 30);

    TBezierFunctionUnion nothing(nullptr);
    // Without a set there is no length to wrap around, so even a looping cursor is complete and
    // reads give the default.
    nothing.Start(true);
    nothing.Advance(0.1f);
    EXPECT_TRUE(nothing.IsComplete());
    EXPECT_EQ(nothing.getValue("x", 3), 3);
}

TEST(Ini, SectionsHoldTheirKeys) {
    TTempFolder folder;
    // Mixed line ends, a line without '=' and an unclosed section header must not disturb the keys
    // around them.
    folder.Write("menu.ini",
                 "; remark\r\n[COMMON]\r\n time = 4.5 \r\n[PICTURE_1]\nposition=1 2\nbroken line\n[EMPTY");
    TIni ini("::" + folder.Path("menu.ini"));
    ASSERT_TRUE(ini.Load());
    EXPECT_EQ(ini.Get("COMMON", "time"), "4.5");
    EXPECT_EQ(ini.Get("PICTURE_1", "position"), "1 2");
    EXPECT_EQ(ini.Get("PICTURE_1", "time"), "");
    EXPECT_FALSE(ini.SectionExist("PICTURE_2"));
}

// Lives for so many updates; the first one makes a second object on its way.
struct TSpark {
    explicit TSpark(int life)
        : mLife(life) {
        ++sAlive;
        // The pool owns the object from here on, which is why the tests call new and never delete.
        TStorage<TSpark>::Add(this);
    }
    ~TSpark() { --sAlive; }
    void Update() {
        // Adds to the pool while the pool is updating it.
        if (mLife == 2) new TSpark(1);
        if (--mLife > 0) return;
        // Finishing twice must delete once; a second deletion would push sAlive below zero.
        TStorage<TSpark>::Finish(this);
        TStorage<TSpark>::Finish(this);
    }
    int               mLife;
    static inline int sAlive = 0;
};

TEST(Storage, ObjectsLiveAndDieInTheirPool) {
    const auto frame = [] {
        TShortLived::Update();
        return TStorage<TSpark>::GetCount();
    };
    new TSpark(1);
    new TSpark(2);
    // The spark with life 1 ends, and the one with life 2 drops to 1 and makes another. The
    // newcomer waits for the next frame, or the count would be 1.
    EXPECT_EQ(frame(), 2); // one has gone, one has come
    EXPECT_EQ(frame(), 0);
    EXPECT_EQ(TSpark::sAlive, 0);
    new TSpark(5);
    TStorage<TSpark>::DestroyAll();
    EXPECT_EQ(TSpark::sAlive, 0);
}

// Holds a spark that it has made, and asks it for something at its own end.
struct TLamp {
    TLamp() {
        TStorage<TLamp>::Add(this);
        mSpark = new TSpark(7);
    }
    // Reads the spark during the lamp's own destruction, so Clear must delete the lamp before the
    // spark it made, though both are in different pools.
    ~TLamp() { sLastSeen = mSpark->mLife; }
    TSpark*           mSpark;
    static inline int sLastSeen = 0;
};

TEST(Storage, WhatAnObjectMadeOutlivesIt) {
    new TLamp;
    TShortLived::Clear();
    EXPECT_EQ(TLamp::sLastSeen, 7);
    EXPECT_EQ(TSpark::sAlive, 0);
}

} // namespace
