namespace Vorna.Engine;

/// <summary>Music and effects have a volume each.</summary>
public enum SoundCategory { BGM, SFX }
