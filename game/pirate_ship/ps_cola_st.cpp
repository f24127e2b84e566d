/*
 * Runs a tap through empty, filling and ready and back to empty. SetItem moves it on at a touch,
 * and Update ends the filling when the work time is over. After construction every change goes
 * through SetState, which keeps the item, the pictures and the timers in agreement with the state.
 * During the filling Bubble sends up particles at intervals.
 */
#include "game/pirate_ship/ps_cola_st.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"
#include "game/data/str_utils.h"
#include "game/data/xml_values.h"
#include "game/scene/effects/particles.h"

#include <numbers>

using namespace OV51;

TPSColaSt::TPSColaSt(bool left, const str& placement)
    : TPSStation(4)
    , mTap(mPictures.Add(CreateGameAnimation(), 1))
    , mFlow(mPictures.Add(CreateGameAnimation())) {
    const TiXmlElement* element = FindElement("o_cola_st.xml", placement);
    const TiXmlElement* place = element ? element->FirstChildElement("cola01") : nullptr;
    const TiXmlElement* emission = element ? element->FirstChildElement("particle_emission") : nullptr;
    TResourceManager*   resources = TResourceManager::GetInstance();

    const str pictures = "restaurants/pirate_ship/objects/cola_ice_st/";
    mTap->SetTexture(resources->GetAnimTexture(pictures + "tap"));
    mPictures.SetOffset(mTap, XmlVec2(element, "glass_off"));
    mBlink.Add(mTap);
    if (left) mBlink.Add(mPictures.Add(TSprite::Create(0, resources->GetTexture(pictures + "barrel", true))));

    mFlow->SetTexture(resources->GetAnimTexture(XmlAttribute(element, "texture_flow")));
    mFlow->Play("main");
    mPictures.SetOffset(mFlow, XmlVec2(element, "flow_off"));
    // The flow's layer is configured as an absolute number but stored relative to the place's
    // layer, one higher: flow_layer 12 with layer 10 gives an offset of 3.
    mPictures.SetLayerOffset(mFlow, XmlInt(element, "flow_layer") + 1 - XmlInt(place, "layer"));
    mPictures.Add(TSprite::Create(0, resources->GetTexture(XmlAttribute(element, "speed_icon"), true)), 3,
                  XmlVec2(element, "speed_icon_pos"));

    mWorkTime = XmlFloat(element, "work_time");
    mEmission.load(emission);
    mBubbleOffset = XmlVec2(emission, "off");
    mBubbleRangeX = strUtils::strToFloatRange(XmlAttribute(emission, "range_x"));
    mBubbleRangeY = strUtils::strToFloatRange(XmlAttribute(emission, "range_y"));
    mSparkleOffset = XmlVec2(element, "effect_off");

    InitTouch(element);
    InitPlace(place);
    // The state is kEmpty already, but this call is still needed to hide the flow and start the
    // "empty" animation.
    SetState(kEmpty);
}

void TPSColaSt::SetState(EState state) {
    // Indexed by EState, so the names must stay in the order of the enum.
    static constexpr const char* kAnimations[] = {"empty", "work", "ready"};
    constexpr int                kSparkles = 6;
    mState = state;
    mItem = {.id = state == kReady ? sPSItemInfo::kCola : sPSItemInfo::kNothing};
    mFlow->SetVisible(state == kFilling);
    mTap->Stop();
    mTap->Play(kAnimations[state]);
    if (state == kFilling) {
        mWorkLeft = mWorkTime;
        mEmission.Reset();
        mEmission.elapsed = mEmission.duration; // the first bubble rises at once
    } else if (state == kReady) {
        TAudioManager::Play("audio/sfx/game/cola_ready");
        // The angles divide the full circle evenly: six sparkles leave at 60, 120 and so on up to
        // 360 degrees.
        for (int i = 1; i <= kSparkles; ++i)
            new TZVFXSnowflake(mPosition + mSparkleOffset,
                               2 * std::numbers::pi_v<float> * float(i) / kSparkles);
    }
}

void TPSColaSt::Update(float dt) {
    // Stands before the early return because the highlight has to work on an empty or ready tap
    // too.
    mBlink.Update(mHighlighted, dt);
    if (mState != kFilling) return;
    Bubble(dt);
    mWorkLeft -= dt;
    if (mWorkLeft <= 0) SetState(kReady);
}

void TPSColaSt::Bubble(float dt) {
    mEmission.Advance(dt);
    // At most one bubble rises in a frame, however long the frame was.
    if (!mEmission.Elapsed()) return;
    mEmission.Reset();
    const TVec2 spread(cRandom::RandFloatRange(mBubbleRangeX.x, mBubbleRangeX.y),
                       cRandom::RandFloatRange(mBubbleRangeY.x, mBubbleRangeY.y));
    new TZVFXColoredParticle(mPosition + mBubbleOffset + spread, "restaurants/cola_work_particle",
                             str::getFormatted("config/curves/fx_work_snow%d.xml", cRandom::RandRange(1, 3)),
                             {0.8f, 0.8f, 1, 1}, GetLayer() + 1);
}

bool TPSColaSt::SetItem(sPSItemInfo /*item*/) {
    if (mState == kFilling) return false;
    // The sound has to be decided before SetState, while the old state still tells a new filling
    // from a glass being taken.
    if (mState == kEmpty) TAudioManager::Play("audio/sfx/game/work_cola");
    SetState(mState == kEmpty ? kFilling : kEmpty);
    return true;
}

bool TPSColaSt::AquireQuillaItem(sPSItemInfo& /*left*/, sPSItemInfo& /*right*/, bool onlyAsk) {
    // Here a tap can only be started. A ready glass is not handed out and the hands stay as they
    // are; with onlyAsk the answer comes without starting anything.
    if (mState != kEmpty) return false;
    if (!onlyAsk) SetItem({});
    return true;
}

void TPSColaSt::FilterApprenticeList(std::list<int>& needed) {
    // A glass that is filling or ready is counted against the need for plain and iced cola alike.
    if (mState == kEmpty) return;
    ExcludeItemFromList(sPSItemInfo::kCola, needed);
    ExcludeItemFromList(sPSItemInfo::kColaWithIce, needed);
}
