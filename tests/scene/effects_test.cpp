/*
 * Shows effects, sprites and the loading of resources in a running scene. Effects are created with
 * new and not kept: they register in their storages, move as time runs and remove themselves at
 * the end. So the tests count what is alive, look at the sprites in the holder or compare
 * pictures. The storages, the holder and the resources are shared, so a test puts back what would
 * outlast it.
 */
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/scene/effects/fly_image.h"
#include "game/scene/effects/fly_text.h"
#include "game/scene/effects/moution.h"
#include "game/scene/effects/particles.h"
#include "game/scene/effects/quality.h"
#include "game/scene/env_rollercoaster.h"
#include "game/scene/fx_sprite.h"
#include "game/scene/highlight_blink.h"
#include "game/scene/sprite_holder.h"
#include "game/scene/sprite_text.h"
#include "game/scene/synchro_animated_sprite.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "tests/support/folders.h"
#include "tests/support/game_scene.h"

using namespace OV51;

namespace {

// Adds up the living objects of all the types it is given.
template <class... Effects>
int CountOf() {
    return (TStorage<Effects>::GetCount() + ...);
}
// The quality mark is not among them: it stays until somebody removes it, so it would keep the
// count above zero.
int CountEffects() {
    return CountOf<TZVFlyText, TZVFXNote, TZVFXHippieHeart, TZVFXEvilNote, TZVFXNoise, TZVFXSnowflake,
                   TZVFXStar, TZVFXColoredParticle, TZVFXParticle, cFxMoution, cFxFlyImage, cFxFlyPlate>();
}

TEST_F(Scene, EveryEffectShowsAndEndsByItself) {
    auto* quality = new cFxQuality;
    quality->SetLayer(50);
    quality->SetPosition({930, 90});
    quality->SetVisible(true);
    quality->mPulse = 1;

    new TZVFlyText(1000, "Expert goal!", {362, 234}, "config/curves/fx_message.xml", {300, 200});
    for (int i = 0; i < 6; ++i) new TZVFXSnowflake({180, 130}, float(i) * 1.0471976f);
    for (int i = 1; i <= 3; ++i)
        new TZVFXHippieHeart({360.0f + 40 * float(i), 200},
                             str::getFormatted("config/curves/fx_hippie_heart%d.xml", i));
    new TZVFXNoise({700, 180}, true, false, 0, 0);
    new TZVFXNoise({700, 180}, false, false, 0, 0);
    new TZVFXNote;
    new TZVFXEvilNote({800, 420});
    new TZVFXStar({880, 420});
    new TZVFXParticle({180, 620}, "restaurants/common/wave", "config/curves/fx_wave.xml");
    new TZVFXColoredParticle({360, 640}, "restaurants/common/items/star", "config/curves/fx_star.xml",
                             {0.4f, 1, 0.6f, 1}, 20);
    // Static, because the callback captures nothing. It is set to zero separately, as the first
    // value is given only once even if the test is repeated in one run.
    static int arrived = 0;
    arrived = 0;
    // Each star starts a tenth of a second after the one before and brings 1, so all five make the
    // 5 checked below.
    for (int i = 0; i < 5; ++i)
        new cFxFlyImage(
            "restaurants/common/items/star", {460, 700}, {960, 560}, "", "", [](int n) { arrived += n; }, 1,
            0.1f * float(i));
    new cFxFlyPlate("restaurants/common/quality_circle", {60, 420}, {300, 420});
    for (int i = 0; i < 8; ++i)
        new cFxMoution("customers/hippie_heart", {560.0f + 22 * float(i), 640}, 0, 2.5f - 0.25f * float(i),
                       0.4f, "effect", 1);

    Run(0.3);
    // One text, 6 snowflakes, 3 hearts, 2 noises, 2 notes, a star, 2 particles, 5 flying stars, a
    // plate and 8 of the last kind. Stars that have not set off yet are counted too.
    EXPECT_EQ(CountEffects(), 31);
    ExpectPicture(mGame.Capture(), "game_effects");
    Run(2.5);
    EXPECT_EQ(CountEffects(), 0);
    EXPECT_EQ(arrived, 5);
    EXPECT_EQ(TSpriteHolder::GetInstance()->GetChildren().size(), 2u); // the quality mark's two
}

TEST_F(Scene, EffectsStandStillInAPause) {
    new TZVFXStar({500, 300});
    Run(0.2);
    // Stops the clock the effects move by, while frames go on being drawn.
    TUtils::GetInstance()->mTimer[1].Pause(true);
    const TSprite* star = TSpriteHolder::GetInstance()->GetChildren()[0].get();
    const TVec3    place = star->mSpec.matrix.m[2];
    Run(2);
    // Has to come before the place is read: if the star had ended, the plain pointer to its sprite
    // would no longer be valid.
    ASSERT_EQ(CountEffects(), 1);
    EXPECT_EQ(star->mSpec.matrix.m[2], place);
}

// A sprite that notes when it is drawn
struct TWitness : TSprite {
    TWitness(int layer, char letter, std::string* drawn)
        : TSprite(layer)
        , mLetter(letter)
        , mDrawn(drawn) {}
    // Adds its letter instead of painting, so the string becomes the order in which the holder has
    // drawn.
    void         Draw(const TDrawSpec&, int) override { *mDrawn += mLetter; }
    char         mLetter;
    std::string* mDrawn;
};

TEST_F(Scene, TheSpriteHolderDrawsByLayerAndThenInOrder) {
    TSpriteHolder*                        holder = TSpriteHolder::GetInstance();
    std::string                           drawn;
    std::vector<std::shared_ptr<TSprite>> sprites;
    // The last to be added has the lowest layer and must come first. The three on one layer keep
    // the order in which they were added.
    for (const auto& [letter, layer] : {std::pair('A', 5), {'B', 5}, {'C', 5}, {'4', 4}})
        holder->AddChild(sprites.emplace_back(std::make_shared<TWitness>(layer, letter, &drawn)));
    holder->Draw();
    EXPECT_EQ(drawn, "4ABC");
    drawn.clear();
    sprites[0]->SetLayer(6);
    // The holder is told to sort again, as a child has changed its layer after it was added.
    holder->mNeedsSort = true;
    holder->RemoveChild(sprites[1]);
    // A second removal finds nothing and must leave the others alone.
    holder->RemoveChild(sprites[1]);
    holder->Draw();
    EXPECT_EQ(drawn, "4CA");
    // The witnesses point to a string of this test, so they must not stay in the holder when it
    // ends.
    holder->RemoveChildren();
}

TEST_F(Scene, TextsParticlesAndMasksAreSprites) {
    const auto text = TSpriteText::Create(5);
    text->mText.reset(TTextGraphic::Create("Closed", 100, 50, 5, "fonts/arial.mvec", 20, {0, 0, 0, 0}));
    text->mRect = {100, 100, 220, 140};
    TSpriteHolder::GetInstance()->AddChild(text);
    Run(0.02);
    // Counts the dark points in an area of 60 by 20 inside the text's rectangle; more than 100 of
    // these 1200 must be dark.
    int          dark = 0;
    const TImage picture = mGame.Capture();
    for (int y = 110; y < 130; ++y)
        for (int x = 130; x < 190; ++x) dark += picture.At(x, y).Red() + picture.At(x, y).Green() < 30;
    EXPECT_GT(dark, 100); // made without an alpha, and yet it is to be read

    const auto sparkles = TFxSprite::Create(5, "sparkles");
    sparkles->mSpec.matrix.m[2] = {500, 300, 1};
    TSpriteHolder::GetInstance()->AddChild(sparkles);
    Run(0.5);
    EXPECT_GT(sparkles->GetParticleCount(), 0u);
    ASSERT_FALSE(sparkles->GetParticleSystem().GetParticles().GetLive().empty());
    // Particles scatter, so the newest only has to be within 150 points of where the sprite was
    // placed.
    EXPECT_NEAR(sparkles->GetParticleSystem().GetParticles().GetLive().back()[0], 500, 150);

    const auto leader = TAnimatedSprite::Create(0);
    const auto mask = TSynchroAnimatedSprite::Create(1);
    leader->SetTexture(TResourceManager::GetInstance()->GetAnimTexture("menu/quilla"));
    mask->SetTexture(leader->GetTexture());
    // Only the mask is in the holder. Nobody moves the leader on, so frame 3 is set by hand and
    // the mask has to take it over.
    mask->mLeader = leader;
    TSpriteHolder::GetInstance()->AddChild(mask);
    leader->SetCurrentFrame(3);
    Run(0.02);
    EXPECT_EQ(mask->GetCurrentFrame(), 3);
}

TEST_F(Scene, ResourcesFollowTheWorldAndSurviveAReload) {
    TResourceManager* resources = TResourceManager::GetInstance();
    TResourceManager::SetWorld(kWorldSubmarine);
    EXPECT_EQ(TResourceManager::ReplaceWorld("config/{world}/items.xml"), "config/submarine/items.xml");
    // The world is set for the whole program, so it is put back before files are read.
    TResourceManager::SetWorld(kWorldPirateShip);

    EXPECT_EQ(resources->GetXml("config/nowhere.xml"), nullptr);
    EXPECT_EQ(resources->GetTexture("")->GetName().find("ui/empty"), 0);
    const TiXmlDocument*      document = resources->GetXml("config/curves/fx_star.xml");
    const TBezierFunctionSet* curves = resources->GetBSet("config/curves/fx_star.xml");
    ASSERT_TRUE(document && curves);
    resources->ReloadConfig();
    // The old document is still alive, so the new one must have another address. Curves are
    // different: the same object stays, and whoever holds it can go on using it.
    EXPECT_NE(resources->GetXml("config/curves/fx_star.xml"), document);
    EXPECT_EQ(document->RootElement()->ValueStr(), "curves"); // levels may still read it
    EXPECT_EQ(resources->GetBSet("config/curves/fx_star.xml"), curves);

    const auto guest = resources->GetAnimTexture("customers/05/sit_glad");
    // Asking for an animation does not load it yet; that is left to the preloading below.
    EXPECT_EQ(guest->GetLoadState(), TAsset::kNotLoaded);
    // The unknown name comes first, so it must not keep the next one from being loaded.
    for (const char* name : {"customers/nobody", "customers/05/sit_glad"})
        resources->PreloadTexture(name);
    Run(0.1);
    EXPECT_EQ(guest->GetLoadState(), TAsset::kLoaded);

    resources->StartPreload();
    EXPECT_FALSE(resources->mConfigLoaded);
    // A preload has just begun and the configuration is not there. The second argument makes this
    // call finish it before it returns.
    resources->GetTexture("", true); // for who cannot wait
    EXPECT_TRUE(resources->mConfigLoaded);
}

TEST_F(Scene, TheLoadingScreenMovesAndCloses) {
    TResourceManager::GetInstance()->mReloadPending = true;
    // The variable is set only after DoModal returns, so it tells when the loading screen has
    // closed.
    mGame.RunLua("DoModal('scripts/start_loader.lua') loaded = true");
    mGame.RunFrames(8);
    EXPECT_FALSE(TResourceManager::GetInstance()->mReloadPending);
    EXPECT_EQ(mGame.AskLua("loaded"), "nil"); // one lamp a frame at most
    EXPECT_TRUE(mGame.RunUntil([&] { return mGame.AskLua("loaded") == "true"; }, 5));
    EXPECT_TRUE(TResourceManager::GetInstance()->mConfigLoaded);
    EXPECT_NE(TResourceManager::GetInstance()->GetBSet("config/curves/fx_star.xml"), nullptr);
}

// A chair takes its guest's colour, and blinks in it.
TEST_F(Scene, AGlowFollowsItsPicture) {
    TResourceManager* resources = TResourceManager::GetInstance();
    const auto        picture = TSprite::Create(1);
    picture->SetTexture(resources->GetTexture("restaurants/common/items/star"));
    THighlightBlink blink;
    blink.Add(picture);
    // The picture changes after it was added, so the glow has to take the new texture in Update()
    // and not keep the first.
    picture->SetTexture(resources->GetTexture("restaurants/common/wave"));
    blink.Update(true, 0);
    EXPECT_EQ(picture->GetChildren().front()->GetTexture(), picture->GetTexture());
}

} // namespace

// Runs without the Scene fixture, in a game of its own with the real bundle. The effects are found
// by comparing the screen with them and without them.
TEST(ScriptedEffects, SixOfThemPlaySideBySide) {
    TGameDriver game(BundleFolder());
    game.RunSeconds(1);
    game.RunLua("DoModal('::" + TestsFolder() + "/bundle/assets/scripts/effects.lua')");
    game.RunSeconds(0.8);
    const TImage drawn = game.Capture();
    // No time passes between the two pictures, so they differ only by the effects that are removed
    // here.
    game.RunLua("for _, name in ipairs(gEffects) do RemoveSprite(name) end");
    const TImage bare = game.Capture();
    for (int i = 0; i < 6; ++i) {
        int changed = 0;
        // The screen is divided into two rows of three fields, 322 points apart across and 340
        // down. Effect 4 is in the second row and column: x from 352 to 672, y from 400 to 740.
        for (int y = 60 + i / 3 * 340; y < 400 + i / 3 * 340; ++y)
            for (int x = 30 + i % 3 * 322; x < 350 + i % 3 * 322; ++x)
                changed += !(drawn.At(x, y) == bare.At(x, y));
        EXPECT_GT(changed, 500) << "effect " << i;
    }
}
