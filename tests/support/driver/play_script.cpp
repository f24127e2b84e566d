// Plays a bundle without a display, step by step, and saves what is to be seen.

#include "engine/core/platform.h"
#include "tests/support/game_driver.h"
#include "tests/support/promotion.h"

#include <cstdio>
#include <optional>

static constexpr char kUsage[] = R"(play_script BUNDLE STEP...

  BUNDLE is a folder that holds assets/. The steps, in game coordinates (1024 x 768):
    wait SECONDS              lets the game run
    frames COUNT              the same, counted in frames
    tap X Y
    drag X1 Y1 X2 Y2
    type TEXT
    lua TEXT                  runs a text in the screens' script
    ask EXPRESSION            writes its value
    leave, return             takes the focus away and gives it back
    set KEY VALUE             a value of the configuration
    display WIDTH HEIGHT      another size of the screen
    promotion                 brings other games to advertise, for the screens that open next
    save FILE.png             the picture of the next frame

  play_script build/play/bundle wait 2 save /tmp/menu.png tap 512 400 wait 1 save /tmp/next.png
)";

// What the desktop's own library keeps where there is a display but no message bus
extern "C" const char* __lsan_default_suppressions() {
    return "leak:libdbus\n";
}

int main(int argc, char** argv) {
    std::vector<std::string> words(argv + 1, argv + argc);
    if (words.size() < 2) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    // The game works inside its bundle; the files named here lie where the caller stands.
    const std::filesystem::path here = std::filesystem::current_path();
    TGameDriver                 game(words[0]);

    std::optional<TPromotionPreferences> preferences;

    size_t at = 1;
    bool   complete = true;
    auto   word = [&] {
        complete &= at < words.size();
        return complete ? words[at++] : std::string("0");
    };
    auto number = [&] { return std::atoi(word().c_str()); };
    while (at < words.size() && game.IsRunning()) {
        const std::string step = word();
        if (step == "wait") {
            game.RunSeconds(std::atof(word().c_str()));
        } else if (step == "frames") {
            game.RunFrames(number());
        } else if (step == "tap") {
            const int x = number(), y = number();
            game.Tap(x, y);
        } else if (step == "drag") {
            const int x1 = number(), y1 = number(), x2 = number(), y2 = number();
            game.Drag(x1, y1, x2, y2);
        } else if (step == "type") {
            game.Type(word());
        } else if (step == "lua") {
            game.RunLua(word());
        } else if (step == "ask") {
            std::printf("%s\n", game.AskLua(word()).c_str());
        } else if (step == "leave" || step == "return") {
            game.SetActive(step == "return");
        } else if (step == "set") {
            const std::string key = word();
            OV51::TPlatform::SetConfig(key, word());
        } else if (step == "display") {
            const int width = number(), height = number();
            OV51::TPlatform::GetInstance()->SetDisplay({width, height});
        } else if (step == "promotion") {
            InstallPromotion();
            preferences.emplace();
        } else if (step == "save") {
            const std::string file = here / word();
            if (!game.SavePicture(file)) {
                std::fprintf(stderr, "Cannot save %s.\n", file.c_str());
                return 1;
            }
        } else {
            complete = false;
        }
        if (!complete) {
            std::fprintf(stderr, "What is meant by \"%s\"?\n\n%s", step.c_str(), kUsage);
            return 2;
        }
    }
    if (at < words.size()) std::fprintf(stderr, "The game has ended before \"%s\".\n", words[at].c_str());
    preferences.reset();
    return at < words.size() ? 1 : game.Quit();
}
