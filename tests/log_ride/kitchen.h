#pragma once

#include "game/data/resource_manager.h"
#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/progress/user_data.h"
#include "game/scene/short_lived.h"

#include "engine/files/xml.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

// A kitchen of the log ride without a level around it: its objects are made from text and moved on by hand. There is one
// picture, "people/visitor", which has seven frames.
class Kitchen : public testing::Test {
protected:
    explicit Kitchen(const std::map<std::string, std::string>& files = {}) {
        mFolder.Write("assets/scripts/mainloop.lua",
                      "return function() DoModalString('MakeDialog{ Window{} }') end");
        for (const auto& [name, text] : files) mFolder.Write("assets/config/" + name, text);
        mFolder.Copy(TestsFolder() + "/bundle/assets/people", "assets/people");
        mGame = std::make_unique<TGameDriver>(mFolder.Path().to_string());
        mGame->LoadConfig();
        TResourceManager::SetWorld(kWorldLogRide);
        mTutorial = std::make_unique<TLRTutorialManager>();
    }

    ~Kitchen() override { TShortLived::Clear(); }

    const TiXmlElement* Xml(const std::string& text) {
        mDocuments.push_back(std::make_unique<TiXmlDocument>());
        EXPECT_TRUE(OV51::ParseXml(mDocuments.back().get(), text.c_str())) << text;
        return mDocuments.back()->RootElement();
    }
    // From the children "level1" of a file's root, as the level does it
    template <class T>
    void Init(T& object, const std::string& file) {
        const TiXmlElement* root = Xml(file);
        object.Init(root->FirstChildElement("level1"), root);
        object.SetupPos(root->FirstChildElement("level1"));
        for (auto& child : object.TakeChildObjects()) Adopt(std::move(child));
    }
    void Adopt(std::unique_ptr<TLRObject> object) {
        auto children = object->TakeChildObjects();
        mChildren.push_back(std::move(object));
        for (auto& child : children) Adopt(std::move(child));
    }
    template <class T>
    T* Find(int number = 0) { // of the objects that others have built for themselves
        for (const auto& child : mChildren)
            if (T* found = dynamic_cast<T*>(child.get()); found && number-- == 0) return found;
        return nullptr;
    }
    void Run(TLRObject& object, double seconds) {
        constexpr double kFrame = 0.02;
        for (int i = 0; i < int(seconds / kFrame + 0.5); ++i) {
            object.Update(float(kFrame));
            for (const auto& child : mChildren) child->Update(float(kFrame));
        }
    }

    OV51::TTempFolder                           mFolder;
    std::unique_ptr<TGameDriver>                mGame;
    std::unique_ptr<TLRTutorialManager>         mTutorial;
    std::vector<std::unique_ptr<TiXmlDocument>> mDocuments;
    std::vector<std::unique_ptr<TLRObject>>     mChildren;
};
