#pragma once

#include "engine/windows/window.h"

#include <array>
#include <memory>

namespace OV51 {

class TTexture;

// A button with a picture for each state. Pressed, it tells its parent (kButtonPress with its name); when no
// window takes that, its command runs in the screen's script. Windows inside it may belong to single states.
class TButton : public TWindow {
    OV_CLASS(TButton, TWindow)
public:
    enum EType { kPush = 0, kToggle = 1, kRadio = 2 };
    enum EState { kUp = 0, kDown = 1, kOver = 2, kDownOver = 3 };

    TButton();
    ~TButton() override;

    void Init(TWindowStyle& style) override;
    void PostChildrenInit(TWindowStyle& style) override;
    void Draw() override;
    void AdoptChild(TWindow* child) override;
    bool OnMouseDown(const TPoint& point) override;
    bool OnMouseMove(const TPoint& point) override;
    bool OnMouseUp(const TPoint& point) override;
    void OnMouseLeave() override;
    bool OnMouseHover(const TPoint& point) override;

    virtual void Press();
    virtual void StateUpdate(); // shows what the finger and the on state make of it
    virtual void SetState(int state);

    bool IsOn() const { return mOn; }
    void SetOn(bool on); // a radio button turns the others of its group off
    void SetType(EType type) { mType = type; }
    int  GetState() const { return mState; }
    void SelectLayer(int layer) { mLayer = layer; } // a state, or -1 for all: of the children adopted next
    const TLuaFunction* GetCommand() const { return mCommand.get(); }

    static TButton* FindByKey(TWindow* root, int key); // the one that Enter or Escape presses; null: none

protected:
    std::array<std::shared_ptr<TTexture>, 4> mGraphics;
    float                                    mScale = 1;
    EType                                    mType = kPush;

private:
    struct TLayerChild {
        uint32_t window;
        int      layer;
    };

    std::vector<TLayerChild>      mLayerChildren;
    std::unique_ptr<TLuaFunction> mCommand;
    str                           mSound;
    int                           mLayer = -1;
    int                           mState = kUp;
    int                           mSink = 0; // how far what it holds goes down with the face
    int                           mSunk = 0;
    bool                          mOn = false;
    bool                          mPressed = false;
    bool                          mOver = false;
    bool                          mIsDefault = false;
    bool                          mIsCancel = false;
};

} // namespace OV51
