/*
 * Runs Lua particle scripts through TLuaParticleSystem and compares what comes out: numbers read
 * straight from a particle's record, messages sent to the failure handler, particle counts, and
 * pixels of rendered images. The program tests put an expression into a small script, let one
 * particle evaluate it and read the floats back. The system tests load scripts piece by piece into
 * the same system, since globals and members stay between loads. The drawing tests render into an
 * image and check single pixels, a second image or a stored picture. Config values and the failure
 * handler are shared by the whole process, so whatever a test changes there has to be put back.
 */
#include "engine/core/platform.h"
#include "engine/core/random.h"
#include "engine/particles/lua_particle_system.h"
#include "engine/render/animated_texture.h"
#include "engine/render/effect.h"
#include "tests/support/folders.h"
#include "tests/support/gl_test.h"
#include "tests/support/test_bundle.h"

using namespace OV51;

namespace {

// A data source that scripts can name like a value. It reads mPosition whenever the machine runs
// it, so the position may still be changed after it was registered.
class TPlace : public TParticleFunction {
public:
    // Has to agree with the number of floats that Process pushes. Indexing is checked against it,
    // which is why dLocus[2] works and dLocus[3] is reported.
    int  GetReturnSize(int, const uint8_t*) const override { return 2; }
    bool Process(TParticleState&, TParticleMachineState& machine) override {
        // Pushes two floats from the address of x, which relies on y lying directly behind x in
        // TVec2.
        machine.Push(&mPosition.x, 2);
        return true;
    }
    TVec2 mPosition;
};

// Collects all messages of the particle system as long as it lives. Failures and status lines go
// into the same list in the order of their arrival, so a test can compare the whole list at once.
class TFailureLog : public TFailure {
public:
    TFailureLog() { TLuaParticleSystem::mFailureHandler = this; }
    // Puts the former handler back. Logs that overlap must therefore end in the reverse order of
    // their making, as locals in a scope do.
    ~TFailureLog() override { TLuaParticleSystem::mFailureHandler = mBefore; }
    void Failure(const char* message, int, const char*) override { mLines.push_back(message); }
    void Status(const char* message) override { mLines.push_back(message); }

    std::vector<std::string> mLines;

private:
    // Initialised before the constructor's body replaces the handler, so it keeps the former one
    // and not this object.
    TFailure* mBefore = TLuaParticleSystem::mFailureHandler;
};

using TNumbers = std::vector<float>;

// A system whose particles keep what an expression gives in four numbers of their own, 7 where it gives none
class TResult {
public:
    // The order inside the script matters: both members are allocated before SetNumParticles makes
    // the pool, because a member made later has no room in its records. The text in before comes
    // last, so it can replace the Init of pResult, as the cycle test does.
    explicit TResult(const str& before = str()) {
        mSystem.RegisterDataSource("dLocus", &mLocus);
        mLocus.mPosition = {30, 40};
        mSystem.Load("pOther = Allocate(2) pResult = Allocate(4) pAge = Allocate(1) SetNumParticles(8)\n"
                     "pOther:Init(Vec2(5, 6)) pResult:Init(Color(7, 7, 7, 7)) " +
                     before);
    }
    // Makes the expression the Anim program of pResult, creates one particle, lets ms milliseconds
    // pass and reads the result. A program that cannot finish leaves the 7s from Init in place.
    TNumbers Of(const str& expression, int ms = 0) {
        mSystem.Load("pResult:Anim(" + expression + ") CreateParticles(1)");
        mSystem.Update(ms);
        return Newest();
    }
    // Copies the numbers out of the record, so they remain valid after the system is gone. There
    // must be at least one live particle, as the last one is taken.
    TNumbers Newest() const {
        const float* record = mSystem.GetParticles().GetLive().back();
        // pResult begins at float 12, behind the two floats of pOther, and ends before float 16.
        // Another Allocate ahead of it in the constructor would shift this offset.
        return {record + 12, record + 16};
    }
    // Declared before mSystem, so it is destroyed after the system that was given its address.
    TPlace             mLocus;
    TLuaParticleSystem mSystem;
};

} // namespace

// Each expression runs once at 12 ms in a fresh system. That makes fAge() 12 and
// fTimeScale(Vec2(10, 20)) 10 * 0.012 = 0.12 and 20 * 0.012 = 0.24. Brackets count from 1, so
// pOther[2] is 6, while fSelect counts from 0, so fSelect(1, 10, 20, 30) is 20. The distance from
// (30, 40) to (33, 44) has the legs 3 and 4 and is 5.
TEST(ParticlePrograms, ExpressionsGiveTheirValues) {
    const struct {
        const char* expression;
        // All four floats of pResult. A 7 marks a place that the expression must not have written,
        // so a value of the wrong width is noticed too.
        TNumbers    result;
    } kCases[] = {
        {"Value(3)", {3, 7, 7, 7}},
        {"pOther + Vec2(1, 2)", {6, 8, 7, 7}},
        {"(pOther - Vec2(1, 2)) * 2 / 4", {2, 2, 7, 7}},
        {"-pOther", {-5, -6, 7, 7}},
        {"pOther[2]", {6, 7, 7, 7}},
        {"(pOther * 3)[1]", {15, 7, 7, 7}},
        {"dLocus", {30, 40, 7, 7}},
        {"dLocus[2]", {40, 7, 7, 7}},
        {"{ pOther[2], 1, 2 }", {6, 1, 2, 7}},
        {"fTimeScale(Vec2(10, 20))", {0.12f, 0.24f, 7, 7}},
        {"fAge()", {12, 7, 7, 7}},
        {"fLess(1, 2)", {1, 7, 7, 7}},
        {"fGreaterEqual(1, 2)", {0, 7, 7, 7}},
        {"fDistance(dLocus, Vec2(33, 44))", {5, 7, 7, 7}},
        {"fAlpha(Vec3(1, 2, 3), 4)", {1, 2, 3, 4}},
        {"fHsl(Color(0.3, 0, 0.25, 0.5))", {0.25f, 0.25f, 0.25f, 0.5f}},
        {"fSelect(1, 10, 20, 30)", {20, 7, 7, 7}},
        {"fPick(Vec2(8, 9), Vec2(8, 9))", {8, 9, 7, 7}},
        {"f2dRotation(0)", {1, 0, 7, 7}},
        {"fFade(0, 0, 1, 10, 1, 20)", {0, 7, 7, 7}},
        {"fFade(0.5, 0, 1, 10, 1, 20)", {5, 7, 7, 7}},
        {"fFade(1, 0, 1, 10, 1, 20)", {10, 7, 7, 7}},
        {"fFade(1.5, 0, 1, 10, 1, 20)", {15, 7, 7, 7}},
        {"fFade(2, 0, 1, 10, 1, 20)", {20, 7, 7, 7}},
        {"fFade(-1, 0, 1, 10, 1, 20)", {0, 7, 7, 7}},
        // What cannot be done ends the program and leaves the particle as it was
        {"fSelect(3, 10, 20, 30)", {7, 7, 7, 7}},
        {"fSelect(-1, 10)", {7, 7, 7, 7}},
        {"fPick()", {7, 7, 7, 7}},
        {"pOther * pOther", {7, 7, 7, 7}},
        {"pOther + 1", {7, 7, 7, 7}},
        {"CreateValue('fNobodyKnows', { 1 })", {7, 7, 7, 7}},
        {"fVec(1, 2, 3, 4, 5)", {7, 7, 7, 7}},
        {"fFade(1, 2, 3)", {7, 7, 7, 7}},
        {"CreateValue('newindex', { 200, 1, 5 })", {7, 7, 7, 7}},
    };
    // Stands before the loop so that it hears every case. The programs that end early do so
    // without a message, which the empty list at the end confirms.
    TFailureLog log;
    for (const auto& test : kCases) {
        // The TResult is a temporary that is gone after this statement, so no case sees members or
        // particles of the one before.
        const TNumbers result = TResult().Of(test.expression, 12);
        for (size_t i = 0; i < 4; ++i)
            EXPECT_NEAR(result[i], test.result[i], 1e-5) << test.expression << " " << i;
    }
    EXPECT_TRUE(log.mLines.empty());
}

// Unlike the programs that end quietly, these send a message. The whole list is compared, so each
// expression has to give exactly one line, in this order; fDebug writes its arguments by the same
// way, one bracket for each value.
TEST(ParticlePrograms, FaultsAreReported) {
    TFailureLog log;
    TResult().Of("pOther[250]");
    TResult().Of("dLocus[3]");
    TResult().Of("fHsl(Vec3(1, 2, 3))");
    TResult().Of("fDebug(1, Vec2(2, 3))");
    EXPECT_EQ(log.mLines, (std::vector<std::string>{
                              "Out of range parameter index [250]",
                              "Out of range parameter index [3] when indexing dLocus",
                              "fHsl: Parameter not a Color() value",
                              "Particle Values: (1.000000) (2.000000,3.000000) ",
                          }));
}

// The counter of a cycle moves on with each particle made. An open cycle leaves its end out: 12 /
// 4 is a step of 3, giving 0, 3, 6, 9 and then 0 again. A closed one reaches its end: 12 / 3 is a
// step of 4, giving 0, 4, 8, 12 and then 0.
TEST(ParticlePrograms, CyclesCountForEachOccurrence) {
    const auto run = [](const char* expression) {
        // One system serves all five particles, because a new one would start the cycle again. The
        // expression stands in Init, so it is evaluated when a particle is made and needs no
        // Update.
        TResult  result(str("pResult:Init(") + expression + ")");
        TNumbers values;
        for (int i = 0; i < 5; ++i) {
            result.mSystem.Load("CreateParticles(1)");
            values.push_back(result.Newest()[0]);
        }
        return values;
    };
    EXPECT_EQ(run("fOpenCycle(0, 12, 4)"), (TNumbers{0, 3, 6, 9, 0}));
    EXPECT_EQ(run("fClosedCycle(0, 12, 4)"), (TNumbers{0, 4, 8, 12, 0}));
}

// The part of a particle left over from one call counts in the next. Four calls with 2.5 add up to
// 2.5, 5, 7.5 and 10, and the counts are 3, 5, 8 and 10.
TEST(ParticleSystem, FractionsAreCarriedOverAndPoolsEnd) {
    TLuaParticleSystem system;
    system.Load("CreateParticles(5)"); // there is no pool yet
    // Loading only defines the script's Update function. It runs for the first time at
    // system.Update below, so it has no part in the four counts.
    system.Load("SetNumParticles(12) Anim(fExpire(1)) function Update() CreateParticles(2.5) end");
    std::vector<unsigned> made;
    system.Load("counts = {}");
    for (int i = 0; i < 4; ++i) {
        system.Load("CreateParticles(2.5)");
        made.push_back(system.GetParticleCount());
    }
    EXPECT_EQ(made, (std::vector<unsigned>{3, 5, 8, 10}));
    // Ten are alive in a pool of twelve, so of the hundred only two find a place.
    system.Load("CreateParticles(100)");
    EXPECT_EQ(system.GetParticleCount(), 12u);
    system.Update(16);
    EXPECT_EQ(system.GetParticleCount(), 0u);
    // Having no particles left is not the end of a system, since it may make new ones. Here it is
    // done only once the script has called Done().
    EXPECT_FALSE(system.IsDone());
    system.Load("Done()");
    EXPECT_TRUE(system.IsDone());
}

// Member sizes of 0 and 5, too many members, a negative or huge pool and a value of five numbers
// are all turned down.
TEST(ParticleSystem, ScriptsThatAskTooMuchAreRefused) {
    for (const char* script :
         {"Allocate(5)", "Allocate(0)", "for i = 1, 100 do Allocate(4) end", "SetNumParticles(-1)",
          "SetNumParticles(1e9)", "pPosition:Init(setmetatable({1, 2, 3, 4, 5}, ValueMT))"}) {
        TLuaParticleSystem system;
        // The added tail would make one particle if the script went on. A count of 0 therefore
        // shows that the refused call ended it.
        system.Load(str(script) + " SetNumParticles(1) CreateParticles(1)");
        EXPECT_EQ(system.GetParticleCount(), 0u) << script;
    }
    // A member made after the pool lies outside its records.
    TLuaParticleSystem system;
    // Init writes to late and Anim reads from it, although the pool was made without it. All three
    // particles have to be there after both have run.
    system.Load("SetNumParticles(3) late = Allocate(4) late:Init(Color(1, 2, 3, 4)) pScale:Anim(late[1]) "
                "CreateParticles(3)");
    system.Update(10);
    EXPECT_EQ(system.GetParticleCount(), 3u);
    EXPECT_FALSE(system.Load("fx/missing.lua"));
}

// With the setting on, both systems hold the same script object, yet each keeps its own Update
// function and its own particles, even though the two scripts use the same global names.
TEST(ParticleSystem, SystemsMayShareOneScript) {
    // Set before the systems are made, and emptied at the end of the test because the setting
    // outlives it.
    TPlatform::SetConfig("lpsonescript", "1");
    const str script = "RequireVelocity() SetNumParticles(9) pVelocity:Init(Vec2(1, 2)) "
                       "pPosition:Anim(pPosition + pVelocity) function Update() CreateParticles(%d) end";
    auto      first = std::make_unique<TLuaParticleSystem>(), second = std::make_unique<TLuaParticleSystem>();
    EXPECT_EQ(first->GetScript(), second->GetScript());
    first->Load(str::getFormatted(script, 1));
    second->Load(str::getFormatted(script, 3));
    first->Update(10);
    second->Update(10);
    EXPECT_EQ(first->GetParticleCount(), 1u);
    EXPECT_EQ(second->GetParticleCount(), 3u);
    // The second float of a record is the y of its position. It starts at 0, and the one Update
    // that made the particle has already added the velocity's 2.
    EXPECT_EQ(second->GetParticles().GetLive()[0][1], 2);
    // The script must survive the loss of one of its users: the first system still finds its
    // Update and makes a second particle.
    second.reset();
    first->Update(10);
    EXPECT_EQ(first->GetParticleCount(), 2u);
    TLuaParticleSystem third;
    // Neither text gives the third system an Update of its own: one names a file that is not
    // there, the other defines none. A count above 0 would mean that it ran a function left by
    // another system.
    for (const char* without : {"fx/nowhere.lua", "SetNumParticles(9)"}) {
        third.Load(without);
        first.reset(); // its script's Update is still there
        third.Update(10);
        EXPECT_EQ(third.GetParticleCount(), 0u);
    }
    TPlatform::SetConfig("lpsonescript", "");
}

// The canvas holds three by two fields of 260 pixels, which the picture of the six effects fills
// completely.
class Particles : public TDrawingTest {
protected:
    Particles()
        : TDrawingTest(780, 520) {
        RegisterTextureAssets();
    }

    // Makes a plain white texture under the name that the scripts give to SetTexture, so each
    // pixel shows the particle's colour alone. The tests hold the returned pointer until they have
    // drawn.
    static std::shared_ptr<TTexture> White(unsigned width, unsigned height) {
        auto texture = TTexture::Create(width, height, true, TTexture::kPlain, "white");
        TRenderer::GetInstance()->FillRect(TRect{0, 0, int(width), int(height)}, TColor{1, 1, 1, 1}, texture);
        return texture;
    }

    // As a member it is ready before the constructor's body registers the textures.
    TTestBundle mBundle{BundleFolder()};
};

// Checks size, turn, colour and blending of one quad. The texture of 10 by 20 is doubled to 20 by
// 40, and the up vector (1, 0) lays it on its side. The colour is cut to the range 0 to 1 and then
// weighted with alpha 0.5: red 9 becomes 1 and gives 127, green -3 becomes 0, and blue 0.5 gives
// 64.
TEST_F(Particles, StandWhereTheyShould) {
    const auto         white = White(10, 20);
    TLuaParticleSystem system;
    system.Load(
        "SetNumParticles(1) SetTexture('white') SetBlendMode(kBlendAdditiveAlpha) pUp:Init(Vec2(1, 0)) "
        "pScale:Init(2) pColor:Init(Color(9, -3, 0.5, 0.5)) CreateParticles(1)");
    const TImage image = Draw([&] { system.Draw({100, 100, 0}); });
    // 40 wide and 20 high, from (79.5, 89.5) on, half transparent
    const TColor32 black(0, 0, 0, 255);
    // Four points just inside the corners, then four just outside the edges, so a quad that is
    // shifted or not turned fails.
    for (const auto& [x, y] : {std::pair{81, 91}, {118, 91}, {118, 108}, {81, 108}}) {
        EXPECT_NEAR(image.At(x, y).Red(), 127, 1);
        EXPECT_EQ(image.At(x, y).Green(), 0);
        EXPECT_NEAR(image.At(x, y).Blue(), 64, 2);
    }
    for (const auto& [x, y] : {std::pair{77, 100}, {121, 100}, {100, 87}, {100, 111}})
        EXPECT_EQ(image.At(x, y), black);
    // Drawing with the additive mode must not leave it behind in the shared 2D effect.
    EXPECT_EQ(mRenderer->GetDefault2dEffect()->GetBlendMode(), TEffect::kBlendNormal);
}

TEST_F(Particles, ShowTheFramesThatTheyName) {
    TFile::ScanFolderForResources(str(TestsFolder()) + "/bundle/assets", ".");
    RegisterAnimationAssets();
    TLuaParticleSystem system;
    // Init applies to particles made after it, so the same script gives the first particle frame 4
    // and the second frame 6.
    system.Load("SetNumParticles(4) SetTexture('people/visitor')\n"
                "pFrame:Init(4) pPosition:Init(Vec2(100.5, 100.5)) CreateParticles(1)\n"
                "pFrame:Init(6) pPosition:Init(Vec2(200.5, 100.5)) CreateParticles(1)");
    const auto   visitor = TAnimatedTexture::Get("people/visitor");
    const TImage particles = Draw([&] { system.Draw({0, 0, 0}); });
    // The same frames drawn as ordinary sprites. The sprites stand at 100 and 200 where the
    // particles have 100.5 and 200.5; with this half pixel the two images agree exactly.
    const TImage frames = Draw([&] {
        for (const auto& [frame, x] : {std::pair{4, 100.0f}, {6, 200.0f}}) {
            visitor->SetCurrentFrame(frame);
            visitor->GetCurrentFrameTexture()->DrawSprite(x, 100);
        }
    });
    EXPECT_EQ(particles.pixels, frames.pixels);
    // Two empty images would be equal as well, so this makes sure that something was drawn.
    EXPECT_NE(particles.At(100, 100), particles.At(0, 0));
}

// The particles form a grid of 150 columns, 600 / 150 = 4 pixels apart, with 9000 / 150 = 60
// particles in each, while y creeps down by 240 / 9000 of a pixel per particle. A part that was
// not drawn shows up as missing columns or a missing end.
TEST_F(Particles, AreAllDrawnHoweverManyThereAre) {
    const auto white = White(2, 2);
    // Both values of the setting have to give the same full picture.
    for (const char* plain : {"", "1"}) {
        TPlatform::SetConfig("brokenindexedverts", plain);
        TLuaParticleSystem system;
        system.Load("SetNumParticles(9000) SetTexture('white')\n"
                    "pPosition:Init({ fOpenCycle(0, 600, 150), fOpenCycle(0, 240, 9000) })\n"
                    "CreateParticles(9000)");
        const TImage image = Draw([&] { system.Draw({10, 10, 0}); });
        int          columns = 0;
        for (int column = 0; column < 150; ++column)
            for (int y = 5; y < 260; ++y)
                if (image.At(9 + column * 4, y).Red() > 100) {
                    // Counts a column once, at its first bright pixel.
                    ++columns;
                    break;
                }
        EXPECT_EQ(columns, 150);
        // The first particle lies at (10, 10). The last has x = 149 * 4 + 10 = 606 and y just
        // under 250, so these two pixels show both ends of the list.
        EXPECT_GT(image.At(9, 9).Red(), 100);
        EXPECT_GT(image.At(605, 249).Red(), 100);
    }
    TPlatform::SetConfig("brokenindexedverts", "");
}

TEST_F(Particles, TheGamesEffects) {
    // The six side by side, each after a while of its life
    const struct {
        const char* name;
        int         ms;
    } kEffects[] = {{"sparkles", 1500},      {"steam", 3000}, {"hearts", 2200},
                    {"falling_stars", 2400}, {"snow", 4500},  {"burst", 420}};
    // Declared before the systems, which keep its address, so that it is destroyed after them.
    TPlace                                           center;
    std::vector<std::unique_ptr<TLuaParticleSystem>> systems;
    for (const auto& effect : kEffects) {
        auto system = std::make_unique<TLuaParticleSystem>();
        system->RegisterDataSource("dLocus", &center);
        // Seeded before the load, so that random numbers drawn while the script loads are the same
        // in each run too.
        system->GetRandom().Seed(11);
        ASSERT_TRUE(system->Load(str("fx/") + effect.name + ".lua"));
        // Steps of a fixed 20 ms keep the picture repeatable: 1500 ms are 75 updates.
        for (int ms = 0; ms < effect.ms; ms += 20) system->Update(20);
        EXPECT_GT(system->GetParticleCount(), 5u) << effect.name;
        systems.push_back(std::move(system));
    }
    ExpectPicture(Draw([&] {
                      static const TColor kGrounds[] = {{0.45f, 0.25f, 0.35f, 1}, {0.62f, 0.4f, 0.36f, 1},
                                                        {1, 0.9f, 0.8f, 1},       {0.35f, 0.3f, 0.5f, 1},
                                                        {0.48f, 0.62f, 0.75f, 1}, {1, 0.94f, 0.84f, 1}};
                      for (int i = 0; i < 6; ++i) {
                          // Column i % 3 and row i / 3: number 4 gets column 1 and row 1, which is
                          // 260 to 520 both across and down. The grounds stand in the order of
                          // kEffects.
                          const TRect area{i % 3 * 260, i / 3 * 260, i % 3 * 260 + 260, i / 3 * 260 + 260};
                          mRenderer->FillRect(area, kGrounds[i]);
                      }
                      // Ends the pass with the grounds before the effects are drawn over them.
                      mRenderer->End2d();
                      mRenderer->Begin2d();
                      // Steam and hearts, numbers 1 and 2, have their origin 60 pixels lower in
                      // their fields than the others.
                      for (int i = 0; i < 6; ++i)
                          systems[size_t(i)]->Draw({float(i % 3 * 260 + 130),
                                                    float(i / 3 * 260 + (i == 1 || i == 2 ? 190 : 130)), 0});
                  }),
                  "particle_effects");

    // Asked to stop, each comes to its end.
    for (auto& system : systems) {
        system->GetScript()->DoLuaString("gActive=false");
        // Gives each effect at most 6000 / 50 = 120 updates to finish, so one that never ends
        // fails the test and does not hang it.
        for (int ms = 0; ms < 6000 && !system->IsDone(); ms += 50) system->Update(50);
        EXPECT_TRUE(system->IsDone());
    }
}
