/*
 * Draws a whole text with the system's fonts into a texture and shows that texture as one sprite.
 * Draw compares the text's revision with the one last rendered and calls CreateTextureWithString
 * when they differ. That strips the markup, asks DrawSystemText for one coverage byte per pixel
 * and colours these into a new texture.
 */
#include "engine/text/ios_text_graphic.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/core/utf8.h"
#include "engine/render/draw_spec.h"
#include "engine/render/surface_texture.h"
#include "engine/text/system_font.h"
#include "engine/text/text_markup.h"

namespace OV51 {

namespace {

// The text without its markup; an invisible colour becomes the first one that the markup names.
str ReadPlainText(const str& text, TColor* color) {
    const std::u32string characters = GetCharacters(text);
    str                  plain;
    TTextTag             tag;
    for (size_t i = 0; i < characters.size(); ++i) {
        const size_t tagLength = characters[i] == '<' ? tag.Read(characters, i) : 0;
        if (tagLength == 0) {
            // A backslash is dropped and the character after it taken as it is, so "\<" gives "<"
            // and opens no tag. A backslash at the very end stands for itself.
            if (characters[i] == '\\' && i + 1 < characters.size()) ++i;
            plain += int(characters[i]);
            continue;
        }
        // The loop's own step passes the last character: a tag of 4 characters at 10 sets i to 13,
        // and reading goes on at 14.
        i += tagLength - 1;
        const TTextTag::EKind kind = tag.GetKind();
        if (kind == TTextTag::kBreak || kind == TTextTag::kEndParagraph) plain += '\n';
        if (kind == TTextTag::kFont && color->alpha <= 0) tag.GetColor("color", color, true);
    }
    return plain;
}

} // namespace

TIOSTextGraphic::TIOSTextGraphic(const str& text, unsigned width, unsigned height, unsigned flags,
                                 const str& font, unsigned lineHeight, const TColor& color)
    : TTextGraphic(text, width, height, flags, font, lineHeight, color, true) {}

bool TIOSTextGraphic::IsValidFont(const str& name) {
    return IsSystemFont(name);
}

void TIOSTextGraphic::Draw(const TVec2& position, unsigned, float scale, float alpha,
                           const std::shared_ptr<TTexture>&) {
    if (mText.empty()) return;
    // The revision is noted only after success, so a failed attempt is repeated at the next draw.
    if (mShownRevision != mRevision && CreateTextureWithString()) mShownRevision = mRevision;
    if (!mTexture) {
        qkWriteDbg("TIOSTextGraphic - Can't find the texture for this text [" + mText + "]");
        return;
    }
    TDrawSpec spec(position, alpha, scale, TDrawSpec::kUseRegistrationPoint);
    if (const float angle = GetAngleOfRotation(); angle != 0) spec.matrix.Rotate(angle);
    mTexture->DrawSprite(spec);
}

bool TIOSTextGraphic::CreateTextureWithString() {
    TColor      color = mColor;
    TSystemText text = {ReadPlainText(mText, &color), mFont, mLineHeight, mWidth, mHeight, mFlags};
    if (!IsValidFont(mFont)) text.font = TPlatform::GetConfig(TPlatform::kSystemFontName, "MarkerFelt-Wide");
    const std::vector<uint8_t> coverage = DrawSystemText(text);
    // The old texture goes before the new one is certain, so a failure shows no outdated text.
    mTexture = nullptr;
    if (coverage.empty()) return false;

    const auto texture =
        TSurfaceTexture::Create(mWidth, mHeight, true, TTexture::kTransient, true, false, "");
    TColor32* pixels = nullptr;
    unsigned  pitch = 0;
    if (!texture || !texture->Lock(&pixels, &pitch, TTexture::kWriteOnly)) return false;
    const float channels[] = {color.red, color.green, color.blue, color.alpha};
    for (unsigned y = 0; y < mHeight; ++y)
        for (unsigned x = 0; x < mWidth; ++x) {
            // The pitch counts pixels and may exceed the width, while the coverage rows follow
            // each other without gaps. Opaque red at coverage 128 is stored as 128, 0, 0, 128.
            auto* pixel = reinterpret_cast<uint8_t*>(pixels + size_t(y) * pitch + x);
            for (int i = 0; i < 4; ++i)
                pixel[i] = uint8_t(channels[i] * float(coverage[size_t(y) * mWidth + x]));
        }
    texture->Unlock();
    mTexture = texture;
    return true;
}

} // namespace OV51
