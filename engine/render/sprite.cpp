/*
 * Keeps a tree of pictures, draws it, measures it and fills its nodes from script tables. Drawing
 * and measuring walk down the tree, each sprite combining its own spec with its parent's and
 * handing the result to its children. Parents own children through shared pointers, while a child
 * points back with a plain pointer, which has to be cleared whenever the two part. Drawing relies
 * on the children being sorted by layer, so whoever skips a sort must call for one before the next
 * draw.
 */
#include "engine/render/sprite.h"

#include "engine/core/config.h"
#include "engine/render/texture.h"
#include "engine/script/window_style.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

namespace OV51 {

OV_DYNAMIC_CREATE(TSprite, TSprite)

namespace {

int sCount = 0;

// "100x50+10+20" is a rectangle's width, height, left and top; a picture stands in its centre.
TVec2 CentreOfGeometry(const str& text) {
    // "100x50+10+20" gives 10 + 50 = 60 and 20 + 25 = 45. The signs need no code of their own, as
    // strtol reads them with the numbers.
    const char* at = text.get_utf8();
    char*       end;
    const auto  width = std::strtoul(at, &end, 0);
    // A lone width is centred from 0: "80" gives 40, 0.
    if (*end != 'x') return {float(width) / 2, 0};
    const auto height = std::strtoul(end + 1, &end, 0);
    const auto x = std::strtol(end, &end, 0);
    const auto y = std::strtol(end, &end, 0);
    return {float(x) + float(width) / 2, float(y) + float(height) / 2};
}

} // namespace

TSprite::TSprite(int layer)
    : mLayer(layer) {
    ++sCount;
    // A static initialiser runs once, so the first sprite made registers the source; the count
    // itself is read at each request.
    static const bool published =
        (TConfig::SetSource("current_sprite_count", [] { return str::getFormatted("%d", sCount); }), true);
    (void)published;
}

TSprite::~TSprite() {
    // A child that someone else still holds outlives this sprite and must not keep a pointer to
    // it.
    RemoveChildren();
    --sCount;
}

int TSprite::GetCount() {
    return sCount;
}

std::shared_ptr<TSprite> TSprite::Create(int layer, std::shared_ptr<TTexture> texture) {
    auto sprite = std::make_shared<TSprite>(layer);
    if (texture) sprite->SetTexture(std::move(texture));
    return sprite;
}

std::shared_ptr<TSprite> TSprite::CreateFromId(TClassId id) {
    return std::shared_ptr<TSprite>(id ? static_cast<TSprite*>(id()) : nullptr);
}

// The tree

void TSprite::AddChild(const std::shared_ptr<TSprite>& child, bool noSort) {
    if (!child || child->mParent == this) return;
    const auto held = child; // its old parent may have been its only owner, and the reference that one's
    // This clears the child's parent, so it has to come before the new one is set.
    if (held->mParent) held->mParent->RemoveChild(held);
    mChildren.push_back(held);
    held->mParent = this;
    if (!noSort) ResortSprites();
}

bool TSprite::RemoveChild(const std::shared_ptr<TSprite>& child) {
    const auto found = std::find(mChildren.begin(), mChildren.end(), child);
    // The parent is cleared while the child surely lives; erasing may drop its last reference.
    if (!child || found == mChildren.end()) return false;
    (*found)->mParent = nullptr;
    mChildren.erase(found);
    return true;
}

void TSprite::RemoveChildren() {
    // Children that die with the list may look at it.
    const auto children = std::exchange(mChildren, {});
    for (const auto& child : children) child->mParent = nullptr;
}

std::shared_ptr<TSprite> TSprite::GetChildSprite(const str& name, int depth) {
    if (mName == name) return shared_from_this();
    // A negative depth only moves further from 0, so it never stops the search.
    if (depth == 0) return nullptr;
    for (const auto& child : mChildren)
        if (auto found = child->GetChildSprite(name, depth - 1)) return found;
    return nullptr;
}

void TSprite::ResortSprites() {
    // Stable, so that children of one layer stay in the order they were added, and the later one
    // is drawn on top.
    std::stable_sort(mChildren.begin(), mChildren.end(),
                     [](const auto& a, const auto& b) { return a->mLayer < b->mLayer; });
}

void TSprite::SetLayer(int layer, bool noResort) {
    if (layer == mLayer) return;
    mLayer = layer;
    // Without the sort this sprite keeps its old place among its siblings, and is drawn there,
    // until the parent is sorted again.
    if (mParent && !noResort) mParent->ResortSprites();
}

void TSprite::Place(const TVec2& position, float scale, float angle) {
    mSpec.matrix = TMat3();
    mSpec.matrix.Scale(scale).Rotate(angle);
    // The position goes in last and overwrites the matrix's third row, so neither scale nor angle
    // can shift it.
    SetPosition(position);
}

void TSprite::SetTexture(std::shared_ptr<TTexture> texture) {
    mTexture = std::move(texture);
}

// Drawing

void TSprite::Draw(const TDrawSpec& parent, int depth) {
    if (!mVisible) return;
    const TDrawSpec spec = mSpec.GetRelative(parent);
    if (depth == 0 || mChildren.empty()) {
        DrawSprite(spec);
        return;
    }
    // A key frame may run a script that adds or removes sprites while they are drawn: hold each child, and find
    // the place again by it.
    bool   drawn = false;
    size_t i = 0;
    while (i < mChildren.size()) {
        const auto child = mChildren[i];
        // The first child on layer 0 or above marks the place of the sprite's own picture: layers
        // -1, 0, 2 draw as -1, own, 0, 2.
        if (!drawn && child->mLayer >= 0) {
            drawn = true;
            DrawSprite(spec);
            continue; // what stands here now may be another
        }
        child->Draw(spec, depth - 1);
        if (i < mChildren.size() && mChildren[i] == child) {
            ++i;
            continue;
        }
        const auto moved = std::find(mChildren.begin(), mChildren.end(), child);
        // After a move, go on behind the child's new place. If it is gone, the index stays, since
        // its follower has slid into this place.
        if (moved != mChildren.end()) i = size_t(moved - mChildren.begin()) + 1;
    }
    // Reached when no child on layer 0 or above came up, so the own picture lies in front of them
    // all.
    if (!drawn) DrawSprite(spec);
}

void TSprite::DrawSprite(const TDrawSpec& spec) {
    if (mTexture) mTexture->DrawSprite(spec);
}

TRect TSprite::GetRect(const TDrawSpec& parent, int depth) {
    const TDrawSpec spec = mSpec.GetRelative(parent);
    // Inside out, with left beyond right, so that no point passes the comparisons in HitTest if
    // nothing is added.
    TRect           rect{10000000, 10000000, -10000000, -10000000};
    if (mTexture) {
        TVec2 c[4];
        mTexture->GetRenderVerts(spec, c, nullptr);
        // A turned picture is measured by the upright box around its four corners.
        const auto [left, right] = std::minmax({c[0].x, c[1].x, c[2].x, c[3].x});
        const auto [top, bottom] = std::minmax({c[0].y, c[1].y, c[2].y, c[3].y});
        // Scripts may place a sprite anywhere, and what is no number is nowhere.
        const auto whole = [](float place) { return int(std::fmin(std::fmax(place, -1e7f), 1e7f)); };
        // The limits are applied before the conversion because a float beyond int's range has no
        // defined result there. Fractions are cut off: 10.7 becomes 10.
        rect = {whole(left), whole(top), whole(right), whole(bottom)};
    }
    if (depth != 0)
        for (const auto& child : mChildren) rect.Union(rect, child->GetRect(spec, depth - 1));
    return rect;
}

bool TSprite::HitTest(const TPoint& point, const TDrawSpec& parent, int, int depth) {
    if (!mVisible) return false;
    const TRect rect = GetRect(parent, depth);
    // Right and bottom are outside: a box from 10 to 20 is hit at 10 but not at 20.
    return point.x >= rect.left && point.x < rect.right && point.y >= rect.top && point.y < rect.bottom;
}

// Scripts

void TSprite::Init(TWindowStyle& style) {
    mName = style.GetString("name");
    // Here, as with alpha, flags and tint, a missing key keeps the present value; a missing
    // "visible" shows the sprite.
    SetLayer(style.GetInt("layer", mLayer));
    const str image = style.GetString("image");
    if (!image.empty()) SetTexture(TTexture::Get(image));
    mVisible = style.GetBool("visible", true);
    mSpec.alpha = float(style.GetNumber("alpha", mSpec.alpha));
    mSpec.flags = uint32_t(style.GetInt("flags", int(mSpec.flags)));
    mSpec.tint = style.GetColor("tint", mSpec.tint);

    TMat3& m = mSpec.matrix;
    if (const auto matrix = style.GetTable("matrix")) {
        const auto at = [&](int index, float fallback) {
            return float(matrix->GetNumber(double(index), fallback));
        };
        // Entries 1 to 4 turn and scale, 5 and 6 are the position: {2, 0, 0, 2, 30, 40} doubles
        // the picture and puts it at 30, 40. Missing entries fall back to those of the identity.
        // Scale, rotate, x, y and geometry are then not read.
        m = TMat3(at(1, 1), at(2, 0), 0, at(3, 0), at(4, 1), 0, at(5, 0), at(6, 0), 1);
        return;
    }
    const float scale = float(style.GetNumber("scale", 1)), angle = float(style.GetNumber("rotate", 0));
    if (scale != 1) m.Scale(scale);
    if (angle != 0) m.Rotate(angle);
    const str   geometry = style.GetString("geometry");
    // A geometry takes the place of x and y, which are not read beside it.
    const TVec2 position = geometry.empty()
                               ? TVec2(float(style.GetNumber("x", 0)), float(style.GetNumber("y", 0)))
                               : CentreOfGeometry(geometry);
    m.m[2] = {position, 1}; // never scaled or turned
}

} // namespace OV51
