#include "runtime/Sound.h"

#include <SDL_mixer.h>

std::shared_ptr<const Sound> decodeSound(std::string_view file, std::string* error) {
    auto sound = std::make_shared<Sound>();
    const bool outputIsOpen = Mix_QuerySpec(nullptr, nullptr, nullptr) != 0;
    if (!outputIsOpen) {
        return sound;
    }
    SDL_RWops* source = SDL_RWFromConstMem(file.data(), static_cast<int>(file.size()));
    const std::unique_ptr<Mix_Chunk, decltype(&Mix_FreeChunk)> chunk(
        source ? Mix_LoadWAV_RW(source, true) : nullptr, &Mix_FreeChunk);
    if (!chunk) {
        if (error) {
            *error = SDL_GetError();
        }
        return nullptr;
    }
    const auto samples = reinterpret_cast<const std::int16_t*>(chunk->abuf);
    sound->samples.assign(samples, samples + chunk->alen / sizeof(std::int16_t));
    return sound;
}
