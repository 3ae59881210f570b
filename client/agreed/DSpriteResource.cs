using Vorna.Engine;

namespace Vorna;

/// <summary>The loaded sprites that belong to no atlas.</summary>
public sealed class DSpriteResource : DResourceBase<Sprite>;
