/*
 * Adds the files of the game's two atlases, looks up tiles by name, and raises an error when the
 * atlas of the tiles is missing after the textures are loaded.
 */
#include "assets/GameAssetsBundle.h"

#include "display/TextureAtlas.h"
#include "util/ErrorFactory.h"

GameHudTextureAtlas::GameHudTextureAtlas(AbstractAssetsBundle& bundle) : AssetsRecord(bundle, AssetsKind::TEXTURES) {
    bundle.addReference(AssetsKind::TEXTURES, "game/textures/{TextureSet}/game_hud.png");
    bundle.addReference(AssetsKind::TEXTURES, "game/textures/{TextureSet}/game_hud.xml");
}

TileSetTextureAtlas::TileSetTextureAtlas(AbstractAssetsBundle& bundle) : AssetsRecord(bundle, AssetsKind::TEXTURES) {
    bundle.addReference(AssetsKind::TEXTURES, "game/textures/{TextureSet}/game_tiles.png");
    bundle.addReference(AssetsKind::TEXTURES, "game/textures/{TextureSet}/game_tiles.xml");
}

std::shared_ptr<Texture> TileSetTextureAtlas::texture(std::string_view name) const {
    // While the atlas is empty the result is null, so callers must expect that.
    return game_tiles.isEmpty() ? nullptr : game_tiles->texture(name);
}

void GameAssetsBundle::onLoaded(AssetsKind kind, const AssetsLoader&) {
    // Other kinds are passed over, as they say nothing about the textures.
    if (kind == AssetsKind::TEXTURES && !textures.tiles.game_tiles.get()) {
        ErrorFactory::throwError(this, "The pictures of the tiles are missing!");
    }
}
