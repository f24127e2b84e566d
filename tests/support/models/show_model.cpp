// Opens a 3D file without a display, turns it, plays its animation and saves what is to be seen.

#include "engine/files/asset_manager.h"
#include "tests/support/gl_test.h"
#include "tests/support/models/model_viewer.h"

#include <filesystem>

using namespace OV51;

static constexpr char kUsage[] = R"(show_model FILE STEP...

  FILE is a .p3d container or a COLLADA document (.dae); its pictures lie beside it. The steps:
    turn DEGREES              about the upright axis
    tilt DEGREES              towards the eye
    play SECONDS              moves its animation on
    save FILE.png

  show_model tests/bundle/assets/models/arm.dae turn 30 play 0.8 save /tmp/arm.png
)";

namespace {

class TStage : public TDrawingTest {
public:
    TStage()
        : TDrawingTest(800, 600) {}

    TImage Show(TModelViewer* viewer) {
        return Draw([&] {
            mRenderer->FillRect(TRect{0, 0, 800, 600}, {0.16f, 0.18f, 0.22f, 1});
            mRenderer->End2d();
            viewer->Draw(800.0f / 600);
        });
    }

private:
    void TestBody() override {}
};

} // namespace

int main(int argc, char** argv) {
    if (argc < 3 || argc % 2) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    TStage        stage;
    TAssetManager assets;
    TModelViewer  viewer(TContainerFile::Get("::" + std::filesystem::absolute(argv[1]).string(), true));
    if (viewer.IsEmpty()) {
        std::fprintf(stderr, "There is nothing to see in %s.\n", argv[1]);
        return 1;
    }
    for (int i = 2; i < argc; i += 2) {
        const std::string step = argv[i], value = argv[i + 1];
        const float       number = float(std::atof(value.c_str()));
        if (step == "turn") {
            viewer.mTurn += number;
        } else if (step == "tilt") {
            viewer.mTilt += number;
        } else if (step == "play") {
            viewer.mSeconds += number;
        } else if (step != "save") {
            std::fprintf(stderr, "What is meant by \"%s\"?\n\n%s", step.c_str(), kUsage);
            return 2;
        } else if (!stage.Show(&viewer).SavePng(std::filesystem::absolute(value))) {
            std::fprintf(stderr, "Cannot save %s.\n", value.c_str());
            return 1;
        }
    }
}
