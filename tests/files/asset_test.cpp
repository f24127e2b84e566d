/*
 * Tests how the asset manager turns a name into a file, shares loaded assets and lets them go, and
 * how asset names with flags and parts are taken apart. The fixture writes empty files to a
 * temporary folder, registers factories for three extensions and scans for resources. The
 * factories return TProbe objects, which keep the full name they were made with, so a test can see
 * which file was chosen. The cache does not keep an asset alive: that takes a holder outside it,
 * as the tests rely on.
 */
#include "engine/files/asset_manager.h"

#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// An asset that tells what happens to it
class TProbe : public TAsset {
    OV_CLASS(TProbe, TAsset)
public:
    explicit TProbe(str name)
        : mName(std::move(name)) {}
    // Takes its name out of the cache as it dies, which can happen in the middle of a walk over
    // that cache.
    ~TProbe() override { TAssetManager::GetInstance()->RemoveAsset(mName); }

    void Release() override {
        ++mReleased;
        // Dropping the friend may destroy it right here, and with it the friends it holds in turn.
        mFriend.reset();
    }
    // find gives -1 when the word is absent, so a name with "broken" in it fails to load.
    bool                    Process() override { return mName.find("broken") < 0; }
    std::shared_ptr<TAsset> GetAsset(const str& part) override {
        if (part != "seat") return nullptr;
        // Made once and kept, so that later requests get the same object.
        if (!mPart) mPart = std::make_shared<TProbe>("seat");
        return mPart;
    }

    str                     mName;
    int                     mReleased = 0;
    std::shared_ptr<TAsset> mFriend, mPart;
};

OV_NOT_CREATABLE(TProbe)

class Assets : public testing::Test {
protected:
    void SetUp() override {
        for (const char* kind : {"png", "ogg", "p3d"})
            TAssetManager::RegisterFactory(kind,
                                           [](const str& name) { return std::make_shared<TProbe>(name); });
        // No factory takes "mesh", and the folder v1.5 has a dot that does not start an extension.
        for (const char* file :
             {"a.ogg", "both.ogg", "both.png", "c.mesh", "broken.png", "chair.p3d", "v1.5/d.png"})
            mFolder.Write("assets/" + std::string(file), "");
        TFile::ScanForResources();
    }
    str Name(const std::shared_ptr<TAsset>& asset) {
        const auto probe = GetCast<TProbe>(asset);
        return probe ? probe->mName : "none";
    }

    TTempFolder   mFolder;
    // Assets held by a test body are gone before the fixture's members, so their destructors run
    // while this manager still exists.
    TAssetManager mAssets;
};

} // namespace

TEST_F(Assets, FoundByExtension) {
    EXPECT_EQ(Name(mAssets.LoadAsset("a")), "a.ogg");
    // Both a png and an ogg exist; png stands earlier in the list of standard extensions. The
    // flags move behind the extension that was found.
    EXPECT_EQ(Name(mAssets.LoadAsset("both?alpha,slow")), "both.png?alpha,slow");
    EXPECT_EQ(Name(mAssets.LoadAsset("both.ogg")), "both.ogg");

    testing::internal::CaptureStderr();
    // Neither a file of unknown kind nor a name missing under a true third argument writes a
    // message; the plain request below does.
    EXPECT_FALSE(mAssets.LoadAsset("c"));
    EXPECT_FALSE(mAssets.LoadAsset("absent", true, true));
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
    testing::internal::CaptureStderr();
    EXPECT_FALSE(mAssets.LoadAsset("absent?alpha"));
    EXPECT_NE(
        testing::internal::GetCapturedStderr().find(
            "TAssetManager::LoadAsset: Failed to find assetName absent?alpha with any standard extension "
            "(jpg/jp2/png/wbp/anm/ani/xml/ogg/mod/p3d/dae)"),
        std::string::npos);
}

TEST_F(Assets, SharedWhileHeld) {
    // The false puts off loading; the requests in the loop find the same object and load it.
    auto first = mAssets.LoadAsset("both.png?alpha", false);
    EXPECT_EQ(first->GetLoadState(), TAsset::kNotLoaded);
    // Fewer flags, or no extension, still lead to the asset held under the longer name.
    for (const char* name : {"both.png?alpha", "both.png", "both"})
        EXPECT_EQ(mAssets.LoadAsset(name), first) << name;
    EXPECT_EQ(first->GetLoadState(), TAsset::kLoaded);
    // A failed asset is still returned, so the caller has to look at its state.
    EXPECT_EQ(mAssets.LoadAsset("broken")->GetLoadState(), TAsset::kFailed);

    first.reset();
    // With its last holder gone the entry is gone too, and the next request makes a new asset, now
    // without the flag.
    EXPECT_FALSE(mAssets.GetAsset("both"));
    EXPECT_EQ(Name(mAssets.LoadAsset("both")), "both.png");

    const auto inFolder = mAssets.LoadAsset("v1.5/d");
    EXPECT_TRUE(mAssets.GetAsset("v1.5/d"));
    // Cutting the name at its first dot would have left "v1" here.
    EXPECT_FALSE(mAssets.GetAsset("v1"));
}

TEST_F(Assets, PartsComeOnEveryRequest) {
    const auto chair = mAssets.LoadAsset("chair");
    const auto seat = mAssets.LoadAsset("chair<seat>");
    EXPECT_EQ(Name(seat), "seat");
    EXPECT_EQ(mAssets.LoadAsset("chair<seat>"), seat);
    // The container is there but knows no such part, so the result is null.
    EXPECT_FALSE(mAssets.LoadAsset("chair<leg>"));
    EXPECT_EQ(mAssets.LoadAsset("chair"), chair);
}

// Releasing one asset destroys another, which takes itself out of the cache in the middle of the walk.
TEST_F(Assets, ReleaseWhileOthersDie) {
    auto holder = std::make_shared<TProbe>("b"), lone = std::make_shared<TProbe>("z");
    for (const char* name : {"a", "c"}) {
        auto held = std::make_shared<TProbe>(name);
        held->mFriend = holder->mFriend;
        // Builds a chain: b holds c, and c holds a. Nothing else keeps a and c alive once the loop
        // ends.
        holder->mFriend = held;
        mAssets.AddAsset(name, held, false);
    }
    mAssets.AddAsset("b", holder, false);
    mAssets.AddAsset("z", lone, false);
    // Releasing b destroys c and then a, names that sort on either side of b, so a walk that kept
    // a pointer to its neighbour would break.
    mAssets.ReleaseAssets();
    EXPECT_EQ(holder->mReleased, 1);
    // The walk still reaches z, behind the entries that vanished, and releases it once.
    EXPECT_EQ(lone->mReleased, 1);
    EXPECT_FALSE(mAssets.GetAsset("a"));
    EXPECT_EQ(mAssets.GetAsset("b"), holder);
}

TEST_F(Assets, SuccessorKeepsItsName) {
    auto dying = std::make_shared<TProbe>("x");
    mAssets.AddAsset("x", dying, false);
    const auto next = std::make_shared<TProbe>("x");
    mAssets.AddAsset("x", next, false);
    // The destructor asks for "x" to be removed, but that name now belongs to the newer asset,
    // whose entry has to stay.
    dying.reset();
    EXPECT_EQ(mAssets.GetAsset("x"), next);
}

TEST(AssetNames, Flags) {
    const str name = "ui/a.png?noqueue,keepsurface?alpha";
    EXPECT_EQ(TAsset::BaseName(name), "ui/a.png");
    // Flags left from two groups come back as one, here in alphabetical order; with none left, the
    // question mark goes as well.
    EXPECT_EQ(TAsset::RemoveFlags(name, "noqueue"), "ui/a.png?alpha,keepsurface");
    EXPECT_EQ(TAsset::RemoveFlags(name, "alpha,noqueue,keepsurface"), "ui/a.png");
    EXPECT_EQ(TAsset::RemoveFlags("plain", "alpha"), "plain");

    const struct {
        const char *whole, *container, *part;
    } kParts[] = {{"anims.xml<walk>", "anims.xml", "walk"},
                  {"a<b>c<d>", "a<b>c", "d"},
                  {"a<b", "a", ""},
                  {"a>b<c", "a>b", ""},
                  {"plain", "plain", ""}};
    for (const auto& [whole, container, part] : kParts) {
        EXPECT_EQ(TAsset::GetContainerName(whole), container);
        EXPECT_EQ(TAsset::GetContainedName(whole), part);
    }
}
