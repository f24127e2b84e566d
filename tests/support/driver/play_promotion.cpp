// The game beside a server of its own, which hands out the promotional content of tests/bundle/promotion: the strips, the
// list and the popups can be seen and used. What it fetches is shown from the second time on that the title opens; then
// the keys 1, 2 and 3 open an advertisement and the two popups that ask for an e-mail address.

#include "engine/app/exec.h"
#include "engine/core/platform.h"
#include "engine/platform/bundle.h"
#include "engine/script/script.h"
#include "engine/windows/text_edit.h"
#include "engine/windows/window_manager.h"
#include "game/entry.h"
#include "tests/support/promotion.h"
#include "tests/support/promotion_server.h"

#include <optional>

using namespace OV51;

class TPromotedGame : public TQuillaGame {
public:
    bool OrvandelEnter(const str& commandLine) override {
        mPreferences.emplace();
        return TQuillaGame::OrvandelEnter(commandLine);
    }
    bool OrvandelHandleEvent(const TEvent& event) override {
        TWindow*   focus = TWindowManager::GetInstance()->GetFocus();
        const bool isWriting = focus && focus->GetCast<TTextEdit>();
        if (event.type == TEvent::kKeyDown && !isWriting && event.value >= '1' && event.value <= '3') {
            TPlatform::GetInstance()->GetScript()->DoLuaString(kPopups[event.value - '1']);
            return true;
        }
        return TQuillaGame::OrvandelHandleEvent(event);
    }
    void OrvandelExit() override {
        TQuillaGame::OrvandelExit();
        mPreferences.reset();
    }

private:
    std::optional<TPromotionPreferences> mPreferences;
};

int main(int argc, char** argv) {
    if (!TBundle::Choose(argc, argv)) return 1;
    qkOVInit();
    OrvandelInit();
    TPromotionServer server;
    server.PutFiles(GetPromotion());
    TPlatform::SetConfig("promo_manifest_url", server.Address() + "/manifest.json");
    TPlatform::SetConfig("prodserver", server.Address() + "/");
    return VelmoraExec(argc, argv, [] { return std::make_unique<TPromotedGame>(); });
}
