/*
 * Turns an arrangement into stereo samples by two routes that share one buffer. Notes of General
 * MIDI instruments become a sorted list of events, which a MidiSynthesizer plays block by block;
 * notes of wave instruments are computed by addWaveNote. The MIDI route must run first, because it
 * overwrites the buffer, while the wave notes are added to what is there. For loops, both routes
 * take their pass starts from passStartsOf, so they stay in step.
 */
#include "tools/soundc/Synthesizer.h"

#include <fluidsynth.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

#include "tools/soundc/WaveVoice.h"

namespace soundc {

namespace {

const char* const SOUNDFONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
constexpr std::size_t BLOCK = 64;  // frames; the synthesizer starts notes only at block boundaries

// General MIDI synthesizer with a channel for each instrument.
class MidiSynthesizer {
  public:
    // The settings have to be complete before new_fluid_synth, which reads them when it creates
    // the synthesizer.
    MidiSynthesizer()
        : settings_(new_fluid_settings(), delete_fluid_settings), synth_(nullptr, delete_fluid_synth) {
        fluid_set_log_function(FLUID_WARN, nullptr, nullptr);
        // Must match the limit in channelOf.
        fluid_settings_setint(settings_.get(), "synth.midi-channels", 32);
        fluid_settings_setint(settings_.get(), "synth.polyphony", 512);
        // Turns the chorus off, whose slow modulation would be audible in loops.
        fluid_settings_setint(settings_.get(), "synth.chorus.active", 0);
        // Loads only the instruments in use.
        fluid_settings_setint(settings_.get(), "synth.dynamic-sample-loading", 1);
        fluid_settings_setnum(settings_.get(), "synth.sample-rate", SAMPLE_RATE);
        fluid_settings_setnum(settings_.get(), "synth.gain", 0.4);
        fluid_settings_setnum(settings_.get(), "synth.reverb.room-size", 0.5);
        fluid_settings_setnum(settings_.get(), "synth.reverb.damp", 0.3);
        synth_.reset(new_fluid_synth(settings_.get()));
        if (fluid_synth_sfload(synth_.get(), SOUNDFONT, 1) == FLUID_FAILED) {
            throw std::runtime_error(std::string("cannot load ") + SOUNDFONT +
                                     ": install the package fluid-soundfont-gm");
        }
    }

    void noteOn(const Note& note) {
        fluid_synth_noteon(synth_.get(), channelOf(*note.instrument), note.key, note.velocity);
    }
    void noteOff(const Note& note) {
        fluid_synth_noteoff(synth_.get(), channelOf(*note.instrument), note.key);
    }

    // Writes interleaved stereo: the left channel from index 0 and the right one from index 1,
    // both in steps of 2.
    void play(float* out, std::size_t frames) {
        fluid_synth_write_float(synth_.get(), static_cast<int>(frames), out, 0, 2, out, 1, 2);
    }

  private:
    // Returns the channel of an instrument and sets it up at its first note. The channel is the
    // position in channels_; for an unknown instrument, the distance to the end is the next free
    // number, so the fourth instrument gets channel 3. Instruments are compared by address, so two
    // equal copies would take two channels.
    int channelOf(const Instrument& instrument) {
        const auto known = std::find(channels_.begin(), channels_.end(), &instrument);
        const int channel = static_cast<int>(known - channels_.begin());
        if (known != channels_.end()) return channel;
        if (channel == 32) throw std::runtime_error("more than 32 instruments in one sound");
        channels_.push_back(&instrument);
        const bool drums = instrument.kind == Instrument::Kind::Drums;
        fluid_synth_set_channel_type(synth_.get(), channel, drums ? CHANNEL_TYPE_DRUM : CHANNEL_TYPE_MELODIC);
        // The bank must be selected before the program change, which looks up the program in the
        // current bank. Bank 128 holds the drum kits of a SoundFont.
        fluid_synth_bank_select(synth_.get(), channel, drums ? 128 : 0);
        fluid_synth_program_change(synth_.get(), channel, instrument.program);
        // The controllers set below are volume (7), pan (10) and reverb send (91). Pan goes from
        // -100 to 100: -100 gives 1, 0 gives 64, 50 gives 95 and 100 gives 127.
        const auto set = [&](int control, int value) {
            fluid_synth_cc(synth_.get(), channel, control, value);
        };
        set(7, instrument.volume);
        set(10, std::clamp(64 + instrument.pan * 63 / 100, 0, 127));
        set(91, instrument.reverb);
        return channel;
    }

    // Declared before synth_ and thus destroyed after it, because a synthesizer must be deleted
    // before its settings.
    std::unique_ptr<fluid_settings_t, decltype(&delete_fluid_settings)> settings_;
    std::unique_ptr<fluid_synth_t, decltype(&delete_fluid_synth)> synth_;
    std::vector<const Instrument*> channels_;
};

// Points into the notes of the arrangement, which must stay unchanged while the events are in use.
struct MidiEvent {
    std::size_t frame;
    bool noteOn;
    const Note* note;
};

// Returns the start times of the passes that the buffer contains. With a lead, it also contains the end of
// the previous pass.
std::vector<double> passStartsOf(const Arrangement& arrangement, double lead) {
    // A lead of 6 s and a length of 10 s give passes at -4 s and 6 s.
    if (lead == 0) return {0};
    return {lead - arrangement.length, lead};
}

std::vector<MidiEvent> midiEventsOf(const Arrangement& arrangement, double lead) {
    std::vector<MidiEvent> events;
    for (double begin : passStartsOf(arrangement, lead)) {
        for (const Note& note : arrangement.notes) {
            // Notes that end before the buffer begins are left out. One that is cut by the
            // beginning starts at frame 0: with a pass at -4 s, a note from 3 s to 5 s sounds from
            // 0 s to 1 s.
            if (note.instrument->kind == Instrument::Kind::Wave || begin + note.end <= 0) continue;
            events.push_back({toFrames(std::max(0.0, begin + note.start)), true, &note});
            events.push_back({toFrames(begin + note.end), false, &note});
        }
    }
    // Sorts the ends of notes before the starts within a block, so that the end of a note doesn't stop the
    // next one on the same key.
    std::stable_sort(events.begin(), events.end(), [](const MidiEvent& a, const MidiEvent& b) {
        // With blocks of 64 frames, an end at frame 70 comes before a start at frame 65, as both
        // are in block 1.
        return a.frame / BLOCK != b.frame / BLOCK ? a.frame < b.frame : a.noteOn < b.noteOn;
    });
    return events;
}

}  // namespace

AudioBuffer synthesize(const Arrangement& arrangement, double lead, double tail) {
    // Rounds up to whole blocks, since play fills a full block at a time: 100 frames become 128.
    // An exact multiple gets one more block.
    AudioBuffer buffer(toFrames(lead + arrangement.length + tail) / BLOCK * BLOCK + BLOCK);

    const std::vector<MidiEvent> events = midiEventsOf(arrangement, lead);
    if (!events.empty()) {
        // The library initializes global tables at the first use, which is not thread-safe.
        [[maybe_unused]] static const bool isInitialized = (MidiSynthesizer(), true);
        MidiSynthesizer synthesizer;
        auto next = events.begin();
        for (std::size_t frame = 0; frame < buffer.frames(); frame += BLOCK) {
            // Sends the events of this block before playing it, so a note can start up to 63
            // frames early.
            for (; next != events.end() && next->frame < frame + BLOCK; ++next) {
                if (next->noteOn) {
                    synthesizer.noteOn(*next->note);
                } else {
                    synthesizer.noteOff(*next->note);
                }
            }
            synthesizer.play(&buffer.samples[frame * 2], BLOCK);
        }
    }
    for (const Note& note : arrangement.notes) {
        if (note.instrument->kind != Instrument::Kind::Wave) continue;
        for (double begin : passStartsOf(arrangement, lead)) addWaveNote(buffer, note, begin);
    }
    return buffer;
}

}  // namespace soundc
