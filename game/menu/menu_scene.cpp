/*
 * Builds a menu scene from an ini file and plays it. The constructor makes sounds, texts and
 * pictures and sorts what can be drawn by depth; Update() then passes the time on to them, and
 * Draw() works out the transforms from mRoot down before it draws. The holders sit in that tree
 * beside the pictures, so the same walk carries the menu's windows along.
 */
#include "game/menu/menu_scene.h"

#include "engine/core/system.h"
#include "engine/windows/window.h"
#include "game/data/resource_manager.h"
#include "game/menu/window_holder.h"

#include <algorithm>

using namespace OV51;

// The names of the sections "KIND_1", "KIND_2" and so on, as far as they go
static std::vector<str> GetSections(const TIni& ini, const char* kind) {
    std::vector<str> names;
    // The first gap ends the search: with SOUND_1, SOUND_2 and SOUND_4 the result holds two names.
    for (int n = 1;; ++n) {
        const str name = str::getFormatted("%s_%d", kind, n);
        if (!ini.SectionExist(name)) return names;
        names.push_back(name);
    }
}

TMenuScene::TMenuScene(const str& iniPath, TWindow* menu) {
    const TIni* ini = TResourceManager::GetInstance()->GetIni(iniPath);
    // Without the file the lists stay empty and mDuration stays 0, so the first Update() already
    // reports the end.
    if (!ini) {
        qkWriteDbg(str::getFormatted("There is no menu scene %s.", iniPath));
        return;
    }

    mDuration = ini->Get("COMMON", "time").to_float();
    for (const str& name : GetSections(*ini, "SOUND"))
        mSounds.push_back(std::make_unique<TCSound>(iniPath, name));
    for (const str& name : GetSections(*ini, "TEXT"))
        mTexts.push_back(std::make_unique<TCText>(iniPath, name));
    AddPictures(iniPath);
    AddHolders(iniPath, menu);

    // Texts go in before pictures, and the stable sort keeps that order among equal depths, so
    // there a text is drawn first.
    for (const auto& text : mTexts) mDrawList.push_back(text.get());
    for (const auto& picture : mPictures) mDrawList.push_back(picture.get());
    std::stable_sort(mDrawList.begin(), mDrawList.end(), &TDeepObj::Less);
}

void TMenuScene::AddPictures(const str& iniPath) {
    const TIni*               ini = TResourceManager::GetInstance()->GetIni(iniPath);
    const std::vector<str>    names = GetSections(*ini, "PICTURE");
    // The empty name stands for the root, so a picture whose parent is empty hangs directly from
    // it.
    std::map<str, TCPicture*> byName{{str(), &mRoot}};
    for (const str& name : names) {
        mPictures.push_back(std::make_unique<TCPicture>(iniPath, name));
        byName[name] = mPictures.back().get();
    }
    for (const str& name : names) // a parent may stand behind its children
        if (const auto parent = byName.find(ini->Get(name, "parent")); parent != byName.end())
            parent->second->AddChild(byName[name]);
}

void TMenuScene::AddHolders(const str& iniPath, TWindow* menu) {
    static constexpr struct {
        const char *section, *window;
    } kHolders[] = {{"COPYRIGHT", "copyright_holder"},
                    {"PLAY_BUTTONS", "play_buttons_holder"},
                    {"BUTTONS", "buttons_holder"},
                    {"WELCOME", "welcome_holder"}};
    for (const auto& [section, name] : kHolders) {
        auto holder = std::make_unique<TWindowHolder>(iniPath, section);
        // A holder without its window still plays as a picture and carries nothing.
        if (const TWindow* window = menu->GetChildWindow(name)) holder->AddWindow(window);
        mRoot.AddChild(holder.get());
        mPictures.push_back(std::move(holder));
    }
}

bool TMenuScene::Update(float dt) {
    mElapsed += dt;
    for (const auto& picture : mPictures) picture->Update(dt);
    for (const auto& text : mTexts) text->Update(dt);
    for (const auto& sound : mSounds) sound->Update(dt);
    // Stays true on later calls too, until Stop() sets the elapsed time back to 0.
    return mElapsed >= mDuration;
}

void TMenuScene::Draw() {
    mRoot.UpdateTransform();
    for (TDeepObj* element : mDrawList) element->Draw();
}

void TMenuScene::Stop() {
    for (const auto& picture : mPictures) picture->Stop();
    for (const auto& text : mTexts) text->Stop();
    for (const auto& sound : mSounds) sound->Stop();
    mElapsed = 0;
}
