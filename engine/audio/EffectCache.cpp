#include "engine/audio/EffectCache.h"

#include <sndfile.h>

#include <algorithm>
#include <utility>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

constexpr std::size_t MANY_BYTES = 12 << 20;  // of decoded effects

std::vector<std::int16_t> asPlayed(std::vector<std::int16_t> samples, int channels, int rate) {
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

// The names say .mp3 and .wav, the contents may be anything: the library looks at the first bytes. The mixer
// has a loader too, but lets nobody play while it reads.
std::vector<std::int16_t> decode(const std::string& file) {
    SF_INFO info{};
    const std::unique_ptr<SNDFILE, decltype(&sf_close)> sound(sf_open(file.c_str(), SFM_READ, &info),
                                                              sf_close);
    if (!sound) {
        Log::errorOnce("unreadable sound " + file + ": " + sf_strerror(nullptr));
        return {};
    }
    sf_command(sound.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
    const auto channels = static_cast<std::size_t>(info.channels);
    std::vector<std::int16_t> samples(static_cast<std::size_t>(info.frames) * channels);
    const auto read = sf_readf_short(sound.get(), samples.data(), info.frames);
    samples.resize(static_cast<std::size_t>(std::max<sf_count_t>(read, 0)) * channels);
    return asPlayed(std::move(samples), info.channels, info.samplerate);
}

Effect readEffect(const std::string& file) {
    Effect effect;
    effect.samples = decode(file);
    if (effect.samples.empty()) return effect;
    effect.weight = weightOf(effect.samples);
    effect.chunk.reset(Mix_QuickLoad_RAW(reinterpret_cast<Uint8*>(effect.samples.data()),
                                         static_cast<Uint32>(effect.samples.size() * 2)));
    return effect;
}

bool isHeard(const Mix_Chunk* chunk) {
    for (int channel = Mix_AllocateChannels(-1); channel-- > 0;) {
        if (Mix_GetChunk(channel) == chunk && Mix_Playing(channel)) return true;
    }
    return false;
}

}  // namespace

void Effects::want(const std::string& path, double now) {
    auto found = entries_.find(path);
    if (found == entries_.end()) {
        const std::string file = files_.resolve(path);
        if (file.empty()) return;
        found = entries_.try_emplace(path).first;
        found->second.reading = reader_.ask([file] { return readEffect(file); });
    }
    found->second.effect.lastWanted = now;
    found->second.isDropped = false;
}

bool Effects::isComing(const std::string& path) const {
    const auto found = entries_.find(path);
    return found != entries_.end() && found->second.reading.valid();
}

const Effect* Effects::find(const std::string& path) const {
    const auto found = entries_.find(path);
    return found != entries_.end() && found->second.effect.chunk ? &found->second.effect : nullptr;
}

void Effects::tick() {
    bool isMore = false;
    for (auto& [path, entry] : entries_) {
        if (!hasAnswer(entry.reading)) continue;
        const double lastWanted = entry.effect.lastWanted;
        entry.effect = entry.reading.get();
        entry.effect.lastWanted = lastWanted;
        isMore = true;
    }
    std::erase_if(entries_, [](const auto& each) {
        const Entry& entry = each.second;
        return entry.isDropped && !entry.reading.valid() && !isHeard(entry.effect.chunk.get());
    });
    if (isMore) makeRoom();
}

void Effects::makeRoom() {
    std::size_t bytes = 0;
    std::vector<Entry*> resting;
    for (auto& [path, entry] : entries_) {
        if (!entry.effect.chunk) continue;
        bytes += entry.effect.chunk->alen;
        if (!isHeard(entry.effect.chunk.get())) resting.push_back(&entry);
    }
    // Of those that were wanted together the longest goes first: it keeps the room of twenty.
    std::ranges::sort(resting, {}, [](const Entry* entry) {
        return std::pair(entry->effect.lastWanted, -static_cast<double>(entry->effect.chunk->alen));
    });
    for (Entry* entry : resting) {
        if (bytes <= MANY_BYTES) return;
        bytes -= entry->effect.chunk->alen;
        entry->isDropped = true;
    }
}

void Effects::dropBelow(const std::string& folder) {
    for (auto& [path, entry] : entries_) entry.isDropped |= path.starts_with(folder);
}

}  // namespace engine
