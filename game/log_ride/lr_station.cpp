/*
 * Turns one product into another over time, following a list of works read from XML. Run looks up
 * the raw product and starts the clock, Update advances it and calls Complete, and Take empties
 * the station for the next round. mProduct holds the raw product during work and the finished one
 * afterwards, so it has to be read together with mWorking. The tutorial can freeze the clock or
 * hold back completion.
 */
#include "game/log_ride/lr_station.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/restaurant/gauge.h"

using namespace OV51;

TLRStation::TLRStation()
    : mSprite(mPictures.Add(CreateGameAnimation()))
    , mProgress(TSprite::Create(-1)) {
    mProgress->SetVisible(false);
    mSprite->AddChild(mProgress);
}

void TLRStation::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    TResourceManager* resources = TResourceManager::GetInstance();
    mSprite->SetTexture(resources->GetAnimTexture(XmlAttribute(element, "texture"), true));
    mBlink.Add(mSprite);
    mAutorun = XmlAttribute(element, "autorun") == "1";

    // A repeated Init replaces the works instead of adding to them.
    mWorks.clear();
    for (auto* node = element ? element->FirstChild("work") : nullptr; node && node->ValueStr() == "work";
         node = node->NextSibling())
        if (const TiXmlElement* work = node->ToElement())
            mWorks.push_back({Tags<eProduct>::getValue(XmlAttribute(work, "raw")),
                              Tags<eProduct>::getValue(XmlAttribute(work, "product")),
                              XmlFloat(work, "time")});

    mQualityOption = XmlAttribute(element, "quality") == "1";
    // Without the quality option the timer gets kForever, and Complete does not start it by
    // itself.
    mQuality.Setup(XmlVec2(element, "quality_off"), XmlInt(element, "quality_layer"),
                   mQualityOption ? XmlFloat(element, "quality_decrease_time") : TQualityTime::kForever);
    mWorkSound = XmlAttribute(element, "work_sound");
    mReadySound = XmlAttribute(element, "ready_sound");
    mAtWork = resources->GetTexture(XmlAttribute(element, "texture_progress"), true);
    mReady = XmlAttribute(element, "texture_ready").empty()
                 ? mAtWork
                 : resources->GetTexture(XmlAttribute(element, "texture_ready"), true);
    mProgress->SetTexture(mAtWork);
    // Row 2 of the matrix is the translation, so this places the progress picture relative to its
    // parent, mSprite.
    mProgress->mSpec.matrix.m[2] = {XmlVec2(element, "texture_progress_pos"), 1};
    PlayAnim("empty");
}

// What it makes

const TLRStation::sWork* TLRStation::FindWork(eProduct sWork::*side, eProduct product) const {
    // The member pointer chooses the column to compare, so one search serves both directions. The
    // result points into mWorks and is valid only until Init fills that again.
    const auto found =
        std::find_if(mWorks.begin(), mWorks.end(), [&](const sWork& work) { return work.*side == product; });
    return found == mWorks.end() ? nullptr : &*found;
}

bool TLRStation::IsRawType(eProduct raw) const {
    return FindWork(&sWork::raw, raw);
}

bool TLRStation::IsProductType(eProduct product) const {
    return FindWork(&sWork::product, product);
}

eProduct TLRStation::WhatNeed(eProduct product) const {
    const sWork* work = FindWork(&sWork::product, product);
    return work ? work->raw : kProductNone;
}

eProduct TLRStation::WhatCook(eProduct raw) const {
    const sWork* work = FindWork(&sWork::raw, raw);
    return work ? work->product : kProductNone;
}

void TLRStation::GetWorkProducts(std::set<eProduct>& products) const {
    for (const sWork& work : mWorks) products.insert({work.raw, work.product});
}

// Work

bool TLRStation::Run(eProduct raw) {
    const sWork* work = FindWork(&sWork::raw, raw);
    if (!work) return false;
    mWorkTime = work->time;
    mElapsed = 0;
    mWorking = true;
    // Complete finds the work again through this raw product, so it must stay unchanged until
    // then.
    SetCurProduct(raw);
    PlayAnim("work");
    TAudioManager::Play(mWorkSound);
    mProgress->SetTexture(mAtWork);
    mProgress->SetVisible(true);
    return true;
}

void TLRStation::Complete() {
    // Brings the share to full even when Complete is called before the time is up.
    mElapsed = mWorkTime;
    mWorking = false;
    // Must come before SetCurProduct, which overwrites the raw product that the search needs.
    const sWork* work = FindWork(&sWork::raw, mProduct);
    if (!work) return;
    SetCurProduct(work->product);
    PlayAnim("ready");
    mProgress->SetTexture(mReady);
    FillFromBelow(*mProgress, 1);
    TAudioManager::Play(mReadySound);
    if (mQualityOption) SetQuality(true);
    TLRTutorialManager::Report(kStationIsReady);
}

eProduct TLRStation::Take() {
    // Copied first, because SetCurProduct clears mProduct.
    const eProduct taken = mProduct;
    SetCurProduct(kProductNone);
    SetQuality(false);
    mProgress->SetVisible(false);
    PlayAnim("empty");
    return taken;
}

void TLRStation::SetQuality(bool on) {
    if (on)
        mQuality.Start();
    else
        mQuality.Stop();
}

TLRObject::TComing TLRStation::GetComing() const {
    // While a lesson holds the work back, the time left says nothing about when the product will
    // come. Otherwise, a work of 4 seconds with 1.5 elapsed gives 2.5 and the finished product.
    if (!mWorking || IsKeptAtWork()) return {};
    return {mWorkTime - mElapsed, WhatCook(mProduct)};
}

bool TLRStation::IsKeptAtWork() {
    return TLRTutorialManager::TakesCare(kStoveWaits) || TLRTutorialManager::TakesCare(kBurnerWaits);
}

float TLRStation::GetWorkShare() const {
    return GetShare(mElapsed, mWorkTime);
}

void TLRStation::Update(float dt) {
    mBlink.Update(IsHighLighted(), dt);
    // A work without raw leaves mProduct at kProductNone while it runs, so IsEmpty alone would
    // restart it on every update.
    if (mAutorun && IsEmpty() && !mWorking) Run(kProductNone);

    const bool frozen = TLRTutorialManager::IsCookingFrozen();
    if (mWorking) {
        if (!frozen) mElapsed += dt;
        // When a lesson keeps the food at work, mElapsed may run past mWorkTime; Complete then
        // follows on the first update after the lesson lets go.
        if (mElapsed >= mWorkTime && !IsKeptAtWork()) Complete();
        FillFromBelow(*mProgress, GetWorkShare());
    }
    // Outside the work branch, because the quality time runs after the work is done.
    if (!frozen) mQuality.Update(dt);
}

// Look

void TLRStation::PlayAnim(const str& name) {
    // Rewinds first, so that the next animation does not begin at the frame where the last one
    // stopped.
    mSprite->Stop();
    mSprite->SetCurrentFrame(0);
    mSprite->Play(name);
}

void TLRStation::SetPosition(const TVec2& position) {
    TLRObject::SetPosition(position);
    mQuality.SetPosition(position);
}

void TLRStation::SetLayer(int layer) {
    TLRObject::SetLayer(layer);
    mQuality.SetLayer(layer);
}
