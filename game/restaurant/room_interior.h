#pragma once

#include "game/scene/highlight_blink.h"
#include "game/scene/pictures.h"

class TSpriteText;
class TiXmlElement;

// The room around everything: walls, floors, counters, tables and what the player has bought to make it nicer; the sign of
// the dish of the day, the sign that says it is closed, and whatever passes by outside the windows. Each picture has an
// element of its name in the world's file, and what has none is left out:
//
//   <interior>                                            "config/{world}/interior.xml"
//     <wall pos_x="512" pos_y="107" layer="5"/>
//     <interior01_2 .../>                                 the better one of the first decoration
class TRoomInterior {
public:
    virtual ~TRoomInterior();
    TRoomInterior(const TRoomInterior&) = delete;
    TRoomInterior& operator=(const TRoomInterior&) = delete;

    void SetDishOfTheDay(int portions); // none: the sign is dark

protected:
    TRoomInterior(); // as the player's record says; the family adds what only it has

    void AddPicture(const OV51::str& element,
                    const OV51::str& texture); // a texture of "restaurants/{world}/"
    void HighLightSign(bool on) { mSignHighlighted = on; }
    void UpdateRoom(float dt);

private:
    void AddUpgrades();
    void AddTables();
    void AddSigns();

    const TiXmlElement* const      mInterior; // null: an empty room
    TPictures                      mPictures;
    std::shared_ptr<OV51::TSprite> mDishSign, mClosedSign;
    std::shared_ptr<TSpriteText>   mClosedText;
    THighlightBlink                mBlink;
    int                            mPortions = 1; // the sign is made lit
    bool                           mSignHighlighted = false;
};
