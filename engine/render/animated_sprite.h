#pragma once

#include "engine/render/sprite.h"

namespace OV51 {

class T2dAnimation;
class T2dAnimationInstance;
class TAnimatedTexture;
class TClock;

// A sprite that shows one frame of an animated texture and plays its timelines. The texture is shared; the frame
// and the place in the timeline are this sprite's own. An animation moves on only while its sprite is drawn.
//
//   auto cook = TAnimatedSprite::Create(0);
//   cook->SetTexture(TAnimatedTexture::Get("people/cook"));
//   cook->SetClock(gameClock);
//   cook->Play("wave");
class TAnimatedSprite : public TSprite {
    OV_CLASS(TAnimatedSprite, TSprite)
public:
    static std::shared_ptr<TAnimatedSprite> Create(int layer);

    explicit TAnimatedSprite(int layer = 0);
    ~TAnimatedSprite() override;

    void Play(const str& timeline); // of its texture; a name that it lacks stops
    void Play(const std::shared_ptr<T2dAnimation>& animation);
    void Stop();                                  // the last frame stays
    bool IsPlaying(int depth = 0) const;          // with children down to this depth; a paused one plays
    void SetClock(std::shared_ptr<TClock> clock); // rewinds what plays

    virtual void SetCurrentFrame(int frame); // -1: none
    virtual int  GetCurrentFrame() const { return mFrame; }
    virtual int  GetNumFrames() const;

    std::shared_ptr<TAnimatedTexture> GetAnimatedTexture() const { return mAnimatedTexture; }

    void  Draw(const TDrawSpec& parent, int depth = -1) override;
    TRect GetRect(const TDrawSpec& parent, int depth = -1) override;
    void  SetTexture(std::shared_ptr<TTexture> texture) override;

protected:
    void DrawSprite(const TDrawSpec& spec) override;

private:
    void SelectFrame(); // on the texture, which others use too

    int                                   mFrame = 0;
    std::shared_ptr<TAnimatedTexture>     mAnimatedTexture; // when the texture is one
    std::shared_ptr<T2dAnimationInstance> mAnimation;
    std::shared_ptr<TClock>               mClock;
};

} // namespace OV51
