/*
 * Turns the coordinate file of an atlas folder into descriptors that can be looked up by picture
 * name. TTileAtlas::Get finds or makes the atlas and loads it; Process then has SetAtlas enter one
 * descriptor for each picture in a table shared by all atlases. A descriptor makes its texture
 * when first asked, so an atlas has to be loaded before its pictures can be found.
 */
#include "engine/render/tile_atlas.h"

#include "engine/files/asset_manager.h"
#include "engine/render/tile_texture.h"

namespace OV51 {

OV_NOT_CREATABLE(TTileAtlas)

std::map<str, std::shared_ptr<TTileTextureDescriptor>> TTileTextureDescriptor::allTileTextureDescriptors;

std::shared_ptr<TTileAtlas> TTileAtlas::Get(const str& name) {
    // "ui/coords.tal" gives "ui/"; a bare "coords.tal" gives an empty folder, which InFolder
    // accepts.
    const str      folder = name.find(".tal") < 0 ? name : name.substr(0, name.find('/', str::kReverse) + 1);
    TAssetManager* assets = TAssetManager::GetInstance();
    auto           atlas = OV51::GetCast<TTileAtlas>(assets->GetAsset(folder));
    if (!atlas) {
        atlas = std::make_shared<TTileAtlas>();
        atlas->mFolder = folder;
        assets->AddAsset(folder, atlas, false);
    }
    atlas->LoadOnDemand();
    return atlas;
}

str TTileAtlas::InFolder(const str& file) const {
    return mFolder.empty() || mFolder[-1] == '/' ? mFolder + file : mFolder + "/" + file;
}

str TTileAtlas::GetPageName(unsigned page) const {
    return InFolder(mPages[page].name);
}

bool TTileAtlas::Process() {
    AtlasCoords coords;
    if (!readCoords(&coords, InFolder("coords.tal"))) return false;
    mPages = coords.pages;
    for (size_t i = 0; i < coords.textureNames.size(); ++i) {
        str& name = coords.textureNames[i];
        name = name.substr(0, name.find_first_of(" ."));
        const auto self = std::static_pointer_cast<TTileAtlas>(shared_from_this());
        // The descriptor outlives this statement only because SetAtlas puts it into the table.
        std::make_shared<TTileTextureDescriptor>()->SetAtlas(self, coords, int(i));
    }
    return true;
}

void TTileTextureDescriptor::SetAtlas(std::shared_ptr<TTileAtlas> atlas, const AtlasCoords& coords,
                                      int index) {
    mAtlas = std::move(atlas);
    mRows = coords.rows;
    mColumns = coords.columns;
    mName = coords.textureNames[size_t(index)];
    // A later picture of the same name takes the place of an earlier one.
    allTileTextureDescriptors[mName] = shared_from_this();

    mCells.resize(size_t(mRows) * size_t(mColumns));
    for (size_t i = 0; i < mCells.size(); ++i) {
        // The grids of all pictures lie one after another: with 2 rows and 3 columns, picture 1
        // has entries 6 to 11.
        const AtlasCoords::TTile& tile = coords.tiles[coords.grids[size_t(index) * mCells.size() + i]];
        // One size serves both axes, so pages are taken as square: x 64 and width 32 on a page of
        // 256 give u from 0.25 to 0.375.
        const float               size = coords.pages[size_t(tile.page)].size;
        mCells[i] = {tile.page,
                     float(tile.x) / size,
                     float(tile.x + tile.width) / size,
                     float(tile.y) / size,
                     float(tile.y + tile.height) / size,
                     tile.width,
                     tile.height,
                     tile.dx,
                     tile.dy};
        mFullWidth = tile.fullWidth;
        mFullHeight = tile.fullHeight;
    }
}

std::shared_ptr<TTileTextureDescriptor> TTileTextureDescriptor::Get(const str& name) {
    const auto found = allTileTextureDescriptors.find(TTileTexture::KeyOf(name));
    return found == allTileTextureDescriptors.end() ? nullptr : found->second;
}

std::shared_ptr<TTileTexture> TTileTextureDescriptor::GetOrCreateTileTexture() {
    // Only a weak pointer is kept, as the texture holds this descriptor and strong pointers both
    // ways would keep both alive. Once the texture is gone, the next call makes another.
    auto texture = mTileTexture.lock();
    if (!texture) mTileTexture = texture = TTileTexture::Create(mName, shared_from_this());
    return texture;
}

} // namespace OV51
