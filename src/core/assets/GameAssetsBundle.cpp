#include "assets/GameAssetsBundle.h"

#include "util/ErrorFactory.h"

GameHudTextureAtlas::GameHudTextureAtlas(AbstractAssetsBundle& bundle) : AssetsRecord(bundle, AssetsKind::TEXTURES) {
    bundle.addReference(AssetsKind::TEXTURES, "game/textures/{TextureSet}/game_hud.png");
    bundle.addReference(AssetsKind::TEXTURES, "game/textures/{TextureSet}/game_hud.xml");
}

TileSetTextureAtlas::TileSetTextureAtlas(AbstractAssetsBundle& bundle) : AssetsRecord(bundle, AssetsKind::TEXTURES) {
    bundle.addReference(AssetsKind::TEXTURES, "game/textures/{TextureSet}/game_tiles.png");
    bundle.addReference(AssetsKind::TEXTURES, "game/textures/{TextureSet}/game_tiles.xml");
    for (const char family : std::string_view("abcdefg")) {
        for (int number = 1; number <= 10; ++number) {
            const std::string name = family + std::to_string(number);
            _faces.push_back(std::make_unique<Asset<std::shared_ptr<Texture>>>(*this, name));
        }
    }
}

std::shared_ptr<Texture> TileSetTextureAtlas::texture(std::string_view name) const {
    const auto* texture = dynamic_cast<const Asset<std::shared_ptr<Texture>>*>(field(name));
    return texture ? texture->get() : nullptr;
}

void GameAssetsBundle::onLoaded(AssetsKind kind, const AssetsLoader&) {
    if (kind == AssetsKind::TEXTURES && !textures.tiles.game_tiles.get()) {
        ErrorFactory::throwError(this, "The pictures of the tiles are missing!");
    }
}
