/*
 * Loads the sounds of the character's series and prepares its own sound before the first play,
 * then plays that sound when the tack starts.
 */
using Vorna.Engine;

namespace Vorna;

public sealed class DSkillSceneTackSound(SkillSceneTackSound data) : DSkillSceneTack
{
    public string SoundName => data.SoundName;

    public override EDSkillSceneTackType GetTackType() => EDSkillSceneTackType.Sound;

    public override IEnumerator<Wait> LoadAsync()
    {
        string resourceId = CharacterResourceID.ReplaceEmpty(DSkillSceneSystem.BundleEnding);
        if (GameData.CharacterDescriptorManager.GetByResourceId(resourceId) is { } character)
            yield return Wait.For(DSoundPlayer.CreateSkillAudioController(character.Series));
        else Log.Warning($"A cut-in plays without the sounds of '{resourceId}', which is not a character.");
        // Reached for an unknown character too: that only logs a warning, and the tack's own sound
        // is still prepared.
        if (!string.IsNullOrEmpty(SoundName)) Sound.Prepare(SoundName);
    }

    protected override void OnPlay()
    {
        if (!string.IsNullOrEmpty(SoundName)) DSoundPlayer.PlaySound(SoundName);
    }
}
