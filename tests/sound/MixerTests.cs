/*
 * Feeds known waves to a Mixer and reads the samples that come out. Flat makes a stereo wave with
 * one value throughout, so a sample tells which voices sound and how loud. Mix asks for the next
 * frames and returns the left channel alone; the mixer keeps its position, so successive calls go
 * on in time.
 */
using System.Runtime.InteropServices;
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class MixerTests
{
    private readonly Mixer _mixer = new();

    // A wave of constant amplitude, so that it can be recognised in the mix.
    private static Wave Flat(float strength, int frames) =>
        new("flat", MemoryMarshal.AsBytes<short>(Enumerable.Repeat((short)(strength * 32768), frames * 2).ToArray()).ToArray());

    private float[] Mix(int frames)
    {
        var output = new float[frames * 2];
        _mixer.Mix(output);
        return [.. output.Where((_, i) => i % 2 == 0)];
    }

    [Fact]
    public void Voices_add_up_end_and_loop()
    {
        _mixer.Play(1, Flat(0.25f, 100), 1, loops: false);
        _mixer.Play(2, Flat(0.5f, 30), 0.5f, loops: true);
        var left = Mix(150);
        // 0.25 from the first voice and 0.5 * 0.5 from the second; after frame 100 only the
        // looping one is left.
        Assert.Equal(0.5f, left[50], 3);
        Assert.Equal(0.25f, left[120], 3);
        Assert.Equal(0.25f, Mix(1000)[^1], 3);
    }

    [Fact]
    public void A_fade_ends_in_silence_or_a_pause_that_goes_on_where_it_stopped()
    {
        _mixer.Play(1, Flat(0.5f, 2 * Wave.Rate), 1, loops: false);
        Mix(10);
        _mixer.Pause(1, 0.1f);
        var fading = Mix(Wave.Rate / 10 + 100);
        Assert.Equal(0.25f, fading[Wave.Rate / 20], 2);
        Assert.Equal(0, fading[^1]);
        // Three seconds are more than the sound's two, so it would be over by now if its time ran
        // on during the pause.
        Assert.All(Mix(3 * Wave.Rate), sample => Assert.Equal(0, sample));

        _mixer.Fade(1, 0.5f, 0.01f);
        Assert.Equal(0.25f, Mix(Wave.Rate)[^1], 3);
        // A stopped voice is gone, unlike a paused one: Fade doesn't bring it back.
        _mixer.Stop(1, 0);
        Mix(1000);
        _mixer.Fade(1, 1, 0);
        Assert.Equal(0, Mix(1000)[^1]);
    }

    [Theory]
    [InlineData(1, 700)]
    [InlineData(2, 700)]
    [InlineData(2, 300_001)]   // long enough to be streamed
    public void A_sound_from_a_bundle_comes_out_sample_for_sample_across_its_loop(int channels, int frames)
    {
        // The ramp stays below 32767, the limit of a short, and shows a skipped or doubled frame
        // as a wrong value.
        short[] samples = [.. Enumerable.Range(0, frames * channels).Select(i => (short)(i % 20011))];
        var archive = new MemoryStream();
        BundleFile.Write(archive, [("sound", "ramp", WavFile(samples, channels))]);
        _mixer.Play(1, Bundle.Open("sounds", archive.ToArray())!.Load<Wave>("ramp")!, 1, loops: true);

        float[] left = [.. Mix(333), .. Mix(frames + 1000)];
        Assert.Equal(left.Select((_, frame) => samples[frame % frames * channels] / 32768f), left);
    }

    private static byte[] WavFile(short[] samples, int channels)
    {
        int size = samples.Length * 2;
        // Two 16-bit fields share an int, the first in the low half: 1 for PCM with the channel
        // count, and at the end the frame size in bytes with 16 bits per sample.
        int[] format = [16, 1 | channels << 16, Wave.Rate, Wave.Rate * channels * 2, channels * 2 | 16 << 16];
        return
        [
            .. "RIFF"u8, .. BitConverter.GetBytes(36 + size), .. "WAVEfmt "u8, .. MemoryMarshal.AsBytes<int>(format),
            .. "data"u8, .. BitConverter.GetBytes(size), .. MemoryMarshal.AsBytes<short>(samples),
        ];
    }

    [Fact]
    public void Many_loud_voices_stay_within_bounds()
    {
        // Without a limit the sum would be 20 * 0.9 = 18.
        for (int i = 0; i < 20; i++) _mixer.Play(i, Flat(0.9f, 1000), 1, loops: true);
        Assert.All(Mix(500), sample => Assert.InRange(sample, -1, 1));
    }
}
