#pragma once

#include "game/menu/elements/picture.h"
#include "game/menu/elements/sound.h"
#include "game/menu/elements/text.h"

#include <memory>
#include <vector>

namespace OV51 {
class TWindow;
}

// What the main menu plays behind its buttons, told by a file under "config/menu":
//
//   [COMMON]
//   time = 2                        seconds
//   [SOUND_1] [SOUND_2] ...         elements/sound.h
//   [TEXT_1] ...                    elements/text.h
//   [PICTURE_1] ...                 elements/picture.h
//   [PLAY_BUTTONS]                  a picture too, which takes the menu's window "play_buttons_holder" along; so do
//                                   [BUTTONS], [WELCOME] and [COPYRIGHT]
//
// Each kind is counted from 1 on; a missing number ends it.
class TMenuScene {
public:
    TMenuScene(const OV51::str& iniPath, OV51::TWindow* menu);

    bool Update(float dt); // true: it has come to its end
    void Draw();           // also moves the windows
    void Stop();           // back to the start

private:
    void AddPictures(const OV51::str& iniPath);
    void AddHolders(const OV51::str& iniPath, OV51::TWindow* menu);

    TCPicture                               mRoot;
    std::vector<std::unique_ptr<TCPicture>> mPictures; // and the holders
    std::vector<std::unique_ptr<TCText>>    mTexts;
    std::vector<std::unique_ptr<TCSound>>   mSounds;
    std::vector<TDeepObj*>                  mDrawList; // by depth
    float                                   mElapsed = 0, mDuration = 0;
};
