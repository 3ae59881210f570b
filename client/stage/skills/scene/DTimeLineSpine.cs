namespace Vorna;

/// <summary>A skeleton that was made for a cut-in, kept for every later timeline with the same id.</summary>
public sealed record DTimeLineSpine(int Id, DSpineObject SkeletonGraphic);
