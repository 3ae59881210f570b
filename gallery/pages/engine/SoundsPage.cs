/*
 * Lists the cues of a table with a button to play each, above them the volumes of music and
 * effects and the buttons to pause or stop the music. Show gives the table to a SoundBank and
 * reads the same table again for the rows. ShowVolume builds one slider and ties it to one sound
 * category.
 */
using Vorna.Engine;

namespace Vorna.Gallery;

public sealed class SoundsPage : Page
{
    public override string About => "all cues, the music, two volumes";

    public override void Show(RectTransform ground)
    {
        Kit.Frame(ground, "Sounds");
        ground.GameObject.Add<SoundBank>().Table = Resources.Load<TextAsset>("Sounds/cues");
        ShowVolume(ground, "icons/music", SoundCategory.BGM, 120);
        ShowVolume(ground, "icons/sound", SoundCategory.SFX, 232);
        Kit.IconButton(ground, "second", "pause", 528, 124, () =>
        {
            // Without music the pattern does not match, so the press goes to PauseMusic.
            if (Sound.Music is { IsPaused: true }) Sound.ResumeMusic(0.5f);
            else Sound.PauseMusic(0.5f);
        });
        Kit.IconButton(ground, "quiet", "close", 528, 236, () => Sound.StopMusic(0.5f));

        // Starts 8 below the second volume row, which ends at 232 + 104 = 336.
        var list = Kit.ScrollingColumn(ground, RectTransform.Filling(8, 16, 8, 344), spacing: 4);
        foreach (var cue in Cue.ReadTable(Resources.Load<TextAsset>("Sounds/cues")?.Text ?? ""))
        {
            bool isMusic = cue.Category == SoundCategory.BGM;
            var row = Kit.Picture(list, "panels/row", Kit.At(0, 0, 100, 80));
            Kit.Picture(row.Transform, isMusic ? "icons/music" : "icons/sound", Kit.At(16, 12, 48, 48)).TakesTouches = false;
            // Cuts the first four characters, the length of a prefix such as BGM_, so a cue name
            // needs at least four.
            Kit.Text(row.Transform, cue.Name.Replace('_', ' ')[4..], Kit.At(80, 10, 440, 52), 28, TextAlignment.Left).Fits = true;
            row.GameObject.Add<Button>().Clicked += () => _ = isMusic ? Sound.PlayMusic(cue.Name) : Sound.Play(cue.Name);
        }
    }

    private static void ShowVolume(RectTransform ground, string icon, SoundCategory category, float y)
    {
        var row = Kit.Picture(ground, "panels/row", Kit.At(16, y, 496, 104)).Transform;
        Kit.Picture(row, icon, Kit.At(24, 18, 64, 64));
        var slider = Kit.Picture(row, "parts/slider-ground", Kit.At(112, 34, 352, 32)).GameObject.Add<Slider>();
        // The inset of 32 is half the knob's 64, so the knob stays within the ground at both ends.
        var lane = Kit.Box(slider.Transform, "Lane", RectTransform.Filling(32, 0, 32)).Transform;
        slider.Filled = (RectTransform)Kit.Picture(lane, "parts/slider-fill", RectTransform.Filling(-32, 0, -8)).Transform;
        slider.Handle = (RectTransform)Kit.Picture(lane, "parts/slider-knob", new RectTransform(0, 0, 64, 64)).Transform;
        // Set before the handler is attached, so building the slider does not write the volume
        // back.
        slider.Value = Sound.VolumeOf(category);
        slider.Changed += value => Sound.SetVolume(category, value);
    }
}
