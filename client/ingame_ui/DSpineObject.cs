using Vorna.Engine;

namespace Vorna;

/// <summary>A character with a skeleton.</summary>
public class DSpineObject : Component;
