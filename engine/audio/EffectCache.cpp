#include "engine/audio/EffectCache.h"

#include <sndfile.h>

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

constexpr std::size_t EFFECT_BUDGET_BYTES = 12 << 20;  // for decoded effects

std::vector<std::int16_t> toDeviceFormat(std::vector<std::int16_t> samples, int channels, int rate) {
    int playedRate = 0;
    int playedChannels = 0;
    Uint16 format = 0;
    Mix_QuerySpec(&playedRate, &format, &playedChannels);
    if (rate == playedRate && channels == playedChannels) return samples;
    const std::unique_ptr<SDL_AudioStream, decltype(&SDL_FreeAudioStream)> converter(
        SDL_NewAudioStream(AUDIO_S16SYS, static_cast<Uint8>(channels), rate, AUDIO_S16SYS,
                           static_cast<Uint8>(playedChannels), playedRate),
        SDL_FreeAudioStream);
    if (!converter) return {};
    SDL_AudioStreamPut(converter.get(), samples.data(), static_cast<int>(samples.size() * 2));
    SDL_AudioStreamFlush(converter.get());
    samples.resize(static_cast<std::size_t>(SDL_AudioStreamAvailable(converter.get())) / 2);
    SDL_AudioStreamGet(converter.get(), samples.data(), static_cast<int>(samples.size() * 2));
    return samples;
}

// Decodes a sound file. libsndfile detects the format by the content, as the file extension may be wrong.
// SDL_mixer's own loader would block all playing sounds.
std::vector<std::int16_t> decode(const std::string& file) {
    SF_INFO info{};
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> sound(sf_open(file.c_str(), SFM_READ, &info),
                                                              sf_close);
    if (!sound) {
        Log::errorOnce("cannot read sound " + file + ": " + sf_strerror(nullptr));
        return {};
    }
    sf_command(sound.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
    const auto channels = static_cast<std::size_t>(info.channels);
    std::vector<std::int16_t> samples(static_cast<std::size_t>(info.frames) * channels);
    const auto read = sf_readf_short(sound.get(), samples.data(), info.frames);
    samples.resize(static_cast<std::size_t>(std::max<sf_count_t>(read, 0)) * channels);
    return toDeviceFormat(std::move(samples), info.channels, info.samplerate);
}

Effect readEffect(const std::string& file) {
    Effect effect;
    effect.samples = decode(file);
    if (effect.samples.empty()) return effect;
    effect.ducking = duckingOf(effect.samples);
    effect.chunk.reset(Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(effect.samples.data()),
                                         static_cast<Uint32>(effect.samples.size() * 2)));
    return effect;
}

bool isPlaying(const Mix_Chunk* chunk) {
    for (int channel = Mix_AllocateChannels(-1); channel-- > 0;) {
        if (Mix_GetChunk(channel) == chunk && Mix_Playing(channel)) return true;
    }
    return false;
}

}  // namespace

void EffectCache::request(const std::string& path, double now) {
    auto found = entries_.find(path);
    if (found == entries_.end()) {
        const std::string file = files_.resolve(path);
        if (file.empty()) return;
        found = entries_.try_emplace(path).first;
        found->second.loading = reader_.submit([file] { return readEffect(file); });
    }
    found->second.effect.lastRequested = now;
    found->second.isEvictable = false;
}

bool EffectCache::isLoading(const std::string& path) const {
    const auto found = entries_.find(path);
    return found != entries_.end() && found->second.loading.valid();
}

const Effect* EffectCache::find(const std::string& path) const {
    const auto found = entries_.find(path);
    return found != entries_.end() && found->second.effect.chunk ? &found->second.effect : nullptr;
}

void EffectCache::tick() {
    bool hasLoaded = false;
    for (auto& [path, entry] : entries_) {
        if (!hasResult(entry.loading)) continue;
        const double lastRequested = entry.effect.lastRequested;
        entry.effect = entry.loading.get();
        entry.effect.lastRequested = lastRequested;
        hasLoaded = true;
    }
    std::erase_if(entries_, [](const auto& each) {
        const Entry& entry = each.second;
        return entry.isEvictable && !entry.loading.valid() && !isPlaying(entry.effect.chunk.get());
    });
    if (hasLoaded) evictUnused();
}

void EffectCache::evictUnused() {
    std::size_t bytes = 0;
    std::vector<Entry*> idle;
    for (auto& [path, entry] : entries_) {
        if (!entry.effect.chunk) continue;
        bytes += entry.effect.chunk->alen;
        if (!isPlaying(entry.effect.chunk.get())) idle.push_back(&entry);
    }
    // Of effects requested together, the longest is evicted first, as it takes the space of many short ones.
    std::ranges::sort(idle, {}, [](const Entry* entry) {
        return std::pair(entry->effect.lastRequested, -static_cast<double>(entry->effect.chunk->alen));
    });
    for (Entry* entry : idle) {
        if (bytes <= EFFECT_BUDGET_BYTES) return;
        bytes -= entry->effect.chunk->alen;
        entry->isEvictable = true;
    }
}

void EffectCache::evictFolder(const std::string& folder) {
    for (auto& [path, entry] : entries_) entry.isEvictable |= path.starts_with(folder);
}

}  // namespace engine
