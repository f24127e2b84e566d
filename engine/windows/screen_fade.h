#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>

namespace OV51 {

class TTexture;

// Lets a screen or a dialog that has closed give way softly: its last picture lies over what is seen next and fades.
class TScreenFade {
public:
    void Keep(int width, int height, const std::function<void()>& draw); // draw: what is to be seen now
    void Draw();                                                         // in a frame, over all screens
    void End() { mPicture.reset(); }

private:
    std::shared_ptr<TTexture> mPicture;
    float                     mAlpha = 0;
    std::optional<uint32_t>   mLastFrame;
};

} // namespace OV51
