/*
 * Adds a back picture, a speed icon, a running stream and snow to what a station does. Init reads
 * their pictures and places from the level's element. While the station works, Update shows the
 * stream and lets a timer throw single puffs of snow. Complete hides the stream and ends with a
 * ring of flakes before the station's own completion runs.
 */
#include "game/log_ride/lr_cola.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/scene/effects/particles.h"

#include <numbers>

using namespace OV51;

TLRCola::TLRCola()
    : mBack(mPictures.Add(TSprite::Create(0)))
    , mSpeedIcon(mPictures.Add(TSprite::Create(0)))
    , mFlow(mPictures.Add(CreateGameAnimation())) {}

void TLRCola::Init(const TiXmlElement* level, const TiXmlElement* root) {
    TLRStation::Init(level, root);
    TResourceManager* resources = TResourceManager::GetInstance();

    const TiXmlElement* snow = level ? level->FirstChildElement("particle_emission") : nullptr;
    mSnowPause.load(snow);
    mSnowPause.Reset();
    mSnowOffset = XmlVec2(snow, "off");
    mSnowRangeX = XmlVec2(snow, "range_x");
    mSnowRangeY = XmlVec2(snow, "range_y");
    mBurstOffset = XmlVec2(level, "effect_off");

    // A picture's offset and layer are relative to the station, so they are set once here and hold
    // wherever it is put.
    const auto place = [&](const auto& picture, const char* offset, const char* layer) {
        mPictures.SetOffset(picture, XmlVec2(level, offset));
        mPictures.SetLayerOffset(picture, XmlInt(level, layer));
    };
    mBack->SetTexture(resources->GetTexture(XmlAttribute(level, "texture_back"), true));
    place(mBack, "back_off", "back_layer");
    HighlightToo(mBack);
    mFlow->SetTexture(resources->GetAnimTexture(XmlAttribute(level, "texture_flow"), true));
    place(mFlow, "flow_off", "flow_layer");
    // The animation is started here but stays hidden; Update shows it with the first step of work.
    mFlow->SetVisible(false);
    mFlow->Play("main");
    mSpeedIcon->SetTexture(resources->GetTexture(XmlAttribute(level, "speed_icon"), true));
    place(mSpeedIcon, "speed_icon_pos", "speed_icon_layer");
}

void TLRCola::Update(float dt) {
    if (IsWork()) {
        mFlow->SetVisible(true);
        // The pause advances only during work, so what has elapsed when work stops counts towards
        // the next puff.
        mSnowPause.Advance(dt);
        if (mSnowPause.Elapsed()) {
            mSnowPause.Reset();
            ThrowSnow();
        }
    }
    TLRStation::Update(dt);
}

void TLRCola::ThrowSnow() {
    // In a range x is the lower end and y the upper: (-5, 5) shifts a puff by at most 5 to either
    // side.
    const TVec2 shift(cRandom::RandFloatRange(mSnowRangeX.x, mSnowRangeX.y),
                      cRandom::RandFloatRange(mSnowRangeY.x, mSnowRangeY.y));
    new TZVFXColoredParticle(GetPosition() + mSnowOffset + shift, "restaurants/cola_work_particle",
                             str::getFormatted("config/curves/fx_work_snow%d.xml", cRandom::RandRange(1, 3)),
                             {0.8f, 0.8f, 1, 1}, GetLayer() + 1);
}

void TLRCola::Complete() {
    constexpr int kFlakes = 6;
    // The flakes share a full circle evenly: with six, i = 1 gives 60 degrees, i = 2 gives 120 and
    // i = 6 gives 360.
    for (int i = 1; i <= kFlakes; ++i)
        new TZVFXSnowflake(GetPosition() + mBurstOffset,
                           float(i) * 2 * std::numbers::pi_v<float> / float(kFlakes));
    mFlow->SetVisible(false);
    TLRStation::Complete();
}
