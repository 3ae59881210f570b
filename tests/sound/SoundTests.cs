/*
 * Plays cues by name and checks which of them are still playing as the loop advances. The
 * constructor sets up a sound bank with an effect of at most two voices and two pieces of music,
 * the latter read from a text table in which # starts a comment.
 */
using Vorna.Engine;

namespace Vorna.Tests;

public sealed class SoundTests : EngineTest
{
    public SoundTests() => new GameObject("sounds").Add<SoundBank>().Cues =
    [
        new Cue { Name = "SFX_Door", Sounds = ["door-shut", "door-open"], Voices = 2 },
        .. Cue.ReadTable("# music\nBGM_Lobby music-lobby\nBGM_Stage   music-stage # loops\n"),
    ];

    [Fact]
    public void A_cue_takes_its_time_without_a_sound_card()
    {
        LogWatch.Expect("SFX_Nobody");
        var door = Sound.Play("SFX_Door")!;
        Assert.True(Sound.IsPlaying("SFX_Door"));
        // Playing ends by the loop's time: the door lasts past frame 30 and is over by frame 90.
        Loop.Advance(30);
        Assert.True(door.IsPlaying);
        Loop.Advance(60);
        Assert.False(door.IsPlaying);
        Assert.Null(Sound.Play("SFX_Nobody"));
        Assert.True(Sound.Play("merge")!.IsPlaying);   // by the sound's name instead of the cue's
    }

    [Fact]
    public void One_voice_too_many_ends_the_oldest()
    {
        var voices = new List<PlayingSound>();
        // A frame passes after each Play, so the first voice is the oldest when the third comes.
        for (int i = 0; i < 3; i++, Loop.Advance(1)) voices.Add(Sound.Play("SFX_Door")!);
        Assert.Equal([false, true, true], voices.Select(voice => voice.IsPlaying));
    }

    [Fact]
    public void There_is_one_music_which_pauses_and_goes_on()
    {
        var lobby = Sound.PlayMusic("BGM_Lobby")!;
        Loop.Advance(10);
        Sound.PauseMusic(0.1f);
        // Paused music counts as not playing at once, before the fade of 0.1 is through.
        Assert.False(lobby.IsPlaying);
        Sound.ResumeMusic();
        Assert.True(lobby.IsPlaying);

        Assert.Equal("BGM_Stage", Sound.PlayMusic("BGM_Stage")!.Name);
        Assert.False(lobby.IsPlaying);
        Loop.Advance(1, 300);
        Assert.True(Sound.Music!.IsPlaying);
        Sound.StopMusic();
        Assert.Null(Sound.Music);
    }
}
