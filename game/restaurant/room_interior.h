#pragma once

#include "game/restaurant/room_pictures.h"
#include "game/scene/highlight_blink.h"

class TSpriteText;

// The room around everything: walls, floors, counters, tables and what the player has bought to make it nicer; the sign of
// the dish of the day, the sign that says it is closed, and whatever passes by outside the windows.
class TRoomInterior : private TRoomPictures {
public:
    virtual ~TRoomInterior();

    void SetDishOfTheDay(int portions); // none: the sign is dark

protected:
    TRoomInterior(); // as the player's record says; the family adds what only it has

    using TRoomPictures::AddPicture;
    void HighLightSign(bool on) { mSignHighlighted = on; }
    void UpdateRoom(float dt);

private:
    void AddUpgrades();
    void AddTables();
    void AddSigns();

    std::shared_ptr<OV51::TSprite> mDishSign, mClosedSign;
    std::shared_ptr<TSpriteText>   mClosedText;
    THighlightBlink                mBlink;
    int                            mPortions = 1; // the sign is made lit
    bool                           mSignHighlighted = false;
};
