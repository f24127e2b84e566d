#pragma once

#include "engine/render/images/picture.h"

namespace OV51 {

// The launch picture: it fills the window from its opening until the first frame. The bundle's information list
// names it. There are no services yet when it is drawn, only the display.
class SplashViewController {
public:
    SplashViewController(); // reads the picture; a line when there is none

    void Draw() const; // as the display's frame; black without a picture

private:
    TPicture mPicture;
};

} // namespace OV51
