#pragma once

#include "engine/files/asset.h"
#include "engine/render/atlas_coords.h"

#include <vector>

namespace OV51 {

class TTileAtlas;
class TTileTexture;

// One picture of an atlas.
class TTileTextureDescriptor : public std::enable_shared_from_this<TTileTextureDescriptor> {
public:
    struct SplitData {
        int16_t page = 0;
        float   uLeft = 0, uRight = 0, vTop = 0, vBottom = 0;
        int16_t width = 0, height = 0;
        int16_t dx = 0, dy = 0;
    };

    static std::shared_ptr<TTileTextureDescriptor>
    Get(const str& name); // from any loaded atlas; null: none has it

    void SetAtlas(std::shared_ptr<TTileAtlas> atlas, const AtlasCoords& coords, int index);
    std::shared_ptr<TTileTexture> GetOrCreateTileTexture();

    const str&                    GetName() const { return mName; }
    const std::vector<SplitData>& GetCells() const { return mCells; }
    int                           GetFullWidth() const { return mFullWidth; }
    int                           GetFullHeight() const { return mFullHeight; }
    int                           GetRows() const { return mRows; }
    int                           GetColumns() const { return mColumns; }
    const TTileAtlas&             GetAtlas() const { return *mAtlas; }

private:
    str                         mName;
    std::vector<SplitData>      mCells;
    int                         mFullWidth = 0, mFullHeight = 0;
    int                         mRows = 0, mColumns = 0;
    std::weak_ptr<TTileTexture> mTileTexture;
    std::shared_ptr<TTileAtlas> mAtlas;

    static std::map<str, std::shared_ptr<TTileTextureDescriptor>> allTileTextureDescriptors;
};

// A folder with "coords.tal" and its page images. Its pictures are found by name as soon as it is loaded. They keep
// it, and stay for the rest of the run.
class TTileAtlas : public TAsset {
    OV_CLASS(TTileAtlas, TAsset)
public:
    static std::shared_ptr<TTileAtlas> Get(const str& name); // a folder, or any ".tal" file in it

    bool Process() override;
    str  GetPageName(unsigned page) const;

private:
    str InFolder(const str& file) const;

    str                             mFolder;
    std::vector<AtlasCoords::TPage> mPages;
};

} // namespace OV51
