/*
 * Draws and copies a picture that is stored as a grid of cells on atlas pages. Process fetches the
 * page of each cell into a list parallel to the descriptor's cells. DrawSprite and CopyPixels load
 * on demand first, then walk that list row by row and place each cell at its grid position plus
 * its own offset. Textures are cached under their name without extension, the key that both Create
 * and Get use.
 */
#include "engine/render/tile_texture.h"

#include "engine/files/asset_manager.h"
#include "engine/render/draw_spec.h"
#include "engine/render/renderer.h"

namespace OV51 {

OV_NOT_CREATABLE(TTileTexture)

str TTileTexture::KeyOf(const str& name) {
    const int dot = name.find('.', str::kReverse);
    return dot < 0 ? name : name.substr(0, dot);
}

std::shared_ptr<TTileTexture> TTileTexture::Create(const str&                              name,
                                                   std::shared_ptr<TTileTextureDescriptor> descriptor) {
    // A cached texture wins, and the descriptor passed in is then dropped.
    if (auto cached = Get(name, false)) return cached;
    auto texture = std::make_shared<TTileTexture>();
    texture->mName = name;
    texture->mDescriptor = std::move(descriptor);
    TAssetManager::GetInstance()->AddAsset(KeyOf(name), texture, false);
    return texture;
}

std::shared_ptr<TTileTexture> TTileTexture::Get(const str& name, bool loadNow) {
    auto texture = OV51::GetCast<TTileTexture>(InternalGet(KeyOf(name)));
    if (texture && loadNow) texture->LoadOnDemand();
    return texture;
}

bool TTileTexture::Process() {
    bool complete = true;
    mPages.clear();
    for (const auto& cell : mDescriptor->GetCells()) {
        auto page = TTexture::Get(mDescriptor->GetAtlas().GetPageName(unsigned(cell.page)));
        if (page) page->LoadOnDemand();
        // A page that fails does not stop the others from loading, and even a null page takes its
        // place in the list, so that indices keep matching the cells.
        complete = complete && page && page->GetLoadState() == kLoaded;
        mPages.push_back(std::move(page));
    }
    return complete;
}

void TTileTexture::DrawSprite(const TDrawSpec& spec) {
    if (!TRenderer::GetInstance()->In2d()) return;
    LoadOnDemand();
    TVec2 whole[4];
    GetRenderVerts(spec, whole, nullptr);
    const int left = int(whole[0].x), top = int(whole[0].y);
    // The picture is mirrored when corner 1 lies left of corner 0, or corner 2 above corner 1.
    const int signX = whole[1].x < whole[0].x ? -1 : 1, signY = whole[2].y < whole[1].y ? -1 : 1;
    const int columns = mDescriptor->GetColumns();
    const int stepX = GetWidth() / columns * signX, stepY = GetHeight() / mDescriptor->GetRows() * signY;

    for (size_t i = 0; i < mPages.size(); ++i) {
        const auto& cell = mDescriptor->GetCells()[i];
        // Mirrored from left 300 with a step of -100, cell 1 with dx 4 and width 90 runs from 196
        // to 106. The texture coordinates stay as they are, so the reversed edges mirror the
        // image.
        const float x0 = float(left + int(i) % columns * stepX + cell.dx * signX);
        const float y0 = float(top + int(i) / columns * stepY + cell.dy * signY);
        const float x1 = x0 + float(cell.width * signX), y1 = y0 + float(cell.height * signY);
        const TVec2 corners[] = {{x0, y0}, {x1, y0}, {x1, y1}, {x0, y1}};
        const TVec2 uv[] = {{cell.uLeft, cell.vTop}, {cell.uRight, cell.vBottom}};
        DrawQuad(mPages[i], spec, corners, uv);
    }
}

void TTileTexture::CopyPixels(int x, int y, const TRect*, std::shared_ptr<TTexture> destination) {
    LoadOnDemand();
    const int columns = mDescriptor->GetColumns();
    const int stepX = GetWidth() / columns, stepY = GetHeight() / mDescriptor->GetRows();
    for (size_t i = 0; i < mPages.size(); ++i) {
        // A page that was not found leaves a gap; the other cells are still copied.
        if (!mPages[i]) continue;
        const auto& cell = mDescriptor->GetCells()[i];
        const float width = float(mPages[i]->GetWidth()), height = float(mPages[i]->GetHeight());
        // Texture coordinates become pixels of the page as loaded: uLeft 0.25 on a page 256 wide
        // starts at pixel 64.
        const TRect source{int(cell.uLeft * width), int(cell.vTop * height), int(cell.uRight * width),
                           int(cell.vBottom * height)};
        mPages[i]->CopyPixels(x + int(i) % columns * stepX + cell.dx, y + int(i) / columns * stepY + cell.dy,
                              &source, destination);
    }
}

} // namespace OV51
