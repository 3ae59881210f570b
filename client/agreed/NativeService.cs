namespace Quartzfen;

/// <summary>Has no members. The plugin's operations are those of <see cref="INativeService"/>.</summary>
public sealed class NativeService;
