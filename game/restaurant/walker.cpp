/*
 * Moves a figure along a path of straight stretches and picks the picture that fits. CalcPath
 * fills the path, Move consumes it frame by frame and sets the state, and Show turns the state
 * into a picture, a little late when she stops. Every change of place goes through the subclass's
 * SetPosition to PlaceBody, which sets scale, layer and leap. The state is what she does and the
 * pose what is seen; pictures and hands follow the pose. ReadWalker and InitPathPoints have to run
 * before she can walk.
 */
#include "game/restaurant/walker.h"

#include "game/data/poly.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/user_data.h"

#include "engine/files/xml.h"

#include <algorithm>

using namespace OV51;

TWalker::TWalker(const char* folder, int handPictures)
    : mBody(mPictures.Add(CreateGameAnimation()))
    , mLeapShadow(mPictures.Add(TSprite::Create(0), -1)) {
    // In the order of EState from kStanding to kRight; left shares the art of right and is
    // mirrored in Show.
    static constexpr const char* kWays[] = {"/stand", "/run_u", "/run_d", "/run_r", "/run_r"};
    static constexpr const char* kLeaps[] = {"/leap_u", "/leap_d"};
    const auto                   load = [&](const char* way, auto& art) {
        for (int hands = 0; hands <= handPictures; ++hands) {
            // No digit stands for empty hands, so two full hands on the way up are FOLDER/run_u2.
            // The arrays have room for 0 to 2, so handPictures must not be above 2.
            const str name = str(folder) + way + (hands ? str::getFormatted("%d", hands) : str());
            art[size_t(hands)] = TResourceManager::GetInstance()->GetAnimTexture(name);
            TResourceManager::GetInstance()->PreloadTexture(name);
        }
    };
    for (size_t state = 0; state < mArt.size(); ++state) load(kWays[state], mArt[state]);
    for (size_t way = 0; way < mLeapArt.size(); ++way) load(kLeaps[way], mLeapArt[way]);
    mLeapShadow->SetTexture(TResourceManager::GetInstance()->GetTexture("restaurants/common/leap_shadow"));
    mLeapShadow->SetVisible(false);
}

void TWalker::InitPathPoints() {
    mGrid.Load(TUserData::GetInstance()->mPathElem);
}

void TWalker::ReadWalker(const TiXmlElement* quilla, const char* layers) {
    if (!quilla) return;
    mSpeed = XmlFloat(quilla, "speed");
    mBodyOffset = {0, XmlFloat(quilla, "center_pos_off_y")};
    mPictures.SetOffset(mBody, mBodyOffset);
    const TVec2 reach{XmlFloat(quilla, "hand_pos_off_x"), XmlFloat(quilla, "hand_pos_off_y")};
    static constexpr const char* kWays[] = {"stand", "up", "down", "left", "right"};
    for (size_t state = 0; state < mHandOffsets.size(); ++state) {
        const TiXmlElement* way = XmlChild(quilla, kWays[state]);
        // With a reach of 28 and a factor of -1 the hand is 28 pixels left of her middle. The
        // height is the same for all ways.
        mHandOffsets[state][0] = {XmlFloat(way, "right_hand_pos_off_x") * reach.x, reach.y};
        mHandOffsets[state][1] = {XmlFloat(way, "left_hand_pos_off_x") * reach.x, reach.y};
    }
    // Without this element all bounds stay 0, and GetLeapWay then gives 0 everywhere.
    if (const TiXmlElement* leap = XmlChild(quilla, "leap"))
        mLeap = {XmlFloat(leap, "left"),   XmlFloat(leap, "right"),  XmlFloat(leap, "top"),
                 XmlFloat(leap, "bottom"), XmlFloat(leap, "height"), XmlFloat(leap, "front"),
                 XmlFloat(leap, "rise")};
    const TiXmlElement* list = XmlChild(quilla, layers);
    // The list ends at the first missing number. Its order counts, since PlaceBody takes the first
    // layer that fits.
    for (int i = 1; const TiXmlElement* each = XmlChild(list, str::getFormatted("layer%d", i)); ++i)
        mLayers.push_back({XmlInt(each, "y"), XmlInt(each, "layer")});
}

bool TWalker::CalcPath(const TPoint& cell) {
    return mGrid.FindPath(CalcScreenToNet(mPlace), cell, &mPath);
}

void TWalker::SnapToCell() {
    SetPosition(CalcNetToScreen(CalcScreenToNet(mPlace)));
}

void TWalker::StopWalking() {
    mPath.clear();
    mDirection = {};
    SetState(kStanding);
}

// A frame either turns or walks: at a corner she stops, and only the next frame looks where it goes on.
void TWalker::Move(float dt) {
    if (mPath.empty()) return;
    const TVec2 target = mPath.front();
    // No direction means that a stretch begins. This frame only finds the way to turn, x before y,
    // or drops a point that she is already on.
    if (mDirection == TVec2::ZERO) {
        const TVec2 way = target - mPlace;
        int         state = kStanding;
        if (way.x != 0) {
            mDirection = {way.x < 0 ? -1.0f : 1.0f, 0};
            state = way.x < 0 ? kLeft : kRight;
        } else if (way.y != 0) {
            mDirection = {0, way.y < 0 ? -1.0f : 1.0f};
            state = way.y < 0 ? kUp : kDown;
        } else {
            mPath.pop_front();
            if (mState == kTuning) state = kTuning;
        }
        if (state != mState) {
            SetState(state);
            SetPosition(mPlace); // what she carries changes sides with her
        }
        return;
    }
    TVec2       place = mPlace + mDirection * (GetSpeed() * dt);
    const TVec2 beyond = place - target;
    // The dot product is positive once she is past the target, whichever way she goes: walking
    // left to 300 and reaching 297 gives -3 * -1 = 3. She is then put on the target exactly, so
    // errors don't add up over the corners.
    if (beyond.x * mDirection.x + beyond.y * mDirection.y > 0) {
        place = target;
        mPath.pop_front();
        mDirection = {};
    }
    // At a corner the path isn't empty, so she keeps her walking state and no stop is shown.
    // Tuning has to outlast the end of the path.
    if (mPath.empty() && mState != kTuning) SetState(kStanding);
    SetPosition(place);
}

// Between two tasks she stands for a moment only; she doesn't turn to us for that.
void TWalker::SetState(int state) {
    constexpr float kShortStop = 0.1f;
    mState = state;
    // Only a change from a walking picture to standing is put off. A stop that is already being
    // counted isn't started again, and any other state cancels it.
    const bool stops = state == kStanding && mPose != kStanding && mPose != kTuning;
    if (!stops)
        mStopLeft = 0;
    else if (mStopLeft <= 0)
        mStopLeft = kShortStop;
    Show(stops ? mPose : state);
}

void TWalker::UpdatePose(float dt) {
    if (mStopLeft <= 0 || (mStopLeft -= dt) > 0) return;
    Show(kStanding);
    SetPosition(mPlace); // what she carries is moved with her hands
}

void TWalker::Show(int pose) {
    // In a leap the frame follows from her place and not from time, so the animation is stopped
    // and ShowLeap sets its progress.
    if (mLeaps) {
        mPose = pose;
        mBody->Stop();
        mBody->SetTexture(mLeapArt[pose == kUp ? 0 : 1][size_t(CountFullHands())]);
        mBody->mSpec.flags = 0;
        return ShowLeap();
    }
    // The jukebox is on her right; her hands are busy with it.
    const auto art = pose == kTuning ? mArt[kRight][0] : mArt[size_t(pose)][size_t(CountFullHands())];
    const str  animation = pose == kStanding || pose == kTuning ? str("main") : GetWalkAnimation();
    // Playing the same animation again would start it from its first frame, so nothing is done if
    // picture and animation are unchanged.
    if (pose == mPose && art == mBody->GetAnimatedTexture() && animation == mAnimation && mBody->IsPlaying())
        return;
    mPose = pose;
    mAnimation = animation;
    mBody->Stop();
    mBody->SetTexture(art);
    mBody->mSpec.flags = pose == kLeft ? uint32_t(TDrawSpec::kFlipHorizontal) : 0;
    mBody->Play(animation);
}

void TWalker::PlaceBody(const TVec2& position) {
    // Full size at y = 585, and a twentieth less for each 100 pixels further up: y = 385 gives
    // 0.9.
    PlaceBody(position, 1 - 0.0005f * (585 - position.y));
}

void TWalker::PlaceBody(const TVec2& position, float scale) {
    // The place has to be set first, since GetLeapHeight and GetLeapWay below read it.
    mPlace = position;
    mScale = scale;
    const TVec2 leap{0, -GetLeapHeight()};
    mPictures.SetPosition(position + leap);
    // Show is needed only where a leap begins or ends, to change between walking and leaping art.
    if (const bool leaps = GetLeapWay() > 0; leaps != mLeaps) {
        mLeaps = leaps;
        mLeapShadow->SetVisible(leaps);
        Show(mPose);
    }
    if (mLeaps) ShowLeap();
    const TVec2 body = position + mBodyOffset;
    mBody->mSpec.matrix = TDrawSpec(body + leap, 1, scale).matrix;
    for (const sLayer& each : mLayers) {
        // With layers at y = 270 and 390, a body at 300 takes the second. Below the last one she
        // keeps the layer she had. The leap's height is left out, so jumping doesn't change her
        // layer.
        if (float(each.y) <= body.y) continue;
        if (each.layer != mBodyLayer) SetLayer(mBodyLayer = each.layer);
        break;
    }
}

float TWalker::GetLeapWay() const {
    if (mPlace.x < mLeap.left || mPlace.x > mLeap.right || mPlace.y <= mLeap.top || mPlace.y >= mLeap.bottom)
        return 0;
    return (mPlace.y - mLeap.top) / (mLeap.bottom - mLeap.top);
}

float TWalker::GetLeapHeight() const {
    const float way = GetLeapWay();
    // A parabola, 0 at both ends and highest in the middle: with a height of 62, a quarter of the
    // way gives 4 * 0.25 * 0.75 * 62 = 46.5.
    return 4 * way * (1 - way) * mLeap.height;
}

void TWalker::ShowLeap() {
    const float way = GetLeapWay();
    // The way is counted downwards, so on the way up it falls from 1 to 0 and is turned round to
    // play the leap forwards.
    SetAnimProgress(mBody, mPose == kUp ? 1 - way : way);
    // On the counter's top, and on the floor before it
    const float shadow = mPlace.y < mLeap.front ? std::max(mLeap.top, mPlace.y - mLeap.rise) : mPlace.y;
    // All pictures were raised by the leap's height, so it is added again to keep the shadow down.
    // At y = 344 in the header's example the shadow lies at 344 - 46 = 298.
    mPictures.SetOffset(mLeapShadow, {0, shadow - mPlace.y + GetLeapHeight()});
}

TVec2 TWalker::GetHandPlace(int hand) const {
    // Tuning has no offsets of its own and lies beyond the array, so it uses those for standing.
    // The pose counts here, so that what she carries stays in the hands that are seen during a
    // short stop.
    return mPlace - TVec2(0, GetLeapHeight()) +
           mHandOffsets[size_t(mPose == kTuning ? kStanding : mPose)][size_t(hand)] * mScale;
}
