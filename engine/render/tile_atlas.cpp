#include "engine/render/tile_atlas.h"

#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/files/byte_reader.h"
#include "engine/files/file.h"
#include "engine/render/tile_texture.h"

#include <algorithm>

namespace OV51 {

OV_NOT_CREATABLE(TTileAtlas)

std::map<str, std::weak_ptr<TTileTextureDescriptor>> TTileTextureDescriptor::allTileTextureDescriptors;

namespace {

constexpr size_t kNameBytes = 64, kTileBytes = 28;

str ReadName(TByteReader& file) {
    const auto* text = reinterpret_cast<const char*>(file.Bytes(kNameBytes));
    return text ? str(text, strnlen(text, kNameBytes)) : str();
}

AtlasCoords::TTile ReadTile(TByteReader& file) {
    AtlasCoords::TTile tile{};
    file.Skip(4);
    tile.x = file.S16();
    tile.y = file.S16();
    tile.fullWidth = file.S16();
    tile.fullHeight = file.S16();
    file.Skip(4);
    tile.dx = file.S16();
    tile.dy = file.S16();
    tile.width = file.S16();
    tile.height = file.S16();
    tile.page = file.S16();
    file.Skip(2);
    return tile;
}

} // namespace

bool DecodeCoords(const void* bytes, size_t count, AtlasCoords* coords) {
    TByteReader file(bytes, count);
    const int textures = file.S16();
    coords->rows = file.S16();
    coords->columns = file.S16();
    // A picture keeps its grid's sides in a byte each.
    if (textures < 0 || coords->rows < 1 || coords->rows > 127 || coords->columns < 1 ||
        coords->columns > 127)
        return false;
    const size_t cells = size_t(textures) * size_t(coords->rows) * size_t(coords->columns);
    if (size_t(textures) * kNameBytes + cells * 4 > file.Left()) return false;
    for (int i = 0; i < textures; ++i) coords->textureNames.push_back(ReadName(file));
    for (size_t i = 0; i < cells; ++i) coords->grids.push_back(file.U32());

    const int pages = file.S16();
    if (pages < 0 || size_t(pages) * (4 + kNameBytes) > file.Left()) return false;
    file.Skip(size_t(pages) * 2);
    coords->pages.resize(size_t(pages));
    for (auto& page : coords->pages) page.size = file.S16();
    for (auto& page : coords->pages) page.name = ReadName(file);

    const int32_t tiles = file.S32();
    if (tiles < 0 || size_t(tiles) * kTileBytes > file.Left()) return false;
    for (int32_t i = 0; i < tiles; ++i) coords->tiles.push_back(ReadTile(file));

    return file.Ok() &&
           std::all_of(coords->pages.begin(), coords->pages.end(), [](auto& p) { return p.size > 0; }) &&
           std::all_of(coords->tiles.begin(), coords->tiles.end(),
                       [&](auto& tile) { return tile.page >= 0 && tile.page < pages; }) &&
           std::all_of(coords->grids.begin(), coords->grids.end(),
                       [&](uint32_t tile) { return tile < uint32_t(tiles); });
}

bool readCoords(AtlasCoords* coords, const str& path) {
    str file;
    if (!TFile::ReadAll(path, &file)) return false;
    *coords = AtlasCoords();
    if (DecodeCoords(file.get_utf8(), size_t(file.bytes()), coords)) return true;
    qkWriteDbg(str::getFormatted("ERROR: The tile atlas %s is damaged.", path));
    *coords = AtlasCoords();
    return false;
}

std::shared_ptr<TTileAtlas> TTileAtlas::Get(const str& name) {
    const str folder = name.find(".tal") < 0 ? name : name.substr(0, name.find('/', str::kReverse) + 1);
    TAssetManager* assets = TAssetManager::GetInstance();
    auto atlas = OV51::GetCast<TTileAtlas>(assets->GetAsset(folder));
    if (!atlas) {
        atlas = std::make_shared<TTileAtlas>();
        atlas->mFolder = folder;
        assets->AddAsset(folder, atlas, false);
    }
    if (atlas->GetLoadState() == kNotLoaded) atlas->InternalLoadNow();
    return atlas;
}

str TTileAtlas::InFolder(const str& file) const {
    return mFolder.empty() || mFolder[-1] == '/' ? mFolder + file : mFolder + "/" + file;
}

str TTileAtlas::GetPageName(unsigned page) const {
    return InFolder(mCoords.pages[page].name);
}

bool TTileAtlas::Process() {
    if (!readCoords(&mCoords, InFolder("coords.tal"))) return false;
    for (size_t i = 0; i < mCoords.textureNames.size(); ++i) {
        str& name = mCoords.textureNames[i];
        name = name.substr(0, name.find_first_of(" ."));
        auto texture = std::make_shared<TTileTextureDescriptor>();
        texture->SetAtlas(std::static_pointer_cast<TTileAtlas>(shared_from_this()), mCoords, int(i));
        mTextures.push_back(std::move(texture));
    }
    return true;
}

void TTileTextureDescriptor::SetAtlas(std::shared_ptr<TTileAtlas> atlas, const AtlasCoords& coords,
                                      int index) {
    mAtlas = std::move(atlas);
    mRows = coords.rows;
    mColumns = coords.columns;
    mName = coords.textureNames[size_t(index)];
    allTileTextureDescriptors[mName] = weak_from_this();

    mCells.resize(size_t(mRows) * size_t(mColumns));
    for (size_t i = 0; i < mCells.size(); ++i) {
        const AtlasCoords::TTile& tile = coords.tiles[coords.grids[size_t(index) * mCells.size() + i]];
        const float size = coords.pages[size_t(tile.page)].size;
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
    return found == allTileTextureDescriptors.end() ? nullptr : found->second.lock();
}

std::shared_ptr<TTileTexture> TTileTextureDescriptor::GetOrCreateTileTexture() {
    auto texture = mTileTexture.lock();
    if (!texture) mTileTexture = texture = TTileTexture::Create(mName, shared_from_this());
    return texture;
}

} // namespace OV51
