/*
 * Connects the mixer to an SDL audio stream. Open starts the audio subsystem and the stream, and
 * SDL then calls Feed whenever it wants samples, on a thread of its own. Native code can't hold a
 * managed reference, so the mixer travels as a GCHandle, which must stay allocated until the
 * stream is destroyed.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vorna.Engine;

/// <summary>The audio device, which pulls samples from the mixer.</summary>
internal sealed unsafe class SoundCard : IDisposable
{
    private readonly SDL_AudioStream* _stream;
    /// <summary>
    /// Not readonly, since Free changes the struct and would otherwise act on a copy.
    /// </summary>
    private GCHandle _mixer;

    private SoundCard(SDL_AudioStream* stream, GCHandle mixer)
    {
        _stream = stream;
        _mixer = mixer;
    }

    /// <summary>Logs a line and returns null if there is no audio device.</summary>
    public static SoundCard? Open(Mixer mixer)
    {
        if (OperatingSystem.IsLinux()) SilenceAlsa();
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Wave.Rate };
            var handle = GCHandle.Alloc(mixer);
            var stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Feed, GCHandle.ToIntPtr(handle));
            if (stream != null)
            {
                // A stream opened this way starts paused.
                SDL_ResumeAudioStreamDevice(stream);
                return new SoundCard(stream, handle);
            }
            handle.Free();
        }
        Log.Message("No sound card here, so nothing will be heard. " + SDL_GetError());
        return null;
    }

    // Where there is no sound card, ALSA would write a dozen lines to the console.
    private static void SilenceAlsa()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out nint alsa)
            && NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged<delegate* unmanaged[Cdecl]<void>, int>)setHandler)(&Ignore);
    }

    /// <summary>
    /// Takes no parameters although ALSA passes some: under cdecl the caller removes them.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore() { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint mixer, SDL_AudioStream* stream, int needed, int total)
    {
        const int most = 1024;
        float* piece = stackalloc float[most];
        for (int samples = needed / sizeof(float); samples > 0; samples -= most)
        {
            // Rounds up to an even count, since Mix writes samples in pairs: 5 become 6. A request
            // of 8,200 bytes is 2,050 samples, mixed as 1,024, 1,024 and 2.
            int count = Math.Min(samples + 1 & ~1, most);
            ((Mixer)GCHandle.FromIntPtr(mixer).Target!).Mix(new Span<float>(piece, count));
            SDL_PutAudioStreamData(stream, (nint)piece, count * sizeof(float));
        }
    }

    public void SetPaused(bool paused)
    {
        if (paused) SDL_PauseAudioStreamDevice(_stream);
        else SDL_ResumeAudioStreamDevice(_stream);
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);   // waits for a callback that is still mixing
        // Only now, as Feed looks up the mixer through this handle.
        _mixer.Free();
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
